"""Turns the stories' text files into the rows that the game plays. content/story/README.md describes the form."""

import inspect
import re
from dataclasses import dataclass

from .source import ContentError, read_text

FACES = "通常 笑い 悲しい 怒り 驚き 苦笑い 照れ ドヤ顔 目閉じ".split()
COLOURS = "透明 黒 通常 赤 黄 青 白 灰".split()
POSITIONS = "left_2 right_2 left_3 right_3 center left_out right_out up_out down_out".split()
LAYERS = "All Bg Character Texture UI".split()
MOST_ROWS, MOST_LETTERS = 3, 20  # what the message window holds
VEIL = "veil"


@dataclass(frozen=True)
class Person:
    key: str
    faces: tuple
    can_stand: bool  # else the face shows in the message window
    aside: str = ""  # whose face shows there while this one is not on the stage


@dataclass(frozen=True)
class Stock:
    """All that a script may name."""

    cast: dict  # Person by name
    backgrounds: set
    music: set
    sounds: set
    items: set


class Mistake(Exception):
    pass


def compile_all(paths, stock):
    """The rows of each script, by the name of its file."""
    scripts = {path.stem: Screenplay(path, stock) for path in paths}
    for script in scripts.values():
        for line, scenario, label in script.jumps:
            if scenario not in scripts or label not in scripts[scenario].labels:
                raise ContentError(f'{script.path}:{line}: {scenario} has no label "{label}"')
    return {key: script.rows for key, script in scripts.items()}


def _known(kind, name, choices):
    if name not in choices:
        raise Mistake(f'unknown {kind} "{name}"')
    return name


def _seconds(text):
    if not re.fullmatch(r"\d+(\.\d+)?", text):
        raise Mistake(f'"{text}" is no number')
    return text


def _message(text):
    """Slashes part the rows, and {星灯|ほしあかり} gives a reading."""
    rows = re.sub(r"\{(.+?)\|(.+?)\}", r"<ruby=\2>\1</ruby>", re.sub("(?<!<)/", "\n", text))
    plain = re.sub("<.*?>", "", rows).split("\n")
    if len(plain) > MOST_ROWS or max(map(len, plain)) > MOST_LETTERS:
        raise Mistake(f"more than {MOST_ROWS} rows of {MOST_LETTERS} letters")
    return rows


class Screenplay:
    """One script. Each method `do_<word>` is a direction, and its parameters are the words that follow."""

    def __init__(self, path, stock):
        self.path, self.stock = path, stock
        self.rows, self.labels, self.jumps = [], set(), []
        self.line, self.label, self.music = 0, "", ""
        self.positions = {}  # of those on the stage
        self.faces = {}
        self.speaker, self.dimmed = None, set()
        for self.line, text in enumerate(read_text(path).splitlines(), 1):
            try:
                self._read(text.strip())
            except Mistake as mistake:
                raise ContentError(f"{path}:{self.line}: {mistake}") from None
        if not any(row.get("Command") == "End" for row in self.rows):
            raise ContentError(f'{path}:{self.line}: the script has no "end"')
        self._hold_pictures()

    def _read(self, text):
        if not text or text.startswith("#"):
            return
        if text.startswith("*"):
            self.label = text[1:]
            self.labels.add(self.label)
        elif spoken := re.fullmatch("([^a-z]*?)「(.*)」", text):
            self._speak(_message(spoken[2]), spoken[1].split())
        else:
            self._direct(*re.findall("[^ &]+", text))
            if text.endswith("&"):
                self.rows[-1]["NoWait"] = "true"

    def _direct(self, word="", *arguments):
        direction = getattr(self, f"do_{word}", None)
        if word in self.stock.cast:
            raise Mistake("a line is [name [face] [slowness]]「words」")
        if not direction:
            raise Mistake(f'unknown command "{word}"')
        try:
            inspect.signature(direction).bind(*arguments)
        except TypeError:
            raise Mistake(f'"{word}" takes {inspect.signature(direction)}') from None
        direction(*arguments)

    def _add(self, command, sub="", *arguments, **cells):
        numbered = {f"Arg{number}": argument for number, argument in enumerate(arguments, 1)}
        row = {"Label": self.label, "Command": command, "Sub": sub, **numbered, **cells}
        self.rows.append({name: cell for name, cell in row.items() if cell})
        self.label = ""

    def _hold_pictures(self):
        """A picture lives only while a later row names it. These rows are never played, so all stay to the end."""
        pictures = {
            (row["Command"], row["Arg1"]) for row in self.rows if row.get("Command") in ("Character", "Texture")
        }
        self.label = "(pictures)"
        for command, name in sorted(pictures):
            self._add(command, Arg1=name, Arg5="0")

    def _person(self, name):
        return self.stock.cast[_known("character", name, self.stock.cast)]

    def _standing(self, name):
        if name not in self.positions:
            raise Mistake(f"{self._person(name) and name} is not on the stage")
        return self._person(name).key

    def _face(self, name, face=""):
        """The one given, or else the last."""
        faces = self._person(name).faces
        if face:
            self.faces[name] = _known("face", face, faces)
        return self.faces.get(name, faces[0] if faces else "")

    def _speak(self, message, words):
        speed = words.pop() if words and words[-1][0].isdigit() else ""
        if len(words) > 2:
            raise Mistake("a line begins with a name, a face and a slowness at most")
        name, face = (*words, "", "")[:2]
        key = self._person(name).key if name else ""
        if name in self.positions or (name and not self._person(name).can_stand):
            self.dimmed = (self.dimmed | {self.speaker}) - {name}
            self.speaker, face = name, self._face(name, face)
        elif face:
            raise Mistake(f"{name} is not on the stage, so the face cannot show")
        elif name and self._person(name).aside:
            self.dimmed.add(self.speaker)
            key, face = self._person(name).aside, FACES[0]
        self._add("", "", name, key, face, Arg8=speed and _seconds(speed), Arg9=message)

    def _place(self, name, position, shown):
        if not self._person(name).can_stand:
            raise Mistake(f"{name} has no standing picture")
        self.positions[name] = _known("position", position, POSITIONS)
        self._add("Character", Arg1=self._person(name).key, Arg3=str(shown), Arg4=position, Arg5="0")

    def do_open(self, background, music=""):
        self.do_bg(background)
        if music:
            self.do_bgm(music)
        self.do_fade("in")
        self.rows[-1]["NoWait"] = "true"  # whoever enters comes with the light

    def do_cut(self, background):
        self.do_fade("out")
        for name in list(self.positions):
            self._place(name, self.positions[name], False)
        self.positions.clear()
        self.do_open(background)

    def do_end(self):
        self.do_fade("out")
        self._add("End")

    def do_bg(self, name):
        self._add("Bg", "", _known("background", name, self.stock.backgrounds), "true")

    def do_place(self, name):
        self._add("", "Place", TapStep="false", Arg9=name)

    def do_fade(self, way):
        self._add("GlobalFade", _known("way", way, ("in", "out")).title())

    def do_wait(self, seconds):
        self._add("Wait", "", _seconds(seconds))

    def do_bgm(self, key):
        if key == "stop":
            self._add("Bgm", "Stop", self.music)
        else:
            self.music = _known("music", key, self.stock.music)
            self._add("Bgm", "Play", key)

    def do_se(self, key):
        self._add("Se", "", _known("sound", key, self.stock.sounds))

    def do_show(self, name, position):
        if name in self.faces:
            raise Mistake(f'{name} has been on the stage, and comes back by "enter"')
        self._place(name, position, True)

    def do_enter(self, name, position, face=""):
        self._place(name, position, False)
        self.faces[name] = "通常" if self._person(name).faces else ""
        self._add("Effect", "Color", self._standing(name), "Character", "透明", "通常", self._face(name, face), "0.4")
        self.dimmed.discard(name)

    def do_leave(self, name):
        colour = "灰" if name in self.dimmed else "通常"
        self._add("Effect", "Color", self._standing(name), "Character", colour, "透明", self._face(name), "0.4")
        del self.positions[name]

    def do_face(self, name, face):
        self._add("Face", "", self._standing(name), self._face(name, face))

    def do_move(self, name, position, seconds="0.6"):
        key, target = self._standing(name), _known("position", position, POSITIONS)
        self._add("Effect", "Move", key, "Character", self.positions[name], target, "", _seconds(seconds))
        self.positions[name] = target

    def do_shake(self, what, direction, strength="中", seconds="0.4"):
        target, kind = ("", what) if what in LAYERS else (self._standing(what), "Character")
        how = _known("direction", direction, ("縦", "横", "縦横")), _known("strength", strength, ("弱", "中", "強"))
        self._add("Effect", "Shake", target, kind, *how, "", _seconds(seconds))

    def do_filter(self, name, switch):
        on = _known("switch", switch, ("on", "off")) == "on"
        self._add("Effect", "Image", Arg3=_known("filter", name, ("セピア", "グレースケール")), Arg4=str(on))

    def do_veil(self, first, last, seconds="1"):
        self._add("Texture", Arg1=VEIL, Arg3="false", Arg5="0")
        colours = _known("colour", first, COLOURS), _known("colour", last, COLOURS)
        self._add("Effect", "Color", VEIL, "Texture", *colours, "", _seconds(seconds))

    def do_whiteout(self):
        if any("Command" not in row or "TapStep" in row for row in self.rows):
            raise Mistake("a white-out takes the screen from the start, so no line may come before it")
        self._add("Effect", "WhiteOut")

    def do_item(self, name, text):
        self.do_se("NewItemA")
        self._show_item("GetItem", name, text)

    def do_popup(self, name, text=""):
        self._show_item("PopUpItem", name, text)

    def _show_item(self, act, name, text):
        self._add("Effect", act, TapStep="true", Arg3=_known("item", name, self.stock.items), Arg9=_message(text))

    def do_jump(self, scenario, label):
        self.jumps.append((self.line, scenario, label))
        self._add("Jump", "", scenario, label)

    def do_return(self):
        self._add("Return")
