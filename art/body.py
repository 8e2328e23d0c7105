"""What all fighters have in common: the suit (which is the body), hands, skull, and the trimmings of costumes."""
import math

import numpy as np
from mathutils import Vector

from kit import Cage, ball, section, tube
from skeleton import ARM, HEAD_BASE, SHOULDER, on_hand

LEGWARD = Vector((.02, .06, -1))  # the way the lower leg goes

# ---------------------------------------------------------------- suit

# height, half width, front, back, bones
TORSO = (
    (.655, .158, .118, .140, "hips"),
    (.755, .164, .126, .132, "hips"),
    (.86, .146, .112, .108, {"hips": .35, "spine": .65}),
    (.95, .168, .132, .114, {"spine": .4, "chest": .6}),
    (1.025, .186, .142, .126, {"chest": .4, "upper_chest": .6}),
    (1.145, .160, .094, .104, "upper_chest"),
    (1.185, .078, .06, .07, {"upper_chest": .6, "neck": .4}),
)


def torso_ring(height, width, front, back, corner=.5):
    """Eight points: the middle of each side is flat, so that limbs can grow from the faces between."""
    return [
        (-width * corner, -front, height), (width * corner, -front, height),
        (width, -front * .45, height), (width, back * .45, height),
        (width * corner, back, height), (-width * corner, back, height),
        (-width, back * .45, height), (-width, -front * .45, height)]


def suit(torso, arm, leg):
    """The clothed body. Colours from the bottom up (6), from shoulder to wrist (7), from hip to boot (7)."""
    cage = Cage()
    rings = [cage.ring(torso_ring(*measures), bones) for *measures, bones in TORSO]
    for low, high, slot in zip(rings, rings[1:], torso):
        cage.bridge(low, high, slot)
    cage.cap(rings[-1], torso[-1])
    bottom = rings[0]
    cage.face((bottom[0], bottom[1], bottom[4], bottom[5]), leg[0])
    for side, sign in ((".L", 1), (".R", -1)):
        _arm(cage, rings[4], rings[5], side, sign, arm)
        ankle = _leg(cage, bottom, side, sign, leg)
        _boot(cage, ankle, side, sign, leg[-1])
    part = cage.build(name="suit")
    for vertex in part.data.vertices:
        if vertex.co.z < .012:
            vertex.co.z = 0  # soles stay flat on the ground after smoothing
    return part


def _sided(points, sign):
    return [Vector((p[0] * sign, p[1], p[2])) for p in points]


def _arm(cage, low, high, side, sign, slots):
    upper, lower, shoulder = "upper_arm" + side, "lower_arm" + side, "shoulder" + side
    front, back = (2, 3) if sign > 0 else (7, 6)
    hole = cage.open((high[front], high[back], low[back], low[front]))
    rings = (
        (.035, .092, {upper: .75, shoulder: .25}), (.11, .085, upper), (.175, .074, upper),
        (.205, .069, {upper: .65, lower: .35}), (.237, .069, {upper: .25, lower: .75}),
        (.31, .078, lower), (.415, .058, lower))
    cage.limb(hole, [
        (_sided(section(SHOULDER + ARM * at, ARM, radius, radius), sign), bones, slot)
        for (at, radius, bones), slot in zip(rings, slots)])


def _leg(cage, bottom, side, sign, slots):
    upper, lower, foot = "upper_leg" + side, "lower_leg" + side, "foot" + side
    hole = [bottom[i] for i in ((3, 4, 1, 2) if sign > 0 else (6, 5, 0, 7))]
    rings = (
        (.106, .004, .60, .108, {upper: .8, "hips": .2}), (.112, 0, .51, .100, upper),
        (.117, -.006, .43, .088, {upper: .7, lower: .3}), (.119, -.004, .36, .084, {upper: .2, lower: .8}),
        (.122, .008, .27, .088, lower), (.125, .012, .18, .076, {lower: .8, foot: .2}))
    return cage.limb(hole, [
        (_sided(section((x, y, z), (.02, 0, -1), r, r * 1.04, up=(0, 1, 0)), sign), bones, slot)
        for (x, y, z, r, bones), slot in zip(rings, slots)], closed=False)


def _boot(cage, ankle, side, sign, slot):
    """Ankle, welt and sole; the front is drawn forward to the toes."""
    middle, foot, toes, sole = .128, "foot" + side, "toes" + side, "ink"

    def ring(height, half, front, back):
        corners = ((1, back), (-1, back), (-1, front), (1, front))
        return cage.ring([((middle + s * half) * sign, y, height) for s, y in corners], foot)

    top, welt, ground = ring(.12, .076, -.065, .092), ring(.04, .084, -.07, .106), ring(0, .084, -.07, .106)
    cage.bridge(ankle, top, slot)
    cage.bridge(top, welt, slot)
    cage.bridge(welt, ground, sole)
    cage.cap(ground, sole)
    cage.open((top[2], top[3], welt[3], welt[2]))
    cage.open((welt[2], welt[3], ground[3], ground[2]))
    edge = [top[2], top[3], welt[3], ground[3], ground[2], welt[2]]
    for y, half, height, bones in ((-.145, .096, .118, {foot: .5, toes: .5}), (-.235, .082, .100, toes)):
        outline = ((-.8, height), (.8, height), (1, .04), (1, 0), (-1, 0), (-1, .04))
        ring = cage.ring([((middle + x * half) * sign, y, z) for x, z in outline], bones)
        cage.bridge(edge, ring, [slot, slot, sole, sole, sole, slot])
        edge = ring
    cage.face((edge[0], edge[1], edge[2], edge[5]), slot)
    cage.face((edge[5], edge[2], edge[3], edge[4]), sole)


def hand(slot="skin", fingers=None):
    """The left hand; another colour for the fingers makes a glove without tips."""
    cage, fingers, bone = Cage(), fingers or slot, "hand.L"
    across = (-1, -.34, .34, 1)

    def palm(along, half, thick, bones):
        points = [on_hand(along, y * half, -thick) for y in across]
        return cage.ring(points + [on_hand(along, y * half, thick) for y in reversed(across)], bones)

    rings = [
        palm(-.02, .038, .034, {"lower_arm.L": .5, bone: .5}), palm(.022, .050, .034, bone),
        palm(.062, .062, .034, bone), palm(.092, .062, .028, bone)]
    cage.cap(rings[0], slot)
    for a, b in zip(rings, rings[1:]):
        cage.bridge(a, b, slot)

    knuckles = rings[3]
    for i, (middle, finger, length) in enumerate((
            (-.041, "index", .07), (0, "fingers", .078), (.041, "fingers", .066))):
        def joint(along, size, bend):
            corners = ((-1, -.021), (1, -.021), (1, .021), (-1, .021))
            return [on_hand(along, middle + y * .0195 * size, z * size + bend) for y, z in corners]
        near, far = finger + ".L", finger + "2.L"
        cage.limb((knuckles[i], knuckles[i + 1], knuckles[6 - i], knuckles[7 - i]), [
            (joint(.104, 1, .002), {bone: .3, near: .7}, fingers),
            (joint(.092 + length * .52, 1.04, .006), {near: .5, far: .5}, fingers),
            (joint(.092 + length, .86, .016), far, fingers)])

    def thumb(along, middle, bend, size):
        corners = ((-1, -1), (1, -1), (1, 1), (-1, 1))
        return [on_hand(along + a * size * .7, middle + a * size * .6, bend + b * size) for a, b in corners]
    cage.open((rings[1][0], rings[1][7], rings[2][7], rings[2][0]))
    cage.limb([rings[1][0], rings[2][0], rings[2][7], rings[1][7]], [
        (thumb(.055, -.074, .014, .023), {bone: .4, "thumb.L": .6}, fingers),
        (thumb(.088, -.092, .026, .021), "thumb.L", fingers),
        (thumb(.108, -.096, .032, .016), "thumb.L", fingers)])
    return cage.build(subdivisions=1, name="hand")


# ---------------------------------------------------------------- skull

# height, half width, front, back
SKULL = (
    (0, .080, .108, .02), (.035, .142, .168, .07), (.10, .196, .200, .135), (.19, .222, .207, .185),
    (.29, .229, .204, .208), (.38, .207, .182, .196), (.45, .147, .125, .145), (.485, .07, .06, .07))


def skull(slot="skin", grow=0):
    """The bare head; grown a little it is a base for hair and hats."""
    cage, rings = Cage(), []
    for height, width, front, back in SKULL:
        points = []
        for i in range(12):
            angle = 2 * math.pi * (i + .5) / 12 - math.pi / 2
            c, s = math.cos(angle), math.sin(angle)
            k = (abs(c) ** 2.3 + abs(s) ** 2.3) ** (-1 / 2.3)  # slightly boxy: reads as a head, not as a ball
            depth = (back if s > 0 else front) + grow
            points.append(((width + grow) * c * k, depth * s * k, HEAD_BASE + height + (grow if height > .4 else 0)))
        rings.append(cage.ring(points, "head"))
        if len(rings) > 1:
            cage.bridge(rings[-2], rings[-1], slot)
    cage.cap(rings[0], slot)
    cage.cap(rings[-1], slot)
    return cage.build(name="skull")


# ---------------------------------------------------------------- trimmings

def torso_size(height, out=0):
    """Half width, front and back of the suit at a height."""
    table = np.array([ring[:4] for ring in TORSO])
    return [float(np.interp(height, table[:, 0], table[:, column])) + out for column in (1, 2, 3)]


def belt(height, half, slot, out=.012, bones="hips"):
    """A band around the torso."""
    cage, size = Cage(), torso_size(height, out)
    rings = [
        cage.ring([(x * k, y * k, z) for x, y, z in torso_ring(height + up * half, *size, corner=.55)], bones)
        for up, k in ((-1, .93), (-1, 1), (1, 1), (1, .93))]
    cage.cap(rings[0], slot)
    cage.cap(rings[3], slot)
    for a, b in zip(rings, rings[1:]):
        cage.bridge(a, b, slot)
    return cage.build()


def half_with_legs(top, bottom):
    """Bones for cloth that hangs from the belt: its hem follows the legs half-way."""
    def bones(point):
        leg = max(0, min(.6, (top - point.z) / (top - bottom) * .6))
        return {"hips": 1 - leg, "upper_leg.L": leg * max(0, min(1, .5 + point.x * 5)),
                "upper_leg.R": leg * max(0, min(1, .5 - point.x * 5))}
    return bones


def skirt(top, bottom, flare, slot, hem=None, slit=0):
    """The lower part of a tunic or coat: a closed shell that hangs from the belt."""
    cage, rings = Cage(), []
    for height, out, at_hem in (
            (top, 0, 0), ((top + bottom) / 2, .6, 0), (bottom + .02, 1, 1), (bottom, .98, 1), (bottom + .01, .85, 1),
            (top - .02, -.25, 0)):
        ring = torso_ring(height, .163 + flare * out, .130 + flare * out, .138 + flare * out, .55)
        rings.append(cage.ring(
            [(x, y, z + at_hem * slit * (abs(x) > .1)) for x, y, z in ring], half_with_legs(top, bottom)))
    for i in range(5):
        cage.bridge(rings[i], rings[i + 1], hem if hem and i in (2, 3) else slot)
    cage.cap(rings[0], slot)
    cage.cap(rings[-1], slot)
    return cage.build()


def lap(top, bottom, flare, slot, hem, span=62):
    """An apron: lies on the front of a skirt with the same measures, and moves with it."""
    cage, rings = Cage(), []
    bones, angles = half_with_legs(top, bottom), [math.radians(span * i / 4) for i in range(-4, 5)]
    heights = [top, (top + bottom) / 2, bottom + .07, bottom + .065, bottom + .01, bottom]
    for height in heights:
        out = flare * min(1, (top - height) / (top - bottom) * 1.1)

        def line(more):
            points = []
            for angle in angles:
                c, s = math.cos(angle), math.sin(angle)
                k = (abs(c) ** 3 + abs(s) ** 3) ** (-1 / 3) * .97
                points.append(((.163 + out + more) * s * k, -(.130 + out + more) * c * k, height))
            return points
        rings.append(cage.ring(line(.022) + line(.002)[::-1], bones))
    cage.cap(rings[0], slot)
    for i, (a, b) in enumerate(zip(rings, rings[1:])):
        cage.bridge(a, b, hem if i > 2 else slot)
    cage.cap(rings[-1], hem)
    return cage.build(1)


def cape(top, bottom, half_top, half_bottom, slot, lining, out=.02, folds=.012, points=0.0):
    """A cape down the back: its top moves with the shoulders, its hem with the legs. Points cut the hem into tips."""
    cage, rings, columns = Cage(), [], 9

    def bones(point):
        low = max(0, min(1, (1.08 - point.z) / .5))
        leg = .35 * max(0, min(1, (.72 - point.z) / .3))
        side = max(0, min(1, .5 + point.x * 4))
        return {"upper_chest": 1 - low, "hips": low * (1 - leg), "upper_leg.L": low * leg * side,
                "upper_leg.R": low * leg * (1 - side)}

    rows = 8
    for row in range(rows):
        part = row / (rows - 1)
        height = top + (bottom - top) * part
        half = half_top + (half_bottom - half_top) * part ** .8
        outer, inner = [], []
        for column in range(columns):
            x = 2 * column / (columns - 1) - 1
            fold = folds * part * (1 if column % 2 else -1)
            y = .130 + out + .085 * part - .11 * abs(x) ** 2.4 * (1 - .35 * part) + fold
            drop = points * (column % 2 == 0) * max(0, part - .72) / .28
            outer.append((half * x, y, height - drop))
            inner.append((half * x * .985, y - .016, height - drop))
        rings.append(cage.ring(outer + inner[::-1], bones))
    cage.cap(rings[0], slot)
    sides = [slot] * columns + [lining] * columns
    for a, b in zip(rings, rings[1:]):
        cage.bridge(a, b, sides)
    cage.cap(rings[-1], lining)
    return cage.build(1)


def cuff(centre, direction, radius, half, slot, bones, up=(0, 0, 1), taper=1.0):
    """A turned-over edge: boots, sleeves."""
    centre, direction = Vector(centre), Vector(direction).normalized()
    return tube(
        [centre + direction * half * k for k in (-1, -.8, .8, 1)],
        [radius * .9, radius, radius * taper, radius * taper * .9], slot, bones, 8, up=up)


def bell(centre, direction, radius, height, slot, rim, bones, up=(0, 1, 0)):
    """A dome with a rim, open towards a direction: shoulder pads, caps."""
    centre, direction = Vector(centre), Vector(direction).normalized()
    profile = ((-1, .35), (-.72, .80), (-.1, 1.02), (.25, 1.05), (.42, 1.12), (.40, .9), (0, .6))
    return tube(
        [centre + direction * height * along for along, _ in profile], [radius * r for _, r in profile],
        [slot] * 4 + [rim, rim, slot], bones, 8, 2, up=up)


def tufts(count, place, radius, slot, bones, seed=1):
    """Fur: soft balls at place(angle)."""
    random = np.random.RandomState(seed)
    return [
        ball(place(2 * math.pi * (i + .5) / count), [radius * k for k in random.uniform(.85, 1.15, 3)], slot, bones,
             random.uniform(0, 3, 3))
        for i in range(count)]
