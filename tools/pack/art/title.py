"""The title's scenery, in pieces that drift past each other."""

from .draw import box, document, flat, place
from .scenery import CLOUD_SEA, endless_bank, moon_disc
from .village import island, ship

BANK = 640  # after this width a bank repeats; its neighbours overlap by the rest
OVERLAP = 8
DEPTH = 128


def clouds(layer):
    """A bank that repeats. Its lower edge has the colour that the template goes on with."""
    colours, size = CLOUD_SEA[int(layer)], 32 + 6 * int(layer)
    base = colours[1]
    return document(
        BANK + OVERLAP,
        DEPTH,
        endless_bank(int(layer), BANK, 1.55 * size, size, colours),
        flat(box(-1, 56, BANK + OVERLAP + 2, 62), (f"{base}00", base)),
        flat(box(-1, 117, BANK + OVERLAP + 2, 20), base),
        density=1.5,
    )


def floating_island(seed):
    """Its lawn lies across the middle."""
    return document(212, 268, place(106, 134, island(int(seed), 0)))


def boat():
    return document(132, 156, place(66, 105, ship(0, 0, 0.96)))


def moon():
    return document(176, 176, place(88, 88, moon_disc()))
