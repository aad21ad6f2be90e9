"""The maps: a round island with things on its rim, and its sky."""

import itertools
import math

from art import arenas
from packer.picture import Picture
from packer.sprites import cut_out
from packer.templates import Element, node

from . import FIELD_CENTRE, GROUND, PROPS, at, card, floor
from .effects import stream, upright

RADIUS = 1.0
# Degrees from straight behind the monsters. The side that the camera looks over stays open, and so does the place
# around -88, where it stands in the second view.
PROP_PLACES = (-118, -103, -70, -58, -43, -29, -14, 2, 18, 35, 54, 76, 100)


def scene(row):
    """The entries of the map's bundle."""
    name = f"{int(row.id):03}"
    kinds = row.props.split()
    assets, places = cut_out({kind: arenas.prop(kind) for kind in kinds}, 1.5)
    size = dict(w=2000 * RADIUS, h=2000 * RADIUS)
    disc = dict(texture="ground", inset=0)
    cliff = Element("TextureImage", "Disc", color="#9C8CC8", **disc)
    island = node("MapParent", layer="Map", **at(FIELD_CENTRE)).add(
        floor("Cliff", cliff, order=GROUND - 1, **size, y=-0.04),
        floor("Ground", Element("TextureImage", "Disc", **disc), order=GROUND, **size),
        (_prop(n, kind, places[kind]) for n, kind in zip(range(len(PROP_PLACES)), itertools.cycle(kinds))),
    )
    motes = stream("glow", row.motes, 7, 36, 40, 4, w=1300, h=800, y=150, direction=(40, 140), lit=True, warm=True)
    air = node("_EffectObject", layer="Map", **at(FIELD_CENTRE)).add(upright(motes))
    ground = Picture(name, arenas.ground(row.surface, row.colour, int(row.id)))
    return {f"{name}.scene": node(name).add(island, air).xml(), "ground.png": ground.png(), **assets}


def _prop(number, kind, place):
    left, top, width, height = place
    foot_x, foot_y = arenas.PROP_FOOT
    turn, reach = math.radians(PROP_PLACES[number]), RADIUS * (0.92 - number % 3 * 0.035)
    picture = Element("Image", "Picture", sprite=kind, x=left + width / 2 - foot_x, y=foot_y - top - height / 2)
    scale = 0.00095 + number * 7 % 4 * 0.0001
    return card(f"Prop{number}", picture, order=PROPS, scale=scale, x=reach * math.sin(turn), z=reach * math.cos(turn))


def sky(row):
    """The entries of the sky's bundle."""
    picture = Picture(row.id, arenas.sky(row.sky, int(row.id)))
    return {"skybox.material": '<material texture="sky"/>\n', "sky.png": picture.png()}
