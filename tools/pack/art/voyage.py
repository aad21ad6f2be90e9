"""The pictures of the quest menus: the world map, its chapters, and the tiles of the quest top."""

import random

from .banners import fitted, spotlit
from .draw import (
    blended,
    box,
    clipped,
    document,
    fading_sideways,
    faint,
    flat,
    gem,
    glow,
    label,
    line,
    mirrored,
    oval,
    place,
    shape,
    sideways,
    sparkle,
    spikes,
)
from .landmarks import dough, lighthouse, oven, umbrella, weathercock, whale
from .palette import BRASS, CREAM, DEEP_INK, ELEMENTS, GOLD, LAMPLIGHT, NIGHT, STARLIGHT, WHITE, mix
from .places import panorama, view
from .scenery import CLOUD_SEA, falling_star, heap, light
from .village import arch, house, island, lamp_post, sheep, ship, tower, tree

WIDTH, HEIGHT = 1400, 2000

# Where a map's islands lie, one for each chapter; QuestChapterData brings these points to the middle of the screen.
# The last is the next map's first.
FIRST, SECOND, THIRD, LAST = (470, 1240), (930, 1090), (470, 830), (980, 575)
NIGHT_SEA = (("#6F5FB0", "#4A3F8A"), ("#6F5FB0", "#4A3F8A"), ("#5B4C9C", "#352B72"), ("#463A86", "#241C55"))
LEGS = ((FIRST, (720, 1330), SECOND), (SECOND, (760, 860), THIRD), (THIRD, (660, 560), LAST))


def world_map():
    """The way from the home of the lantern bearers to the edge of the known sea."""
    distant = ((190, 520, 0.7), (1250, 860, 0.65), (1240, 1380, 0.75), (170, 1060, 0.55), (660, 330, 0.6))
    return _sea_map(distant, _home, _market, _library, _weathercocks)


def north_map():
    """From there to the port of the falling stars."""
    distant = ((1240, 880, 0.6), (200, 420, 0.85), (140, 1130, 0.55), (1230, 1330, 0.7), (640, 1610, 0.9))
    return _sea_map(distant, _weathercocks, _rain_tower, _ovens, _harbour)


def _sea_map(distant, *sights):
    stops = (FIRST, SECOND, THIRD, LAST)
    return _chart(
        WIDTH,
        HEIGHT,
        flat(box(0, 0, WIDTH, HEIGHT), ("#FFD9B8", "#EFA5A8", "#B77BB0", "#7A5CAE", "#54468F")),
        [cloud_row(y) for y in range(40, HEIGHT + 100, 115)],
        [island(x, y, scale, 0.55) for x, y, scale in distant],
        [faint(0.55, glow(x, y - 40, 290)) for x, y in stops],
        [route(*leg) for leg in LEGS],
        [sight(*stop) for sight, stop in reversed(list(zip(sights, stops)))],
        ship(735, 1250, 0.8),
        ship(640, 600, 0.6),
        _compass(230, 1490),
    )


def harbour_map():
    """The port of chapter 7, where no sun reaches and the stars come down."""
    chance = random.Random(7)
    spots = [(chance.randrange(5, 995), chance.randrange(900), chance.choice((1, 1.5, 2.5))) for _ in range(150)]
    dots = "".join(oval(*spot) for spot in spots)
    falling = [(chance.randrange(60, 860), chance.randrange(60, 620), chance.randrange(40, 130)) for _ in range(16)]
    return _chart(
        1000,
        1500,
        flat(box(0, 0, 1000, 1500), ("#120F3C", "#2A2363", "#54468F", "#8F68B4")),
        flat(dots, STARLIGHT, 0.8),
        [falling_star(*each) for each in falling],
        [cloud_row(y, NIGHT_SEA) for y in range(760, 1600, 115)],
        [island(x, y, scale, 0.45) for x, y, scale in ((150, 800, 0.7), (860, 760, 0.8), (170, 1180, 0.9))],
        faint(0.6, glow(500, 800, 380)),
        place(470, 820, _harbour(0, 0), scale=1.7),
        [ship(*each) for each in ((250, 1010, 1), (640, 1120, 1.2), (860, 1010, 0.8))],
    )


def _chart(width, height, *pieces):
    """Its sides melt into the night sky behind it, which a wide window shows."""
    return document(width, height, fading_sideways(width, height, *pieces), density=1)


def cloud_row(y, sea=CLOUD_SEA):
    chance = random.Random(y)
    depth = min(y / HEIGHT, 0.999) * (len(sea) - 1)
    near, far = sea[int(depth) + 1], sea[int(depth)]
    light, base = (mix(one, other, depth % 1) for one, other in zip(far, near))
    heaps, x = [], -chance.randrange(60)
    while x < WIDTH + 60:
        across, high = chance.randint(60, 170), chance.randint(36, 74)
        heaps.append((y + chance.randint(10, 70), x, across, high))
        x += across
    colours = (mix(light, base, 0.3), base)
    return [
        flat(box(0, y + 70, WIDTH, 200), base),
        [heap(chance, x, foot, *size, colours) for foot, x, *size in sorted(heaps)],
    ]


def route(start, bend, end):
    def at(share):
        return [
            (1 - share) ** 2 * a + 2 * share * (1 - share) * b + share**2 * c for a, b, c in zip(start, bend, end)
        ]

    path = "M{} {}Q{} {} {} {}".format(*start, *bend, *end)
    return [
        line(path, DEEP_INK, 9, 0.25),
        line(path, STARLIGHT, 3, 0.8),
        [light(*at(step / 14), 7) for step in range(15)],
    ]


def _home(x, y):
    stones = [flat(f"M{left} -2l2 -24l5 -4l5 5l1 23Z", "#CFC7EA") for left in (52, 68, 82)]
    village = [
        tree(-82, -2, 0.32),
        house(-50, -4, 0.55, "#7A5CAE"),
        tower(-8, -4, 0.62, "#7A5CAE"),
        house(26, -4, 0.42, "#7A5CAE", "#E9A06A"),
        faint(0.7, glow(72, -14, 34, "#7FE3E6")),
        stones,
    ]
    return [island(x, y, 1.9, 0, village), sheep(x - 50, y + 14, 0.55), sheep(x + 40, y + 12, 0.45)]


def _market(x, y):
    return whale(x - 8, y + 118, 0.6)


def _library(x, y):
    windows = "".join(arch(left, -46, 11, 26) for left in (-52, -32, 21, 41)) + arch(-11, -40, 22, 38)
    hall = [
        flat(box(-62, -58, 124, 58), "#54468F"),
        flat("M-30 -58a30 34 0 0 1 60 0ZM-70 -56L-58 -68H58L70 -56Z", "#8FB8FF"),
        faint(0.7, glow(0, -30, 74)),
        flat(windows, LAMPLIGHT),
        sparkle(0, -102, 10),
        mirrored(0, lamp_post(-84, -2, 0.26)),
    ]
    return island(x, y, 1.8, 0.2, hall)


def _weathercocks(x, y):
    """It turns with the wind."""
    village = [
        house(-68, -4, 0.55, "#7A5CAE", "#5C8FD0"),
        weathercock(-68, -48, 0.26),
        tower(-26, -4, 0.64, "#7A5CAE", "#E0566A"),
        weathercock(-26, -94, 0.34, bow=40),
        house(42, -4, 0.6, "#7A5CAE", "#E9A06A"),
        weathercock(42, -52, 0.26),
    ]
    gusts = "M-210 -60Q-110 -104 0 -66T210 -84M-190 30Q-80 78 40 40T200 20"
    return [island(x, y, 1.8, 0, village), place(x, y, line(gusts, WHITE, 5, 0.6))]


def _rain_tower(x, y):
    """Below the one cloud that never passes."""
    storeys = [
        [
            flat(box(-across, -top, 2 * across, 40), "#54468F"),
            flat("".join(arch(left, 12 - top, 8, 16) for left in range(5 - across, across - 8, 16)), LAMPLIGHT),
            flat(f"M{-across - 12} {4 - top}l18 -18H{across - 6}l18 18Z", "#7C8FC8"),
        ]
        for top, across in ((82, 26), (40, 37))
    ]
    waiting = ((-78, "#FF8A66"), (-56, "#7FE3C8"), (58, "#FFD779"))
    cloud = "".join(oval(*puff) for puff in ((-64, -172, 38), (-16, -188, 48), (38, -182, 44), (80, -168, 32)))
    rain = "".join(f"M{left} {-130 + left * 37 % 40}l-10 46" for left in range(-100, 110, 22))
    return [
        island(x, y, 1.8, 0, storeys, [umbrella(left, -2, 0.22, colour) for left, colour in waiting]),
        place(x, y, line(rain, WHITE, 4, 0.6), flat(cloud, ("#8F93CE", "#4A4E90"))),
    ]


def _ovens(x, y):
    bakery = [
        dough(-44, -52, 0.55),
        place(-44, -46, house(0, 0, 0.6, "#7A5CAE", "#E9A06A"), turn=-7),
        oven(26, -2, 0.5),
        oven(68, -5, 0.26),
    ]
    return island(x, y, 1.8, 0, bakery)


def _harbour(x, y):
    quay = [lighthouse(-44, -4, 0.4), house(4, -4, 0.5, "#7A5CAE", "#5C8FD0"), house(44, -4, 0.42, "#7A5CAE")]
    stars = [
        [line(f"M{x + right + 60} {y - up - 60}l-60 60", STARLIGHT, 3, 0.6), light(x + right, y - up, 7)]
        for right, up in ((20, 190), (120, 150), (180, 230))
    ]
    return [stars, island(x, y, 1.8, 0, quay), ship(x + 220, y + 20, 0.9)]


def _compass(x, y):
    rose = [line(oval(0, 0, 50), STARLIGHT, 3), place(0, 0, flat(spikes(0, 0, 46, 10, 4), LAMPLIGHT), turn=45)]
    return faint(0.7, place(x, y, rose, flat(spikes(0, 0, 74, 14, 4), STARLIGHT)))


def map_frame():
    """Darkens the top and the bottom, where the words stand."""
    shade = [flat(box(0, 0, 64, depth), DEEP_INK, 0.022) for depth in range(4, 160, 4)]
    return document(64, 400, shade, place(64, 400, shade, turn=180), density=1)


def chapter_banner(number, title, where, figure, middle):
    """`middle` is the height about which the place is shown."""
    inside = box(3, 3, 576, 162, 16)
    scene = [
        panorama(where, 582, 168, middle),
        blended("screen", flat(spikes(460, 100, 700, 60, 14), "#A8703C", 0.34)),
        flat(box(0, 0, 440, 168), sideways(f"{DEEP_INK}C8", f"{DEEP_INK}90", f"{DEEP_INK}00")),
        glow(460, 100, 170),
        fitted(figure, 350, -12, 220),
    ]
    words = [
        label(26, 58, f"第{number}章", 28, anchor="start"),
        label(24, 126, title, min(38, 312 / len(title)), (STARLIGHT, GOLD[0]), anchor="start"),
    ]
    return document(
        582, 168, clipped(inside, scene), words, line(inside, DEEP_INK, 6), line(inside, BRASS, 3), density=1.5
    )


def chapter_number(number):
    return document(
        220,
        56,
        shape("M26 4H194L216 28L194 52H26L4 28Z", BRASS, 2),
        shape("M29 9H191L208 28L191 47H29L12 28Z", NIGHT, 1),
        mirrored(110, gem(30, 28, 11, CREAM)),
        label(110, 38, f"第{number}章", 28),
    )


def chapter_story(title):
    rule = [line("M60 76H500", DEEP_INK, 6), line("M60 76H500", GOLD[0], 2), sparkle(280, 76, 12, WHITE)]
    return document(560, 88, label(280, 54, title, 48, (WHITE, STARLIGHT, GOLD[0])), rule, density=1.5)


def tile(width, height, where, element, figure):
    """A place, tinted by an element, with the picture `figure` on the right. The template adds edge and words."""
    side = min(height * 1.05, width * 0.8)
    tint = ELEMENTS[element]
    return document(
        width,
        height,
        spotlit(view(where, width, height, 620), box(0, 0, width, height), width - side / 2, height / 2, tint),
        fitted(figure, width - side * 1.02, (height - side) / 2 + 4, side),
        density=1.5,
    )
