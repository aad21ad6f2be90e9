"""The movies and their version list: lanterns rise over one place after another, under one line of text."""

import hashlib
import io
import math
import random
import subprocess
import tempfile
from pathlib import Path
from xml.sax.saxutils import escape

from PIL import Image

import art
from art import places
from packer.cache import cached, in_parallel
from packer.output import BUNDLE_SET_FOLDER
from packer.picture import Picture
from packer.source import CONTENT
from synth import library

INPUTS = ["content/movies/*", *art.INPUTS, *library.INPUTS]
FOLDER = CONTENT / "movies"
WIDTH, HEIGHT = 640, 1136
SECONDS, FRAME_RATE = 6, 30
FADE_SECONDS = 0.4
BLEND_SECONDS = 0.6  # from place to place
NIGHT = "#0E0B26"
LANTERNS = 14
CAPTION = """<svg xmlns="http://www.w3.org/2000/svg" width="640" height="80" data-density="1">
<text x="320" y="52" text-anchor="middle" font-family="Noto Sans CJK JP" font-weight="bold" font-size="30"
 fill="#FFFFFF" stroke="#2B1F4D" stroke-width="6" stroke-linejoin="round" paint-order="stroke">{}</text></svg>"""
CAPTION_TOP = 900


def build(pack):
    scripts = [line.split("\t") for line in (FOLDER / "scripts.tsv").read_text().splitlines()]
    versions = ""
    for (name, *_), movie in zip(scripts, in_parallel(lambda script: _movie(*script), scripts)):
        pack.file(f"{BUNDLE_SET_FOLDER}/movie/{name}.mp4", movie)
        versions += f"{name}.mp4,{hashlib.sha256(movie).hexdigest()},1\n"
    pack.file(f"{BUNDLE_SET_FOLDER}/movie/version.txt", versions)


def _movie(name, caption, way, end):
    sights = [places.background(place) for place in way.split()]
    drawings = [(FOLDER / "lantern.svg").read_text(), CAPTION.format(escape(caption)), *sights]
    layers = [Picture(name, drawing).png() for drawing in drawings]
    music = library.sound("movie")
    frames = _frames(name, layers, end)
    return cached([Path(__file__).read_bytes(), name, end, music, *layers], lambda: _encode(frames, music))


def _frames(seed, layers, end):
    lantern, caption, *sights = (Image.open(io.BytesIO(layer)).convert("RGBA") for layer in layers)
    sights = [sight.convert("RGB") for sight in sights]
    chance = random.Random(seed)
    sizes = [round(50 + 150 * (number / LANTERNS) ** 2) for number in range(LANTERNS)]
    lanterns = [
        (lantern.resize((size, size), Image.LANCZOS), chance.uniform(0, WIDTH - size), chance.uniform(450, 1250))
        for size in sizes
    ]
    for number in range(SECONDS * FRAME_RATE):
        time = number / FRAME_RATE
        frame = _passing(sights, time)
        for picture, x, y in lanterns:
            # The near ones, being larger, rise faster.
            place = round(x + 12 * math.sin(time + y)), round(y - time * picture.width * 0.7)
            frame.paste(picture, place, picture)
        opacity = min(max(time - 1.2, 0), 1)
        frame.paste(caption, (0, CAPTION_TOP), caption.getchannel("A").point(lambda alpha: alpha * opacity))
        yield _faded(_faded(frame, NIGHT, time), end, SECONDS - time).tobytes()


def _faded(frame, colour, time):
    """Near its start and its end a movie takes the colour of what comes before and after it in the game."""
    if time >= FADE_SECONDS:
        return frame
    return Image.blend(Image.new("RGB", frame.size, colour), frame, time / FADE_SECONDS)


def _passing(sights, time):
    seconds = SECONDS / len(sights)
    number = int(time / seconds)
    frame = _drawing_back(sights[number], time / seconds - number)
    left = (number + 1) * seconds - time
    if number + 1 == len(sights) or left >= BLEND_SECONDS:
        return frame
    return Image.blend(_drawing_back(sights[number + 1], 0), frame, left / BLEND_SECONDS)


def _drawing_back(sight, progress):
    margin = 0.07 * (1 - progress) ** 2
    box = sight.width * margin, sight.height * margin * 2, sight.width * (1 - margin), sight.height
    return sight.resize((WIDTH, HEIGHT), Image.BILINEAR, box)


def _encode(frames, music):
    with tempfile.TemporaryDirectory() as folder:
        sound, movie = Path(folder, "music.ogg"), Path(folder, "movie.mp4")
        sound.write_bytes(music)
        command = f"""ffmpeg -v error -f rawvideo -pix_fmt rgb24 -s {WIDTH}x{HEIGHT} -r {FRAME_RATE} -i - -i {sound.name}
            -af afade=out:st={SECONDS - 1}:d=1 -t {SECONDS}
            -c:v libx264 -preset veryfast -g {FRAME_RATE} -pix_fmt yuv420p -c:a aac -threads 1 -bitexact {movie.name}"""
        with subprocess.Popen(command.split(), stdin=subprocess.PIPE, cwd=folder) as encoder:
            encoder.stdin.writelines(frames)
        if encoder.returncode != 0:
            raise subprocess.CalledProcessError(encoder.returncode, "ffmpeg")
        return movie.read_bytes()
