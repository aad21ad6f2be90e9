"""Camera rigs. The figures are flat, so a shot slides and zooms, and hardly orbits."""

from packer.templates import Element, node, playing, track

from . import GIANT_SLOT, MONSTER_SLOTS, SPECIAL_MAPS, at
from .cast import FIRST_SUMMON_MODEL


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
    rigs = {"entry": (_entry, model.slots and min(model.slots)), "death": (_death, model.slots and min(model.slots))}
    if model.id >= FIRST_SUMMON_MODEL:
        for map_id in model.slots:
            rigs |= {f"map_entry_{map_id}": (_entry, map_id), f"map_death_{map_id}": (_death, map_id)}
    size = model.height * model.scale
    root = node(str(model.id))
    for name, (motion, map_id) in rigs.items():
        x, _, z = GIANT_SLOT if map_id in SPECIAL_MAPS else MONSTER_SLOTS[model.slots[map_id] if map_id else 1]
        root.add(node(name, active=False).add(motion(size), boom((x, size * 0.2, z), 40)))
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
