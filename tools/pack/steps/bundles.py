"""The hand-made bundles: each folder in content/bundles that holds files is one, and is in the first download."""

from collections import defaultdict

import art
from art.recipes import PICTURE_SUFFIXES, read_picture
from packer.cache import in_parallel
from packer.source import CONTENT, files

SOURCES = "content/bundles/*/**/*"
INPUTS = [SOURCES, *art.INPUTS]


def build(pack):
    paths = files(SOURCES)
    bundles = defaultdict(dict)
    for path, (name, data) in zip(paths, in_parallel(_entry, paths)):
        bundles[str(path.parent.relative_to(CONTENT / "bundles"))][name] = data
    for name, entries in bundles.items():
        pack.bundle(name, entries, first=True)


def _entry(path):
    if path.suffix in PICTURE_SUFFIXES:
        return f"{path.stem}.png", read_picture(path).png()
    if path.suffix == ".xml":
        return f"{path.stem}.prefab", path.read_bytes()
    return path.name, path.read_bytes()
