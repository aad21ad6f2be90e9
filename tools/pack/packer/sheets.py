"""The sheets of content/tables, with their defaults filled in. content/tables/README.md describes the form."""

import functools
import re
from collections import defaultdict
from dataclasses import dataclass
from pathlib import Path

from .source import ContentError, Row, files, read_cells

SHEETS = "content/tables/*/*.tsv"
DEFAULTS = "content/tables/defaults.tsv"
INPUTS = [SHEETS, DEFAULTS]


@dataclass
class Sheet:
    name: str
    columns: list
    rows: list  # of dictionaries, in the order of the columns
    path: Path
    lines: list  # the number of each row's line in the file


@functools.cache
def workbooks():
    """Every workbook's sheets, in their order, by the workbook's name."""
    defaults = _read_defaults()
    numbered = defaultdict(dict)
    for path in files(SHEETS):
        workbook, number, name = _split_name(path)
        if number in numbered[workbook]:
            raise ContentError(f"{path}: {workbook} has a sheet {number} already")
        numbered[workbook][number] = _read_sheet(path, name, defaults[workbook] | defaults[f"{workbook}.{number}"])
    return {workbook: [sheets[number] for number in sorted(sheets)] for workbook, sheets in numbered.items()}


def rows(workbook, number=1):
    sheets = workbooks().get(workbook, [])
    if len(sheets) < number:
        raise ContentError(f"content/tables: {f'{workbook} lacks a sheet' if sheets else f'there is no {workbook}'}")
    sheet = sheets[number - 1]
    return [Row(sheet.path, line, row) for line, row in zip(sheet.lines, sheet.rows)]


def _split_name(path):
    match = re.fullmatch(r"(\w+)(?:\.(\d+)\.(.+))?", path.stem)
    if not match:
        raise ContentError(f"{path}: a sheet is called Workbook.tsv or Workbook.number.name.tsv")
    return match[1], int(match[2] or 1), match[3] or match[1]


def _read_sheet(path, name, defaults):
    columns, lines = read_cells(path)
    columns += [column for column in defaults if column not in columns]
    filled = [
        {column: line.get(column, "").replace("\\n", "\n") or defaults.get(column, "") for column in columns}
        for line in lines.values()
    ]
    return Sheet(name, columns, filled, path, list(lines))


def _read_defaults():
    defaults = defaultdict(dict)
    for path in files(DEFAULTS):
        for line in read_cells(path)[1].values():
            for pattern in line["columns"].split():
                defaults[line["table"]].update(dict.fromkeys(_expand(pattern), line["value"]))
    return defaults


def _expand(pattern):
    """a{1..2}_{0..1} stands for a1_0, a1_1, a2_0 and a2_1."""
    match = re.search(r"\{(\d+)\.\.(\d+)\}", pattern)
    if not match:
        return [pattern]
    numbers = range(int(match[1]), int(match[2]) + 1)
    return [name for number in numbers for name in _expand(pattern.replace(match[0], str(number), 1))]
