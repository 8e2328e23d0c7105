"""Red mesas under a turquoise sky; the enemy stands before a gate of rock with bright air behind it."""
import numpy as np

from arena import Arena
from buildings import wind_pump
from land import Cliff, arch, mist, ridge, strata
from noise import chance, noise, rough, smooth
from plants import cactus, tuft
from scenery import cliffs, far_cliffs, rim, standing, stones, variants
from sheet import Sheet, blend, colour
from works import barrel, crate, rope_bridge, wagon_wheel

SAND, SAND_RED, CRUST = colour("#d8955a"), colour("#bd6c40"), colour("#ecb77c")
LAYERS = [colour(c) for c in ("#b9532f", "#cf6d3d", "#a4452c", "#dd8a55", "#c25f38", "#e9a878")]

LOOK = {
    "light": {
        "direction": [-.62, .55, -.30], "sun": [2.75, 2.05, 1.35], "above": [.28, .40, .56], "below": [.46, .27, .18],
        "rim": [1.5, 1.1, .8], "rimPower": 1.4, "fill": [.16, .14, .14], "toon": .55,
    },
    "sky": {
        "zenith": [.02, .20, .42], "middle": [.12, .50, .68], "horizon": [1.06, .86, .60], "glow": [.30, .20, .08],
        "below": [.95, .62, .42], "clouds": 1, "cloudSeed": 19,
    },
    "fog": {"density": .0034, "start": 25, "height": -8, "falloff": .05},
    "picture": {"exposure": .60, "bloom": .08, "saturation": 1.2, "vignette": .38, "shafts": 0},
    "wind": {"direction": [.8, .4], "strength": .10},
    "weather": {"kind": "dust", "colours": ["#f0c48c", "#d98a55"], "amount": 1},
    "music": "battle_dry",
    "minimumHeight": -12,
}

NEAR, LEDGE = Cliff(0, 0, -3, 9.0, 36, 41, stretch=(1.05, 1), relief=.24), Cliff(11.3, -1.0, 2, 2.6, 34, 44)
FAR, STEP = Cliff(.8, 1.0, 33.5, 6.4, 40, 47, stretch=(1.1, 1)), Cliff(-9.2, .3, 31.6, 2.4, 40, 49)
MESAS = [  # x, y, z, size
    (-17, 3, 58, 1.0), (-27, 11, 88, 1.8), (26, 8, 84, 1.5), (-9, 4, 112, 1.4), (40, 17, 128, 2.4), (-46, 16, 140, 2.6),
    (15, 12, 168, 2.2), (-21, 5, -34, 1.3), (17, 2, -30, 1.1), (3, 12, -72, 2.2), (-42, 14, -76, 2.5), (44, 9, -50, 2.1),
    (36, 4, 10, 1.5), (55, 14, 42, 2.3), (-50, 12, 34, 2.1), (-15, -5, 40, .7), (17, -4, 46, .7),
]


def build():
    arena = Arena("red_desert", **LOOK)
    arena.opponent_on(FAR, STEP)
    add_land(arena)
    add_plants(arena)
    add_things(arena)
    arena.stand("player", (0, 0), [(0, 0), (-4.6, .6), (4.4, -.6), (-1.8, -5.2), (11.3, 2)])
    arena.stand("enemy", (.4, 30), [(.4, 30), (-3.4, 32), (4.2, 32.2), (1, 35), (-9.2, 31.6)])
    arena.link((7.8, .8), (9.8, 1.4))
    arena.link((-5, 32.2), (-7.6, 31.9))
    return arena


def ground(x, z, t):
    dunes = rough(x * .35, z * .5, 4, 4) + .10 * np.sin(x * 2.2 + z * 3.8 + 4 * noise(x * .25, z * .25))
    tone = blend(SAND_RED, blend(SAND, CRUST, dunes * 2), .5 + 1.5 * dunes)
    return blend(tone, LAYERS[1], smooth(.90, 1.0, t + .1 * dunes))


def add_land(arena):
    cliffs(arena, "sand", ground, strata(LAYERS, SAND * .95, 1.5, 5), NEAR, FAR, LEDGE, STEP,
           plant="grass", hanging=(colour("#a8744c"), .03))
    far_cliffs(arena, "mesa", lambda seed: Cliff(0, 0, 0, 4, 46, seed + 40, taper=-.55), SAND, strata(LAYERS, SAND, 1.9, 3), MESAS)
    gate = Sheet()
    arch(gate, np.array([2.5, -4, 66]), 26, 25, 4.4, strata(LAYERS, SAND, 2.6, 8), seed=4, along=30, around=11, turn=.15)
    arena.ground.append([gate.build("gate")])
    hills = Sheet()
    ridge(hills, 210, 2, 26, colour("#c98a68"), 5, sharp=.1)
    arena.far.append(hills.build("hills"))
    arena.look["fog"]["heaps"] = mist(60, (NEAR, LEDGE, *FAR.swept(), *STEP.swept()), height=-12)


def add_plants(arena):
    green, pale = colour("#3f6f45"), colour("#8fb566")
    variants(arena, "cactus", [cactus(2, green, pale, 3.3, 3), cactus(5, green, pale, 2.2, 1, .22)], [
        standing(NEAR, -8, -6.5, 40, 1.1), standing(NEAR, -7, -8, 75), standing(NEAR, -7, -5, 30),
        standing(NEAR, -2, -11, 20, 1.1), standing(FAR, -5.5, 33.9, 190, 1.05), standing(FAR, -3.2, 35.8, 310),
    ])
    arena.model("grass", tuft(5, colour("#9a7138"), colour("#ecc777"), 9, height=.42, spread=.14, lean=.9), sway=True, shadow=False)
    grass = []
    for land, count in ((NEAR, 1500), (FAR, 700), (LEDGE, 100), (STEP, 80)):
        for i, (x, y, z) in enumerate(zip(*land.scatter(count, land.seed))):
            if noise(x * .4, z * .4, 8) > .12 and abs(x) > 1:
                grass.append((x, y - .02, z, i * 77, .5 + .8 * chance(i, 9)))
    arena.strew("grass", grass)


def add_things(arena):
    """Stones, a bridge, a pump, and what travellers left."""
    gravel = rim([(NEAR, 80), (FAR, 40)], largest=.18, inner=.1)
    stones(arena, strata(LAYERS, SAND, .35, 3), rim([(NEAR, 44), (FAR, 24), (LEDGE, 12), (STEP, 8)]) + gravel)
    start, end = (-4.4, NEAR.height(-4.4, 4.6), 4.6), (-3.6, FAR.height(-3.6, 28.6), 28.6)
    arena.between(rope_bridge(start, end, missing=(3, 4, 11, 20, 21)), start, end)
    arena.model("pump", wind_pump())
    arena.obstacle("pump", 6.8, 33.8, {"exact": True, "box": [.9, 3.5, .9]}, "wood", yaw=5)
    arena.model("wheel", wagon_wheel())
    arena.place("wheel", [standing(NEAR, 2.9, 3.1, 160), standing(FAR, 6.4, 30.4, 190)])
    arena.model("crate", crate())
    arena.model("barrel", barrel())
    for x, z, yaw in ((-2.4, 2.6, 15), (3.4, 2.6, -10), (2.3, 29.2, 24), (6.2, 31.5, 5)):
        arena.crate("crate", x, z, .45, yaw)
    arena.obstacle("barrel", 4.3, 2.0, {"cylinder": [.36, .95]}, "wood")
    arena.obstacle("stone", -1.6, 29.4, {"exact": True, "cylinder": [.95, 1.2]}, "stone", scale=.8, sink=.15)
