"""The pictures of statuses and races that the battle finds by name."""

import art
from art import statuses
from packer.picture import Picture
from packer.sprites import write_sprites

INPUTS = art.INPUTS


def build(pack):
    pictures = [Picture(name, svg) for name, svg in statuses.sprites().items()]
    write_sprites(pack, "Prefab/Battle/Status", pictures, density=1.25)
