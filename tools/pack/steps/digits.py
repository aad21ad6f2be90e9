"""The glyphs of sprite numbers, as "ui/digits/<set>-<glyph>", and the battle's as "Battle/Digits/<set>-<digit>"."""

from art.draw import document, label
from art.palette import INK, WHITE
from packer.picture import Picture
from packer.sprites import write_sprites

INPUTS = ["tools/pack/art/draw.py", "tools/pack/art/palette.py"]

# Size, paint and outline. The outline of "ink" is the paper's colour: unseen there, it keeps the set legible at night.
SETS = {"light": (22, WHITE, INK), "ink": (24, "#3A2C4F", "#FFFBF1"), "large": (58, WHITE, INK)}
BATTLE_SETS = {
    "hit": (58, (WHITE, "#FFE9C8"), "#5B2148"),
    "heal": (58, ("#F0FFE0", "#7FF0A8"), "#0D5A44"),
    "weak": (58, "#FFE36B", "#A3261E"),
    "resist": (58, "#CFD8F0", "#2C3F7E"),
    "skill": (70, (WHITE, "#FFE36B", "#FF9A3C"), "#8A1D35"),
}
# Character and advance in ems. Signs get no room for their outline, since MyNumber puts no `space` around them.
GLYPHS = {str(digit): (str(digit), 0.59) for digit in range(10)}
GLYPHS |= {"comma": (",", 0.32), "dot": (".", 0.32), "colon": (":", 0.32), "slash": ("/", 0.39), "percent": ("%", 0.96)}
SIGNS = {"plus": ("+", 0.72), "minus": ("-", 0.5), "times": ("×", 0.84)}
HALF_DIGIT_HEIGHT = 0.37


def build(pack):
    write_sprites(pack, "ui/digits", _pictures(SETS, GLYPHS | SIGNS))
    digits = {glyph: GLYPHS[glyph] for glyph in GLYPHS if glyph.isdigit()}
    write_sprites(pack, "Battle/Digits", _pictures(BATTLE_SETS, digits), density=1.5)


def _pictures(sets, glyphs):
    pictures = []
    for name, (size, paint, outline) in sets.items():
        margin = 2 + size / 6
        height = round(size * 1.2 + margin)
        for glyph, (character, advance) in glyphs.items():
            width = round(size * advance + (0 if glyph in SIGNS else margin))
            drawn = label(width / 2, height / 2 + size * HALF_DIGIT_HEIGHT, character, size, paint, outline)
            pictures.append(Picture(f"{name}-{glyph}", document(width, height, drawn)))
    return pictures
