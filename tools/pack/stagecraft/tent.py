"""The gacha's reveal: a star falls into the lantern before the tent, and each unit steps out of its light.

It is one template in the interface. The game finds objects, states and triggers by their names, and knows at which
shares of an opening the star's colour rises.
"""

from packer.templates import Element, node, playing, state, track

SPRITES = "Prefab/Main/Gacha/Stage"

OPENINGS = {"R": 7.533, "SR": 8.533, "SSR": 9.533}
REVEALS = {"R_New": 3.333, "SR_New": 3.667, "SSR_New": 4.767}
REVEALS |= {"R_LimitBreak": 5.1, "SR_LimitBreak": 5.1, "SSR_LimitBreak": 5.067}
CONNECTOR = 1.5

# When the star turns gold, and when it takes all colours, as shares of the opening.
RISES = {"R": (), "SR": (0.36,), "SSR": (0.31, 0.51), "R_nido": (0.88, 0.88), "SR_nido": (0.36, 0.88)}
RAINBOW = ["#FF7FB0", "#FFC95E", "#5FE0C8", "#8E6BFF"]
LIGHTS = {"R": "#8FD0FF", "SR": "#FFC93F", "SSR": "#FFD2F0"}
SPARKS = {"R": ["#8FD0FF", "#FFFFFF"], "SR": ["#FFC93F", "#FFF4D6"], "SSR": RAINBOW}
SKIES = {"R": ("#1B2358", "#3F62A8"), "SR": ("#3A1F4D", "#C0703C"), "SSR": ("#2B1463", "#8A3F9C")}

WHITE = "#FFFBEA"
NIGHT = "#1B1747"  # the colour of the page that the reveal comes from and goes to

LANTERN_Y, SKY_Y = -250, 900
LANDING = 0.72


def stage():
    states = [
        _leading("Begin", 0, [(f"Start{name}", f"Start{name}") for name in RISES]),
        state("End", 0, track("o_white", "Color", [NIGHT])),
    ]
    states += [_opening(name) for name in RISES]
    states += [_connecting(rarity) for rarity in OPENINGS] + [_revealing(name) for name in REVEALS]
    body = Element("Animator", "body", start="Begin").add(
        states,
        [_start_node(rarity) for rarity in OPENINGS],
        [_connector_node(rarity) for rarity in OPENINGS],
        [_reveal_node(name) for name in REVEALS],
        Element("Image", "o_white", color=WHITE + "00", w=6000, h=6000),
    )
    camera = Element("Animator", "ef_effect_gacha_camera", start="Wait").add(
        _leading("Wait", 0, [(f"Start{rarity}", f"ef_effect_gacha_camera_{rarity}") for rarity in OPENINGS]),
        [_camera_ride(rarity) for rarity in OPENINGS],
        node("rig", y=LANTERN_Y).add(node("scene", y=-LANTERN_Y).add(_scenery(), body)),
    )
    return node("ef_effect_gacha", inset=0).add(Element("Clip"), camera)


# Pieces


def _image(name, sprite, size=None, **more):
    return Element("Image", name, sprite=sprite if "/" in sprite else f"{SPRITES}/{sprite}", w=size, h=size, **more)


def _clouds(name, **more):
    """In a wide window the bank goes on to both sides, as its own mirror image."""
    more |= {"texture": f"{SPRITES}/clouds", "region": (-1, 0, 3, 1), "repeats": True, "w": 3 * 1600, "h": 600}
    return Element("TextureImage", name, **more)


def _light(name, sprite, size, colour, **more):
    return _image(name, sprite, size, color=colour, material="ui/Additive", **more)


def _sparks(name, colours, **more):
    return Element("Particles", name, sprite="ui/shape-star", colors=colours, **more)


def _turning(picture, seconds):
    return picture.add(playing(abs(seconds), track("", "Angle", [0, -360 if seconds > 0 else 360]), loop=True))


def _rays(name, rarity, size):
    if rarity == "SSR":
        return node(name).add(_turning(_image("rays", "rainbow", size), 18))
    return node(name).add(_turning(_light("rays", "Battle/Sparks/rays", size, LIGHTS[rarity] + "99"), 22))


def _sky(rarity):
    top, bottom = SKIES[rarity]
    return Element("Image", "o_sky", color=top, bottomColor=bottom, w=3000, h=1700)


def _leading(name, length, ways, *tracks, at_end=None):
    return state(name, length, tracks).add(
        Element("transitions", trigger=trigger, to=to, atEnd=at_end) for trigger, to in ways
    )


def _timed(length, keys):
    return {share * length: value for share, value in keys.items()}


# The opening


def _scenery():
    return node("EffectGachaBg").add(
        Element("Image", "night", color="#120F38", y=1500, w=3000, h=1600),
        Element("Image", "dusk", color="#120F38", bottomColor="#9A5A9E", y=300, w=3000, h=1100),
        _sparks(
            "stars",
            ["#FFF6C9", "#FFFFFF", "#CFC7EA"],
            y=850,
            w=2500,
            h=1700,
            rate=112,
            life=(2, 4),
            size=(5, 20),
            warm=True,
        ),
        _image("moon", "moon", x=-200, y=1180),
        Element("Image", "deep", color="#463C88", y=-1000, w=3000, h=800),
        _clouds("clouds", y=-330),
        _image("rug", "rug", y=-370),
        _image("tent", "tent", y=10),
        _clouds("near", x=120, y=-740, color="#B8A8F0"),
        Element("Image", "nearest", color="#463C88", y=-1230, w=3000, h=400),
    )


def _camera_ride(rarity):
    """Up to the sky, down with the star, and into the lantern. It is back in its place when all is white."""
    length = OPENINGS[rarity]
    height = {0.1: 0, 0.25: -SKY_Y, 0.56: -SKY_Y, LANDING: 0, 0.78: 0, 0.97: -LANTERN_Y, 0.985: -LANTERN_Y, 0.99: 0}
    zoom = {0: 1.12, 0.1: 1, 0.76: 1, 0.97: 2.1, 0.985: 2.1, 0.99: 1}
    return state(
        f"ef_effect_gacha_camera_{rarity}",
        length,
        track("rig", "Y", _timed(length, height), "InOutSine"),
        track("rig", "Scale", _timed(length, zoom), "InOutSine"),
    )


def _start_node(rarity):
    def shine(colour):
        return node(f"shine_{colour}", active=False).add(
            _rays("wheel", colour, {"R": 300, "SR": 460, "SSR": 640}[colour]),
            _sparks(
                "trail",
                SPARKS[colour],
                w=50,
                h=50,
                burst=24,
                rate=45,
                life=(0.6, 1.4),
                size=(12, 38),
                speed=(30, 190),
                drag=1,
            ),
            _light("halo", "ui/shape-glow", 380, LIGHTS[colour]),
            _light("wave", "Battle/Sparks/ring", 200, LIGHTS[colour]).add(
                playing(0.7, track("", "Scale", [0.3, 5], "OutCubic"), track("", "Alpha", [1, 0]))
            ),
        )

    def lamb(name, x):
        return node(name, x=x, y=-330).add(
            _image("calm", f"{name}-calm", 210), _image("cheering", f"{name}-cheering", 210, active=False)
        )

    star = node("star").add([shine(colour) for colour in LIGHTS], _turning(_image("core", "star", 130), 5))
    root = node("effect_root").add(
        star,
        _image("lantern", "lantern", y=LANTERN_Y + 20),
        lamb("roko", -205),
        lamb("moko", 205),
        _light("p_flash_00", "ui/shape-glow", 1300, "#FFF4D600", y=LANTERN_Y),
    )
    return node(f"ef_effect_start_{rarity}", active=False).add(root)


def _opening(name):
    rarity = name.split("_")[0]
    length, root = OPENINGS[rarity], f"ef_effect_start_{rarity}"

    def keyed(target, what, keys, ease="InOutSine"):
        return track(f"{root}/{target}", what, _timed(length, keys), ease)

    def during(target, begin, end):
        return keyed(target, "Active", {0: 0, begin: 1, end: 0} if begin else {0: 1, end: 0}, "Step")

    changes = [0.2, *RISES[name], 2]
    tracks = [
        during(f"shine_{colour}", *span) for colour, *span in zip(LIGHTS, changes, changes[1:]) if span[0] < span[1]
    ]
    throbs = {0.2: 0, 0.26: 1, LANDING: 0.7, 0.76: 1, 0.84: 0.8, 0.97: 1.5}
    for rise in RISES[name]:
        throbs |= {rise - 0.015: 0.45, rise + 0.015: 1.7, rise + 0.06: 1.15}
    tracks += [
        keyed("star", "Scale", dict(sorted(throbs.items()))),
        keyed("star", "X", {0.2: 220, 0.36: -90, 0.52: 60, LANDING: 0}),
        keyed("star", "Y", {0.2: SKY_Y + 380, 0.56: SKY_Y - 40, LANDING: LANTERN_Y}),
        keyed("lantern", "Angle", {LANDING: 0, 0.735: 7, 0.755: -5, 0.775: 2, 0.79: 0}),
        keyed("p_flash_00", "Alpha", {LANDING - 0.005: 0, LANDING + 0.005: 1, 0.8: 0}),
    ]
    for lamb, lag in (("roko", 0), ("moko", 0.02)):
        hops = {start + lag + step * 0.02: 44 * (step % 2) for start in (0.01, 0.73) for step in range(7)}
        tracks += [keyed(lamb, "Y", hops), during(f"{lamb}/calm", 0, LANDING), during(f"{lamb}/cheering", LANDING, 2)]
    shades = {0: NIGHT, 0.035: NIGHT + "00", 0.04: WHITE + "00", 0.93: WHITE + "00", 0.975: WHITE}
    veil = track("o_white", "Color", _timed(length, shades))
    ways = [(f"First_{reveal}", reveal) for reveal in REVEALS]
    return _leading(f"Start{name}", length, ways, track(root, "Active", [1]), tracks, veil, at_end=True)


# From one unit to the next


def _connector_node(rarity):
    # The rainbow's rim would show in a wide window.
    beyond = _turning(_image("beyond", "rainbow", 3000, color="#FFFFFF99"), 18) if rarity == "SSR" else None
    root = node("effect_root").add(
        node("wheel").add(beyond, _rays("near", rarity, 1300)),
        _light("p_flash_00", "ui/shape-glow", 700, LIGHTS[rarity]),
        _sparks(
            "spray", SPARKS[rarity], startDelay=0.45, burst=30, rate=20, life=(0.6, 1), size=(14, 44), speed=(200, 560)
        ),
        node("lamp").add(_turning(_image("star", "star", 130), 3), _image("lantern", "lantern", y=20)),
    )
    return node(f"ef_effect_connector_{rarity}", active=False).add(_sky("R"), root)


def _connecting(rarity):
    root = f"ef_effect_connector_{rarity}"
    return _leading(
        f"Connector{rarity}",
        CONNECTOR,
        [(name, name) for name in REVEALS if name.startswith(f"{rarity}_")],
        track(root, "Active", [1]),
        track(f"{root}/star", "Y", {0: 700, 0.45: 0}, "InQuad"),
        track(f"{root}/wheel", "Scale", {0.45: 0, 0.9: 1}, "OutCubic"),
        track(f"{root}/p_flash_00", "Scale", {0.4: 0, 0.6: 1}, "OutBack"),
        track(f"{root}/lamp", "Scale", {0.45: 1.3, 0.55: 1.5, 0.7: 1.4, CONNECTOR: 2.4}, "InQuad"),
        track("o_white", "Alpha", {1.2: 0, 1.45: 1}),
        at_end=True,
    )


# A unit


def _figures(base, add, colour):
    def surface(name, **more):
        return Element("TextureImage", name, w=480, h=840, hiddenWhenEmpty=True, **more)

    return [
        node("offset_base").add(surface(base)),
        node("offset_add").add(surface(add, material="ui/Additive", color=colour + "00")),
    ]


def _reveal_node(name):
    rarity, kind = name.split("_")
    light, sparks = LIGHTS[rarity], SPARKS[rarity]
    behind = [_sparks("p_chara_light_00", sparks, w=560, h=900, rate=14, life=(1, 2.4), size=(10, 30), speed=(10, 60))]
    if rarity != "R":
        behind += [
            _turning(_light("p_chara_ring_00", "Battle/Sparks/circle", 720, light + "99", y=60), 30),
            _sparks(
                "p_chara_light_01",
                sparks,
                y=-420,
                w=600,
                h=40,
                rate=12,
                life=(2, 3),
                size=(14, 40),
                speed=(150, 330),
                direction=(80, 100),
            ),
        ]
    if rarity == "SSR":
        behind += [
            _light("p_chara_lightbg_00", "ui/shape-glow", 1000, "#FFF4D644"),
            _sparks(
                "p_chara_lightline_00",
                RAINBOW,
                rate=30,
                life=(0.8, 1.4),
                size=(16, 52),
                speed=(380, 700),
                spin=(-200, 200),
            ),
        ]
    root = node("effect_root").add(
        node("g_light", y=90).add(_rays("wheel", rarity, 1900), _light("halo", "ui/shape-glow", 900, light + "88")),
        _clouds("clouds", y=-560),
        Element("Image", "deep", color="#463C88", y=-1050, w=3000, h=400),
        node("g_prefab_02", y=50, scale=1.08).add(behind, _figures("o_chara_00", "p_chara_blur_00", light)),
        _synthesis(light) if kind == "LimitBreak" else None,
        _light("wave", "Battle/Sparks/ring", 320, light, y=90),
        _sparks(
            "g_burst",
            sparks,
            y=90,
            active=False,
            burst={"R": 16, "SR": 36, "SSR": 80}[rarity],
            rate=0,
            life=(0.9, 1.8),
            size=(18, 60),
            speed=(250, 900),
            drag=1.5,
            spin=(-180, 180),
            fadeIn=0,
        ),
        _plate(kind == "New"),
    )
    flash = _light("p_flash_00", "ui/shape-glow", 2400, "#FFFFFF00")
    whole = node(f"ef_effect_{rarity}" + ("" if kind == "New" else "_LimitBreak"), active=False).add(_sky(rarity), root)
    (whole if rarity == "SR" else root).add(flash)
    return whole


def _plate(is_new):
    ribbon = Element("Image", "ribbon", from_="ui/Ribbon", w=420, scale=1.25).add(
        Element("Text", "Label", active=False),
        Element("Text", "o_name", style="red", size=28, inset=(48, 0, 48, 8), shrink=True),
    )
    new = _image("new", "ui/badge-new", x=200, y=52, scale=1.4, rotation=-8).add(
        Element("Animator", controller="ui/Pulse"), Element("Text", "word", text="NEW", style="red", size=20, y=2)
    )
    badge = node("badge", x=-208, y=60).add(_image("o_rarity", "ui/rarity-r", scale=1.8))
    return node("g_plate", y=-388).add(node("banner").add(ribbon, new if is_new else None), badge)


def _synthesis(light):
    """A duplicate's double, which melts into it, and the word for what came of that."""
    word = node("g_spel", y=-150).add(
        Element(
            "Particles",
            "p_spel_all_00",
            sprite=f"{SPRITES}/words",
            sheetColumns=4,
            sheetRows=2,
            w=520,
            h=80,
            rate=5,
            life=(1, 1.6),
            size=(26, 44),
            speed=(40, 90),
            direction=(70, 110),
        ),
        (
            Element("TextureImage", f"o_spel_{n:02}", x=-189 + 126 * n, w=140, h=140, hiddenWhenEmpty=True).add(
                Element(
                    "Particles",
                    f"p_spel_{n:02}",
                    material="ui/Additive",
                    color="#FFFFFF22",
                    rate=0.8,
                    life=(0.8, 0.8),
                    size=(140, 140),
                    endScale=1.5,
                )
            )
            for n in range(4)
        ),
    )
    double = node("g_chara", y=50, scale=1.08).add(_figures("p_chara_base_01", "p_chara_add", light))
    return node("g_synthesis_00").add(node("effect_root").add(double, word))


def _revealing(name):
    rarity, kind = name.split("_")
    is_new = kind == "New"
    root = f"ef_effect_{rarity}" + ("" if is_new else "_LimitBreak")
    # The rarer a newcomer, the longer it stays a shadow.
    shown = {"R": 0.8, "SR": 1.3, "SSR": 2.2}[rarity] if is_new else 0.8

    def keyed(target, what, keys, ease=None):
        return track(f"{root}/{target}", what, keys, ease)

    tracks = [
        track(root, "Active", [1]),
        track("o_white", "Alpha", {0: 1, 0.4: 0}),
        keyed("g_light", "Scale", {0: 0.3, shown: 0.5, shown + 0.5: 1}, "OutCubic"),
        keyed("g_prefab_02", "Scale", {0: 1.9 if rarity == "SSR" else 1.3, shown: 0.92, shown + 0.35: 1}, "InOutSine"),
        keyed("g_prefab_02", "Y", {0: 420 if rarity == "SSR" and is_new else 0, shown: 0}, "InOutSine"),
        keyed("o_chara_00", "Color", {shown: "#1A1240", shown + 0.08: "#FFFFFF"}),
        keyed("p_chara_blur_00", "Alpha", {shown: 0, shown + 0.05: 0.9, shown + 0.7: 0}),
        keyed("p_chara_blur_00", "Scale", {shown: 1, shown + 0.7: 1.5}, "OutCubic"),
        keyed("p_flash_00", "Alpha", {shown - 0.12: 0, shown + 0.04: 1, shown + 0.5: 0}),
        keyed("wave", "Scale", {shown: 0, shown + 0.7: 4}, "OutCubic"),
        keyed("wave", "Alpha", {shown: 1, shown + 0.7: 0}),
        keyed("g_burst", "Active", {0: 0, shown: 1}, "Step"),
        keyed("badge", "Alpha", {shown + 0.5: 0, shown + 0.6: 1}),
        keyed("badge", "Scale", {shown + 0.5: 3.5, shown + 0.85: 1}, "OutBack"),
        keyed("banner", "ScaleX", {shown + 0.8: 0, shown + 1.15: 1}, "OutBack"),
    ]
    if not is_new:
        tracks += [
            keyed("g_chara", "X", {1.9: 420, 2.8: 0}, "InOutCubic"),
            keyed("p_chara_base_01", "Alpha", {1.9: 0, 2.2: 0.55, 2.8: 0.55, 2.85: 0}),
            keyed("p_chara_add", "Alpha", {2.6: 0, 2.8: 1, 3.4: 0}),
            keyed("p_chara_add", "Scale", {2.8: 1, 3.4: 1.3}, "OutCubic"),
            keyed("p_spel_all_00", "Alpha", {3.6: 0, 4: 0.8}),
        ]
        for n in range(4):
            begin = 2.9 + 0.2 * n
            tracks += [keyed(f"o_spel_{n:02}", "Scale", {begin: 0, begin + 0.01: 2.6, begin + 0.25: 1}, "OutBack")]
    ways = [(other, f"Connector{other}") for other in OPENINGS] + [("End", "End")]
    return _leading(name, REVEALS[name], ways, tracks)
