"""The figures of everybody whom the tables send into battle, and the motions that they share."""

from collections import defaultdict

import art
import stagecraft
from art import monsters, people, summons
from packer import sheets
from packer.cache import in_parallel
from packer.templates import template_bundle
from stagecraft import figures, motions
from stagecraft.cast import monster_models

INPUTS = [*sheets.INPUTS, *art.INPUTS, *stagecraft.INPUTS]


def build(pack):
    for path, text in motions.controllers().items():
        pack.file(f"resources/{path}.controller", text)

    units = defaultdict(list)
    for row in sheets.rows("UnitListData"):
        if int(row.id) in people.everyone():
            units[row.chara_id].append(row.id)
    orders = [("model/unit", figures.unit, model) for model in units.items()]
    for model in monster_models():
        if model.monster_id in monsters.MONSTERS:
            orders.append(("model/monster", figures.monster, (model,)))
    for row in sheets.rows("SummonListData"):
        if int(row.id) in summons.SUMMONS:
            orders.append(("model/summon", figures.summon, (row.model_id, row.id)))
    for (folder, _, _), figure in zip(orders, in_parallel(lambda order: order[1](*order[2]), orders)):
        template_bundle(pack, folder, *figure)
