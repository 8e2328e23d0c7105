"""Columns of basalt over a burning gorge: five pairs, nothing between them but embers."""
import math

import numpy as np

from arena import Arena
from fest import numeral
from land import Cliff, Field, mist, ridge, rock_paint
from noise import chance, rough
from scenery import drifting
from shapes import flat_faces, moved
from sheet import Sheet, blend, colour
from works import banner, crate

BASALT, BASALT_DARK = colour("#6f6a80"), colour("#48445c")
LANES = (-8.4, -4.2, 0, 4.2, 8.4)
FAR = 28
HEIGHT = 30
MELT = -15
SIZES = (1.7, 1.4, 1.1)     # the pillars grow thinner from round to round
PODIUM = -13                # behind the player's pillars, in the full light of the sun
STEPS = ((0, 1.36, colour("#ffc933")), (1.62, .98, colour("#cfdaf0")), (-1.62, .74, colour("#e09a5c")))  # x, height, metal

LOOK = {
    "light": {
        "direction": [.36, .26, .90], "sun": [3.1, 1.3, .6], "above": [.26, .28, .95], "below": [.72, .28, .16],
        "rim": [3.0, 1.4, .8], "rimPower": 2.4, "fill": [.22, .19, .27], "toon": .45,
    },
    "sky": {
        "zenith": [.03, .03, .34], "middle": [.26, .07, .5], "horizon": [1.9, .62, .2], "glow": [2.2, .8, .2],
        "below": [1.10, .36, .18], "clouds": 1, "cloudSeed": 61,
    },
    "fog": {"density": 0.0036, "start": 26, "height": -8, "falloff": .035},
    "picture": {"exposure": 0.72, "bloom": .15, "saturation": 1.28, "vignette": 0.45, "shafts": .03},
    "wind": {"direction": [.6, .4], "strength": .12},
    "weather": {"kind": "embers", "colours": ["#ff9a4a", "#ffd27a"], "amount": 1},
    "music": "battle_danger",
    "minimumHeight": -12,
}
NIGHT = {  # behind the winners, whose clothes are often yellow
    "zenith": [.02, .01, .16], "middle": [.07, .02, .28], "horizon": [.16, .04, .36], "glow": [.3, .1, .3], "below": [.16, .04, .36],
    "clouds": .4,
}


def basalt(radius, seed, height=HEIGHT):
    """A bundle of six-sided columns. The middle ones end at one height: there one stands."""
    sheet, cell = Sheet(), radius * .42
    angle = np.arange(6) * math.tau / 6 + .52
    for q in range(-4, 5):
        for r in range(-4, 5):
            x, z = cell * math.sqrt(3) * (q + r / 2), cell * 1.5 * r
            away = math.hypot(x, z) / radius
            if away > 1.34:
                continue
            inner = away < .92
            top = height - (0 if inner else .35 + 5 * (away - .9) + 3.2 * chance(q + 9, r + 9, seed) ** 2)
            tone = blend(BASALT_DARK, BASALT, .45 + .55 * chance(q + 9, r + 9, seed + 1))
            foot = height * (.18 * chance(q, r, seed + 2) if away > .6 else 0)
            wide = cell * 1.005
            upper = np.stack([x + np.cos(angle) * wide, np.full(6, top), z + np.sin(angle) * wide], -1)
            lower = upper * (1, 0, 1) + (0, foot, 0)
            middle = (x, top + .001, z)
            for k in range(6):
                n = (k + 1) % 6
                flat_faces(sheet, [middle, upper[k], upper[n]], [(0, 1, 2)], tone * (1.12 + .05 * (inner and (q + r) % 2)))
                if away > .5:
                    flat_faces(sheet, [lower[k], lower[n], upper[n], upper[k]], [(0, 1, 2, 3)], tone)
    return sheet


def build():
    arena = Arena("survival_pillars", **LOOK)
    add_pillars(arena)
    add_gorge(arena)
    add_melt(arena)
    arena.model("crate", crate(.36))
    for lane, x in enumerate(LANES):
        arena.crate("crate", x - .9, FAR - .6, .36, yaw=lane * 23)  # on the other side it hides the fighter's portrait
    arena.model("banner", banner(2.6, 1.3, .5, colour("#c2452f"), colour("#ffc46a")), sway=True)
    arena.place("banner", [(LANES[0] - 1, 0, FAR + .9, 200, 1), (LANES[-1] + 1, 0, FAR + .9, 200, 1)])

    arena.stand("player", (0, 0), [(x, 0) for x in (0, -4.2, 4.2, -8.4, 8.4)])
    arena.stand("enemy", (0, FAR), [(x, FAR) for x in (0, 4.2, -4.2, 8.4, -8.4)])
    for z in (0, FAR + .25):
        for a, b in zip(LANES, LANES[1:]):
            arena.link((a + 1, z), (b - 1, z))
    return arena


def add_pillars(arena):
    rounds = []
    for i, radius in enumerate(SIZES):
        names = [f"pillar_{i + 1}{kind}" for kind in "ab"]
        for kind, name in enumerate(names):
            arena.model(name, basalt(radius, 7 * i + 3 * kind))
        rounds.append({"models": names, "cylinder": [radius, HEIGHT]})
    for lane, x in enumerate(LANES):
        for z in (0, FAR):
            arena.pillar(f"pillar_1{'ab'[(lane + (z > 0)) % 2]}", x, z, 0, SIZES[0], HEIGHT, yaw=60 * lane)
    arena.model("podium", podium())
    arena.look |= {
        "lanes": [{"x": x, "player": [x, 0, 0], "enemy": [x, 0, FAR]} for x in LANES], "pillars": rounds,
        "podium": {"model": "podium", "at": [0, 0, PODIUM], "yaw": 0,
                   "places": [[x, high + .01, PODIUM] for x, high, _ in STEPS], "sky": LOOK["sky"] | NIGHT},
    }


def podium():
    """Three columns with their numbers on a broad pillar; the second stands at the winner's right hand."""
    sheet = moved(basalt(3.4, 71), 0, -HEIGHT, 0, 0)
    for number, (x, high, metal) in enumerate(STEPS, 1):
        column(sheet, x, 0, high - .1, .83, BASALT * 1.1)
        column(sheet, x, high - .1, high, .87, metal)
        column(sheet, x, high, high + .012, .75, colour("#c8434a"))
        column(sheet, x, 0, .07, .86, metal)
        numeral(sheet, number, (x, high * .42, .83 * .866 + .02), .17 + high * .34, metal)
    return sheet


def column(sheet, x, low, high, radius, tone):
    """A six-sided block with a flat side to the front."""
    angle = np.arange(6) * math.tau / 6
    rim = np.stack([x + np.cos(angle) * radius, np.full(6, float(high)), np.sin(angle) * radius], -1)
    for k in range(6):
        n = (k + 1) % 6
        flat_faces(sheet, [(x, high, 0), rim[k], rim[n]], [(0, 1, 2)], tone)
        flat_faces(sheet, [rim[k] * (1, 0, 1) + (0, low, 0), rim[n] * (1, 0, 1) + (0, low, 0), rim[n], rim[k]], [(0, 1, 2, 3)], tone)


def add_gorge(arena):
    """More columns at the sides, broken walls further out; ahead it stays open."""
    arena.model("column", basalt(2.6, 50), shadow=False) # it would darken the pillars that fighters stand on
    columns = []
    for i in range(44):
        angle, distance = i * 2.4, 24 + 90 * chance(i, 1)
        x, z = math.sin(angle) * distance, 14 + math.cos(angle) * distance
        if abs(x) > 11 + .06 * abs(z - 14) and math.hypot(x + 30, z) > 11 or z < -14 and abs(x) > 9:  # the sky stays free behind the podium
            columns.append((x, -34 + 14 * chance(i, 2) + distance * .13, z, i * 60, 1 + distance * .012))
    arena.place("column", columns)

    walls, rock = Sheet(), rock_paint(colour("#7a6a80"), BASALT_DARK, layers=.5)
    masses = ((-40, 70, 15, 9), (44, 84, 18, 13), (-62, 20, 16, 7), (56, 18, 15, 9), (-34, -46, 15, 6), (36, -52, 17, 10),
              (20, 120, 16, 4))
    for i, (x, z, size, high) in enumerate(masses):
        cliff = Cliff(x, high, z, size, 50, 130 + i, taper=-.3)
        cliff.wall(walls, 34, 12, rock)
        cliff.top(walls, 34, 3, lambda px, pz, t: np.broadcast_to(BASALT_DARK, (*px.shape, 3)))
    arena.ground.append([walls.build("walls")])
    hills = Sheet()
    ridge(hills, 180, -4, 44, colour("#5c3f58"), 5, sharp=1.0)
    arena.far.append(hills.build("hills"))
    arena.look["fog"]["heaps"] = mist(40, (), height=-13, near=45)


def add_melt(arena):
    """What glows below, under a broken crust."""
    glow = Sheet()
    Field((-70, 70), (-60, 120), lambda x, z: np.full(np.shape(x), MELT)).top(
        glow, 5, lambda x, z, steep: blend(colour("#ff5a1f"), colour("#ffb13d"), .5 + rough(x * .05, z * .05, 3, 2)))
    arena.model("melt", glow, glow=True, shadow=False)
    arena.place("melt", [(0, 0, 0, 0, 1)])
    pieces = []
    for i in range(620):
        angle, distance = i * 2.39996, 2.9 * math.sqrt(i)  # evenly, as seeds in a sunflower
        pieces.append((math.sin(angle) * distance, MELT - .1, 20 + math.cos(angle) * distance, i * 77, 1.9 + 1.5 * chance(i, 31)))
    drifting(arena, "crust", lambda middle, normal: blend(colour("#5a2a2e"), colour("#3a2a38"), normal[:, 1]), pieces, sides=7)
