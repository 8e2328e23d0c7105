"""What many arenas share: cliffs to fight on, meadows, stones, groups of like things."""
import math

import numpy as np

from land import boulder, plate, sea
from noise import chance, noise, smooth
from plants import flower, tuft
from shapes import moved, rod
from sheet import Sheet, colour

HALF_SOLE = ((.18, .035), (.13, .072), (.05, .076), (-.04, .05), (-.11, .058), (-.17, .036))
SOLE = np.array([(0, 0), *HALF_SOLE, *((along, -aside) for along, aside in HALF_SOLE[::-1])])  # its middle, then the outline


def cliffs(arena, surface, top, wall, *lands, rows=10, plant, hanging):
    """Builds cliffs that fighters stand on, the finer the larger they are.

    Plant: a model that grows on their ledges. Hanging: colour and thickness of what hangs from their rims, roots or icicles.
    """
    for land in lands:
        sheet, around = Sheet(), round(30 + 9.5 * land.radius)
        land.top(sheet, around, round(3 + 4 * land.radius), top)
        ledges = land.crag(sheet, around, rows, wall)
        arena.strew(plant, [(x, y - .02, z, i * 77, .5 + .7 * chance(i, 8)) for i, (x, y, z) in enumerate(ledges[::2])])
        hang(sheet, land, *hanging)
        arena.land(land, surface, sheet)


def hang(sheet, land, tone, thick):
    """Roots or icicles along the rim of a cliff, in groups."""
    t = np.linspace(0, 1, 5)
    for i in range(round(9 * land.radius)):
        angle = i / round(9 * land.radius) * math.tau
        length = 1.6 * float(noise(math.cos(angle) * 4, math.sin(angle) * 4, land.seed)) + .9 * chance(i, land.seed)
        if length < .35:
            continue
        x, z = land.around(angle + .03 * length * noise(t * 4, i), 1.03 - .015 * t)
        rod(sheet, np.stack([x, land.y - .5 - length * t, z], -1), thick * (1 - .9 * t), 3, tone)


def standing(land, x, z, yaw=0, size=1, sink=.05):
    """A place on the land, as the arena wants it."""
    return x, float(land.height(x, z)) - sink, z, yaw, size


def variants(arena, name, shapes, places, tier=1, **options):
    """A thing in several shapes; the places take them in turn."""
    for i, shape in enumerate(shapes):
        arena.model(f"{name}_{i}", shape, **options)
        arena.place(f"{name}_{i}", places[i::len(shapes)], tier)


def far_cliffs(arena, name, land, top, wall, places):
    """Cliffs nobody reaches (x, y, z, size), copied from two that differ; land makes one from its seed."""
    shapes = []
    for seed in (21, 27):
        sheet, cliff = Sheet(), land(seed)
        cliff.top(sheet, 26, 2, lambda x, z, t: np.broadcast_to(top, (*x.shape, 3)))
        cliff.wall(sheet, 26, 16, wall)
        shapes.append(sheet)
    variants(arena, name, shapes, [(x, y, z, i * 97, size) for i, (x, y, z, size) in enumerate(places)], shadow=False)


def meadow(arena, near, far, growth, blades, flowers=(), among=.03, driest=-99):
    """Grass and flowers on lands (land, how many tufts) where growth, a function of x and z, is above 0.

    Blades and flowers are pairs of colours: root and tip, petal and heart. Far lands get broader blades. Nothing grows
    below the height of the driest ground.
    """
    kinds = {f"grass_{i}": tuft(7 + 4 * i, *pair, blades=7 - i) for i, pair in enumerate(blades)}
    kinds["grass_far"] = tuft(4, *blades[0], blades=6, height=.42, width=.07, spread=.3)
    kinds |= {f"flower_{i}": flower(2 + i, *pair, stem=blades[0][0]) for i, pair in enumerate(flowers)}
    grown = {name: [] for name in kinds}
    for land, count in near + far:
        x, y, z = land.scatter(count, land.seed)
        i, thick = np.arange(count), growth(x, z)
        size = (.52 + .58 * chance(i, 80)) * (.45 + .75 * smooth(0, .7, thick))
        patch = np.clip((noise(x * .6, z * .6, 5) + .8 * chance(i, 84)) * len(blades), 0, len(blades) - 1).astype(int)
        for k in np.flatnonzero((chance(i, 79) < thick * 1.25) & (y > driest)):
            name = f"grass_{patch[k]}" if (land, count) in near else "grass_far"
            if flowers and chance(k, 82) < among:
                name = f"flower_{k % len(flowers)}"
            grown[name].append((x[k], y[k] - .02, z[k], chance(k, 81) * 360, size[k]))
    for name, sheet in kinds.items():
        arena.model(name, sheet, sway=True, shadow=False)
        arena.strew(name, grown[name])


def stones(arena, paint, places):
    """Stones of all sizes; small ones have few faces. The model `stone` may also serve as an obstacle."""
    arena.model("stone", boulder(4, paint, steps=2))
    arena.strew("stone", [p for p in places if p[4] >= .2], (.6, 1))
    arena.model("pebble", boulder(6, paint, steps=1), shadow=False)
    arena.strew("pebble", [p for p in places if p[4] < .2], (.4, .8, 1))


def rim(lands, largest=.5, inner=.78):
    """Places for stones along the rims of lands (land, count): many small ones, few large ones."""
    places = []
    for land, count in lands:
        for i, (x, y, z) in enumerate(zip(*land.scatter(count, land.seed + 1, inner, .98))):
            places.append((x, y, z, i * 97, .08 + (largest - .08) * chance(i, land.seed, 2) ** 3))
    return places


def litter(arena, name, sheet, lands, seed=51):
    """Small things that have fallen everywhere; only stronger machines show them. Flat as they lie, they face the sky."""
    sheet.normals = [np.tile((0., 1., 0.), (len(points), 1)) for points in sheet.points]
    arena.model(name, sheet, shadow=False)
    places = []
    for land, count in lands:
        spots = enumerate(zip(*land.scatter(count, seed, .1, .9)))
        places += [(x, y + .02, z, i * 77, .7 + .6 * chance(i, 8)) for i, (x, y, z) in spots]
    arena.strew(name, places, (0, .6, 1))


def footprints(sheet, land, way, tone, first=0):
    """Prints of boots in soft ground, along a line of points (x, z); first: 1 to begin with the other foot."""
    way = np.array(way, float)
    lengths = np.hypot(*np.diff(way, axis=0).T)
    along = np.concatenate([[0], np.cumsum(lengths)])
    for i, at in enumerate(np.arange(0, along[-1], .4)):
        x, z = (np.interp(at, along, way[:, k]) for k in (0, 1))
        k = min(np.searchsorted(along, at, "right"), len(lengths)) - 1
        ahead = (way[k + 1] - way[k]) / lengths[k]
        aside = np.array([ahead[1], -ahead[0]]) * (1 if (i + first) % 2 else -1)
        px, pz = (centre + aside[k] * .13 + SOLE[:, 0] * ahead[k] + SOLE[:, 1] * aside[k] for k, centre in ((0, x), (1, z)))
        points = np.stack([px, land.height(px, pz) + .026, pz], -1)
        edge = np.arange(1, len(SOLE))
        fan = np.stack([0 * edge, edge, np.roll(edge, -1)], -1)
        if np.cross(points[2] - points[0], points[1] - points[0])[1] < 0:  # the two feet turn the other way round
            fan = fan[:, ::-1]
        shades = np.where(np.arange(len(SOLE)) == 0, .8, 1.03)[:, None]  # darkest in the middle
        sheet.add(points, fan, tone * shades, np.tile((0., 1., 0.), (len(SOLE), 1)))


def drifting(arena, name, paint, places, sides=9):
    """Flat pieces on a surface: floes on water, crust on a melt."""
    shapes = []
    for seed in (0, 1):
        sheet = Sheet()
        plate(sheet, seed, paint, sides)
        shapes.append(sheet)
    variants(arena, name, shapes, places, shadow=False)


def shadowless(arena, name, own, opponents, at, **options):
    """Parts of the ground that throw no shadow: the player's, and those that move with the opponent's land, which lies there."""
    arena.model(name, own, **options, shadow=False)
    arena.place(name, [(0, 0, 0, 0, 1)])
    arena.model(f"{name}_opponent", moved(opponents, *(-v for v in at), 0), **options, shadow=False)
    arena.place(f"{name}_opponent", [(*at, 0, 1)])


def glowing(arena, own, opponents, at):
    """Lamps and lit windows."""
    shadowless(arena, "lamps", own, opponents, at, glow=True)


def water(arena, middle, reach, bottom, **fineness):
    """The water that the arena's look describes; bottom: the height of the ground below it."""
    look, sheet = arena.look["water"], Sheet()
    tones = [colour(look[name]) for name in ("shallow", "open", "deep", "foam")]
    sea(sheet, look["height"], middle, reach, bottom, tones, **fineness)
    arena.ground.append([sheet.build("water")])
