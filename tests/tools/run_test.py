"""usage: run_test.py BUILD_FOLDER

Runs ./run with that folder's local server, beside a game that only waits for its standard input to end.
"""

import fcntl
import json
import os
import shutil
import signal
import socket
import subprocess
import sys
import tempfile
import unittest
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
BUILD = Path(sys.argv.pop()).resolve()
PATIENCE = 240  # seconds
STANDING_IN = {
    "build/release/tandem": "echo plays in $TANDEM_DATA; exec cat",
    "tools/build": 'echo builds; flock --shared "$0" true',
}


class RunTest(unittest.TestCase):
    def setUp(self):
        self.root = Path(self.enterContext(tempfile.TemporaryDirectory(prefix="tandem run ")))
        for name, script in STANDING_IN.items():
            file = self.root / name
            file.parent.mkdir(parents=True, exist_ok=True)
            file.write_text(f"#!/bin/sh\n{script}\n")
            file.chmod(0o700)
        shutil.copy(ROOT / "run", self.root)
        (self.root / "build/release/tandem-server").symlink_to(BUILD / "tandem-server")
        self.players = self.root / "home/tandem/server"

        with socket.create_server(("127.0.0.1", 0)) as free:
            self.port = free.getsockname()[1]
        settings = (ROOT / "settings/local.json").read_text()
        port = json.loads(settings)["localServer"]["port"]
        (self.root / "settings.json").write_text(settings.replace(str(port), str(self.port)))

    def start(self, **variables):
        environment = {"PATH": os.environ["PATH"], "XDG_DATA_HOME": self.root / "home"}
        run = subprocess.Popen(
            [self.root / "run", "--settings", self.root / "settings.json"],
            env=environment | variables,
            stdin=subprocess.PIPE,
            stdout=subprocess.PIPE,
            stderr=subprocess.STDOUT,
            text=True,
            start_new_session=True,
        )
        self.addCleanup(run.communicate, timeout=PATIENCE)
        return run

    def expect(self, run, text):
        output = ""
        while text not in output:
            line = run.stdout.readline()
            self.assertTrue(line, f"It ended before it said '{text}': {output}")
            output += line

    def play(self, **variables):
        run = self.start(**variables)
        self.expect(run, "plays")
        return run

    def is_served(self):
        with socket.socket() as line:
            return line.connect_ex(("127.0.0.1", self.port)) == 0

    def expect_the_server_ends(self, players):
        subprocess.run(["flock", players / "games.lock", "true"], timeout=PATIENCE, check=True)
        self.assertFalse(self.is_served())

    def test_the_server_stays_until_the_last_player_has_gone(self):
        first = self.play()
        second = self.play(TANDEM_DATA=self.root / "second")
        os.killpg(first.pid, signal.SIGTERM)  # to all that Ctrl-C would reach
        first.wait(PATIENCE)
        self.assertTrue(self.is_served())
        second.communicate(timeout=PATIENCE)
        self.expect_the_server_ends(self.players)

    def test_no_game_is_left_without_its_server(self):
        run = self.play()
        run.kill()
        self.assertEqual(run.stdout.read(), "")  # which takes as long as anyone could still write there

    def test_a_second_player_waits_for_the_programs(self):
        with open(self.root / "tools/build") as build:
            fcntl.flock(build, fcntl.LOCK_EX)
            first = self.start()
            self.expect(first, "builds")
            second = self.start(TANDEM_DATA=self.root / "second")
            self.expect(second, "Waiting")
        self.expect(first, "plays")
        self.expect(second, "plays")

    def test_a_second_player_has_the_same_server_alone(self):
        self.play(TANDEM_DATA=self.root / "second").communicate(timeout=PATIENCE)
        self.expect_the_server_ends(self.players)
        self.assertEqual(list(self.root.glob("second*")), [])

    def test_another_server_has_saves_of_its_own(self):
        settings = self.root / "settings.json"
        settings.write_text(settings.read_text().replace("http://127.0.0.1", "https://game.example"))
        usual = self.root / "home/tandem"
        self.assertIn(f"plays in {usual}-game.example-{self.port}\n", self.start().communicate(timeout=PATIENCE)[0])
        self.assertIn(f"plays in {usual}\n", self.start(TANDEM_DATA=usual).communicate(timeout=PATIENCE)[0])

    def test_a_player_who_began_on_a_server_of_their_own_stays_there(self):
        players = self.root / "second/server"
        (players / "players").mkdir(parents=True)
        (players / "players/100000001.json").write_text('{"id": 100000001}')
        first = self.play()
        second = self.start(TANDEM_DATA=self.root / "second")
        self.assertIn("keeps other players", second.communicate(timeout=PATIENCE)[0])

        first.communicate(timeout=PATIENCE)
        self.expect_the_server_ends(self.players)
        self.play(TANDEM_DATA=self.root / "second").communicate(timeout=PATIENCE)
        self.expect_the_server_ends(players)


if __name__ == "__main__":
    unittest.main()
