"""SVG in, PNG out.

The root element of an SVG gives its size in interface units, and may say two more things:
data-slice="left top right bottom", the borders that don't stretch, and data-density, the pixels per unit.
"""

import re
import struct
from dataclasses import dataclass
from functools import cached_property

from . import raster
from .cache import cached, in_parallel
from .source import ContentError

DOTS_PER_METRE_AT_DENSITY_ONE = 72 / 0.0254
END_OF_PNG_HEADER = 33
LARGEST_AREA_AT_DOUBLE_DENSITY = 512 * 512
LARGEST_AREA_AT_RAISED_DENSITY = 640 * 840


@dataclass(frozen=True)
class Picture:
    name: str
    svg: str
    file: str = ""  # for messages, where the name is not enough to find it
    given_density: float = 0  # holds over the svg's own

    @property
    def size(self):
        try:
            return tuple(float(self._attribute(side).removesuffix("px")) for side in ("width", "height"))
        except ValueError:
            raise ContentError(f"{self.file or self.name}: the svg element needs a plain width and height") from None

    @property
    def density(self):
        """Large pictures get fewer pixels per unit: they cost the most memory and show the least detail."""
        if stated := self.given_density or self._attribute("data-density"):
            return float(stated)
        width, height = self.size
        if width * height <= LARGEST_AREA_AT_DOUBLE_DENSITY:
            return 2
        return 1.5 if width * height <= LARGEST_AREA_AT_RAISED_DENSITY else 1

    @cached_property
    def pixel_size(self):
        return tuple(round(length * self.density) for length in self.size)

    @property
    def pixel_borders(self):
        borders = self._attribute("data-slice") or "0 0 0 0"
        return tuple(round(float(border) * self.density) for border in borders.split())

    def png(self):
        return with_density(cached(["png", self.svg, self.pixel_size], self._render), self.density)

    def _render(self):
        size, pixel_size = self.size, self.pixel_size
        if re.search(r'<image\b[^>]*href="(?!data:)', self.svg):
            raise ContentError(f"{self.file or self.name}: a linked picture would stay empty; embed it")
        try:
            return raster.encode(raster.draw(self.svg, size, pixel_size))
        except ValueError as error:
            raise ContentError(f"{self.file or self.name}: {error}") from None

    def _attribute(self, name):
        found = re.search(rf'<svg\b[^>]*?\s{name}="([^"]*)"', self.svg[: self.svg.find(">", self.svg.find("<svg"))])
        return found[1] if found else ""


def with_density(png, density):
    """Adds the chunk that tells a PNG's resolution. 72 dots per inch stand for one pixel per unit."""
    dots = round(density * DOTS_PER_METRE_AT_DENSITY_ONE)
    chunk = raster.chunk(b"pHYs", struct.pack(">IIB", dots, dots, 1))
    return png[:END_OF_PNG_HEADER] + chunk + png[END_OF_PNG_HEADER:]


def write_picture_bundles(pack, bundles, first=True, extension=True):
    """`bundles` maps each bundle's name to its pictures, SVG by asset name."""
    pictures = {
        svg: Picture(f"{name}: {asset}", svg) for name, assets in bundles.items() for asset, svg in assets.items()
    }
    rendered = dict(zip(pictures, in_parallel(Picture.png, pictures.values())))
    for name, assets in bundles.items():
        pack.bundle(name, {f"{asset}.png": rendered[svg] for asset, svg in assets.items()}, first, extension)
