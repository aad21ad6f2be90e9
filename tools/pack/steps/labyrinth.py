"""The labyrinth's floors: where their icons lie, and the pictures beneath them. The tables hold no positions."""

import json

import art
from art import undertown
from packer import sheets
from packer.picture import write_picture_bundles
from packer.source import ContentError

INPUTS = [*art.INPUTS, "content/tables/labyrinth/LabyrinthData*.tsv"]

TOP, STEP, SPREAD, SWAY, FOOT = 290, 190, 200, 70, 620
WIDTH, LEAST_HEIGHT = 900, 1600  # enough for a tablet and for a tall phone


def build(pack):
    lines = [(row.from_icon_id, row.to_icon_id) for row in sheets.rows("LabyrinthData", 3)]
    pictures = {}
    for floor in sheets.rows("LabyrinthData", 1):
        name, entries, layers = f"{int(floor.id):04}", [], {}
        icons = [row for row in sheets.rows("LabyrinthData", 2) if row.labyrinth_id == floor.id]
        for asset, hidden in (("normal_map", False), ("hidden_map", True)):
            places = lay_out([icon.id for icon in icons if (icon.is_hidden == "1") == hidden], lines)
            entries += [{"id": int(icon), "positionX": x, "positionY": -down} for icon, (x, down) in places.items()]
            layers[asset] = _picture(list(places.values()), int(floor.id), hidden)
        layout = {"id": int(floor.id), "startAnchoredPositionX": 0, "startAnchoredPositionY": 20, "dataList": entries}
        pack.bundle(f"data/labyrinth/{name}", {f"{name}.json": json.dumps(layout)})
        pictures[f"image/labyrinth/{name}"] = layers
    write_picture_bundles(pack, pictures, first=False)


def lay_out(icons, lines):
    """Each icon's place, from the middle of the top edge. It lies one row below the lowest that leads to it."""
    sources = {icon: [start for start, end in lines if end == icon and start in icons] for icon in icons}
    places, waiting, depth = {}, list(icons), 0
    while waiting:
        row = [icon for icon in waiting if all(source in places for source in sources[icon])]
        if not row:
            raise ContentError(f"LabyrinthData: the lines between the icons {', '.join(waiting)} run in a circle")
        row.sort(key=lambda icon: sum(places[source][0] for source in sources[icon]))
        sway = (-1) ** (depth + 1) * SWAY if len(row) == 1 else 0
        for index, icon in enumerate(row):
            places[icon] = (round((index - (len(row) - 1) / 2) * SPREAD + sway), TOP + depth * STEP)
        waiting, depth = [icon for icon in waiting if icon not in row], depth + 1
    return places


def _picture(places, floor, hidden):
    width = max([WIDTH] + [2 * abs(x) + 2 * SPREAD for x, _ in places])
    height = max([LEAST_HEIGHT] + [down + FOOT for _, down in places])
    return undertown.floor(width, height, [(x + width // 2, down) for x, down in places], floor, hidden)
