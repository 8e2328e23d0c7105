"""Houses, towers, mills, and what stands on roofs. Models look to +z."""
import math

import numpy as np

from noise import chance
from shapes import block, flat_faces, moved, rod
from sheet import Sheet, colour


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
        a, b = x + over, z + over
        corners = [(-a, high - .1, -b), (a, high - .1, -b), (a, high - .1, b), (-a, high - .1, b),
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


def tower(walls, lamps, x, z, width, depth, top, bottom, tone, seed, lit=.35, spacing=1.9, floor=3.1, rows=99):
    """A town house or skyscraper. Dark windows go to its walls, lit ones to the lamps, which glow.

    Rows: how many floors from the top have windows; the mist hides the rest.
    """
    tone = np.asarray(tone)
    block(walls, (x, bottom, z), (width / 2, top - bottom, depth / 2), tone)
    block(walls, (x, top - .55, z), (width / 2 + .12, .25, depth / 2 + .12), tone * 1.12)
    glass = colour("#39426e")
    warm = [colour(c) for c in ("#ffca6e", "#ffb04f", "#ffe2a3", "#8fd0ff")]
    floors = min(rows, int((top - bottom - 1.2) / floor))
    for facing in range(4):
        across, out = (width, depth / 2) if facing % 2 == 0 else (depth, width / 2)
        count = max(1, int((across - .8) / spacing))
        turn = facing * math.pi / 2
        for f in range(floors):
            y = top - 1.3 - (f + .5) * floor
            for i in range(count):
                a = (i - (count - 1) / 2) * across / count
                half = across / count * .28
                upper = y + floor * .55
                corners = [(a + i * half, b, -out - .03) for i, b in ((-1, y), (1, y), (1, upper), (-1, upper))]
                c, s = round(math.cos(turn)), round(math.sin(turn))
                corners = [(x + px * c + pz * s, py, z - px * s + pz * c) for px, py, pz in corners]
                random = chance(i + f * 31, facing, seed)
                if random < lit:
                    flat_faces(lamps, corners, [(0, 1, 2, 3)], warm[int(random / lit * 3.4)] * (.55 + .45 * chance(i, f, seed)))
                else:
                    flat_faces(walls, corners, [(0, 1, 2, 3)], glass * (.8 + .4 * random))


def cabin(lamps, x, y, z, yaw, snow="#f4f7ff", wood="#7a4f3a", width=4.6, depth=3.8):
    """A log house; its windows glow."""
    sheet, inside = Sheet(), Sheet()
    snow, wood = colour(snow), colour(wood)
    w, d = width / 2, depth / 2
    block(sheet, (0, -.8, 0), (w - .05, 3.2, d - .05), wood * .8)
    for i in range(8):
        level, tone = .15 + i * .3, wood * (.9 + .22 * chance(i, 3))
        for a in (-d, d):
            rod(sheet, [(-w - .25, level, a), (w + .25, level, a)], .16, 6, tone)
        for a in (-w, w):
            rod(sheet, [(a, level + .12, -d - .25), (a, level + .12, d + .25)], .16, 6, tone)
    for thick, tone, over in ((0, wood * .7, .0), (.16, snow, .06)):
        r, e = 2.5 + thick, w + .55 + over
        eaves, edge = r - .25, d + .7 + over
        corners = [(-e, eaves, -edge), (e, eaves, -edge), (e, r + 1.6, 0), (-e, r + 1.6, 0), (e, eaves, edge), (-e, eaves, edge)]
        low = [(a, b - .2, c) for a, b, c in corners]
        flat_faces(sheet, corners + low, [
            (0, 1, 2, 3), (3, 2, 4, 5), (7, 6, 9, 8), (8, 9, 11, 10), (6, 7, 1, 0), (10, 11, 5, 4),
            (1, 7, 8, 2), (2, 8, 10, 4), (6, 0, 3, 9), (9, 3, 5, 11),
        ], tone)
    gables = [(x, y, z) for x in (-w, w) for y, z in ((2.4, -d), (2.4, d), (4.0, 0))]
    flat_faces(sheet, gables, [(1, 0, 2), (3, 4, 5)], wood * .95)
    block(sheet, (w * .5, 2.6, d * .3), (.32, 2.0, .32), colour("#8c8794"))
    block(sheet, (w * .5, 4.6, d * .3), (.38, .14, .38), snow)
    block(sheet, (0, 0, -d - .1), (.5, 1.9, .1), wood * .6)
    for px in (-1.5, 1.5):
        block(sheet, (px, .9, -d - .1), (.48, 1.0, .1), wood * .55)
        pane = [(px + a, b, -d - .22) for a, b in ((-.38, 1.0), (.38, 1.0), (.38, 1.8), (-.38, 1.8))]
        flat_faces(inside, pane, [(0, 1, 2, 3)], colour("#ffc869"))
        block(sheet, (px, 1.0, -d - .21), (.03, .8, .03), wood * .55)
    pane = [(-w - .2, a, b) for a, b in ((1.1, .5), (1.1, -.5), (1.9, -.5), (1.9, .5))]
    flat_faces(inside, pane, [(0, 1, 2, 3)], colour("#ffc869"))
    moved(sheet, x, y, z, yaw)
    moved(inside, x, y, z, yaw)
    for points, triangles, tone in zip(inside.points, inside.triangles, inside.colours):
        lamps.add(points, triangles - triangles.min(), tone)
    return sheet


def water_tank(wood="#9a6a4a", iron="#4b4a66"):
    """Stands on four legs on every old roof."""
    sheet = Sheet()
    wood, iron = colour(wood), colour(iron)
    for x in (-.9, .9):
        for z in (-.9, .9):
            rod(sheet, [(x, 0, z), (x * .9, 2.0, z * .9)], .08, 5, iron)
        rod(sheet, [(x, .2, -.9), (x * .92, 1.8, .9)], .035, 4, iron)
    block(sheet, (0, 1.95, 0), (1.25, .12, 1.25), iron)
    around = 14
    angle = np.arange(around) * math.tau / around
    rings = [(1.2, 2.07), (1.24, 3.2), (1.2, 4.4), (1.36, 4.35), (.05, 5.3)]
    for k, ((r0, y0), (r1, y1)) in enumerate(zip(rings, rings[1:])):
        for i in range(around):
            a, b = angle[i], angle[(i + 1) % around]
            corners = [(math.cos(v) * r, y, math.sin(v) * r) for v, r, y in ((a, r0, y0), (b, r0, y0), (b, r1, y1), (a, r1, y1))]
            flat_faces(sheet, corners, [(0, 1, 2, 3)], (wood if k < 2 else iron * 1.3) * (.86 + .22 * chance(i, k)))
    for y in (2.5, 3.2, 3.9):
        ring = [(math.cos(a) * 1.26, y, math.sin(a) * 1.26) for a in np.linspace(0, math.tau, around + 1)]
        rod(sheet, ring, .03, 4, iron)
    return sheet


def air_conditioner():
    sheet = Sheet()
    grey, dark = colour("#a9adc0"), colour("#474b66")
    block(sheet, (0, .12, 0), (.75, 1.0, .5), grey)
    for x in (-.6, .6):
        block(sheet, (x, 0, 0), (.08, .14, .5), dark)
    for side in (-1, 1):
        points = [(math.cos(a) * .38, .62 + math.sin(a) * .38, side * .515) for a in np.linspace(0, math.tau, 13)[:-1]]
        for i in range(12):
            face = [(0, .62, side * .515), points[i], points[(i + 1) % 12]]
            flat_faces(sheet, face, [(0, 1, 2) if side < 0 else (2, 1, 0)], dark * (1.25 if i % 3 == 0 else .8))
    return sheet


def wind_pump(height=7.0, wood="#8f6a4c", iron="#b8a894", vane="#c2452f"):
    """A wheel on a tower that draws water out of dry ground."""
    sheet = Sheet()
    wood, iron = colour(wood), colour(iron)
    for x in (-1, 1):
        for z in (-1, 1):
            rod(sheet, [(x, -.4, z), (x * .18, height, z * .18)], .07, 5, wood)
    for t in (.12, .36, .58, .78):
        r = 1 - .82 * t
        corners = [(-r, height * t, -r), (r, height * t, -r), (r, height * t, r), (-r, height * t, r)]
        for a, b in zip(corners, corners[1:] + corners[:1]):
            rod(sheet, [a, b], .04, 4, wood)
            rod(sheet, [a, np.array(b) * (.8, 1, .8) + (0, height * .2, 0)], .025, 3, wood * .9)
    hub = np.array([0, height + .1, -.5])
    for i in range(14):
        a, b = i * math.tau / 14, i * math.tau / 14 + .3
        blade = [hub + np.array([math.cos(v) * r, math.sin(v) * r, d])
                 for v, r, d in ((a, .3, 0), (a, 1.5, 0), (b, 1.5, .12), (b, .3, .1))]
        flat_faces(sheet, blade, [(0, 1, 2, 3), (3, 2, 1, 0)], iron * (1 if i % 2 else .86))
    tail = [hub + p for p in ((0, -.05, .5), (0, -.05, 1.5), (0, -.5, 2.5), (0, .5, 2.5), (0, .05, 1.5), (0, .05, .5))]
    flat_faces(sheet, tail, [(0, 1, 4, 5), (5, 4, 1, 0), (1, 2, 3, 4), (4, 3, 2, 1)], colour(vane))
    return sheet


def windmill():
    """White, on a hill, seen from far away."""
    sheet, sides = Sheet(), 12
    angle = np.arange(sides + 1) * math.tau / sides
    rings = [(2.4, -1), (1.9, 5.2), (1.55, 8.2), (1.75, 8.2), (.9, 9.6), (.02, 10.2)]
    for i, ((r0, y0), (r1, y1)) in enumerate(zip(rings, rings[1:])):
        for a, b in zip(angle, angle[1:]):
            corners = [(math.cos(v) * r, y, math.sin(v) * r) for v, r, y in ((a, r0, y0), (b, r0, y0), (b, r1, y1), (a, r1, y1))]
            flat_faces(sheet, corners, [(0, 1, 2, 3)], colour("#f6efe2") if i < 2 else colour("#b9543f"))
    hub = np.array([0, 8.4, -2.3])
    rod(sheet, [hub + (0, 0, 1.2), hub], .16, 6, colour("#6f4c36"))
    for i in range(4):
        a = i * math.tau / 4 + .45
        out, side = np.array([math.cos(a), math.sin(a), 0]), np.array([-math.sin(a), math.cos(a), 0])
        rod(sheet, [hub, hub + out * 6.2], .09, 4, colour("#6f4c36"))
        sail = [hub + out * 1.2, hub + out * 6.1, hub + out * 6.1 + side * 1.25, hub + out * 1.2 + side * 1.25]
        flat_faces(sheet, sail, [(0, 1, 2, 3), (3, 2, 1, 0)], colour("#efe2c8"))
    for y in (1.2, 4.2):
        block(sheet, (0, y, -2.1 + .06 * y), (.34, .9, .2), colour("#4b6c86"))
    block(sheet, (0, -1, -2.35), (.5, 2.0, .2), colour("#8a5a3a"))
    return sheet
