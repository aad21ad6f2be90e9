"""The summons: one animal each, on a cloud, before a brass ring. 480 across."""

from .draw import (
    bead_eye,
    box,
    cheek,
    clipped,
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
from .features import eye_in_profile, wing_of_light
from .palette import BRASS, CREAM, GOLD, INK, LAMPLIGHT, PAPER, RARITIES, RED, ROSE, STARLIGHT, TEAL, WHITE, WOOD, mix
from .people import icon_on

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
    figure = [
        shape(oval(176, 372, 24, 12) + oval(262, 372, 24, 12), "#E0A080"),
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
    return place(-10, 36, figure, scale=1.06)


def _stag(coat, pale, antlers, stars, bow, mane, face, hanging):
    """In its stride, looking to the right. The neck bows by some degrees; something hangs in the antlers."""
    far = (mix(coat[0], coat[1], 0.7), mix(coat[1], INK, 0.3))
    body = (
        "M236 236C206 246 176 232 148 240C116 250 106 284 120 316C130 336 138 346 130 366L120 384L134 426H158L150 386"
        "C162 368 186 350 192 328Q230 344 268 330L272 372L264 426H288L298 376L306 326C326 306 334 276 330 250Z"
    )
    far_legs = [
        solid("M160 320Q178 344 172 366L184 388L188 420H210L206 380C198 360 206 340 210 322Z", far, 5),
        solid("M296 306Q326 322 352 318L366 336L352 374L334 368L342 344Q304 352 284 332Z", far, 5),
        shape("M186 402H210L212 420H188ZM337 358L354 364L348 382L329 375Z", antlers, 3.5),
    ]
    neck = "M330 288C348 250 342 216 362 190L296 146C280 176 262 214 226 238C246 284 288 300 330 288Z"
    ruff = (
        "M354 194C376 222 372 256 350 280L346 260L332 306L316 286L298 328L282 296L258 318L252 286L226 292L232 262"
        "L206 254C244 244 262 222 276 198C300 226 330 222 354 194Z"
    )
    skull = (
        "M290 148C290 110 322 94 352 108C372 118 380 138 404 152C424 164 420 192 398 196C376 200 356 200 342 196"
        "C310 198 290 180 290 148Z"
    )
    figure = [
        solid("M128 256Q84 222 70 262Q84 296 120 288Z", pale, 6),
        far_legs,
        solid(body, coat, 11),
        shape("M131 406H156L159 426H134ZM267 406H291L288 426H264Z", antlers, 3.5),
        constellation((136, 266), (162, 290), (192, 272), (200, 308), (154, 322), paint=stars),
        turned(
            bow,
            290,
            270,
            solid(neck, coat, 9),
            mane,
            solid(ruff, pale, 7),
            _antlers(antlers, hanging),
            shape("M300 134C272 126 250 104 246 82C274 84 304 100 316 122Z", coat),
            flat("M300 126Q272 116 258 94Q286 98 304 116Z", mix(pale[1], ROSE[1], 0.4)),
            solid(skull, coat),
            flat("M380 168Q404 158 413 174Q412 190 396 193Q376 195 366 189Q368 176 380 168Z", pale[0], 0.8),
            flat("M402 155Q420 160 417 174Q406 176 398 166Z", INK),
            line("M388 184Q378 186 372 180", width=3),
            gloss("M304 134Q312 116 330 114", 6),
            gem(320, 120, 13, GOLD),
            face,
        ),
    ]
    return place(6, 16, figure, scale=0.96)


def _antlers(paint, hanging):
    far = "M338 104C342 70 384 68 402 24M352 78C374 84 400 76 416 62M384 58C376 42 370 30 374 12"
    near = "M306 108C292 74 254 66 238 14M278 72C252 72 228 70 206 44M250 44C262 34 268 24 268 8"
    return [
        cord(far, (mix(paint[0], INK, 0.12), mix(paint[1], INK, 0.25)), 9),
        cord(near, paint, 11),
        [place(x, y, hanging) for x, y in ((206, 46), (414, 64))],
    ]


def _white_stag():
    locks = (
        "M316 108C268 112 262 152 244 176C230 196 206 200 184 196C194 212 206 218 218 218C204 236 188 242 170 242"
        "C198 262 246 252 272 220C292 194 296 158 308 140Z"
    )
    mane = solid(locks, ("#FFF6D0", LAMPLIGHT, "#F0A85A"), 6), line(
        "M292 134Q270 184 212 218M300 150Q288 200 244 230", WHITE, 4, 0.7
    )
    face = bead_eye(348, 148, 14), line("M336 132Q346 126 358 132", width=3), cheek(342, 176, 12)
    return _stag(
        (WHITE, "#F2ECFF", "#BFB2E6"), ("#FFFDF4", "#F6DFC0"), GOLD, "#8F7FD8", 0, mane, face, lantern(0, -4, 0.8)
    )


def _black_stag():
    """The white one's shadow, about to charge. What burns in its antlers gives no light."""
    fire = ("#F0D8FF", "#A870F0", "#4A2A9C")
    locks = (
        "M322 104C296 84 262 92 250 64C240 92 252 104 240 122C226 128 206 120 200 94C186 124 204 142 196 162"
        "C182 174 160 168 148 146C142 184 164 196 170 210C158 222 142 222 126 208C140 250 210 268 262 226C292 200 300 160 312 140Z"
    )
    mane = solid(locks, fire, 6), line("M296 130Q270 190 196 216M270 130Q256 166 226 190", WHITE, 4, 0.5)
    face = glow(348, 152, 40, "#FF9AE0"), eye_in_profile(348, 152, 0.82)
    coat = ("#7F6FD0", "#3A2F80", "#17113F")
    wisp = glow(0, 0, 34, "#C98AFF"), shape("M0 -34C5 -18 18 -14 14 2Q10 14 0 14T-14 2C-16 -8 -6 -18 0 -34Z", fire, 3)
    return place(
        -18, 4, _stag(coat, ("#CDB8FF", "#6F54C0", "#3A2A80"), ("#E4D0FF", "#7F4FD0"), STARLIGHT, 15, mane, face, wisp)
    )


def _squirrel():
    fur = ("#FFA86A", "#C9482E")
    figure = [
        solid("M270 366C400 370 420 270 380 210C420 200 420 110 340 96C250 90 250 180 290 230Q310 270 250 300Z", fur),
        gloss("M292 150Q300 116 336 114"),
        constellation((330, 160), (366, 150), (340, 216), (364, 280)),
        mirrored(204, shape(oval(168, 380, 30, 13), fur)),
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
    return place(-12, 8, figure, scale=1.06)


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
    figure = [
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
    return place(-7, 18, figure, scale=1.03)


def _otter():
    fur = ("#B58A7A", "#6E4A5A")
    shell = "M240 346L190 304Q186 272 212 276Q222 252 240 266Q258 252 268 276Q294 272 290 304Z"
    figure = [
        solid("M310 360Q400 360 410 270Q366 310 312 300Z", fur),
        solid("M170 220C140 280 140 340 160 390H320C340 340 340 280 310 220Z", fur),
        mirrored(240, shape(oval(200, 392, 30, 13), fur)),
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
    return place(-7, 8, figure, scale=1.03)


def _ring(rarity):
    """Shows from afar how rare its bearer is: brass, brass with a moon, or all colours of the sky with wings of light."""
    x, y, radius = 240, 214, 176
    rare, rarest = rarity == "ssr", rarity == "ur"
    ray = flat("M230 34L240 2L250 34Z", GOLD[0], 0.75)
    moon = "M240 4A24 24 0 1 0 264 30A20 20 0 0 1 240 4Z"
    return [
        faint(0.7, glow(x, y, 226, "#E2C4FF")),
        mirrored(x, place(x - 150, y + 40, wing_of_light(82, 98, 122, 168))) if rarest else "",
        [turned(10 * step, x, y, ray) for step in range(36)] if rare or rarest else "",
        cord(oval(x, y, radius), RARITIES["ur"] if rarest else BRASS, 9 if rarest else 6),
        line(oval(x, y, radius - 9), BRASS[0], 2.5, 0.9) if rare or rarest else "",
        [flat(oval(*on_circle(x, y, 160, 6 * step), 1.5), STARLIGHT) for step in range(60)],
        [gem(*on_circle(x, y, radius, 60 * step), 20, ROSE if rarest else CREAM) for step in range(6)],
        shape(moon, GOLD) if rare else "",
        [turned(60 * step + 30, x, y, sparkle(x, 38, 17, WHITE)) for step in range(6)] if rarest else "",
    ]


# What an animal stands in.
CLOUD_BEHIND = (
    "M66 446A28 28 0 0 1 84 402A36 36 0 0 1 146 386A44 44 0 0 1 224 380A42 42 0 0 1 298 386A38 38 0 0 1 362 396"
    "A30 30 0 0 1 410 446Z"
)
CLOUD_BEFORE = (
    "M52 462A21 21 0 0 1 50 424A30 30 0 0 1 104 420A27 27 0 0 1 150 430A34 34 0 0 1 212 434A30 30 0 0 1 268 434"
    "A34 34 0 0 1 330 428A28 28 0 0 1 380 420A28 28 0 0 1 432 428A20 20 0 0 1 426 462"
    "Q400 482 366 468Q330 486 292 470Q246 488 204 470Q164 486 128 468Q84 482 52 462Z"
)


def _cloud(edge, light, shade):
    folds = "M98 446A22 22 0 0 1 130 436M206 456A26 26 0 0 1 244 444M322 448A24 24 0 0 1 358 438"
    lit = clipped(edge, place(4, 9, flat(edge, (mix(light, shade, 0.35), shade))), line(folds, light, 4, 0.7))
    return flat(edge, light), lit


# The rarity, the element, the animal, and the point that an icon centres on.
SUMMONS = {
    1: ("ssr", "fire", _hedgehog, (206, 284)),
    3: ("ssr", "water", lambda: embed(read("art/whale"), 0, 22), (190, 205)),
    27: ("ur", "light", _white_stag, (308, 168)),
    28: ("ur", "dark", _black_stag, (318, 180)),
    31: ("r", "fire", _squirrel, (222, 248)),
    33: ("r", "wind", _swallow, (206, 216)),
    39: ("r", "earth", _capybara, (234, 210)),
    41: ("r", "water", _otter, (240, 242)),
}


def body(summon_id, density=None):
    rarity, _, figure, _ = SUMMONS[int(summon_id)]
    light, shade = ("#B9A4EC", "#5A48A8") if int(summon_id) == 28 else (WHITE, "#CDBCF2")
    return document(
        480,
        480,
        marked("ring", _ring(rarity)),
        _cloud(CLOUD_BEHIND, light, mix(light, shade, 0.8)),
        figure(),
        _cloud(CLOUD_BEFORE, light, shade),
        density=density,
    )


def animal(summon_id):
    """Without its ring."""
    return without("ring", body(summon_id))


def icon(summon_id):
    _, element, _, (x, y) = SUMMONS[int(summon_id)]
    scale = 0.38
    return icon_on(element, embed(animal(summon_id), 60 - x * scale, 60 - y * scale, scale))
