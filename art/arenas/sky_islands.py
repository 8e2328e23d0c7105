"""Islands that float over a sea of clouds: blossom, white ruins, balloons, a morning without ground."""
import math

import numpy as np

from arena import Arena
from land import Cliff, mist, ridge, rock_paint
from noise import chance, rough, smooth
from plants import broadleaf, leaves
from scenery import cliffs, far_cliffs, litter, meadow, standing, variants
from shapes import ball
from sheet import Sheet, blend, colour
from works import balloon, banner, crate, pillar, rope_bridge

GRASS, GRASS_PALE, PATH = colour("#5f9a52"), colour("#a4c765"), colour("#d9cdb4")
ROCK, ROCK_DARK, MARBLE = colour("#b9a4b4"), colour("#8478a0"), colour("#f3ece2")

LOOK = {
    "light": {
        "direction": [.48, .50, .34], "sun": [2.8, 2.25, 1.6], "above": [.3, .5, .95], "below": [.52, .46, .58],
        "rim": [1.9, 1.6, 1.5], "rimPower": 1.6, "fill": [.18, .18, .22], "toon": .45,
    },
    "sky": {
        "zenith": [.03, .22, .85], "middle": [.12, .5, 1.25], "horizon": [.95, 1.35, 1.75], "glow": [.70, .48, .36],
        "below": [1.3, 1.6, 2.1], "clouds": 1, "cloudSeed": 31,
    },
    "fog": {"density": .0030, "start": 30, "height": -14, "falloff": .06},
    "picture": {"exposure": 0.62, "bloom": .10, "saturation": 1.22, "vignette": .32, "shafts": .015},
    "wind": {"direction": [.9, .3], "strength": .11},
    "weather": {"kind": "petals", "colours": ["#ffd3e0", "#ffb3cb", "#ffffff"], "amount": 1},
    "music": "battle_high",
    "minimumHeight": -14,
}

NEAR = Cliff(0, 0, -3, 9.0, 15, 101, stretch=(1.05, 1), relief=.22, taper=1)
LEDGE = Cliff(11.6, -.8, 2.2, 2.7, 5, 104, taper=1)
FAR = Cliff(.8, 1.2, 33.5, 6.6, 13, 107, stretch=(1.1, 1), relief=.2, taper=1)
STEP = Cliff(-9.8, .5, 31.4, 2.5, 5, 109, taper=1)
ISLETS = [  # x, y, z, size
    (-14, 7, 56, 1.2), (16, -2, 52, 1.3), (-25, -3, 74, 2.2), (24, 13, 84, 1.9), (-18.5, 17, 98, 1.5), (7, -9, 80, 2.0),
    (-44, 12, 120, 3.4), (42, 4, 130, 3.8), (20, 26, 150, 2.6), (-20, 4, -34, 1.6), (17, 9, -38, 1.9), (1, -4, -60, 2.6),
    (-48, 14, -50, 3), (40, 10, -66, 3.2), (33, 3, 16, 1.7), (-46, 6, 34, 2.4), (52, 16, 50, 2.8), (-16, -7, 12, .9),
    (13.5, -5, 24, .8),
]


def build():
    arena = Arena("sky_islands", **LOOK)
    arena.opponent_on(FAR, STEP)
    add_land(arena)
    add_clouds(arena)
    add_plants(arena)
    add_ruins(arena)
    add_things(arena)
    arena.stand("player", (0, 0), [(0, 0), (-4.4, .4), (4.2, -.4), (-1.6, -5.4), (11.6, 2.2)])
    arena.stand("enemy", (.4, 29.8), [(.4, 29.8), (-3.4, 32), (4.4, 32.2), (.6, 35), (-9.8, 31.4)])
    arena.link((7.6, .8), (9.8, 1.6))
    arena.link((-5.2, 32), (-8, 31.7))
    return arena


def way(x, z):
    return 1 - smooth(.45, 1.0, np.abs(x - .6 * np.sin(z * .4)))


def growth(x, z):
    return .62 + .9 * rough(x * .5, z * .5, 9, 3) - 1.15 * way(x, z)


def ground(x, z, t):
    """Grass, and flat stones laid in rows where people walk."""
    row = np.floor(z * 1.9)
    stones = PATH * (1 + .22 * (chance(np.floor(x * 1.4 + .5 * (row % 2)), row, 3) - .5))[..., None]
    tone = blend(blend(GRASS, GRASS_PALE, .5 + rough(x * .7, z * .7, 4, 4)), stones, smooth(.35, .8, way(x, z)))
    return blend(tone, GRASS * .9, smooth(.93, 1.0, t))


def add_land(arena):
    wall = rock_paint(ROCK, ROCK_DARK, moss=GRASS, layers=.8)
    cliffs(arena, "grass", ground, wall, NEAR, FAR, LEDGE, STEP, rows=6, plant="grass_far", hanging=(colour("#8f6f66"), .04))
    far_cliffs(arena, "islet", lambda seed: Cliff(0, 0, 0, 3, 5.5, seed + 90, taper=1), blend(GRASS, GRASS_PALE, .6), wall, ISLETS)


def add_clouds(arena):
    bank = Sheet()
    ridge(bank, 250, -14, 16, colour("#ffffff"), 7, sharp=-.4)
    arena.far.append(bank.build("bank"))
    arena.look["fog"]["heaps"] = mist(120, (NEAR, LEDGE, *FAR.swept(), *STEP.swept()), height=-15, width=1.1, near=6, far=230)

    cloud = Sheet()
    for i in range(9):
        size = .95 - .07 * abs(i - 4) ** 1.5
        points, triangles = ball(2 if abs(i - 4) < 2 else 1)
        middle = ((i - 4) * .62 + .2 * chance(i, 3), .34 * size, .5 * (chance(i, 4) - .5))
        cloud.add(points * (size, size * .62, size * .8) + middle, triangles, colour("#ffffff"), points)
    arena.model("cloud", cloud, shadow=False)
    places = []
    for i in range(46):
        angle, distance = i * 2.4, 34 + 190 * chance(i, 5)
        places.append((math.sin(angle) * distance, -17 - 9 * chance(i, 6) - distance * .02, 14 + math.cos(angle) * distance,
                       i * 33, 4 + distance * .055))
    arena.strew("cloud", places, (.6, 1))


def add_plants(arena):
    bark, rose, pale = colour("#6b4a4a"), (colour("#e87fa3"), colour("#ffd0dd")), (colour("#f0a9bd"), colour("#fff3f1"))
    high, low = broadleaf(5, bark, *rose, 3200, .165, lean=.5), broadleaf(9, bark, *pale, 2600, .165, trunk=2.5, lean=.2)
    variants(arena, "tree", [high, low], [
        standing(NEAR, -8.9, -4.2, 20), standing(NEAR, 4.6, -10.4, 150, .75), standing(FAR, -3.2, 36.8, 135),
        standing(NEAR, -7.8, -5.8, 200, .75), standing(FAR, 5, 38, 300, 1.1),
    ], sway=True)
    arena.model("tree_far", broadleaf(5, bark, *rose, 560, .40, lean=.5), sway=True, shadow=False)
    arena.place("tree_far", [(x, y - .2, z, i * 70, size * .8) for i, (x, y, z, size) in enumerate(ISLETS) if i % 3 != 2])
    stem = colour("#528a46")
    meadow(arena, [(NEAR, 10500), (LEDGE, 800)], [(FAR, 3200), (STEP, 380)], growth, [(stem, colour("#a9cf62"))],
           [(colour("#fffdf6"), colour("#f2bf33")), (colour("#ff8fb0"), colour("#ffe08a"))], among=.05)
    petals = Sheet()
    leaves(petals, [((0, .012, 0), (.5, .008, .5))], 10, .04, colour("#f7a8c0"), colour("#ffe3ea"), 30, sway=0)
    litter(arena, "petals", petals, [(NEAR, 90), (FAR, 90)])


def add_ruins(arena):
    arena.model("pillar", pillar(MARBLE, 4.2))
    arena.model("stump", pillar(MARBLE, 1.5, broken=True))
    for x, z in ((-2.6, 37.6), (6.1, 30.2), (-6.6, -2.2)):
        arena.obstacle("pillar", x, z, {"cylinder": [.42, 4.3]}, "stone", yaw=x * 40)
    for x, z in ((7.1, 33.2), (2.9, 2.9), (6.4, -3.4)):
        arena.obstacle("stump", x, z, {"cylinder": [.42, 1.4]}, "stone", yaw=x * 50)


def add_things(arena):
    """A bridge, balloons in the distance, flags, and what breaks."""
    start, end = (-4.2, NEAR.height(-4.2, 4.7), 4.7), (-3.0, FAR.height(-3.0, 28.2), 28.2)
    arena.between(rope_bridge(start, end, missing=(7, 8, 20)), start, end)
    variants(arena, "balloon", [balloon(("#e8574a", "#fff3df")), balloon(("#3f8fd0", "#ffd15f"))], [
        (15, 15, 78, 0, 1.5), (-13, 23, 105, 20, 1.4), (-34, 20, 140, 40, 1.8), (46, 26, 170, 0, 2), (24, 12, -70, 0, 1.4),
        (-22, 16, -60, 0, 1.5),
    ], shadow=False)
    arena.model("banner", banner(cloth=colour("#8a6fd0"), trim=colour("#ffe3a0")), sway=True)
    arena.place("banner", [standing(FAR, 5.3, 35, 200), standing(NEAR, -5.5, -8.5, 200)])
    arena.model("crate", crate())
    for x, z, yaw in ((-2.4, 2.5, 14), (2.4, 29.6, -16), (6.6, 31.6, 12)):
        arena.crate("crate", x, z, .45, yaw)
