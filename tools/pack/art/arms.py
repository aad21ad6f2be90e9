"""Arms with an elbow, in the sleeves of any suit.

An `Arm` bends by itself to bring its hand where it is wanted. It comes in two pieces: a collar lies over the shoulder,
but the forearm over whatever the hand reaches across. Points are complex numbers here, so a turn is a product.
"""

import cmath
import math
from typing import NamedTuple

from .draw import OUTLINE, flat, line, place, shape
from .palette import INK

MIDDLE = 240
BONE = 74  # as long as the upper arm, and as the forearm
SKIN = "#FFE9D8"
CREASE = "#F3BBA2"


class Sleeve(NamedTuple):
    """A short one leaves the forearm bare, but for the cuff. A wide or torn one hangs from it, and its cuff is the
    lining."""

    cloth: tuple
    trim: str
    cuff: tuple = ()
    cut: str = "long"


class Arm:
    def __init__(self, shoulder, hand, sleeve, wind=0):
        x, y, self.form = hand
        self.shoulder, self.hand = complex(*shoulder), complex(x, y)
        self.sleeve, self.wind = sleeve, wind
        self.outwards = 1 if self.shoulder.real > MIDDLE else -1
        self.elbow = self._elbow()
        self.ahead = _way(self.elbow, self.hand)

    def upper(self):
        cloth, trim, _, cut = self.sleeve
        if cut == "short":
            return [self._tube(0.2, 0.6, 34, 32, SKIN), self._tube(0, 0.46, 50, 58, cloth), self._ring(0.44, 58, trim)]
        return self._tube(0, 0.56, 46, 42, cloth)

    def fore(self):
        cloth, trim, cuff, cut = self.sleeve
        if cut in ("wide", "torn"):
            return self._hanging()
        if cut == "short":
            return [self._tube(0.5, 1, 32, 29, SKIN), self._tube(0.72, 0.96, 36, 38, cuff, closed=True) if cuff else ""]
        crease = self._across(0.52, -19, -6)
        plain = [self._tube(0.5, 0.97, 42, 42, cloth, closed=True), line(_path(crease), INK, 3, 0.5)]
        return [plain, self._tube(0.58, 0.98, 46, 50, cuff, closed=True), self._ring(0.63, 47, trim)] if cuff else plain

    def fingers(self, turn=0):
        """A fist is turned as what it holds."""
        if self.form in ("open", "head"):
            turn = math.degrees(cmath.phase(self.ahead * 1j)) - (30 * self.outwards if self.form == "head" else 0)
        hand = _palm() if self.form in ("open", "head") else _fist(self.outwards)
        return place(self.hand.real, self.hand.imag, hand, turn=turn) if self.form != "-" else ""

    def _elbow(self):
        """Outwards and down, as far as the bones reach."""
        straight = self.hand - self.shoulder
        aside = min(math.sqrt(max(BONE**2 - abs(straight) ** 2 / 4, 36)), 0.66 * BONE)
        ways = [side * 1j * _way(self.shoulder, self.hand) for side in (1, -1)]
        return (
            self.shoulder + straight / 2 + aside * max(ways, key=lambda way: way.real * self.outwards + 0.8 * way.imag)
        )

    def _at(self, share):
        """The point there, and the way across the arm to its outer side. The elbow is round."""
        before, after = _between(self.shoulder, self.elbow, 0.62), _between(self.elbow, self.hand, 0.38)
        part, share = divmod(min(3 * share, 2.999), 1)
        start, end = ((self.shoulder, before), (before, after), (after, self.hand))[int(part)]
        if part == 1:
            start, end = _between(before, self.elbow, share), _between(self.elbow, after, share)
        return _between(start, end, share), _way(start, end) * -1j * self.outwards

    def _across(self, share, *distances):
        point, outer = self._at(share)
        return [point + outer * distance for distance in distances]

    def _side(self, start, end, width, to_width, side):
        steps = [step / 12 for step in range(13)]
        return [
            self._across(start + (end - start) * step, side * (width + (to_width - width) * step) / 2)[0]
            for step in steps
        ]

    def _tube(self, start, end, width, to_width, paint, closed=False):
        """Two tubes that overlap look like one, unless they are closed."""
        outer, inner = (self._side(start, end, width, to_width, side) for side in (1, -1))
        whole = _path(outer + inner[::-1]) + "Z"
        return flat(whole, paint) + line(whole if closed else _path(outer) + _path(inner))

    def _ring(self, share, width, paint):
        half = width / 2 - OUTLINE
        around = _path(self._across(share, half, -half))
        return line(around, INK, 11) + line(around, paint, 5)

    def _hanging(self):
        """The mouth of a wide sleeve hangs down from the wrist, and slides down an arm that is raised."""
        cloth, trim, lining, cut = self.sleeve
        opening = 0.95 - 0.24 * max(0, -self.ahead.imag)
        wrist, outer = self._at(opening)
        # Below a level arm it hangs down, on an upright one to the side where there is room.
        upper = 1 if outer.imag < 0.7 * outer.real * self.outwards * self.ahead.imag else -1
        depth = 54 + 34 * max(0, self.ahead.real * self.outwards)
        top = wrist + upper * outer * 26
        tip = wrist - upper * outer * depth + complex(self.wind, 34)
        rim = _curve(top, _between(top, tip, 0.6) + 46 * self.ahead, tip)
        if cut == "torn":
            rim = [point + 12 * self.ahead * (index % 2) for index, point in enumerate(rim)]
        armpit = self._across(0.46, -21 * upper)[0]
        below = _curve(tip, _between(_between(armpit, tip, 0.55), wrist, 0.35), armpit)
        whole = _path(self._side(0.46, opening, 42, 52, upper) + rim + below)
        inside = _curve(tip, _between(top, tip, 0.5) - 22 * self.ahead, top)
        return [
            flat(whole + "Z", cloth) + line(whole),
            shape(_path(rim + inside) + "Z", lining),
            self._tube(opening - 0.1, 1, 30, 28, SKIN),
            line(_path(rim), trim, 5),
        ]


def _fist(outwards):
    """The fingers lie on the outer side."""
    form = "M-18 -16H10Q22 -14 22 0Q22 16 8 17H-14Q-24 10 -22 -4Z"
    return f'<g transform="scale({outwards} 1)">{shape(form, SKIN)}{line("M6 -5H19M6 6H18", CREASE, 3)}</g>'


def _palm():
    """With the fingers up."""
    form = (
        "M-16 20C-28 2 -38 -16 -42 -28Q-42 -38 -32 -34L-22 -18L-26 -48Q-24 -58 -15 -52L-8 -24L-6 -56Q0 -64 6 -56L7 -23"
        "L17 -46Q25 -52 28 -42L22 -10Q20 10 16 18Z"
    )
    return shape(form, SKIN) + line("M-18 -12L-12 -2M-4 -18L-1 -6", CREASE, 3)


def _curve(start, towards, end):
    steps = [step / 8 for step in range(9)]
    return [_between(_between(start, towards, step), _between(towards, end, step), step) for step in steps]


def _between(one, other, share):
    return one + (other - one) * share


def _way(start, end):
    return (end - start) / (abs(end - start) or 1)


def _path(points):
    return "M" + "L".join(f"{point.real:.1f} {point.imag:.1f}" for point in points)
