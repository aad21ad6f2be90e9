"""硝子の地下街, the town under the stone ring: houses that never saw the sky, and every window is a memory."""

import random

from .draw import box, clipped, document, faint, flat, glow, line, oval, reflected, sideways, sparkle
from .palette import BRASS, JEWEL_TONES, WHITE, mix
from .scenery import HEIGHT, WHOLE, WIDTH, fireflies, joints, shine
from .village import arch, shaded, walker

GLOW = "#8FE6F0"
TERRACE = 190
# The air from top to bottom, the walls, and the light that falls on them.
MOODS = [
    (("#0E1030", "#1F3A78", "#2F7A94"), "#2F3F8C", "#8FD8F0"),
    (("#140E30", "#3A2A78", "#4A5AA8"), "#3F3488", "#C9A8FF"),
]
ATTIC = (("#1F0F2A", "#5A2F54", "#8A4A5A"), "#5A2F58", "#FFB48C")


def street():
    gate = [
        flat(arch(206, 448, 228, 360), sideways("#7A9AD8", "#3A4A90", "#1F2460")),
        flat(arch(232, 478, 176, 330), ("#0E0E30", "#1F3A78", "#4FA0C0")),
        line(arch(232, 478, 176, 330), BRASS, 8),
        glow(320, 700, 150, "#7FE3E6"),
        sparkle(320, 690, 40, "#EFFFFF"),
    ]
    town = [_row(430, 26, 0.55), _row(600, 38, 0.3), _row(802, 54, 0)]
    return [
        flat(WHOLE, MOODS[0][0]),
        shine(320, 560, 380, 360, "#3A8FB0", 0.8),
        town,
        gate,
        _ceiling(WIDTH, random.Random(3)),
        flat(box(0, 800, WIDTH, HEIGHT - 800), ("#2A4A88", "#12143C")),
        clipped(box(0, 800, WIDTH, 336), faint(0.32, reflected(800, town[-1], gate))),
        line(joints(800), GLOW, 1.5, 0.25),
        line(f"M0 801H{WIDTH}", "#BFF4FF", 4, 0.6),
        walker(250, 880, 1.1, "#3F6FA8"),
        fireflies(36, 500, 1100, 26, "#7FE3E6"),
    ]


def floor(width, height, places, number, hidden):
    """The map of one floor, with a square at each of the places."""
    air, wall, lamplight = ATTIC if hidden else MOODS[(number - 1) % len(MOODS)]
    chance = random.Random(2 * number + hidden)
    terraces = [
        _terrace(width, base, wall, lamplight, places, chance) for base in range(330, height + TERRACE, TERRACE)
    ]
    motes = [sparkle(chance.randrange(width), chance.randrange(height), chance.uniform(3, 7)) for _ in range(70)]
    return document(
        width,
        height,
        flat(box(0, 0, width, height), air),
        [shine(width / 2, y, width * 0.6, 260, mix(lamplight, "#1F2060", 0.7), 0.7) for y in range(400, height, 600)],
        terraces,
        [_square(x, y, lamplight) for x, y in places],
        faint(0.6, motes),
        _ceiling(width, chance),
        density=1,
    )


def _square(x, y, lamplight):
    return [
        shine(x, y + 20, 150, 90, mix(lamplight, "#1F2060", 0.35)),
        flat(oval(x, y + 38, 82, 27), "#0E0B26", 0.5),
        flat(oval(x, y + 30, 80, 26), ("#5A6CC0", "#2A2F70"), 0.95),
        line(oval(x, y + 30, 80, 26), BRASS, 3),
        line(oval(x, y + 30, 62, 19), lamplight, 2, 0.8),
    ]


def _row(base, size, haze):
    chance, houses, x = random.Random(base), [], -20
    while x < WIDTH:
        across, high = round(size * chance.uniform(2.2, 3)), round(size * chance.uniform(3.6, 5))
        houses.append(_house(x, base, across, high, mix("#3A4A9A", "#141538", haze), "#8FD8F0", chance, haze))
        x += across + chance.randrange(2, 8)
    return houses


def _house(x, base, across, high, wall, lamplight, chance, haze=0, storeys=2):
    top, pane = base - high, 0.34 * across
    roof = f"M{x - 6} {top}L{x + across / 2:g} {top - 0.5 * across:g}L{x + across + 6} {top}Z"
    slope = f"M{x + across / 2:g} {top - 0.5 * across:g}L{x + across + 6} {top}H{x + 0.62 * across:g}Z"
    windows = []
    for storey in range(storeys):
        colour = chance.choice(JEWEL_TONES)
        left, sill = x + (across - pane) / 2, top + pane * (0.5 + 2 * storey)
        bars = f"M{left + pane / 2:g} {sill:g}v{1.6 * pane:g}M{left:g} {sill + 0.85 * pane:g}h{pane:g}"
        windows += [
            faint(1 - haze, glow(left + pane / 2, sill + 0.8 * pane, 1.7 * pane, colour)),
            faint(1 - 0.5 * haze, flat(arch(left, sill, pane, 1.6 * pane), ("#FFFBE8", colour))),
            line(bars, shaded(wall), pane / 12),
        ]
    return [
        flat(box(x, top, across, high), sideways(mix(wall, lamplight, 0.28), wall, shaded(wall))),
        flat(roof, (mix(wall, lamplight, 0.42), shaded(wall, 0.2))),
        flat(slope, shaded(wall, 0.7), 0.5),
        windows,
    ]


def _terrace(width, base, wall, lamplight, places, chance):
    houses, x = [], -chance.randrange(60)
    while x < width:
        across, high = chance.randrange(70, 104), chance.randrange(92, 136)
        is_behind_icon = any(abs(x + across / 2 - px) < 100 and abs(base - 50 - py) < 100 for px, py in places)
        paint = mix(wall, "#5A6CC0", chance.uniform(0, 0.25))
        houses.append(_house(x, base, across, high, paint, lamplight, chance, 0.15, 0 if is_behind_icon else 2))
        x += across + chance.randrange(3, 12)
    lamps = [
        [
            line(f"M{x} {base + 1}v-26", shaded(wall, 0.8), 3),
            glow(x, base - 28, 30, lamplight),
            flat(oval(x, base - 28, 4), WHITE),
        ]
        for x in range(chance.randrange(30, 90), width, 150)
        if all(abs(x - px) > 96 or abs(base - 50 - py) > 100 for px, py in places)
    ]
    arcade = "".join(arch(x, base + 24, 26, 26) for x in range(8, width, 44))
    return [
        houses,
        lamps,
        flat(box(0, base, width, 50), (mix(wall, lamplight, 0.35), shaded(wall))),
        flat(arcade, "#0E0B26", 0.4),
        line(f"M0 {base + 1}H{width}", mix(lamplight, WHITE, 0.4), 3, 0.8),
        flat(box(0, base + 50, width, 16), ("#0E0B2688", "#0E0B2600")),
    ]


def _ceiling(width, chance):
    """Rock, with crystals in it."""
    teeth = [(x, chance.randrange(130, 210) if x % 80 else chance.randrange(70, 100)) for x in range(0, width + 40, 40)]
    crystals = [
        [
            glow(x, y - 4, 74, colour),
            flat(f"M{x - 13} {y - 44}L{x} {y + 34}L{x + 2} {y - 52}Z", (WHITE, colour)),
            flat(f"M{x + 14} {y - 40}L{x} {y + 34}L{x + 2} {y - 52}Z", (colour, shaded(colour))),
        ]
        for (x, y), colour in zip(teeth[1::4], JEWEL_TONES[2:] * 3)
    ]
    return [
        flat("M0 0" + "".join(f"L{x} {y}" for x, y in teeth) + "V0Z", ("#12133A", "#2A3A78", "#4A6AB0")),
        flat("".join(f"M{x} {y}L{x + 14} {y * 0.4:g}L{x + 36} {y * 0.5:g}Z" for x, y in teeth), "#0E0E30", 0.45),
        crystals,
    ]
