"""The pictures of the quest menus and of the union's home."""

import art
from art import draw, voyage
from art.recipes import cook
from packer.picture import write_picture_bundles
from packer.source import read_table

INPUTS = art.INPUTS


def build(pack):
    bundles = {
        "image/quest/map/worldmap": {"worldmap": voyage.world_map()},
        "image/quest/map/northmap": {"northmap": voyage.north_map()},
        "image/quest/map/harbourmap": {"harbourmap": voyage.harbour_map()},
        "image/quest/top/map": {"map": voyage.map_frame()},
        "image/quest/top/atlas": {"new": draw.read("resources/ui/icon-quest-lit"), **_tiles("art/quest-tiles.tsv")},
        "image/union/top/atlas": _tiles("art/union-tiles.tsv"),
    }
    for row in read_table("art/chapters.tsv"):
        number, figure = int(row.chapter), cook(row.figure, row)
        bundles[f"image/quest/chapter/{number:04}"] = {
            f"ui_btn_chapter_{number:02}": voyage.chapter_banner(number, row.title, row.place, figure, int(row.middle)),
            f"ui_icon_chapter_number_{number:02}": voyage.chapter_number(number),
            f"ui_icon_chapter_story_{number:02}": voyage.chapter_story(row.title),
        }
    write_picture_bundles(pack, bundles)


def _tiles(table):
    return {
        row.asset: voyage.tile(*map(int, row.size.split("x")), row.place, row.element, cook(row.figure, row))
        for row in read_table(table)
    }
