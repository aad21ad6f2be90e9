"""The common atlas: the sprites that AtlasAccessor finds by name."""

from art import common
from packer.picture import Picture
from packer.sprites import write_sprites

INPUTS = ["content/resources/ui/*.svg", "tools/pack/art/*.py"]
FOLDER = "Atlas/Common"


def build(pack):
    sprites = common.sprites()
    write_sprites(pack, FOLDER, [Picture(name, svg) for name, svg in sprites.items()])
