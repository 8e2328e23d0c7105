"""The one skeleton of the whole cast, and the measures that its parts are built on.

Everybody looks to -y, has the left hand at +x and stands 1.71 m tall without hair.
"""
import math

import bpy
from mathutils import Vector

HEAD_BASE = 1.225  # underside of the head; places on a head count from here

# The arms rest 42 degrees below the horizontal: halfway between hanging and aiming, which costs the shoulder least.
ARM = Vector((math.cos(math.radians(42)), 0, -math.sin(math.radians(42))))
PALM = Vector((ARM.z, 0, -ARM.x))
SHOULDER = Vector((.182, .005, 1.098))
ELBOW = SHOULDER + ARM * .222
WRIST = SHOULDER + ARM * .425
HAND_SIZE = 1.22


def on_arm(distance):
    """A point on the left arm, this far from the shoulder."""
    return SHOULDER + ARM * distance


def on_hand(along, across, out=0):
    """A point of the left hand, from the wrist: along the fingers, away from the thumb, out of the palm."""
    return WRIST + ARM * along * HAND_SIZE + Vector((0, across * HAND_SIZE, 0)) + PALM * out * HAND_SIZE


# name: (head, tail, parent)
MIDDLE = {
    "hips": ((0, 0, .70), (0, 0, .79), None),
    "spine": ((0, 0, .79), (0, 0, .91), "hips"),
    "chest": ((0, 0, .91), (0, 0, 1.03), "spine"),
    "upper_chest": ((0, 0, 1.03), (0, 0, 1.16), "chest"),
    "neck": ((0, 0, 1.16), (0, 0, 1.235), "upper_chest"),
    "head": ((0, 0, 1.235), (0, 0, 1.5), "neck"),
    "face": ((0, -.1, HEAD_BASE + .15), (0, -.1, HEAD_BASE + .2), "head"),
    "lip_top": ((0, -.19, HEAD_BASE + .10), (0, -.19, HEAD_BASE + .13), "face"),
    "lip_low": ((0, -.18, HEAD_BASE + .05), (0, -.18, HEAD_BASE + .08), "face"),
    "teeth": ((0, -.19, HEAD_BASE + .08), (0, -.19, HEAD_BASE + .11), "face"),
}
LEFT = {
    "shoulder": ((.045, 0, 1.09), SHOULDER, "upper_chest"),
    "upper_arm": (SHOULDER, ELBOW, "shoulder"),
    "lower_arm": (ELBOW, WRIST, "upper_arm"),
    "hand": (WRIST, on_hand(.09, 0), "lower_arm"),
    "thumb": (on_hand(.035, -.045, .01), on_hand(.08, -.085, .03), "hand"),
    "index": (on_hand(.092, -.037), on_hand(.13, -.037), "hand"),
    "index2": (on_hand(.13, -.037), on_hand(.17, -.037, .01), "index"),
    "fingers": (on_hand(.092, .018), on_hand(.13, .018), "hand"),
    "fingers2": (on_hand(.13, .018), on_hand(.17, .018, .01), "fingers"),
    "prop": (on_hand(.075, 0, .035), on_hand(.075, -.1, .035), "hand"),
    "upper_leg": ((.102, 0, .68), (.118, -.012, .39), "hips"),
    "lower_leg": ((.118, -.012, .39), (.126, .012, .12), "upper_leg"),
    "foot": ((.126, .012, .12), (.132, -.12, .03), "lower_leg"),
    "toes": ((.132, -.12, .03), (.132, -.24, .03), "foot"),
    "eye": ((.088, -.2, HEAD_BASE + .20), (.088, -.2, HEAD_BASE + .26), "face"),
    "lid": ((.088, -.2, HEAD_BASE + .24), (.088, -.2, HEAD_BASE + .30), "face"),
    "cheek": ((.088, -.2, HEAD_BASE + .15), (.088, -.2, HEAD_BASE + .20), "face"),
    "brow": ((.09, -.21, HEAD_BASE + .30), (.09, -.21, HEAD_BASE + .35), "face"),
    "mouth": ((.05, -.18, HEAD_BASE + .09), (.05, -.18, HEAD_BASE + .12), "face"),
}


def _all_joints():
    joints = {name: (Vector(head), Vector(tail), parent) for name, (head, tail, parent) in MIDDLE.items()}
    for side, sign in ((".L", 1), (".R", -1)):
        for name, (head, tail, parent) in LEFT.items():
            head, tail = (Vector((p[0] * sign, p[1], p[2])) for p in (head, tail))
            joints[name + side] = (head, tail, parent if parent in MIDDLE else parent + side)
    return joints


JOINTS = _all_joints()


def build():
    return armature("skeleton", JOINTS, _roll)


def armature(name, joints, roll=None):
    """An armature of joints: each with its head, its tail and the name of the one above it."""
    data = bpy.data.armatures.new(name)
    rig = bpy.data.objects.new(name, data)
    bpy.context.scene.collection.objects.link(rig)
    bpy.context.view_layer.objects.active = rig
    bpy.ops.object.mode_set(mode="EDIT")
    for joint, (head, tail, parent) in joints.items():
        bone = data.edit_bones.new(joint)
        bone.head, bone.tail = head, tail
        if roll:
            bone.align_roll(roll(joint, tail - head))
        if parent:
            bone.parent = data.edit_bones[parent]
    bpy.ops.object.mode_set(mode="OBJECT")
    return rig


def _roll(name, direction):
    if name.startswith("prop"):  # a weapon stands upright in the hand, across the forearm
        return Vector((-ARM.x if name.endswith("R") else ARM.x, 0, ARM.z))
    return Vector((0, -1, 0)) if abs(direction.normalized().y) < .9 else Vector((0, 0, 1))


def bind(rig, parts):
    """Hangs parts on the skeleton."""
    for part in parts:
        part.parent = rig
        part.modifiers.new("skeleton", "ARMATURE").object = rig
