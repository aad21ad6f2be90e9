"""The stories: a bundle of scripts for each group of scenarios, and the faces and things that they show."""

import json
from collections import defaultdict

import art
from art import people, places
from art.draw import document, embed
from art.recipes import cook
from packer import sheets
from packer.picture import Picture, write_picture_bundles
from packer.screenplay import FACES, Person, Stock, compile_all
from packer.source import CONTENT, ContentError, files, read_table

SCRIPTS = "content/story/*/*.story"
INPUTS = ["content/story/**/*", *sheets.INPUTS, *art.INPUTS]

FACE_PIXELS = 256
MOB_FACE_PIXELS = 200
GUIDE = "liz_001"  # speaks the tutorial, where her face is all that shows


def build(pack):
    characters, mobs, items = (
        sheets.rows("AdvCharacterData"),
        read_table("story/mobs.tsv"),
        read_table("story/items.tsv"),
    )
    _write_scripts(pack, _stock(characters, mobs, items))

    faces = {row.key: _faces(row) for row in characters if row.facial_exp == "1"}
    faces |= {row.key: {f"f_{row.key}_001": _mob_face(row)} for row in mobs}
    write_picture_bundles(pack, {f"image/adv_face/{key}": faces[key] for key in faces}, first=False, extension=False)
    things = {f"image/adv_item/{row.key}": {row.key: cook(row.recipe, row)} for row in items}
    write_picture_bundles(pack, things, first=False)


def _stock(characters, mobs, items):
    sounds = sheets.rows("SoundData")
    faces = {row.name: row.key for row in mobs}
    cast = {name: Person(key, ("通常",), False) for name, key in faces.items()}
    for row in characters:
        expressions = tuple(FACES) if row.facial_exp == "1" else ()
        cast[row.name] = Person(row.key, expressions, True, faces.get(row.name, ""))
    return Stock(
        cast=cast,
        backgrounds=set(places.PLACES),
        music={row.key for row in sounds if row.type == "BGM"},
        sounds={row.key for row in sounds if row.type != "BGM"},
        items={row.key for row in items},
    )


def _write_scripts(pack, stock):
    scripts = compile_all(files(SCRIPTS), stock)
    bundles = defaultdict(dict)
    for row in sheets.rows("ScenarioData"):
        if row.key not in scripts:
            raise ContentError(
                f"{CONTENT / 'story' / row.group / row.key}.story: ScenarioData names it, but it is missing"
            )
        bundles[f"adv/story/{row.group}"][f"{row.key}.json"] = json.dumps(scripts[row.key], ensure_ascii=False)
    for name, entries in bundles.items():
        pack.bundle(name, entries, first=True)


def _faces(row):
    """Each is a piece of the standing picture that it will lie on, pixel for pixel, or what differs there."""
    corner = float(row.face_xpos), -float(row.face_ypos)
    draw = people.body if row.key == GUIDE else people.face
    return {
        f"f_{row.key}_{code}": _cut(draw(row.asset_name, expression), *corner)
        for code, expression in people.EXPRESSIONS.items()
    }


def _cut(body, left, top):
    return document(FACE_PIXELS, FACE_PIXELS, embed(body, -left, -top, people.BODY_DENSITY), density=1)


def _mob_face(row):
    svg = cook(row.recipe, row)
    scale = MOB_FACE_PIXELS / max(Picture(row.key, svg).size)
    return document(MOB_FACE_PIXELS, MOB_FACE_PIXELS, embed(svg, scale=scale), density=1)
