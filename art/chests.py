"""Builds the chests, from plain to precious: silver, gold, super; the three cases of the pillars; the pod of every fifth win.

They stand on the ground, look to -y and are a metre wide. The joint "lid" turns at the back edge, "wing.L" and "wing.R"
beat; the mesh "shine" is what glows inside. Each chest is known by its outline alone: a box, a round belly on
feet under a star, one with crown and wings; a nailed crate, a case with a handle, one with spikes; a ball with a laurel.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import bpy
from mathutils import Vector

import kit
import skeleton
from kit import Cage, ball, both, box, hoop, join, tube

DEPTH = .36   # half of it
RIM = .50     # where the lid begins
ROUND = 5     # how boxy the body is

JOINTS = {
    "chest": ((0, 0, 0), (0, 0, .2), None),
    "lid": ((0, DEPTH - .02, RIM), (0, DEPTH - .02, RIM + .2), "chest"),
    "wing.L": ((.46, .10, .38), (.46, .10, .58), "chest"),
    "wing.R": ((-.46, .10, .38), (-.46, .10, .58), "chest"),
}


class Shape:
    """The outline of a chest: how wide it is at each height, and how high its lid is vaulted."""

    def __init__(self, profile, vault, edges=ROUND):
        self.profile, self.vault, self.edges = profile, vault, edges

    def half(self, z):
        """Half the width and half the depth."""
        for (low, a), (high, b) in zip(self.profile, self.profile[1:]):
            if z <= high:
                part = max(0, (z - low) / (high - low))
                part = part * part * (3 - 2 * part)
                width = a + (b - a) * part
                return width, DEPTH + (width - .47) * .8
        return self.profile[-1][1], DEPTH + (self.profile[-1][1] - .47) * .8

    def ring(self, z, out=0, count=24):
        width, depth = self.half(z)
        points = []
        for i in range(count):
            angle = math.pi / count + 2 * math.pi * i / count
            c, s = math.cos(angle), math.sin(angle)
            k = (abs(c) ** self.edges + abs(s) ** self.edges) ** (-1 / self.edges)
            points.append(Vector(((width + out) * c * k, (depth + out) * s * k, z)))
        return points

    def corner(self, z, out=0):
        width, depth = self.half(z)
        k = .5 ** (1 / self.edges)
        return Vector(((width + out) * k, -(depth + out) * k, z))

    def front(self, z, out=0):
        return -self.half(z)[1] - out

    def arch(self, out=0, count=11):
        """The lid's section from its front edge over the top to the back."""
        depth = self.half(RIM)[1] + out
        return [(-depth * math.copysign(abs(math.cos(t)) ** .72, math.cos(t)), RIM + .05 + (self.vault + out) * math.sin(t) ** .86)
                for t in (math.pi * i / (count - 1) for i in range(count))]


def belt(shape, low, high, out, slot, bone):
    """A metal band around the whole chest."""
    cage = Cage()
    rings = [cage.ring(shape.ring(z, o), bone) for z, o in ((low, -.02), (low, out), (high, out), (high, -.02))]
    for a, b in zip(rings, rings[1:] + rings[:1]):
        cage.bridge(a, b, slot)
    return cage.build(1)


def body(shape, planks):
    """A hollow box of planks, with grooves between them."""
    cage = Cage()
    heights, low, high = [(.03, 0, "cloth2")], .05, RIM - .02
    for i in range(planks):
        a, b = (low + (high - low) * (i + part) / planks for part in (0, 1))
        heights += [(a + .008, 0, "cloth"), (b - .008, 0, "cloth")]
        if i < planks - 1:
            heights += [(b - .003, -.014, "cloth2"), (b + .003, -.014, "cloth2")]
    heights += [(RIM, -.002, "metal"), (RIM, -.05, "metal"), (RIM - .05, -.055, "leather"), (.14, -.06, "leather")]
    last = None
    for z, out, slot in heights:
        ring = cage.ring(shape.ring(z, out), "chest")
        if last:
            cage.bridge(last, ring, slot)
        else:
            cage.cap(ring, slot)
        last = ring
    cage.cap(last, "leather")
    return cage.build(1)


def lid(shape):
    """A barrel vault, lined below."""
    cage, last, width = Cage(), None, shape.half(RIM)[0]
    for x, out in ((-width + .002, -.09), (-width, -.012), (-width + .03, 0), (-width * .5, .006), (0, .008),
                   (width * .5, .006), (width - .03, 0), (width, -.012), (width - .002, -.09)):
        arch = shape.arch(out)
        flat = [(y * part, RIM + .035) for y, part in ((-arch[0][0], .9), (0, 0), (arch[0][0], .9))]
        ring = cage.ring([(x, y, z) for y, z in arch + flat], "lid")
        slots = ["cloth"] * (len(arch) - 1) + ["leather"] * (len(flat) + 1)
        if last:
            cage.bridge(last, ring, slots)
        else:
            cage.cap(ring, "cloth")
        last = ring
    cage.cap(last, "cloth")
    return cage.build(1)


def strap(shape, x, width, slot, out=.018, thick=.016):
    """Runs up the front, and on over the lid."""
    up = (1, 0, 0)
    low = [Vector((x, shape.front(z, out * .6), z)) for z in (.06, .18, .32, RIM - .03)]
    over = [Vector((x, y, z)) for y, z in shape.arch(out * .9, 15)]
    return [tube(low, (thick, width), slot, "chest", 4, 1, up, 4), tube(over, (thick, width), slot, "lid", 4, 1, up, 4)]


def posts(shape, radius, slot):
    """Guards the edges."""
    front = tube([shape.corner(z, -.022) for z in (.02, .05, .16, .28, .40, RIM - .03, RIM - .01)], radius, slot, "chest", 6, 1, (1, 1, 0))
    back = front.copy()
    back.data = front.data.copy()
    bpy.context.scene.collection.objects.link(back)
    for v in back.data.vertices:
        v.co.y = -v.co.y
    back.data.flip_normals()
    return both(front, back)


def ends(shape, slot, radius=.034):
    """Rims of metal along both ends of the lid."""
    x = shape.half(RIM)[0] - .03
    return both(tube([Vector((x, y, z)) for y, z in shape.arch(.004, 13)], (radius, radius * 1.15), slot, "lid", 6, 1, (1, 0, 0)))


def studs(shape, places, radius, slot):
    return both(*[ball((x, shape.front(z, .030), z), (radius, radius * .7, radius), slot, "chest", subdivisions=2) for x, z in places])


def lock(shape, size, plate, rim, hole="ink"):
    """A shield that hangs from the lid over the edge."""
    y, z = shape.front(RIM, .045), RIM + .015
    outline = [(-.62, .70), (0, .80), (.62, .70), (.74, .62), (.74, -.10), (.52, -.62), (0, -1.0), (-.52, -.62), (-.74, -.10), (-.74, .62)]
    parts = []
    for scale, near, slot in ((1, 0, rim), (.76, -.022, plate)):
        cage = Cage()
        rings = [cage.ring([(px * size * scale * k, y + near + depth, z + pz * size * scale * k) for px, pz in outline], "lid")
                 for k, depth in ((1, .05), (1, 0), (.88, -.018))]
        cage.cap(rings[0], slot)
        cage.bridge(rings[0], rings[1], slot)
        cage.bridge(rings[1], rings[2], slot)
        cage.cap(rings[2], slot)
        parts.append(cage.build(1))
    if hole:
        front = y - .042
        parts += [ball((0, front, z + size * .12), (size * .20, .012, size * .20), hole, "lid"),
                  tube([(0, front, z + size * .05), (0, front, z - size * .38)], [(size * .08, .011), (size * .17, .011)], hole, "lid", 4, 0, (0, -1, 0))]
    return parts


def star(centre, size, slot, bone, thick=.35):
    """Five points, thick in the middle, towards the front."""
    centre, cage = Vector(centre), Cage()
    outline = [(math.sin(i * math.pi / 5) * r, math.cos(i * math.pi / 5) * r) for i, r in enumerate([size, size * .50] * 5)]
    back, edge = (cage.ring([centre + Vector((x * k, y, z * k)) for x, z in outline], bone) for y, k in ((size * thick, .94), (0, 1)))
    peak = cage.ring([centre + Vector((x * .12, -size * thick, z * .12)) for x, z in outline], bone)
    cage.cap(back, slot)
    cage.bridge(back, edge, slot)
    cage.bridge(edge, peak, slot)
    cage.cap(peak, slot)
    return cage.build(0, flat=True)


def feet(shape, size, slot):
    width, depth = shape.half(.04)
    return both(*[ball((width * .80, y * depth * .74, size * .55), (size, size, size * .8), slot, "chest") for y in (-1, 1)])


def shine(shape, low=.42):
    """The light inside: a mound that fills the box."""
    cage = Cage()
    last = cage.ring(shape.ring(low, -.052), "chest")
    cage.cap(last, "glass")
    for up, out in ((.02, -.06), (.045, -.16), (.055, -.25)):
        ring = cage.ring(shape.ring(low + up, out), "chest")
        cage.bridge(last, ring, "glass")
        last = ring
    cage.cap(last, "glass")
    part = cage.build(1)
    part.name = part.data.name = "shine"
    return part


def treasure(shape):
    """Coins that lie on top of the light."""
    parts, width = [], shape.half(.4)[0]
    for i in range(26):
        x, y = math.sin(i * 2.4) * math.sqrt(i / 26) * width * .78, math.cos(i * 2.4) * math.sqrt(i / 26) * DEPTH * .72
        high = .490 - .045 * (i / 26)
        parts.append(hoop((x, y, high), .040, .040, (.020, .012), "gold", "chest", 10, 4, (.4 * math.sin(i * 5), .4 * math.cos(i * 3), 0)))
        parts.append(ball((x, y, high), (.042, .042, .008), "metal", "chest", (.4 * math.sin(i * 5), .4 * math.cos(i * 3), 0), 2))
    return parts


# ---------------------------------------------------------------- the three

def silver():
    shape = Shape([(0, .45), (.25, .455), (RIM, .47)], .17)
    return shape, [
        body(shape, 3), lid(shape),
        belt(shape, .02, .095, .020, "metal", "chest"), belt(shape, RIM - .055, RIM - .005, .020, "metal", "chest"),
        belt(shape, RIM + .005, RIM + .065, .022, "metal", "lid"),
        *strap(shape, -.24, .042, "metal"), *strap(shape, .24, .042, "metal"),
        *ends(shape, "metal"), *posts(shape, .050, "metal"),
        *studs(shape, [(.24, .06), (.24, .44)], .020, "gold"),
        *lock(shape, .115, "gold", "metal")]


def gold():
    shape = Shape([(0, .40), (.12, .44), (.34, .52), (RIM, .48)], .27)
    top = RIM + .05 + shape.vault
    return shape, [
        body(shape, 2), lid(shape),
        belt(shape, .03, .105, .022, "metal", "chest"), belt(shape, RIM - .060, RIM - .005, .024, "metal", "chest"),
        belt(shape, RIM + .005, RIM + .070, .026, "metal", "lid"),
        *strap(shape, -.25, .058, "trim"), *strap(shape, .25, .058, "trim"),
        *ends(shape, "metal", .042), *posts(shape, .056, "metal"), *feet(shape, .085, "metal"),
        *studs(shape, [(.25, .07), (.25, .44)], .024, "white"),
        *both(*[ball((.25, y, z + .004), (.024, .024, .024), "white", "lid") for y, z in shape.arch(.030, 9)[2:7:2]]),
        *lock(shape, .165, "trim", "metal", None),
        star((0, shape.front(RIM, .100), RIM + .012), .105, "white", "lid"),
        star((0, 0, top + .105), .135, "metal", "lid", .30),
        ball((0, 0, top), (.085, .07, .035), "metal", "lid")]


def crown(top):
    """Sits on the lid: a hoop with five points, each with a pearl, and a velvet cap."""
    parts = [hoop((0, 0, top + .015), .165, .135, (.026, .042), "metal", "lid", 20, 4),
             ball((0, 0, top + .03), (.150, .120, .085), "trim", "lid")]
    for i in range(7):
        angle = -math.pi / 2 + i * 2 * math.pi / 7
        out = Vector((math.cos(angle), math.sin(angle), 0))
        root, tip = (Vector((out.x * rx, out.y * ry, z)) for rx, ry, z in ((.165, .135, top + .03), (.220, .180, top + .190)))
        parts += [tube([root, tip], [(.105, .024), (.014, .014)], "metal", "lid", 4, 0, out), ball(tip, .031, "white", "lid")]
    return parts


def wing():
    """Spread feathers on the left, behind their root."""
    parts, root = [], Vector((.44, .12, .36))
    for angle, length, wide in ((8, .30, .052), (26, .44, .062), (44, .56, .068), (62, .62, .070)):
        way = Vector((math.cos(math.radians(angle)), 0, math.sin(math.radians(angle))))
        lift = Vector((-.10, 0, .16)) * length
        points = [root, root + way * length * .35, root + way * length * .72 + lift * .35, root + way * length + lift]
        y = Vector((0, .0006 * angle, 0))
        parts.append(tube([p + y for p in points], [(wide * .6, .030), (wide, .034), (wide * .92, .024), (.010, .008)],
                          ["white", "white", "white", "feather"], "wing.L", 6, 1, (0, 1, 0)))
    parts.append(ball(root + Vector((.05, -.03, .02)), (.075, .04, .075), "metal", "wing.L"))
    return parts


def grand():
    shape = Shape([(0, .39), (.10, .42), (.34, .50), (RIM, .49)], .25)
    top = RIM + .05 + shape.vault
    y = shape.front(RIM, .075)
    gem = ball((0, y - .005, RIM + .015), (.088, .055, .100), "accent", "lid", (0, 0, 0), 1, flat=True)
    return shape, [
        body(shape, 1), lid(shape),
        belt(shape, .03, .115, .024, "metal", "chest"), belt(shape, RIM - .065, RIM - .005, .026, "metal", "chest"),
        belt(shape, RIM + .005, RIM + .075, .028, "metal", "lid"),
        *strap(shape, -.27, .050, "metal"), *strap(shape, .27, .050, "metal"),
        *ends(shape, "metal", .044), *posts(shape, .058, "metal"), *feet(shape, .090, "metal"),
        *studs(shape, [(.27, .07), (.27, .44)], .026, "accent"),
        *lock(shape, .175, "metal", "metal", None), gem,
        hoop((0, y + .01, RIM + .015), .100, .112, (.018, .026), "white", "lid", 16, 4, (math.pi / 2, 0, 0)),
        *crown(top), *both(*wing())]


# ---------------------------------------------------------------- the pillars

def crate():
    """Boards and nails, and a rope to pull it up by."""
    shape = Shape([(0, .455), (RIM, .465)], .045, 9)
    front, top = shape.front(.25, .022), RIM + .05 + shape.vault
    return shape, [
        body(shape, 4), lid(shape),
        belt(shape, .0, .095, .030, "metal", "chest"), belt(shape, RIM - .095, RIM - .008, .030, "metal", "chest"),
        belt(shape, RIM + .004, RIM + .062, .034, "metal", "lid"), *posts(shape, .058, "metal"),
        tube([(-.385, front, .105), (.385, front, .395)], (.055, .020), "metal", "chest", 4, 0, (0, 1, 0), 4),
        *both(box((.24, 0, top - .004), (.062, DEPTH * .98, .018), "metal", "lid", bevel=.3)),
        *studs(shape, [(.41, .05), (.41, .445), (.36, .05), (.36, .445)], .016, "gold"),
        *both(tube([(.47, -.15, .34), (.545, -.13, .30), (.575, 0, .235), (.545, .13, .30), (.47, .15, .34)], .024, "trim", "chest", 8),
              ball((.475, -.15, .345), .040, "trim", "chest"), ball((.475, .15, .345), .040, "trim", "chest")),
        *lock(shape, .085, "leather", "gold")]


def locker():
    """Riveted iron with a handle: somebody carried it up here."""
    shape = Shape([(0, .44), (.05, .475), (RIM, .475)], .085, 6)
    top = RIM + .05 + shape.vault
    y = shape.front(RIM, .034)
    clasps = both(box((.27, y, RIM + .012), (.052, .026, .092), "metal", "lid", bevel=.35), ball((.27, y - .026, RIM - .028), (.020, .012, .020), "ink", "lid"))
    return shape, [
        body(shape, 1), lid(shape),
        belt(shape, .02, .085, .018, "cloth2", "chest"), belt(shape, RIM - .060, RIM - .005, .020, "leather", "chest"),
        belt(shape, RIM + .005, RIM + .055, .022, "leather", "lid"),
        *ends(shape, "cloth2", .036), *posts(shape, .046, "cloth2"), *clasps,
        *studs(shape, [(.40, .055), (.27, .055), (.135, .055)], .015, "metal"),
        *strap(shape, 0, .030, "cloth2", .010, .012),
        star((0, shape.front(.24, .045), .235), .135, "white", "chest", .22),
        tube([(-.20, 0, top - .01), (-.195, 0, top + .085), (-.12, 0, top + .125), (.12, 0, top + .125), (.195, 0, top + .085), (.20, 0, top - .01)],
             .030, "ink", "lid", 8, 1, (0, 1, 0)),
        *both(box((.20, 0, top), (.046, .060, .022), "metal", "lid", bevel=.3))]


def guarded():
    """Whoever wants what lies in here has been warned."""
    shape = Shape([(0, .40), (.12, .45), (.34, .52), (RIM, .495)], .21)
    y = shape.front(RIM, .075)
    warning = [box((x, shape.front(RIM - .035, .030), RIM - .034), (.024, .010, .040), "ink", "chest", (0, .55, 0), 0)
               for x in (-.405, -.315, -.225, .225, .315, .405)]
    arch = shape.arch(.02, 9)
    spikes = []
    for x, reach in ((.27, .155), (.47, .12)):
        for py, pz in arch[2:7:2]:
            out = Vector((.0 if x < .4 else .35, py * .9, pz - RIM - .02)).normalized()
            root = Vector((x, py, pz - .01))
            spikes += both(tube([root, root + out * reach * .5, root + out * reach], [.046, .032, .003], "metal", "lid", 6, 0, flat=True))
    return shape, [
        body(shape, 1), lid(shape),
        belt(shape, .02, .100, .022, "metal", "chest"), belt(shape, RIM - .078, RIM - .005, .026, "gold", "chest"),
        belt(shape, RIM + .005, RIM + .070, .028, "metal", "lid"), *warning,
        *strap(shape, -.27, .052, "metal"), *strap(shape, .27, .052, "metal"),
        *ends(shape, "metal", .042), *posts(shape, .056, "metal"), *feet(shape, .085, "metal"), *spikes,
        *lock(shape, .17, "accent", "gold", None), *skull((0, y - .020, RIM + .030), .080)]


def skull(centre, size):
    x, y, z = centre
    parts = [ball((x, y, z + size * .15), (size, size * .62, size * .92), "white", "lid", subdivisions=3),
             box((x, y - size * .10, z - size * .82), (size * .48, size * .40, size * .30), "white", "lid", bevel=.35)]
    for sign in (1, -1):
        parts.append(ball((x + sign * size * .40, y - size * .50, z + size * .08), (size * .29, size * .18, size * .32), "ink", "lid"))
    return parts + [ball((x, y - size * .60, z - size * .34), (size * .11, size * .10, size * .15), "ink", "lid")]


# ---------------------------------------------------------------- the pod of every fifth win

def pod():
    """Round as a seed, belted with gold; a laurel holds the mark of the winner."""
    shape = Shape([(0, .25), (.05, .33), (.14, .425), (.28, .485), (RIM, .50)], .36, 2.4)
    y = shape.front(RIM, .052)
    leaves = []
    for i in range(6):
        angle = math.radians(-74 + i * 27)
        place = Vector((math.cos(angle) * .205, y + .006 + .05 * math.cos(angle), RIM + .02 + math.sin(angle) * .205))
        way = Vector((-math.sin(angle) * .8 + math.cos(angle) * .55, .12, math.cos(angle) * .8 + math.sin(angle) * .55)).normalized()
        leaves += both(tube([place - way * .060, place, place + way * .085], [(.010, .012), (.046, .022), (.003, .004)], "white", "lid", 6, 1, (0, -1, 0)))
    tick = tube([(-.062, y - .058, RIM + .022), (-.014, y - .062, RIM - .030), (.072, y - .058, RIM + .070)], (.024, .016), "white", "lid", 6, 0, (0, -1, 0))
    top = RIM + .04 + shape.vault
    sprout = both(tube([(0, 0, top - .02), (.05, 0, top + .07), (.15, 0, top + .115), (.235, 0, top + .085)],
                       [(.020, .018), (.052, .020), (.050, .016), (.004, .004)], "accent", "lid", 6, 1, (0, 1, 0)))
    return shape, [
        body(shape, 1), dome(shape),
        belt(shape, .03, .085, .018, "metal", "chest"), belt(shape, RIM - .058, RIM - .004, .028, "metal", "chest"),
        belt(shape, RIM + .004, RIM + .062, .030, "metal", "lid"), *feet(shape, .075, "metal"),
        ball((0, y + .02, RIM + .012), (.150, .070, .150), "metal", "lid", subdivisions=3),
        ball((0, y - .020, RIM + .012), (.112, .050, .112), "trim", "lid", subdivisions=3),
        tick, *leaves, ball((0, 0, top - .01), (.060, .055, .034), "metal", "lid"), *sprout]


def dome(shape):
    """A round lid, lined below."""
    cage, last = Cage(), None
    rings = [(RIM + .03, .86, "leather"), (RIM + .025, .99, "leather")]
    rings += [(RIM + .04 + shape.vault * math.sin(a), max(.10, math.cos(a) ** .9), "cloth") for a in (math.pi / 2 * i / 8 for i in range(9))]
    for z, part, slot in rings:
        ring = cage.ring([Vector((p.x * part, p.y * part, z)) for p in shape.ring(RIM)], "lid")
        if last:
            cage.bridge(last, ring, slot)
        else:
            cage.cap(ring, slot)
        last = ring
    cage.cap(last, "cloth")
    return cage.build(1)


def podium():
    """An archery target that lies on a round stone step: here the chests come down. Its top is at height 0."""
    cage = Cage()

    def ring(radius, z, count=48):
        return cage.ring([(radius * math.cos(2 * math.pi * i / count), radius * math.sin(2 * math.pi * i / count), z) for i in range(count)])

    last = ring(.02, 0)
    cage.cap(last, "gold")
    for radius, z, slot in (
            (.30, 0, "gold"), (.305, 0, "ink"), (.315, 0, "ink"), (.54, 0, "trim"), (.55, 0, "ink"), (.56, 0, "ink"), (.76, 0, "accent"), (.77, 0, "ink"),
            (.78, 0, "ink"), (.98, 0, "white"), (.99, .03, "metal"), (1.01, .042, "metal"), (1.07, .042, "metal"), (1.09, .03, "metal"), (1.10, -.10, "metal"),
            (1.08, -.115, "ink"), (1.08, -.15, "cloth2"), (1.36, -.155, "cloth"), (1.385, -.165, "cloth"), (1.40, -.19, "cloth"), (1.40, -.33, "cloth"),
            (1.385, -.35, "cloth2"), (1.38, -.38, "cloth2"), (1.72, -.385, "cloth"), (1.745, -.395, "cloth"), (1.76, -.42, "cloth"), (1.76, -.58, "cloth"),
            (1.74, -.60, "cloth2"), (1.74, -1, "cloth2"), (1.74, -4, "cloth2")):
        next_ring = ring(radius, z)
        cage.bridge(last, next_ring, slot)
        last = next_ring
    cage.cap(last, "cloth2")
    part = cage.build(0)
    part.data.use_auto_smooth, part.data.auto_smooth_angle = True, math.radians(35)
    studs = [ball((1.04 * math.cos(a), 1.04 * math.sin(a), .042), (.022, .022, .016), "white") for a in (2 * math.pi * (i + .5) / 24 for i in range(24))]
    return join("podium", [part, *studs])


def hall():
    """An arcade behind the podium, open to the evening, with the banners of the archers."""
    back, floor = -3.1, -.64
    parts = [box((0, back + 5.2, floor - .1), (9, 6, .1), "rock2", bevel=0)]
    for x in (-3.75, -1.25, 1.25, 3.75):
        parts += [
            tube([(x, back, floor), (x, back, floor + .10), (x, back, 1.62), (x, back, 1.72)], .20, "rock", None, 12, 1),
            box((x, back, floor + .10), (.32, .32, .12), "rock", bevel=.3), box((x, back, 1.74), (.31, .31, .10), "rock", bevel=.3),
            hoop((x, back, 1.60), .215, .215, (.03, .04), "metal", None, 16, 4),
            *banner(x, back + .30)]
    for x in (-2.5, 0, 2.5):
        arch = [(x + 1.20 * math.cos(a), back, 1.80 + 1.05 * math.sin(a)) for a in (math.pi * i / 14 for i in range(15))]
        parts += [tube(arch, (.17, .22), "rock", None, 8, 1, (0, 1, 0), 5),
                  tube([(px * .93 + x * .07, py + .20, 1.80 + (pz - 1.80) * .93) for px, py, pz in arch], .035, "metal", None, 6, 1, (0, 1, 0)),
                  ball((x, back + .18, 2.86), (.15, .10, .17), "metal")]
    return join("hall", parts)


def banner(x, y):
    cage, last = Cage(), None
    for i in range(9):
        z = 1.38 - i * .135
        ring = cage.ring([(x - .20, y, z), (x - .165, y + .01, z), (x, y + .02 * math.sin(i * 1.1), z - (.0 if i < 8 else -.16)), (x + .165, y + .01, z), (x + .20, y, z)])
        if last:
            for j, slot in enumerate(("metal", "trim", "trim", "metal")):
                cage.face((last[j], last[j + 1], ring[j + 1], ring[j]), slot)
        last = ring
    cloth = cage.build(1)
    thick = cloth.modifiers.new("thick", "SOLIDIFY")
    thick.thickness = .02
    kit.apply_modifiers(cloth)
    rings = [ball((x, y + .015 + i * .004, .92), (r, .022, r), slot, subdivisions=3) for i, (r, slot) in enumerate(((.135, "white"), (.100, "accent"), (.062, "white"), (.030, "trim")))]
    return [cloth, tube([(x - .25, y, 1.40), (x + .25, y, 1.40)], .022, "metal"), *rings]


CHESTS = {
    "Chest_Silver": silver, "Chest_Gold": gold, "Chest_Super": grand,
    "Chest_Survival1": crate, "Chest_Survival2": locker, "Chest_Survival3": guarded, "Chest_Win": pod}


def light(point, normal):
    """Darker towards the ground, and a horizon that polished things seem to mirror."""
    low = .70 + .30 * min(1, max(0, point.z / .40))
    horizon = 1 - .26 * math.exp(-((normal.z + .12) / .20) ** 2)
    return [low * horizon * c for c in (1, .985 + .015 * horizon, .95 + .05 * horizon)]


def spotlight(point, normal):
    """The lamp over the podium leaves the hall around it in the dark."""
    bright = max(.10, min(1, 1.55 - math.hypot(point.x, point.y) * .80))
    return [bright, bright * (.88 + .12 * bright), bright * .8 + .2 * bright ** .5]


def model(name):
    """The chest and its light."""
    shape, parts = CHESTS[name]()
    parts += treasure(shape)
    moving = [part for part in parts if "lid" in part.vertex_groups]
    resting = [part for part in parts if part not in moving]
    chest, cover = join(name, resting), join("lid", moving)
    for part in (chest, cover):  # apart: the box is bright inside, for it is seen open
        kit.bake([part], rays=24, reach=.22, tint=light)
    return [join(name, [chest, cover]), shine(shape)]


def build():
    for name in CHESTS:
        kit.empty_scene()
        parts, bones = model(name), skeleton.armature("chest", JOINTS)
        kit.bake(parts[1:], rays=4)
        skeleton.bind(bones, parts)
        kit.export(f"models/chests/{name}.glb", [bones, *parts])
    kit.empty_scene()
    step = podium()
    kit.bake([step], rays=24, reach=.5, tint=spotlight)
    kit.export("models/chests/podium.glb", [step])
    kit.empty_scene()
    arcade = hall()
    kit.bake([arcade], rays=16, reach=.6, tint=spotlight)
    kit.export("models/chests/hall.glb", [arcade])


if __name__ == "__main__":
    build()
