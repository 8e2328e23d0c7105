"""What people built: crates, barrels, bridges, banners, fences. Made with the kit, in clear palette colours.

Things with a place of their own in the world take it in the game's space; models stand at the origin and look to +z.
"""
import math

import numpy as np
from mathutils import Vector

import kit
from noise import chance
from shapes import ball, block, flat_faces, rod
from sheet import Sheet, colour, to_blender


def at(x, y, z):
    return Vector(to_blender((x, y, z)))


def crate(half=.45, board="wood", frame="wood2", iron="metal"):
    """A box of boards with a frame; it stands on the ground."""
    parts = [kit.box((0, 0, half), (half * .93,) * 3, board, bevel=.04)]
    edge = half * .16
    for a in (-1, 1):
        for b in (-1, 1):
            parts.append(kit.box((a * (half - edge), b * (half - edge), half), (edge, edge, half), frame, bevel=.2))
            parts.append(kit.box((a * (half - edge), 0, half + b * (half - edge)), (edge, half - 2 * edge, edge), frame, bevel=.2))
            parts.append(kit.box((0, a * (half - edge), half + b * (half - edge)), (half - 2 * edge, edge, edge), frame, bevel=.2))
    for a in (-1, 1):
        # a brace across each side
        long, flat, tilt = half * 1.1, half * .05, a * .78
        parts.append(kit.box((0, a * half * .95, half), (long, flat, edge * .8), frame, rotation=(0, tilt, 0), bevel=.2))
        parts.append(kit.box((a * half * .95, 0, half), (flat, long, edge * .8), frame, rotation=(tilt, 0, 0), bevel=.2))
        for b in (-1, 1):
            parts.append(kit.box((a * half * .86, b * half * .86, half * 1.98), (half * .2, half * .2, half * .04), iron, bevel=.2))
    return parts


def barrel(radius=.34, height=.95, board="wood", hoop="metal"):
    bulge = [.84, .97, 1.0, .97, .84]
    rows = [(0, 0, height * i / 4) for i in range(5)]
    parts = [kit.tube(rows, [radius * b for b in bulge], board, sides=10, subdivisions=1)]
    for share, wide in ((.14, .92), (.36, .99), (.64, .99), (.86, .92)):
        parts.append(kit.hoop((0, 0, height * share), radius * wide, radius * wide, (.016, .035), hoop, count=12))
    return parts


def banner(pole=3.1, length=1.4, tall=.56, cloth=(.78, .16, .13), trim=(.95, .74, .36), wood=(.36, .25, .18), seed=0):
    """A pole with a pennant that waves towards +x."""
    sheet = Sheet()
    rod(sheet, [(0, -.3, 0), (.02, pole * .5, 0), (0, pole, 0)], [.055, .045, .038], 7, wood, .5)
    rod(sheet, [(0, pole, 0), (0, pole + .07, 0), (0, pole + .2, 0)], [.03, .06, .004], 7, trim, .6)
    columns, rows = 14, 5
    u, v = (a.ravel() for a in np.mgrid[0:columns + 1, 0:rows + 1] / np.array([columns, rows])[:, None, None])
    high = tall * (1 - .45 * u)
    x = u * length - (u == 1) * .22 * (1 - np.abs(v * 2 - 1))
    y = pole - .12 - (v * high + (tall - high) * .35) - .22 * u * u
    z = .13 * np.sin(u * 7 + seed + v) * u
    normals = np.stack([-.9 * np.cos(u * 7 + seed + v) * u, np.full(u.shape, .15), -np.ones(u.shape)], -1)
    edge = (v == 0) | (v == 1) | (u == 1)
    shade = (.86 + .14 * np.cos(u * 7 + seed))[:, None]
    a = (np.arange(columns)[:, None] * (rows + 1) + np.arange(rows)).ravel()
    triangles = np.stack([a, a + rows + 1, a + rows + 2, a, a + rows + 2, a + 1], -1)
    sheet.add(np.stack([x, y, z], -1), triangles, np.where(edge[:, None], np.array(trim), np.array(cloth) * shade),
              normals / np.linalg.norm(normals, axis=1, keepdims=True), .6 + .4 * u, thin=.9)
    return sheet


def rope_bridge(start, end, width=1.3, sag=1.2, board="wood", board2="wood2", rope="string", missing=(5, 6, 17)):
    """Boards on two ropes between two rims, with posts and hand ropes. Some boards are gone."""
    a, b = at(*start), at(*end)
    along = (b - a).normalized()
    side = Vector((along.y, -along.x, 0)).normalized()
    heading = math.atan2(along.x, -along.y)

    def point(t):
        return a.lerp(b, t) - Vector((0, 0, sag * 4 * t * (1 - t)))

    parts, count = [], round((b - a).length / .46)
    for i in range(count):
        if i in missing:
            continue
        t = (i + .5) / count
        slope = point(t + .01) - point(t - .01)
        tilt = math.atan2(slope.z, math.hypot(slope.x, slope.y))
        wide = width / 2 * (.92 + .13 * chance(i, 3))
        slot = board if i % 3 else board2
        parts.append(kit.box(point(t), (wide, .17, .035), slot, rotation=(-tilt, 0, heading + .1 * (chance(i, 5) - .5)), bevel=.25))
    for hand in (-1, 1):
        for high, thick in ((.02, .035), (.85, .03)):
            rail = [point(t) + side * hand * width * .5 + Vector((0, 0, high - .12 * math.sin(math.pi * t) * (high > .5)))
                    for t in np.linspace(0, 1, 13)]
            parts.append(kit.tube(rail, thick, rope, sides=4, subdivisions=0))
        for t in np.linspace(.06, .94, 14):
            foot = point(t) + side * hand * width * .5
            parts.append(kit.tube([foot, foot + Vector((0, 0, .78))], .014, rope, sides=3, subdivisions=0))
        for end_point in (a, b):
            foot = end_point + side * hand * width * .56
            parts.append(kit.tube([foot - Vector((0, 0, .6)), foot + Vector((0, 0, 1.05))], .095, board2, sides=6))
            parts.append(kit.hoop(foot + Vector((0, 0, .84)), .11, .11, .035, rope, count=8))
    return parts


def boat(hull="#f3ead8", band="#d6503f", wood="#a87a4c", mast=True, sail="#fff8ea"):
    """A small sailing boat on the water."""
    sheet = Sheet()
    t = np.linspace(-1, 1, 9)
    wide = .85 * np.power(1 - np.abs(t) ** 2.4, .6) + .02
    for low, high, narrow, tone in ((-.4, .35, .72, colour(hull)), (.35, .6, 1, colour(band))):
        top = 1 if high > .5 else .97
        for hand in (-1, 1):
            a = np.stack([hand * wide * narrow, low + .25 * t ** 2 * (low > 0), t * 2.3 * (.9 if low < 0 else .99)], -1)
            b = np.stack([hand * wide * top, high + .25 * t ** 2, t * 2.35], -1)
            for k in range(8):
                face = [a[k], a[k + 1], b[k + 1], b[k]]
                flat_faces(sheet, face, [(0, 1, 2, 3) if hand > 0 else (3, 2, 1, 0)], tone)
    deck = np.stack([wide * .95, np.full(9, .42), t * 2.2], -1)
    for k in range(8):
        left = deck[[k, k + 1]] * (-1, 1, 1)
        flat_faces(sheet, [left[0], deck[k], deck[k + 1], left[1]], [(0, 1, 2, 3)], colour(wood))
    if mast:
        rod(sheet, [(0, .3, .2), (0, 5.2, .2)], [.06, .04], 6, colour(wood) * .8)
        for points in ([(0, .95, .1), (0, 4.9, .1), (.5, 1.0, -2.3)], [(0, 1.0, .35), (.2, 1.0, 2.2), (0, 4.4, .3)]):
            for order in ((0, 1, 2), (2, 1, 0)):
                sheet.add(points, [order], colour(sail), soft=False)
    return sheet


def parasol(tones=("#f4efe2", "#e8574a"), height=2.3, radius=1.35):
    sheet = Sheet()
    rod(sheet, [(0, -.3, 0), (0, height, 0)], [.035, .03], 6, colour("#f4efe2"))
    panels = 10
    for i in range(panels):
        a, b = (k * math.tau / panels for k in (i, i + 1))
        points = [(0, height, 0), *((math.cos(v) * radius, height - .5, math.sin(v) * radius) for v in (a, b))]
        for order in ((0, 1, 2), (2, 1, 0)):
            sheet.add(points, [order], colour(tones[i % 2]), soft=False)
    return sheet


def deck(x, y, z, width, depth, legs=3.2, board="wood", post="wood2", rope="string", rail=True):
    """A wooden platform on posts; y is where one stands."""
    parts, count = [], round(depth / .34)
    for i in range(count):
        place = at(x + .06 * (chance(i, 4) - .5), y - .05 + .02 * chance(i, 6), z - depth / 2 + (i + .5) * depth / count)
        size = (width / 2 * (.97 + .06 * chance(i, 5)), depth / count * .46, .05)
        parts.append(kit.box(place, size, board if i % 3 else post, bevel=.25))
    for i in (-1, 1):
        parts.append(kit.box(at(x + i * width * .38, y - .2, z), (.08, depth / 2 * .97, .09), post, bevel=.2))
        for j in (-1, 1):
            foot, tall = at(x + i * width * .47, y, z + j * depth * .46), 1.0 if rail and j > 0 else .2
            parts.append(kit.tube([foot - Vector((0, 0, legs)), foot + Vector((0, 0, tall))], .11, post, sides=7))
            parts.append(kit.hoop(foot + Vector((0, 0, -.22)), .125, .125, .035, rope, count=8))
    if rail:
        a, b = at(x - width * .47, y + .85, z + depth * .46), at(x + width * .47, y + .85, z + depth * .46)
        parts.append(kit.tube([a, a.lerp(b, .5) - Vector((0, 0, .16)), b], .03, rope, sides=5))
    return parts


def surfboard(tones=("#f4efe2", "#e8574a", "#2f8fb8"), length=2.1):
    """Stands in the sand."""
    sheet = Sheet()
    t = np.linspace(0, 1, 13)
    wide = .29 * np.power(np.sin(math.pi * (.06 + .88 * t)), .6)
    for side in (-1, 1):
        for k in range(12):
            stripe = abs(t[k] - .55) < .1
            corners = [(x * wide[j], t[j] * length - .3, side * .035 * (x == 0) + .12 * t[j] ** 3)
                       for j in (k, k + 1) for x in (-1, 0, 1)]
            faces = [(0, 1, 4, 3), (1, 2, 5, 4)]
            tone = colour(tones[1 if stripe else 0 if k % 12 < 9 else 2])
            flat_faces(sheet, corners, faces if side < 0 else [f[::-1] for f in faces], tone)
    return sheet


def bulbs(cord, lamps, a, b, count=9, sag=.6, tones=("#ffcf7a",)):
    """A string of lights between two points."""
    a, b = np.asarray(a, float), np.asarray(b, float)
    t = np.linspace(0, 1, 2 * count + 1)
    line = a + (b - a) * t[:, None] - np.stack([0 * t, sag * 4 * t * (1 - t), 0 * t], -1)
    rod(cord, line, .012, 3, colour("#2b2838"))
    for i, point in enumerate(line[1::2]):
        points, triangles = ball(1)
        lamps.add(points * .075 + point - (0, .1, 0), triangles, colour(tones[i % len(tones)]), points)


def laundry(length=3.4, tones=("#f4efe2", "#e8574a", "#4fa3c9", "#f2c14b"), height=1.9):
    """Washing on a line between two poles."""
    sheet = Sheet()
    for x in (-length / 2, length / 2):
        rod(sheet, [(x, 0, 0), (x, height + .1, 0)], .035, 5, colour("#5a5468"), .5)
    rod(sheet, [(-length / 2, height, 0), (0, height - .08, 0), (length / 2, height, 0)], .01, 3, colour("#e9e4f0"), .5)
    for i, tone in enumerate(tones):
        middle = (i - (len(tones) - 1) / 2) * length * .23
        wide, tall = .30 + .06 * (i % 2), .62 + .3 * chance(i, 3)
        points, sway = [], []
        for row in range(4):
            for column in range(4):
                u, v = column / 3, row / 3
                points.append((middle + (u * 2 - 1) * wide, height - .06 - v * tall, .05 * math.sin(u * 5 + i) * v))
                sway.append(.5 + .5 * v)
        squares = [row * 4 + column for row in range(3) for column in range(3)]
        triangles = [t for k in squares for t in ((k, k + 4, k + 5), (k, k + 5, k + 1))]
        sheet.add(points, triangles, colour(tone), np.tile((.05, .1, -.99), (16, 1)), sway, thin=.7)
    return sheet


def wagon_wheel(radius=.75, wood="#7d5a3e"):
    """Leans against what stands behind it."""
    sheet = Sheet()
    wood = colour(wood)
    lean = .3

    def point(angle, r):
        up = math.sin(angle) * r
        return np.array([math.cos(angle) * r, (radius + up) * math.cos(lean), up * math.sin(lean)])

    rod(sheet, [point(a, radius) for a in np.linspace(0, math.tau, 21)], .06, 5, wood)
    for i in range(8):
        rod(sheet, [point(i * math.tau / 8, .08), point(i * math.tau / 8, radius)], .032, 4, wood * 1.15)
    rod(sheet, [point(0, 0) - (0, 0, .12), point(0, 0) + (0, 0, .12)], .13, 7, wood * .9)
    return sheet


def lantern(lamps, x, y, z, height=1.9, wood="#5c4034"):
    """A lamp on a post."""
    sheet = Sheet()
    post = [(x + a, y + b, z) for a, b in ((0, -.3), (0, height), (.12, height + .1), (.42, height + .1))]
    rod(sheet, post, [.07, .055, .05, .04], 6, colour(wood))
    block(sheet, (x + .42, y + height - .06, z), (.15, .05, .15), colour(wood) * .7)
    block(sheet, (x + .42, y + height - .42, z), (.12, .04, .12), colour(wood) * .7)
    block(lamps, (x + .42, y + height - .38, z), (.09, .32, .09), colour("#ffc15e"))
    return sheet


def pillar(stone, height=4.2, radius=.34, broken=False):
    """A fluted column on a square foot; broken ones end in a slope."""
    sheet, sides = Sheet(), 16
    stone = np.asarray(stone)
    block(sheet, (0, -.2, 0), (radius * 1.35, .42, radius * 1.35), stone * .92)
    angle = np.arange(sides) * math.tau / sides
    flute = np.where(np.arange(sides) % 2, .86, 1.0)
    levels = [(.2, 1.15), (.34, 1.0), (height * .5, .95), (height - .3, .88)]
    rings = []
    for i, (y, wide) in enumerate(levels):
        slope = .3 * np.cos(angle + 1) + .1 * chance(np.arange(sides), 3) if broken and i == 3 else 0
        reach = radius * wide * flute
        rings.append(np.stack([np.cos(angle) * reach, y + slope + 0 * angle, np.sin(angle) * reach], -1))
    for a, b in zip(rings, rings[1:]):
        for k in range(sides):
            n = (k + 1) % sides
            flat_faces(sheet, [a[k], a[n], b[n], b[k]], [(3, 2, 1, 0)], stone * (1 if k % 2 else .95))
    middle = rings[-1].mean(0)
    for k in range(sides):
        flat_faces(sheet, [middle, rings[-1][k], rings[-1][(k + 1) % sides]], [(2, 1, 0)], stone * .96)
    if not broken:
        block(sheet, (0, height - .32, 0), (radius * 1.1, .14, radius * 1.1), stone)
        block(sheet, (0, height - .18, 0), (radius * 1.4, .2, radius * 1.4), stone)
    return sheet


def balloon(tones=("#e8574a", "#fff3df"), gores=12):
    """A balloon with its basket, about nine metres high."""
    sheet = Sheet()
    t = np.linspace(0, 1, 11)
    profile = 3.1 * np.power(np.sin(math.pi * np.power(t, .72)), .8) * (1 - t * 0) + .55 * (1 - t)
    height = 2.3 + 7 * t
    for i in range(gores):
        for half in range(2):
            a, b = ((i * 2 + half + k) * math.tau / (2 * gores) for k in (0, 1))
            left = np.stack([np.cos(a) * profile, height, np.sin(a) * profile], -1)
            right = np.stack([np.cos(b) * profile, height, np.sin(b) * profile], -1)
            out = [np.stack([np.cos(v) * profile, (height - 5.9) * .9, np.sin(v) * profile], -1) for v in (a, b)]
            points, normals = np.concatenate([left, right]), np.concatenate(out)
            k = np.arange(10)
            triangles = np.concatenate([np.stack([k, k + 12, k + 11], -1), np.stack([k, k + 1, k + 12], -1)])
            tone = np.where((np.arange(22) % 11 == 5)[:, None], colour(tones[(i + 1) % 2]), colour(tones[i % 2]))
            sheet.add(points, triangles, tone, normals / np.linalg.norm(normals, axis=1, keepdims=True))
    block(sheet, (0, 0, 0), (.6, .95, .6), colour("#a8794c"))
    block(sheet, (0, .95, 0), (.68, .12, .68), colour("#7d5638"))
    for x in (-.55, .55):
        for z in (-.55, .55):
            rod(sheet, [(x, 1, z), (x * .95, 2.4, z * .95)], .025, 4, colour("#7d5638"))
    return sheet
