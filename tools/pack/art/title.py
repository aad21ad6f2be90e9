"""The title's scenery, in pieces that drift past each other."""

import random

from .draw import box, document, flat, place
from .palette import mix
from .scenery import CLOUD_SEA, heap, moon_disc
from .village import island, ship

BANK = 640  # after this width a bank repeats; its neighbours overlap by the rest
OVERLAP = 8
DEPTH = 128


def clouds(layer):
    """A bank that repeats. Its lower edge has the colour that the template goes on with."""
    light, base = CLOUD_SEA[int(layer)]
    chance, size = random.Random(int(layer)), 32 + 6 * int(layer)
    heaps = []
    for row in range(3):
        x = 0
        while x < BANK - size:
            across, high = size * chance.uniform(1.1, 2.4), size * chance.uniform(0.6, 1.2)
            foot = 1.55 * size + row * 18 + chance.uniform(-6, 6)
            heaps.append((foot, heap(chance, x, foot, across, high, (mix(light, base, 0.26 * row), base))))
            x += across * chance.uniform(0.9, 1.3)
    heaps.sort()
    return document(
        BANK + OVERLAP,
        DEPTH,
        flat(box(-1, 1.5 * size, BANK + OVERLAP + 2, DEPTH), base),
        [[place(shift, 0, piece) for shift in (-BANK, 0, BANK)] for _, piece in heaps],
        flat(box(-1, 56, BANK + OVERLAP + 2, 62), (f"{base}00", base)),
        flat(box(-1, 117, BANK + OVERLAP + 2, 20), base),
        density=1.5,
    )


def floating_island(seed):
    """Its lawn lies across the middle."""
    return document(212, 268, place(106, 134, island(int(seed), 0)))


def boat():
    return document(132, 156, place(66, 108, ship(0, 0)))


def moon():
    return document(176, 176, place(88, 88, moon_disc()))
