"""Hair, designed from behind first: a player sees the back of the fighter all match long."""
import math

import bmesh
import numpy as np
from mathutils import Vector

from body import skull
from kit import ball, hoop, sheet, tube
from skeleton import HEAD_BASE


def shell(outline, grow, slot="hair", sign=1):
    """Short hair or beard: the skull pushed out above (sign -1: below) an outline and in beyond it, which keeps the
    edge crisp. The outline gives heights by the angle from the front, 0 to pi."""
    part = skull(slot)
    angles, heights = zip(*outline)
    edit = bmesh.new()
    edit.from_mesh(part.data)
    inside = {
        v: sign * (v.co.z - HEAD_BASE - float(np.interp(abs(math.atan2(v.co.x, -v.co.y)), angles, heights)))
        for v in edit.verts}
    for vertex, distance in inside.items():
        vertex.co += vertex.normal * max(-.03, min(grow, distance * .9))
    buried = [face for face in edit.faces if max(inside[v] for v in face.verts) < -.03]
    bmesh.ops.delete(edit, geom=buried, context="FACES")
    edit.to_mesh(part.data)
    edit.free()
    return part


def scalp(hairline, grow=.026, slot="hair"):
    return shell(hairline, grow, slot)


def lock(points, radii, slot="hair", flat=.6, up=(0, -1, .3), subdivisions=2):
    """A tapered strand; heights count from the underside of the head."""
    return tube(
        [Vector(p) + Vector((0, 0, HEAD_BASE)) for p in points], [(r, r * flat) for r in radii], slot, "head", 6,
        subdivisions, up)


def nape(low, thick, count, high=.43, reach=.46, groove=.8, flare=0.0):
    """The back of the hair as one mass with soft grooves, from the crown down to a height. Its borders lie in the head.

    Thick: how far it stands out, more below by flare; reach: where it begins at the sides, as a part of half a turn;
    groove: how deep the grooves are, as a part of the thickness.
    """
    rows = []
    for part, out in ((0, -.4), (.10, .55), (.35, .9), (.65, 1), (.88, .95), (1, .55), (.84, -.5)):
        row = []
        for i in range(2 * count + 1):
            is_groove, is_border = i % 2 == 0, i in (0, 2 * count)
            angle = math.pi * (reach + (2 - 2 * reach) * i / (2 * count))
            height = high + (low + (.050 if is_groove else -.012) - high) * part
            stand = thick * out
            if out > 0:
                stand = (thick + flare * part) * out * (1 - groove * (.4 + .6 * part) * is_groove)
            boxy = .015 * math.sin(2 * angle) ** 2  # as the skull is
            x, y, z = around(angle, -.02 if is_border else stand + boxy, height)
            row.append((Vector((x, y, z + HEAD_BASE)), "head"))
        rows.append(row)
    return sheet(rows, "hair", Vector((0, 1, 0)), 2)


def quiff():
    """Short at the sides, combed back in thick waves."""
    parts = [scalp(((0, .40), (.6, .385), (1.05, .30), (1.30, .17), (1.55, .20), (1.9, .19), (math.pi, .18))),
             nape(.092, .054, 6)]
    for i, (x, rise, lean) in enumerate((
            (-.150, .2, 0), (-.085, .75, .02), (-.005, 1, .04), (.080, .8, .05), (.150, .3, .05))):
        parts.append(lock(
            [(x * .95, -.120, .385), (x, -.185, .44 + .02 * rise), (x + lean * .4, -.165, .50 + .045 * rise),
             (x * .92 + lean, -.05, .485 + .050 * rise), (x * .85 + lean * .8, .07, .43 + .02 * rise),
             (x * .72 + lean * .5, .145, .345), (x * .6, .12, .27)],
            [.03, .072, .092, .100, .104, .092, .05], ["hair2" if i % 2 else "hair"] * 4 + ["hair"] * 3, .85,
            up=(1, 0, 0)))
    return parts


def tail():
    """A high tail with a band, two long strands before the ears."""
    parts = [scalp(((0, .43), (.5, .40), (1.0, .28), (1.45, .20), (1.9, .20), (math.pi, .20)), .024),
             nape(.118, .052, 6)]
    for sign, rise in ((1, 1), (-1, .85)):
        parts.append(lock(
            [(.035 * sign - .03, -.05, .500), (.09 * sign - .02, -.160, .455 * rise + .07),
             (.170 * sign, -.180, .335), (.220 * sign, -.125, .230), (.226 * sign, -.095, .10)],
            [.05, .080, .072, .052, .008], "hair2" if sign > 0 else "hair", .5))
    parts.append(hoop((0, .225, HEAD_BASE + .40), .042, .042, .020, "hair2", "head", 8, 4, (1.2, 0, 0)))
    parts.append(lock(
        [(0, .17, .385), (0, .27, .43), (.01, .37, .39), (.01, .41, .25), (-.01, .37, .06), (-.02, .30, -.04)],
        [.03, .075, .115, .120, .085, .008], "hair", .85))
    return parts


def around(angle, out, height):
    """A point on the head by the angle from the front (positive is the fighter's left), pushed out from the skull."""
    width = np.interp(height, (.035, .10, .19, .29, .38, .45, .485), (.142, .196, .222, .229, .207, .147, .07))
    depth = np.interp(height, (.035, .10, .19, .29, .38, .45, .485), (.07, .135, .185, .208, .196, .145, .07))
    front = np.interp(height, (.035, .10, .19, .29, .38, .45, .485), (.168, .200, .207, .204, .182, .125, .06))
    c, s = math.cos(angle), math.sin(angle)
    return (width + out) * s, -(front + out) * c if c > 0 else -(depth + out) * c, height


def bob():
    """Smooth, to the chin, with a straight fringe."""
    parts = [scalp(((0, .40), (.9, .36), (1.3, .20), (1.7, .16), (math.pi, .16)), .030),
             nape(.012, .084, 8, .45, .36, .75, .030)]
    for i, x in enumerate((-.165, -.088, -.008, .072, .150)):
        parts.append(lock(
            [(x * .55, -.06, .500), (x * .9, -.155, .440), (x, -.205 + abs(x) * .25, .375),
             (x * 1.02, -.222 + abs(x) * .28, .318)],
            [.04, .070, .062, .030], "hair2" if i % 2 else "hair", .45, up=(0, -1, .3)))
    return parts


def curls():
    """A cloud of tight curls."""
    parts = [scalp(((0, .40), (.6, .38), (1.05, .29), (1.35, .17), (1.9, .13), (math.pi, .10)), .030)]
    golden = math.pi * (3 - 5 ** .5)
    for i in range(54):
        height = 1 - (i + .5) / 54 * 1.32
        angle = i * golden
        r = math.sqrt(max(0, 1 - height * height))
        x, y, z = r * math.sin(angle) * .262, -r * math.cos(angle) * .245 + .022, .305 + height * .262
        forward = -y
        if z < .37 + .10 * max(0, forward / .2) and forward > .055:
            continue  # leaves the face free
        if z < .15 and forward > -.06:
            continue  # and the ears
        size = .060 + .012 * math.sin(i * 2.3)
        parts.append(ball((x, y, HEAD_BASE + z), size, "hair2" if i * i % 7 == 1 else "hair", "head", (i, i * 2, 0), 3))
    return parts


def braids():
    """Parted in the middle, two thick braids over the shoulders."""
    parts = [scalp(((0, .455), (.35, .415), (.9, .33), (1.3, .20), (1.8, .13), (math.pi, .10)), .026)]
    for sign in (1, -1):
        for i, lean in enumerate((0, .35, .7)):
            parts.append(lock(
                [(.012 * sign, -.14 + lean * .25, .455 + .03 * lean), (.10 * sign, -.155 + lean * .26, .440),
                 (.19 * sign, -.11 + lean * .24, .345), (.232 * sign, -.03 + lean * .16, .23),
                 (.225 * sign, .03 + lean * .06, .12)],
                [.03, .055, .060, .052, .03], "hair2" if i == 1 else "hair", .5, up=(sign * .6, -.4, .7)))
        points = [(.205, .095, .100), (.208, .125, .040), (.200, .150, -.018), (.190, .168, -.075), (.180, .180, -.130),
                  (.170, .188, -.182)]
        for i, (x, y, z) in enumerate(points):
            size = .056 - .0035 * i
            parts.append(ball(
                (x * sign, y, HEAD_BASE + z), (size, size * .95, size * .92), "hair2" if i % 2 else "hair",
                "head" if i < 3 else {"head": .6, "upper_chest": .4}, (0, .5 * sign * (1 if i % 2 else -1), 0), 3))
        low = {"head": .6, "upper_chest": .4}
        parts.append(hoop((.165 * sign, .190, HEAD_BASE - .218), .026, .026, .012, "hair2", low, 8, 4))
        parts.append(ball((.160 * sign, .192, HEAD_BASE - .252), (.030, .030, .040), "hair", low))
    return parts


def bun():
    """Combed up tightly into a knot."""
    parts = [scalp(((0, .42), (.5, .395), (1.0, .30), (1.40, .18), (1.8, .18), (math.pi, .18)), .020),
             nape(.092, .050, 7, .46)]
    for i in range(14):
        angle = 2 * math.pi * (i + .5) / 14
        front = math.cos(angle) > .2
        low = .400 if front else .20 if abs(math.cos(angle)) <= .2 else .125
        parts.append(lock(
            [around(angle, .006, low), around(angle, .016, (low + .44) / 2 + .03), around(angle, .012, .44),
             (0, .045, .520)],
            [.022, .052, .046, .03], "hair2" if i % 2 else "hair", .40, up=(math.sin(angle), -math.cos(angle), .3)))
    parts.append(hoop((0, .050, HEAD_BASE + .505), .052, .052, .018, "hair2", "head", 10, 4))
    parts.append(ball((0, .058, HEAD_BASE + .572), (.098, .098, .078), "hair", "head", (.12, 0, 0), 3))
    for turn in (0, 1.05, 2.1):
        parts.append(hoop((0, .058, HEAD_BASE + .572), .084, .066, .022, "hair2" if turn == 1.05 else "hair", "head",
                          12, 4, (math.pi / 2, 0, turn)))
    return parts


def crop():
    """Shaved at the sides, short tufts on top."""
    parts = [
        scalp(((0, .40), (.6, .388), (1.0, .31), (1.28, .20), (1.55, .20), (1.9, .15), (math.pi, .10)), .009, "hair2"),
        scalp(((0, .402), (.6, .392), (1.0, .375), (1.6, .350), (math.pi, .320)), .030)]
    for row, y in enumerate((-.150, -.085, -.015, .055, .125, .180)):
        count = (5, 6, 6, 6, 5, 4)[row]
        for i in range(count):
            x = (i - (count - 1) / 2) * .062
            top = .500 - .9 * x * x - 1.4 * (y + .02) ** 2 - (.02 if row == 0 else 0)
            parts.append(lock(
                [(x, y + .04, top - .040), (x * 1.03, y, top + .004), (x * 1.05 + .010, y - .055, top + .020)],
                [.044, .046, .008], "hair2" if (i + row) % 3 == 0 else "hair", .8, (1, 0, 0), 1))
    return parts


def waves():
    """Long and loose, down the back."""
    parts = [scalp(((0, .43), (.45, .41), (.95, .32), (1.30, .21), (1.7, .13), (math.pi, .08)), .036)]
    for i in range(9):
        angle = math.pi * (.60 + .10 * i)
        side = math.sin(angle)
        long = -.21 + .06 * abs(side) + .02 * (i % 2)
        down = [around(angle, .055, .10), around(angle, .075, .10)]
        bones = ["head", "head", "head", "head", {"head": .75, "upper_chest": .25}, {"head": .5, "upper_chest": .5}]
        x, y, _ = down[1]
        points = [around(angle, -.03, .46), around(angle, .026, .38), around(angle, .052, .24),
                  around(angle, .050, .08),
                  (x * 1.08 + .02 * side, max(y, .10) + .055, long / 2 + .01), (x * .96, max(y, .09) + .035, long)]
        parts.append(tube(
            [Vector(p) + Vector((0, 0, HEAD_BASE)) for p in points],
            [(r, r * .5) for r in (.05, .092, .104, .098, .088, .012)], "hair", bones, 6, 2,
            up=(side, -math.cos(angle), .1)))
    for sign, rise in ((1, 1), (-1, .9)):
        parts.append(lock(
            [(.05 * sign - .045, -.04, .505), (.10 * sign - .03, -.155, .455 * rise + .06), (.185 * sign, -.165, .345),
             (.236 * sign, -.10, .215), (.240 * sign, -.065, .06), (.225 * sign, -.06, -.05)],
            [.05, .080, .072, .060, .050, .008], "hair", .5))
    return parts


def pixie():
    """Short and soft, brushed to one side."""
    parts = [scalp(((0, .40), (.6, .385), (1.05, .29), (1.35, .17), (1.9, .18), (math.pi, .18)), .024),
             nape(.082, .050, 6, .45, .40)]
    for i, (x, end) in enumerate(((-.150, -.215), (-.075, -.170), (.010, -.095), (.095, .005), (.160, .150))):
        parts.append(lock(
            [(x + .06, .02, .478), (x + .05, -.10, .470), (x + .01, -.185 + abs(x) * .3, .430),
             ((x + end) / 2, -.208 + abs(end) * .30, .375), (end, -.205 + abs(end) * .42, .318 + .01 * i)],
            [.05, .078, .080, .062, .012], "hair2" if i == 2 else "hair", .5, up=(0, -1, .4)))
    return parts


def ring():
    """Bald on top, with a soft ring of hair from ear to ear."""
    crown = scalp(((0, .30), (1.0, .27), (1.3, .21), (math.pi, .20)), .004, "skin")  # heads are shaded as if under hair
    return [crown, nape(.095, .056, 8, .290, .42)]


def locs():
    """Long twisted locs, held back by a band."""
    parts = [scalp(((0, .42), (.5, .40), (1.0, .30), (1.40, .18), (1.8, .13), (math.pi, .09)), .022)]
    for i in range(15):
        angle = math.pi * (.40 + 1.2 * i / 14)
        side, back = math.sin(angle), -math.cos(angle)
        long = -.12 - .05 * (i % 3) + .10 * abs(side)
        x, y, _ = around(angle, .052, .10)
        parts.append(tube(
            [Vector(p) + Vector((0, 0, HEAD_BASE)) for p in (
                around(angle, -.01, .465), around(angle, .026, .40), around(angle, .044, .26), around(angle, .050, .12),
                (x * 1.04, max(y, .06) + .030, long / 2), (x, max(y, .06) + .020, long))],
            [.024, .034, .036, .034, .031, .016], "hair2" if i % 5 == 2 else "hair",
            ["head", "head", "head", "head", {"head": .7, "upper_chest": .3}, {"head": .5, "upper_chest": .5}], 6, 1,
            up=(side, back, .1)))
    parts.append(hoop((0, .006, HEAD_BASE + .392), .232, .218, (.014, .026), "hat", "head", 16, 4, (.18, 0, 0)))
    for i in range(7):
        x = (i - 3) * .058
        parts.append(lock([(x * .6, .10, .47), (x * .9, -.02, .505 - x * x), (x, -.135 + abs(x) * .3, .440 - x * x)],
                          [.028, .036, .026], "hair2" if i == 4 else "hair", .8, (1, 0, 0), 1))
    return parts


def scarf():
    """A head scarf: no hair is seen, soft folds run around the face and over the shoulders."""
    parts = [shell(((0, .385), (.5, .372), (.80, .30), (.95, .18), (1.02, -.05), (math.pi, -.2)), .052, "hat")]
    opening = ((0, .392), (.45, .380), (.76, .310), (.93, .200), (.96, .100), (.84, .020), (.50, -.012), (0, -.020))
    for out, thick in ((.018, .030), (.036, .022)):
        rim = [around(angle, out, height) for angle, height in opening]
        rim += [(-x, y, z) for x, y, z in rim[-2:0:-1]]
        parts.append(tube(
            [Vector(p) + Vector((0, 0, HEAD_BASE)) for p in (*rim, *rim[:2])], (thick, thick * .8), "hat", "head", 6, 1,
            up=(0, -1, 0)))
    for height, wide, thick, tilt in ((.005, .150, .056, .10), (-.050, .180, .054, -.08)):
        parts.append(hoop((0, .010, HEAD_BASE + height), wide, wide * .92, (thick, thick * .9), "hat",
                          {"head": .4, "neck": .6}, 14, 6, (tilt, .06, 0)))
    return parts


def turban():
    """Wound cloth, higher on one side; the beard and brows keep the colour of the hair."""
    parts = [scalp(((0, .43), (1.0, .30), (1.4, .17), (1.9, .12), (math.pi, .09)), .012),
             ball((0, .012, HEAD_BASE + .405), (.232, .226, .150), "hat", "head", (0, 0, 0), 3)]
    for i, (height, wide, thick, tilt, lean) in enumerate((
            (.352, .222, .050, .14, .10), (.398, .226, .052, .10, -.12), (.446, .204, .052, .05, .12),
            (.488, .160, .048, 0, -.10))):
        parts.append(hoop((0, .008, HEAD_BASE + height), wide, wide * .95, (thick, thick * .85), "hat", "head", 16, 6,
                          (tilt, lean, .3 * i)))
    return parts
