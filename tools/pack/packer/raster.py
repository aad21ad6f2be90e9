"""Pixels from SVG, and PNG from pixels. Both let other threads run meanwhile.

librsvg is called inside this process, since starting a program for each picture takes ten times as long as drawing it.
"""

import ctypes
import struct
import zlib
from ctypes import POINTER, byref, c_char_p, c_double, c_int, c_size_t, c_void_p

import numpy
from PIL import Image

ARGB32 = 0
DOTS_PER_INCH = 96
PNG_SIGNATURE = b"\x89PNG\r\n\x1a\n"
EIGHT_BIT_RGBA = bytes([8, 6, 0, 0, 0])
MINUS_ROW_ABOVE = 2
COMPRESSION = 4  # higher levels take far longer and save little


class Failure(ctypes.Structure):
    _fields_ = [("domain", ctypes.c_uint32), ("code", c_int), ("message", c_char_p)]


Rectangle = c_double * 4
FailureOut = POINTER(POINTER(Failure))
_library = ctypes.CDLL("librsvg-2.so.2")  # also answers for cairo and GLib, which it loads


def _function(name, result, *arguments):
    return ctypes.CFUNCTYPE(result, *arguments)((name, _library))


_parse = _function("rsvg_handle_new_from_data", c_void_p, c_char_p, c_size_t, FailureOut)
_set_dpi = _function("rsvg_handle_set_dpi", None, c_void_p, c_double)
_render = _function("rsvg_handle_render_document", c_int, c_void_p, c_void_p, POINTER(Rectangle), FailureOut)
_release = _function("g_object_unref", None, c_void_p)
_new_surface = _function("cairo_image_surface_create_for_data", c_void_p, c_void_p, c_int, c_int, c_int, c_int)
_destroy_surface = _function("cairo_surface_destroy", None, c_void_p)
_new_context = _function("cairo_create", c_void_p, c_void_p)
_scale = _function("cairo_scale", None, c_void_p, c_double, c_double)
_destroy_context = _function("cairo_destroy", None, c_void_p)


def draw(svg, size, pixel_size):
    """An RGBA image of the SVG, whose own size is `size`. Raises ValueError with librsvg's words."""
    (width, height), (across, down) = size, pixel_size
    source, failure = svg.encode(), POINTER(Failure)()
    document = _parse(source, len(source), byref(failure))
    if not document:
        raise ValueError(failure.contents.message.decode().strip())
    pixels = ctypes.create_string_buffer(4 * across * down)
    surface = _new_surface(pixels, ARGB32, across, down, 4 * across)
    context = _new_context(surface)
    _scale(context, across / width, down / height)
    _set_dpi(document, DOTS_PER_INCH)
    is_drawn = _render(document, context, Rectangle(0, 0, width, height), byref(failure))
    _destroy_context(context)
    _destroy_surface(surface)
    _release(document)
    if not is_drawn:
        raise ValueError(failure.contents.message.decode().strip())
    return Image.frombuffer("RGBA", pixel_size, pixels, "raw", "BGRa", 0, 1)


def encode(image):
    """A PNG file. Trying every filter on every row, as libraries do, gains little on flat art."""
    rows = numpy.asarray(image).reshape(image.height, -1)
    filtered = numpy.empty((image.height, 1 + 4 * image.width), numpy.uint8)
    filtered[:, 0] = MINUS_ROW_ABOVE
    filtered[:, 1:] = rows
    filtered[1:, 1:] -= rows[:-1]
    header = chunk(b"IHDR", struct.pack(">II", *image.size) + EIGHT_BIT_RGBA)
    return PNG_SIGNATURE + header + chunk(b"IDAT", zlib.compress(filtered, COMPRESSION)) + chunk(b"IEND", b"")


def chunk(kind, data):
    return struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data))
