"""The backgrounds, 640 by 1136."""

import random

from . import interiors, undertown
from .draw import (
    blended,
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
    reflected,
    sideways,
    sparkle,
)
from .landmarks import (
    book,
    crag,
    dough,
    firework,
    guardian,
    lighthouse,
    lightning,
    oven,
    pagoda,
    standing_stone,
    umbrella,
    walking_lighthouse,
    weathercock,
    whale,
    windmill,
)
from .palette import JEWEL_TONES, LAMPLIGHT, STARLIGHT, WHITE, mix
from .scenery import (
    CLOUD_SEA,
    DUSK,
    HEIGHT,
    LATE,
    STORM,
    WHOLE,
    WIDTH,
    cloud_bank,
    cloud_sea,
    crown,
    falling_star,
    fireflies,
    floor,
    garland,
    hill,
    light,
    moon,
    rays,
    shine,
    sky,
    streaks,
    sunset,
    thunderhead,
)
from .village import (
    arch,
    bush,
    cat,
    fence,
    flowers,
    gulls,
    house,
    island,
    lamp_post,
    pine,
    sheep,
    ship,
    sky_lantern,
    sky_lanterns,
    smoke,
    stall,
    tower,
    tree,
    walker,
    waterfall,
)

ROSY = ("#FFE0CC", "#D890AE")
STORM_CLOUDS = (("#F5A482", "#A8486E"), ("#B5608F", "#6A3474"), ("#7A4E9C", "#3F275F"), ("#54428A", "#231A45"))
RAIN = ("#161A46", "#2A3674", "#4F60A0", "#8A88C4", "#C9B4D8")
RAIN_CLOUDS = (("#5F66A6", "#30366F"), ("#4A4E90", "#22265A"), ("#A9A6D6", "#6F74B4"))


def _menus():
    """Quiet, as pages lie on it. A wide window magnifies the middle third, and has the page before the middle of that."""
    night = ("#1F1D55", "#3B3480", "#5C4596", "#7A4E93")
    far, near, nearest = [[mix(colour, night[2], 0.5) for colour in colours] for colours in CLOUD_SEA[1:]]
    return [
        flat(WHOLE, night),
        sky(night, 4496, 90, 620, HEIGHT)[1:],  # leaves the note below a page's title without stars
        shine(120, 120, 420, 420, "#5A4FB0", 0.8),
        shine(320, 680, 460, 150, "#B0609C", 0.5),
        moon(548, 472, 0.26),
        cloud_bank(650, far, 22),
        island(478, 574, 0.34, 0.6),
        island(114, 570, 0.66),
        sky_lanterns((44, 484, 0.34), (206, 500, 0.26), (34, 616, 0.42), (446, 480, 0.22), (604, 580, 0.4)),
        cloud_bank(690, near, 30),
        ship(540, 672, 0.44),
        faint(0.5, cloud_bank(770, nearest, 48)),
        faint(0.35, cloud_bank(900, near, 54), cloud_bank(1030, nearest, 60)),
    ]


def _home():
    return [
        sky(),
        sunset(400),
        moon(),
        streaks(300),
        thunderhead(40, 690, 210, 130, ROSY, 4),
        thunderhead(600, 690, 260, 210, ROSY, 2),
        island(96, 520, 0.55, 0.6),
        faint(0.75, whale(272, 652, 0.26)),
        cloud_bank(660, CLOUD_SEA[0], 36),
        falling_star(330, 150, 90),
        island(486, 566, 1.25),
        sky_lanterns(
            (216, 408, 0.6), (262, 470, 0.35), (30, 420, 0.4), (330, 380, 0.45), (596, 330, 0.5), (380, 520, 0.25)
        ),
        gulls((210, 560, 0.5), (246, 540, 0.35), (560, 420, 0.45)),
        cloud_bank(780, CLOUD_SEA[1], 50),
        ship(180, 720, 1.1),
        cloud_sea(900, CLOUD_SEA[2:]),
    ]


def _storm_sky():
    overcast = [cloud_bank(930, STORM_CLOUDS[2], 60), cloud_bank(1040, STORM_CLOUDS[3], 70)]
    return [
        sky(STORM, stars=0)[0],
        shine(320, 700, 460, 300, "#FF7A5A", 0.7),
        lightning(130, 130, 1.1),
        lightning(520, 130, 0.8),
        place(WIDTH, HEIGHT, overcast, turn=180),
    ]


def _home_in_storm():
    return [_storm_sky(), island(96, 560, 0.55, 0.3), cloud_sea(650, STORM_CLOUDS), island(486, 566, 1.25)]


def _thunder_crags():
    def crags(colours, *peaks):
        return [crag(*peak, colours) for peak in peaks]

    return [
        _storm_sky(),
        crags(("#C8607C", "#6B3570"), (60, 800, 260), (200, 800, 330), (450, 800, 350), (590, 800, 280)),
        cloud_bank(740, STORM_CLOUDS[1], 40),
        crags(("#8A4A88", "#33205A"), (20, 930, 430), (610, 930, 460), (130, 930, 250), (500, 930, 230)),
        cloud_bank(860, STORM_CLOUDS[2], 44),
        hill(940, 940, 90, "#5A4484"),
        shine(320, 1010, 300, 90, "#8A5AC0", 0.8),
        line(oval(320, 1010, 240, 60) + oval(320, 1010, 170, 40), LAMPLIGHT, 3, 0.5),
        [sparkle(320 + x, 1010 + y, 13, LAMPLIGHT) for x, y in ((-240, 0), (240, 0), (0, 60), (-150, -46), (150, -46))],
        [standing_stone(*each) for each in ((120, 970, 0.7), (520, 970, 0.7), (40, 1060, 1.1), (604, 1060, 1.1))],
        [_torn_off(*each) for each in ((250, 560, 0.6), (386, 500, 0.9), (316, 640, 0.4), (140, 600, 0.5))],
        fireflies(28, 420, 1080, 30, "#B8A0FF"),
    ]


def _torn_off(x, y, scale):
    """A piece of a crag that the storm keeps in the air."""
    return place(
        x,
        y,
        flat("M-40 -8L-12 -24L0 4L-6 40Z", ("#D8708A", "#6B3570")),
        flat("M-12 -24L38 -14L30 10L-6 40L0 4Z", ("#8A4A88", "#33205A")),
        scale=scale,
    )


def _harbour(sights=()):
    boards = "".join(
        f"M{270 - step * 0.565:g} {800 + step}h{100 + step * 1.13:g}" for step in (20, 46, 80, 124, 180, 250)
    )
    pier = [
        flat("M262 806L64 1136H576L378 806Z", "#2A1B48"),
        flat("M270 800H370L560 1136H80Z", ("#F2B08A", "#A8606A", "#54305A")),
        line(boards, "#4A2B4A", 3, 0.6),
        [
            shine(x, y, across, across / 5, "#E0903C", 0.7)
            for x, y, across in ((250, 836, 80), (390, 836, 80), (190, 1056, 170), (450, 1056, 170))
        ],
    ]
    crates = [
        [
            flat(box(x, y, s, s, 3), ("#D9966A", "#7A424A")),
            line(f"M{x} {y}l{s} {s}M{x + s} {y}l{-s} {s}" + box(x, y, s, s, 3), "#4A2B4A", 2.5, 0.6),
        ]
        for x, y, s in ((206, 888, 46), (242, 906, 34))
    ]
    return [
        sky(LATE if sights else DUSK, seed=3),
        sunset(320, scale=0.8 if sights else 1),
        sights or [moon(120, 200, 0.7), streaks(260), gulls((420, 330, 0.7), (470, 350, 0.45), (230, 420, 0.4))],
        thunderhead(30, 680, 180, 110, ROSY, 3),
        island(530, 440, 0.62, 0.5),
        ship(330, 500, 0.5),
        island(76, 500, 0.45, 0.5, lighthouse(0, -4, 0.45)),
        cloud_sea(650),
        ship(490, 740, 2.1),
        ship(120, 690, 1),
        pier,
        mirrored(320, lamp_post(250, 830, 0.6)),
        crates,
        walker(300, 836, 0.8, "#3F6FA8"),
        cat(420, 896, 0.8),
        mirrored(320, lamp_post(130, 1050, 1.4)),
    ]


def _harbour_under_falling_stars():
    chance = random.Random(7)
    spots = [(chance.randrange(20, 520), chance.randrange(90, 620), chance.randrange(50, 170)) for _ in range(20)]
    landed = [shine(x, y, 70, 70, "#FFC25A") for x, y in ((60, 640), (214, 690), (570, 660))]
    return [_harbour([falling_star(*spot) for spot in spots]), landed]


def _star_tree():
    """Each of its lights is somebody who has grown."""
    boughs = ((320, 170, 96), (230, 220, 90), (412, 216, 92), (150, 300, 86), (494, 300, 86), (320, 270, 110))
    boughs += ((96, 390, 74), (548, 392, 74), (230, 350, 96), (414, 350, 96), (60, 462, 48), (588, 462, 46))
    boughs += ((164, 440, 72), (480, 440, 72), (320, 400, 92), (244, 474, 52), (400, 476, 54))
    trunk = "M200 980Q296 880 286 660L160 490L296 590L314 400L345 590L488 480L356 672Q344 880 446 980Z"
    shade = "M330 980Q352 860 322 640L314 400L345 590L488 480L356 672Q344 880 446 980Z"
    bark = "M300 700Q312 780 292 850M336 660Q350 760 344 840M318 560Q328 620 322 700M372 880Q378 930 400 966M262 880Q252 930 236 966"
    lanterns = ((120, 486, 0.8), (208, 548, 1), (440, 548, 0.9), (528, 492, 0.75), (268, 500, 0.6), (378, 510, 0.65))
    return [
        sky(LATE, 6),
        sunset(320, 760),
        cloud_sea(790, CLOUD_SEA[1:]),
        shine(320, 380, 460, 420, "#3A9A9A", 0.9),
        flat(trunk, sideways("#B08AB0", "#5A4080", "#2E2458")),
        flat(shade, "#17123F", 0.3),
        line(bark, "#17123F", 4, 0.35),
        shine(300, 930, 90, 120, "#FFB45A", 0.8),
        flat(arch(274, 866, 54, 92), ("#FFF0BC", "#FFC25A")),
        line(arch(274, 866, 54, 92) + "M301 866V958", "#5A3456", 6),
        flat(oval(318, 916, 4), "#5A3456"),
        [crown(*bough, "#A8F0C8", ("#6FCBAC", "#2F7A94", "#2A3F80")) for bough in boughs],
        hill(1010, 1010, 110, "#3F8A7C"),
        flowers(6, 980, 1130, 50),
        [[line(f"M{x} {y - 60 * scale}v40", "#2E2458", 2), sky_lantern(x, y, scale)] for x, y, scale in lanterns],
        constellation((100, 400), (200, 310), (300, 170), (420, 240), (450, 370), (560, 420)),
        fireflies(6, 160, 960, 34),
    ]


def _celebration():
    chance = random.Random(8)
    confetti = [
        sparkle(chance.randrange(WIDTH), chance.randrange(900), chance.randrange(5, 15), chance.choice(JEWEL_TONES))
        for _ in range(46)
    ]
    return [
        flat(WHOLE, ("#221F60", "#54409A", "#B0609C", "#FF9A86")),
        shine(320, 400, 520, 520, "#C8708A", 0.9),
        rays(320, 400, 0.1),
        shine(320, 400, 240, 240, "#FFD08A", 0.7),
        [
            firework(*each)
            for each in (
                (130, 250, 110, "#FFB36A"),
                (520, 200, 130, "#8FB8FF"),
                (330, 120, 84, "#E79AE0"),
                (560, 520, 90, "#7FE3C8"),
                (70, 540, 80, "#FF8FA8"),
            )
        ],
        confetti,
        island(110, 830, 0.8, 0.3),
        island(540, 800, 0.95, 0.2),
        sky_lanterns(
            *((chance.randrange(20, 620), chance.randrange(120, 880), chance.uniform(0.3, 0.8)) for _ in range(14))
        ),
        cloud_sea(910, CLOUD_SEA[1:]),
    ]


def _archipelago():
    route = [
        light(x, y, 4)
        for x, y in ((250, 900), (310, 860), (370, 810), (390, 660), (330, 620), (270, 580), (260, 450), (330, 410))
    ]
    return [
        sky(seed=9, down_to=300, horizon=460),
        sunset(330, 420),
        moon(110, 150, 0.55),
        thunderhead(600, 440, 150, 130, ROSY, 5),
        cloud_sea(430),
        island(450, 360, 0.7, 0.5),
        island(160, 530, 0.9, 0.3),
        island(490, 730, 1.15, 0.1),
        island(150, 950, 1.45),
        route,
        ship(330, 720, 0.6),
        sky_lanterns((240, 250, 0.4), (300, 330, 0.55), (590, 470, 0.4), (60, 700, 0.6), (330, 560, 0.35)),
    ]


def _starry_sky():
    way = [
        shine(40 + step * 62, 800 - step * 82, 190, 150, tint)
        for step, tint in enumerate(("#5A3FA8", "#7A4FB0", "#8A4FA0") * 3)
    ]
    chance = random.Random(99)
    dust = "".join(
        oval(
            40 + 600 * share + chance.gauss(0, 60),
            800 - 800 * share + chance.gauss(0, 60),
            chance.choice((0.6, 0.8, 1.2)),
        )
        for share in (chance.random() for _ in range(520))
    )
    return [
        sky(("#0E0E30", "#1D1B56", "#3A2F80", "#6A4498", "#B0609C", "#F08A94"), 99, 220, 900, 1000),
        way,
        flat(dust, "#FFF0E0", 0.8),
        constellation((90, 260), (170, 200), (260, 240), (300, 150)),
        constellation((400, 520), (470, 450), (560, 480), (520, 580), (400, 520)),
        falling_star(420, 240, 140),
        cloud_sea(940, CLOUD_SEA[1:]),
    ]


def _village():
    road = "M384 752Q312 806 400 880T240 1136H470Q520 960 440 876T404 752Q394 746 384 752Z"
    return [
        sky(seed=11),
        sunset(300, 680),
        moon(),
        cloud_bank(610, CLOUD_SEA[0], 44),
        hill(700, 640, 70, "#9A80B8"),
        [pine(x, y, scale) for x, y, scale in ((250, 660, 0.5), (276, 664, 0.62), (620, 644, 0.7))],
        tower(450, 640, 1.7),
        house(340, 660, 0.95),
        smoke(326, 576, 0.7),
        house(560, 656, 1.05, roof="#E9A06A"),
        hill(770, 800, 60, "#5C9C90"),
        flat(road, ("#F2CBA8", "#A87F9A", "#5F5488")),
        fence(438, 806, 0.9, 7),
        tree(250, 800, 1.2),
        house(110, 780, 1.75),
        smoke(78, 630, 1.2),
        house(560, 880, 2, roof="#5C8FD0"),
        bush(452, 884, 0.9),
        walker(392, 862, 0.8),
        walker(356, 846, 0.62, "#3F6FA8"),
        bush(200, 800, 0.8),
        hill(1010, 1000, 50, "#3F8A7C"),
        flowers(11, 960, 1130, 60),
        flat("M330 984Q300 1040 230 1136H480Q500 1050 440 982Z", ("#B08AA0", "#5F5488")),
        lamp_post(46, 1070, 1.15),
        garland(330, 360, 120),
        fireflies(11, 760, 1100),
    ]


def _meadow():
    flock = ((120, 806, 0.7), (210, 790, 0.9), (300, 826, 0.75), (420, 870, 1.1), (90, 930, 1.3), (510, 986, 1.8))
    return [
        sky(seed=13),
        sunset(200, 680),
        moon(),
        streaks(300),
        thunderhead(80, 660, 160, 90, ROSY, 6),
        cloud_bank(620, CLOUD_SEA[0], 44),
        hill(730, 640, 60, "#8FB09C"),
        windmill(480, 664, 1.05),
        house(580, 662, 0.8),
        hill(770, 850, 70, "#5FAE8C"),
        tree(90, 740, 0.85),
        bush(150, 756, 0.7),
        fence(330, 812, 1, 9),
        flowers(12, 800, 960, 60),
        [sheep(*each) for each in flock[:5]],
        hill(1000, 930, 70, "#3F8A78"),
        flowers(13, 980, 1130, 60),
        sheep(*flock[5]),
        tree(56, 1040, 2),
        fireflies(13, 700, 1100, 24),
    ]


def _bridge():
    wall = [
        flat("M0 690L154 700L132 820L92 850L72 980L0 1060Z", sideways("#8A6AB0", "#6A4F94", "#43307A")),
        flat("M60 690L92 850L72 980L0 1060V760Z", "#17123F", 0.25),
        line("M20 720L34 800L16 880M104 712L96 790", "#2E2058", 4, 0.4),
        waterfall(120, 706, 190),
        flat(
            "M0 664Q90 654 164 694Q150 716 130 706Q112 724 92 708Q60 728 40 710Q16 722 0 712Z",
            ("#C4DC96", "#62AE8C", "#3F7F84"),
        ),
    ]
    vines = "M30 716Q18 770 30 800T22 870M54 722Q64 750 52 776M610 716Q622 760 606 792T614 880M584 722Q574 780 586 836"
    planks = "".join(f"M{x} {697 + 52 - (x - 320) ** 2 // 700}v13" for x in range(140, 510, 14))
    ropes = "M130 640Q320 750 510 640" + "".join(f"M{x} {694 - (x - 320) ** 2 // 660}v58" for x in range(168, 500, 38))
    lights = [light(x, 704 - (x - 320) ** 2 // 660, 5) for x in range(206, 470, 76)]
    return [
        sky(seed=14),
        sunset(320),
        moon(),
        streaks(330),
        island(500, 440, 0.62, 0.5),
        thunderhead(330, 720, 260, 130, ROSY, 9),
        cloud_sea(730),
        island(250, 930, 0.75, 0.25),
        ship(400, 880, 1.15),
        line("M130 700Q320 800 510 700", "#5A3048", 20),
        line("M130 696Q320 796 510 696", ("#F2B08A", "#A8606A"), 13),
        line(planks, "#5A3048", 2, 0.7),
        line(ropes, "#4A2B4A", 3.5),
        lights,
        mirrored(320, wall),
        line(vines, "#3F8A7C", 5),
        flat(
            "".join(oval(x, y, 5) for x, y in ((28, 800), (52, 772), (24, 860), (606, 790), (584, 830), (612, 870))),
            "#FFC9D8",
        ),
        mirrored(320, lamp_post(116, 694, 0.9)),
        guardian(56, 676, 0.95),
        guardian(590, 676, 0.8),
        walker(300, 748, 0.62),
        gulls((260, 560, 0.6), (300, 540, 0.4)),
        fireflies(14, 620, 1000, 14),
    ]


def _stone_ring(has_star=True):
    rings = oval(320, 880, 250, 90) + oval(320, 880, 170, 56) + oval(320, 880, 262, 96)
    curtains = [shine(x, 300 + x % 70, 46, 210, "#3F9A90", 0.6) for x in range(230, 640, 58)]
    return [
        sky(LATE, 15),
        sunset(320, 680, 0.8),
        curtains,
        moon(),
        cloud_bank(650, CLOUD_SEA[1], 44),
        hill(750, 750, 70, "#4F9C90"),
        flowers(15, 790, 1120, 80),
        shine(320, 880, 330, 150, "#3FB0B8"),
        line(rings, "#BFFFF0", 3.5, 0.7),
        sparkle(320, 880, 60, "#DFFFF8") if has_star else "",
        standing_stone(320, 760, 0.9),
        mirrored(320, standing_stone(190, 780, 1), standing_stone(70, 860, 1.35), standing_stone(20, 1090, 1.9)),
        fireflies(15, 560, 1000, 26, "#7FE3E6"),
    ]


def _whale_town():
    return [
        sky(seed=17),
        sunset(420),
        moon(130, 210, 0.8),
        streaks(340),
        cloud_bank(710, CLOUD_SEA[0], 44),
        whale(316, 850),
        cloud_bank(856, CLOUD_SEA[1], 46),
        ship(530, 900, 0.9),
        ship(90, 930, 0.7),
        cloud_sea(960, CLOUD_SEA[2:]),
        sky_lanterns(
            (400, 380, 0.4), (470, 330, 0.6), (540, 420, 0.8), (450, 480, 0.35), (590, 340, 0.4), (70, 430, 0.5)
        ),
        garland(20, 90, 130),
    ]


def _lighthouse():
    beam = blended("screen", flat("M0 -284L-560 -420V-190Z", sideways("#FFC25A00", "#FFD98A"), 0.6))
    return [
        sky(LATE, 18),
        sunset(200, scale=0.9),
        moon(110, 150, 0.55),
        thunderhead(60, 720, 200, 120, ROSY, 7),
        island(130, 610, 0.4, 0.7),
        cloud_sea(740),
        island(
            420,
            790,
            2,
            0,
            house(-56, -4, 0.62),
            walking_lighthouse(0, -2, 0.58, beam),
            bush(50, -2, 0.5),
            pine(78, 0, 0.5),
        ),
        ship(110, 810, 0.9),
        gulls((560, 470, 0.7), (520, 440, 0.45), (300, 520, 0.5)),
    ]


def _market():
    backs = [
        house(x, 704, scale, "#54408A", roof)
        for x, scale, roof in (
            (50, 2.2, "#7A4A8A"),
            (200, 1.7, "#5A5AA0"),
            (440, 1.9, "#8A5080"),
            (590, 2.3, "#5A5AA0"),
        )
    ]
    return [
        sky(seed=26),
        sunset(320, 660),
        moon(130, 170, 0.6),
        tower(320, 704, 2.3, "#6A50A0"),
        backs,
        floor(700, ("#C88AA0", "#6A4A88", "#2E2560")),
        [
            shine(x, y, across, across / 4, "#D9803C", 0.8)
            for x, y, across in ((320, 746, 120), (100, 870, 190), (545, 880, 190), (320, 960, 260))
        ],
        stall(320, 746, 0.8, "#43B987"),
        stall(100, 866, 1.4, "#E0566A"),
        stall(545, 876, 1.45, "#4A94EA"),
        [walker(*each) for each in ((270, 772, 0.7), (380, 790, 0.8, "#3F6FA8"), (360, 900, 1.25, "#A8506A"))],
        cat(232, 884, 0.8),
        cat(420, 900, 0.6, "#5A3A60"),
        [
            umbrella(*each)
            for each in ((60, 1050, 1.1, "#E79AE0"), (596, 1064, 1.2, "#8FB8FF"), (500, 1040, 0.8, "#FFD779"))
        ],
        [book(x, y, turn, 1.2) for x, y, turn in ((160, 1040, -10), (420, 1080, 14))],
        garland(250, 330, 130),
        garland(440, 380, 110, 8),
        sky_lanterns((300, 190, 0.4), (470, 200, 0.6), (560, 130, 0.4), (400, 110, 0.3), (240, 90, 0.3)),
    ]


def _weathercock_island():
    red, blue, amber = "#D9607A", "#5C8FD0", "#E9A06A"
    homes = ((66, 776, 1.5, red), (206, 750, 1.1, blue), (440, 750, 1.2, amber), (580, 768, 1.6, blue))
    hole = [
        shine(140, 150, 130, 130, "#7A6AD0"),
        flat(oval(140, 150, 52), ("#07061C", "#1F1A4A")),
        line(oval(140, 150, 53), STARLIGHT, 2.5, 0.7),
    ]
    gusts = (
        "M-20 480Q200 410 420 480T680 450M60 550Q260 500 470 560M-20 620Q120 580 250 612M420 380q60 -40 100 -6t-46 22"
    )
    turntable = "".join(oval(320, 1000, across, across * 0.28) for across in (110, 210, 330, 460))
    return [
        sky(seed=21),
        sunset(320, 700),
        hole,
        cloud_bank(690, CLOUD_SEA[0], 44),
        line(gusts, WHITE, 5, 0.35),
        hill(770, 710, 50, "#9A84B8"),
        tower(320, 750, 2.8, roof="#E0566A", flag=""),
        weathercock(320, 330, 1.1, bow=40),
        [house(x, y, scale, roof=roof) for x, y, scale, roof in homes],
        [weathercock(x - 4 * scale, y - 70 * scale, 0.42 * scale) for x, y, scale, _ in homes],
        hill(860, 860, 30, "#5CA090"),
        shine(320, 1000, 420, 120, "#3F9AA0", 0.6),
        line(turntable, "#BFFFF0", 3, 0.5),
        flowers(21, 880, 1130, 70),
        fireflies(21, 780, 1100),
    ]


def _waiting_tower(weather, clouds, small_umbrella):
    queue = [umbrella(x, 812, 0.75, colour) for x, colour in zip((46, 142, 238, 418, 514, 610), JEWEL_TONES * 2)]
    standing = [pagoda(320, 790, 3), queue, small_umbrella]
    return [
        weather,
        cloud_bank(680, clouds, 44),
        standing[0],
        floor(766, ("#8A92D0", "#4A4C98", "#1F2058")),
        clipped(box(0, 812, WIDTH, 324), faint(0.3, reflected(812, standing))),
        [shine(x, 880, 26, 110, "#D9903C", 0.6) for x in (209, 283, 357, 431)],
        standing[1:],
    ]


def _tower_in_the_rain():
    chance = random.Random(22)
    rain = "".join(
        f"M{chance.randrange(-20, 660)} {chance.randrange(1100)}l-8 {chance.randrange(26, 60)}" for _ in range(170)
    )
    rings = "".join(oval(chance.randrange(WIDTH), y, (y - 780) / 9, (y - 780) / 32) for y in range(830, 1130, 14))
    overcast = [cloud_bank(980, RAIN_CLOUDS[0], 60), cloud_bank(1060, RAIN_CLOUDS[1], 70)]
    return [
        _waiting_tower(
            [flat(WHOLE, RAIN), place(WIDTH, HEIGHT, overcast, turn=180)],
            RAIN_CLOUDS[2],
            umbrella(328, 812, 0.5, LAMPLIGHT),
        ),
        line(rings, "#CFE2FA", 1.5, 0.5),
        line(rain, WHITE, 1.8, 0.32),
        glow(150, 250, 70, "#7FE3E6"),
        flat("M150 230Q166 254 150 266Q134 254 150 230Z", (WHITE, "#BFF4FF")),
    ]


def _tower_after_the_rain():
    """The small umbrella has caught the drop that was a star."""
    caught = [glow(328, 752, 90), place(328, 742, umbrella(0, 0, 0.5, LAMPLIGHT), turn=180)]
    return _waiting_tower([sky(seed=22), sunset(320, 680), moon(110, 160, 0.55), streaks(280)], CLOUD_SEA[0], caught)


def _oven_village(is_lit=False):
    return [
        sky(seed=23),
        sunset(320, 660),
        moon(120, 200, 0.7),
        cloud_bank(610, CLOUD_SEA[0], 44),
        hill(690, 660, 60, "#B886A4"),
        house(60, 690, 1.2),
        dough(300, 540, 1.4),
        place(300, 552, house(0, 0, 1.4, roof="#E9A06A"), turn=-7),
        pine(420, 672, 0.8),
        oven(520, 694, 1.1, is_lit),
        hill(780, 800, 40, "#9A6A8E"),
        oven(110, 836, 1.2, is_lit),
        oven(330, 806, 0.9, is_lit),
        dough(450, 776, 0.8),
        oven(570, 886, 1.4, is_lit),
        hill(950, 950, 30, "#7A4E7C"),
        flowers(23, 970, 1130, 40),
        flat("M250 944Q200 1040 130 1136H430Q440 1020 350 944Z", ("#D8A890", "#7A5080")),
        [flat(box(x, y, 64, 15, 7), ("#E8B88A", "#7A4A4A")) for x, y in ((206, 912), (236, 898), (266, 912))],
        lamp_post(30, 1050, 1),
        [dough(*each) for each in ((500, 1010, 0.5), (580, 1030, 0.7))],
        walker(380, 916, 0.8, "#A8506A"),
        cat(410, 936, 0.9) if is_lit else "",
        garland(360, 380, 90) if is_lit else "",
        fireflies(23, 900, 1100, 10),
    ]


PLACES = {
    "std_bg_01": _menus,
    "std_bg_03": _harbour,
    "std_bg_04": interiors.hearth,
    "std_bg_06": _star_tree,
    "std_bg_08": _celebration,
    "std_bg_09": _archipelago,
    "std_bg_11": _home,
    "std_bg_11_02": _home_in_storm,
    "bac_001_01": _village,
    "bac_003_01": _meadow,
    "bac_004_01": _bridge,
    "bac_005_01": _stone_ring,
    "bac_005_02": lambda: _stone_ring(has_star=False),
    "bac_006_01": _harbour,
    "bac_006_02": _harbour_under_falling_stars,
    "bac_007_01": _whale_town,
    "bac_008_01": _lighthouse,
    "bac_009_01": _weathercock_island,
    "bac_010_01": _tower_in_the_rain,
    "bac_010_02": _tower_after_the_rain,
    "bac_011_01": _oven_village,
    "bac_011_02": lambda: _oven_village(is_lit=True),
    "bac_012_01": interiors.library,
    "bac_026_03": _market,
    "bac_026_04": interiors.shop,
    "bac_028_01": _thunder_crags,
    "bac_036_02": undertown.street,
    "bac_999_02": _starry_sky,
}


def background(name):
    return document(WIDTH, HEIGHT, PLACES[name](), density=1.5)


def view(name, width, height, middle=660):
    """A piece: the strip of a place about the height `middle`, fitted to the width given."""
    scale = width / WIDTH
    return place(0, height / 2 - middle * scale, PLACES[name](), scale=scale)


def panorama(name, width, height, middle=660):
    """As much of a place as fits a wide strip. It goes on as its own mirror image, behind whoever stands there."""
    half = width * 0.66
    return mirrored(half, clipped(box(0, 0, half + 0.5, height), view(name, half, height, middle)))


def framed_view(name, width, height, middle=660):
    return document(int(width), int(height), view(name, int(width), int(height), int(middle)))
