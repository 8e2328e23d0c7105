"""Islands that float over a sea of clouds: blossom, white ruins, balloons, a morning without ground."""
import math

import numpy as np

from arena import Arena
from land import Cliff, ball, mist, ridge, rock_paint
from noise import chance, noise, rough, smooth
from plants import broadleaf, flower, leaves, rod, tuft
from sheet import Sheet, blend, colour
from works import balloon, banner, crate, pillar, rope_bridge

GRASS, GRASS_PALE, PATH = colour("#5f9a52"), colour("#a4c765"), colour("#d9cdb4")
ROCK, ROCK_DARK, MARBLE = colour("#b9a4b4"), colour("#8478a0"), colour("#f3ece2")

LOOK = {
    "light": {
        "direction": [.48, .50, .34], "sun": [2.45, 2.05, 1.70], "above": [.36, .48, .82], "below": [.52, .46, .58],
        "rim": [1.9, 1.6, 1.5], "rimPower": 1.6, "fill": [.18, .18, .22], "toon": .45,
    },
    "sky": {
        "zenith": [.07, .24, .66], "middle": [.32, .56, 1.0], "horizon": [1.75, 1.50, 1.62], "glow": [.70, .48, .36],
        "below": [1.95, 1.80, 2.05], "clouds": 1, "cloudSeed": 31,
    },
    "fog": {"density": .0030, "start": 30, "height": -14, "falloff": .06},
    "picture": {"exposure": .60, "bloom": .10, "saturation": 1.10, "vignette": .32, "shafts": .015},
    "wind": {"direction": [.9, .3], "strength": .11},
    "weather": {"kind": "petals", "colours": ["#ffd3e0", "#ffb3cb", "#ffffff"], "amount": 1},
    "music": "battle_high",
    "depth": -60, "minimumHeight": -14,
}


def build():
    arena = Arena("sky_islands", **LOOK)
    near = Cliff(0, 0, -3, 9.0, 15, 101, stretch=(1.05, 1), relief=.22, taper=1)
    ledge = Cliff(11.6, -.8, 2.2, 2.7, 5, 104, taper=1)
    far = Cliff(.8, 1.2, 33.5, 6.6, 13, 107, stretch=(1.1, 1), relief=.2, taper=1)
    step = Cliff(-9.8, .5, 31.4, 2.5, 5, 109, taper=1)

    def way(x, z):
        return 1 - smooth(.45, 1.0, np.abs(x - .6 * np.sin(z * .4)))

    def growth(x, z):
        return .62 + .9 * rough(x * .5, z * .5, 9, 3) - 1.15 * way(x, z)

    def top(x, z, t):
        grass = blend(GRASS, GRASS_PALE, .5 + rough(x * .7, z * .7, 4, 4))
        stones = (chance(np.floor(x * 1.4 + .5 * (np.floor(z * 1.9) % 2)), np.floor(z * 1.9), 3) - .5) * .22
        tone = blend(grass, PATH * (1 + stones)[..., None], smooth(.35, .8, way(x, z)))
        return blend(tone, GRASS * .9, smooth(.93, 1.0, t))

    wall = rock_paint(ROCK, ROCK_DARK, moss=GRASS, layers=.8)
    for cliff, around, rings in ((near, 112, 38), (far, 92, 26), (ledge, 44, 10), (step, 40, 8)):
        sheet = Sheet()
        cliff.top(sheet, around, rings, top)
        cliff.wall(sheet, around, 16, wall)
        arena.land(cliff, "grass", sheet)

    # other islands, near and far
    for i in range(2):
        sheet = Sheet()
        islet = Cliff(0, 0, 0, 3, 5.5, 111 + i * 4, taper=1)
        islet.top(sheet, 24, 3, lambda x, z, t: blend(GRASS, GRASS_PALE, .5 + rough(x, z, 4, 2)))
        islet.wall(sheet, 24, 8, wall)
        arena.model(f"islet_{i}", sheet, shadow=False)
    islets = [(-14, 7, 56, 1.2), (16, -2, 52, 1.3), (-25, -3, 74, 2.2), (24, 13, 84, 1.9), (-9, 17, 98, 1.5), (7, -9, 80, 2.0), (-44, 12, 120, 3.4), (42, 4, 130, 3.8), (12, 24, 150, 2.6),
              (-20, 4, -34, 1.6), (17, 9, -38, 1.9), (1, -4, -60, 2.6), (-48, 14, -50, 3), (40, 10, -66, 3.2), (33, 3, 16, 1.7), (-46, 6, 34, 2.4), (52, 16, 50, 2.8), (-16, -7, 12, .9), (13.5, -5, 24, .8)]
    for kind in range(2):
        arena.place(f"islet_{kind}", [(x, y, z, k * 97, s) for k, (x, y, z, s) in enumerate(islets) if k % 2 == kind])

    # a sea of clouds
    bank = Sheet()
    ridge(bank, 250, -14, 16, colour("#ffffff"), 7, sharp=-.4)
    arena.far.append(bank.build("bank"))
    arena.look["fog"]["heaps"] = mist(120, (near, far, ledge, step), height=-15, width=1.1, near=6, far=230)
    cloud = Sheet()
    for i in range(9):
        x, size = (i - 4) * .62, .95 - .07 * abs(i - 4) ** 1.5
        points, triangles = ball(2)
        middle = (x + .2 * chance(i, 3), .34 * size, .5 * (chance(i, 4) - .5))
        cloud.add(points * (size, size * .62, size * .8) + middle, triangles, colour("#ffffff"), points)
    arena.model("cloud", cloud, shadow=False)
    clouds = []
    for i in range(46):
        angle, distance = i * 2.4, 34 + 190 * chance(i, 5)
        clouds.append((math.sin(angle) * distance, -17 - 9 * chance(i, 6) - distance * .02, 14 + math.cos(angle) * distance, i * 33, 4 + distance * .055))
    arena.place("cloud", clouds[:30])
    arena.place("cloud", clouds[30:], 2)

    # blossom, grass, flowers
    bark = colour("#6b4a4a")
    arena.model("tree_0", broadleaf(5, bark, colour("#e87fa3"), colour("#ffd0dd"), 3200, .165, lean=.5), sway=True)
    arena.model("tree_1", broadleaf(9, bark, colour("#f0a9bd"), colour("#fff3f1"), 2600, .165, trunk=2.5, lean=.2), sway=True)
    trees = [(near, -6.6, -5.6, 1.1, 20, 0), (near, 6.9, -6.4, 1.0, 150, 1), (near, -7.2, 1.0, .75, 200, 1), (far, -4.6, 36, 1.0, 60, 0), (far, 6.4, 35.4, 1.1, 200, 0)]
    spots = {0: [], 1: []}
    for cliff, x, z, size, yaw, kind in trees:
        spots[kind].append((x, cliff.height(x, z), z, yaw, size))
    for k, (x, y, z, size) in enumerate(islets):
        if k % 3 != 2:
            spots[k % 2].append((x, y - .2, z, k * 70, size * .8))
    for kind, places in spots.items():
        arena.place(f"tree_{kind}", places)
    for name, sheet in (("grass", tuft(7, colour("#528a46"), colour("#a9cf62"), 7)), ("grass_far", tuft(4, colour("#5a9249"), colour("#aed06a"), 6, height=.4, width=.07, spread=.3)),
                        ("flower_0", flower(2, colour("#fffdf6"), colour("#f2bf33"), colour("#4f8a3c"))), ("flower_1", flower(3, colour("#ff8fb0"), colour("#ffe08a"), colour("#4f8a3c")))):
        arena.model(name, sheet, sway=True, shadow=False)
    grown = {"grass": [], "grass_far": [], "flower_0": [], "flower_1": []}
    for cliff, count in ((near, 10500), (ledge, 800), (far, 3200), (step, 380)):
        x, y, z = cliff.scatter(count, cliff.seed)
        thick, i = growth(x, z), np.arange(count)
        size = (.5 + .55 * chance(i, 80)) * (.45 + .75 * smooth(0, .7, thick))
        for k in np.flatnonzero(chance(i, 79) < thick * 1.2):
            kind = f"flower_{k % 2}" if chance(k, 82) < .05 else "grass_far" if cliff in (far, step) else "grass"
            grown[kind].append((x[k], y[k] - .02, z[k], chance(k, 81) * 360, size[k]))
    for kind, places in grown.items():
        arena.strew(kind, places)

    petals = Sheet()
    leaves(petals, [((0, .012, 0), (.5, .008, .5))], 10, .04, colour("#f7a8c0"), colour("#ffe3ea"), 30, sway=0)
    arena.model("petals", petals, shadow=False)
    arena.strew("petals", [(x, y + .02, z, k * 77, 1) for cliff in (near, far) for k, (x, y, z) in enumerate(zip(*cliff.scatter(90, 51, .1, .9)))], (0, .6))

    # white ruins: a row of pillars with a broken beam behind the enemy, single ones elsewhere
    arena.model("pillar", pillar(MARBLE, 4.2))
    arena.model("stump", pillar(MARBLE, 1.5, broken=True))
    for x, z in ((-2.6, 37.2), (2.2, 38.0), (6.0, 30.2), (-6.6, -2.2)):
        arena.obstacle("pillar", x, z, {"cylinder": [.42, 4.3]}, "stone", yaw=x * 40)
    for x, z in ((-2.4, 29.8), (2.9, 2.9), (4.6, -4.4)):
        arena.obstacle("stump", x, z, {"cylinder": [.42, 1.4]}, "stone", yaw=x * 50)
    start, end = (-4.2, near.height(-4.2, 4.7), 4.7), (-3.0, far.height(-3.0, 28.2), 28.2)
    arena.ground.append(rope_bridge(start, end, missing=(7, 8, 20)))
    for i, tones in enumerate((("#e8574a", "#fff3df"), ("#3f8fd0", "#ffd15f"))):
        arena.model(f"balloon_{i}", balloon(tones), shadow=False)
    arena.place("balloon_0", [(15, 15, 78, 0, 1.5), (-34, 20, 140, 40, 1.8), (24, 12, -70, 0, 1.4)])
    arena.place("balloon_1", [(-13, 23, 105, 20, 1.4), (46, 26, 170, 0, 2), (-22, 16, -60, 0, 1.5)])
    arena.model("banner", banner(cloth=colour("#8a6fd0"), trim=colour("#ffe3a0")), sway=True)
    arena.place("banner", [(x, arena.height(x, z) - .05, z, 200, 1) for x, z in ((3.6, 28.8), (-3.0, 3.4))])
    arena.model("crate", crate())
    for x, z, yaw in ((-2.4, 2.5, 14), (2.7, 30, -16), (3.6, 30.5, 12)):
        arena.crate("crate", x, z, .45, yaw)

    arena.stand("player", (0, 0), [(0, 0), (-4.4, .4), (4.2, -.4), (-1.6, -5.4), (11.6, 2.2)])
    arena.stand("enemy", (.4, 29.8), [(.4, 29.8), (-3.4, 32), (4.4, 32.2), (.6, 35), (-9.8, 31.4)])
    arena.link((7.6, .8), (9.8, 1.6))
    arena.link((-5.2, 32), (-8, 31.7))
    return arena
