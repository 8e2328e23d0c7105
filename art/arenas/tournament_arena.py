"""A stadium with four lanes side by side, full stands, and the evening sky over the open end behind the enemies."""
import math

import numpy as np

from arena import Arena
from fest import cup, floodlight, lamps, numeral, spectator, stand
from land import Field, ridge
from noise import chance, rough
from scenery import water
from shapes import block, flat_faces, moved
from sheet import Sheet, blend, colour
from works import banner, crate

STONE, STONE_DARK = colour("#d6c3a6"), colour("#a8927e")
CLOTHS = [colour(c) for c in ("#3f8fd0", "#e8574a", "#e9b84f", "#5fae6a")]
LANES = (-7.5, -2.5, 2.5, 7.5)
ROUNDS = (26, 32, 38)       # how far the enemies stand in the first, the second and the last round
WATER = -2.2

LOOK = {
    "light": {
        "direction": [-.52, .46, -.42], "sun": [2.55, 1.85, 1.20], "above": [.36, .42, .72], "below": [.44, .34, .28],
        "rim": [2.2, 1.5, 1.0], "rimPower": 1.8, "fill": [.20, .18, .20], "toon": .5,
    },
    "sky": {
        "zenith": [.05, .16, .48], "middle": [.30, .42, .82], "horizon": [1.35, .92, .62], "glow": [.70, .42, .18],
        "below": [.80, .62, .52], "clouds": 1, "cloudSeed": 53,
    },
    "fog": {"density": .0030, "start": 35, "height": -50, "falloff": .05},
    "picture": {"exposure": .60, "bloom": .11, "saturation": 1.10, "vignette": .40, "shafts": .02},
    "wind": {"direction": [.9, -.2], "strength": .10},
    "weather": {"kind": "petals", "colours": ["#ffd15f", "#e8574a", "#4fa3e0", "#ffffff"], "amount": .8},
    "music": "tournament",
    "water": {"height": WATER, "shallow": "#7fd0d0", "open": "#3f98b8", "deep": "#2c709a", "foam": "#f4fbff"},
    "minimumHeight": -4,
}
DUSK = {  # behind the winners, whose clothes are often yellow
    "sky": {
        "zenith": [.006, .008, .05], "middle": [.02, .02, .14], "horizon": [.035, .022, .15], "glow": [0, 0, 0],
        "below": [.05, .04, .18], "clouds": 0, "cloudSeed": 53,
    },
    "fog": LOOK["fog"] | {"density": .12},
}


def platform(sheet, x, z, half, cloth, height=3.2):
    """A block of masonry with a coloured rim and a round mark to stand on; its top is at 0."""
    for row in range(4):
        wide = .06 if row == 0 else -.03 * (row % 2)
        block(sheet, (x, -.5 - row * .7, z), (half[0] + wide, .5 if row == 0 else .7, half[1] + wide), STONE * (1.02 - .07 * row))
    block(sheet, (x, -height - 1, z), (half[0] - .1, height - 1.5, half[1] - .1), STONE_DARK)
    block(sheet, (x, -.36, z), (half[0] + .09, .16, half[1] + .09), cloth)
    angle = np.arange(24) * math.tau / 24
    for radius, lift, tone in ((1.0, .012, cloth), (.84, .018, STONE * 1.06), (.30, .024, cloth)):
        rim = np.stack([x + np.cos(angle) * radius, np.full(24, lift), z + np.sin(angle) * radius], -1)
        for k in range(24):
            flat_faces(sheet, [(x, lift, z), rim[k], rim[(k + 1) % 24]], [(0, 1, 2)], tone)


def build():
    arena = Arena("tournament_arena", **LOOK)
    add_terrace(arena)
    add_blocks(arena)
    water(arena, (0, 18), 45, lambda x, z: np.full(np.shape(x), WATER - 4.0), near=.6, rings=44, around=90)
    add_stands(arena)
    add_rounds(arena)
    hills = Sheet()
    ridge(hills, 190, -2, 26, colour("#9a86a0"), 5, sharp=.5)
    arena.far.append(hills.build("hills"))

    arena.stand("player", (-2.5, 0), [(-2.5, 0), (2.5, 0), (7.5, 0), (-7.5, 0), (0, -5)])
    arena.stand("enemy", (-2.5, 26), [(-2.5, 26), (2.5, 26), (7.5, 26), (-7.5, 26), (-2.5, 32)])
    for a, b in zip(LANES, LANES[1:]):
        arena.link((a + 1.0, 26.4), (b - 1.0, 26.4))
    arena.link((-2.5, 27.0), (-2.5, 31.2))
    return arena


def tiles(x, z, steep):
    size = 1.2
    own = chance(np.floor(x / size), np.floor(z / size)) - .5
    joint = np.maximum(np.abs((x / size) % 1 - .5), np.abs((z / size) % 1 - .5)) > .46
    return blend(STONE_DARK * 1.05, STONE * 1.08, .55 + .5 * own + .5 * rough(x, z, 2, 3)) * np.where(joint, .82, 1)[..., None]


def add_terrace(arena):
    """The near side: one long terrace with a carpet for every lane."""
    terrace = Sheet()
    block(terrace, (0, -5, -3.2), (12, 5, 5.6), STONE)
    block(terrace, (0, -.42, -3.2), (12.08, .18, 5.68), colour("#b8483c"))
    Field((-12, 12), (-8.8, 2.4), lambda x, z: np.full(np.shape(x), .004)).top(terrace, .3, tiles)
    for x, cloth in zip(LANES, CLOTHS):
        block(terrace, (x, 0, -3.0), (.85, .012, 5.2), cloth * .92)
    arena.ground.append([terrace.build("terrace")])
    arena.box(0, -5, -3.2, (12, 2.5, 5.6), "stone")


def add_blocks(arena):
    """The far side: a block in the water for every lane and round."""
    blocks = Sheet()
    for x, cloth in zip(LANES, CLOTHS):
        for z in ROUNDS:
            platform(blocks, x, z, (1.5, 1.5), cloth)
            arena.box(x, -5, z, (1.5, 2.5, 1.5), "stone")
    arena.ground.append([blocks.build("blocks")])


def add_stands(arena):
    """Full stands all around. At the far end they sit above a plain wall, so that nothing moves behind the enemies."""
    straight = [(side * 16, z, -90 * side, 15, 2.4) for side in (-1, 1) for z in (2, 17.5, 33)]
    back = [(-8, -12, 0, 16, 2.4), (8, -12, 0, 16, 2.4)]
    bend = [(16.5 * math.sin(a), 40.5 + 16.5 * math.cos(a), 180 + math.degrees(a), 13.7, 3.8) for a in (-1.18, -.39, .39, 1.18)]
    seats = []
    for x, z, yaw, long, first in straight + back + bend:
        sheet, places = stand(6, long, first)
        arena.ground.append([moved(sheet, x, 0, z, yaw).build("stand")])
        c, s = math.cos(math.radians(yaw)), math.sin(math.radians(yaw))
        seats += [(x + a * c + b * s, y, z - a * s + b * c, yaw) for a, y, b in places]

    looks = [("#e8574a", "#5a3524", "#f2b48c"), ("#3f8fd0", "#2b2230", "#b87a55"), ("#f2c14b", "#c9773a", "#ffd2ae"),
             ("#5fae6a", "#3a2a26", "#8a5638"), ("#f4efe2", "#9a9aa6", "#e8b08a")]  # coat, hair, skin
    kinds = (chance(np.arange(len(seats)), 3) * len(looks)).astype(int)
    for kind, look in enumerate(looks):
        arena.model(f"spectator_{kind}", spectator(*look, arms=kind % 2 == 0), sway=True, shadow=False)
        arena.strew(f"spectator_{kind}", [(x, y, z, yaw + 24 * (chance(i, 4) - .5), .92 + .2 * chance(i, 5))
                                          for i, (x, y, z, yaw) in enumerate(seats) if kinds[i] == kind], (.5, .8, 1))

    arena.model("mast", banner(5.5, 2.0, .8, colour("#b8483c"), colour("#ffd98a")), sway=True)
    arena.place("mast", [(side * 21.8, 5.6, z, 90 * side, 1.1) for side in (-1, 1) for z in (-5, 5, 15, 25, 35)])
    arena.place("mast", [(22.3 * math.sin(a), 7.0, 40.5 + 22.3 * math.cos(a), 180, 1.1) for a in np.linspace(-1.4, 1.4, 9)])
    masts = [(side * 4.1, 0, -19.6, side * -9, .74) for side in (-1, 1)] + [(side * 9.5, 0, 62.5, 180 + side * 9, 1) for side in (-1, 1)]
    for name, shape, options in (("floodlight", floodlight(), {}), ("lamps", lamps(), {"glow": True, "shadow": False})):
        arena.model(name, shape, **options)
        arena.place(name, masts)


def add_rounds(arena):
    """A crate on every lane, further back each round; and the podium for the end."""
    arena.model("crate", crate(.42))
    rounds = []
    for z in ROUNDS:
        arena.crates = []
        for lane, x in enumerate(LANES):
            arena.crate("crate", x + .95, z - .95, .42, yaw=lane * 17)
        rounds.append({"enemyAt": z, "crates": arena.crates})
    arena.crates = rounds[0]["crates"]
    arena.model("podium", podium())
    arena.model("cup", cup())
    arena.look |= {
        "lanes": [{"x": x} for x in LANES], "rounds": rounds,
        "podium": {"model": "podium", "at": [0, 0, -5.4], "yaw": 0,
                   "places": [[0, 1.37, -5.4], [1.62, .99, -5.4], [-1.62, .75, -5.4]]} | DUSK,
    }


def podium():
    """Three steps with their numbers; the second stands at the winner's right hand."""
    sheet, velvet = Sheet(), colour("#4b3a8f")
    steps = ((0, 1.36, colour("#ffc933")), (1.62, .98, colour("#cfdaf0")), (-1.62, .74, colour("#e09a5c")))
    for number, (x, high, metal) in enumerate(steps, 1):
        deep = .94 if number == 1 else .8
        block(sheet, (x, 0, 0), (.82, high, deep), velvet)
        block(sheet, (x, high - .1, 0), (.86, .1, deep + .05), metal)
        block(sheet, (x, high, 0), (.76, .012, deep - .06), colour("#c8434a"))
        block(sheet, (x, 0, 0), (.85, .07, deep + .04), metal)
        numeral(sheet, number, (x, high * .42, deep + .04), .19 + high * .4, metal)
    return sheet
