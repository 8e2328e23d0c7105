"""A frozen fjord on a clear morning: blue ice, snow on pines, warm windows, pink light behind the enemy."""
import math

import numpy as np

from arena import Arena
from land import Cliff, boulder, mist, plate, ridge, rock_paint, sea
from noise import chance, noise, rough, smooth
from plants import pine, tuft
from sheet import Sheet, blend, colour
from works import banner, barrel, cabin, crate, lantern

SNOW, SNOW_BLUE, TRODDEN = colour("#e2eaf6"), colour("#a3bbe0"), colour("#b3b9cf")
ROCK, ROCK_DARK, ICE = colour("#7f8aa6"), colour("#59627f"), colour("#9fd4ee")
WATER = -7.5

LOOK = {
    "light": {
        "direction": [-.55, .26, .79], "sun": [2.25, 1.50, 1.10], "above": [.30, .40, .74], "below": [.36, .38, .52],
        "rim": [2.2, 1.5, 1.2], "rimPower": 2.0, "fill": [.16, .17, .24], "toon": .45,
    },
    "sky": {
        "zenith": [.05, .16, .46], "middle": [.28, .44, .80], "horizon": [1.18, .74, .68], "glow": [.9, .50, .30],
        "below": [.45, .55, .75], "clouds": 1, "cloudSeed": 23,
    },
    "fog": {"density": .0032, "start": 25, "height": -5, "falloff": .05},
    "picture": {"exposure": .60, "bloom": .12, "saturation": 1.08, "vignette": .42, "shafts": .02},
    "wind": {"direction": [.7, -.7], "strength": .07},
    "weather": {"kind": "snow", "colours": ["#ffffff"], "amount": 1},
    "music": "battle_cold",
    "water": {"height": WATER, "shallow": "#8fd0de", "open": "#3f86a8", "deep": "#23557f", "foam": "#e6f2fb"},
    "minimumHeight": -10,
}


def build():
    arena = Arena("snowy_north", **LOOK)
    near = Cliff(0, 0, -3, 9.2, 12, 71, stretch=(1.05, 1), relief=.26, taper=-.12)
    ledge = Cliff(-11.4, -.7, 2, 2.6, 12, 74, taper=-.2)
    far = Cliff(1, 1.0, 33.8, 6.8, 12, 77, stretch=(1.15, 1), relief=.2, taper=-.12)
    step = Cliff(10.8, .4, 31, 2.4, 12, 79, taper=-.2)
    cliffs = (near, ledge, far, step)

    def trail(x, z):
        return 1 - smooth(.35, 1.3, np.abs(x - .8 * np.sin(z * .4)))

    def top(x, z, t):
        drifts = rough(x * .45, z * .45, 4, 4)
        tone = blend(SNOW_BLUE, SNOW, .62 + 2.2 * drifts)
        tone = blend(tone, TRODDEN, trail(x, z) * (.55 + .45 * noise(x * 2.2, z * 3)))
        return blend(tone, SNOW, smooth(.9, 1, t))

    wall = rock_paint(ROCK, ROCK_DARK, moss=SNOW, layers=.7)

    def icy(middle, normal):
        return blend(wall(middle, normal), ICE, .75 * smooth(.25, .5, noise(middle[:, 0] * .5, middle[:, 2] * .5, middle[:, 1] * .12)))

    for cliff, around, rings in ((near, 112, 36), (far, 92, 26), (ledge, 44, 10), (step, 40, 8)):
        sheet = Sheet()
        cliff.top(sheet, around, rings, top)
        cliff.wall(sheet, around, 13, icy)
        arena.land(cliff, "snow", sheet)

    # the fjord, with floes
    def bottom(x, z):
        inside = np.min([c.inside(x, z) for c in cliffs], 0)
        return WATER + 1 - 14 * smooth(1.05, 2.6, inside) - 1.1 * smooth(.95, 1.3, inside)

    water = Sheet()
    sea(water, WATER, (0, 14), 260, bottom, [colour(LOOK["water"][k]) for k in ("shallow", "open", "deep", "foam")], rings=44, around=110)
    arena.ground.append([water.build("water")])
    for i in range(2):
        floe = Sheet()
        plate(floe, i, lambda middle, normal: blend(ICE, SNOW, smooth(.3, .8, normal[:, 1])))
        arena.model(f"floe_{i}", floe, shadow=False)
    floes = []
    for i in range(150):
        z, x = -50 + 190 * chance(i, 1), (chance(i, 2) - .5) * 110
        if min(float(c.inside(x, z)) for c in cliffs) > 1.6:
            floes.append((x, WATER, z, i * 61, .6 + 2.6 * chance(i, 3) ** 2))
    arena.strew("floe_0", floes[::2], (.5, 1))
    arena.strew("floe_1", floes[1::2], (.5, 1))

    mountains = Sheet()
    peaks = rock_paint(colour("#7584ad"), colour("#55648f"), layers=.08)

    def snowed(middle, normal):
        """Snow lies high up and where it is not too steep."""
        lies = smooth(.1, .45, normal[:, 1] + .25 * noise(middle[:, 0] * .08, middle[:, 1] * .08, middle[:, 2] * .08) + .006 * middle[:, 1])
        return blend(peaks(middle, normal), colour("#f4f7ff"), lies)

    ridge(mountains, 185, 14, 76, snowed, 12, base=-12, sharp=.7, rows=7, around=120)
    ridge(mountains, 125, 0, 22, snowed, 15, base=-12, sharp=.6, rows=4, around=110)
    arena.far.append(mountains.build("mountains"))
    arena.look["fog"]["heaps"] = mist(40, cliffs, height=-5.5, near=22)

    # pines under snow
    bark, needles = colour("#5a4038"), colour("#2d5560")
    for i, (high, wide) in enumerate(((5.8, .25), (4.0, .29))):
        arena.model(f"pine_{i}", pine(3 + i, bark, needles, SNOW, high, 5 - i, wide=wide))
    pines = [(near, -6.6, -5, 1.1), (near, -7.6, -2.2, .85), (near, 7.2, -6.4, 1.1), (near, 8.0, -3.2, .8), (near, -5.2, -8.2, 1.2), (near, 4.8, -9.4, 1.0),
             (far, -5.2, 35.4, 1.05), (far, -3.8, 37.6, 1.2), (far, -6.0, 33, .75), (far, 7.4, 34.2, .8)]
    for kind in range(2):
        arena.place(f"pine_{kind}", [(x, c.height(x, z) - .05, z, i * 77, s) for i, (c, x, z, s) in enumerate(pines) if i % 2 == kind])

    # wooded islets further out
    islets = [(11, 49, 5.6, 1.3), (-17, 52, 5, 3), (24, 66, 6, 2), (-30, 84, 9, 5), (-20, -28, 6, 3), (18, -34, 6, 2), (36, 30, 7, 3), (-44, 36, 8, 4)]
    woods, shore = {0: [], 1: []}, Sheet()
    for i, (x, z, size, high) in enumerate(islets):
        islet = Cliff(x, high - 5, z, size, 7, 90 + i, taper=-.5)
        islet.top(shore, 30, 4, lambda px, pz, t: np.broadcast_to(SNOW, (*px.shape, 3)))
        islet.wall(shore, 30, 5, icy)
        for k, (px, py, pz) in enumerate(zip(*islet.scatter(9, i, 0 if i else .72, .85))):
            woods[k % 2].append((px, py - .1, pz, k * 50, .9 + .8 * chance(k, i)))
    arena.ground.append([shore.build("islets")])
    for kind, places in woods.items():
        arena.place(f"pine_{kind}", places)

    # a cabin, lanterns, what people left in the snow
    lamps, posts = Sheet(), Sheet()
    arena.ground.append([cabin(lamps, 10.4, 1.2, 48.5, 18).build("cabin")])
    for x, z in ((-2.4, 29.4), (2.8, 3.3), (-3.2, -1.8)):
        arena.ground.append([lantern(lamps, x, arena.height(x, z), z).build("lantern")])
    arena.model("lamps", lamps, glow=True, shadow=False)
    arena.place("lamps", [(0, 0, 0, 0, 1)])
    arena.model("stone", boulder(4, rock_paint(ROCK, ROCK_DARK, moss=SNOW), steps=2))
    stones = []
    for cliff, count in ((near, 50), (far, 30), (ledge, 10)):
        stones += [(x, y, z, i * 97, .1 + .45 * chance(i, cliff.seed, 2) ** 3) for i, (x, y, z) in enumerate(zip(*cliff.scatter(count, cliff.seed + 1, .75, .97)))]
    arena.strew("stone", stones, (.5, 1))
    arena.model("grass", tuft(5, colour("#8a7a62"), colour("#d8c49a"), 6, height=.36, spread=.12, lean=.8), sway=True, shadow=False)
    blades = []
    for cliff, count in ((near, 700), (far, 260)):
        for i, (x, y, z) in enumerate(zip(*cliff.scatter(count, 5))):
            if noise(x * .5, z * .5, 8) > .25 and trail(x, z) < .4:
                blades.append((x, y - .03, z, i * 77, .5 + .8 * chance(i, 9)))
    arena.strew("grass", blades)
    arena.model("banner", banner(cloth=colour("#3d6fb3"), trim=colour("#f2d9a0")), sway=True)
    arena.place("banner", [(x, arena.height(x, z) - .05, z, 200, 1) for x, z in ((-3.4, 29.8), (-4.4, 3.0))])
    arena.model("crate", crate())
    arena.model("barrel", barrel())
    for x, z, yaw in ((-2.8, 2.6, 14), (2.8, 29.9, -16), (3.7, 30.3, 12)):
        arena.crate("crate", x, z, .45, yaw)
    arena.obstacle("barrel", -1.9, 3.2, {"cylinder": [.36, .95]}, "wood")
    arena.obstacle("stone", -2.4, 31, {"cylinder": [.95, 1.2]}, "stone", scale=.8, sink=.1)

    arena.stand("player", (0, 0), [(0, 0), (-4.4, .6), (4.4, -.6), (-1.6, -5.4), (-11.4, 2)])
    arena.stand("enemy", (.4, 30), [(.4, 30), (-3.6, 32.6), (4.6, 32), (.6, 35), (10.8, 31)])
    arena.link((-7.8, 1.2), (-9.8, 1.8))
    arena.link((7.2, 31.8), (9.4, 31.3))
    return arena
