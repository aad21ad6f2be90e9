"""The gacha's pictures: Roko and Moko's tent with its lantern, and the posters and tabs of the gachas."""

from . import lambs, people
from .banners import fitted
from .draw import (
    blurred,
    box,
    clipped,
    cord,
    document,
    embed,
    faint,
    flat,
    gem,
    gloss,
    glow,
    label,
    lantern,
    line,
    mirrored,
    on_circle,
    oval,
    part,
    place,
    shape,
    sparkle,
    spikes,
)
from .palette import BRASS, CREAM, DEEP_INK, ELEMENTS, GOLD, NIGHT, RED, SHADOW, STARLIGHT, TEAL, WHITE
from .places import view
from .scenery import CLOUD_SEA, endless_bank

WORDS = ("限界突破", "技量上昇")


def stage_pictures():
    pictures = {"tent": _tent(), "lantern": _great_lantern(), "clouds": _clouds(), "moon": _moon(), "star": _star()}
    pictures |= {"rainbow": _rainbow(), "rug": _rug()}
    pictures["words"] = document(
        400,
        200,
        [
            label(50 + 100 * column, 80 + 100 * row, sign, 80, STARLIGHT, None)
            for row, word in enumerate(reversed(WORDS))
            for column, sign in enumerate(word)
        ],
        density=1,
    )
    for name, colours in (("roko", lambs.ROKO), ("moko", lambs.MOKO)):
        for mood in ("calm", "cheering"):
            pictures[f"{name}-{mood}"] = document(256, 256, place(128, 120, lambs.lamb(colours, mood), scale=0.96))
    return pictures


def letter(sign):
    return document(140, 140, label(70, 110, sign, 112, (STARLIGHT, GOLD[1]), "#7A2A10"))


def _tent():
    roof = "M320 60Q250 220 20 300H620Q390 220 320 60Z"
    wall = "M56 290H584L604 620H36Z"
    gores = [flat(f"M320 40L{x} 310h75Z", CREAM) for x in (95, 245, 395, 545)]
    stripes = [flat(box(x, 280, 44, 350), CREAM) for x in range(34, 620, 88)]
    valance = [shape(f"M{20 + 75 * n} 296h75q0 50 -37.5 50t-37.5 -50Z", CREAM if n % 2 else RED) for n in range(8)]
    return document(
        640,
        640,
        line("M320 64V6", width=6),
        shape("M322 6L392 22L322 42Z", TEAL),
        flat(wall, RED),
        clipped(wall, stripes, flat(box(0, 290, 640, 110), (SHADOW + "70", SHADOW + "00"))),
        line(wall),
        shape("M320 320Q290 520 150 620H490Q350 520 320 320Z", ("#3F3A80", "#19163A")),
        mirrored(320, cord("M320 330Q290 520 152 616", BRASS, 8)),
        flat(roof, RED),
        clipped(roof, gores),
        line(roof),
        gloss("M286 130Q250 200 170 240"),
        valance,
        cord("M22 298H618", BRASS, 8),
        gem(320, 66, 22),
        mirrored(320, lantern(58, 346, 0.9), lantern(170, 346, 0.7)),
        density=1.5,
    )


def _great_lantern():
    """Its glass is nearly clear, so that the star shows inside."""
    glass = "M66 96H174Q214 170 174 264H66Q26 170 66 96Z"
    return document(
        240,
        320,
        cord("M78 74Q120 -30 162 74", BRASS, 8),
        flat(glass, "#CFE2FA", 0.22),
        line(glass),
        mirrored(120, line("M88 96Q62 170 88 264", BRASS, 5)),
        gloss("M66 124Q52 160 56 196"),
        shape("M54 98L84 62H156L186 98Z", BRASS),
        shape("M58 260H182L166 288L190 312H50L74 288Z", BRASS),
        gem(120, 286, 15),
    )


def _clouds():
    """They repeat sideways."""
    banks = ((150, 70, CLOUD_SEA[1]), (270, 86, CLOUD_SEA[2]), (400, 100, CLOUD_SEA[3]))
    return document(1600, 600, [endless_bank(y, 1600, y, size, colours) for y, size, colours in banks], density=0.75)


def _moon():
    return document(
        240, 240, glow(120, 120, 120, STARLIGHT), flat("M132 62A60 60 0 1 0 176 140A50 50 0 0 1 132 62Z", CREAM)
    )


def _rainbow():
    """Rays of all colours, which fade outwards."""
    colours = ("#FF6F91", "#FFA94D", "#FFE66B", "#5FE0A0", "#5CC2FF", "#A983FF") * 3
    step = 360 / len(colours)

    def ray(index, colour):
        (x0, y0), (x1, y1) = (on_circle(256, 256, 300, step * (index + side)) for side in (0, 0.78))
        return clipped(f"M256 256L{x0} {y0}L{x1} {y1}Z", [glow(256, 256, 256, colour)] * 3)

    return document(512, 512, blurred(1, [ray(*each) for each in enumerate(colours)]), density=1.5)


def _rug():
    return document(
        640,
        200,
        shape(oval(320, 100, 310, 88), ("#7A4E93", "#4D3F8C")),
        line(oval(320, 100, 292, 76), BRASS, 4),
        line(oval(320, 100, 130, 40), BRASS, 3),
        mirrored(320, sparkle(220, 152, 12), sparkle(70, 100, 10)),
        gem(320, 176, 14),
    )


def _star():
    return document(
        200, 200, flat(spikes(100, 100, 98, 24, 4), WHITE), place(100, 100, sparkle(0, 0, 56, WHITE), turn=45)
    )


def poster(row):
    width, height = 624, 432
    inside = box(3, 3, width - 6, height - 6, 18)
    light, dark = ELEMENTS[row.element]
    first, *beside = row.units.split()
    # What floats behind them stays behind the first.
    behind, before = (
        [embed(people.body(unit, is_adorned=is_adorned), 362, 56, 0.62) for unit in beside]
        for is_adorned in (True, False)
    )
    scene = [
        view(row.place, width, height),
        flat(inside, (dark, DEEP_INK), 0.45),
        flat(spikes(312, 190, 520, 90, 14), light, 0.22),
        glow(312, 190, 260, light),
        _facing(*behind),
        embed(people.body(first), 120, -4, 0.8),
        _facing(*before),
        flat("M0 326L624 300V432H0Z", (dark, DEEP_INK), 0.88),
        line("M0 326L624 300", BRASS, 4),
    ]
    return document(
        width,
        height,
        clipped(inside, scene),
        label(312, 372, row.title, 56, (STARLIGHT, GOLD[0])),
        label(312, 411, row.remark, 24),
        line(inside, DEEP_INK, 6),
        line(inside, BRASS, 3),
        density=1.5,
    )


def _facing(left, right):
    """The left one is turned round, so that both hold their weapons away from the middle."""
    return f'<g transform="translate(624 0) scale(-1 1)">{left}</g>{right}'


def tab(words, paint, figure):
    return _plate(170, 60, paint, fitted(figure, -10, -4, 70), label(112, 38, words, min(22, 104 / len(words)), WHITE))


def ticket_tab():
    return _plate(170, 60, NIGHT, part("icon-ticket", 6, 5, 0.78), label(112, 38, "チケット", 22, WHITE))


def member_tab(element):
    return _plate(
        96, 64, ELEMENTS[element], faint(0.5, glow(48, 32, 40, WHITE)), part(f"element-{element}", 24, 8, 0.75)
    )


def _plate(width, height, paint, *pieces):
    inside = box(2, 2, width - 4, height - 4, 12)
    return document(
        width, height, clipped(inside, flat(inside, paint), pieces), line(inside, DEEP_INK, 4), line(inside, BRASS, 2)
    )
