"""Where each unit and summon stands on the screens that show it whole.

All figures of the sample game are drawn to one measure, and the templates say where that is. Only people's heights
differ.
"""

import json

from art import people, summons
from packer import sheets

INPUTS = [*sheets.INPUTS, "content/art/people.tsv", "tools/pack/art/people.py", "tools/pack/art/summons.py"]

FEET_BELOW_MIDDLE = 388  # of the picture


def build(pack):
    units, beasts = list(people.everyone()), list(summons.SUMMONS)
    people_shown = {name: units for name in ("UnitDetail", "UnitMyPage", "UnitDetailViewMode", "GachaUnit")}
    beasts_shown = {name: beasts for name in ("SummonDetail", "SummonDetailViewMode")}
    # Models are asked for by the figure's id.
    figures = {
        "unit": sorted({*units, *(int(row.chara_id) for row in sheets.rows("UnitListData"))}),
        "summon": sorted({*beasts, *(int(row.model_id) for row in sheets.rows("SummonListData"))}),
    }
    models = {f"{screen}_{kind}": ids for screen in ("enhance", "detail") for kind, ids in figures.items()}
    pack.bundle("data/image_info", _files(people_shown, _person) | _files(beasts_shown, _picture), first=True)
    pack.bundle("data/model_info", _files(models, _model), first=True)


def _files(ids_by_name, placement):
    return {f"{name}.json": json.dumps({"list": list(map(placement, ids))}) for name, ids in ids_by_name.items()}


def _person(picture_id):
    """Scaled about the feet."""
    scale = people.stature(picture_id)
    return _picture(picture_id, round(FEET_BELOW_MIDDLE * (scale - 1)), scale)


def _picture(master_id, y=0, scale=1):
    return {"id": master_id, "pos": _vector(0, y), "scl": _vector(scale, scale), "pivot": _vector(0.5, 0.5)}


def _model(master_id):
    return {"name": str(master_id), "pos": _vector(0, 0, 0), "rotation": _vector(0, 0, 0, 1), "scale": _vector(1, 1, 1)}


def _vector(*values):
    return dict(zip("xyzw", values))
