"""What people built: crates, barrels, bridges, banners, fences. Made with the kit, in clear palette colours.

Things with a place of their own in the world take it in the game's space; models stand at the origin and look to +z.
"""
import math

import numpy as np
from mathutils import Vector

import kit
from noise import chance
from plants import rod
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
        parts.append(kit.box((0, a * half * .95, half), (half * 1.1, half * .05, edge * .8), frame, rotation=(0, a * .78, 0), bevel=.2))
        parts.append(kit.box((a * half * .95, 0, half), (half * .05, half * 1.1, edge * .8), frame, rotation=(a * .78, 0, 0), bevel=.2))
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
    rod(sheet, [(0, -.3, 0), (.02, pole * .5, 0), (0, pole, 0)], [.055, .045, .038], 7, wood)
    rod(sheet, [(0, pole, 0), (0, pole + .07, 0), (0, pole + .2, 0)], [.03, .06, .004], 7, trim)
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
              normals / np.linalg.norm(normals, axis=1, keepdims=True), .2 + .8 * u)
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


def house(width=4.4, depth=4.0, floors=2, wall="#fbf3e4", roof="#d9714a", shutters="#3f8fb8", flat=False, seed=0):
    """A small house of the south; it looks to +z. Painted, because a town wants many colours."""
    sheet = Sheet()
    wall, roof, shutters = colour(wall), colour(roof), colour(shutters)
    glass, door, stone = colour("#4b6c86"), colour("#8a5a3a"), colour("#d8c7ab")
    x, z, high = width / 2, depth / 2, 2.7 * floors

    block(sheet, (0, -1, 0), (x, high + 1, z), wall)
    block(sheet, (0, -1, 0), (x + .06, 1.3, z + .06), stone)
    if flat:
        block(sheet, (0, high, 0), (x + .14, .22, z + .14), roof)
        block(sheet, (width * .2, high, -depth * .15), (x * .45, 1.3, z * .5), wall * .97)
        block(sheet, (width * .2, high + 1.3, -depth * .15), (x * .45 + .1, .16, z * .5 + .1), roof)
    else:
        ridge, over = 1.15 + .2 * chance(seed, 2), .32
        corners = [(-x - over, high - .1, -z - over), (x + over, high - .1, -z - over), (x + over, high - .1, z + over), (-x - over, high - .1, z + over),
                   (-x * .35, high + ridge, 0), (x * .35, high + ridge, 0)]
        flat_faces(sheet, corners, [(0, 1, 5, 4), (2, 3, 4, 5), (3, 0, 4), (1, 2, 5), (3, 2, 1, 0)], roof)
        block(sheet, (-x * .4, high + .2, z * .3), (.22, ridge + .2, .22), wall * .95)
    for side in (-1, 1):
        for floor in range(floors):
            for i in (-1, 0, 1):
                at_x, y = i * width * .29, 2.7 * floor + 1.1
                if floor == 0 and i == 0 and side == 1:
                    block(sheet, (0, 0, z), (.5, 2.1, .07), door)
                    continue
                if chance(i + 5, floor, seed + side) < .2:
                    continue
                block(sheet, (at_x, y, side * z), (.33, 1.05, .05), glass)
                for hand in (-1, 1):
                    block(sheet, (at_x + hand * .5, y - .05, side * z), (.16, 1.15, .09), shutters)
                block(sheet, (at_x, y - .14, side * z), (.72, .12, .14), stone)
    return sheet


def block(sheet, foot, half, tone):
    """An upright box: the middle of its underside, half its width, its height, half its depth."""
    x, y, z = foot
    w, h, d = half
    low = [(x - w, y, z - d), (x + w, y, z - d), (x + w, y, z + d), (x - w, y, z + d)]
    flat_faces(sheet, low + [(a, y + h, b) for a, _, b in low], [(0, 1, 5, 4), (1, 2, 6, 5), (2, 3, 7, 6), (3, 0, 4, 7), (4, 5, 6, 7), (3, 2, 1, 0)], tone)


def flat_faces(sheet, corners, faces, tone):
    """Flat faces of three or four corners, counter-clockwise as seen from outside."""
    corners = np.asarray(corners, float)
    for i, face in enumerate(faces):
        triangles = [(0, 1, 2), (0, 2, 3)][:len(face) - 2]
        sheet.add(corners[list(face)], triangles, tone, soft=False)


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
        parts.append(kit.box(place, (width / 2 * (.97 + .06 * chance(i, 5)), depth / count * .46, .05), board if i % 3 else post, bevel=.25))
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
            corners = [(x * wide[j], t[j] * length - .3, side * .035 * (x == 0) + .12 * t[j] ** 3) for j in (k, k + 1) for x in (-1, 0, 1)]
            faces = [(0, 1, 4, 3), (1, 2, 5, 4)]
            tone = colour(tones[1 if stripe else 0 if k % 12 < 9 else 2])
            flat_faces(sheet, corners, faces if side < 0 else [f[::-1] for f in faces], tone)
    return sheet
