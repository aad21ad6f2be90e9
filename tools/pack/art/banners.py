"""Pictures with words: banners, titles, captions and spoken lines."""

import re

from .draw import (
    blended,
    box,
    clipped,
    document,
    embed,
    faint,
    flat,
    gem,
    glow,
    label,
    line,
    oval,
    shape,
    sparkle,
    spikes,
)
from .palette import BRASS, CREAM, DEEP_INK, ELEMENTS, GOLD, NIGHT, PAPER, RED, STARLIGHT, mix
from .places import panorama


def banner(width, height, title, remark, place, element, figure, is_bust=False):
    """A place, tinted by an element, with the picture `figure` on the right and the words on the left.

    A tall one has the words at the top. A bust may end below the edge; other pictures are shown whole."""
    inside = box(3, 3, width - 6, height - 6, min(16, height // 4))
    margin = width / 30 + 4
    is_tall = height > width * 0.48
    if is_tall:
        side, top, room = _below_words(width, height, margin, title, remark, is_bust)
    else:
        side = height * (1.25 if is_bust else 1.04)
        top, room = height * (-0.07 if is_bust else -0.02), width - side - 1.5 * margin
    size = min(height * (0.26 if remark or is_tall else 0.42), room / _length(title or " "), 64)
    small = min(26, room / _length(remark or " "))
    baseline = size * 1.3 if is_tall else height / 2 + (0 if remark else size * 0.36)
    tint = ELEMENTS[element]
    dusk = flat(box(0, 0, width, baseline + 3 * small), (f"{DEEP_INK}B0", f"{DEEP_INK}00"))
    edge = width * 0.88 - side * 0.7
    scene = [
        spotlit(panorama(place, width, height), inside, width - side / 2, height * 0.6, tint),
        (dusk if is_tall else words_ground(edge, height, tint[1])) if title else "",
        fitted(figure, width - side, top, side),
    ]
    words = [
        label(margin, baseline, title, size, (STARLIGHT, GOLD[0]), anchor="start"),
        label(margin + 2, baseline + small * 1.7, remark, small, anchor="start"),
    ]
    return document(
        width, height, clipped(inside, scene), words, line(inside, DEEP_INK, 6), line(inside, BRASS, 3), density=1.5
    )


def _below_words(width, height, margin, title, remark, is_bust):
    """Side and top of a tall banner's figure, and the words' room: beside its head, or above it if they are long."""
    side = height * (1.1 if is_bust else 0.96)
    room, length = width - (0.84 if is_bust else 0.98) * side - margin, _length(title or " ")
    if room / length > height * 0.16:
        return side, height * 0.02, room
    room = width - 2 * margin
    top = min(height * 0.26, room / length) * (1.4 if remark else 0.8)
    return (height - top) * (1.2 if is_bust else 1), top, room


def spotlit(scene, inside, x, y, tint):
    """A place at a festival's hour: rays of the element's light from the point where somebody will stand."""
    light, dark = tint
    return [
        scene,
        blended("soft-light", flat(inside, dark, 0.85)),
        flat(inside, dark, 0.16),
        blended("screen", flat(spikes(x, y, 700, 60, 14), mix(dark, DEEP_INK, 0.25), 0.4)),
        glow(x, y, 150, light),
    ]


def words_ground(edge, height, colour):
    """Ends in a slope about `edge`."""
    slope = f"{edge + height * 0.2:g} 0L{edge - height * 0.2:g} {height}"
    return flat(f"M0 0L{slope}H0Z", (colour, DEEP_INK), 0.66), line(f"M{slope}", BRASS, 3)


def title_plate(words, paint, emblem):
    """What a player is called, with the picture `emblem` on a medal."""
    light, dark = paint[0], mix(paint[1], DEEP_INK, 0.6)
    medal = oval(30, 28, 21)
    return document(
        280,
        56,
        shape("M34 6H258L276 28L258 50H34Z", BRASS, 2),
        shape("M34 11H255L269 28L255 45H34Z", (paint[1], dark), 1),
        gem(256, 28, 10, CREAM),
        shape(oval(30, 28, 26), BRASS, 2),
        flat(medal, (light, dark)),
        clipped(medal, fitted(emblem, 7, 5, 46)),
        label(152, 36, words, min(24, 178 / _length(words))),
    )


def caption(words):
    width = round(_length(words) * 20) + 28
    return document(
        width,
        34,
        shape(box(2, 2, width - 4, 30, 15), RED, 2),
        line(box(5, 5, width - 10, 24, 12), GOLD[0], 1.5),
        label(width / 2, 24, words, 20, outline="#8A1D35"),
    )


def spoken_line(rows):
    """A speech balloon whose tail points to the left."""
    balloon = "M56 8H320Q344 8 344 32V108Q344 132 320 132H56Q32 132 32 108V96L6 100L32 68V32Q32 8 56 8Z"
    top = 80 - 18 * (len(rows) - 1)
    return document(
        352,
        144,
        line(balloon, DEEP_INK, 9),
        flat(balloon, PAPER),
        line(balloon, BRASS, 5),
        [label(188, top + 36 * index, row, 26, "#3A2C4F", None) for index, row in enumerate(rows)],
    )


def row_end(where, element, figure, is_whole=True):
    """The right end of a menu's paper row, which a slope parts from the words. Only a whole figure fits inside."""
    width, height, slope = 236, 130, "M70 0L20 130"
    inside = f"{slope}H{width - 14}Q{width} {height} {width} {height - 14}V14Q{width} 0 {width - 14} 0Z"
    scene = spotlit(panorama(where, width, height), box(0, 0, width, height), 146, 70, ELEMENTS[element])
    standing = fitted(figure, 76, -4, 140) if is_whole else fitted(figure, 62, -10, 168)
    return document(width, height, clipped(inside, scene, standing), line(slope, BRASS, 3), density=1.5)


def placeholder():
    return document(120, 120, flat(box(4, 4, 112, 112, 14), NIGHT), faint(0.5, sparkle(60, 60, 36)))


def fitted(picture, x, y, width):
    return embed(picture, x, y, width / float(re.search(r'width="([\d.]+)"', picture)[1]))


def _length(words):
    """In full-width characters."""
    return sum(0.62 if letter.isascii() else 1 for letter in words)
