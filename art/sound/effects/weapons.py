"""Drawing, holding, letting go, and what flies between the fighters."""

import numpy as np

from effects import sound
from synth import (add, air, count, curve, decay, drive, mix, noise, phase, room, sine, string, struck, tap, times, TURN)

LIMB = [(410, .05, 1), (733, .045, .8), (1180, .035, .7), (1790, .03, .5), (2640, .02, .35), (3900, .012, .2)]


def creak(chance, seconds, start, end, wood=LIMB, rise=.28):
    """Stick and slip: irregular little slips ring a piece of wood, `start` to `end` of them a second."""
    out = np.zeros(count(seconds))
    moment = .02
    while moment < seconds - .08:
        done = moment / seconds
        bent = (1 + rise * done) * chance.between(.97, 1.03)
        slip = struck(.09, [(pitch * bent, ring, strength) for pitch, ring, strength in wood])
        add(out, slip, moment, (.35 + .65 * chance.rand() ** 2) * np.sin(np.pi * min(1, done * 1.15)) ** .6)
        moment += chance.between(.55, 1.45) / (start + (end - start) * done)
    return out


def rustle(chance, seconds, low=900, high=5200):
    """Cloth and leather of an arm that moves."""
    folds = np.abs(noise(chance, seconds, 3, 18)) ** .7
    return noise(chance, seconds, low, high, 1) * folds * curve(seconds, (0, .02), (seconds * .35, 1), (seconds, .01))


@sound
def bow_draw(chance):
    seconds = .75
    fibre = noise(chance, seconds, 1500, 6500) * curve(seconds, (0, .02), (.2, .5), (.6, .35), (seconds, .02))
    return room(chance, mix(seconds, (creak(chance, seconds, 26, 72), 0, 0), (fibre, 0, -14)), .12, -18)


@sound
def bow_creak(chance):
    """The bent bow complains while it is held."""
    seconds = .34
    return room(chance, creak(chance, seconds, 58, 44, [(f * 1.25, ring, s) for f, ring, s in LIMB], -.08), .12, -18)


@sound
def axe_draw(chance):
    """The arm goes back: sleeve, a slow breath of air round the blade, the grip turns in the hand."""
    seconds = .55
    swing = air(chance, seconds, curve(seconds, (0, 240), (.3, 620), (seconds, 330)), .7)
    swing *= curve(seconds, (0, .01), (.28, 1), (seconds, .006))
    grip = creak(chance, .3, 40, 66, [(f * .82, ring * .7, s) for f, ring, s in LIMB])
    return room(chance, mix(seconds, (rustle(chance, .45), .02, 2), (swing, 0, -3), (grip, .2, -11)), .12, -20)


@sound
def axe_creak(chance):
    """Fingers settle on leather."""
    seconds = .26
    return mix(seconds, (creak(chance, seconds, 90, 62, [(f * 1.1, ring * .5, s) for f, ring, s in LIMB]), 0, 0),
               (rustle(chance, .22, 1400, 6000), .01, -8))


@sound
def spear_draw(chance):
    """The long shaft slides through the hand and comes to rest on the shoulder."""
    seconds = .6
    slide = noise(chance, seconds, 500, 2300) * curve(seconds, (0, .01), (.12, .8), (.3, 1), (.42, .02), (seconds, .003))
    rest = struck(.12, [(298, .06, 1), (641, .05, .7), (1130, .03, .4), (2050, .02, .2)])
    return room(chance, mix(seconds, (slide, 0, 0), (rustle(chance, .4), .04, -2), (rest, .4, -10)), .12, -20)


@sound
def spear_creak(chance):
    seconds = .3
    return mix(seconds, (creak(chance, seconds, 44, 34, [(f * .7, ring, s) for f, ring, s in LIMB], .1), 0, 0),
               (rustle(chance, .24), .02, -10))


@sound
def bow_shot(chance):
    """The string slaps, the limbs thump and hum, air follows the arrow."""
    seconds = .55
    k = chance.between(.96, 1.05)
    slap = tap(chance, 1800, 7500, .035)
    tighter = curve(seconds, (0, 1.5), (.035, 1.04), (.12, 1), (seconds, 1))
    hum = string(seconds, 98 * k, .38, .09, .012, glide=tighter)
    limb = sine(curve(.16, (0, 210 * k), (.05, 92 * k), (.16, 74 * k)), .16) * decay(.16, .14, .001)
    gust = air(chance, .2, curve(.2, (0, 900), (.05, 2600), (.2, 1500)), .7) * curve(.2, (0, .01), (.03, 1), (.2, .003))
    return room(chance, drive(mix(seconds, (slap, 0, 6), (hum, .002, -3), (limb, 0, -6), (gust, .012, 1)), 1.6), .18, -20)


@sound
def axe_shot(chance):
    """A heavy swing that lets go at its fastest point."""
    seconds = .48
    k = chance.between(.94, 1.06)
    path = curve(seconds, (0, 230 * k), (.13, 980 * k), (.2, 760 * k), (seconds, 300 * k))
    push = curve(seconds, (0, .004), (.12, 1), (.22, .42), (seconds, .003))
    turn = 1 - .45 * np.cos(phase(curve(seconds, (0, 5), (seconds, 9)), seconds))
    return mix(seconds, (air(chance, seconds, path, .6) * push * turn, 0, 0),
               (air(chance, seconds, path * 2.4, .5) * push ** 1.5, 0, -5), (air(chance, seconds, path * .45, .7) * push, 0, -4),
               (rustle(chance, .16), 0, -3))


@sound
def spear_shot(chance):
    """A long push of air with the tremble of the shaft."""
    seconds = .5
    k = chance.between(.94, 1.06)
    path = curve(seconds, (0, 260 * k), (.14, 900 * k), (.28, 620 * k), (seconds, 300 * k))
    push = curve(seconds, (0, .004), (.13, 1), (.24, .5), (seconds, .003))
    shaft = 1 + .3 * sine(17, seconds)
    return mix(seconds, (air(chance, seconds, path, .6) * push * shaft, 0, 0),
               (air(chance, seconds, path * 2.6, .5) * push ** 1.6, 0, -7), (air(chance, seconds, path * .45, .6) * push, 0, -4))


# Flights are loops: noise filtered in a circle and beats that fit the length a whole number of times.

@sound
def bow_flight(chance):
    seconds = 1.0
    t = times(seconds)
    feathers = 1 + .32 * np.sin(TURN * 41 * t + 1.5 * np.sin(TURN * 3 * t))
    wave = 1 + .15 * np.sin(TURN * 2 * t)
    rush = noise(chance, seconds, 2100, 3300, 3) * feathers + .5 * noise(chance, seconds, 900, 1500)
    return (rush + .2 * noise(chance, seconds, 4600, 7200)) * wave


@sound
def axe_flight(chance):
    """Four turns in 0.6 seconds."""
    seconds = .6
    t = times(seconds)
    turn = .5 - .5 * np.cos(TURN * t * 4 / seconds)
    late = .5 - .5 * np.cos(TURN * t * 4 / seconds - .5)
    return (1.2 * noise(chance, seconds, 500, 900, 3) * turn ** 3 + .8 * noise(chance, seconds, 1300, 2600, 3) * turn ** 6
            + 1.1 * noise(chance, seconds, 150, 330, 3) * late ** 2)


@sound
def spear_flight(chance):
    seconds = 1.0
    t = times(seconds)
    shaft = 1 + .28 * np.sin(TURN * 17 * t)
    rush = noise(chance, seconds, 620, 1250, 3) * shaft + .55 * noise(chance, seconds, 1900, 3100)
    return (rush + .6 * noise(chance, seconds, 260, 480, 3)) * (1 + .18 * np.sin(TURN * 3 * t))
