"""The expedition map: its chart, the eight islands on it, and the cloud ship."""

from .draw import box, clipped, document, faint, flat, glow, lantern, line, place
from .palette import BRASS, DEEP_INK
from .landmarks import fluke, oven, standing_stone, walking_lighthouse
from .village import bush, house, island, lamp_post, sheep, ship, stall, tower, tree
from .voyage import cloud_row, route

WIDTH, HEIGHT = 624, 772

# As the page's template has them: from the middle, upwards.
MARKERS = ((-216, -77), (-94, 179), (31, -32), (223, 54), (192, 248), (-202, 293), (3, -296), (209, -254))
LEGS = ((0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (2, 6), (6, 7))

WALL = "#F2E2C4"

SIGHTS = {
    "1": lambda: [tree(-56, -2, 0.6, "#4FA07A"), sheep(0, -8, 0.9), sheep(52, -4, 0.65)],
    "2": lambda: [standing_stone(x, -4, scale) for x, scale in ((-58, 0.3), (-22, 0.4), (22, 0.4), (58, 0.3))],
    "3": lambda: [fluke(0, 0), house(58, -4, 0.4, WALL), bush(-58, -2, 0.5)],
    "4": lambda: [house(-26, -4, 0.95, WALL, "#E9A06A"), stall(50, -4, 0.36, "#D9607A")],
    "5": lambda: [house(-56, -4, 0.4, WALL), walking_lighthouse(4, -2, 0.3)],
    "6": lambda: [
        house(-46, -4, 0.6, "#BFE8F2", "#6FA8E0"),
        house(8, -4, 0.8, "#D8F2F6", "#8F8FE8"),
        lamp_post(62, -4, 0.4),
    ],
    "7": lambda: [oven(-14, -4, 0.56, is_lit=True), oven(56, -4, 0.3, is_lit=True)],
    "8": lambda: [
        faint(0.8, glow(0, -60, 56)),
        tower(0, -4, 0.78, "#FFFFFF", "#E8C060"),
        lantern(-52, -44, 0.4),
        lantern(52, -44, 0.4),
    ],
}


def isle(number):
    return document(170, 170, island(85, 90, 0.7, 0, *SIGHTS[number](), seed=int(number)))


def cloud_ship():
    return document(200, 200, ship(96, 124, 1.12))


def chart():
    inside = box(3, 3, WIDTH - 6, HEIGHT - 6, 18)
    points = [(WIDTH / 2 + x, HEIGHT / 2 - y) for x, y in MARKERS]

    def leg(start, end):
        bend = ((start[0] + end[0]) / 2 + 20, (start[1] + end[1]) / 2 - 50)
        return faint(0.7, route(start, bend, end))

    sea = [
        flat(inside, ("#FFD9B8", "#EFA5A8")),
        place(0, 0, [cloud_row(y) for y in range(40, 1900, 150)], scale=0.45),
        [leg(points[start], points[end]) for start, end in LEGS],
    ]
    return document(WIDTH, HEIGHT, clipped(inside, sea), line(inside, DEEP_INK, 6), line(inside, BRASS, 3), density=1.5)
