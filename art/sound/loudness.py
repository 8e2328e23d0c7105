"""Measuring loudness as ears do, setting it, and writing the files."""

import subprocess
import wave
from functools import lru_cache

import numpy as np

from synth import RATE, TURN, band, count, gain

EFFECT = -16  # loudest tenth of a second of every effect; how loud it plays is the mix table's matter
MUSIC = -16  # whole piece


def weighted(x):
    """The sound as loudness meters hear it."""
    padded = len(x) + 4800
    return np.fft.irfft(np.fft.rfft(x, padded) * ear(padded), padded)[:len(x)]


@lru_cache(maxsize=4)
def ear(length):
    """How much of each frequency counts (ITU-R BS.1770): a head in front of the speaker, and little bass."""
    z = np.exp(-1j * TURN * np.fft.rfftfreq(length))
    head = np.polyval((1.19839281085285, -2.69169618940638, 1.53512485958697), z)
    head /= np.polyval((.73248077421585, -1.69065929318241, 1), z)
    bass = (1 - z) ** 2 / np.polyval((.99007225036621, -1.99004745483398, 1), z)
    return np.abs(head * bass)


def loudest(x, window=.1):
    """The loudest moment of a mono sound."""
    power = weighted(x) ** 2
    n = count(window)
    total = np.cumsum(np.concatenate([np.zeros(n), power, np.zeros(n)]))
    return -.691 + 10 * np.log10(np.max(total[n:] - total[:-n]) / n + 1e-12)


def integrated(x):
    """The loudness of a whole stereo piece; quiet passages do not count."""
    power = sum(weighted(x[:, side]) ** 2 for side in (0, 1))
    total = np.concatenate([[0], np.cumsum(power)])
    window, hop = count(.4), count(.1)
    ends = total[window::hop]
    blocks = (ends - total[:-window:hop][:len(ends)]) / window
    blocks = blocks[-.691 + 10 * np.log10(blocks + 1e-12) > -70]
    gate = blocks.mean() / 10
    return -.691 + 10 * np.log10(blocks[blocks > gate].mean())


def limited(x, ceiling=-1.0):
    """Holds peaks below the ceiling: the gain falls a moment before them and rises softly. Loops stay loops."""
    wanted = np.minimum(1, gain(ceiling) / np.maximum(np.abs(x), 1e-9))
    n = count(.0015)
    held = np.pad(wanted, n, 'wrap')
    held = np.min(np.lib.stride_tricks.sliding_window_view(held, 2 * n + 1), axis=1)
    soft = np.hanning(2 * n + 1)
    return x * np.convolve(np.pad(held, n, 'wrap'), soft / soft.sum(), 'valid')


def finished(x, loop):
    """Takes out what the speaker cannot use, cuts the silent tail and sets the loudness."""
    if loop:
        x = x - np.mean(x)
    else:
        x = band(x, 35, None)
        heard = np.flatnonzero(np.abs(x) > np.max(np.abs(x)) * gain(-58))
        x = x[:min(len(x), heard[-1] + count(.01))].copy()
        fade = count(.008)
        x[-fade:] *= np.linspace(1, 0, fade)
        x[:24] *= np.linspace(0, 1, 24)
    for _ in range(3):
        x = limited(x * gain(EFFECT - loudest(x)))
    return x


def write_round(path, x, quality, tries=8):
    """Writes a long loop. The codec does not know that the end is followed by the start, so the loop is cut where they meet best."""
    def closed(turn):
        write(path, turn, quality)
        return seam(read(path)[:, 0])

    write(path, min((np.roll(x, -len(x) * k // tries) for k in range(tries)), key=closed), quality)


def seam(x):
    """How far a loop leaps out of its course where it closes."""
    return max(abs(x[0] - 2 * x[-1] + x[-2]), abs(x[-1] - 2 * x[0] + x[1]))


def read(path, sides=1):
    raw = subprocess.run(['oggdec', '-Q', '-R', '-b', '16', '-o', '-', path], check=True, capture_output=True).stdout
    return np.frombuffer(raw, '<i2').reshape(-1, sides) / 32768


def write(path, x, quality):
    """Writes an Ogg file; its serial number and its dither are fixed, so the same sound gives the same bytes."""
    x = np.asarray(x)
    dither = sum(np.random.RandomState(seed).uniform(-.5, .5, x.shape) for seed in (1, 2))
    pcm = np.clip(np.round(x * 32767 + dither * (np.abs(x) > 0)), -32768, 32767).astype('<i2')
    raw = path.with_suffix('.wav')
    with wave.open(str(raw), 'wb') as file:
        file.setnchannels(1 if x.ndim == 1 else x.shape[1])
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(pcm.tobytes())
    subprocess.run(['oggenc', '-Q', '-q', str(quality), '--serial', '1', '-o', path, raw], check=True)
    raw.unlink()
