"""Builds the weapons: four shapes of each kind, and trims that show how rare one is.

They stand upright at the origin by their grip and look to -y, so that the matrix of a fighter's prop joint puts them
into the hand without any offset. What flies looks along its flight, with its middle of weight at the origin.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import bpy
from mathutils import Matrix, Vector

import kit
import skeleton
from kit import Cage, ball, both, hoop, join, tube

FRONT = Vector((0, -1, 0))


# ---------------------------------------------------------------- trims

def gem(centre, size, facing, bones=None):
    """A cut stone in a golden setting."""
    turn = facing.to_track_quat("Z", "Y").to_euler()
    return [
        hoop(centre, size, size, size * .30, "accent", bones, 8, 4, turn),
        ball(centre, (size * .92, size * .92, size * .75), "feather", bones, turn, 1, flat=True)]


def star(centre, size, facing, bones=None):
    side, up = axes_of(facing)
    parts = [ball(centre, size * .44, "accent", bones)]
    for i in range(5):
        out = side * math.cos(math.pi / 2 + i * 1.2566) + up * math.sin(math.pi / 2 + i * 1.2566)
        parts.append(tube(
            [centre, centre + out * size * 1.35], [(size * .50, size * .42), (size * .04, size * .06)], "accent", bones,
            4, 0, up=out.cross(facing), flat=True))
    return parts


def skull(centre, size, facing, bones=None):
    side, up = axes_of(facing)
    parts = [
        ball(centre + up * size * .15, size, "white", bones, subdivisions=3),
        ball(centre - up * size * .75 + facing * size * .25, (size * .55, size * .55, size * .45), "white", bones)]
    for sign in (1, -1):
        parts.append(ball(centre + side * sign * size * .40 + facing * size * .78 + up * size * .05, size * .30, "ink",
                          bones))
    return parts


def wings(centre, size, facing, bones=None):
    """Three feathers to each side."""
    side, up = axes_of(facing)
    parts = gem(centre, size * .55, facing, bones)
    for sign in (1, -1):
        for i, (long, lift) in enumerate(((2.9, .75), (2.4, .35), (1.8, 0))):
            out = (side * sign + up * lift).normalized()
            start = centre - up * size * .28 * i
            parts.append(tube(
                [start, start + out * size * long * .5, start + out * size * long + up * size * .35],
                [(size * .22, size * .16), (size * .36, size * .14), (size * .03, size * .04)], "white", bones, 4, 1,
                up=facing))
    return parts


def horns(centre, size, facing, bones=None):
    side, up = axes_of(facing)
    parts = gem(centre, size * .55, facing, bones)
    for sign in (1, -1):
        parts.append(tube(
            [centre + side * sign * size * x + up * size * z for x,
             z in ((.3, .1), (1.2, .25), (1.7, .95), (1.45, 1.75))],
            [size * .42, size * .36, size * .24, size * .03], "wood2", bones, 6, 1, up=facing))
    return parts


def bells(centre, size, facing, bones=None):
    """Two bells and two leaves."""
    side, up = axes_of(facing)
    parts = []
    for sign in (1, -1):
        parts += [
            ball(centre + side * sign * size * .55 - up * size * .35, (size * .55, size * .55, size * .6), "accent",
                 bones),
            ball(centre + side * sign * size * .55 - up * size * .92, size * .18, "wood2", bones, subdivisions=1),
            tube([centre, centre + side * sign * size * .9 + up * size * .45,
                  centre + side * sign * size * 1.7 + up * size * .35],
                 [(size * .1, size * .08), (size * .42, size * .10), (size * .03, size * .04)], "feather", bones, 4, 1,
                 up=facing)]
    return parts


def moon(centre, size, facing, bones=None):
    side, up = axes_of(facing)
    places = [(math.cos(a), math.sin(a)) for a in (1.15, 1.8, 2.5, math.pi, 3.8, 4.5, 5.13)]
    return [
        tube([centre + side * x * size * 1.1 + up * z * size * 1.1 for x, z in places],
             [size * r for r in (.03, .24, .36, .40, .36, .24, .03)], "accent", bones, 6, 1, up=facing),
        ball(centre + side * size * .25, size * .34, "feather", bones)]


def sun(centre, size, facing, bones=None):
    side, up = axes_of(facing)
    parts = [ball(centre, size * .70, "accent", bones, subdivisions=3)]
    for i in range(8):
        out = side * math.cos(i * math.pi / 4) + up * math.sin(i * math.pi / 4)
        parts.append(tube(
            [centre + out * size * .75, centre + out * size * (1.5 if i % 2 else 1.9)],
            [(size * .26, size * .20), (size * .02, size * .03)], "feather", bones, 4, 0, up=facing, flat=True))
    return parts


def axes_of(facing):
    side = facing.cross(Vector((0, 0, 1))).normalized()
    return side, side.cross(facing)


# ---------------------------------------------------------------- bows

STRING = .112  # how far behind the grip the string rests

# name: (head, tail, parent). The game puts nock where the fingers are and bends the limbs by the pull.
BOW_JOINTS = {
    "grip": ((0, 0, 0), (0, 0, .1), None),
    "limb_top": ((0, -.02, .15), (0, .11, .60), "grip"),
    "limb_low": ((0, -.02, -.15), (0, .11, -.60), "grip"),
    "nock": ((0, STRING, 0), (0, STRING, .1), "grip"),
}

# (y, z, half width, half depth) along one limb from the grip to its tip
LIMBS = {
    "long": ((0, .09, .020, .024), (-.012, .22, .022, .022), (.004, .38, .020, .019), (.046, .54, .016, .015),
             (.098, .655, .011, .011), (.112, .690, .008, .009)),
    "recurve": ((0, .09, .022, .028), (-.035, .20, .034, .026), (-.025, .36, .032, .022), (.055, .52, .026, .018),
                (.110, .60, .020, .016), (.090, .665, .010, .012)),
    "compound": ((-.010, .09, .022, .036), (-.052, .18, .024, .044), (-.060, .27, .030, .030), (-.020, .37, .034, .012),
                 (.050, .455, .032, .011), (.098, .500, .026, .012)),
    "horned": ((0, .09, .024, .030), (-.060, .19, .034, .036), (-.070, .31, .034, .032), (.010, .46, .028, .026),
               (.108, .555, .022, .022), (.170, .640, .010, .014)),
}
TIPS = {"long": .660, "recurve": .600, "compound": .500, "horned": .560}


def bow(shape, trim=None):
    """Trim: None is plain work, "fine" a rare piece, a function above the emblem of an epic one."""
    parts = [tube(
        [(0, 0, -.11), (0, 0, -.06), (0, 0, .06), (0, 0, .11)],
        [(.020, .026), (.024, .028), (.024, .028), (.020, .026)], "wood2", "grip", up=(0, 1, 0))]
    for sign, limb in ((1, "limb_top"), (-1, "limb_low")):
        curve = LIMBS[shape]
        parts.append(tube(
            [(0, y, z * sign) for y, z, _, _ in curve], [(width, depth) for _, _, width, depth in curve],
            ["wood2", "wood", "wood", "wood", "accent" if trim else "wood2", "accent" if trim else "wood2"],
            ["grip", {"grip": .6, limb: .4}, limb, limb, limb, limb], up=(0, 1, 0)))
        parts.append(string(sign, limb, TIPS[shape]))
        parts.append(hoop((0, 0, .105 * sign), .030, .034, .010, "accent" if trim else "wood2", "grip", 8))
        if shape == "compound":
            parts += wheel((0, .100, .500 * sign), limb)
        if trim:
            parts += fine_limb(curve, sign, limb)
        if callable(trim):
            parts += fins(curve, sign, limb)
    if callable(trim):
        parts += trim(Vector((0, -.062 if shape in ("horned", "compound") else -.048, .150)), .042, FRONT, "grip")
    return parts


def string(sign, limb, top):
    return tube(
        [(0, STRING, top * sign), (0, STRING, top / 2 * sign), (0, STRING, 0)], .0065, "string",
        [limb, {limb: .5, "nock": .5}, "nock"], 4, 0, up=(0, 1, 0))


def wheel(centre, limb):
    turn = (0, math.pi / 2, 0)
    return [hoop(centre, .046, .046, .013, "blade", limb, 10, 4, turn),
            ball(centre, (.018, .018, .026), "accent", limb, turn)]


def fine_limb(curve, sign, limb):
    """Bindings and a coloured inlay on the back of the limb."""
    parts = []
    for y, z, width, depth in curve[1:4]:
        parts.append(hoop((0, y, z * sign), width + .003, depth + .004, .008, "accent", limb, 8))
    inlay = [(0, y - depth * .92, z * sign) for y, z, _, depth in curve[1:5]]
    parts.append(tube(inlay, (.010, .006), "feather", limb, 4, up=(0, 1, 0)))
    return parts


def fins(curve, sign, limb):
    """Blades that stand out in front of the limb."""
    parts = []
    for (y, z, _, depth), long in zip(curve[1:4], (.085, .070, .050)):
        root = Vector((0, y - depth * .6, z * sign))
        parts.append(tube(
            [root, root + Vector((0, -long * .55, .035 * sign)), root + Vector((0, -long, .105 * sign))],
            [(.016, .036), (.013, .026), (.002, .003)], "blade", limb, 4, 1, up=(0, 0, 1)))
    return parts


def bow_skeleton():
    return skeleton.armature("bow", BOW_JOINTS)


# ---------------------------------------------------------------- axes

def blade(outline, thick, slot="blade", edge="white"):
    """A flat blade in the plane of y and z: thick in the middle, sharp at its outline."""
    cage = Cage()
    points = [Vector((0, *p)) for p in outline]
    middle = sum(points, Vector()) / len(points)
    sharp = cage.ring(points)
    for side in (-1, 1):
        face = cage.ring([p.lerp(middle, .22) + Vector((side * thick / 2, 0, 0)) for p in points])
        cage.cap(face, slot)
        cage.bridge(face, sharp, edge)
    return cage.build(0, flat=True)


AXE_HEADS = {
    "hatchet": (((.050, .350), (-.050, .355), (-.150, .325), (-.165, .395), (-.150, .465), (-.050, .435),
                 (.050, .440)),),
    "bearded": (((.055, .335), (-.04, .345), (-.135, .255), (-.195, .30), (-.215, .385), (-.195, .47), (-.135, .515),
                 (-.04, .435), (.055, .445)), ((.04, .36), (.10, .375), (.155, .39), (.10, .405), (.04, .42))),
    "double": tuple(
        tuple((y * sign, z) for y, z in ((.0, .350), (-.055, .350), (-.130, .275), (-.185, .325), (-.200, .395),
                                         (-.185, .465), (-.130, .515), (-.055, .440), (0, .440))) for sign in (1, -1)),
    "crescent": (((.030, .345), (-.050, .350), (-.105, .300), (-.120, .215), (-.195, .270), (-.235, .385),
                  (-.205, .500), (-.130, .565),
                  (-.108, .480), (-.050, .435), (.030, .445)),
                  ((.02, .345), (.085, .335), (.135, .290), (.120, .375), (.085, .430), (.02, .440))),
}


def axe(shape, trim=None):
    metal = "accent" if trim else "wood2"
    parts = [
        tube([(0, .012, -.20), (0, 0, -.14), (0, -.006, .10), (0, 0, .34), (0, 0, .47)],
             [(.024, .028), (.019, .022), (.018, .021), (.019, .023), (.017, .021)],
             ["wood2", "wood2", "wood2", "wood", "wood"], up=(0, 1, 0)),
        *[blade(outline, .050 if i == 0 or shape == "double" else .036) for i, outline in enumerate(AXE_HEADS[shape])],
        hoop((0, 0, .335), .028, .031, .011, metal, count=8), hoop((0, 0, .448), .026, .029, .011, metal, count=8),
        ball((0, .014, -.21), (.030, .032, .026), metal)]
    if trim:
        parts += [hoop((0, -.004, z), .025, .027, .009, "feather", count=8) for z in (.13, .165, .20)]
        parts += both(tube(  # an inlay that follows the edge
            [(.0235, y, z) for y, z in ((-.075, .345), (-.118, .365), (-.125, .395), (-.118, .425), (-.075, .442))],
            (.006, .007), "accent", sides=4, up=(1, 0, 0)))
    if callable(trim):
        parts += both(*trim(Vector((.034, -.004, .392)), .033, Vector((1, 0, 0))))
        parts.append(tube([(0, 0, .46), (0, 0, .50), (0, 0, .60)], [.022, .026, .002], "blade", sides=4, subdivisions=0,
                          flat=True))
        parts += tassel(Vector((0, .012, -.235)))
    return parts


def tassel(start):
    parts = []
    for i in range(3):
        out = Vector((math.cos(i * 2.1) * .022, math.sin(i * 2.1) * .022, 0))
        parts.append(tube([start, start + out - Vector((0, 0, .05)), start + out * 1.2 - Vector((0, 0, .12))],
                          [(.008, .006), (.016, .008), (.003, .003)], "feather", sides=4, subdivisions=0))
    return parts


# ---------------------------------------------------------------- spears

SPEAR_HEADS = {
    "leaf": (((-.018, .66), (-.062, .74), (-.045, .84), (0, .99), (.045, .84), (.062, .74), (.018, .66)),),
    "needle": (((-.016, .64), (-.030, .70), (-.020, .86), (0, 1.04), (.020, .86), (.030, .70), (.016, .64)),),
    "partisan": (((-.020, .66), (-.050, .70), (-.125, .69), (-.085, .77), (-.050, .80), (0, 1.0), (.050, .80),
                  (.085, .77), (.125, .69), (.050, .70), (.020, .66)),),
    "trident": (((-.014, .66), (-.018, .80), (0, 1.0), (.018, .80), (.014, .66)),
                ((-.020, .70), (-.095, .735), (-.105, .82), (-.085, .945), (-.070, .82), (-.062, .765), (-.010, .745)),
                ((.020, .70), (.095, .735), (.105, .82), (.085, .945), (.070, .82), (.062, .765), (.010, .745))),
}


def spear(shape, trim=None):
    metal = "accent" if trim else "wood2"
    parts = [
        tube([(0, 0, z) for z in (-.63, -.62, -.58, -.3, 0, .3, .64, .68, .69)],
             [.010, .014, .017, .018, .019, .018, .016, .016, .014], "wood", up=(0, 1, 0)),
        tube([(0, 0, -.10), (0, 0, -.09), (0, 0, .09), (0, 0, .10)], [.018, .024, .024, .018], "wood2", up=(0, 1, 0)),
        *[blade(outline, .040) for outline in SPEAR_HEADS[shape]], hoop((0, 0, .655), .026, .026, .012, metal, count=8)]
    if trim:
        parts += [hoop((0, 0, z), .025, .025, .009, "accent", count=8) for z in (.12, -.12, .40, .43)]
        for i in range(4):
            out = Vector((math.cos(i * 1.57 + .5), math.sin(i * 1.57 + .5), 0))
            parts.append(tube(
                [out * r + Vector((0, 0, z)) for r, z in ((.018, .635), (.050, .585), (.046, .50))],
                [(.010, .005), (.020, .007), (.004, .002)], "feather", None, 4, 0))
    if callable(trim):
        parts += both(*trim(Vector((.026, 0, .700)), .030, Vector((1, 0, 0))))
        parts.append(tube([(0, 0, -.60), (0, 0, -.63), (0, 0, -.72)], [.018, .024, .002], "blade", sides=4,
                          subdivisions=0, flat=True))
        parts.append(tube([(0, 0, .20), (0, 0, .38)], .0205, "feather", sides=8))
    return parts


# ---------------------------------------------------------------- arrows

def arrow(fine=False, length=.74):
    """Its nock is at the origin, its tip in front."""
    head = ((.010, .010), (.026, .012), (.002, .002)) if not fine else ((.010, .010), (.042, .013), (.002, .002))
    parts = [
        tube([(0, 0, 0), (0, -length, 0)], .008, "wood", subdivisions=0),
        tube([(0, -length + .02, 0), (0, -length + (.012 if fine else -.005), 0), (0, -length - .085, 0)], list(head),
             "blade", None, 4, 0, flat=True),
        tube([(0, .01, 0), (0, -.012, 0)], .011, "accent", subdivisions=0)]
    if fine:
        parts += [tube([(0, -length + y, 0), (0, -length + y - .016, 0)], .0125, "accent",
                       subdivisions=0) for y in (.06, .10)]
    for i in range(3):
        out = Vector((math.cos(i * 2.094), 0, math.sin(i * 2.094)))
        high = 1.35 if fine else 1
        parts.append(tube(
            [Vector((0, y, 0)) + out * r for y,
             r in ((-.02, .012), (-.04, .026 * high), (-.15, .022 * high), (-.19, .006))],
            [(.004, .016), (.004, .026 * high), (.004, .024 * high), (.003, .006)], "feather", None, 4, 0, out,
            flat=True))
    return parts


# ---------------------------------------------------------------- the armoury

BOWS = {
    "bow_long": ("long", None), "bow_recurve": ("recurve", None),
    "bow_recurve_fine": ("recurve", "fine"), "bow_compound_fine": ("compound", "fine"),
    "bow_horned_fine": ("horned", "fine"),
    "bow_long_bells": ("long", bells), "bow_recurve_star": ("recurve", star), "bow_compound_gem": ("compound", gem),
    "bow_horned_skull": ("horned", skull), "bow_horned_horns": ("horned", horns),
    "bow_recurve_wings": ("recurve", wings), "bow_long_moon": ("long", moon), "bow_horned_sun": ("horned", sun),
}
AXES = {
    "axe_hatchet": ("hatchet", None), "axe_bearded": ("bearded", None),
    "axe_hatchet_fine": ("hatchet", "fine"), "axe_bearded_fine": ("bearded", "fine"),
    "axe_double_fine": ("double", "fine"),
    "axe_hatchet_bells": ("hatchet", bells), "axe_bearded_star": ("bearded", star), "axe_double_gem": ("double", gem),
    "axe_crescent_gem": ("crescent", gem), "axe_double_skull": ("double", skull),
    "axe_crescent_horns": ("crescent", horns),
    "axe_double_wings": ("double", wings), "axe_crescent_moon": ("crescent", moon), "axe_bearded_sun": ("bearded", sun),
}
SPEARS = {
    "spear_leaf": ("leaf", None), "spear_needle": ("needle", None),
    "spear_leaf_fine": ("leaf", "fine"), "spear_needle_fine": ("needle", "fine"),
    "spear_partisan_fine": ("partisan", "fine"),
    "spear_needle_bells": ("needle", bells), "spear_leaf_star": ("leaf", star), "spear_partisan_gem": ("partisan", gem),
    "spear_trident_gem": ("trident", gem), "spear_trident_skull": ("trident", skull),
    "spear_trident_horns": ("trident", horns),
    "spear_partisan_wings": ("partisan", wings), "spear_leaf_moon": ("leaf", moon),
    "spear_partisan_sun": ("partisan", sun),
}

# How a thrown weapon lies in its own flight: turned from upright, then moved to its middle of weight.
FLYING = {
    "axe": Matrix.Translation((0, 0, -.30)),
    "spear": Matrix.Rotation(math.radians(90), 4, "X") @ Matrix.Translation((0, 0, -.10)),
}


def model(wanted=None):
    """Every weapon by its file name (or only those wanted), with its light baked."""
    makers = {
        **{name: (lambda d=design: bow(*d)) for name, design in BOWS.items()},
        **{name: (lambda d=design: axe(*d)) for name, design in AXES.items()},
        **{name: (lambda d=design: spear(*d)) for name, design in SPEARS.items()},
        "arrow": arrow, "arrow_fine": lambda: arrow(fine=True)}
    made = {name: join(name, make()) for name, make in makers.items() if not wanted or name in wanted}
    for part in made.values():
        kit.bake([part], rays=16)
    return made


def build(suffix=""):
    kit.empty_scene()
    for name, part in model().items():
        kind, things = name.split("_")[0], [part]
        if kind == "bow":
            things.insert(0, bow_skeleton())
            skeleton.bind(things[0], [part])
        kit.export(f"models/weapons/{name}{suffix}.glb", things)
        if kind in FLYING and suffix:
            part.data.transform(FLYING[kind])
            kit.export(f"models/weapons/{name}_flying.glb", things)


if __name__ == "__main__":
    build()
    with kit.low_detail():
        build("_low")
