"""What the battle shows on its field, as templates: figures, maps, camera rigs, effects and the great stagings.

All of it is flat. A card is turned to the camera, a floor lies on the ground, and each is a UiRoot of its own, since
only those are sorted by distance and tested for their layer.
"""

from packer.templates import Element

INPUTS = ["tools/pack/stagecraft/*.py"]

# The order of drawing. What is equal here is drawn from far to near.
GROUND, PROPS, DIM, RINGS, FIGURES, HITS = -30, -28, -25, -10, 0, 10

MILLIMETRE = 0.001  # the unit on effects' cards: a unit stands 180 high

# Where the battle puts its actors, as (x, y, z).
FIELD_CENTRE = (0.4, 0, -0.6)
PARTY_CENTRE = (0.47, 0, -0.94)
MONSTER_SLOTS = ((0.13, 0, -0.18), (0.351, 0, -0.3), (0.585, 0, -0.163))
GIANT_SLOT = (0.47, 0, -0.121)
SPECIAL_MAPS = (20, 45)


def at(point):
    return dict(zip("xyz", point))


def card(name, *children, order=HITS, scale=MILLIMETRE, facing=None, aims=None, **place):
    billboard = Element("Billboard", facing=facing or "", aims=aims)
    return Element("UiRoot", name, inWorld=True, order=order, scale=scale, **place).add(billboard, children)


def floor(name, *children, order=RINGS, scale=MILLIMETRE, **place):
    return Element("UiRoot", name, inWorld=True, order=order, scale=scale, rotation=(90, 0, 0), **place).add(children)
