"""The reveals of the gacha and of the events' boxes, and the poster and tab of each row of content/art/gachas.tsv."""

import art
import stagecraft
from art import people, tent
from art.palette import ELEMENTS
from packer.picture import Picture, write_picture_bundles
from packer.source import CONTENT, read_table
from packer.sprites import write_sprites
from stagecraft.tent import SPRITES, stage

INPUTS = [*art.INPUTS, *stagecraft.INPUTS]

TICKET_TAB = "9998"


def build(pack):
    write_sprites(pack, SPRITES, [Picture(name, svg) for name, svg in tent.stage_pictures().items()])
    reveals = {
        "ef_effect_gacha.prefab": stage().xml(),
        "event_ef_effect_gacha.prefab": (CONTENT / "art/box-reveal.xml").read_bytes(),
    }
    pack.bundle("effect/gacha/prefab", reveals, first=True)

    letters = {f"ef_t_text_{index:02}": tent.letter(sign) for index, sign in enumerate("".join(tent.WORDS))}
    bundles = {"effect/gacha/texture/text": letters, f"image/gacha_tab/{TICKET_TAB}": {TICKET_TAB: tent.ticket_tab()}}
    for row in read_table("art/gachas.tsv"):
        face = people.bust(row.units.split()[0])
        pictures = {
            "gacha_banner": tent.poster(row),
            "gacha_tab": tent.tab(row.tab or row.title, ELEMENTS[row.element], face),
            "gacha_banner_tab": tent.member_tab(row.element),
        }
        asset = f"{int(row.banner):04}"
        bundles |= {f"image/{folder}/{asset}": {asset: svg} for folder, svg in pictures.items()}
    write_picture_bundles(pack, bundles)
