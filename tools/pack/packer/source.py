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


def read_table(path):
    """The rows of content/<path>, a text with tabs whose first line names the columns. Columns are attributes."""
    columns, *rows = (line.split("\t") for line in (CONTENT / path).read_text().splitlines() if line)
    return [SimpleNamespace(**dict(zip_longest(columns, row[: len(columns)], fillvalue=""))) for row in rows]
