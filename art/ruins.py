"""Three broken columns, overgrown: the sign of Survival, to stand on."""
import math
import os
import sys

import numpy as np

here = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [here, os.path.join(here, "arenas")]

import kit  # noqa: E402
from arena import finish  # noqa: E402
from noise import chance, rough  # noqa: E402
from plants import tuft  # noqa: E402
from shapes import flat_faces, moved  # noqa: E402
from sheet import Sheet, blend, colour  # noqa: E402

STONE, SHADE = colour("#a79ccb"), colour("#625a86")  # the basalt of the duels
MOSS, FRESH = colour("#4f8a3a"), colour("#a5cf52")
AROUND = 48      # corners: every second one lies in a flute
DEPTH = 16       # metres down into the mist
DRUM = 1.5       # height of one stone


def broken(radius, seed, bites):
    """A fluted column whose flat top is at the origin. Bites: where its rim is missing (angle, width, depth)."""
    sheet = Sheet()
    k = np.arange(AROUND)
    angle = k * math.tau / AROUND
    out = np.stack([np.cos(angle), 0 * angle, np.sin(angle)], -1)
    flute = np.where(k % 2, .89, 1.0)
    gone = .10 * chance(k // 3, seed)
    for at, wide, deep in bites:
        away = np.abs((angle - math.radians(at) + math.pi) % math.tau - math.pi) / math.radians(wide)
        gone = np.maximum(gone, deep * np.clip(1 - away ** 2, 0, 1) * (.8 + .4 * chance(k // 2, seed, 4)))

    levels = [-DEPTH]
    for drum in range(int(DEPTH / DRUM), 0, -1):
        levels += [-drum * DRUM - .07, -drum * DRUM - .05, -drum * DRUM + .05, -drum * DRUM + .07]
    rings = []
    for y in levels:
        seam = abs(y / DRUM - round(y / DRUM)) * DRUM < .06
        stone = int(-y / DRUM + .5 * (not seam))
        shift = .05 * np.array([chance(stone, seed, 1) - .5, 0, chance(stone, seed, 2) - .5])
        rings.append(out * (radius * (.955 if seam else 1.0) * flute)[:, None] + (0, 1, 0) * np.array(y) + shift)
    rim = out * (radius * flute)[:, None] - (0, 1, 0) * gone[:, None]
    rings = [np.where(ring[:, 1:2] > rim[:, 1:2] - .02, rim - (0, .02, 0), ring) for ring in rings] + [rim]
    for low, high in zip(rings, rings[1:]):
        for i in range(AROUND):
            n = (i + 1) % AROUND
            middle = (low[i] + high[n]) / 2
            grown = np.clip(1.5 * rough(middle[0] * 1.1 + seed, middle[1] * .45, middle[2] * 1.1, 3) - .12 + .03 * middle[1], 0, 1)
            tone = blend(blend(SHADE, STONE, .5 + .35 * (k[i] % 2 == 0) + .2 * chance(int(-middle[1] / DRUM), seed, 6)), MOSS, grown * .9)
            flat_faces(sheet, [low[i], low[n], high[n], high[i]], [(3, 2, 1, 0)], tone)

    inner = out * (radius * .74) + (0, 1, 0) * (.02 + .05 * chance(k // 2, seed, 7))[:, None]
    for i in range(AROUND):
        n = (i + 1) % AROUND
        deep = (gone[i] + gone[n]) / 2
        edge = STONE * 1.08 if deep > .13 else blend(MOSS, FRESH, .3 + .5 * chance(i, seed, 8))
        flat_faces(sheet, [rim[i], rim[n], inner[n], inner[i]], [(3, 2, 1, 0)], edge)
        flat_faces(sheet, [(0, .06, 0), inner[i], inner[n]], [(0, 1, 2)], blend(MOSS, FRESH, .45 + .25 * chance(i // 3, seed, 9)))
    grass = [sheet]
    for i in range(26):
        at, far = chance(i, seed, 11) * math.tau, radius * (.62 + .3 * chance(i, seed, 12))
        if gone[int(at / math.tau * AROUND)] < .16:
            grass.append(moved(tuft(i + seed, MOSS * .9, FRESH, blades=9, height=.12 + .13 * chance(i, seed, 13), width=.02, spread=.1), math.cos(at) * far, 0, math.sin(at) * far, 0))
    return [part.build(f"part_{i}") for i, part in enumerate(grass)]


COLUMNS = {
    "ruin_1": (1.0, 3, [(-48, 20, .42), (-128, 15, .3), (170, 24, .4)]),
    "ruin_2": (.9, 11, [(-118, 26, .7), (20, 24, .5)]),
    "ruin_3": (.9, 23, [(-84, 18, .45), (-20, 28, .9)]),
}

for name, (size, seed, bites) in COLUMNS.items():
    kit.empty_scene()
    kit.export(f"models/{name}.glb", finish(name, [broken(size, seed, bites)], reach=.7, rays=20))
