"""Items, materials, accessories and magic stones: one silhouette each, 256 across.

Every drawing takes the paint that tells its use or its rarity.
"""

import functools

from packer.source import read_table

from .draw import (
    box,
    clipped,
    cord,
    document,
    embed,
    faint,
    flat,
    gem,
    gloss,
    glow,
    ground_shadow,
    line,
    mirrored,
    on_circle,
    oval,
    part,
    place,
    puffs,
    shape,
    sparkle,
    spikes,
    turned,
)
from .palette import (
    BLUE,
    BRASS,
    CREAM,
    DEEP_INK,
    ELEMENTS,
    GLASS,
    GOLD,
    GREEN,
    INK,
    LAMPLIGHT,
    PAPER,
    RARITIES,
    RED,
    ROSE,
    SHADOW,
    STARLIGHT,
    STEEL,
    TEAL,
    WHITE,
    WOOD,
)

PAINTS = {**ELEMENTS, **RARITIES, "rose": ROSE, "cream": CREAM}


def _potion(paint):
    flask = "M100 58V104C62 118 42 146 42 176C42 214 78 232 128 232S214 214 214 176C214 146 194 118 156 104V58Z"
    return [
        shape(flask, GLASS),
        flat("M52 166Q90 152 128 166T204 166C210 206 178 224 128 224S46 206 52 166Z", paint),
        flat(oval(150, 192, 8) + oval(106, 204, 5), WHITE, 0.6),
        gloss("M62 172Q66 138 98 122", 10),
        shape("M106 22H150L146 50H110Z", WOOD),
        shape(box(92, 50, 72, 24), BRASS),
        gem(128, 122, 18, GOLD),
    ]


def _orb(paint):
    return [
        shape("M72 230L92 186H164L184 230Z", BRASS),
        shape(oval(128, 116, 88), paint),
        glow(128, 124, 70, WHITE),
        sparkle(128, 120, 44, WHITE),
        gloss("M62 104Q70 58 114 48", 10),
        gem(128, 208, 16, RED),
    ]


def _book(paint):
    return [
        shape(box(62, 40, 146, 188, 12), PAPER),
        shape(box(46, 28, 150, 186, 12), paint),
        line("M70 30V212"),
        line(box(84, 46, 96, 150, 6), LAMPLIGHT, 4),
        gem(132, 120, 36, GOLD),
        shape("M150 214V244L164 232L178 244V214Z", RED),
    ]


def _jewel(paint):
    """Round, and drawn to a tip as if it burned: a wish is in it."""
    drop = "M128 16C136 54 208 74 208 140C208 186 172 214 128 214S48 186 48 140C48 74 120 54 128 16Z"
    petals = "M128 240Q88 240 66 196Q92 198 106 212Q112 192 128 182Q144 192 150 212Q164 198 190 196Q168 240 128 240Z"
    rings = "M54 118Q128 86 202 118M50 142Q128 108 206 142"
    return [
        shape(drop, (WHITE, *paint)),
        flat(
            "M128 210C172 210 204 184 204 140C204 106 184 86 164 72C190 130 170 180 100 206Q112 210 128 210Z",
            SHADOW,
            0.16,
        ),
        line(rings, WHITE, 4, 0.6),
        glow(128, 146, 56, WHITE),
        sparkle(128, 146, 34, WHITE),
        gloss("M70 136Q74 100 104 80", 9),
        shape(petals, BRASS),
        gem(128, 216, 14, RED),
    ]


def _egg(paint, pattern=(), star=46):
    shell = "M128 22C186 26 212 120 204 164Q192 230 128 230T52 164C44 120 70 26 128 22Z"
    return [
        shape(shell, (WHITE, *paint)),
        clipped(shell, pattern),
        line(shell),
        shape(spikes(128, 142, star, star * 0.48, 5), GOLD),
        gloss("M74 116Q82 66 112 46", 10),
    ]


def _speckled_egg(paint):
    spots = ((84, 92, 9), (150, 66, 11), (184, 120, 8), (70, 160, 10), (112, 206, 9), (172, 196, 12), (110, 74, 6))
    return _egg(paint, flat("".join(oval(*spot) for spot in spots), paint[1], 0.75), 34)


def _banded_egg(paint):
    zigzag = "M36 {0}L64 {1}L96 {0}L128 {1}L160 {0}L192 {1}L220 {0}"
    return _egg(paint, [line(zigzag.format(y, y - 22), paint[1], 11, 0.85) for y in (84, 214)], 42)


def _moonlit_egg(paint):
    skirt = "M30 172Q50 150 70 172Q90 150 110 172Q128 150 146 172Q166 150 186 172Q206 150 226 172V240H30Z"
    night = flat(skirt, BLUE), line(skirt, CREAM[0], 6)
    return _egg(paint, [night, [sparkle(x, y, 12, CREAM[0]) for x, y in ((78, 198), (178, 198), (160, 70))]])


def _crowned_egg(paint):
    hem = flat("M30 182Q128 224 226 182V240H30Z", RED), line("M30 182Q128 224 226 182", CREAM[0], 6)
    crown = "M82 60L70 14L104 36L128 4L152 36L186 14L174 60Q128 44 82 60Z"
    return [_egg(paint, hem, 50), shape(crown, BRASS), gem(128, 38, 13, RED)]


def _ticket(paint, emblem=None):
    stub = "M26 68H230V107A21 21 0 0 0 230 149V188H26V149A21 21 0 0 0 26 107Z"
    return turned(
        -18,
        128,
        128,
        shape(stub, paint),
        line("M56 82V174M200 82V174", STARLIGHT, 5, 0.8) if emblem else line(box(54, 83, 148, 90, 8), STARLIGHT, 4),
        emblem or shape(spikes(128, 128, 42, 16, 4), CREAM),
        gloss("M38 82H50", 6),
    )


def _skip_ticket(paint):
    return _ticket(paint, shape("M76 92L126 128L76 164ZM130 92L180 128L130 164Z", CREAM))


def _express_ticket(paint):
    letter = shape("M62 98H144V158H62Z", CREAM), line("M62 98L103 134L144 98")
    return _ticket(paint, [letter, shape("M154 96L194 128L154 160Z", CREAM)])


def _clover_ticket(paint):
    return _ticket(paint, place(128, 126, place(-128, -120, _clover_leaves(GREEN)), scale=0.62))


def _moon_ticket(paint):
    moon = "M136 82A46 46 0 1 0 174 146A40 40 0 0 1 136 82Z"
    return _ticket(paint, [shape(moon, GOLD), shape(spikes(166, 108, 22, 9, 4), CREAM, 3)])


def _boat_ticket(paint):
    sails = "M122 84V140H82Q112 122 122 84ZM134 92Q164 112 168 140H134Z"
    return _ticket(paint, [shape(sails, CREAM), shape("M76 148H180Q170 172 146 172H110Q86 172 76 148Z", WOOD)])


def _crown_ticket(paint):
    crown = "M84 160L76 102L106 126L128 88L150 126L180 102L172 160Z"
    return _ticket(paint, [shape(crown, GOLD), gem(128, 142, 14, RED)])


def _lot(paint):
    """Drawn from a box at a fair."""
    return turned(
        12,
        128,
        128,
        shape("M96 38H160L188 70V222H68V70Z", paint),
        cord("M128 66Q84 16 120 18Q156 18 128 66", RED[1], 7),
        shape(oval(128, 146, 46), RED),
        shape(spikes(128, 146, 36, 16, 5), CREAM, 3),
        gloss("M84 84V128", 7),
    )


def _medal(paint, emblem=spikes(128, 154, 42, 16, 4)):
    return [
        mirrored(128, shape("M70 20H116L140 100H104Z", paint)),
        shape(oval(128, 154, 76), BRASS),
        shape(oval(128, 154, 56), paint),
        shape(emblem, CREAM),
        gloss("M66 136Q74 104 100 92", 6),
    ]


def _beast_medal(paint):
    toes = "".join(oval(x, y, 9, 11) for x, y in ((98, 146), (116, 128), (140, 128), (158, 146)))
    return _medal(paint, toes + "M128 148Q146 152 152 176Q150 190 128 184Q106 190 104 176Q110 152 128 148Z")


# On the keys of the labyrinth's rooms, about the middle of the bow.
SIGNS = {
    "hearth": "M2 -30Q4 -14 16 -4Q28 14 14 26Q0 32 -14 26Q-28 14 -16 -6Q-12 2 -6 0Q-10 -16 2 -30Z",
    "well": "M0 -30Q22 0 20 10Q16 28 0 28T-20 10Q-22 0 0 -30Z",
    "journey": "M-3 -28V4H-26ZM5 -22L26 4H5ZM-28 12H28Q20 28 0 28T-28 12Z",
    "chest": "M-24 -6Q-22 -26 0 -26T24 -6ZM-18 -2H18Q18 16 0 28Q-18 16 -18 -2Z",
    "vane": "M-30 -14L-18 0L-30 14H-18L-8 5H4V18L30 0L4 -18V-5H-8L-18 -14Z",
    "moon": "M8 -28A28 28 0 1 0 28 10A23 23 0 0 1 8 -28Z",
}


def _key_with(*bow):
    bit = shape("M128 184H176V202H160V214H176V234H128Z", BRASS)
    return turned(40, 128, 128, bit, shape(box(116, 100, 24, 144, 10), BRASS), *bow)


def _key(paint, sign=spikes(0, 0, 32, 13, 4)):
    return _key_with(
        shape(puffs(128, 66, 54, 54, 6), BRASS),
        shape(oval(128, 66, 44), paint),
        place(128, 66, shape(sign, CREAM, 3), turn=-40),
    )


def _lantern_key(paint):
    """Opens what a lantern of the week keeps shut."""
    return _key_with(
        cord("M108 16Q128 -8 148 16", BRASS[1], 7),
        shape(box(84, 24, 88, 92, 30), paint),
        glow(128, 70, 52, STARLIGHT),
        sparkle(128, 70, 32, "#FFFFFF"),
        shape(box(96, 12, 64, 18, 8) + box(92, 108, 72, 20, 8), BRASS),
        gloss("M98 56V82", 7),
    )


def _bell(paint):
    ribbon = mirrored(128, shape("M128 50Q70 6 70 48Q78 78 128 50Z", RED)), shape(oval(128, 50, 11), BRASS)
    return _bell_body(paint), gem(128, 138, 24), ribbon


def _hand_bell(paint):
    """Calls thunder."""
    handle = shape(box(116, 8, 24, 48, 11), WOOD), shape(box(106, 46, 44, 16, 7), BRASS)
    return handle, _bell_body(paint), shape("M142 92L98 146H124L112 184L160 126H134Z", GOLD)


def _bell_body(paint):
    return [
        shape(oval(128, 208, 20), BRASS),
        shape("M44 196Q70 170 72 120Q74 56 128 56T184 120Q186 170 212 196Z", paint),
        shape(box(38, 188, 180, 18, 9), BRASS),
        gloss("M90 130Q90 92 108 78"),
    ]


def _rattle(paint):
    """A round bell without a clapper, as beasts wear it."""
    return [
        cord("M128 70Q60 10 96 12Q124 14 128 70Q132 14 160 12Q196 10 128 70", RED[1], 10),
        shape(oval(128, 148, 84), paint),
        flat("M48 160Q128 196 208 160Q196 232 128 232T48 160Z", SHADOW, 0.14),
        cord("M46 146Q128 184 210 146", BRASS[1], 8),
        shape(oval(128, 184, 12), DEEP_INK),
        cord("M128 190V226", DEEP_INK, 4),
        gloss("M68 128Q78 92 110 82", 10),
    ]


def _light_bulb(paint):
    return [
        glow(128, 104, 102, STARLIGHT),
        shape("M98 170Q94 150 76 136A74 74 0 1 1 180 136Q162 150 158 170Z", (WHITE, *paint)),
        line("M112 168L104 110L120 122L128 104L136 122L152 110L144 168", paint[1], 5),
        sparkle(128, 86, 26, WHITE),
        gloss("M72 96Q74 64 100 48", 9),
        shape(box(94, 168, 68, 18, 7) + box(98, 186, 60, 18, 7) + "M106 204H150L140 224H116Z", BRASS),
    ]


def _crystal(paint):
    return [
        mirrored(128, shape("M104 226L44 170L38 112L88 134L128 210Z", paint)),
        shape("M128 18L172 76L160 226H96L84 76Z", (WHITE, *paint)),
        flat("M128 22L170 77L158 224H128Z", SHADOW, 0.16),
        gloss("M100 84L106 160"),
        shape(box(80, 214, 96, 18, 8), BRASS),
    ]


def _star(paint):
    return [
        glow(128, 128, 124),
        shape(spikes(128, 134, 108, 54, 5), paint),
        flat(spikes(128, 134, 60, 30, 5), WHITE, 0.45),
        gloss("M122 56L106 92", 7),
    ]


def _scroll(paint):
    return [
        shape(box(56, 44, 144, 168), PAPER),
        line("M82 84H174M82 110H174M82 136H130", "#B79AB8", 6),
        shape(box(40, 26, 176, 28, 14) + box(40, 202, 176, 28, 14), WOOD),
        shape(puffs(162, 166, 22, 22, 8), paint),
        sparkle(162, 166, 14),
    ]


def _stamp(paint):
    holes = "".join(oval(44 + 24 * step, y, 8) for step in range(8) for y in (30, 226))
    holes += "".join(oval(x, 54 + 24 * step, 8) for step in range(7) for x in (36, 220))
    return [
        shape(box(36, 30, 184, 196), PAPER),
        flat(holes, "#D9C6C0"),
        shape(box(62, 58, 132, 140, 8), paint, 3),
        shape(spikes(128, 122, 46, 20, 5), GOLD, 3),
        flat(box(78, 174, 100, 10, 5), WHITE, 0.7),
        gloss("M78 110V78H108", 6),
    ]


def _screw(paint):
    return [
        shape(box(114, 96, 28, 116, 10), BRASS),
        line("M112 132L144 122M112 158L144 148M112 184L144 174", width=6),
        mirrored(128, shape("M128 100C60 130 20 96 34 58S110 30 128 74Z", paint), flat(oval(72, 74, 16), WHITE, 0.5)),
        gem(128, 90, 24, GOLD),
        gloss("M48 62Q56 46 74 46", 6),
    ]


def _bag(paint):
    """For luck: full of clouds, as its seam tells."""
    sack = "M100 84C30 130 20 230 128 230S226 130 156 84Z"
    folds = "M96 96Q78 130 74 156M160 96Q178 130 182 156"
    clouds = puffs(70, 232, 52, 34, 8) + puffs(186, 236, 54, 36, 8) + puffs(128, 244, 50, 30, 8)
    return [
        shape("M100 84L76 30Q104 44 128 26Q152 44 180 30L156 84Z", paint),
        line("M112 46L114 78M144 46L142 78", paint[1], 5),
        shape(sack, paint),
        clipped(sack, flat(clouds, CREAM[0], 0.92), line(folds, paint[1], 6, 0.8)),
        line(sack),
        cord("M160 92Q186 96 190 124", LAMPLIGHT, 6),
        shape(oval(190, 134, 12), GOLD, 3),
        cord("M96 86H160", LAMPLIGHT, 10),
        gloss("M62 170Q64 136 92 112"),
        shape(spikes(128, 158, 40, 19, 5), GOLD),
    ]


def _ingot(paint):
    return [
        shape("M24 170L52 112L164 72L214 96L234 150L100 214Z", paint),
        flat("M102 142L212 98L232 149L101 211Z", SHADOW, 0.2),
        line("M52 112L102 142L214 96M102 142L100 214"),
        gloss("M78 112L150 86", 6),
        sparkle(166, 152, 18),
    ]


def _log(paint):
    return turned(
        -24,
        128,
        128,
        shape("M130 92L150 50L176 58L166 92Z", paint),
        shape("M60 86H206C240 90 240 176 206 180H60Z", paint),
        line("M110 116H190M130 150H206", INK, 3, 0.5),
        shape(oval(60, 133, 32, 47), PAPER),
        line(oval(60, 133, 15, 24), WOOD[1], 4),
        gloss("M100 99H150", 6),
    )


def _bone(paint):
    ribs = "".join(
        f"M{x + 12} {128 - reach}Q{x - 12} 128 {x + 12} {128 + reach}" for x, reach in ((112, 52), (142, 44), (170, 32))
    )
    return turned(
        -20,
        128,
        128,
        cord("M80 128H200" + ribs, paint[0], 11),
        shape("M196 128L238 90Q226 128 238 166Z", paint),
        shape("M92 76Q30 84 16 128Q30 172 92 180Q78 128 92 76Z", paint),
        flat(oval(54, 118, 9), INK),
    )


def _shell(paint):
    return [
        shape("M92 226L100 190H156L164 226Z", paint),
        shape("M128 214L30 140Q14 96 54 88Q58 44 100 54Q128 20 156 54Q198 44 202 88Q242 96 226 140Z", paint),
        line("M128 208L56 92M128 208L100 58M128 208L156 58M128 208L200 92", INK, 3, 0.5),
        gloss("M40 124Q36 108 48 102", 6),
        shape(oval(128, 196, 18), CREAM),
    ]


def _fleece(paint):
    return [
        shape(puffs(128, 132, 96, 78, 13), paint),
        flat(puffs(120, 122, 78, 60, 11), WHITE, 0.7),
        line(
            "M76 108q14 -16 28 0q-2 14 -14 8M132 96q14 -16 28 0q-2 14 -14 8M100 150q14 -16 28 0q-2 14 -14 8M158 142q14 -16 28 0q-2 14 -14 8",
            "#D9A8C8",
            5,
        ),
        cord("M36 150Q128 196 220 150", ROSE[1], 9),
        gem(128, 174, 20, GOLD),
    ]


def _tuft(paint):
    """Shed by somebody large."""
    hair = (
        "M112 214C60 190 30 140 44 74C58 104 66 112 78 116C74 76 88 44 116 20C114 58 122 74 134 84C142 58 162 42 190 38"
        "C174 64 176 84 182 98C196 88 210 86 226 90C204 130 190 190 144 214Z"
    )
    return [
        shape(hair, (paint[0], *paint)),
        line(
            "M116 196Q78 156 66 112M124 196Q108 130 112 66M134 196Q144 130 162 84M144 196Q176 150 196 112",
            WHITE,
            4,
            0.45,
        ),
        cord("M100 206Q128 218 156 206", LAMPLIGHT, 12),
        gem(128, 212, 18, GOLD),
    ]


def _lamp_ball(paint):
    return [
        cord("M128 48V30Q128 18 142 22", BRASS[1], 6),
        shape(oval(128, 140, 86), (STARLIGHT, *paint)),
        line("M128 54V226M128 56Q62 140 128 224M128 56Q194 140 128 224", paint[1], 4, 0.55),
        glow(128, 144, 76, STARLIGHT),
        shape("M128 100C136 124 158 132 154 158Q148 180 128 180T102 158C98 132 120 124 128 100Z", GOLD, 3),
        gloss("M62 130Q70 86 106 70", 9),
        shape(box(96, 44, 64, 18, 8) + box(100, 216, 56, 16, 8), BRASS),
    ]


def _hide(paint):
    pelt = "M104 26H152Q160 62 216 48L228 84Q184 120 226 180L208 214Q160 196 128 234Q96 196 48 214L30 180Q72 120 28 84L40 48Q96 62 104 26Z"
    return [shape(pelt, paint), flat(puffs(128, 130, 40, 54, 9), WHITE, 0.4), gloss("M50 70Q76 76 96 66", 6)]


def _drop(paint):
    return [
        shape("M128 20C150 76 204 110 200 164Q194 230 128 230T56 164C52 110 106 76 128 20Z", paint),
        gloss("M78 160Q80 126 104 98", 10),
        sparkle(140, 170, 30, WHITE),
    ]


def _cloth(paint):
    return [
        shape("M60 110H200Q196 170 226 214Q150 232 78 214Q56 170 60 110Z", paint),
        line("M80 194Q150 210 208 194", LAMPLIGHT, 6),
        sparkle(140, 160, 20),
        shape(box(36, 48, 184, 72, 34), paint),
        shape(oval(62, 84, 26, 36), paint[0]),
        line("M62 84q10 -4 4 -18q-18 0 -16 22q6 20 22 10", width=3),
        gloss("M104 64H186", 7),
    ]


def _feather(paint):
    vane = (
        "M128 6C190 60 186 110 176 130L152 138L172 150Q160 190 128 200Q90 186 82 140L102 132L80 116C78 70 96 40 128 6Z"
    )
    return turned(
        36,
        128,
        128,
        shape(vane, paint),
        cord("M128 60V250", CREAM[1], 4),
        gloss("M96 98Q98 68 114 44", 6),
        gem(128, 206, 15, GOLD),
    )


def _bracelet(paint):
    return [
        cord(oval(128, 122, 84, 62), BRASS, 24),
        gloss("M56 96Q72 70 104 62", 5),
        gem(128, 184, 40, paint),
        mirrored(128, gem(68, 166, 18, paint)),
    ]


def _earrings(paint):
    return mirrored(
        128,
        cord("M60 60C56 20 104 24 92 60Q78 76 78 104", LAMPLIGHT, 5),
        shape(oval(78, 108, 13), BRASS),
        gem(78, 172, 52, paint),
    )


def _necklace(paint):
    return [
        [shape(oval(*on_circle(128, 92, 70, 20 * step), 11), CREAM, 3) for step in range(18)],
        shape(spikes(128, 184, 58, 30, 4), BRASS),
        gem(128, 184, 32, paint),
    ]


def _crown(paint):
    return [
        shape("M44 196L24 84L82 130L128 48L174 130L232 84L212 196Z", BRASS),
        shape(box(38, 186, 180, 28, 10), BRASS),
        gem(128, 146, 32, paint),
        mirrored(128, shape(oval(26, 80, 12), paint), gem(72, 164, 14, paint)),
        shape(spikes(128, 42, 26, 10, 4), CREAM),
    ]


def _stained_window(paint):
    opening = "M56 226V100A72 72 0 0 1 200 100V226Z"
    return [
        shape(opening, paint),
        clipped(
            opening, glow(128, 130, 90, WHITE), flat("M56 226L128 130L200 226ZM56 28L128 130L200 28Z", ROSE[0], 0.4)
        ),
        line("M128 28V226M56 130H200"),
        cord(opening, BRASS, 9),
        gem(128, 130, 28, GOLD),
    ]


def _boot(paint):
    return [
        shape("M72 38H160L158 128Q176 150 214 158Q240 166 236 200H66Q78 120 72 38Z", paint),
        shape(box(62, 24, 108, 34, 14), CREAM),
        shape("M66 200H238V214Q238 226 226 226H156L146 214L136 226H78Q66 226 66 214Z", WOOD),
        line("M118 92L156 84M118 120L160 112", LAMPLIGHT, 6),
        gloss("M92 76Q96 120 92 160", 8),
    ]


def _loaf(paint):
    crust = "M32 196Q14 168 32 136Q50 76 128 72T224 136Q242 168 224 196Q214 214 192 214H64Q42 214 32 196Z"
    cuts = "M82 116Q100 128 98 156M124 106Q144 122 142 152M168 112Q188 126 186 152"
    return [
        shape(crust, paint),
        line(cuts, CREAM[1], 13),
        gloss("M50 142Q60 112 86 98", 8),
        flat(oval(70, 186, 5) + oval(128, 190, 5) + oval(186, 184, 5), WHITE, 0.6),
    ]


def _star_lantern(paint):
    """What the whole story is about."""
    return [
        glow(128, 144, 124),
        cord("M84 66C70 8 186 8 172 66", BRASS[1], 9),
        shape("M70 84L108 52H148L186 84Z", BRASS),
        shape("M66 92H190L204 196H52Z", paint),
        glow(128, 146, 80, STARLIGHT),
        shape(spikes(128, 148, 42, 17, 5), GOLD),
        flat(spikes(128, 148, 22, 10, 5), WHITE, 0.7),
        line("M92 92L84 196M164 92L172 196", BRASS[2], 6),
        gloss("M76 112L70 176", 7),
        shape(box(54, 78, 148, 20, 8), BRASS),
        shape("M44 194H212L200 226H56Z", BRASS),
        gem(128, 210, 15, RED),
        gem(128, 62, 11, RED),
    ]


def _clover_leaves(paint):
    leaf = "M128 118C90 104 76 62 100 48Q118 40 128 58Q138 40 156 48C180 62 166 104 128 118Z"
    return [
        turned(turn, 128, 120, shape(leaf, paint), line("M128 110V72", paint[0], 4), gloss("M96 72Q96 60 106 56", 5))
        for turn in (45, 135, 225, 315)
    ]


def _clover(paint):
    return [cord("M130 126Q138 190 108 232", paint[1], 11), _clover_leaves(paint), gem(128, 120, 15, GOLD)]


def _star_tree(paint):
    """The tree on which a unit's talents are lit, one by one."""
    lights = ((104, 148), (58, 118), (84, 66), (170, 60), (196, 118), (156, 146))
    return [
        shape("M112 238Q122 196 112 160H144Q134 196 148 238Q128 230 112 238Z", WOOD),
        shape(puffs(128, 104, 96, 70, 11), paint),
        flat(puffs(112, 86, 62, 40, 9), WHITE, 0.22),
        line("M" + "L".join(f"{x} {y}" for x, y in lights), LAMPLIGHT, 4, 0.8),
        [[glow(x, y, 22), sparkle(x, y, 15)] for x, y in lights],
        shape(spikes(128, 104, 36, 16, 5), GOLD),
    ]


def _bolt(_):
    return [glow(128, 122, 120, GREEN[0]), part("ap", 16, 8, 3.5)]


def _diamonds(_):
    return [
        part("diamond", 66, 4, 2.2),
        part("diamond", 2, 88, 2.1),
        part("diamond", 112, 98, 2.2),
        sparkle(50, 48, 22),
        sparkle(224, 66, 16),
    ]


def _materials(_):
    """Some of everything that a workshop takes."""
    return [
        place(92, -10, _feather(TEAL), scale=0.62),
        place(-4, 14, _log(ELEMENTS["earth"]), scale=0.7),
        place(112, 96, _shell(ROSE), scale=0.56),
        place(-8, 92, _ingot(RARITIES["sr"]), scale=0.66),
    ]


FORMS = {
    "potion": _potion,
    "orb": _orb,
    "book": _book,
    "jewel": _jewel,
    "speckled-egg": _speckled_egg,
    "banded-egg": _banded_egg,
    "moonlit-egg": _moonlit_egg,
    "crowned-egg": _crowned_egg,
    "ticket": _ticket,
    "skip-ticket": _skip_ticket,
    "express-ticket": _express_ticket,
    "clover-ticket": _clover_ticket,
    "moon-ticket": _moon_ticket,
    "boat-ticket": _boat_ticket,
    "crown-ticket": _crown_ticket,
    "lot": _lot,
    "medal": _medal,
    "beast-medal": _beast_medal,
    "key": _key,
    **{f"{room}-key": functools.partial(_key, sign=sign) for room, sign in SIGNS.items()},
    "lantern-key": _lantern_key,
    "bell": _bell,
    "hand-bell": _hand_bell,
    "rattle": _rattle,
    "light-bulb": _light_bulb,
    "crystal": _crystal,
    "star": _star,
    "scroll": _scroll,
    "stamp": _stamp,
    "screw": _screw,
    "bag": _bag,
    "ingot": _ingot,
    "log": _log,
    "bone": _bone,
    "shell": _shell,
    "hide": _hide,
    "fleece": _fleece,
    "tuft": _tuft,
    "lamp-ball": _lamp_ball,
    "drop": _drop,
    "cloth": _cloth,
    "feather": _feather,
    "bracelet": _bracelet,
    "earrings": _earrings,
    "necklace": _necklace,
    "crown": _crown,
    "window": _stained_window,
    "boot": _boot,
    "loaf": _loaf,
    "lantern": _star_lantern,
    "clover": _clover,
    "star-tree": _star_tree,
    "bolt": _bolt,
    "diamonds": _diamonds,
    "materials": _materials,
}


def thing(form, paint, grade=0):
    """The finer, the more sparkles; the third grade shines, and behind the fourth stands a star."""
    shine = glow(128, 126, 126) if grade > 1 else ""
    star = flat(spikes(128, 126, 126, 46, 8), GOLD[0], 0.75) if grade > 2 else ""
    return document(256, 256, GROUND, shine, star, FORMS[form](paint), _sparkles(grade))


def material(form, paint, grade):
    """Four of a kind must not be taken for one: a small one, a clear one, and two before a silver and a golden star."""
    size = 1 if grade else 0.78
    silver = [glow(128, 126, 126, STEEL[1]), flat(spikes(128, 126, 128, 58, 4), STEEL, 0.5)]
    heart = flat(spikes(128, 126, 96, 58, 8), CREAM, 0.5)
    gold = [glow(128, 126, 128), flat(spikes(128, 126, 126, 76, 8), GOLD), heart]
    figure = place(128 * (1 - size), 150 * (1 - size), GROUND, FORMS[form](paint), scale=size)
    return document(256, 256, ("", "", silver, gold, gold)[grade], figure, _sparkles(grade))


GROUND = ground_shadow(128, 234, 76)


def _sparkles(grade):
    return [sparkle(*spot) for spot in ((214, 44, 20), (36, 52, 14), (228, 196, 13), (26, 200, 11))[:grade]]


def named(name, rarity, draw=thing):
    """The thing of that name, or None. content/art/goods.tsv tells by its words what form and paint it has."""
    form, paint = _word(name, "form"), _word(name, "paint")
    if not form or not paint:
        return None
    paints = PAINTS | {"rarity": RARITIES[rarity]}
    return draw(form.form, paints[paint.paint], list(RARITIES).index(rarity))


def told(name, column):
    word = _word(name, column)
    return word and getattr(word, column)


def _word(name, column):
    """The first row whose word is in the name and has something to say."""
    return next((row for row in _words() if row.word in name and getattr(row, column)), None)


@functools.cache
def _words():
    return read_table("art/goods.tsv")


def icon(picture, across=96):
    """A picture 256 across as it lies in an item frame, which brings the ground."""
    corner = 60 - across / 2
    return document(
        120, 120, faint(0.3, glow(60, 60, 58, WHITE)), embed(picture, corner, corner, across / 256), density=1.5
    )
