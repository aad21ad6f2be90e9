"""Pictures as packed resources: a .sprite file each, which names its place in a texture.

The small pictures of a folder share atlases, so that a screen is drawn in few calls. A large one is a texture of
its own, under the same resource path as its sprite.
"""

import io
import json
import math
from dataclasses import dataclass, replace

import numpy
from PIL import Image

from . import raster
from .cache import cached, in_parallel
from .picture import Picture, with_density

ATLAS_SIDE = 2048
ATLAS_DENSITY = 2
LARGEST_SIDE_IN_ATLAS = 512
WIDTH_STEP = 32  # between the widths that are tried for an atlas
MARGIN = 4  # filled with the picture's edge, or filtering would blend the neighbours in


def write_sprites(pack, folder, pictures, density=ATLAS_DENSITY):
    """A lower density saves memory where a folder's pictures are soft, or shown smaller than they are drawn."""
    pictures = [replace(picture, given_density=min(picture.density, density)) for picture in pictures]
    in_parallel(lambda picture: picture.png(), pictures)
    small = [picture for picture in pictures if _fits_atlas(picture, density)]
    for number, places in enumerate(_arrange(small)):
        _write_atlas(pack, folder, f"{folder}/Atlas{number}", places, density)
    for picture in pictures:
        if not _fits_atlas(picture, density):
            pack.file(f"resources/{folder}/{picture.name}.png", picture.png())
            _write_sprite(pack, folder, picture, f"{folder}/{picture.name}", 0, 0)


def cut_out(pictures, density):
    """For a bundle: an atlas of what is drawn in each picture, and its sprites. `pictures` maps names to SVG.

    Returns the bundle's entries, and for each name where the cut lies in its picture: left, top, width and height in
    units. A picture with nothing in it has no sprite.
    """
    key = ["cut-outs", MARGIN, WIDTH_STEP, density, *(name + svg for name, svg in pictures.items())]
    index, _, png = cached(key, lambda: _cut_out(pictures, density)).partition(b"\n")
    entries, places = {"Atlas.png": with_density(png, density)}, {}
    for name, (x, y, left, top, width, height) in json.loads(index).items():
        entries[f"{name}.sprite"] = f'<sprite texture="Atlas" x="{x}" y="{y}" width="{width}" height="{height}"/>\n'
        places[name] = tuple(length / density for length in (left, top, width, height))
    return entries, places


def _cut_out(pictures, density):
    cuts = {}
    for name, svg in pictures.items():
        size = Picture(name, svg).size
        image = raster.draw(svg, size, tuple(round(length * density) for length in size))
        if bounds := image.getbbox():
            cuts[name] = _Cut(name, image.crop(bounds), bounds[:2])
    (places,) = _arrange(cuts.values())
    width, height = _extent(places)
    atlas, index = Image.new("RGBA", (width, height)), {}
    for cut, left, top in places:
        atlas.paste(cut.image, (left, top))
        index[cut.name] = (left, height - top - cut.image.height, *cut.corner, *cut.image.size)
    return json.dumps(index).encode() + b"\n" + raster.encode(atlas)


@dataclass
class _Cut:
    name: str
    image: Image.Image
    corner: tuple

    @property
    def pixel_size(self):
        return self.image.size


def _fits_atlas(picture, density):
    return picture.density == density and max(picture.pixel_size) <= LARGEST_SIDE_IN_ATLAS


def _arrange(pictures):
    """Returns a list of (picture, left, top) for each atlas. A single atlas gets the width that wastes least."""
    sized = sorted(((picture, picture.pixel_size) for picture in pictures), key=lambda it: (-it[1][1], it[0].name))
    tries = [_fill_rows(sized, width) for width in range(ATLAS_SIDE, 0, -WIDTH_STEP)]
    singles = [atlases for atlases in tries if len(atlases) == 1]
    return min(singles, key=lambda atlases: math.prod(_extent(atlases[0])), default=tries[0])


def _extent(places):
    width = max(left + picture.pixel_size[0] for picture, left, _ in places)
    height = max(top + picture.pixel_size[1] for picture, _, top in places)
    return width + MARGIN, height + MARGIN


def _fill_rows(sized, row_width):
    atlases = []
    left = top = row_height = ATLAS_SIDE
    for picture, size in sized:
        width, height = (length + 2 * MARGIN for length in size)
        if left + width > row_width:
            left, top, row_height = 0, top + row_height, height
        if top + height > ATLAS_SIDE:
            atlases.append([])
            top = 0
        atlases[-1].append((picture, left + MARGIN, top + MARGIN))
        left += width
    return atlases


def _write_atlas(pack, folder, texture, places, density):
    width, height = _extent(places)
    key = ["atlas", MARGIN, density, *(f"{left} {top} {picture.svg}" for picture, left, top in places)]
    png = cached(key, lambda: _compose(width, height, places))
    pack.file(f"resources/{texture}.png", with_density(png, density))
    for picture, left, top in places:
        _write_sprite(pack, folder, picture, texture, left, height - top - picture.pixel_size[1])


def _compose(width, height, places):
    atlas = Image.new("RGBA", (width, height))
    for picture, left, top in places:
        pixels = numpy.asarray(Image.open(io.BytesIO(picture.png())).convert("RGBA"))
        widened = numpy.pad(pixels, ((MARGIN, MARGIN), (MARGIN, MARGIN), (0, 0)), mode="edge")
        atlas.paste(Image.fromarray(widened), (left - MARGIN, top - MARGIN))
    return raster.encode(atlas)


def _write_sprite(pack, folder, picture, texture, x, y):
    width, height = picture.pixel_size
    left, top, right, bottom = picture.pixel_borders
    pack.file(
        f"resources/{folder}/{picture.name}.sprite",
        f'<sprite texture="{texture}" x="{x}" y="{y}" width="{width}" height="{height}" '
        f'left="{left}" top="{top}" right="{right}" bottom="{bottom}"/>\n',
    )
