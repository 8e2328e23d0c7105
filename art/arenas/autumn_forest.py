"""Cliffs in an autumn forest at the golden hour: mist in the gorge, a low sun behind the enemy."""
import math

import numpy as np

from arena import Arena
from land import Cliff, boulder, mist, ridge, rock_paint
from noise import chance, rough, smooth
from plants import broadleaf, leaves
from scenery import cliffs, far_cliffs, litter, meadow, rim, standing, stones, variants
from sheet import Sheet, blend, colour
from works import banner, crate, rope_bridge

GRASS, GRASS_DRY, DIRT = colour("#5d6a30"), colour("#8c8238"), colour("#a87f58")
ROCK, ROCK_DARK = colour("#a1806d"), colour("#6f5d62")
STONE, STONE_DARK = colour("#8f8580"), colour("#6f6a6c")

LOOK = {
    "light": {
        "direction": [.150, .255, .955], "sun": [3.7, 2, .95], "above": [.3, .44, .86], "below": [.36, .22, .20],
        "rim": [1.8, 1, .5], "rimPower": 2.4, "fill": [.40, .34, .32], "toon": .45,
    },
    "sky": {
        "zenith": [.02, .16, .62], "middle": [.11, .42, 1.1], "horizon": [1.2, .8, .52], "glow": [2, .95, .3],
        "below": [.9, .6, .5], "clouds": 1, "cloudSeed": 7,
    },
    "fog": {"density": 0.0045, "start": 18, "height": -4, "falloff": .075},
    "picture": {"exposure": 0.66, "bloom": .13, "saturation": 1.32, "vignette": 0.42, "shafts": .045},
    "wind": {"direction": [-.95, -.3], "strength": .10},
    "weather": {"kind": "leaves", "colours": ["#f26b29", "#ffbd57", "#d9482b"], "amount": 1},
    "music": "battle_warm",
    "minimumHeight": -12,
}

NEAR, LEDGE = Cliff(0, 0, -3, 9.2, 34, 3, stretch=(1.05, 1)), Cliff(-11.4, -.9, 2.5, 2.7, 32, 5)
FAR, STEP = Cliff(1.2, 1.1, 33.5, 6.3, 38, 8, stretch=(1.1, 1)), Cliff(-9.2, .2, 32, 2.4, 38, 6)
PILLARS = [  # x, y, z, size
    (-12, 2, 52, 1.1), (-19, 8, 66, 1.5), (15, 7, 66, 1.3), (27, 14, 96, 2.2), (-5, 3, 88, 1.3), (-34, 16, 120, 2.6),
    (11, 11, 128, 2.0), (44, 18, 150, 2.9), (-14, 15, 158, 2.5), (-17, -3, 33, .8), (21, 1, 44, 1.1), (-22, 5, -26, 1.4),
    (14, 3, -30, 1.2), (4, 9, -52, 1.8), (-36, 12, -64, 2.4), (40, 10, -40, 2.2), (34, 5, 12, 1.6), (52, 15, 30, 2.4),
    (-48, 11, 40, 2.2),
]


def build():
    arena = Arena("autumn_forest", **LOOK)
    arena.opponent_on(FAR, STEP)
    add_land(arena)
    add_plants(arena)
    add_stones(arena)
    add_things(arena)
    arena.stand("player", (0, 0), [(0, 0), (-4.4, 1), (4.2, -.6), (-2.4, -4.6), (-11.4, 2.6)])
    arena.stand("enemy", (.4, 30), [(.4, 30), (-3, 32), (4.2, 31.4), (1.6, 35), (-9.2, 32)])
    arena.link((-7.8, 1.6), (-9.8, 2.2))
    arena.link((-5, 32.6), (-7.6, 32.2))
    return arena


def path(x, z):
    return 1 - smooth(.5, 1.5, np.abs(x - .7 * np.sin(z * .45)))


def growth(x, z):
    """How well grass grows: not on the trodden path."""
    return .62 + .95 * rough(x * .5, z * .5, 9, 3) - 1.15 * path(x, z)


def ground(x, z, t):
    patches = rough(x * .8, z * .8, 4, 4)
    dirt = DIRT * (.92 + .22 * rough(x * 2.3, z * 2.3, 1, 3))[..., None]
    tone = blend(dirt, blend(GRASS, GRASS_DRY, .5 + patches), smooth(0, .5, growth(x, z)))
    return blend(tone, ROCK * 1.05, smooth(.92, 1.01, t + patches * .08))


def add_land(arena):
    for land in (NEAR, FAR, LEDGE, STEP):
        shade = .68 if land in (NEAR, LEDGE) else 1  # the low sun shines on the player's cliffs
        cliffs(arena, "grass", ground, rock_paint(colour("#d0ae8c") * shade, ROCK * shade, moss=GRASS_DRY * shade), land,
               plant="grass_far", hanging=(colour("#9a7253"), .04))
    far_cliffs(arena, "pillar", lambda seed: Cliff(0, 0, 0, 3, 46, seed, taper=-.8), GRASS_DRY * .9,
               rock_paint(ROCK, ROCK_DARK, moss=GRASS), PILLARS)
    hills = Sheet()
    ridge(hills, 170, 6, 30, colour("#8a6a62"), 3, sharp=.2)
    arena.far.append(hills.build("hills"))
    arena.look["fog"]["heaps"] = mist(110, (NEAR, LEDGE, *FAR.swept(), *STEP.swept()))


def add_plants(arena):
    bark = colour("#573d33")
    red = broadleaf(5, bark, colour("#a63019"), colour("#e2692a"), 3400, .165, lean=.55)
    gold = broadleaf(9, bark, colour("#b9561b"), colour("#f3a53c"), 3400, .165, lean=.25)
    variants(arena, "tree", [red, gold], [
        standing(NEAR, -6.8, -6.5, 120, 1.15), standing(NEAR, 7.2, -7, 130), standing(FAR, -5.2, 34.5, 270, .8),
        standing(NEAR, -9.3, -4.2, 200, .75), standing(FAR, 6.4, 34.5, 270, 1.1), standing(FAR, 7.2, 32.5, 280, .7),
    ], sway=True)
    meadow(arena, [(NEAR, 12500), (LEDGE, 900)], [(FAR, 3600), (STEP, 400)], growth,
           [(colour("#4a5526"), colour("#8f8a3c")), (colour("#5c5a2c"), colour("#b59f4d"))],
           [(colour("#f4efe2"), colour("#f2bf33"))], among=.012)
    for i, tone in enumerate(("#c8502a", "#e2a03c")):
        fallen = Sheet()
        leaves(fallen, [((0, .012, 0), (.5, .008, .5))], 9, .055, colour(tone) * .8, colour(tone), 30 + i, sway=0)
        litter(arena, f"leaves_{i}", fallen, [(NEAR, 90), (FAR, 50)], 51 + i)


def add_stones(arena):
    stones(arena, rock_paint(STONE, STONE_DARK, moss=GRASS), rim([(NEAR, 60), (FAR, 30), (LEDGE, 14), (STEP, 10)]))
    arena.obstacle("stone", 2.6, 29.8, {"exact": True, "cylinder": [.95, 1.2]}, "stone", scale=.85, sink=.1)
    arena.obstacle("stone", 3.1, 2.9, {"exact": True, "cylinder": [.95, 1.1]}, "stone", yaw=70, scale=.7, sink=.1)

    arena.model("slab", boulder(9, rock_paint(STONE, STONE_DARK), (1.25, .3, 1), steps=1), shadow=False)
    slabs = []
    for i in range(300):
        x, z, size = (chance(i, 31) - .5) * 4.4, -9 + 15 * chance(i, 32), .06 + .3 * chance(i, 33) ** 3
        if path(x, z) > .2 and NEAR.inside(x, z) < .95 and math.hypot(x, z) > .7 + size:
            slabs.append(standing(NEAR, x, z, i * 97, size, sink=.02))
    arena.strew("slab", slabs, (.5, 1))


def add_things(arena):
    """A bridge that nobody should trust, flags, and what breaks."""
    start, end = (4.6, NEAR.height(4.6, 5.1), 5.1), (4.4, FAR.height(4.4, 27.7), 27.7)
    arena.between(rope_bridge(start, end), start, end)
    arena.model("banner", banner(), sway=True)
    arena.place("banner", [standing(FAR, -4.7, 31, 200), standing(FAR, 6.1, 29.9, 200)])
    arena.model("crate", crate())
    for x, z, yaw in ((-2.2, 2.6, 12), (-2.3, 3.7, 40), (-1.4, 29.2, -15), (6.3, 31.4, 20)):
        arena.crate("crate", x, z, .45, yaw)
