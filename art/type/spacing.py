"""White between letters, measured from the finished outlines."""

import math

from pen import CAP_HEIGHT

ROW = 12  # outlines are compared row by row, this many units apart


def profile(glyph):
    """The leftmost and rightmost ink of every row."""
    rows = {}
    for contour in glyph.foreground:
        points = flattened(contour)
        for (x0, y0), (x1, y1) in zip(points, points[1:]):
            low, high = sorted((y0, y1))
            for row in range(math.ceil(low / ROW), math.floor(high / ROW) + 1):
                x = x0 if y1 == y0 else x0 + (x1 - x0) * (row * ROW - y0) / (y1 - y0)
                left, right = rows.get(row, (1e9, -1e9))
                rows[row] = min(left, x), max(right, x)
    return rows


def flattened(contour):
    """The contour as short straight pieces."""
    points = list(contour)
    start = next(i for i, p in enumerate(points) if p.on_curve)
    points = points[start:] + points[:start + 1]
    flat = [(points[0].x, points[0].y)]
    i = 1
    while i < len(points):
        if points[i].on_curve:
            flat.append((points[i].x, points[i].y))
            i += 1
            continue
        (x0, y0), a, b, end = flat[-1], points[i], points[i + 1], points[i + 2]
        for k in range(1, 13):
            u, v = k / 12, 1 - k / 12
            weights = v ** 3, 3 * v * v * u, 3 * v * u * u, u ** 3
            flat.append((sum(w * x for w, x in zip(weights, (x0, a.x, b.x, end.x))),
                         sum(w * y for w, y in zip(weights, (y0, a.y, b.y, end.y)))))
        i += 3
    return flat


def bearings(rows, box, height, stem, pull=.42, deep=150):
    """Straight stems get `stem` of white; the more white a side shows itself, the closer it stands."""
    left, _, right, _ = box
    sides = []
    for inset in (lambda ink: ink[0] - left, lambda ink: right - ink[1]):
        white = [min(deep, inset(rows[row])) if row in rows else deep
                 for row in range(int(20 / ROW) + 1, int(height / ROW))]
        sides.append(max(stem * .25, stem - pull * sum(white) / len(white)))
    return sides


class Kerning:
    """Finds for every pair of letters how much closer, or wider, it should be set."""

    def __init__(self, profiles, widths, stem):
        self.left = {c: {row: ink[0] for row, ink in rows.items()} for c, rows in profiles.items()}
        self.right = {c: {row: widths[c] - ink[1] for row, ink in rows.items()} for c, rows in profiles.items()}
        self.stem = stem
        self.capitals = self.white('H', 'H')[0] * 1.16
        self.small = self.white('n', 'n')[0] * 1.14

    def white(self, first, second):
        """The mean white between two letters, not counted into deep corners, and the narrowest place."""
        after, before = self.right[first], self.left[second]
        reach = 2 * self.stem + 150
        rows = [row for row in range(int(20 / ROW), int(CAP_HEIGHT / ROW)) if row in after or row in before]
        total = sum(min(reach, after.get(row, reach / 2) + before.get(row, reach / 2)) for row in rows)
        nearest = min((after[row] + before[row + k] + abs(k) * ROW * .5
                       for row in after for k in (-2, -1, 0, 1, 2) if row + k in before), default=None)
        return total / len(rows) if rows else reach, nearest

    def pair(self, first, second):
        if not (first.isalpha() or second.isalpha()):
            return 0
        mean, nearest = self.white(first, second)
        wanted = self.capitals if first.isupper() or second.isupper() else self.small
        closer = (wanted - mean) * .75
        if nearest is not None:
            closer = max(closer, self.stem * 1.35 - nearest)
            closer = min(closer, max(0, self.stem - nearest))
        closer = max(closer, -120)
        return round(closer / 5) * 5 if abs(closer) >= 8 else 0
