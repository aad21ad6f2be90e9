"""Where the sources are, and how a change in them is noticed."""

import hashlib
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
    """A row of a table. Columns are attributes, and every cell is a text."""

    def __init__(self, path, line, cells):
        super().__init__(**cells)
        self._place = f"{path}:{line}"
        self._cells = cells.values()

    def explains(self, error):
        """Whether an error is about a cell, which it quotes at its end, or about a column that is not there."""
        quoted = str(error).split(" ")[-1].strip("'").lower()
        return getattr(error, "obj", None) is self or any(quoted in cell.lower() for cell in self._cells)

    def fault(self, error):
        return ContentError(f"{self._place}: {error!r}")


def read_text(path):
    """Some editors and spreadsheets begin a text with a byte order mark."""
    try:
        return path.read_text(encoding="utf-8-sig")
    except UnicodeDecodeError:
        raise ContentError(f"{path}: this must be saved as UTF-8") from None


def read_table(path):
    """The rows of content/<path>, a text with tabs whose first line names the columns."""
    path = CONTENT / path
    columns, *rows = (line.split("\t") for line in read_text(path).splitlines())
    return [
        Row(path, number, dict(zip_longest(columns, row[: len(columns)], fillvalue="")))
        for number, row in enumerate(rows, 2)
        if any(row)
    ]
