"""Roko and Moko, the cloud lambs of the gacha tent, and the stamps they star in."""

from .draw import (
    bead_eye,
    box,
    cheek,
    cord,
    document,
    flat,
    gem,
    gloss,
    label,
    lantern,
    line,
    mirrored,
    oval,
    place,
    puffs,
    shape,
    sparkle,
    spikes,
)
from .palette import BLUE, BRASS, CREAM, GOLD, LAMPLIGHT, RED, ROSE, WHITE, WOOD

ROKO = (("#FFFFFF", "#CFE2FA"), BLUE)
MOKO = (("#FFFFFF", "#FAD3E2"), ROSE)
FACE = ("#FFF1E4", "#F6CDB4")
MOUTH = "#B03A4A"
HOOF = "#6B5879"
REACHES = {"up": "M{0}84 10L{0}118 -34", "down": "M{0}80 30L{0}108 56", "out": "M{0}84 24L{0}128 10"}


def lamb(colours, mood="calm", arms=None):
    """About 240 across, centred on the origin. Its arms are two of REACHES, the left one of the picture first."""
    wool, ribbon = colours
    arms = arms or 2 * ("up" if mood in ("cheering", "alarmed") else "down",)
    return [
        mirrored(0, shape(box(-52, 70, 32, 52, 14), HOOF)),
        [cord(REACHES[reach].format(side), HOOF, 20) for side, reach in zip(("-", ""), arms)],
        shape(puffs(0, 4, 94, 88, 11), wool),
        mirrored(0, shape("M-50 -24Q-96 -30 -104 2Q-74 16 -48 -2Z", FACE)),
        shape(oval(0, -4, 58, 50), FACE),
        mirrored(0, cord("M-44 -52Q-70 -80 -82 -54Q-84 -38 -68 -42", BRASS, 12)),
        shape(puffs(0, -52, 42, 18, 7), wool),
        gloss("M-22 -60Q-14 -68 -4 -66", 5),
        _features(mood),
        mirrored(0, cheek(-38, 16, 11), shape("M0 62L-34 46V80Z", ribbon)),
        gem(0, 62, 14, GOLD),
    ]


def _features(mood):
    smile = line("M-11 17Q-5 25 0 16Q5 25 11 17", width=3)
    shout = shape("M-12 14Q0 18 12 14Q10 36 0 36T-12 14Z", MOUTH, 3)
    shut = mirrored(0, line("M-35 -2Q-24 10 -13 -2"))
    tears = mirrored(0, shape("M-30 8Q-42 26 -30 30Q-18 26 -30 8Z", BLUE, 2))
    return {
        "calm": [bead_eye(-24, -2, 9), bead_eye(24, -2, 9), smile],
        "cheering": [mirrored(0, line("M-35 2Q-24 -14 -13 2")), shout],
        "content": [shut, smile],
        "alarmed": [mirrored(0, line("M-35 -12L-16 -2L-35 6")), shape(oval(0, 24, 9, 11), MOUTH, 3)],
        "asleep": [shut, shape(oval(0, 22, 6, 7), MOUTH, 3)],
        "sorry": [mirrored(0, line("M-36 -16L-20 -22")), shut, tears, line("M-9 24Q0 14 9 24", width=3)],
        "hungry": [mirrored(0, line("M-35 0H-15")), shape("M-10 18H10Q8 30 0 30T-10 18Z", MOUTH, 3)],
        "dazzled": [mirrored(0, shape(spikes(-25, -2, 19, 7, 4), GOLD, 3)), shout],
    }[mood]


def single(who, mood):
    return document(200, 200, place(100, 92, lamb({"roko": ROKO, "moko": MOKO}[who], mood), scale=0.75))


def pair_bust():
    return document(
        400,
        400,
        place(116, 250, lamb(ROKO), scale=0.92, turn=-6),
        place(282, 270, lamb(MOKO, "cheering"), scale=0.88, turn=6),
        density=1.25,
    )


def pair_standing():
    return document(
        480,
        840,
        place(240, 540, lamb(ROKO), scale=1.5),
        place(256, 270, lamb(MOKO, "cheering"), scale=1.3, turn=8),
        sparkle(70, 220, 26),
        sparkle(430, 480, 18),
    )


def stamp(number, words):
    colours = ROKO if int(number) % 2 else MOKO
    scene = SCENES[(int(number) - 1) % len(SCENES)](colours)
    caption = label(80, 149, words, min(34, 148 / len(words)), WHITE, colours[1][1])
    return document(160, 160, place(80, 66, scene, scale=0.5), caption)


def _calling(colours):
    rays = "M-76 -86L-96 -112M-26 -98L-32 -124M26 -98L32 -124M76 -86L96 -112"
    return [line(rays, GOLD[1], 9), lamb(colours, "cheering")]


def _thanking(colours):
    return [lamb(colours, "content"), _heart(0, 68, 1.7), _heart(-118, -62, 1.3), _heart(118, -78, 1.7)]


def _serving_tea(colours):
    cup = [
        cord("M24 -8Q46 -6 40 10Q34 20 20 16", CREAM[1], 6),
        shape("M-30 -16H28V8Q26 30 -2 30T-30 8Z", CREAM),
        line("M-14 -30Q-22 -42 -12 -52T-12 -72M10 -30Q2 -42 12 -52T12 -72", colours[1][0], 7),
    ]
    return [place(-20, 0, lamb(colours, "content", ("down", "out"))), place(102, 8, cup, scale=1.1)]


def _keeping_time(colours):
    clock = [shape(oval(0, 0, 38), BRASS), shape(oval(0, 0, 28), CREAM, 3), line("M0 -17V0L13 8", width=6)]
    return [place(-12, 0, lamb(colours, "calm", ("up", "out")), turn=-5), place(110, -8, clock)]


def _setting_out(colours):
    wind = line("M-154 -34H-130M-154 4H-140M-154 42H-138", colours[1][0], 8)
    return [wind, place(-20, 0, lamb(colours, "cheering", ("down", "up")), turn=10), lantern(92, -28, 1.25)]


def _sinking(colours):
    drops = mirrored(0, place(82, -92, shape("M0 -20Q18 8 0 15Q-18 8 0 -20Z", BLUE, 3), turn=24))
    return [place(0, 16, lamb(colours, "alarmed")), drops, shape(puffs(0, 114, 120, 36, 12), ("#FFFFFF", "#CDBFEA"))]


def _finding(colours):
    star = [sparkle(0, 0, 62, LAMPLIGHT), shape(spikes(0, 0, 44, 20, 5), GOLD)]
    return [place(-20, 0, lamb(colours, "cheering", ("down", "up"))), place(94, -66, star, turn=10)]


def _marvelling(colours):
    stars = [shape(spikes(*spot, 4), GOLD, 3) for spot in ((-116, -70, 30, 11), (118, -54, 36, 13), (-122, 64, 20, 8))]
    return [lamb(colours, "dazzled"), stars]


def _dreaming_of_bread(colours):
    crust = "M-34 12Q-44 -20 0 -22T34 12Q34 20 24 20H-24Q-34 20 -34 12Z"
    loaf = [shape(crust, WOOD), line("M-12 -10L-6 2M8 -12L14 0", CREAM[1], 6)]
    thought = [shape(oval(42, -24, 7) + oval(56, -40, 10), WHITE, 3), shape(puffs(98, -74, 50, 40, 9), WHITE)]
    return [place(-24, 10, lamb(colours, "hungry")), thought, place(98, -74, loaf)]


def _apologising(colours):
    gloom = line("M88 -96V-60M112 -88V-46M136 -76V-40", colours[1][1], 7)
    return [place(0, 12, lamb(colours, "sorry"), turn=-14), gloom]


def _going_to_bed(colours):
    cap = [
        shape("M-56 -46Q-44 -112 34 -112Q92 -108 104 -56Q74 -84 54 -46Q0 -62 -56 -46Z", colours[1]),
        cord("M-58 -46Q0 -64 58 -46", CREAM[0], 12),
        shape(oval(104, -50, 15), CREAM),
    ]
    snores = "M-124 -52H-98L-124 -24H-98M-104 -100H-84L-104 -78H-84"
    return [place(0, 6, lamb(colours, "asleep"), cap), line(snores, colours[1][1], 8)]


def _waving(colours):
    waves = line("M102 -78Q120 -78 130 -58M106 -102Q140 -100 150 -66", colours[1][1], 7)
    return [place(0, 0, lamb(colours, "cheering", ("down", "up")), turn=-4), waves]


def _heart(x, y, scale):
    heart = "M0 16C-26 -2 -20 -18 -9 -18Q0 -18 0 -8Q0 -18 9 -18C20 -18 26 -2 0 16Z"
    return place(x, y, shape(heart, RED), scale=scale)


SCENES = (
    _calling,
    _thanking,
    _serving_tea,
    _keeping_time,
    _setting_out,
    _sinking,
    _finding,
    _marvelling,
    _dreaming_of_bread,
    _apologising,
    _going_to_bed,
    _waving,
)


def seal():
    """Pressed on the days whose login bonus has been given. It is small there, so it is all silhouette."""
    ink = "#C23A3F"
    face = [
        flat(puffs(0, 0, 40, 35, 9), WHITE),
        flat(oval(0, 4, 26, 21), "#FFE3D0"),
        mirrored(0, line("M-22 -17Q-36 -29 -40 -14Q-39 -6 -31 -9", GOLD[1], 7)),
        mirrored(0, line("M-16 2Q-11 -7 -6 2", ink, 5)),
        line("M-6 12Q0 18 6 12", ink, 4),
    ]
    return document(
        120,
        120,
        flat(spikes(60, 60, 58, 53, 24), ink),
        flat(oval(60, 60, 50), RED),
        line(oval(60, 60, 49), CREAM[0], 3),
        place(60, 61, face, turn=-10, scale=0.94),
    )
