"""Where the sources are, and how a change in them is noticed."""

import csv
import hashlib
import io
import re
import traceback
from itertools import zip_longest
from pathlib import Path
from types import SimpleNamespace

ROOT = Path(__file__).resolve().parents[3]
CONTENT = ROOT / "content"


class ContentError(Exception):
    """Something in content/ is wrong. The message names the file and is all the user sees."""


def files(*patterns):
    """The files that match any of the glob patterns, relative to the project's root, in a fixed order."""
    found = {path for pattern in patterns for path in ROOT.glob(pattern)}
    return sorted(path for path in found if path.is_file() and not path.name.startswith("."))


def fingerprint(patterns):
    """Changes when a matching file is added, removed or written."""
    digest = hashlib.sha256()
    for path in files(*patterns):
        status = path.stat()
        digest.update(f"{path} {status.st_size} {status.st_mtime_ns}\n".encode())
    return digest.hexdigest()


class Row(SimpleNamespace):
    """A row of a table. Columns are attributes, and every cell is a text. Printed, it is its file and line."""

    def __init__(self, path, line, cells):
        super().__init__(**cells)
        self._place = f"{path}:{line}"
        self._text = "\t".join(cells.values())

    def __str__(self):
        return self._place

    def fault(self, error):
        """In words, if the error is about a column that is not there, or about one of the cells, quoted at its end."""
        if getattr(error, "obj", None) is self:
            return ContentError(f'{self}: the column "{error.name}" is missing')
        if isinstance(error, FileNotFoundError):
            return ContentError(f"{self}: there is no {error.filename}")
        quoted = str(error).split(" ")[-1].strip("'")
        found = re.search(re.escape(quoted), self._text, re.IGNORECASE)
        return found and ContentError(
            f'{self}: "{found[0]}" is {"no number" if isinstance(error, ValueError) else "unknown"}'
        )


def fault_of_row(error):
    """What it is in words, if it is about a row that was worked on, the innermost that fits; else None."""
    frames = (frame for frame, _ in traceback.walk_tb(error.__traceback__))
    rows = [value for frame in frames for value in frame.f_locals.values() if isinstance(value, Row)]
    return next(filter(None, (row.fault(error) for row in reversed(rows))), None)


def read_text(path):
    """Some editors and spreadsheets begin a text with a byte order mark."""
    try:
        return path.read_text(encoding="utf-8-sig")
    except UnicodeDecodeError:
        raise ContentError(f"{path}: this must be saved as UTF-8") from None


def read_table(path):
    """The rows of content/<path>, a text with tabs whose first line names the columns."""
    path = CONTENT / path
    return [Row(path, number, cells) for number, cells in read_cells(path)[1].items()]


def read_cells(path):
    """The names of a table's columns, and its other lines by their numbers, as dictionaries.

    Spreadsheets put quotes around cells with quotes or line breaks, and end lines in empty cells."""
    reader = csv.reader(io.StringIO(read_text(path), newline=""), delimiter="\t", strict=True)
    lines = {}
    try:
        for cells in reader:
            while cells and not cells[-1]:
                cells.pop()
            lines[reader.line_num] = cells
    except csv.Error as error:
        raise ContentError(f"{path}:{reader.line_num}: {error}") from None
    columns = lines.pop(1, [])
    if not columns or not all(map(str.isidentifier, columns)):
        raise ContentError(f"{path}:1: plain column names with tabs between them are needed here")
    if len(set(columns)) < len(columns):
        raise ContentError(f"{path}:1: a column is named twice")
    for number, cells in lines.items():
        if len(cells) > len(columns):
            raise ContentError(f"{path}:{number}: more cells than columns")
        if cells and " " in cells[0]:
            raise ContentError(f"{path}:{number}: between the cells must be tabs, no blanks")
    return columns, {
        number: dict(zip_longest(columns, cells, fillvalue="")) for number, cells in lines.items() if cells
    }
