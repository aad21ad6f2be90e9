#!/usr/bin/python3
"""How loud the packed sounds are as the game plays them: measure.py PACK (for example build/release/pack)

For music, effects and voices the lowest, median and highest of: the loudest 400 ms in LUFS (BS.1770), the same behind a
500 Hz high-pass (a phone's speaker), the share above 4 kHz in dB, and the highest true peak of the files."""
import subprocess
import sys
import zipfile
from pathlib import Path

import numpy as np

RATE = 44100
MUSIC_LEVEL = 0.4  # SoundManager.h
KINDS = {"music": "bgm/*", "effects": "se*", "voices": "voice/*.bundle"}


def decode(ogg):
    command = ["ffmpeg", "-v", "error", "-i", "-", "-f", "f32le", "-ar", str(RATE), "-"]
    raw = subprocess.run(command, input=ogg, capture_output=True, check=True).stdout
    channels = ogg[39]  # of the Vorbis identification header
    return np.frombuffer(raw, "<f4").reshape(-1, channels).T.astype(float)


def biquad(frequencies, b, a):
    z = np.exp(-2j * np.pi * frequencies / RATE)
    return (b[0] + b[1] * z + b[2] * z * z) / (1 + a[0] * z + a[1] * z * z)


def ear(frequencies):
    """The K-weighting of BS.1770 at this rate."""
    k, q, high = np.tan(np.pi * 1681.9745 / RATE), 0.7071752, 10 ** (3.9998439 / 20)
    middle, norm = high**0.4996668, 1 + k / q + k * k
    shelf = biquad(
        frequencies,
        [(high + middle * k / q + k * k) / norm, 2 * (k * k - high) / norm, (high - middle * k / q + k * k) / norm],
        [2 * (k * k - 1) / norm, (1 - k / q + k * k) / norm],
    )
    k, q = np.tan(np.pi * 38.135471 / RATE), 0.5003270
    norm = 1 + k / q + k * k
    return shelf * biquad(frequencies, [1, -2, 1], [2 * (k * k - 1) / norm, (1 - k / q + k * k) / norm])


def measure(samples):
    window = int(0.4 * RATE)
    size = 1 << (samples.shape[1] + 2 * window - 1).bit_length()
    spectrum, frequencies = np.fft.rfft(samples, size), np.fft.rfftfreq(size, 1 / RATE)
    phone = (frequencies / 500) ** 2 / np.sqrt(1 + (frequencies / 500) ** 4)

    def loudest(weights):
        energy = np.cumsum((np.fft.irfft(spectrum * weights, size) ** 2).sum(axis=0))
        return -0.691 + 10 * np.log10((energy[window:] - energy[:-window]).max() / window + 1e-12)

    power = (np.abs(spectrum) ** 2).sum(axis=0)
    weights = ear(frequencies)
    return loudest(weights), loudest(weights * phone), 10 * np.log10(power[frequencies > 4000].sum() / power.sum())


def true_peak(samples, size=1 << 16, overlap=64):
    highest = 0
    for start in range(0, samples.shape[1], size - 2 * overlap):
        spectrum = np.fft.rfft(samples[:, max(start - overlap, 0) :][:, :size], size)
        finer = 4 * np.fft.irfft(np.pad(spectrum, ((0, 0), (0, 2 * size + 1 - spectrum.shape[1]))), 4 * size)
        highest = max(highest, np.abs(finer[:, 4 * overlap : -4 * overlap]).max())
    return 20 * np.log10(highest)


def main(pack):
    folder = Path(pack) / "host/ab/v1/Android/sound"
    for kind, pattern in KINDS.items():
        paths = [path for top in sorted(folder.glob(pattern)) for path in ([top] if top.is_file() else top.rglob("*"))]
        clips = {
            archive.read(name)
            for path in paths
            if path.is_file()
            for archive in [zipfile.ZipFile(path)]
            for name in archive.namelist()
            if name.endswith(".ogg")
        }
        rows, peaks = [], []
        for clip in clips:
            samples = decode(clip)
            peaks.append(true_peak(samples))
            both_speakers = np.sqrt(2 / len(samples))  # which play a mono sound as it is
            rows.append(measure(samples * both_speakers * (MUSIC_LEVEL if kind == "music" else 1)))
        figures = [
            "/".join(f"{value:.1f}" for value in (min(column), np.median(column), max(column))) for column in zip(*rows)
        ]
        print(
            f"{kind:8} {len(clips):4} clips  loudest {figures[0]:20} phone {figures[1]:20} "
            f"above 4 kHz {figures[2]:20} true peak {max(peaks):.1f}",
            flush=True,
        )


if __name__ == "__main__":
    main(*sys.argv[1:])
