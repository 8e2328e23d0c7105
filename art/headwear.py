"""Glasses and head-wear. Hats press the hair down: the game then takes the hair's own `_hat` model."""
import math

import bpy
import numpy as np
from mathutils import Vector

from body import SKULL
from kit import Cage, ball, both, hoop, tube
from skeleton import HEAD_BASE


def head_ring(height, out, count=20):
    """Points around the head."""
    table = np.array(SKULL)
    width, front, back = (float(np.interp(height, table[:, 0], table[:, column])) + out for column in (1, 2, 3))
    points = []
    for i in range(count):
        angle = 2 * math.pi * i / count
        c, s = math.cos(angle), math.sin(angle)
        k = (abs(c) ** 2.3 + abs(s) ** 2.3) ** (-1 / 2.3)
        points.append(Vector((width * s * k, -(front if c > 0 else back) * c * k, HEAD_BASE + height)))
    return points


def band(height, half, out, slot, tilt=0.0, thick=.012):
    """A ring around the head; tilt raises its front."""
    cage, rings = Cage(), []
    for up, more in ((-1, 0), (1, 0), (1, thick), (-1, thick)):
        rings.append(cage.ring(
            [p + Vector((0, 0, up * half - tilt * p.y)) for p in head_ring(height, out + more)], "head"))
    for a, b in zip(rings, rings[1:] + rings[:1]):
        cage.bridge(a, b, slot)
    return cage.build(1)


def dome(brim, profile, slots, tilt=0.0):
    """The crown of a hat: rings of (height, how far out); the last one is closed."""
    cage, last = Cage(), None
    inside = cage.ring([p + Vector((0, 0, -tilt * p.y)) for p in head_ring(brim, .012)], "head")
    last = inside
    for (height, out), slot in zip(profile, slots):
        ring = cage.ring([p + Vector((0, 0, -tilt * p.y)) for p in head_ring(min(height, .47), out)], "head")
        for index in ring:
            cage.points[index].z += max(0, height - .47)
        cage.bridge(last, ring, slot)
        last = ring
    cage.cap(last, slots[-1])
    return cage.build(1)


def press(hair):
    """A copy of a hair model as it lies under a hat."""
    pressed = hair.copy()
    pressed.data = hair.data.copy()
    pressed.name = pressed.data.name = hair.name + "_hat"
    bpy.context.scene.collection.objects.link(pressed)
    table = np.array(SKULL)
    for vertex in pressed.data.vertices:
        x, y, z = vertex.co
        height = z - HEAD_BASE - .06 * max(0, -y)  # hats sit a little higher in front
        share = max(0, min(1, (height - .27) / .05))
        if not share:
            continue
        low = min(height, .46)
        width, front, back = (float(np.interp(low, table[:, 0], table[:, column])) + .016 for column in (1, 2, 3))
        outside = math.hypot(x / width, y / (front if y < 0 else back))
        flat = Vector((x / max(1, outside), y / max(1, outside), z - max(0, height - .46)))
        vertex.co = vertex.co.lerp(flat, share)
    return pressed


# ---------------------------------------------------------------- glasses

def temples(slot, height=.222):
    """The arms of a pair of glasses, to the ears."""
    return both(tube([(.150, -.235, HEAD_BASE + .219), (.226, -.12, HEAD_BASE + height), (.243, .03, HEAD_BASE + .215)],
                     .010, slot, "head", 4))


def bridge(slot):
    return tube(
        [(-.030, -.249, HEAD_BASE + .212), (0, -.257, HEAD_BASE + .220), (.030, -.249, HEAD_BASE + .212)], .010, slot,
        "head", 4, up=(0, 1, 0))


def round_glasses():
    """Thin round frames."""
    rims = both(hoop((.090, -.243, HEAD_BASE + .205), .066, .060, .010, "frame", "head",
                     rotation=(math.pi / 2, 0, .22)))
    return [*rims, *temples("frame"), bridge("frame")]


def sport_glasses():
    """One curved lens from temple to temple."""
    cage, rings = Cage(), []
    for i in range(15):
        x = (i / 14 - .5) * 2
        low = .140 + .036 * math.exp(-(x / .20) ** 2) + .030 * abs(x) ** 3
        high = .246 - .022 * abs(x) ** 2
        y = -.262 + .105 * abs(x) ** 2.2
        rings.append(cage.ring([(x * .208, y + dy, HEAD_BASE + z) for z,
                                dy in ((low, 0), (high, -.008), (high, .010), (low, .016))], "head"))
    cage.cap(rings[0], "glass")
    for a, b in zip(rings, rings[1:]):
        cage.bridge(a, b, ["glass", "frame", "glass", "glass"])
    cage.cap(rings[-1], "glass")
    top = tube([(x * .208, -.268 + .105 * abs(x) ** 2.2, HEAD_BASE + .250 - .022 * x * x) for x in np.linspace(-1, 1,
        9)], .011, "frame", "head", 4)
    arms = both(tube([(.205, -.160, HEAD_BASE + .224), (.240, -.05, HEAD_BASE + .228), (.246, .04, HEAD_BASE + .215)],
                     (.010, .016), "frame", "head", 4))
    return [cage.build(1), top, *arms]


def goggles():
    """Two big lenses on a strap, pushed up on the forehead: the eyes stay free."""
    parts = [band(.335, .024, .034, "hat", .10)]
    for sign in (1, -1):
        centre, out = Vector((.082 * sign, -.212, HEAD_BASE + .362)), Vector((.22 * sign, -1, .30)).normalized()
        parts.append(tube(
            [centre - out * .03, centre + out * .020, centre + out * .034, centre + out * .030],
            [.066, .070, .062, .050], ["frame", "frame", "frame", "glass"], "head", 12))
        parts.append(ball(centre + out * .026, (.050, .050, .014), "glass", "head",
                          out.to_track_quat("Z", "Y").to_euler(), 3))
    parts.append(tube([(-.03, -.245, HEAD_BASE + .362), (.03, -.245, HEAD_BASE + .362)], .014, "frame", "head", 6))
    return parts


def star_patch():
    """A patch with a golden star."""
    cover = Vector((-.090, -.200, HEAD_BASE + .206))  # its edge lies on the face, which falls away towards the ear
    strap = band(.262, .008, .022, "hat", .06, .008)
    for point in strap.data.vertices:
        if point.co.y > .02:  # behind the ears it runs inside the head: bits of it would show through the hair
            point.co = (point.co.x * .85, point.co.y * .85, point.co.z)
    parts = [strap, ball(cover, (.070, .030, .072), "hat", "head", (0, 0, -.30), 3)]
    front, side, up = cover + Vector((-.009, -.029, 0)), Vector((.96, -.28, 0)), Vector((0, 0, 1))
    parts.append(ball(front, (.017, .008, .017), "frame", "head"))
    for i in range(5):
        out = side * math.cos(math.pi / 2 + i * 1.2566) + up * math.sin(math.pi / 2 + i * 1.2566)
        parts.append(tube([front, front + out * .046], [(.017, .010), (.002, .004)], "frame", "head", 4, 0,
                          up=(-.28, -.96, 0)))
    return parts


# ---------------------------------------------------------------- hats

def cap():
    """A cap with a long peak."""
    parts = [dome(
        .335, ((.335, .034), (.39, .046), (.45, .070), (.495, .074), (.525, .030), (.535, -.03)),
        ["frame"] + ["hat"] * 5, .06)]
    cage, rings = Cage(), []
    for reach, drop, half in ((0, 0, 1), (.075, -.004, .96), (.140, -.022, .80), (.150, -.028, .74)):
        top, low = [], []
        for i in range(9):
            x = (i / 8 - .5) * 2
            place = Vector((.205 * half * x, -.215 + .115 * abs(x) ** 2.2 - reach * (1 - .45 * x * x),
                            HEAD_BASE + .356 + drop - .030 * x * x))
            top.append(place)
            low.append(place - Vector((0, 0, .014)))
        rings.append(cage.ring(top + low[::-1], "head"))
    cage.cap(rings[0], "frame")
    for a, b in zip(rings, rings[1:]):
        cage.bridge(a, b, "frame")
    cage.cap(rings[-1], "frame")
    parts += [cage.build(1), ball((0, .02, HEAD_BASE + .538), (.024, .024, .014), "frame", "head")]
    return parts


def winter_hat():
    """A pointed cap with a thick fur brim, its tip falls to one side with a ball."""
    parts = [dome(.335, ((.335, .05), (.40, .058), (.46, .060)), ["hat"] * 3, .04)]
    parts.append(tube(
        [(0, .0, HEAD_BASE + .41), (0, .01, HEAD_BASE + .52), (.02, .05, HEAD_BASE + .62), (.09, .11, HEAD_BASE + .675),
         (.19, .17, HEAD_BASE + .64),
         (.245, .20, HEAD_BASE + .55)], [.215, .190, .130, .090, .062, .036], "hat", "head", 10, up=(0, 1, 0)))
    parts.append(ball((.255, .205, HEAD_BASE + .500), .066, "frame", "head", subdivisions=3))
    count = 20
    for i, point in enumerate(head_ring(.345, .045, count)):
        parts.append(ball(point + Vector((0, 0, -.04 * point.y)), (.052, .052, .050), "frame", "head", (i, i * 2, 0)))
    return parts


def frill():
    """A headband with a frill and a ribbon behind."""
    parts = []
    for i in range(13):
        angle = math.pi * (-.5 + i / 12)
        place = Vector((.240 * math.sin(angle), -.045, HEAD_BASE + .27 + .262 * math.cos(angle)))
        parts.append(ball(place, (.036, .024, .050), "frame", "head", (0, angle, 0), 2))
    parts.append(tube(
        [(.252 * math.sin(a), -.020, HEAD_BASE + .262 + .258 * math.cos(a)) for a in np.linspace(-1.75, 1.75, 13)],
        (.016, .024), "hat", "head", 6, up=(0, 1, 0)))
    return parts


def winged_circlet():
    """A golden circlet with a wing at each temple."""
    parts = [band(.325, .020, .036, "frame", .16),
             ball((0, -.262, HEAD_BASE + .385), (.030, .018, .036), "glass", "head", subdivisions=3)]
    for i, (length, lift) in enumerate(((.245, .62), (.205, .34), (.160, .08))):
        start = Vector((.258, -.03, HEAD_BASE + .335 - .030 * i))
        out = Vector((.32, .80, lift + .25)).normalized()
        parts += both(tube(
            [start, start + out * length * .35, start + out * length * .75 + Vector((0, 0, .012)),
             start + out * length + Vector((0, 0, .040))],
            [(.016, .026), (.018, .044), (.014, .034), (.003, .004)], "hat", "head", 6, up=(0, -.4, 1)))
    parts += both(ball((.262, -.045, HEAD_BASE + .315), (.022, .044, .044), "frame", "head", subdivisions=3))
    return parts


def horned_circlet():
    """Two curved horns on a dark circlet."""
    parts = [band(.340, .018, .034, "frame", .14),
             ball((0, -.250, HEAD_BASE + .395), (.020, .014, .030), "glass", "head", subdivisions=3)]
    parts += both(
        tube([(.150, -.100, HEAD_BASE + .40), (.205, -.120, HEAD_BASE + .475), (.245, -.105, HEAD_BASE + .560),
              (.235, -.070, HEAD_BASE + .640),
              (.195, -.050, HEAD_BASE + .690)], [.052, .046, .034, .020, .003], "hat", "head", 8, up=(0, 1, 0)),
        hoop((.192, -.116, HEAD_BASE + .455), .048, .046, .010, "frame", "head", 10, 4, (0, .55, 0)))
    return parts


def moon_circlet():
    """A silver crescent above the brow."""
    parts = [band(.330, .014, .034, "frame", .16)]
    centre = Vector((0, -.262, HEAD_BASE + .455))
    places = [(math.cos(a), math.sin(a)) for a in np.linspace(math.pi - .45, 2 * math.pi + .45, 9)]
    parts.append(tube(
        [centre + Vector((x * .112, .04 * z * z, z * .112 + .055)) for x, z in places],
        [(r, r * .6) for r in (.003, .018, .031, .040, .044, .040, .031, .018, .003)], "hat", "head", 6, up=(0, 1, 0)))
    parts.append(ball(centre + Vector((0, .01, .060)), .026, "glass", "head"))
    parts += both(*[ball((.200 + .030 * i, -.150 + .070 * i, HEAD_BASE + .372 - .012 * i), (.013, .013, .018), "glass",
                         "head") for i in (0, 1)])
    return parts


def sun_circlet():
    """A crown of rays, highest in front."""
    parts = [band(.330, .018, .034, "frame", .16),
             ball((0, -.266, HEAD_BASE + .392), (.034, .018, .034), "glass", "head", subdivisions=3)]
    ring = head_ring(.345, .044, 24)
    for i in (-6, -5, -4, -3, -2, -1, 0, 1, 2, 3, 4, 5, 6):
        root = ring[i % 24] + Vector((0, 0, -.16 * ring[i % 24].y))
        long = (.175 if i % 2 == 0 else .105) * (1 - abs(i) * .055)
        out = Vector((root.x * .9, root.y * .9, .34)).normalized()
        parts.append(tube([root, root + out * long * .5, root + out * long], [(.024, .012), (.018, .010), (.002, .002)],
                          "hat", "head", 4, 0, up=(root.x, root.y, 0), flat=True))
    return parts
