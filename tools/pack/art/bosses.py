"""The bosses. Their faces are low, and their horns and wings wide: the battle's panels lie over the picture's top."""

from . import summons
from .draw import (
    box,
    clipped,
    constellation,
    cord,
    faint,
    flat,
    gem,
    gloss,
    glow,
    line,
    marked,
    mirrored,
    on_circle,
    oval,
    place,
    puffs,
    shape,
    solid,
    sparkle,
    spikes,
    turned,
)
from .features import EYE, MAW, SHADE, eye_in_profile, eyes, fur, limbs, mouth
from .palette import BRASS, CREAM, GOLD, GREEN, INK, LAMPLIGHT, PAPER, RED, ROSE, TEAL, WHITE, WOOD, mix
from .village import arch

FIRE = ("#FFF3B8", "#FFB43C", "#F0483A")


def _plumes(x, y, paint, lengths, first, last, width=19):
    """Feathers about a joint, from one angle to another, clockwise from upright."""
    feathers = []
    for index, length in enumerate(lengths):
        blade = (
            f"M0 0C{-0.5 * width:g} {-0.3 * length:g} {-1.1 * width:g} {-0.82 * length:g} {-0.1 * width:g} {-length}"
        )
        blade += f"C{0.9 * width:g} {-0.9 * length:g} {1.1 * width:g} {-0.4 * length:g} 0 0Z"
        spine = line(f"M0 {-length * 0.3:g}L{-0.1 * width:g} {-length * 0.88:g}", WHITE, 2, 0.4)
        turn = first + (last - first) * index / (len(lengths) - 1)
        feathers.append(place(x, y, shape(blade, paint, 3.5), spine, turn=turn))
    return feathers


def _wing(joints, paint, length, first, last, width=20, count=10):
    """Feathers hang from an arm, a curve of three points, and turn from the angle `first` to `last` towards its tip."""
    (x0, y0), (x1, y1), (x2, y2) = joints
    light, *_, dark = paint
    rows = []
    for reach, colours, share in ((1, paint, 1), (0.52, (mix(light, WHITE, 0.35), light, mix(light, dark, 0.6)), 0.8)):
        for step in reversed(range(count)):
            way = step / (count - 1)
            x = (1 - way) ** 2 * x0 + 2 * way * (1 - way) * x1 + way**2 * x2
            y = (1 - way) ** 2 * y0 + 2 * way * (1 - way) * y1 + way**2 * y2
            size = length * reach * (0.6 + 0.4 * way)
            rows.append(_plumes(x, y, colours, (size, size), first + (last - first) * way, 0, width * share)[0])
    arm = f"M{x0} {y0}Q{x1} {y1} {x2} {y2}"
    return [rows, cord(arm, (mix(light, WHITE, 0.5), light), 9)]


def cloud_eater(paint, crown=()):
    """It has eaten a few stars as well."""
    pale, main, dark = paint
    horn = "M144 178C84 212 -6 200 8 84C34 136 74 142 130 112Z"
    paw = "M110 214C36 216 0 290 10 352Q16 378 50 378H96Q122 366 112 330L140 280Z"
    claws = [shape(f"M{x} 346Q{x - 12} 368 {x - 4} 392Q{x + 18} 376 {x + 20} 350Z", CREAM) for x in (14, 44, 74)]
    tusk = shape("M118 338Q106 300 124 270Q136 306 150 330Z", CREAM)
    return [
        limbs(solid(paw, (main, dark)), claws),
        solid(fur(200, 190, 158, 130, 18), (main, dark, dark)),
        mirrored(200, constellation((98, 76), (150, 52), (184, 74)), constellation((40, 214), (58, 252), (50, 290))),
        mirrored(200, solid(horn, CREAM), line("M88 130Q72 160 82 188M56 126Q36 152 42 180", BRASS[2], 4)),
        solid(fur(200, 232, 128, 124, 16), (pale, main, dark), 11),
        mirrored(200, glow(138, 206, 60, EYE)),
        eyes(206, 62, 1.25),
        mouth(244, 1.25),
        marked("mouth", glow(200, 312, 60), sparkle(200, 306, 24), mirrored(200, tusk)),
        gem(200, 152, 26, GOLD),
        crown,
    ]


def golden_cloud_eater():
    points = "M128 74L116 14L156 42L174 2L200 36L226 2L244 42L284 14L272 74Q200 56 128 74Z"
    crown = [
        glow(200, 44, 110),
        solid(points, BRASS, 7),
        [gem(x, y, 10, paint) for x, y, paint in ((152, 56, ROSE), (200, 50, TEAL), (248, 56, ROSE))],
    ]
    return cloud_eater(("#FFF3CB", "#EFA12E", "#8A4A24"), crown)


def thunder_turtle():
    """A thunderstorm lies on its shell, and a bell is stuck on its tail."""
    slate = ("#7C7AD0", "#3A3590", "#1B1850")
    leg = "M70 270C10 272 -6 330 4 378Q60 392 112 376Q122 330 112 288Z"
    claws = [shape(f"M{x} 352Q{x - 10} 378 {x - 2} 392Q{x + 20} 380 {x + 20} 354Z", CREAM) for x in (6, 38, 70)]
    shell = "M44 304C24 160 104 46 200 46S376 160 356 304Z"
    plates = "M200 92L256 124V188L200 222L144 188V124ZM256 124L318 112M144 124L82 112M256 188L330 236M144 188L70 236M200 92V46M318 112L352 214M82 112L48 214"
    thorns = [
        place(*on_circle(200, 200, 152, turn), shape("M-15 8L-2 -40L15 8Z", (WHITE, "#A99BEA", "#4A3F9C")), turn=turn)
        for turn in (-62, -38, -14, 14, 38, 62)
    ]
    storm = solid(puffs(200, 176, 174, 130, 15), ("#B9AEF0", "#6A5FB8", "#2E2668"), 12)
    wisps = [solid(puffs(x, 272, 58, 32, 10), ("#F4F0FF", "#A89CE0"), 6) for x in (58, 342)]
    bolt = "M0 0L-30 62H-8L-24 118L34 44H8L26 0Z"
    head = "M200 176C262 170 300 198 304 242L330 256L306 290C300 350 252 380 200 380S100 350 94 290L70 256L96 242C100 198 138 170 200 176Z"
    brow = "M98 250Q112 190 186 196L196 244Q150 214 98 250Z"
    return [
        storm,
        mirrored(200, glow(50, 130, 70), place(58, 66, shape(bolt, (WHITE, *GOLD)), turn=24, scale=1.05)),
        limbs(solid(leg, ("#5FD0A0", "#17685F")), claws),
        cord("M316 318Q392 322 386 268", "#1F8F6A", 16),
        thorns,
        solid(shell, slate, 12),
        line(plates, "#0F0D38", 9),
        line(plates, "#9FF0FF", 3.5),
        [glow(x, y, 54, "#8FE9FF") for x, y in ((144, 124), (256, 124), (200, 92))],
        wisps,
        shape(box(8, 288, 384, 26, 13), BRASS),
        glow(374, 226, 40),
        solid("M340 272Q346 204 370 202T400 272Z", BRASS),
        shape(oval(370, 276, 9), GOLD, 3),
        solid(head, ("#A8F8C8", "#2FA878", "#0C4F56"), 12),
        mirrored(200, flat(oval(124, 318, 9, 6) + oval(138, 336, 7, 5) + oval(116, 300, 6, 4), "#0C4F56", 0.5)),
        mirrored(200, glow(146, 258, 60, EYE)),
        eyes(258, 54, 1.2),
        mirrored(200, solid(brow, ("#7FE8B0", "#1A6F62"), 4)),
        mouth(294, 0.92),
        marked("mouth", solid("M138 300Q200 268 262 300L222 312L200 350L178 312Z", ("#D8FFE4", "#4FC090"), 4)),
        gem(200, 214, 24, GOLD),
    ]


def _cog(x, y, radius):
    return [
        [turned(45 * tooth, x, y, shape(box(x - 10, y - radius - 13, 20, 26, 4), BRASS)) for tooth in range(8)],
        solid(oval(x, y, radius), BRASS),
        shape(oval(x, y, radius * 0.4), WOOD),
    ]


def great_clock():
    """Its hands are its brows, and its case is its mouth."""
    hours = [turned(30 * hour, 200, 184, gem(200, 92, 9 if hour % 3 else 14, GOLD)) for hour in range(12)]
    oak = ("#E0A670", "#8A4F52", "#4A2B4E")
    turret = [
        solid(box(66, 196, 52, 182, 4), oak),
        solid("M54 202L92 84L130 202Z", TEAL),
        glow(84, 250, 44),
        shape(arch(74, 226, 22, 44), LAMPLIGHT),
    ]
    teeth = "M118 300L140 336L158 306L178 340L200 308L222 340L242 306L260 336L282 300Z"
    return [
        limbs(_cog(58, 252, 42), _cog(42, 338, 26)),
        mirrored(200, turret),
        solid("M92 378V180L200 4L308 180V378Z", oak),
        shape(arch(116, 268, 168, 110), MAW),
        glow(200, 350, 48),
        cord("M200 290V336", LAMPLIGHT, 5),
        shape(oval(200, 350, 22), GOLD),
        marked("mouth", shape(f"{teeth}M122 378L142 350L162 378ZM278 378L258 350L238 378Z", CREAM)),
        solid(oval(200, 184, 124), BRASS),
        solid(oval(200, 184, 106), (WHITE, TEAL[0], TEAL[1])),
        hours,
        mirrored(200, glow(152, 206, 50, EYE)),
        eyes(208, 48, 1.15),
        marked("mouth", mirrored(200, shape("M204 206L150 160L112 146L136 178L196 216Z", "#4A2B5E", 3))),
        marked(
            "friendly",
            mirrored(200, shape("M184 142Q150 118 110 146L106 160Q148 136 182 156Z", "#4A2B5E", 3)),
            hidden=True,
        ),
        gem(200, 206, 16, ROSE),
        gem(200, 36, 20),
    ]


def stork():
    """Its beak is a candle snuffer."""
    night, teal = ("#6F7FE0", "#33378F", "#16163F"), ("#9FFFE6", "#2A8F9C", "#1D2F6C")
    body = "M152 168C96 196 84 262 126 300C168 326 236 308 262 262C280 226 262 190 236 176C250 150 232 128 236 104L196 92C176 118 190 140 152 168Z"
    head = "M164 78C164 42 196 22 232 30C262 36 276 58 270 82C262 104 230 116 200 110C178 106 164 96 164 78Z"
    crest = [
        place(174, 66, shape(f"M0 8Q{-reach * 0.6:g} 4 {-reach} -8Q{-reach * 0.5:g} -16 2 -12Z", teal, 3.5), turn=turn)
        for reach, turn in ((70, 4), (84, 28), (72, 52))
    ]
    candle = [
        glow(0, -42, 60),
        marked("mouth", shape("M0 -66C6 -50 14 -46 11 -34Q8 -26 0 -26T-11 -34C-14 -46 -6 -50 0 -66Z", FIRE, 3)),
        shape("M-13 8V-20Q0 -28 13 -20V8Z", ("#FFFDF4", "#C9B8E8"), 3.5),
    ]
    return [
        faint(0.8, glow(200, 170, 200, "#6F6FE8")),
        _plumes(130, 274, night, (104, 118, 124, 112), -134, -96, 20),
        limbs(_wing(((176, 222), (158, 84), (92, 26)), night, 140, -178, -142, 20, 13)),
        cord("M170 300V340L156 376M156 376L128 380M156 376L186 380", LAMPLIGHT, 7),
        cord("M214 300V336L228 374M228 374L200 379M228 374L258 379", LAMPLIGHT, 7),
        solid(body, ("#8577D0", "#4A3F9C", "#221C50"), 10),
        _plumes(172, 226, teal, (92, 104, 108, 100), -160, -98, 19),
        _plumes(186, 216, night, (58, 66, 66), -166, -104, 17),
        solid(puffs(208, 172, 50, 24, 10), (WHITE, "#B9A4EC"), 6),
        crest,
        solid(head, ("#8577D0", "#2C2555"), 8),
        solid("M250 52Q320 64 352 148L336 154Q306 104 244 96Z", BRASS, 5),
        line("M254 74Q312 88 342 150", "#7A4A1C", 3),
        place(346, 292, candle),
        solid("M336 150H356L388 218Q346 236 304 218Z", BRASS, 7),
        line("M310 206Q346 220 382 206", "#7A4A1C", 3),
        gem(346, 186, 13, GREEN),
        glow(222, 68, 46, EYE),
        eye_in_profile(222, 68, 1),
        gem(206, 236, 20, GOLD),
    ]


def serpent():
    """Coiled about the mirror that drinks stars."""
    deep = ("#9FEAFF", "#2F86E4", "#1B2F8F")
    fin = ("#D0B8FF", "#6F7FF0", "#2593B0")
    scales = [place(200, 262, line("M-12 -108Q0 -92 12 -108", "#BFF0FF", 4, 0.7), turn=15 * n) for n in range(24)]
    ring = oval(200, 262, 120) + "M200 350A88 88 0 0 1 200 174A88 88 0 0 1 200 350Z"
    spines = [
        place(*on_circle(200, 262, 116, turn), shape("M-16 0Q-8 -30 10 -42Q8 -16 16 0Z", fin, 3.5), turn=turn)
        for turn in range(-170, -30, 22)
    ]
    neck = "M98 236C60 176 84 120 148 98L214 142C170 152 142 170 150 204Z"
    upper = "M112 92C112 40 160 14 214 24Q236 30 250 52Q290 56 316 58Q342 46 360 64Q380 90 356 112Q322 124 290 114Q250 108 222 126L168 156C128 150 110 126 112 92Z"
    jaw = "M190 118Q252 124 336 138Q342 156 316 164C262 174 208 180 164 150Z"
    teeth = "M226 122L236 146L248 116L262 142L276 114L290 138L304 116L320 136L334 112Z"
    frill = "M150 118L104 132L20 96L52 142L2 170L62 180L40 232L104 198L148 160Z"
    return [
        faint(0.8, glow(200, 190, 200, "#4FA8FF")),
        cord("M110 342Q214 414 330 356Q386 318 372 266", deep[1], 30),
        solid("M374 288Q320 240 336 186Q362 196 368 218Q380 194 402 190Q410 244 374 288Z", fin, 6),
        spines,
        shape(oval(200, 262, 94), (WHITE, "#9FE0F8", "#6F6FE0")),
        [line(oval(200, 274, r, r * 0.7), WHITE, 2.5, 0.6) for r in (30, 52, 72)],
        glow(200, 272, 100),
        sparkle(200, 272, 54),
        gloss("M130 268L172 226M160 312L252 220", 10),
        solid(ring, deep, 12),
        scales,
        line(oval(200, 262, 89), GOLD, 8),
        [gem(*on_circle(200, 262, 89, turn), 12, ROSE) for turn in (45, 90, 135, 180, 225)],
        marked("left", solid(frill, fin, 6), line("M140 130L26 102M138 144L8 170M138 156L46 226", "#F0F8FF", 3, 0.7)),
        solid(neck, deep, 10),
        line("M112 214Q124 208 140 208M102 186Q120 178 142 184M104 158Q124 152 150 166", "#BFF0FF", 4, 0.6),
        solid(jaw, ("#BFEFFF", "#2F6FD0", "#1B2F8F"), 6),
        shape("M222 124Q270 120 340 108L330 140Q262 150 206 138Z", MAW, 3),
        shape("M236 140Q280 128 318 142Q276 156 236 140Z", "#E0506A", 3),
        shape(teeth, "#FFF8E4", 3),
        [
            solid(horn, CREAM, 6)
            for horn in (
                "M150 84C110 96 60 84 22 44C62 52 100 48 140 56Z",
                "M186 44C150 46 104 26 92 -6C122 12 156 10 198 24Z",
            )
        ],
        solid(upper, ("#D4F6FF", "#3F97F0", "#1B3590"), 9),
        line("M146 52Q180 30 212 40M262 66Q300 68 330 68", WHITE, 5, 0.6),
        flat(oval(346, 78, 6, 5), INK),
        line("M330 112Q362 126 372 158M322 116Q344 138 340 170", "#BFF0FF", 4),
        glow(216, 82, 50, EYE),
        eye_in_profile(216, 82, 1.15),
        shape("M178 46Q222 34 258 68L250 76Q214 56 176 62Z", "#1B3590", 3),
        gem(152, 92, 15, GOLD),
    ]


def burning_book():
    """Open, and reading you."""
    fire = "M20 190C-16 120 36 96 26 34C66 58 70 92 86 108C80 58 126 44 124 -6C168 30 160 66 178 88C182 56 206 44 204 6C244 38 238 78 252 102C262 70 292 58 290 16C330 52 318 96 330 118C342 98 360 92 362 58C392 108 384 150 364 190Z"
    cover = "M200 150L22 108Q8 106 8 122V312Q8 326 22 328L200 366Z"
    leaf = "M200 172Q118 118 34 132V298Q118 290 200 342Z"
    lines = "".join(f"M52 {150 + 17 * n}Q118 {142 + 17 * n} 184 {180 + 17 * n}" for n in range(9))
    scorch = "M200 196L176 178L150 190L118 172L84 190L62 184L72 222L60 250L92 262L104 290L136 280L160 306L200 316Z"
    claws = [place(50, 336, shape("M-10 0Q-9 -34 5 -58Q16 -30 11 0Z", CREAM), turn=turn) for turn in (-44, -14, 16, 48)]
    page = "M-24 -16Q0 -26 26 -12L22 18Q0 8 -26 16Z"
    loose = [
        place(x, y, shape(page, (PAPER[0], "#FFB45A"), 3), turn=turn) for x, y, turn in ((26, 72, -24), (82, 34, 18))
    ]
    return [
        glow(200, 170, 200, "#FF8A3C"),
        shape(fire, tuple(reversed(FIRE))),
        place(50, 52, flat(fire, FIRE), scale=0.75),
        limbs(loose, solid(oval(52, 338, 27), SHADE, 5), claws),
        mirrored(
            200,
            solid(cover, ("#E0485A", "#8A1F3F", "#4A1236"), 10),
            shape("M8 122Q8 106 24 108L66 118L8 174Z", BRASS, 3.5),
        ),
        mirrored(200, shape("M8 312Q8 328 24 328L66 338L8 264Z", BRASS, 3.5)),
        mirrored(200, shape(leaf, (PAPER[0], "#FFE0A0", "#E88A4A")), line(lines, "#A8503C", 3.5, 0.55)),
        mirrored(200, line(scorch, "#FF9A3C", 9), flat(scorch, ("#5A1030", "#2A0A28"))),
        mirrored(200, glow(128, 224, 66, "#FFB43C")),
        eyes(222, 70, 1.3),
        mouth(258, 0.98),
        marked("mouth", shape("M186 326Q200 332 214 326L220 394L200 380L180 394Z", ("#FF8A9A", "#C2304A"))),
        shape("M190 160H210V186L200 196L190 186Z", BRASS),
        gem(200, 152, 24, GOLD),
    ]


def dark_star():
    """Where it shines, no lantern does."""
    night, dusk = ("#9F86F0", "#4F3AA8", "#17113F"), ("#D89AE8", "#7A3FA8", "#2A1458")
    facets = "M200 34V206L234 172ZM372 206H200L234 240ZM200 378V206L166 240ZM28 206H200L166 172Z"
    shards = [(-66, 96), (-40, 104), (-14, 108), (14, 108), (40, 104), (66, 96)]
    return [
        glow(200, 206, 200, "#B184F0"),
        limbs(
            _wing(((186, 250), (130, 336), (74, 306)), night, 84, -212, -128, 17, 9),
            _wing(((176, 206), (120, 140), (72, 176)), dusk, 104, -198, -140, 18, 10),
            _wing(((184, 176), (164, 40), (78, 14)), night, 128, -186, -146, 20, 13),
        ),
        glow(200, 206, 130, "#FFE6B0"),
        shape(oval(200, 206, 84), ("#3A2F8C", "#0E0B26")),
        line(oval(200, 206, 84), (WHITE, "#FFC95E", "#B184F0"), 6),
        shape(spikes(200, 206, 168, 46, 4), ("#9F8FF8", "#2A1F6C", "#0E0B26")),
        flat(facets, "#0E0B26", 0.5),
        line(spikes(200, 206, 168, 46, 4), LAMPLIGHT, 3.5),
        [
            place(*on_circle(200, 132, reach, turn), shape("M0 -16L7 0L0 13L-7 0Z", GOLD, 3), turn=turn)
            for turn, reach in shards
        ],
        mirrored(200, glow(164, 208, 54, EYE)),
        eyes(208, 36, 1.05),
        gem(200, 158, 22, ROSE),
    ]


def sun_mask():
    """One half is the day's last light, the other the night that it wants."""
    arms = [
        cord("M112 214Q30 214 44 150M106 262Q20 268 26 236M124 300Q70 366 44 330", GOLD[1], 14),
        [
            [summons.flame(x, y, 0.74), solid(f"M{x - 24} {y}H{x + 24}Q{x} {y + 42} {x - 24} {y}Z", CREAM, 4)]
            for x, y in ((46, 128), (30, 222), (50, 314))
        ],
    ]
    straight, wavy = "M-22 0L0 -78L22 0Z", "M-20 0C-30 -30 6 -34 -6 -66C30 -44 8 -24 20 0Z"
    corona = []
    for step in range(24):
        is_day = 12 <= step < 24
        paint = ("#FFF3B8", "#FFB43C", "#F0683C") if is_day else ("#C9A4FF", "#8A5AD0", "#43248A")
        ray = shape(wavy if step % 2 else straight, paint, 3.5)
        corona.append(place(*on_circle(200, 192, 108, 15 * step + 7.5), ray, turn=15 * step + 7.5))
    face = oval(200, 192, 116)
    night = "M200 76A116 116 0 0 1 200 308Q176 262 206 214Q222 160 200 76Z"
    brow = "M112 176Q152 128 190 166L193 232H207L210 166Q248 128 288 176Q246 150 218 180L226 246H174L182 180Q154 150 112 176Z"
    stars = [
        sparkle(x, y, size)
        for x, y, size in ((276, 240, 9), (246, 276, 7), (286, 206, 6), (238, 108, 8), (268, 134, 6))
    ]
    return [
        glow(200, 192, 200, "#FFB45A"),
        limbs(arms),
        corona,
        solid(face, ("#FFFDF0", "#FFD98A", "#F08A4A"), 11),
        clipped(face, flat(night, ("#8F7FE8", "#43348F", "#1D1846")), stars),
        line(face, GOLD[1], 5),
        line(oval(200, 192, 101), (WHITE, "#E9BE68"), 2.5),
        mirrored(200, glow(154, 196, 46, EYE)),
        eyes(196, 47, 1.15),
        shape(brow, ("#FFE6A8", "#D98A3C"), 3.5),
        shape("M158 264Q180 254 200 260Q220 254 242 264Q220 272 200 270Q180 272 158 264Z", ("#B0405E", "#6A1F48"), 3.5),
        mirrored(200, flat("M124 232L138 258L112 250Z", RED[1], 0.85)),
        shape("M138 108Q200 60 262 108L252 88L232 92L222 66L200 78L178 66L168 92L148 88Z", BRASS, 4),
        gem(200, 118, 24, RED),
    ]
