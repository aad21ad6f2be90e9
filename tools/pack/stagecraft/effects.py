"""The effects: a few shapes, each in any element's colours. A name is ef_<shape> or ef_<shape>_<colouring>.

A shape gives the effect's nodes, one for each entry that its row in SkillEffectData uses, in that order. Almost all is
done with particles; a single one makes a picture that grows and fades. Sizes are millimetres.
"""

from types import SimpleNamespace

from art.palette import BLUE, ELEMENTS, GOLD, GREEN, RED, ROSE, STARLIGHT, TEAL, VIOLET, WHITE, mix
from packer.source import ContentError
from packer.templates import Element, node

from . import RINGS, card, floor

SPRITES = "Battle/Sparks"


def tone(pair, mote="spark"):
    light, dark = pair[0], pair[-1]
    return SimpleNamespace(light=light, dark=dark, pale=mix(light, WHITE, 0.65), mote=mote, all=[light, light, dark])


TONES = {name: tone(pair, name) for name, pair in ELEMENTS.items() if name != "any"}
PLAIN = tone(GOLD)
TONES |= dict(knight=tone(BLUE), warrior=tone(RED), archer=tone(GREEN), supporter=PLAIN, mage=tone(VIOLET))
TONES |= dict(healer=tone(ROSE))


# Particles


def particles(sprite, colours, lit=False, **members):
    colouring = {"colors": colours} if isinstance(colours, list) else {"color": colours}
    material = "ui/Additive" if lit else None
    return Element("Particles", sprite, sprite=f"{SPRITES}/{sprite}", material=material, **colouring, **members)


def numbered(*children):
    """Siblings need names of their own. Nested lists are flattened."""
    flattened = node("").add(children).children
    for number, child in enumerate(flattened):
        if child.tag == "Particles":
            child.name = f"{child.name}{number}"
    return flattened


def pop(sprite, colour, sizes, life, delay=0, **members):
    """One picture that goes from the first size to the second, and fades."""
    members = dict(fadeIn=0.08, fadeOut=0.55, size=sizes[0], endScale=sizes[1] / sizes[0]) | members
    return particles(sprite, colour, rate=0, burst=1, life=life, startDelay=delay, **members)


def spray(sprite, colours, count, size, speed, life, delay=0, **members):
    """So many at once, flying apart."""
    members = dict(fadeIn=0, drag=0.96, endScale=0.4, angle=(0, 360), spin=(-240, 240)) | members
    ranges = dict(size=(size * 0.5, size), speed=(speed * 0.4, speed), life=(life * 0.6, life))
    return particles(sprite, colours, rate=0, burst=count, startDelay=delay, **ranges, **members)


def stream(sprite, colours, rate, size, speed, life, duration=0, delay=0, **members):
    """A flow, upwards unless `direction` says otherwise. Without a duration it never ends."""
    members = dict(direction=90, endScale=0.6) | members
    ranges = dict(size=(size * 0.55, size), speed=(speed * 0.6, speed), life=(life * 0.7, life))
    return particles(sprite, colours, rate=rate, duration=duration, startDelay=delay, **ranges, **members)


def upright(*children, name="Card", **place):
    return card(name, numbered(children), **place)


def lying(*children, name="Floor", **place):
    return floor(name, numbered(children), **place)


# What several shapes have in common


def flash(t, size, delay=0, **place):
    """At its brightest in the first frame, in which whoever is hit flinches."""
    place = dict(fadeIn=0) | place
    return [
        pop("glow", t.light, (size * 1.3, size * 2), 0.3, delay, lit=True, **place),
        pop("burst", t.dark, (size * 0.7, size * 1.25), 0.22, delay, angle=(0, 360), **place),
        pop("burst", WHITE, (size * 0.6, size * 0.9), 0.18, delay, angle=(0, 360), **place),
    ]


def blast(t, size, delay=0, **place):
    return [
        pop("rays", t.pale, (size * 1.2, size * 2.2), 0.5, delay, spin=60, lit=True, **place),
        pop("ring", t.pale, (size * 0.4, size * 1.8), 0.4, delay, **place),
        spray(t.mote, t.all, 16, size * 0.26, size * 6, 0.75, delay, **place),
        spray("spark", STARLIGHT, 10, size * 0.2, size * 7, 0.55, delay, **place),
        flash(t, size, delay, **place),
    ]


def cut(t, size, angle, delay=0, **place):
    edges = ((t.dark, 1.12, 0.3), (t.light, 1, 0.28), (WHITE, 0.8, 0.24))
    return [
        pop("slash", c, (size * s * 0.75, size * s * 1.15), life, delay, angle=angle, **place) for c, s, life in edges
    ]


def pillar(t, width, life, delay=0, x=0):
    place = dict(x=x, y=width * 1.8, fadeIn=0.15)
    return [
        pop("beam", t.light, (width, width * 1.1), life, delay, **place),
        pop("beam", WHITE, (width, width), life, delay, scale=(0.45, 1), lit=True, **place),
    ]


def circle(t, size, life, delay=0):
    return [
        pop("glow", t.dark, (size * 1.3, size * 1.5), life, delay),
        pop("circle", t.pale, (size * 0.85, size), life, delay, spin=110, fadeIn=0.2, fadeOut=0.3),
    ]


def rain(t, sprite, width, duration, delay=0, size=60, **members):
    members = dict(direction=-70, fadeIn=0.15, fadeOut=0.15, endScale=1, x=-140, y=480, w=width, h=60) | members
    return stream(sprite, t.all + [t.pale], 70, size, 1500, 0.36, duration, delay, **members)


def _hit(t, *mark):
    return [upright(spray(t.mote, t.all + [WHITE], 9, 40, 850, 0.5), flash(t, 130), mark)]


def _casting(t):
    rising = stream(t.mote, t.all, 26, 30, 300, 0.55, 0.6, w=130, y=20)
    return node("Casting").add(lying(circle(t, 230, 0.9)), upright(rising))


def _skill(t, flying, *landing):
    trail = stream(t.mote, t.all, 70, 44, 90, 0.3, worldSpace=True, direction=(0, 360), fadeIn=0, angle=(0, 360))
    missile = node("Flight", y=0.04).add(upright(trail, name="Trail"), upright(flying, facing="..", aims=True))
    return [_casting(t), missile, node("Landing").add(upright(landing))]


def _over_side(t, *happening):
    bursts = [blast(t, 150, 0.48 + 0.07 * n, x=x, y=y) for n, (x, y) in enumerate(((-190, 60), (0, 80), (190, 130)))]
    return [_casting(t), node("Side").add(lying(circle(t, 760, 1.4)), upright(happening, bursts))]


def _rising(t, sprite, width=130, rate=26, **members):
    return stream(sprite, [t.light, t.pale], rate, 54, 300, 0.5, 0.35, w=width, h=60, **members)


def _lift(t, sprite):
    ring = pop("ring", t.pale, (60, 190), 0.6, y=-70, tilt=(62, 0))
    return [upright(pop("glow", t.light + "90", (200, 260), 0.6), ring, _rising(t, sprite, y=-50))]


def _sink(t, sprite, angle=0):
    return [upright(pop("glow", t.dark, (240, 200), 0.7), _rising(t, sprite, y=90, direction=-90, angle=angle))]


def _leave(size):
    return [
        flash(PLAIN, size * 0.8),
        spray("puff", [WHITE, "#E3D6F5", "#F2B8D0"], 14, size * 0.45, size * 3.2, 0.7, endScale=1.2),
        stream("spark", [STARLIGHT, PLAIN.light], 40, size * 0.22, size * 2.4, 0.5, size / 600, w=size * 0.7),
    ]


def _light_home():
    """What is left of a monster rises slowly, so that a field without enemies doesn't stand still."""
    rising = dict(direction=(80, 100), fadeIn=0.15, fadeOut=0.4)
    return [
        pop("lantern", WHITE, (190, 210), 1.9, 0.05, speed=110, **rising),
        stream("spark", [STARLIGHT, PLAIN.light], 14, 34, 230, 0.8, 1.1, 0.05, w=150, h=100, **rising),
    ]


def _fall(t):
    """Whoever falls is gone at once, so light covers the place, and a star leaves it."""
    return [
        pillar(t, 110, 0.55),
        pop("glow", t.pale, (260, 330), 0.5, y=90, lit=True),
        stream("spark", [STARLIGHT, t.light], 60, 40, 300, 0.5, 0.3, w=110, h=140, y=70),
        pop("spark", STARLIGHT, (120, 70), 0.75, y=100, direction=90, speed=430, spin=360, fadeOut=0.3),
    ]


def _great(t):
    """How a great skill begins, round whoever uses it. The rest is a spectacle of its own."""
    columns = [pillar(t, 70, 1.6, 0.3 + 0.15 * n, x) for n, x in enumerate((0, -110, 110))]
    rising = stream(t.mote, t.all, 30, 30, 320, 0.8, 2, w=300, y=20)
    return [node("Field").add(upright(columns, name="Light", order=RINGS), upright(rising))]


def _orb(t):
    return pop("glow", t.light, (150, 190), 0.4, fadeOut=0), pop("burst", WHITE, (55, 75), 0.4, fadeOut=0, spin=700)


SHAPES = {
    "hit_plain": lambda t: _hit(t, pop("ring", WHITE, (40, 170), 0.25)),
    "hit_claw": lambda t: _hit(
        t, [pop("claw", c, (s, s * 1.2), 0.32, angle=-28) for c, s in ((t.dark, 165), (WHITE, 140))]
    ),
    "hit_slash": lambda t: _hit(t, cut(t, 330, 38)),
    "hit_arrow": lambda t: _hit(
        t, pop("arrow", t.pale, (220, 190), 0.24, x=-90, y=-60, angle=34, direction=34, speed=520)
    ),
    "hit_magic": lambda t: _hit(t, pop("circle", t.pale, (130, 250), 0.45, spin=300)),
    "critical": lambda t: [upright(blast(tone(RED), 170))],
    "skill_bolt": lambda t: _skill(t, _orb(t), blast(t, 190), pop("circle", t.pale, (160, 330), 0.6, spin=200)),
    "skill_cut": lambda t: _skill(
        t,
        pop("slash", t.pale, (130, 220), 0.4, angle=-90, fadeOut=0),
        blast(t, 150),
        cut(t, 400, 40),
        cut(t, 400, -40, 0.1),
    ),
    "skill_shot": lambda t: _skill(
        t, [pop("arrow", t.pale, (150, 150), 0.4, y=y, x=-abs(y), fadeOut=0) for y in (-35, 0, 35)], blast(t, 170)
    ),
    "skill_rain": lambda t: _over_side(
        t, rain(t, t.mote, 560, 0.65), [pillar(t, 100, 0.6, 0.4, x) for x in (-190, 0, 190)]
    ),
    "skill_sweep": lambda t: _over_side(t, cut(t, 800, 12, 0.4, y=90), cut(t, 800, 188, 0.55, y=100)),
    "skill_cheer": lambda t: [
        node("Side").add(
            lying(circle(t, 660, 1.5), pop("ring", t.pale, (200, 1100), 0.6, 0.15)),
            upright([pillar(t, 90, 0.9, 0.2, x) for x in (0, -170, 170)], name="Light", order=RINGS),
            upright(
                stream("chevron", [t.light, t.pale], 38, 78, 420, 0.6, 0.9, 0.2, w=480, h=140, y=40),
                stream(t.mote, t.all, 24, 36, 260, 0.7, 0.8, 0.1, w=480, h=140, y=40),
            ),
        )
    ],
    "skill_heal": lambda t: [
        node("Ally").add(lying(circle(tone(GREEN), 190, 1.2)), upright(pillar(tone(GREEN), 80, 1)[0], order=RINGS))
    ],
    "heal": lambda t: _lift(tone(GREEN), "cross"),
    "recover": lambda t: _lift(tone(TEAL), "spark"),
    "buff": lambda t: _lift(tone(RED) if t is PLAIN else t, "chevron"),
    "debuff": lambda t: _sink(tone(BLUE), "chevron", 180),
    "bad_status": lambda t: _sink(tone(VIOLET), "bubble"),
    "tandem": lambda t: [upright(pop("rays", t.light, (200, 380), 0.9, spin=90, y=90), _rising(t, "spark"))],
    "shield": lambda t: [
        upright(pop("glow", TEAL[0], (200, 260), 0.5, lit=True), pop("shield", "#C8F6FF", (130, 180), 0.7))
    ],
    "reflect": lambda t: [upright(pop("shield", t.light, (110, 190), 0.45), pop("ring", t.pale, (80, 260), 0.4))],
    "prevent": lambda t: [upright(flash(PLAIN, 220), spray("shard", [TEAL[0], WHITE], 20, 70, 1100, 0.75))],
    "fall": lambda t: [upright(_fall(tone(TEAL)))],
    "monster_leave": lambda t: [upright(_leave(170), _light_home())],
    "boss_leave": lambda t: [
        upright(blast(PLAIN, 330), _leave(320), stream("lantern", WHITE, 9, 110, 420, 1.2, 0.7, w=360))
    ],
    "magic_circle": lambda t: [node("Side").add(lying(circle(tone(VIOLET), 700, 0.8)))],
    "unit_call": lambda t: [
        upright(pop("circle", VIOLET[0], (300, 120), 0.5, spin=400), flash(tone(VIOLET), 170, 0.2))
    ],
    "great": _great,
}


def conjuring(element, weapon):
    """Round whoever strikes from afar: a circle, and what flies off towards the enemies just before the hit."""
    t = TONES[element]
    flight = dict(life=0.17, delay=0.29, direction=58, speed=2900, x=40, y=120, fadeIn=0, fadeOut=0.3)
    if weapon == "bow":
        missile = pop("arrow", t.pale, (150, 130), angle=58, **flight)
    else:
        missile = pop("glow", t.light, (150, 110), **flight), pop("burst", WHITE, (60, 50), **flight)
    rising = stream(t.mote, t.all, 40, 26, 260, 0.4, 0.35, w=120, y=20)
    return lying(circle(t, 210, 0.6)), upright(rising, missile)


def effect(name, node_count, row):
    shape, _, colouring = name.removeprefix("ef_").rpartition("_")
    if colouring not in TONES:
        shape, colouring = name.removeprefix("ef_"), None
    if shape not in SHAPES:
        raise ContentError(f'{row}: no effect "{name}"; the shapes are {", ".join(SHAPES)}')
    nodes = SHAPES[shape](TONES.get(colouring, PLAIN))
    if len(nodes) != node_count:
        raise ContentError(f"{row}: {name} has {len(nodes)} nodes, not {node_count}")
    # A node is placed and turned by the battle, so a card needs one above it.
    return node(name).add(part if part.tag == "Object" else node("Point").add(part) for part in nodes)


def _aura(name, t, sprite, size=1.0):
    rising = stream(sprite, t.all, 16, 60 * size, 320 * size, 0.8, w=280 * size, h=80 * size, y=50 * size)
    ring = particles("ring", t.light, rate=1.5, life=1, size=160 * size, endScale=2.6)
    return node(name).add(lying(ring), upright(rising))


def monster_states():
    """What hangs on a monster for as long as it is in some state. The battle scales the last four to its width."""
    auras = [
        _aura(f"boss_effect_aura_{n:02}", TONES[element], element, 1.5) for n, element in enumerate(list(ELEMENTS)[:5])
    ]
    red, blue, big = tone(RED), tone(BLUE), dict(scale=0.004)
    dizzy = stream("light", [PLAIN.light, WHITE], 9, 80, 70, 0.9, w=260, y=290, direction=(0, 360), spin=240)
    blaze = [
        particles("glow", red.light + "B0", rate=4, life=0.9, size=520, endScale=1.2, y=140, warm=True),
        particles("rays", red.light, lit=True, rate=1.5, life=1.6, size=520, endScale=1.3, spin=40, y=140, warm=True),
        stream("fire", red.all, 26, 120, 420, 0.8, w=360, h=60, y=60),
    ]
    return auras + [
        node("buff_enemy").add(upright(blast(red, 220, y=140), **big)),
        node("buff_enemy_per").add(
            upright(blaze, name="Behind", order=RINGS, **big),
            upright(stream("fire", red.all, 14, 80, 340, 0.7, w=300, h=60, y=40), **big),
        ),
        node("break_defence_down").add(upright(spray("shard", blue.all + [WHITE], 22, 60, 900, 0.8, y=140), **big)),
        node("break_defence_down_per").add(
            upright(dizzy, stream("chevron", blue.all, 9, 90, 220, 0.8, w=300, y=250, direction=-90, angle=180), **big)
        ),
    ]


def burst():
    """The blow of a union battle's joint summon: every element in turn, then all of them. It hangs on the boss."""
    tones = [TONES[element] for element in list(ELEMENTS)[:6]]
    places = ((-170, 40), (170, 60), (-90, -70), (100, -60), (-40, 130), (50, 0))
    blows = [blast(t, 240, 0.3 + 0.28 * n, x=x, y=y) for n, (t, (x, y)) in enumerate(zip(tones, places))]
    sparks = spray("spark", [t.light for t in tones], 60, 70, 1300, 0.7, 2.1)
    halo = pop("circle", PLAIN.light, (900, 320), 2.2, spin=160, fadeOut=0.1)
    return node("ef_effect_linkaura_00").add(upright(halo, blows, blast(PLAIN, 520, 2.1), sparks))
