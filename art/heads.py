"""Faces: different people on the same skull, so that every hair and hat fits everybody."""
import math

from mathutils import Quaternion, Vector

from body import skull
from expressions import CHEEK_WAY, LID_WAY, LIP_LOW, LIP_TOP, MOUTH, TEETH
from hairs import shell
from kit import Surface, ball, sheet, tube
from skeleton import HEAD_BASE

EYES = .205  # height above the underside of the head

# Half width, and how much higher the corners are than other people's: left, right.
MOUTHS = {
    "smile": (.052, .008, .001), "firm": (.048, -.002, -.003), "gentle": (.048, .003, .003), "grin": (.054, .006, .006)}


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
    face = Face(brow=.002, brow_thick=.027, brow_out=.016, mouth="firm", eye=(.90, .86), nose=1.30, beard=.013)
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
    face.add(face.surface.line([(-.034, .058), (0, .046), (.034, .058)], [.004, .008, .004], "blush", "lip_low", -.002))
    return face.parts


def young():
    """A child with huge eyes and a button nose."""
    face = Face(brow=.014, brow_thick=.012, mouth="gentle", lashes=.004, eye=(1.12, 1.13), nose=.72)
    for x, z in ((.118, .132), (.142, .140), (.132, .120)):
        for sign in (1, -1):
            face.add(face.surface.pad(x * sign, z, .0058, .0058, .002, "blush", subdivisions=1))
    return face.parts


def elder():
    """Somebody who has laughed a great deal in seventy years."""
    face = Face(brow=.004, brow_thick=.012, brow_out=.008, mouth="gentle", eye=(.96, .82), eye_tilt=-.10, nose=1.16)
    for sign in (1, -1):
        face.line([(.060 * sign, .146), (.086 * sign, .122), (.090 * sign, .094)], .0046)
        face.line([(.055 * sign, .138), (.088 * sign, .132), (.118 * sign, .142)], .0038)
        for end in (.254, .232, .210):
            face.line([(.146 * sign, .228), (.160 * sign, (.228 + end) / 2 + .002), (.176 * sign, end)], .0038)
    for height in (.345, .368):
        face.line([(-.062, height - .004), (0, height + .002), (.062, height - .004)], .0042)
    return face.parts


def lean():
    """A man with a trimmed moustache and a tuft on his chin."""
    face = Face(brow=-.001, brow_thick=.020, mouth="firm", eye=(.98, .88), nose=1.14)
    for sign in (1, -1):
        face.add(face.surface.line(
            [(.003 * sign, .117), (.030 * sign, .116), (.058 * sign, .103), (.070 * sign, .086)],
            [(.008, .008), (.012, .011), (.009, .009), (.003, .004)], "hair", out=.004))
        face.line([(.064 * sign, .140), (.084 * sign, .122), (.090 * sign, .104)], .0040)
    face.add(face.surface.line(
        [(0, .038), (0, .022), (0, .006)], [(.018, .008), (.024, .014), (.006, .005)], "hair", out=.004))
    return face.parts


class Face:
    """Brow: positive is friendly, negative fierce. Eye: width and height against the usual ones."""

    def __init__(self, brow=0.0, brow_thick=.019, brow_out=.010, mouth="smile", lashes=0.0, eye=(1, 1), eye_tilt=0.0,
                 nose=1.0, beard=0.0):
        bare = skull()
        self.surface = Surface(bare, HEAD_BASE)
        self.parts = [bare, tube(
            [(0, .012, 1.13), (0, .008, 1.20), (0, 0, 1.27)], [.074, .068, .072], "skin",
            [{"upper_chest": .4, "neck": .6}, "neck", "head"], 8, up=(0, 1, 0))]
        for side, sign in ((".L", 1), (".R", -1)):
            self._eye(side, sign, eye)
            self._lids(side, sign, lashes, eye, eye_tilt)
            self._brow(side, sign, brow, brow_thick, brow_out)
            self._ear(sign)
        tip, _ = self.surface.at(0, .150)
        self.add(ball(
            tip + Vector((0, -.012 * nose, 0)), (.028 * nose, .034 * nose, .025 * nose), "skin", "head",
            subdivisions=3))
        self._mouth(mouth, beard)

    def add(self, *parts):
        self.parts += parts

    def line(self, places, radius):
        """A fold of the skin."""
        self.add(self.surface.line(places, [radius * .4] + [radius] * (len(places) - 2) + [radius * .4], "blush",
                                   out=0))

    def _eye(self, side, sign, size):
        """White, iris, pupil and two glints as flat lenses: lids pass over them."""
        bone, x, y = "eye" + side, .086 * sign, EYES
        wide, high = size

        def lens(dx, dy, rx, ry, thick, slot, out, subdivisions=3):
            return self.surface.pad(
                x * .95 + dx, y + dy, rx * min(wide, high + .1), ry * high, thick, slot, bone, out, 0, subdivisions)

        self.add(
            self.surface.pad(x, y, .050 * wide, .058 * high, .016, "white", "face", -.004, -.10 * sign, 3),
            lens(0, .004, .037, .047, .008, "iris", .0055),
            lens(0, .007, .024, .033, .004, "ink", .0118),
            lens(.013, .024 * high, .011, .013, .003, "white", .0140, 2),
            lens(-.011, -.014 * high, .006, .007, .003, "white", .0135, 2))

    def _lids(self, side, sign, lashes, size, tilt):
        """Both lids, drawn over the eye like blinds that hang on its rim. The upper one ends in the line of lashes."""
        point, normal = self.surface.at(.086 * sign, EYES)
        turn = normal.to_track_quat("Z", "Y") @ Quaternion((0, 0, 1), -.10 * sign)
        across, up = turn @ Vector((sign, 0, 0)), turn @ Vector((0, 1, 0))  # outwards, and up the face
        wide, high = .0555 * size[0], .0625 * size[1]

        def place(u, height, out):
            return point + across * wide * u + up * (height + tilt * .05 * u) + normal * out

        def blind(bone, way, top, bottom, profile):
            """Rows from the rim, where the skin holds it, to the edge, which goes all the way with its joint."""
            rows = []
            for part, out in profile:
                row = []
                for i in range(9):
                    u = math.sin(math.pi * (i - 4) / 8)  # closer together at the corners, where the rim is steep
                    rim = math.sqrt(max(0, 1 - u * u))
                    share = part * rim * high * (top - bottom) / way
                    row.append((place(u, high * rim * (top + (bottom - top) * part), out * rim ** .6 - .002),
                                {bone: share, "face": 1 - share}))
                rows.append(row)
            return rows

        lid = blind(
            "lid" + side, LID_WAY, 1.06, -.98, ((0, .004), (.11, .024), (.45, .029), (.8, .026), (1, .021), (1, .004)))
        cheek = blind(
            "cheek" + side, -CHEEK_WAY, -1.06, -.24, ((0, -.002), (.3, .014), (.65, .021), (1, .022), (1, .004)))
        self.add(sheet(lid, "skin", normal), sheet(cheek, "skin", normal))
        edge = lid[-2]
        outer = place(1 + lashes / wide, lashes * .9 + .002, .010)
        self.add(tube(
            [p + normal * .002 for p, _ in edge] + [outer],
            [.003, .007, .010, .012, .0125, .0125, .012, .010, .007, .003], "ink",
            [weights for _, weights in edge] + ["face"], 6, 1, up=normal))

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

    def _mouth(self, kind, beard):
        """An open mouth with teeth and a tongue. Closed, all of it disappears behind the line of the lips. It lies
        before a beard that is this thick."""
        half, *corners = MOUTHS[kind]

        def row(part, joint, out, shift=0, reach=1.0):
            """Across the mouth, this part of the way down from the upper lip; its middle goes with the joint."""
            points = []
            for i in range(9):
                u = (i / 4 - 1) * reach
                middle = 1 - u * u
                height = middle * (LIP_TOP + (LIP_LOW - LIP_TOP) * part + shift) + u * u * corners[u < 0]
                place, _ = self.surface.at(half * u, MOUTH + height, out + beard)
                follow = joint if isinstance(joint, dict) else {joint: 1}
                corner = "mouth.L" if u > 0 else "mouth.R"
                points.append((place, {**{name: middle * share for name, share in follow.items()}, corner: u * u}))
            return points

        def between(part):
            return row(part, {"lip_top": 1 - part, "lip_low": part}, .002)

        inside = [between(part) for part in (0, .3, .6, .8, 1)]
        teeth = [row(0, "lip_top", .0035, reach=.94), row(0, {"lip_top": .5, "teeth": .5}, .0045, -TEETH * .5, .94),
                 row(0, "teeth", .0035, -TEETH, .94)]
        facing = Vector((0, -1, 0))
        self.add(sheet(inside, ["ink", "ink", "blush", "blush"], facing), sheet(teeth, "white", facing))
        for part, thick in ((0, .0085), (1, .0055)):
            line = between(part)
            self.add(tube(
                [p for p, _ in line], [thick * r for r in (.5, .8, 1, 1, 1, 1, 1, .8, .5)], "ink",
                [weights for _, weights in line], 6, 1, up=(0, -1, 0)))


def complexion(point, normal):
    """Soft colour for the bake: cheeks and the tip of the nose."""
    cheek = max(0, 1 - math.hypot((abs(point.x) - .135) / .062, (point.z - HEAD_BASE - .118) / .045))
    nose = max(0, 1 - (point - Vector((0, -.245, HEAD_BASE + .150))).length / .04)
    red = cheek * (point.y < -.05) + .6 * nose
    return 1, 1 - .32 * red, 1 - .34 * red
