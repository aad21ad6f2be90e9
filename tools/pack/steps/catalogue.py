"""The pictures of what the tables list: icons, full pictures, cut-ins, titles and stamps.

A row for which there is no art yet gets no picture, and the test `EveryPicture` names it.
"""

from collections import defaultdict

import art
from art import banners, goods, lambs, monsters, people, places, summons, weapons
from art.palette import BLUE, ELEMENTS, GOLD, GREEN, RARITIES, RED
from art.recipes import cook
from packer import sheets
from packer.picture import write_picture_bundles
from packer.source import read_table

INPUTS = [*sheets.INPUTS, *art.INPUTS]

WEAPON_CATEGORIES = (
    "KnightSword KnightSpear WarriorSword BothHandsAx LongBow ShortBow " "Treatment Buff Staff Rod Dagger Dart"
).split()
WEAPON_KINDS = dict(zip(WEAPON_CATEGORIES, weapons.KINDS))
TITLE_PAINTS = (BLUE, RED, GREEN)  # by tab


def build(pack):
    catalogue = Catalogue()
    _add_figures(catalogue)
    _add_goods(catalogue)
    _add_keepsakes(catalogue)
    write_picture_bundles(pack, catalogue.first)
    write_picture_bundles(pack, catalogue.later, first=False)


class Catalogue:
    """Pictures by bundle and asset: those of the first download, and those that are fetched when they are shown."""

    def __init__(self):
        self.first = defaultdict(dict)
        self.later = defaultdict(dict)

    def add_icon(self, kind, atlas, master_id, picture):
        self.first[f"image/{kind}_icon/{atlas}"][_four_digits(master_id)] = picture

    def add(self, folder, name, picture, first=False):
        (self.first if first else self.later)[f"image/{folder}/{name}"][name] = picture


def _add_figures(catalogue):
    for picture_id in [*people.everyone(), people.LAMBS]:
        catalogue.add("unit_body", _four_digits(picture_id), people.standing(picture_id), first=True)
    for row in sheets.rows("UnitListData"):
        if int(row.id) in people.everyone():
            catalogue.add_icon("unit", row.icon_atlas_name, row.id, people.icon(row.id))
            catalogue.add("unit_cutin", row.id, people.bust(row.id, "fierce"))
    for row in sheets.rows("SummonListData"):
        if int(row.id) in summons.SUMMONS:
            catalogue.add_icon("summon", row.atlas_name, row.id, summons.icon(row.id))
            catalogue.add("summon_body", _four_digits(row.id), summons.body(row.id), first=True)
            catalogue.add("monster_cutin", row.cutin_id, summons.body(row.id, density=1.5))
    for row in sheets.rows("MonsterData"):
        if int(row.cutin_id or 0) and int(row.id) in monsters.MONSTERS:
            catalogue.add("monster_cutin", row.cutin_id, monsters.monster(row.id))


def _add_goods(catalogue):
    def add(kind, row, picture, **size):
        if picture:
            catalogue.add_icon(kind, row.atlas_name, row.id, goods.icon(picture, **size))
            catalogue.add(f"{kind}_body", _four_digits(row.id), picture)

    for row in sheets.rows("WeaponListData"):
        form = goods.told(row.name, "form")
        kind = form if form in weapons.KINDS else WEAPON_KINDS[row.weapon_category]
        picture = weapons.weapon(kind, _key(RARITIES, row.rarity), _key(ELEMENTS, row.element))
        add("weapon", row, picture, across=112)  # slender things need more of the frame
    for kind, workbook, draw in (
        ("accessory", "Accessory", goods.thing),
        ("material", "Material", goods.material),
        ("magic_stone", "MagicStone", goods.thing),
    ):
        for row in sheets.rows(f"{workbook}ListData"):
            add(kind, row, goods.named(row.name, _key(RARITIES, row.rarity), draw))
    for row in sheets.rows("ItemListData"):
        add("item", row, goods.named(row.name, next((key for key in RARITIES if f"【{key.upper()}】" in row.name), "n")))


def _add_keepsakes(catalogue):
    emblems = {row.title: cook(row.emblem, row) for row in read_table("art/titles.tsv")}
    for row in sheets.rows("DegreeData"):
        emblem = emblems.get(row.id) or goods.thing("star", GOLD)
        plate = banners.title_plate(row.name, TITLE_PAINTS[int(row.degree_tab)], emblem)
        catalogue.add("degree", row.asset_name, plate, first=True)
    for row in sheets.rows("StampData", 2):
        series = catalogue.first[f"image/new_stamp/{_four_digits(row.series_list_id)}"]
        series[_four_digits(row.sub_stamp_id)] = lambs.stamp(row.stamp_id, row.stamp_name)
    for row in sheets.rows("QuestStageData"):
        if row.bg_id in places.PLACES:
            catalogue.add("quest/stage", row.bg_id, places.framed_view(row.bg_id, 640, 720))


def _key(paints, cell):
    """An enumerator's cell holds its name or its number."""
    return list(paints)[int(cell)] if cell.isdigit() else cell.lower().replace("none", "any")


def _four_digits(number):
    return f"{int(number):04}"
