"""What the places are built from. Far things are pale and pink, near ones dark violet; nothing here has an outline."""

import random

from .draw import box, faint, flat, glow, line, mirrored, oval, place, sparkle, turned
from .palette import LAMPLIGHT, SHADOW, STARLIGHT, WHITE, mix

WIDTH, HEIGHT = 640, 1136
WHOLE = box(0, 0, WIDTH, HEIGHT)
DUSK = ("#262463", "#53459B", "#A865A6", "#FFB48C", "#FFE6BE")
LATE = ("#17153F", "#2E2A70", "#5C4599", "#B06CA8", "#F5A08C")
STORM = ("#1A1433", "#3A2459", "#7A3566", "#D9605C", "#F5A070")
CLOUD_SEA = (("#FFE3C4", "#F7B3A2"), ("#FFC9B4", "#D78BAF"), ("#C98FC4", "#8F68B4"), ("#8F7AC9", "#54468F"))
SILHOUETTE = "#4A3578"


def sky(colours=DUSK, seed=1, stars=70, down_to=480):
    chance = random.Random(seed)
    dots = "".join(
        oval(chance.randrange(WIDTH), chance.randrange(down_to), chance.choice((1, 1, 1.5, 2))) for _ in range(stars)
    )
    bright = [sparkle(chance.randrange(WIDTH), chance.randrange(down_to), chance.randrange(5, 10)) for _ in range(7)]
    return [flat(WHOLE, colours), flat(dots, "#FFF4D6", 0.85), bright]


def moon(x=150, y=230, scale=1):
    craters = oval(-28, -24, 14) + oval(36, 32, 20) + oval(28, -40, 8)
    return place(
        x,
        y,
        faint(0.6, glow(0, 0, 230, "#FFE9C0")),
        flat(oval(0, 0, 86), (WHITE, "#FFF4D2", "#FFE0A0")),
        flat(craters, "#F4D9A0", 0.6),
        scale=scale,
    )


def streaks(y):
    return flat(box(300, y, 300, 14, 7) + box(380, y + 24, 280, 10, 5) + box(-20, y + 120, 220, 12, 6), WHITE, 0.16)


def falling_star(x, y, tail):
    return [line(f"M{x + tail} {y - tail}L{x} {y}", STARLIGHT, 3, 0.5), light(x, y, 6)]


def billow(x, y, radius, light, body):
    """A round head of cloud or leaves, lit from the upper left."""
    return [flat(oval(x, y, radius), light), flat(oval(x + 3, y + 8, radius), body)]


def cloud_bank(y, colours, size=50):
    """Three rows of heads; the lower, the larger and fainter."""
    chance = random.Random(y)
    light, base = colours
    rows = []
    for drop, growth, edge, body in ((0, 1, 0, 0.55), (0.9, 1.25, 0.35, 0.8), (2.1, 1.7, 0.65, 1)):
        heads, x = [], -20
        while x < WIDTH + size:
            radius = round(size * growth * chance.uniform(0.7, 1.3))
            middle = y + drop * size + chance.randint(-12, 12)
            heads.append(billow(x, middle, radius, mix(light, base, edge), mix(light, base, body)))
            x += round(radius * 1.3)
        chance.shuffle(heads)
        rows.append(heads)
    return [rows, flat(box(0, y + 2.4 * size, WIDTH, HEIGHT), base)]


def cloud_sea(top, banks=CLOUD_SEA):
    step = (HEIGHT - top) // len(banks)
    return [cloud_bank(top + index * step, colours, 46 + 10 * index) for index, colours in enumerate(banks)]


def hill(left, right, rise, colour):
    """From the height `left` at one edge to `right` at the other."""
    crest = f"M0 {left}C200 {left - rise} 420 {right - rise} {WIDTH} {right}"
    fold = f"M0 {left + 90}C160 {left - rise + 30} 300 {right + 20} {WIDTH} {right + 130}V{HEIGHT}H0Z"
    return [
        flat(f"{crest}V{HEIGHT}H0Z", (mix(colour, LAMPLIGHT, 0.16), mix(colour, SILHOUETTE, 0.5))),
        flat(fold, SILHOUETTE, 0.16),
        line(crest, mix(colour, "#FFE3C4", 0.5), 6),
    ]


def house(x, y, scale=1, wall=SILHOUETTE, roof="#D9607A"):
    """Stands on the point given."""
    return place(
        x,
        y,
        flat(box(-30, -46, 60, 50), wall),
        flat(box(12, -84, 10, 26), wall),
        flat("M-40 -42L0 -82L40 -42Z", roof),
        flat("M0 -82L40 -42H30V4H18V-42Z", SHADOW, 0.2),
        faint(0.6, glow(0, -22, 44)),
        flat(box(-19, -32, 13, 16, 3) + box(5, -32, 14, 32, 5), LAMPLIGHT),
        scale=scale,
    )


def tower(x, y, scale=1, wall=SILHOUETTE, roof="#6FB58F"):
    return place(
        x,
        y,
        flat(box(-16, -104, 32, 108), wall),
        flat("M-24 -100L0 -146L24 -100Z", roof),
        flat("M0 -146L24 -100H16V4H6V-100Z", SHADOW, 0.2),
        glow(0, -80, 36),
        flat(box(-6, -90, 12, 18, 5) + box(-6, -52, 12, 18, 5), LAMPLIGHT),
        scale=scale,
    )


def island(x, y, scale=1, haze=0, *things):
    """Its lawn is at the point given. `haze` from 0 to 1 moves it into the distance."""
    rock = "M-96 0L-70 36L-52 30L-36 66L-18 54L0 108L20 58L40 70L56 32L74 38L96 0Z"
    lawn = "M-100 0Q-60 -12 0 -10T100 0Q80 18 48 12Q20 22 -10 12Q-60 22 -100 0Z"
    wall = mix("#5A3F86", "#B77BB0", haze)
    town = [
        house(-40, -4, 0.55, wall, mix("#D9607A", wall, haze)),
        tower(2, -4, 0.65, wall, mix("#6FB58F", wall, haze)),
        house(42, -4, 0.45, wall, mix("#E9A06A", wall, haze)),
    ]
    cliffs = "M96 0L74 38L56 32L40 70L20 58L0 108L6 40L30 24L44 8ZM-70 36L-52 30L-36 66L-30 26Z"
    grass = mix("#6FB58F", "#C98FC4", haze)
    return place(
        x,
        y,
        flat(rock, (mix(wall, WHITE, 0.16), wall)),
        flat(cliffs, SHADOW, 0.22 * (1 - haze)),
        things or town,
        flat(lawn, (mix(grass, LAMPLIGHT, 0.35), grass)),
        scale=scale,
    )


def ship(x, y, scale=1):
    return place(
        x,
        y,
        line("M0 -4V-88", "#5B3170", 4),
        flat("M6 -82Q50 -50 8 -12ZM-6 -74Q-40 -46 -6 -12Z", "#FFF2DC"),
        flat("M2 -90L22 -85L2 -80Z", "#FF7A59"),
        flat("M-44 -4Q0 4 50 -6Q40 26 24 26H-24Q-38 20 -44 -4Z", "#5B3170"),
        flat(oval(-12, 12, 3) + oval(2, 12, 3) + oval(16, 12, 3), LAMPLIGHT),
        light(-40, -14, 5),
        scale=scale,
    )


def light(x, y, size=8, colour=LAMPLIGHT):
    return [glow(x, y, size * 4.5, colour), flat(oval(x, y, size, size * 1.2), mix(colour, WHITE, 0.5))]


def lamp_post(x, y, scale=1):
    return place(
        x,
        y,
        line("M0 0V-150Q0 -176 30 -170V-158", "#2E2458", 7),
        light(30, -138, 13),
        flat("M14 -150L30 -164L46 -150Z", "#2E2458"),
        scale=scale,
    )


def garland(left, right, sag, count=7):
    """Lanterns on a string across the picture, from the height `left` to `right`."""
    colours = (LAMPLIGHT, "#FF9A7A", "#8FE6D0")
    shares = [(index + 0.5) / count for index in range(count)]
    lights = [
        light(WIDTH * share, left + (right - left) * share + 2 * sag * share * (1 - share) + 14, 11, colours[index % 3])
        for index, share in enumerate(shares)
    ]
    return [line(f"M0 {left}Q{WIDTH // 2} {(left + right) // 2 + sag} {WIDTH} {right}", "#2E2458", 3), lights]


def tree(x, y, scale=1, colour="#3F7A78"):
    return place(
        x,
        y,
        flat("M-8 0Q-3 -30 -5 -50H5Q4 -30 10 0Z", "#3A2B5E"),
        [
            billow(left, top, radius, mix(colour, LAMPLIGHT, 0.32), (colour, mix(colour, SILHOUETTE, 0.45)))
            for left, top, radius in ((0, -96, 34), (-30, -68, 26), (30, -66, 26), (0, -62, 26))
        ],
        scale=scale,
    )


def sheep(x, y, scale=1):
    return place(
        x,
        y,
        line("M-12 0V-14M12 0V-14", "#3A2B5E", 5),
        flat(oval(-14, -24, 15) + oval(12, -24, 15) + oval(0, -32, 16), "#FFF2E6"),
        flat(oval(-28, -28, 10, 8), "#3A2B5E"),
        scale=scale,
    )


def stall(x, y, scale, colour):
    stripes = [
        flat(f"M{left * 0.8:g} -150h25.6L{left + 32} -104a16 14 0 0 1 -32 0Z", "#FFF2DC" if index % 2 else colour)
        for index, left in enumerate(range(-80, 80, 32))
    ]
    wares = [
        flat(oval(left, -50, 11), ware)
        for left, ware in ((-44, "#FF8A66"), (-16, "#FFE08A"), (14, "#7FE3E6"), (44, "#FFB3CB"))
    ]
    return place(
        x,
        y,
        flat(box(-70, -110, 140, 110), "#33265E"),
        glow(0, -76, 76),
        mirrored(0, line("M-70 0V-110", "#7E4A2A", 7)),
        wares,
        flat(box(-76, -44, 152, 44, 4), ("#B5744F", "#6E3C3A")),
        stripes,
        scale=scale,
    )


def fireflies(seed, top, bottom, count=16, colour=LAMPLIGHT):
    chance = random.Random(seed)
    return [
        light(chance.randrange(WIDTH), chance.randrange(top, bottom), chance.choice((2, 2, 3, 4)), colour)
        for _ in range(count)
    ]


def rays(x, y, opacity, count=14):
    ray = flat(f"M{x} {y}l-130 -1200h260Z", STARLIGHT)
    return faint(opacity, [turned(360 * index / count, x, y, ray) for index in range(count)])


def floor(top, colours):
    """Boards or paving that run towards the viewer."""
    joints = "".join(f"M{320 + step * 60} {top}L{320 + step * 190} {HEIGHT}" for step in range(-5, 6))
    return [
        flat(box(0, top, WIDTH, HEIGHT - top), colours),
        line(joints, "#2B1F4D", 3, 0.25),
        line(f"M0 {top}H{WIDTH}", mix(colours[0], WHITE, 0.3), 5),
    ]


def arch(x, y, width, height):
    """The path of a window or door with a round top."""
    return f"M{x} {y + height}V{y + width / 2:g}a{width / 2:g} {width / 2:g} 0 0 1 {width} 0V{y + height}Z"
