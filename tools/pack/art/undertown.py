"""The floors of 硝子の地下街: terraces of houses under the rock, every window lit, with room left for the icons."""

import random

from .draw import box, document, faint, flat, glow, line, oval, sparkle
from .palette import LAMPLIGHT, mix
from .interiors import JEWEL_TONES
from .village import arch

TERRACE = 190
# The air from top to bottom, and the walls.
MOODS = [(("#141538", "#23407A", "#1C5670"), "#1B2257"), (("#17123A", "#3A2A70", "#24407E"), "#241C58")]
ATTIC = (("#22122E", "#54304E", "#3A2350"), "#341C44")


def floor(width, height, places, number, hidden):
    air, wall = ATTIC if hidden else MOODS[(number - 1) % len(MOODS)]
    chance = random.Random(2 * number + hidden)
    terraces = [_terrace(width, base, wall, places, chance) for base in range(330, height + TERRACE, TERRACE)]
    squares = [
        [faint(0.35, glow(x, y, 130, "#7FE3E6")), flat(oval(x, y + 30, 74, 26), "#0E0B26", 0.4)] for x, y in places
    ]
    motes = [sparkle(chance.randrange(width), chance.randrange(height), chance.uniform(3, 7)) for _ in range(60)]
    whole = flat(box(0, 0, width, height), air)
    return document(width, height, whole, terraces, squares, faint(0.6, motes), _rock(width, chance), density=1)


def _terrace(width, base, wall, places, chance):
    houses, x = [], -chance.randrange(60)
    while x < width:
        across, high = chance.randrange(84, 124), chance.randrange(90, 140)
        is_behind_icon = any(abs(x + across / 2 - px) < 110 and abs(base - 50 - py) < 100 for px, py in places)
        houses.append(_house(x, base, across, high, mix(wall, "#5A6CC0", chance.uniform(0, 0.22))))
        if not is_behind_icon:
            houses.append(_window(x + across // 2, base - high + 26, chance))
        x += across + chance.randrange(4, 18)
    return [
        houses,
        flat(box(0, base, width, 16), mix(wall, "#8FB8FF", 0.25)),
        flat(box(0, base + 16, width, 12), "#0E0B26", 0.4),
    ]


def _house(x, base, across, high, paint):
    roof = f"M{x - 6} {base - high}l{across / 2 + 6:g} -34l{across / 2 + 6:g} 34Z"
    return [flat(box(x, base - high, across, high), paint), flat(roof, mix(paint, "#0E0B26", 0.45))]


def _window(x, y, chance):
    colour = chance.choice((*JEWEL_TONES, LAMPLIGHT))
    return faint(
        chance.uniform(0.45, 0.85),
        faint(0.6, glow(x, y + 26, 52, colour)),
        flat(arch(x - 15, y, 30, 50), ("#FFFBE8", colour)),
        line(f"M{x} {y}v50M{x - 15} {y + 28}h30", "#1F2452", 3),
    )


def _rock(width, chance):
    teeth = "".join(
        f"L{x} {chance.randrange(150, 215) if x % 80 else chance.randrange(90, 130)}" for x in range(0, width + 40, 40)
    )
    return flat(f"M0 0{teeth}V0Z", "#100F2E")
