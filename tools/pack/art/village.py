"""What stands on the islands, lit from the upper left by the moon and from within by its lamps.

Each thing stands on the point given."""

import random

from .draw import box, faint, flat, glow, line, mirrored, oval, place, sideways, spikes
from .palette import LAMPLIGHT, SHADOW, WHITE, mix
from .scenery import WIDTH, billow, crown, light, shine

ROCK = ("#B49AD2", "#6B4F9A", "#3A2A6A")
LAWN = ("#C4DC96", "#62AE8C", "#3F7F84")
TIMBER = "#2E2458"
WAKE = (
    "M-62 46a11 11 0 0 1 2 -21a14 13 0 0 1 22 -6a17 16 0 0 1 28 -1a18 17 0 0 1 30 1a15 14 0 0 1 24 5a11 11 0 0 1 12 18"
    "a8 8 0 0 1 -9 6a20 12 0 0 1 -30 3a24 12 0 0 1 -36 1a22 12 0 0 1 -32 -1a9 8 0 0 1 -11 -5Z"
)


def lit(colour, share=0.3):
    return mix(colour, "#FFC9A8", share)


def shaded(colour, share=0.4):
    return mix(colour, "#17123F", share)


def house(x, y, scale=1, wall="#6E5798", roof="#D9607A"):
    """A cottage: its long side to the moon, its door to us."""
    tiles = "".join(f"M{-27.5 - 4.6 * row:g} {-61 + 9 * row}H{10 - 5.4 * row:g}" for row in range(3))
    return place(
        x,
        y,
        flat(box(-24, -86, 11, 24), sideways(lit(wall), shaded(wall))),
        flat("M-35 3V-40H-3V4Z", (lit(wall, 0.42), lit(wall, 0.16))),
        flat("M-3 4V-38L15 -64L34 -38V3Z", (wall, shaded(wall, 0.3))),
        flat("M-24 -70H16L-5 -34H-43Z", (lit(roof, 0.36), roof)),
        line(tiles, shaded(roof), 1.5, 0.3),
        flat("M16 -71L43 -33L36 -31L15 -60L-1 -33L-7 -34Z", (roof, shaded(roof))),
        glow(14, -14, 40),
        [flat(box(left, -29, 10, 15, 2), LAMPLIGHT) for left in (-29, -15)],
        flat(oval(15, -44, 4.5) + arch(8, -23, 15, 27), ("#FFF0BC", LAMPLIGHT)),
        line("M-24 -29V-14M-29 -22H-19M-10 -29V-14M-15 -22H-5", shaded(wall), 1.5),
        shine(16, 5, 34, 9, LAMPLIGHT, 0.8),
        scale=scale,
    )


def tower(x, y, scale=1, wall="#6E5798", roof="#6FB58F", flag="#FF7A59"):
    stones = "M-12 -20h8M4 -34h7M-13 -62h7M6 -70h7M-10 -98h6"
    return place(
        x,
        y,
        flat("M-17 4L-15 -104H15L17 4Z", sideways(lit(wall, 0.45), wall, shaded(wall, 0.45))),
        line(stones, shaded(wall), 1.5, 0.5),
        flat(box(-19, -102, 38, 8, 3), sideways(lit(wall, 0.6), shaded(wall))),
        [line("M0 -150V-168", TIMBER, 2), flat("M1 -168Q10 -172 20 -164Q10 -162 1 -157Z", flag)] if flag else "",
        flat("M-27 -103Q-7 -122 0 -156L6 -99Q-12 -98 -27 -103Z", (lit(roof, 0.4), roof)),
        flat("M0 -156Q7 -122 27 -103Q17 -99 6 -99Z", (roof, shaded(roof))),
        glow(0, -80, 38),
        flat(arch(-6, -92, 12, 19) + arch(-5, -54, 10, 16), ("#FFF0BC", LAMPLIGHT)),
        flat(arch(-6, -16, 12, 20), TIMBER),
        scale=scale,
    )


def island(x, y, scale=1, haze=0, *things, seed=None):
    """Its lawn is at the point given. `haze` from 0 to 1 moves it into the distance."""
    chance = random.Random(seed or round(7 * x + y))
    town = [
        pine(-76, 0, 0.42),
        house(-44, -3, 0.56),
        tree(-12, -2, 0.36),
        tower(12, -4, 0.68),
        house(50, -3, 0.46, roof="#E9A06A"),
        tree(80, 0, 0.32),
    ]
    lawn = "M-101 1Q-60 -13 0 -11T101 1Q92 14 76 11Q66 20 52 13Q38 25 20 15Q4 24 -12 14Q-30 26 -46 14Q-60 21 -74 11Q-92 14 -101 1Z"
    return faint(
        1 - 0.5 * haze,
        place(
            x,
            y,
            _cliffs(chance),
            waterfall(chance.choice((-58, 62)), 8, 96) if chance.random() < 0.5 else "",
            things or town,
            flat(lawn, LAWN),
            line("M-97 0Q-60 -12 0 -10T97 0", "#E9F0B4", 1.6, 0.7),
            scale=scale,
        ),
    )


def _cliffs(chance):
    """Pillars of rock, the longest in the middle."""
    pillars, x = [], -78
    while x < 84:
        width = chance.uniform(14, 30)
        reach = (1 - abs(x / 104) ** 1.6) * 104 * chance.uniform(0.55, 1.02) + 10
        pillars.append((reach, x, min(width, 98 - abs(x))))
        x += width
    pillars.sort(reverse=True)
    return [
        [
            flat(f"M{x - w:.0f} 0L{x - 0.8 * w:.0f} {0.45 * reach:.0f}L{x - 0.2 * w:.0f} {reach:.0f}L{x:.0f} 0Z", ROCK),
            flat(
                f"M{x:.0f} 0L{x - 0.2 * w:.0f} {reach:.0f}L{x + 0.75 * w:.0f} {0.55 * reach:.0f}L{x + w:.0f} 0Z",
                (mix(ROCK[1], ROCK[2], 0.4), shaded(ROCK[2])),
            ),
        ]
        for reach, x, w in pillars
    ]


def waterfall(x, y, length):
    """Turns into mist."""
    return [
        flat(box(x - 6, y, 12, length), ("#E8F8FF", "#BFE6F8AA", "#FFFFFF00")),
        line(f"M{x - 2} {y + 6}v{length * 0.5:g}M{x + 3} {y + 12}v{length * 0.4:g}", WHITE, 1.5, 0.8),
    ]


def ship(x, y, scale=1):
    """Its keel is in the clouds."""
    hull = "M-50 -8Q0 6 56 -12Q46 24 26 30H-24Q-42 22 -50 -8Z"
    return place(
        x,
        y,
        line("M2 -6V-100M2 -96L-46 -8M2 -96L52 -12", "#5B3170", 2),
        line("M2 -4V-98", "#5B3170", 4.5),
        flat("M8 -92Q62 -56 10 -14Q24 -52 8 -92Z", ("#FFF6E4", "#F2B8B0")),
        flat("M-3 -84Q-50 -50 -5 -14Q-14 -50 -3 -84Z", ("#FFFDF4", "#FFD9B8")),
        flat("M2 -102Q16 -106 28 -97Q16 -95 2 -89Z", "#FF7A59"),
        flat(box(22, -26, 18, 18, 2), ("#B5744F", "#7E4A52")),
        flat(box(26, -21, 9, 8, 2), LAMPLIGHT),
        flat(hull, ("#A8657A", "#6A3A78", "#43275E")),
        line("M-48 -4Q0 10 53 -8", "#E9BE68", 3),
        line("M-40 10Q0 20 45 8", "#2E1F4A", 1.5, 0.5),
        flat(oval(-16, 14, 3.4) + oval(0, 16, 3.4) + oval(16, 15, 3.4), LAMPLIGHT),
        light(-48, -18, 5),
        place(5, 7, flat(WAKE, "#FFF3E2")),
        place(7, 11, flat(WAKE, ("#FFDCCB", "#F0AFB4")), scale=0.96),
        line("M-30 42q8 -10 17 -2M6 48q9 -12 19 -2M36 40q6 -7 12 -1", "#FFF3E2", 2.5, 0.8),
        scale=scale,
    )


def lamp_post(x, y, scale=1):
    return place(
        x,
        y,
        shine(22, 2, 90, 16, LAMPLIGHT, 0.7),
        line("M0 0V-150Q0 -176 30 -170V-158", TIMBER, 7),
        line("M-2 0V-150Q-2 -174 26 -173", "#8A76C0", 2, 0.7),
        flat("M-10 3L-6 -12H6L10 3Z", TIMBER),
        glow(30, -136, 78),
        flat("M18 -150H42L38 -122H22Z", ("#FFF6D0", "#FFC25A")),
        flat("M13 -150L30 -166L47 -150Z" + box(20, -123, 20, 5, 2), TIMBER),
        scale=scale,
    )


def tree(x, y, scale=1, colour="#3F8A7C"):
    heads = ((0, -90, 38), (-32, -68, 30), (32, -66, 30), (-10, -56, 28), (16, -52, 26))
    return place(
        x,
        y,
        flat("M-9 2Q-3 -30 -5 -54H5Q4 -30 11 2Z", sideways("#7A5A86", TIMBER)),
        [crown(*head, *_leaves(colour)) for head in heads],
        scale=scale,
    )


def _leaves(colour):
    return mix(colour, "#FFE9A8", 0.45), (mix(colour, LAMPLIGHT, 0.12), colour, shaded(colour, 0.5))


def pine(x, y, scale=1, colour="#2F7474"):
    tiers = [(-30 - 28 * step, 34 - 7 * step) for step in range(4)]
    return place(
        x,
        y,
        flat(box(-5, -20, 10, 22), TIMBER),
        [
            [
                flat(f"M{-w} {foot + 22}Q{-w * 0.3:g} {foot} 0 {foot - 34}V{foot + 26}Z", (lit(colour, 0.4), colour)),
                flat(f"M{w} {foot + 22}Q{w * 0.3:g} {foot} 0 {foot - 34}V{foot + 26}Z", (colour, shaded(colour))),
            ]
            for foot, w in tiers
        ],
        scale=scale,
    )


def bush(x, y, scale=1, colour="#3F8A7C"):
    heads = ((-24, -14, 20), (24, -13, 19), (0, -20, 25))
    berries = "".join(oval(left, top, 2.4) for left, top in ((-24, -18), (-4, -28), (8, -18), (22, -16), (-12, -10)))
    return place(x, y, [crown(*head, *_leaves(colour)) for head in heads], flat(berries, "#FFC9D8"), scale=scale)


def flowers(seed, top, bottom, count=60, colours=("#FFF4D6", "#FFB3CB", "#FFD779", "#BFA8F4")):
    """A meadow's grass and blossoms, larger towards the viewer."""
    chance = random.Random(seed)
    spots = sorted((chance.randrange(top, bottom), chance.randrange(WIDTH)) for _ in range(count))
    pieces = []
    for y, x in spots:
        size = 0.35 + 1.1 * (y - top) / (bottom - top)
        grass = line(
            f"M{x} {y}q{-3 * size:g} {-9 * size:g} {-8 * size:g} {-13 * size:g}M{x} {y}v{-17 * size:g}",
            "#1F5A66",
            1.8 * size,
            0.6,
        )
        head = flat(spikes(x, y - 18 * size, 5.5 * size, 2.6 * size, 5), chance.choice(colours))
        pieces.append([grass, head] if chance.random() < 0.6 else grass)
    return pieces


def fence(x, y, scale=1, posts=5):
    width = 26 * (posts - 1)
    rails = line(f"M0 -20H{width}M0 -10H{width}", "#9A7098", 4)
    stakes = "".join(f"M{26 * n - 4} 2V-26L{26 * n} -31L{26 * n + 4} -26V2Z" for n in range(posts))
    return place(x, y, rails, flat(stakes, ("#E8C4B8", "#7A5486")), scale=scale)


def smoke(x, y, scale=1, colour="#FFE6DC"):
    """From a chimney."""
    puffs = ((0, 0, 5), (5, -14, 8), (0, -32, 11), (12, -54, 15), (6, -82, 19))
    return place(
        x,
        y,
        [flat(oval(left, top, radius), colour, 0.5 - 0.09 * step) for step, (left, top, radius) in enumerate(puffs)],
        scale=scale,
    )


def gulls(*spots):
    """Cloud gulls, as far as their scale is small."""
    return [
        place(x, y, flat("M-22 -8Q-8 -18 0 0Q8 -18 22 -8Q8 -9 0 6Q-8 -9 -22 -8Z", (WHITE, "#E0BCD8")), scale=scale)
        for x, y, scale in spots
    ]


def cat(x, y, scale=1, colour="#2A2050"):
    """Sits with its back to us and looks at the lights."""
    return place(
        x,
        y,
        line("M10 -4Q30 -2 28 -20", colour, 5),
        flat("M-14 0Q-17 -26 -6 -32Q-13 -40 -12 -54L-5 -48H5L12 -54Q13 -40 6 -32Q17 -26 14 0Z", colour),
        line("M-13 -6Q-15 -24 -6 -32Q-12 -40 -12 -51", "#B79AE0", 1.6, 0.8),
        scale=scale,
    )


def sky_lantern(x, y, scale=1, colour="#FF9A4D"):
    """Paper, a flame, and a wish."""
    return place(
        x,
        y,
        glow(0, 0, 64, colour),
        flat("M-17 -18Q-14 -32 0 -32T17 -18L12 22Q0 27 -12 22Z", ("#FFE9B0", "#FFC25A", colour)),
        line("M-8 -29L-6 24M8 -29L6 24", "#E0783A", 1.2, 0.5),
        flat(oval(0, 18, 7, 6), "#FFFBE8"),
        scale=scale,
    )


def sky_lanterns(*spots):
    return [sky_lantern(*spot) for spot in spots]


def walker(x, y, scale=1, cape="#7A3F78"):
    """A bearer with a lantern on a staff, on the way home."""
    return place(
        x,
        y,
        shine(20, 0, 44, 9, LAMPLIGHT, 0.8),
        line("M-4 0V-12M5 0V-12", TIMBER, 5),
        flat("M0 -44Q-16 -30 -18 -6Q0 2 15 -6Q13 -32 0 -44Z", sideways(lit(cape, 0.5), cape, shaded(cape))),
        flat(oval(0, -50, 10), "#FFD9C0"),
        flat("M-11 -47Q-12 -62 1 -62Q12 -61 11 -48Q4 -56 -4 -54Q-8 -52 -11 -47Z", "#5A3456"),
        flat(oval(-2, -49, 1.4) + oval(5, -49, 1.4), TIMBER),
        line("M16 -2L24 -66Q26 -72 34 -70", TIMBER, 3),
        light(34, -60, 5),
        scale=scale,
    )


def sheep(x, y, scale=1):
    wool = ((-15, -25, 14), (13, -25, 14), (-2, -36, 16), (0, -22, 15))
    return place(
        x,
        y,
        flat(oval(0, 1, 30, 5), SHADOW, 0.25),
        line("M-13 0V-14M-5 2V-12M8 2V-12M14 0V-14", "#3A2B5E", 4),
        [billow(left, top, radius, WHITE, ("#FFF2E6", "#DDB8CC")) for left, top, radius in wool],
        flat(oval(-29, -29, 9, 8) + oval(-22, -38, 5, 3), "#3A2B5E"),
        flat(oval(-33, -31, 1.6), WHITE),
        scale=scale,
    )


def stall(x, y, scale, colour):
    stripes = []
    for index, left in enumerate(range(-80, 80, 32)):
        paint = "#FFF2DC" if index % 2 else colour
        strip = f"M{left * 0.8:g} -152h25.6L{left + 32} -104a16 14 0 0 1 -32 0Z"
        stripes.append(flat(strip, (lit(paint, 0.25), paint, shaded(paint, 0.25))))
    wares = [
        [flat(oval(left, -52, 12), (lit(ware, 0.5), ware)), flat(oval(left - 4, -57, 3), WHITE, 0.7)]
        for left, ware in ((-52, "#FF8A66"), (-30, "#FFD05A"), (-6, "#7FE3C8"), (18, "#FFB3CB"), (44, "#8FB8FF"))
    ]
    return place(
        x,
        y,
        flat(oval(0, 2, 92, 10), SHADOW, 0.3),
        flat(box(-70, -110, 140, 110), ("#5A3F70", "#2A1F52")),
        glow(0, -84, 84),
        mirrored(0, line("M-70 0V-110", "#7E4A2A", 7)),
        wares,
        flat(box(-78, -44, 156, 46, 4), ("#D08A5A", "#7A424A")),
        line("M-74 -30H74M-40 -44V0M0 -44V0M40 -44V0", "#5A2F40", 2, 0.4),
        stripes,
        light(-62, -92, 6),
        light(62, -92, 6),
        scale=scale,
    )


def arch(x, y, width, height):
    """The path of a window or door with a round top."""
    return f"M{x:g} {y + height:g}V{y + width / 2:g}a{width / 2:g} {width / 2:g} 0 0 1 {width:g} 0V{y + height:g}Z"
