"""Lets a line of text stand for a picture that is drawn by code.

A recipe is the kind of picture and what it is of, such as "unit-body 2". A .recipe file holds one, and may add the
pixels per unit: "summon 39 at 1.2".
"""

from packer.picture import Picture
from packer.source import ContentError

from . import banners, goods, isles, lambs, monsters, people, places, summons, title, weapons

PICTURE_SUFFIXES = (".svg", ".recipe")
KINDS = {
    "background": places.background,
    "view": places.framed_view,
    "row-end": lambda where, element, *figure: banners.row_end(where, element, cook(" ".join(figure), "row-end")),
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


def cook(recipe, file):
    """The SVG that a recipe stands for. `file` is where it was read, for the message of a fault."""
    try:
        kind, *arguments = recipe.split()
        return KINDS[kind](*arguments)
    except (KeyError, TypeError, ValueError) as error:
        kinds = ", ".join(KINDS)
        raise ContentError(f'{file}: no picture "{recipe.strip()}" ({error!r}); the kinds are {kinds}') from None


def read_picture(path):
    """The picture in an .svg or .recipe file."""
    text = path.read_text()
    if path.suffix == ".svg":
        return Picture(path.stem, text, str(path))
    recipe, _, density = text.partition(" at ")
    return Picture(path.stem, cook(recipe, path), str(path), float(density or 0))
