"""A bay in the sun: sand and palms, a white town on the headland, sails on the open sea behind the enemy."""
import math

import numpy as np

from arena import Arena
from land import Field, boulder, ridge, rock_paint, sea
from noise import chance, noise, rough, smooth
from plants import palm, tuft
from sheet import Sheet, blend, colour
from works import barrel, boat, crate, deck, house, parasol, surfboard

SAND, SAND_WET, SAND_LIGHT = colour("#d9b57c"), colour("#a17d54"), colour("#f0d6a2")
WATER = -1.0

LOOK = {
    "light": {
        "direction": [-.52, .62, -.36], "sun": [2.35, 2.0, 1.5], "above": [.30, .43, .70], "below": [.36, .32, .25],
        "rim": [1.4, 1.3, 1.1], "rimPower": 1.4, "fill": [.16, .17, .20], "toon": .5,
    },
    "sky": {
        "zenith": [.03, .17, .60], "middle": [.13, .42, .95], "horizon": [.62, .88, 1.02], "glow": [.35, .30, .18],
        "below": [.30, .62, .80], "clouds": 1, "cloudSeed": 3,
    },
    "fog": {"density": .0022, "start": 30, "height": -50, "falloff": .05},
    "picture": {"exposure": .60, "bloom": .08, "saturation": 1.10, "vignette": .30, "shafts": 0},
    "wind": {"direction": [.9, -.3], "strength": .12},
    "weather": {"kind": "spray", "colours": ["#ffffff"], "amount": .5},
    "music": "battle_bright",
    "water": {"height": WATER, "shallow": "#69d6c6", "open": "#2593c0", "deep": "#15609f", "foam": "#ffffff"},
    "minimumHeight": -3,
}


def mound(x, z, middle, size, top, foot=-5.0, steep=.30):
    """A flat hill in the sea; steep: the share of its size that the slope takes."""
    away = np.hypot((x - middle[0]) / size[0], (z - middle[1]) / size[1]) + .08 * noise(x * .18 + middle[0], z * .18)
    return foot + (top - foot) * smooth(1 + steep, 1 - steep, away)


def shore(x, z):
    """How high the ground is, above the water and below it."""
    beach = mound(x, z, (-1, -6), (15.5, 11.5), .05)
    islet = mound(x, z, (.6, 32.5), (8.4, 5.6), .75)
    dunes = .16 * rough(x * .22, z * .22, 3, 2)
    return np.maximum(np.maximum(beach, islet) + dunes, headland(x, z))


def headland(x, z):
    """Terraces for the town: one hill behind the enemy's right shoulder, one behind the player."""
    hill = np.maximum(mound(x, z, (33, 92), (25, 34), 19, foot=-6, steep=.66), mound(x, z, (-24, -88), (34, 30), 16, foot=-6, steep=.66))
    return hill + 1.1 * np.sin(hill * 1.9) * smooth(0, 2, hill)


def sand(x, z, steep):
    high = shore(x, z)
    ripples = .7 * rough(x * .5, z * .9, 4, 4) + .12 * np.sin(z * 7 + 5 * noise(x * .4, z * .4))
    tone = blend(SAND * .93, SAND_LIGHT, .5 + 2.2 * ripples)
    return blend(SAND_WET, tone, smooth(WATER + .1, WATER + .75, high + ripples * .15))


def build():
    arena = Arena("beach_town", **LOOK)
    for x, z, step in (((-20, 18), (-22, 9), .5), ((-12, 13), (23, 42), .5)):
        field, sheet = Field(x, z, shore), Sheet()
        field.top(sheet, step, sand)
        arena.ground.append([sheet.build("sand")])
        arena.solid(f"sand_{len(arena.solids)}", field.solid(), "sand")

    town = Sheet()
    green, earth = colour("#7fa653"), colour("#d8bd8c")
    for x, z in (((2, 74), (44, 140)), ((-68, 20), (-130, -46))):
        Field(x, z, headland).top(town, 2.2, lambda x, z, steep: blend(blend(green, colour("#a9bb62"), .5 + rough(x * .2, z * .2, 2)), earth, smooth(.5, 1.3, steep)))
    arena.ground.append([town.build("headland")])

    water = Sheet()
    tones = [colour(LOOK["water"][k]) for k in ("shallow", "open", "deep", "foam")]
    sea(water, WATER, (0, 14), 330, shore, tones)
    arena.ground.append([water.build("water")])

    hills = Sheet()
    ridge(hills, 300, -2, 26, colour("#6f97b8"), 9, base=-5, sharp=1.4)
    arena.far.append(hills.build("hills"))

    # the town: rows of houses along the terraces
    walls = [("#fdf6ea", "#dd6f4c", "#3f8fb8", 2, False), ("#fbe3c4", "#c95a43", "#4f9a77", 1, False), ("#ffffff", "#e9eef2", "#2f6fb0", 2, True), ("#f9d0b8", "#d9714a", "#f4efe2", 3, False)]
    for i, (wall, roof, shutters, floors, flat) in enumerate(walls):
        arena.model(f"house_{i}", house(4.4 + .5 * i, 4.2, floors, wall, roof, shutters, flat, i), shadow=False)
    homes = {i: [] for i in range(4)}
    for i in range(330):
        x, z, turn = (4 + 62 * chance(i, 3), 52 + 70 * chance(i, 4), 180) if i % 3 else (-58 + 70 * chance(i, 3), -56 - 60 * chance(i, 4), 0)
        high = headland(x, z)
        if high > 1.2 and all(math.hypot(x - a, z - b) > 5.6 for group in homes.values() for a, _, b, _, _ in group):
            homes[int(chance(i, 5) * 4)].append((x, float(high) - .3, z, turn - 30 + 60 * chance(i, 6), 1 + .25 * chance(i, 7)))
    for i, places in homes.items():
        arena.place(f"house_{i}", places)

    # palms
    bark = colour("#a98a66")
    for i, (high, lean) in enumerate(((5.6, 1.5), (4.6, .8))):
        arena.model(f"palm_{i}", palm(3 + i, bark, colour("#2f7d3c"), colour("#a3cf4f"), high, lean=lean), sway=True)
    palms = [(-6.6, -5.5, 200, 1.1, 0), (-8.6, -7, 150, .9, 1), (7.4, -6.2, 330, 1.1, 0), (-8.2, .6, 170, .85, 1), (-5.4, 34, 190, 1, 0), (-3.6, 35.4, 100, .85, 1), (6.4, 33.6, 10, 1.05, 0), (7.2, 31.8, 320, .8, 1)]
    for kind in range(2):
        arena.place(f"palm_{kind}", [(x, arena.height(x, z) - .1, z, yaw, s) for x, z, yaw, s, k in palms if k == kind])
    arena.place("palm_1", [(x, float(headland(x, z)) - .2, z, i * 70, 1.2) for i in range(40) for x, z in [(4 + 50 * chance(i, 13), 54 + 50 * chance(i, 14))] if headland(x, z) > .8], 2)

    # beach grass, stones
    arena.model("grass", tuft(5, colour("#7d8a45"), colour("#cfd07a"), 8, height=.5, spread=.2, lean=.8), sway=True, shadow=False)
    arena.model("stone", boulder(4, rock_paint(colour("#cdb79b"), colour("#a08c7c")), steps=2))
    grass, stones = [], []
    for field, count in ((Field((-19, 17), (-20, 8), shore), 2600), (Field((-9, 11), (25, 40), shore), 900)):
        for i, (x, y, z) in enumerate(zip(*field.scatter(count, 6))):
            if y > -.35 and noise(x * .35, z * .35, 8) > .02 and not (abs(x) < 1.1 and z > -7):
                grass.append((x, y - .03, z, i * 77, .6 + .7 * chance(i, 9)))
            elif -1.3 < y < -.5 and chance(i, 10) < .25:
                stones.append((x, y, z, i * 51, .1 + .5 * chance(i, 11) ** 3))
    arena.strew("grass", grass)
    arena.strew("stone", stones, (.5, 1))

    # what the tide leaves
    star, shell = Sheet(), Sheet()
    for i in range(5):
        a = i * math.tau / 5
        out, side = np.array([math.cos(a), 0, math.sin(a)]), np.array([-math.sin(a), 0, math.cos(a)]) * .04
        for hand in ((1, -1), (-1, 1)):
            star.add([(0, .035, 0), out * .04 + side * hand[0] * 1.3, out * .15], [(0, 1, 2) if hand[0] < 0 else (0, 2, 1)], colour("#e8663f"), soft=False)
    boulder(8, lambda middle, normal: np.tile(colour("#fbeee0"), (len(middle), 1)), (.06, .04, .05), steps=1, sheet=shell)
    arena.model("star", star, shadow=False)
    arena.model("shell", shell, shadow=False)
    washed = [(x, y + .01, z, i * 40, .8 + .7 * chance(i, 21)) for i, (x, y, z) in enumerate(zip(*Field((-9, 9), (-7, 7), shore).scatter(70, 9))) if y > -.9]
    arena.strew("star", washed[::5], (.5, 1))
    arena.strew("shell", washed[1::5] + washed[2::5] + washed[3::5], (.3, .7, 1))

    # piers, boats, things on the beach
    for x, y, z, wide, long in ((9.6, .2, 4.6, 3.2, 3.4), (-10.2, .8, 31.5, 3.0, 3.2)):
        arena.ground.append(deck(x, y, z, wide, long, rail=False))
        arena.box(x, y - .2, z, (wide / 2, .1, long / 2), "wood")
    arena.model("boat_0", boat(), shadow=False)
    arena.model("boat_1", boat("#3d7fb0", "#f4efe2", sail="#ffd9a0"), shadow=False)
    arena.place("boat_0", [(-14, WATER, 72, 40, 1.2), (-26, WATER, 115, 200, 1.6), (-4, WATER, 190, 100, 2.0), (14, WATER, -40, 30, 1.3)])
    arena.place("boat_1", [(14, WATER, 50, 300, 1.1), (-22, WATER, 24, 70, 1), (-15, WATER, 90, 20, 1.5)])
    arena.model("parasol", parasol())
    arena.place("parasol", [(5.6, arena.height(5.6, -1.6), -1.6, 0, 1), (-5.4, arena.height(-5.4, 31.6), 31.6, 0, .9)])
    for i, tones in enumerate((("#f4efe2", "#e8574a", "#2f8fb8"), ("#ffc94d", "#f4efe2", "#e8574a"))):
        arena.model(f"surfboard_{i}", surfboard(tones))
    arena.place("surfboard_0", [(x, arena.height(x, z), z, yaw, 1) for x, z, yaw in ((2.7, 2.9, 155), (-4.9, 30.4, 20))])
    arena.place("surfboard_1", [(x, arena.height(x, z), z, yaw, .95) for x, z, yaw in ((3.4, 2.5, 195), (5.6, 30.6, -30))])
    arena.model("crate", crate())
    arena.model("barrel", barrel())
    for x, z, yaw in ((-3.2, 2.2, 15), (2.6, 29.2, -20), (3.4, 29.9, 30)):
        arena.crate("crate", x, z, .45, yaw)
    arena.obstacle("barrel", -2.6, 3.1, {"cylinder": [.36, .95]}, "wood")
    arena.obstacle("stone", -2.4, 29.6, {"cylinder": [.95, 1.2]}, "stone", scale=.9, sink=.15)

    arena.stand("player", (0, 0), [(0, 0), (-4.4, 1), (4.2, -.4), (-2, -5), (9.6, 4.6)])
    arena.stand("enemy", (.4, 29.6), [(.4, 29.6), (-3.4, 31.2), (4.4, 31.4), (1.2, 34), (-10.2, 31.5)])
    arena.link((6.6, 2.6), (8.6, 3.8))
    arena.link((-6, 32.2), (-9.2, 31.7))
    return arena
