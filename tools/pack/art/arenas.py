"""What the battle's maps are drawn with: a round ground, a sky, and things that stand about. content/art/maps.tsv
says which for each map.
"""

import random

from . import scenery, village
from .draw import box, clipped, document, faint, flat, glow, line, on_circle, oval, place, sparkle, spikes, turned
from .palette import BRASS, LAMPLIGHT, STARLIGHT, WHITE, mix
from .interiors import JEWEL_TONES
from .landmarks import dough, lightning, oven, standing_stone, umbrella, weathercock
from .places import STORM_CLOUDS
from .scenery import CLOUD_SEA, DUSK, HEIGHT, LATE, STORM, WIDTH, cloud_bank, light, moon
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
    banks = [cloud_bank(HORIZON + 25 + 36 * n + 6 * n * n, tone, 26 + 7 * n) for n, tone in enumerate(tones)]
    return document(
        WIDTH, HEIGHT, flat(box(0, 0, WIDTH, HORIZON + 120), colours), stars, place(0, HORIZON - 330, sights()), banks
    )


def _scatter(chance, count):
    return [(chance.randrange(SIDE), chance.randrange(SIDE)) for _ in range(count)]


def _grass(chance, pale, dark):
    patches = "".join(oval(x, y, chance.randrange(20, 70)) for x, y in _scatter(chance, 46))
    tufts = "".join(f"M{x - 5} {y - 8}l3 8M{x} {y - 13}v13M{x + 5} {y - 8}l-3 8" for x, y in _scatter(chance, 220))
    flowers = [
        flat(spikes(x, y, 4.5, 2.5, 5), chance.choice((WHITE, LAMPLIGHT, "#FFB3CB"))) for x, y in _scatter(chance, 130)
    ]
    return flat(patches, pale, 0.18), line(tufts, dark, 1.6, 0.55), flowers


def _boards(chance, pale, dark):
    planks = [
        (box(x + chance.randrange(-20, 20) + row % 2 * 90, row * 34, 200, 34), chance.choice((pale, dark)))
        for row in range(30)
        for x in range(-200, SIDE, 200)
    ]
    seams = "".join(f"M0 {row * 34}H{SIDE}" for row in range(30))
    return [flat(plank, colour, chance.uniform(0.05, 0.25)) for plank, colour in planks], line(seams, dark, 2, 0.7)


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
            paint = flat(stone, chance.choice(colours or (pale, pale, dark)), chance.uniform(0.12, 0.34))
            stones.append(place(MIDDLE, MIDDLE, paint, turn=360 * n / count + 7 * ring))
    return stones


def _rock(chance, pale, dark):
    def crack(x, y):
        return f"M{x} {y}" + "".join(f"l{chance.randrange(5, 34)} {chance.randrange(-22, 22)}" for _ in range(4))

    slabs = "".join(
        spikes(x, y, size, size * 0.85, 3) for x, y in _scatter(chance, 70) for size in [chance.randrange(8, 50)]
    )
    return flat(slabs, pale, 0.16), line("".join(crack(*point) for point in _scatter(chance, 60)), dark, 2, 0.7)


def _stars(chance, pale, dark):
    points = _scatter(chance, 150)
    lines = "".join(f"M{x} {y}l{chance.randrange(20, 60)} {chance.randrange(-40, 40)}" for x, y in points[:50])
    return line(lines, pale, 1.2, 0.5), [sparkle(x, y, chance.randrange(3, 8)) for x, y in points]


SURFACES = {
    "grass": _grass,
    "boards": _boards,
    "paving": _paving,
    "glass": lambda *colours: _paving(*colours, JEWEL_TONES),
    "rock": _rock,
    "stars": _stars,
}


def ground(surface, colour, seed):
    pale, dark = mix(colour, "#FFE9C0", 0.55), mix(colour, "#2B1F4D", 0.55)
    emblem = [
        line(
            oval(MIDDLE, MIDDLE, 300) + oval(MIDDLE, MIDDLE, 288) + spikes(MIDDLE, MIDDLE, 110, 34, 4), pale, 2.5, 0.5
        ),
        [turned(45 * n, MIDDLE, MIDDLE, sparkle(MIDDLE, MIDDLE - 294, 16, pale)) for n in range(8)],
    ]
    return document(
        SIDE,
        SIDE,
        flat(DISC, (mix(colour, "#FFB48C", 0.25), colour, mix(colour, dark, 0.7))),
        clipped(DISC, SURFACES[surface](random.Random(seed), pale, dark), faint(0.3, glow(MIDDLE, MIDDLE, 380, pale))),
        emblem,
        line(DISC, dark, 16),
        line(DISC, BRASS[1], 7),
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


def _crag():
    return flat("M-70 0L-44 -120L-20 -96L6 -200L40 -110L54 -128L76 0Z", ("#8F7AC9", "#33265E")), flat(
        "M6 -200L40 -110L54 -128L76 0H16Z", "#0E0B26", 0.3
    )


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
    "crag": _crag,
    "weathercock": lambda: [village.house(0, -4, 1.25), weathercock(0, -104, 0.85)],
    "umbrellas": lambda: [umbrella(34, -4, 0.95, JEWEL_TONES[3]), umbrella(-30, 0, 1.15, JEWEL_TONES[0])],
    "oven": lambda: oven(0, 0, 0.66, is_lit=True),
    "dough": lambda: dough(0, -82, 1),
}
PROP_FOOT = (130, 250)


def prop(name):
    return document(260, 280, place(*PROP_FOOT, flat(oval(0, 0, 54, 12), "#0E0B26", 0.25), PROPS[name]()))
