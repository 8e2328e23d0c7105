"""The great moments of cups, leagues and events, and the calls of the six teams."""

import numpy as np

from effects import sound
from effects.interface import C4, C5, C6, arpeggio, brass, sparkle
from synth import (add, air, band, bell, count, curve, decay, drive, grit, mallet, mix, noise, room, sine, steps, struck, tap,
                   thump)
from voice import grunt


# What is slapped, worn and filled

@sound
def stamp(chance):
    """A sticker or a tick comes down on paper."""
    board = struck(.12, [(240, .07, 1), (455, .05, .8), (890, .035, .5)])
    blow = mix(.26, (tap(chance, 700, 5200, .045, .08), 0, 4), (board, 0, -1), (thump(96, .1), 0, -8))
    return room(chance, band(drive(blow, 2.2), 60, None), .12, -18)


@sound
def equip(chance):
    """Leather is drawn tight, and a buckle closes."""
    k = chance.between(.95, 1.06)
    cloth = noise(chance, .2, 700 * k, 3600) * curve(.2, (0, .02), (.09, 1), (.2, .01))
    buckle = struck(.2, [(1840 * k, .09, 1), (3120 * k, .11, .8), (4930 * k, .08, .5), (7100 * k, .05, .3)])
    return room(chance, mix(.4, (cloth, 0, 0), (buckle, .15, -9), (tap(chance, 1600, 8000, .006), .15, 0), (mallet(C5 * .75, .1), .15, -6)),
                .12, -19)


@sound
def ware(chance):
    """Something is put on a shelf."""
    k = chance.between(.92, 1.1)
    wood = struck(.14, [(310 * k, .08, 1), (588 * k, .06, .8), (1170 * k, .04, .5), (2240 * k, .02, .3)])
    return mix(.18, (wood, 0, 0), (tap(chance, 900, 5000, .009), 0, 0), (mallet(C5 * 1.5 * k, .09), .01, -8))


@sound
def energy(chance):
    """The cells fill one after the other."""
    out = np.zeros(count(.75))
    for i, pitch in enumerate(steps(C5, 0, 2, 4, 7, 9)):
        drop = sine(curve(.14, (0, pitch * .75), (.04, pitch), (.14, pitch)), .14) * decay(.14, .12, .003)
        add(out, drop, i * .06, .7 + .08 * i)
        add(out, bell(pitch * 2, .3), i * .06 + .02, .16)
    return room(chance, out, .2, -17)


# Cards that one has hoped for

@sound
def card_rare(chance):
    out = np.zeros(count(1.2))
    arpeggio(out, steps(C5, 4, 7, 12, 16), 0, .055, .6, .34)
    sparkle(chance, out, .2, 10, .12)
    return room(chance, mix(1.2, (out, 0, 0), (thump(82, .16), 0, -6)), .5, -14, 7500)


@sound
def card_epic(chance):
    """The hall itself rings."""
    out = np.zeros(count(2.0))
    for pitch in steps(C4, 0, 7, 12, 16):
        add(out, brass(pitch, 1.3), 0, .4)
    arpeggio(out, steps(C5, 7, 12, 16, 19, 24), .03, .05, .5, .36)
    sparkle(chance, out, .25, 24, .16)
    add(out, thump(58, .6, 2.2), 0, 1.1)
    add(out, noise(chance, 1.1, 3500, 12000, 1) * decay(1.1, 1.0, .004), 0, .2)
    return room(chance, out, 1.0, -12, 7500)


# Cups

@sound
def floodlights(chance):
    """Four heavy switches, one mast after the other, and the lamps begin to sing."""
    out = np.zeros(count(2.2))
    for i in range(4):
        k = 1 + .06 * i
        switch = mix(.5, (struck(.3, [(196 * k, .2, 1), (371 * k, .16, .8), (760 * k, .1, .6), (1490 * k, .06, .4)]), 0, 0),
                     (tap(chance, 600, 5000, .02), 0, 5), (thump(64, .2, 2), 0, -3))
        add(out, switch, i * .27, .75 + .08 * i)
        hum = sum(sine(pitch, 1.0) for pitch in (1200, 2400, 3605)) * curve(1.0, (0, .01), (.12, 1), (1.0, .01))
        add(out, hum, i * .27 + .03, .035)
    return room(chance, out, 1.2, -10, 4500)


@sound
def cannon(chance):
    """A charge of confetti."""
    paper = noise(chance, 1.0, 2400, 8000, 1) * curve(1.0, (0, .02), (.06, 1), (.3, .35), (1.0, .004))
    return room(chance, drive(mix(1.1, (thump(74, .24, 3), 0, 0), (tap(chance, 400, 4500, .05), 0, 10), (paper, .02, -6)), 1.5), .7, -13, 5000)


@sound
def token(chance):
    """A heavy medal falls into its place."""
    medal = struck(1.2, [(523, 1.0, 1), (1178, .8, .8), (1962, .6, .6), (2931, .4, .45), (4120, .25, .3)])
    out = mix(1.3, (medal, 0, -4), (tap(chance, 1200, 7000, .01), 0, 2), (thump(88, .12), 0, -7))
    arpeggio(out, steps(C5, 7, 12, 16), .12, .07, .5, .25)
    return room(chance, out, .5, -15, 7000)


# Headshot

@sound
def storey(chance):
    """One rank higher: a bone drum and a small bell."""
    k = chance.between(.97, 1.03)
    bone = struck(.16, [(587 * k, .08, 1), (1440 * k, .06, .7), (2870 * k, .035, .4)])
    return room(chance, mix(.8, (bone, 0, 2), (thump(104, .12), 0, -4), (bell(C6 * 1.1892, .6), .03, -7), (bell(C6 * 1.7818, .6), .07, -8)), .3, -16)


# Teams

@sound
def bolt(chance):
    """Lightning splits the globe."""
    crack = grit(chance, .5, 60, 900, 5200, .15)
    rip = noise(chance, .3, 800, 6500, 1) * curve(.3, (0, .05), (.012, 1), (.08, .35), (.3, .004))
    rumble = noise(chance, 1.2, 130, 520) * curve(1.2, (0, .02), (.08, 1), (1.2, .004))
    return room(chance, drive(mix(1.4, (rip, 0, 8), (crack, .02, 2), (rumble, .03, -1), (thump(60, .3, 3), 0, 0)), 1.5), .6, -14, 6000)


@sound
def globe(chance):
    """It rolls over the table and stops against a side."""
    rumble = noise(chance, .6, 170, 800) * (1 + .5 * sine(17, .6)) * curve(.6, (0, .05), (.15, 1), (.6, .1))
    knock = struck(.2, [(262, .14, 1), (497, .1, .8), (960, .06, .5), (1830, .03, .3)])
    return room(chance, mix(.95, (rumble, 0, 0), (knock, .6, 4), (tap(chance, 700, 4200, .014), .6, 6)), .2, -17)


@sound
def call_wolf(chance):
    seconds = 1.5
    pitch = curve(seconds, (0, 250), (.3, 510), (.9, 490), (seconds, 300))
    envelope = curve(seconds, (0, .02), (.25, .9), (.8, 1), (seconds, .004))
    return room(chance, grunt(chance, seconds, pitch, [(0, 'u'), (.4, 'o'), (seconds, 'u')], .95, .25, .004, envelope, .5), .9, -10, 4000)


@sound
def call_tiger(chance):
    """From deep in the throat; it rattles."""
    seconds = 1.1
    pitch = curve(seconds, (0, 70), (.25, 112), (.6, 96), (seconds, 58))
    envelope = curve(seconds, (0, .05), (.16, 1), (.6, .8), (seconds, .004))
    throat = grunt(chance, seconds, pitch, [(0, 'o'), (.25, 'a'), (.7, 'a'), (seconds, 'o')], 1.1, 1.1, .07, envelope, 1.0)
    rattle = noise(chance, seconds, 420, 2600, 1) * (1 + .9 * sine(27, seconds)) * envelope
    return room(chance, drive(mix(seconds, (throat, 0, 0), (rattle, 0, -3)), 2.0), .5, -14, 4500)


@sound
def call_cat(chance):
    seconds = .95
    pitch = curve(seconds, (0, 420), (.25, 760), (.55, 700), (seconds, 400))
    envelope = curve(seconds, (0, .02), (.1, .6), (.35, 1), (seconds, .004))
    vowels = [(0, 'm'), (.1, 'e'), (.4, 'a'), (.75, 'o'), (seconds, 'u')]
    return room(chance, drive(grunt(chance, seconds, pitch, vowels, .72, .35, .03, envelope, .9), 1.6), .3, -15, 6500)


@sound
def call_shark(chance):
    """A wave, and two rows of teeth that meet."""
    wave = air(chance, .8, curve(.8, (0, 300), (.5, 1300), (.8, 700)), .9) * curve(.8, (0, .02), (.48, 1), (.8, .02))
    teeth = struck(.12, [(720, .05, 1), (1390, .045, .9), (2510, .03, .7), (4300, .02, .4)])
    splash = noise(chance, .6, 900, 6500, 1) * curve(.6, (0, .05), (.03, 1), (.6, .004))
    return room(chance, drive(mix(1.2, (wave, 0, 2), (teeth, .56, 4), (tap(chance, 900, 6000, .015), .56, 10), (splash, .57, -2)), 1.3), .4, -15)


@sound
def call_pig(chance):
    out = np.zeros(count(.95))
    for at, seconds, high in [(0, .2, 1), (.25, .2, 1.08), (.52, .36, 1.3)]:
        pitch = curve(seconds, (0, 150 * high), (.4 * seconds, 230 * high), (seconds, 170 * high))
        envelope = curve(seconds, (0, .05), (.2 * seconds, 1), (seconds, .01))
        snort = band(noise(chance, seconds, 500, 2400, 1), 400, 3000) * (1 + .95 * sine(38, seconds)) * envelope
        add(out, grunt(chance, seconds, pitch, [(0, 'm'), (.3 * seconds, 'e'), (seconds, 'u')], .85, .6, .05, envelope, .8), at)
        add(out, snort, at, .8)
    return room(chance, drive(out, 1.4), .2, -17)


@sound
def call_chicken(chance):
    """Three clucks, and then the whole yard knows."""
    out = np.zeros(count(1.15))
    for at, seconds, high in [(0, .09, 1), (.17, .09, 1.05), (.33, .08, 1), (.48, .5, 1.5)]:
        top = 560 * high
        pitch = curve(seconds, (0, top * .7), (.25 * seconds, top), (seconds, top * (.55 if seconds < .2 else .8)))
        envelope = curve(seconds, (0, .05), (.15 * seconds, 1), (.6 * seconds, .7), (seconds, .004))
        add(out, grunt(chance, seconds, pitch, [(0, 'o'), (.3 * seconds, 'a'), (seconds, 'e')], .62, .4, .035, envelope, 1.0), at)
    return room(chance, drive(out, 1.8), .25, -16, 6500)
