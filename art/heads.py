"""Faces: four different people on the same skull."""
import math

from mathutils import Vector

from body import skull
from kit import Surface, ball, join, tube
from skeleton import HEAD_BASE, LID_DEPTH

EYES = .205  # height above the underside of the head

MOUTHS = {
    "smile": ((-.046, .096), (-.024, .081), (.002, .076), (.032, .083), (.062, .106)),
    "firm": ((-.042, .083), (-.01, .087), (.02, .088), (.05, .094)),
}


def head(name, brow=0.0, brow_thick=.019, mouth="smile", lash=0):
    """Brow: positive is friendly, negative fierce. Lash: how far the outer lashes stand out."""
    bare = skull()
    face = Surface(bare, HEAD_BASE)
    neck = tube(
        [(0, .012, 1.13), (0, .008, 1.20), (0, 0, 1.27)], [.074, .068, .072], "skin",
        [{"upper_chest": .4, "neck": .6}, "neck", "head"], 8, up=(0, 1, 0))
    parts = [bare, neck]
    for side, sign in ((".L", 1), (".R", -1)):
        parts += eye(face, side, sign, lash) + eyelid(face, side, sign)
        x, top = .086 * sign, EYES
        parts.append(face.line(
            [(x - .054 * sign, top + .080 + brow), (x - .012 * sign, top + .100 + brow * .4),
             (x + .034 * sign, top + .102), (x + .072 * sign, top + .078)],
            [(.014, .012), (brow_thick, .015), (brow_thick * .9, .014), (.007, .008)], "hair", "brow" + side, .010))
        parts += ear(sign)
    tip, _ = face.at(0, .150)
    parts.append(ball(tip + Vector((0, -.012, 0)), (.028, .034, .025), "skin", "head", subdivisions=3))
    line = MOUTHS[mouth]
    parts.append(face.line(line, [.005] + [.009] * (len(line) - 2) + [.005], "ink", out=.001))
    return join(name, parts)


def eye(face, side, sign, lash):
    """White, iris, pupil and two glints as flat lenses, and the line of the lashes."""
    bone, x, y = "eye" + side, .086 * sign, EYES

    def lens(dx, dy, rx, ry, thick, slot, out=0.0, tilt=0.0, subdivisions=3):
        return face.pad(x * .95 + dx, y + dy, rx, ry, thick, slot, bone, out, tilt, subdivisions)

    return [
        face.pad(x, y, .050, .058, .016, "white", bone, tilt=-.10 * sign, subdivisions=3),
        lens(0, .006, .038, .050, .012, "iris", .0085),
        lens(0, .009, .024, .034, .010, "ink", .0150),
        lens(.013, .026, .011, .013, .006, "white", .0235, subdivisions=2),
        lens(-.011, -.014, .006, .007, .005, "white", .0225, subdivisions=2),
        face.line(
            [(x - .053 * sign, y + .022), (x - .027 * sign, y + .047), (x + .018 * sign, y + .053),
             (x + (.057 + lash) * sign, y + .026 + lash)], [.006, .013, .015, .006], "ink", bone, .011)]


def eyelid(face, side, sign):
    """The closed eye, which waits inside the head."""
    bone, x, y = "lid" + side, .086 * sign, EYES
    return [
        face.pad(x, y, .054, .060, .018, "skin", bone, -LID_DEPTH, -.10 * sign, 3),
        face.line(
            [(x - .052 * sign, y + .004), (x - .024 * sign, y - .020), (x + .014 * sign, y - .024),
             (x + .055 * sign, y + .004)], [.006, .011, .012, .006], "ink", bone, .014 - LID_DEPTH)]


def ear(sign):
    turn = (0, 0, .25 * sign)
    return [
        ball((.226 * sign, .018, HEAD_BASE + .175), (.026, .044, .060), "skin", "head", turn, 3),
        ball((.243 * sign, .006, HEAD_BASE + .178), (.014, .024, .036), "blush", "head", turn)]


def complexion(point, normal):
    """Soft colour for the bake: cheeks and the tip of the nose."""
    cheek = max(0, 1 - math.hypot((abs(point.x) - .135) / .062, (point.z - HEAD_BASE - .118) / .045))
    nose = max(0, 1 - (point - Vector((0, -.245, HEAD_BASE + .150))).length / .04)
    red = cheek * (point.y < -.05) + .6 * nose
    return 1, 1 - .32 * red, 1 - .34 * red
