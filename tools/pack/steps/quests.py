"""The pictures of the quest menus."""

import art
from art import draw, voyage
from art.recipes import cook
from packer.picture import write_picture_bundles
from packer.source import read_table

INPUTS = art.INPUTS


def build(pack):
    bundles = {
        "image/quest/map/worldmap": {"worldmap": voyage.world_map()},
        "image/quest/top/map": {"map": voyage.map_frame()},
        "image/quest/top/atlas": {"new": draw.read("resources/ui/icon-quest-lit"), **_tiles()},
    }
    for row in read_table("art/chapters.tsv"):
        number, figure = int(row.chapter), cook(row.figure, "content/art/chapters.tsv")
        bundles[f"image/quest/chapter/{number:04}"] = {
            f"ui_btn_chapter_{number:02}": voyage.chapter_banner(number, row.title, row.place, figure),
            f"ui_icon_chapter_number_{number:02}": voyage.chapter_number(number),
            f"ui_icon_chapter_story_{number:02}": voyage.chapter_story(row.title),
        }
    write_picture_bundles(pack, bundles)


def _tiles():
    return {
        row.asset: voyage.tile(
            *map(int, row.size.split("x")), row.place, row.element, cook(row.figure, "content/art/quest-tiles.tsv")
        )
        for row in read_table("art/quest-tiles.tsv")
    }
