"""The stands of the stadium answer what happens below them."""

import numpy as np

from effects import sound
from synth import add, air, count, curve, decay, level, noise, room, shape, slopes, times
from voice import grunt


def stands(chance, seconds, people, pitches, glide, vowels, length, rush, brightness=.5):
    """Many voices that begin within `rush` seconds; `glide` is the course of each pitch, in shares of its own."""
    out = np.zeros(count(seconds))
    for _ in range(people):
        own = length * chance.between(.75, 1.2)
        pitch = chance.between(*pitches)
        course = curve(own, *[(at * own, share * pitch) for at, share in glide])
        shape_ = curve(own, (0, .02), (.16 * own, 1), (.5 * own, .75), (own, .004))
        voice = grunt(chance, own, course, [(at * own, letter) for at, letter in vowels], chance.between(.8, 1.12), .8,
                      envelope=shape_, effort=brightness)
        add(out, voice, abs(chance.normal()) * rush, chance.between(.25, 1))
    return level(shape(out, slopes(230, 4200, 1)), .2)


def hands(chance, seconds, people, strength):
    """Hands that clap, each at a pace of its own."""
    out = np.zeros(count(seconds))
    for _ in range(people):
        pitch, pace, moment = chance.between(900, 2000), chance.between(.14, .22), chance.between(.1, .5)
        patience = seconds * chance.between(.5, .85)
        while moment < patience:
            clap = noise(chance, .03, pitch * .7, pitch * 2.2) * decay(.03, .022, .0006)
            add(out, clap, moment, strength * chance.between(.3, 1) * min(1, (patience - moment) * 2))
            moment += pace * chance.between(.88, 1.12)
    return out


def fingers(chance, seconds):
    """Somebody whistles on his fingers."""
    pitch = chance.between(2300, 2900)
    course = curve(seconds, (0, pitch * .8), (.25 * seconds, pitch * 1.15), (.6 * seconds, pitch), (seconds, pitch * 1.3))
    return air(chance, seconds, course, .03) * curve(seconds, (0, .01), (.1 * seconds, 1), (.8 * seconds, .8), (seconds, .01))


@sound
def crowd_cheer(chance):
    """That one sat."""
    seconds = 2.3
    out = stands(chance, seconds, 46, (190, 430), [(0, .8), (.2, 1.05), (.5, 1), (1, .8)], [(0, 'e'), (.25, 'a'), (1, 'a')], 1.5, .1)
    out += hands(chance, seconds, 16, .35)
    return room(chance, out, .9, -11, 4200)


@sound
def crowd_roar(chance):
    """What they came for: everybody is on his feet."""
    seconds = 3.4
    out = stands(chance, seconds, 64, (200, 480), [(0, .75), (.15, 1.1), (.6, 1.05), (1, .8)], [(0, 'o'), (.12, 'a'), (1, 'a')], 2.4, .12, .8)
    out += hands(chance, seconds, 24, .4)
    for _ in range(3):
        add(out, fingers(chance, chance.between(.5, .8)), chance.between(.3, 1.6), .16)
    return room(chance, out, 1.0, -10, 4600)


@sound
def crowd_sigh(chance):
    """So near: the air goes out of them."""
    seconds = 1.9
    out = stands(chance, seconds, 42, (150, 330), [(0, 1.05), (.2, 1.1), (1, .62)], [(0, 'a'), (.25, 'o'), (1, 'u')], 1.35, .12, .25)
    return room(chance, out, .8, -12, 3400)


@sound
def crowd_gasp(chance):
    """They suffer with the one who was struck."""
    seconds = 1.2
    out = stands(chance, seconds, 40, (190, 380), [(0, .85), (.35, 1.15), (1, .95)], [(0, 'u'), (.3, 'o'), (1, 'o')], .7, .07, .4)
    breath = noise(chance, .35, 900, 3600, 1) * np.sin(np.pi * times(.35) / .35) ** 2
    add(out, breath, 0, .5)
    return room(chance, out, .8, -12, 3800)
