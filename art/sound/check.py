#!/usr/bin/python3
"""Nobody hears every sound after every change; this measures them all and names what is wrong."""

import json
import sys
from pathlib import Path

import numpy as np

import loudness
from synth import band

ASSETS = Path(__file__).parents[2] / 'assets'
MOST_MEGABYTES = 25
MOST_LOST = 5.5  # decibels that an effect may lose without its bass, or without its highest sounds


def main():
    table = json.loads((ASSETS / 'data/sounds.json').read_text())
    faults, named = [], set()
    for key, entry in table.items():
        folder = 'music' if entry['group'] == 'Music' else 'sounds'
        if entry['gain'] > 0:
            faults.append(f'{key}: a gain above 0 may clip')
        for name in entry['files']:
            path = ASSETS / folder / f'{name}.ogg'
            named.add(path)
            if path.exists():
                faults += [f'{key}, {name}: {fault}' for fault in listen(path, entry.get('loop', False), folder == 'music')]
            else:
                faults.append(f'{key}: no file {folder}/{name}.ogg')
    present = {*ASSETS.glob('sounds/*'), *ASSETS.glob('music/*')}
    faults += [f'{path.name}: no key plays it' for path in sorted(present - named)]
    megabytes = sum(path.stat().st_size for path in present) / 1e6
    if megabytes > MOST_MEGABYTES:
        faults.append(f'{megabytes:.1f} MB are too many')
    print('\n'.join(faults) or f'{len(table)} keys, {len(present)} files, {megabytes:.1f} MB: all sound')
    return len(faults) > 0


def listen(path, loop, music):
    x = loudness.read(path, 2 if music else 1)
    if np.abs(x).max() > .999:
        yield 'clips'
    if np.abs(x.mean(0)).max() > .002:
        yield f'has an offset of {np.abs(x.mean(0)).max():.3f}'
    level = loudness.integrated(x) if music else loudness.loudest(x[:, 0])
    wanted = loudness.MUSIC if music else loudness.EFFECT
    if abs(level - wanted) > 1:
        yield f'loudness is {level:.1f}, not {wanted}'
    if not music:
        if level - loudness.loudest(band(x[:, 0], 350, None, 4)) > MOST_LOST:
            yield 'is boomy: a small speaker hardly plays it'
        if level - loudness.loudest(band(x[:, 0], None, 5000, 4)) > MOST_LOST:
            yield 'is hissy'
    if loop:
        seam = np.abs(x[0] - x[-1]).max()
        usual = np.percentile(np.abs(np.diff(x, axis=0)), 99.5)
        if seam > 2 * usual + .002:
            yield f'does not close: it jumps by {seam:.3f}'


if __name__ == '__main__':
    sys.exit(main())
