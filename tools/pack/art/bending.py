"""Bends drawings, as a head turns and cloth swings.

Within, points are complex numbers, and a transform is a triple (p, q, r) that puts z at p * z + q * conj(z) + r.
"""

import cmath
import math
import re
from xml.etree import ElementTree

from .draw import as_text

SVG = "{http://www.w3.org/2000/svg}"
NUMBER = r"[-+]?(?:\d+\.?\d*|\.\d+)(?:[eE][-+]?\d+)?"
COMMAND = re.compile(r"([MLHVCSQTAZ])([^MLHVCSQTAZ]*)", re.IGNORECASE)
ARC = re.compile(rf"({NUMBER})[\s,]*" * 3 + rf"([01])[\s,]*([01])[\s,]*({NUMBER})[\s,]*({NUMBER})")
VALUES = {"M": 2, "L": 2, "H": 1, "V": 1, "C": 6, "S": 4, "Q": 4, "T": 2}
LONGEST = 40  # of the pieces that a curve is bent in
NEARBY = 1e-3


def bent(svg, where):
    """The picture with what was at (x, y) at where(x, y). Circles and boxes, being small, are only stretched."""
    root = ElementTree.fromstring(svg)
    _bend(root, lambda point: complex(*where(point.real, point.imag)), (1, 0, 0), {})
    return as_text(root)


def bent_path(path, where):
    return _bent_path(path, lambda point: complex(*where(point.real, point.imag)))


def _bend(element, where, outer, clips):
    """A clipping path gets a name of its own, since a mirrored part has the same ones as its original.

    It is bent where it stands, so what it clips may have no transform of its own."""
    placement = _after(outer, _placement(element.get("transform", "")))
    back = _inverse(placement)

    def where_here(point):
        return _apply(back, where(_apply(placement, point)))

    kind = element.tag.removeprefix(SVG)
    if kind == "clipPath":
        name = element.get("id")
        clips[name] = f"{clips.get(name, name)}-"
        element.set("id", clips[name])
    if clip := re.fullmatch(r"url\(#(.*)\)", element.get("clip-path", "")):
        element.set("clip-path", f"url(#{clips.get(clip[1], clip[1])})")
    if kind == "path":
        element.set("d", _bent_path(element.get("d"), where_here))
    elif kind in ("circle", "ellipse", "rect"):
        element.set("transform", f"{element.get('transform', '')} {_stretching(element, where_here)}".strip())
    for child in element:
        _bend(child, where, placement, clips)


def _stretching(element, where):
    x, y, width, height = (float(element.get(name, 0)) for name in ("x", "y", "width", "height"))
    middle = complex(float(element.get("cx", x + width / 2)), float(element.get("cy", y + height / 2)))
    across, down = _slope(where, middle, 1), _slope(where, middle, 1j)
    aside = where(middle) - across * middle.real - down * middle.imag
    return f"matrix({_text(across, 4)} {_text(down, 4)} {_text(aside)})"


def _slope(where, point, direction):
    return (where(point + NEARBY * direction) - where(point)) / NEARBY


# Paths


def _bent_path(path, where):
    """Each curve leaves and reaches its ends in the bent direction, so what was smooth stays smooth."""
    drawn = []
    for letter, *points in _curves(path):
        if letter == "C":
            start, first, last, end = points
            to = where(start), where(end)
            points = to[0] + _slope(where, start, first - start), to[1] + _slope(where, end, last - end), to[1]
        else:
            points = map(where, points)
        drawn.append(letter + " ".join(map(_text, points)))
    return "".join(drawn)


def _text(point, digits=2):
    return f"{round(point.real, digits):g} {round(point.imag, digits):g}"


def _curves(path):
    """M and where it goes, C and the four points of a short curve, or Z."""
    here = start = control = 0j
    for letter, text in COMMAND.findall(path):
        kind = letter.upper()
        if kind == "Z":
            here = control = start
            yield ("Z",)
        for values in _groups(kind, text):
            points = _points(kind, values, here, 0j if letter.isupper() else here)
            if kind in "ST":
                points.insert(0, 2 * here - control)
            end = points[-1]
            if kind == "M":
                start, kind = end, "L"
                yield "M", end
            elif kind == "A":
                for curve in _arc(here, end, *values[:5]):
                    yield from _divided(*curve)
            else:
                first, last = (
                    points[:2] if kind in "CS" else (_between(point, points[0], 2 / 3) for point in (here, end))
                )
                yield from _divided(here, first, last, end)
            control = points[-2] if kind in "CSQT" else end
            here = end


def _groups(kind, text):
    """Numbers that go on after a command repeat it."""
    if kind == "A":
        return [[float(value) for value in arc] for arc in ARC.findall(text)]
    values = [float(value) for value in re.findall(NUMBER, text)]
    return [values[at : at + VALUES[kind]] for at in range(0, len(values), VALUES.get(kind, 1))]


def _points(kind, values, here, origin):
    if kind == "H":
        return [complex(values[0] + origin.real, here.imag)]
    if kind == "V":
        return [complex(here.real, values[0] + origin.imag)]
    pairs = values[-2:] if kind == "A" else values
    return [complex(x, y) + origin for x, y in zip(pairs[::2], pairs[1::2])]


def _divided(start, first, last, end):
    for left in range(math.ceil(abs(end - start) / LONGEST) or 1, 0, -1):
        share = 1 / left
        middle = _between(first, last, share)
        onto, off = _between(start, first, share), _between(last, end, share)
        before, after = _between(onto, middle, share), _between(middle, off, share)
        joint = _between(before, after, share)
        yield "C", start, onto, before, joint
        start, first, last = joint, after, off


def _between(one, other, share):
    return one + (other - one) * share


def _arc(start, end, across, down, degrees, is_long, is_clockwise):
    """In curves of a quarter at most, which are found on a unit circle."""
    if start == end:
        return
    ellipse = _after((cmath.exp(1j * math.radians(degrees)), 0, 0), _scaling(across, down))
    first, last = (_apply(_inverse(ellipse), point) for point in (start, end))
    half = (last - first) / 2
    aside = 1j * half * math.sqrt(max(0, 1 / abs(half) ** 2 - 1))  # a radius too small for its ends grows
    middle = first + half + (aside if is_long != is_clockwise else -aside)
    angle = cmath.phase((last - middle) / (first - middle)) % (2 * math.pi) - (0 if is_clockwise else 2 * math.pi)
    quarters = math.ceil(abs(angle) / (math.pi / 2) - NEARBY)
    reach = 4j / 3 * math.tan(angle / quarters / 4)
    for quarter in range(quarters):
        one, other = ((first - middle) * cmath.exp(1j * angle * at / quarters) for at in (quarter, quarter + 1))
        yield [_apply(ellipse, middle + point) for point in (one, one * (1 + reach), other * (1 - reach), other)]


# Transforms


def _placement(transform):
    placement = 1, 0, 0
    for name, text in re.findall(r"(\w+)\s*\(([^)]*)\)", transform):
        placement = _after(placement, _step(name, *map(float, re.findall(NUMBER, text))))
    return placement


def _step(name, *values):
    if name == "translate":
        return 1, 0, complex(*values)
    if name == "scale":
        return _scaling(values[0], values[-1])
    if name == "rotate":
        turn, middle = cmath.exp(1j * math.radians(values[0])), complex(*values[1:])
        return turn, 0, middle - turn * middle
    if name == "matrix":
        return _spanned(complex(*values[:2]), complex(*values[2:4]), complex(*values[4:]))
    raise ValueError(f'no bend of a drawing with "{name}"')


def _scaling(across, down):
    return _spanned(across, 1j * down, 0)


def _spanned(across, down, aside):
    """Puts 1 and i there, and 0 aside."""
    return (across - 1j * down) / 2, (across + 1j * down) / 2, aside


def _apply(placement, point):
    turned, mirrored, aside = placement
    return turned * point + mirrored * complex(point).conjugate() + aside


def _after(outer, inner):
    zero = _apply(outer, _apply(inner, 0))
    return _spanned(_apply(outer, _apply(inner, 1)) - zero, _apply(outer, _apply(inner, 1j)) - zero, zero)


def _inverse(placement):
    turned, mirrored, aside = placement
    size = abs(turned) ** 2 - abs(mirrored) ** 2
    straight = complex(turned).conjugate() / size, -mirrored / size, 0
    return *straight[:2], -_apply(straight, aside)
