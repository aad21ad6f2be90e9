"""The common atlas: frames, marks and badges that the game looks up by name."""

from .draw import box, document, embed, flat, gem, glow, label, line, oval, part, read, shape, sparkle, spikes
from .goods import icon
from .palette import BLUE, BRASS, CREAM, ELEMENTS, GOLD, GREEN, JOBS, NIGHT, RARITIES, RED, STONE, VIOLET, WHITE

FRAME_INSIDE = box(4, 4, 112, 112, 14)
STATUS_LABELS = {
    "lv": "Lv",
    "hp": "HP",
    "attack": "攻撃",
    "speed": "速さ",
    "skill": "技量",
    "battlepoint": "戦力",
    "rare": "限界",
}
FRONT_LABELS = {
    "equip_03b": ("保護中", VIOLET),
    "equip_03c": ("編成中", BLUE),
    "equip_03d": ("装備中", BLUE),
    "equip_03e": ("はずす", STONE),
    "equip_03f": ("選択中", GREEN),
    "equip_03g": ("不足", RED),
    "equip_03k": ("変更不可", RED),
    "ally_03a": ("編成中", BLUE),
    "ally_03b": ("同キャラ", STONE),
}
POWER_RANKS = {"SS": "ur", "S": "ssr", "A": "ssr", "B": "sr", "C": "sr", "D": "r", "E": "r", "F": "n", "G": "n"}
FIRST_POWER_RANK = 12


def sprites():
    """Every picture of the atlas by its name."""
    return dict([*_by_rarity(), *_by_element(), *_worded()])


def _piece(name):
    return read(f"resources/ui/{name}")


def _by_rarity():
    for index, rarity in enumerate(RARITIES):
        frame, mark = _piece(f"frame-unit-{rarity}"), _piece(f"rarity-{rarity}")
        ground = [flat(FRAME_INSIDE, NIGHT), flat(spikes(60, 60, 54, 20, 4), WHITE, 0.1)]
        letter = "abcdh"[index]
        yield f"ui_icon_ally_01{letter}", document(120, 120, ground)
        yield f"ui_icon_ally_01{letter}b", frame
        yield f"ui_icon_ally_01{letter}c", document(44, 44, shape(oval(22, 22, 20), RARITIES[rarity], 2))
        yield f"ui_icon_equip_02{'abcde'[index]}", document(120, 120, ground, embed(frame))
        yield f"ui_std_icon_rare_{(1, 2, 3, 4, 9)[index]:02}", _rarity_mark(mark)
        yield f"ui_std_icon_rare_{(5, 6, 7, 8, 10)[index]:02}", _rarity_mark(mark, glow(14, 9, 12), sparkle(14, 9, 9))
        yield f"ui_std_btn_classtab_{index:02}e", _rarity_mark(mark)


def _rarity_mark(mark, *ornaments):
    scale = 0.6
    width = int(mark.split('width="')[1].split('"')[0])
    return document(round(width * scale), 32, embed(mark, scale=scale), ornaments)


def _by_element():
    for index, element in enumerate(ELEMENTS):
        mark = f"element-{element}"
        yield f"ui_std_icon_attribution_{index + 1:02}b", document(36, 36, part(mark, scale=36 / 64))
        yield f"ui_std_icon_attribution_{index + 1:02}c", document(
            48, 48, shape(spikes(24, 24, 23, 17, 8), BRASS, 2), part(mark, 7, 7, 34 / 64)
        )
        yield f"ui_std_btn_classtab_{(index + 1) % len(ELEMENTS):02}b", document(48, 48, part(mark, scale=0.75))
        for number, job in enumerate(JOBS, 1):
            yield f"ui_std_icon_arm_{'abcdefg'[index]}_{number:02}", document(
                36, 60, part(f"job-{job}", 3, 29, 30 / 64), part(mark, scale=36 / 64)
            )
    yield "ui_std_icon_arm_g_07", document(
        36, 60, shape(oval(18, 18, 16), NIGHT, 2), line(oval(18, 21, 8), BRASS), gem(18, 12, 6)
    )


def _status_label(words):
    """Stands before the "ink" digits, and has their outline."""
    width = 30 if words.isascii() else 42
    return document(width, 28, label(width / 2, 22, words, 18, "#6B5879", "#FFFBF1"))


def _worded():
    for name, words in STATUS_LABELS.items():
        yield f"ui_icon_{name}_01", _status_label(words)
    for name, (words, paint) in FRONT_LABELS.items():
        yield f"ui_icon_{name}", document(104, 32, shape(box(2, 2, 100, 28, 14), paint, 2), label(52, 23, words, 20))
    for number, (rank, rarity) in enumerate(POWER_RANKS.items(), FIRST_POWER_RANK):
        shield = "M32 3L58 12V34Q58 52 32 61Q6 52 6 34V12Z"
        yield f"ui_icon_profile_{number}", document(
            64, 64, shape(shield, RARITIES[rarity], 3), label(32, 42, rank, 30, CREAM)
        )
    for number, letter in enumerate("abc", 1):
        yield f"ui_icon_skill_03{letter}", document(
            40, 40, shape(spikes(20, 20, 19, 13, 4), GOLD, 2), label(20, 27, str(number), 20)
        )
    yield "0998", icon(document(256, 256, part("gold", scale=4)))
    yield "0999", icon(document(256, 256, part("diamond", scale=4)))
