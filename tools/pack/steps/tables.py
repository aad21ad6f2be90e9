"""The master data: one JSON workbook for each file that the client knows. The local server zips and signs them.

"master-places.json" tells the tests where each row was written.
"""

import json
from dataclasses import replace

from packer import sheets
from packer.source import ROOT
from synth import voices

INPUTS = [*sheets.INPUTS, "tools/pack/synth/voices.py"]


def build(pack):
    pack.file(
        "master-places.json", json.dumps({name: list(map(_places, it)) for name, it in sheets.workbooks().items()})
    )
    for name, sheet_list in sheets.workbooks().items():
        if name == "SoundData":
            sheet_list = [
                replace(sheet_list[0], rows=sheet_list[0].rows + voices.rows(pack.extension)),
                *sheet_list[1:],
            ]
        workbook = {"excelName": name, "sheetList": [_sheet_object(sheet) for sheet in sheet_list]}
        pack.file(f"host/master/{name}.json", json.dumps(workbook, ensure_ascii=False, separators=(",", ":")))


def _places(sheet):
    return [f"{sheet.path.relative_to(ROOT)}:{line}" for line in sheet.lines]


def _sheet_object(sheet):
    return {
        "sheetName": sheet.name,
        "rawCount": len(sheet.rows),
        "keyList": sheet.columns,
        "valueList": [cell for row in sheet.rows for cell in row.values()],
    }
