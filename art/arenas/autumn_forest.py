"""Cliffs in an autumn forest at the golden hour: mist in the gorge, a low sun behind the enemy."""
import math

import numpy as np

from arena import Arena
from land import Cliff, boulder, mist, ridge, rock_paint
from noise import chance, noise, rough, smooth
from plants import broadleaf, flower, leaves, tuft
from sheet import Sheet, blend, colour
from works import banner, crate, rope_bridge

GRASS, GRASS_DRY, DIRT = colour("#5d6a30"), colour("#8c8238"), colour("#a87f58")
ROCK, ROCK_DARK = colour("#a1806d"), colour("#6f5d62")
BARK = colour("#573d33")

LOOK = {
    "light": {
        "direction": [.150, .255, .955], "sun": [3.5, 1.85, .80], "above": [.34, .38, .62], "below": [.36, .22, .20],
        "rim": [3.0, 1.6, .70], "rimPower": 2.4, "fill": [.20, .19, .26], "toon": .45,
    },
    "sky": {
        "zenith": [.055, .13, .36], "middle": [.33, .30, .54], "horizon": [1.08, .47, .24], "glow": [2.1, .86, .22],
        "below": [.95, .52, .36], "clouds": 1, "cloudSeed": 7,
    },
    "fog": {"density": .0070, "start": 12, "height": -4, "falloff": .075},
    "picture": {"exposure": .62, "bloom": .13, "saturation": 1.10, "vignette": .55, "shafts": .045},
    "wind": {"direction": [-.95, -.3], "strength": .10},
    "weather": {"kind": "leaves", "colours": ["#f26b29", "#ffbd57", "#d9482b"], "amount": 1},
    "music": "battle_warm",
    "depth": -40, "minimumHeight": -12,
}


def build():
    arena = Arena("autumn_forest", **LOOK)
    near = Cliff(0, 0, -3, 9.2, 34, 3, stretch=(1.05, 1))
    ledge = Cliff(-11.4, -.9, 2.5, 2.7, 32, 5)
    far = Cliff(1.2, 1.1, 33.5, 6.3, 38, 8, stretch=(1.1, 1))
    step = Cliff(-9.2, .2, 32, 2.4, 38, 6)

    def path(x, z):
        return 1 - smooth(.5, 1.5, np.abs(x - .7 * np.sin(z * .45)))

    def growth(x, z):
        """How well grass grows: not on the trodden path."""
        return .62 + .95 * rough(x * .5, z * .5, 9, 3) - 1.15 * path(x, z)

    def top(x, z, t):
        patches = rough(x * .8, z * .8, 4, 4)
        grass = blend(GRASS, GRASS_DRY, .5 + patches)
        dirt = DIRT * (.92 + .22 * rough(x * 2.3, z * 2.3, 1, 3))[..., None]
        ground = blend(dirt, grass, smooth(0, .5, growth(x, z)))
        return blend(ground, ROCK * 1.05, smooth(.92, 1.01, t + patches * .08))

    wall = rock_paint(ROCK, ROCK_DARK, moss=GRASS * .8)
    for cliff, around, rings in ((near, 120, 40), (far, 96, 26), (ledge, 44, 10), (step, 40, 8)):
        sheet = Sheet()
        cliff.top(sheet, around, rings, top)
        cliff.wall(sheet, around, 24, wall)
        arena.land(cliff, "grass", sheet)

    hills = Sheet()
    ridge(hills, 170, 6, 30, colour("#8a6a62"), 3, sharp=.2)
    arena.far.append(hills.build("hills"))

    # stone pillars that stand in the mist on all sides
    for i in range(2):
        sheet = Sheet()
        pillar = Cliff(0, 0, 0, 3, 46, 21 + i * 6, taper=-.8)
        pillar.top(sheet, 26, 2, lambda x, z, t: np.broadcast_to(GRASS_DRY * .9, (*x.shape, 3)))
        pillar.wall(sheet, 26, 16, rock_paint(ROCK, ROCK_DARK, moss=GRASS))
        arena.model(f"pillar_{i}", sheet, shadow=False)
    pillars = [(-12, 2, 52, 1.1), (-19, 8, 66, 1.5), (15, 7, 66, 1.3), (27, 14, 96, 2.2), (-5, 3, 88, 1.3),
               (-34, 16, 120, 2.6), (11, 11, 128, 2.0), (44, 18, 150, 2.9), (-14, 15, 158, 2.5), (-17, -3, 33, .8),
               (21, 1, 44, 1.1), (-22, 5, -26, 1.4), (14, 3, -30, 1.2), (4, 9, -52, 1.8), (-36, 12, -64, 2.4), (40, 10, -40, 2.2),
               (34, 5, 12, 1.6), (52, 15, 30, 2.4), (-48, 11, 40, 2.2)]
    for i in range(2):
        arena.place(f"pillar_{i}", [(x, y, z, k * 121, s) for k, (x, y, z, s) in enumerate(pillars) if k % 2 == i])

    # mist that lies in heaps between them
    arena.look["fog"]["heaps"] = mist(110, (near, far, ledge, step))

    # a bridge that nobody should trust
    start, end = (4.6, near.height(4.6, 5.1), 5.1), (4.4, far.height(4.4, 27.7), 27.7)
    arena.ground.append(rope_bridge(start, end))

    # trees
    for i, (dark, light) in enumerate((("#bd381f", "#f2852e"), ("#c9641d", "#ffc04a"))):
        arena.model(f"tree_{i}", broadleaf(5 + i * 4, BARK, colour(dark), colour(light), 3400, .165, lean=.55 - i * .3), sway=True)
    trees = [(near, -6.8, -6.5, 1.15, 20, 0), (near, 7.2, -7, 1.0, 130, 1), (near, -7.4, 1.2, .75, 200, 1), (far, -4.6, 36, 1.05, 60, 0), (far, 6.6, 35.5, 1.2, 190, 0), (far, -1.8, 39.2, .8, 280, 1)]
    for i in range(2):
        arena.place(f"tree_{i}", [(x, cliff.height(x, z), z, yaw, s) for cliff, x, z, s, yaw, kind in trees if kind == i])

    # grass and flowers
    blades = [tuft(7, colour("#4a5526"), colour("#8f8a3c"), 7), tuft(11, colour("#5c5a2c"), colour("#b59f4d"), 6, height=.3)]
    far_blades = tuft(4, colour("#525a2a"), colour("#9f9144"), 6, height=.42, width=.07, spread=.3)
    for name, sheet in (("grass_0", blades[0]), ("grass_1", blades[1]), ("grass_far", far_blades), ("flower", flower(2, colour("#f4efe2"), colour("#f2bf33"), colour("#5a6b20")))):
        arena.model(name, sheet, sway=True, shadow=False)
    grown = {"grass_0": [], "grass_1": [], "grass_far": [], "flower": []}
    for cliff, count in ((near, 12500), (ledge, 900), (far, 3600), (step, 400)):
        x, y, z = cliff.scatter(count, cliff.seed)
        thick, i = growth(x, z), np.arange(count)
        size = (.55 + .6 * chance(i, 80)) * (.45 + .75 * smooth(0, .7, thick))
        dry = noise(x * .6, z * .6, 5) + chance(i, 84) * .8 > .5
        for k in np.flatnonzero(chance(i, 79) < thick * 1.3):
            kind = "flower" if chance(k, 82) < .012 else "grass_far" if cliff in (far, step) else "grass_1" if dry[k] else "grass_0"
            grown[kind].append((x[k], y[k] - .02, z[k], chance(k, 81) * 360, size[k]))
    for kind, places in grown.items():
        arena.strew(kind, places)

    # stones: flat ones in the path, round ones along the rims
    stone = rock_paint(colour("#8f8580"), colour("#6f6a6c"))
    arena.model("slab", boulder(9, stone, (1.25, .3, 1), steps=1), shadow=False)
    arena.model("rock", boulder(4, rock_paint(colour("#8f8580"), colour("#6f6a6c"), moss=GRASS), steps=2))
    slabs, rocks = [], []
    for i in range(300):
        x, z, size = (chance(i, 31) - .5) * 4.4, -9 + 15 * chance(i, 32), .06 + .3 * chance(i, 33) ** 3
        if path(x, z) > .2 and near.inside(x, z) < .95 and math.hypot(x, z) > .7 + size:
            slabs.append((x, near.height(x, z) - .02, z, i * 97, size))
    for cliff, count in ((near, 60), (far, 30), (ledge, 14), (step, 10)):
        for i, (x, y, z) in enumerate(zip(*cliff.scatter(count, cliff.seed + 1, .8, .98))):
            if growth(x, z) > .3:
                rocks.append((x, y, z, i * 97, .08 + .42 * chance(i, cliff.seed, 2) ** 3))
    arena.strew("slab", slabs, (.5, 1))
    arena.strew("rock", rocks, (.5, 1))

    # leaves that have already fallen
    for i, tone in enumerate(("#c8502a", "#e2a03c")):
        sheet = Sheet()
        leaves(sheet, [((0, .012, 0), (.5, .008, .5))], 9, .055, colour(tone) * .8, colour(tone), 30 + i, sway=0)
        arena.model(f"litter_{i}", sheet, shadow=False)
        places = []
        for cliff, count in ((near, 90), (far, 50)):
            places += [(x, y + .015, z, k * 77, .7 + .6 * chance(k, 8)) for k, (x, y, z) in enumerate(zip(*cliff.scatter(count, 51 + i, .1, .9)))]
        arena.strew(f"litter_{i}", places, (0, .6))

    # things that break
    arena.model("crate", crate())
    for x, z, yaw, on in ((-2.6, 2.6, 12, 0), (-3.6, 2.9, 40, 0), (-2.5, 29.6, -15, 0), (-3.5, 30.1, 20, 0)):
        arena.crate("crate", x, z, .45, yaw, on)
    arena.obstacle("rock", 2.6, 29.8, {"cylinder": [.95, 1.2]}, "stone", scale=.85, sink=.1)
    arena.obstacle("rock", 3.1, 2.9, {"cylinder": [.95, 1.1]}, "stone", yaw=70, scale=.7, sink=.1)

    arena.model("banner", banner(), sway=True)
    arena.place("banner", [(x, far.height(x, z) - .05, z, 200, 1) for x, z in ((-2.6, 28.9), (3.0, 28.6))])

    arena.stand("player", (0, 0), [(0, 0), (-4.4, 1), (4.2, -.6), (-2.4, -4.6), (-11.4, 2.6)])
    arena.stand("enemy", (.4, 30), [(.4, 30), (-3, 32), (4.2, 31.4), (1.6, 35), (-9.2, 32)])
    arena.link((-7.8, 1.6), (-9.8, 2.2))
    arena.link((-5, 32.6), (-7.6, 32.2))
    return arena
