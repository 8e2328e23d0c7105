"""The ground of the arenas: cliffs and islands with a top to stand on, open fields, boulders."""
import copy
import math

import numpy as np

from noise import chance, noise, rough, smooth
from shapes import ball
from sheet import Sheet, blend


class Cliff:
    """A piece of land with steep sides. Its top is nearly even; feet and the camera like it that way.

    `stretch` makes it longer along x or z, `taper` below 0 lets it stand on a broad foot and above 0 end in a point, as
    islands in the air do.
    """

    def __init__(self, x, y, z, radius, depth, seed, stretch=(1, 1), taper=.2, relief=.2, ragged=1):
        self.x, self.y, self.z, self.radius, self.depth, self.seed = x, y, z, radius, depth, seed
        self.stretch, self.taper, self.relief, self.ragged = stretch, taper, relief, ragged

    def edge(self, angle):
        x, z = np.cos(angle), np.sin(angle)
        wide = .16 * rough(x * 1.3 + self.seed, z * 1.3, self.seed, 3) + .05 * noise(x * 5, z * 5 + self.seed)
        return self.radius * (1 + self.ragged * wide)

    def inside(self, x, z):
        """0 in the middle, 1 at the rim."""
        dx, dz = (x - self.x) / self.stretch[0], (z - self.z) / self.stretch[1]
        return np.hypot(dx, dz) / self.edge(np.arctan2(dz, dx))

    def height(self, x, z):
        t = self.inside(x, z)
        bumps = self.relief * rough(x * .3 + self.seed, z * .3, 0, 2) * smooth(0, .35, t)
        return self.y + bumps - .5 * smooth(.86, 1.04, t)

    def around(self, angle, t):
        """The place in the direction of an angle, t of the way to the rim."""
        r = self.edge(angle) * t
        return self.x + np.cos(angle) * r * self.stretch[0], self.z + np.sin(angle) * r * self.stretch[1]

    def scatter(self, count, seed, inner=0, outer=.97):
        """Places all over the top, in an order that allows to leave away the last ones."""
        i = np.arange(count)
        t = np.sqrt(inner ** 2 + (outer ** 2 - inner ** 2) * chance(i, seed, 78))
        x, z = self.around(chance(i, seed, 77) * math.tau, t)
        return x, self.height(x, z), z

    def side(self, angle, t, blocks=True):
        """A point of the wall: 0 at the top, 1 at the foot."""
        x, z = np.cos(angle), np.sin(angle)
        down = np.power(t, 1.35) * self.depth
        y = self.y - .5 - down
        radius = self.edge(angle) * (1.016 - self.taper * t if self.taper < .5 else np.power(np.maximum(1 - t, 0), .62))
        if blocks:
            ridge = 1 - np.abs(noise(x * 2.6 + self.seed, z * 2.6, y * .05)) * 2
            steps = np.floor((noise(x * 4.5 + self.seed, z * 4.5, y * .22) + 1) * 2.5) / 5 - .5
            ledge = np.floor((noise(y * .55, self.seed * 3.1 + x, z) + 1) * 2) / 4
            fade = np.minimum(1, t * 14) * (np.minimum(1, (1 - t) * 3) if self.taper > .5 else 1)
            radius = radius + self.radius * fade * (.17 * steps + .11 * ridge + .07 * ledge)
            radius = radius + .18 * rough(x * 9, z * 9, y * .8, 2) * fade
        return np.stack([self.x + x * radius * self.stretch[0], y, self.z + z * radius * self.stretch[1]], -1)

    def swept(self, near=-4, far=10):
        """The same cliff everywhere between two distances, for what has to keep clear of it."""
        cliffs = [copy.copy(self) for _ in range(near, far + 1, 2)]
        for i, cliff in enumerate(cliffs):
            cliff.z += near + 2 * i
        return cliffs

    def top(self, sheet, around, rings, paint):
        """Paint: a function from x, z and the share of the way to the rim to colours."""
        t = np.power(np.arange(rings + 1) / rings, .8)[:, None] * 1.02
        angle = (np.arange(around) * math.tau / around)[None, :]
        x, z = self.around(angle, t)
        points = np.stack([x, self.height(x, z), z], -1)
        sheet.add(points, grid(rings, around), paint(x, z, np.broadcast_to(t, x.shape)).reshape(-1, 3))

    def wall(self, sheet, around, rows, paint, blocks=True):
        """Paint: a function from the middles and normals of the facets to colours."""
        row, column = np.mgrid[0:rows + 1, 0:around]
        shift = .35 * (chance(column, row // 2, self.seed) - .5) * (row > 0)
        points = self.side((column + shift) * math.tau / around, row / rows, blocks)
        points[1:, :, 1] += .15 * (chance(column, row, self.seed + 9)[1:] - .5)
        x, z = self.around(column[0] * math.tau / around, 1.02)
        points[0] = np.stack([x, self.height(x, z), z], -1)
        facets(sheet, points.reshape(-1, 3), grid(rows, around, self.seed), paint)

    def crag(self, sheet, around, rows, paint, layers=8):
        """A wall that cameras come close to: its upper metres are layers of blocks. They stay near the solid wall, or arrows would
        stick in the air.

        Returns places on the ledges between the layers.
        """
        layer, column = np.mgrid[0:layers, 0:around]
        angle = column[0] * math.tau / around
        aside = np.stack([np.cos(angle), 0 * angle, np.sin(angle)], -1)
        thick = .5 + chance(layer, self.seed, 31) ** 2
        thick *= min(1, .7 * self.depth / thick[:, 0].sum())
        thin = thick.min()
        seams = np.cumsum(thick, 0) + .35 * thin * noise(aside[:, 0] * 2.5, aside[:, 2] * 2.5 + self.seed, layer)
        count = np.round(self.radius * (1.4 + 1.4 * chance(layer, self.seed, 32)))  # blocks around
        shift = chance(layer, self.seed, 35)
        block = np.floor(column / around * count + shift) % count
        out = -.5 + .6 * chance(block, layer, self.seed + 33)

        # two rings of points for each layer, at its upper and its lower edge, then those of the plain wall below
        down = np.stack([np.concatenate([0 * seams[:1], seams[:-1]]) + .1 * thin, seams - .1 * thin], 1).reshape(-1, around)
        upper = self.side(angle, np.power(down / self.depth, 1 / 1.35), blocks=False) + np.repeat(out, 2, 0)[..., None] * aside
        below = np.linspace(np.power(seams[-1].max() / self.depth, 1 / 1.35), 1, rows + 1)[1:, None]
        lower = self.side(angle, below + 0 * angle, blocks=self.taper < .5)
        x, z = self.around(angle, 1.02)
        rim = np.stack([x, self.height(x, z), z], -1)

        middle = np.ceil((block + .5 - shift) / count * around).astype(int) % around
        middles = np.concatenate([np.repeat(middle, 2, 0), np.tile(column[0], (rows, 1))])
        tones = np.concatenate([np.repeat(1 + .35 * chance(layer, self.seed, 34), 2, 0), np.ones((rows, around))])
        slabs(sheet, np.concatenate([[rim], upper, lower]), middles, paint, tones)
        return ((upper[1:-1:2] + upper[2::2]) / 2)[out[1:] - out[:-1] > .15]

    def solid(self, around=40, rings=9, rows=5):
        """What one can stand on and hit: the same land with few triangles."""
        sheet = Sheet()
        self.top(sheet, around, rings, lambda x, z, t: np.ones((x.size, 3)))
        self.wall(sheet, around, rows, lambda middle, normal: np.ones((len(middle), 3)), blocks=False)
        return sheet


def spread(low, high, step, near=None):
    """Even steps from low to high, and others in the part that near describes: from, to, step."""
    count = round((high - low) / step)
    lines = low + (high - low) * np.arange(count + 1) / count
    if near is None:
        return lines
    begin, end, close = near
    return np.concatenate([lines[lines < begin - step / 2], np.arange(begin, end, close), lines[lines > end]])


class Field:
    """Open ground over a rectangle, as high as a function of x and z says."""

    def __init__(self, x, z, height, seed=1):
        """x and z: from, to."""
        self.x, self.z, self.height, self.seed = x, z, height, seed

    def inside(self, x, z):
        """0 in the middle, 1 at the rim."""
        return np.maximum(*(abs(2 * v - a - b) / (b - a) for v, (a, b) in ((x, self.x), (z, self.z))))

    def scatter(self, count, seed):
        i = np.arange(count)
        x = self.x[0] + (self.x[1] - self.x[0]) * chance(i, seed, 77)
        z = self.z[0] + (self.z[1] - self.z[0]) * chance(i, seed, 78)
        return x, self.height(x, z), z

    def top(self, sheet, step, paint, fine=(None, None)):
        """Paint: a function from x, z and the steepness to colours. Fine: for x and z, from, to and step where the lines lie closer."""
        xs, zs = (spread(*span, step, near) for span, near in zip((self.x, self.z), fine))
        (columns, rows), (x, z) = (len(xs) - 1, len(zs) - 1), np.meshgrid(xs, zs)
        steep = np.hypot(*(self.height(x + dx, z + dz) - self.height(x, z) for dx, dz in ((.3, 0), (0, .3)))) / .3
        points = np.stack([x, self.height(x, z), z], -1)
        sheet.add(points, grid(rows, columns + 1, self.seed, closed=False)[:, ::-1], paint(x, z, steep).reshape(-1, 3))

    def solid(self, step=.9):
        sheet = Sheet()
        self.top(sheet, step, lambda x, z, steep: np.ones((x.size, 3)))
        return sheet


def sea(sheet, height, middle, reach, bottom, colours, near=1.0, around=150, rings=64, carried=0, growth=None):
    """Water up to the horizon; bottom: a function from x and z to the height of the ground below it.

    Colours: shallow, open, deep, foam. Foam runs along every shore. Growth: a function that paints what grows on the ground
    over the water's colours, from x, z, the depth and these. Carried: the middle of the opponent's land, up to where
    its shores go along with it, and where the water rests, before and behind.
    """
    shallow, open_water, deep, foam = colours
    radius = near * rings * ((np.arange(rings + 1) / rings) * .55 + (np.arange(rings + 1) / rings) ** 7 * reach / (near * rings))
    angle = np.arange(around) * math.tau / around
    x, z = (middle[k] + radius[:, None] * f(angle)[None, :] for k, f in ((0, np.sin), (1, np.cos)))
    depth = np.maximum(height - bottom(x, z), 0)
    waves = rough(x * .35, z * .6, 2, 3)
    tone = blend(shallow, open_water, smooth(.2, 2.2, depth + waves * .5))
    tone = blend(tone, deep, smooth(2, 9, depth + waves))
    if growth:
        tone = growth(x, z, depth, tone)
    line = smooth(.30, .12, depth + .12 * noise(x * 1.1, z * 1.1))
    line = line + .55 * smooth(.10, 0, np.abs(depth - .62 + .2 * noise(x * .7, z * .7)))
    tone = blend(tone, foam, np.clip(line, 0, 1)) * (1 + .10 * waves)[..., None]
    slope = [.16 * noise(x * .8 + k * 31, z * 1.5, 7) for k in (1, 2)]
    normals = np.stack([slope[0], np.ones_like(x), slope[1]], -1)
    points = np.stack([x, np.full_like(x, height), z], -1)
    sway = 0
    if carried:
        at_x, at_z, shores, before, behind = carried
        sway = smooth(np.where(z < at_z, before, behind), shores, np.hypot(x - at_x, z - at_z)).ravel()
    sheet.add(points, grid(rings, around)[:, ::-1], np.clip(tone, 0, 1).reshape(-1, 3),
              normals.reshape(-1, 3) / np.linalg.norm(normals.reshape(-1, 3), axis=1, keepdims=True), sway)


def grid(rows, columns, seed=None, closed=True):
    """Triangles between rows of points; with a seed their diagonals run this way and that."""
    row, column = (v.ravel() for v in np.mgrid[0:rows, 0:columns if closed else columns - 1])
    a, b = row * columns + column, row * columns + (column + 1) % columns
    c, d = a + columns, b + columns
    straight = np.stack([a, c, d, a, d, b], -1)
    if seed is None:
        return straight.reshape(-1, 3)
    turned = np.stack([a, c, b, b, c, d], -1)
    return np.where(chance(row, column, seed + 5)[:, None] > .5, turned, straight).reshape(-1, 3)


def facets(sheet, points, triangles, paint):
    """Adds flat triangles, each with a colour of its own."""
    a, b, c = (points[triangles[:, i]] for i in range(3))
    normal = np.cross(c - a, b - a)
    normal /= np.maximum(np.linalg.norm(normal, axis=1, keepdims=True), 1e-9)
    colours = paint((a + b + c) / 3, normal)
    sheet.add(np.stack([a, b, c], 1), np.arange(len(triangles) * 3), np.repeat(colours, 3, 0), soft=False)


def slabs(sheet, points, middles, paint, tones):
    """Adds flat facets between rings of points. Those of a block have one colour: that of the column in its middle."""
    a, c = points[:-1], points[1:]
    b, d = np.roll(a, -1, 1), np.roll(c, -1, 1)
    normals = np.cross(d - a, c - b)
    normals /= np.maximum(np.linalg.norm(normals, axis=-1, keepdims=True), 1e-9)
    centres = np.take_along_axis((a + b + c + d) / 4, middles[..., None], 1)
    centres[..., 1] = centres[..., 1].mean(1, keepdims=True)
    colours = paint(centres.reshape(-1, 3), normals.reshape(-1, 3)) * tones.reshape(-1, 1)
    first = 4 * np.arange(len(colours))[:, None]
    sheet.add(np.stack([a, b, c, d], 2), np.concatenate([first + (0, 2, 3), first + (0, 3, 1)]), np.repeat(colours, 4, 0),
              np.repeat(normals.reshape(-1, 3), 4, 0))


def rock_paint(light, dark, moss=None, layers=.9, contrast=1.0, seed=0):
    """Rock in layers, lighter where it faces the sky; moss (or snow, or sand) lies on its ledges."""
    def paint(middle, normal):
        x, y, z = middle.T
        bands = noise(y * layers + noise(x * .2, z * .2) * 1.5, seed)
        colours = blend(light, dark, .5 + .5 * contrast * bands)
        colours = colours * (.88 + .2 * chance(x * 50, y * 50, z * 50) + .08 * normal[:, 1])[:, None]
        if moss is None:
            return colours
        patches = smooth(.3, .6, noise(x * .5, z * .5, y * .5) * .5 + .5)
        return blend(colours, moss, smooth(.45, .8, normal[:, 1]) * .85 * patches)
    return paint


def strata(tones, top=None, thick=1.6, seed=0):
    """Rock in clear layers of several colours; top lies on its ledges."""
    tones = np.asarray(tones)

    def paint(middle, normal):
        x, y, z = middle.T
        layer = y / thick + 1.1 * noise(x * .12, z * .12, seed) + .25 * noise(x * .6, y * .6, z * .6)
        colours = tones[(chance(np.floor(layer), seed) * len(tones)).astype(int)]
        colours = colours * (.90 + .16 * chance(x * 50, y * 50, z * 50) + .08 * normal[:, 1])[:, None]
        return colours if top is None else blend(colours, top, .8 * smooth(.5, .85, normal[:, 1]))
    return paint


def arch(sheet, middle, width, height, thick, paint, seed=0, around=9, along=26, turn=0):
    """A gate that wind has cut into the rock; its feet reach far below the middle of its opening."""
    rows = []
    for i in range(along + 1):
        t = i / along
        angle = math.pi * (t * 1.0)
        x, y = math.cos(angle) * width / 2, math.sin(angle) ** .8 * height
        if i in (0, along):
            y = -25
        radius = thick * (1.5 - .75 * math.sin(angle)) * (1 + .35 * float(noise(i * .35, seed)))
        out = np.array([math.cos(angle), math.sin(angle), 0])
        ring = []
        for k in range(around):
            a = k * math.tau / around
            wide = radius * (1 + .3 * float(noise(i * .7, k * 1.3, seed + 3)))
            ring.append(np.array([x, y, 0]) + out * math.cos(a) * wide + np.array([0, 0, 1]) * math.sin(a) * wide * .8)
        rows.append(ring)
    points = np.array(rows).reshape(-1, 3)
    c, s = math.cos(turn), math.sin(turn)
    x, y, z = points.T
    points = np.stack([x * c + z * s, y, -x * s + z * c], -1) + middle
    facets(sheet, points, grid(along, around, seed), paint)


def boulder(seed, paint, size=(1, 1, 1), at=(0, 0, 0), steps=2, sheet=None):
    """A stone with a few flat cuts."""
    sheet = sheet or Sheet()
    points, triangles = ball(steps)
    x, y, z = points.T
    points = points * (1 + .35 * rough(x * 1.2 + seed, y * 1.2, z * 1.2, 3))[:, None]
    for i in range(7):
        normal = np.array([chance(i, seed, k) - .5 for k in range(3)])
        normal /= np.linalg.norm(normal)
        points -= np.maximum(points @ normal - .72, 0)[:, None] * normal
    facets(sheet, points * (1, .75, 1) * np.array(size) + np.array(at), triangles, paint)
    return sheet


def plate(sheet, seed, paint, sides=9):
    """A flat piece that drifts: ice on water, a crust on the melt."""
    k = np.arange(sides)
    angle, reach, after = k * math.tau / sides, 1 + .35 * (chance(k, seed, 5) - .5), (k + 1) % sides
    rim = np.stack([np.cos(angle) * reach, np.full(sides, .22), np.sin(angle) * reach], -1)
    points = np.concatenate([[(0, .25, 0)], rim, rim * (1.06, -1, 1.06)])
    top = np.stack([0 * k, 1 + k, 1 + after], -1)
    edge = [np.stack([1 + k, 1 + sides + k, 1 + sides + after], -1), np.stack([1 + k, 1 + sides + after, 1 + after], -1)]
    facets(sheet, points, np.concatenate([top, *edge]), paint)


def ridge(sheet, distance, low, high, paint, seed, base=-45, around=180, sharp=1.0, rows=2):
    """A ring of far hills around everything; the mist makes silhouettes of them.

    Paint: one colour for soft hills, or a function as for a wall, which makes rugged mountains of more rows.
    """
    angle = np.arange(around) * math.tau / around
    x, z = np.sin(angle), np.cos(angle)
    shape = np.abs(noise(x * 4 + seed, z * 4, seed)) * .7 + .22 * np.abs(noise(x * 11 + seed, z * 11, seed))
    shape = shape + .08 * np.abs(noise(x * 40, z * 40, seed))
    top = low + (high - low) * np.power(1 - shape, 1 + sharp)
    points = []
    for row in range(rows + 1):
        t = row / rows
        y = base + (top - base) * t ** (.5 if rows == 2 else .75)
        rugged = 0 if rows == 2 else (1 - t) * t * 4
        out = distance * (1 + .22 * t + .05 * rugged * noise(x * 14, z * 14, row * 1.7))
        points.append(np.stack([x * out, y + rugged * (high - low) * .12 * noise(x * 18, z * 18, row * 2.3), z * out], -1))
    points = np.concatenate(points)
    if callable(paint):
        facets(sheet, points, grid(rows, around, seed)[:, ::-1], paint)
        return
    normals = np.tile(np.stack([-x, np.full(around, .6), -z], -1) / 1.166, (rows + 1, 1))
    sheet.add(points, grid(rows, around)[:, ::-1], paint, normals)


def mist(count, cliffs, height=-7.5, width=.75, near=14, far=185):
    """Heaps of mist (x, y, z, size, strength) ahead of the player, thinner and larger with the distance.

    They are drawn as upright sheets across z, so none may cut through a cliff: its wall would show a hard edge.
    """
    heaps = []
    for i in range(count):
        z = near + (far - near) * chance(i, 61) ** 1.4
        x = (chance(i, 62) - .5) * (z * width + 12)
        size = 3 + z * .07 * (.6 + .8 * chance(i, 63))
        across = x + np.linspace(-1.9, 1.9, 9) * size
        if not any((cliff.inside(across, z) < 1.15).any() for cliff in cliffs):
            heap = (x, height - z * .03 + 3 * chance(i, 64), z, size, .3 + .3 * chance(i, 65))
            heaps.append([round(float(v), 2) for v in heap])
    return heaps
