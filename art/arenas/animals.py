"""What swims: made around the point that it turns about, see Arena.swim."""
import math

import numpy as np

from land import grid
from noise import chance
from sheet import Sheet, colour


def school(count, inner, outer, span=2.3, dark="#0d5a7d", gold="#c98f4a"):
    """Fish seen from above, as flat as shadows, on a part of a ring that turns to the right; span: how long it is, as an angle."""
    sheet = Sheet()
    shape = np.array([(.34, 0), (.14, .11), (-.12, .08), (-.27, .02), (-.42, .13), (-.36, 0),
                      (-.42, -.13), (-.27, -.02), (-.12, -.08), (.14, -.11)])  # along and aside, from the nose
    fan = [(0, k, k + 1) for k in (1, 2, 7, 8)] + [(0, 3, 7), (3, 4, 5), (3, 5, 7), (5, 6, 7)]
    for i in range(count):
        angle, out = span * (i + .8 * chance(i, 41)) / count, inner + (outer - inner) * chance(i, 42)
        ahead, aside = np.array([math.cos(angle), -math.sin(angle)]), np.array([math.sin(angle), math.cos(angle)])
        x, z = (aside * out + shape[:, :1] * (.8 + .5 * chance(i, 43)) * ahead + shape[:, 1:] * aside).T
        sheet.add(np.stack([x, 0 * x, z], -1), fan, colour(dark if i % 3 else gold), np.tile((0., 1., 0.), (len(shape), 1)))
    return sheet


def dolphins(places, radius=1.35, back="#5580a6", belly="#dfe9ee"):
    """Dolphins on a wheel across z that turns towards +x; places: how far each swims aside and behind, in metres and degrees."""
    sheet = Sheet()

    def fin(*corners):
        for order in ((0, 1, 2), (2, 1, 0)):
            sheet.add(corners, [order], colour(back) * .92, soft=False)

    for aside, behind in places:
        def at(t, up=0, out=0):
            """t: 0 at the tail, 1 at the nose."""
            angle = (t - .5) * 1.3 - math.radians(behind)
            return np.stack(np.broadcast_arrays(np.sin(angle) * (radius + up), np.cos(angle) * (radius + up), aside + out), -1)
        t = np.array([0, .08, .2, .36, .54, .7, .82, .88, .95, 1])[:, None]
        thick = np.array([.02, .045, .1, .18, .215, .19, .14, .07, .05, .02])[:, None]
        round_it = np.arange(8) * math.tau / 8
        sheet.add(at(t, np.cos(round_it) * thick, np.sin(round_it) * thick), grid(len(t) - 1, 8),
                  np.tile(np.where(np.cos(round_it)[:, None] < -.5, colour(belly), colour(back)), (len(t), 1)))
        fin(at(.56, .17), at(.42, .16), at(.4, .38))
        for side in (-1, 1):
            fin(at(.06), at(0, 0, .02 * side), at(-.05, 0, .27 * side))
            fin(at(.7, -.08, .13 * side), at(.6, -.1, .14 * side), at(.54, -.2, .34 * side))
    return sheet
