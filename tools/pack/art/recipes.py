"""Lets a file in content/ stand for a picture that is drawn by code.

A .recipe file holds one line: the kind of picture and what it is of, such as "unit-body 2".
"""

from packer.picture import Picture
from packer.source import ContentError

PICTURE_SUFFIXES = (".svg", ".recipe")
KINDS = {}


def read_picture(path):
    """The picture in an .svg or .recipe file."""
    text = path.read_text()
    if path.suffix == ".svg":
        return Picture(path.stem, text)
    try:
        kind, *arguments = text.split()
        return Picture(path.stem, KINDS[kind](*arguments))
    except (KeyError, TypeError, ValueError) as error:
        raise ContentError(f"{path}: no such picture ({error!r}); the kinds are {', '.join(KINDS)}") from None
