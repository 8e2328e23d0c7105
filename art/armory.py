"""The hall in which the player's fighter tries on what he owns. He stands on its podium and looks to +z, where the eye is."""
import math
import os
import sys

import numpy as np

here = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [here, os.path.join(here, "arenas")]

import kit  # noqa: E402
from arena import finish  # noqa: E402
from fest import target  # noqa: E402
from noise import chance  # noqa: E402
from shapes import block, flat_faces, moved, rod  # noqa: E402
from sheet import Sheet, blend, colour  # noqa: E402

FLOOR = -.34
WALL = -2.7       # z of the wall behind him
ARCH = (1.05, 1.72)  # half the window's width, and where its round top begins
STONE, GROUT = colour("#9a8fd0"), colour("#6256a0")
SILL = .42
WOOD, DARK_WOOD = colour("#b87646"), colour("#6d4030")
GOLD, RED, NIGHT = colour("#ffc23c"), colour("#e2453f"), colour("#3b3170")


def lathe(sheet, profile, tones, sides=56):
    """Turns a line of (radius, height) round the upright axis; flat steps between the points."""
    angle = np.arange(sides + 1) * math.tau / sides
    around = np.stack([np.cos(angle), 0 * angle, np.sin(angle)], -1)
    for (r, y), (s, z), tone in zip(profile, profile[1:], tones):
        points = np.concatenate([around * r + (0, y, 0), around * s + (0, z, 0)])
        lean = np.array([z - y, r - s]) / math.hypot(z - y, r - s)
        normals = np.tile(around * lean[0] + (0, lean[1], 0), (2, 1))
        k = np.arange(sides)
        triangles = np.concatenate([np.stack([k, k + sides + 2, k + sides + 1], -1), np.stack([k, k + 1, k + sides + 2], -1)])
        sheet.add(points, triangles, tone, normals)


def slab(sheet, x, y, z, wide, high, tone, edge=.035, deep=.05):
    """A stone or board in a wall, seen from the front: its edges are broken, lit above and dark below."""
    corners = [(x - wide, y - high), (x + wide, y - high), (x + wide, y + high), (x - wide, y + high)]
    outer = [(a, b, z) for a, b in corners]
    inner = [(x + (a - x) * (1 - edge / wide), y + (b - y) * (1 - edge / high), z + deep) for a, b in corners]
    flat_faces(sheet, inner, [(3, 2, 1, 0)], tone)
    for i, light in enumerate((.72, .86, 1.22, 1.04)):
        k = (i + 1) % 4
        flat_faces(sheet, [outer[i], outer[k], inner[k], inner[i]], [(3, 2, 1, 0)], np.clip(tone * light, 0, 1))


def in_window(x, y, margin=0):
    wide, spring = ARCH
    return SILL - margin < y and abs(x) < wide + margin and (y < spring or math.hypot(x, y - spring) < wide + margin)


def wall(sheet):
    """Courses of stone with a round-headed window, framed by wedges."""
    wide, spring = ARCH
    flat_faces(sheet, [(-4, FLOOR, WALL - .02), (-wide, FLOOR, WALL - .02), (-wide, 4.6, WALL - .02), (-4, 4.6, WALL - .02)], [(3, 2, 1, 0)], GROUT)
    flat_faces(sheet, [(-wide, FLOOR, WALL - .02), (wide, FLOOR, WALL - .02), (wide, SILL, WALL - .02), (-wide, SILL, WALL - .02)], [(3, 2, 1, 0)], GROUT)
    flat_faces(sheet, [(wide, FLOOR, WALL - .02), (4, FLOOR, WALL - .02), (4, 4.6, WALL - .02), (wide, 4.6, WALL - .02)], [(3, 2, 1, 0)], GROUT)
    for i in range(24):  # the corners above the window
        a, b = (math.pi * k / 24 for k in (i, i + 1))
        flat_faces(sheet, [(math.cos(v) * wide, y, WALL - .02) for v, y in ((a, spring + math.sin(a) * wide), (b, spring + math.sin(b) * wide), (b, 4.6), (a, 4.6))],
                   [(0, 1, 2, 3), (3, 2, 1, 0)], GROUT)
    row, y = 0, FLOOR
    while y < 4.4:
        high = .17 + .03 * chance(row, 1)
        x = -3.9 - .35 * (row % 2)
        while x < 3.9:
            half = .24 + .13 * chance(row, round(x * 10), 2)
            middle = (x + half, y + high)
            if middle[1] < SILL or not any(in_window(middle[0] + a * half, middle[1] + b * high, .16) for a in (-1, 0, 1) for b in (-1, 1)):
                slab(sheet, *middle, WALL, half - .015, high - .015, STONE * (.86 + .3 * chance(row, round(x * 10), 3)))
            x += 2 * half
        y += 2 * high
        row += 1
    # the frame: jambs and wedges, a little before the wall
    frame = colour("#cbbfe8")
    for side in (-1, 1):
        for i in range(4):
            high = (spring - SILL) / 4
            block(sheet, (side * (wide + .13), SILL + i * high, WALL + .05), (.13 + .03 * (i % 2), high - .015, .13), frame * (.93 + .07 * (i % 2)))
    for i in range(9):
        a, b = (math.pi * (k + gap) / 9 for k, gap in ((i, .03), (i + 1, -.03)))
        reach = .34 if i == 4 else .27
        ring = [(math.cos(v) * r, spring + math.sin(v) * r) for v, r in ((a, wide), (a, wide + reach), (b, wide + reach), (b, wide))]
        tone = GOLD if i == 4 else frame * (.93 + .07 * (i % 2))
        front, back = ([(p, q, z) for p, q in ring] for z in (WALL + .2, WALL - .1))
        flat_faces(sheet, front, [(3, 2, 1, 0), (0, 1, 2, 3)], tone)
        for k in range(4):
            n = (k + 1) % 4
            flat_faces(sheet, [front[k], front[n], back[n], back[k]], [(0, 1, 2, 3), (3, 2, 1, 0)], tone * .8)
    block(sheet, (0, SILL - .19, WALL + .12), (wide + .38, .2, .22), frame)


def floor(sheet):
    block(sheet, (0, FLOOR - .3, 0), (5, .28, 6), DARK_WOOD * .6)
    for i in range(26):
        x = -4.1 + i * .33
        cut = -2.7 + 1.6 * chance(i, 5)
        for near, far in ((WALL, cut), (cut, cut + 2.4), (cut + 2.4, 4)):
            tone = WOOD * (.74 + .26 * chance(i, round(near * 7), 6))
            block(sheet, (x, FLOOR - .05, (near + far) / 2), (.157, .05, (far - near) / 2 - .008), tone)


def podium(sheet):
    lathe(sheet, [(1.42, FLOOR), (1.42, FLOOR + .1), (1.38, FLOOR + .14), (1.18, FLOOR + .14)], [NIGHT * 1.1, NIGHT * 1.7, NIGHT * 1.5])
    lathe(sheet, [(1.18, FLOOR + .14), (1.18, -.1), (1.22, -.08), (1.22, -.02), (1.19, 0), (1.07, 0)], [NIGHT * 1.25, GOLD * .8, GOLD, GOLD, GOLD * .96])
    lathe(sheet, [(1.07, 0), (1.05, -.012), (.72, -.012)], [GOLD * .7, colour("#5b7fe0")])
    lathe(sheet, [(.72, -.012), (.68, -.012), (.0001, -.012)], [colour("#ffe9b0"), colour("#4a6bd0")])


def quiver(x, z):
    """A barrel full of arrows and spears."""
    sheet = Sheet()
    lathe(sheet, [(.2, 0), (.24, .12), (.255, .3), (.24, .48), (.2, .6), (.17, .6), (.16, .5), (.0001, .5)],
          [WOOD * .8, WOOD * .92, WOOD, WOOD * .9, WOOD * 1.1, DARK_WOOD * .6, DARK_WOOD * .5], sides=20)
    for y, radius in ((.1, .244), (.46, .25)):
        lathe(sheet, [(radius, y), (radius + .012, y + .02), (radius + .012, y + .05), (radius, y + .07)], [GOLD * .75, GOLD, GOLD * .8], sides=20)
    for i, (dx, dz, tall, tone) in enumerate(((-.09, .05, 1.15, RED), (.02, .09, 1.02, colour("#3f8fe0")), (.1, .0, 1.2, GOLD), (-.02, -.08, 1.32, colour("#5fc04a")), (.07, -.09, 1.08, RED))):
        top = np.array([dx * 2.6, tall, dz * 2.2])
        rod(sheet, [(dx, .4, dz), top], .014, 6, WOOD * 1.25)
        along = top - (dx, .4, dz)
        along /= np.linalg.norm(along)
        for turn in range(3):
            a = turn * math.tau / 3 + i
            out = np.array([math.cos(a), 0, math.sin(a)]) * .055
            flat_faces(sheet, [top - along * .2, top - along * .17 + out, top - along * .03 + out, top - along * .02], [(0, 1, 2, 3), (3, 2, 1, 0)], tone)
    return moved(sheet, x, FLOOR, z, 0)


def practice(x, z, size=.62):
    """A small target on its stand."""
    sheet = target()
    sheet.points = [points * size for points in sheet.points]
    return moved(sheet, x, FLOOR, z, 168)


def view(sheet):
    """What is seen through the window: a bright morning, clouds, and hills that grow paler with the distance."""
    wide, low, high, z = 3.4, -.4, 4.6, WALL - 1.6
    x, y = np.meshgrid(np.linspace(-wide, wide, 90), np.linspace(low, high, 70), indexing="ij")
    x, y = x.ravel(), y.ravel()
    sky = blend(colour("#a9dcfa"), colour("#2f8ff0"), (y - 1.1) / 2.0)
    sky = blend(sky, colour("#fff3c4"), .6 * np.exp(-((x / 1.25) ** 2 + ((y - 1.35) / 1.0) ** 2)))
    for cx, cy, size in ((-1.15, 2.35, .5), (1.2, 2.75, .42), (.95, 1.95, .3), (-.4, 3.3, .4)):
        puffs = [np.exp(-(((x - cx - a * size) / (size * r)) ** 2 + ((y - cy - b * size) / (size * r * .72)) ** 2) * 3) for a, b, r in ((-.7, 0, .6), (0, .2, .85), (.7, 0, .6), (0, -.05, 1.1))]
        sky = blend(sky, colour("#ffffff"), np.clip((np.max(puffs, 0) - .3) * 3.2, 0, 1) * .92)
    k = (np.arange(89)[:, None] * 70 + np.arange(69)).ravel()
    sheet.add(np.stack([x, y, np.full(x.shape, z)], -1), np.concatenate([np.stack([k, k + 1, k + 71], -1), np.stack([k, k + 71, k + 70], -1), np.stack([k, k + 71, k + 1], -1), np.stack([k, k + 70, k + 71], -1)]), sky)
    for depth, height, tone, seed in ((.1, 1.12, "#86c3e8", 3), (.2, .84, "#68b98c", 8), (.3, .5, "#479a4a", 5)):
        line = np.linspace(-wide, wide, 60)
        top = height + .2 * np.sin(line * 1.9 + seed) + .1 * np.sin(line * 4.1 + seed * 2)
        for i in range(59):
            flat_faces(sheet, [(line[i], low, z + depth), (line[i + 1], low, z + depth), (line[i + 1], top[i + 1], z + depth), (line[i], top[i], z + depth)],
                       [(0, 1, 2, 3), (3, 2, 1, 0)], colour(tone))


kit.empty_scene()
hall, outside = Sheet(), Sheet()
wall(hall)
floor(hall)
podium(hall)
view(outside)
kit.export("models/armory/hall.glb", finish("hall", [[hall.build("hall"), quiver(.86, -1.5).build("quiver"), practice(-1.0, -1.7).build("practice")]], reach=.9, rays=24, shade=(.40, .30, .46)))
kit.export("models/armory/view.glb", finish("view", [[outside.build("view")]]))
