"""The figures of units, monsters and summons. Each is a bundle with its template, an atlas and the atlas's sprites.

    root (animator, body) > Hips > Head, HitObject, AttackPosObject, AuraObject, GaugeObject, Casting
                                 > Card > Whole > the joints and their pictures

Hips is what leaves the ground. Whoever strikes at close quarters stands at AttackPosObject: before the figure and to
its side, so that neither hides the other, or at a giant's feet, where the whole party looks. The art faces right, and
is mirrored when the root looks to the left of the screen.
"""

from art import monsters, people, summons
from art.draw import only, revealed, without
from packer.sprites import cut_out
from packer.templates import Element, node

from . import FIGURES, card
from .effects import conjuring
from .motions import FACES, controller_path

UNIT_HEIGHT = 0.21
FEET = (240, 888)
TARGET_SIZE = 110  # of a boss's part that can be aimed at, in the picture's units
CLOSE_FIGHTERS = ("Knight", "Warrior", "Supporter")
STAFFS = ("staff", "rod", "bell", "lantern", "pole-lantern", "pole-beacon", "pole-ladle")


class Puppet:
    """Hangs the cut-out parts of a picture on joints. Points are those of the picture, where y grows downwards.

    With `wearers`, units of one character, each part is drawn for each of them, and called "cape-16" and so on.
    """

    def __init__(self, parts, density, feet, wearers=()):
        self.assets, self.places = cut_out(parts, density)
        self.feet = feet
        self.wearers = wearers

    def joint(self, name, point, *children):
        """Each child is the name of a part, or another joint."""

        def build(origin):
            joint = node(name, x=point[0] - origin[0], y=origin[1] - point[1])
            return joint.add(self._part(child, point) if isinstance(child, str) else child(point) for child in children)

        return build

    def figure(self, name, kind, height, drawn_height, width, *children, layer, casting=(), is_giant=False):
        hips, near = height / 2, min(height * 0.45, 0.11)
        whole = self.joint("Whole", self.feet, *children)(self.feet)
        root = Element("Animator", name, controller=controller_path(kind), layer=layer).add(
            Element("FigureBody", rootBone="Hips", size=(width, height, width)),
            node("Hips", y=hips).add(
                node("Head", y=height * 0.3),
                node("HitObject"),
                node("AttackPosObject", x=0 if is_giant else near, z=near),
                node("AuraObject", y=-hips),
                node("GaugeObject", y=height * 0.68),
                node("Casting", y=-hips, active=False).add(casting) if casting else None,
                card("Card", whole, order=FIGURES, scale=height / drawn_height, facing="../..", y=-hips),
            ),
        )
        return root, self.assets

    def _part(self, name, origin):
        is_shown = False if name in (*FACES[1:], "wince") else None
        if not self.wearers:
            return self._picture(name, origin, is_shown)
        return node(name, active=is_shown).add(
            self._picture(f"{name}-{unit}", origin, unit == self.wearers[-1]).add(Element("Costume", unitId=unit))
            for unit in self.wearers
        )

    def _picture(self, name, origin, is_shown):
        if name not in self.places:
            return node(name, active=is_shown)
        left, top, width, height = self.places[name]
        x, y = left + width / 2 - origin[0], origin[1] - top - height / 2
        return Element("Image", name, sprite=name, x=x, y=y, active=is_shown)


def unit(model_id, units):
    """The last of a character's units is the rarest, and gives the model its measures."""
    parts = {unit: people.puppet(unit, FACES) for unit in units}
    if len(units) == 1:
        puppet = Puppet(parts[units[0]], 0.75, FEET)
    else:
        all_parts = {f"{name}-{unit}": part for unit in units for name, part in parts[unit].items()}
        puppet = Puppet(all_parts, 0.75, FEET, units)
    joint, neck = puppet.joint, (240, 366)
    tool = people.everyone()[int(units[-1])].tool
    upper = joint(
        "Waist",
        (240, 520),
        joint("FreeArm", (186, 404), "free-arm"),
        "trunk",
        joint("Arm", (296, 404), joint("Hand", (364, 512), "tool"), "arm"),
        "collar",
        joint("Neck", neck, "face", *FACES, "fringe"),
    )
    back = joint("Back", (240, 520), joint("Cape", (240, 380), "cape"), joint("Hair", neck, "hair"))
    kind = "bow" if tool.endswith("bow") else "staff" if tool in STAFFS else "blade"
    height = UNIT_HEIGHT * people.stature(units[-1])
    casting = [] if kind == "blade" else [_casting(unit, kind, units) for unit in units]
    return puppet.figure(str(model_id), kind, height, 820, 0.11, back, "legs", upper, layer="Unit", casting=casting)


def _casting(unit, kind, wearers):
    """Who strikes from afar is seen to do it, in the unit's own element."""
    light = node(f"Casting-{unit}").add(conjuring(people.everyone()[int(unit)].element, kind))
    return light.add(Element("Costume", unitId=unit)) if len(wearers) > 1 else light


def monster(model):
    picture = without("shadow", monsters.monster(model.monster_id))
    trunk = without("left right", picture)
    parts = {
        "left": only("left", picture),
        "right": only("right", picture),
        "trunk": trunk,
        "wince": revealed("wince", without("eyes", trunk)),
    }
    targets = monsters.TARGETS.get(model.monster_id, ())
    is_great = model.height > 0.25
    size = "giant-" if model.is_giant else "great-" if is_great else ""
    kind = size + ("creature" if model.job in CLOSE_FIGHTERS else "conjurer")
    more = dict(kind=kind, is_giant=model.is_giant)
    return _creature(model.id, parts, 1.5 if is_great else 1, (200, 380), model.height, 340, "Monster", targets, **more)


def summon(model_id, summon_id):
    parts = {"trunk": summons.body(summon_id), "wince": summons.body(summon_id)}
    return _creature(model_id, parts, 1.25, (240, 460), 0.3, 440, "Unit")


def _creature(model_id, parts, density, feet, height, drawn_height, layer, targets=(), kind="creature", **more):
    puppet = Puppet(parts, density, feet)
    limbs = puppet.joint("Left", (160, 230), "left"), puppet.joint("Right", (240, 230), "right")
    aims = [puppet.joint(f"PartsObject_{n}", point, _hit_box) for n, point in enumerate(targets, 1)]
    pieces = *limbs, "trunk", "wince", *aims
    return puppet.figure(str(model_id), kind, height, drawn_height, height * 0.8, *pieces, layer=layer, **more)


def _hit_box(_):
    return Element("HitBox", size=(TARGET_SIZE,) * 3)
