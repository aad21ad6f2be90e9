"""The summons: one animal each, on a cloud, before a brass ring. 480 across."""

from .draw import (
    bead_eye,
    box,
    cheek,
    constellation,
    cord,
    document,
    embed,
    faint,
    flat,
    gem,
    gloss,
    glow,
    lantern,
    line,
    marked,
    mirrored,
    on_circle,
    oval,
    place,
    read,
    shape,
    solid,
    sparkle,
    spikes,
    turned,
    without,
)
from .palette import BRASS, CREAM, GOLD, INK, LAMPLIGHT, PAPER, RARITIES, RED, ROSE, STARLIGHT, TEAL, WHITE, WOOD
from .people import icon_on
from .scenery import billow

FLAME = ("#FFF3B8", "#FFB43C", "#FF6A3C")


def flame(x, y, scale=1):
    return place(
        x,
        y,
        glow(0, -18, 60),
        shape("M0 -52C6 -32 24 -28 20 -10Q16 4 0 4T-20 -10Q-22 -22 -12 -32Q-8 -22 -4 -24Q2 -36 0 -52Z", FLAME),
        scale=scale,
    )


def _hedgehog():
    fur = ("#FFF1DC", "#F0C08C")
    return [
        solid(spikes(272, 252, 150, 116, 17), ("#FFC24A", "#F0624A", "#A32A3A")),
        solid(spikes(268, 256, 112, 88, 13), ("#FF9A5C", "#C2363A")),
        constellation((250, 190), (296, 176), (330, 220), (302, 262), (346, 282)),
        solid(
            "M84 262Q130 250 146 206C176 168 244 200 254 262C262 300 300 320 290 366H150Q150 330 140 312Q100 298 84 262Z",
            fur,
        ),
        shape(oval(212, 204, 20), fur),
        flat(oval(212, 206, 10), "#F59A8C"),
        gloss("M158 220Q166 204 184 202", 6),
        shape(oval(86, 262, 12), INK),
        bead_eye(160, 250, 13),
        cheek(186, 280, 16),
        line("M118 282Q134 294 150 286"),
        flame(150, 326, 0.9),
        shape("M108 324H192Q188 362 150 362T108 324Z", BRASS),
        shape(oval(196, 334, 20, 14), fur),
    ]


def _stag(coat, pale, antler):
    antlers = cord("M226 140C200 120 170 110 150 56M196 122Q196 90 206 62M168 96Q140 104 110 88", antler, 9)
    return [
        shape("M372 262Q404 236 404 270Q396 290 374 290Z", pale),
        solid("M200 210C190 270 170 300 176 380H380C400 290 360 250 300 256Q280 240 280 210Z", coat),
        solid("M206 236Q240 260 274 236Q282 290 262 310L250 300L238 330L224 302L210 312Q192 280 206 236Z", pale),
        constellation((296, 290), (326, 276), (358, 300), (330, 330)),
        mirrored(
            240,
            antlers,
            lantern(116, 92, 0.85),
            solid("M204 166Q160 130 142 160Q164 192 204 186Z", coat),
            flat("M194 172Q168 152 156 162Q170 180 194 180Z", ROSE[0]),
        ),
        solid("M240 126C290 126 292 180 276 212Q264 254 240 254T204 212C188 180 190 126 240 126Z", coat),
        flat(oval(240, 230, 22, 19), pale),
        flat("M229 222H251Q248 235 240 235T229 222Z", INK),
        gloss("M208 160Q212 142 226 138", 5),
        mirrored(240, flat(oval(217, 190, 11, 13), WHITE, 0.6), cheek(214, 212, 9)),
        bead_eye(217, 190),
        bead_eye(263, 190),
        gem(240, 156, 14, GOLD),
    ]


def _squirrel():
    fur = ("#FFA86A", "#C9482E")
    return [
        solid("M270 366C400 370 420 270 380 210C420 200 420 110 340 96C250 90 250 180 290 230Q310 270 250 300Z", fur),
        gloss("M292 150Q300 116 336 114"),
        constellation((330, 160), (366, 150), (340, 216), (364, 280)),
        solid(oval(206, 316, 74, 70), fur),
        flat(oval(202, 326, 46, 48), PAPER[0]),
        mirrored(
            200,
            shape("M142 190Q124 140 146 108Q182 134 184 170Z", fur),
            flat("M150 172Q142 148 150 130Q168 148 168 164Z", ROSE[0]),
        ),
        solid(oval(200, 216, 76, 62), fur),
        flat("M134 232Q160 212 200 226Q240 212 266 232Q254 274 200 275T134 232Z", PAPER[0]),
        bead_eye(170, 212, 13),
        bead_eye(230, 212, 13),
        mirrored(200, cheek(152, 242)),
        flat(oval(200, 230, 7, 5), INK),
        line("M186 244Q194 252 200 240Q206 252 214 244", width=3),
        gloss("M146 192Q156 170 180 166", 6),
        glow(202, 316, 76),
        shape("M202 280C220 296 240 300 236 328Q232 348 202 348T168 328C164 300 184 296 202 280Z", GOLD),
        sparkle(202, 318, 14, WHITE),
        mirrored(202, shape(oval(160, 314, 17, 13), fur)),
    ]


def _swallow():
    feathers = ("#5FD0B0", "#2A5C9C")
    return [
        solid("M250 210Q300 120 400 104Q372 140 376 150Q346 166 344 182Q316 200 300 240Z", ("#3F9C98", "#24407F")),
        solid(
            "M116 196C130 140 200 140 230 186C260 230 330 250 446 244L372 282L430 340C350 300 300 320 230 310C160 300 120 260 116 196Z",
            feathers,
        ),
        shape("M120 222Q180 220 210 256Q250 290 310 306Q270 316 230 310C170 302 132 272 120 222Z", CREAM),
        shape("M118 206Q160 206 166 236Q150 254 128 248Z", RED),
        shape("M122 184L80 202L120 214Z", GOLD),
        solid("M206 222Q200 110 286 56Q280 100 292 108Q278 140 288 156Q274 180 280 200Q264 250 206 222Z", feathers),
        constellation((236, 196), (240, 150), (264, 118)),
        bead_eye(152, 188, 12),
        gloss("M140 166Q160 152 184 160", 6),
        line("M92 204L98 268"),
        glow(98, 296, 76),
        shape(box(58, 268, 80, 56, 7), CREAM),
        line("M62 272L98 302L134 272"),
        gem(98, 302, 11, RED),
    ]


def _capybara():
    fur = ("#E0AA72", "#9A6238")
    steam = line("M112 230q-16 -20 0 -40t0 -40M336 200q-16 -20 0 -40t0 -36", WHITE, 8, 0.6)
    return [
        steam,
        shape(oval(240, 284, 152, 30), TEAL),
        shape(oval(286, 140, 16, 19), ("#9A6238", "#6E3C3A")),
        solid(
            "M138 166Q150 138 220 134C290 126 318 180 322 230Q340 270 336 300H190Q194 260 180 246C120 246 122 200 138 166Z",
            fur,
        ),
        flat("M140 168Q148 150 176 143Q196 200 174 243C124 240 125 200 140 168Z", "#6E3C3A", 0.45),
        shape(oval(270, 146, 15, 18), fur),
        line("M212 186Q226 196 240 184M146 180L152 190M136 218Q154 230 170 218"),
        cheek(236, 214, 16),
        constellation((276, 216), (300, 240), (272, 266)),
        shape(oval(218, 118, 24, 21), GOLD),
        shape("M218 98Q228 78 248 88Q238 104 218 98Z", "#43B987", 3),
        solid("M88 286Q240 330 392 286L372 390H108Z", WOOD),
        line("M150 302L158 384M210 310V388M270 310V388M330 302L322 384", "#6E3C3A", 3),
        cord("M96 322Q240 366 384 322", LAMPLIGHT, 8),
        shape(box(358, 246, 24, 46, 5), CREAM),
        flame(370, 240, 0.6),
    ]


def _otter():
    fur = ("#B58A7A", "#6E4A5A")
    shell = "M240 346L190 304Q186 272 212 276Q222 252 240 266Q258 252 268 276Q294 272 290 304Z"
    return [
        solid("M310 360Q400 360 410 270Q366 310 312 300Z", fur),
        solid("M170 220C140 280 140 340 160 390H320C340 340 340 280 310 220Z", fur),
        constellation((306, 250), (318, 290), (308, 336)),
        mirrored(240, shape(oval(166, 142, 17), fur)),
        solid(oval(240, 182, 88, 72), ("#FFF6E6", "#E0C4B0")),
        gloss("M176 156Q190 128 220 124"),
        bead_eye(204, 176, 12),
        bead_eye(276, 176, 12),
        mirrored(
            240,
            cheek(186, 204),
            shape(oval(225, 210, 17, 13), WHITE, 3),
            line("M196 212L150 208M198 220L156 230", width=2),
        ),
        shape("M227 190Q240 182 253 190Q250 204 240 204T227 190Z", INK),
        glow(240, 300, 96, "#BFF4FF"),
        shape(shell, ("#FFFFFF", "#8FD8F0")),
        line("M240 340L214 284M240 340V276M240 340L266 284", TEAL[1], 3),
        gem(240, 338, 13, GOLD),
        mirrored(240, turned(30, 180, 306, shape(oval(180, 306, 28, 17), fur))),
    ]


def _ring(rarity):
    """Shows from afar how rare its bearer is: brass, brass with a moon, or all colours of the sky with wings of light."""
    x, y, radius = 240, 214, 176
    rare, rarest = rarity == "ssr", rarity == "ur"
    wing = [
        place(
            x - 150,
            y + 40,
            faint(
                0.85,
                shape(
                    f"M0 0C-18 {-reach * 0.4:g} -14 {-reach * 0.9:g} 4 {-reach}C22 {-reach * 0.7:g} 18 -30 0 0Z",
                    ("#FFFFFF", "#FFF0B8", "#E4C4FF"),
                    3,
                ),
            ),
            turn=turn,
        )
        for turn, reach in ((-74, 82), (-58, 98), (-42, 122), (-26, 168))
    ]
    ray = flat("M230 34L240 2L250 34Z", STARLIGHT, 0.5)
    moon = "M240 4A24 24 0 1 0 264 30A20 20 0 0 1 240 4Z"
    return [
        faint(0.7, glow(x, y, 226, "#FFF3DC")),
        mirrored(x, wing) if rarest else "",
        [turned(10 * step, x, y, ray) for step in range(36)] if rare or rarest else "",
        cord(oval(x, y, radius), RARITIES["ur"] if rarest else BRASS, 9 if rarest else 6),
        line(oval(x, y, radius - 9), BRASS[0], 2.5, 0.9) if rare or rarest else "",
        [flat(oval(*on_circle(x, y, 160, 6 * step), 1.5), STARLIGHT) for step in range(60)],
        [turned(60 * step, x, y, gem(x, 38, 17, ROSE if rarest else CREAM)) for step in range(6)],
        shape(moon, GOLD) if rare else "",
        [turned(60 * step + 30, x, y, sparkle(x, 38, 17, WHITE)) for step in range(6)] if rarest else "",
    ]


def _cloud():
    heads = (
        (72, 410, 34),
        (404, 410, 34),
        (118, 396, 44),
        (354, 396, 42),
        (234, 394, 50),
        (174, 408, 46),
        (298, 408, 46),
    )
    underside = flat("".join(oval(x, y + 22, across) for x, y, across in heads), "#C3B0E4")
    return underside, [billow(*head, WHITE, "#E6DAF7") for head in heads]


# The rarity, the element, the animal, and the point that an icon centres on.
SUMMONS = {
    1: ("ssr", "fire", _hedgehog, (210, 250)),
    3: ("ssr", "water", lambda: embed(read("art/whale")), (190, 205)),
    27: ("ur", "light", lambda: _stag((WHITE, "#D5CCEE"), "#FFF8E6", LAMPLIGHT), (240, 180)),
    28: ("ur", "dark", lambda: _stag(("#6F5FB0", "#2C2555"), "#B9A4EC", "#B184F0"), (240, 180)),
    31: ("r", "fire", _squirrel, (226, 226)),
    33: ("r", "wind", _swallow, (190, 210)),
    39: ("r", "earth", _capybara, (234, 210)),
    41: ("r", "water", _otter, (240, 226)),
}


def body(summon_id):
    rarity, _, figure, _ = SUMMONS[int(summon_id)]
    return document(480, 480, marked("ring", _ring(rarity)), figure(), _cloud())


def animal(summon_id):
    """Without its ring."""
    return without("ring", body(summon_id))


def icon(summon_id):
    _, element, _, (x, y) = SUMMONS[int(summon_id)]
    scale = 0.38
    return icon_on(element, embed(body(summon_id), 60 - x * scale, 60 - y * scale, scale))
