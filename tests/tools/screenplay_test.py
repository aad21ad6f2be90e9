"""What the pack makes of a story's text, and what it refuses."""

import sys
import tempfile
import unittest
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parents[2] / "tools/pack"))

from packer.screenplay import Person, Stock, compile_all
from packer.source import ContentError

STOCK = Stock(
    cast={
        "リザ": Person("liz_001", ("通常", "笑い"), True),
        "雲羊": Person("mob_sheep", ("通常",), False),
        "星": Person("sta_001", (), True, "mob_lamp"),
    },
    backgrounds={"village"},
    music={"Evening"},
    sounds={"Hit"},
    items={"star"},
)


class ScreenplayTest(unittest.TestCase):
    def compile(self, *lines):
        path = Path(self.enterContext(tempfile.TemporaryDirectory())) / "tale.story"
        path.write_text("\n".join(lines), encoding="utf-8")
        return compile_all([path], STOCK)["tale"]

    def test_a_line_keeps_the_last_face_and_its_speaker_stays_to_the_end(self):
        rows = self.compile("enter リザ center 笑い &", "*talk", "リザ 2「{灯|ひ}よ。/ね」", "end")
        self.assertEqual(rows[1]["NoWait"], "true")
        line = {"Arg1": "リザ", "Arg2": "liz_001", "Arg3": "笑い", "Arg8": "2", "Arg9": "<ruby=ひ>灯</ruby>よ。\nね"}
        self.assertEqual(rows[2], {"Label": "talk", **line})
        self.assertEqual([row["Command"] for row in rows[-2:]], ["End", "Character"])

    def test_a_voice_from_off_the_stage_shows_its_other_face(self):
        rows = self.compile("星「ねえ」", "show 星 center", "星「ここよ」", "end")
        self.assertEqual([rows[0]["Arg2"], rows[2]["Arg2"]], ["mob_lamp", "sta_001"])

    def test_who_leaves_after_another_has_spoken_leaves_dimmed(self):
        for other in ("", "雲羊", "星"):
            rows = self.compile("enter リザ center", "リザ「ええ」", f"{other}「ねえ」", "leave リザ", "end")
            self.assertEqual(rows[4]["Arg3"], "灰" if other else "通常", other)

    def test_a_mistake_is_named_with_file_and_line(self):
        mistakes = {
            "dance": 'unknown command "dance"',
            "jump tale nowhere": 'no label "nowhere"',
            "jump saga start": 'saga has no label "start"',
            "テリー「やあ」": 'unknown character "テリー"',
            "雲羊 笑い「メェ」": 'unknown face "笑い"',
            "bg moon": 'unknown background "moon"',
            "bgm Hit": 'unknown music "Hit"',
            "se Evening": 'unknown sound "Evening"',
            "popup moon": 'unknown item "moon"',
            "wait soon": "no number",
            "wait": "takes",
            "leave リザ": "not on the stage",
            "whiteout": "no line may come before",
            f"「{'あ' * 21}」": "20 letters",
        }
        for line, message in mistakes.items():
            with self.subTest(line), self.assertRaisesRegex(ContentError, f"tale.story:2: .*{message}"):
                self.compile("「はじめ」", line, "end")
        with self.assertRaisesRegex(ContentError, 'tale.story:1: .*no "end"'):
            self.compile("「はじめ」")


if __name__ == "__main__":
    unittest.main()
