"""The backgrounds, 640 by 1136."""

import random

from .draw import (
    box,
    clipped,
    constellation,
    document,
    faint,
    flat,
    glow,
    line,
    mirrored,
    oval,
    place,
    sparkle,
    spikes,
    turned,
)
from .palette import BRASS, LAMPLIGHT, STARLIGHT, WHITE, mix
from .scenery import (
    CLOUD_SEA,
    DUSK,
    HEIGHT,
    LATE,
    SILHOUETTE,
    STORM,
    WHOLE,
    WIDTH,
    arch,
    billow,
    cloud_bank,
    cloud_sea,
    falling_star,
    fireflies,
    floor,
    garland,
    hill,
    house,
    island,
    lamp_post,
    light,
    moon,
    rays,
    sheep,
    ship,
    sky,
    stall,
    streaks,
    tower,
    tree,
)

STORM_CLOUDS = (("#F59A7C", "#B5527A"), ("#B5608F", "#73397A"), ("#7A4E9C", "#472C6B"), ("#54428A", "#2A1F52"))
RAIN = ("#1F2358", "#34407F", "#5F6FA8", "#A99BC8", "#E9C0C4")
RAIN_CLOUDS = (("#6A6FAE", "#474C8C"), ("#4A4E90", "#2C2F68"), ("#A9A6D6", "#7F83BE"))
EAVES = ("#7C8FC8", "#4A4A8C")
COCK = ("#8A4F7A", "#4A2B5E")
JEWEL_TONES = ("#FF8A66", "#FFD779", "#7FE3C8", "#8FB8FF", "#E79AE0")


def _menus():
    scales = "".join(
        f"M{x + row % 2 * 40 - 80} {row * 40}a40 40 0 0 1 80 0m-66 0a26 26 0 0 1 52 0"
        for row in range(30)
        for x in range(0, WIDTH + 80, 80)
    )
    return [
        sky(("#37317A", "#4D3F8C", "#7A4E93"), stars=40),
        line(scales, WHITE, 2, 0.04),
        faint(0.35, cloud_sea(960, CLOUD_SEA[2:])),
    ]


def _home():
    return [
        sky(),
        moon(),
        streaks(300),
        island(96, 520, 0.55, 0.6),
        cloud_bank(650, CLOUD_SEA[0]),
        island(480, 560, 1.15),
        cloud_bank(775, CLOUD_SEA[1], 56),
        ship(190, 700, 1.1),
        cloud_sea(895, CLOUD_SEA[2:]),
    ]


def lightning(x, y, scale=1):
    return place(
        x, y, faint(0.6, glow(0, 130, 190)), flat("M0 0L-44 130H-6L-40 280L52 96H10L46 0Z", STARLIGHT), scale=scale
    )


def _storm_sky():
    overcast = [cloud_bank(930, STORM_CLOUDS[2], 70), cloud_bank(1040, STORM_CLOUDS[3], 80)]
    return [
        sky(STORM, stars=0),
        lightning(130, 230),
        lightning(520, 220, 0.7),
        place(WIDTH, HEIGHT, overcast, turn=180),
    ]


def _home_in_storm():
    return [_storm_sky(), island(96, 560, 0.55, 0.3), cloud_sea(650, STORM_CLOUDS), island(480, 560, 1.15)]


def _crag(x, foot, height, colours):
    """A peak with one side in the light of the storm."""
    ridge = f"M{x} {foot - height}L{x - 18} {foot - 0.62 * height:g}L{x + 10} {foot - 0.4 * height:g}L{x - 12} {foot}"
    return [
        flat(f"M{x - 0.42 * height:g} {foot}L{x} {foot - height}L{x + 0.36 * height:g} {foot}Z", colours),
        flat(f"{ridge}H{x + 0.36 * height:g}Z", "#17102E", 0.35),
    ]


def _thunder_crags():
    def crags(colours, *peaks):
        return [_crag(*peak, colours) for peak in peaks]

    return [
        _storm_sky(),
        faint(0.7, glow(320, 700, 330, "#FF9A7A")),
        crags(("#A85078", "#6B3570"), (60, 800, 260), (200, 800, 330), (450, 800, 350), (590, 800, 280)),
        cloud_bank(740, STORM_CLOUDS[1], 40),
        crags(("#7A4484", "#3A2459"), (20, 930, 430), (610, 930, 460), (130, 930, 250), (500, 930, 230)),
        cloud_bank(860, STORM_CLOUDS[2], 44),
        hill(930, 930, 90, "#5A4484"),
        line(oval(320, 1010, 240, 60) + oval(320, 1010, 170, 40), LAMPLIGHT, 3, 0.35),
    ]


def _harbour(sights=()):
    pier = [
        flat("M270 800H370L560 1136H80Z", ("#C98A66", "#6E3C4A")),
        line(
            "".join(
                f"M{270 - step * 0.565:g} {800 + step}h{100 + step * 1.13:g}" for step in (20, 46, 80, 124, 180, 250)
            ),
            "#4A2B4A",
            3,
            0.5,
        ),
    ]
    posts = mirrored(320, lamp_post(250, 830, 0.6), lamp_post(130, 1050, 1.4))
    return [
        sky(LATE if sights else DUSK, seed=3),
        sights or [moon(120, 200, 0.7), streaks(260)],
        island(520, 430, 0.6, 0.6),
        ship(330, 480, 0.5),
        cloud_sea(640),
        ship(490, 730, 2.1),
        ship(110, 660, 1),
        pier,
        posts,
    ]


def _harbour_under_falling_stars():
    chance = random.Random(7)
    spots = [(chance.randrange(40, 490), chance.randrange(130, 620), chance.randrange(40, 120)) for _ in range(18)]
    return _harbour([falling_star(*spot) for spot in spots])


def _hearth():
    eggs = [
        place(
            x,
            y,
            glow(0, -30, 80),
            flat("M0 -74C34 -70 50 0 0 0S-34 -70 0 -74Z", (WHITE, colour)),
            sparkle(0, -32, 14, WHITE),
        )
        for x, y, colour in ((90, 930, "#FFC93F"), (160, 960, "#8FB8FF"), (540, 945, "#FF9FC4"))
    ]
    pillars = mirrored(
        320,
        flat(box(20, 0, 56, 800), ("#33265E", "#5A3F86")),
        [flat(box(x, 0, 7, 800), ("#4D3F8C", "#8A66B4")) for x in (27, 44, 61)],
        flat(box(8, 770, 80, 34, 6), "#6B4E96"),
    )
    dais = [
        flat(oval(320, 900, 220, 62), "#3A2B6A"),
        flat(oval(320, 884, 220, 58), ("#A98AD0", "#7A5CAE")),
        line(oval(320, 884, 180, 44), LAMPLIGHT, 4, 0.8),
        faint(0.6, glow(320, 760, 280)),
    ]
    return [
        sky(LATE, 4),
        moon(200, 250, 0.6),
        cloud_bank(720, CLOUD_SEA[1]),
        floor(790, ("#6B4E96", "#33265E")),
        pillars,
        flat("M0 0H640V220Q320 -60 0 220Z", "#2A2058"),
        garland(250, 250, 120),
        dais,
        eggs,
        fireflies(4, 500, 900),
    ]


def _star_tree():
    boughs = ((320, 240, 140), (180, 310, 110), (460, 310, 110), (110, 430, 100), (530, 430, 100), (320, 360, 150))
    boughs += ((210, 480, 100), (430, 480, 100))
    trunk = "M220 960Q300 880 290 660L170 500L300 590L320 400L345 590L480 490L352 670Q340 880 420 960Z"
    return [
        sky(LATE, 6),
        cloud_sea(800, CLOUD_SEA[1:]),
        faint(0.5, glow(320, 400, 420, "#7FE3C8")),
        [billow(*bough, "#6FC8B0", ("#4FA79A", "#33508F")) for bough in boughs],
        flat(trunk, ("#4A3578", "#2E2458")),
        hill(1020, 1020, 130, "#3F7A78"),
        constellation((100, 420), (200, 330), (300, 190), (420, 260), (450, 380), (560, 430)),
        fireflies(6, 160, 600, 26),
    ]


def _celebration():
    chance = random.Random(8)
    confetti = [
        sparkle(chance.randrange(WIDTH), chance.randrange(900), chance.randrange(6, 16), chance.choice(JEWEL_TONES))
        for _ in range(30)
    ]
    return [
        flat(WHOLE, ("#2E2A70", "#5C4599", "#B06CA8")),
        rays(320, 400, 0.09),
        faint(0.5, glow(320, 400, 380)),
        faint(0.7, confetti),
        cloud_sea(930, CLOUD_SEA[2:]),
    ]


def _archipelago():
    route = [
        light(x, y, 4)
        for x, y in ((250, 900), (310, 860), (370, 810), (390, 660), (330, 620), (270, 580), (260, 450), (330, 410))
    ]
    return [
        sky(seed=9, down_to=300),
        moon(110, 150, 0.55),
        cloud_sea(430),
        island(450, 360, 0.7, 0.5),
        island(160, 530, 0.9, 0.3),
        island(490, 730, 1.15, 0.1),
        island(150, 950, 1.45),
        route,
        ship(330, 720, 0.6),
    ]


def _starry_sky():
    way = [faint(0.4, glow(80 + step * 100, 720 - step * 130, 220, "#B184F0")) for step in range(6)]
    return [
        sky(LATE, 99, 260, 900),
        way,
        constellation((90, 260), (170, 200), (260, 240), (300, 150)),
        constellation((400, 520), (470, 450), (560, 480), (520, 580), (400, 520)),
        line("M560 130L420 240", STARLIGHT, 3, 0.6),
        light(420, 240, 6),
        cloud_sea(940, CLOUD_SEA[2:]),
    ]


def _village():
    return [
        sky(seed=11),
        moon(),
        cloud_bank(620, CLOUD_SEA[0]),
        hill(700, 640, 70, "#8F78B4"),
        tower(450, 630, 1.7),
        house(330, 650, 0.9),
        house(560, 650, 1, roof="#E9A06A"),
        hill(760, 820, 60, "#5C9490"),
        house(110, 770, 1.7),
        tree(240, 790, 1.2),
        house(540, 850, 2, roof="#5C8FD0"),
        hill(940, 930, 50, "#3F7A78"),
        lamp_post(70, 1060, 1.6),
        fireflies(11, 760, 1100),
    ]


def _meadow():
    sails = [place(0, -130, flat("M-3 0V-110H26V-24H3V0Z", "#FFF2DC"), turn=20 + 90 * blade) for blade in range(4)]
    windmill = place(470, 640, flat("M-40 0L-22 -140L0 -164L22 -140L40 0Z", SILHOUETTE), light(0, -50, 9), sails)
    return [
        sky(seed=13),
        moon(),
        streaks(300),
        cloud_bank(620, CLOUD_SEA[0]),
        windmill,
        hill(720, 640, 60, "#8FA89C"),
        tree(90, 700, 0.8),
        hill(760, 850, 70, "#5FA58C"),
        sheep(200, 770),
        sheep(300, 800, 0.8),
        hill(980, 900, 70, "#3F8078"),
        sheep(500, 960, 1.7),
        tree(60, 1020, 2),
        fireflies(13, 760, 1100),
    ]


def _bridge():
    cliff = [
        flat("M0 690L150 700L130 820L90 850L70 980L0 1060Z", ("#5A3F86", "#33265E")),
        flat("M0 670Q90 660 160 696Q90 730 0 716Z", "#6FB58F"),
        lamp_post(110, 690, 0.9),
    ]
    ropes = "M130 630Q320 740 510 630" + "".join(f"M{x} {686 - (x - 320) ** 2 // 660}v62" for x in range(168, 500, 38))
    return [
        sky(seed=14),
        moon(),
        island(500, 420, 0.6, 0.6),
        cloud_sea(720),
        line(ropes, "#4A2B4A", 4),
        line("M130 696Q320 800 510 696", "#B5744F", 16),
        mirrored(320, cliff),
    ]


def standing_stone(x, y, scale):
    return place(
        x,
        y,
        flat("M-34 0L-28 -150L6 -170L32 -144L36 0Z", ("#A79AD0", "#54468F")),
        flat("M6 -170L32 -144L36 0H10Z", "#2B1F4D", 0.25),
        glow(-6, -100, 34, "#7FE3E6"),
        sparkle(-6, -100, 14),
        scale=scale,
    )


def _stone_ring():
    return [
        sky(LATE, 15),
        moon(),
        cloud_bank(660, CLOUD_SEA[1]),
        hill(740, 740, 70, "#4F8C88"),
        line(oval(320, 880, 250, 90) + oval(320, 880, 170, 56), "#9FF0E0", 4, 0.5),
        faint(0.5, glow(320, 860, 220, "#7FE3E6")),
        standing_stone(320, 750, 0.9),
        mirrored(320, standing_stone(190, 770, 1), standing_stone(70, 850, 1.35), standing_stone(20, 1080, 1.9)),
        fireflies(15, 560, 1000, colour="#7FE3E6"),
    ]


def _whale_town():
    whale = "M30 720C20 600 180 560 340 580C450 596 490 660 540 640L510 540Q560 550 572 590Q590 550 636 546L596 660C560 860 60 900 30 720Z"
    town = [
        house(130, 620, 0.8),
        house(370, 600, 0.8, roof="#5C8FD0"),
        tower(290, 590, 1.2),
        house(210, 592, 1, roof="#E9A06A"),
    ]
    return [
        sky(seed=17),
        moon(130, 200, 0.8),
        cloud_bank(700, CLOUD_SEA[0]),
        town,
        flat(whale, ("#6FB4E6", "#3B4C9C")),
        line("M96 700Q112 714 130 700M36 750Q140 790 260 760", "#2B2F6D", 6),
        constellation((230, 660), (300, 640), (350, 690), (430, 680)),
        cloud_sea(850, CLOUD_SEA[1:]),
        ship(520, 900, 0.9),
        garland(20, 90, 130),
    ]


def lighthouse(x, y, scale=1, beam=""):
    """Stands on the point given."""
    return place(
        x,
        y,
        flat("M-46 0L-26 -260H26L46 0Z", ("#FFF2DC", "#C9A8C8")),
        flat("M-40 -80H40L36 -130H-36ZM-32 -180H32L28 -230H-28Z", "#E0566A"),
        beam,
        light(0, -284, 22),
        flat("M-34 -304L0 -340L34 -304Z" + box(-38, -266, 76, 10, 4), SILHOUETTE),
        scale=scale,
    )


def _lighthouse():
    beam = flat("M0 -284L-520 -400V-220Z", STARLIGHT, 0.22)
    return [
        sky(LATE, 18),
        moon(110, 150, 0.55),
        cloud_sea(720),
        island(420, 780, 2, 0, lighthouse(0, -4, 0.62, beam)),
        ship(110, 800, 0.9),
    ]


def _market():
    roofs = [house(x, 700, scale, "#54408A", "#3A2B6A") for x, scale in ((50, 2.2), (200, 1.7), (440, 1.9), (590, 2.3))]
    return [
        sky(seed=26),
        moon(130, 170, 0.6),
        tower(320, 700, 2.3, "#54408A"),
        roofs,
        floor(700, ("#A873A0", "#3F2F6E")),
        stall(320, 740, 0.8, "#43B987"),
        stall(100, 860, 1.4, "#E0566A"),
        stall(545, 870, 1.45, "#4A94EA"),
        garland(250, 330, 130),
        garland(440, 380, 110, 8),
    ]


def _shelves(x, tops, width, fill):
    case = flat(box(x - 10, tops[0] - 110, width + 20, tops[-1] - tops[0] + 130, 8), "#2E1F4A")
    return [case, [[fill(x, y, width), flat(box(x - 10, y, width + 20, 12), "#B5744F")] for y in tops]]


def _bottles(x, y, width):
    chance = random.Random(x + y)
    forms = ("M-6 -62H6V-44A23 23 0 1 1 -6 -44Z", "M-6 -78H6V-56L15 -46V0H-15V-46L-6 -56Z", spikes(0, -26, 28, 14, 5))
    return [
        place(
            left, y, faint(0.4, glow(0, -24, 44)), flat(chance.choice(forms), ("#FFF2DC", chance.choice(JEWEL_TONES)))
        )
        for left in range(x + 28, x + width, 56)
    ]


def _books(x, y, width):
    chance = random.Random(x + y)
    spines = [
        (left, chance.randint(58, 92), mix(chance.choice(JEWEL_TONES), "#4A3578", 0.4))
        for left in range(x, x + width - 16, 21)
    ]
    return [
        [flat(box(left, y - height, 19, height, 3), colour), flat(box(left + 3, y - height + 12, 13, 4), LAMPLIGHT)]
        for left, height, colour in spines
    ]


def _window(x, y, width, height):
    opening = arch(x, y, width, height)
    return [clipped(opening, place(x - 20, y - 20, _home(), scale=height / 800)), line(opening, BRASS, 8)]


def _shop():
    counter = [
        flat(box(0, 800, WIDTH, 336), ("#7E4A4A", "#3A2350")),
        flat(box(0, 780, WIDTH, 34), ("#E0A670", "#A8683F")),
        [line(box(x, 850, 170, 220, 12), "#E9BE68", 3, 0.4) for x in (35, 235, 435)],
    ]
    return [
        flat(WHOLE, ("#33265E", "#7A4E83")),
        _window(230, 260, 180, 360),
        [_shelves(x, (330, 460, 590, 720), 170, _bottles) for x in (20, 450)],
        counter,
        garland(90, 90, 110),
    ]


def _library():
    pages = [
        place(x, y, glow(0, 0, 50), mirrored(0, flat("M0 0Q-14 -14 -32 -10V14Q-14 10 0 22Z", "#FFF2DC")), turn=turn)
        for x, y, turn in ((250, 690, -14), (400, 600, 18), (330, 130, 6))
    ]
    return [
        flat(WHOLE, ("#1F1A4A", "#54468F")),
        _window(215, 200, 210, 520),
        floor(830, ("#6B4E96", "#2A2058")),
        [_shelves(x, range(90, 830, 122), 170, _books) for x in (10, 460)],
        flat("M270 830H370L480 1136H160Z", ("#C2486A", "#6E2450")),
        pages,
        fireflies(12, 200, 900),
    ]


def _glass_town():
    def windows(y, size, opacity):
        panes = [(x, JEWEL_TONES[(x // size + y) % 5]) for x in range(size // 3, WIDTH, size * 2)]
        return faint(
            opacity,
            [
                [
                    faint(0.6, glow(x + size / 2, y + size, size * 1.4, colour)),
                    flat(arch(x, y, size, size * 1.7), ("#FFFBE8", colour)),
                    line(f"M{x + size // 2} {y}v{size * 1.7:g}M{x} {y + size}h{size}", "#1F2452", 4),
                ]
                for x, colour in panes
            ],
        )

    roof = "M0 0H640V150L590 90L550 200L500 80L430 130L380 60L300 150L250 70L180 120L130 70L80 210L40 100L0 160Z"
    return [
        flat(WHOLE, ("#141538", "#23407A", "#2F7A94")),
        windows(220, 30, 0.45),
        windows(361, 40, 0.7),
        windows(552, 56, 1),
        flat(roof, "#100F2E"),
        floor(800, ("#3F7FA0", "#1A1C48")),
        flat(arch(230, 480, 180, 320), ("#100F2E", "#2A4C8A")),
        line(arch(230, 480, 180, 320), BRASS, 9),
        light(320, 660, 14, "#7FE3E6"),
        fireflies(36, 500, 1100, colour="#7FE3E6"),
    ]


def weathercock(x, y, scale=1, bow=0):
    """Looks up to the left, or bows its head. The pole's foot is at the point given."""
    body = "M30 -28Q62 -34 60 -70Q44 -78 30 -58Q22 -46 8 -48Q-6 -52 -4 -74L-24 -70Q-32 -34 -10 -18Q12 -8 30 -28Z"
    cock = [
        flat(body, COCK),
        flat(oval(-14, -76, 12), COCK[0]),
        flat("M-22 -84L-42 -88L-24 -72Z", LAMPLIGHT),
        flat("M-18 -86Q-22 -102 -10 -96Q-2 -106 2 -94Q12 -92 2 -80Z", "#E0566A"),
    ]
    pole = line("M0 0V-60M-24 -46H24M-24 -46l8 -7M-24 -46l8 7", SILHOUETTE, 4)
    return place(x, y, pole, place(0, -50, turned(-bow, 16, -30, cock)), scale=scale)


def _weathercock_island():
    red, blue, amber = "#D9607A", "#5C8FD0", "#E9A06A"
    homes = ((66, 770, 1.5, red), (206, 742, 1.1, blue), (440, 742, 1.2, amber), (580, 760, 1.6, blue))
    hole = [
        faint(0.8, glow(140, 150, 160, "#17153F")),
        flat(oval(140, 150, 52), ("#100F2E", "#2A2058")),
        line(oval(140, 150, 52), STARLIGHT, 2, 0.5),
    ]
    gusts = "M-20 480Q200 410 420 480T680 450M60 550Q260 500 470 560M-20 620Q120 580 250 612"
    turntable = "".join(oval(320, 1000, across, across * 0.28) for across in (110, 210, 330, 460))
    return [
        sky(seed=21),
        hole,
        cloud_bank(700, CLOUD_SEA[0]),
        line(gusts, WHITE, 7, 0.28),
        hill(760, 700, 50, "#8F78B4"),
        tower(320, 740, 2.8, roof="#E0566A"),
        glow(334, 276, 44),
        weathercock(320, 336, 1.1, bow=40),
        [house(x, y, scale, roof=roof) for x, y, scale, roof in homes],
        [weathercock(x, y - 80 * scale, 0.42 * scale) for x, y, scale, _ in homes],
        hill(850, 850, 30, "#5C9490"),
        line(turntable, "#9FF0E0", 4, 0.4),
        fireflies(21, 780, 1100),
    ]


def umbrella(x, y, scale, colour):
    """Open, and waiting on the point given."""
    scallops = "Q50 -82 40 -70Q30 -82 20 -70Q10 -82 0 -70Q-10 -82 -20 -70Q-30 -82 -40 -70Q-50 -82 -60 -70Z"
    return place(
        x,
        y,
        line("M0 -136V-10Q0 4 12 2", "#2E2458", 5),
        flat(f"M-60 -70A60 56 0 0 1 60 -70{scallops}", (colour, mix(colour, "#2B1F4D", 0.4))),
        line("M0 -124Q-22 -106 -20 -72M0 -124Q22 -106 20 -72", WHITE, 2, 0.35),
        scale=scale,
    )


def _storey(top, windows):
    """Of the tower in the rain, with its eaves and their gutter."""
    left, right = 284 - 38 * windows, 356 + 38 * windows
    panes = [(x, top + 70) for x in range(342 - 37 * windows, 305 + 37 * windows, 74)]
    return [
        flat(box(left + 24, top, right - left - 48, 210), ("#5A4C8E", "#3A2B6A")),
        [[glow(x + 15, y + 30, 60), flat(arch(x, y, 30, 62), LAMPLIGHT)] for x, y in panes],
        flat(f"M{left - 26} {top + 24}L{left + 40} {top - 30}H{right - 40}L{right + 26} {top + 24}Z", EAVES),
        line(f"M{left - 30} {top + 26}H{right + 30}", "#E9BE68", 8),
    ]


def _waiting_tower(weather, clouds, small_umbrella):
    queue = [umbrella(x, 810, 0.75, colour) for x, colour in zip((46, 142, 238, 418, 514, 610), JEWEL_TONES * 2)]
    return [
        weather,
        cloud_bank(690, clouds),
        _storey(170, 2),
        _storey(360, 3),
        _storey(560, 4),
        floor(766, ("#6F78B8", "#2A2A66")),
        queue,
        small_umbrella,
    ]


def _tower_in_the_rain():
    chance = random.Random(22)
    rain = "".join(
        f"M{chance.randrange(-20, 660)} {chance.randrange(1100)}l-8 {chance.randrange(26, 60)}" for _ in range(150)
    )
    overcast = [cloud_bank(980, RAIN_CLOUDS[0], 70), cloud_bank(1060, RAIN_CLOUDS[1], 80)]
    return [
        _waiting_tower(
            [flat(WHOLE, RAIN), place(WIDTH, HEIGHT, overcast, turn=180)],
            RAIN_CLOUDS[2],
            umbrella(328, 810, 0.5, LAMPLIGHT),
        ),
        line(rain, WHITE, 2, 0.35),
        glow(180, 220, 60, "#7FE3E6"),
        flat("M180 202Q194 224 180 234Q166 224 180 202Z", WHITE),
    ]


def _tower_after_the_rain():
    """The small umbrella has caught the drop that was a star."""
    caught = [glow(328, 752, 90), place(328, 742, umbrella(0, 0, 0.5, LAMPLIGHT), turn=180)]
    return _waiting_tower([sky(seed=22), moon(120, 160, 0.6)], CLOUD_SEA[0], caught)


def oven(x, y, scale, is_lit=False):
    """A baker's dome."""
    bricks = "M-92 -40H-58M58 -40H92M-84 -80H-40M40 -80H84M-56 -112H56M-70 -112V-80M0 -136V-112M70 -112V-80"
    smoke = line("M42 -226Q10 -262 42 -296T36 -366", "#FFF2DC", 15, 0.5)
    mouth = arch(-44, -86, 88, 86)
    return place(
        x,
        y,
        smoke if is_lit else "",
        flat(box(26, -206, 30, 90), "#54406E"),
        flat(box(20, -214, 42, 14, 4), "#7A5C8E"),
        flat("M-100 0V-50A100 96 0 0 1 100 -50V0Z", ("#C98A7A", "#7A4A6A")),
        line(bricks, "#5A3456", 4, 0.5),
        flat(mouth, ("#FFE08A", "#FF7A59") if is_lit else "#2A1F45"),
        line(mouth, "#E9BE8A", 7),
        glow(0, -70, 115, "#FFB43C") if is_lit else "",
        scale=scale,
    )


def dough(x, y, scale):
    """It has risen for a long time, and carries what stands on the point given."""
    puff = oval(0, 40, 74, 44) + oval(-58, 54, 44, 30) + oval(56, 52, 48, 32)
    return place(x, y, flat(puff, ("#FFF6E0", "#E8C0A8")), flat(oval(-30, 16, 24, 8), WHITE, 0.8), scale=scale)


def _oven_village(is_lit=False):
    return [
        sky(seed=23),
        moon(120, 200, 0.7),
        cloud_bank(620, CLOUD_SEA[0]),
        hill(680, 650, 60, "#A9789C"),
        house(60, 680, 1.2),
        dough(300, 540, 1.4),
        place(300, 552, house(0, 0, 1.4, roof="#E9A06A"), turn=-7),
        oven(520, 690, 1.1, is_lit),
        hill(770, 790, 40, "#8A5C86"),
        oven(110, 830, 1.2, is_lit),
        oven(330, 800, 0.9, is_lit),
        dough(450, 770, 0.8),
        oven(570, 880, 1.4, is_lit),
        hill(940, 940, 30, "#6E4674"),
        fireflies(23, 900, 1100, 10),
    ]


PLACES = {
    "std_bg_01": _menus,
    "std_bg_03": _harbour,
    "std_bg_04": _hearth,
    "std_bg_06": _star_tree,
    "std_bg_08": _celebration,
    "std_bg_09": _archipelago,
    "std_bg_11": _home,
    "std_bg_11_02": _home_in_storm,
    "bac_001_01": _village,
    "bac_003_01": _meadow,
    "bac_004_01": _bridge,
    "bac_005_01": _stone_ring,
    "bac_006_01": _harbour,
    "bac_006_02": _harbour_under_falling_stars,
    "bac_007_01": _whale_town,
    "bac_008_01": _lighthouse,
    "bac_009_01": _weathercock_island,
    "bac_010_01": _tower_in_the_rain,
    "bac_010_02": _tower_after_the_rain,
    "bac_011_01": _oven_village,
    "bac_011_02": lambda: _oven_village(is_lit=True),
    "bac_012_01": _library,
    "bac_026_03": _market,
    "bac_026_04": _shop,
    "bac_028_01": _thunder_crags,
    "bac_036_02": _glass_town,
    "bac_999_02": _starry_sky,
}


def background(name):
    return document(WIDTH, HEIGHT, PLACES[name]())


def view(name, width, height, middle=660):
    """A piece: the strip of a place about the height `middle`, fitted to the width given."""
    scale = width / WIDTH
    return place(0, height / 2 - middle * scale, PLACES[name](), scale=scale)


def panorama(name, width, height, middle=660):
    """As much of a place as fits a wide strip. It goes on as its own mirror image, behind whoever stands there."""
    half = width * 0.66
    return mirrored(half, clipped(box(0, 0, half + 0.5, height), view(name, half, height, middle)))


def framed_view(name, width, height):
    return document(int(width), int(height), view(name, int(width), int(height)))
