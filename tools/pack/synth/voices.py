"""The units' voices. Every numbered line is one of a few moods; who says it is told by the instrument and the pitch."""

import functools

from art import people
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
INSTRUMENTS = {
    "Warrior": "marimba",
    "Knight": "horn",
    "Archer": "harp",
    "Mage": "chime",
    "Healer": "drop",
    "Supporter": "wood",
}
# Fourths and fifths around the written key, which stay in tune with the other effects.
CHILD, MIDDLING, TALL = (7, 12), (0, 5, 7), (-7, -5, 0)
# Bosses of the stories that speak in battle (`CharaId2EnemyId2`).
SPEAKING_FOES = {"bel_001", "ech_001", "god_001", "hal_001", "luc_001"}


def units():
    return sorted({row.identification_name for row in sheets.rows("UnitListData")} | SPEAKING_FOES)


def voice(unit):
    """The instrument and how far it is transposed. `unit` is an identification name such as "ale_001"; all forms of a
    character sound alike."""
    person = _first_forms().get(unit.split("_")[0])
    if not person:
        return "bell", TALL[0]  # a foe
    height = people.height(person.id)
    pitches = CHILD if height < 150 else MIDDLING if height < 165 else TALL
    return INSTRUMENTS[person.job], pitches[int(person.id) % len(pitches)]


@functools.cache
def _first_forms():
    return {row.identification_name.split("_")[0]: row for row in reversed(sheets.rows("UnitListData"))}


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
