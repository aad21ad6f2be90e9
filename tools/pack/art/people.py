"""Units and the other people of the story, assembled from the layers in content/art/unit.

content/art/people.tsv says who wears what and how they hold their heads: `tilt` leans them and `gaze` turns them to the
right, in degrees. The layers are drawn in key colours, which are replaced by text. Shapes of class "man" or "woman" are
for these alone.
"""

import functools
import re

from packer import sheets
from packer.source import CONTENT, ContentError, read_table

from . import heads, lambs, weapons
from .bodies import FULL_TURN, HAND, Body, Pose, pose_of
from .draw import box, clipped, document, embed, fading_sideways, flat, glow, place, spikes, turned, without
from .palette import ELEMENTS, STARLIGHT, WHITE, mix

VOICE = 9015  # seen only as light
LAMBS = 9016
BODY_DENSITY = 1.2  # a story shows 1024 pixels of a standing picture at most
NECK = (240, 286)
PUPPET_HEAD = 1.2
PUPPET_GAZE = 24  # to the right, where its foes are
PUPPET_STRIDE = 32
PUPPET_WIND = -20
PUPPET_FREE_HAND = (122, 430)  # its motions raise it

# The last colour is the deepest shade, of the hair behind and of capes.
HAIR_KEYS = ("#C9A2FF", "#7B4CC9", "#F1E2FF", "#2A1B5E")
HAIR = {
    "gold": ("#FFD873", "#D98A34", "#FFF6CC", "#B05E2C"),
    "silver": ("#DDE4F7", "#8E97C4", "#FFFFFF", "#3F447C"),
    "rose": ("#FF9DB4", "#C64A7C", "#FFE0E6", "#7A2560"),
    "ink": ("#574F8C", "#2C2555", "#A79FE0", "#1B1440"),
    "sky": ("#8FD3FF", "#3F83CC", "#E6F8FF", "#1F4690"),
    "leaf": ("#8FD8A0", "#3A8C6C", "#E2FBDD", "#1B4F5C"),
    "ember": ("#FF8A5C", "#B93A38", "#FFD9B0", "#6B1F3C"),
    "violet": ("#C5A0FF", "#7547C4", "#F0E2FF", "#3F2590"),
    "brown": ("#B5785A", "#6E3C3A", "#EBC09C", "#3F2030"),
    "snow": ("#FBFAFF", "#CAB0D2", "#FFFFFF", "#6E5A9C"),
}
CLOTH_KEYS = ("#5A7DF0", "#2C3F9E", "#2B6BD8", "#8FE6FF", "#231A4E")
CLOTH = {
    "fire": ("#F0624A", "#A32A3A", "#C23A2A", "#FFC36B", "#4A1440"),
    "water": ("#4A94EA", "#264FA6", "#2362C9", "#8FEBFF", "#1C2168"),
    "wind": ("#43B987", "#1C6E62", "#16805A", "#B0F5A0", "#143A54"),
    "earth": ("#D0914E", "#7E4A2A", "#8A4A1C", "#FFD08A", "#4A2236"),
    "light": ("#FFD768", "#CF8A2C", "#C27A14", "#FFF08A", "#9A4658"),
    "dark": ("#7B55C9", "#3B2678", "#6A2FB8", "#F3A8FF", "#231A4E"),
}
EXPRESSIONS = {
    "001": "calm",
    "002": "smile",
    "003": "sad",
    "004": "stern",
    "005": "surprised",
    "006": "worried",
    "007": "shy",
    "008": "cheering",
    "010": "resting",
}


@functools.cache
def everyone():
    """The looks by picture id."""
    looks = {}
    for row in read_table("art/people.tsv"):
        if looks.setdefault(int(row.id), row) is not row:
            raise ContentError(f"{row}: an earlier line has the same id")
    return looks


def stature(picture_id):
    """The size beside somebody of 180 cm. It differs by less than half as much, or a child's face could not be read.

    Who is in no story is of middle height."""
    return 1 + (height(picture_id) - 180) / 400


def height(picture_id):
    heights = {row.asset_name: int(row.height) for row in sheets.rows("AdvCharacterData") if row.is_unit == "1"}
    return heights.get(str(picture_id), 165)


def bust(picture_id, expression="smile"):
    """The upper half of `body`. Wings and weapons that reach beyond it fade, or they would end in a straight cut."""
    if int(picture_id) == LAMBS:
        return lambs.pair_bust()
    return document(400, 400, fading_sideways(400, 400, embed(body(picture_id, expression), -40, -16)), density=1.25)


def standing(picture_id):
    return document(480, 840, embed(body(picture_id)), density=BODY_DENSITY)


def body(picture_id, expression="smile", is_adorned=True):
    """Without adornment, nothing floats behind them."""
    if int(picture_id) == LAMBS:
        return lambs.pair_standing()
    look = everyone()[int(picture_id)]
    pose = pose_of(look)
    posed = Body(look.body, _own(look), _tool(look), pose, _breadth(look))
    behind = [posed.cape(), _posed_head(look, heads.rear(look, float(look.gaze), pose.wind)), posed.behind()]
    front = [posed.front(), _posed_head(look, heads.front(look, expression)), posed.at_head()]
    upper = pose.above_hips(behind), posed.legs(), pose.above_hips(front)
    layers = _regalia(look, posed) if is_adorned else "", upper, _marks(look, expression)
    figure = _dressed(look, document(480, 840, layers))
    return document(480, 840, glow(240, 200, 200, STARLIGHT), embed(figure)) if int(look.id) == VOICE else figure


def face(picture_id, expression):
    """What an expression changes of `body`, where it is there."""
    look = everyone()[int(picture_id)]
    layers = pose_of(look).above_hips(_posed_head(look, heads.changed(look, expression))), _marks(look, expression)
    return _dressed(look, document(480, 840, layers))


def puppet(picture_id, expressions):
    """The parts of `body` that move by themselves, each as a picture of the same size, by name.

    The head is larger, or a face could not be read on the field.
    """
    look = everyone()[int(picture_id)]
    free = (*PUPPET_FREE_HAND, pose_of(look).free[2])
    pose = Pose(free=free, turn=FULL_TURN, stride=PUPPET_STRIDE, wind=PUPPET_WIND)
    posed = Body(look.body, _own(look), "", pose, _breadth(look))
    parts = {
        "cape": [place(0, -50, _regalia(look, posed)), posed.cape()],
        "legs": posed.legs(),
        "trunk": posed.trunk(),
        "collar": posed.collar(),
        "free-arm": posed.whole(posed.free_arm),
        "arm": posed.whole(posed.arm),
        "tool": place(
            *HAND,
            place(-HAND[0], -HAND[1], _tool(look)),
            scale=1 if look.tool == "scythe" or look.tool.startswith("pole-") else 1.35,
        ),
        **{
            name: _on_neck(part, scale=PUPPET_HEAD)
            for name, part in heads.parts(look, expressions, PUPPET_GAZE).items()
        },
    }
    return {name: _dressed(look, document(560, 920, place(0, 80, part))) for name, part in parts.items()}


def icon(picture_id):
    """Without the rarity frame, which the icon widget lays over it."""
    return icon_on(everyone()[int(picture_id)].element, embed(body(picture_id), -34, -13, 0.395))


def icon_on(element, figure):
    inside = box(4, 4, 112, 112, 14)
    return document(
        120,
        120,
        clipped(inside, flat(inside, ELEMENTS[element]), flat(spikes(60, 60, 74, 26, 4), WHITE, 0.28), figure),
        density=1.5,
    )


def _posed_head(look, *pieces):
    return turned(float(look.tilt), *NECK, _on_neck(*pieces, scale=_head_size(look)))


def _on_neck(*pieces, scale):
    return place(NECK[0] - 200 * scale, NECK[1] - 298 * scale, pieces, scale=scale)


def _head_size(look):
    """The taller somebody is, the smaller is the head beside the rest."""
    return 0.85 - (height(look.id) - 158) / 500


def _breadth(look):
    """Who is taller than most has shoulders to match."""
    return 1 + max(0, height(look.id) - 180) / 100


def _regalia(look, posed):
    """What floats behind the rarest people, so that one look tells them apart, and what somebody lets fly."""
    return [heads.layer(f"rarity-{look.rarity}") if look.rarity in ("ssr", "ur") else "", posed.aloft()]


def _own(look):
    """What nobody else has: own-<code>.svg, if there is one.

    It lies over the suit's collar, but for its parts of the class "cape" behind the body, "held" in the free hand,
    "carried" under its arm, or "aloft". These three are drawn for a hand at FREE_HAND, and go with it."""
    name = f"own-{look.code}"
    return heads.layer(name) if (CONTENT / f"art/unit/{name}.svg").exists() else ""


def _marks(look, expression):
    """What a comic would add beside the head, however that is held: a story's faces are cut out at one place."""
    return _on_neck(heads.marks(expression), scale=_head_size(look))


def _tool(look):
    if look.tool == "-":
        return ""
    if look.tool.startswith("pole-"):
        return heads.layer(look.tool.replace("pole-", "tool-"))
    scale = {"bell": 0.7, "star": 0.65, "dagger": 0.9, "longbow": 1.6, "shortbow": 1.4, "axe": 1.05, "rod": 1.1}.get(
        look.tool, 1.3
    )
    rarity = look.rarity if look.rarity in ("ssr", "ur", "n") else "sr"
    return place(*HAND, weapons.upright(look.tool, rarity, look.element), scale=scale, turn=4)


def _dressed(look, svg):
    svg = without("woman" if look.sex == "man" else "man", svg)
    colours = dict(zip(HAIR_KEYS + CLOTH_KEYS, HAIR[look.hair] + CLOTH[look.element]))
    svg = re.sub("#[0-9A-Fa-f]{6}", lambda key: colours.get(key[0].upper(), key[0]), svg)
    return _as_light(svg) if int(look.id) == VOICE else svg


def _as_light(svg):
    svg = re.sub(
        '(fill|stop-color)="(#[0-9A-F]{6})"', lambda found: f'{found[1]}="{mix(found[2], "#FFFBE8", 0.8)}"', svg
    )
    return re.sub('stroke="#[0-9A-F]{6}"', 'stroke="#F2C463"', svg)
