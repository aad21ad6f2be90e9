"""Bodies, each in the pose that content/art/poses.tsv gives it.

A suit is drawn once, upright, from the front and without arms. It is turned to where its wearer looks, shoulders and
hips are tilted over the leg that bears the weight, and what hangs freely swings in the wind.
"""

import cmath
import functools
import math
import re
from typing import NamedTuple

from packer.source import read_table

from .arms import Arm, Sleeve
from .bending import bent
from .draw import contents, document, only, place, read, turned, without

HAND = (373, 433)
FREE_HAND = (110, 434)
HIPS = 464
SOLES = 808
KNEES = 628
SHOULDERS = ((188, 322), (292, 322))
FULL_TURN = 17

CLOTH = ("#5A7DF0", "#2C3F9E")
LINING = ("#2C3F9E", "#231A4E")
LINEN = ("#FFFBF0", "#FBEFDD", "#BFA6CE")
LEATHER = ("#C9885C", "#6B3B36")
STEEL = ("#FFFFFF", "#DCE6FA", "#8C97C8")
BRASS = ("#FFF0B8", "#FFD168", "#B8702A")
GOLD = "#FFD779"
SLEEVES = {
    "archer": Sleeve(LINEN, GOLD, LEATHER, "short"),
    "baker": Sleeve(CLOTH, "#FFF4DC", cut="short"),
    "beacon": Sleeve(LINEN, "#FFF8DC", BRASS),
    "breeze": Sleeve(("#FFFFFF", "#8FE6FF", "#5A7DF0"), GOLD, BRASS, "short"),
    "brew": Sleeve(LINEN, "#FF9A4E", cut="short"),
    "corsair": Sleeve(CLOTH, GOLD, ("#FF9DB4", "#A8386E")),
    "dawn": Sleeve(LINEN, "#FFF8DC", BRASS),
    "fawn": Sleeve(LINEN, GOLD),
    "healer": Sleeve(LINEN, GOLD, LINING, "short"),
    "hearth": Sleeve(LINEN, "#FFC36B", cut="short"),
    "knight": Sleeve(LINEN, "#C9822B", STEEL),
    "mage": Sleeve(CLOTH, GOLD, LINING, "wide"),
    "moon": Sleeve(CLOTH, GOLD, LINING, "wide"),
    "reaper": Sleeve(LINING, "#5A7DF0", ("#231A4E", "#160F36"), "torn"),
    "snow": Sleeve(("#FFFFFF", "#CDEBFF", "#5A8FF0"), "#FFFFFF"),
    "supporter": Sleeve(CLOTH, GOLD, LINING, "short"),
    "surveyor": Sleeve(CLOTH, GOLD, LINING),
    "tide": Sleeve(STEEL, GOLD, CLOTH),
    "warrior": Sleeve(CLOTH, GOLD, LEATHER),
}


class Pose(NamedTuple):
    """How somebody stands. `hand` and `free` are where the hands are, the free one on the left of the picture, and
    their form: "fist", "open", "head" at the hat, or "-", if the thing in it hides it.

    `tool` is how far it is turned, and the place of its grip if that is not in the hand. `hips` is how far they stand
    out over the leg that bears the weight, `stride` how far the idle one stands aside, and `knee` how far it is lifted.
    `wind` is how far a hem swings to the right, and `cape` how wide that of a cape is.
    """

    hand: tuple = (*HAND, "fist")
    tool: tuple = (0,)
    free: tuple = (*FREE_HAND, "fist")
    hips: float = 0
    stride: float = 0
    knee: float = 0
    wind: float = 0
    cape: float = 1
    turn: float = 0

    def above_hips(self, *pieces):
        """They lean back as far as the hips stand out, which keeps the head over the feet."""
        return place(self.hips, 0, turned(-0.26 * self.hips, 240, HIPS, pieces))


@functools.cache
def _poses():
    return {int(row.id): row for row in read_table("art/poses.tsv")}


def pose_of(look):
    """Who has none in the table stands at ease."""
    gaze, row = float(look.gaze), _poses().get(int(look.id))
    turn = math.copysign(FULL_TURN, gaze) if gaze else 0
    if not row:
        return Pose(turn=turn)
    tool = tuple(map(float, row.tool.split()))
    numbers = map(float, (row.hips, row.stride, row.knee, row.wind, row.cape))
    return Pose(_hand(row.hand), tool, _hand(row.free), *numbers, turn)


def _hand(cell):
    x, y, *form = cell.split()
    return float(x), float(y), form[0] if form else "fist"


class Body:
    """The pieces of a body, in the colours' keys. `own` is what nobody else has: see `people`. `breadth` is that of the
    shoulders beside those of the suit."""

    def __init__(self, suit, own, tool, pose, breadth=1):
        self.suit, self.back = (read(f"art/unit/full-{suit}-{part}") for part in ("body", "cape"))
        self.own, self.tool, self.pose, self.breadth = document(480, 840, own), tool, pose, breadth
        self._arms = self.free_arm, self.arm = [
            Arm(self._turned(*shoulder), hand, SLEEVES[suit], pose.wind)
            for shoulder, hand in zip(SHOULDERS, (pose.free, pose.hand))
        ]

    def behind(self):
        turn, *grip = self.pose.tool
        x, y = grip or self.pose.hand[:2]
        return place(x, y, place(-HAND[0], -HAND[1], self.tool), turn=turn)

    def front(self):
        """The farther shoulder is behind the trunk, the nearer one below the collar, and the forearms lie over it, but
        for a wide sleeve that hangs beside it."""
        far, near = self._arms if self.pose.turn < 0 else self._arms[::-1]
        sleeves = {near: near.fore(), far: far.fore(emerging=True)}
        behind = [self._upper(far), sleeves.pop(far) if far.hangs_aside else ""]
        forearms = [self._forearm(arm, sleeves.get(arm, "")) for arm in self._arms if arm.form != "head"]
        return [behind, self.trunk(), self._upper(near), self.collar(), forearms]

    def at_head(self):
        return [self._forearm(arm, arm.fore()) for arm in self._arms if arm.form == "head"]

    def whole(self, arm):
        return [self._upper(arm), self._forearm(arm, arm.fore())]

    def cape(self):
        return [self._bent(self._spread, self.back), contents(only("cape", self.own))]

    def legs(self):
        """They slant from the hips to the soles. A suit has the left one, unless it has a pair."""
        leg, slope = only("leg", self.suit), self.pose.hips / (SOLES - HIPS)
        return [
            f'<g transform="matrix(1 0 {-slope:.4f} 1 {slope * SOLES:.4f} 0)">',
            contents(only("pair", self.suit)),
            self._bent(lambda x, y: self._set(x, y, -1), leg),
            self._bent(lambda x, y: self._set(480 - x, y, 1), leg),
            self._bent(self._swung, without("leg pair", only("legs", self.suit))),
            "</g>",
        ]

    def trunk(self):
        return self._bent(self._turned, without("legs held carried collar", self.suit))

    def collar(self):
        """And whatever else lies over the shoulders."""
        own = without("cape held carried aloft", self.own)
        return [self._bent(self._turned, only("collar", self.suit)), self._bent(self._turned, own)]

    def aloft(self):
        return self._in_free_hand(only("aloft", self.own))

    def _upper(self, arm):
        """What is carried under it hangs behind it."""
        return [self._thing("carried") if arm is self.free_arm else "", arm.upper()]

    def _forearm(self, arm, sleeve):
        if arm is self.arm:
            return [sleeve, arm.fingers(self.pose.tool[0])]
        return [sleeve, self._thing("held"), arm.fingers()]

    def _thing(self, name):
        things = self.own if re.search('class="(held|carried)"', self.own) else self.suit
        return self._in_free_hand(only(name, things))

    def _in_free_hand(self, svg):
        return place(self.pose.free[0] - FREE_HAND[0], self.pose.free[1] - FREE_HAND[1], contents(svg))

    def _bent(self, where, svg):
        return contents(bent(svg, where))

    def _turned(self, x, y):
        """As a barrel turns, the middle goes further than the sides."""
        beside = (x - 240) / (112 + max(0, y - HIPS) * 0.3)
        x = 240 + (x - 240) * self.breadth
        return x + self.pose.turn * max(0, 1 - beside**2), y + self._tilt(y) * (x - 240)

    def _tilt(self, y):
        """The shoulder sinks over the leg that bears the weight, and the hip rises."""
        return self.pose.hips * 0.007 * min(1, max(-1, 1 - (y - 330) / 70))

    def _spread(self, x, y):
        """A cape has the pose's width at its hem, and bends back before the picture ends."""
        x, y = self._swung(240 + (x - 240) * (1 + (self.pose.cape - 1) * _loose(y)), y)
        return x - math.copysign(0.6 * max(0, abs(x - 240) - 190), x - 240), y

    def _swung(self, x, y):
        """What hangs from the hips swings in the wind, and its hem in waves."""
        x, y = self._turned(x, y)
        loose, wind = _loose(y), self.pose.wind
        wave = 9 * math.sin((x - 240) / 46 + wind / 9) - wind * (x - 240) / 900
        return x + wind * loose**1.6, y + wave * loose

    def _set(self, x, y, side):
        """One leg bears the weight. The idle one stands aside, or is lifted from the knee."""
        down = max(0, y - HIPS) / (SOLES - HIPS)
        is_idle, is_near = side * self.pose.hips <= 0, side * self.pose.turn < 0
        ankle = 240 + side * 30
        if is_near:  # its foot points to the viewer, and the other aside
            x = ankle + (x - ankle) * (1 - 0.42 * _share(y, 730, 770))
        if is_idle and self.pose.knee:
            bend = math.radians(-side * self.pose.knee) * _share(y, 600, 656)
            shin = complex(x - ankle, y - KNEES) * cmath.rect(1, bend)
            return ankle + shin.real + side * self.pose.stride * 0.4, KNEES + shin.imag
        aside = 10 * down + self.pose.stride * (0.95 if is_idle else 0.25) * down
        knee = 9 * math.sin(math.pi * down) if is_idle else 0
        return x + side * (aside + knee), y + (7 if is_near else -5) * down


def _loose(y):
    return max(0, y - HIPS + 60) / (SOLES - HIPS)


def _share(value, start, end):
    return min(1, max(0, (value - start) / (end - start)))
