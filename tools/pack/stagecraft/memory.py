"""The first tutorial battle: its fourteen cuts, and the three great skills between them.

Each has a rig, "rotate/distance", in which the battle hangs its camera. The skills' lengths and beats are those of
game/battle/hud/tutorial/BattleTutorialSequences.cpp.
"""

from art import summons
from art.palette import STARLIGHT, WHITE
from packer.picture import Picture
from packer.templates import Element, node, playing, track

from . import DIM, FIELD_CENTRE, FIGURES, MONSTER_SLOTS, RINGS, at, card
from .effects import (
    SPRITES,
    TONES,
    blast,
    circle,
    cut,
    lying,
    numbered,
    pillar,
    pop,
    rain,
    spray,
    stream,
    tone,
    upright,
)
from .rigs import jolts

NIDO = 27
MIRIA, GOD, BLACK, WHITE_NIDO = (0.46, 0, -0.8), (0.46, 0, -0.22), MONSTER_SLOTS[0], (0.2, 0, -0.78)
MARKERS = {"unit_01": MIRIA, "God_01": GOD, "BlackNido_01": BLACK, "WhiteNido_01": WHITE_NIDO}
BETWEEN = (0.42, 0, -0.52)
DAWN, SHADE, DUSK = TONES["light"], TONES["dark"], tone(("#FF9A4D", "#C2303A"), "fire")
JUMP = 0.001  # seconds between two keys that make a cut


def view(point, height, distance, yaw=-32, pitch=10):
    """Looks at that height above a point. With the deck shown, a low one lifts the actors out from behind it."""
    return point[0], height, point[2], -distance, yaw, pitch


def _rig():
    return Element("Gimbal", "rotate").add(node("distance"))


def _moves(views):
    """`views` maps seconds to views."""
    channels = [("rotate", axis) for axis in "XYZ"] + [("distance", "Z"), ("rotate", "yaw"), ("rotate", "pitch")]
    return [
        track(target, what, {time: key[index] for time, key in views.items()}, "InOutSine")
        for index, (target, what) in enumerate(channels)
    ]


def _shots(*shots):
    """Each is (end, first view, last view), and begins where the one before ended."""
    views, start = {}, 0
    for end, first, last in shots:
        views |= {start: first, end: last}
        start = end + JUMP
    return _moves(views)


def _at(point, name, *children):
    return node(name, **at(point)).add(children)


def _picture(name, sprite, colour, size, **members):
    return Element("Image", name, sprite=f"{SPRITES}/{sprite}", color=colour, w=size, h=size, **members)


def _night(colour):
    return card("Night", Element("Image", "Dark", color=colour, w=12000, h=12000), order=DIM, **at(FIELD_CENTRE))


def _aura(t, width):
    return lying(circle(t, width * 1.6, 7)), upright(stream(t.mote, t.all, 16, 34, 200, 1.2, w=width, y=30))


def cuts():
    """By phase. Those of the two skills only say where the actors stand."""
    still = [(1, view(BETWEEN, 0.15, 1.5), view(BETWEEN, 0.15, 1.5))]
    scenes = [
        (
            [
                (2.6, view(GOD, 1, 1.3, -20, -14), view(GOD, 0.26, 1, -24, 2)),
                (4, view(MIRIA, 0.13, 0.42, -52, 2), view(MIRIA, 0.13, 0.5, -44, 4)),
                (6, view(BETWEEN, 0.16, 1.25, -40, 8), view(BETWEEN, 0.16, 1.7, -32, 14)),
            ],
            _at(GOD, "Dusk", _aura(DUSK, 300)),
        ),
        ([(5.6, view(GOD, 0.24, 1.7, -12), view(GOD, 0.26, 1.1, -22, 2))], _at(BLACK, "Shade", _aura(SHADE, 300))),
        ([(5, view((0.33, 0, -0.55), 0.02, 1.5, -52, 18), view((0.33, 0, -0.55), 0.02, 1.3, -54, 18))], None),
        ([(1.5, view(MIRIA, 0.14, 0.6, -46, 2), view(MIRIA, 0.14, 0.46, -40, 0))], None),
        (
            [(3, view(BETWEEN, 0.02, 1.3, -36, 14), view(BETWEEN, 0.02, 1.55, -32, 17))],
            _at(MIRIA, "Dawn", _aura(DAWN, 150)),
        ),
        (still, None),
        ([(3, view(BLACK, 0.16, 0.85, -26), view(BLACK, 0.14, 1.25, -16, 16))], None),
        ([(2, view(GOD, 0.26, 1.25, -20, 2), view(GOD, 0.28, 0.95, -26, -4))], None),
        (still, None),
        ([(2.5, view(MIRIA, 0.05, 0.75, -42, 14), view(BETWEEN, 0.02, 1.45, -36, 16))], None),
        (
            [(3, view(WHITE_NIDO, 0.2, 1, -30, 2), view((0.32, 0, -0.79), 0.05, 1.25, -24, 12))],
            _at(WHITE_NIDO, "Dawn", _aura(DAWN, 280), upright(pillar(DAWN, 260, 1.6), name="Pillar", order=RINGS)),
        ),
        (still, None),
        (
            [(1, view(GOD, 0.24, 0.95, -26, 2), view(GOD, 0.24, 1.15, -22, 4))],
            _at(GOD, "Hit", upright(blast(DAWN, 300, y=200))),
        ),
        (
            [(1.5, view(BETWEEN, 0.16, 1.35, -40), view(BETWEEN, 0.3, 2, -32, 6))],
            _at(BETWEEN, "Dawn", _aura(DAWN, 700)),
        ),
    ]
    root = node("Cuts", layer="Default")
    for phase, (shots, scenery) in enumerate(scenes):
        markers = node("Position").add(node(name, **at(point)) for name, point in MARKERS.items())
        motion = playing(shots[-1][0], _shots(*shots), name="01_start" if phase == 0 else "Play")
        root.add(node(f"Cut{phase:02}", active=False).add(motion, markers, _rig(), scenery))
    return root


def spectacles():
    """Each with its assets."""
    return [(_miria_skill(), None), (_god_skill(), None), _nido_skill()]


def _spectacle(name, seconds, tracks, *scenery):
    return node(name, layer="Default").add(playing(seconds, tracks), _rig(), scenery)


def _gathering(t, size, start, count, **place):
    return [
        pop("ring", t.pale, (size, 60), 0.6, start + 0.3 * n, fadeIn=0.5, fadeOut=0.1, **place) for n in range(count)
    ]


def _orb(t, size):
    """It needs tracks that show it."""
    return node("Orb").add(
        _picture("Rays", "rays", t.light, size * 2.6),
        _picture("Glow", "glow", t.dark, size * 2.2),
        _picture("Sign", "circle", t.pale, size * 1.5),
        _picture("Core", "glow", WHITE, size * 1.2),
    )


def _miria_skill():
    """Lanterns rise round her and gather into a morning star, whose spears fall on the black summon."""
    tracks = [
        _shots(
            (3, view(MIRIA, 0.12, 0.55, -50, 4), view(MIRIA, 0.18, 1.1, -30, 12)),
            (6.2, view(MIRIA, 0.2, 0.8, -24, -6), view(MIRIA, 0.42, 1.15, -40, -10)),
            (7, view(MIRIA, 0.13, 0.42, -48, 0), view(MIRIA, 0.13, 0.5, -44, 2)),
            (10.8, view(BLACK, 0.3, 1.5, -14, 4), view(BLACK, 0.16, 0.95, -26)),
        ),
        jolts(8, 50, 0.012),
        track("Dark", "Alpha", {0: 0, 1: 0.7, 10.2: 0.7, 10.8: 0}),
        track("Orb", "Scale", {0: 0, 3: 0, 5.6: 1, 6.2: 1.3, 6.9: 0}, "InOutSine"),
        track("Orb", "Angle", [0, 400]),
    ]
    lanterns = stream("lantern", WHITE, 7, 70, 130, 3, 4.5, 0.5, w=520, y=20)
    star = numbered(_orb(DAWN, 200), _gathering(DAWN, 900, 3.2, 8), blast(DAWN, 260, 6))
    blows = [blast(DAWN, 200, 8 + 0.35 * n, x=(-110, 90, 0)[n % 3], y=(110, 200)[n % 2]) for n in range(6)]
    spears = [pillar(DAWN, 130, 1.3, 7.6 + 0.4 * n, x) for n, x in enumerate((-150, 150, -60, 60, 0))]
    slashes = [cut(DAWN, 520, angle, 9.9 + 0.2 * n, y=150) for n, angle in enumerate((35, -35, 90))]
    return _spectacle(
        "ef_effect_miria_max",
        10.8,
        tracks,
        _night("#0E0B26"),
        _at(MIRIA, "Caster", lying(circle(DAWN, 420, 7)), upright(lanterns), card("Star", star, y=0.5)),
        _at(
            BLACK,
            "Target",
            lying(circle(DAWN, 620, 3.8, 7)),
            upright(spears, name="Spears", order=RINGS),
            upright(rain(DAWN, "arrow", 520, 2.6, 7.3, 170, angle=-70), blows, slashes),
        ),
    )


def _god_skill():
    """In five shots: the god calls the evening sun down, lifts it, and lets it fall on her."""
    tracks = [
        _shots(
            (3.1, view(GOD, 0.2, 0.9, -30, 0), view(GOD, 0.26, 1.4, -18, 8)),
            (5.66, view(GOD, 0.4, 1.2, -14, -8), view(GOD, 0.6, 1.7, -28, -12)),
            (6.2, view(GOD, 0.3, 0.7, -26, 0), view(GOD, 0.3, 0.6, -26, 0)),
            (6.9, view(MIRIA, 0.14, 0.55, -46, 16), view(MIRIA, 0.14, 0.45, -46, 22)),
            (10, view(BETWEEN, 0.3, 1.7, -44, 4), view(MIRIA, 0.16, 1.1, -40, 12)),
        ),
        jolts(7.6, 44, 0.016),
        track("Dark", "Alpha", {0: 0, 1.5: 0.75, 9.4: 0.75, 10: 0}),
        track("Orb", "Scale", {0: 0, 2.6: 0, 5.6: 1, 7.5: 1, 7.8: 0}, "InOutSine"),
        track("Orb", "Angle", [0, -300]),
        track("Sun", "Y", {0: 0, 6.9: 0, 7.7: -0.62}, "InQuad"),
        track("Sun", "Z", {0: 0, 6.9: 0, 7.7: MIRIA[2] - GOD[2]}, "InQuad"),
    ]
    sun = numbered(_orb(DUSK, 340), _gathering(DUSK, 1300, 3.1, 8))
    blows = [blast(DUSK, 240, 7.6 + 0.3 * n, x=(0, -130, 120)[n % 3], y=(100, 190)[n % 2]) for n in range(6)]
    flames = [pillar(DUSK, 150, 1.5, 7.7 + 0.2 * n, x) for n, x in enumerate((0, -170, 170, -80, 80))]
    embers = stream("fire", DUSK.all, 24, 50, 260, 1.6, 7, w=620, y=20)
    return _spectacle(
        "ef_effect_god_max",
        10,
        tracks,
        _night("#3A0E26"),
        _at(GOD, "Caster", lying(circle(DUSK, 700, 7)), upright(embers), card("Sun", sun, y=0.76)),
        _at(
            MIRIA,
            "Target",
            lying(circle(DUSK, 560, 3.6, 6.2)),
            upright(flames, name="Flames", order=RINGS),
            upright(blows, pop("glow", DUSK.pale, (600, 4000), 0.7, 7.6, lit=True)),
        ),
    )


def _nido_skill():
    """Alone in the sky: the stag climbs through the stars, gathers the dawn between its antlers, and lets it go."""
    centre = (0.4, 0, -0.6)
    tracks = [
        _shots(
            (3, view(centre, 0.3, 1.7, 0, 0), view(centre, 0.5, 1.35, 0, 0)),
            (5.6, view(centre, 0.6, 0.75, 0, 0), view(centre, 0.66, 0.95, 0, 0)),
            (8.5, view(centre, 0.55, 1.3, 0, 0), view(centre, 0.55, 1.8, 0, 0)),
        ),
        jolts(6, 44, 0.012),
        track("Dark", "Alpha", {0: 0.5, 0.6: 0.92, 5.8: 0.92, 7: 0.2}),
        track("Stag", "Y", {0: -700, 2.4: 0, 4: -14, 5.6: 0, 6: 30, 8.5: 50}, "OutSine"),
        track("Orb", "Scale", {0: 0, 3: 0, 5.4: 0.7, 5.9: 0.4, 6.3: 3, 8.5: 5}, "InOutSine"),
        track("Orb", "Angle", [0, 360]),
    ]
    stag = node("Stag").add(
        _picture("Halo", "glow", DAWN.pale, 640), Element("TextureImage", "Body", texture="stag", w=460, h=460)
    )
    scene = numbered(
        stream("streak", "#FFF6CC99", 26, 150, 1500, 0.8, 2.6, lit=True, w=1000, h=1400, angle=90, direction=-90),
        stream("spark", STARLIGHT, 30, 30, 30, 1.6, w=1100, h=1600, warm=True),
        node("Crown", x=76, y=180).add(numbered(_orb(DAWN, 200), _gathering(DAWN, 900, 3.1, 8), blast(DAWN, 420, 6))),
        stag,
        spray("lantern", WHITE, 22, 130, 1500, 2.2, 6.1, angle=0, spin=0),
        pop("glow", WHITE, (300, 14000), 1.5, 7.2, fadeOut=0),
    )
    sky = _at(centre, "Sky", card("Card", scene, order=FIGURES, y=0.5))
    return _spectacle("ef_effect_nido_max", 8.5, tracks, _night("#17153F"), sky), {
        "stag.png": Picture("stag", summons.body(NIDO, density=1.5)).png()
    }
