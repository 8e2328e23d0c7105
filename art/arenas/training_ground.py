"""A shooting range in a meadow: fences, targets, tents, a mill on the hill."""
import math

import numpy as np

from arena import Arena
from fest import dummy, fence, hay, target, tent, windmill
from land import Field, ridge, sea
from noise import chance, noise, rough, smooth
from plants import broadleaf, bush, flower, tuft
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
        "zenith": [.06, .24, .62], "middle": [.26, .54, .96], "horizon": [1.05, 1.05, .95], "glow": [.30, .26, .14],
        "below": [.70, .80, .70], "clouds": 1, "cloudSeed": 41,
    },
    "fog": {"density": .0032, "start": 35, "height": -50, "falloff": .05},
    "picture": {"exposure": .60, "bloom": .08, "saturation": 1.08, "vignette": .30, "shafts": 0},
    "wind": {"direction": [.8, .3], "strength": .10},
    "weather": {"kind": "petals", "colours": ["#ffffff", "#fff0b0"], "amount": .4},
    "music": "battle_bright",
    "water": {"height": WATER, "shallow": "#8fd8cf", "open": "#4fa9c4", "deep": "#2f7fa8", "foam": "#f2fbff"},
    "minimumHeight": -4,
}


def brook(x):
    return 14 + 2.2 * np.sin(x * .11) + .8 * np.sin(x * .31 + 1)


def meadow(x, z):
    """Even where people shoot, hills around it, a brook across."""
    away = np.maximum(np.abs(x) - 10, 0) + np.maximum(np.abs(z - 14) - 26, 0)
    hills = smooth(0, 55, away) * (9 + 8 * rough(x * .022 + 3, z * .022, 5, 3)) * smooth(2, 16, np.abs(z - brook(x)))
    hills = hills * (.04 + .96 * smooth(3, 30, np.abs(x - .08 * z)))  # a valley leaves the sky behind the fighters
    ground = .14 * rough(x * .2, z * .2, 2, 2) + .9 * smooth(18, 26, z) * smooth(60, 42, z) + np.maximum(hills, 0)
    return ground - 2.6 * smooth(4.6, 1.6, np.abs(z - brook(x)))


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
    return blend(tone, earth * .86, smooth(WATER + .75, WATER + .2, meadow(x, z)))


def build():
    arena = Arena("training_ground", **LOOK)
    for name, x, z, step in (("near", (-13, 13), (-12, 9), .45), ("far", (-13, 13), (19, 41), .5)):
        field, sheet = Field(x, z, meadow), Sheet()
        field.top(sheet, step, paint)
        arena.ground.append([sheet.build(name)])
        arena.solid(f"meadow_{name}", field.solid(.8), "grass")
    around = Sheet()
    for x, z, step in (((-13, 13), (9, 19), .5), ((-13, 13), (-60, -12), 1.6), ((-13, 13), (41, 110), 1.6), ((-90, -13), (-60, 110), 2.6), ((13, 90), (-60, 110), 2.6), ((-130, 130), (110, 190), 8), ((-130, 130), (-150, -60), 8)):
        Field(x, z, meadow).top(around, step, paint)
    arena.ground.append([around.build("around")])
    water = Sheet()
    sea(water, WATER, (0, 14), 95, meadow, [colour(LOOK["water"][k]) for k in ("shallow", "open", "deep", "foam")], rings=40, around=90)
    arena.ground.append([water.build("water")])
    hills = Sheet()
    ridge(hills, 170, 3, 22, colour("#7fa98a"), 3, sharp=.2)
    ridge(hills, 230, 8, 46, colour("#7f9fb0"), 8, sharp=.4)
    arena.far.append(hills.build("hills"))

    # trees and bushes on the hills, some beside the range
    bark = colour("#6b4a38")
    arena.model("tree_0", broadleaf(5, bark, colour("#2f6b34"), colour("#9cc24c"), 2600, .19, lean=.2), sway=True)
    arena.model("tree_1", broadleaf(9, bark, colour("#3f7f3a"), colour("#c3d35c"), 2300, .19, trunk=2.5, lean=.1), sway=True)
    arena.model("bush", bush(3, colour("#2f6b34"), colour("#94bd4e"), .9, 200, .16), sway=True)
    trees, bushes = {0: [], 1: []}, []
    for i in range(95):
        x, z = (chance(i, 3) - .5) * 130, -50 + 150 * chance(i, 4)
        if abs(x) < 9.5 and -9 < z < 48 or abs(x) < 5 and z > 0 or math.hypot(x + 30, z) < 6 or meadow(x, z) < .2:
            continue
        if i % 3 == 2 or abs(x) < 11.5 and 0 < z < 34:
            bushes.append((x, float(meadow(x, z)) - .1, z, i * 50, .8 + .8 * chance(i, 5)))
        else:
            trees[i % 2].append((x, float(meadow(x, z)) - .1, z, i * 50, .9 + .6 * chance(i, 5)))
    for kind, places in trees.items():
        arena.place(f"tree_{kind}", places)
    arena.place("bush", bushes)

    for name, sheet in (("grass", tuft(7, colour("#5c9040"), colour("#a8c95a"), 7)), ("grass_far", tuft(4, colour("#649843"), colour("#adca5e"), 6, height=.4, width=.07, spread=.3)),
                        ("flower_0", flower(2, colour("#fffdf6"), colour("#f2bf33"), colour("#4f8a3c"))), ("flower_1", flower(3, colour("#ffd84f"), colour("#e8924a"), colour("#4f8a3c")))):
        arena.model(name, sheet, sway=True, shadow=False)
    grown = {"grass": [], "grass_far": [], "flower_0": [], "flower_1": []}
    for z, count, kind in (((-9, 9), 13000, "grass"), ((20, 37), 4200, "grass_far")):
        x, y, z = Field((-11, 11), z, meadow).scatter(count, 6)
        thick, i = growth(x, z), np.arange(count)
        size = (.5 + .55 * chance(i, 80)) * (.45 + .75 * smooth(0, .7, thick))
        for k in np.flatnonzero((chance(i, 79) < thick * 1.2) & (y > WATER + .5)):
            grown[f"flower_{k % 2}" if chance(k, 82) < .04 else kind].append((x[k], y[k] - .02, z[k], chance(k, 81) * 360, size[k]))
    for kind, places in grown.items():
        arena.strew(kind, places)

    # the range
    posts = [(x, float(meadow(x, z)), z) for x, z in [(-9.6, -9 + 2.1 * i) for i in range(9)]]
    far_posts = [(x, float(meadow(x, z)), z) for x, z in [(-8 + 2.0 * i, 38.5) for i in range(9)]]
    right = [(x, float(meadow(x, z)), z) for x, z in [(9.6, -9 + 2.1 * i) for i in range(9)]]
    for line in (posts, far_posts, right):
        arena.ground.append([fence(line).build("fence")])
    arena.model("target", target())
    arena.model("dummy", dummy())
    arena.model("hay", hay())
    for x, z, yaw in ((-3.4, 30.6, 8), (3.6, 31.6, -10), (6.4, 29.5, -16), (-6.4, 33.5, 14), (3.6, 4.6, -4)):
        arena.obstacle("target", x, z, {"box": [.6, .95, .3]}, "wood", yaw=yaw)
    for x, z in ((-5.2, 28.6), (5.2, 34.8)):
        arena.obstacle("dummy", x, z, {"box": [.5, .95, .2]}, "wood", yaw=x * 3)
    for x, z, yaw in ((-3.0, 2.7, 12), (-4.3, 3.1, -8), (2.6, 29.0, 16), (7.4, -3, 80)):
        arena.obstacle("hay", x, z, {"box": [.62, .34, .4]}, "grass", yaw=yaw)
    arena.place("hay", [(-3.6, arena.height(-3.6, 2.9) + .68, 2.9, 30, 1)])
    for i, tones in enumerate((("#e8574a", "#f7ecd8"), ("#3f8fd0", "#f7ecd8"))):
        arena.model(f"tent_{i}", tent(tones))
    arena.place("tent_0", [(-9.6, float(meadow(-9.6, 43)), 43, 0, 1.1), (12.5, float(meadow(12.5, -10)), -10, 40, 1)])
    arena.place("tent_1", [(11.4, float(meadow(11.4, 46)), 46, 30, 1.1), (-13, float(meadow(-13, -13)), -13, 0, 1)])
    arena.model("mill", windmill(), shadow=False)
    arena.place("mill", [(17, float(meadow(17, 78)) - .3, 78, 15, 1.25)])
    arena.model("crate", crate())
    arena.model("barrel", barrel())
    for x, z, yaw in ((2.8, 3.2, -15), (-2.4, 29.4, 10), (-2.9, 34, 30)):
        arena.crate("crate", x, z, .45, yaw)
    arena.obstacle("barrel", 3.7, 2.4, {"cylinder": [.36, .95]}, "wood")

    # a platform on either side to jump to
    for x, z in ((8.0, 1.2), (-8.4, 30.4)):
        y = float(meadow(x, z)) + 1.0
        arena.ground.append(deck(x, y, z, 2.8, 2.8, rail=False, legs=1.6))
        arena.box(x, y - .2, z, (1.4, .1, 1.4), "wood")

    arena.stand("player", (0, 0), [(0, 0), (-4.4, .2), (4.2, -.6), (-1.6, -5.6), (8.0, 1.2)])
    arena.stand("enemy", (.4, 29.6), [(.4, 29.6), (-4.2, 32), (5.0, 32.6), (.8, 34.6), (-8.4, 30.4)])
    arena.link((5.4, .6), (7.2, 1.0))
    arena.link((-5.8, 31), (-7.6, 30.6))
    return arena
