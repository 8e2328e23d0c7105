"""Hair, designed from behind first: a player sees the back of the fighter all match long."""
import math

import bmesh
import numpy as np
from mathutils import Vector

from body import skull
from kit import hoop, join, tube
from skeleton import HEAD_BASE


def scalp(hairline, grow=.026, slot="hair"):
    """Short hair: the skull pushed out above the hairline and in below it, so that the edge is crisp.

    The hairline gives heights by the angle from the front, 0 to pi.
    """
    part = skull(slot)
    angles, heights = zip(*hairline)
    edit = bmesh.new()
    edit.from_mesh(part.data)
    above = {
        v: v.co.z - HEAD_BASE - float(np.interp(abs(math.atan2(v.co.x, -v.co.y)), angles, heights)) for v in edit.verts}
    for vertex, height in above.items():
        vertex.co += vertex.normal * max(-.03, min(grow, height * .9))
    buried = [face for face in edit.faces if max(above[v] for v in face.verts) < -.03]
    bmesh.ops.delete(edit, geom=buried, context="FACES")
    edit.to_mesh(part.data)
    edit.free()
    return part


def lock(points, radii, slot="hair", flat=.6, up=(0, -1, .3)):
    """A tapered strand; heights count from the underside of the head."""
    return tube(
        [Vector(p) + Vector((0, 0, HEAD_BASE)) for p in points], [(r, r * flat) for r in radii], slot, "head", 6, 2, up)


def quiff():
    """Short at the sides, combed back in thick waves."""
    parts = [scalp(((0, .40), (.6, .385), (1.05, .30), (1.30, .17), (1.55, .20), (1.9, .14), (math.pi, .09)))]
    for i, (x, rise, lean) in enumerate((
            (-.150, .2, 0), (-.085, .75, .02), (-.005, 1, .04), (.080, .8, .05), (.150, .3, .05))):
        parts.append(lock(
            [(x * .95, -.120, .385), (x, -.185, .44 + .02 * rise), (x + lean * .4, -.165, .50 + .045 * rise),
             (x * .92 + lean, -.05, .485 + .050 * rise), (x * .85 + lean * .8, .07, .43 + .02 * rise),
             (x * .72 + lean * .5, .145, .345), (x * .6, .12, .27)],
            [.03, .072, .092, .100, .104, .092, .05], "hair2" if i % 2 else "hair", .85, up=(1, 0, 0)))
    for x, z in ((-.12, .36), (.01, .375), (.13, .36), (-.06, .29), (.075, .28)):
        parts.append(lock(
            [(x * .8, .13, z + .04), (x, .195 - abs(x) * .3, z), (x * 1.02, .232 - abs(x) * .45, z - .09),
             (x * .95, .240 - abs(x) * .5, z - .17)],
            [.03, .085, .078, .008], "hair2" if z < .3 else "hair", .45, up=(x * 3, 1, .2)))
    return join("hair_quiff", parts)


def tail():
    """A high tail with a band, two long strands before the ears."""
    parts = [scalp(((0, .43), (.5, .40), (1.0, .28), (1.45, .20), (1.9, .17), (math.pi, .12)), .024)]
    for sign, rise in ((1, 1), (-1, .85)):
        parts.append(lock(
            [(.035 * sign - .03, -.05, .500), (.09 * sign - .02, -.160, .455 * rise + .07),
             (.170 * sign, -.180, .335), (.220 * sign, -.125, .230), (.226 * sign, -.095, .10)],
            [.05, .080, .072, .052, .008], "hair2" if sign > 0 else "hair", .5))
    parts.append(hoop((0, .225, HEAD_BASE + .40), .042, .042, .020, "hair2", "head", 8, 4, (1.2, 0, 0)))
    parts.append(lock(
        [(0, .17, .385), (0, .27, .43), (.01, .37, .39), (.01, .41, .25), (-.01, .37, .06), (-.02, .30, -.04)],
        [.03, .075, .115, .120, .085, .008], "hair", .85))
    return join("hair_tail", parts)
