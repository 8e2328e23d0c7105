"""What people built: crates, barrels, bridges, banners, fences. Made with the kit, in clear palette colours.

Things with a place of their own in the world take it in the game's space; models stand at the origin and look to +z.
"""
import math

import numpy as np
from mathutils import Vector

import kit
from noise import chance, rough
from sheet import Sheet, blend, to_blender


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
    from plants import rod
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
