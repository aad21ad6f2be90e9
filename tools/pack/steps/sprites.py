"""The pictures in content/resources."""

from collections import defaultdict

import art
from art.recipes import read_picture
from packer.source import CONTENT, files
from packer.sprites import write_sprites

PICTURES = ["content/resources/*/**/*.svg", "content/resources/*/**/*.recipe"]
INPUTS = [*PICTURES, *art.INPUTS]


def build(pack):
    folders = defaultdict(list)
    for path in files(*PICTURES):
        folders[path.parent.relative_to(CONTENT / "resources")].append(read_picture(path))
    for folder, pictures in folders.items():
        write_sprites(pack, folder, pictures)
