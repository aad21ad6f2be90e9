"""The bosses. Their faces are low, and their horns and wings wide: the battle's panels lie over the picture's top."""

from . import summons
from .draw import (
    box,
    clipped,
    constellation,
    cord,
    flat,
    gem,
    gloss,
    glow,
    line,
    marked,
    mirrored,
    oval,
    place,
    puffs,
    shape,
    solid,
    sparkle,
    spikes,
    turned,
)
from .features import EYE, MAW, SHADE, eyes, feet, fur, limbs, mouth
from .palette import BLUE, BRASS, CREAM, GOLD, GREEN, INK, LAMPLIGHT, PAPER, RED, ROSE, TEAL, VIOLET, WHITE, WOOD
from .village import arch

FIRE = ("#FFF3B8", "#FFB43C", "#F0483A")
PLUMES = ("#5A6AB8", "#1D1E52")


def _fan(x, y, paint, lengths, first, last):
    """Feathers about a joint, from one angle to another, clockwise from upright."""
    feathers = []
    for index, length in enumerate(lengths):
        feather = f"M0 0C-18 {-length * 0.4:g} -20 {-length * 0.86:g} 0 {-length}C22 {-length * 0.84:g} 20 {-length * 0.4:g} 0 0Z"
        spine = line(f"M0 {-length * 0.4:g}L1 {-length * 0.86:g}", WHITE, 2, 0.35)
        turn = first + (last - first) * index / (len(lengths) - 1)
        feathers.append(place(x, y, shape(feather, paint), spine, turn=turn))
    return feathers


def cloud_eater(paint):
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
    ]


def thunder_turtle():
    """Its shell is the cloud."""
    leg = "M60 280C6 290 0 340 14 380H104Q116 340 104 300Z"
    claws = [shape(f"M{x} 362Q{x - 6} 382 {x + 2} 390Q{x + 20} 382 {x + 18} 362Z", CREAM) for x in (12, 40, 68)]
    bolt = "M0 0L-30 62H-8L-24 118L34 44H8L26 0Z"
    heaps = [
        solid(puffs(x, y, across, down, 11), paint, 11)
        for x, y, across, down, paint in (
            (200, 112, 116, 66, ("#8C80C8", "#2E2566")),
            (108, 212, 88, 88, ("#7467B4", "#1F1A4A")),
            (292, 212, 88, 88, ("#7467B4", "#1F1A4A")),
            (200, 172, 112, 68, ("#D6CFF6", "#6A5CB0", "#2E2566")),
        )
    ]
    head = "M200 184C256 180 296 206 300 246L322 262L302 292C296 348 250 378 200 378S104 348 98 292L78 262L100 246C104 206 144 180 200 184Z"
    return [
        limbs(solid(leg, GREEN), claws),
        heaps,
        mirrored(200, glow(64, 184, 54), place(74, 122, shape(bolt, GOLD), turn=14)),
        shape(box(8, 292, 384, 28, 14), BRASS),
        cord("M330 306Q386 304 372 262", GREEN[1], 14),
        glow(366, 226, 34),
        solid("M334 262Q340 196 364 194T394 262Z", BRASS),
        solid(head, ("#8FF0B8", "#2FA878", "#0F5F58"), 11),
        mirrored(200, solid("M106 240Q128 196 188 198L194 240Q150 216 106 240Z", ("#5FD0A0", "#1F7F6A"), 4)),
        mirrored(200, glow(148, 262, 50, EYE)),
        eyes(262, 52, 1.05),
        mouth(294, 0.86),
        marked("mouth", solid("M146 300Q200 276 254 300L216 310L200 342L184 310Z", ("#8FF0B8", "#2FA878"), 4)),
        gem(200, 222, 22, GOLD),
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
            "friendly", mirrored(200, shape("M200 196L150 158L108 160L142 172L194 214Z", "#4A2B5E", 3)), hidden=True
        ),
        gem(200, 206, 16, ROSE),
        gem(200, 36, 20),
    ]


def stork():
    teal = ("#8FF0D8", "#1F6C88")
    wing = [
        _fan(160, 216, PLUMES, (122, 138, 148, 162, 178, 188, 190), -116, -26),
        _fan(160, 216, teal, (84, 96, 106, 114, 120, 122), -110, -30),
        _fan(160, 216, PLUMES, (56, 62, 68, 72), -100, -30),
    ]
    return [
        _fan(200, 240, PLUMES, (112, 126, 134, 126, 112), 146, 214),
        limbs(wing),
        mirrored(200, cord("M182 300V374M182 374L158 378M182 374L196 378", LAMPLIGHT, 6)),
        solid("M176 120Q184 180 150 214C124 262 156 316 200 336C244 316 276 262 250 214Q216 180 224 120Z", SHADE),
        solid(puffs(200, 212, 62, 24, 11), CREAM),
        _fan(200, 110, teal, (70, 84, 84, 70), -72, 72),
        solid("M200 58C246 58 256 96 242 122Q226 146 200 150T158 122C144 96 154 58 200 58Z", SHADE),
        shape("M150 66Q200 50 250 66L246 52H232L236 10Q200 2 164 10L168 52H154Z", ("#4A3F8A", "#1D1846")),
        line("M168 46Q200 36 232 46", GOLD[0], 8),
        eyes(98, 24, 0.7),
        solid("M182 112Q200 100 218 112L206 206H194Z", BRASS, 4),
        solid("M200 184Q226 200 238 254Q200 264 162 254Q174 200 200 184Z", BRASS, 6),
        gem(200, 292, 18, GREEN),
    ]


def serpent():
    skull = "M200 44C236 40 268 56 278 92L296 122L272 132C266 156 246 168 244 186Q232 212 200 212T156 186C154 168 134 156 128 132L104 122L122 92C132 56 164 40 200 44Z"
    coil = oval(200, 254, 134) + "M200 348A94 94 0 0 1 200 160A94 94 0 0 1 200 348Z"
    scales = [place(200, 254, line("M-12 -112Q0 -96 12 -112", "#BFE8FF", 4, 0.6), turn=15 * n) for n in range(24)]
    return [
        limbs(_fan(176, 132, TEAL, (120, 144, 164, 168, 154, 126), -112, -18)),
        shape(spikes(200, 236, 158, 126, 18), TEAL),
        cord("M110 330Q220 412 326 352Q378 314 366 262", BLUE[1], 30),
        solid("M366 280Q318 236 332 190Q356 200 364 218Q374 200 394 194Q400 240 366 280Z", TEAL),
        shape(oval(200, 254, 100), (WHITE, "#8FD8F0", "#5A6FD0")),
        glow(200, 276, 90),
        sparkle(200, 276, 46),
        gloss("M130 264L174 220M166 300L250 216", 10),
        solid(coil, BLUE, 10),
        scales,
        line(oval(200, 254, 95), LAMPLIGHT, 7),
        mirrored(200, solid("M138 84C96 70 84 36 100 7C118 34 146 40 172 58Z", CREAM, 5)),
        solid(skull, ("#BFE8FF", "#3F8FE6", "#1D3F9C")),
        mirrored(200, glow(162, 112, 40, EYE), flat(oval(188, 148, 4, 6), INK)),
        eyes(114, 40, 0.9),
        mouth(160, 0.46),
        gem(200, 80, 18, GOLD),
    ]


def burning_book():
    fire = "M56 176C20 124 60 92 52 42C86 62 92 88 106 102C100 60 138 46 138 4C176 30 172 62 190 80C196 52 214 44 214 12C250 40 246 74 258 96C268 72 290 66 290 32C320 62 312 92 320 110C332 96 346 94 350 72C370 112 366 146 344 176Z"
    claws = [place(46, 200, shape("M-10 0Q-8 -36 4 -60Q14 -32 10 0Z", CREAM), turn=turn) for turn in (-40, -12, 16, 46)]
    arm = [cord("M90 280Q36 280 46 206", SHADE[1], 20), claws, solid(oval(46, 204, 25), SHADE, 5)]
    corners = solid("M72 134Q72 120 86 120H130L72 178ZM72 334Q72 348 86 348H130L72 290Z", BRASS, 4)
    return [
        glow(200, 168, 166, "#FFB43C"),
        shape(fire, tuple(reversed(FIRE))),
        place(50, 56, flat(fire, FIRE), scale=0.75),
        feet(SHADE[1], 146),
        limbs(arm),
        shape(box(92, 136, 236, 222, 12), PAPER),
        line("M318 150V346M110 350H318", BRASS[2], 3),
        solid(box(72, 120, 240, 228, 14), ("#FF7A52", "#B02A3F", "#4A1236"), 10),
        mirrored(192, corners),
        line(box(92, 140, 200, 188, 8), LAMPLIGHT, 4),
        mirrored(192, glow(140, 212, 56, EYE)),
        place(-8, 0, eyes(212, 52, 1.15), mouth(244, 0.92), gem(200, 164, 22, GOLD)),
    ]


def dark_star():
    def wings(paint, first, last, *lengths):
        return _fan(184, 204, paint, lengths, first, last)

    night = ("#6A5AB8", "#1D1846")
    facets = "M200 56V206L246 160ZM350 206H200L246 252ZM200 356V206L154 252ZM50 206H200L154 160Z"
    return [
        glow(200, 200, 200, "#B184F0"),
        cord(oval(200, 40, 56, 14), BRASS, 6),
        limbs(
            wings(night, -150, -116, 140, 158, 168),
            wings(night, -64, -24, 176, 188, 180),
            wings(VIOLET, -108, -72, 150, 168, 176, 170),
        ),
        shape(spikes(200, 206, 150, 65, 4), ("#6F5FC8", "#1D1450")),
        flat(facets, "#0E0B26", 0.45),
        line(spikes(200, 206, 150, 65, 4), LAMPLIGHT, 3),
        mirrored(200, glow(170, 204, 44, EYE)),
        eyes(204, 30, 0.8),
        gem(200, 146, 20, ROSE),
    ]


def sun_mask():
    """One half in the last light, the other in the dusk."""
    arms = [
        cord("M110 220Q40 226 48 176M120 290Q66 356 44 322", GOLD[1], 14),
        [
            [summons.flame(x, y, 0.74), solid(f"M{x - 26} {y}H{x + 26}Q{x} {y + 44} {x - 26} {y}Z", CREAM, 4)]
            for x, y in ((46, 156), (46, 300))
        ],
    ]
    face = oval(200, 190, 110)
    brow = "M114 174Q156 130 188 166L192 228H208L212 166Q244 130 286 174Q244 148 218 178L222 240H178L182 178Q156 148 114 174Z"
    return [
        glow(200, 190, 200),
        limbs(arms),
        shape(spikes(200, 190, 184, 116, 16), ("#FF9A5C", "#D9435C", "#5C2C7A")),
        flat(spikes(200, 190, 160, 112, 16), ("#FFF3B8", "#FFB43C", "#F0683C")),
        solid(face, ("#FFFDF0", "#FFD98A", "#F08A4A"), 10),
        clipped(face, flat(box(200, 60, 120, 260), "#5C2C7A", 0.4)),
        line(oval(200, 190, 95), GOLD[1], 3),
        eyes(192, 46, 1.05),
        flat(brow, "#7A2A4A"),
        shape("M164 258Q186 246 200 253Q214 246 236 258Q200 278 164 258Z", "#C23A5A", 3),
        gem(200, 122, 26, RED),
    ]
