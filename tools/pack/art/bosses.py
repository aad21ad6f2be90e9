"""The bosses. Their faces are low, and their horns and wings wide: the battle's panels lie over the picture's top."""

import math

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
from .features import EYE, MAW, SHADE, eyes, fur, limbs, mouth
from .palette import BRASS, CREAM, GOLD, GREEN, LAMPLIGHT, PAPER, RED, ROSE, TEAL, WHITE, WOOD, mix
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


HORN = "M144 178C84 212 -6 200 8 84C34 136 74 142 130 112Z"


def cloud_eater(paint, *finery, horn=HORN, mane=""):
    """It has eaten a few stars as well."""
    pale, main, dark = paint
    paw = "M110 214C36 216 0 290 10 352Q16 378 50 378H96Q122 366 112 330L140 280Z"
    claws = [shape(f"M{x} 346Q{x - 12} 368 {x - 4} 392Q{x + 18} 376 {x + 20} 350Z", CREAM) for x in (14, 44, 74)]
    tusk = shape("M118 338Q106 300 124 270Q136 306 150 330Z", CREAM)
    stars = constellation((98, 76), (150, 52), (184, 74)), constellation((40, 214), (58, 252), (50, 290))
    return [
        limbs(solid(paw, (main, dark)), claws),
        mane or [solid(fur(200, 190, 158, 130, 18), (main, dark, dark)), mirrored(200, stars)],
        mirrored(200, solid(horn, CREAM), line("M88 130Q72 160 82 188M56 126Q36 152 42 180", BRASS[2], 4)),
        solid(fur(200, 232, 128, 124, 16), (pale, main, dark), 11),
        mirrored(200, glow(138, 206, 60, EYE)),
        eyes(206, 62, 1.25),
        mouth(244, 1.25),
        marked("mouth", glow(200, 312, 60), sparkle(200, 306, 24), mirrored(200, tusk)),
        gem(200, 152, 26, GOLD),
        finery,
    ]


def golden_cloud_eater():
    """It swallowed a sunset."""
    points = "M128 74L116 14L156 42L174 2L200 36L226 2L244 42L284 14L272 74Q200 56 128 74Z"
    crown = [
        glow(200, 58, 58),
        solid(points, BRASS, 7),
        [gem(x, y, 10, paint) for x, y, paint in ((152, 56, ROSE), (200, 50, TEAL), (248, 56, ROSE))],
    ]
    rays = [
        place(*on_circle(200, 206, 116, turn), shape("M-24 0Q-18 -44 6 -74Q10 -34 24 0Z", FIRE), turn=turn)
        for turn in range(-130, 131, 20)
    ]
    return cloud_eater(("#FFF3CB", "#F2AC34", "#9A4A1C"), crown, mane=[glow(200, 190, 198, "#FFB43C"), rays])


def hungry_cloud_eater():
    """Mogumogu comes to table properly."""
    bib = "M112 346Q200 384 288 346L276 384Q200 408 124 384Z"
    napkin = [
        solid(bib, (WHITE, "#FFD9E4"), 5),
        line("M132 376Q200 396 268 376", "#E0568C", 4),
        solid(puffs(200, 82, 62, 24, 9), (WHITE, "#F2C4DC"), 6),
        shape(oval(200, 58, 13), RED),
    ]
    horn = "M146 168C100 190 40 168 44 112C48 74 92 68 102 98C84 96 78 116 92 126Q116 134 146 112Z"
    return cloud_eater(("#FFC9E4", "#D0609C", "#5A2468"), napkin, horn=horn)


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
    """A doctor nobody sent for. Its beak is a candle snuffer."""
    night, teal = ("#7F8CF0", "#363A9C", "#16163F"), ("#9FFFE6", "#2A8F9C", "#1D2F6C")
    cloak = (
        "M200 138C150 146 122 186 112 236C104 282 108 314 98 350L124 336L134 362L156 338L172 366L200 342L228 366"
        "L244 338L266 362L276 336L302 350C292 314 296 282 288 236C278 186 250 146 200 138Z"
    )
    quills = "".join(
        f"M{x - 11} {y}Q{x} {y + 15} {x + 11} {y}" for x, y in ((148, 252), (138, 284), (166, 284), (152, 316))
    )
    hood = "M200 40C146 40 124 84 128 124C132 158 160 182 200 184S268 158 272 124C276 84 254 40 200 40Z"
    mask = "M200 92C180 66 140 74 140 108C140 140 172 160 200 176C228 160 260 140 260 108C260 74 220 66 200 92Z"
    beak = "M176 122Q200 108 224 122Q220 184 210 240H190Q180 184 176 122Z"
    foot = "M156 338V366L134 380M156 366L160 382M156 366L180 380"
    return [
        faint(0.8, glow(200, 180, 196, "#6F6FE8")),
        limbs(_wing(((176, 196), (134, 50), (64, 26)), night, 178, -192, -162, 20, 13)),
        _plumes(200, 118, teal, (88, 104, 112, 116, 112, 104, 88), -66, 66, 19),
        mirrored(200, cord(foot, LAMPLIGHT, 7)),
        solid(cloak, ("#8577D0", "#4A3F9C", "#1B1648"), 10),
        mirrored(200, line(quills, "#A99BF0", 4, 0.6)),
        solid(puffs(200, 190, 84, 28, 13), (WHITE, "#B9A4EC"), 7),
        solid(hood, ("#8577D0", "#3A3390", "#1B1648"), 9),
        solid(mask, (WHITE, "#D9CCF4", "#A894DC"), 5),
        mirrored(200, glow(166, 112, 44, EYE)),
        eyes(112, 33, 0.86),
        solid(beak, BRASS, 6),
        line("M200 128V226", "#7A4A1C", 3),
        place(200, 330, glow(0, 0, 74, "#FFB43C")),
        shape(box(186, 346, 28, 34, 4), ("#FFFDF4", "#C9B8E8"), 3.5),
        marked(
            "mouth", shape("M200 300C207 320 217 326 214 337Q211 348 200 348T186 337C183 326 193 320 200 300Z", FIRE, 3)
        ),
        solid("M188 232H212L242 294Q200 312 158 294Z", BRASS, 7),
        line("M164 282Q200 298 236 282", "#7A4A1C", 3),
        gem(200, 262, 14, GREEN),
        gem(200, 66, 18, GOLD),
    ]


def _coil(y, across, paint):
    """The front half of a thick ring on the ground. Its farther half is an oval behind."""
    inner = across - 44
    outside = f"M{200 - across} {y}A{across} 40 0 0 0 {200 + across} {y}"
    inside = f"M{200 + inner} {y}A{inner} 8 0 0 1 {200 - inner} {y}"
    scales = ""
    for aside in range(20 - across, across, 15):
        below = y - 5 + 40 * math.sqrt(1 - (aside / across) ** 2)
        scales += f"M{200 + aside} {below:.0f}q{-0.03 * aside:.0f} -10 {-0.1 * aside:.0f} -18"
    return [
        flat(outside + inside.replace("M", "L") + "Z", paint),
        line(scales, "#BFF0FF", 3, 0.45),
        line(f"M{222 - across} {y + 8}A{across - 24} 20 0 0 0 180 {y + 25}", WHITE, 6, 0.4),
        line(outside + inside),
    ]


def serpent():
    """Coiled about the mirror that drinks stars."""
    deep, fin = ("#9FEAFF", "#2F86E4", "#1B2F8F"), ("#E0C8FF", "#7F7FF0", "#2593B0")
    scales = [place(200, 258, line("M-12 -101Q0 -86 12 -101", "#BFF0FF", 4, 0.7), turn=15 * n) for n in range(24)]
    ring = oval(200, 258, 112) + "M200 340A82 82 0 0 1 200 176A82 82 0 0 1 200 340Z"
    hood = "M196 176C120 178 96 164 70 196L58 158L14 160L40 126L2 92L50 86L34 34L82 56L104 14C124 44 160 50 196 60Z"
    bones = "M150 116L106 22M146 120L40 40M144 128L10 94M146 138L22 158M152 148L68 188"
    head = (
        "M200 20C232 20 254 36 264 58L304 70L284 96L298 124L260 130C250 158 226 190 200 192"
        "C174 190 150 158 140 130L102 124L116 96L96 70L136 58C146 36 168 20 200 20Z"
    )
    horns = "M150 44C112 32 92 -4 108 -44C114 -16 128 0 152 6C146 -10 146 -26 154 -38C158 -8 170 8 184 22Z"
    fang = "M166 147L174 180L186 155Z"
    coils = (350, 172), (318, 138)
    return [
        faint(0.8, glow(200, 190, 198, "#4FA8FF")),
        marked("left", solid(hood, fin, 7), line(bones, "#F4F8FF", 3.5, 0.7)),
        marked(
            "right",
            '<g transform="translate(400 0) scale(-1 1)">',
            solid(hood, fin, 7),
            line(bones, "#F4F8FF", 3.5, 0.7),
            "</g>",
        ),
        solid("M364 262Q328 244 328 204Q354 212 364 232Q376 206 398 198Q406 242 382 264Z", fin, 6),
        solid("M318 346Q356 338 354 300Q352 276 364 250L384 258Q380 284 386 312Q390 358 346 374Z", deep, 7),
        [shape(oval(200, y, across, 40), (deep[2], deep[0], deep[0])) for y, across in coils],
        shape(oval(200, 258, 88), (WHITE, "#9FE0F8", "#6F6FE0")),
        [line(oval(200, 268, r, r * 0.7), WHITE, 2.5, 0.6) for r in (28, 48, 68)],
        glow(200, 264, 96),
        sparkle(200, 264, 52),
        gloss("M134 264L172 224M162 306L250 218", 9),
        solid(ring, deep, 11),
        scales,
        line(oval(200, 258, 84), GOLD, 8),
        [gem(*on_circle(200, 258, 84, turn), 12, ROSE) for turn in (60, 120, 240, 300)],
        [_coil(y, across, deep) for y, across in coils],
        mirrored(200, solid(horns, CREAM, 6)),
        solid(head, ("#D4F6FF", "#3F97F0", "#1B3590"), 10),
        mirrored(200, shape("M196 84Q168 52 124 58Q140 76 186 104Z", ("#7FC8FF", "#1F4FB8"), 3.5)),
        mirrored(200, glow(156, 98, 44, EYE), line("M190 132L194 140", width=4.5)),
        eyes(98, 42, 0.92),
        marked("mouth", cord("M200 158V182M200 182L188 204M200 182L212 204", "#FF7F9A", 5)),
        line("M152 140Q176 158 200 156T248 140"),
        mirrored(200, shape(fang, "#FFF8E4", 3.5)),
        gem(200, 56, 20, GOLD),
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
    gilt = ("#FFE6A8", "#D98A3C")
    brow = (
        "M94 146Q152 132 188 168Q200 178 212 168Q248 132 306 146Q250 160 214 200L222 240Q200 254 178 240L186 200"
        "Q150 160 94 146Z"
    )
    lips = "M150 284Q178 258 200 266Q222 258 250 284Q224 280 200 288Q176 280 150 284Z"
    stars = [
        sparkle(x, y, size)
        for x, y, size in ((290, 226, 6), (246, 250, 7), (284, 168, 6), (238, 108, 8), (262, 126, 6))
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
        shape(brow, gilt, 3.5),
        shape(lips, gilt, 3.5),
        line("M158 281Q180 270 200 274T242 281", width=3.5),
        mirrored(200, flat("M124 232L138 258L112 250Z", RED[1], 0.85)),
        shape("M138 108Q200 60 262 108L252 88L232 92L222 66L200 78L178 66L168 92L148 88Z", BRASS, 4),
        gem(200, 118, 24, RED),
    ]
