"""Plays a score: mixes its notes, puts them in a room, sets the level, and encodes the result."""
import functools
import subprocess

import numpy as np

from .instruments import INSTRUMENTS, RATE, Tone, noise

SAMPLE = np.float32  # fine enough for 16 bits, and half the memory to walk through
SILENCE = 10 ** (-50 / 20)  # of the peak
CEILING = 10 ** (-1.5 / 20)  # leaves room for what the encoder adds
# The game plays music at 0.4 of its level, and effects have to be heard above it. What is too loud then is limited.
MUSIC_LIFT, EFFECT_LIFT = 10 ** (1 / 20), 10 ** (3 / 20)


def render(score):
    """Samples between -1 and 1, one row a channel."""
    settings = score.settings
    samples = _add_room(_mix(score), settings["room"], seconds=2.4 if settings["stereo"] else 0.9)
    samples = (
        _wrap(samples, round(score.length * 60 / settings["tempo"] * RATE)) if settings["loop"] else _trim(samples)
    )
    samples = samples * (10 ** (settings["peak"] / 20) / max(samples.max(), -samples.min()))
    return _limit(samples * (MUSIC_LIFT if settings["stereo"] else EFFECT_LIFT), wraps=settings["loop"])


def encode(samples):
    """An Ogg Vorbis file; the same samples give the same bytes."""
    raw = np.round(samples.T * 32767).astype("<i2").tobytes()
    quality = 2 if len(samples) == 2 else 3  # music is long, and much of the download
    command = [
        "oggenc",
        "--quiet",
        "--raw",
        f"--raw-chan={len(samples)}",
        f"--raw-rate={RATE}",
        f"--quality={quality}",
        "--serial=1",
        "-",
    ]
    return subprocess.run(command, input=raw, stdout=subprocess.PIPE, check=True).stdout


@functools.lru_cache(maxsize=256)
def _play(instrument, tone):
    return INSTRUMENTS[instrument](tone).astype(SAMPLE)


def _mix(score):
    beat = 60 / score.settings["tempo"]

    def hertz(pitch):
        return 440 * 2 ** ((pitch + score.settings["transpose"] - 69) / 12)

    longest_ring = 1.1
    channels = 2 if score.settings["stereo"] else 1
    mix = np.zeros((channels, int((score.length * beat + longest_ring) * RATE)), SAMPLE)
    player = np.random.default_rng(len(score.notes))
    for note in score.notes:
        samples = _play(note.instrument, Tone(hertz(note.pitch), hertz(note.last_pitch), note.length * beat))
        # Notes between the beats are a little softer, as a player's would be.
        level = note.level * (1 if note.beat % 1 == 0 or not score.bars else 0.8)
        start = round(note.beat * beat * RATE)
        if score.bars:  # music; nobody plays it like a clock
            level *= player.uniform(0.82, 1)
            start += round(player.uniform(0, 0.009) * RATE)
        ears = np.broadcast_to(samples, (2, samples.shape[-1]))
        for channel, ear, side in zip(mix, ears, (-1, 1)):
            channel[start : start + len(ear)] += ear * (level * np.sqrt(1 + side * note.pan))
    return mix


def _add_room(mix, amount, seconds):
    """Convolves with dark, dying noise, another for each ear."""
    return np.array([_convolve(channel, _room(ear, amount, seconds)) for ear, channel in enumerate(mix)])


@functools.cache
def _room(ear, amount, seconds):
    """The walls swallow the highs first, and the lows stay outside, where they would only be mud."""
    time = np.arange(int(seconds * RATE)) / RATE
    echo = sum(
        noise(len(time) + ear, width, lowest=250)[: len(time)] * np.exp(-fall * time / seconds)
        for width, fall in [(2500, 7), (9000, 16)]
    )
    echo *= np.minimum(time / 0.02, 1)
    response = 0.8 * amount * echo / np.sqrt(np.sum(echo**2))
    response[0] = 1
    return response


def _convolve(samples, response):
    """Block by block, which is many times faster than transforming a whole piece of music at once."""
    size = 2 << (len(response) - 1).bit_length()
    step = size - len(response)
    spectrum = np.fft.rfft(response, size)
    result = np.zeros(len(samples) + size, SAMPLE)
    for start in range(0, len(samples), step):
        result[start : start + size] += np.fft.irfft(np.fft.rfft(samples[start : start + step], size) * spectrum)
    return result[: len(samples) + len(response)]


def _limit(samples, wraps):
    """Turns down what would pass the ceiling, a little beforehand and gently, so that nothing is cut off."""
    block, reach = 64, 12
    peaks = np.abs(samples).max(axis=0)
    peaks = np.pad(peaks, (0, -len(peaks) % block)).reshape(-1, block).max(axis=1)
    gain = np.pad(np.minimum(1, CEILING / np.maximum(peaks, 1e-9)), 2 * reach, "wrap" if wraps else "edge")
    window = np.lib.stride_tricks.sliding_window_view
    lowest = window(gain, 2 * reach + 1).min(axis=1)
    smooth = window(lowest, 2 * reach + 1).mean(axis=1)
    return samples * np.interp(np.arange(samples.shape[1]), (np.arange(len(smooth)) + 0.5) * block, smooth)


def _wrap(samples, length):
    """What rings on after the end sounds at the beginning, so that the loop has no seam."""
    for start in range(length, samples.shape[1], length):
        rest = samples[:, start : start + length]
        samples[:, : rest.shape[1]] += rest
    return samples[:, :length]


def _trim(samples):
    loudness = np.abs(samples).max(axis=0)
    end = np.flatnonzero(loudness > loudness.max() * SILENCE)[-1] + 1
    return samples[:, :end] * np.minimum(np.arange(end)[::-1] / (0.01 * RATE), 1)
