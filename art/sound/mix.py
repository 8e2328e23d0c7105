#!/usr/bin/python3
"""Mixes what the game has told its sound card, and says whether it clips and what stands out.

    dotnet run -c Release --project tests/Benchmarks -- mix out/duel.txt
    art/sound/mix.py out/duel.txt
"""

import sys
from functools import lru_cache
from pathlib import Path

import numpy as np

import loudness
from synth import RATE, count

ASSETS = Path(__file__).parents[2] / 'assets'
MOMENT = .4  # seconds that an ear hears as one


class Voice:
    def __init__(self, start, gain, pan, pitch, name, loop, group):
        self.name, self.loops, self.group = name, loop == 'loop', group
        self.steps = [(start, gain, pan, pitch, True)]  # how it is played from then on
        self.end = None

    def change(self, now, gain=None, pan=None, pitch=None, goes=None):
        _, *last = self.steps[-1]
        self.steps.append((now, *[old if new is None else new for new, old in zip((gain, pan, pitch, goes), last)]))

    def add_to(self, out):
        """Samples between two steps are read at the pitch of the first, while the gain glides."""
        sound = samples(self.name, self.group)
        place = 0.0
        for (t0, g0, pan, pitch, goes), (t1, g1, *_) in zip(self.steps, self.steps[1:] + [(self.end or self.steps[-1][0] + 30, 0, 0, 0, 0)]):
            first, last = min(count(t0), len(out)), min(count(t1), len(out))
            if not goes or last <= first:
                continue
            at = place + np.arange(last - first) * pitch
            place += (last - first) * pitch
            if self.loops:
                at %= len(sound)
            else:
                at = at[at < len(sound) - 1]
            if len(at) == 0:
                break
            gain = np.linspace(g0, g1 if self.end or len(self.steps) > 1 else g0, last - first)[:len(at), None]
            angle = (pan + 1) * np.pi / 4
            sides = np.array([np.cos(angle), np.sin(angle)]) * np.sqrt(2)
            out[first:first + len(at)] += sound[at.astype(int)] * gain * sides


@lru_cache(maxsize=None)
def samples(name, group):
    music = group == 'Music'
    x = loudness.read(ASSETS / ('music' if music else 'sounds') / f'{name}.ogg', 2 if music else 1)
    return x if music else np.repeat(x, 2, 1)


def read(path):
    voices, playing = [], {}
    for line in path.read_text().splitlines():
        what, now, channel, *values = line.split()
        now = float(now)
        if what == 'start':
            gain, pan, pitch, name, loop, group = values
            playing[channel] = Voice(now, float(gain), float(pan), float(pitch), name, loop, group)
            voices.append(playing[channel])
        elif what == 'set':
            playing[channel].change(now, *map(float, values))
        elif what in ('pause', 'go'):
            playing[channel].change(now, goes=what == 'go')
        else:
            playing.pop(channel).end = now
    return voices


def level(x):
    """The loudness of each moment."""
    power = sum(loudness.weighted(x[:, side]) ** 2 for side in (0, 1))
    n = count(MOMENT)
    power = power[:len(power) // n * n].reshape(-1, n).mean(1)
    return -.691 + 10 * np.log10(power + 1e-12)


def main(path):
    voices = [voice for voice in read(path) if voice.name != 'silence']
    length = count(max(voice.steps[-1][0] for voice in voices) + 2)
    groups = {}
    for voice in voices:
        layer = 'Air' if voice.name.startswith('air_') else voice.group
        voice.add_to(groups.setdefault(layer, np.zeros((length, 2))))
    whole = sum(groups.values())
    clipped = np.abs(whole).max(1) > 1
    print(f'{length / RATE:.0f} seconds, {len(voices)} sounds; loudness {loudness.integrated(whole):.1f}; highest peak {np.abs(whole).max():.2f}; {clipped.mean() * 1e6:.0f} of a million samples clip')
    levels = {name: level(part) for name, part in groups.items()}
    for name, moments in sorted(levels.items()):
        heard = moments[moments > -60]
        print(f'{name:10} usually {np.median(heard):6.1f}, loud {np.percentile(heard, 95):6.1f}')
    ground = 10 * np.log10(sum(10 ** (levels[name] / 10) for name in ('Music', 'Air') if name in levels))
    heard = {}
    for voice in voices:
        moment = int(voice.steps[0][0] / MOMENT)
        if voice.loops or moment >= len(ground):
            continue
        name = voice.name.rstrip('0123456789').rstrip('_')
        alone = loudness.loudest(samples(voice.name, voice.group)[:, 0]) + 20 * np.log10(max(1e-4, voice.steps[0][1])) + 3
        heard.setdefault(name, []).append(alone - ground[moment])
    print('Above music and air (decibels):')
    for name, above in sorted(heard.items(), key=lambda item: -np.median(item[1])):
        print(f'  {name:22} {np.median(above):6.1f}   {len(above)} times')


if __name__ == '__main__':
    main(Path(sys.argv[1]))
