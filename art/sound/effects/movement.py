"""Feet, jumps and falls."""

import numpy as np

from effects import sound
from synth import add, air, curve, decay, drive, grit, mix, noise, struck, tap, thump, times, TURN


def step(chance, part, gap=.075):
    """Heel, then the softer toe."""
    return mix(.34, (part(chance), 0, 0), (part(chance), gap * chance.between(.85, 1.15), -5))


def on_wood(chance):
    board = struck(.14, [(pitch * chance.between(.94, 1.06), ring, strength) for pitch, ring, strength in
                         [(142, .08, .6), (263, .07, .8), (431, .05, .8), (880, .035, .55), (1390, .02, .3)]])
    return mix(.16, (board, 0, 0), (noise(chance, .02, 500, 3500, 1) * decay(.02, .014, .0008), 0, -3))


def on_stone(chance):
    scuff = noise(chance, .06, 600, 3400) * decay(.06, .028, .0006)
    edge = struck(.05, [(1130 * chance.between(.9, 1.1), .02, .3), (2050, .015, .2)])
    return mix(.12, (scuff, 0, 0), (edge, 0, -4), (thump(125, .05, 1.4), 0, -17), (grit(chance, .07, 8, 2400, 6000), .005, -8))


def on_sand(chance):
    slide = noise(chance, .16, 320, 2200) * curve(.16, (0, .02), (.025, 1), (.16, .006))
    return mix(.22, (slide, 0, 0), (grit(chance, .13, 30, 1700, 5200, .4), .01, -4))


def on_grass(chance):
    soil = noise(chance, .1, 120, 800, 1) * decay(.1, .06, .004)
    return mix(.2, (grit(chance, .14, 32, 1100, 4200, .4, (.01, .03)), 0, 0), (soil, 0, -2))


def on_snow(chance):
    """Snow squeaks a little while it is pressed together."""
    press = noise(chance, .15, 260, 1500, 1) * curve(.15, (0, .02), (.035, 1), (.15, .005))
    crunch = grit(chance, .12, 46, 800, 3200, .5, (.008, .022))
    return mix(.22, (press, 0, -2), (crunch, .004, 2), (noise(chance, .12, 3500, 9000, 1) * decay(.12, .08, .01), .01, -17))


@sound
def step_wood(chance):
    return step(chance, on_wood)


@sound
def step_stone(chance):
    return step(chance, on_stone)


@sound
def step_sand(chance):
    return step(chance, on_sand, .09)


@sound
def step_grass(chance):
    return step(chance, on_grass, .085)


@sound
def step_snow(chance):
    return step(chance, on_snow, .095)


@sound
def jump(chance):
    """Feet push off, clothes go up."""
    push = mix(.12, (thump(96, .08, 1.6), 0, -6), (noise(chance, .08, 400, 2800, 1) * decay(.08, .05, .002), 0, 0))
    cloth = air(chance, .3, curve(.3, (0, 500), (.12, 1500), (.3, 900)), .9) * curve(.3, (0, .01), (.08, 1), (.3, .004))
    return mix(.36, (push, 0, 0), (cloth, .02, 0))


@sound
def jump_air(chance):
    """Wind in the clothes while both feet are off the ground: a loop of one second."""
    t = times(1.0)
    flutter = 1 + .3 * np.sin(TURN * 11 * t + np.sin(TURN * 2 * t))
    return noise(chance, 1.0, 420, 1300) * flutter + .35 * noise(chance, 1.0, 1800, 4200, 1)


@sound
def landing(chance):
    """Both feet at once, knees and cloth after them."""
    feet = drive(mix(.3, (thump(74, .15, 2.0), 0, -2), (noise(chance, .14, 260, 1900, 1) * decay(.14, .08, .001), 0, 6)), 1.4)
    cloth = noise(chance, .2, 1200, 5200, 1) * curve(.2, (0, .01), (.05, 1), (.2, .004))
    return mix(.36, (feet, 0, 0), (feet[:4800], .03, -8), (cloth, .03, -12))


@sound
def body_fall(chance):
    """Knees, then the back, then an arm."""
    out = np.zeros(48000)
    for at, size, strength in [(0, 88, .55), (.17 + chance.between(-.02, .03), 62, 1),
                               (.34 + chance.between(-.02, .04), 104, .35)]:
        blow = drive(mix(.3, (thump(size, .17, 2.1), 0, -3), (noise(chance, .16, 240, 1700, 1) * decay(.16, .1, .0015), 0, 6),
                         (noise(chance, .14, 1500, 5200, 1) * decay(.14, .09, .004), 0, -7)), 1.5)
        add(out, blow, at, strength)
    return out


@sound
def crate_break(chance):
    """A crack, boards that give way one after another, splinters."""
    out = np.zeros(int(48000 * .9))
    for i in range(6):
        at = 0 if i == 0 else chance.exponential(.07)
        pitch = chance.between(210, 420)
        board = struck(.16, [(pitch * ratio, ring, strength) for ratio, ring, strength in
                             [(1, .08, .8), (1.83, .07, .9), (2.9, .05, .8), (4.6, .035, .6), (7.3, .02, .4)]])
        add(out, board, at, 1 if i == 0 else chance.between(.3, .7))
        add(out, tap(chance, 900, 6500, .014), at, 2.4 if i == 0 else 1)
    splinters = grit(chance, .6, 70, 1100, 6500, .3, (.01, .035))
    return drive(mix(.9, (out, 0, 0), (thump(84, .2, 2.2), 0, -4), (splinters, .02, 3)), 1.5)
