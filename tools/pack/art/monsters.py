"""The monsters, 400 across, standing on a flat shadow."""

from . import bosses, summons
from .draw import (
    bead_eye,
    box,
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
    marked,
    mirrored,
    oval,
    place,
    puffs,
    revealed,
    shape,
    solid,
    sparkle,
    spikes,
    without,
)
from .features import EYE, SHADE, eyes, feet, fur, limbs, mouth
from .palette import (
    BLUE,
    BRASS,
    CREAM,
    GLASS,
    GOLD,
    GREEN,
    INK,
    LAMPLIGHT,
    RED,
    ROSE,
    STARLIGHT,
    STEEL,
    TEAL,
    VIOLET,
    WHITE,
    WOOD,
    mix,
)


def _wisp(paint, body, *extras, eye=250):
    return [
        faint(0.5, glow(200, 250, 170, paint[0])),
        limbs(shape("M116 260Q70 250 62 286Q90 306 122 298Z", paint)),
        solid(body, paint),
        extras,
        eyes(eye, 42, 0.85),
        mouth(eye + 42, 0.4),
    ]


def _ember():
    flame = "M200 358C104 358 74 284 102 214C108 240 122 250 132 244C116 186 168 168 170 112C172 76 196 50 232 36C216 78 256 100 264 140C276 128 276 108 268 92C312 136 332 210 314 268C300 330 262 358 200 358Z"
    heart = "M200 352C138 352 120 312 134 276Q150 292 158 276C154 236 196 226 204 182C222 216 250 236 246 268Q262 266 264 250C290 296 262 352 200 352Z"
    sparks = [shape(f"M{x} {y}l7 14l-7 14l-7 -14Z", GOLD, 3) for x, y in ((96, 128), (318, 96), (300, 30))]
    body = _wisp(
        ("#FFB07A", "#F0583C", "#C42C5C"), flame, flat(heart, ("#FFE08A", "#FF9A4D"), 0.75), gem(208, 196, 16, GOLD)
    )
    return sparks, body


def _drip():
    drop = "M200 356C108 356 80 282 106 222C130 168 196 148 196 94Q196 56 238 48Q278 50 274 86Q252 68 240 92C238 136 302 178 304 260Q300 356 200 356Z"
    splash = [
        shape(oval(x, y, across), ("#D4F2FF", "#4F9FE8"), 3.5)
        for x, y, across in ((74, 214, 13), (330, 190, 16), (310, 134, 9))
    ]
    foam = shape(
        "M96 330Q84 362 110 372H290Q318 362 304 330Q284 350 264 334Q242 356 222 338Q200 358 178 338Q156 356 136 334Q116 350 96 330Z",
        (WHITE, "#9FE0FF"),
    )
    bubbles = line(oval(258, 196, 9) + oval(238, 164, 6) + oval(268, 226, 5), WHITE, 3, 0.8)
    body = _wisp(
        ("#B4EAFF", "#4F9FF0", "#2456B8"), drop, gloss("M126 236Q138 200 168 178"), bubbles, gem(204, 196, 16, GOLD)
    )
    return splash, body, foam


def _gust():
    whirl = "M200 308C112 308 86 254 106 200C128 150 184 134 184 88C182 40 236 16 272 42C304 70 284 116 246 108C268 98 264 70 240 76C222 82 232 112 252 132C292 158 316 186 308 228C302 280 268 308 200 308Z"
    tail = [
        solid(oval(x, y, across, down), ("#A8F0A8", "#1F8F84"), 4)
        for x, y, across, down in ((196, 366, 26, 9), (206, 346, 46, 12), (196, 322, 70, 15))
    ]
    leaves = [
        place(x, y, shape("M0 0Q14 -16 36 0Q14 16 0 0Z", GREEN, 3.5), turn=turn)
        for x, y, turn in ((58, 180, -40), (322, 130, 30), (306, 330, -20))
    ]
    breeze = line("M44 330Q90 372 150 362M356 300Q330 356 262 366M130 230Q120 180 164 154", WHITE, 6, 0.6)
    return leaves, tail, _wisp(("#C8F8B4", "#52C090", "#1A7A84"), whirl, breeze, gem(204, 162, 15, GOLD), eye=216)


def _glass_wisp():
    pane = "M200 352L110 314L86 242L128 176L186 132L206 46L256 58L240 104L256 150L306 206L314 268L288 322Z"
    leads = "M86 242L200 214L314 268M128 176L200 214L256 150M200 214L206 46M200 214L110 314M200 214L288 322"
    tints = (
        ("M86 242L200 214L128 176Z", "#FF9FC4"),
        ("M256 150L306 206L314 268L200 214Z", "#FFE08A"),
        ("M110 314L200 214L86 242Z", "#8FB8FF"),
        ("M206 46L200 214L256 150L240 104Z", "#9FF0C8"),
    )
    extras = [flat(path, tint, 0.6) for path, tint in tints], line(leads, "#5A7FA8", 3.5)
    return _wisp((WHITE, "#BFF4FF", "#4FA8C8"), pane, extras, gloss("M112 262L124 232", 7))


def _boulder():
    rock = "M130 96L230 76L312 130L346 230L316 330L230 364L120 352L58 270L72 164Z"
    return [
        feet(WOOD[1]),
        limbs(solid("M70 230L24 256L30 312L84 316Z", WOOD)),
        solid(rock, ("#E8BE88", "#8A5530")),
        shape("M130 96L230 76L290 116Q250 140 222 120Q190 146 166 122Q130 140 104 126Z", GREEN),
        [
            shape(spikes(x, y, 12, 6, 5), paint, 3)
            for x, y, paint in ((168, 98, ROSE), (244, 98, GOLD), (198, 86, CREAM))
        ],
        line("M318 170L284 186L292 214M84 290L116 296L124 326", "#6E3C3A"),
        gloss("M88 190L96 160"),
        eyes(200),
        mouth(254, 0.7),
        gem(200, 160, 18, GOLD),
    ]


def _moth():
    wings = [
        solid("M180 240C100 230 50 290 86 336C130 366 180 310 190 260Z", ("#FFF3CB", "#D9A066")),
        solid("M184 190C140 90 40 70 22 130C10 210 90 260 184 244Z", GOLD),
        glow(92, 166, 60, WHITE),
        shape(oval(92, 166, 26), CREAM),
        sparkle(92, 166, 18, "#FF9A3C"),
        shape("M182 130Q130 100 138 48Q184 70 182 130Z", CREAM),
    ]
    return [
        limbs(wings),
        solid(oval(200, 278, 40, 68), WOOD),
        line("M166 290Q200 306 234 290M174 318Q200 330 226 318"),
        shape(puffs(200, 226, 52, 26, 9), CREAM),
        solid(oval(200, 168, 56, 50), WOOD),
        eyes(166, 26, 0.65),
        mouth(190, 0.2),
        gem(200, 234, 14, RED),
    ]


def _bat():
    wing = [
        solid("M140 190L70 96L8 210Q44 200 52 250Q84 226 102 274Q124 250 150 266Z", SHADE),
        line("M70 100L54 240M70 100L102 264", "#8F7AC9", 3),
        shape("M134 170L128 76L190 134Z", VIOLET),
        cord("M172 300V330", SHADE[1], 10),
    ]
    return [
        limbs(wing),
        solid(oval(200, 220, 84, 88), VIOLET),
        gloss("M136 196Q144 162 172 150"),
        eyes(210, 38, 0.8),
        mouth(246, 0.45),
        gem(200, 166, 15, GOLD),
    ]


def _cloud_sheep():
    return [
        mirrored(200, shape(box(104, 310, 38, 68, 14) + box(154, 316, 36, 64, 14), SHADE)),
        solid(puffs(200, 216, 148, 120, 13), (WHITE, "#F2B8D0")),
        gloss("M84 180Q92 140 130 124"),
        solid(oval(200, 240, 78, 68), SHADE),
        mirrored(200, cord("M146 190C100 150 66 210 96 238Q122 246 120 220", BRASS, 20)),
        shape(puffs(200, 176, 54, 22, 7), WHITE),
        eyes(236, 36, 0.7),
        mouth(268, 0.3),
        gem(200, 324, 17, GOLD),
    ]


def _hermit_crab():
    legs = [
        cord("M130 330L84 344L74 376M150 344L120 358L116 380", RED[1], 11),
        cord("M124 300L74 280", RED[1], 14),
        solid("M76 292C14 296 4 226 36 196L56 240L82 200C112 226 112 280 76 292Z", RED),
    ]
    return [
        solid("M132 280L164 96H236L268 280Z", CREAM),
        shape("M146 200L154 152H246L254 200Z", RED),
        glow(200, 70, 70),
        shape(box(176, 52, 48, 42), GOLD),
        shape("M162 54L200 16L238 54Z", RED),
        shape(box(154, 90, 92, 14, 5), BRASS),
        limbs(legs),
        solid(oval(200, 306, 96, 60), RED),
        gloss("M124 292Q134 268 160 260", 6),
        eyes(294, 38, 0.7),
        mouth(322, 0.32),
        gem(200, 222, 15),
    ]


def _empty_knight(steel=STEEL, cape=VIOLET, plume=ROSE, crest=GOLD):
    sword = [
        shape("M336 214L352 34L368 12L384 34L372 216Z", (WHITE, *steel)),
        line("M362 40L356 206", steel[1], 4),
        shape("M312 210Q354 196 398 214L394 230Q354 214 314 228Z", BRASS),
        cord("M354 226V272", WOOD, 11),
        gem(354, 216, 11, crest),
        solid(oval(352, 252, 25), steel, 5),
    ]
    shield = [
        solid(
            "M52 184Q84 198 112 186Q122 262 78 306Q30 268 36 188Z", (cape[0], mix(cape[0], cape[1], 0.6), cape[1]), 6
        ),
        line("M54 200Q82 210 100 202Q106 254 78 286", LAMPLIGHT, 4),
        sparkle(76, 236, 22),
    ]
    return [
        shape(
            "M130 190C80 240 70 310 56 366L110 344L146 374L200 346L254 374L290 344L344 366C330 310 320 240 270 190Z",
            cape,
        ),
        flat("M170 230H230L250 360L200 340L150 360Z", "#1D1238"),
        [flat(oval(x, y, 3), STARLIGHT, 0.8) for x, y in ((190, 270), (212, 296), (196, 322), (220, 252))],
        marked("right", sword),
        solid("M200 70Q200 10 270 22Q300 40 296 90Q260 50 220 80Z", plume),
        mirrored(200, solid("M150 206Q84 190 76 262Q124 274 156 246Z", steel)),
        marked("left", shield),
        solid("M118 210V150Q118 62 200 62T282 150V210L200 246Z", steel),
        shape("M134 140L200 156L266 140V186L214 196V226H186V196L134 186Z", "#1D1238"),
        eyes(168, 36, 0.6),
        gloss("M136 122Q144 88 176 78"),
        gem(200, 112, 20, crest),
    ]


def _silverfish():
    rings = [
        solid(oval(200 + shift, y, across, 36), STEEL)
        for shift, y, across in ((50, 348, 46), (26, 320, 62), (8, 280, 76), (0, 232, 84))
    ]
    return [
        line("M290 350L366 316M290 354L376 356M288 360L356 384", INK, 5),
        mirrored(200, line("M176 96Q150 20 70 36", INK, 5), cord("M126 240L86 220M130 280L90 290", STEEL[1], 8)),
        rings,
        solid(oval(200, 156, 86, 74), STEEL),
        gloss("M134 130Q146 102 174 94"),
        eyes(156, 38, 0.65),
        mirrored(200, cord(oval(162, 156, 32), LAMPLIGHT, 3)),
        mouth(196, 0.26),
        shape(box(150, 244, 100, 72, 6), RED),
        gem(200, 280, 18, GOLD),
    ]


def _umbrella():
    canopy = "M200 56C120 90 60 180 48 268Q86 240 124 276Q162 246 200 280Q238 246 276 276Q314 240 352 268C340 180 280 90 200 56Z"
    return [
        cord("M200 260V346Q200 376 172 374Q152 370 152 350", WOOD, 13),
        solid(canopy, ROSE),
        mirrored(200, shape("M200 56C150 110 126 200 124 276Q86 240 48 268C60 180 120 90 200 56Z", BLUE)),
        gloss("M84 204Q100 150 136 112"),
        shape(oval(200, 166, 40, 34), EYE),
        marked("eyes", flat(oval(200, 168, 9, 22), "#2A1236")),
        marked("friendly", bead_eye(200, 168, 27), hidden=True),
        mouth(212, 0.42),
        gem(200, 44, 20, GOLD),
    ]


def _cloud_eater():
    paint = ("#C0ADE8", "#8C6AD6", "#40307F")
    return [
        feet(paint[-1]),
        limbs(shape("M92 218C40 220 18 262 26 316L40 300L52 326L66 304L80 326C100 300 116 270 118 244Z", paint[-1])),
        mirrored(200, shape("M104 120Q56 84 62 20Q96 62 152 82Z", CREAM)),
        solid(fur(200, 212, 128, 136, 15), paint),
        gloss("M104 150Q124 106 170 98", 10),
        eyes(192, 54),
        mouth(236),
        gem(200, 126, 22, GOLD),
    ]


def _smaller(scale, *pieces):
    """Leaves room for what reaches out to the sides. The feet stay where they are."""
    return place(200 * (1 - scale), 380 * (1 - scale), pieces, scale=scale)


# By the id of the monster's row.
MONSTERS = {
    101: _ember,
    102: _drip,
    103: _gust,
    104: _boulder,
    105: _moth,
    106: _bat,
    107: _cloud_sheep,
    108: _hermit_crab,
    109: _empty_knight,
    110: _silverfish,
    111: _umbrella,
    112: _cloud_eater,
    201: bosses.stork,
    202: lambda: _smaller(0.92, place(0, -9, bosses.serpent())),
    203: lambda: _smaller(0.95, bosses.burning_book()),
    204: bosses.dark_star,
    301: lambda: bosses.cloud_eater(("#C9B6F5", "#7F5BD0", "#33246E")),
    302: bosses.golden_cloud_eater,
    401: lambda: _smaller(0.91, bosses.thunder_turtle()),
    402: bosses.great_clock,
    501: _glass_wisp,
    502: lambda: _empty_knight(GLASS, TEAL, GOLD, ROSE),
    503: bosses.great_clock,
    5001: bosses.sun_mask,
    5002: lambda: embed(summons.animal(28), -16, -31, 0.9),
    5034: lambda: embed(summons.animal(27), -16, -31, 0.9),
}

# The middles of the parts that can be aimed at.
TARGETS = {401: ((200, 298), (351, 249))}


def monster(monster_id):
    return document(400, 400, marked("shadow", ground_shadow(200, 382, 140)), MONSTERS[int(monster_id)]())


def talking(monster_id):
    """As it is met in a story, where hardly anybody means harm."""
    return revealed("friendly", without("eyes mouth", monster(monster_id)))
