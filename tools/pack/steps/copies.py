"""Everything that is used as it stands: templates and texts, the server's pages and replies, the settings."""

from art.recipes import PICTURE_SUFFIXES
from packer.output import SETTINGS
from packer.source import CONTENT, files

INPUTS = ["content/resources/**/*", "content/host/**/*", "content/replies/**/*"]


def build(pack):
    pack.file("settings.json", SETTINGS.read_bytes())
    for path in files(*INPUTS):
        target = path.relative_to(CONTENT)
        if target.parts[0] != "resources" or path.suffix not in PICTURE_SUFFIXES:
            pack.file(target, path.read_bytes())
