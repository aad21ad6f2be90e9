"""The monsters, 400 across, standing on a flat shadow."""

from . import summons
from .draw import (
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
    shape,
    sparkle,
    spikes,
    turned,
)
from .palette import (
    BLUE,
    BRASS,
    CREAM,
    ELEMENTS,
    GOLD,
    GREEN,
    INK,
    LAMPLIGHT,
    PAPER,
    RED,
    ROSE,
    STEEL,
    STONE,
    TEAL,
    VIOLET,
    WHITE,
    WOOD,
)

EYE = "#FFD34D"
MAW = "#3A1030"
SHADE = ("#6F5FB0", "#2C2555")


def _eyes(y, apart=50, scale=1):
    eye = place(
        200 - apart,
        y,
        shape("M-28 -24L26 0Q14 24 -8 18T-28 -24Z", EYE),
        flat(oval(0, 5, 5, 10), "#2A1236"),
        scale=scale,
    )
    wince = place(200 - apart, y, cord("M-22 -18L18 0L-22 16", EYE, 7), scale=scale)
    return [marked("eyes", mirrored(200, eye)), marked("wince", mirrored(200, wince), hidden=True)]


def _limbs(*pieces):
    """Wings or arms, given for the left side. In battle they move, behind all the rest."""
    return [marked("left", pieces), marked("right", '<g transform="translate(400 0) scale(-1 1)">', pieces, "</g>")]


def _mouth(y, scale=1):
    teeth = "M-76 5L-62 34L-46 14L-30 42L-14 18L0 44L14 18L30 42L46 14L62 34L76 5Q0 30 -76 5Z"
    return place(
        200,
        y,
        shape("M-88 0Q0 32 88 0Q84 84 0 86T-88 0Z", MAW),
        flat("M-50 68Q0 42 50 68Q30 84 0 84T-50 68Z", "#E0506A"),
        shape(teeth, "#FFF8E4"),
        scale=scale,
    )


def _feet(paint, x=132):
    return mirrored(
        200, shape(f"M{x - 36} 330q-12 42 4 50h72q10 -20 -2 -50Z", paint), line(f"M{x - 14} 380v-14M{x + 14} 380v-14")
    )


def _wisp(paint):
    drop = "M200 356C110 356 84 280 108 224C130 170 196 150 196 96Q196 60 236 52Q274 52 270 86Q250 70 238 92C236 140 300 180 302 260Q300 356 200 356Z"
    return [
        faint(0.5, glow(200, 250, 170, paint[0])),
        _limbs(shape("M116 260Q70 250 62 286Q90 306 122 298Z", paint)),
        shape(drop, paint),
        gloss("M126 236Q138 200 168 178"),
        _eyes(250, 42, 0.85),
        _mouth(292, 0.4),
        gem(204, 196, 16, GOLD),
    ]


def _boulder():
    rock = "M130 96L230 76L312 130L346 230L316 330L230 364L120 352L58 270L72 164Z"
    return [
        _feet(WOOD[1]),
        _limbs(shape("M70 230L24 256L30 312L84 316Z", WOOD)),
        shape(rock, ("#E8BE88", "#8A5530")),
        shape("M130 96L230 76L290 116Q250 140 222 120Q190 146 166 122Q130 140 104 126Z", GREEN),
        line("M318 170L284 186L292 214M84 290L116 296L124 326", "#6E3C3A"),
        gloss("M88 190L96 160"),
        _eyes(200),
        _mouth(254, 0.7),
        gem(200, 160, 18, GOLD),
    ]


def _moth():
    wings = [
        shape("M180 240C100 230 50 290 86 336C130 366 180 310 190 260Z", ("#FFF3CB", "#D9A066")),
        shape("M184 190C140 90 40 70 22 130C10 210 90 260 184 244Z", GOLD),
        glow(92, 166, 60, WHITE),
        shape(oval(92, 166, 26), CREAM),
        sparkle(92, 166, 18, "#FF9A3C"),
        shape("M182 130Q130 100 138 48Q184 70 182 130Z", CREAM),
    ]
    return [
        _limbs(wings),
        shape(oval(200, 278, 40, 68), WOOD),
        line("M166 290Q200 306 234 290M174 318Q200 330 226 318"),
        shape(puffs(200, 226, 52, 26, 9), CREAM),
        shape(oval(200, 168, 56, 50), WOOD),
        _eyes(166, 26, 0.65),
        _mouth(190, 0.2),
        gem(200, 234, 14, RED),
    ]


def _bat():
    wing = [
        shape("M140 190L70 96L8 210Q44 200 52 250Q84 226 102 274Q124 250 150 266Z", SHADE),
        line("M70 100L54 240M70 100L102 264", "#8F7AC9", 3),
        shape("M134 170L128 76L190 134Z", VIOLET),
        cord("M172 300V330", SHADE[1], 10),
    ]
    return [
        _limbs(wing),
        shape(oval(200, 220, 84, 88), VIOLET),
        gloss("M136 196Q144 162 172 150"),
        _eyes(210, 38, 0.8),
        _mouth(246, 0.45),
        gem(200, 166, 15, GOLD),
    ]


def _cloud_sheep():
    return [
        mirrored(200, shape(box(104, 310, 38, 68, 14) + box(154, 316, 36, 64, 14), SHADE)),
        shape(puffs(200, 216, 148, 120, 13), (WHITE, "#F2B8D0")),
        gloss("M84 180Q92 140 130 124"),
        shape(oval(200, 240, 78, 68), SHADE),
        mirrored(200, cord("M146 190C100 150 66 210 96 238Q122 246 120 220", BRASS, 20)),
        shape(puffs(200, 176, 54, 22, 7), WHITE),
        _eyes(236, 36, 0.7),
        _mouth(268, 0.3),
        gem(200, 324, 17, GOLD),
    ]


def _hermit_crab():
    limbs = [
        cord("M130 330L84 344L74 376M150 344L120 358L116 380", RED[1], 11),
        cord("M124 300L74 280", RED[1], 14),
        shape("M76 292C14 296 4 226 36 196L56 240L82 200C112 226 112 280 76 292Z", RED),
    ]
    return [
        shape("M132 280L164 96H236L268 280Z", CREAM),
        shape("M146 200L154 152H246L254 200Z", RED),
        glow(200, 70, 70),
        shape(box(176, 52, 48, 42), GOLD),
        shape("M162 54L200 16L238 54Z", RED),
        shape(box(154, 90, 92, 14, 5), BRASS),
        _limbs(limbs),
        shape(oval(200, 306, 96, 60), RED),
        gloss("M124 292Q134 268 160 260", 6),
        _eyes(294, 38, 0.7),
        _mouth(322, 0.32),
        gem(200, 222, 15),
    ]


def _empty_knight():
    return [
        shape(
            "M130 190C80 240 70 310 56 366L110 344L146 374L200 346L254 374L290 344L344 366C330 310 320 240 270 190Z",
            VIOLET,
        ),
        flat("M170 230H230L250 360L200 340L150 360Z", "#1D1238"),
        shape("M200 70Q200 10 270 22Q300 40 296 90Q260 50 220 80Z", ROSE),
        mirrored(200, shape("M150 206Q84 190 76 262Q124 274 156 246Z", STEEL)),
        shape("M118 210V150Q118 62 200 62T282 150V210L200 246Z", STEEL),
        shape("M134 140L200 156L266 140V186L214 196V226H186V196L134 186Z", "#1D1238"),
        _eyes(168, 36, 0.55),
        gloss("M136 122Q144 88 176 78"),
        gem(200, 112, 20, GOLD),
    ]


def _silverfish():
    rings = [
        shape(oval(200 + shift, y, across, 36), STEEL)
        for shift, y, across in ((50, 348, 46), (26, 320, 62), (8, 280, 76), (0, 232, 84))
    ]
    return [
        line("M290 350L366 316M290 354L376 356M288 360L356 384", INK, 5),
        mirrored(200, line("M176 96Q150 20 70 36", INK, 5), cord("M126 240L86 220M130 280L90 290", STEEL[1], 8)),
        rings,
        shape(oval(200, 156, 86, 74), STEEL),
        gloss("M134 130Q146 102 174 94"),
        _eyes(156, 38, 0.65),
        mirrored(200, cord(oval(162, 156, 32), LAMPLIGHT, 3)),
        _mouth(196, 0.26),
        shape(box(150, 244, 100, 72, 6), RED),
        gem(200, 280, 18, GOLD),
    ]


def _umbrella():
    canopy = "M200 56C120 90 60 180 48 268Q86 240 124 276Q162 246 200 280Q238 246 276 276Q314 240 352 268C340 180 280 90 200 56Z"
    return [
        cord("M200 260V346Q200 376 172 374Q152 370 152 350", WOOD, 13),
        shape(canopy, ROSE),
        mirrored(200, shape("M200 56C150 110 126 200 124 276Q86 240 48 268C60 180 120 90 200 56Z", BLUE)),
        gloss("M84 204Q100 150 136 112"),
        shape(oval(200, 166, 40, 34), EYE),
        flat(oval(200, 168, 9, 22), "#2A1236"),
        _mouth(212, 0.42),
        gem(200, 44, 20, GOLD),
    ]


def _cloud_eater(paint=("#C0ADE8", "#8C6AD6", "#40307F")):
    return [
        _feet(paint[-1]),
        _limbs(shape("M92 218C40 220 18 262 26 316L40 300L52 326L66 304L80 326C100 300 116 270 118 244Z", paint[-1])),
        mirrored(200, shape("M104 120Q56 84 62 20Q96 62 152 82Z", CREAM)),
        shape(spikes(200, 210, 150, 132, 17), paint),
        gloss("M104 150Q124 106 170 98", 10),
        _eyes(192, 54),
        _mouth(236),
        gem(200, 126, 22, GOLD),
    ]


def _stork():
    wing = shape(
        "M170 220C120 130 60 100 8 110Q20 150 44 160Q20 190 62 204Q46 236 92 244Q90 280 170 290Z",
        ("#4FA79A", "#24305F"),
    )
    return [
        _limbs(wing),
        mirrored(200, cord("M180 310V376H156", LAMPLIGHT, 6), shape("M184 60L150 14L196 40Z", TEAL)),
        shape("M182 120Q190 190 150 230C130 300 170 330 200 334C230 330 270 300 250 230Q210 190 218 120Z", SHADE),
        shape(oval(200, 90, 50, 48), SHADE),
        gloss("M162 76Q168 56 186 52", 5),
        _eyes(88, 24, 0.55),
        shape("M186 108H214L208 180H192Z", BRASS),
        shape("M200 164Q226 180 232 226H168Q174 180 200 164Z", BRASS),
        gem(200, 272, 20, GREEN),
    ]


def _serpent():
    return [
        shape(oval(200, 244, 100), (WHITE, "#8FD8F0", "#8F9CE6")),
        gloss("M150 250L214 186M176 274L246 204", 10),
        cord(oval(200, 244, 112), BLUE, 40),
        line(oval(200, 244, 94), LAMPLIGHT, 5),
        [gem(x, y, 13, TEAL) for x, y in ((88, 244), (120, 324), (200, 356), (280, 324), (312, 244))],
        _limbs(shape("M156 100L70 40L96 90L60 104L104 126L84 154L160 144Z", TEAL)),
        shape("M200 48C270 48 280 110 254 150Q236 190 200 190T146 150C120 110 130 48 200 48Z", BLUE),
        gloss("M148 92Q154 68 178 62", 6),
        _eyes(114, 32, 0.7),
        _mouth(146, 0.36),
        gem(200, 78, 16, GOLD),
    ]


def _burning_book():
    claw = [
        cord("M90 250Q30 250 36 196", SHADE[1], 16),
        shape("M16 204L8 156L30 180L38 144L50 180L72 162L58 208Z", CREAM),
    ]
    return [
        summons.flame(130, 130, 1.7),
        summons.flame(276, 130, 1.6),
        summons.flame(200, 126, 2.3),
        _feet(SHADE[1], 146),
        _limbs(claw),
        shape(box(100, 126, 220, 222, 12), PAPER),
        shape(box(84, 112, 224, 224, 14), ("#F0624A", "#7A1F38")),
        line(box(100, 128, 192, 192, 8), LAMPLIGHT, 5),
        _eyes(200, 46),
        _mouth(238, 0.75),
        gem(200, 154, 18, GOLD),
    ]


def _dark_star():
    wing = "M0 0C-50 -50 -130 -56 -194 -20Q-170 -4 -150 -4Q-160 20 -120 18Q-120 42 -80 32Q-50 46 0 0Z"
    wings = [
        place(200, 200, shape(wing, paint), line("M-40 -6Q-100 -30 -160 -20", VIOLET[0], 3), turn=turn)
        for turn, paint in ((-46, SHADE), (40, SHADE), (-4, VIOLET))
    ]
    return [
        glow(200, 200, 200, "#B184F0"),
        cord(oval(200, 52, 54, 14), BRASS, 6),
        _limbs(wings),
        shape(spikes(200, 206, 136, 66, 4), ("#54468F", "#120E2E")),
        line(spikes(200, 206, 112, 54, 4), LAMPLIGHT, 3),
        _eyes(204, 28, 0.62),
        gem(200, 150, 16, ROSE),
    ]


def _sun_mask():
    arms = [
        cord("M110 240Q40 250 40 180M120 280Q70 340 36 300", GOLD[1], 14),
        shape(oval(40, 168, 20) + oval(32, 292, 18), CREAM),
    ]
    return [
        glow(200, 190, 200),
        _limbs(arms),
        shape(spikes(200, 190, 168, 112, 12), ("#FFE08A", "#F0624A")),
        shape(oval(200, 190, 104), CREAM),
        line(oval(200, 190, 90), GOLD[1], 3),
        _eyes(184, 42),
        line("M170 244Q200 232 230 244M200 196V218", INK, 5),
        gem(200, 130, 22, RED),
    ]


def _great_clock():
    hours = [turned(30 * hour, 200, 170, line("M200 84V96")) for hour in range(12)]
    return [
        _feet(WOOD[1], 146),
        shape("M110 350V150L200 20L290 150V350Z", WOOD),
        shape(box(160, 270, 80, 68, 8), MAW),
        cord("M200 270L214 312", LAMPLIGHT, 4),
        gem(216, 316, 15, GOLD),
        shape(oval(200, 170, 108), BRASS),
        shape(oval(200, 170, 92), (WHITE, TEAL[0])),
        hours,
        _eyes(156, 38, 0.75),
        line("M150 222L200 192L262 214", INK, 9),
        gem(200, 40, 18),
    ]


def _thunder_turtle():
    bolt = shape("M0 0L-24 56H-4L-18 104L28 40H6L24 0Z", GOLD)
    return [
        place(70, 50, bolt),
        place(320, 30, bolt),
        cord("M320 310Q376 310 366 250", GREEN[1], 14),
        shape("M342 256Q346 208 366 208T390 256Z", BRASS),
        _feet(GREEN[1], 110),
        shape("M44 310C40 90 360 90 356 310Z", SHADE),
        line("M150 160L130 230L70 250M250 160L270 230L330 250M130 230H270", "#A79FE0", 5),
        shape(puffs(200, 146, 86, 28, 9), STONE),
        shape(box(34, 296, 332, 30, 15), BRASS),
        shape(oval(200, 290, 78, 68), GREEN),
        gloss("M140 268Q148 242 172 236", 6),
        _eyes(282, 36, 0.72),
        _mouth(312, 0.4),
    ]


# By the id of the monster's row.
MONSTERS = {
    101: lambda: _wisp(("#FFB07A", "#E0406A")),
    102: lambda: _wisp(("#9FE0FF", "#2F6FD6")),
    103: lambda: _wisp(("#A8F0A8", "#1F8F84")),
    104: _boulder,
    105: _moth,
    106: _bat,
    107: _cloud_sheep,
    108: _hermit_crab,
    109: _empty_knight,
    110: _silverfish,
    111: _umbrella,
    112: _cloud_eater,
    201: _stork,
    202: _serpent,
    203: _burning_book,
    204: _dark_star,
    301: _cloud_eater,
    302: lambda: _cloud_eater(("#FFF3CB", *ELEMENTS["light"], "#A86F2E")),
    401: _thunder_turtle,
    402: _great_clock,
    501: lambda: _wisp((WHITE, TEAL[1])),
    502: _empty_knight,
    503: _great_clock,
    5001: _sun_mask,
    5002: lambda: embed(summons.animal(28), -16, -26, 0.9),
    5034: lambda: embed(summons.animal(27), -16, -26, 0.9),
}

# The middles of the parts that can be aimed at.
TARGETS = {401: ((200, 290), (366, 236))}


def monster(monster_id):
    return document(400, 400, marked("shadow", ground_shadow(200, 382, 140)), MONSTERS[int(monster_id)]())
