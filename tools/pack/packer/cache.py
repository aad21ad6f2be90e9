"""Slow results, kept by the hash of what they were made from and shared by all checkouts of a user."""

import contextlib
import hashlib
import os
import threading
import time
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

FOLDER = Path(os.environ.get("XDG_CACHE_HOME") or Path.home() / ".cache") / "tandem" / "pack"
SECONDS_KEPT = 30 * 24 * 60 * 60  # after the last use


def cached(key, make):
    """The bytes that make() returns. The key is a list of everything they depend on: bytes, texts, numbers."""
    path = FOLDER / _digest(key)
    if path.exists() and (data := path.read_bytes()):  # a power cut could leave it empty, before files were flushed
        return data
    data = make()
    replace_file(path, data)
    return data


def remove_unused():
    for file in FOLDER.glob("*"):
        with contextlib.suppress(FileNotFoundError):  # another checkout may be packing
            if file.stat().st_atime < time.time() - SECONDS_KEPT:
                file.unlink()


def in_parallel(function, items):
    """Like map, on three threads as long as the function spends its time in another program or a library.

    The other steps keep the other processors busy; more threads would only hold more pictures at a time."""
    with ThreadPoolExecutor(3) as pool:
        return list(pool.map(function, items))


def replace_file(path, data):
    """Whoever reads the file meanwhile, or after a power cut, sees the old content or the new, never a part."""
    path.parent.mkdir(parents=True, exist_ok=True)
    draft = path.with_name(f".{path.name}.{os.getpid()}.{threading.get_ident()}")
    with open(draft, "wb") as file:
        file.write(data)
        file.flush()
        os.fsync(file.fileno())
    draft.replace(path)


def _digest(key):
    digest = hashlib.sha256()
    for part in key:
        digest.update(hashlib.sha256(part if isinstance(part, bytes) else str(part).encode()).digest())
    return digest.hexdigest()
