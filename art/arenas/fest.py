"""What stands on training grounds and in stadiums: targets, dummies, hay, tents, stands, the crowd. Models look to +z."""
import math

import numpy as np

from noise import chance
from shapes import ball, block, flat_faces, rod, turned
from sheet import Sheet, colour


def disc(sheet, middle, radius, tone, lift=0, sides=20, thick=0):
    """A round face towards -z, where the player looks from."""
    middle = np.asarray(middle, float) - (0, 0, lift)
    angle = np.arange(sides + 1) * math.tau / sides
    rim = np.stack([np.cos(angle) * radius, np.sin(angle) * radius, 0 * angle], -1) + middle
    for k in range(sides):
        flat_faces(sheet, [middle, rim[k], rim[k + 1]], [(0, 1, 2)], tone)
        if thick:
            edge = [rim[k], rim[k + 1], rim[k + 1] + (0, 0, thick), rim[k] + (0, 0, thick)]
            flat_faces(sheet, edge, [(3, 2, 1, 0)], np.asarray(tone) * .8)


def target(radius=.62):
    """Straw with painted rings on three legs."""
    sheet, wood = Sheet(), colour("#8a6242")
    middle = (0, 1.25, 0)
    disc(sheet, middle, radius, colour("#d9b56a"), thick=.16)
    for i, tone in enumerate(("#f4efe2", "#3f8fd0", "#e8574a", "#ffd15f")):
        disc(sheet, middle, radius * (.9 - .23 * i), colour(tone), lift=.006 * (i + 1))
    for x in (-.5, .5):
        rod(sheet, [(x, -.1, -.12), (x * .25, 2.0, .14)], .04, 5, wood)
    rod(sheet, [(0, -.1, .95), (0, 1.9, .16)], .04, 5, wood)
    return sheet


def dummy():
    """A straw figure to shoot at."""
    sheet, straw, sack = Sheet(), colour("#dcb66a"), colour("#c99a5a")
    rod(sheet, [(0, -.3, 0), (0, 1.9, 0)], .05, 6, colour("#7a5539"))
    rod(sheet, [(-.62, 1.32, 0), (.62, 1.32, 0)], [.07, .09], 7, straw * .92)
    rod(sheet, [(0, .62, 0), (0, .8, 0), (0, 1.2, 0), (0, 1.46, 0)], [.16, .25, .27, .12], 10, sack)
    points, triangles = ball(2)
    sheet.add(points * .21 + (0, 1.74, 0), triangles, straw, points)
    for x in (-.62, .62):
        points, triangles = ball(1)
        sheet.add(points * .11 + (x, 1.32, 0), triangles, straw, points)
    disc(sheet, (0, 1.05, -.27), .13, colour("#e8574a"))
    disc(sheet, (0, 1.05, -.275), .06, colour("#f4efe2"))
    return sheet


def hay():
    """A bale of hay with two cords."""
    sheet, straw = Sheet(), colour("#e0ba62")
    block(sheet, (0, 0, 0), (.62, .68, .4), straw)
    for i in range(30):
        x, y = (chance(i, 1) - .5) * 1.2, .05 + .6 * chance(i, 2)
        side = -1 if i % 2 else 1
        block(sheet, (x, y, side * .4), (.12 + .1 * chance(i, 3), .025, .015), straw * (.78 + .34 * chance(i, 4)))
    for x in (-.3, .3):
        block(sheet, (x, -.01, 0), (.02, .705, .412), colour("#8c6a3a"))
    return sheet


def tent(tones=("#e8574a", "#f7ecd8"), radius=2.1):
    """A round festival tent with a flag."""
    sheet, panels = Sheet(), 12
    for i in range(panels):
        a, b = (k * math.tau / panels for k in (i, i + 1))
        low, edge, top = ([(math.cos(v) * r, y, math.sin(v) * r) for v in (a, b)]
                          for r, y in ((radius, -.2), (radius * 1.12, 2.1), (.05, 4.0)))
        tone = colour(tones[i % 2])
        if i != 8:
            wall = [*low, (edge[1][0] * .9, 2.1, edge[1][2] * .9), (edge[0][0] * .9, 2.1, edge[0][2] * .9)]
            flat_faces(sheet, wall, [(3, 2, 1, 0), (0, 1, 2, 3)], tone * .94)
        flat_faces(sheet, [*edge, top[1], top[0]], [(3, 2, 1, 0), (0, 1, 2, 3)], tone)
        frill = [*edge, *((x, y - .3, z) for x, y, z in edge[::-1])]
        flat_faces(sheet, frill, [(0, 1, 2, 3), (3, 2, 1, 0)], colour(tones[(i + 1) % 2]))
    rod(sheet, [(0, 3.9, 0), (0, 4.9, 0)], .03, 5, colour("#8a6242"))
    flat_faces(sheet, [(0, 4.85, 0), (0, 4.45, 0), (.75, 4.6, .1)], [(0, 1, 2), (2, 1, 0)], colour(tones[0]))
    return sheet


def fence(points, tone="#a87a4c", high=1.05):
    """Posts and two rails along points on the ground."""
    sheet, tone = Sheet(), colour(tone)
    for i, (a, b) in enumerate(zip(points, points[1:])):
        a, b = np.asarray(a, float), np.asarray(b, float)
        rod(sheet, [a - (0, .4, 0), a + (0, high * (.94 + .12 * chance(i, 3)), 0)], .075, 6, tone * (.85 + .25 * chance(i, 4)))
        for y in (.45, .85):
            rod(sheet, [a + (0, y * high + .05 * (chance(i, y * 9) - .5), 0), b + (0, y * high, 0)], .045, 5, tone)
    return sheet


def spectator(coat, hair, skin, arms=False):
    """One of many in the stands: a coat, a head, hair. Sits at the origin and looks to +z."""
    sheet = Sheet()
    coat, hair, skin = colour(coat), colour(hair), colour(skin)
    rod(sheet, [(0, 0, 0), (0, .18, 0), (0, .5, 0), (0, .64, 0)], [.26, .27, .2, .07], 7, coat, [.5, .6, .7, .8])
    points, triangles = ball(1)
    sheet.add(points * .21 + (0, .86, 0), triangles, skin, points, .9)
    crown = points * (.235, .22, .235) + (0, .91, -.04)
    keep = (points[triangles].mean(1) @ np.array([0, .75, -.66])) > -.08
    sheet.add(crown, triangles[keep], hair, points, .9)
    for side in (-1, 1):
        points, triangles = ball(0)
        sheet.add(points * (.032, .046, .02) + (side * .075, .87, .2), triangles, colour("#2a1c22"), points)
        end = (side * .42, 1.12, .05) if arms else (side * .24, .2, .26)
        rod(sheet, [(side * .2, .5, 0), end], [.075, .06], 5, coat * .92, [.7, 1 if arms else .7])
    return sheet


def cup():
    """The trophy of a tourney on its pedestal, as high as a man; the star looks to +z."""
    sheet, gold, deep, stone = Sheet(), colour("#ffcf3a"), colour("#e89a1c"), colour("#4b3a8f")
    turned(sheet, [(.56, 0), (.56, .1), (.5, .14), (.46, .16), (.44, .52), (.5, .56), (.54, .58), (.54, .68), (.5, .7), (0, .7)], 28, stone)
    turned(sheet, [(.57, .02), (.57, .08)], 28, gold)
    turned(sheet, [(.55, .6), (.55, .66)], 28, gold)
    turned(sheet, [(.3, .7), (.31, .76), (.27, .8), (.14, .86), (.085, .93), (.08, 1.0), (.13, 1.03), (.13, 1.07), (.08, 1.1), (.1, 1.14),
                   (.22, 1.18), (.31, 1.25), (.38, 1.34), (.425, 1.46), (.45, 1.6), (.46, 1.74), (.465, 1.86), (.465, 1.86),
                   (.51, 1.87), (.52, 1.91), (.51, 1.95), (.46, 1.96), (.42, 1.9),
                   (.38, 1.6), (.1, 1.4), (0, 1.4)], 32, gold)
    for side in (-1, 1):
        arc = [(side * (.44 + .27 * math.sin(a)), 1.6 - .25 * math.cos(a), 0) for a in np.linspace(-.1, 3.2, 16)]
        rod(sheet, arc, .045, 8, deep)
    for reach, lift, tone in ((.25, .0, deep), (.2, .03, colour("#fff0a8"))):
        star = [(math.sin(k * math.pi / 5) * r, 1.62 + math.cos(k * math.pi / 5) * r) for k in range(10) for r in [reach * (1 if k % 2 == 0 else .5)]]
        front = .475 + lift
        for k in range(10):
            a, b = star[k], star[(k + 1) % 10]
            flat_faces(sheet, [(0, 1.62, front + .03), (*a, front), (*b, front)], [(0, 1, 2)], tone)
            flat_faces(sheet, [(*a, front), (*b, front), (*b, .3), (*a, .3)], [(0, 1, 2, 3)], tone * .85)
    return sheet


def numeral(sheet, number, middle, size, tone):
    """1, 2 or 3 as a thick rod before a wall that looks to +z; from the front x runs to the left."""
    def bow(x, y, reach, first, last):
        return [(x + reach * math.cos(a), y + reach * math.sin(a)) for a in np.radians(np.linspace(first, last, 20))]

    strokes = {
        1: [[(-.24, .27), (.04, .48)], [(.04, .48), (.04, -.48)]],
        2: [[*bow(0, .2, .28, 165, -36), (-.27, -.46)], [(-.27, -.46), (.3, -.46)]],
        3: [bow(0, .23, .25, 155, -80), bow(0, -.2, .28, 82, -155)],
    }
    thick, round_ = size * .12, np.arange(16) * math.tau / 16
    points, triangles = ball(2)
    for stroke in strokes[number]:
        way = np.array([(middle[0] - a * size, middle[1] + b * size, middle[2]) for a, b in stroke])
        along = np.gradient(way, axis=0)
        aside = np.cross((0, 0, 1), along / np.linalg.norm(along, axis=1)[:, None])
        out = np.cos(round_)[None, :, None] * aside[:, None] + np.sin(round_)[None, :, None] * np.array((0, 0, 1))
        row, column = (v.ravel() for v in np.mgrid[0:len(way) - 1, 0:16])
        a, b = row * 16 + column, row * 16 + (column + 1) % 16
        sheet.add((way[:, None] + out * thick).reshape(-1, 3), np.stack([a, a + 16, b + 16, a, b + 16, b], -1), tone, out.reshape(-1, 3))
        for end in (way[0], way[-1]):
            sheet.add(points * thick + end, triangles, tone, points)


LAMPS = [(x, y) for y in (-.62, .62) for x in (-1.95, -.65, .65, 1.95)]  # from the middle of the panel


def floodlight(high=13):
    """A mast that carries a panel of lamps; the lamps themselves are a model of their own, for they shine."""
    sheet, steel, dark = Sheet(), colour("#6a6f96"), colour("#2e2b55")
    for x in (-.34, .34):
        rod(sheet, [(x, -3, -.5), (x * .7, high, -.3)], .11, 6, steel)
    for step in range(int(high / 1.1)):
        side = -1 if step % 2 else 1
        rod(sheet, [(side * .32, step * 1.1, -.48), (-side * .3, step * 1.1 + 1.1, -.42)], .05, 5, steel * .9)
    block(sheet, (0, high - 1.32, -.12), (2.7, 2.64, .12), dark)
    for y in (-1.32, 0, 1.32):
        block(sheet, (0, high + y - .05, .03), (2.76, .1, .08), steel)
    for x, y in LAMPS:
        ring = np.arange(17) * math.tau / 16
        for k in range(16):
            corners = [(x + math.cos(a) * r, high + y + math.sin(a) * r, .1) for r in (.56, .46) for a in (ring[k], ring[k + 1])]
            flat_faces(sheet, corners, [(2, 3, 1, 0)], steel * 1.15)
    return sheet


def lamps(high=13):
    """The lamps of a floodlight, which look to +z."""
    sheet = Sheet()
    angle = np.arange(17) * math.tau / 16
    for x, y in LAMPS:
        middle = (x, high + y, .14)
        rim = [(x + math.cos(a) * .47, high + y + math.sin(a) * .47, .12) for a in angle]
        for k in range(16):
            flat_faces(sheet, [middle, rim[k + 1], rim[k]], [(0, 1, 2)], colour("#fff3d2"))
    return sheet


def stand(rows=6, length=10, first=1.6, stone="#d9c9ae", cloth="#b8483c", step=.62, deep=.95):
    """Tiers of seats that rise towards -z from the height of the first; returns the sheet and where people sit."""
    sheet, stone, cloth, seats = Sheet(), colour(stone), colour(cloth), []
    for row in range(rows):
        y, z = first + row * step, -row * deep
        block(sheet, (0, -4, z - deep / 2), (length / 2, 4 + y, deep / 2), stone * (1 - .03 * (row % 2)))
        block(sheet, (0, y, z - deep * .3), (length / 2 - .1, .06, deep * .22), cloth)
        for i in range(int(length / .78)):
            if chance(i, row, 7) < .86:
                seats.append((-length / 2 + .5 + i * .78 + .2 * (chance(i, row, 8) - .5), y + .06, z - deep * .3))
    block(sheet, (0, -4, .12), (length / 2, first + 3.7, .14), stone * .94)
    for i in range(int(length / 2.4)):
        # cloths hang over the front wall
        x = -length / 2 + 1.2 + i * 2.4
        flat_faces(sheet, [(x + a, first + b, .28) for a, b in ((-.5, -1.2), (.5, -1.2), (.5, -.32), (-.5, -.32), (0, -1.55))],
                   [(3, 2, 1, 0), (0, 1, 4)], cloth if i % 2 else colour("#e9b84f"))
    return sheet, seats
