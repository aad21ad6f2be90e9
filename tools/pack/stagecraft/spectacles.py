"""The great stagings: each Tandem's scene, each summon's coming, and what they share."""

import math

from art import summons
from art.draw import document
from art.palette import STARLIGHT, TEAL, WHITE
from art.scenery import HEIGHT, WIDTH, sky
from packer.picture import Picture
from packer.templates import Element, node, playing, track

from . import DIM, FIELD_CENTRE, FIGURES, GIANT_SLOT, MONSTER_SLOTS, PARTY_CENTRE, RINGS, at, card
from .effects import (
    PLAIN,
    SPRITES,
    TONES,
    blast,
    circle,
    cut,
    lying,
    numbered,
    particles,
    pillar,
    pop,
    rain,
    spray,
    stream,
    upright,
)
from .rigs import boom, jolts, shot

TANDEM_SECONDS = 2.5
LANTERNS_MEET = 1.25
SUMMON_PLACE = (0.2, 0, -0.68)  # behind the party, clear of the monsters
FORMATION_CENTRE = (0, 0, 0.03)  # of a party that is helped


def _picture(name, sprite, colour=None, size=None, **members):
    return Element("Image", name, sprite=f"{SPRITES}/{sprite}", color=colour, **({"w": size, "h": size} | members))


def backdrop():
    """The night behind a Tandem. It has a camera of its own, between the sky's and the field's."""
    night = document(WIDTH, HEIGHT, sky(("#0E0B26", "#262463", "#5C2CAB", "#2B1F4D"), stars=160, down_to=HEIGHT))
    screen = Element("UiRoot", "Screen", camera="..").add(
        Element("TextureImage", "Night", inset=0, texture="night", cover=True),
        _picture("Rays", "rays", "#5C2CAB99", 1900, y=120, material="ui/Additive").add(
            playing(24, track("", "Angle", [0, -360]), loop=True)
        ),
        numbered(
            stream("streak", "#7FE3E666", 22, 200, 1700, 0.6, lit=True, inset=0, angle=90, endScale=1, warm=True),
            stream("spark", STARLIGHT, 16, 30, 60, 1.2, inset=0, warm=True),
        ),
    )
    root = Element("Camera", "skybox", order=-15, layers="NoHits", hearsSound=False).add(screen)
    return root, {"night.png": Picture("night", night).png()}


def unit_cutin():
    """It stands where the unit does. The battle turns the camera round, so the boom reaches out in front."""
    keys = {0: (30, -4, -0.75, 0), 0.3: (24, -6, -0.24, 0), 1: (18, -8, -0.27, 0), 1.5: (12, -8, -0.3, 0)}
    return node("tandem_unit", layer="Tandem").add(playing(1.5, shot(keys)), boom((0, 0.13, 0), 60))


def unit_aura():
    halo = [
        particles("glow", PLAIN.dark, rate=4, life=0.8, size=330, warm=True),
        particles("circle", PLAIN.pale, rate=0, burst=1, life=3, size=290, spin=50, fadeIn=0.1),
        particles("ring", PLAIN.light, rate=3, life=0.7, size=110, endScale=2.4),
    ]
    sparks = stream("spark", [STARLIGHT, TEAL[0]], 26, 22, 300, 0.7, w=260, h=80, y=-110, warm=True)
    return node("ef_link_unit_aura", layer="Tandem").add(upright(halo, name="Halo", order=RINGS), upright(sparks))


def big_hit():
    return node("ef_bigdamage_hit", layer="Tandem").add(upright(blast(PLAIN, 210), cut(PLAIN, 380, (0, 360))[1:2]))


def tandem(effect_id, members, job, is_attack, hits_all):
    """A lantern lights for each member, they join into a constellation and meet, and the job's blow falls."""
    t = TONES[job]
    spread = (-230, 0, 230) if hits_all else (0,)
    figure, tracks = _constellation(members, t)
    near = 1.55 if hits_all else 1.1
    keys = {
        0: (-24, 4, near + 0.1, 0.26),
        LANTERNS_MEET: (-12, 6, near + 0.25, 0.2),
        LANTERNS_MEET + 0.2: (-10, 14, near, 0),
        2.5: (0, 16, near - 0.1, 0),
    }
    x, _, z = MONSTER_SLOTS[1] if is_attack else FORMATION_CENTRE
    scene = node(str(effect_id), x=x, z=z).add(
        boom((0, 0.15, 0), 45),
        lying(circle(t, 1000, TANDEM_SECONDS + 1)),
        card("Constellation", figure, y=0.47),
        upright(_blow(job, t, spread)) if is_attack else _blessing(t),
    )
    motion = playing(TANDEM_SECONDS, shot(keys), jolts(1.45, 20, 0.014 if is_attack else 0), tracks)
    return node(str(effect_id), layer="Tandem").add(motion, node("effect_root").add(scene))


def _constellation(members, t):
    first = 90 if members > 2 else 25
    turns = [math.radians(first - 360 * n / members) for n in range(members)]
    points = [(round(175 * math.cos(turn)), round(175 * math.sin(turn))) for turn in turns]
    links, lanterns, tracks = [], [], []
    for n, ((x, y), (to_x, to_y)) in enumerate(zip(points, points[1:] + points[:1])):
        lit = 0.05 + 0.7 * n / members
        way = dict(w=math.hypot(to_x - x, to_y - y), h=18, rotation=math.degrees(math.atan2(to_y - y, to_x - x)))
        links.append(_picture(f"Link{n}", "streak", t.pale, x=x, y=y, pivot=(0, 0.5), **way))
        lanterns.append(_picture(f"Lantern{n}", "lantern", size=190, x=x, y=y))
        tracks.append(track(f"Lantern{n}", "Scale", {0: 0, lit: 0, lit + 0.25: 1}, "OutBack"))
        tracks.append(track(f"Link{n}", "ScaleX", {0: 0, lit + 0.1: 0, lit + 0.35: 1}, "OutCubic"))
    tracks.append(track("Stars", "Scale", {0: 1, LANTERNS_MEET - 0.3: 1, LANTERNS_MEET: 0}, "InBack"))
    falling = dict(direction=-90, speed=1500, fadeIn=0, fadeOut=0.1)
    comet = [pop("glow", c, (size, size), 0.24, LANTERNS_MEET, **falling) for c, size in ((t.light, 260), (WHITE, 130))]
    meeting = blast(t, 240, LANTERNS_MEET - 0.05), comet
    return (
        numbered(pop("rays", t.light, (300, 800), 1.3, spin=40, lit=True), node("Stars").add(links, lanterns), meeting),
        tracks,
    )


def _blow(job, t, spread):
    start = LANTERNS_MEET + 0.15
    blasts = [blast(t, 230, start + 0.1 + 0.2 * n, x=spread[n % len(spread)], y=120) for n in range(4)]
    width = 300 + 2 * max(spread)
    if job == "archer":
        blow = rain(t, "arrow", width, 0.9, start - 0.1, 200, angle=-70)
    elif job == "mage":
        blow = [pillar(t, 190, 1.1, start + 0.1 * n, x) for n, x in enumerate(spread)]
    else:
        blow = [cut(t, width + 330, angle, start + 0.18 * n, y=120) for n, angle in enumerate((35, -35, 185, 75, 5))]
    return blow, blasts, pop("glow", WHITE, (200, 9000), 0.5, TANDEM_SECONDS - 0.25, fadeOut=0, y=150)


def _blessing(t, start=LANTERNS_MEET + 0.1):
    """Its light stands behind the party."""
    light = [pillar(t, 130, 1.2, start + 0.1 * n, x) for n, x in enumerate((0, -190, 190))]
    sparks = stream("spark", [STARLIGHT, t.light], 60, 50, 420, 0.8, 1, start, w=560, h=120, y=50)
    lanterns = stream("lantern", WHITE, 8, 130, 330, 1.1, 0.8, start, w=520, y=60)
    return upright(light, name="Light", order=RINGS), upright(sparks, lanterns)


def summon(row, is_attack):
    """Night falls, the animal rises over the party, gathers its light and lets it go. One variant for each kind of map."""
    root = node(row.effect_name, layer="Default")
    for number, target in enumerate((MONSTER_SLOTS[1], GIANT_SLOT)):
        t, hit, end = TONES[row.element.lower()], float(row.hit_time), float(row.play_time)
        size = 1 + 0.45 * number
        landing = node("HitObject", scale=size, **at(target if is_attack else PARTY_CENTRE)).add(
            lying(circle(t, 820, end - hit + 0.6, hit - 0.7)),
            upright(_onslaught(t, hit)) if is_attack else _blessing(t, hit - 0.3),
        )
        root.add(node(f"Summon{number:02}").add(_animal(t, hit, end, size, is_attack), landing))
    return root, {"animal.png": Picture(row.id, summons.body(row.id, density=1.5)).png()}


def _animal(t, hit, end, size, is_attack):
    """It sways while it gathers its light, and draws back before it darts at the enemy, or leaps for its friends."""
    gathering = [pop("ring", t.pale, (900, 120), 0.5, hit - 1.3 + 0.25 * n, fadeIn=0.5, fadeOut=0.1) for n in range(3)]
    animal = node("Animal").add(
        _picture("Rays", "rays", t.light, 1000),
        _picture("Glow", "glow", t.pale, 700),
        Element("TextureImage", "Body", texture="animal", w=430, h=430, scale=(-1, 1)),
    )
    motes = stream(t.mote, t.all, 30, 50, 500, 0.9, hit, 0.2, w=560, h=200, y=-260, angle=(-40, 40))
    night = card("Night", Element("Image", "Dark", color="#0E0B26B0", w=9000, h=9000), order=DIM, **at(FIELD_CENTRE))
    swell = {0: 0.2, 0.3: 0.2, 0.8: 1.08, 1: 1, hit - 0.65: 1, hit - 0.45: 0.9, hit - 0.3: 1.2, hit + 0.2: 1, end: 1}
    sway = {0.9 + 0.3 * beat: (-1) ** beat for beat in range(math.ceil((hit - 1.55) / 0.3))}
    lean = {0: 0} | {time: 5 * side for time, side in sway.items()} | {hit - 0.3: 13, hit: -17, hit + 0.4: 0}
    height = {0: -200, 0.3: -200} | {time: 18 * side for time, side in sway.items()} | {hit - 0.3: -40, hit: 60}
    reach = 260 if is_attack else 0
    motion = playing(
        end,
        track("Dark", "Alpha", {0: 0, 0.4: 0.75, end - 0.5: 0.75, end - 0.1: 0}),
        track("Animal", "Alpha", {0: 0, 0.3: 0, 0.6: 1, hit + 0.3: 1, hit + 0.9: 0}),
        track("Animal", "X", {0: 0, hit - 0.65: 0, hit - 0.3: -reach / 4, hit: reach, hit + 0.9: reach}, "InOutSine"),
        track("Animal", "Y", height | {hit + 0.9: 180}, "InOutSine"),
        track("Animal", "Angle", lean, "InOutSine"),
        track("Animal", "Scale", swell, "InOutSine"),
        track("Rays", "Angle", [0, 120]),
    )
    above = node("Above", y=250).add(numbered(motes, animal, blast(t, 300, 0.55), gathering))
    return node("self").add(
        motion,
        night,
        lying(circle(t, 700, hit + 0.6), scale=0.001 * size, **at(PARTY_CENTRE)),
        card("Card", above, order=FIGURES, scale=0.001 * size, **at(SUMMON_PLACE)),
    )


def _onslaught(t, hit):
    places = ((-200, 70), (200, 130), (0, 110))
    return [
        rain(t, t.mote, 640, 0.9, hit - 0.4, 100),
        [pillar(t, 160, 1, hit - 0.1 + 0.08 * n, x) for n, (x, _) in enumerate(places)],
        [blast(t, 250, hit + 0.14 * n, x=x, y=y) for n, (x, y) in enumerate(places)],
        pop("glow", t.pale, (1200, 3000), 0.4, hit, lit=True),
    ]


def break_cutin():
    """It stands in the world, 1 ahead of a camera that sees 60 degrees: 1136 units fill the screen's height."""
    word = Element("Text", "Word", text="BREAK!", style="damage", size=120, w=640, h=180, align="Center", rotation=8)
    pieces = numbered(
        pop("rays", TEAL[0], (700, 1500), 1.1, spin=40),
        pop("ring", WHITE, (100, 1100), 0.5, 0.15),
        spray("shard", [TEAL[0], WHITE, "#62B8FF"], 36, 110, 2000, 1, 0.15, gravity=(0, -700)),
        word,
    )
    motion = playing(
        1.2,
        track("Word", "Scale", {0: 3.5, 0.15: 0.92, 0.25: 1, 1: 1.08, 1.2: 1.5}, "OutQuad"),
        track("Word", "Alpha", {0: 0, 0.1: 1, 1: 1, 1.2: 0}),
        name="break",
    )
    return node("break", layer="CutinEffect").add(motion, card("Card", pieces, y=0.14, z=1))
