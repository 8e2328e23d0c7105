"""What else is heard at the place of a duel."""

import numpy as np

from effects import sound
from effects.interface import C4, brass
from synth import (TURN, add, add_round, air, bell, count, curve, decay, mallet, mix, noise, phase, room, sine, steps,
                   string, tap, thump, times)


@sound
def match_start(chance):
    """Two drums and a horn call over the valley."""
    out = np.zeros(count(1.9))
    for at, pitch, strength in [(0, 98, .5), (.16, 98, .45), (.32, 74, .7)]:
        add(out, thump(pitch, .4, 2.0), at, strength)
        add(out, tap(chance, 400, 3000, .03), at, strength * 2.2)
    for at, seconds, half_tone in [(.32, .34, 0), (.6, 1.1, 7)]:
        for pitch in steps(C4, half_tone, half_tone + 12):
            add(out, brass(pitch, seconds), at, .42)
    return room(chance, out, 1.0, -12, 5000)


@sound
def inspect(chance):
    """Cameras visit the other duels: a waiting pulse, a loop of four seconds."""
    out = np.zeros(count(4.0))
    for i in range(8):
        add_round(out, thump(78, .25, 1.9), i * .5, .5 if i % 4 == 0 else .3)
        add_round(out, tap(chance, 300, 1800, .03), i * .5, .6 if i % 4 == 0 else .35)
        add_round(out, mallet(2 * C4 * [1, 1.1892, 1.4983, 1.1892][i % 4], .4), i * .5 + .25, .4)
    t = times(4.0)
    for pitch in (261.5, 392.0, 622.25):  # whole numbers of waves in four seconds
        out += .035 * np.sin(TURN * pitch * t) * (1 + .35 * np.sin(TURN * .5 * t))
    return out


@sound
def angel_fly(chance):
    """Large soft wings, a loop of 1.4 seconds with a faint ring of light."""
    seconds = 1.4
    t = times(seconds)
    beat = np.maximum(0, np.sin(TURN * 2 * t / seconds)) ** 1.6
    glow = sum(np.sin(TURN * round(pitch * seconds) / seconds * t) for pitch in (1046.5, 1568, 2093)) * .03
    return noise(chance, seconds, 240, 900) * beat * 1.4 + .35 * noise(chance, seconds, 1500, 4200, 1) * beat ** 2 + glow


@sound
def angel_harp(chance):
    out = np.zeros(count(2.2))
    for i, pitch in enumerate(steps(C4, 0, 4, 7, 12, 16, 19, 24, 28)):
        add(out, string(1.6, pitch, 1.5, .24, .03), i * .07, .6)
    return room(chance, out, 1.0, -13, 6500)


@sound
def angel_hit(chance):
    """A puff of feathers and a surprised harp string."""
    puff = noise(chance, .3, 700, 4800, 1) * curve(.3, (0, .03), (.02, 1), (.3, .004))
    fall = string(.7, 784, .7, .2, .03, glide=curve(.7, (0, 1), (.08, 1), (.5, .55), (.7, .5)))
    return room(chance, mix(.9, (puff, 0, 3), (thump(104, .1), 0, -6), (fall, .04, -7), (bell(1568, .5), .02, -14)), .4, -16)


@sound
def parrot_fly(chance):
    """Quick small wings, a loop of one second."""
    t = times(1.0)
    beat = np.maximum(0, np.sin(TURN * 7 * t)) ** 2
    return noise(chance, 1.0, 700, 2300) * beat + .4 * noise(chance, 1.0, 2600, 6000, 1) * beat ** 2


@sound
def parrot_hit(chance):
    """A short squawk and feathers."""
    seconds = .26
    pitch = curve(seconds, (0, 880), (.05, 1320), (.14, 1050), (seconds, 640))
    rasp = np.tanh(3 * (sine(pitch, seconds) + .6 * sine(pitch * 2.01, seconds))) * (1 + .5 * np.sin(phase(74, seconds)))
    rasp *= curve(seconds, (0, .03), (.02, 1), (.16, .6), (seconds, .004))
    puff = noise(chance, .3, 1100, 5200, 1) * curve(.3, (0, .03), (.02, 1), (.3, .004))
    return room(chance, mix(.45, (rasp, 0, -9), (puff, .01, 0),
                            (air(chance, .3, 1500, .5) * decay(.3, .2, .01), .02, -8)), .2, -17)
