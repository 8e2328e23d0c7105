"""The pen that draws every letter: strokes through the middle of its stems, and the heights they run between."""

CAP_HEIGHT, X_HEIGHT, ASCENDER, DESCENDER = 700, 536, 742, -178
MEDIUM, BOLD = 124, 168  # widths of an upright stem

ROUND = .63  # how far a quarter turn bulges: .55 would be an ellipse, more is boxier


class Stroke:
    """One path of the pen. `weight` makes the pen thicker or thinner for this stroke."""

    def __init__(self, x, y, weight=1.0, solid=False):
        self.steps = [((x, y),)]
        self.weight = weight
        self.solid = solid
        self.closed = solid

    def line(self, x, y):
        self.steps.append(((x, y),))
        return self

    def curve(self, ax, ay, bx, by, x, y):
        self.steps.append(((ax, ay), (bx, by), (x, y)))
        return self

    def flat(self, x, y, bulge=ROUND):
        """A quarter turn that leaves horizontally and arrives vertically."""
        from_x, from_y = self.steps[-1][-1]
        return self.curve(from_x + bulge * (x - from_x), from_y, x, y - bulge * (y - from_y), x, y)

    def steep(self, x, y, bulge=ROUND):
        """A quarter turn that leaves vertically and arrives horizontally."""
        from_x, from_y = self.steps[-1][-1]
        return self.curve(from_x, from_y + bulge * (y - from_y), x - bulge * (x - from_x), y, x, y)

    def close(self):
        self.closed = True
        return self

    def mapped(self, change):
        copy = Stroke(0, 0, self.weight, self.solid)
        copy.steps = [tuple(change(x, y) for x, y in step) for step in self.steps]
        copy.closed = self.closed
        return copy


def stroke(x, y, weight=1.0):
    return Stroke(x, y, weight)


def solid(points, weight=.3):
    """A filled shape with corners as round as the pen."""
    first, *rest = points
    shape = Stroke(*first, weight, solid=True)
    for point in rest:
        shape.line(*point)
    return shape


def oval(left, low, right, high, weight=1.0, bulge=ROUND):
    x, y = (left + right) / 2, (low + high) / 2
    return (stroke(left, y, weight).steep(x, high, bulge).flat(right, y, bulge)
            .steep(x, low, bulge).flat(left, y, bulge).close())


def dot(x, y, weight=1.1):
    return stroke(x, y, weight).line(x, y + .2)


def moved(strokes, dx, dy=0):
    return [s.mapped(lambda x, y: (x + dx, y + dy)) for s in strokes]


def turned(strokes, cx, cy):
    """Half a turn round a point, as a 6 becomes a 9."""
    return [s.mapped(lambda x, y: (2 * cx - x, 2 * cy - y)) for s in strokes]


def mirrored(strokes, cx):
    return [s.mapped(lambda x, y: (2 * cx - x, y)) for s in strokes]


class Pen:
    """One weight of the typeface. Its heights are those of the pen's centre when the ink touches the line."""

    def __init__(self, width):
        self.width = width
        self.height = width * .86  # horizontals look as thick as stems when they are thinner
        half = self.height / 2
        self.low = half
        self.top = CAP_HEIGHT - half
        self.small = X_HEIGHT - half
        self.tall = ASCENDER - half
        self.deep = DESCENDER + half
        self.mid = CAP_HEIGHT / 2
        self.over = 8  # rounds reach past the line, or they look smaller than their neighbours
        self.heavy = (width - MEDIUM) / (BOLD - MEDIUM)  # 0 for running text, 1 for headings
        self.bowl = 316 + 22 * self.heavy  # width of b, d, o, p
        # The pen is wider across its corners, so strokes that run askew are drawn thinner.
        self.diagonal = 1 - .07 * self.heavy
        self.angular = 1 - .03 * self.heavy
        self.dot_height = X_HEIGHT + 46 + self.height * .55
