"""The battle's small signs: statuses, ailments and the races of monsters. Every symbol is drawn on 48 by 48."""

from .draw import box, document, flat, label, line, oval, part, place, shape, spikes
from .palette import BLUE, ELEMENTS, GOLD, GREEN, INK, NIGHT, RED, ROSE, STONE, TEAL, VIOLET, WHITE

SHIELD = "M24 7L38 12V24Q38 36 24 42Q10 36 10 24V12Z"
SWORD = "M39 8L38 17L22 31L26 35L23 38L19 34L13 40L8 35L14 29L10 25L13 22L17 26L31 9Z"
WING = "M8 36Q10 12 41 8Q39 16 32 18H37Q34 25 27 26H31Q25 36 8 36Z"
HEART = "M24 39Q7 28 8 17Q10 8 18 9Q22 10 24 15Q26 10 30 9Q38 8 40 17Q41 28 24 39Z"
DROP = "M24 7Q37 24 36 30A12 12 0 0 1 12 30Q11 24 24 7Z"
BOLT = "M28 6L11 27H22L19 42L37 19H26Z"
FLAME = "M25 6Q28 16 35 22Q41 40 24 42Q8 40 13 23Q17 22 18 16Q21 19 21 22Q25 16 25 6Z"
CROSS = "M19 9H29V19H39V29H29V39H19V29H9V19H19Z"
MOON = "M27 8A16 16 0 1 0 40 29A13 13 0 0 1 27 8Z"
ARROW = "M0-11L11 1H5V10H-5V1H-11Z"


def _white(path):
    return flat(path, WHITE)


def _eyes(y, gap=6, size=3.5):
    return flat(oval(24 - gap, y, size) + oval(24 + gap, y, size), INK)


SKULL = [_white(oval(24, 21, 14, 13)), _white(box(16, 28, 16, 12, 3)), _eyes(22), line("M22 35V39M26 35V39", INK, 2)]
BUG = [line("M9 19L39 33M39 19L9 33M15 8L22 17M33 8L26 17", WHITE, 3), _white(oval(24, 27, 10, 13))]

AILMENTS = {
    "poison": (VIOLET, SKULL),
    "sleep": (BLUE, _white(MOON)),
    "paralysis": (GOLD, _white(BOLT)),
    "silent": (STONE, [_white(box(8, 10, 32, 22, 9) + "M15 30L13 41L25 31Z"), line("M19 16L29 26M29 16L19 26", INK)]),
    "phantom": (ROSE, line("M24 24a3 3 0 0 1 6 0a7 7 0 0 1-14 0a11 11 0 0 1 22 0a14 14 0 0 1-20 13", WHITE)),
    "burn": (RED, _white(FLAME)),
    "freeze": (TEAL, line("M24 8V40M10 16L38 32M38 16L10 32", WHITE, 5)),
    "laceration": (RED, line("M22 10L10 30M32 12L17 37M39 20L28 38", WHITE, 5)),
    "insect-poison": (GREEN, BUG),
    "depression": (NIGHT, line("M13 12V26M24 12V37M35 12V30", WHITE, 5)),
    "weakness": (STONE, [_white(HEART), line("M25 14L20 23L28 27L24 38", INK, 3)]),
    "curse": (NIGHT, [_white("M6 24Q24 4 42 24Q24 44 6 24Z"), flat(oval(24, 24, 5, 9), VIOLET)]),
    "bleeding": (RED, _white(DROP)),
}

# What can be raised or lowered.
STATS = {
    "attack": _white(SWORD),
    "defense": _white(SHIELD),
    "speed": _white(WING),
    "resist": _white(CROSS),
    "critical": _white(spikes(24, 24, 18, 8, 8)),
    "evasion": line("M9 17H28a5 5 0 1 0-5-6M9 25H38M9 33H22a5 5 0 1 1-5 6", WHITE),
    "hp": _white(HEART),
}

BLESSINGS = {
    "special": _white(spikes(24, 24, 19, 7, 4)),
    "hp1": [_white(HEART), label(24, 31, "1", 22, INK, None)],
    "regen": _white(CROSS),
    "shield": [line(oval(24, 24, 16), WHITE, 3), place(8.5, 8.5, _white(SHIELD), scale=0.65)],
    "twice": label(24, 34, "×2", 25),
    "thrice": label(24, 34, "×3", 25),
    "first-attack": _white("M8 11L24 24L8 37ZM25 11L41 24L25 37Z"),
    "revenge": [_white(FLAME), place(13, 19, flat(SWORD, INK), scale=0.45)],
    "summon": [line(oval(24, 24, 15), WHITE, 3), _white(spikes(24, 24, 12, 4, 4))],
}

# In the order in which the tables count them, after one for an unknown race.
RACES = [
    _white(spikes(24, 24, 19, 7, 4)),
    _white(oval(24, 31, 11, 9) + oval(10, 21, 5) + oval(19, 13, 5) + oval(30, 13, 5) + oval(38, 21, 5)),
    _white(WING),
    _white("M24 5L39 19L24 43L9 19Z"),
    [_white("M6 33A18 21 0 0 1 42 33Z"), line("M17 16V33M31 16V33", INK, 3)],
    BUG,
    [_white("M10 41V22A14 15 0 0 1 38 22V41L31 35L24 41L17 35Z"), _eyes(22)],
    [_white("M8 6L19 16H29L40 6L38 27A14 14 0 0 1 10 27Z"), _eyes(27)],
    _white("M8 37L6 13L17 23L24 8L31 23L42 13L40 37Z"),
    [_white("M8 8L21 15L25 6L31 18L43 27L40 32L29 30L34 38L14 42Q7 26 8 8Z"), flat(oval(26, 22, 3), INK)],
    _white(oval(24, 15, 9) + "M8 42A16 16 0 0 1 40 42Z"),
    [_white(spikes(24, 24, 20, 14, 9)), _eyes(23)],
]


def sprites():
    return dict([*_statuses(), *_races()])


def _tile(paint, *pieces):
    return document(48, 48, shape(box(2, 2, 44, 44, 11), paint, 3), pieces)


def _guard(*symbol):
    return _tile(TEAL, _white(SHIELD), place(12, 11, symbol, scale=0.5))


def _statuses():
    for name, (paint, symbol) in AILMENTS.items():
        yield name, document(48, 48, shape(oval(24, 24, 22), paint, 3), place(4, 4, symbol, scale=0.83))
    for name in list(AILMENTS)[:5]:
        paint, symbol = AILMENTS[name]
        yield f"{name}-resist", _guard(flat(oval(24, 24, 23), paint), symbol)
    for name, symbol in STATS.items():
        small = place(1, 1, symbol, scale=0.82)
        yield f"{name}-up", _tile(RED, small, place(35, 35, shape(ARROW, GOLD, 2.5)))
        yield f"{name}-down", _tile(BLUE, small, place(35, 35, shape(ARROW, VIOLET, 2.5), turn=180))
    for name, symbol in BLESSINGS.items():
        yield name, _tile(GREEN, symbol)
    for element, paint in ELEMENTS.items():
        yield f"{element}-resist", _guard(part(f"element-{element}", scale=0.75))
        yield f"{element}-reflection", _tile(paint, line("M37 11V37M11 12L31 24L12 35M11 27V36H20", WHITE))
    yield "physical-resist", _guard(flat(SWORD, INK))
    yield "magic-resist", _guard(flat(spikes(24, 24, 22, 8, 4), VIOLET))


def _races():
    hexagon = "M18 30L31 37.5V51L18 58.5L5 51V37.5Z"
    for index, element in enumerate(ELEMENTS):
        for number, symbol in enumerate(RACES):
            badge = [flat(hexagon, NIGHT), line(hexagon, "#E9BE68", 1.6), place(8, 34.5, symbol, scale=0.42)]
            yield f"race-{index}-{number}", document(36, 60, badge, part(f"element-{element}", scale=36 / 64))
