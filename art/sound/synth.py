"""The workshop of every sound: waves, noise, struck and plucked things, filters and a little room.

Sounds are mono arrays at 48 kHz. Lengths are seconds, pitches hertz, gains decibels, and `ring` is the time in which a
tone falls by 60 decibels. Nothing here asks the clock or an unseeded generator: the same name gives the same sound.
"""

import zlib

import numpy as np

RATE = 48000
TURN = 2 * np.pi


class Chance(np.random.RandomState):
    """Random numbers that belong to a name. This generator's stream never changes between versions of numpy."""

    def __init__(self, name):
        super().__init__(zlib.crc32(name.encode()))

    def between(self, low, high):
        return self.uniform(low, high)


def count(seconds):
    return int(round(seconds * RATE))


def times(seconds):
    return np.arange(count(seconds)) / RATE


def gain(decibels):
    return 10 ** (decibels / 20)


# Shapes over time

def curve(seconds, *points):
    """A line through (time, value) points. Between positive values it moves by ratio, as ears hear pitch and loudness."""
    t = times(seconds)
    out = np.interp(t, [p[0] for p in points], [p[1] for p in points])
    for (t0, v0), (t1, v1) in zip(points, points[1:]):
        if v0 > 0 and v1 > 0 and t1 > t0:
            part = (t >= t0) & (t <= t1)
            out[part] = v0 * (v1 / v0) ** ((t[part] - t0) / (t1 - t0))
    return out


def decay(seconds, ring, attack=.0008, hold=0.0):
    """The envelope of something struck."""
    t = times(seconds)
    out = 10 ** (-3 * np.maximum(t - attack - hold, 0) / ring)
    start = t < attack
    out[start] = .5 - .5 * np.cos(np.pi * t[start] / attack)
    return out


# Tones

def phase(pitch, seconds):
    return TURN * np.cumsum(np.broadcast_to(pitch, (count(seconds),))) / RATE


def sine(pitch, seconds):
    return np.sin(phase(pitch, seconds))


def saw(pitch, seconds, partials=24):
    """A saw wave of as many partials as fit below 16 kHz."""
    turn = np.exp(1j * phase(pitch, seconds))
    partial, out = turn.copy(), np.zeros(len(turn))
    for k in range(1, int(min(partials, 16000 // np.max(pitch))) + 1):
        out += partial.imag / k
        partial *= turn  # much faster than a sine for each
    return out * .6


def struck(seconds, partials, attack=.0003):
    """A thing that was hit: partials are (pitch, ring, strength)."""
    t = times(seconds)
    out = np.zeros(len(t))
    for pitch, ring, strength in partials:
        if pitch < 20000:
            out += strength * np.sin(TURN * pitch * t) * 10 ** (-3 * t / ring)
    start = t < attack
    out[start] *= t[start] / attack
    return out


def string(seconds, pitch, ring=1.0, pluck=.13, damp=.05, stiff=0.0, glide=None, partials=40):
    """A plucked string; its upper partials die faster. `pluck` is the place along its length."""
    t = times(seconds)
    p = phase(pitch if glide is None else pitch * glide, seconds)
    out = np.zeros(len(t))
    for k in range(1, partials + 1):
        stretch = np.sqrt(1 + stiff * k * k)
        if k * pitch * stretch > 15000:
            break
        out += np.sin(np.pi * k * pluck) / k * np.sin(k * stretch * p) * 10 ** (-3 * t * (1 + damp * k * k) / ring)
    return out * decay(seconds, 1e9, .0006)


def bell(pitch, ring):
    return struck(ring, [(pitch, ring, 1), (pitch * 2.003, ring * .6, .45), (pitch * 3.01, ring * .35, .3),
                         (pitch * 4.17, ring * .22, .22), (pitch * 5.43, ring * .13, .14), (pitch * 6.8, ring * .08, .1)])


def mallet(pitch, ring):
    """A wooden bar under a soft mallet."""
    return struck(ring, [(pitch, ring, 1), (pitch * 3.93, ring * .22, .35), (pitch * 9.2, ring * .07, .14)])


def thump(pitch=90, ring=.16, drop=2.2):
    """A low blow whose pitch falls by `drop` in its first moments, as a skin does."""
    seconds = ring * 1.3
    return sine(curve(seconds, (0, pitch * drop), (.03, pitch * 1.15), (seconds, pitch)), seconds) * decay(seconds, ring, .0015)


def steps(root, *semitones):
    """The pitches that lie so many half-tones above a root."""
    return [root * 2 ** (s / 12) for s in semitones]


# Filters. They work on the whole sound at once and are circular, so what was a perfect loop stays one.

def shape(x, response):
    """Applies `response`, a factor for each frequency."""
    return np.fft.irfft(np.fft.rfft(x) * response(np.maximum(np.fft.rfftfreq(len(x), 1 / RATE), 1.0)), len(x))


def slopes(low, high, order):
    def response(f):
        out = np.ones_like(f)
        if low:
            out = out / np.sqrt(1 + (low / f) ** (2 * order))
        if high:
            out = out / np.sqrt(1 + (f / high) ** (2 * order))
        return out
    return response


def band(x, low, high, order=2):
    """Keeps what lies between two frequencies (either may be None); `order` x 6 dB an octave fall away outside."""
    room_to_ring = count(.35) if low and low < 200 else 2048  # the filter rings both ways
    room_to_ring += -(len(x) + room_to_ring) % 4096  # lengths without large prime factors are filtered much faster
    return shape(np.concatenate([x, np.zeros(room_to_ring)]), slopes(low, high, order))[:len(x)]


# Noise

def level(x, rms=.25):
    return x / (np.sqrt(np.mean(x * x)) + 1e-12) * rms


def noise(chance, seconds, low=None, high=None, order=2):
    return level(shape(chance.normal(size=count(seconds)), slopes(low, high, order)))


def air(chance, seconds, centre, width=.5):
    """Rushing air: a band of noise that follows the pitch `centre`; `width` is a fraction of it."""
    n = count(seconds)
    centre = np.broadcast_to(centre, (n,))
    breadth = float(np.mean(centre)) * width
    z = chance.normal(size=n) + 1j * chance.normal(size=n)
    z = np.fft.ifft(np.fft.fft(z) / (1 + (np.abs(np.fft.fftfreq(n, 1 / RATE)) / (breadth / 2)) ** 4) ** .5)
    return level((z * np.exp(1j * TURN * np.cumsum(centre) / RATE)).real)


def tap(chance, low, high, ring, seconds=None):
    """The first hard contact of two things."""
    seconds = seconds or ring * 1.6
    return noise(chance, seconds, low, high) * decay(seconds, ring, .0002)


def grit(chance, seconds, grains, low, high, spread=.25, ring=(.006, .03)):
    """Debris: many grains of noise, most of them faint, denser at the start. A few equal ones would tick like a clock."""
    out = np.zeros(count(seconds + .05))
    for _ in range(3 * grains):
        at = min(seconds, chance.exponential(spread * seconds))
        pitch = np.exp(chance.between(np.log(low), np.log(high)))
        grain = noise(chance, .04, pitch * .6, pitch * 1.6) * decay(.04, chance.between(*ring), .0005)
        add(out, grain, at, 1.4 * chance.rand() ** 4 * (1 - at / seconds) ** .5)
    return out


# Putting together

def add(target, x, at=0.0, strength=1.0):
    start = count(at)
    n = min(len(x), len(target) - start)
    if n > 0:
        target[start:start + n] += strength * x[:n]
    return target


def add_round(target, x, at=0.0, strength=1.0):
    """Adds to a loop: what reaches past the end goes on at the start."""
    return add_round_at(target, strength * x, count(at))


def add_round_at(target, x, start):
    start %= len(target)
    while len(x):
        n = min(len(x), len(target) - start)
        target[start:start + n] += x[:n]
        x, start = x[n:], 0
    return target


def mix(seconds, *layers):
    """Layers are (sound, start, decibels)."""
    out = np.zeros(count(seconds))
    for x, at, decibels in layers:
        add(out, x, at, gain(decibels))
    return out


def drive(x, amount):
    """Presses loud moments together, as a hard blow does to air and ears."""
    return np.tanh(x * amount) / np.tanh(amount)


def room(chance, x, ring=.25, wet=-14, high=5000):
    """Sets a sound into a small room; the result is longer by the room's ring."""
    answer = chance.normal(size=count(ring)) * 10 ** (-3 * times(ring) / ring)
    answer = band(answer, 180, high, 1)
    answer /= np.sqrt(np.sum(answer * answer))
    first = count(.004)
    n = len(x) + count(ring)
    size = 1 << int(np.ceil(np.log2(n + len(answer) + first)))
    echo = np.fft.irfft(np.fft.rfft(x, size) * np.fft.rfft(answer, size), size)[:n - first]
    out = np.zeros(n)
    out[:len(x)] = x
    out[first:] += gain(wet) * echo
    return out
