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


def noise(count, width, lowest=0):
    """Noise with little above `width` and below `lowest` hertz; the same in every run."""
    spectrum = np.fft.rfft(np.random.default_rng(count).standard_normal(1 << (count - 1).bit_length()))
    frequency = np.linspace(0, RATE / 2, len(spectrum))
    shape = 1 / (1 + (frequency / width) ** 4) / (1 + (lowest / np.maximum(frequency, 1)) ** 2)
    samples = np.fft.irfft(spectrum * shape)[:count]
    return samples / (3 * samples.std())


def string(count, slope, decay):
    """The partials of a plucked string: each is softer than the one below it, and sooner gone."""
    return [(number, number**-slope, decay * number**-0.7) for number in range(1, count + 1)]


def struck(ring, partials, attack=0.003, knock=0.0):
    """Something hit or plucked. A partial is (multiple of the pitch, loudness, seconds to fall to a third).
    The knock is the noise of the finger or the mallet, without which a note sounds like a test tone."""

    def play(tone):
        time, phase = tone.clock(ring)
        audible = [partial for partial in partials if partial[0] * tone.start < 14000]
        samples = sum(level * np.sin(ratio * phase) * np.exp(-time / decay) for ratio, level, decay in audible)
        samples += knock * noise(len(time), 7000) * np.exp(-time / 0.006)
        return samples * envelope(time, attack, ring)

    return play


def sustained(harmonics, attack, release, vibrato=0.0, detunes=(1,), width=0.0, breath=0.0):
    """Something blown or bowed, which is brightest when it sets in. Several detunes make several players, who sit from
    left to right over the width; the breath is the air that makes no tone."""
    cycle = np.linspace(0, TURN, 4096, endpoint=False)
    soft, bright = (
        sum(level * number**tilt * np.sin(number * cycle) for number, level in enumerate(harmonics, 1))
        for tilt in (-0.9, 0.25)
    )
    seats = width * np.linspace(-1, 1, len(detunes))

    def play(tone):
        time, phase = tone.clock(release)
        # Players hold a note straight before they let it waver.
        phase += vibrato * tone.start / 5 * np.sin(TURN * 5 * time) * np.minimum(time / 0.5, 1)
        brightness = envelope(time, min(2 * attack, tone.held), release) * (0.65 + 0.35 * np.exp(-time / 0.25))
        ears = np.zeros((2 if width else 1, len(time)))
        for number, (detune, seat) in enumerate(zip(detunes, seats)):
            place = (phase * detune * len(cycle) / TURN + 1500 * number).astype(int) % len(cycle)
            player = soft[place] + (bright[place] - soft[place]) * brightness
            for ear, side in zip(ears, (-1, 1)):
                ear += player * np.sqrt((1 + side * seat) / len(detunes))
        if breath:
            ears += breath * noise(len(time), 5000) * (1 + 3 * np.exp(-time / 0.04))
        return ears * envelope(time, min(attack, tone.held), release)

    return play


def drum(tone):
    time, phase = tone.clock(0.3)
    skin = np.sin(phase + 12 * (1 - np.exp(-time / 0.03))) * np.exp(-time / 0.11)
    # A phone plays little below 400 Hz: there the stick is all that is heard of a drum.
    stick = noise(len(time), 900) * np.exp(-time / 0.02) + noise(len(time), 5000) * np.exp(-time / 0.008)
    return (skin + 0.4 * stick) * envelope(time, 0.002, 0.2)


def click(tone):
    """The first instant of a blow: a tick of noise around the pitch."""
    time, phase = tone.clock(0.02)
    return noise(len(time), 2500) * np.sin(phase) * np.exp(-time / 0.0035) * envelope(time, 0.0005, 0.02)


def hiss(decay):
    """Air around the pitch that dies away: low for a blow, high for a shaker."""

    def play(tone):
        time, phase = tone.clock(4 * decay)
        dying = np.exp(-time / decay) * envelope(time, 0.004, 2 * decay)
        return noise(len(time), tone.start / 2) * np.sin(phase) * dying

    return play


def glitter(tone):
    """A handful of tiny bells in octaves and fifths over the pitch, thrown out while the note is held."""
    time, _ = tone.clock(0.4)
    thrower = np.random.default_rng(5)
    samples = np.zeros(len(time))
    count = 4 + int(20 * tone.held)
    for number in range(count):
        after = np.maximum(time - tone.held * (number + thrower.uniform(0, 0.9)) / count, 0)
        bell = np.sin(TURN * tone.start * thrower.choice([1, 1.5, 2, 3, 4]) * after) * np.exp(-after / 0.06)
        samples += thrower.uniform(0.4, 1) * (1 - 0.7 * number / count) * bell
    return samples * envelope(time, 0.001, 0.3)


def snare(tone):
    """A drum whose wires rattle."""
    time, phase = tone.clock(0.2)
    rattle = noise(len(time), 8000) * np.exp(-time / 0.06)
    return (1.4 * np.sin(phase) * np.exp(-time / 0.05) + 2.4 * rattle) * envelope(time, 0.001, 0.2)


def crash(tone):
    """A large cymbal, whatever its pitch."""
    time, _ = tone.clock(1.0)
    hiss = np.diff(noise(len(time) + 1, 12000))
    return 1.6 * hiss * (np.exp(-time / 0.4) + 2 * np.exp(-time / 0.02)) * envelope(time, 0.001, 1.0)


def hat(tone):
    """The hiss of a cymbal or a shaker, whatever its pitch."""
    time, _ = tone.clock(0.1)
    hiss = np.diff(noise(len(time) + 2, 14000), 2)  # the differences leave the highs
    return hiss * np.exp(-time / 0.03) * envelope(time, 0.002, 0.1)


def wind(tone):
    """A hiss around the pitch that swells and dies away."""
    time, phase = tone.clock(0.05)
    return noise(len(time), tone.start / 3) * np.sin(phase) * envelope(time, tone.held * 0.6, tone.held * 0.6)


INSTRUMENTS = {
    "bell": struck(
        1.0, [(1, 1.5, 0.55), (2, 0.45, 0.35), (3, 0.21, 0.2), (4.02, 0.24, 0.1), (6.8, 0.12, 0.05)], knock=0.07
    ),
    "chime": struck(0.25, [(1, 1, 0.12), (2, 0.25, 0.07), (4.02, 0.15, 0.04), (6.8, 0.08, 0.02)], knock=0.06),
    "coin": struck(0.12, [(1, 1, 0.06), (2.76, 0.45, 0.05), (5.4, 0.25, 0.03)], attack=0.001),
    "wood": struck(0.1, [(1, 1, 0.05), (2.9, 0.3, 0.02), (5.2, 0.2, 0.01)], attack=0.002, knock=0.2),
    "thud": struck(0.2, [(1, 1, 0.07), (1.5, 0.4, 0.04), (2.3, 0.25, 0.025)], attack=0.001, knock=0.3),
    "marimba": struck(0.5, [(1, 1.6, 0.25), (4, 0.5, 0.07), (9.9, 0.13, 0.02)], knock=0.18),
    "harp": struck(0.9, string(28, 1.05, 0.8), attack=0.004, knock=0.04),
    "bass": struck(0.15, string(14, 0.9, 1.0), attack=0.008, knock=0.05),
    "flute": sustained([1, 0.34, 0.2, 0.08, 0.05, 0.03], attack=0.05, release=0.16, vibrato=0.005, breath=0.035),
    "horn": sustained(
        [0.7 * 0.68**number for number in range(12)], 0.035, 0.12, vibrato=0.003, detunes=(0.9985, 1.0015)
    ),
    "strings": sustained(
        [number**-1.3 for number in range(1, 15)],
        0.3,
        0.6,
        vibrato=0.002,
        detunes=(0.9955, 0.9985, 1.0012, 1.005),
        width=0.7,
    ),
    "bows": sustained(
        [number**-1.1 for number in range(1, 15)], 0.018, 0.09, detunes=(0.997, 1.001, 1.004), width=0.7
    ),
    "drop": sustained([1, 0.2, 0.08], attack=0.006, release=0.05),
    "drum": drum,
    "click": click,
    "brush": hiss(0.045),
    "puff": hiss(0.13),
    "glitter": glitter,
    "snare": snare,
    "crash": crash,
    "hat": hat,
    "wind": wind,
}
