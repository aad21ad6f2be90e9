"""Who lives in the glass town below the stone ring. All are made of its windows."""

from .draw import (
    box,
    clipped,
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
    shape,
    solid,
    sparkle,
)
from .features import EYE, MAW, eyes, feet, limbs, mouth
from .palette import BRASS, CREAM, GLASS, GOLD, JEWEL_TONES, LAMPLIGHT, ROSE, TEAL, WHITE, mix
from .village import arch

LEAD = "#4A3A78"
PANE = ("#E8FBFF", "#8FD0F0", "#3F6FC0")


def wisp():
    """A flame that was blown of glass, with a light inside."""
    flame = (
        "M200 354L118 326L82 262L96 190L128 222L148 150L206 104L210 34L268 84L276 150L300 124L324 206L314 280L276 332Z"
    )
    panes = (
        ("M200 354L118 326L82 262L160 290Z", "#FF7F9A"),
        ("M82 262L96 190L128 222L160 290Z", "#FFB36A"),
        ("M128 222L148 150L206 104L200 200L160 290Z", "#FFE08A"),
        ("M206 104L210 34L268 84L276 150L200 200Z", "#9FE8F0"),
        ("M276 150L300 124L324 206L244 286L200 200Z", "#8FB8FF"),
        ("M324 206L314 280L276 332L244 286Z", "#C79AF0"),
        ("M200 354L276 332L244 286L160 290Z", "#FF9A7A"),
        ("M160 290L200 200L244 286Z", "#FFF3C0"),
    )
    shards = [
        place(x, y, shape("M0 -15L9 0L0 15L-9 0Z", paint, 3.5), turn=turn)
        for x, y, turn, paint in ((66, 140, -20, "#FFB36A"), (346, 96, 24, "#8FB8FF"), (58, 320, 10, "#FF7F9A"))
    ]
    return [
        faint(0.8, glow(200, 236, 176, "#FFB36A")),
        shards,
        limbs(shape("M112 262L50 250L40 284L74 304L116 296Z", ("#FFC9A0", "#F0788A"))),
        solid(flame, "#FFE3B0", 10),
        clipped(flame, [flat(path, tint, 0.82) for path, tint in panes], [line(path, LEAD, 4) for path, _ in panes]),
        line(flame),
        glow(200, 262, 96, WHITE),
        gloss("M94 254L102 218M222 60L222 84", 7),
        eyes(244, 44, 0.86),
        mouth(280, 0.42),
        gem(200, 196, 15, GOLD),
    ]


def gatekeeper():
    """The gate itself, which has grown tired of standing."""
    opening = arch(122, 92, 156, 252)
    frame = "M100 350V170Q100 92 200 40Q300 92 300 170V350Z"
    tints = [(*on_circle(200, 136, 46, 60 * n + 30), JEWEL_TONES[n % 5]) for n in range(6)]
    leaf = [
        flat(box(122, 214, 78, 138), ("#8FE0F0", "#5F7FE0", "#3F3F9C")),
        flat("M122 214H160V282H122ZM160 282H200V352H160Z", "#FF9FC4", 0.45),
        line("M160 214V352M122 282H200", LEAD, 4),
    ]
    key = [
        cord("M352 92V344", BRASS[1], 9),
        solid("M356 108H396V132H382V146H396V172H356Z", BRASS, 5),
        shape(oval(352, 62, 27), BRASS),
        flat(oval(352, 62, 12), "#3F2A6B"),
        gem(352, 62, 12, ROSE),
        solid(oval(350, 256, 22), GLASS, 5),
    ]
    shield = [
        solid(oval(54, 246, 46), BRASS, 6),
        [flat(oval(*on_circle(54, 246, 21, 72 * n), 12), tint) for n, tint in enumerate(JEWEL_TONES)],
        shape(oval(54, 246, 10), GOLD, 3),
    ]
    return [
        faint(0.8, glow(200, 200, 180, "#9FE8FF")),
        feet(GOLD[1], 150),
        limbs(solid("M112 200Q70 196 62 236L90 258L118 240Z", GLASS, 6)),
        solid(frame, BRASS, 10),
        clipped(
            opening,
            flat(opening, "#1D1238"),
            [[glow(x, y, 32, tint), flat(oval(x, y, 16), tint)] for x, y, tint in tints],
            sparkle(200, 136, 30),
            mirrored(200, leaf),
            glow(200, 214, 90, "#9FE8FF"),
        ),
        flat(box(122, 166, 156, 52), "#1D1238"),
        line(opening + "M122 166H278M122 218H278M200 218V344"),
        eyes(192, 36, 0.74),
        marked("right", key),
        marked("left", shield),
        gem(200, 72, 20, ROSE),
        mirrored(200, gem(184, 288, 9, GOLD)),
        gloss("M112 300V176Q114 130 152 98", 6),
    ]


def town_clock():
    """A rose window that strikes the hours. Its hands are its brows."""
    spire = [
        solid("M6 378L20 210L44 164L70 210L84 378Z", PANE, 7),
        line("M44 164L46 378M20 210L46 236L70 210", WHITE, 3, 0.5),
        glow(46, 290, 44, "#7FE3E6"),
        shape(arch(34, 266, 24, 46), LAMPLIGHT),
    ]
    tower = "M88 378V190L132 60L200 -2L268 60L312 190V378Z"
    petal = "M0 -48C26 -62 30 -100 0 -118C-30 -100 -26 -62 0 -48Z"
    petals = [
        place(200, 184, shape(petal, (JEWEL_TONES[n % 5], mix(JEWEL_TONES[n % 5], WHITE, 0.6)), 3.5), turn=turn)
        for n, turn in enumerate(range(0, 360, 36))
    ]
    icicles = "M112 296L128 352L146 306L164 344L182 308L200 356L218 308L236 344L254 306L272 352L288 296Z"
    hand = "M208 208L146 158L104 146L130 178L198 220Z"
    return [
        faint(0.9, glow(200, 200, 200, "#5FD0F0")),
        limbs(spire),
        solid(tower, ("#A8E6FF", "#4F74D0", "#2A2A7C"), 10),
        line("M132 60L200 92L268 60M200 -2V92", WHITE, 3, 0.5),
        shape(arch(108, 252, 184, 126), MAW),
        glow(200, 344, 60, "#7FE3E6"),
        cord("M200 290V330", LAMPLIGHT, 5),
        sparkle(200, 346, 30, "#DFFFF8"),
        marked("mouth", shape(icicles, ("#FFFFFF", "#8FD8F0"))),
        solid(oval(200, 184, 128), BRASS),
        flat(oval(200, 184, 112), "#2A2466"),
        petals,
        glow(200, 184, 110, WHITE),
        solid(oval(200, 196, 84, 54), ("#3A3390", "#17123F"), 5),
        mirrored(200, glow(158, 202, 48, EYE)),
        eyes(204, 42, 1.08),
        marked("mouth", mirrored(200, shape(hand, BRASS, 3.5))),
        marked("friendly", mirrored(200, line("M132 166Q152 150 174 160", LAMPLIGHT, 7)), hidden=True),
        gem(200, 206, 15, ROSE),
        gem(200, 36, 20, TEAL),
        mirrored(200, shape(box(84, 366, 50, 14, 5), CREAM, 3.5)),
    ]
