"""The sounds: those that ship with the game, the bundles that the sound table names, and the units' voices."""

from collections import defaultdict

from packer import sheets
from packer.cache import in_parallel
from packer.source import ContentError
from synth import library, voices

INPUTS = [*sheets.INPUTS, *library.INPUTS, "tools/pack/art/people.py"]

# What the title needs before anything was downloaded.
BUILT_IN = ["Bgm/tm_001", "Se/SE_065", "Se/SE_066", "Se/SE_074", "Se/se_n006"]
TITLE_CALLERS = ["ale", "cat", "liz", "mir", "ter", "thi"]

BUNDLE_PREFIXES = {
    "BGM": "sound/bgm/",
    "COMMON_SE": "sound/se",
    "BATTLE_SE": "sound/seskillcommon/",
    "SKILL_SE": "sound/seskill/",
    "SUMMON_SE": "sound/sesummon/",
    "VOICE": "sound/voice/",
}


def build(pack):
    for path, sound in zip(BUILT_IN, in_parallel(library.sound, [path.split("/")[1] for path in BUILT_IN])):
        pack.file(f"resources/Sound/{path}.ogg", sound)
    for unit in TITLE_CALLERS:
        pack.file(f"resources/Sound/Voice/TitleCall/{voices.title_call_asset(unit)}.ogg", _voice(unit, "title_call"))
    _pack_table(pack)
    for unit in voices.units():
        _pack_voice(pack, unit)


def _pack_table(pack):
    rows = sheets.rows("SoundData")
    for row in rows:
        if row.asset_name not in library.names():
            raise ContentError(f'{row}: content/sounds has no sound "{row.asset_name}"')
    names = sorted({row.asset_name for row in rows})
    sounds = dict(zip(names, in_parallel(library.sound, names)))
    bundles = defaultdict(dict)
    for row in rows:
        bundles[BUNDLE_PREFIXES[row.type] + row.bundle_name][row.asset_name + ".ogg"] = sounds[row.asset_name]
    for name, entries in bundles.items():
        # The table's names have the extension already.
        pack.bundle(name, entries, first=True, extension=False)


def _pack_voice(pack, unit):
    pack.bundle(f"sound/voice/{unit}", {f"{mood}.ogg": _voice(unit, mood) for mood in voices.LINES_OF_MOOD})
    # The game finds a unit's first line by rule, in a bundle without extension.
    pack.bundle(
        f"sound/voice/{unit}", {f"{voices.title_call_asset(unit)}.ogg": _voice(unit, "title_call")}, extension=False
    )


def _voice(unit, mood):
    return library.sound(mood, *voices.voice(unit))
