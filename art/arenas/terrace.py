"""Old town houses in the haze before a low sun, seen from the front. Their light is painted, lighter towards the street: they
belong to the glowing models, which nothing shades."""
import numpy as np

from noise import chance, smooth
from sheet import blend, colour

UNLIT = 3 ** (-1 / 2.2)  # glowing models are drawn three times as bright as their colours
HAZE, SUN = colour("#f8b0a4"), colour("#ffb284")
LIT = [colour(tone) / UNLIT * .9 for tone in ("#ffd890", "#ffc870", "#ffe6b4")]
DEEP = 14  # metres down to where only haze is left
OVER = .25  # how far eaves stand out


class House:
    """One house, seen from -z. Heights count from its eaves."""

    def __init__(self, x, z, eaves, depth, wall, roof, seed):
        """x: from, to; z: its front."""
        self.x, self.z, self.eaves, self.depth, self.seed = x, z, eaves, depth, seed
        self.wall, self.roof, self.faces = colour(wall), colour(roof), []

    def build(self, sheet):
        """The foremost faces first: what they hide costs nothing."""
        for face in self.faces[::-1]:
            sheet.add(*face, soft=False)

    def face(self, corners, tone, sun=0.):
        """A flat face of three or four corners, counter-clockwise as seen from outside: x, height, distance behind the front."""
        corners = np.array(corners, float)
        tones = blend(blend(tone, SUN, sun), HAZE, .9 * smooth(1, -DEEP, corners[:, 1]))
        triangles = [(0, 1, 2), (0, 2, 3)][:len(corners) - 2]
        self.faces.append((corners + (0, self.eaves, self.z), triangles, tones * UNLIT))

    def panel(self, left, right, low, high, tone, out=.04):
        self.face([(left, low, -out), (right, low, -out), (right, high, -out), (left, high, -out)], tone)

    def body(self, x, low, high, front, back, tone):
        """A block with its right side in the sun and its left one in the shade."""
        a, b = x
        self.face([(a, low, front), (b, low, front), (b, high, front), (a, high, front)], tone)
        self.face([(b, low, front), (b, low, back), (b, high, back), (b, high, front)], tone, .7)
        self.face([(a, low, back), (a, low, front), (a, high, front), (a, high, back)], tone * .84)
        self.face([(a, high, front), (b, high, front), (b, high, back), (a, high, back)], tone, .6)

    def window(self, x, low, wide=.9, high=1.35, out=.04):
        left, right = x - wide / 2, x + wide / 2
        is_lit, tone = chance(x * 7, low * 5, self.seed) < .36, int(3 * chance(x * 5, low * 3, self.seed))
        glass = LIT[tone] if is_lit else self.wall * (.74, .72, .84)
        self.panel(left - .1, right + .1, low - .08, low + high + .1, blend(self.wall, (1, 1, 1), .25), out)
        self.panel(left, right, low, low + high, glass, out + .03)
        self.panel(x - .035, x + .035, low, low + high, self.wall * .86, out + .05)
        self.panel(left, right, low + high * .62, low + high * .62 + .06, self.wall * .86, out + .05)
        self.panel(left - .18, right + .18, low - .2, low - .08, blend(self.wall, SUN, .35), out + .1)

    def storeys(self, count, foot, floor=2.9):
        """Walls down to the foot, and the windows of the upper floors."""
        (a, b), windows = self.x, max(2, round((self.x[1] - self.x[0]) / 1.95))
        self.body(self.x, foot, 0, 0, self.depth, self.wall)
        for i in range(count):
            self.panel(a, b, -.42 - i * floor, -.3 - i * floor, blend(self.wall, (1, 1, 1), .2), .05)
            for k in range(windows):
                self.window(a + (b - a) * (k + .5) / windows, -2.25 - i * floor)

    def chimney(self, x, high, deep=1.5):
        self.body((x - .35, x + .35), 0, high, deep, deep + .7, self.wall * (.86, .78, .84))
        self.body((x - .43, x + .43), high, high + .16, deep - .08, deep + .78, self.wall * (.95, .86, .9))
        for side in (-.17, .17):
            self.body((x + side - .09, x + side + .09), high + .16, high + .5, deep + .2, deep + .4, self.roof)

    # ------------------------------------------------------------ roofs

    def eaves_roof(self, rise):
        """A roof with its slope to the front."""
        (a, b), ridge = (self.x[0] - .1, self.x[1] + .1), self.depth / 2
        self.face([(a, -.1, -OVER), (b, -.1, -OVER), (b, rise, ridge), (a, rise, ridge)], self.roof)
        self.face([(b, -.1, self.depth), (a, -.1, self.depth), (a, rise, ridge), (b, rise, ridge)], self.roof, .8)
        self.face([(b, -.1, -OVER), (b, -.1, self.depth), (b, rise, ridge)], self.wall, .6)
        self.face([(a, -.1, self.depth), (a, -.1, -OVER), (a, rise, ridge)], self.wall * .84)
        self.rim(a, b, rise, ridge)
        self.panel(a, b, -.22, -.08, blend(self.wall, SUN, .4), OVER + .02)

    def gable(self, rise):
        """A roof with its pointed wall to the front."""
        (a, b), middle, back = self.x, sum(self.x) / 2, self.depth
        self.face([(a, 0, 0), (b, 0, 0), (middle, rise, 0)], self.wall)
        c, d, low = a - OVER, b + OVER, -OVER * 2 * rise / (b - a)
        self.face([(d, low, -.2), (d, low, back), (middle, rise, back), (middle, rise, -.2)], self.roof, .75)
        self.face([(c, low, back), (c, low, -.2), (middle, rise, -.2), (middle, rise, back)], self.roof)
        for side, end in ((1, d), (-1, c)):  # the edge boards
            edge = [(end, low, -.21), (end, low + .2, -.21), (middle, rise + .2, -.21), (middle, rise, -.21)]
            self.face(edge if side > 0 else edge[::-1], blend(self.roof, SUN, .35 + .25 * side))
        self.window(middle, rise * .3, .8, 1.0)

    def mansard(self, rise, dormers):
        """A steep roof with windows of its own and a flat top."""
        a, b, back, inset = self.x[0] - .1, self.x[1] + .1, self.depth, rise * .3
        c, d = a + inset * .5, b - inset * .5
        self.face([(a, 0, -OVER), (b, 0, -OVER), (d, rise, inset), (c, rise, inset)], self.roof)
        self.face([(b, 0, -OVER), (b, 0, back), (d, rise, back - inset), (d, rise, inset)], self.roof, .75)
        self.face([(a, 0, back), (a, 0, -OVER), (c, rise, inset), (c, rise, back - inset)], self.roof * .86)
        self.face([(c, rise, inset), (d, rise, inset), (d, rise, back - inset), (c, rise, back - inset)], self.roof, .6)
        self.rim(c, d, rise, inset)
        self.panel(a, b, -.16, .04, blend(self.wall, SUN, .4), OVER + .02)
        for i in range(dormers):
            x = a + (b - a) * (i + .5) / dormers
            self.body((x - .55, x + .55), .25, 1.55, -.05, 1.2, self.wall)
            self.window(x, .45, .66, .95, out=.09)
            self.face([(x - .68, 1.55, -.16), (x + .68, 1.55, -.16), (x, 2.0, -.16)], blend(self.roof, SUN, .3))

    def flat(self, high=.45):
        a, b = self.x[0] - .12, self.x[1] + .12
        self.body((a, b), -.05, high, -.12, self.depth + .12, blend(self.wall, self.roof, .35))
        self.rim(a, b, high, -.13)

    def rim(self, a, b, high, deep):
        """A bright line along an edge with the sun behind it."""
        self.face([(a, high - .02, deep - .01), (b, high - .02, deep - .01), (b, high + .07, deep - .01), (a, high + .07, deep - .01)], SUN * 1.1)
