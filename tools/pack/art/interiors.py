"""Rooms: a hearth for eggs, the shop and the library."""

import random

from .draw import blended, box, clipped, faint, flat, glow, line, mirrored, oval, place, sideways, sparkle, spikes
from .landmarks import book, egg
from .palette import BRASS, JEWEL_TONES, LAMPLIGHT, WHITE, mix
from .scenery import CLOUD_SEA, WHOLE, WIDTH, cloud_bank, fireflies, floor, garland, light, moon, shine, sky, sunset
from .village import arch, cat, gulls, island, shaded, ship, sky_lanterns


def window(x, y, width, height):
    """Looks out over the sea of clouds, whose light falls in."""
    opening = arch(x, y, width, height)
    view = [sky(seed=8), sunset(320), moon(190, 300, 1.1), cloud_bank(760, CLOUD_SEA[0], 60), island(400, 700, 1.7)]
    view += [ship(180, 900, 1.6), cloud_bank(920, CLOUD_SEA[1], 70), cloud_bank(1060, CLOUD_SEA[2], 80)]
    bars = f"M{x + width / 2:g} {y}v{height}M{x} {y + height * 0.45:g}h{width}M{x} {y + height * 0.72:g}h{width}"
    return [
        flat(arch(x - 16, y - 16, width + 32, height + 24), ("#8A6FB4", "#4A3578")),
        clipped(opening, place(x - 20, y - 20, view, scale=height / 1000)),
        line(bars, "#4A3578", 5),
        line(opening, BRASS, 7),
        flat(box(x - 24, y + height, width + 48, 14, 4), ("#E0A670", "#8A5470")),
    ]


def _beams(x, y, width, height, opacity=0.3):
    """Evening light through a window, down to the floor."""
    beam = f"M{x} {y}H{x + width}L{x + width * 2.1:g} {y + height}H{x + width * 0.5:g}Z"
    return blended("screen", flat(beam, ("#FFB08A00", "#FFB08A", "#FFB08A00"), opacity))


def _shelves(x, tops, width, fill):
    height = tops[-1] - tops[0] + 130
    return [
        flat(box(x - 14, tops[0] - 118, width + 28, height + 8, 8), sideways("#8A5A70", "#5A3456", "#3A2350")),
        flat(box(x - 2, tops[0] - 106, width + 4, height - 12, 4), ("#2A1B48", "#3A2558")),
        [
            [fill(x, y, width), flat(box(x - 8, y, width + 16, 13, 2), ("#E8A674", "#9A5A50")), _underside(x, y, width)]
            for y in tops
        ],
    ]


def _underside(x, y, width):
    return flat(box(x - 2, y + 13, width + 4, 16), ("#0E0B2699", "#0E0B2600"))


def _bottles(x, y, width):
    chance = random.Random(x + y)
    forms = (
        "M-6 -62H6V-44A23 23 0 1 1 -6 -44Z",
        "M-6 -78H6V-56L15 -46V0H-15V-46L-6 -56Z",
        spikes(0, -26, 28, 14, 5),
        "M-20 -46Q0 -56 20 -46L15 0H-15Z",
    )
    wares = []
    for left in range(x + 28, x + width, 38):
        colour = chance.choice(JEWEL_TONES)
        glint = line("M-9 -32Q-10 -20 -7 -10", WHITE, 3, 0.8)
        ware = flat(chance.choice(forms), (mix(colour, WHITE, 0.55), mix(colour, WHITE, 0.3), colour))
        wares.append(place(left, y, faint(0.5, glow(0, -24, 46, colour)), ware, glint, scale=chance.uniform(0.7, 0.95)))
    return wares


def _books(x, y, width):
    chance = random.Random(x + y)
    spines, left = [], x
    while left < x + width - 20:
        thick, height = chance.choice((14, 19, 24)), chance.randint(56, 92)
        colour = mix(chance.choice(JEWEL_TONES), "#4A3578", chance.uniform(0.25, 0.6))
        if chance.random() < 0.12:
            left += thick
            continue
        spines += [
            flat(box(left, y - height, thick, height, 2), sideways(mix(colour, WHITE, 0.25), colour, shaded(colour))),
            flat(box(left + 2, y - height + 12, thick - 4, 4) + box(left + 2, y - 16, thick - 4, 3), LAMPLIGHT, 0.85),
        ]
        left += thick + 1
    return spines


def bookcase():
    """One of the library's, standing on the origin."""
    return place(-50, -14, _shelves(0, (-270, -180, -90, 0), 180, _books), scale=0.56)


def shop():
    counter = [
        flat(box(0, 812, WIDTH, 330), ("#A8606A", "#5A2F50", "#2E1F45")),
        [flat(box(x, 846, 176, 200, 10), ("#7A4258", "#4A2848")) for x in (30, 232, 434)],
        [line(box(x, 846, 176, 200, 10), "#E9BE68", 3, 0.6) for x in (30, 232, 434)],
        [sparkle(x, 946, 22, "#E9BE68") for x in (118, 320, 522)],
        flat(box(0, 780, WIDTH, 38), ("#FFC894", "#C07A54", "#8A4A48")),
        line(f"M0 782H{WIDTH}", "#FFE6C0", 3, 0.8),
    ]
    scales = [
        line("M0 0V-86M-44 -78L44 -92", "#C08A3C", 5),
        flat("M-62 -44H-26Q-44 -24 -62 -44ZM26 -58H62Q44 -38 26 -58Z", BRASS),
        line("M-44 -78L-62 -44M-44 -78L-26 -44M44 -92L26 -58M44 -92L62 -58", "#C08A3C", 1.5),
        flat("M-24 0Q0 -18 24 0Z", BRASS),
        light(44, -64, 6),
    ]
    return [
        flat(WHOLE, ("#2E2260", "#6A4688", "#A8607A")),
        line("".join(f"M{x} 0V790" for x in range(0, WIDTH, 46)), "#1F1848", 3, 0.3),
        window(230, 240, 180, 380),
        _beams(230, 300, 180, 520),
        [_shelves(x, (330, 460, 590, 720), 170, _bottles) for x in (20, 450)],
        shine(320, 760, 380, 120, "#D9804A", 0.7),
        counter,
        cat(250, 784, 0.95),
        place(410, 782, scales, scale=0.9),
        garland(90, 90, 110),
        fireflies(4, 300, 760, 10),
    ]


def library():
    runner = "M262 826H378L500 1136H140Z"
    ladder = "M470 330L424 850M496 330L450 850" + "".join(f"M{470 - n * 4.6:g} {382 + 52 * n}h26" for n in range(9))
    return [
        flat(WHOLE, ("#1B1848", "#4A3A88", "#7A5090")),
        window(215, 190, 210, 540),
        floor(830, ("#7A5CA0", "#2A2058")),
        _beams(215, 260, 210, 860, 0.45),
        [_shelves(x, range(90, 830, 122), 170, _books) for x in (10, 460)],
        line(ladder, "#2E1F45", 9),
        line(ladder, "#D9966A", 5),
        flat(runner, ("#E0607A", "#A83A60", "#5A2048")),
        line("M274 830L160 1136M366 830L480 1136", "#FFD98A", 4, 0.8),
        [book(*each) for each in ((262, 690, -14), (392, 592, 18), (320, 128, 6, 0.8), (226, 470, -8, 0.6))],
        [light(x, 806, 8) for x in (198, 442)],
        cat(240, 872, 1.1),
        fireflies(12, 200, 900, 22),
    ]


def hearth():
    """Where eggs are kept warm and friends grow."""
    column = [
        flat(box(16, 0, 62, 800), sideways("#B79AD8", "#6B4E96", "#2E2460")),
        [flat(box(x, 0, 5, 800), "#2A2058", 0.4) for x in (30, 46, 62)],
        flat(box(4, 766, 86, 40, 6), ("#C8A8E0", "#5A3F86")),
        flat(box(6, 180, 82, 22, 6), ("#C8A8E0", "#5A3F86")),
        flat("M0 0H70Q96 90 84 190Q40 250 0 260Z", sideways("#B8405E", "#7A2450")),
        line("M30 0Q46 130 30 246M56 0Q74 110 62 226", "#4A1638", 5, 0.5),
        line("M84 190Q40 250 0 260", "#E9BE68", 6),
    ]
    fire = "M-52 0C-76 -44 -30 -62 -40 -112C-12 -96 -10 -70 0 -62C2 -96 20 -116 14 -156C48 -122 36 -86 48 -70C56 -78 56 -90 54 -98C84 -60 70 -20 50 0Z"
    bowl = [
        flat(oval(0, 50, 216, 58), "#2A2058"),
        flat(oval(0, 34, 216, 54), ("#D0B0E8", "#7A5CAE", "#54428F")),
        line(oval(0, 34, 178, 40), LAMPLIGHT, 4, 0.9),
        [sparkle(x, y, 10, LAMPLIGHT) for x, y in ((-196, 36), (196, 36), (0, 80))],
        flat("M-86 -8H86Q74 44 0 46T-86 -8Z", ("#FFE6A8", "#C88A3C", "#7A4A3A")),
        flat(oval(0, -8, 86, 18), "#5A2F40"),
    ]
    return [
        sky(seed=4),
        sunset(320, 720),
        moon(256, 196, 0.55),
        cloud_bank(700, CLOUD_SEA[0], 40),
        island(152, 580, 0.56, 0.1),
        island(464, 556, 0.3, 0.6),
        gulls((448, 620, 0.4), (474, 610, 0.3)),
        sky_lanterns((116, 474, 0.3), (204, 500, 0.22), (530, 500, 0.34), (510, 600, 0.2)),
        ship(496, 690, 0.42),
        cloud_bank(760, CLOUD_SEA[1], 40),
        floor(800, ("#8A6AB4", "#2E2560")),
        mirrored(320, column),
        flat("M0 0H640V150Q320 -40 0 150Z", ("#3A2B70", "#1D1846")),
        line("M0 150Q320 -40 640 150", "#E9BE68", 5),
        garland(190, 190, 130),
        shine(320, 860, 420, 300, "#FF8A4D", 0.8),
        place(320, 860, bowl),
        place(320, 858, flat(fire, ("#FF8A4D", "#FF6A4D")), scale=1.15),
        place(320, 860, flat(fire, ("#FFF6CE", "#FFC24A", "#FF9A3C")), scale=0.8),
        glow(320, 800, 150, "#FFD98A"),
        egg(104, 950, "#FFC93F"),
        egg(184, 978, "#8FB8FF"),
        egg(536, 960, "#FF9FC4"),
        egg(456, 984, "#7FE3C8"),
        fireflies(4, 440, 900, 22),
    ]
