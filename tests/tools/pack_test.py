"""Runs tools/pack on a small project of each test's own."""

import io
import os
import shutil
import signal
import struct
import subprocess
import tempfile
import unittest
import zipfile
import zlib
from pathlib import Path

from PIL import Image

ROOT = Path(__file__).resolve().parents[2]
STEPS = {"__init__.py", "bundles.py", "copies.py", "sprites.py"}  # the others need the whole sample game
BUNDLES = "host/ab/v1/Android"
PATIENCE = 60  # seconds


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
            "bundles/poem/one/unknown.recipe": "dragon 7",
        }
        for path, text in faults.items():
            with self.subTest(path):
                file = self.write(path, text)
                for _ in range(2):
                    self.assertRegex(self.pack(succeeds=False), f"^pack: .*{path}: ")
                file.unlink()

    def test_ctrl_c_ends_its_steps_too(self):
        endless = "import time\nINPUTS = []\ndef build(pack):\n    print('begun', flush=True)\n    time.sleep(3600)\n"
        (self.root / "tools/pack/steps/endless.py").write_text(endless)
        command = [self.root / "tools/pack/pack", "--out", self.out]
        pack = subprocess.Popen(command, stdout=subprocess.PIPE, start_new_session=True)
        pack.stdout.readline()
        os.killpg(pack.pid, signal.SIGINT)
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
        self.write("resources/ui/icon-clover.svg", square('fill="#FF0000"'))
        self.write("bundles/image/luck/clover.recipe", "thing clover water")
        self.pack()
        self.write("resources/ui/icon-clover.svg", square('fill="#00FF00"'))

        self.assertIn(f"{BUNDLES}/image/luck.bundle", self.files_written_by_a_pack())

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
