"""Has tools/build build a project that only lists its texts."""

import fcntl
import os
import shutil
import subprocess
import tempfile
import unittest
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
PROJECT = """
cmake_minimum_required(VERSION 3.25)
project(list NONE)
file(GLOB texts CONFIGURE_DEPENDS *.txt)
file(CONFIGURE OUTPUT list CONTENT "${texts}")
"""
PATIENCE = 240  # seconds
NINE_HOURS = 9 * 3600  # so far ahead is a clock in Japan that another system has set to local time


class BuildTest(unittest.TestCase):
    def setUp(self):
        self.root = Path(self.enterContext(tempfile.TemporaryDirectory(prefix="tandem build ")))
        (self.root / "tools").mkdir()
        shutil.copy(ROOT / "tools/build", self.root / "tools")
        (self.root / "tools/install").symlink_to("/bin/true")
        shutil.copy(ROOT / "CMakePresets.json", self.root)
        (self.root / "CMakeLists.txt").write_text(PROJECT)

    def build_with(self, text):
        (self.root / text).touch()
        subprocess.run([self.root / "tools/build", "debug"], capture_output=True, check=True, timeout=PATIENCE)
        self.assertIn(str(self.root / text), (self.root / "build/debug/list").read_text())

    def test_builds_on_after_the_clock_was_set_back(self):
        self.build_with("first.txt")
        for path in self.root.rglob("*"):
            if path.is_file() and not path.is_symlink():
                time = path.stat().st_mtime + NINE_HOURS
                os.utime(path, (time, time))
        self.build_with("second.txt")
        self.build_with("third.txt")

    def test_builds_on_after_its_checkout_was_moved(self):
        self.build_with("first.txt")
        self.root = self.root.rename(f"{self.root} elsewhere")
        self.addCleanup(shutil.rmtree, self.root)
        self.build_with("second.txt")

    def test_its_output_ends_before_the_packing(self):
        pack = self.root / "tools/pack/pack"
        pack.parent.mkdir()
        pack.write_text('#!/bin/sh\nflock --shared "$0" true')
        pack.chmod(0o700)
        with open(pack) as packing:
            fcntl.flock(packing, fcntl.LOCK_EX)
            self.build_with("first.txt")


if __name__ == "__main__":
    unittest.main()
