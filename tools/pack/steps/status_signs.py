"""The pictures of statuses and races that the battle finds by name."""

import art
from art import statuses
from packer.picture import Picture
from packer.sprites import write_sprites

INPUTS = art.INPUTS


def build(pack):
    write_sprites(pack, "Prefab/Battle/Status", [Picture(name, svg) for name, svg in statuses.sprites().items()])
