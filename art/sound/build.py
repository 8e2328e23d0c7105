#!/usr/bin/python3
"""Makes every sound and piece of music that the mix table names.  build.py [FILE...]   (all of them without names)"""

import json
import re
import sys
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

import check
import loudness
import music
from effects import RECIPES
from synth import Chance, count

HERE = Path(__file__).parent
ASSETS = HERE.parents[1] / 'assets'
WORKERS = 2


def main(wanted):
    table = json.loads((ASSETS / 'data/sounds.json').read_text())
    jobs = {}
    for entry in table.values():
        make = make_music if entry['group'] == 'Music' else make_effect
        for name in entry['files']:
            if not wanted or name in wanted:
                jobs[name] = make, entry.get('loop', False)
    for folder in ('sounds', 'music'):
        (ASSETS / folder).mkdir(parents=True, exist_ok=True)
    with ProcessPoolExecutor(WORKERS) as pool:
        for done in [pool.submit(make, name, loop) for name, (make, loop) in jobs.items()]:
            done.result()
    print(f'{len(jobs)} files made')
    return check.main()


def make_effect(name, loop):
    recipe = RECIPES[re.sub(r'_\d+$', '', name)]
    x = loudness.finished(recipe(Chance(name)), loop)
    if loop and len(x) > count(20):
        loudness.write_round(ASSETS / f'sounds/{name}.ogg', x, quality=1)
    else:
        loudness.write(ASSETS / f'sounds/{name}.ogg', x, quality=4)


def make_music(name, loop):
    loudness.write(ASSETS / f'music/{name}.ogg', music.play(HERE / f'scores/{name}.score', loop), quality=4)


if __name__ == '__main__':
    sys.exit(main(sys.argv[1:]))
