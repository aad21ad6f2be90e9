"""Lets a line of text stand for a picture that is drawn by code.

A recipe is the kind of picture and what it is of, such as "unit-body 2". A .recipe file holds one, and may add the
pixels per unit: "summon 39 at 1.2".
"""

import re

from packer.picture import Picture
from packer.source import ContentError, fault_of_row, read_text

from . import banners, goods, isles, lambs, monsters, people, places, summons, title, weapons

PICTURE_SUFFIXES = (".svg", ".recipe")
KINDS = {
    "background": places.background,
    "view": places.framed_view,
    "row-end": lambda where, element, kind, *of: banners.row_end(
        where, element, cook(" ".join((kind, *of)), "row-end"), kind != "unit-bust"
    ),
    "unit-body": people.body,
    "unit-bust": people.bust,
    "unit-icon": people.icon,
    "summon": summons.body,
    "summon-icon": summons.icon,
    "monster": monsters.monster,
    "talking-monster": monsters.talking,
    "weapon": weapons.weapon,
    "thing": lambda form, paint: goods.thing(form, goods.PAINTS[paint]),
    "stamp": lambs.stamp,
    "lamb": lambs.single,
    "seal": lambs.seal,
    "isle": isles.isle,
    "isle-chart": isles.chart,
    "cloud-ship": isles.cloud_ship,
    "caption": banners.caption,
    "drifting-clouds": title.clouds,
    "floating-island": title.floating_island,
    "boat": title.boat,
    "moon": title.moon,
}


def cook(recipe, place):
    """The SVG that a recipe stands for. `place` is where it was read, for the message of a fault."""
    kind, *arguments = recipe.split() or [""]
    if kind not in KINDS:
        raise ContentError(f'{place}: no picture "{recipe.strip()}"; the kinds are {", ".join(KINDS)}')
    try:
        return KINDS[kind](*arguments)
    except (KeyError, TypeError, ValueError) as error:
        raise fault_of_row(error) or ContentError(f'{place}: no picture "{recipe.strip()}": {error!r}') from None


def read_picture(path):
    """The picture in an .svg or .recipe file."""
    text = read_text(path)
    if path.suffix == ".svg":
        return Picture(path.stem, text, str(path))
    recipe, _, density = text.partition(" at ")
    if not re.fullmatch(r"(\d+(\.\d+)?)?\s*", density):
        raise ContentError(f'{path}: "{density.strip()}" is no number')
    return Picture(path.stem, cook(recipe, path), str(path), float(density or 0))
