"""Short human sounds. Synthetic voices give themselves away, so these are breath first and tone second."""

import numpy as np

from synth import RATE, TURN, add, count, curve, gain, level, times

# Resonances of the mouth: (pitch, breadth, strength in decibels) of a grown man; `size` scales them.
MOUTH = {
    'a': [(730, 90, 0), (1090, 110, -5), (2440, 160, -14), (3400, 250, -20), (4500, 300, -26)],
    'e': [(530, 80, 0), (1840, 110, -10), (2480, 160, -14), (3500, 250, -20), (4500, 300, -28)],
    'o': [(500, 80, 0), (880, 90, -6), (2500, 160, -24), (3400, 250, -26), (4500, 300, -32)],
    'u': [(440, 80, 0), (1020, 100, -10), (2240, 160, -20), (3300, 250, -24), (4300, 300, -30)],
    'm': [(260, 60, 0), (1100, 200, -24), (2100, 250, -28), (3000, 300, -34), (4200, 300, -40)],
}


def grunt(chance, seconds, pitch, vowels, size=1.0, breath=.6, rough=.012, envelope=None, effort=.5):
    """`vowels` are (time, letter). `effort` lifts the bright resonances as a shout does; `rough` makes it hoarse."""
    mouth = Mouth(vowels, effort)
    envelope = curve(seconds, (0, 1), (seconds, 1)) if envelope is None else envelope
    tone = pulses(chance, seconds, pitch, mouth, size, rough, envelope)
    air = whisper(chance, seconds, mouth, size, envelope)[:len(tone)]
    return level(tone, .2) + breath * level(air, .2)


class Mouth:
    """Moves between vowels."""

    def __init__(self, vowels, effort):
        self.moments = [moment for moment, _ in vowels]
        self.shapes = np.array([MOUTH[letter] for _, letter in vowels], float)
        self.shapes[:, 1:, 2] *= 1 - .55 * effort

    def at(self, moment):
        return [[np.interp(moment, self.moments, self.shapes[:, k, j]) for j in range(3)] for k in range(5)]


def pulses(chance, seconds, pitch, mouth, size, rough, envelope):
    """Every closing of the vocal cords makes the mouth ring once."""
    n = count(seconds)
    pitch = np.broadcast_to(pitch, (n,))
    out = np.zeros(n + count(.06))
    t = times(.05)
    moment, odd = 0.0, False
    while moment < seconds - .002:
        now = min(count(moment), n - 1)
        cord = pitch[now] * (1 + rough * chance.normal())
        strength = envelope[now] * (1 + 2 * rough * chance.normal()) * (1 - 5 * rough * odd)
        pulse = sum(gain(g) * np.exp(-np.pi * breadth * 1.15 * t) * np.sin(TURN * f / size * t)
                    for f, breadth, g in mouth.at(moment))
        pulse += gain(-7) * np.exp(-np.pi * 170 * t) * np.sin(TURN * 1.08 * cord * t)  # the chest, or it sounds thin
        pulse *= np.minimum(1, t / .0012)  # cords close softly, or it buzzes
        add(out, pulse, moment, strength)
        moment += 1 / cord
        odd = not odd
    return out


def whisper(chance, seconds, mouth, size, envelope):
    """Noise through the same mouth, in pieces of ten milliseconds."""
    hop = count(.01)
    source = np.pad(chance.normal(size=count(seconds)) * envelope, (0, 2 * hop))
    out = np.zeros(len(source) + 2048 + count(.06))
    window = np.hanning(2 * hop + 1)[:-1]
    f = np.fft.rfftfreq(2 * hop + 2048, 1 / RATE)
    for i in range(0, count(seconds), hop):
        response = .004
        for centre, breadth, g in mouth.at(i / RATE):
            response = response + gain(g * .6) / np.sqrt(1 + ((f - centre / size) / (breadth * 1.6)) ** 2)
        piece = np.fft.rfft(source[i:i + 2 * hop] * window, 2 * hop + 2048) * response
        out[i:i + 2 * hop + 2048] += np.fft.irfft(piece)
    return out
