"""Simple shapes for sheets: rods, blocks, balls, flat faces."""
import math

import numpy as np


def rod(sheet, points, radii, sides, colours, sway=0):
    """A round branch through points."""
    points = np.asarray(points, float)
    radii = np.broadcast_to(np.asarray(radii, float), len(points))
    rings, normals = [], []
    for i, point in enumerate(points):
        along = points[min(i + 1, len(points) - 1)] - points[max(i - 1, 0)]
        along /= np.linalg.norm(along)
        a = np.cross((0, 0, 1) if abs(along[0]) > .9 else (1, 0, 0), along)
        a /= np.linalg.norm(a)
        b = np.cross(along, a)
        angle = np.arange(sides) * math.tau / sides
        out = np.cos(angle)[:, None] * a + np.sin(angle)[:, None] * b
        rings.append(point + out * radii[i])
        normals.append(out)
    row, column = (v.ravel() for v in np.mgrid[0:len(points) - 1, 0:sides])
    a, b = row * sides + column, row * sides + (column + 1) % sides
    c, d = a + sides, b + sides
    colours = np.asarray(colours, float)
    if colours.ndim == 2:
        colours = np.repeat(colours, sides, 0)
    sheet.add(np.concatenate(rings), np.stack([a, c, d, a, d, b], -1), colours, np.concatenate(normals),
              np.repeat(np.broadcast_to(sway, len(points)), sides))


def turned(sheet, profile, sides, tone):
    """A body turned on a wheel: radius and height of each ring, from below. Equal neighbours make an edge."""
    angle = np.arange(sides) * math.tau / sides
    rings = [np.stack([np.sin(angle) * r, np.full(sides, float(y)), np.cos(angle) * r], -1) for r, y in profile]
    row, column = (v.ravel() for v in np.mgrid[0:len(profile) - 1, 0:sides])
    a, b = row * sides + column, row * sides + (column + 1) % sides
    c, d = a + sides, b + sides
    sheet.add(np.concatenate(rings), np.stack([a, c, d, a, d, b], -1), tone)


def ball(steps):
    """Points and triangles of a ball with even facets."""
    t = (1 + 5 ** .5) / 2
    points = [(-1, t, 0), (1, t, 0), (-1, -t, 0), (1, -t, 0), (0, -1, t), (0, 1, t), (0, -1, -t), (0, 1, -t),
              (t, 0, -1), (t, 0, 1), (-t, 0, -1), (-t, 0, 1)]
    triangles = [(0, 11, 5), (0, 5, 1), (0, 1, 7), (0, 7, 10), (0, 10, 11), (1, 5, 9), (5, 11, 4), (11, 10, 2), (10, 7, 6),
                 (7, 1, 8), (3, 9, 4), (3, 4, 2), (3, 2, 6), (3, 6, 8), (3, 8, 9), (4, 9, 5), (2, 4, 11), (6, 2, 10),
                 (8, 6, 7), (9, 8, 1)]
    points = [np.array(p) / np.linalg.norm(p) for p in points]
    for _ in range(steps):
        middles, finer = {}, []

        def middle(a, b):
            key = (min(a, b), max(a, b))
            if key not in middles:
                middles[key] = len(points)
                points.append((points[a] + points[b]) / np.linalg.norm(points[a] + points[b]))
            return middles[key]

        for a, b, c in triangles:
            ab, bc, ca = middle(a, b), middle(b, c), middle(c, a)
            finer += [(a, ab, ca), (b, bc, ab), (c, ca, bc), (ab, bc, ca)]
        triangles = finer
    points = np.array(points) * (1, 1, -1)  # the list is written for a right-handed space
    return points, np.array(triangles)


def block(sheet, foot, half, tone):
    """An upright box: the middle of its underside, half its width, its height, half its depth."""
    x, y, z = foot
    w, h, d = half
    low = [(x - w, y, z - d), (x + w, y, z - d), (x + w, y, z + d), (x - w, y, z + d)]
    faces = [(0, 1, 5, 4), (1, 2, 6, 5), (2, 3, 7, 6), (3, 0, 4, 7), (4, 5, 6, 7), (3, 2, 1, 0)]
    flat_faces(sheet, low + [(a, y + h, b) for a, _, b in low], faces, tone)


def flat_faces(sheet, corners, faces, tone):
    """Flat faces of three or four corners, counter-clockwise as seen from outside."""
    corners = np.asarray(corners, float)
    for i, face in enumerate(faces):
        triangles = [(0, 1, 2), (0, 2, 3)][:len(face) - 2]
        sheet.add(corners[list(face)], triangles, tone, soft=False)


def moved(sheet, x, y, z, yaw):
    """Turns what was made at the origin and carries it to its place."""
    c, s = math.cos(math.radians(yaw)), math.sin(math.radians(yaw))
    turn = np.array([[c, 0, -s], [0, 1, 0], [s, 0, c]])
    sheet.points = [points @ turn + (x, y, z) for points in sheet.points]
    sheet.normals = [normals @ turn for normals in sheet.normals]
    return sheet
