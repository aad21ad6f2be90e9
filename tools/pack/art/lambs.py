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
    line,
    mirrored,
    oval,
    part,
    place,
    puffs,
    shape,
    sparkle,
)
from .palette import BLUE, BRASS, GOLD, ROSE, WHITE

ROKO = (("#FFFFFF", "#CFE2FA"), BLUE)
MOKO = (("#FFFFFF", "#FAD3E2"), ROSE)
FACE = ("#FFF1E4", "#F6CDB4")
MOUTH = "#B03A4A"


def lamb(colours, mood="calm"):
    """About 240 across, centred on the origin."""
    wool, ribbon = colours
    raised = mood in ("cheering", "alarmed")
    return [
        mirrored(
            0,
            shape(box(-52, 70, 32, 52, 14), "#6B5879"),
            cord("M-84 10L-118 -34" if raised else "M-80 30L-108 56", "#6B5879", 20),
        ),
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
    return {
        "calm": [bead_eye(-24, -2, 9), bead_eye(24, -2, 9), smile],
        "cheering": [mirrored(0, line("M-35 2Q-24 -14 -13 2")), shout],
        "content": [mirrored(0, line("M-35 -2Q-24 10 -13 -2")), smile],
        "alarmed": [mirrored(0, line("M-35 -12L-16 -2L-35 6")), shape(oval(0, 24, 9, 11), MOUTH, 3)],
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
    moods = "cheering content content calm cheering alarmed cheering calm alarmed alarmed content cheering".split()
    colours = ROKO if int(number) % 2 else MOKO
    figure = place(
        80, 66, lamb(colours, moods[(int(number) - 1) % len(moods)]), scale=0.56, turn=8 - int(number) % 3 * 8
    )
    return document(160, 160, figure, label(80, 148, words, min(34, 148 / len(words)), WHITE, colours[1][1]))


def seal():
    """Pressed on the days whose login bonus has been given."""
    ink = "#D9433F"
    face = [
        line(puffs(0, 0, 34, 30, 9), ink, 4),
        mirrored(0, line("M-17 -2Q-12 -10 -7 -2", ink, 4)),
        line("M-8 9Q0 17 8 9", ink, 4),
    ]
    return document(
        120,
        120,
        flat(oval(60, 60, 54), WHITE, 0.75),
        part("stamp", scale=0.75),
        place(60, 60, face, scale=0.72, turn=-12),
    )
