"""WebP, for the pictures that are downloaded.

Figures and icons lose nothing but the lowest bit of each colour, which makes half a PNG's size. Places and banners,
which fill their frame with soft light, are packed as photographs are: a third of that, and no eye tells them apart.
"""

import io
import struct

from PIL import Image

from .cache import cached

DOTS_PER_INCH_AT_DENSITY_ONE = 72
EFFORT = 4  # of 6; more takes far longer and saves little
RIFF_HEADER = 8
SCENE_QUALITY = 92  # below 90 the dusk shows its steps
SMALLEST_SCENE = 80_000  # in pixels; a face that is laid over its figure is smaller, and must match it exactly
OPAQUE_SHARE = 0.74


def from_png(png):
    return cached(["webp", EFFORT, SCENE_QUALITY, png], lambda: _encode(png))


def with_density(webp, density):
    """Adds a chunk that tells the pixels per unit, in hundredths. Readers that don't know it pass over it."""
    chunk = b"dens" + struct.pack("<II", 4, round(density * 100))
    size = len(webp) - RIFF_HEADER + len(chunk)
    return b"RIFF" + struct.pack("<I", size) + webp[RIFF_HEADER:] + chunk


def _encode(png):
    image = Image.open(io.BytesIO(png))
    webp = io.BytesIO()
    if _is_scene(image):
        image.save(webp, "WEBP", quality=SCENE_QUALITY, method=EFFORT)
    else:
        _coarse(image).save(webp, "WEBP", lossless=True, method=EFFORT)
    density = image.info.get("dpi", [DOTS_PER_INCH_AT_DENSITY_ONE])[0] / DOTS_PER_INCH_AT_DENSITY_ONE
    return with_density(webp.getvalue(), density)


def _is_scene(image):
    if image.width * image.height < SMALLEST_SCENE:
        return False
    return image.convert("RGBA").histogram()[-1] > OPAQUE_SHARE * image.width * image.height


def _coarse(image):
    """Every value loses its lowest bit, which nobody sees but gradients pay for. Black and white stay as they are."""
    return image.convert("RGBA").point([value & 254 | value >> 7 for value in range(256)] * 4)
