"""The small pictures that the battle's effects are made of. Most are white, to be tinted."""

from .draw import (
    blurred,
    box,
    document,
    fading_sideways,
    faint,
    flat,
    glow,
    lantern,
    line,
    on_circle,
    oval,
    place,
    puffs,
    sideways,
    spikes,
    turned,
)
from .palette import ELEMENTS, NIGHT, SHADOW, WHITE

SHADED = (WHITE, "#C8C8C8")
EMBER = ("#C4C4C4", "#E4E4E4")


def _fading(width, height, path, edge):
    """Solid at the bottom and clear at the top, and soft on either side."""
    gradient = (
        '<linearGradient id="up" x2="0" y2="1"><stop offset="0" stop-color="#FFF" stop-opacity="0"/>'
        '<stop offset="0.85" stop-color="#FFF"/><stop offset="1" stop-color="#FFF" stop-opacity="0"/></linearGradient>'
    )
    return document(width, height, gradient, fading_sideways(width, height, flat(path, "url(#up)"), edge=edge))


def _circle():
    corners = [on_circle(128, 128, 96, 45 * step) for step in range(8)]
    squares = "".join("M" + "L".join(f"{x} {y}" for x, y in corners[first::2]) + "Z" for first in (0, 1))
    return [
        faint(0.3, glow(128, 128, 128, WHITE)),
        line(oval(128, 128, 122), WHITE, 4),
        line(oval(128, 128, 98) + oval(128, 128, 52) + squares, WHITE, 2),
        flat(spikes(128, 128, 48, 14, 4), WHITE),
        [flat(spikes(*on_circle(128, 128, 110, 22.5 * step), 5 + step % 2 * 4, 2.5, 4), WHITE) for step in range(16)],
    ]


def _rays():
    fade = (
        '<radialGradient id="out" gradientUnits="userSpaceOnUse" cx="128" cy="128" r="126">'
        '<stop stop-color="#FFF"/><stop offset="1" stop-color="#FFF" stop-opacity="0"/></radialGradient>'
    )
    ray = "M128 128L{} 0h{}Z"
    rays = [
        turned(22.5 * n, 128, 128, flat(ray.format(*((116, 24), (123, 10))[n % 2]), "url(#out)")) for n in range(16)
    ]
    return fade, blurred(1, rays)


def _burst():
    """White-hot in the middle, and gone before the rays end."""
    fade = (
        '<radialGradient id="spent" gradientUnits="userSpaceOnUse" cx="64" cy="64" r="63"><stop offset="0.3" '
        'stop-color="#FFF"/><stop offset="0.65" stop-color="#FFF" stop-opacity="0.8"/><stop offset="1" '
        'stop-color="#FFF" stop-opacity="0"/></radialGradient>'
    )
    long, short = (flat(spikes(64, 64, *reach, 8), "url(#spent)") for reach in ((63, 16), (50, 12)))
    return fade, glow(64, 64, 54, WHITE), long, turned(22.5, 64, 64, short), flat(oval(64, 64, 17), WHITE)


def _shield():
    outline = "M64 8L112 26Q114 92 64 122Q14 92 16 26Z"
    return flat(outline, WHITE, 0.35), line(outline, WHITE, 6), flat(spikes(64, 60, 32, 10, 4), WHITE)


def summon_frames():
    """What lies behind a summon's button, by element."""
    frames = {name: flat(oval(56, 56, 55), paint) for name, paint in ELEMENTS.items() if name != "any"}
    frames["none"] = [flat(oval(56, 56, 55), NIGHT), flat(spikes(56, 56, 28, 9, 4), WHITE, 0.25)]
    return {f"frame-{name}": document(112, 112, pieces) for name, pieces in frames.items()}


def pictures():
    """SVG by name."""
    claw = flat("M0 -56Q16 0 0 56Q4 0 0 -56Z", WHITE)
    small = {
        "glow": glow(32, 32, 32, WHITE),
        "spark": flat(spikes(32, 32, 30, 8, 4), WHITE),
        "chevron": line("M12 44L32 20L52 44", WHITE, 11),
        "cross": flat(box(24, 8, 16, 48, 6) + box(8, 24, 48, 16, 6), WHITE),
        "bubble": [flat(oval(32, 32, 26), WHITE, 0.45), line(oval(32, 32, 26), WHITE, 4)],
        "puff": flat(puffs(32, 32, 23, 20, 7), (WHITE, "#F0E8FA")),
        "shard": flat("M30 4L52 40L14 60Z", SHADED),
        "fire": [
            flat("M34 2Q34 18 46 28Q58 44 46 56Q32 66 18 56Q6 42 20 24Q22 32 27 32Q22 14 34 2Z", EMBER),
            flat("M35 24Q35 34 42 40Q46 50 40 56Q32 61 24 55Q18 46 26 38Q28 42 31 41Q30 32 35 24Z", WHITE),
        ],
        "water": [
            flat("M32 3Q52 32 50 44Q46 61 32 61T14 44Q12 32 32 3Z", EMBER[::-1]),
            flat("M30 15Q20 34 20 44Q21 52 28 55Q24 40 30 15Z", WHITE),
        ],
        "earth": [flat("M18 10L44 6L58 30L46 56L16 54L6 30Z", WHITE), flat("M58 30L46 56L16 54L34 36Z", "#B4B4B4")],
        "wind": [flat("M6 58Q4 10 58 6Q58 54 6 58Z", SHADED), line("M12 52L44 20", "#A8A8A8", 3)],
        "light": flat(spikes(32, 32, 30, 13, 5), SHADED),
        "dark": flat("M40 5A28 28 0 1 0 59 42A23 23 0 0 1 40 5Z", SHADED),
        "shadow": [faint(0.5, glow(32, 32, 32, SHADOW)), flat(oval(32, 32, 23), SHADOW, 0.22)],
    }
    return {name: document(64, 64, pieces) for name, pieces in small.items()} | {
        "burst": document(128, 128, _burst()),
        "claw": document(
            128, 128, [place(x, y, claw, scale=s) for x, y, s in ((32, 60, 0.85), (60, 64, 1.1), (90, 68, 0.85))]
        ),
        "shield": document(128, 128, _shield()),
        "lantern": document(112, 112, lantern(56, 26)),
        "ring": document(192, 192, line(oval(96, 96, 86), WHITE, 16, 0.25), line(oval(96, 96, 88), WHITE, 6)),
        "circle": document(256, 256, _circle()),
        "rays": document(256, 256, _rays()),
        "slash": document(
            256,
            64,
            flat("M2 56Q128 -40 254 56Q128 44 2 56Z", (f"{WHITE}B0", f"{WHITE}00")),
            flat("M2 56Q128 -40 254 56Q128 -10 2 56Z", WHITE),
        ),
        "streak": document(128, 16, flat("M0 8Q84 -3 128 8Q84 19 0 8Z", sideways(f"{WHITE}00", WHITE, WHITE))),
        "arrow": document(128, 32, flat("M0 16L98 13L92 3L128 16L92 29L98 19ZM8 6L34 16L8 26L16 16Z", WHITE)),
        "beam": _fading(64, 256, box(0, 0, 64, 256, 28), edge=0.42),
    }
