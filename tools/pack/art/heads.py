"""Heads of the people: 400 x 400, on a neck that ends at (200, 298).

All layers are drawn from the front, and of the eyes only the left one. `turn` bends them as a ball's surface moves when
it turns aside: what lies in the middle goes furthest, so the far eye gets narrower and the near temple wider, and
whatever is worn goes along. Back hair of the class "before" falls over the shoulders.
"""

import math
from xml.etree import ElementTree

from .bending import bent, bent_path
from .draw import (
    box,
    cheek,
    clipped,
    contents,
    cord,
    document,
    faint,
    flat,
    gloss,
    line,
    mirrored,
    moved,
    only,
    oval,
    place,
    read,
    shape,
    spikes,
    without,
)
from .palette import STARLIGHT, TEAL, WHITE

DEPTH = 118  # of the middle of the face
HALF = 108  # of the head's width
REST = 0.4  # the temples stay where they are
GLANCE = -0.12  # of the eyes, back to whoever looks at them
FACE = box(116, 132, 168, 152, 50)  # from the brows to the mouth
BROWS = box(122, 144, 156, 58, 16)
MOUTH = box(176, 244, 48, 40, 16)
CHEEKS = box(128, 228, 144, 56, 20)
HATS_BEHIND = ("horns", "ears")
LASHES = "#2A1638"
LIPS = "#A8434A"
SKIN = ("#FFE3D0", "#FFEDE0", "#FFDCC8")
SHADE = "#E9967F"
HAIR_SHADE = "#7B4CC9"
HAIR_LIGHT = "#F1E2FF"
HAIR_SHINE = (
    "M118 142C124 116 146 100 172 94L168 112L182 98Q190 90 206 91L204 108L218 93C250 98 274 116 282 142L270 132L272 146"
    "L254 126L246 136L236 120L214 122L206 132L198 119L178 120L166 134L158 125L142 146L140 132Z"
)
STRONG_BROWS = {
    "stern": "M136 158Q164 158 190 180",
    "fierce": "M136 158Q164 158 190 180",
    "sad": "M140 176Q160 170 186 156",
}

# The left half of the outline, in curves from the temple to the chin, by the `shape` in content/art/people.tsv.
FACES = {
    "oval": "121 176 118 220 126 246 145 266 160 282 180 294 200 294",
    "round": "121 176 115 214 115 244 137 266 156 283 180 289 200 289",
    "heart": "121 176 114 212 118 238 140 260 157 278 180 297 200 297",
    "pointed": "121 176 119 216 127 242 147 264 163 283 184 302 200 302",
    "long": "121 176 120 222 125 254 145 276 160 293 181 303 200 303",
    "square": "121 176 121 214 121 246 131 264 144 286 176 301 200 301",
    "child": "121 176 112 214 106 246 134 267 156 283 182 286 200 286",
    "old": "121 176 121 212 122 232 130 252 134 280 166 301 200 301",
}


def front(look, expression):
    """All but the hair behind."""
    degrees = float(look.gaze)
    behind, before = _split_hat(look)
    features = [worn("face", look), _features(look, expression, GLANCE * degrees)]
    fringe = [_fringe(look, degrees), _strong_brows(look, expression)]
    locks = _back_hair(look, only)
    return [turn(degrees, behind), layer("neck"), turn(degrees, locks, _skin(look, degrees), features, fringe, before)]


def rear(look, degrees, wind=0):
    """The hair behind, which goes the other way. What hangs below the ears swings in the wind, as a cape does."""
    aside = -0.25 * _reach(degrees)

    def where(x, y):
        return x + aside * min(1, max(0, (y - 150) / 90)) + wind * max(0, y / 200 - 0.9) ** 1.5, y

    return contents(bent(document(400, 400, _back_hair(look, without)), where))


def changed(look, expression):
    """What an expression changes, cut out where it is."""
    region = {"smile": MOUTH, "calm": MOUTH, "worried": BROWS + MOUTH, "shy": CHEEKS}.get(expression, FACE)
    as_one = faint(0.999, front(look, expression))  # or what lies below the skin would show at the edge
    return clipped(bent_path(region, _turning(float(look.gaze))), as_one)


def parts(look, expressions, degrees):
    """A head that changes its looks, by the names of its parts."""
    behind, before = _split_hat(look)
    return {
        "hair": rear(look, degrees),
        "face": [
            turn(degrees, behind),
            layer("neck"),
            turn(degrees, _back_hair(look, only), _skin(look, degrees), worn("face", look)),
        ],
        "fringe": turn(degrees, _fringe(look, degrees), before),
        **{expression: turn(degrees, _features(look, expression)) for expression in expressions},
    }


def marks(expression):
    """What a comic would add beside the head."""
    return {
        "worried": place(286, 176, _drop()),
        "surprised": cord("M280 106L294 87M289 127L306 118M262 95L265 77", STARLIGHT, 6),
        "cheering": [_star(292, 94, 19), _star(104, 122, 14)],
    }.get(expression, "")


def layer(name):
    return contents(read(f"art/unit/{name}"))


def worn(kind, look):
    form = getattr(look, kind)
    return "" if form == "-" else layer(f"{kind}-{form}")


def turn(degrees, *pieces):
    return contents(bent(document(400, 400, *pieces), _turning(degrees)))


def _reach(degrees):
    return DEPTH * math.sin(math.radians(degrees))


def _turning(degrees):
    aside = _reach(degrees)

    def where(x, y):
        return x + aside * (_bell((x - 200) / HALF) - REST), y

    return where


def _bell(distance):
    return math.exp(-(distance**2))


def _split_hat(look):
    return (worn("hat", look), "") if look.hat in HATS_BEHIND else ("", worn("hat", look))


def _back_hair(look, which):
    """Only, or without, what falls over the shoulders."""
    return contents(which("before", read(f"art/unit/back-{look.back}")))


def _outline(look, degrees):
    """Turned aside, the far eye lies in a hollow above the cheek."""
    far = math.copysign(1, degrees)
    depth = 0.16 * degrees

    def where(x, y):
        is_far = (x - 200) * far > 40
        return x + (depth * (_bell((y - 240) / 18) - _bell((y - 200) / 16)) if is_far else 0), y

    numbers = [int(number) for number in FACES[look.shape].split()]
    left = list(zip(numbers[::2], numbers[1::2]))
    right = [(400 - x, y) for x, y in reversed(left[:-1])]
    (x, y), *curves = left + right
    curves = " ".join(f"{x} {y}" for x, y in curves)
    return bent_path(f"M{x} {y}C{curves}C279 112 240 92 200 92S121 112 121 176Z", where)


def _skin(look, degrees):
    outline = _outline(look, degrees)
    shade = place(-9, -4, line(outline, SHADE, 18, 0.24))
    return [layer("ears"), flat(outline, SKIN), clipped(outline, shade, layer("blush")), line(outline), _nose(degrees)]


def _nose(degrees):
    """Its tip is ahead of the face."""
    ahead = degrees / 7
    bridge, tip, under = 200 + ahead / 2, 201 + 2 * ahead, 203 + ahead / 2
    return line(f"M{bridge:g} {240 - 2 * abs(ahead):g}L{tip:g} 240L{under:g} 243", "#C9836F", 3.5)


def _fringe(look, degrees):
    """Shaded like a solid thing, and its shadow falls on the face."""
    drawing = without("woman" if look.sex == "man" else "man", read(f"art/unit/fringe-{look.fringe}"))
    hair = only("hair", drawing)
    path = ElementTree.fromstring(hair).find(".//*[@class='hair']").get("d")
    return [
        clipped(_outline(look, degrees), place(5, 12, flat(path, "#A2365A", 0.28))),
        contents(hair),
        clipped(path, place(-8, -6, line(path, HAIR_SHADE, 17, 0.42)), flat(HAIR_SHINE, HAIR_LIGHT, 0.8)),
        line(path),
        contents(without("hair", drawing)),
    ]


def _eyes(name, glance):
    """The layer has the left one. The light is on the same side of both."""
    eye = read(f"art/unit/eyes-{name}")
    left, right = (moved("iris", f"translate({aside:g} 0)", without("light", eye)) for aside in (glance, -glance))
    light = contents(only("light", eye))
    return [
        contents(left),
        f'<g transform="translate(400 0) scale(-1 1)">{contents(right)}</g>',
        place(glance, 0, light),
        place(68 + glance, 0, light),
    ]


def _features(look, expression, glance=0):
    def closed(lid, brow):
        return mirrored(200, line(lid, LASHES, 7), _brow(look, brow))

    def opened(share):
        bare = contents(without("brow", document(400, 400, eyes)))
        return f'<g transform="translate(0 {214 * (1 - share):g}) scale(1 {share:g})">{bare}</g>'

    eyes = _eyes(look.eyes, glance)
    lowered = "M140 212Q164 232 188 214"
    frown = line("M190 265Q200 256 210 265", LIPS)
    return {
        "calm": [eyes, layer("mouth-calm")],
        "smile": [eyes, layer(f"mouth-{look.mouth}")],
        "stern": [opened(0.86), _strong_brows(look, expression), frown],
        "fierce": [
            opened(0.92),
            _strong_brows(look, expression),
            shape("M184 256Q200 249 216 256Q217 280 200 280T184 256Z", "#8A2438", 3),
            flat("M187 257Q200 251 213 257L211 263Q200 259 189 263Z", WHITE),
        ],
        "worried": [
            opened(1),
            mirrored(200, _brow(look, "M140 174Q160 166 186 156")),
            line("M187 263Q193 256 200 261T213 260", LIPS),
        ],
        "sad": [closed(lowered, STRONG_BROWS["sad"]), frown, place(148, 244, _drop(), scale=0.7)],
        "resting": [closed(lowered, "M140 168Q160 156 184 162"), layer("mouth-calm")],
        "surprised": [
            opened(1.1),
            mirrored(200, _brow(look, "M140 158Q160 142 184 150")),
            shape(oval(200, 265, 8, 10), "#B03A4A", 3),
        ],
        "shy": [eyes, mirrored(200, cheek(156, 246, 20)), layer("mouth-calm")],
        "hurt": [
            closed("M146 198L184 214L146 228", "M140 164Q162 164 186 178"),
            shape(oval(200, 265, 11, 8), "#B03A4A", 3),
        ],
        "cheering": [closed("M140 218Q164 188 188 218", "M142 162Q162 148 186 156"), layer("mouth-open")],
    }[expression]


def _strong_brows(look, expression):
    """A strong feeling shows through the fringe, as in any comic."""
    return mirrored(200, _brow(look, STRONG_BROWS[expression])) if expression in STRONG_BROWS else ""


def _brow(look, path):
    if look.eyes == "aged":  # as bushy as those of the layer
        return cord(path, HAIR_LIGHT, 11)
    return line(path, HAIR_SHADE, 8 if look.sex == "man" else 5)


def _star(x, y, size):
    """It shows on light hair too."""
    return shape(spikes(x, y, size, size * 0.4, 4), STARLIGHT)


def _drop():
    return [shape("M0 -22Q16 0 12 8Q0 22 -12 8Q-16 0 0 -22Z", ("#E6F8FF", TEAL[0]), 3), gloss("M-5 0V6", 3)]
