"""Camera rigs. The figures are flat, so a shot slides and zooms, and hardly orbits.

The battle hides its effects during a boss's shots, so their rigs bring the light that belongs to them.
"""

from packer.templates import Element, node, playing, track

from . import GIANT_SLOT, MONSTER_SLOTS, RINGS, SPECIAL_MAPS, at
from .cast import FIRST_SUMMON_MODEL
from .effects import TONES, WHITE, flash, lying, pop, spray, stream, upright


def boom(point, field_of_view):
    """The nodes of a rig that looks at a point. The battle hangs its camera below "distance" and reads the lens."""
    lens = Element("Camera", "Camera", active=False, lens="Perspective", fieldOfView=field_of_view, nearLimit=0.05)
    return Element("Gimbal", "rotate", **at(point)).add(node("distance").add(lens))


def shot(keys, ease="InOutSine"):
    """The tracks of a boom. `keys` maps seconds to (yaw, pitch, distance, rise)."""
    yaw, pitch, distance, rise = ({time: key[index] for time, key in keys.items()} for index in range(4))
    return [
        track("rotate", "yaw", yaw, ease),
        track("rotate", "pitch", pitch, ease),
        track("distance", "Z", {time: -value for time, value in distance.items()}, ease),
        track("rotate", "Y", rise, ease),
    ]


def jolts(start, count, reach):
    """A track that shakes a boom."""
    beats = {round(start + 0.05 * beat, 2): reach * (-1) ** beat * (1 - beat / count) for beat in range(1, count + 1)}
    return track("distance", "X", {0: 0, start: 0} | beats)


def boss_cameras(model):
    """The shots of a boss's entrance and end. A summon's are named after the map."""
    entry, death = (_entry, _arrival), (_death, _parting)
    rigs = {"entry": (*entry, model.slots and min(model.slots)), "death": (*death, model.slots and min(model.slots))}
    if model.id >= FIRST_SUMMON_MODEL:
        for map_id in model.slots:
            rigs |= {f"map_entry_{map_id}": (*entry, map_id), f"map_death_{map_id}": (*death, map_id)}
    size = model.height * model.scale
    root = node(str(model.id))
    for name, (motion, light, map_id) in rigs.items():
        x, _, z = GIANT_SLOT if map_id in SPECIAL_MAPS else MONSTER_SLOTS[model.slots[map_id] if map_id else 1]
        shine = node("Light", x=x, z=z, scale=size).add(light(TONES.get(model.element, TONES["light"])))
        root.add(node(name, active=False).add(motion(size), boom((x, size * 0.2, z), 40), shine))
    return root


def _entry(size):
    keys = {
        0: (-22, 2, 5 * size, 0.3),
        0.6: (-20, 6, 4.4 * size, 0),
        1.1: (-16, 5, 2.9 * size, 0),
        1.3: (-15, 6, 3.7 * size, 0),
        2.4: (-22, 16, 5 * size, 0),
    }
    return playing(2.4, shot(keys), jolts(0.6, 26, size * 0.04))


def _death(size):
    keys = {0: (-26, 10, 3 * size, 0), 0.25: (-24, 10, 3.8 * size, 0), 2: (-12, 16, 4.8 * size, 0)}
    return playing(2, shot(keys), jolts(0.05, 24, size * 0.03))


def _arrival(t):
    """Dust when it lands, and waves of its roar. It is 1000 high."""
    roar = [pop("ring", t.pale, (500, 3000), 0.6, 1.2 + 0.25 * n, y=520) for n in range(4)]
    rays = pop("rays", t.light, (1500, 2900), 1.1, 1.15, y=520, spin=40, fadeIn=0.2, lit=True)
    dust = [
        spray("puff", [WHITE + "C0", t.pale + "C0"], 7, 260, 2600, 0.7, 0.6, x=x, direction=way, endScale=1.6)
        for x, way in ((-200, (160, 185)), (200, (-5, 20)))
    ]
    return [
        lying(pop("ring", t.pale, (600, 3600), 0.7, 0.6), pop("circle", t.light, (1500, 1900), 1.8, 0.6, spin=30)),
        upright(roar, rays, name="Roar", order=RINGS),
        upright(dust),
    ]


def _parting(t):
    """Light breaks out of it, here and there at first, and takes it along."""
    places = ((-260, 640), (230, 380), (-120, 300), (280, 760), (0, 540), (-300, 420), (150, 620))
    breaks = [flash(t, 330, 0.2 + 0.19 * n, x=x, y=y) for n, (x, y) in enumerate(places)]
    rays = pop("rays", t.pale, (900, 3600), 1.7, 0.3, y=500, spin=50, fadeIn=0.5, fadeOut=0.15, lit=True)
    last = [
        pop("glow", WHITE, (600, 3400), 0.5, 1.5, y=500, fadeIn=0.5, fadeOut=0.4, lit=True),
        pop("beam", t.pale, (500, 260), 0.5, 1.5, y=900, fadeIn=0.4),
    ]
    rising = stream(t.mote, t.all, 34, 130, 1100, 0.9, 1.6, 0.3, w=800, h=300, y=200)
    return [upright(rays, name="Rays", order=RINGS), upright(breaks, rising, last)]
