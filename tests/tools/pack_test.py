"""Runs tools/pack on a small project of each test's own."""

import io
import os
import shutil
import signal
import struct
import subprocess
import sys
import tempfile
import time
import unittest
import zipfile
import zlib
from pathlib import Path

from PIL import Image, ImageChops

ROOT = Path(__file__).resolve().parents[2]
sys.path.insert(0, str(ROOT / "tools/pack"))
from art import goods, lambs, people, weapons
from art.bending import bent
from art.palette import GOLD
from packer import raster

STEPS = {"__init__.py", "bundles.py", "copies.py", "sprites.py"}  # the others need the whole sample game
POEMS = """
from packer import sheets

INPUTS = sheets.INPUTS

def build(pack):
    for row in sheets.rows("Poems") if "Poems" in sheets.workbooks() else []:
        int(row.lines)
"""
BUNDLES = "host/ab/v1/Android"
PATIENCE = 60  # seconds

BOLT_BY_ANOTHER_PROGRAM = """<!DOCTYPE svg [<!ENTITY svg "http://www.w3.org/2000/svg">]>
<svg xmlns="&svg;" xmlns:xlink="http://www.w3.org/1999/xlink" xmlns:program="program" version="1.1" id="Layer_1"
  width="4px" height="4px" viewBox="10 10 2 2" fill="none"><program:view zoom="2"/>
  <style>.st0, .st1 { fill: url('#paint'); } /* the coat */ .st1 { stroke: none; }</style>
  <linearGradient id="colours"><stop style="stop-color:rgb(100%, 0%, 0%)"/></linearGradient>
  <linearGradient id="paint" xlink:href="#colours"/><path d="M0 0h90v90z"/>
  <rect class="st0" x="10" y="10" width="2" height="1"/></svg>"""

BENDABLE = """<svg xmlns="http://www.w3.org/2000/svg" width="90" height="90"><g transform="rotate(8 45 45)">
  <path d="M9 9h20V20l-9 9-11-4zM40 9q9 0 9 9t9 9C70 27 70 9 58 9S50 3 40 9M10 40a12 6 30 1 0 20 1 9 9 0 01 9 9L10 60Z"/>
  <g transform="translate(90 5) scale(-1 1)"><clipPath id="hole"><rect x="4" y="40" width="20" height="9"/></clipPath>
  <g clip-path="url(#hole)"><ellipse cx="14" cy="44" rx="9" ry="7"/></g></g></g>
  <circle cx="9" cy="80" r="3" transform="matrix(1 0 .2 1 0 0)"/></svg>"""


def square(paint):
    return f'<svg xmlns="http://www.w3.org/2000/svg" width="4" height="4"><rect width="4" height="2" {paint}/></svg>'


class PackTest(unittest.TestCase):
    def setUp(self):
        self.root = Path(self.enterContext(tempfile.TemporaryDirectory()))
        self.out = self.root / "out"
        for folder in ("tools/pack", "settings", "content/art"):
            shutil.copytree(ROOT / folder, self.root / folder)
        for step in (self.root / "tools/pack/steps").glob("*.py"):
            if step.name not in STEPS:
                step.unlink()
        self.write("resources/ui/dot.svg", square('fill="#FF0000"'))
        self.write("resources/Prefab/Page.xml", "<Object/>")
        self.write("bundles/poem/one/words.txt", "one")
        self.write("bundles/poem/two/words.txt", "two")
        self.pack()

    def write(self, path, text):
        file = self.root / "content" / path
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(text)
        return file

    def pack(self, succeeds=True, **variables):
        command = [self.root / "tools/pack/pack", "--out", self.out]
        environment = os.environ | {"XDG_CACHE_HOME": str(self.root / "cache")} | variables
        result = subprocess.run(command, env=environment, capture_output=True, text=True)
        self.assertEqual(result.returncode == 0, succeeds, result.stderr)
        return result.stderr

    def files_written_by_a_pack(self):
        for path in self.out.rglob("*"):
            os.utime(path, (0, 0))
        self.pack()
        written = (path for path in self.out.rglob("[!.]*") if path.is_file() and path.stat().st_mtime)
        return {str(path.relative_to(self.out)) for path in written}

    def lines_of(self, bundle):
        with zipfile.ZipFile(self.out / BUNDLES / bundle) as archive:
            return archive.read(archive.namelist()[0]).decode().splitlines()

    def test_only_what_changed_is_packed_again(self):
        self.assertEqual(self.files_written_by_a_pack(), set())

        sprite = self.out / "resources/ui/dot.sprite"
        sprite.write_text("its step has no reason to run")
        self.write("bundles/poem/two/words.txt", "owt")
        changed = {f"{BUNDLES}/{name}" for name in ("poem/two.bundle", "Android", "crc.bundle")}
        self.assertEqual(self.files_written_by_a_pack(), changed)

    def test_kept_results_go_a_month_after_their_last_use(self):
        used, unused = (self.root / "cache/tandem/pack" / name for name in ("used", "unused"))
        used.touch()
        unused.touch()
        os.utime(unused, (time.time() - 31 * 86400,) * 2)
        self.write("bundles/poem/two/words.txt", "owt")
        self.pack()
        self.assertEqual((used.exists(), unused.exists()), (True, False))

    def test_the_lists_describe_the_bundles_on_disk(self):
        names = [line.split()[1] for line in self.lines_of("Android")]
        files = [(self.out / BUNDLES / name).read_bytes() for name in names]

        self.assertEqual(names, ["poem/one.bundle", "poem/two.bundle"])
        self.assertEqual(self.lines_of("crc.bundle"), [str(zlib.crc32(file)) for file in files])
        self.assertEqual(self.lines_of("download_size_all.bundle"), [str(sum(map(len, files)))])

    def test_files_go_with_their_sources_even_across_a_failed_pack(self):
        passing = self.write("resources/Prefab/Passing.xml", "<Object/>")
        broken = self.write("resources/ui/broken.svg", "<svg>")
        self.pack(succeeds=False)
        for source in (passing, broken, self.root / "content/bundles/poem/one/words.txt"):
            source.unlink()
        self.pack()

        self.assertFalse((self.out / "resources/Prefab/Passing.xml").exists())
        self.assertFalse((self.out / BUNDLES / "poem/one.bundle").exists())
        self.assertEqual(self.lines_of("file_list_first.bundle"), ["poem/two.bundle"])

    def test_a_fault_in_the_content_names_its_file_until_it_is_mended(self):
        faults = {
            "resources/ui/unclosed.svg": '<svg width="4" height="4"><g></svg>',
            "resources/ui/elastic.svg": '<svg width="100%" height="4"/>',
            "resources/ui/linked.svg": '<svg width="4" height="4"><image href="photo.png"/></svg>',
            "bundles/poem/one/unknown.recipe": "dragon 7",
            "replies/poem/get.json": '[\n1, // "one"\n,2]',
            "tables/words/Poems.tsv": "id\tlines\n1\t3\n\n2\tthree",
            "tables/words/Commas.tsv": '"id","lines"\n',
            "tables/words/Blanks.tsv": "id\tlines\n1 3\n",
            "tables/words/Unclosed.tsv": 'id\tlines\n1\t"three\n',
        }
        (self.root / "tools/pack/steps/poems.py").write_text(POEMS)
        for path, text in faults.items():
            with self.subTest(path):
                file = self.write(path, text)
                for _ in range(2):
                    self.assertRegex(self.pack(succeeds=False), f"^pack: .*{path}(:[1-4])?: ")
                file.unlink()

    def test_a_fault_in_the_settings_names_its_place(self):
        settings = self.root / "settings/local.json"
        for text, place in ('{"api": {\n"url": ""}\n"content": {}}', "3: "), ('{"api": {}}', " content.extension "):
            settings.write_text(text)
            self.assertRegex(self.pack(succeeds=False), f"^pack: settings/local.json:{place}")
        settings.unlink()
        self.assertRegex(self.pack(succeeds=False), "^pack: settings/local.json is missing$")

    def test_a_missing_table_is_named(self):
        step = POEMS.replace(' if "Poems" in sheets.workbooks() else []', "")
        (self.root / "tools/pack/steps/poems.py").write_text(step)
        self.assertRegex(self.pack(succeeds=False), "^pack: content/tables: there is no Poems$")

    def test_a_table_may_come_from_a_spreadsheet(self):
        (self.root / "tools/pack/steps/poems.py").write_text(POEMS)
        self.write(
            "tables/words/Poems.tsv", '\ufeff"id"\tlines\tname\t\t\r\n1\t3\t"say ""1/2""\nor 3-1"\t\t\r\n\t\t\t\t\r\n'
        )

        self.pack()

    def test_a_fault_in_a_step_is_not_blamed_on_a_row(self):
        self.write("tables/words/Poems.tsv", "id\tlines\n1\t3\n")
        (self.root / "tools/pack/steps/poems.py").write_text(POEMS + "    {}['rhyme']\n")

        self.assertIn('steps/poems.py", line', self.pack(succeeds=False))

    def test_its_steps_end_with_it(self):
        endless = "import time\nINPUTS = []\ndef build(pack):\n    print('begun', flush=True)\n    time.sleep(3600)\n"
        (self.root / "tools/pack/steps/endless.py").write_text(endless)
        command = [self.root / "tools/pack/pack", "--out", self.out]
        for case, end, number in ("Ctrl-C", os.killpg, signal.SIGINT), ("kill", os.kill, signal.SIGTERM):
            with self.subTest(case):
                pack = subprocess.Popen(command, stdout=subprocess.PIPE, start_new_session=True)
                pack.stdout.readline()
                end(pack.pid, number)
                try:
                    pack.communicate(timeout=PATIENCE)  # as long as anyone could still write
                except subprocess.TimeoutExpired:
                    os.killpg(pack.pid, signal.SIGKILL)
                    raise

    def test_names_and_texts_are_read_in_any_locale(self):
        self.write("bundles/image/word/半分.recipe", "caption AP半分")
        self.pack(LC_ALL="C", PYTHONUTF8="0")

        with zipfile.ZipFile(self.out / BUNDLES / "image/word.bundle") as archive:
            self.assertEqual(archive.namelist(), ["半分.webp"])

    def test_a_drawing_follows_the_interface_piece_that_it_uses(self):
        self.write("resources/ui/ap.svg", square('fill="#FF0000"'))
        self.write("bundles/image/luck/bolt.recipe", "thing bolt wind")
        self.pack()
        self.write("resources/ui/ap.svg", square('fill="#00FF00"'))

        self.assertIn(f"{BUNDLES}/image/luck.bundle", self.files_written_by_a_pack())

    def test_a_drawing_takes_its_pieces_as_other_programs_save_them(self):
        self.write("resources/ui/ap.svg", square('fill="#FF0000"'))
        self.write("bundles/image/luck/bolt.recipe", "thing bolt wind")
        self.write("bundles/image/luck/alex.recipe", "unit-bust 2")
        self.write("tables/quests/AdvCharacterData.tsv", "asset_name\theight\tis_unit\n2\t172\t1\n")
        self.pack()
        bundle = self.out / BUNDLES / "image/luck.bundle"
        before = bundle.read_bytes()
        self.write("resources/ui/ap.svg", BOLT_BY_ANOTHER_PROGRAM)
        coat = self.root / "content/art/unit/full-warrior-body.svg"
        coat.write_text(coat.read_text().replace("#5A7DF0", "#5a7df0"))
        self.pack()

        self.assertEqual(bundle.read_bytes(), before)

    def test_an_expression_lies_on_the_standing_picture_without_a_seam(self):
        for person in (people.VOICE, 422, 431, 34):
            changed, whole = (
                raster.draw(svg, (480, 840), (480, 840))
                for svg in (people.face(person, "sad"), people.body(person, "sad"))
            )
            laid = raster.draw(people.body(person), (480, 840), (480, 840))
            laid.alpha_composite(changed)
            seam = ImageChops.difference(laid, whole).convert("L").point(lambda step: step > 40 and 255)

            self.assertLess(seam.histogram()[255], 40, person)

    def test_a_drawing_that_is_bent_alike_everywhere_is_moved(self):
        moved = raster.draw(bent(BENDABLE, lambda x, y: (x + 5, y - 3)), (90, 90), (360, 360))
        still = ImageChops.offset(raster.draw(BENDABLE, (90, 90), (360, 360)), 20, -12)

        difference = ImageChops.difference(moved, still).getchannel("A").point(lambda step: step > 90 and 255)
        self.assertIsNone(difference.getbbox())

    def test_nobody_and_nothing_reaches_beyond_the_picture(self):
        drawings = {
            (480, 840): {person: people.body(person) for person in people.everyone()},
            (256, 256): {kind: weapons.weapon(kind, "ur", "any") for kind in weapons.KINDS if kind != "scythe"}
            | {form: goods.thing(form, GOLD, 3) for form in goods.FORMS},
            (160, 160): {number: lambs.stamp(number, "おなかすいた") for number in range(1, len(lambs.SCENES) + 1)},
        }
        for size, pictures in drawings.items():
            for name, svg in pictures.items():
                drawn = raster.draw(svg, size, size).getchannel("A").point(lambda alpha: alpha > 140 and 255)
                left, top, right, bottom = drawn.getbbox()

                self.assertTrue(left > 0 and top > 0 and right < size[0] and bottom < size[1], name)

    def test_a_downloaded_picture_has_the_pixels_and_the_density_of_its_source(self):
        veil = square('fill="#FF0000" opacity="0.6"')
        self.write("bundles/image/veil/veil.svg", veil)
        self.pack()
        with zipfile.ZipFile(self.out / BUNDLES / "image/veil.bundle") as archive:
            file = archive.read("veil.webp")
        picture = Image.open(io.BytesIO(file))

        self.assertEqual(picture.size, (8, 8))
        self.assertEqual([picture.getpixel((1, y)) for y in (3, 4)], [(255, 0, 0, 153), (0, 0, 0, 0)])
        self.assertEqual(file[-12:], b"dens" + struct.pack("<II", 4, 200))


if __name__ == "__main__":
    unittest.main()
