"""Roofs of a big city in the blue hour: lit windows, strings of lamps, and the last of the day behind the enemy."""
import math

import numpy as np

from arena import Arena
from buildings import air_conditioner, tower, water_tank
from land import Field, grid
from noise import chance, rough, smooth
from plants import bush
from scenery import glowing
from shapes import block, flat_faces, rod
from sheet import Sheet, blend, colour
from terrace import UNLIT, House
from works import bulbs, crate, laundry

LOOK = {
    "light": {
        "direction": [.34, .20, .92], "sun": [2.5, 1.1, .62], "above": [.24, .36, .92], "below": [.34, .22, .34],
        "rim": [1.8, .85, .6], "rimPower": 2.2, "fill": [.42, .35, .40], "toon": .45,
    },
    "sky": {
        "zenith": [.012, .03, .3], "middle": [.24, .09, .62], "horizon": [1.7, .5, .26], "glow": [1.6, .6, .2],
        "below": [.40, .24, .42], "clouds": 1, "cloudSeed": 11,
    },
    "fog": {"density": .0042, "start": 25, "height": -14, "falloff": .05},
    "picture": {"exposure": 0.8, "bloom": .16, "saturation": 1.28, "vignette": .50, "shafts": 0},
    "wind": {"direction": [1, .2], "strength": .08},
    "weather": {"kind": "dust", "colours": ["#ffcf8a"], "amount": .3},
    "music": "battle_night",
    "minimumHeight": -10,
}
STREET = -45
BRICK = ["#8d5f68", "#6a6c98", "#a57f78", "#585d86", "#7d6f94"]
FAR, STEP = ((-6.5, 10.3), (25.5, 39)), ((-12.2, -8.2), (28, 33.5))  # the opponent's roofs: x and z, from and to
ROW = (-27, 24), (45, 53)  # the houses behind them, which move along
MIRRORED = np.array([  # roofs in a puddle: x from -1 to 1, and how far they reach into it
    (-1, .2), (-.7, .2), (-.699, .5), (-.38, .9), (-.06, .5), (-.059, .35), (.3, .35), (.301, .75), (.36, .75), (.361, .4),
    (.6, .4), (.601, .55), (1, .55),
])


def roof(arena, lamps, x, z, y, tone, edge, gaps=()):
    """A flat roof one can stand on, with a low wall around it. Gaps: sides (-x, +x, -z, +z) without a wall."""
    (x0, x1), (z0, z1) = x, z
    middle, half = ((x0 + x1) / 2, (z0 + z1) / 2), ((x1 - x0) / 2, (z1 - z0) / 2)
    sheet, tone, edge = Sheet(), colour(tone), colour(edge)

    def tar(px, pz, steep):
        return blend(tone * .86, tone * 1.14, .5 + 1.2 * rough(px * .45, pz * .45, 3, 4))

    Field(x, z, lambda px, pz: np.full(np.shape(px), float(y))).top(sheet, .5, tar)
    felt(sheet, x, z, y, tone)
    tower(sheet, lamps, *middle, 2 * half[0], 2 * half[1], y - .02, STREET, tone * .9, round(x0 + z0), rows=9)
    for name, px, pz, hx, hz in (("-x", x0 + .15, middle[1], .15, half[1]), ("+x", x1 - .15, middle[1], .15, half[1]),
                                 ("-z", middle[0], z0 + .15, half[0], .15), ("+z", middle[0], z1 - .15, half[0], .15)):
        if name not in gaps:
            block(sheet, (px, y, pz), (hx, .42, hz), edge)
            block(sheet, (px, y + .42, pz), (hx + .06, .08, hz + .06), edge * 1.15)
            arena.box(px, y, pz, (hx, .25, hz), "stone")
    arena.ground.append([sheet.build("roof")])
    arena.box(middle[0], y - 3, middle[1], (half[0], 1.5, half[1]), "stone")


def felt(sheet, x, z, y, tone):
    """What lies on a roof: the seams of its sheets, and patches where it was mended."""
    def lay(px, pz, half_x, half_z, high, shade, turn=0):
        c, s = math.cos(turn), math.sin(turn)
        corners = [(a * half_x, b * half_z) for a, b in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
        flat_faces(sheet, [(px + a * c - b * s, y + high, pz + a * s + b * c) for a, b in corners], [(0, 1, 2, 3)], tone * shade)

    (x0, x1), (z0, z1) = x, z
    for line in np.arange(x0 + .9, x1 - .4, 1.5):
        lay(line, (z0 + z1) / 2, .035, (z1 - z0) / 2, .006, .8)
    for row in np.arange(z0 + 1.3, z1 - .4, 3):
        lay((x0 + x1) / 2, row, (x1 - x0) / 2, .03, .007, .82)
    patches = []
    for i in range(round((x1 - x0) * (z1 - z0) / 9)):
        px, pz = x0 + 1 + (x1 - x0 - 2) * chance(i, 41), z0 + 1 + (z1 - z0 - 2) * chance(i, 42)
        if any(math.hypot(px - a, pz - b) < 1.5 for a, b in patches):
            continue  # where two overlap at the same height, they flicker
        patches.append((px, pz))
        wide, deep, turn = .25 + .35 * chance(i, 43), .2 + .3 * chance(i, 44), .5 * (chance(i, 45) - .5)
        lay(px, pz, wide + .05, deep + .05, .010, .78, turn)
        lay(px, pz, wide, deep, .013, (.88, 1.12)[i % 2], turn)


def build():
    arena = Arena("city_roofs", **LOOK)
    arena.opponent_on(*(Field(*sides, None) for sides in (FAR, STEP, ROW)))
    lamps, dark, far_lamps, far_dark = (Sheet() for _ in range(4))  # what glows, and the cords and posts that hold it
    add_roofs(arena, lamps, far_lamps)
    add_city(arena, lamps)
    add_row(arena, far_lamps)
    add_skyline(arena, lamps)
    add_strings(lamps, dark, [((x, 3.2, -11), (x, 3.0, 3.9)) for x in (-7.2, 7.2)], 0)
    posts = [(-6.2, 5.6, 36.2), (6.7, 5.8, 38.6), (10, 5.6, 38.6), (10, 5.2, 30)]
    add_strings(far_lamps, far_dark, zip(posts, posts[1:]), 1.4)
    add_sign(lamps, dark)
    add_floor(far_lamps, far_dark)
    arena.ground += [dark.build("posts")], [far_dark.build("posts_opponent")]
    glowing(arena, lamps, far_lamps, (.5, 1.4, 32))
    add_things(arena)
    arena.stand("player", (0, 0), [(0, 0), (-4.2, .6), (4.4, -.8), (-1.5, -5.5), (11.2, .6)])
    arena.stand("enemy", (.4, 29.4), [(.4, 29.4), (-3.6, 32.5), (4.2, 31.8), (1, 34.6), (-10.2, 30.6)])
    arena.link((6.8, .6), (10, .6))
    arena.link((-5.8, 31), (-9, 30.8))
    return arena


def add_roofs(arena, lamps, far_lamps):
    roof(arena, lamps, (-7.5, 7.5), (-12, 4.5), 0, "#6d6c90", "#a394b4")
    roof(arena, lamps, (9.2, 13.4), (-1.5, 4), .5, "#8a6f80", "#b59aa6", gaps=("-x",))
    roof(arena, far_lamps, *FAR, 1.4, "#76688c", "#ad94b0", gaps=("-z",))
    roof(arena, far_lamps, *STEP, 1.9, "#655f85", "#a394b4", gaps=("+x", "-z"))


def add_row(arena, lamps):
    """Houses across the street behind the opponent: a light and calm background for a fighter with the sun behind."""
    for i, (x, z, eaves, wall, roof, shape) in enumerate((
        ((-27, -20.2), 46.6, 5.6, "#c488b8", "#9668a6", House.flat),
        ((-20.2, -14.6), 46.2, 3.9, "#e6929a", "#b274a4", lambda house: house.eaves_roof(2.3)),
        ((-14.6, -7.6), 46.5, 4.2, "#cc8cb4", "#9c69a8", lambda house: house.mansard(2.3, 3)),
        ((-7.6, -2.6), 46.1, 4.7, "#ee9a92", "#b8749a", lambda house: house.gable(2.5)),
        ((-2.6, 4.9), 46.5, 3.5, "#dc90a6", "#a56c9e", lambda house: house.eaves_roof(2.4)),
        ((4.9, 10.2), 46.2, 4.9, "#e8969c", "#ac709c", House.flat),
        ((10.2, 16.6), 46.5, 3.8, "#d08cb4", "#9f68a6", lambda house: house.mansard(2.4, 2)),
        ((16.6, 24), 46.3, 4.6, "#ea9694", "#b0709c", lambda house: house.gable(2.6)),
    )):
        house = House(x, z, eaves, 6, wall, roof, i)
        house.storeys(4, foot=-20 if x[1] < FAR[0][1] else STREET)  # the opponent's roof hides the street before most of them
        shape(house)
        house.chimney(x[0] + 1.2, 3.1)
        house.build(lamps)
        arena.box((x[0] + x[1]) / 2, eaves - 10, z + 3, ((x[1] - x[0]) / 2, 5, 3), "stone")


def behind_opponent(x, z, half=0):
    """Whether something there stands behind the opponent for a player on one of his spots."""
    return z > 40 and x + half > -.37 * z - 2 and x - half < .26 * z - 3


def add_city(arena, lamps):
    """Houses around, higher the further away, with an opening towards the last light."""
    city = Sheet()
    for ring, (distance, number) in enumerate(((36, 13), (56, 18), (82, 22))):
        for i in range(number):
            angle = (i + .5 * (ring % 2)) * math.tau / number + .12 * (chance(i, ring) - .5)
            x, z = math.sin(angle) * distance, 14 + math.cos(angle) * (distance + 7 * (math.cos(angle) > .5))
            wide, deep = 9 + 5 * chance(i, ring, 1), 9 + 5 * chance(i, ring, 2)
            if math.hypot(x + 30, z) < 15 or behind_opponent(x, z, wide / 2):  # the row hides what would stand there
                continue
            aside = abs(x) / z if z > 30 else 1
            high = (6 + 9 * chance(i, ring, 3) + 7 * ring) * min(1, .1 + aside * 2.6) - 7
            tower(city, lamps, x, z, wide, deep, high, STREET, colour(BRICK[(i + ring) % 5]), i + 20 * ring,
                  lit=.42, rows=8 - ring, spacing=2.2 + .5 * ring, floor=3.3 + .4 * ring)
    arena.ground.append([city.build("city")])


def add_skyline(arena, lamps):
    """Towers on the horizon, with a few lit windows turned to the roofs."""
    skyline = Sheet()
    for i in np.argsort(chance(np.arange(90), 10), kind="stable"):  # the nearest first: what they hide costs nothing
        angle, distance = i * math.tau / 90 + .03 * chance(i, 9), 150 + 70 * chance(i, 10)
        x, z, wide = math.sin(angle) * distance, math.cos(angle) * distance, 9 + 9 * chance(i, 11)
        behind_enemy = math.cos(angle - .01) > .998
        high = (12 + 42 * chance(i, 12) ** 2) * (.12 if behind_enemy else 1)
        tone = colour("#5a5486") * (.8 + .3 * chance(i, 13))
        foot = -28  # roofs hide what is lower
        block(skyline, (x, foot, z), (wide / 2, high - foot, wide / 2), tone)
        if chance(i, 14) < .4:
            block(skyline, (x, high, z), (wide * .28, 7, wide * .28), tone)
            block(skyline, (x, high + 7, z), (.4, 9, .4), tone)
        out, side = np.array([-x, 0, -z]) / distance, np.array([z, 0, -x]) / distance
        for k in range(14):
            middle = np.array([x, high - 2 - 26 * chance(k, i, 2), z])
            middle = middle + out * wide * .74 + side * wide * (chance(k, i, 1) - .5) * .8
            if behind_opponent(x, z) and middle[1] < 24:
                continue
            corners = [middle + side * a * .5 + np.array([0, b * .6, 0]) for a, b in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
            flat_faces(lamps, corners, [(0, 1, 2, 3), (3, 2, 1, 0)], colour("#ffc777") * (.3 + .5 * chance(k, i, 3)))
    arena.far.append(skyline.build("skyline"))


def add_strings(lamps, dark, strings, roof_height):
    """Strings of lamps, each from one point to another, on posts that stand on a roof."""
    for a, b in strings:
        bulbs(dark, lamps, a, b, 11)
        for end in (a, b):
            rod(dark, [(end[0], roof_height, end[2]), end], .045, 5, colour("#4b4663"))


def add_sign(lamps, dark):
    """An arrow in a target glows over the roofs."""
    middle = np.array([15, 13.5, 58])
    for radius, tone in ((3.1, "#ff5f8f"), (2.2, "#5fe0ff")):
        circle = [middle + (math.cos(a) * radius, math.sin(a) * radius, 0) for a in np.linspace(0, math.tau, 33)]
        rod(lamps, circle, .13, 5, colour(tone))
    nock, point = (-4, -2.4, -.3), (2.0, 1.2, -.3)
    barbs, feathers = ((.9, 1.3, -.3), (1.6, .1, -.3)), ((-4.3, -3.2, -.3), (-4.9, -2.3, -.3))
    for a, b in ((nock, point), *((point, end) for end in barbs), *((nock, end) for end in feathers)):
        rod(lamps, [middle + a, middle + b], .13, 5, colour("#ffd75f"))
    for x in (-2, 2):
        rod(dark, [middle + (x, -18, .4), middle + (x, 2, .4)], .16, 5, colour("#3f3b58"))


def add_floor(lamps, sheet):
    """Puddles, a skylight and pipes on the opponent's roofs: flat, as fighters walk over them."""
    for x, y, z, wide, deep in ((1.1, 1.4, 27, 1.2, .7), (-2.7, 1.4, 34.9, 1.5, 1), (4.6, 1.4, 35.6, 1.2, .8), (-9.4, 1.9, 29.2, .8, .5)):
        puddle(lamps, x, y, z, wide, deep)
    skylight(lamps, 1.9, 1.4, 37.3)
    for x, z in ((-5.45, 37.7), (-5.25, 37.9)):
        rod(sheet, [(x, 1.5, 34.2), (x, 1.5, z), (9.8, 1.5, z)], .04, 6, colour("#a78c9c"))


def puddle(lamps, x, y, z, wide, deep):
    """A puddle with a painted reflection, right for cameras that look towards the sun: clouds, and roofs along its far side."""
    across = np.union1d(np.cos(np.linspace(math.pi, 0, 41)).round(4), MIRRORED[:, 0])
    bulge = np.sqrt(1 - np.abs(across) ** 3) * deep
    near, far = (z + side * bulge * (1 + .8 * rough(across * 1.6 + x, z * side, 0, 2)) for side in (-1, 1))
    roofs = np.clip(z + deep * (1 - np.interp(across, *MIRRORED.T)), near, far)
    px, pz = x + across * wide, np.stack([near, *(near + (roofs - near) * share for share in (.06, .35, .7, 1)), roofs, far])
    tones = blend(colour("#7c58bc"), colour("#dc90b4"), .5 + .6 * (pz - z) / deep)
    tones = blend(tones, colour("#f4a6b4"), .85 * smooth(-.1, .3, rough(px * 1.1, pz * 2.2, 4, 2)))
    tones[0], tones[5:] = colour("#66488c"), colour("#d28eb0")  # the wet rim, and the roofs
    points = np.stack([np.broadcast_to(px, pz.shape), np.full(pz.shape, y + .02), pz], -1)
    lamps.add(points, grid(len(pz) - 1, len(px), closed=False)[:, ::-1], tones.reshape(-1, 3) * UNLIT)


def skylight(lamps, x, y, z, columns=4, rows=2, size=.62):
    """Panes in a flat frame, lit by the room below."""
    wide, deep = columns * size / 2, rows * size / 2
    block(lamps, (x, y, z), (wide + .06, .04, deep + .06), colour("#5d4a78") * UNLIT)
    for i in range(columns):
        for k in range(rows):
            a, b = x - wide + i * size + .04, z - deep + k * size + .04
            c, d = a + size - .08, b + size - .08
            flat_faces(lamps, [(a, y + .05, b), (c, y + .05, b), (c, y + .05, d), (a, y + .05, d)], [(0, 1, 2, 3)],
                       colour("#ffd08a") * (.6 + .2 * chance(i, k, 8)))


def add_things(arena):
    """What stands on roofs."""
    arena.model("tank", water_tank(), shadow=False) # it would darken half of the roof
    arena.model("cooler", air_conditioner(), shadow=False)
    arena.model("laundry", laundry(), sway=True)
    arena.model("bush", bush(3, colour("#3d7466"), colour("#8fbf74"), .62), sway=True)
    planter = Sheet()
    block(planter, (0, 0, 0), (.75, .5, .4), colour("#a8625a"))
    arena.model("planter", planter)
    arena.model("crate", crate())
    for x, z in ((-5, -8), (8.4, 35.4)):
        arena.obstacle("tank", x, z, {"exact": True, "cylinder": [1.3, 5]}, "wood", yaw=x * 4)
    for x, z, yaw in ((5.6, -7, 90), (2.4, 3.4, 12), (-5.6, 29.4, 80), (-5.8, 33.6, 90)):
        arena.obstacle("cooler", x, z, {"box": [.75, .56, .5]}, "stone", yaw=yaw)
    for x, z, yaw in ((-6.5, -1.5, 90), (-6.5, 2.4, 90), (9.1, 32, 90)):
        arena.obstacle("planter", x, z, {"box": [.75, .25, .4]}, "stone", yaw=yaw)
        arena.place("bush", [(x, arena.height(x, z) + .42, z, yaw, 1)])
    arena.place("laundry", [(8.3, 1.4, 29, 15, .9), (3.4, 0, -10, 15, 1)])
    for x, z, yaw in ((-2.4, 2.9, 12), (2.4, 28.6, -20), (6.2, 30.4, 8)):
        arena.crate("crate", x, z, .45, yaw)
