"""Builds the mascots of the teams of World Clash: six animal heads, each at rest and in its fury.

Only their pictures are part of the game: `art/build mascots` models them here and photographs them with art/pictures.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import bpy
from mathutils import Vector

import kit
from kit import Surface, ball, both, tube

FOLDER = "../art/pictures/mascots"  # beside the program that photographs them


def melt(parts, slot, grain=.0085, softness=10):
    """One soft body out of many shapes of the same colour."""
    body = kit.join("body", parts)
    for kind, settings in (("REMESH", {"mode": "VOXEL", "voxel_size": grain}),
                           ("SMOOTH", {"factor": .5, "iterations": softness})):
        modifier = body.modifiers.new(kind, kind)
        for name, value in settings.items():
            setattr(modifier, name, value)
    kit.apply_modifiers(body)
    mesh = body.data
    uv = (mesh.uv_layers.get("uv") or mesh.uv_layers.new(name="uv")).data
    for corner in uv:
        corner.uv = ((kit.SLOTS.index(slot) + .5) / len(kit.SLOTS), .5)
    for polygon in mesh.polygons:
        polygon.use_smooth = True
    return body


def tuft(start, end, width, slot="cloth", flat=.7):
    """A lock of fur that runs out into a tip."""
    start, end = Vector(start), Vector(end)
    middle = start.lerp(end, .5) + Vector((0, 0, -.012))
    return tube([start, middle, end], [(width, width * flat), (width * .66, width * .5), (.006, .006)], slot, None, 8,
                1,
                up=(0, -1, 0))


def blob(centre, radius, slot="cloth"):
    """A smooth ball."""
    return ball(centre, radius, slot, subdivisions=3)


def rod(points, radii, slot="cloth", up=(0, -1, 0)):
    """A smooth rod: an ear, a fin, a beak."""
    return tube(points, radii, slot, None, 12, 2, up=up)


def spike(points, radii):
    """A tooth, or a whisker."""
    return tube(points, radii, "white", None, 8, 0)


class Pelt(Surface):
    """A surface on which places beside it count as its edge."""

    def at(self, x, z, out=0, back=False):
        start = Vector((x, -1, z))
        point, normal, _, _ = self.tree.ray_cast(start, Vector((0, 1, 0)))
        if point is None:
            point, normal, _, _ = self.tree.find_nearest(Vector((x, -.16, z)))
        return point + normal * out, normal


class Mascot:
    """A head that looks to -y, with its middle at the origin. Fury lowers the brows and opens the mouth."""

    def __init__(self, shapes, is_furious, slot="cloth"):
        self.body = melt(shapes, slot)
        self.parts, self.surface, self.is_furious = [self.body], Pelt(self.body), is_furious

    def add(self, *parts):
        self.parts += parts
        return self

    def eyes(self, x, z, size=1.0, brow="cloth2", thick=.030, out=.0):
        surface, fury = self.surface, self.is_furious
        for sign in (1, -1):
            def lens(dx, dz, rx, rz, deep, slot, lift, tilt=0.0):
                return surface.pad((x + dx) * sign, z + dz, rx * size, rz * size, deep, slot, None, lift + out,
                                   tilt * sign, 3)

            self.add(
                lens(0, 0, .062, .072, .020, "white", 0, -.16),
                lens(-.010, .002, .045, .056, .014, "iris", .0120),
                lens(-.012, .004, .022 if fury else .028, .032 if fury else .040, .012, "ink", .0200),
                surface.pad((x - .010) * sign + .014 * size, z + .026 * size, .013 * size, .015 * size, .006, "white",
                            None, .031 + out, 0, 2))
            inner, outer = (-.022, .068) if fury else (.066, .072)
            places = [(x - .070 * size, z + inner * size + .012),
                      (x - .020 * size, z + (inner * .45 + outer * .55) * size + .016),
                      (x + .040 * size, z + outer * size + .012),
                      (x + .088 * size, z + (outer - (.0 if fury else .040)) * size)]
            self.add(surface.line([(px * sign, pz) for px, pz in places],
                                  [thick * .62, thick, thick * .88, thick * .3], brow, None, .024 + out, 8))
        return self

    def stripe(self, points, thick, slot="ink"):
        """A mark that follows the surface from its broad end to its tip, on both sides."""
        places = [self.surface.near(point, thick * .12) for point in points]
        radii = [thick] + [thick * .86] * (len(points) - 2) + [.004]
        return self.add(*both(tube(places, radii, slot, None, 8, 1)))

    def fangs(self, x, z, y, length, slot="white"):
        for sign in (1, -1):
            self.add(tube([(x * sign, y, z), (x * sign * .96, y + .004, z - length)], [.024, .003], slot, None, 8, 0))
        return self


def snout(mascot, centre, size, nose, fur="fur", grin=.10):
    """Muzzle, nose and mouth of a beast of prey; open and full of teeth in its fury."""
    x, y, z = centre
    wide, deep, high = size
    fury = mascot.is_furious
    upper = melt([blob((sign * wide * .42, y, z), (wide * .66, deep, high), fur) for sign in (1, -1)]
                 + [blob((0, y + deep * .2, z + high * .5), (wide * .6, deep * .9, high * .7), fur)], fur, .007, 8)
    mascot.add(upper)
    face = Pelt(upper)
    mascot.add(ball((0, y - deep * .93, z + high * .66), nose, "ink", None, (.25, 0, 0), 3))
    tip = y - deep * .93 - nose[1]
    mascot.add(ball((-.012, tip + .010, z + high * .66 + nose[2] * .45), (.014, .008, .007), "glass", None,
                    subdivisions=2))
    if fury:
        mascot.add(
            blob((0, y + deep * .18, z - high * 1.15), (wide * .90, deep * .84, high * 1.15), "ink"),
            blob((0, y + deep * .06, z - high * 1.95), (wide * .78, deep * .84, high * .46), fur),
            blob((0, y - deep * .12, z - high * 1.60), (wide * .52, deep * .64, high * .34), "blush"))
        mascot.fangs(wide * .54, z - high * .52, y - deep * .70, high * 1.05)
        for sign in (1, -1):
            mascot.add(tube([(wide * .46 * sign, y - deep * .56, z - high * 1.86),
                             (wide * .48 * sign, y - deep * .58, z - high * 1.22)],
                            [.019, .003], "white", None, 8, 0))
    else:
        mascot.add(face.line([(0, z + high * .30), (0, z - high * .30)], [.007, .007], "ink", None, .001))
        for sign in (1, -1):
            mascot.add(face.line([(0, z - high * .28), (wide * .34 * sign, z - high * .56),
                                  (wide * .74 * sign, z - high * .46), (wide * (.80 + grin) * sign, z - high * .08)],
                                 [.007, .009, .009, .004], "ink", None, .001))
        mascot.add(spike([(wide * .50, y - deep * .70, z - high * .48), (wide * .50, y - deep * .68, z - high * .86)],
                         [.013, .003]))
    return mascot


def ears(points, radii, inner, slot="cloth", lining="blush"):
    """A pair of ears along points of the left one, and what is seen inside them."""
    outside = tube(points, radii, slot, None, 10, 2, up=(0, -1, 0))
    inside = tube([Vector(p) + Vector(inner) for p in points], [(a * .58, b * .5) for a, b in radii], lining, None, 10,
                  2, up=(0, -1, 0))
    return both(outside, inside)


# ---------------------------------------------------------------- the six

def wolf(fury):
    shapes = [blob((0, 0, .02), (.235, .225, .215)), blob((0, -.12, -.03), (.15, .14, .12))]
    for end, width in (((.365, .02, -.03), .085), ((.345, .03, -.125), .085), ((.27, .02, -.21), .08)):
        shapes += both(tuft((.12, .0, -.04 + end[2] * .3), end, width))
    head = Mascot(shapes, fury)
    for end, width in (((.27, -.07, -.125), .062), ((.20, -.07, -.215), .06), ((.10, -.08, -.265), .06)):
        head.add(*both(tuft((.07, -.11, -.08), end, width, "fur")))
    head.add(*ears([(.12, .02, .15), (.165, .02, .28), (.205, .025, .425)], [(.085, .05), (.062, .036), (.008, .008)],
                   (-.006, -.034, -.02)))
    head.add(tuft((-.03, -.12, .19), (.03, -.19, .33), .05), tuft((.03, -.10, .19), (.11, -.13, .31), .045),
             tuft((-.05, -.08, .19), (-.09, -.12, .31), .045))
    return snout(head.eyes(.108, .035, .95), (0, -.265, -.085), (.098, .125, .066), (.040, .030, .028))


def tiger(fury):
    shapes = [blob((0, 0, .01), (.255, .22, .225)), *both(blob((.14, -.04, -.08), (.15, .14, .12)))]
    for end, width in (((.345, .02, -.085), .075), ((.315, .02, -.175), .075)):
        shapes += both(tuft((.14, .0, -.06), end, width))
    head = Mascot(shapes, fury)
    for points, thick in (
            (((.31, .02, .06), (.25, -.10, .055), (.19, -.20, .065)), .022),
            (((.33, .02, -.025), (.27, -.10, -.03), (.22, -.18, -.02)), .020),
            (((.33, .0, -.12), (.26, -.10, -.11), (.22, -.17, -.095)), .018),
            (((.16, -.02, .24), (.115, -.10, .20), (.090, -.17, .155)), .020),
            (((.25, .10, .14), (.23, -.02, .14), (.20, -.10, .125)), .020)):
        head.stripe(points, thick)
    for sign in (1, -1):
        head.add(head.surface.pad(.098 * sign, .112, .052, .030, .010, "fur", None, .004, -.35 * sign, 3))
        head.add(tuft((.10 * sign, -.10, -.10), (.285 * sign, -.07, -.175), .07, "fur"),
                 tuft((.06 * sign, -.11, -.12), (.18 * sign, -.08, -.255), .07, "fur"))
    head.add(head.surface.line([(0, .222), (0, .17), (0, .125)], [.020, .018, .004], "ink", None, -.004))
    head.add(head.surface.line([(-.052, .185), (0, .168), (.052, .185)], [.005, .014, .005], "ink", None, -.004))
    head.add(*ears([(.165, .03, .14), (.205, .03, .215), (.222, .035, .265)],
                   [(.080, .045), (.076, .042), (.040, .026)], (-.004, -.032, -.008), lining="fur"))
    return snout(head.eyes(.108, .030, .98, "ink", .024), (0, -.235, -.095), (.112, .105, .070), (.046, .028, .028))


def cat(fury):
    head = Mascot([blob((0, 0, 0), (.255, .215, .215)), *both(blob((.13, -.03, -.07), (.155, .14, .12))),
                   *both(tuft((.15, 0, -.08), (.33, .0, -.13), .07))], fury)
    head.add(*ears([(.135, .02, .13), (.175, .02, .245), (.205, .02, .375)], [(.095, .05), (.066, .036), (.010, .010)],
                   (-.006, -.034, -.022)))
    for sign in (1, -1):
        for dz in (.018, -.012, -.042):
            head.add(spike([(.10 * sign, -.235, -.085 + dz * .5), (.24 * sign, -.25, -.075 + dz * 1.4),
                            (.345 * sign, -.215, -.085 + dz * 2.4)], [.006, .005, .002]))
    return snout(head.eyes(.112, .025, 1.10, "cloth2", .022), (0, -.205, -.095), (.082, .078, .052), (.028, .020, .018))


def shark(fury):
    head = Mascot([blob((0, .04, .02), (.235, .24, .225)), blob((0, -.15, .020), (.175, .21, .105)),
                   blob((0, -.30, .030), (.095, .10, .062))], fury)
    head.add(rod([(0, .06, .18), (0, .10, .30), (0, .19, .43)], [(.040, .155), (.030, .105), (.010, .020)], "cloth"))
    head.add(*both(rod([(.19, .10, -.06), (.31, .13, -.13), (.42, .17, -.22)],
                       [(.030, .10), (.022, .075), (.008, .012)], "cloth")))
    jaw = .055 if fury else 0
    head.add(ball((0, -.035, -.105 - jaw), (.205, .215, .115), "fur", subdivisions=4))
    head.add(ball((0, -.125, -.070 - jaw * .5), (.165, .175, .050 + jaw * .8), "ink", subdivisions=4))
    if fury:
        head.add(blob((0, -.13, -.125), (.10, .12, .030), "blush"))
    for i in range(9):
        angle = math.radians(-74 + i * 18.5)
        x, y = .152 * math.sin(angle), -.128 - .165 * math.cos(angle)
        head.add(spike([(x, y, -.030), (x * .97, y + .004, -.030 - (.052 if i % 2 else .040))], [.020, .003]))
        if fury:
            head.add(spike([(x * .93, y + .02, -.165), (x * .93, y + .012, -.122)], [.018, .003]))
    for sign in (1, -1):
        head.add(head.surface.pad(.040 * sign, .060, .011, .007, .004, "ink", None, .001, .5 * sign, 2))
    return head.eyes(.120, .128, .92, "cloth2", .024)


def pig(fury):
    head = Mascot([blob((0, 0, 0), (.250, .22, .225)), *both(blob((.115, -.04, -.085), (.155, .14, .125)))], fury)
    head.add(*ears([(.145, .0, .155), (.215, -.035, .235), (.285, -.095, .19)],
                   [(.075, .034), (.080, .030), (.014, .012)], (-.006, -.020, -.012)))
    head.add(rod([(0, -.17, -.045), (0, -.29, -.045), (0, -.305, -.045)], [(.100, .078), (.106, .084), (.088, .066)],
                 "blush", up=(0, 0, 1)))
    head.add(*both(blob((.036, -.312, -.040), (.017, .012, .027), "ink")))
    if fury:
        head.add(head.surface.pad(0, -.165, .085, .044, .02, "ink", None, .0, 0, 3),
                 head.surface.pad(0, -.185, .050, .020, .016, "hat", None, .010, 0, 3))
        head.add(*both(spike([(.075, -.215, -.165), (.092, -.245, -.115), (.094, -.245, -.075)], [.022, .016, .003])))
    else:
        head.add(head.surface.line([(-.085, -.135), (-.045, -.168), (.045, -.168), (.085, -.135)],
                                   [.005, .010, .010, .005], "ink", None, .001))
        head.add(*both(spike([(.072, -.215, -.160), (.084, -.238, -.125), (.086, -.238, -.100)], [.016, .012, .003])))
    head.add(*both(head.surface.pad(.185, -.065, .046, .032, .008, "blush", None, 0, 0, 3)))
    return head.eyes(.112, .062, .98, "cloth2", .024)


def chicken(fury):
    shapes = [blob((0, 0, .03), (.225, .205, .225)), blob((0, .02, -.12), (.215, .20, .14))]
    for end, width in (((.315, .03, -.10), .08), ((.300, .02, -.20), .08), ((.215, -.02, -.285), .08),
                       ((.085, -.06, -.315), .08)):
        shapes += both(tuft((.09, .0, -.10), end, width))
    head = Mascot(shapes, fury)
    comb = ((-.125, .262, .066), (-.02, .330, .088), (.100, .290, .074), (-.02, .24, .10))
    head.add(melt([blob((0, y, z), (.040, r, r), "hat") for y, z, r in comb], "hat", .007, 6))
    gape = .075 if fury else .012
    head.add(rod([(0, -.14, .010), (0, -.25, .015), (0, -.35, -.005), (0, -.395, -.050)],
                 [(.098, .052), (.074, .046), (.036, .028), (.005, .005)], "gold", up=(0, 0, 1)))
    head.add(rod([(0, -.13, -.045 - gape * .2), (0, -.23, -.050 - gape * .8), (0, -.325, -.050 - gape * 1.2)],
                 [(.082, .030), (.056, .024), (.006, .006)], "metal", up=(0, 0, 1)))
    if fury:
        head.add(blob((0, -.18, -.050), (.066, .085, .046), "ink"),
                 ball((0, -.215, -.085), (.030, .070, .014), "blush", None, (-.45, 0, 0), 3))
    head.add(*both(ball((.044, -.185, -.165 - gape * .5), (.040, .028, .066), "hat", None, (0, .14, 0), 3)))
    return head.eyes(.112, .095, .98, "cloth2", .024)


def build():
    for animal in (wolf, tiger, cat, shark, pig, chicken):
        for mood in ("idle", "boost"):
            kit.empty_scene()
            head = kit.join(animal.__name__, animal(mood == "boost").parts)
            kit.bake([head], reach=.16, rays=32)
            kit.export(f"{FOLDER}/{animal.__name__}_{mood}.glb", [head])


if __name__ == "__main__":
    build()
