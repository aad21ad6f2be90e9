"""The sounds of content/sounds by name, each played once and then kept in the cache."""

import functools
import re

from packer.cache import cached
from packer.source import ContentError, files, read_text

from . import render, score

SCORES = "content/sounds/*.score"
CODE = "tools/pack/synth/*.py"
INPUTS = [SCORES, CODE]


def sound(name, voice="chime", transpose=0):
    """An Ogg Vorbis file. The voice is the instrument that plays the tracks of this name."""
    if name not in names():
        raise ContentError(f"content/sounds has no sound called {name}")
    lines = [re.sub("^voice ", f"{voice} ", line) for line in _sources()[name]]
    lines += [f"transpose {transpose}"] if transpose else []
    try:
        return cached([_code(), *lines], lambda: render.encode(render.render(score.parse(name, lines))))
    except ValueError as error:
        raise ContentError(error) from None


def names():
    return _sources().keys()


@functools.cache
def _sources():
    try:
        return score.read_sources({path: read_text(path) for path in files(SCORES)})
    except ValueError as error:
        raise ContentError(error) from None


@functools.cache
def _code():
    return b"".join(path.read_bytes() for path in files(CODE))
