"""The common atlas: the sprites that AtlasAccessor finds by name, and the template of an accessor that has them."""

import art
from art import common
from packer.picture import Picture
from packer.sprites import write_sprites

INPUTS = art.INPUTS
FOLDER = "Atlas/Common"


def build(pack):
    sprites = common.sprites()
    write_sprites(pack, FOLDER, [Picture(name, svg) for name, svg in sprites.items()])
    paths = ", ".join(f"{FOLDER}/{name}" for name in sprites)
    template = f'<AtlasAccessor name="AtlasAccessor" spriteCommonData="{paths}"/>\n'
    pack.file("resources/Prefab/Atlas/AtlasAccessor.xml", template)
