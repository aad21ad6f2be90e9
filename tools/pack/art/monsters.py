"""The monsters, 400 across, standing on a flat shadow."""

from . import bosses, glassfolk, summons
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
from .palette import BLUE, BRASS, CREAM, GOLD, GREEN, LAMPLIGHT, RED, ROSE, STARLIGHT, STEEL, VIOLET, WHITE, WOOD, mix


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
    heart = "M200 350C128 350 106 296 126 236C134 256 146 262 156 256C150 214 190 196 200 156C222 186 252 204 250 240Q262 238 266 222C300 282 276 350 200 350Z"
    sparks = [shape(f"M{x} {y}l7 14l-7 14l-7 -14Z", GOLD, 3) for x, y in ((96, 128), (318, 96), (300, 30))]
    body = _wisp(
        ("#FFB07A", "#F0583C", "#C42C5C"), flame, flat(heart, ("#FFD97A", "#FF8F4A"), 0.8), gem(204, 196, 16, GOLD)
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


def _boulder():
    rock = "M130 92L232 74L316 128L350 228L318 328L230 366L118 354L56 272L72 162Z"
    fist = "M64 214L22 232L8 282L34 322L82 314L98 262Z"
    facets = (
        ("M130 92L72 162L56 272L110 232Z", WHITE, 0.2),
        ("M130 92L232 74L256 130L110 232Z", WHITE, 0.1),
        ("M316 128L350 228L318 328L288 236Z", "#3A2350", 0.16),
        ("M56 272L118 354L230 366L318 328L288 236L300 300L160 330Z", "#3A2350", 0.12),
    )
    moss = "M122 96L232 74L306 122Q292 150 270 132Q258 164 234 140Q214 170 190 142Q166 168 146 136Q124 158 100 130Z"
    return [
        feet(WOOD[1]),
        limbs(solid(fist, ("#E0AE78", "#8A5530")), line("M34 262L60 254M40 286L66 280", "#6E3C3A", 3)),
        solid(rock, ("#EBC492", "#B07A4C", "#7A4A34")),
        [flat(path, tint, depth) for path, tint, depth in facets],
        line("M322 178L288 192L296 218L282 232M84 292L114 298L122 326M196 352L204 336", "#6E3C3A"),
        solid(moss, ("#8FE88A", "#1F8F5B"), 6),
        [
            [line(f"M{x} {y + 22}V{y}", GREEN[1], 4), shape(spikes(x, y, 14, 7, 5), paint, 3)]
            for x, y, paint in ((152, 74, ROSE), (262, 70, GOLD), (204, 52, CREAM))
        ],
        eyes(206),
        mouth(256, 0.7),
        gem(200, 172, 17, GOLD),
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
    """Its wings are the curtains of the night."""
    membrane = (
        "M142 176C128 132 104 92 66 74L6 192Q36 190 42 232Q40 262 54 288Q70 256 92 266Q98 292 118 304Q124 270 152 272Z"
    )
    wing = [
        solid(membrane, ("#8F7AE0", "#43348F", "#1D1846"), 8),
        line("M66 74L42 232M66 74L92 266M66 74Q120 130 140 186", "#A99BF0", 3.5, 0.8),
        [sparkle(x, y, size) for x, y, size in ((38, 186, 7), (64, 222, 6), (92, 202, 8), (72, 152, 6), (114, 246, 7))],
        shape("M66 74Q56 54 70 46Q82 58 66 74Z", CREAM, 3.5),
        solid("M130 176L118 66L196 138Z", VIOLET, 6),
        flat("M140 158L132 98L172 136Z", ROSE[0], 0.7),
        shape("M160 296q-12 30 2 38q4 -14 8 0q6 -12 10 0q10 -12 -2 -38Z", LAMPLIGHT, 3.5),
    ]
    return [
        limbs(wing),
        solid(oval(200, 220, 84, 88), ("#C9A4FF", "#7F4FD0", "#43248A")),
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
    """A librarian in its best scales, with the stamp for what comes back too late."""
    pearl = ("#FFFFFF", "#B4C4F4", "#6F78C8")
    rings = [
        [
            solid(oval(x, y, across, down), pearl, 7),
            line(f"M{x - across * 0.7:g} {y + 8}Q{x} {y + down} {x + across * 0.7:g} {y + 8}", WHITE, 3, 0.6),
        ]
        for x, y, across, down in (
            (318, 330, 26, 20),
            (288, 346, 40, 26),
            (252, 344, 56, 33),
            (220, 318, 70, 40),
            (202, 280, 80, 46),
        )
    ]
    bristles = "M330 322Q370 300 378 246M336 328Q376 322 394 296M334 336Q366 350 390 342"
    stamp = [
        cord("M124 262Q84 256 66 278", "#A9B4EC", 10),
        solid(box(36, 240, 22, 48, 9), WOOD, 4),
        solid(box(12, 284, 70, 26, 6), WOOD, 5),
        shape(box(16, 308, 62, 14, 4), RED),
    ]
    book = [
        cord("M276 258Q312 246 326 226", "#A9B4EC", 10),
        place(
            344,
            208,
            solid("M-34 -38L30 -30V44L-34 36Z", RED, 6),
            flat("M-22 -24L18 -19V-11L-22 -16Z", LAMPLIGHT),
            gem(-2, 12, 13, GOLD),
            turn=8,
        ),
    ]
    feelers = "M172 92C160 40 122 20 82 34Q66 42 74 58M228 92C240 40 278 20 318 34Q334 42 326 58"
    return [
        cord(bristles, "#C9D4F8", 4),
        rings,
        cord(feelers, "#C9D4F8", 6),
        marked("left", stamp),
        marked("right", book),
        solid(oval(200, 162, 92, 80), pearl, 10),
        mirrored(200, shape("M200 244L150 226V266Z", RED)),
        gem(200, 246, 14, GOLD),
        gloss("M130 134Q144 104 176 96"),
        mirrored(200, flat(oval(158, 162, 34), WHITE, 0.4)),
        eyes(162, 42, 0.72),
        mirrored(200, cord(oval(158, 162, 36), LAMPLIGHT, 5)),
        cord("M192 156Q200 150 208 156", LAMPLIGHT, 4),
        mouth(206, 0.3),
    ]


def _umbrella():
    """Still hopes to be fetched: its owner's name is on the tag."""
    canopy = "M200 46C116 80 54 170 42 262Q82 234 122 272Q162 242 200 276Q238 242 278 272Q318 234 358 262C346 170 284 80 200 46Z"
    panel = "M200 46C146 100 120 190 122 272Q82 234 42 262C54 170 116 80 200 46Z"
    tag = [
        line("M66 256Q54 284 62 300", CREAM[1], 4),
        place(62, 300, solid("M-18 8L0 -6L18 8V44H-18Z", CREAM, 4), line("M-8 20H8M-8 31H8", "#B79AB8", 4), turn=8),
    ]
    tongue = "M184 244Q200 252 216 244L220 300Q218 322 200 322T180 300Z"
    drops = [
        place(x, y, shape("M0 -16C4 -6 10 -2 10 6Q10 14 0 14T-10 6C-10 -2 -4 -6 0 -16Z", ("#D4F2FF", "#4F9FE8"), 3))
        for x, y in ((36, 120), (352, 92), (374, 178), (330, 310))
    ]
    return [
        drops,
        marked("left", tag),
        cord("M200 250V344", WOOD[0], 15),
        solid("M148 352H252L244 368H156Z", WOOD, 4),
        shape("M166 368H184V384H166ZM216 368H234V384H216Z", WOOD, 3.5),
        line("M200 344L176 354M200 344L224 354", RED[1], 7),
        solid(canopy, ROSE, 10),
        mirrored(200, solid(panel, BLUE, 7)),
        mirrored(200, line("M84 214Q104 150 146 108", WHITE, 4, 0.3)),
        gloss("M70 212Q88 152 126 110"),
        shape(oval(200, 162, 44, 38), EYE),
        marked("eyes", flat(oval(200, 164, 10, 25), "#2A1236")),
        marked("friendly", bead_eye(200, 164, 29), hidden=True),
        mouth(212, 0.5),
        marked("mouth", solid(tongue, ("#FF9AAA", "#D9406A"), 5), line("M200 256V300", "#A8304F", 3)),
        gem(200, 34, 19, GOLD),
    ]


def _cloud_eater():
    """With its lunch, of which it has had a bite."""
    lunch = (
        "M302 262A25 25 0 0 1 306 216A27 27 0 0 1 336 184Q336 198 348 200Q346 214 360 216Q360 230 374 230"
        "Q374 240 386 240A25 25 0 0 1 378 268A24 24 0 0 1 338 274A26 26 0 0 1 302 262Z"
    )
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
        place(-274, 56, solid(lunch, (WHITE, "#FFE3EE", "#E8A8CC"), 7), scale=1.05),
        shape("M96 326Q78 322 76 338Q88 352 106 346ZM100 300Q80 298 80 312Q92 326 108 320Z", paint[-1]),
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
    202: lambda: _smaller(0.88, bosses.serpent()),
    203: lambda: _smaller(0.95, bosses.burning_book()),
    204: bosses.dark_star,
    301: lambda: bosses.cloud_eater(("#C9B6F5", "#7F5BD0", "#33246E")),
    302: bosses.golden_cloud_eater,
    401: lambda: _smaller(0.91, bosses.thunder_turtle()),
    402: bosses.great_clock,
    403: bosses.hungry_cloud_eater,
    501: glassfolk.wisp,
    502: glassfolk.gatekeeper,
    503: glassfolk.town_clock,
    5001: bosses.sun_mask,
    5002: lambda: embed(summons.animal(28), 3, -3, 0.82),
    5034: lambda: embed(summons.animal(27), 3, -3, 0.82),
}

# The middles of the parts that can be aimed at.
TARGETS = {401: ((200, 298), (351, 249))}


def monster(monster_id):
    shadow = marked("shadow", ground_shadow(200, 382, 140))
    return document(400, 400, shadow, MONSTERS[int(monster_id)](), density=1.25)


def talking(monster_id):
    """As it is met in a story, where hardly anybody means harm."""
    return revealed("friendly", without("eyes mouth", monster(monster_id)))
