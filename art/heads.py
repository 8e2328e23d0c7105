"""Faces: four different people on the same skull, so that every hair and hat fits everybody."""
import math

from mathutils import Vector

from body import skull
from hairs import shell
from kit import Surface, ball, tube
from skeleton import HEAD_BASE, LID_DEPTH

EYES = .205  # height above the underside of the head

MOUTHS = {
    "smile": ((-.046, .096), (-.024, .081), (.002, .076), (.032, .083), (.062, .106)),
    "firm": ((-.042, .083), (-.01, .087), (.02, .088), (.05, .094)),
    "gentle": ((-.048, .097), (-.022, .085), (.022, .085), (.048, .097)),
}


def bold():
    """A young man who has never missed, he says."""
    face = Face(brow=-.006)
    return face.parts


def bright():
    """A young woman with freckles and a wide grin."""
    face = Face(brow=.006, brow_thick=.013, mouth="grin", lashes=.014, eye=(1.04, 1.04), nose=.85)
    for x, z in ((.105, .142), (.128, .150), (.150, .138), (.120, .128), (.143, .122)):
        for sign in (1, -1):
            face.add(face.surface.pad(x * sign, z, .0062, .0062, .002, "blush", subdivisions=1))
    return face.parts


def wise():
    """An old hand with a full beard and heavy brows."""
    face = Face(brow=.002, brow_thick=.027, brow_out=.016, mouth="firm", eye=(.90, .86), nose=1.30)
    face.add(shell(((0, .066), (.22, .064), (.42, .105), (.75, .118), (1.05, .150), (1.30, .215), (1.5, .19), (1.8, .0),
                    (math.pi, -.1)), .034, sign=-1))
    for sign in (1, -1):
        face.add(face.surface.line(
            [(.004 * sign, .118), (.038 * sign, .116), (.078 * sign, .098), (.100 * sign, .070)],
            [(.012, .014), (.022, .020), (.019, .018), (.005, .006)], "hair", out=.006))
        face.line([(.128 * sign, .232), (.150 * sign, .240), (.168 * sign, .256)], .0042)
        face.line([(.128 * sign, .212), (.150 * sign, .210), (.170 * sign, .214)], .0042)
    face.line([(-.05, .345), (0, .350), (.05, .345)], .0045)
    return face.parts


def calm():
    """A woman in the middle of life: laughter lines, narrow eyes, gold in her ears."""
    face = Face(brow=.004, brow_thick=.015, mouth="gentle", lashes=.010, eye=(1.06, .84), eye_tilt=.12, nose=1.08)
    for sign in (1, -1):
        face.line([(.062 * sign, .142), (.082 * sign, .122), (.086 * sign, .098)], .0040)
        face.add(ball((.236 * sign, -.006, HEAD_BASE + .108), (.014, .014, .018), "gold", "head"))
    face.add(face.surface.line([(-.034, .089), (0, .082), (.034, .089)], [.004, .009, .004], "blush", out=-.001))
    return face.parts


class Face:
    """Brow: positive is friendly, negative fierce. Eye: width and height against the usual ones."""

    def __init__(self, brow=0.0, brow_thick=.019, brow_out=.010, mouth="smile", lashes=0.0, eye=(1, 1), eye_tilt=0.0,
                 nose=1.0):
        bare = skull()
        self.surface = Surface(bare, HEAD_BASE)
        self.parts = [bare, tube(
            [(0, .012, 1.13), (0, .008, 1.20), (0, 0, 1.27)], [.074, .068, .072], "skin",
            [{"upper_chest": .4, "neck": .6}, "neck", "head"], 8, up=(0, 1, 0))]
        for side, sign in ((".L", 1), (".R", -1)):
            self._eye(side, sign, lashes, eye, eye_tilt)
            self._eyelid(side, sign, eye)
            self._brow(side, sign, brow, brow_thick, brow_out)
            self._ear(sign)
        tip, _ = self.surface.at(0, .150)
        self.add(ball(
            tip + Vector((0, -.012 * nose, 0)), (.028 * nose, .034 * nose, .025 * nose), "skin", "head",
            subdivisions=3))
        self._mouth(mouth)

    def add(self, *parts):
        self.parts += parts

    def line(self, places, radius):
        """A fold of the skin."""
        self.add(self.surface.line(places, [radius * .4] + [radius] * (len(places) - 2) + [radius * .4], "blush",
                                   out=0))

    def _eye(self, side, sign, lashes, size, tilt):
        """White, iris, pupil and two glints as flat lenses, and the line of the lashes."""
        bone, x, y = "eye" + side, .086 * sign, EYES
        wide, high = size

        def lens(dx, dy, rx, ry, thick, slot, out, subdivisions=3):
            return self.surface.pad(
                x * .95 + dx, y + dy, rx * min(wide, high + .1), ry * high, thick, slot, bone, out, 0, subdivisions)

        self.add(
            self.surface.pad(x, y, .050 * wide, .058 * high, .016, "white", bone, tilt=-.10 * sign, subdivisions=3),
            lens(0, .006, .038, .050, .012, "iris", .0085),
            lens(0, .009, .024, .034, .010, "ink", .0150),
            lens(.013, .026 * high, .011, .013, .006, "white", .0235, 2),
            lens(-.011, -.014 * high, .006, .007, .005, "white", .0225, 2),
            self.surface.line(
                [(x - .053 * wide * sign, y + (.022 - tilt * .06) * high), (x - .027 * wide * sign, y + .047 * high),
                 (x + .018 * wide * sign, y + (.053 + tilt * .02) * high),
                 (x + (.057 * wide + lashes) * sign, y + (.026 + tilt * .12) * high + lashes)],
                [.006, .013, .015, .006], "ink", bone, .011))

    def _eyelid(self, side, sign, size):
        """The closed eye, which waits inside the head."""
        bone, x, y = "lid" + side, .086 * sign, EYES
        wide, high = size
        self.add(
            self.surface.pad(x, y, .054 * wide, .060 * high, .018, "skin", bone, -LID_DEPTH, -.10 * sign, 3),
            self.surface.line(
                [(x - .052 * wide * sign, y + .004), (x - .024 * sign, y - .020), (x + .014 * sign, y - .024),
                 (x + .055 * wide * sign, y + .004)], [.006, .011, .012, .006], "ink", bone, .014 - LID_DEPTH))

    def _brow(self, side, sign, lift, thick, out):
        x, y = .086 * sign, EYES
        self.add(self.surface.line(
            [(x - .054 * sign, y + .080 + lift), (x - .012 * sign, y + .100 + lift * .4), (x + .034 * sign, y + .102),
             (x + .072 * sign, y + .078)],
            [(thick * .74, .012), (thick, .015), (thick * .9, .014), (thick * .37, .008)], "hair", "brow" + side, out))

    def _ear(self, sign):
        turn = (0, 0, .25 * sign)
        self.add(
            ball((.226 * sign, .018, HEAD_BASE + .175), (.026, .044, .060), "skin", "head", turn, 3),
            ball((.243 * sign, .006, HEAD_BASE + .178), (.014, .024, .036), "blush", "head", turn))

    def _mouth(self, kind):
        if kind == "grin":
            upper = [(-.052, .104), (-.026, .092), (.004, .088), (.034, .093), (.060, .108)]
            self.add(
                self.surface.pad(.003, .086, .046, .021, .006, "ink", out=-.001, subdivisions=3),
                self.surface.pad(.003, .0935, .036, .0095, .005, "white", out=.002, subdivisions=2),
                self.surface.line(upper, [.005, .008, .008, .008, .005], "ink", out=.004))
            return
        line = MOUTHS[kind]
        self.add(self.surface.line(line, [.005] + [.009] * (len(line) - 2) + [.005], "ink", out=.001))


def complexion(point, normal):
    """Soft colour for the bake: cheeks and the tip of the nose."""
    cheek = max(0, 1 - math.hypot((abs(point.x) - .135) / .062, (point.z - HEAD_BASE - .118) / .045))
    nose = max(0, 1 - (point - Vector((0, -.245, HEAD_BASE + .150))).length / .04)
    red = cheek * (point.y < -.05) + .6 * nose
    return 1, 1 - .32 * red, 1 - .34 * red
