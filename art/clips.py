"""Every movement of the fighters. A clip that leads into another ends in the pose in which that one starts."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import kit
import posing
import skeleton
from expressions import AIMING, CALM, DAZE, DISMAY, FEELINGS, HOPE, JOY, LAUGHTER, PAIN, SMILE, SURPRISE
from posing import STAND, Clip, changed

FIST, OPEN, RELAXED = (.92, .9), (.08, .05), (.35, .3)

# Fists that keep whatever they hold upright.
CARRYING = dict(
    aimed_l=1, aimed_r=1, point_l=(0, -1, .1), point_r=(0, -1, .1), thumb_l=(.12, 0, 1), thumb_r=(-.12, 0, 1),
    curl_l=FIST, curl_r=FIST)


def blink(time):
    """Moments that close the eyes for a tenth of a second."""
    return [(time, dict(shut=0)), (time + .05, dict(shut=1)), (time + .11, dict(shut=1)), (time + .20, dict(shut=0))]


def timeline(*groups):
    """Moments from several lists in the order of time; later lists win where both name a target."""
    merged = {}
    for moments in groups:
        for time, changes in moments:
            merged[round(time, 4)] = {**merged.get(round(time, 4), {}), **changes}
    return sorted(merged.items())


def breathing(pose, seconds, depth=1.0):
    """A loop in which somebody just stands: chest, shoulders and head, each a little later than the one before."""
    def at(part, **changes):
        return seconds * part, changed(pose, **{k: tuple(depth * x for x in v) for k, v in changes.items()})
    return [
        (0, {}),
        at(.40, hips=(.006, 0, -.010)), at(.46, spine=(3, 0, 0)),
        at(.50, hand_l=(.008, .004, .012), hand_r=(-.008, .004, .012)), at(.55, look=(-2, 0, 0)),
        (seconds, {})]


# ---------------------------------------------------------------- standing about

IDLE = dict(
    hips=(.012, 0, -.035), hips_turn=(0, -1.5, -6), spine=(3, 2, 2), foot_l=(.135, -.08, 0), foot_r=(-.145, .07, 0),
    hand_l=(.275, -.09, .715), hand_r=(-.275, -.07, .715))

# The same with something in either hand: where everything begins and ends that can happen to an armed fighter.
ARMED = {**IDLE, **CARRYING, "hand_l": (.31, -.14, .78), "hand_r": (-.31, -.12, .78)}


def standing():
    yield Clip("idle", timeline(breathing(IDLE, 3), blink(1.9)), IDLE, loop=True)


# ---------------------------------------------------------------- bow

BOW_STAND = dict(
    hips=(0, .01, -.045), hips_turn=(0, 0, -30), spine=(4, 0, 6), look=(2, 0, 0),
    foot_l=(.10, -.17, 0), foot_r=(-.12, .13, 0), sole_l=(0, 0), sole_r=(0, -50), knee_l=(.05, -1, 0),
    knee_r=(-.7, -1, 0),
    hand_l=(.40, -.08, .80), aimed_l=1, point_l=(.30, -1, -.35), thumb_l=(.16, -.38, 1), curl_l=FIST,
    hand_r=(-.29, -.06, .72), elbow_l=(.9, .5, 0))
BOW_READY = dict(
    hips=(0, 0, -.05), hips_turn=(0, 0, -52), spine=(2, 0, -22), look=(4, 0, 0),
    foot_l=(.03, -.20, 0), foot_r=(-.05, .20, 0), sole_l=(0, -18), sole_r=(0, -72), knee_l=(-.3, -1, 0),
    knee_r=(-1, -.4, 0),
    anchor_l=.9, aimed_l=1, elbow_l=(.7, .2, -.7), hand_l=(-.10, -.46, 1.00), point_l=(.1, -1, -.15),
    thumb_l=(-.55, 0, 1), curl_l=FIST,
    anchor_r=1, aimed_r=1, elbow_r=(-1, .5, -.2), hand_r=(-.14, -.26, .98), point_r=(.15, -1, .05), thumb_r=(.3, 0, 1),
    curl_r=(.75, .5))
BOW_DRAWN = {
    **BOW_READY, **dict(
        hips=(-.03, .02, -.06), spine=(-3, 0, -30), look=(2, -5, 4), face=AIMING,
        # Beside the cheek, and the bow nearly upright: bow, string and arrow are a triangle, and who stands behind the
        # fighter sees past it to the opponent.
        hand_l=(-.27, -.52, 1.19), point_l=(-.1, -1, 0), thumb_l=(-.5, 0, 1),
        hand_r=(-.26, .04, 1.14), point_r=(.04, -1, 0), thumb_r=(.2, 0, 1), elbow_r=(-1, .7, .35))}


def archery():
    yield Clip("bow_idle", timeline(breathing(BOW_STAND, 3), blink(1.2)), BOW_STAND, loop=True)
    yield Clip("bow_aim", timeline(breathing(BOW_READY, 2.4, .8), blink(1.7)), BOW_READY, loop=True)
    yield Clip("bow_draw", [
        (0, {}),
        (.14, dict(hips=(0, -.02, -.07), spine=(6, 0, -18), hand_l=(-.10, -.50, 1.02), hand_r=(-.14, -.31, 1.00))),
        (.30, dict(hand_l=(-.09, -.575, 1.11), hand_r=(-.15, -.32, 1.11), point_l=(0, -1, .05))),
        (.66, {**BOW_DRAWN, "hand_r": (-.22, .075, 1.145), "spine": (-5, 0, -33), "hips": (-.03, .03, -.065)}),
        (.85, BOW_DRAWN),
    ], BOW_READY)
    yield Clip("bow_hold", [
        (0, {}),
        (.5, changed(BOW_DRAWN, hand_l=(.004, 0, .005), hand_r=(0, .004, .003), spine=(-1, 0, 0))),
        (1.1, changed(BOW_DRAWN, hand_l=(-.003, 0, .001), hand_r=(0, -.002, .001))),
        (1.6, {}),
    ], BOW_DRAWN, loop=True)
    yield Clip("bow_release", [
        (0, {}),
        (.07, dict(hand_r=(-.33, .25, 1.13), point_r=(-.2, -.6, .8), curl_r=OPEN, spine=(-6, 0, -36),
                   hand_l=(-.25, -.535, 1.18), face=AIMING)),
        (.20, dict(hand_r=(-.39, .25, 1.07), hand_l=(-.10, -.59, 1.07), point_l=(0, -1, -.2), thumb_l=(-.6, -.5, 1),
                   spine=(-4, 0, -34), hips=(-.02, -.02, -.055), face=HOPE)),
        (.60, dict(hand_r=(-.38, .23, 1.04), hand_l=(-.09, -.58, 1.055), point_l=(0, -1, -.25), thumb_l=(-.6, -.55, 1),
                   hips=(-.02, -.02, -.05), hips_turn=(0, 0, -50), spine=(-2, 0, -30), face=HOPE, look=(2, 0, 0))),
        (1.25, {**STAND, **BOW_STAND}),
    ], BOW_DRAWN, release=[0.0])


# ---------------------------------------------------------------- axe

AXE_STAND = dict(
    hips=(0, 0, -.05), hips_turn=(0, 0, -14), spine=(5, 0, 6),
    foot_l=(.13, -.16, 0), foot_r=(-.13, .14, 0), sole_l=(0, 5), sole_r=(0, -35), knee_r=(-.5, -1, 0),
    hand_r=(-.30, -.17, .80), aimed_r=1, point_r=(0, -1, -.25), thumb_r=(0, -.25, 1), curl_r=FIST,
    hand_l=(.29, -.09, .75), curl_l=(.6, .5))
AXE_READY = {
    **AXE_STAND, **dict(
        hips=(0, .02, -.08), hips_turn=(0, 0, -26), spine=(8, 0, 4), look=(3, 0, 0), face=AIMING,
        hand_r=(-.36, -.13, 1.20), elbow_r=(-1, .5, -.5), point_r=(.1, -1, .25), thumb_r=(-.2, .2, 1),
        hand_l=(.20, -.36, .98), elbow_l=(1, .2, -.6), curl_l=(.25, .2))}
AXE_BACK = {
    **AXE_READY, **dict(
        hips=(0, .09, -.10), hips_turn=(-6, 0, -42), spine=(-12, 0, -16), look=(0, 0, 0),
        hand_r=(-.41, .06, 1.40), elbow_r=(-1, .3, -.6), point_r=(0, -1, .55), thumb_r=(-.25, .6, 1),
        anchor_l=1, hand_l=(.08, -.41, 1.10), curl_l=OPEN,
        sole_l=(-14, 0), foot_l=(.12, -.17, 0))}


def axe_fighting():
    yield Clip("axe_idle", timeline(breathing(AXE_STAND, 3), blink(2.1)), AXE_STAND, loop=True)
    yield Clip("axe_aim", timeline(breathing(AXE_READY, 2.2), blink(.8)), AXE_READY, loop=True)
    yield Clip("axe_draw", [
        (0, {}),
        (.12, dict(hips=(0, -.02, -.10), spine=(12, 0, 8), hand_r=(-.34, -.20, 1.14))),
        (.48, {**AXE_BACK, "hips": (0, .10, -.105), "spine": (-15, 0, -19), "hand_r": (-.40, .08, 1.41)}),
        (.65, AXE_BACK),
    ], AXE_READY)
    yield Clip("axe_hold", [
        (0, {}), (.6, changed(AXE_BACK, hips=(0, .006, -.008), spine=(-2, 0, -2), hand_r=(0, .01, -.008))), (1.2, {}),
    ], AXE_BACK, loop=True)
    yield Clip("axe_throw", [
        (0, {}),
        (.06, dict(hand_r=(-.40, .09, 1.42), point_r=(0, -.6, 1), thumb_r=(-.2, 1, .6), foot_l=(.12, -.27, .05))),
        (.13, dict(foot_l=(.13, -.36, 0), sole_l=(0, 0), hips=(0, -.07, -.11), hips_turn=(4, 0, 0), spine=(-4, 0, 4),
                   hand_r=(-.34, -.06, 1.44))),
        (.20, dict(hips=(0, -.12, -.11), hips_turn=(8, 0, 16), spine=(14, 0, 24), hand_r=(-.13, -.40, 1.28),
                   elbow_r=(-1, .2, 0), point_r=(0, -1, .25), thumb_r=(0, -.2, 1), anchor_l=0, hand_l=(.32, .10, .92),
                   sole_r=(20, -30), curl_r=FIST)),
        (.23, dict(curl_r=OPEN)),
        (.38, dict(hips=(0, -.15, -.15), hips_turn=(10, 0, 20), spine=(26, 0, 34), hand_r=(.10, -.34, .76),
                   point_r=(.5, -1, -.9),
                   thumb_r=(.3, -.6, .5), sole_r=(42, -22), face=HOPE, look=(0, 0, 0), hand_l=(.36, .14, .92))),
        (.62, dict(hips=(0, -.14, -.14), spine=(22, 0, 30), hand_r=(.10, -.32, .78), sole_r=(42, -22))),
        (1.25, {**STAND, **AXE_STAND, "curl_r": RELAXED}),
    ], AXE_BACK, release=[.20])


# ---------------------------------------------------------------- spear

SPEAR_STAND = {**AXE_STAND, **dict(hand_r=(-.33, -.13, .86), point_r=(0, -1, 0), thumb_r=(.05, 0, 1))}
SPEAR_READY = {
    **AXE_READY, **dict(
        # Led in the world, not by the chest: the shaft has to pass beside the head.
        anchor_r=1, hand_r=(-.35, .16, 1.24), elbow_r=(-1, .4, -.8), point_r=(0, .4, 1), thumb_r=(0, 1, -.40), flip_r=1,
        hips_turn=(0, 0, -36), hand_l=(.22, -.38, 1.02))}
SPEAR_BACK = {
    **SPEAR_READY, **dict(
        hips=(0, .12, -.11), hips_turn=(-8, 0, -66), spine=(-14, 0, -18), look=(-3, 0, 0),
        hand_r=(-.37, .30, 1.29), elbow_r=(-.8, .5, -1), point_r=(0, .45, 1), thumb_r=(0, 1, -.45),
        anchor_l=1, hand_l=(.08, -.38, 1.13), curl_l=OPEN, foot_l=(.10, -.18, 0), sole_l=(-16, 0))}


def spear_fighting():
    yield Clip("spear_idle", timeline(breathing(SPEAR_STAND, 3), blink(.7)), SPEAR_STAND, loop=True)
    yield Clip("spear_aim", timeline(breathing(SPEAR_READY, 2.2), blink(1.5)), SPEAR_READY, loop=True)
    yield Clip("spear_draw", [
        (0, {}),
        (.12, dict(hips=(0, -.02, -.10), spine=(12, 0, 8), hand_r=(-.36, .08, 1.20))),
        (.50, {**SPEAR_BACK, "hips": (0, .135, -.115), "hand_r": (-.37, .33, 1.30), "spine": (-17, 0, -21)}),
        (.68, SPEAR_BACK),
    ], SPEAR_READY)
    yield Clip("spear_hold", [
        (0, {}), (.6, changed(SPEAR_BACK, hips=(0, .006, -.008), spine=(-2, 0, -2), hand_r=(0, .01, -.006))), (1.2, {}),
    ], SPEAR_BACK, loop=True)
    yield Clip("spear_throw", [
        (0, {}),
        (.07, dict(foot_l=(.11, -.28, .06), hips=(0, .06, -.11))),
        (.15, dict(foot_l=(.12, -.38, 0), sole_l=(0, 0), hips=(0, -.06, -.11), hips_turn=(2, 0, -10), spine=(-8, 0, -2),
                   hand_r=(-.37, .10, 1.38))),
        (.24, dict(hips=(0, -.15, -.10), hips_turn=(10, 0, 18), spine=(14, 0, 24), anchor_r=1,
                   hand_r=(-.32, -.52, 1.30),
                   elbow_r=(-1, .2, -.2), point_r=(0, .15, 1), thumb_r=(0, 1, -.15), anchor_l=0, hand_l=(.34, .12, .86),
                   sole_r=(22, -30), curl_r=FIST, flip_r=1)),
        (.27, dict(curl_r=OPEN)),
        (.42, dict(hips=(0, -.17, -.15), spine=(28, 0, 36), anchor_r=0, hand_r=(.06, -.38, .80), point_r=(.4, -1, -.9),
                   thumb_r=(.3, -.5, .6), sole_r=(42, -22), face=HOPE, look=(0, 0, 0), hand_l=(.37, .15, .90))),
        (.66, dict(hips=(0, -.16, -.14), spine=(24, 0, 32), hand_r=(.07, -.36, .81), sole_r=(42, -22))),
        (1.3, {**STAND, **SPEAR_STAND, "curl_r": RELAXED}),
    ], SPEAR_BACK, release=[.24])


# ---------------------------------------------------------------- on the move

def gait(name, seconds, speed, planted, lift, hips, bounce, lean, swing, arms):
    """Walking and running. The game moves the fighter at `speed`; feet on the ground go back just as fast.

    planted: the part of a cycle that each foot stands. Arms: (wrist forward, wrist back, elbow direction).
    """
    stride, count = speed * seconds * planted, 16

    def foot(phase):
        if phase < planted:
            part = phase / planted
            roll = -14 * max(0, 1 - part / .18) + 48 * max(0, (part - .55) / .45) ** 1.5
            return stride * (part - .5), 0, roll
        part = (phase - planted) / (1 - planted)
        # The foot leaves and meets the ground at the ground's own speed.
        away = speed * seconds * (1 - planted)
        a, b = part ** 2, part ** 3
        y = ((2 * b - 3 * a + 1) * stride / 2 + (b - 2 * a + part) * away
             - (3 * a - 2 * b) * stride / 2 + (b - a) * away)
        roll = 48 + 14 * math.sin(part * math.pi) - 62 * part ** 1.3
        return y, lift * math.sin(math.pi * part) ** 1.2, roll

    moments = []
    for i in range(count + 1):
        phase = i / count
        changes = {}
        for side, sign, shift in (("l", 1, 0), ("r", -1, .5)):
            y, height, roll = foot((phase + shift) % 1)
            changes["foot_" + side] = (.095 * sign, y, height)
            changes["sole_" + side] = (roll, 5 * sign)
            # An arm is back when the foot of its side is in front.
            forward = .5 - .5 * math.cos(2 * math.pi * (phase + shift) - .5)
            ahead, behind, _ = arms
            changes["hand_" + side] = tuple(
                (b + (a - b) * forward) * (sign if axis == 0 else 1) for axis, (a, b) in enumerate(zip(ahead, behind)))
        wave = 2 * math.pi * phase
        changes["hips"] = (.014 * math.sin(wave - .4), 0,
                           hips - bounce * math.cos(2 * wave - 4 * math.pi * planted * .5))
        changes["hips_turn"] = (lean * .5, -2 * math.sin(wave), -swing * math.cos(wave))
        changes["spine"] = (lean * .5, 0, swing * 1.9 * math.cos(wave - .25))
        changes["look"] = (lean * .25, 0, 0)
        moments.append((seconds * phase, changes))
    elbow = arms[2]
    start = dict(CARRYING, elbow_l=elbow, elbow_r=(-elbow[0], *elbow[1:]), knee_l=(.1, -1, 0),
                 knee_r=(-.1, -1, 0))
    return Clip(name, moments, start, loop=True, speed=speed, Footstep=[0.0, seconds / 2])


def moving():
    yield gait("walk", .72, 1.2, .58, .07, -.055, .016, 5, 7, ((.25, -.27, .80), (.28, .15, .74), (.6, 1, 0)))
    yield gait("run", .46, 3.5, .30, .16, -.075, .030, 15, 11, ((.22, -.34, 1.02), (.30, .16, .86), (.8, 1, -.3)))
    yield shuffle("turn_left", 1)
    yield shuffle("turn_right", -1)

def shuffle(name, sign):
    """Stepping round on the spot while the game turns the fighter: head first, then chest, then feet."""
    return Clip(name, [
        (0, {}),
        (.10, dict(look=(2, 0, 24 * sign), spine=(4, 0, 14 * sign), hips=(-.02 * sign, 0, -.045))),
        (.16, {"foot_" + "rl"[sign > 0]: (.14 * sign, -.04, .06), "sole_" + "rl"[sign > 0]: (16, 26 * sign)}),
        (.26, {"foot_" + "rl"[sign > 0]: (.15 * sign, -.02, 0), "sole_" + "rl"[sign > 0]: (0, 34 * sign),
               "hips": (.03 * sign, 0, -.055), "hips_turn": (0, 0, 12 * sign), "look": (2, 0, 26 * sign)}),
        (.36, {"foot_" + "lr"[sign > 0]: (-.13 * sign, .02, .06), "sole_" + "lr"[sign > 0]: (20, 0)}),
        (.50, {**{target: {**STAND, **ARMED}[target] for target in (
            "foot_l", "foot_r", "sole_l", "sole_r", "hips", "hips_turn", "spine", "look")}}),
    ], ARMED, loop=True, Footstep=[.26, .48])


JUMP_AIR = dict(
    hips=(0, 0, -.06), spine=(10, 0, 0), hips_turn=(6, 0, -6), look=(4, 0, 0), face=HOPE,
    foot_l=(.13, -.20, .16), foot_r=(-.13, .16, .10), sole_l=(10, 4), sole_r=(46, -8), knee_l=(.2, -1, 0),
    knee_r=(-.2, -1, 0),
    hand_l=(.42, -.16, 1.14), hand_r=(-.42, -.06, 1.18), elbow_l=(.6, .6, -.8), elbow_r=(-.6, .6, -.8), **CARRYING)


def jumping():
    """The game carries the fighter along the arc, so these stay on the spot."""
    yield Clip("jump_start", [
        (0, {}),
        (.09, dict(hips=(0, .02, -.15), spine=(22, 0, 0), hand_l=(.34, .18, .82), hand_r=(-.34, .18, .82),
                   look=(8, 0, 0))),
        (.19, dict(hips=(0, -.03, .02), spine=(-4, 0, 0), hand_l=(.36, -.28, 1.24), hand_r=(-.36, -.26, 1.26),
                   look=(-4, 0, 0),
                   foot_l=(.135, -.08, .01), foot_r=(-.145, .07, .01), sole_l=(44, 12), sole_r=(48, -22))),
        (.34, JUMP_AIR),
    ], ARMED, takeoff=[.19])
    yield Clip("jump_air", [
        (0, {}),
        (.25, changed(JUMP_AIR, hand_l=(.01, 0, .05), hand_r=(-.01, 0, -.04), foot_l=(0, .03, .02),
                      foot_r=(0, -.03, -.01))),
        (.5, {}),
    ], JUMP_AIR, loop=True)
    yield Clip("jump_land", [
        (0, dict(foot_l=(.14, -.12, 0), foot_r=(-.14, .10, 0), sole_l=(14, 8), sole_r=(22, -16), hips=(0, 0, -.05))),
        (.11, dict(hips=(0, .03, -.21), spine=(26, 0, 0), hips_turn=(4, 0, -4), hand_l=(.42, -.14, .78),
                   hand_r=(-.42, -.10, .78),
                   elbow_l=(.7, .8, 0), elbow_r=(-.7, .8, 0), sole_l=(0, 10), sole_r=(0, -20), look=(10, 0, 0),
                   face=AIMING)),
        (.26, dict(hips=(0, .01, -.10), spine=(12, 0, 0), look=(2, 0, 0))),
        (.50, {**STAND, **ARMED}),
    ], JUMP_AIR, land=[0.0])


# ---------------------------------------------------------------- blows and falls

FLAT_HANDS = dict(
    anchor_l=1, anchor_r=1, aimed_l=1, aimed_r=1, point_l=(0, -1, 0), point_r=(0, -1, 0), thumb_l=(-1, 0, 0),
    thumb_r=(1, 0, 0), curl_l=OPEN, curl_r=OPEN)
ON_BACK = dict(
    FLAT_HANDS, hips=(0, .10, -.565), hips_turn=(-88, 0, 0), spine=(-2, 0, 0), look=(-80, 0, 0), face=PAIN,
    hand_l=(.46, .45, .07), hand_r=(-.46, .45, .07), elbow_l=(.3, -1, .3), elbow_r=(-.3, -1, .3),
    foot_l=(.17, -.65, 0), foot_r=(-.19, -.62, 0), sole_l=(-60, 20), sole_r=(-60, -25), knee_l=(.5, 0, 1),
    knee_r=(-.5, 0, 1))
ON_BELLY = dict(
    FLAT_HANDS, hips=(0, -.05, -.555), hips_turn=(86, 0, 0), spine=(4, 0, 0), look=(70, 0, 20), face=PAIN,
    hand_l=(.42, -.62, .07), hand_r=(-.42, -.55, .07), elbow_l=(1, .2, .2), elbow_r=(-1, .2, .2),
    foot_l=(.16, .77, 0), foot_r=(-.18, .75, 0), sole_l=(75, 10), sole_r=(75, -10), knee_l=(.3, 0, -1),
    knee_r=(-.3, 0, -1))


def suffering():
    yield Clip("hit", [
        (0, {}),
        (.06, dict(hips=(0, .08, -.05), hips_turn=(-12, 0, 10), spine=(-18, 8, 20), look=(-20, 10, 16), face=PAIN,
                   hand_l=(.42, -.26, 1.0), hand_r=(-.40, -.30, .98), curl_l=FIST, curl_r=FIST,
                   foot_r=(-.15, .09, .03))),
        (.15, dict(foot_r=(-.16, .25, 0), hips=(0, .13, -.10), hips_turn=(-4, 0, 4), look=(-2, 6, 6))),
        (.24, dict(spine=(14, 4, 8), look=(10, 4, 4), hand_l=(.30, -.24, .90), hand_r=(-.28, -.28, .92),
                   face=PAIN)),
        (.36, dict(hips=(0, .10, -.08), face=DISMAY, foot_r=(-.16, .25, 0))),
        (.50, dict(foot_r=(-.15, .15, .05))),
        (.70, {**STAND, **ARMED}),
    ], ARMED)
    yield stunned()
    yield Clip("fall_back", [
        (0, {}),
        (.08, dict(hips=(0, .08, -.04), hips_turn=(-14, 0, 6), spine=(-20, 4, 10), look=(-24, 0, 8), face=SURPRISE,
                   hand_l=(.46, -.30, 1.10), hand_r=(-.46, -.26, 1.12), curl_l=OPEN, curl_r=OPEN)),
        (.26, dict(hips=(0, .24, -.12), hips_turn=(-34, 0, 0), spine=(8, 0, 0), look=(-10, 0, 0), sole_l=(-24, 10),
                   sole_r=(-20, -20), hand_l=(.52, -.10, 1.25), hand_r=(-.52, -.10, 1.25))),
        (.50, dict(hips=(0, .22, -.53), hips_turn=(-62, 0, 0), spine=(14, 0, 0), look=(-30, 0, 0),
                   foot_l=(.17, -.30, .08),
                   foot_r=(-.18, -.24, .14), sole_l=(-50, 15), sole_r=(-50, -22), hand_l=(.50, .30, .40),
                   hand_r=(-.50, .34, .40),
                   anchor_l=.8, anchor_r=.8, knee_l=(.4, -.4, 1), knee_r=(-.4, -.4, 1), face=PAIN)),
        (.64, {**STAND, **ON_BACK, "foot_l": (.17, -.58, .16), "foot_r": (-.19, -.54, .22), "hips": (0, .12, -.575)}),
        (.76, dict(look=(-66, 0, 0), hips=(0, .11, -.555))),
        (.92, {**ON_BACK}),
        (1.1, {}),
    ], ARMED, land=[.64])
    yield Clip("fall_front", [
        (0, {}),
        (.10, dict(hips=(0, -.04, -.10), hips_turn=(14, 0, -6), spine=(26, 0, -6), look=(26, 0, -6), face=SURPRISE,
                   hand_l=(.36, -.26, .86), hand_r=(-.36, -.30, .84), curl_l=OPEN, curl_r=OPEN)),
        (.30, dict(hips=(0, -.18, -.30), hips_turn=(40, 0, 0), spine=(16, 0, 0), look=(10, 0, 8), knee_l=(.3, -1, -.3),
                   knee_r=(-.3, -1, -.3),
                   sole_l=(40, 10), sole_r=(46, -14), hand_l=(.34, -.60, .42), hand_r=(-.34, -.62, .40), anchor_l=1,
                   anchor_r=1, elbow_l=(1, .2, .4), elbow_r=(-1, .2, .4))),
        (.48, {**STAND, **ON_BELLY, "hips": (0, -.07, -.50), "hips_turn": (76, 0, 0), "look": (40, 0, 12), "face": PAIN,
               "foot_l": (.16, .68, .10), "foot_r": (-.18, .64, .18)}),
        (.60, dict(hips=(0, -.05, -.565), hips_turn=(87, 0, 0), look=(74, 0, 20))),
        (.74, {**ON_BELLY}),
        (1.0, {}),
    ], ARMED, land=[.48])
    yield Clip("getup_back", [
        (0, {}),
        (.30, dict(face=DISMAY, look=(-50, 0, 0), foot_l=(.16, -.42, 0), foot_r=(-.17, -.40, 0), sole_l=(0, 10),
                   sole_r=(0, -20), hand_l=(.34, .34, .08), hand_r=(-.34, .34, .08))),
        (.62, dict(hips=(0, .10, -.55), hips_turn=(-30, 0, 0), spine=(28, 0, 0), look=(0, 0, 0), hand_l=(.30, .42, .08),
                   hand_r=(-.30, .42, .08), elbow_l=(.4, 1, .2), elbow_r=(-.4, 1, .2), foot_l=(.16, -.22, 0),
                   foot_r=(-.17, -.20, 0), aimed_l=1, aimed_r=1, anchor_l=1, anchor_r=1)),
        (.95, dict(hips=(0, .02, -.38), hips_turn=(28, 0, 0), spine=(34, 0, 0), look=(8, 0, 0), hand_l=(.30, -.25, .36),
                   hand_r=(-.30, -.25, .36), foot_l=(.15, -.08, 0), foot_r=(-.15, .02, 0), knee_l=(.3, -1, 0),
                   knee_r=(-.3, -1, 0), aimed_l=0, aimed_r=0, anchor_l=.5, anchor_r=.5)),
        (1.5, {**STAND, **ARMED}),
    ], ON_BACK)
    yield Clip("getup_belly", [
        (0, {}),
        (.30, dict(face=DISMAY, look=(40, 0, 0), hand_l=(.27, -.52, .08), hand_r=(-.27, -.52, .08),
                   elbow_l=(.8, .6, .6), elbow_r=(-.8, .6, .6))),
        (.60, dict(hips=(0, .02, -.33), hips_turn=(70, 0, 0), spine=(-6, 0, 0), look=(20, 0, 0),
                   hand_l=(.24, -.50, .10),
                   hand_r=(-.24, -.50, .10), aimed_l=1, aimed_r=1, anchor_l=1, anchor_r=1, foot_l=(.14, .50, 0),
                   foot_r=(-.14, .52, 0), sole_l=(60, 5), sole_r=(60, -5),
                   knee_l=(.2, -1, -.4), knee_r=(-.2, -1, -.4))),
        (.92, dict(hips=(0, 0, -.34), hips_turn=(36, 0, 0), spine=(26, 0, 0), look=(6, 0, 0), hand_l=(.24, -.30, .44),
                   hand_r=(-.24, -.34, .30), foot_l=(.14, -.14, 0), foot_r=(-.14, .36, 0), sole_l=(0, 5),
                   sole_r=(45, -5), aimed_l=0, aimed_r=0, anchor_l=.6, anchor_r=.6)),
        (1.5, {**STAND, **ARMED}),
    ], ON_BELLY)


def stunned():
    """Head, chest and hips circle, each a little behind the other."""
    def circle(angle):
        return dict(
            hips=(.05 * math.cos(angle), .04 * math.sin(angle), -.07),
            spine=(12 + 8 * math.sin(angle - .4), 8 * math.cos(angle - .4), 0),
            look=(14 + 14 * math.sin(angle - .9), 16 * math.cos(angle - .9), 8 * math.sin(angle)),
            hand_l=(.31 + .04 * math.cos(angle - .9), -.14 + .07 * math.sin(angle - .9), .78),
            hand_r=(-.31 + .04 * math.cos(angle - .9), -.14 + .07 * math.sin(angle - .9), .78))
    return Clip(
        "stunned", [(i * .3, circle(i * math.pi / 4)) for i in range(9)],
        dict(CARRYING, face=DAZE, foot_l=(.17, -.04, 0), foot_r=(-.17, .04, 0)), loop=True)


# ---------------------------------------------------------------- showing feelings

def feeling():
    low = dict(hips=(0, 0, -.09), hand_r=(-.30, -.24, 1.06), hand_l=(.30, -.24, 1.06), spine=(10, 0, 0), look=(4, 0, 0),
               face=JOY, **CARRYING)
    planted = dict(foot_l=STAND["foot_l"], foot_r=STAND["foot_r"], sole_l=STAND["sole_l"], sole_r=STAND["sole_r"])
    yield Clip("victory", [
        (0, low),
        (.26, dict(hips=(0, 0, .13), foot_l=(.14, -.05, .09), foot_r=(-.14, .06, .09), sole_l=(35, 12),
                   sole_r=(35, -22),
                   hand_r=(-.47, -.10, 1.60), hand_l=(.47, -.10, 1.60), elbow_l=(1, .3, 0), elbow_r=(-1, .3, 0),
                   spine=(-10, 0, 0), look=(-16, 0, 0), face=LAUGHTER)),
        (.42, {**planted, "hips": (0, 0, -.03)}),
        (.52, dict(hips=(0, 0, -.08), hand_r=(-.44, -.12, 1.52), hand_l=(.44, -.12, 1.52))),
        (.9, {}),
    ], loop=True)
    sad = dict(  # the head hardly bowed: whatever is worn before the eyes would cover the mouth
        CARRYING, hips=(0, .01, -.06), hips_turn=(4, 0, -4), spine=(26, 0, 0), look=(8, 0, 0), face=DISMAY,
        hand_l=(.28, -.09, .76), hand_r=(-.28, -.07, .76), sole_l=(0, -4), sole_r=(0, 0))
    yield Clip("defeat", [
        (0, {}),
        (.6, dict(look=(8, 4, 14))), (1.1, dict(look=(9, -4, -12))), (1.6, dict(look=(8, 2, 8))),
        (2.0, dict(look=(7, 0, 0), spine=(22, 0, 0), hips=(0, .01, -.05))),
        (2.4, dict(spine=(30, 0, 0), hips=(0, .01, -.075), look=(11, 0, 0), shut=0)), (2.5, dict(shut=1)),
        (2.9, dict(shut=1)), (3.05, dict(shut=0)), (3.4, {}),
    ], sad, loop=True)
    yield Clip("hand_raise", [
        (0, {}),
        (.14, dict(hips=(0, 0, -.05), hand_r=(-.32, -.12, .74), spine=(6, 0, -4))),
        (.38, dict(hips=(-.02, 0, -.02), spine=(-3, 5, -4), hand_r=(-.42, -.14, 1.52), elbow_r=(-1, .2, -.6), aimed_r=1,
                   point_r=(-.1, -.1, 1), thumb_r=(1, -.4, 0), curl_r=OPEN, look=(-6, 4, 0), face=JOY)),
        (.52, dict(hand_r=(-.50, -.14, 1.50), point_r=(-.45, -.1, 1))),
        (.68, dict(hand_r=(-.38, -.14, 1.54), point_r=(.25, -.1, 1))),
        (.84, dict(hand_r=(-.50, -.14, 1.50), point_r=(-.45, -.1, 1))),
        (1.0, dict(hand_r=(-.38, -.14, 1.54), point_r=(.25, -.1, 1))),
        (1.14, dict(hand_r=(-.47, -.14, 1.50), point_r=(-.3, -.1, 1), spine=(-3, 5, -4), look=(-6, 4, 0),
                    hips=(-.02, 0, -.02), face=JOY)),
        (1.6, {**STAND, **IDLE}),
    ], IDLE)
    crouch = dict(  # either hand holds a weapon upright beside the knees
        CARRYING, hips=(0, .05, -.27), hips_turn=(14, 0, -8), spine=(16, 0, 6), look=(-4, 0, 0), foot_l=(.17, -.14, 0),
        foot_r=(-.16, .14, 0), sole_l=(0, 14), sole_r=(30, -18), anchor_l=1, anchor_r=1,
        hand_l=(.39, -.22, .67), point_l=(.30, -1, -.35), thumb_l=(.22, -.25, 1), elbow_l=(.7, 1, -.7),
        hand_r=(-.33, -.22, .68), elbow_r=(-.7, 1, -.7))
    yield Clip("crouch", timeline(breathing(crouch, 2.6), blink(1.4)), crouch, loop=True)

def lobby():
    """The hero of the front page: waits with some life, and answers when tapped."""
    yield Clip("lobby_idle", timeline(
        [(t, changes) for t, changes in breathing(IDLE, 3)], [(t + 3, changes) for t, changes in breathing(IDLE, 3)],
        blink(1.1), blink(4.3), [
            (1.5, dict(look=(0, 0, 0))), (1.9, dict(look=(-3, 3, 26), face=HOPE)),
            (2.6, dict(look=(-2, 3, 24), face=SMILE)),
            (3.0, dict(look=(4, 0, -6), hand_r=(-.26, -.12, .73))),
            # Looks at the glove and pulls it tight.
            (3.5, dict(face=CALM, look=(24, 0, -8), spine=(7, 0, 0), hand_r=(-.10, -.34, .90), hand_l=(.13, -.33, .90),
                       aimed_r=.8, aimed_l=.5,
                       point_r=(1, -.5, .1), thumb_r=(0, .2, 1), point_l=(-.8, -.7, .3), thumb_l=(0, .3, 1),
                       curl_r=FIST)),
            (3.8, dict(hand_l=(.10, -.34, .92), hand_r=(-.12, -.33, .89), curl_l=FIST)),
            (4.0, dict(hand_l=(.15, -.32, .90), hand_r=(-.09, -.33, .91))),
            (4.2, dict(face=CALM, hand_l=(.11, -.34, .92), look=(24, 0, -8), spine=(7, 0, 0), aimed_r=.8, aimed_l=.5)),
            (4.9, {target: {**STAND, **IDLE}[target] for target in (
                "look", "spine", "hand_l", "hand_r", "aimed_l", "aimed_r", "curl_l", "curl_r")}),
            (5.2, dict(face=SMILE)),
        ]), {**IDLE, "face": SMILE}, loop=True)

    shake = [(.50 + i * .11, dict(
        spine=(-14 + 5 * (i % 2), 0, 0), hand_l=(.20, -.27, .88 + .02 * (i % 2)),
        hand_r=(-.19, -.27, .87 + .02 * (i % 2)), look=(-16 + 6 * (i % 2), 5, 0))) for i in range(8)]
    yield Clip("tap_laugh", timeline([
        (0, {}), (.16, dict(spine=(12, 0, 0), look=(10, 0, 0), hips=(0, 0, -.07))),
        (.38, dict(hips=(0, -.02, -.04), face=LAUGHTER, elbow_l=(1, .4, 0), elbow_r=(-1, .4, 0)))], shake, [
        (1.38, dict(face=LAUGHTER, hips=(0, -.02, -.05), elbow_l=(1, .4, 0), elbow_r=(-1, .4, 0))),
        (1.8, {**STAND, **IDLE})]), IDLE)

    def spun(angle, height):
        """The whole fighter turned round by an angle, with the feet together in the air."""
        turn = math.radians(angle)
        def around(x, y):
            return x * math.cos(turn) - y * math.sin(turn), x * math.sin(turn) + y * math.cos(turn)
        return dict(
            hips=(0, 0, height), hips_turn=(0, 0, angle), look=(0, 0, angle + 10), spine=(2, 0, 8),
            foot_l=(*around(.07, -.02), height + .03), foot_r=(*around(-.07, .05), height + .05),
            sole_l=(30, angle + 4), sole_r=(44, angle - 8), knee_l=(*around(.1, -1), 0), knee_r=(*around(-.1, -1), 0),
            hand_l=(.10, -.24, .98), hand_r=(-.10, -.25, .93), curl_l=FIST, curl_r=FIST)
    yield Clip("tap_spin", [
        (0, {}), (.22, dict(hips=(0, 0, -.20), hips_turn=(0, 0, -26), spine=(12, 0, -24), look=(4, 0, -14),
                            hand_l=(.34, -.24, .86), hand_r=(-.38, .10, .86))),
        *[(.34 + .075 * i, spun(60 * i + 20, .25 * math.sin(math.pi * (i + .6) / 6.4))) for i in range(6)],
        (.84, {**spun(360, 0), "foot_l": (.15, -.08, 0), "foot_r": (-.15, .08, 0), "sole_l": (0, 370),
               "sole_r": (0, 340), "hips": (0, 0, -.08)}),
        (.95, dict(hips=(0, .02, -.18), hips_turn=(6, 0, 360), spine=(20, 0, 0), look=(0, 0, 360),
                   hand_l=(.40, -.16, .90), hand_r=(-.40, -.14, .90))),
        (1.15, dict(hips=(0, 0, -.02), spine=(-6, 0, 0), hand_l=(.52, -.10, 1.24), hand_r=(-.52, -.10, 1.24),
                    curl_l=OPEN, curl_r=OPEN, face=JOY)),
        (1.45, dict(hand_l=(.50, -.10, 1.20), hand_r=(-.50, -.10, 1.20), spine=(-4, 0, 0), look=(-4, 0, 360),
                    hips_turn=(0, 0, 360), face=JOY)),
        (1.9, {**STAND, **IDLE, "hips_turn": (0, -1.5, 354), "look": (0, 0, 360), "sole_l": (0, 372),
               "sole_r": (0, 338)}),
    ], IDLE)

    def beat(i):
        side = 1 if i % 2 else -1
        return [
            (.24 * i, dict(hips=(.055 * side, 0, -.06), hips_turn=(0, -5 * side, -10 * side),
                           spine=(4, 8 * side, 14 * side), look=(0, -5 * side, 4 * side),
                           hand_l=(.30, -.30, 1.00 + .10 * side), hand_r=(-.30, -.30, 1.00 - .10 * side),
                           sole_l=(22 if side < 0 else 0, 12), sole_r=(22 if side > 0 else 0, -20))),
            (.24 * i + .12, dict(hips=(.02 * side, 0, -.015)))]
    moments = [moment for i in range(1, 9) for moment in beat(i)]
    yield Clip("tap_dance", [(0, {}), *moments, (2.5, {**STAND, **IDLE})], {
        **IDLE, "face": JOY, "curl_l": FIST, "curl_r": FIST, "elbow_l": (1, .5, -.2), "elbow_r": (-1, .5, -.2),
        "foot_l": (.16, -.04, 0), "foot_r": (-.16, .04, 0)})


# ---------------------------------------------------------------- faces

def faces():
    """Feelings by themselves, to be laid over any movement: the game takes only the joints of the face from them."""
    for name, expression in FEELINGS.items():
        blinks = () if expression in (PAIN, LAUGHTER) else blink(2.1)
        yield Clip("face_" + name, [(0, {}), *blinks, (2.6, {})], dict(face=expression), loop=True)


# ---------------------------------------------------------------- build

CLIPS = [*standing(), *archery(), *axe_fighting(), *spear_fighting(), *moving(), *jumping(), *suffering(), *feeling(),
         *lobby(), *faces()]


def build():
    kit.empty_scene()
    rig = skeleton.build()
    for clip in CLIPS:
        posing.record(rig, clip)
    rig.animation_data_create()
    kit.export(
        "models/clips.glb", [rig], export_animations=True, export_frame_range=False, export_anim_single_armature=True,
        export_optimize_animation_size=True)
    kit.write_json("models/clips.json", {clip.name: clip.facts() for clip in CLIPS})


if __name__ == "__main__":
    build()
