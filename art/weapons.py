"""Builds the weapons. They stand upright at the origin by their grip and look to -y, so that the matrix of a fighter's
prop joint puts them into the hand without any offset."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import bpy
from mathutils import Vector

import kit
import skeleton
from kit import Cage, ball, hoop, join, tube

# ---------------------------------------------------------------- bows

STRING = .112  # how far behind the grip the string rests

# name: (head, tail, parent). The game puts nock where the fingers are and bends the limbs by the pull.
BOW_JOINTS = {
    "grip": ((0, 0, 0), (0, 0, .1), None),
    "limb_top": ((0, -.02, .15), (0, .11, .60), "grip"),
    "limb_low": ((0, -.02, -.15), (0, .11, -.60), "grip"),
    "nock": ((0, STRING, 0), (0, STRING, .1), "grip"),
}


def bow():
    """A recurve of wood with bound limbs."""
    parts = [tube(
        [(0, 0, -.11), (0, 0, -.06), (0, 0, .06), (0, 0, .11)], [(.020, .026), (.024, .028), (.024, .028), (.020, .026)],
        "wood2", "grip", up=(0, 1, 0))]
    for sign, limb in ((1, "limb_top"), (-1, "limb_low")):
        curve = ((0, .09), (-.035, .20), (-.025, .36), (.055, .52), (.110, .60), (.090, .665))
        parts += [
            tube([(0, y, z * sign) for y, z in curve],
                 [(.022, .028), (.034, .026), (.032, .022), (.026, .018), (.020, .016), (.010, .012)],
                 ["wood2", "wood", "wood", "wood", "accent", "accent"],
                 ["grip", {"grip": .6, limb: .4}, limb, limb, limb, limb], up=(0, 1, 0)),
            hoop((0, 0, .105 * sign), .030, .034, .010, "accent", "grip", 8),
            hoop((0, -.020, .375 * sign), .034, .028, .008, "accent", limb, 8),
            string(sign, limb, .600)]
    return join("bow_recurve", parts)


def string(sign, limb, top):
    return tube(
        [(0, STRING, top * sign), (0, STRING, top / 2 * sign), (0, STRING, 0)], .0045, "string",
        [limb, {limb: .5, "nock": .5}, "nock"], 4, 0, up=(0, 1, 0))


def bow_skeleton():
    armature = bpy.data.armatures.new("bow")
    rig = bpy.data.objects.new("bow", armature)
    bpy.context.scene.collection.objects.link(rig)
    bpy.context.view_layer.objects.active = rig
    bpy.ops.object.mode_set(mode="EDIT")
    for name, (head, tail, parent) in BOW_JOINTS.items():
        bone = armature.edit_bones.new(name)
        bone.head, bone.tail = head, tail
        if parent:
            bone.parent = armature.edit_bones[parent]
    bpy.ops.object.mode_set(mode="OBJECT")
    return rig


# ---------------------------------------------------------------- blades and shafts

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


def axe():
    """A bearded axe with a spike at its back."""
    return join("axe_bearded", [
        tube([(0, .012, -.20), (0, 0, -.14), (0, -.006, .10), (0, 0, .34), (0, 0, .47)],
             [(.024, .028), (.019, .022), (.018, .021), (.019, .023), (.017, .021)],
             ["wood2", "wood2", "wood2", "wood", "wood"], up=(0, 1, 0)),
        blade([(.055, .335), (-.04, .345), (-.135, .255), (-.195, .30), (-.215, .385), (-.195, .47), (-.135, .515),
               (-.04, .435), (.055, .445)], .050),
        blade([(.04, .36), (.10, .375), (.155, .39), (.10, .405), (.04, .42)], .036),
        hoop((0, 0, .335), .028, .031, .011, "accent", count=8), hoop((0, 0, .448), .026, .029, .011, "accent", count=8),
        hoop((0, -.004, .13), .025, .027, .010, "feather", count=8), ball((0, .014, -.21), (.030, .032, .026), "accent")])


def spear():
    """A leaf blade with feathers."""
    parts = [
        tube([(0, 0, -.62), (0, 0, -.58), (0, 0, 0), (0, 0, .66)], [.010, .017, .019, .016], "wood", up=(0, 1, 0)),
        tube([(0, 0, -.10), (0, 0, -.09), (0, 0, .09), (0, 0, .10)], [.018, .024, .024, .018], "wood2", up=(0, 1, 0)),
        blade([(-.018, .66), (-.062, .74), (-.045, .84), (0, .99), (.045, .84), (.062, .74), (.018, .66)], .040),
        hoop((0, 0, .655), .026, .026, .012, "accent", count=8)]
    parts += [hoop((0, 0, z), .025, .025, .009, "feather", count=8) for z in (.12, -.12)]
    for i in range(4):
        out = Vector((math.cos(i * 1.57 + .5), math.sin(i * 1.57 + .5), 0))
        parts.append(tube(
            [out * r + Vector((0, 0, z)) for r, z in ((.018, .635), (.050, .585), (.046, .50))],
            [(.010, .005), (.020, .007), (.004, .002)], "feather", None, 4, 0))
    return join("spear_leaf", parts)


def arrow(length=.74):
    """Its nock is at the origin, its tip in front."""
    parts = [
        tube([(0, 0, 0), (0, -length, 0)], .008, "wood", subdivisions=0),
        tube([(0, -length + .02, 0), (0, -length - .005, 0), (0, -length - .085, 0)],
             [(.010, .010), (.026, .012), (.002, .002)], "blade", None, 4, 0, flat=True),
        tube([(0, .01, 0), (0, -.012, 0)], .011, "accent", subdivisions=0)]
    for i in range(3):
        out = Vector((math.cos(i * 2.094), 0, math.sin(i * 2.094)))
        parts.append(tube(
            [Vector((0, y, 0)) + out * r for y, r in ((-.02, .012), (-.04, .026), (-.15, .022), (-.19, .006))],
            [(.004, .016), (.004, .026), (.004, .024), (.003, .006)], "feather", None, 4, 0, out, flat=True))
    return join("arrow", parts)


# ---------------------------------------------------------------- build

def model():
    """Every weapon by its file name, with its light baked."""
    parts = [bow(), axe(), spear(), arrow()]
    for part in parts:
        kit.bake([part], rays=16)
    return {part.name: part for part in parts}


def build(suffix=""):
    kit.empty_scene()
    for name, part in model().items():
        things = [part]
        if name.startswith("bow"):
            things.insert(0, bow_skeleton())
            skeleton.bind(things[0], [part])
        kit.export(f"models/weapons/{name}{suffix}.glb", things)


if __name__ == "__main__":
    build()
    with kit.low_detail():
        build("_low")
