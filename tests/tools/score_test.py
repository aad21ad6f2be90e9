"""What the synth reads in a score."""

import sys
import unittest
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parents[2] / "tools/pack"))

from synth.score import parse

WALTZ = ["beats 3", "chords C | F | G | C"]


class ScoreTest(unittest.TestCase):
    def test_a_track_keeps_to_its_bars_and_swells_in_each_stretch(self):
        score = parse("waltz", [*WALTZ, "drum 0.2>0.5 bars 1,3-4: A1:1 - ..."])
        notes = [(note.beat, round(note.level, 2)) for note in score.notes]
        self.assertEqual(notes, [(0, 0.2), (2, 0.4), (6, 0.2), (8, 0.3), (10, 0.4)])
        self.assertEqual(score.length, 12)

    def test_a_piece_with_two_instruments_in_a_track_is_played_twice(self):
        score = parse("waltz", [*WALTZ, "flute/- 1 bars 4: C5:3 |", "harp 1 from C4 bars 1: 3:3"])
        notes = [(note.instrument, note.beat, note.pitch) for note in score.notes]
        self.assertEqual(notes, [("flute", 9, 72), ("harp", 0, 67), ("harp", 12, 67)])

    def test_a_held_accompaniment_moves_with_the_chords(self):
        score = parse("march", ["chords C G", "bass 1 from C3: R:4 |"])
        self.assertEqual([(note.beat, note.length, note.pitch) for note in score.notes], [(0, 2, 48), (2, 2, 55)])

    def test_a_mistake_names_the_sound_and_the_line(self):
        for line, fault in {
            "drum 1 bars 4-5: A1:3": "only 4 bars",
            "drum 1: A1:2 | A1:1": "a bar line stands at beat 2",
            "tuba 1: C2:1": "no instrument",
            "tuba C2:1": "'tuba C2:1'",
            "drum 1: H2:1": "no note 'H2'",
            "chords Cmin": "no chord 'Cmin'",
            "tempo 0": "above 0",
        }.items():
            with self.subTest(line), self.assertRaisesRegex(ValueError, f"sound waltz.*{fault}"):
                parse("waltz", [*WALTZ, line])


if __name__ == "__main__":
    unittest.main()
