"""The master data: one JSON workbook for each file that the client knows. The local server zips and signs them."""

import json

from packer import sheets

INPUTS = sheets.INPUTS


def build(pack):
    for name, sheet_list in sheets.workbooks().items():
        workbook = {"excelName": name, "sheetList": [_sheet_object(sheet) for sheet in sheet_list]}
        pack.file(f"host/master/{name}.json", json.dumps(workbook, ensure_ascii=False, separators=(",", ":")))


def _sheet_object(sheet):
    return {
        "sheetName": sheet.name,
        "rawCount": len(sheet.rows),
        "keyList": sheet.columns,
        "valueList": [cell for row in sheet.rows for cell in row.values()],
    }
