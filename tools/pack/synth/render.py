"""Plays a score: mixes its notes, puts them in a room, sets the level, and encodes the result."""
import functools
import subprocess

import numpy as np

from .instruments import INSTRUMENTS, RATE, Tone, noise

SILENCE = 10 ** (-50 / 20)  # of the peak


def render(score):
    """Samples between -1 and 1, one row a channel."""
    settings = score.settings
    samples = _add_room(_mix(score), settings["room"], seconds=2.4 if settings["stereo"] else 0.9)
    samples = _wrap(samples, round(score.length * 60 / settings["tempo"] * RATE)) if settings["loop"] else _trim(samples)
    return samples * 10 ** (settings["peak"] / 20) / np.abs(samples).max()


def encode(samples):
    """An Ogg Vorbis file; the same samples give the same bytes."""
    raw = np.round(samples.T * 32767).astype("<i2").tobytes()
    command = ["oggenc", "--quiet", "--raw", f"--raw-chan={len(samples)}", f"--raw-rate={RATE}", "--quality=3",
               "--serial=1", "-"]
    return subprocess.run(command, input=raw, stdout=subprocess.PIPE, check=True).stdout


@functools.lru_cache(maxsize=256)
def _play(instrument, tone):
    return INSTRUMENTS[instrument](tone)


def _mix(score):
    beat = 60 / score.settings["tempo"]

    def hertz(pitch):
        return 440 * 2 ** ((pitch + score.settings["transpose"] - 69) / 12)

    longest_ring = 1.1
    mix = np.zeros((2 if score.settings["stereo"] else 1, int((score.length * beat + longest_ring) * RATE)))
    for note in score.notes:
        samples = _play(note.instrument, Tone(hertz(note.pitch), hertz(note.last_pitch), note.length * beat))
        # Notes between the beats are a little softer, as a player's would be.
        level = note.level * (1 if note.beat % 1 == 0 or not score.bars else 0.8)
        start = round(note.beat * beat * RATE)
        for channel, side in zip(mix, (-1, 1)):
            channel[start:start + len(samples)] += samples * level * np.sqrt(1 + side * note.pan)
    return mix


def _add_room(mix, amount, seconds):
    """Convolves with dark, dying noise, another for each ear."""
    time = np.arange(int(seconds * RATE)) / RATE
    total = mix.shape[1] + len(time)
    size = 1 << (total - 1).bit_length()
    channels = []
    for ear, channel in enumerate(mix):
        echo = noise(len(time) + ear, 3500)[:len(time)] * np.exp(-7 * time / seconds) * np.minimum(time / 0.03, 1)
        response = echo * amount / np.linalg.norm(echo)
        response[0] = 1
        channels.append(np.fft.irfft(np.fft.rfft(channel, size) * np.fft.rfft(response, size))[:total])
    return np.array(channels)


def _wrap(samples, length):
    """What rings on after the end sounds at the beginning, so that the loop has no seam."""
    padded = np.pad(samples, ((0, 0), (0, -samples.shape[1] % length)))
    return padded.reshape(len(samples), -1, length).sum(axis=1)


def _trim(samples):
    loudness = np.abs(samples).max(axis=0)
    end = np.flatnonzero(loudness > loudness.max() * SILENCE)[-1] + 1
    return samples[:, :end] * np.minimum(np.arange(end)[::-1] / (0.01 * RATE), 1)
