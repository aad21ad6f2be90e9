"""The help pages' pictures, which tools/help-pictures cuts from the game's own screens. HelpData names them."""

import io

from PIL import Image

from packer.source import files

INPUTS = ["content/help/*.webp"]


def build(pack):
    for path in files(*INPUTS):
        png = io.BytesIO()
        Image.open(path).save(png, "PNG", dpi=(96, 96))
        pack.bundle(f"image/help_banner/{path.stem}", {f"{path.stem}.png": png.getvalue()})
