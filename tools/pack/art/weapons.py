"""Weapons, drawn upright about x = 0 with the grip at the origin, so that a unit can hold one too."""

from .draw import (
    box,
    clipped,
    cord,
    document,
    embed,
    flat,
    gem,
    gloss,
    glow,
    line,
    mirrored,
    oval,
    place,
    read,
    shape,
    sparkle,
    spikes,
    turned,
)
from .features import wing_of_light
from .palette import BRASS, CREAM, ELEMENTS, LAMPLIGHT, RARITIES, SHADOW, STEEL

LEATHER = "#A8433F"
SHAFT = "#C9822B"
MOONLIGHT = ("#C9B6FF", "#7E6BD6")  # gold would be lost behind gold
METALS = {**RARITIES, "n": ("#EBC79B", "#B5814C"), "r": ("#E6EAF2", "#9AA2B5"), "sr": STEEL}


def _grip(top, bottom):
    wraps = "".join(f"M-8 {y + 5}L8 {y}" for y in range(top + 12, bottom - 8, 13))
    return cord(f"M0 {top}V{bottom}", LEATHER, 17) + line(wraps, LAMPLIGHT, 3) + shape(oval(0, bottom + 12, 13), BRASS)


def _blade(half_width, base, tip, metal):
    shoulder = tip + 1.8 * half_width
    return [
        shape(f"M0 {tip}L{half_width} {shoulder}V{base}H{-half_width}V{shoulder}Z", metal),
        flat(f"M0 {tip + 4}L{half_width - 2} {shoulder}V{base}H0Z", SHADOW, 0.18),
        gloss(f"M0 {shoulder}V{base - 14}", 5),
    ]


def _sword(metal, jewel):
    guard = "M-62 -54Q-30 -34 0 -48Q30 -34 62 -54Q70 -22 38 -18Q20 -16 0 -22Q-20 -16 -38 -18Q-70 -22 -62 -54Z"
    return [_blade(21, -36, -220, metal), _grip(-24, 20), shape(guard, BRASS), gem(0, -34, 21, jewel)]


def _spear(metal, jewel):
    return [
        cord("M0 -120V50", SHAFT, 12),
        shape("M0 -240Q20 -206 46 -168Q34 -128 0 -104Q-34 -128 -46 -168Q-20 -206 0 -240Z", metal),
        flat("M0 -234Q20 -202 43 -167Q32 -130 0 -108Z", SHADOW, 0.18),
        gloss("M-6 -208Q-16 -188 -30 -168", 6),
        shape("M6 -98Q46 -84 36 -40Q26 -62 4 -70Z", jewel),
        shape("M-40 -124Q0 -98 40 -124L32 -96Q0 -80 -32 -96Z", BRASS),
        gem(0, -102, 15, jewel),
    ]


def _greatsword(metal, jewel):
    return [
        _blade(36, -36, -222, metal),
        _grip(-24, 22),
        [gem(0, y, 9, jewel) for y in (-130, -96)],
        shape("M-70 -34L-54 -58L0 -46L54 -58L70 -34L52 -16H-52Z", BRASS),
        gem(0, -34, 24, jewel),
    ]


def _axe(metal, jewel):
    bit = [
        shape("M-8 -150Q-44 -150 -58 -186Q-122 -124 -58 -62Q-44 -98 -8 -98Z", metal),
        gloss("M-64 -164Q-92 -124 -64 -84", 5),
    ]
    return [
        cord("M0 -170V0", SHAFT, 13),
        _grip(-24, 24),
        mirrored(0, bit),
        shape("M0 -214L14 -172H-14Z", BRASS),
        shape(box(-18, -160, 36, 72, 8), BRASS),
        gem(0, -124, 19, jewel),
    ]


def _longbow(metal, jewel):
    """Winged, so that it is no mere larger shortbow."""
    wings = "M-28 -100Q4 -100 24 -122Q30 -76 -2 -42ZM-28 100Q4 100 24 122Q30 76 -2 42Z"
    return [shape(wings, metal), gloss("M4 -94Q12 -98 18 -106M2 74Q12 78 19 90", 4), _bow(126, metal, jewel)]


def _bow(reach, metal, jewel):
    limbs = f"M-58 {-reach}C20 {-reach * 0.7:g} 20 {reach * 0.7:g} -58 {reach}"
    return [
        cord(f"M-56 {-reach}V{reach}", CREAM[1], 2),
        cord(limbs, metal, 14),
        [shape(oval(-58, y, 10), BRASS) for y in (-reach, reach)],
        cord("M0 -20V20", LEATHER, 19),
        gem(-6, -42, 16, jewel),
        gem(-6, 42, 16, jewel),
    ]


def _lantern_staff(metal, jewel):
    return [
        glow(0, -158, 72),
        cord("M0 -110V52", SHAFT, 12),
        cord(oval(0, -158, 48), metal, 13),
        gem(0, -158, 36, jewel),
        sparkle(0, -158, 17),
        shape(box(-16, -116, 32, 18, 6), BRASS),
        gem(0, -208, 13, BRASS),
    ]


def _bell(metal, jewel):
    return [
        _grip(-50, 22),
        shape(oval(0, -182, 16), BRASS),
        shape("M-64 -172Q-44 -152 -42 -110Q-40 -62 0 -62Q40 -62 42 -110Q44 -152 64 -172Z", metal),
        shape(box(-70, -180, 140, 16, 8), BRASS),
        gloss("M-34 -146Q-26 -120 -26 -96"),
        gem(0, -116, 18, jewel),
        mirrored(0, shape("M0 -52Q-50 -80 -50 -44Q-44 -18 0 -52Z", jewel)),
        shape(oval(0, -52, 9), BRASS),
    ]


def _staff(metal, jewel):
    crescent = "M18 -214A56 56 0 1 0 54 -140A44 44 0 1 1 18 -214Z"
    return [
        glow(12, -168, 58),
        cord("M0 -106V52", SHAFT, 12),
        shape(crescent, metal),
        shape(oval(14, -170, 22), jewel),
        gloss("M2 -172Q4 -182 13 -183", 5),
        shape(box(-14, -106, 28, 16, 6), BRASS),
    ]


def _rod(metal, jewel):
    wing = shape("M-14 -112Q-76 -112 -82 -176Q-64 -160 -50 -160Q-56 -146 -36 -142Z", metal)
    return [
        glow(0, -156, 66),
        cord("M0 -110V-20", CREAM[1], 12),
        _grip(-30, 18),
        mirrored(0, wing),
        shape(oval(0, -154, 36), jewel),
        gloss("M-22 -158Q-20 -174 -5 -177", 6),
        sparkle(4, -150, 15),
        shape("M-26 -124Q0 -108 26 -124L14 -98H-14Z", BRASS),
    ]


def _dagger(metal, jewel):
    return [
        shape("M-20 -36Q-36 -110 6 -176Q34 -110 20 -36Z", metal),
        flat("M6 -170Q31 -110 18 -36H0Z", SHADOW, 0.18),
        gloss("M-8 -60Q-14 -100 -4 -132", 5),
        _grip(-24, 18),
        shape(box(-42, -44, 84, 20, 10), BRASS),
        gem(0, -34, 18, jewel),
    ]


def _throwing_star(metal, jewel):
    return [
        shape(spikes(0, -80, 112, 42, 4), metal),
        flat("M0 -187L28 -108L107 -80H-107L-28 -52L0 27Z", SHADOW, 0.14),
        gloss("M-6 -160L-20 -118", 5),
        shape(oval(0, -80, 30), BRASS),
        gem(0, -80, 21, jewel),
    ]


def _scythe(metal, jewel):
    return [
        cord("M0 -280V250", "#574F8C", 7),
        shape("M8 -298Q-120 -350 -226 -250Q-110 -300 8 -262Z", metal),
        gloss("M-30 -298Q-110 -316 -170 -286", 4),
        gem(0, -280, 20, jewel),
    ]


def _sickle(metal, jewel):
    return [
        cord("M0 -166V0", "#574F8C", 13),
        _grip(-24, 24),
        shape("M16 -194Q-92 -232 -156 -112Q-86 -158 16 -136Z", metal),
        gloss("M-24 -190Q-78 -196 -114 -154", 5),
        shape(box(-16, -144, 32, 18, 6), BRASS),
        gem(0, -166, 18, jewel),
    ]


def _pole(name):
    """The upper half of what somebody holds, which is taller than its owner."""
    scale, axis, hand, end = 0.95, 373, 300, 344
    upper = clipped(box(0, 0, 480, end), embed(read(f"art/unit/tool-{name}")))
    cap = shape(oval(0, (end - hand) * scale, 9), BRASS)
    return [place(-axis * scale, -hand * scale, upper, scale=scale), cap]


def _dipper(metal, jewel):
    """Of cedar, for the hot spring."""
    steam = "M-24 -216q-12 -14 0 -28M4 -222q-12 -14 0 -28M30 -216q-12 -14 0 -26"
    return [
        cord("M0 -110V52", SHAFT, 11),
        shape("M-48 -196H48L42 -108H-42Z", ("#F0C890", "#B5773C")),
        line("M-20 -190L-18 -112M10 -190L8 -112M30 -190L27 -112", "#7A4A1C", 2.5, 0.6),
        shape("M-47 -176H47L46 -160H-46Z", metal, 3),
        shape(oval(0, -196, 48, 13), jewel, 3.5),
        line(steam, "#FFFFFF", 6, 0.7),
        gem(0, -136, 14, jewel),
    ]


def _watering_can(metal, jewel):
    drops = [flat(f"M{x} {y}q8 12 0 16q-8 -4 0 -16Z", "#8FD8FF") for x, y in ((-112, -150), (-98, -130), (-120, -122))]
    return [
        drops,
        cord("M34 -130Q100 -130 92 -60Q86 -10 34 -16", metal[-1], 13),
        cord("M-30 -40Q-64 -60 -84 -146", metal[0], 15),
        shape("M-116 -148L-62 -176L-58 -150L-100 -130Z", BRASS),
        shape("M-46 -130H46L56 20Q0 40 -56 20Z", metal),
        gloss("M-30 -112L-34 -10", 7),
        shape(box(-52, -142, 104, 18, 8), BRASS),
        [
            shape(spikes(x, y, size, size * 0.5, 5), jewel, 3)
            for x, y, size in ((0, -60, 26), (24, -10, 13), (-20, -10, 11))
        ],
        shape(spikes(22, -156, 18, 9, 5), ("#FFB3CB", "#E0568C"), 3),
        shape(spikes(-12, -160, 15, 8, 5), ("#FFFFFF", "#F6DFAE"), 3),
    ]


def _twig(metal, jewel):
    """A bow that still grows."""
    leaf = shape("M0 0Q12 -18 32 -12Q24 8 0 0Z", ("#8FE88A", "#1F8F5B"), 3)
    return [
        cord("M-56 -96V96", CREAM[1], 2),
        cord("M-58 -96C-30 -70 0 -52 -4 -8C0 44 -30 70 -58 96M-12 -50L8 -74M-10 52L12 66", SHAFT, 13),
        [place(x, y, leaf, turn=turn) for x, y, turn in ((8, -74, -30), (12, 66, 20), (-34, -76, -60), (-34, 78, 40))],
        cord("M-4 -20V20", LEATHER, 18),
        gem(-6, -36, 13, jewel),
    ]


# The first twelve in the order in which the tables count them.
KINDS = {
    "sword": _sword,
    "spear": _spear,
    "greatsword": _greatsword,
    "axe": _axe,
    "longbow": _longbow,
    "shortbow": lambda metal, jewel: _bow(96, metal, jewel),
    "lantern": _lantern_staff,
    "bell": _bell,
    "staff": _staff,
    "rod": _rod,
    "dagger": _dagger,
    "star": _throwing_star,
    "scythe": _scythe,  # as tall as who holds it
    "sickle": _sickle,
    "dipper": _dipper,
    "watering-can": _watering_can,
    "twig": _twig,
    **{f"pole-{name}": lambda *_, name=name: _pole(name) for name in ("beacon", "dawn", "ladle", "lantern", "spear")},
}


# How far each is moved to lie in the middle of its picture, and how large it is there.
USUAL_PLACE = (0, 86, 0.98)
PLACES = {
    "axe": (0, 95, 0.98),
    "longbow": (26, 0, 0.95),
    "shortbow": (54, 0, 1.2),
    "bell": (0, 96, 0.98),
    "rod": (0, 105, 0.98),
    "dagger": (0, 66, 1.1),
    "sickle": (18, 96, 0.92),
    "dipper": (0, 104, 0.94),
    "twig": (24, 4, 1.06),
    "pole-beacon": (-10, 78, 0.86),
    "pole-dawn": (-8, 100, 0.88),
    "pole-lantern": (0, 66, 1.16),
    "pole-spear": (0, 96, 0.98),
}


def upright(kind, rarity, element):
    return KINDS[kind](METALS[rarity], ELEMENTS[element])


def weapon(kind, rarity, element):
    """Its owner's moon or wings stand behind a rare one."""
    light = [sparkle(x, y, size) for x, y, size in ((58, 62, 16), (206, 186, 12), (92, 34, 8))]
    moon = "M150 26A104 104 0 1 0 230 150A88 88 0 1 1 150 26Z"
    wings = mirrored(128, place(112, 168, wing_of_light(64, 82, 104, 128, edge=0)))
    halo = {
        "sr": flat(spikes(128, 128, 116, 22, 4), STEEL[1], 0.6),
        "ssr": [flat(moon, MOONLIGHT), light],
        "ur": [turned(45, 128, 128, wings), light],
    }
    drawn = upright(kind, rarity, element)
    if kind == "watering-can":  # would spill
        drawn = place(134, 190, drawn, scale=1.02)
    else:
        x, y, size = PLACES.get(kind, USUAL_PLACE)
        drawn = place(128, 128, place(x, y, drawn), turn=45, scale=size)
    return document(256, 256, halo.get(rarity, ""), drawn)
