"""What the monsters have in common: faces, feet, and limbs that move in battle."""

from .draw import bead_eye, cord, faint, flat, line, marked, mirrored, on_circle, oval, place, shape
from .palette import WHITE

EYE = "#FFD34D"
MAW = "#3A1030"
SHADE = ("#6F5FB0", "#2C2555")


def eyes(y, apart=50, scale=1):
    return _looks(lambda eye: mirrored(200, place(200 - apart, y, eye, scale=scale)))


def eye_in_profile(x, y, scale=1):
    """Of somebody who looks to the right."""
    return _looks(lambda eye: place(x, y, eye, scale=scale))


def _looks(put):
    """The states of a face: the battle shows the first two, a story the last."""
    return [
        marked("eyes", put(shape("M-28 -24L26 0Q14 24 -8 18T-28 -24Z", EYE) + flat(oval(0, 5, 5, 10), "#2A1236"))),
        marked("wince", put(cord("M-22 -18L18 0L-22 16", EYE, 7)), hidden=True),
        marked("friendly", put(shape(oval(0, 0, 23, 26), EYE) + bead_eye(2, 2, 21)), hidden=True),
    ]


def limbs(*pieces):
    """Wings or arms, given for the left side. In battle they move, behind all the rest."""
    return [marked("left", pieces), marked("right", '<g transform="translate(400 0) scale(-1 1)">', pieces, "</g>")]


def mouth(y, scale=1):
    teeth = "M-76 5L-62 34L-46 14L-30 42L-14 18L0 44L14 18L30 42L46 14L62 34L76 5Q0 30 -76 5Z"
    tongue = flat("M-50 68Q0 42 50 68Q30 84 0 84T-50 68Z", "#E0506A")
    fangs = [shape("M-88 0Q0 32 88 0Q84 84 0 86T-88 0Z", MAW), tongue, shape(teeth, "#FFF8E4")]
    smile = [shape("M-56 10Q0 30 56 10Q52 84 0 86T-56 10Z", MAW), place(0, 18, tongue, scale=0.76)]
    return [
        marked("mouth", place(200, y, fangs, scale=scale)),
        marked("friendly", place(200, y, smile, scale=scale), hidden=True),
    ]


def wing_of_light(*reaches, edge=3):
    """What only the rarest have: the left one, from its joint, the lowest feather first."""
    paint = (WHITE, "#FFF0B8", "#E4C4FF")
    feathers = [
        shape(f"M0 0C-18 {-reach * 0.4:g} -14 {-reach * 0.9:g} 4 {-reach}C22 {-reach * 0.7:g} 18 -30 0 0Z", paint, edge)
        for reach in reaches
    ]
    return faint(0.85, [place(0, 0, feather, turn=16 * index - 74) for index, feather in enumerate(feathers)])


def feet(paint, x=132):
    return mirrored(
        200, shape(f"M{x - 36} 330q-12 42 4 50h72q10 -20 -2 -50Z", paint), line(f"M{x - 14} 380v-14M{x + 14} 380v-14")
    )


def fur(x, y, across, down, count, reach=1.18):
    """An oval of locks that hang down on either side."""

    def point(step, distance):
        right, below = on_circle(0, 0, 100, 360 * step / count)
        return f"{x + right * across * distance / 100:.0f} {y + below * down * distance / 100:.0f}"

    path = f"M{point(0, 1)}"
    for step in range(count):
        tip, bends = (0.75, (0.4, 0.85)) if step < count / 2 else (0.25, (0.15, 0.6))
        outer = [reach if (step < count / 2) == (bend == bends[0]) else 1 for bend in bends]
        path += f"Q{point(step + bends[0], outer[0])} {point(step + tip, reach)}"
        path += f"Q{point(step + bends[1], outer[1])} {point(step + 1, 1)}"
    return path + "Z"
