"""What the battle's maps are drawn with: a round ground, a sky, and things that stand about. content/art/maps.tsv
says which for each map.
"""

import random

from . import scenery, village
from .draw import (
    box,
    clipped,
    document,
    faint,
    flat,
    glow,
    line,
    on_circle,
    oval,
    place,
    puffs,
    sparkle,
    spikes,
    turned,
)
from .palette import BRASS, JEWEL_TONES, LAMPLIGHT, STARLIGHT, WHITE, mix
from .interiors import bookcase
from .landmarks import (
    crag,
    dough,
    fluke,
    lightning,
    oven,
    standing_stone,
    umbrella,
    walking_lighthouse,
    weathercock,
    windmill,
)
from .places import STORM_CLOUDS
from .scenery import CLOUD_SEA, DUSK, HEIGHT, LATE, STORM, WIDTH, SUNSHINE, cloud_bank, light, moon, shine
from .village import island, ship

SIDE = 1000  # of the ground's picture
MIDDLE = SIDE // 2
DISC = oval(MIDDLE, MIDDLE, 490)
DAWN = ("#4D5FB8", "#B08AD0", "#FFB48C", "#FFE6BE", WHITE)
DEEP = ("#0E0B26", "#141538", "#23407A", "#2F7A94", "#7FE3E6")
DEEP_CLOUDS = (("#7FC8D8", "#3F7FA0"), ("#4F8FB8", "#2A4C8A"), ("#3A5C9A", "#1A1C48"))
HORIZON = 260  # the far edge of the ground lies about here on the screen

# The colours of the sky and of the clouds, and what is seen between them.
SKIES = {
    "dusk": (DUSK, CLOUD_SEA, lambda: [moon(130, 230, 0.6), island(500, 265, 0.7, 0.35), island(300, 215, 0.3, 0.7)]),
    "ships": (DUSK, CLOUD_SEA, lambda: [moon(510, 240, 0.5), ship(130, 260, 0.9), ship(330, 225, 0.45)]),
    "late": (LATE, CLOUD_SEA[1:], lambda: [moon(150, 235, 0.85), island(520, 270, 0.5, 0.5)]),
    "night": (DEEP[:2] + LATE[1:3], CLOUD_SEA[2:], lambda: scenery.fireflies(7, 100, 330, 14, STARLIGHT)),
    "dawn": (
        DAWN,
        CLOUD_SEA[:3],
        lambda: [scenery.rays(320, 320, 0.2), glow(320, 320, 300), flat(oval(320, 310, 78), (WHITE, LAMPLIGHT))],
    ),
    "storm": (STORM, STORM_CLOUDS, lambda: [lightning(110, 90, 0.8), lightning(540, 130, 0.6)]),
    "deep": (DEEP, DEEP_CLOUDS, lambda: [scenery.garland(150, 190, 70), island(110, 290, 0.6), island(530, 280, 0.7)]),
}


def sky(kind, seed):
    colours, clouds, sights = SKIES[kind]
    _, *stars = scenery.sky(colours, seed, down_to=HORIZON)
    tones = [tuple(map(mix, far, near, (share, share))) for far, near in zip(clouds, clouds[1:]) for share in (0, 0.5)]
    tones += [tuple(mix(colour, "#2B1F4D", 0.07 * step) for colour in clouds[-1]) for step in range(10 - len(tones))]
    afterglow = shine(330, HORIZON + 20, 460, 150, mix(colours[-2], SUNSHINE[0], 0.5), 0.8)
    banks = [cloud_bank(HORIZON + 25 + 36 * n + 6 * n * n, tone, 26 + 7 * n) for n, tone in enumerate(tones)]
    return document(
        WIDTH,
        HEIGHT,
        flat(box(0, 0, WIDTH, HORIZON + 40), colours),
        afterglow,
        stars,
        place(0, HORIZON - 330, sights()),
        banks,
    )


def _scatter(chance, count):
    return [(chance.randrange(SIDE), chance.randrange(SIDE)) for _ in range(count)]


def _grass(chance, pale, dark):
    meadows = [
        [flat(edge, dark, 0.14), place(-5, -7, flat(edge, pale, 0.16))]
        for x, y in _scatter(chance, 26)
        for edge in [puffs(x, y, chance.randrange(40, 110), chance.randrange(26, 60), chance.randrange(9, 14))]
    ]
    tufts = "".join(f"M{x - 6} {y - 8}l4 8M{x} {y - 14}v14M{x + 6} {y - 8}l-4 8" for x, y in _scatter(chance, 240))
    flowers = []
    for x, y in _scatter(chance, 36):
        colour = chance.choice((WHITE, LAMPLIGHT, "#FFB3CB", "#CFB8FF"))
        cluster = [
            (x + chance.randrange(-26, 26), y + chance.randrange(-16, 16)) for _ in range(chance.randrange(2, 7))
        ]
        flowers.append([flat(spikes(*spot, 6.5, 3.2, 5), colour) for spot in cluster])
    return meadows, line(tufts, dark, 2, 0.5), line(tufts.replace("l4 8", "l2 4"), pale, 1, 0.35), flowers


def _boards(chance, pale, dark):
    planks = []
    for row in range(-1, 27):
        for column in range(6):
            x, y = column * 210 - 120 + row % 3 * 70, row * 40
            grain = f"M{x + 14} {y + 13}q60 {chance.randrange(-7, 7)} 170 0M{x + 30} {y + 27}q70 {chance.randrange(-7, 7)} 140 0"
            planks += [
                flat(box(x, y, 210, 40), chance.choice((pale, dark)), chance.uniform(0.04, 0.24)),
                line(grain, dark, 1.6, 0.3),
                line(f"M{x + 3} {y + 3}h204", pale, 2, 0.35),
                line(f"M{x} {y + 39.5}h210v-40", dark, 3, 0.6),
                flat(oval(x + 8, y + 20, 2.6) + oval(x + 202, y + 20, 2.6), dark, 0.7),
            ]
    return planks


def _paving(chance, pale, dark, colours=None):
    stones = []
    for ring, radius in enumerate(range(70, 500, 52)):
        count = 8 + 5 * ring
        corners = [
            on_circle(0, 0, r, side * (180 / count - 130 / r))
            for r, side in ((radius, -1), (radius, 1), (radius + 47, 1), (radius + 47, -1))
        ]
        stone = "M" + "L".join(f"{x} {y}" for x, y in corners) + "Z"
        for n in range(count):
            turn = 360 * n / count + 7 * ring
            paint = flat(stone, chance.choice(colours or (pale, pale, dark)), chance.uniform(0.12, 0.38))
            # The edge that looks up to the moon is lit, the other in shade, however the stone is turned.
            is_outer_lit = 90 < turn % 360 < 270
            near, far = (corners[0], corners[1]), (corners[3], corners[2])
            lit, shaded = (near, far) if is_outer_lit else (far, near)
            edges = [
                line(f"M{x0} {y0}L{x1} {y1}", colour, 2.5, 0.45)
                for ((x0, y0), (x1, y1)), colour in ((lit, pale), (shaded, dark))
            ]
            stones.append(place(MIDDLE, MIDDLE, paint, edges, turn=turn))
    return stones


def _rock(chance, pale, dark):
    slabs = []
    for x, y in _scatter(chance, 90):
        size, turn = chance.randrange(16, 74), chance.randrange(360)
        corners = [on_circle(x, y, size * chance.uniform(0.7, 1), turn + 60 * n) for n in range(6)]
        edge = "M" + "L".join(f"{left} {top * 0.7 + y * 0.3:.0f}" for left, top in corners) + "Z"
        slabs += [place(3, 5, flat(edge, dark, 0.3)), flat(edge, (mix(pale, dark, 0.2), mix(pale, dark, 0.5)), 0.4)]

    def crack(x, y):
        return f"M{x} {y}" + "".join(f"l{chance.randrange(5, 40)} {chance.randrange(-24, 24)}" for _ in range(5))

    cracks = "".join(crack(*point) for point in _scatter(chance, 46))
    return slabs, line(cracks, dark, 3, 0.6), place(1, 2, line(cracks, pale, 1.2, 0.4))


def _stars(chance, pale, dark):
    """A floor that mirrors a sky."""
    mists = [glow(x, y, chance.randrange(90, 190), "#B184F0") for x, y in _scatter(chance, 16)]
    points = _scatter(chance, 210)
    lines = "".join(f"M{x} {y}l{chance.randrange(20, 70)} {chance.randrange(-46, 46)}" for x, y in points[:60])
    ripples = "".join(oval(x, y, r, r * 0.6) for x, y in points[:9] for r in (16, 30, 46))
    return (
        faint(0.3, mists),
        line(ripples, pale, 1.5, 0.3),
        line(lines, pale, 1.5, 0.5),
        [sparkle(x, y, chance.randrange(3, 11)) for x, y in points],
    )


SURFACES = {
    "grass": _grass,
    "boards": _boards,
    "paving": _paving,
    "glass": lambda *colours: _paving(*colours, JEWEL_TONES),
    "rock": _rock,
    "stars": _stars,
}


def _emblem(pale, dark):
    """A compass rose, let into the ground."""
    points = []
    for length, width, turns in ((128, 26, range(45, 360, 90)), (196, 34, range(0, 360, 90))):
        for turn in turns:
            half = f"M0 0L{width} {-width}L0 {-length}Z"
            halves = flat(half.replace(f"L{width}", f"L-{width}"), pale, 0.5), flat(half, dark, 0.4)
            points.append(
                place(
                    MIDDLE,
                    MIDDLE,
                    halves,
                    line(f"M0 0L-{width} {-width}L0 {-length}L{width} {-width}Z", pale, 2, 0.5),
                    turn=turn,
                )
            )
    rings = "".join(oval(MIDDLE, MIDDLE, radius) for radius in (286, 312))
    return [
        line(oval(MIDDLE, MIDDLE, 299), dark, 24, 0.16),
        line(rings, pale, 3, 0.55),
        points,
        [turned(45 * n, MIDDLE, MIDDLE, sparkle(MIDDLE, MIDDLE - 299, 17, pale)) for n in range(8)],
    ]


def ground(surface, colour, seed):
    pale, dark = mix(colour, "#FFE9C0", 0.55), mix(colour, "#2B1F4D", 0.55)
    lamps = [shine(*on_circle(MIDDLE, MIDDLE, 430, turn), 150, 90, "#B8703C", 0.5) for turn in range(-70, 90, 35)]
    return document(
        SIDE,
        SIDE,
        flat(DISC, (mix(colour, "#FFB48C", 0.4), colour, mix(colour, dark, 0.8))),
        clipped(
            DISC,
            SURFACES[surface](random.Random(seed), pale, dark),
            faint(0.8, _emblem(pale, dark)),
            lamps,
            faint(0.3, glow(MIDDLE, MIDDLE, 380, pale)),
            line(DISC, dark, 70, 0.16),
            line(DISC, dark, 40, 0.2),
        ),
        line(DISC, dark, 18),
        line(DISC, BRASS[1], 8),
        line(oval(MIDDLE, MIDDLE, 487), BRASS[0], 2, 0.8),
        density=1.25,
    )


def _crystal(colour):
    return [
        glow(0, -70, 100, colour),
        flat("M-30 0L-56 -70L-40 -92L-8 0ZM14 0L46 -108L62 -78L36 0Z", (colour, "#2A4C8A")),
        flat("M-22 0L-26 -130L0 -176L26 -130L22 0Z", (WHITE, colour, "#2A4C8A")),
    ]


def _books():
    widths = (110, 96, 104, 84, 92)
    pile = [flat(box(-w / 2 + n % 2 * 8, -26 * n - 24, w, 24, 4), JEWEL_TONES[n]) for n, w in enumerate(widths)]
    pages = "".join(box(-w / 2 + n % 2 * 8 + 14, -26 * n - 18, w - 14, 12) for n, w in enumerate(widths))
    return pile, flat(pages, "#FFF2DC"), light(0, -146, 11)


# Each stands on the origin.
PROPS = {
    "tree": lambda: village.tree(0, 0, 1.5),
    "blossom": lambda: village.tree(0, 0, 1.5, "#E08AB0"),
    "house": lambda: village.house(0, -6, 1.8),
    "tower": lambda: village.tower(0, -6, 1.5),
    "lamp": lambda: village.lamp_post(0, -4, 1.1),
    "sheep": lambda: village.sheep(0, -3, 1.3),
    "stall": lambda: village.stall(0, 0, 1.1, "#E0566A"),
    "stone": lambda: standing_stone(0, 0, 1.1),
    "crystal": lambda: _crystal("#7FE3E6"),
    "books": _books,
    "crag": lambda: [crag(*peak, ("#9A86D0", "#43307A")) for peak in ((-44, 0, 130), (46, 0, 140), (4, 0, 210))],
    "windmill": lambda: windmill(0, -4, 0.86),
    "lighthouse": lambda: walking_lighthouse(0, -2, 0.58),
    "ship": lambda: village.ship(0, -52, 1.35),
    "shelf": bookcase,
    "fluke": lambda: fluke(0, 0, 2.1),
    "weathercock": lambda: [village.house(0, -4, 1.25), weathercock(0, -104, 0.85)],
    "umbrellas": lambda: [umbrella(34, -4, 0.95, JEWEL_TONES[3]), umbrella(-30, 0, 1.15, JEWEL_TONES[0])],
    "oven": lambda: oven(0, 0, 0.66, is_lit=True),
    "dough": lambda: dough(0, -82, 1),
}
PROP_FOOT = (130, 250)


def prop(name):
    return document(260, 280, place(*PROP_FOOT, flat(oval(0, 0, 54, 12), "#0E0B26", 0.25), PROPS[name]()))
