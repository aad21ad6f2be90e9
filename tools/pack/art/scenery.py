"""The sky, the clouds and the light. Far things are pale and pink, near ones dark violet; nothing here has an outline."""

import math
import random

from .draw import box, faint, flat, glow, line, oval, place, sideways, sparkle, turned
from .palette import LAMPLIGHT, STARLIGHT, WHITE, mix

WIDTH, HEIGHT = 640, 1136
WHOLE = box(0, 0, WIDTH, HEIGHT)
HORIZON = 760
DUSK = ("#1C1B52", "#352F82", "#6650A8", "#A868B0", "#E88A9C", "#FFB894", "#FFE0B0")
LATE = ("#121236", "#211F5C", "#40368A", "#7A539F", "#BE6FA4", "#F39A98", "#FFC99C")
STORM = ("#1A1433", "#3A2459", "#7A3566", "#D9605C", "#F5A070")
CLOUD_SEA = (("#FFE0C2", "#F2A9A0"), ("#FFC4B6", "#CF86B0"), ("#CF98CB", "#8A66B4"), ("#8F7CD0", "#4E4189"))
SILHOUETTE = "#4A3578"
SUNSHINE = ("#FF9466", "#FFDFA0")


def sky(colours=DUSK, seed=1, stars=110, down_to=480, horizon=HORIZON):
    """The sun has stood on the horizon for a hundred years: all light comes from there, and from the moon."""
    chance = random.Random(seed)
    dots = "".join(
        oval(chance.randrange(WIDTH), chance.randrange(down_to), chance.choice((0.7, 0.9, 1.2, 1.8)))
        for _ in range(stars)
    )
    bright = [sparkle(chance.randrange(WIDTH), chance.randrange(down_to), chance.randrange(5, 11)) for _ in range(8)]
    return [
        [flat(box(0, 0, WIDTH, horizon + 2), colours), flat(box(0, horizon, WIDTH, HEIGHT), colours[-1])],
        flat(dots, "#FFF4D6", 0.85),
        bright,
    ]


def shine(x, y, across, down, colour, opacity=1):
    """Light that brightens what it falls on, where a glow would paint over it."""
    circle = f'transform="translate({x:g} {y:g}) scale({across:g} {down:g})" fill="url(#glow-{colour[1:]})"'
    return f'<circle r="1" {circle} opacity="{opacity:g}" style="mix-blend-mode:screen"/>'


def sunset(x=430, y=HORIZON - 40, scale=1):
    """The sun itself is behind the clouds."""
    red, gold = SUNSHINE
    return [shine(x, y, 520 * scale, 320 * scale, red, 0.8), shine(x, y + 10, 300 * scale, 130 * scale, gold, 0.9)]


def moon_disc():
    seas = oval(-10, 14, 40, 30) + oval(30, -12, 26, 20)
    craters = oval(-28, -24, 14) + oval(36, 32, 20) + oval(28, -40, 8) + oval(-46, 22, 7) + oval(2, 52, 9)
    return [
        flat(oval(0, 0, 86), (WHITE, "#FFF4D2", "#FFDC9C")),
        flat(seas, "#F6DFAE", 0.4),
        flat(craters, "#F0D29A", 0.6),
        flat("M-60 -61A86 86 0 0 1 86 0A104 104 0 0 0 -60 -61Z", WHITE, 0.35),
    ]


def moon(x=150, y=230, scale=1):
    halo = shine(0, 0, 300, 300, "#8F6FD0", 0.9), shine(0, 0, 170, 170, "#FFE0A0", 0.8)
    return place(x, y, halo, moon_disc(), scale=scale)


def streaks(y, colour="#FFC9D8"):
    """High thin clouds, bright in the middle."""
    paint = sideways(f"{colour}00", f"{colour}99", f"{colour}55", f"{colour}00")
    wisps = ((250, 0, 420, 15), (360, 24, 330, 9), (190, 38, 260, 7), (-60, 112, 330, 14), (40, 132, 240, 7))
    return [
        flat(
            f"M{x} {y + drop}q{w * 0.4:g} {-h} {w} {-h * 0.5:g}q{-w * 0.3:g} {h * 1.2:g} {-w} {h * 0.5:g}Z", paint, 0.6
        )
        for x, drop, w, h in wisps
    ]


def falling_star(x, y, tail):
    return [
        flat(f"M{x - 2} {y - 3}L{x + tail} {y - tail}L{x + 3} {y + 2}Z", sideways(f"{STARLIGHT}EE", f"{STARLIGHT}00")),
        light(x, y, 6),
    ]


def billow(x, y, radius, light, body):
    """A round head of cloud or wool, lit from the upper left."""
    return [flat(oval(x, y, radius), light), flat(oval(x + 3, y + 8, radius), body)]


def _scalloped(chance, x, y, across, down, start, end, bump=1):
    """An arc of an oval from one angle to another, clockwise from the left, as the edge of a cloud or a crown."""
    angle, corners = start, []
    while angle < end:
        corners.append((x - across * math.cos(angle), y - down * math.sin(angle)))
        step = (across + down) * chance.choice((0.1, 0.16, 0.24)) * bump
        angle += step / math.hypot(across * math.sin(angle), down * math.cos(angle))
    corners.append((x - across * math.cos(end), y - down * math.sin(end)))
    edge = f"M{corners[0][0]:.0f} {corners[0][1]:.0f}"
    for (left, top), (right, bottom) in zip(corners, corners[1:]):
        radius = math.hypot(right - left, bottom - top) * chance.uniform(0.52, 0.64)
        edge += f"A{radius:.0f} {radius:.0f} 0 0 1 {right:.0f} {bottom:.0f}"
    return edge


def heap(chance, x, foot, across, high, colours):
    """A heap of cloud, `across` to either side. Its foot fades into what lies before it."""
    light, body = colours
    edge = _scalloped(chance, x, foot, across, high, 0, math.pi)
    edge += f"L{x + across * 0.8:.0f} {foot + high * 0.6:.0f}H{x - across * 0.8:.0f}Z"
    rim = 2 + high / 20
    return [
        flat(edge, (mix(light, "#FFF3DC", 0.5), light, body)),
        place(rim * 0.7, rim * 1.5, flat(edge, (light, mix(light, body, 0.6), body, body))),
    ]


def crown(x, y, radius, light, body):
    """A round mass of leaves."""
    chance = random.Random(round(x + 3 * y))
    edge = _scalloped(chance, x, y, radius, 0.92 * radius, 0, 2 * math.pi, 0.8) + "Z"
    clumps = [(x - 0.34 * radius, y - 0.1 * radius, 0.5), (x + 0.3 * radius, y + 0.12 * radius, 0.46)]
    inner = "".join(
        _scalloped(chance, left, top, size * radius, size * 0.8 * radius, 0.2, 2.4, 1.2) for left, top, size in clumps
    )
    rim = radius / 14
    return [
        flat(edge, light),
        place(rim * 0.7, rim * 1.3, flat(edge, body)),
        line(inner, light, max(1.2, radius / 24), 0.5),
    ]


def cloud_bank(y, colours, size=50):
    """Three rows of heaps; the lower, the fainter."""
    chance = random.Random(y)
    light, base = colours
    heaps = []
    for row in range(3):
        x = -2 * size
        while x < WIDTH + 2 * size:
            across, high = size * chance.uniform(1, 2.8), size * chance.uniform(0.55, 1.3)
            foot = y + size * (0.35 + 0.8 * row + chance.uniform(-0.2, 0.25))
            heaps.append((foot, x, across, high, (mix(light, base, 0.28 * row), base)))
            x += across * chance.uniform(0.9, 1.4)
    return [
        [heap(chance, x, foot, across, high, tones) for foot, x, across, high, tones in sorted(heaps)],
        flat(box(0, y + size, WIDTH, 1.6 * size), (f"{base}00", base)),
        flat(box(0, y + 2.5 * size, WIDTH, HEIGHT), base),
    ]


def endless_bank(seed, width, y, size, colours):
    """A bank that goes on where it began, for clouds that drift. `width` is after how much."""
    chance, (light, base) = random.Random(seed), colours
    heaps, x = [], 0
    for row in range(3):
        while x < width - size:
            across, high = size * chance.uniform(1.1, 2.4), size * chance.uniform(0.6, 1.2)
            foot = y + size * (0.5 * row + chance.uniform(-0.18, 0.18))
            heaps.append((foot, heap(chance, x, foot, across, high, (mix(light, base, 0.26 * row), base))))
            x += across * chance.uniform(0.9, 1.3)
        x = 0
    return [
        flat(box(-1, y, width + 12, HEIGHT), base),
        [[place(shift, 0, piece) for shift in (-width, 0, width)] for _, piece in sorted(heaps)],
    ]


def thunderhead(x, foot, across, high, colours, seed=1):
    """A cloud that towers over the others."""
    chance = random.Random(seed)
    heaps = []
    for step in range(10):
        share = step / 9  # of the way down
        middle = x + across * chance.uniform(-0.5, 0.5) * (0.3 + 0.7 * share)
        width = across * (0.24 + 0.4 * share) * chance.uniform(0.8, 1.2)
        heaps.append((foot - high * 0.75 * (1 - share), middle, width, high * 0.25 * chance.uniform(0.8, 1.2)))
    return [heap(chance, left, low, width, tall, colours) for low, left, width, tall in sorted(heaps)]


def cloud_sea(top, banks=CLOUD_SEA):
    step = (HEIGHT - top) // len(banks)
    return [cloud_bank(top + index * step, colours, 34 + 12 * index) for index, colours in enumerate(banks)]


def hill(left, right, rise, colour):
    """From the height `left` at one edge to `right` at the other, with the dusk on its crest."""
    crest = f"M0 {left}C200 {left - rise} 420 {right - rise} {WIDTH} {right}"
    lower = f"M0 {left + 14}C200 {left - rise + 20} 420 {right - rise + 16} {WIDTH} {right + 10}"
    folds = [
        f"M0 {left + drop}C160 {left - rise + drop - 40} 300 {right + drop - 60} {WIDTH} {right + drop + 40}V{HEIGHT}H0Z"
        for drop in (90, 190)
    ]
    return [
        flat(f"{crest}V{HEIGHT}H0Z", mix(colour, "#FFE3B0", 0.55)),
        flat(
            f"{lower}V{HEIGHT}H0Z",
            (mix(colour, LAMPLIGHT, 0.22), mix(colour, SILHOUETTE, 0.25), mix(colour, SILHOUETTE, 0.7)),
        ),
        [flat(fold, SILHOUETTE, 0.14) for fold in folds],
    ]


def light(x, y, size=8, colour=LAMPLIGHT):
    return [glow(x, y, size * 4.5, colour), flat(oval(x, y, size, size * 1.2), mix(colour, WHITE, 0.5))]


def garland(left, right, sag, count=7):
    """Lanterns on a string across the picture, from the height `left` to `right`."""
    colours = (LAMPLIGHT, "#FF9A7A", "#8FE6D0")
    shares = [(index + 0.5) / count for index in range(count)]
    lights = [
        light(WIDTH * share, left + (right - left) * share + 2 * sag * share * (1 - share) + 14, 11, colours[index % 3])
        for index, share in enumerate(shares)
    ]
    return [line(f"M0 {left}Q{WIDTH // 2} {(left + right) // 2 + sag} {WIDTH} {right}", "#2E2458", 3), lights]


def fireflies(seed, top, bottom, count=16, colour=LAMPLIGHT):
    chance = random.Random(seed)
    return [
        light(chance.randrange(WIDTH), chance.randrange(top, bottom), chance.choice((2, 2, 3, 4)), colour)
        for _ in range(count)
    ]


def rays(x, y, opacity, count=14):
    ray = flat(f"M{x} {y}l-130 -1200h260Z", STARLIGHT)
    return faint(opacity, [turned(360 * index / count, x, y, ray) for index in range(count)])


def joints(top):
    """The path of those between boards or paving that run towards the viewer."""
    return "".join(f"M{320 + step * 60} {top}L{320 + step * 190} {HEIGHT}" for step in range(-5, 6))


def floor(top, colours):
    return [
        flat(box(0, top, WIDTH, HEIGHT - top), colours),
        line(joints(top), "#2B1F4D", 3, 0.25),
        line(f"M0 {top}H{WIDTH}", mix(colours[0], WHITE, 0.3), 5),
    ]
