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
CREASE = "#D98F7C"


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
        self.hangs_aside = sleeve.cut in ("wide", "torn") and abs(x - MIDDLE) > 80

    def upper(self):
        cloth, trim, _, cut = self.sleeve
        if cut == "short":
            return [self._tube(0.2, 0.6, 34, 32, SKIN), self._tube(0, 0.46, 50, 58, cloth), self._ring(0.44, 58, trim)]
        return self._tube(0, 0.56, 46, 42, cloth)

    def fore(self, emerging=False):
        """One that emerges from behind the trunk begins with the elbow."""
        cloth, trim, cuff, cut = self.sleeve
        if cut in ("wide", "torn"):
            return self._hanging()
        if cut == "short":
            return [self._tube(0.5, 1, 32, 29, SKIN), self._tube(0.72, 0.96, 36, 38, cuff, closed=True) if cuff else ""]
        crease = self._across(0.52, -19, -6)
        bulge = 26 if emerging and abs(self.elbow.real - MIDDLE) < 80 else 0
        plain = [self._tube(0.5, 0.97, 42, 42, cloth, bulge=bulge), line(_path(crease), INK, 3, 0.5)]
        return [plain, self._tube(0.58, 0.98, 46, 50, cuff, closed=True), self._ring(0.63, 47, trim)] if cuff else plain

    def fingers(self, turn=0):
        """A fist is turned as what it holds."""
        if self.form == "-":
            return ""
        if self.form in ("open", "head"):
            turn = math.degrees(cmath.phase(self.ahead * 1j)) - (30 * self.outwards if self.form == "head" else 0)
        hand, lines = _palm(self.outwards) if self.form in ("open", "head") else _fist(self.outwards)
        whole, drawn = (place(self.hand.real, self.hand.imag, piece, turn=turn) for piece in (hand, lines))
        return [whole, self._wrist(), drawn]

    def _wrist(self):
        """No line parts a bare arm from its hand."""
        if self.sleeve.cut != "short" or self.sleeve.cuff:
            return ""
        return line(_path([self.hand - reach * self.ahead for reach in (10, 18)]), SKIN, 24)

    def _elbow(self):
        """Outwards and down, as far as the bones reach."""
        straight = self.hand - self.shoulder
        aside = min(math.sqrt(max(BONE**2 - abs(straight) ** 2 / 4, 36)), 0.66 * BONE)
        ways = [side * 1j * _way(self.shoulder, self.hand) for side in (1, -1)]
        return (
            self.shoulder + straight / 2 + aside * max(ways, key=lambda way: way.real * self.outwards + 1.2 * way.imag)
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

    def _tube(self, start, end, width, to_width, paint, closed=False, bulge=0):
        """Two tubes that overlap look like one, unless they are closed, or bulge at the start: an elbow."""
        outer, inner = (self._side(start, end, width, to_width, side) for side in (1, -1))
        point, across = self._at(start)
        elbow = _curve(inner[0], point - bulge * 1j * self.outwards * across, outer[0]) if bulge else []
        whole = _path(outer + inner[::-1] + elbow) + "Z"
        return flat(whole, paint) + line(whole if closed or bulge else _path(outer) + _path(inner))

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
            self._tube(opening, 1, 30, 28, SKIN),
            line(_path(rim), trim, 5),
        ]


def _fist(outwards):
    """The fingers lie on the outer side, the thumb above them."""
    form = (
        "M-20 -2Q-20 -15 -8 -16L8 -17Q20 -18 20 -11Q20 -8 18 -8Q23 -7 23 -3Q23 1 20 1Q23 2 22 6Q21 9 18 9Q20 11 18 14"
        "Q16 18 8 18H-8Q-21 16 -20 2Z"
    )
    thumb = "M-16 -15Q-8 -22 2 -19Q12 -16 10 -10Q7 -6 -2 -8L-12 -5"
    fingers = line("M17 -8H10M19 1H7M17 9H7", CREASE, 3)
    return [
        f'<g transform="scale({outwards} 1)">{"".join(pieces)}</g>'
        for pieces in ([shape(form, SKIN)], [fingers, flat(thumb, SKIN), line(thumb, INK, 3)])
    ]


def _palm(outwards):
    """With the fingers up, and the thumb towards the head."""
    form = (
        "M-15 20C-23 8 -30 -4 -42 -18Q-46 -27 -39 -30Q-33 -32 -28 -25L-21 -13L-24 -44Q-24 -53 -17 -53Q-11 -53 -10 -45"
        "L-8 -24L-6 -52Q-5 -60 1 -60Q7 -60 7 -52L7 -24L12 -49Q14 -56 20 -55Q25 -53 24 -46L19 -20L27 -37Q31 -43 36 -40"
        "Q40 -37 37 -30L26 -6Q22 10 16 18Z"
    )
    return [
        f'<g transform="scale({outwards} 1)">{piece}</g>'
        for piece in (shape(form, SKIN), line("M-17 -3Q-8 2 -7 12M-4 -10Q6 -6 15 -9", CREASE, 3))
    ]


def _curve(start, towards, end):
    steps = [step / 8 for step in range(9)]
    return [_between(_between(start, towards, step), _between(towards, end, step), step) for step in steps]


def _between(one, other, share):
    return one + (other - one) * share


def _way(start, end):
    return (end - start) / (abs(end - start) or 1)


def _path(points):
    return "M" + "L".join(f"{point.real:.1f} {point.imag:.1f}" for point in points)
