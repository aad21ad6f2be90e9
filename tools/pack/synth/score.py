"""Reads score files into notes. A mistake raises ValueError with the sound and the line."""
import itertools
import re
from dataclasses import dataclass, field, replace

from .instruments import INSTRUMENTS

STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
# A maj7 leaves its root to the bass: a semitone from the seventh, it would only rub.
CHORD_KINDS = {
    "": (0, 4, 7),
    "m": (0, 3, 7),
    "7": (0, 4, 7, 10),
    "m7": (0, 3, 7, 10),
    "maj7": (4, 7, 11),
    "sus": (0, 5, 7),
}
SETTINGS = {"tempo": 60.0, "beats": 4.0, "transpose": 0.0, "room": 0.12, "peak": -12.0, "loop": 0.0, "stereo": 0.0}
PITCH_NAME = r"([A-G])([#b]?)"
TRACK = re.compile(r"([\w/-]+) +([\d.>]+)(?: +pan +(\S+))?(?: +from +(\S+))?(?: +bars +(\S+))? *: (.*)")


@dataclass
class Note:
    instrument: str  # while a score is read, one for each time through: "horn/flute"
    beat: float
    length: float
    pitch: int  # in semitones; middle C is 60
    last_pitch: int
    level: float
    pan: float


@dataclass
class Score:
    settings: dict = field(default_factory=lambda: dict(SETTINGS))
    bars: list = field(default_factory=list)  # the names of each bar's chords
    notes: list = field(default_factory=list)
    length: float = 0  # in beats


class Line(str):
    """It knows its place, which a mistake in it names."""

    place = ""

    def __new__(cls, text, place):
        line = super().__new__(cls, text)
        line.place = place
        return line


def read_sources(texts):
    """The lines of every sound, by name, with "like" lines replaced by what they name. `texts` has them by their file."""
    sources = {}
    for file, text in texts.items():
        lines = None
        for number, line in enumerate(text.splitlines(), 1):
            place = f"{file}:{number}"
            if line.startswith("["):
                if line.strip("[]") in sources:
                    raise ValueError(f"{place}: there is another sound {line}")
                lines = sources[line.strip("[]")] = []
            elif not line.strip() or line.startswith("#"):
                continue
            elif lines is None:
                raise ValueError(f"{place}: a sound begins with its name in brackets")
            elif line.startswith(" "):
                lines[-1] = Line(f"{lines[-1]} {line.strip()}", lines[-1].place)
            elif line.startswith("like "):
                if line[5:].strip() not in sources:
                    raise ValueError(f"{place}: there is no sound{line[4:]} above")
                lines += sources[line[5:].strip()]
            else:
                lines.append(Line(line, place))
    return sources


def parse(name, lines):
    score, line = Score(), ""
    try:
        for line in lines:
            _parse_line(score, line)
        if not score.notes:
            raise ValueError("it has no notes")
    except (ValueError, IndexError) as error:
        raise ValueError(f"{getattr(line, 'place', '')}: sound {name}, at '{line[:40]}': {error}") from error
    _repeat(score)
    return score


def _repeat(score):
    """Plays the piece as often as a track has instruments."""
    players = [note.instrument.split("/") for note in score.notes]
    times = max(map(len, players))
    notes = [
        replace(note, instrument=names[time % len(names)], beat=note.beat + time * score.length)
        for time in range(times)
        for note, names in zip(score.notes, players)
    ]
    score.notes = [note for note in notes if note.instrument != "-"]
    score.length *= times


def _parse_line(score, line):
    if line.startswith("chords "):
        score.bars = [bar.split() for bar in line.removeprefix("chords ").split("|")]
        for chord in itertools.chain(*score.bars):
            _read_chord(chord)
        score.length = len(score.bars) * score.settings["beats"]
    elif ":" in line:
        if not (track := TRACK.fullmatch(line)):
            raise ValueError("a track is an instrument, its loudness, a colon and notes")
        _parse_track(score, *track.groups())
    else:
        for setting in line.split(","):
            key, *value = setting.split()
            if key not in SETTINGS:
                raise ValueError(f"no setting '{key}'")
            score.settings[key] = float(value[0]) if value else 1.0
            if key in ("tempo", "beats") and score.settings[key] <= 0:
                raise ValueError(f"the {key} must be above 0")


def _parse_track(score, instrument, level, pan, lowest, bars, text):
    for name in instrument.split("/"):
        if name not in {"-", *INSTRUMENTS}:
            raise ValueError(f"no instrument '{name}'")
    levels = [float(part) for part in level.split(">")]
    for first, end in _stretches(score, bars):
        notes, reached = _read_notes(score, lowest, text.split(), first, end)
        for beat, length, pitch, last_pitch in notes:
            swell = (levels[-1] - levels[0]) * (beat - first) / (reached - first)
            score.notes.append(Note(instrument, beat, length, pitch, last_pitch, levels[0] + swell, float(pan or 0)))
        score.length = max(score.length, reached)


def _stretches(score, bars):
    """The beats between which a track plays: "1-4,8" are the first four bars and the eighth."""
    if not bars:
        return [(0.0, score.length)]
    ends = [[int(bar) for bar in stretch.split("-")] for stretch in bars.split(",")]
    if max(end[-1] for end in ends) > len(score.bars):
        raise ValueError(f"the piece has only {len(score.bars)} bars")
    return [((end[0] - 1) * score.settings["beats"], end[-1] * score.settings["beats"]) for end in ends]


def _read_notes(score, lowest, words, beat, end):
    """Beat, length, and first and last pitch of each note, and the beat that was reached."""
    notes, length = [], 1.0
    repeats = words[-1] == "..."
    for word in itertools.cycle(words[:-1]) if repeats else words:
        if repeats and beat > end - 1e-6:
            break
        if word == "|":
            _check_bar_line(score, beat)
            continue
        names, _, new_length = word.partition(":")
        length = float(new_length or length)
        held = _between_chords(score, beat, beat + length) if lowest else [beat, beat + length]
        for name in names.split("+") if names != "-" else []:
            for start, stop in itertools.pairwise(held):
                glide = [_pitch(score, part, start, lowest) for part in name.split(">")]
                notes.append((start, stop - start, glide[0], glide[-1]))
        beat += length
    return notes, beat


def _between_chords(score, first, last):
    """The first and the last beat, and those between them at which the chord changes."""
    changes = [
        (bar + number / len(chords)) * score.settings["beats"]
        for bar, chords in enumerate(score.bars)
        for number in range(len(chords))
    ]
    return [first, *(beat for beat in changes if first + 1e-6 < beat < last - 1e-6), last]


def _check_bar_line(score, beat):
    bars = beat / score.settings["beats"]
    if abs(bars - round(bars)) > 1e-6:
        raise ValueError(f"a bar line stands at beat {beat}")


def _step(letter, accidental):
    return STEPS[letter] + {"": 0, "#": 1, "b": -1}[accidental]


def _pitch(score, name, beat, lowest):
    if named := re.fullmatch(PITCH_NAME + r"(\d)", name):
        return _step(named[1], named[2]) + 12 * (int(named[3]) + 1)
    if not lowest:
        raise ValueError(f"no note '{name}'")
    root, steps = _chord_at(score, beat)
    floor = _pitch(score, lowest, beat, None)
    if name in ("R", "V"):
        return floor + (root + (7 if name == "V" else 0) - floor) % 12
    return [pitch for pitch in range(floor, floor + 48) if (pitch - root) % 12 in steps][int(name) - 1]


def _chord_at(score, beat):
    bar, within = divmod(beat / score.settings["beats"] + 1e-6, 1)
    chords = score.bars[int(bar)]
    return _read_chord(chords[int(within * len(chords))])


def _read_chord(name):
    chord = re.fullmatch(PITCH_NAME + "(.*)", name)
    if not chord or chord[3] not in CHORD_KINDS:
        raise ValueError(f"no chord '{name}'")
    return _step(chord[1], chord[2]), CHORD_KINDS[chord[3]]
