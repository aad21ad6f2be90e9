"""What a step writes through."""

import hashlib
import io
import json
import zipfile
import zlib

from .cache import in_parallel, replace_file
from .source import ROOT, ContentError, read_text
from .webp import from_png

SETTINGS = ROOT / "settings" / "local.json"
BUNDLE_SET_VERSION = 1  # the tables' constant LATEST_BUNDLE_VERSION must say the same
PLATFORM = "Android"
BUNDLE_SET_FOLDER = f"host/ab/v{BUNDLE_SET_VERSION}"


def setting(path):
    """An entry of the local settings, such as "content.extension"."""
    try:
        value = json.loads(read_text(SETTINGS))
        for key in path.split("."):
            value = value[key]
    except json.JSONDecodeError as error:
        raise ContentError(f"{SETTINGS}:{error.lineno}: {error.msg}") from None
    except FileNotFoundError:
        raise ContentError(f"{SETTINGS} is missing") from None
    except (KeyError, TypeError):
        raise ContentError(f"{SETTINGS}: {path} is missing") from None
    return value


class Output:
    """Writes one step's files and remembers them, so that those it no longer makes can be removed."""

    def __init__(self, folder):
        self.folder = folder
        self.files = []
        self.bundles = []
        self._due = []
        self.extension = setting("content.extension")

    def file(self, path, data):
        """Writes bytes or a text to a path such as "host/terms.html"."""
        target = self.folder / path
        data = _as_bytes(data)
        if not target.exists() or target.read_bytes() != data:
            replace_file(target, data)
        self.files.append(str(path))

    def bundle(self, name, entries, first=False, extension=True):
        """Adds a bundle, to be written when the step has ended, and lists it in the manifest.

        `entries` maps file names to bytes or texts, in the order of the assets. Pictures may be PNG files: a bundle
        holds them as WebP. `first` makes the bundle part of the first download. A few kinds of bundle are asked for
        without the extension.
        """
        self._due.append((name + self.extension if extension else name, entries, first))

    def write_bundles(self):
        pictures = [data for _, entries, _ in self._due for name, data in entries.items() if name.endswith(".png")]
        smaller = dict(zip(pictures, in_parallel(from_png, pictures)))
        for full_name, entries, first in self._due:
            entries = {name.replace(".png", ".webp"): smaller.get(data, data) for name, data in entries.items()}
            data = self.unlisted_bundle(full_name, entries)
            self.bundles.append(
                {
                    "name": full_name,
                    "hash": hashlib.sha256(data).hexdigest()[:32],
                    "crc": zlib.crc32(data),
                    "size": len(data),
                    "first": first,
                }
            )

    def unlisted_bundle(self, full_name, entries):
        data = _stored_zip(entries)
        self.file(f"{BUNDLE_SET_FOLDER}/{PLATFORM}/{full_name}", data)
        return data


def _stored_zip(entries):
    buffer = io.BytesIO()
    with zipfile.ZipFile(buffer, "w") as archive:
        for name, data in entries.items():
            archive.writestr(zipfile.ZipInfo(name), _as_bytes(data))  # ZipInfo has a fixed date
    return buffer.getvalue()


def _as_bytes(data):
    return data.encode() if isinstance(data, str) else data
