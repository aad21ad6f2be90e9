"""Backgrounds, banners and the like, and the slides of the first download."""

from collections import defaultdict

import art
from art import banners, people, places
from art.recipes import cook
from packer.picture import write_picture_bundles
from packer.source import read_table

INPUTS = art.INPUTS


def build(pack):
    write_picture_bundles(pack, {**_backgrounds(), **_listed(), "image/dummy/dummy": {"dummy": banners.placeholder()}})
    write_picture_bundles(pack, _slides(), first=False)  # the download scene fetches these itself


def _backgrounds():
    return {f"image/background/{name}": {name: places.background(name)} for name in places.PLACES}


def _listed():
    bundles = defaultdict(dict)
    for row in read_table("art/pictures.tsv"):
        bundles[f"image/{row.bundle}"][row.asset] = cook(row.recipe, row)
    for row in read_table("art/banners.tsv"):
        width, height = (int(length) for length in row.size.split("x"))
        figure = cook(row.figure, row)
        is_bust = row.figure.startswith("unit-bust")
        picture = banners.banner(width, height, row.title, row.remark, row.place, row.element, figure, is_bust)
        bundles[f"image/{row.bundle}"][row.asset] = picture
    return bundles


def _slides():
    bundles = {}
    for number, row in enumerate(read_table("art/slides.tsv"), 1):
        name = f"{number:04}"
        bundles[f"image/download_chara/{name}"] = {name: people.standing(row.person)}
        if row.line:
            bundles[f"image/download_serif/{name}"] = {name: banners.spoken_line(row.line.split("/"))}
    return bundles
