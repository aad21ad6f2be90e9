"""The units' voices. Every numbered line is one of a few moods, and every unit has them at a pitch of its own."""

import zlib

from packer import sheets

TITLE_CALL = 1
LINES_OF_MOOD = {
    "title_call": [TITLE_CALL],
    "greeting": [2, 3, 20, 22, 23],
    "cheer": [4, 21, 24, 25, 26],
    "effort": [5, 6, 7, 8, 17, 18, 19, 27, 28, 29, 30],
    "hurt": [9],
    "weary": [10, 11],
    "murmur": [12, 13, 14, 15, 16],
}
# Fourths and fifths around the written key, which stay in tune with the other effects.
TRANSPOSITIONS = [-7, -5, 0, 5, 7]
# Bosses of the stories that speak in battle (`CharaId2EnemyId2`).
SPEAKING_FOES = {"bel_001", "ech_001", "god_001", "hal_001", "luc_001"}


def units():
    return sorted({row.identification_name for row in sheets.rows("UnitListData")} | SPEAKING_FOES)


def transposition(unit):
    """`unit` is an identification name such as "ale_001"; all forms of a character sound alike."""
    return TRANSPOSITIONS[zlib.crc32(unit.split("_")[0].encode()) % len(TRANSPOSITIONS)]


def title_call_asset(unit):
    return f"vb_{unit.split('_')[0]}_{TITLE_CALL:04}"


def rows(extension):
    """Their rows of the sound table."""
    return [
        {"key": f"Voice_Battle_{unit}_{line:04}", "type": "VOICE", "bundle_name": unit + extension, "asset_name": mood}
        for unit in units()
        for mood, lines in LINES_OF_MOOD.items()
        for line in lines
    ]
