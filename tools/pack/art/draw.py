"""The pen: each function returns a piece of SVG, and `document` makes a picture of pieces.

A paint is a colour or a tuple of colours, which becomes a gradient from top to bottom. Shapes carry the look's ink
outline unless their name says flat. Wherever pieces are taken, lists of pieces are fine too.
"""

import functools
import math
import re
import zlib
from xml.etree import ElementTree
from xml.sax.saxutils import escape

from packer.source import CONTENT, ContentError, read_text

from .adopted import adopted
from .palette import BLUSH, CREAM, DEEP_INK, INK, LAMPLIGHT, SHADOW, STARLIGHT, TEAL, WHITE

OUTLINE = 4
HIDDEN = ' display="none"'
ROUND = 'stroke-linejoin="round" stroke-linecap="round"'


def document(width, height, *pieces, density=None, borders=None):
    body = _join(pieces)
    paints = sorted(set(re.findall(r"url\(#((?:fade|side|glow)-[-0-9A-F]+)\)", body)))
    extras = (f' data-density="{density}"' if density else "") + (f' data-slice="{borders}"' if borders else "")
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" '
        f'viewBox="0 0 {width} {height}"{extras}><defs>{"".join(map(_gradient, paints))}</defs>{body}</svg>'
    )


@functools.cache
def read(path):
    """The SVG file content/<path>.svg, whoever has drawn it."""
    file = CONTENT / f"{path}.svg"
    try:
        return adopted(read_text(file))
    except (ElementTree.ParseError, ValueError) as error:
        raise ContentError(f"{file}: {error}") from None


def contents(svg):
    return svg[svg.index(">", svg.index("<svg")) + 1 : svg.rindex("</svg>")]


def embed(svg, x=0, y=0, scale=1):
    """A whole picture as a piece. Its gradients are renamed, since two pictures may use one name for two things."""
    mark = f"e{zlib.crc32(svg.encode()):x}"
    return place(x, y, re.sub(r'( id="|url\(#|href="#)', rf"\1{mark}", contents(svg)), scale=scale)


def part(name, x=0, y=0, scale=1):
    """One of the interface's pieces, such as "icon-ticket"."""
    return embed(read(f"resources/ui/{name}"), x, y, scale)


# Groups


def place(x, y, *pieces, scale=1, turn=0):
    return f'<g transform="translate({x:g} {y:g}) rotate({turn:g}) scale({scale:g})">{_join(pieces)}</g>'


def turned(degrees, x, y, *pieces):
    return f'<g transform="rotate({degrees:g} {x:g} {y:g})">{_join(pieces)}</g>'


def sideways(*colours):
    """A paint that goes from the left to the right: for round walls."""
    return f"url(#side-{_names(colours)})"


def mirrored(axis, *pieces):
    """The pieces and their mirror image about the vertical line at `axis`."""
    return f'{_join(pieces)}<g transform="translate({2 * axis} 0) scale(-1 1)">{_join(pieces)}</g>'


def reflected(y, *pieces):
    """Their image in the water, or on polished ground, at the height `y`."""
    return f'<g transform="translate(0 {2 * y:g}) scale(1 -1)">{_join(pieces)}</g>'


def faint(opacity, *pieces):
    return f'<g opacity="{opacity:g}">{_join(pieces)}</g>'


def blended(mode, *pieces):
    """Mixed into what lies below: "screen" brightens it, "soft-light" tints it and keeps its light and shade."""
    return f'<g style="mix-blend-mode:{mode}">{_join(pieces)}</g>'


def blurred(width, *pieces):
    """For what is shown many times larger than it is drawn, where a sharp edge would turn into steps."""
    name = f"blur{width:g}"
    blur = f'<filter id="{name}"><feGaussianBlur stdDeviation="{width:g}"/></filter>'
    return f'{blur}<g filter="url(#{name})">{_join(pieces)}</g>'


def fading_sideways(width, height, *pieces, edge=0.1):
    """Lets a picture of that size melt into whatever lies left and right of it."""
    stops = ((0, 0), (edge, 1), (1 - edge, 1), (1, 0))
    shades = _join(f'<stop offset="{place}" stop-color="#FFFFFF" stop-opacity="{there}"/>' for place, there in stops)
    edges = f'<linearGradient id="edges">{shades}</linearGradient>'
    veil = f'<mask id="veil">{flat(box(0, 0, width, height), "url(#edges)")}</mask>'
    return f'{edges}{veil}<g mask="url(#veil)">{_join(pieces)}</g>'


def marked(name, *pieces, hidden=False):
    """A part that a figure moves or swaps: see `only` and `without`. A hidden one shows through `revealed` alone."""
    return f'<g class="{name}"{HIDDEN if hidden else ""}>{_join(pieces)}</g>'


def only(name, svg):
    """The picture with nothing but the parts of that name, where they were."""
    root = ElementTree.fromstring(svg)

    def keep(element):
        if element.get("class") == name or element.tag.endswith(("defs", "clipPath", "Gradient")):
            return True
        element[:] = [child for child in element if keep(child)]
        return len(element) > 0

    keep(root)
    return as_text(root)


def without(names, svg):
    root = ElementTree.fromstring(svg)
    for parent in root.iter():
        parent[:] = [child for child in parent if child.get("class") not in names.split()]
    return as_text(root)


def moved(name, transform, svg):
    """The picture with its parts of that name moved, turned or slanted."""
    root = ElementTree.fromstring(svg)
    for part in root.findall(f".//*[@class='{name}']"):
        part.set("transform", f"{transform} {part.get('transform', '')}".strip())
    return as_text(root)


def revealed(name, svg):
    return svg.replace(f'<g class="{name}"{HIDDEN}>', f'<g class="{name}">')


def as_text(root):
    ElementTree.register_namespace("", "http://www.w3.org/2000/svg")
    return ElementTree.tostring(root, encoding="unicode")


def clipped(path, *pieces):
    name = f"clip{zlib.crc32(path.encode()):x}"
    return f'<clipPath id="{name}"><path d="{path}"/></clipPath><g clip-path="url(#{name})">{_join(pieces)}</g>'


# Paths


def oval(x, y, across, down=None):
    down = down or across
    return (
        f"M{x - across:g} {y:g}a{across:g} {down:g} 0 1 0 {2 * across:g} 0a{across:g} {down:g} 0 1 0 {-2 * across:g} 0Z"
    )


def box(x, y, width, height, corner=0):
    turn = f"a{corner:g} {corner:g} 0 0 1"
    across, down = width - 2 * corner, height - 2 * corner
    return (
        f"M{x + corner:g} {y:g}h{across:g}{turn} {corner:g} {corner:g}v{down:g}{turn} {-corner:g} {corner:g}"
        f"h{-across:g}{turn} {-corner:g} {-corner:g}v{-down:g}{turn} {corner:g} {-corner:g}Z"
    )


def spikes(x, y, outer, inner, count):
    """A star, or with many points a jagged ball."""
    corners = [on_circle(x, y, inner if step % 2 else outer, 180 * step / count) for step in range(2 * count)]
    return "M" + "L".join(f"{across:g} {down:g}" for across, down in corners) + "Z"


def puffs(x, y, across, down, count):
    """An oval with a scalloped edge: wool, or a cloud."""
    corners = [on_circle(0, 0, 100, 360 * step / count) for step in range(count + 1)]
    first, *rest = [f"{x + right * across / 100:.1f} {y + below * down / 100:.1f}" for right, below in corners]
    radius = 1.7 * (across + down) / count
    return f"M{first}" + "".join(f"A{radius:.1f} {radius:.1f} 0 0 1 {corner}" for corner in rest) + "Z"


def on_circle(x, y, radius, degrees):
    """Clockwise from the top."""
    angle = math.radians(degrees)
    return round(x + radius * math.sin(angle), 1), round(y - radius * math.cos(angle), 1)


# Pieces


def shape(path, paint, outline=OUTLINE):
    return f'<path d="{path}" fill="{_paint(paint)}" stroke="{INK}" stroke-width="{outline}" {ROUND}/>'


def solid(path, paint, depth=8):
    """A shape with light along its upper left edge and shade along the lower right one."""
    light = place(depth / 2, depth / 2, line(path, WHITE, depth, 0.3))
    shade = place(-depth, -depth, line(path, DEEP_INK, 2.6 * depth, 0.26))
    return flat(path, paint) + clipped(path, shade, light) + line(path)


def flat(path, paint, opacity=1):
    return f'<path d="{path}" fill="{_paint(paint)}" fill-opacity="{opacity:g}"/>'


def line(path, paint=INK, width=OUTLINE, opacity=1):
    """A gradient needs a path that has both width and height."""
    return (
        f'<path d="{path}" fill="none" stroke="{_paint(paint)}" stroke-width="{width:g}" '
        f'stroke-opacity="{opacity:g}" {ROUND}/>'
    )


def cord(path, paint, width):
    """A line with an outline: a shaft, a limb, a tail."""
    return line(path, INK, width + 2 * OUTLINE) + line(path, paint, width)


def gloss(path, width=8):
    return line(path, WHITE, width, 0.65)


def glow(x, y, radius, colour=LAMPLIGHT):
    """A unit circle: librsvg takes a turned shape's box too large, and a gradient fitted to it would end in an edge."""
    return f'<circle r="1" transform="translate({x:g} {y:g}) scale({radius:g})" fill="url(#glow-{colour[1:]})"/>'


def gem(x, y, size=20, paint=TEAL):
    rhomb = f"M{x:g} {y - size:g}l{size * 0.7:g} {size:g}l{-size * 0.7:g} {size:g}l{-size * 0.7:g} {-size:g}Z"
    glint = f"M{x - size * 0.1:g} {y - size * 0.42:g}l{-size * 0.22:g} {size * 0.34:g}"
    return shape(rhomb, paint) + gloss(glint, size / 5)


def sparkle(x, y, size=9, paint=STARLIGHT):
    return flat(spikes(x, y, size, size * 0.36, 4), paint)


def constellation(*points, paint=STARLIGHT):
    path = "M" + "L".join(f"{x} {y}" for x, y in points)
    return line(path, paint, 2, 0.7) + _join(sparkle(x, y, paint=paint) for x, y in points)


def ground_shadow(x, y, across):
    return flat(oval(x, y, across, 6 + across / 18), SHADOW, 0.32)


def bead_eye(x, y, size=11):
    return flat(oval(x, y, size * 0.88, size), "#1D1238") + flat(oval(x - size / 4, y - size / 3, size / 2.8), WHITE)


def cheek(x, y, size=13):
    return flat(oval(x, y, size, size * 0.58), BLUSH, 0.5)


def lantern(x, y, scale=1, paint=CREAM):
    """Hangs from the point given."""
    return place(
        x,
        y,
        glow(0, 30, 52),
        line("M0 0V10"),
        shape(box(-14, 12, 28, 36, 11), paint),
        sparkle(0, 30, 11, "#FFB43C"),
        shape(box(-9, 8, 18, 7, 2) + box(-9, 46, 18, 7, 2), LAMPLIGHT, 3),
        scale=scale,
    )


def label(x, y, text, size, paint=WHITE, outline=DEEP_INK, anchor="middle"):
    """Only for pictures whose words are all the player gets, such as banners. The y is the baseline."""
    stroke = f' stroke="{outline}" stroke-width="{2 + size / 6:g}" paint-order="stroke" {ROUND}' if outline else ""
    return (
        f'<text x="{x:g}" y="{y:g}" font-family="Noto Sans CJK JP" font-weight="bold" font-size="{size:g}" '
        f'text-anchor="{anchor}" fill="{_paint(paint)}"{stroke}>{escape(text)}</text>'
    )


def _join(pieces):
    return "".join(piece if isinstance(piece, str) else _join(piece) for piece in pieces)


def _paint(paint):
    return paint if isinstance(paint, str) else f"url(#fade-{_names(paint)})"


def _names(colours):
    return "-".join(colour[1:] for colour in colours)


def _gradient(name):
    """A gradient's name says all about it, so that nobody has to declare one."""
    kind, *colours = name.split("-")
    if kind == "glow":
        stops = (_stop(offset, colours[0], opacity) for offset, opacity in ((0, 0.9), (0.4, 0.4), (1, 0)))
        circle = 'gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1"'
        return f'<radialGradient id="{name}" {circle}>{_join(stops)}</radialGradient>'
    stops = (_stop(f"{index / (len(colours) - 1):.2f}", colour) for index, colour in enumerate(colours))
    end = 'x2="1" y2="0"' if kind == "side" else 'x2="0" y2="1"'
    return f'<linearGradient id="{name}" {end}>{_join(stops)}</linearGradient>'


def _stop(offset, colour, opacity=1):
    """A colour of eight digits ends with its own opacity."""
    if len(colour) == 8:
        opacity = round(int(colour[6:], 16) / 255, 3)
    return f'<stop offset="{offset}" stop-color="#{colour[:6]}" stop-opacity="{opacity}"/>'
