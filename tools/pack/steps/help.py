"""The help pages' pictures, which tools/help-pictures cuts from the game's own screens. HelpData names them."""

from packer.source import files
from packer.webp import with_density

INPUTS = ["content/help/*.webp"]
DENSITY = 4 / 3


def build(pack):
    for path in files(*INPUTS):
        pack.bundle(f"image/help_banner/{path.stem}", {f"{path.stem}.webp": with_density(path.read_bytes(), DENSITY)})
