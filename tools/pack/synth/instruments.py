"""What a single note sounds like.

An instrument takes a Tone and returns its samples, which may ring on after the note's written end.
"""
from dataclasses import dataclass

import numpy as np

RATE = 44100
TURN = 2 * np.pi


@dataclass(frozen=True)
class Tone:
    """A note in physical terms: it glides from one frequency to another while it is held."""
    start: float
    end: float
    held: float

    def clock(self, ring):
        """The time and the phase of every sample, up to `ring` seconds after the key is let go."""
        time = np.arange(int((self.held + ring) * RATE)) / RATE
        frequency = self.start * (self.end / self.start) ** np.minimum(time / self.held, 1)
        return time, TURN * np.cumsum(frequency) / RATE


def envelope(time, attack, release):
    """Rises from silence and returns to it at the last sample, so that no note clicks."""
    edges = np.minimum(time / attack, 1) * np.minimum((time[-1] - time) / release, 1)
    return np.sin(edges * np.pi / 2) ** 2


def noise(count, width):
    """Noise with little above `width` hertz; the same in every run."""
    spectrum = np.fft.rfft(np.random.default_rng(count).standard_normal(1 << (count - 1).bit_length()))
    frequency = np.linspace(0, RATE / 2, len(spectrum))
    samples = np.fft.irfft(spectrum / (1 + (frequency / width) ** 4))[:count]
    return samples / (3 * samples.std())


def struck(ring, partials, attack=0.003):
    """Something hit or plucked. A partial is (multiple of the pitch, loudness, seconds to fall to a third)."""
    def play(tone):
        time, phase = tone.clock(ring)
        audible = [partial for partial in partials if partial[0] * tone.start < 12000]
        samples = sum(level * np.sin(ratio * phase) * np.exp(-time / decay) for ratio, level, decay in audible)
        return samples * envelope(time, attack, ring)
    return play


def sustained(harmonics, attack, release, vibrato=0.0, detunes=(1,)):
    """Something blown or bowed. Several detunes make several players."""
    cycle = np.linspace(0, TURN, 4096, endpoint=False)
    wave = sum(level * np.sin(number * cycle) for number, level in enumerate(harmonics, 1))

    def play(tone):
        time, phase = tone.clock(release)
        # Players hold a note straight before they let it waver.
        phase += vibrato * tone.start / 5 * np.sin(TURN * 5 * time) * np.minimum(time / 0.5, 1)
        players = [wave[(phase * detune * len(wave) / TURN + 1500 * seat).astype(int) % len(wave)]
                   for seat, detune in enumerate(detunes)]
        return np.mean(players, axis=0) * envelope(time, min(attack, tone.held), release)
    return play


def drum(tone):
    time, phase = tone.clock(0.3)
    skin = np.sin(phase + 12 * (1 - np.exp(-time / 0.03))) * np.exp(-time / 0.11)
    return (skin + 0.3 * noise(len(time), 900) * np.exp(-time / 0.02)) * envelope(time, 0.002, 0.2)


def brush(tone):
    """A short hiss around the pitch: low for a snare or a blow, high for a shaker."""
    time, phase = tone.clock(0.1)
    return noise(len(time), tone.start / 2) * np.sin(phase) * np.exp(-time / 0.045) * envelope(time, 0.004, 0.1)


def wind(tone):
    """A hiss around the pitch that swells and dies away."""
    time, phase = tone.clock(0.05)
    return noise(len(time), tone.start / 3) * np.sin(phase) * envelope(time, tone.held * 0.6, tone.held * 0.6)


INSTRUMENTS = {
    "bell": struck(1.0, [(1, 1, 0.55), (2, 0.18, 0.3), (3, 0.05, 0.15), (4.02, 0.08, 0.07)]),
    "chime": struck(0.25, [(1, 1, 0.12), (2, 0.15, 0.06), (4.02, 0.05, 0.025)]),
    "coin": struck(0.12, [(1, 1, 0.06), (2.76, 0.3, 0.04), (5.4, 0.1, 0.02)], attack=0.001),
    "wood": struck(0.1, [(1, 1, 0.05), (3.9, 0.2, 0.012)], attack=0.002),
    "marimba": struck(0.4, [(1, 1, 0.22), (4, 0.2, 0.04), (9.9, 0.03, 0.012)]),
    "harp": struck(0.9, [(1, 1, 0.6), (2, 0.42, 0.35), (3, 0.2, 0.2), (4, 0.09, 0.12), (5, 0.04, 0.08)], attack=0.005),
    "bass": struck(0.15, [(1, 1, 1.1), (2, 0.5, 0.6), (3, 0.2, 0.3), (4, 0.08, 0.15)], attack=0.01),
    "flute": sustained([1, 0.22, 0.1, 0.03], attack=0.06, release=0.16, vibrato=0.005),
    "horn": sustained([1, 0.6, 0.38, 0.2, 0.1, 0.05], 0.035, 0.12, vibrato=0.003, detunes=(0.9988, 1.0012)),
    "strings": sustained([1, 0.45, 0.28, 0.16, 0.09, 0.05, 0.03], 0.45, 0.6, vibrato=0.002, detunes=(0.997, 1, 1.0034)),
    "drop": sustained([1, 0.08], attack=0.006, release=0.05),
    "drum": drum,
    "brush": brush,
    "wind": wind,
}
