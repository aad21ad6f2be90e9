"""The eight motions of every figure, as controllers that all figures of a kind share.

A motion is a list of poses in time, and a pose names only what differs from standing still. Every motion gets a track
for everything that any of them moves, or a cross-fade would snap.
"""

from packer.templates import Element, state, track

FACES = ("calm", "fierce", "hurt", "cheering", "resting")

# What a pose may name: the objects that it moves, the property, and its value at rest.
WHOLE = {
    "lift": (["Hips"], "Y", 0),
    "ahead": (["Whole"], "X", 0),
    "lean": (["Whole"], "Angle", 0),
    "tall": (["Whole"], "ScaleY", 1),
    "wide": (["Whole"], "ScaleX", 1),
    "alpha": (["Whole"], "Alpha", 1),
}
PERSON = WHOLE | {
    "bow": (["Waist", "Back"], "Angle", 0),
    "breath": (["Waist", "Back"], "Y", 0),
    "nod": (["Neck", "Hair"], "Angle", 0),
    "cape": (["Cape"], "Angle", 0),
    "arm": (["Arm"], "Angle", 0),
    "hand": (["Hand"], "Angle", 0),
    "free": (["FreeArm"], "Angle", 0),
}
CREATURE = WHOLE | {"left": (["Left"], "Angle", 0), "right": (["Right"], "Angle", 0)}


def controller_path(kind):
    return f"Battle/Motions/{kind}"


def controllers():
    """The text of each by its path."""
    kinds = {kind: (PERSON, FACES, _person(*swing)) for kind, swing in SWINGS.items()}
    kinds |= {kind: (CREATURE, ("trunk", "wince"), _creature(*traits)) for kind, traits in CREATURES.items()}
    return {controller_path(kind): _controller(*parts).xml() for kind, parts in kinds.items()}


def _controller(channels, faces, motions):
    states = []
    for name, poses in motions.items():
        tracks = [
            track(target, what, _keys(poses, channel, rest), "InOutSine")
            for channel, (targets, what, rest) in channels.items()
            for target in targets
        ]
        shown = _keys(poses, "face", faces[0])
        tracks += [track(face, "Active", {t: int(on == face) for t, on in shown.items()}, "Step") for face in faces]
        if any("casts" in pose for pose in motions["attack"].values()):
            tracks.append(track("Casting", "Active", _keys(poses, "casts", 0), "Step"))
        states.append(state(name, max(poses), tracks, loop=name == "idle" or None))
    return Element("Controller", start="idle").add(states)


def _keys(poses, channel, rest):
    keys = {time: pose.get(channel, rest) for time, pose in poses.items()}
    return keys if len(set(keys.values())) > 1 else {0: keys[0]}


def _stretched(pose, share):
    """The same pose, but so much further from standing still, or less far."""
    rests = {channel: rest for channel, (_, _, rest) in (PERSON | CREATURE).items()}
    return {
        channel: value if channel == "face" else rests[channel] + (value - rests[channel]) * share
        for channel, value in pose.items()
    }


def _shudder(hurt, calm):
    """The battle fades into this, so the first beats are weak, and leaves it after 0.34 seconds."""
    beats = {round(0.08 + 0.065 * beat, 3): _stretched(hurt, (1.25, 0.6)[beat % 2]) for beat in range(5)}
    return {0: hurt | dict(lean=0, ahead=0)} | beats | {0.55: calm}


def _person(at_ease, lands, wind_up, blow, leap=0):
    calm = dict(hand=at_ease)
    inhale = dict(breath=16, nod=3, cape=-7, arm=8, hand=at_ease - 10, free=-8)
    hurt = dict(
        face="hurt", lean=8, bow=7, nod=10, cape=14, arm=25, hand=-65, free=-35, ahead=-50, wide=1.06, tall=0.94
    )
    reeling = hurt | dict(lean=24, ahead=-120, lift=0.02)
    crouch = dict(face="resting", tall=0.9, wide=1.06, nod=-8, arm=-12, hand=-12, free=20)
    raised = dict(face="fierce", lift=0.03, tall=1.05, bow=4, cape=-16, arm=85, hand=-114, free=-50)
    squat = dict(face="cheering", tall=0.88, wide=1.08)
    cheer = dict(face="cheering", lift=0.045, tall=1.05, nod=6, cape=10, arm=90, hand=-100, free=-115)
    landed = cheer | dict(lift=0, tall=0.94, nod=-5, cape=-8)
    fallen = dict(face="resting", lean=84, ahead=40, nod=10, arm=20, free=-30)
    wind_up, blow = wind_up | dict(face="fierce"), blow | dict(face="fierce")
    # The battle carries who fights at close quarters to the enemy in the first 0.17 seconds, and puts them back at once
    # after 0.72, while it fades from the pose at 0.62: a leap each way, of which the second ends at home.
    run = calm | dict(face="fierce", lift=2 * leap, lean=-14, cape=24, free=30) if leap else wind_up
    back = calm | dict(face="fierce", lift=leap, lean=6, nod=-6, cape=-28, free=-40, tall=1.04) if leap else blow
    through = {lands + 0.07: blow, (lands + 0.62) / 2: _stretched(blow, 1.15), 0.62: back, 0.9: calm}
    attack = {0: calm | dict(face="fierce"), 0.08: run, lands - 0.11: wind_up, lands: blow} | through
    if not leap:
        attack = {time: pose | dict(casts=int(time < 0.6)) for time, pose in attack.items()}
    return {
        "idle": {0: calm, 1.1: inhale, 2.05: calm, 2.1: calm | dict(face="resting"), 2.2: calm},
        "attack": attack,
        "skill": {0: calm, 0.15: crouch, 0.35: raised, 0.88: raised, 1: blow, 1.35: blow, 1.6: calm},
        "damage": _shudder(hurt, calm),
        "criticalDamage": {0: hurt, 0.12: reeling, 0.3: reeling | dict(lift=0), 0.5: hurt, 0.75: calm},
        "win": {0: squat, 0.25: cheer, 0.5: landed, 0.75: cheer, 1: landed, 1.3: landed | dict(tall=1), 2: landed},
        "entry": {0: raised | dict(lift=0.15, alpha=0), 0.3: crouch, 0.6: raised | dict(lift=0), 1: calm},
        "death": {0: hurt, 0.15: reeling, 0.5: fallen, 0.9: fallen},
    }


# How each kind of weapon is held clear of the face; when it lands, as the battle times its hit; how it is drawn back;
# and how it strikes. Who wields a blade leaps that high on the way.
SWINGS = {
    "blade": (
        -14,
        0.27,
        dict(lean=6, bow=8, arm=105, hand=-100, free=10, ahead=-50, cape=6, lift=0.012),
        dict(lean=-8, bow=-14, arm=25, hand=-85, free=-45, ahead=130, cape=-22, tall=0.95),
        0.05,
    ),
    "bow": (
        -32,
        0.42,
        dict(lean=4, bow=4, arm=45, hand=-40, free=75, ahead=-20),
        dict(lean=7, bow=6, arm=52, hand=-44, free=-60, ahead=-70, cape=14),
    ),
    "staff": (
        -14,
        0.42,
        dict(bow=6, arm=70, hand=-60, free=-25, lift=0.015, cape=8),
        dict(lean=-4, bow=-8, arm=35, hand=-80, free=-50, ahead=50, cape=-16),
    ),
}


# When a monster's blow lands, as the battle times its hit (a close fighter's job strikes sooner), how far it yields to
# one, and whether the party stands at its feet and not at its side.
CREATURES = {
    "creature": (0.27, 1),
    "conjurer": (0.45, 1),
    "great-creature": (0.27, 0.4),
    "great-conjurer": (0.45, 0.4),
    "giant-creature": (0.27, 0.4, True),
    "giant-conjurer": (0.45, 0.4, True),
}


def _creature(lands, yields, looks_down=False):
    def limbs(degrees, **pose):
        return dict(left=-degrees, right=degrees, **pose)

    rest = limbs(-6)
    hurt = limbs(22, face="wince", lean=10, ahead=-24, wide=1.12, tall=0.86)
    reeling = hurt | dict(lean=22, ahead=-55, lift=0.02, wide=0.92, tall=1.08)
    coiled = limbs(-18, wide=1.14, tall=0.82)
    reared = limbs(30, lift=0.04, wide=0.94, tall=1.14)
    drawn_back = reared | dict(lean=14, ahead=-40)
    lunge = limbs(-22, lean=-18, ahead=110, wide=1.1, tall=0.96)
    if looks_down:
        drawn_back, lunge = reared, limbs(-26, lift=-0.06, wide=1.22, tall=1.14)
    roar = limbs(34, wide=1.1, tall=1.12)
    shaking = {round(1.2 + 0.1 * beat, 1): roar | dict(lean=3 * (-1) ** beat) for beat in range(8)}
    trembling = {round(0.3 + 0.1 * beat, 1): hurt | dict(lean=5 * (-1) ** beat, ahead=0) for beat in range(11)}
    return {
        "idle": {0: rest, 0.4: limbs(14), 0.8: limbs(-2, lift=0.01, wide=0.96, tall=1.06), 1.2: limbs(16), 1.6: rest},
        "attack": {0: rest, lands - 0.12: drawn_back, lands: lunge, lands + 0.1: lunge}
        | {0.62: _stretched(lunge, 0.5), 0.9: rest},
        "skill": {0: rest, 0.2: coiled, 0.42: reared, 0.88: reared, 1: lunge, 1.3: lunge, 1.6: rest},
        "damage": _shudder(_stretched(hurt, yields), rest),
        "criticalDamage": {0: hurt, 0.12: reeling, 0.32: hurt, 0.5: hurt | dict(lean=-6), 0.75: rest},
        "win": {0: coiled, 0.3: reared, 0.6: coiled, 0.9: reared, 1.2: coiled, 1.6: rest},
        "entry": {0: reared | dict(lift=0.4, alpha=0), 0.3: reared | dict(lift=0.25), 0.6: coiled, 0.9: coiled}
        | shaking
        | {2.4: rest},
        "death": {0: hurt, 0.15: reeling}
        | trembling
        | {1.6: coiled | dict(face="wince"), 2: hurt | dict(lean=0, lift=0.12, wide=0.1, tall=1.6, alpha=0)},
    }
