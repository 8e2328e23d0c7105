"""What grows: grass, flowers, trees, bushes. All stand at the origin.

What the wind moves is also lit as foliage: the less a point moves, the deeper it is thought to lie in shade. So even a trunk
moves a little.
"""
import math

import numpy as np

from noise import chance, smooth
from shapes import rod
from sheet import Sheet, blend


def tuft(seed, root, tip, blades=7, height=.34, width=.03, spread=.16, steps=2, lean=.5):
    """A few curved blades of grass."""
    sheet = Sheet()
    for i in range(blades):
        random = [chance(i, seed, k) for k in range(6)]
        angle, away = random[0] * math.tau, math.sqrt(random[1]) * spread
        tall, bend, turn = height * (.6 + .6 * random[2]), .25 + lean * random[3], random[4] * math.tau
        foot = np.array([math.cos(angle) * away, 0, math.sin(angle) * away])
        side = np.array([math.cos(turn), 0, math.sin(turn)])
        ahead = np.array([-side[2], 0, side[0]])
        points, colours, sway = [], [], []
        for step in range(steps + 1):
            t = step / steps
            middle = foot + (0, tall * t * (1 - .15 * t), 0) + ahead * bend * tall * t * t
            wide = side * width * (1 - t * t * .9) / 2
            points += [middle - wide, middle + wide] if step < steps else [middle]
            colours += [blend(root, tip, t)] * (2 if step < steps else 1)
            sway += [t] * (2 if step < steps else 1)
        triangles = []
        for k in range(0, 2 * steps - 2, 2):
            triangles += [(k, k + 1, k + 3), (k, k + 3, k + 2)]
        triangles.append((2 * steps - 2, 2 * steps - 1, 2 * steps))
        up = np.array([foot[0] * 1.5, 1, foot[2] * 1.5])
        sheet.add(points, triangles, colours, np.tile(up / np.linalg.norm(up), (len(points), 1)), sway)
    return sheet


def flower(seed, petal, heart, stem, height=.33):
    """Five petals on a stem."""
    sheet = tuft(seed, stem * .7, stem, blades=2, height=height * .9, width=.016, spread=.03)
    middle = np.array([0, height, 0])
    for i in range(5):
        angle = i * math.tau / 5
        out = np.array([math.cos(angle), .35, math.sin(angle)]) * .055
        side = np.array([-math.sin(angle), 0, math.cos(angle)]) * .024
        points = [middle, middle + out * .7 - side, middle + out, middle + out * .7 + side]
        sheet.add(points, [(0, 1, 2), (0, 2, 3)], [heart, petal, petal, petal], np.tile((0, 1, 0), (4, 1)), 1)
    return sheet


def leaves(sheet, clumps, count, size, dark, light, seed, sway=1.0):
    """Cards spread over the skin of soft clumps (middle, radii). Their normals point away from the clump: painterly light."""
    i = np.arange(count)
    middles, radii = (np.array([c[k] for c in clumps], float)[i % len(clumps)] for k in (0, 1))
    y, angle = chance(i, seed, 3) * 2 - 1, chance(i, seed, 4) * math.tau
    flat, reach = np.sqrt(1 - y * y), .55 + .45 * np.sqrt(chance(i, seed, 5))
    out = np.stack([flat * np.cos(angle), y, flat * np.sin(angle)], -1)
    points = middles + out * radii * reach[:, None]
    normal = out + (0, .35, 0)
    normal /= np.linalg.norm(normal, axis=1, keepdims=True)
    random = np.stack([chance(i, seed, k) - .5 for k in (7, 8, 9)], -1)
    side = np.cross(normal, random)
    side /= np.linalg.norm(side, axis=1, keepdims=True)
    long = np.cross(normal, side) + normal * (chance(i, seed, 10)[:, None] - .5) * 1.3
    long /= np.linalg.norm(long, axis=1, keepdims=True)
    half = size * (.75 + .5 * chance(i, seed, 11))[:, None]
    cards = np.stack([points - long * half, points + side * half * .6, points + long * half, points - side * half * .6], 1)
    shade = .6 * chance(i, seed, 12) + .4 * (y * .5 + .5)
    first = i * 4
    triangles = np.stack([first, first + 1, first + 2, first, first + 2, first + 3], -1)
    sheet.add(cards, triangles, np.repeat(blend(dark, light, shade), 4, 0), np.repeat(normal, 4, 0),
              np.repeat(sway * reach, 4), thin=.8)


def broadleaf(seed, bark, dark, light, cards=2200, size=.2, trunk=2.9, lean=.4, crown=1.0):
    """A tree whose branches end in flat clouds of leaves. About twice as high as its trunk."""
    sheet, clumps = Sheet(), []

    def branch(point, direction, length, radius, level, number):
        points = []
        for i in range(6):
            points.append(point)
            point = point + direction * length / 5
            wander = np.array([chance(i, number, seed) - .5 + lean * .12, .1 if level else .02, chance(i, number, seed + 1) - .5])
            direction = direction + wander * .42
            direction /= np.linalg.norm(direction)
        high = np.array([p[1] for p in points])
        rod(sheet, points, radius * (1 - .62 * np.arange(6) / 5), 7 - 2 * level, bark, .3 + .4 * smooth(0, trunk * 1.5, high))
        if level == 2:
            clumps.append((points[-1], np.array([.95, .58, .95]) * (.75 + .5 * chance(number, seed)) * crown))
            return
        for i in range(5 if level == 0 else 3):
            angle = i * math.tau / (5 if level == 0 else 3) + chance(number, i, seed) * 1.3
            out = .95 if level == 0 else .8
            turned = direction * .55 + np.array([math.cos(angle) * out + lean * .5, .25, math.sin(angle) * out])
            start = points[min(5, 3 + i) if level == 0 else 5 - i % 2]
            branch(start, turned / np.linalg.norm(turned), length * (.62 + .15 * chance(i, number)), radius * .5,
                   level + 1, number * 7 + i + 1)

    upright = np.array([lean * .35, 1, 0])
    branch(np.array([0, -.15, 0]), upright / np.linalg.norm(upright), trunk, trunk * .09, 0, 1)
    leaves(sheet, clumps, cards, size, dark, light, seed)
    return sheet


def bush(seed, dark, light, radius=.8, cards=260, size=.13):
    clumps = [(np.array([x, y, z]) * radius, np.array([k, k * .8, k]) * radius)
              for x, y, z, k in ((0, .35, 0, .62), (.5, .22, .1, .42), (-.46, .25, .2, .46), (.05, .2, -.45, .42))]
    sheet = Sheet()
    leaves(sheet, clumps, cards, size, dark, light, seed, sway=.8)
    return sheet


def palm(seed, bark, dark, light, height=5.2, fronds=11, length=2.5, lean=1.2):
    """A bent trunk under a star of long leaves."""
    sheet = Sheet()
    t = np.linspace(0, 1, 12)
    trunk = np.stack([lean * t ** 1.8, height * t - .2, .2 * np.sin(t * 3 + seed)], -1)
    rings = .13 * (1 - .42 * t) * (1 + .14 * (np.arange(12) % 2)) + .07 * (1 - t) ** 6
    rod(sheet, trunk, rings, 8, np.asarray(bark) * (.9 + .2 * (np.arange(12) % 2))[:, None], .45 + .2 * t)
    crown = trunk[-1]
    for i in range(fronds):
        angle = i * math.tau / fronds + .5 * chance(i, seed)
        rise, long = .25 + .75 * chance(i, seed, 1), length * (.85 + .3 * chance(i, seed, 2))
        out, side = np.array([math.cos(angle), 0, math.sin(angle)]), np.array([-math.sin(angle), 0, math.cos(angle)])
        steps = 12
        spine = [crown + out * long * u + np.array([0, long * (rise * u - (.55 + .5 * rise) * u * u), 0])
                 for u in np.arange(steps + 1) / steps]
        for k in range(steps):
            u = (k + .5) / steps
            wide = .55 * length / 2.5 * math.sin(math.pi * (.12 + .85 * u)) ** .7
            ahead = (spine[k + 1] - spine[k]) * 1.3
            for hand in (-1, 1):
                tip = spine[k] + ahead + side * hand * wide - np.array([0, wide * .42, 0])
                normal = np.array([0, 1, 0]) + side * hand * .35 + out * .2
                tone = blend(dark, light, .25 + .6 * u + .25 * chance(k, i, seed))
                sheet.add([spine[k], spine[k + 1], tip], [(0, 1, 2)], [tone * .85, tone * .85, tone],
                          np.tile(normal / np.linalg.norm(normal), (3, 1)), [.55 + .35 * u, .6 + .35 * u, .7 + .3 * u])
    for i in range(3):
        angle = i * 2.1 + seed
        nut = [crown + (math.cos(angle) * r, y, math.sin(angle) * r) for r, y in ((.14, -.22), (.15, -.02))]
        rod(sheet, nut, [.10, .09], 6, np.asarray(bark) * .7, .6)
    return sheet


def cactus(seed, dark, light, height=3.2, arms=3, thick=.26):
    """A tall ribbed cactus with arms."""
    sheet = Sheet()

    def column(points, radius):
        points = np.asarray(points, float)
        count = len(points)
        round_end = np.minimum(1, np.sqrt(np.maximum(0, 1 - ((np.arange(count) - (count - 3)) / 2.05).clip(0, 1) ** 2)))
        sides = 14
        rod(sheet, points, radius * round_end + .004, sides, np.tile(dark, (count, 1)))
        # ribs: every other row of corners is drawn in and darker
        ring = np.arange(count * sides) % sides
        middles = np.repeat(points, sides, 0)
        inner = ring % 2 == 1
        sheet.points[-1][inner] += (middles - sheet.points[-1])[inner] * .22
        sheet.colours[-1] = np.where(inner[:, None], dark, light)

    column([(0, y, 0) for y in (-.3, .4, .9, height * .5, height * .75, height - .22, height - .08, height)], thick)
    for i in range(arms):
        angle, low = i * 2.3 + seed, height * (.3 + .2 * chance(i, seed))
        out = np.array([math.cos(angle), 0, math.sin(angle)])
        up, away = height * (.25 + .25 * chance(i, seed, 1)), thick * 2.7
        base = np.array([0, low, 0])
        path = [base + out * away * reach + (0, y, 0) for reach, y in ((0, 0), (.7, .03), (1, .22), (1.05, .5))]
        path += [base + out * away * 1.05 + (0, .5 + up * t, 0) for t in (.5, .8, .93, 1)]
        column(path, thick * .68)
    return sheet


def pine(seed, bark, needles, light, height=5.0, tiers=5, around=11, wide=.27):
    """A conifer of ragged skirts; light is what the sky puts on them: sun or snow."""
    sheet = Sheet()
    rod(sheet, [(0, -.2, 0), (0, height * .5, 0)], [height * .035, height * .018], 6, bark)
    for i in range(tiers):
        t = i / (tiers - 1)
        foot, tip = height * (.16 + .62 * t), height * (.44 + .56 * t)
        radius = height * wide * (1 - .72 * t)
        angle = np.arange(2 * around) * math.tau / (2 * around) + i * .9
        long = np.where(np.arange(2 * around) % 2, .74, 1.0) * (.88 + .24 * chance(np.arange(2 * around), i, seed))
        low = foot + np.where(np.arange(2 * around) % 2, .07, -.02) * height * (1 - .5 * t)
        rim = np.stack([np.cos(angle) * radius * long, low, np.sin(angle) * radius * long], -1)
        half_way = np.full(2 * around, foot + (tip - foot) * .38)
        middle = np.stack([np.cos(angle) * radius * .52, half_way, np.sin(angle) * radius * .52], -1)
        for k in range(2 * around):
            n = (k + 1) % (2 * around)
            snow = .55 + .45 * chance(k, i, seed + 1)
            sheet.add([rim[k], rim[n], middle[n], middle[k]], [(0, 2, 1), (0, 3, 2)],
                      [blend(needles, light, .25 * snow)] * 2 + [blend(needles, light, snow)] * 2, soft=False)
            sheet.add([middle[k], middle[n], (0, tip, 0)], [(0, 2, 1)], blend(needles, light, .8 * snow), soft=False)
            sheet.add([rim[k], rim[n], (0, foot + height * .06, 0)], [(0, 1, 2)], np.asarray(needles) * .6, soft=False)
    return sheet
