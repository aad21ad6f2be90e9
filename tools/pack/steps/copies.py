"""Everything that is used as it stands: templates and texts, the server's pages and replies, the settings."""

import json
import re
from pathlib import Path

from art.recipes import PICTURE_SUFFIXES
from packer.output import SETTINGS
from packer.source import CONTENT, ContentError, files, read_text

INPUTS = ["content/resources/**/*", "content/host/**/*", "content/replies/**/*"]
TEXT_OR_COMMENT = r'("(?:\\.|[^"\\])*")|//.*'


def build(pack):
    pack.file("settings.json", SETTINGS.read_bytes())
    for path in files(*INPUTS):
        target = path.relative_to(CONTENT)
        if target.parts[0] != "resources" or path.suffix not in PICTURE_SUFFIXES:
            pack.file(target, READERS.get(path.suffix, Path.read_bytes)(path))


def _read_json(path):
    """The server would read it only when a player asks for it."""
    text = read_text(path)
    try:
        json.loads(re.sub(TEXT_OR_COMMENT, lambda found: found[1] or "", text))
    except json.JSONDecodeError as error:
        raise ContentError(f"{path}:{error.lineno}: {error.msg}") from None
    return text


READERS = {".json": _read_json, ".xml": read_text}
