"""What stands in one of the story's places only. Each is lit from the upper left and stands on the point given."""

import math

from .draw import box, constellation, flat, glow, line, mirrored, oval, place, sideways, sparkle, turned
from .palette import LAMPLIGHT, STARLIGHT, WHITE, mix
from .scenery import SILHOUETTE, light, shine
from .village import TIMBER, arch, house, lit, shaded, stall, tower

EAVES = ("#A9B6E8", "#6A74B8", "#3F4088")
WHALE = ("#A8DCF8", "#5C9EE0", "#39509F")
COCK = ("#B86A8A", "#4A2B5E")
TURNS = [(math.sin(math.pi * n / 10), -math.cos(math.pi * n / 10)) for n in range(20)]


def lightning(x, y, scale=1):
    bolt = "M0 0L-30 84L-4 92L-52 196L-26 204L-70 310L14 178L-12 170L34 70L8 64L26 0Z"
    forks = "M-4 92L44 150L36 166L70 214M-26 204L-92 238L-88 254L-120 280"
    return place(
        x,
        y,
        shine(-20, 130, 260, 300, "#B86AD0", 0.8),
        shine(-20, 130, 110, 190, "#FFE6B0", 0.7),
        line(forks, STARLIGHT, 3, 0.8),
        flat(bolt, (WHITE, "#F6EAFF", "#FFE6A8")),
        scale=scale,
    )


def crag(x, foot, height, colours):
    """A peak with one side in the light."""
    light_side, dark_side = colours
    left, right = x - 0.42 * height, x + 0.36 * height
    ridge = f"{x} {foot - height}L{x - 0.05 * height:g} {foot - 0.66 * height:g}L{x + 0.04 * height:g} {foot - 0.42 * height:g}L{x - 0.06 * height:g} {foot}"
    ledges = "".join(
        f"M{x - 0.3 * height * step:g} {foot - height * (1 - 0.75 * step):g}l{0.16 * height:g} {0.07 * height:g}l{-0.04 * height:g} {0.1 * height:g}Z"
        for step in (0.4, 0.62, 0.84)
    )
    return [
        flat(
            f"M{left:g} {foot}L{x - 0.2 * height:g} {foot - 0.55 * height:g}L{ridge}Z",
            (lit(light_side, 0.25), light_side, dark_side),
        ),
        flat(f"M{ridge}H{right:g}L{x + 0.17 * height:g} {foot - 0.5 * height:g}Z", (dark_side, shaded(dark_side, 0.6))),
        flat(ledges, shaded(dark_side), 0.3),
    ]


def standing_stone(x, y, scale):
    return place(
        x,
        y,
        flat("M-36 2L-30 -148L-2 -170L6 2Z", ("#D5C8F0", "#8F80C4", "#54468F")),
        flat("M6 2L-2 -170L28 -150L38 2Z", ("#7A6AB4", "#33286A")),
        flat("M-30 -148L-2 -170L28 -150L4 -142Z", "#E8DFFA", 0.8),
        glow(-12, -92, 44, "#7FE3E6"),
        line("M-12 -114L-1 -92L-12 -70L-23 -92Z", "#BFFFF4", 2.5),
        flat(oval(-12, -92, 4) + oval(-11, -56, 2.5) + oval(-10, -44, 2) + oval(-9, -33, 1.5), "#DFFFF8"),
        shine(0, 2, 60, 12, "#4FC0C8", 0.7),
        scale=scale,
    )


def lighthouse(x, y, scale=1, beam=""):
    white, red = sideways("#FFFBF0", "#F2D8D8", "#9A7AB0"), sideways("#FF8A7A", "#D94A60", "#7A2A5A")
    return place(
        x,
        y,
        flat("M-46 2L-27 -262H27L46 2Z", white),
        flat("M-40 -80H40L36 -132H-36ZM-32 -184H32L28 -234H-28Z", red),
        flat(arch(-11, -40, 22, 42), TIMBER),
        flat(arch(-7, -112, 14, 20) + arch(-6, -164, 12, 18) + arch(-6, -214, 12, 18), LAMPLIGHT),
        beam,
        flat(box(-20, -302, 40, 40, 4), ("#FFF6D0", "#FFC25A")),
        light(0, -284, 20),
        line("M-10 -302V-264M10 -302V-264", SILHOUETTE, 3),
        flat(box(-38, -268, 76, 9, 4), sideways("#8A6FB0", TIMBER)),
        flat("M-32 -302Q-8 -318 0 -344Q8 -318 32 -302Z", sideways("#E8707A", "#6A2A5A")),
        line("M0 -344V-356", TIMBER, 3),
        scale=scale,
    )


def walking_lighthouse(x, y, scale=1, beam=""):
    """In striped stockings, and gone before anybody moors."""
    leg = [
        flat("M-10 -4H10V34H-10Z", sideways("#FFFBF0", "#C8A8C0")),
        flat("M-10 4H10V13H-10ZM-10 22H10V31H-10Z", sideways("#FF8A7A", "#9A3F6A")),
        flat("M-12 32H10V52H-30Q-30 38 -12 36Z", (lit(TIMBER), TIMBER)),
        line("M-14 38H8", LAMPLIGHT, 3),
    ]
    return place(x, y, place(24, -52, leg), place(-20, -54, leg, turn=26), lighthouse(0, -50, 1, beam), scale=scale)


def guardian(x, y, scale=1, moss="#62AE8C"):
    """A stone that keeps a bridge, half asleep."""
    return place(
        x,
        y,
        shine(0, 2, 70, 12, "#4FC0C8", 0.5),
        flat("M-50 4L-58 -40L-40 -92L4 -108L44 -88L56 -36L48 4Z", sideways("#C8B8E4", "#8A78BC", "#43347E")),
        flat("M4 -108L44 -88L56 -36L48 4H14L28 -50Z", "#17123F", 0.25),
        flat(
            "M-48 -74L-40 -92L4 -108L44 -88L50 -66Q34 -78 22 -66Q6 -82 -8 -68Q-24 -84 -48 -74Z", (lit(moss, 0.5), moss)
        ),
        line("M-30 -42Q-22 -34 -14 -42M8 -42Q16 -34 24 -42", "#BFFFF4", 5),
        line("M-14 -18Q-4 -14 8 -18", TIMBER, 4),
        glow(-4, -40, 60, "#7FE3E6"),
        scale=scale,
    )


def firework(x, y, radius, colour):
    """One that has just opened."""
    rays = "".join(
        f"M{x + 0.34 * radius * across:.0f} {y + 0.34 * radius * down:.0f}L{x + radius * across:.0f} {y + radius * down + 0.08 * radius:.0f}"
        for across, down in TURNS
    )
    tips = "".join(oval(x + 1.08 * radius * a, y + 1.08 * radius * d + 0.1 * radius, radius / 26) for a, d in TURNS)
    inner = "".join(oval(x + 0.62 * radius * a, y + 0.62 * radius * d, radius / 40) for a, d in TURNS[::2])
    return [
        shine(x, y, 1.5 * radius, 1.5 * radius, colour, 0.7),
        line(rays, mix(colour, WHITE, 0.35), radius / 34, 0.85),
        flat(tips + inner, mix(colour, WHITE, 0.7)),
    ]


def windmill(x, y, scale=1):
    """Its sails have caught the last light."""
    sail = [
        flat("M-3 0V-116H30V-26H3V0Z", (WHITE, "#F2C9C0")),
        line("M4 -52H30M4 -76H30M4 -98H30M16 -112V-28", "#B88AA0", 1.5, 0.7),
        line("M0 0V-118", "#5A3F70", 4),
    ]
    return place(
        x,
        y,
        flat("M-44 4L-26 -138H26L44 4Z", sideways("#C8A0C0", "#7A5C9A", "#3A2B6A")),
        flat("M-32 -134Q-26 -172 0 -176Q26 -172 32 -134Z", sideways("#E88A8A", "#9A3F6A")),
        flat(arch(-9, -34, 18, 38), TIMBER),
        glow(2, -84, 36),
        flat(arch(-7, -94, 14, 20), LAMPLIGHT),
        [place(0, -136, sail, turn=20 + 90 * blade) for blade in range(4)],
        flat(oval(0, -136, 7), "#E9BE68"),
        scale=scale,
    )


def whale(x, y, scale=1):
    """Carries a market town, and sleeps on. The point is below its middle."""
    body = "M-290 -120C-300 -246 -140 -282 20 -262C130 -246 170 -182 220 -202L190 -302Q240 -292 252 -252Q270 -292 316 -296L276 -182C240 20 -260 60 -290 -120Z"
    belly = "M-288 -108C-180 -60 -60 -56 60 -96C20 -10 -250 40 -288 -108Z"
    deck = "M-214 -236Q-60 -290 110 -238L104 -226Q-60 -274 -206 -222Z"
    town = [
        tower(-30, -258, 1.1),
        house(-166, -234, 0.8, roof="#E9A06A"),
        house(-98, -250, 0.95),
        stall(-134, -234, 0.3, "#43B987"),
        house(38, -250, 0.95, roof="#5C8FD0"),
        house(96, -234, 0.66, roof="#E9A06A"),
        stall(4, -246, 0.32, "#E0566A"),
    ]
    spray = [
        sparkle(-236 + dx, -290 - dy, size)
        for dx, dy, size in ((0, 0, 8), (-16, 34, 7), (14, 46, 10), (-4, 78, 6), (26, 84, 7))
    ]
    return place(
        x,
        y,
        town,
        flat(body, WHALE),
        line("M-278 -150C-268 -226 -130 -262 16 -250", "#E4F6FF", 5, 0.7),
        flat(belly, ("#DCEBFA", "#8FA4DC")),
        line("M-240 -76Q-120 -30 10 -72M-214 -50Q-120 -14 -30 -40M-180 -28Q-120 -8 -70 -18", "#7A8FD0", 3, 0.7),
        flat("M-60 -70C-20 -60 10 10 -34 44C-70 20 -96 -30 -60 -70Z", ("#7AB8EC", "#39509F")),
        flat(deck, ("#D08A5A", "#7A424A")),
        line("M-226 -142Q-210 -128 -194 -142", "#2B2F6D", 6),
        flat(oval(-216, -112, 18, 10), "#FF9AA8", 0.5),
        constellation((-90, -180), (-20, -200), (30, -150), (110, -160), (150, -120)),
        spray,
        scale=scale,
    )


def fluke(x, y, scale=1):
    """A whale's tail, out of the clouds."""
    tail = "M-12 0Q-8 -36 -14 -48Q-48 -50 -58 -84Q-22 -84 0 -62Q22 -84 58 -84Q48 -50 14 -48Q10 -30 18 0Z"
    return place(x, y, flat(tail, WHALE), scale=scale)


def weathercock(x, y, scale=1, bow=0):
    """Looks up to the left, or bows its head. The pole's foot is at the point given."""
    body = "M30 -28Q62 -34 60 -70Q44 -78 30 -58Q22 -46 8 -48Q-6 -52 -4 -74L-24 -70Q-32 -34 -10 -18Q12 -8 30 -28Z"
    cock = [
        flat(body, COCK),
        line("M-22 -68Q-28 -38 -10 -22", "#F2B0B0", 2.5, 0.8),
        flat(oval(-14, -76, 12), COCK[0]),
        flat("M-22 -84L-42 -88L-24 -72Z", LAMPLIGHT),
        flat("M-18 -86Q-22 -102 -10 -96Q-2 -106 2 -94Q12 -92 2 -80Z", "#E0566A"),
        flat(oval(-17, -79, 2), TIMBER),
    ]
    pole = line("M0 0V-60M-24 -46H24M-24 -46l8 -7M-24 -46l8 7", SILHOUETTE, 4)
    return place(x, y, pole, place(0, -50, turned(-bow, 16, -30, cock)), scale=scale)


def umbrella(x, y, scale, colour):
    """Open, and waiting on the point given."""
    scallops = "Q50 -82 40 -70Q30 -82 20 -70Q10 -82 0 -70Q-10 -82 -20 -70Q-30 -82 -40 -70Q-50 -82 -60 -70Z"
    dark = mix(colour, "#2B1F4D", 0.45)
    return place(
        x,
        y,
        line("M0 -136V-10Q0 4 12 2", TIMBER, 5),
        flat(f"M-60 -70A60 56 0 0 1 60 -70{scallops}", (lit(colour, 0.3), colour, dark)),
        flat("M0 -126Q46 -120 60 -70Q50 -82 40 -70Q30 -82 20 -70Q22 -106 0 -126Z", dark, 0.45),
        line("M0 -124Q-22 -106 -20 -72M0 -124Q22 -106 20 -72", WHITE, 2, 0.35),
        line("M-52 -88Q-40 -114 -14 -122", WHITE, 4, 0.5),
        scale=scale,
    )


def pagoda(x, y, storeys):
    """The tower in the rain, each storey wider than the one above."""
    pieces = []
    for storey in range(storeys):
        top, windows = y - 200 * (storeys - storey) + 30, storey + 2
        half = 40 + 38 * windows
        panes = [(x - 37 * windows + 22 + 74 * n, top + 74) for n in range(windows)]
        roof = f"M{x - half - 30} {top + 32}Q{x - half + 34} {top + 10} {x - half + 50} {top - 34}H{x + half - 50}Q{x + half - 34} {top + 10} {x + half + 30} {top + 32}Z"
        pieces += [
            flat(box(x - half + 24, top, 2 * half - 48, 200), sideways("#9A86C8", "#5F4F98", "#2E2560")),
            flat(box(x - half + 24, top + 30, 2 * half - 48, 30), "#17123F", 0.35),
            [
                [glow(left + 15, high + 34, 62), flat(arch(left, high, 30, 66), ("#FFF0BC", "#FFC25A"))]
                for left, high in panes
            ],
            line("".join(f"M{left + 15} {high}v66M{left} {high + 34}h30" for left, high in panes), "#5F4F98", 2.5),
            flat(roof, EAVES),
            line(
                "".join(
                    f"M{x + step * half * 0.19:g} {top - 30}L{x + step * half * 0.27:g} {top + 28}"
                    for step in range(-3, 4)
                ),
                "#2E2F70",
                2,
                0.4,
            ),
            line(f"M{x - half - 30} {top + 32}H{x + half + 30}", "#E9BE68", 6),
            [light(x + side * (half + 22), top + 50, 5, "#FF9A4D") for side in (-1, 1)],
        ]
    return [line(f"M{x} {y - 200 * storeys}v-46", "#E9BE68", 5), light(x, y - 200 * storeys - 48, 6), pieces]


def oven(x, y, scale, is_lit=False):
    """A baker's dome."""
    bricks = "M-92 -40H-58M58 -40H92M-84 -80H-40M40 -80H84M-56 -112H56M-70 -112V-80M0 -136V-112M70 -112V-80M-76 -40V-14M74 -40V-14"
    smoke = line("M42 -226Q10 -262 42 -296T36 -366", "#FFF2DC", 15, 0.4)
    mouth = arch(-44, -86, 88, 86)
    return place(
        x,
        y,
        smoke if is_lit else "",
        flat(box(26, -206, 30, 90), sideways("#9A7A9E", "#3F2C5A")),
        flat(box(20, -214, 42, 14, 4), sideways("#C0A0B4", "#54406E")),
        flat("M-102 2V-50A102 98 0 0 1 102 -50V2Z", sideways("#E8AE98", "#A86A72", "#54325E")),
        flat("M-94 -64A94 90 0 0 1 -10 -146A120 110 0 0 0 -94 -64Z", "#FFE3C8", 0.5),
        line(bricks, "#5A3456", 4, 0.4),
        flat(mouth, ("#FFF0B0", "#FFB43C", "#FF6A3C") if is_lit else ("#1A1436", "#3A2A52")),
        flat(
            "M-30 0Q-34 -30 -16 -44Q-16 -26 -4 -34Q-8 -58 8 -66Q8 -44 20 -38Q22 -48 28 -50Q38 -24 28 0Z",
            "#FFF6CE",
            0.85,
        )
        if is_lit
        else flat("M-34 0Q-20 -16 0 -14T34 0Z", "#54406E"),
        line(mouth, "#E9BE8A", 7),
        [glow(0, -60, 130, "#FFA23C"), shine(0, 4, 130, 26, "#FF9A4D", 0.8)] if is_lit else "",
        scale=scale,
    )


def dough(x, y, scale):
    """It has risen for a long time, and carries what stands on the point given."""
    puff = oval(0, 40, 74, 44) + oval(-58, 54, 44, 30) + oval(56, 52, 48, 32)
    return place(
        x,
        y,
        flat(puff, ("#FFFDF2", "#F6DCC4", "#C99AAE")),
        flat(oval(-32, 16, 26, 8) + oval(-74, 40, 10, 5), WHITE, 0.9),
        line("M10 62Q34 76 60 60M-66 66Q-50 76 -34 68", "#C08AA0", 3, 0.5),
        scale=scale,
    )


def egg(x, y, colour):
    return place(
        x,
        y,
        glow(0, -30, 84, colour),
        flat("M0 -76C36 -72 52 2 0 2S-36 -72 0 -76Z", (WHITE, mix(colour, WHITE, 0.4), colour)),
        flat("M-10 -66Q-26 -50 -26 -26Q-14 -48 -4 -60Z", WHITE, 0.8),
        sparkle(2, -30, 14, WHITE),
        flat("M-40 0Q0 22 40 0Q34 18 0 18T-40 0Z", "#7A5A50"),
        line("M-38 4Q0 20 38 4M-30 10Q0 22 30 8", "#C09A70", 2.5),
    )


def book(x, y, turn=0, scale=1):
    """Reads itself, in the air."""
    page = [
        flat("M0 0Q-16 -16 -36 -11V16Q-16 11 0 25Z", ("#FFFDF2", "#EBCFB4")),
        line("M-6 4Q-18 -6 -30 -4M-6 11Q-18 1 -30 3", "#A88A9A", 1.5, 0.7),
    ]
    return place(
        x,
        y,
        glow(0, 0, 56),
        flat("M0 5Q-16 -11 -40 -6V20Q-16 16 0 30Q16 16 40 20V-6Q16 -11 0 5Z", "#8A3A5E"),
        mirrored(0, page),
        turn=turn,
        scale=scale,
    )
