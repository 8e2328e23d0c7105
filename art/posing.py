"""A small control rig in code: a pose is a handful of targets, a clip a list of moments at which some of them change.

Hands and feet are led by their wrists and ankles, elbows and knees follow. Angles are in degrees: x leans forward or
looks down, y leans to the left, z turns to the left. The opponent stands at -y, the ground is at z = 0.
"""
import math

import bpy
import numpy as np
from mathutils import Euler, Matrix, Vector

import expressions
from skeleton import JOINTS

FRAMES_PER_SECOND = 30

ANKLE = .12  # its height above the sole
BALL, HEEL = Vector((0, -.13, -ANKLE)), Vector((0, .09, -ANKLE))  # from the ankle

# Every target with its value in an easy stand. _l and _r are the fighter's left and right.
STAND = dict(
    hips=(0, 0, -.02),        # moved from rest
    hips_turn=(0, 0, 0),
    spine=(2, 0, 0),          # on top of the hips
    look=(0, 0, 0),           # the head, whatever the body does
    face=expressions.CALM,
    shut=0,                   # 1: the eyes are closed, whatever the face does

    hand_l=(.285, -.05, .70), hand_r=(-.285, -.05, .70),  # the wrist, carried along by the chest
    anchor_l=0, anchor_r=0,                               # 1: the wrist stays in the world instead (bow, ground)
    elbow_l=(.5, 1, 0), elbow_r=(-.5, 1, 0),              # the way the elbow points
    aimed_l=0, aimed_r=0,                                 # 1: the hand is turned by the next two, 0: by the forearm
    point_l=(0, -1, 0), point_r=(0, -1, 0),               # where the fingers point
    thumb_l=(0, 0, 1), thumb_r=(0, 0, 1),                 # where the thumb points
    curl_l=(.35, .3), curl_r=(.35, .3),                   # fingers, thumb
    flip_l=0, flip_r=0,                                   # 1: the weapon is turned over in the hand

    foot_l=(.14, -.05, 0), foot_r=(-.14, .06, 0),         # where it stands, and how high above the ground
    sole_l=(0, 12), sole_r=(0, -22),                      # rolled over the ball (+) or the heel (-), and turned
    knee_l=(.12, -1, 0), knee_r=(-.25, -1, 0),
)


def turned(degrees):
    return Euler([math.radians(a) for a in degrees], "XYZ").to_matrix()


def basis(a, b):
    """A frame whose first axis is a and whose second is as near to b as it can be."""
    a, b = Vector(a).normalized(), Vector(b)
    b = (b - a * b.dot(a)).normalized()
    return Matrix((a, b, a.cross(b))).transposed()


class Body:
    """Turns targets into joints: for each its place and its turn from rest, both in the fighter's space."""

    def __init__(self, pose):
        self.pose, self.turn, self.place = pose, {}, {}
        self._trunk()
        for side, sign in (("l", 1), ("r", -1)):
            self._arm(side, sign)
            self._leg(side)
        self._face()

    def _set(self, joint, turn):
        rest, _, parent = JOINTS[joint]
        self.turn[joint] = turn
        if parent:
            self.place[joint] = self.place[parent] + self.turn[parent] @ (rest - JOINTS[parent][0])
        else:
            self.place[joint] = rest + Vector(self.pose["hips"])
        return turn

    def _trunk(self):
        turn = self._set("hips", turned(self.pose["hips_turn"]))
        bend = turned(Vector(self.pose["spine"]) / 3)
        for joint in ("spine", "chest", "upper_chest"):
            turn = self._set(joint, turn @ bend)
        look = turned(self.pose["look"])
        self._set("neck", turn.to_quaternion().slerp(look.to_quaternion(), .45).to_matrix())
        self._set("head", look)

    def _reach(self, upper, lower, end, target, pole, bend_axis):
        """Two bones that reach for a target; the joint between them points to the pole."""
        first, second = (JOINTS[lower][0] - JOINTS[upper][0]).length, (JOINTS[end][0] - JOINTS[lower][0]).length
        parent = JOINTS[upper][2]
        start = self.place[parent] + self.turn[parent] @ (JOINTS[upper][0] - JOINTS[parent][0])
        way = target - start
        distance = min(way.length, (first + second) * .9985)
        way.normalize()
        pole = Vector(pole)
        aside = (pole - way * pole.dot(way)).normalized()
        along = (first ** 2 + distance ** 2 - second ** 2) / (2 * first * distance)
        middle = start + way * first * along + aside * first * math.sqrt(max(0, 1 - along ** 2))
        axis = aside.cross(way)
        for joint, following, a, b in ((upper, lower, start, middle), (lower, end, middle, start + way * distance)):
            rest = basis(JOINTS[following][0] - JOINTS[joint][0], bend_axis)
            turn = self._set(joint, basis(b - a, axis) @ rest.transposed())
        return turn

    def _arm(self, side, sign):
        pose, joint = self.pose, lambda name: f"{name}.{side.upper()}"
        chest, chest_turn = self.place["upper_chest"], self.turn["upper_chest"]
        fixed = Vector(pose["hand_" + side])
        carried = chest + chest_turn @ (fixed - JOINTS["upper_chest"][0])
        target = carried.lerp(fixed, pose["anchor_" + side])
        lift = max(0, (chest_turn.transposed() @ (target - chest).normalized()).z)
        self._set(joint("shoulder"), chest_turn @ turned((0, -22 * lift * sign, 0)))  # a raised arm takes it along
        elbow = Vector(pose["elbow_" + side])
        elbow = (chest_turn @ elbow).lerp(elbow, pose["anchor_" + side])
        forearm = (JOINTS[joint("hand")][0] - JOINTS[joint("lower_arm")][0]).normalized()
        arm = self._reach(
            joint("upper_arm"), joint("lower_arm"), joint("hand"), target, elbow, forearm.cross(Vector((0, -1, 0))))

        aimed = basis(pose["point_" + side], pose["thumb_" + side]) @ basis(forearm, (0, -1, 0)).transposed()
        hand = arm.to_quaternion().slerp(aimed.to_quaternion(), pose["aimed_" + side]).to_matrix()
        twist = (arm.transposed() @ hand).to_quaternion()
        twist = 2 * math.atan2(Vector((twist.x, twist.y, twist.z)).dot(forearm), twist.w)
        inwards = -sign * math.radians(85)  # a wrist twists much further inwards: no movement may cross the seam
        twist = (twist - inwards + math.pi) % (2 * math.pi) - math.pi + inwards
        # The forearm takes half of the wrist's twist, otherwise the skin wraps up like sweet paper.
        self._set(joint("lower_arm"), arm @ Matrix.Rotation(twist * .5, 3, forearm))
        self._set(joint("hand"), hand)
        self._fingers(joint, hand, forearm, sign)
        self._set(joint("prop"), hand @ Matrix.Rotation(pose["flip_" + side] * math.pi, 3, forearm))

    def _fingers(self, joint, hand, forearm, sign):
        fingers, thumb = self.pose["curl_" + joint("")[-1].lower()]

        def closed(angle):
            return Matrix.Rotation(-angle * sign, 3, Vector((0, 1, 0)))

        for finger in ("index", "fingers"):
            near = self._set(joint(finger), hand @ closed(fingers * 1.45))
            self._set(joint(finger + "2"), near @ closed(fingers * 1.55))
        self._set(joint("thumb"), hand @ Matrix.Rotation(thumb * sign, 3, forearm) @ closed(thumb * .5))

    def _leg(self, side):
        """A foot rolls over its ball or its heel, so that what touches the ground stays where it is."""
        pose, joint = self.pose, lambda name: f"{name}.{side.upper()}"
        roll, yaw = pose["sole_" + side]
        pivot, turn, roll_turn = BALL if roll > 0 else HEEL, turned((0, 0, yaw)), turned((roll, 0, 0))
        ankle = Vector(pose["foot_" + side]) + Vector((0, 0, ANKLE)) + turn @ (pivot - roll_turn @ pivot)
        self._reach(
            joint("upper_leg"), joint("lower_leg"), joint("foot"), ankle, pose["knee_" + side], Vector((1, 0, 0)))
        foot = self._set(joint("foot"), turn @ roll_turn)
        planted = max(0, 1 - max(0, pose["foot_" + side][2]) / .08)
        self._set(joint("toes"), foot @ turned((-max(0, min(roll, 60)) * planted, 0, 0)))

    def _face(self):
        head = self._set("face", self.turn["head"])
        for joint, (move, turn) in expressions.joints(self.pose["face"], self.pose["shut"]).items():
            self._set(joint, head @ turn)
            self.place[joint] += head @ move


# ---------------------------------------------------------------- clips

def changed(pose, **changes):
    """Some targets of a pose, moved on by these amounts."""
    pose = {**STAND, **pose}
    return {target: tuple(np.add(pose[target], change)) for target, change in changes.items()}


def between(moments, time, loop):
    """A smooth value between moments (time, value): easy arcs, never further out than the moments say."""
    times = np.array([t for t, _ in moments], float)
    values = np.array([np.atleast_1d(v) for _, v in moments], float)
    if len(times) == 1:
        return values[0]
    steps = np.diff(times)[:, None]
    slopes = np.diff(values, axis=0) / steps

    def agreed(a, b):  # harmonic mean where both go the same way, else flat
        return np.where(a * b > 0, 2 * a * b / np.where(a + b == 0, 1, a + b), 0)

    tangents = np.zeros_like(values)
    tangents[1:-1] = agreed(slopes[:-1], slopes[1:])
    if loop:
        tangents[0] = tangents[-1] = agreed(slopes[-1], slopes[0])
    i = min(max(int(np.searchsorted(times, time, "right")) - 1, 0), len(times) - 2)
    u, h = np.clip((time - times[i]) / steps[i], 0, 1), steps[i]
    return ((2 * u ** 3 - 3 * u ** 2 + 1) * values[i] + (u ** 3 - 2 * u ** 2 + u) * h * tangents[i]
            + (3 * u ** 2 - 2 * u ** 3) * values[i + 1] + (u ** 3 - u ** 2) * h * tangents[i + 1])


class Clip:
    """Moments are (seconds, changed targets). What a moment does not name runs on to the next one that does.

    Speed: metres a second at which the game must move the fighter so that the feet stay where they stand.
    """

    def __init__(self, name, moments, start=None, loop=False, speed=0, **events):
        self.name, self.loop, self.speed, self.events = name, loop, speed, events
        self.seconds = moments[-1][0]
        start = {**STAND, **(start or {})}
        unknown = {target for _, changes in moments for target in changes} - start.keys()
        if unknown:
            raise ValueError(f"{name}: no such targets: {', '.join(sorted(unknown))}")
        self.tracks = {}
        for target, value in start.items():
            track = [(time, changes[target]) for time, changes in moments if target in changes]
            if not track or track[0][0] > 0:
                track.insert(0, (0, value))
            if loop and track[-1][0] < self.seconds:
                track.append((self.seconds, track[0][1]))
            self.tracks[target] = track
        if not speed:
            for side in "lr":
                self._step(side)

    def _step(self, side):
        """A foot that has to stand elsewhere is lifted there, and the right one waits for the left."""
        track, soles = self.tracks["foot_" + side], dict(self.tracks["sole_" + side])
        for (start, a), (end, b) in list(zip(track, track[1:])):
            distance = math.dist(a, b)
            if a[2] > 0 or b[2] > 0 or distance < .03:
                continue
            seconds = end - start
            if seconds > .4:
                lifts, lands = (start + .05 * seconds, start + .5 * seconds) if side == "l" else (
                    start + .45 * seconds, start + .9 * seconds)
                track += [(lifts, a), (lands, b)]
                if start in soles and end in soles:
                    self.tracks["sole_" + side] += [(lifts, soles[start]), (lands, soles[end])]
            else:
                lifts, lands = start, end
            track.append(((lifts + lands) / 2, (*((p + q) / 2 for p, q in zip(a[:2], b)), .03 + .12 * distance)))
        track.sort(key=lambda moment: moment[0])
        self.tracks["sole_" + side].sort(key=lambda moment: moment[0])

    def facts(self):
        """What the game has to know beside the keys."""
        facts = {"seconds": round(self.seconds * FRAMES_PER_SECOND) / FRAMES_PER_SECOND, "loop": self.loop,
                 "events": self.events}
        return {**facts, "speed": self.speed} if self.speed else facts

    def pose(self, time):
        values = {target: between(track, time, self.loop) for target, track in self.tracks.items()}
        return {target: value if len(value) > 1 else float(value[0]) for target, value in values.items()}


def record(rig, clip):
    """Writes a clip as an action with one key a frame: joints turn; only hips and the parts of a face also move."""
    action = bpy.data.actions.new(clip.name)
    action.use_fake_user, action.id_root = True, "OBJECT"  # the exporter passes over actions without these
    rest = {bone.name: bone.matrix_local for bone in rig.data.bones}
    frames = round(clip.seconds * FRAMES_PER_SECOND) + 1
    curves = {}
    for frame in range(frames):
        body = Body(clip.pose(frame / FRAMES_PER_SECOND))
        posed = {
            joint: Matrix.Translation(body.place[joint]) @ (turn @ rest[joint].to_3x3()).to_4x4()
            for joint, turn in body.turn.items()}
        for joint in posed:
            parent = JOINTS[joint][2]
            if parent:
                local = (rest[parent].inverted() @ rest[joint]).inverted() @ posed[parent].inverted() @ posed[joint]
            else:
                local = rest[joint].inverted() @ posed[joint]
            turns = curves.setdefault((joint, "rotation_quaternion"), [])
            turn = local.to_quaternion()
            if turn.dot(turns[-1] if turns else turn.__class__()) < 0:
                turn.negate()
            turns.append(turn)
            if joint == "hips" or parent == "face":
                curves.setdefault((joint, "location"), []).append(local.translation)
    times = np.arange(frames, dtype=np.float32)
    for (joint, channel), values in curves.items():
        values = np.array([tuple(v) for v in values], np.float32)
        for axis in range(values.shape[1]):
            curve = action.fcurves.new(f'pose.bones["{joint}"].{channel}', index=axis, action_group=joint)
            curve.keyframe_points.add(frames)
            curve.keyframe_points.foreach_set("co", np.column_stack([times, values[:, axis]]).ravel())
            curve.keyframe_points.foreach_set("interpolation", np.ones(frames, int))  # linear
            curve.update()
    return action
