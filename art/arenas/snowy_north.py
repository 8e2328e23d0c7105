"""A frozen fjord on a clear morning: blue ice, snow on pines, warm windows, pink light behind the enemy."""
import numpy as np

from arena import Arena
from buildings import cabin
from land import Cliff, mist, ridge, rock_paint
from noise import chance, noise, rough, smooth
from plants import pine, tuft
from scenery import cliffs, drifting, footprints, glowing, rim, shadowless, standing, stones, variants, water
from sheet import Sheet, blend, colour
from works import banner, barrel, crate, lantern

SNOW, SNOW_BLUE, TRODDEN = colour("#e2eaf6"), colour("#a3bbe0"), colour("#b3b9cf")
ROCK, ROCK_DARK, ICE = colour("#7f8aa6"), colour("#59627f"), colour("#9fd4ee")
WATER = -7.5

LOOK = {
    "light": {
        "direction": [-.55, .26, .79], "sun": [2.6, 1.7, 1.1], "above": [.24, .42, .92], "below": [.36, .38, .52],
        "rim": [.9, .6, .5], "rimPower": 2.0, "fill": [.65, .55, .46], "toon": .45,
    },
    "sky": {
        "zenith": [.02, .14, .62], "middle": [.12, .42, 1.05], "horizon": [1.35, 1.05, 1.15], "glow": [1.4, .7, .34],
        "below": [.45, .55, .75], "clouds": 1, "cloudSeed": 23,
    },
    "fog": {"density": .0032, "start": 25, "height": -5, "falloff": .05},
    "picture": {"exposure": 0.64, "bloom": .12, "saturation": 1.3, "vignette": .42, "shafts": .02},
    "wind": {"direction": [.7, -.7], "strength": .07},
    "weather": {"kind": "snow", "colours": ["#ffffff"], "amount": 1},
    "music": "battle_cold",
    "water": {"height": WATER, "shallow": "#8fd0de", "open": "#3f86a8", "deep": "#23557f", "foam": "#e6f2fb"},
    "minimumHeight": -10,
}

NEAR = Cliff(0, 0, -3, 9.2, 12, 71, stretch=(1.05, 1), relief=.26, taper=-.12)
LEDGE = Cliff(-11.4, -.7, 2, 2.6, 12, 74, taper=-.2)
FAR = Cliff(1, 1.0, 33.8, 6.8, 12, 77, stretch=(1.15, 1), taper=-.12)
STEP = Cliff(10.8, .4, 31, 2.4, 12, 79, taper=-.2)
CLIFFS = NEAR, FAR, LEDGE, STEP
# Where people have walked, as points (x, z).
WAYS = [(1.2, -9), (-.6, -5), (-.9, -2.4), (-.2, -.4)], [(5.8, -3), (2.6, -1.6), (.9, 1.6), (-3.4, 2.4), (-6.4, 1.4)]
FAR_WAYS = [(4.6, 37.4), (1.8, 34), (.5, 30.4)], [(-5, 33), (-2.2, 30.6), (2, 28.8), (5, 30.6)]
ISLETS = [  # x, z, size, height; the first one bears the cabin
    (17.6, 55, 5.6, 4.8), (-17, 55, 5, 3), (24, 66, 6, 2), (-30, 84, 9, 5), (-20, -28, 6, 3), (18, -34, 6, 2), (36, 30, 7, 3),
    (-44, 36, 8, 4),
]


def build():
    arena = Arena("snowy_north", **LOOK)
    arena.opponent_on(FAR, STEP)
    woods = add_land(arena)
    add_water(arena)
    add_plants(arena, woods)
    add_things(arena)
    arena.stand("player", (0, 0), [(0, 0), (-4.4, .6), (4.4, -.6), (-1.6, -5.4), (-11.4, 2)])
    arena.stand("enemy", (.4, 30), [(.4, 30), (-3.6, 32.6), (4.6, 32), (.6, 35), (10.8, 31)])
    arena.link((-7.8, 1.2), (-9.8, 1.8))
    arena.link((7.2, 31.8), (9.4, 31.3))
    return arena


def trail(x, z):
    return 1 - smooth(.35, 1.3, np.abs(x - .8 * np.sin(z * .4)))


def ground(x, z, t):
    drifts = rough(x * .45, z * .45, 4, 4)
    crust = np.sin(2.9 * z + 1.1 * x + 4 * noise(x * .3, z * .3, 6)) * smooth(-.3, .3, noise(x * .25, z * .25, 7))  # blown by the wind
    tone = blend(SNOW_BLUE * .94, SNOW, .56 + 2.4 * drifts + .3 * crust)
    tone = blend(tone, TRODDEN, trail(x, z) * (.55 + .45 * noise(x * 2.2, z * 3)))
    return blend(tone, SNOW, smooth(.9, 1, t))


def icy(middle, normal):
    """Rock with frozen falls and snow on its ledges."""
    rock = rock_paint(ROCK, ROCK_DARK, layers=.7)(middle, normal)
    rock = blend(rock, ICE, .75 * smooth(.25, .5, noise(middle[:, 0] * .5, middle[:, 2] * .5, middle[:, 1] * .12)))
    return blend(rock, SNOW, smooth(.5, .85, normal[:, 1]))


def snowed(middle, normal):
    """Mountains; snow lies high up and where it is not too steep."""
    rock = rock_paint(colour("#7584ad"), colour("#55648f"), layers=.08)(middle, normal)
    x, y, z = middle.T * .08
    return blend(rock, colour("#f4f7ff"), smooth(.1, .45, normal[:, 1] + .25 * noise(x, y, z) + .075 * y))


def add_land(arena):
    """Returns where trees grow on the islets."""
    cliffs(arena, "snow", ground, icy, *CLIFFS, rows=4, plant="grass", hanging=(colour("#dff2fb"), .08))
    prints = Sheet(), Sheet()
    for sheet, land, ways in zip(prints, (NEAR, FAR), (WAYS, FAR_WAYS)):
        for i, way in enumerate(ways):
            footprints(sheet, land, way, SNOW_BLUE * .9, i)
    shadowless(arena, "prints", *prints, (FAR.x, FAR.y, FAR.z))
    mountains, shore = Sheet(), Sheet()
    ridge(mountains, 185, 14, 76, snowed, 12, base=-12, sharp=.7, rows=7, around=120)
    ridge(mountains, 125, 0, 22, snowed, 15, base=-12, sharp=.6, rows=4, around=110)
    arena.far.append(mountains.build("mountains"))
    woods = []
    for i, (x, z, size, high) in enumerate(ISLETS):
        islet = Cliff(x, high - 5, z, size, 7, 90 + i, taper=-.5)
        islet.top(shore, 30, 4, lambda px, pz, t: np.broadcast_to(SNOW, (*px.shape, 3)))
        islet.wall(shore, 30, 5, icy)
        trees = zip(*islet.scatter(9, i, 0 if i else .72, .85))
        woods += [(px, py - .1, pz, k * 50, .9 + .8 * chance(k, i)) for k, (px, py, pz) in enumerate(trees)
                  if i or pz > z]  # none before the cabin
    arena.ground.append([shore.build("islets")])
    return woods


def add_water(arena):
    def bottom(x, z):
        inside = np.min([cliff.inside(x, z) for cliff in CLIFFS], 0)
        return WATER + 1 - 14 * smooth(1.05, 2.6, inside) - 1.1 * smooth(.95, 1.3, inside)

    water(arena, (0, 14), 260, bottom, rings=44, around=110, carried=(1, 33.8, 13, 27, 31))
    floes = []
    for i in range(150):
        x, z = (chance(i, 2) - .5) * 110, -50 + 190 * chance(i, 1)
        if min(float(cliff.inside(x, z)) for cliff in (NEAR, LEDGE, *FAR.swept(), *STEP.swept())) > 1.4:
            floes.append((x, WATER, z, i * 61, .6 + 2.6 * chance(i, 3) ** 2))
    drifting(arena, "floe", lambda middle, normal: blend(ICE, SNOW, smooth(.3, .8, normal[:, 1])), floes)
    arena.look["fog"]["heaps"] = mist(40, (NEAR, LEDGE, *FAR.swept(), *STEP.swept()), height=-5.5, near=22)


def add_plants(arena, woods):
    bark, needles = colour("#5a4038"), colour("#2d5560")
    shapes = [pine(3, bark, needles, SNOW, 5.8, 5, wide=.25), pine(4, bark, needles, SNOW, 4.0, 4, wide=.29)]
    variants(arena, "pine", shapes, [
        standing(NEAR, -8.8, -4.6, 0, 1.1), standing(NEAR, -3.8, -10.4, 77, .85), standing(NEAR, 7.2, -6.4, 154, 1.1),
        standing(NEAR, 8.0, -3.2, 231, .8), standing(NEAR, -7, -8, 308, 1.2), standing(NEAR, 4.8, -9.4, 25),
        standing(FAR, -6.4, 34.3, 102, .95), standing(FAR, 6, 35.4, 179, 1.1), standing(FAR, -6.1, 32.4, 256, .75),
        standing(FAR, 7.9, 33.1, 333, .75),
    ])
    variants(arena, "pine_far", shapes, woods, shadow=False)  # the sun is low: it would darken the opponent's place
    arena.model("grass", tuft(5, colour("#8a7a62"), colour("#d8c49a"), 6, height=.36, spread=.12, lean=.8), sway=True, shadow=False)
    blades = []
    for land, count in ((NEAR, 700), (FAR, 260)):
        for i, (x, y, z) in enumerate(zip(*land.scatter(count, 5))):
            if noise(x * .5, z * .5, 8) > .25 and trail(x, z) < .4:
                blades.append((x, y - .03, z, i * 77, .5 + .8 * chance(i, 9)))
    arena.strew("grass", blades)


def add_things(arena):
    """A cabin on its own rock, lanterns, stones, and what people left in the snow."""
    own, opponents = Sheet(), Sheet()
    arena.ground.append([cabin(own, 17, 0, 54.5, 18).build("cabin")])
    for lamps, x, z in ((opponents, 6.4, 33.4), (own, 8.1, -.8), (own, -6.6, -3)):
        arena.ground.append([lantern(lamps, x, arena.height(x, z), z).build("lantern")])
    glowing(arena, own, opponents, (FAR.x, FAR.y, FAR.z))
    stones(arena, rock_paint(ROCK, ROCK_DARK, moss=SNOW), rim([(NEAR, 50), (FAR, 30), (LEDGE, 10)]))
    arena.model("banner", banner(cloth=colour("#3d6fb3"), trim=colour("#f2d9a0")), sway=True)
    arena.place("banner", [standing(FAR, -5.3, 30.8, 200), standing(NEAR, -7.8, -.8, 200)])
    arena.model("crate", crate())
    arena.model("barrel", barrel())
    for x, z, yaw in ((-2.4, 2.6, 14), (2.4, 29.4, -16), (6.9, 30.9, 12)):
        arena.crate("crate", x, z, .45, yaw)
    arena.obstacle("barrel", -1.7, 3.3, {"cylinder": [.36, .95]}, "wood")
    arena.obstacle("stone", -1.6, 31.4, {"exact": True, "cylinder": [.95, 1.2]}, "stone", scale=.7, sink=.1)
