"""The battle's maps and their skies, as content/art/maps.tsv lists them."""

import art
import stagecraft
from packer.cache import in_parallel
from packer.source import read_table
from stagecraft import maps

INPUTS = [*art.INPUTS, *stagecraft.INPUTS]


def build(pack):
    rows = read_table("art/maps.tsv")
    for row, (scene, sky) in zip(rows, in_parallel(lambda row: (maps.scene(row), maps.sky(row)), rows)):
        pack.bundle(f"map/{int(row.id):03}", scene)
        pack.bundle(f"map/skybox{int(row.id):03}", sky)
