"""The manifest and the five small bundles that describe the whole bundle set."""

from .output import BUNDLE_SET_VERSION, PLATFORM
from .source import ContentError


def write_index(pack, bundles):
    bundles = sorted(bundles, key=lambda bundle: bundle["name"])
    for one, following in zip(bundles, bundles[1:]):
        if one["name"] == following["name"]:
            raise ContentError(f"the bundle {one['name']} is made twice")
    first = [bundle for bundle in bundles if bundle["first"]]

    manifest = _lines(f"{bundle['hash']} {bundle['name']}" for bundle in bundles)
    pack.unlisted_bundle(PLATFORM, {"assetbundlemanifest.txt": manifest})
    texts = {
        "crc": _lines(bundle["crc"] for bundle in bundles),
        "version": str(BUNDLE_SET_VERSION),
        "file_list_first": _lines(bundle["name"] for bundle in first),
        "download_size_first": str(sum(bundle["size"] for bundle in first)),
        "download_size_all": str(sum(bundle["size"] for bundle in bundles)),
    }
    for name, text in texts.items():
        pack.unlisted_bundle(name + pack.extension, {f"{name}.txt": text})


def _lines(values):
    return "".join(f"{value}\n" for value in values)
