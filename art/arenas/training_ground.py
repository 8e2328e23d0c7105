"""A shooting range in a meadow: fences, targets, tents, a mill on the hill."""
import math

import numpy as np

from arena import Arena
from buildings import windmill
from fest import dummy, fence, hay, target, tent
from land import Field, ridge
from noise import chance, noise, rough, smooth
from plants import broadleaf, bush
from scenery import meadow, standing, variants, water
from sheet import Sheet, blend, colour
from works import barrel, crate, deck

GRASS, GRASS_PALE, EARTH = colour("#669a45"), colour("#a9c25e"), colour("#c79f6c")
WATER = -1.15

LOOK = {
    "light": {
        "direction": [-.58, .52, -.22], "sun": [2.45, 2.10, 1.55], "above": [.32, .45, .70], "below": [.34, .36, .24],
        "rim": [1.5, 1.3, 1.0], "rimPower": 1.4, "fill": [.15, .15, .17], "toon": .5,
    },
    "sky": {
        "zenith": [.03, .22, .75], "middle": [.16, .52, 1.1], "horizon": [1.05, 1.05, .95], "glow": [.30, .26, .14],
        "below": [.70, .80, .70], "clouds": 1, "cloudSeed": 41,
    },
    "fog": {"density": .0032, "start": 35, "height": -50, "falloff": .05},
    "picture": {"exposure": .60, "bloom": .08, "saturation": 1.22, "vignette": .30, "shafts": 0},
    "wind": {"direction": [.8, .3], "strength": .10},
    "weather": {"kind": "petals", "colours": ["#ffffff", "#fff0b0"], "amount": .4},
    "music": "battle_bright",
    "water": {"height": WATER, "shallow": "#8fd8cf", "open": "#4fa9c4", "deep": "#2f7fa8", "foam": "#f2fbff"},
    "minimumHeight": -4,
}


def build():
    arena = Arena("training_ground", **LOOK)
    add_land(arena)
    add_plants(arena)
    add_range(arena)
    add_things(arena)
    arena.stand("player", (0, 0), [(0, 0), (-4.4, .2), (4.2, -.6), (-1.6, -5.6), (8.0, 1.2)])
    arena.stand("enemy", (.4, 29.6), [(.4, 29.6), (-4.2, 32), (5.0, 32.6), (.8, 34.6), (-8.4, 30.4)])
    arena.link((5.4, .6), (7.2, 1.0))
    arena.link((-5.8, 31), (-7.6, 30.6))
    return arena


def brook(x):
    return 14 + 2.2 * np.sin(x * .11) + .8 * np.sin(x * .31 + 1)


def hills(x, z):
    """Even where people shoot, hills around it, a brook across."""
    away = np.maximum(np.abs(x) - 10, 0) + np.maximum(np.abs(z - 14) - 26, 0)
    high = smooth(0, 55, away) * (9 + 8 * rough(x * .022 + 3, z * .022, 5, 3)) * smooth(2, 16, np.abs(z - brook(x)))
    high = high * (.04 + .96 * smooth(3, 30, np.abs(x - .08 * z)))  # a valley leaves the sky behind the fighters
    high = high * smooth(8, 18, np.hypot(x + 30, z))  # the game keeps things there that nobody should see
    ground = .14 * rough(x * .2, z * .2, 2, 2) + .9 * smooth(18, 26, z) * smooth(60, 42, z) + np.maximum(high, 0)
    return ground - 2.6 * smooth(4.6, 1.6, np.abs(z - brook(x)))


ALL = Field((-130, 130), (-150, 190), hills)
NEAR, FAR = Field((-13, 13), (-12, 9), hills, 6), Field((-13, 13), (19, 41), hills, 7)


def trodden(x, z):
    lane = smooth(1.6, .6, np.abs(x - .5 * np.sin(z * .3))) * smooth(24, 20, np.abs(z - 14))
    places = sum(smooth(2.6, 1.0, np.hypot(x - a, z - b)) for a, b in ((0, 0), (.4, 29.5)))
    return np.clip(lane * .9 + places, 0, 1)


def growth(x, z):
    return .7 + .8 * rough(x * .5, z * .5, 9, 3) - 1.5 * trodden(x, z)


def paint(x, z, steep):
    tone = blend(GRASS, GRASS_PALE, .5 + .9 * rough(x * .35, z * .35, 4, 4))
    earth = EARTH * (.92 + .25 * rough(x * 2.1, z * 2.1, 1, 3))[..., None]
    tone = blend(tone, earth, smooth(.35, .85, trodden(x, z) + .3 * noise(x * 1.3, z * 1.3)))
    return blend(tone, earth * .86, smooth(WATER + .75, WATER + .2, hills(x, z)))


def add_land(arena):
    for name, land in (("near", NEAR), ("far", FAR)):
        sheet = Sheet()
        land.top(sheet, .5, paint)
        arena.ground.append([sheet.build(name)])
        arena.solid(f"meadow_{name}", land.solid(.8), "grass")
    around = Sheet()
    lane, wide = (-13, 13), (-130, 130)
    for x, z, step in ((lane, (9, 19), .5), (lane, (-60, -12), 1.6), (lane, (41, 110), 1.6), ((-90, -13), (-60, 110), 2.6),
                       ((13, 90), (-60, 110), 2.6), (wide, (110, 190), 8), (wide, (-150, -60), 8)):
        Field(x, z, hills).top(around, step, paint)
    arena.ground.append([around.build("around")])
    water(arena, (0, 14), 95, hills, rings=40, around=90)
    mountains = Sheet()
    ridge(mountains, 170, 3, 22, colour("#7fa98a"), 3, sharp=.2)
    ridge(mountains, 230, 8, 46, colour("#7f9fb0"), 8, sharp=.4)
    arena.far.append(mountains.build("mountains"))


def add_plants(arena):
    bark, green, light = colour("#6b4a38"), colour("#357538"), colour("#a6ca52")
    high, low = broadleaf(5, bark, green, light, 2600, .19, lean=.2), broadleaf(9, bark, green, light, 2300, .19, trunk=2.5, lean=.1)
    variants(arena, "tree", [high, low], [
        standing(NEAR, -11, -10, 20, 1.2), standing(NEAR, 11.4, -11, 90, 1.1), standing(FAR, 10.4, 39, 50, 1.1),
        standing(FAR, -11.6, 36.5, 200, 1.1),
    ], sway=True)
    arena.model("tree_far", broadleaf(5, bark, green, light, 340, .54, lean=.2), sway=True, shadow=False)
    arena.model("bush", bush(3, green, light, .9, 200, .16), sway=True)
    trees, bushes = [], []
    for i in range(84):
        x, z = (chance(i, 3) - .5) * 130, -50 + 150 * chance(i, 4)
        open_ground = abs(x) < 13.5 and -14 < z < 44 or abs(x) < 6 and z > 0 or math.hypot(x + 30, z) < 6
        if not open_ground and hills(x, z) > .2:
            (bushes if i % 3 == 2 else trees).append(standing(ALL, x, z, i * 50, .9 + .6 * chance(i, 5), sink=.1))
    arena.place("tree_far", trees)
    arena.place("bush", bushes)
    meadow(arena, [(NEAR, 12500)], [(FAR, 4200)], growth, [(colour("#5c9040"), colour("#a8c95a"))],
           [(colour("#fffdf6"), colour("#f2bf33")), (colour("#ffd84f"), colour("#e8924a"))], among=.04, driest=WATER + .5)


def add_range(arena):
    """What one shoots at, and the fence around it."""
    sides = [[(x, -9 + 2.1 * i) for i in range(9)] for x in (-9.6, 9.6)]
    for line in (*sides, [(-8 + 2 * i, 38.5) for i in range(9)]):
        arena.ground.append([fence([(x, float(hills(x, z)), z) for x, z in line]).build("fence")])
    arena.model("target", target())
    arena.model("dummy", dummy())
    arena.model("hay", hay())
    for x, z, yaw in ((-2.4, 36.6, 8), (2.9, 36.2, -10), (6.8, 30.4, -16), (-6.6, 34.5, 14), (2.4, 5.6, -4)):
        arena.obstacle("target", x, z, {"exact": True, "box": [.6, .95, .3]}, "wood", yaw=yaw)
    for x, z in ((-6.2, 28.6), (6.4, 35.4)):
        arena.obstacle("dummy", x, z, {"exact": True, "box": [.5, .95, .2]}, "wood", yaw=x * 3)
    for x, z, yaw in ((-2.2, 2.7, 12), (-3.6, 3.6, -8), (2.6, 28.6, 16), (7.4, -3, 80)):
        arena.obstacle("hay", x, z, {"box": [.62, .34, .4]}, "grass", yaw=yaw)


def add_things(arena):
    """Platforms to jump to, tents, the mill, and what breaks."""
    for x, z in ((8.0, 1.2), (-8.4, 30.4)):
        high = float(hills(x, z)) + 1.0
        arena.ground.append(deck(x, high, z, 2.8, 2.8, rail=False, legs=1.6))
        arena.box(x, high - .2, z, (1.4, .1, 1.4), "wood")
    variants(arena, "tent", [tent(), tent(("#3f8fd0", "#f7ecd8"))], [
        standing(ALL, -9.6, 43, 0, 1.1), standing(ALL, 11.4, 46, 30, 1.1), standing(ALL, 12.5, -14, 40), standing(ALL, -13, -15),
    ])
    arena.model("mill", windmill(), shadow=False)
    arena.place("mill", [standing(ALL, 17, 78, 15, 1.25, sink=.3)])
    arena.model("crate", crate())
    arena.model("barrel", barrel())
    for x, z, yaw in ((2.8, 3.2, -15), (-1.6, 28.8, 10), (-7.0, 32.4, 30)):
        arena.crate("crate", x, z, .45, yaw)
    arena.obstacle("barrel", 3.7, 2.4, {"cylinder": [.36, .95]}, "wood")
