"""A bay in the sun: sand and palms, a white town high on a cliff, nothing but sea and sky behind the enemy."""
import math

import numpy as np

from animals import dolphins, school
from arena import Arena
from buildings import house
from land import Cliff, Field, boulder, grid, ridge, rock_paint
from noise import chance, noise, rough, smooth
from plants import palm, tuft
from scenery import footprints, shadowless, standing, stones, variants, water
from sheet import Sheet, blend, colour
from works import barrel, boat, crate, deck, parasol, surfboard

SAND, SAND_WET, SAND_LIGHT = colour("#d9b57c"), colour("#a17d54"), colour("#f0d6a2")
WATER = -1.0
CLIFF = Cliff(41, 9.6, 102, 27, 17, 12, stretch=(1, 1.25), taper=-.08)  # so high that no house ever stands behind the enemy

LOOK = {
    "light": {
        "direction": [-.52, .62, -.36], "sun": [2.35, 2.0, 1.5], "above": [.30, .43, .70], "below": [.36, .32, .25],
        "rim": [1.4, 1.3, 1.1], "rimPower": 1.4, "fill": [.16, .17, .20], "toon": .5,
    },
    "sky": {
        "zenith": [.03, .17, .60], "middle": [.13, .42, .95], "horizon": [.62, .88, 1.02], "glow": [.35, .30, .18],
        "below": [.30, .62, .80], "clouds": 1, "cloudSeed": 3,
    },
    "fog": {"density": .0022, "start": 30, "height": -50, "falloff": .05},
    "picture": {"exposure": .60, "bloom": .08, "saturation": 1.22, "vignette": .30, "shafts": 0},
    "wind": {"direction": [.9, -.3], "strength": .12},
    "weather": {"kind": "spray", "colours": ["#ffffff"], "amount": .5},
    "music": "battle_bright",
    "water": {"height": WATER, "shallow": "#69d6c6", "open": "#2593c0", "deep": "#15609f", "foam": "#ffffff"},
    "minimumHeight": -3,
}


def build():
    arena = Arena("beach_town", **LOOK)
    arena.opponent_on(ISLET)
    add_land(arena)
    add_town(arena)
    add_plants(arena)
    add_beach_life(arena)
    add_sea_life(arena)
    add_things(arena)
    arena.stand("player", (0, 0), [(0, 0), (-4.4, 1), (4.2, -.4), (-2, -5), (9.6, 4.6)])
    arena.stand("enemy", (.4, 29.6), [(.4, 29.6), (-3.4, 31.2), (4.4, 31.4), (1.2, 34), (-10.2, 31.5)])
    arena.link((6.6, 2.6), (8.6, 3.8))
    arena.link((-6, 32.2), (-9.2, 31.7))
    return arena


def mound(x, z, middle, size, top, foot=-5.0, steep=.30):
    """A flat hill in the sea; steep: the share of its size that the slope takes."""
    away = np.hypot((x - middle[0]) / size[0], (z - middle[1]) / size[1]) + .08 * noise(x * .18 + middle[0], z * .18)
    return foot + (top - foot) * smooth(1 + steep, 1 - steep, away)


def shore(x, z):
    """How high the ground is, above the water and below it."""
    beach = mound(x, z, (-1, -6), (15.5, 11.5), .05)
    islet = mound(x, z, (.6, 32.5), (8.4, 5.6), .75)
    dunes = .16 * rough(x * .22, z * .22, 3, 2)
    cliff = WATER + 2 - 9 * smooth(.9, 1.3, CLIFF.inside(x, z))
    return np.maximum(np.maximum(beach, islet) + dunes, np.maximum(headland(x, z), cliff))


def headland(x, z):
    """Terraces for the town: one hill on the cliff behind the enemy's right shoulder, one behind the player."""
    ahead = mound(x, z, (43, 105), (20, 27), 23, foot=-6, steep=.2)
    hill = np.maximum(ahead, mound(x, z, (-24, -88), (34, 30), 16, foot=-6, steep=.66))
    return hill + 1.1 * np.sin(hill * 1.9) * smooth(0, 2, hill)


def shallows(x, z):
    """The ground as the water shows it: the real one falls off too steeply for a lagoon."""
    px, pz = np.meshgrid(np.arange(-24, 22, .25), np.arange(-24, 46, .25))
    dry = shore(px, pz) > WATER
    edge = dry & ~(np.roll(dry, 1, 0) & np.roll(dry, -1, 0) & np.roll(dry, 1, 1) & np.roll(dry, -1, 1))
    away = np.min([np.hypot(x - a, z - b) for a, b in zip(px[edge], pz[edge])], 0)
    return np.maximum(shore(x, z), WATER - np.interp(away, (0, .5, 3.8, 7.5, 12, 20), (0, .3, .8, 1.8, 3.4, 9)))


def reef(x, z, depth, tone):
    """Weed and corals in patches on the sand of the shallows."""
    there = smooth(.45, .8, depth) * smooth(3.9, 2.4, depth)
    weed = smooth(0, .35, noise(x * .42 + 3, z * .55, 3) + .4 * noise(x * 1.1, z * 1.1, 5))
    tone = blend(tone, colour("#1f7d8c"), .8 * there * weed)
    for i, coral in enumerate(("#8f7cc4", "#dba55f", "#4fc39a")):
        tone = blend(tone, colour(coral), .55 * there * smooth(.3, .55, noise(x * .75, z * .85, 11 + 7 * i)) * smooth(.2, .7, weed))
    return tone


# Where people have walked, as points (x, z).
BEACH_WAYS = [(-5.5, -7), (-2.8, -4.4), (-.9, -2.6), (-.2, -.5)], [(6, -3.4), (3.2, -2.2), (1.4, -1.9), (-3.2, -1.2), (-6.4, .4)]
ISLET_WAYS = [(5.2, 34.4), (2.6, 33), (.9, 31.4), (.5, 30)], [(-5.4, 32.6), (-2.4, 31), (1.6, 28.2), (3.4, 28.6)]
REEF = (-5.2, 9.6, 20, 1), (4.6, 17.6, 130, 1.1), (-2.6, 16.4, 250, .7), (6.4, 9.8, 60, .8), (-8.6, 18.4, 10, 1.2)  # x, z, yaw, size
BEACH, ISLET = Field((-20, 18), (-22, 9), shore, 6), Field((-12, 13), (23, 42), shore, 7)


def ripples(x, z):
    """What the wind has left: broad crests along the shore and narrow troughs, in patches; -1 to 1."""
    trough = .5 + .5 * np.sin(math.tau * (z / .62 + 1.2 * noise(x * .45, z * .3, 3)))
    return (1 - 2 * trough ** 2) * (.3 + .7 * smooth(-.5, .1, noise(x * .24 + 7, z * .3, 5)))


def sand(x, z, steep):
    """Dry sand, lighter on the crests; a damp band above the water."""
    high, drifts = shore(x, z), rough(x * .5, z * .9, 4, 4)
    tone = blend(SAND * .74, SAND_LIGHT, .62 + 1.1 * drifts + .55 * ripples(x, z))
    return blend(SAND_WET, tone, smooth(WATER + .5, WATER + .74, high + drifts * .4))


def meadow(x, z, steep):
    """The headland: green terraces with bare edges."""
    green = blend(colour("#7fa653"), colour("#a9bb62"), .5 + rough(x * .2, z * .2, 2))
    return blend(green, colour("#d8bd8c"), smooth(.5, 1.3, steep))


def add_land(arena):
    prints = Sheet(), Sheet()
    lands = ("beach", BEACH, (-6, 4.6, .103), BEACH_WAYS), ("islet", ISLET, (28, 35, .103), ISLET_WAYS)
    for trails, (name, land, near, ways) in zip(prints, lands):
        sheet = Sheet()
        rippled = Field(land.x, land.z, lambda x, z: shore(x, z) + .009 * ripples(x, z), land.seed)
        rippled.top(sheet, .8, sand, ((-8, 8, .5), near))
        for i, way in enumerate(ways):
            footprints(trails, rippled, way, SAND * .8, i)
        arena.ground.append([sheet.build(name)])
        arena.solid(f"land_{name}", land.solid(), "sand")
    shadowless(arena, "prints", *prints, (.6, .75, 32.5))
    hills = Sheet()
    CLIFF.top(hills, 90, 6, lambda x, z, t: meadow(x, z, 1.3 * smooth(.8, 1, t)))
    CLIFF.wall(hills, 120, 9, rock_paint(colour("#eadbc2"), colour("#d3c1ac"), layers=.35, contrast=.6), blocks=False)
    for x, z in (((13, 73), (68, 142)), ((-68, 20), (-130, -46))):
        Field(x, z, headland).top(hills, 2.2, meadow)
    arena.ground.append([hills.build("headland")])
    water(arena, (0, 14), 330, shallows, carried=(.6, 32.5, 12.5, 23, 31), growth=reef, near=.6)
    coast = Sheet()
    ridge(coast, 300, -2, 26, colour("#6f97b8"), 9, base=-5, sharp=1.4)
    arena.far.append(coast.build("coast"))


def town_ground(x, z):
    """How high a house or tree stands there; below 0 where none may."""
    if z < 0:
        return float(headland(x, z))
    return max(float(headland(x, z)), float(CLIFF.height(x, z))) if CLIFF.inside(x, z) < .9 else -1


def add_town(arena):
    """Houses stand where the terraces leave them room."""
    kinds = [
        house(4.4, 4.2, 2, "#fdf6ea", "#dd6f4c", "#3f8fb8"), house(4.9, 4.2, 1, "#fbe3c4", "#c95a43", "#4f9a77", seed=1),
        house(5.4, 4.2, 2, "#ffffff", "#e9eef2", "#2f6fb0", flat=True, seed=2),
        house(5.9, 4.2, 3, "#fff0da", "#d9714a", "#f4efe2", seed=3),
    ]
    homes = []
    for i in range(420):
        x, z, turn = 12 + 60 * chance(i, 3), 66 + 74 * chance(i, 4), 180
        if i % 3 == 0:
            x, z, turn = -58 + 70 * chance(i, 3), -56 - 60 * chance(i, 4), 0
        high = town_ground(x, z)
        if high > 1.2 and all(math.hypot(x - other[0], z - other[2]) > 5.6 for other in homes):
            homes.append((x, high - .3, z, turn - 30 + 60 * chance(i, 6), 1 + .25 * chance(i, 7)))
    variants(arena, "house", kinds, homes, shadow=False)


def add_plants(arena):
    bark, green, pale = colour("#a98a66"), colour("#2f7d3c"), colour("#a3cf4f")
    variants(arena, "palm", [palm(3, bark, green, pale, 5.6, lean=1.5), palm(4, bark, green, pale, 4.6, lean=.8)], [
        standing(BEACH, -6.6, -5.5, 200, 1.1), standing(BEACH, -8.6, -7, 150, .9), standing(BEACH, 7.4, -6.2, 330, 1.1),
        standing(BEACH, -8.2, .6, 170, .85), standing(ISLET, -6, 33.3, 190), standing(ISLET, -2.4, 36.2, 150, .8),
        standing(ISLET, 6.4, 33.6, 10, 1.05), standing(ISLET, 7.2, 31.8, 320, .8),
    ], sway=True)
    grove = [(14 + 44 * chance(i, 13), 68 + 50 * chance(i, 14)) for i in range(40)]
    trees = [(x, town_ground(x, z) - .2, z, i * 70, 1.2) for i, (x, z) in enumerate(grove) if town_ground(x, z) > .8]
    arena.place("palm_1", trees, tier=2)

    arena.model("grass", tuft(5, colour("#8f9c50"), colour("#cfd07a"), 8, height=.5, spread=.2, lean=.8), sway=True, shadow=False)
    grass = []
    for land, count in ((BEACH, 2900), (ISLET, 1500)):
        for i, (x, y, z) in enumerate(zip(*land.scatter(count, 6))):
            if y > -.35 and noise(x * .35, z * .35, 8) > .02 and abs(x) > 1.1:
                grass.append((x, y - .03, z, i * 77, .6 + .7 * chance(i, 9)))
    arena.strew("grass", grass)


def add_beach_life(arena):
    """Stones at the waterline, and what the tide leaves."""
    wet, washed = [], []
    for land, count in ((BEACH, 900), (ISLET, 600)):
        for i, (x, y, z) in enumerate(zip(*land.scatter(count, 9))):
            if -1.3 < y < -.5 and chance(i, 10) < .25:
                wet.append((x, y, z, i * 51, .1 + .5 * chance(i, 11) ** 3))
            elif y > -.5 and i % 7 == 0:
                washed.append((x, y + .01, z, i * 40, .8 + .7 * chance(i, 21)))
    for land, places in ((BEACH, ((-3.9, -4.9, .62), (-4.7, -4.2, .34), (4.6, -4.7, .7), (5.5, -4.1, .4), (3.9, -5.4, .3))),
                         (ISLET, ((-1.9, 34.3, .66), (-1, 34.8, .36), (2.8, 35, .72), (3.7, 34.5, .4)))):
        wet += [(*standing(land, x, z, 80 * i, size, size * .3),) for i, (x, z, size) in enumerate(places)]
    stones(arena, rock_paint(colour("#cdb79b"), colour("#a08c7c")), wet)
    star, shell = Sheet(), Sheet()
    for i in range(5):
        angle = i * math.tau / 5
        out, side = np.array([math.cos(angle), 0, math.sin(angle)]), np.array([-math.sin(angle), 0, math.cos(angle)]) * .05
        arm = [(0, .035, 0), out * .04 + side, out * .15, out * .04 - side]
        star.add(arm, [(0, 1, 2), (0, 2, 3)], colour("#e8663f"), soft=False)
    boulder(8, lambda middle, normal: np.tile(colour("#fbeee0"), (len(middle), 1)), (.06, .04, .05), steps=1, sheet=shell)
    for name, sheet, places in (("star", star, washed[::5]), ("shell", shell, washed[1::2])):
        arena.model(name, sheet, shadow=False)
        arena.strew(name, places)


def surf(sheet, x, z, size, seed):
    """Foam around a rock."""
    angle = np.arange(18) * math.tau / 18
    reach = size * (1 + .3 * noise(np.cos(angle) * 1.3, np.sin(angle) * 1.3, seed))
    rings = [np.stack([x + np.sin(angle) * r, 0 * r, z + np.cos(angle) * r], -1) for r in (.4 * reach, .8 * reach, reach)]
    tones = np.repeat([colour("#9ed2d0"), colour("#9ed2d0"), colour("#2b9fb4")], 18, 0)
    sheet.add(rings, grid(2, 18)[:, ::-1], tones, np.tile((0., 1., 0.), (54, 1)))


def add_sea_life(arena):
    """Rocks with foam around them, fish and dolphins. The fish lie flat on the water, as nothing shows through it."""
    rocks, foam = Sheet(), Sheet()
    paint = rock_paint(colour("#8f7a69"), colour("#5d5450"))
    for i, (x, z, size) in enumerate(((0, 0, .6), (.85, .35, .4), (-.6, .55, .34), (.4, -.7, .24))):
        boulder(20 + i, paint, (size, size * .8, size), (x, -.05, z), steps=1, sheet=rocks)
        surf(foam, x, z, size * 1.2, 40 + i)
    for name, sheet, up in (("foam", foam, .02), ("reef", rocks, 0)):
        arena.model(name, sheet, shadow=False)
        arena.place(name, [(x, WATER + up, z, yaw, size) for x, z, yaw, size in REEF])

    arena.model("fish", school(12, .8, 2.6), shadow=False)
    arena.swim("fish", (2.8, WATER + .03, 14.2), [0, 22, 0])
    arena.model("dolphins", dolphins(((0, 0), (.8, 42))), shadow=False)
    arena.swim("dolphins", (-4.2, WATER - .85, 18.5), [0, 0, -50])


def add_things(arena):
    """Piers, boats, what people bring to a beach."""
    for x, y, z, wide, long in ((9.6, .2, 4.6, 3.2, 3.4), (-10.2, .8, 31.5, 3.0, 3.2)):
        arena.ground.append(deck(x, y, z, wide, long, rail=False))
        arena.box(x, y - .2, z, (wide / 2, .1, long / 2), "wood")
    variants(arena, "boat", [boat(), boat("#3d7fb0", "#f4efe2", sail="#ffd9a0")], [
        (-30, WATER, 38, 40, 1.2), (15.4, WATER, 47, 300, 1.1), (-25, WATER, 146, 200, 1.6), (-22, WATER, 24, 70, 1),
        (27, WATER, 44, 100, 1.3), (-40, WATER, 62, 20, 1.5), (14, WATER, -40, 30, 1.3),
    ], shadow=False)
    arena.model("parasol", parasol())
    arena.place("parasol", [standing(BEACH, 9.8, -2.4), standing(ISLET, -3.2, 34.2, 0, .9)])
    variants(arena, "surfboard", [surfboard(), surfboard(("#ffc94d", "#f4efe2", "#e8574a"))], [
        standing(BEACH, 6.4, -1, 155), standing(BEACH, 7.1, -.8, 195), standing(ISLET, -2, 35.8, 20),
        standing(ISLET, 5.9, 30.6, -30),
    ])
    arena.model("crate", crate())
    arena.model("barrel", barrel())
    for x, z, yaw in ((-2.4, 2.2, 15), (2.4, 28.9, -20), (6.6, 31.6, 30)):
        arena.crate("crate", x, z, .45, yaw)
    arena.obstacle("barrel", -2.0, 3.1, {"cylinder": [.36, .95]}, "wood")
    arena.obstacle("stone", -1.7, 29.3, {"exact": True, "cylinder": [.95, 1.2]}, "stone", scale=.8, sink=.15)
