"""The players of the little orchestra. Each is called with a note and the side of the ensemble it sits on (-1 or 1)."""

import numpy as np

from synth import add, air, band, bell, curve, decay, drive, mallet, mix, noise, phase, saw, sine, string, struck


def hertz(pitch):
    return 440 * 2 ** ((pitch - 69) / 12)


# Plucked and struck

def nylon(chance, pitch, seconds, strength, side):
    f = hertz(pitch)
    length = min(2.2, seconds + .9)
    tone = string(length, f, 2.4 * (220 / f) ** .5, .17 + .03 * side, .035 / strength, partials=28)
    tone = tone + .35 * band(tone, 160, 320)
    add(tone, noise(chance, .012, 900, 4000) * decay(.012, .01, .0004), 0, .25 * strength)
    return tone * curve(length, (0, 1), (seconds + .25, 1), (length, .002)) * strength


def lute(chance, pitch, seconds, strength, side):
    """Short-necked, played with a quill: dry and nasal."""
    f = hertz(pitch)
    length = min(1.4, seconds + .5)
    tone = string(length, f, 1.1 * (220 / f) ** .5, .1 + .02 * side, .03 / strength, stiff=.0002, partials=26)
    tone = band(tone, 180, 4200, 1) + .6 * band(tone, 500, 1100)
    add(tone, noise(chance, .014, 1400, 5000) * decay(.014, .01, .0003), 0, .4 * strength)
    return tone * curve(length, (0, 1), (seconds + .1, .9), (length, .002)) * strength


def harp(chance, pitch, seconds, strength, side):
    f = hertz(pitch)
    length = min(2.4, seconds + 1.4)
    tone = string(length, f, 2.6 * (262 / f) ** .4, .3 + .03 * side, .06 / strength, partials=18)
    return tone * curve(length, (0, 1), (seconds + .6, .9), (length, .002)) * strength


def marimba(chance, pitch, seconds, strength, side):
    tone = mallet(hertz(pitch), 1.1 * (262 / hertz(pitch)) ** .6)
    add(tone, noise(chance, .01, 400, 2500) * decay(.01, .008, .0004), 0, .5)
    return tone * strength


def glass(chance, pitch, seconds, strength, side):
    """A celesta: small steel plates over wooden boxes."""
    f = hertz(pitch)
    tone = bell(f, 1.5 * (523 / f) ** .5)
    return tone * strength


def keys(chance, pitch, seconds, strength, side):
    """An electric piano: a soft tone whose tine rings at the start of loud notes."""
    f = hertz(pitch)
    length = min(2.2, seconds + .25)
    tremble = 1 + .12 * side * sine(5.1, length)
    tine = struck(length, [(f * 14.1, .12, .1 * strength), (f * 4.03, .3, .1)])
    body = np.sin(phase(f, length) + .55 * strength * decay(length, .7, .002) * np.sin(phase(f, length)))
    tone = (body * decay(length, 2.6, .003) + tine) * tremble
    return tone * curve(length, (0, 1), (seconds, .9), (length, .002)) * strength


def bass(chance, pitch, seconds, strength, side):
    f = hertz(pitch)
    length = seconds + .12
    tone = string(length, f, 2.0, .23, .06, partials=14) * .7 + .55 * sine(f, length) * decay(length, 1.8, .004)
    return drive(tone * curve(length, (0, 1), (seconds * .92, .8), (length, .002)), 1.3) * strength


# Bowed and blown

def section(chance, pitch, length, partials, side, vibrato=.0035):
    """Three players who never quite agree."""
    out = 0
    for k in range(3):
        tuning = 2 ** (((k - 1) * 7 + side * 3 + chance.normal() * 1.5) / 1200)
        sway = 1 + vibrato * np.sin(phase(4.8 + .4 * k + .2 * side, length) + chance.between(0, 6))
        out = out + saw(pitch * tuning * sway, length, partials)
    return out / 2.2


def strings(chance, pitch, seconds, strength, side):
    length = seconds + .5
    tone = band(section(chance, hertz(pitch), length, 30, side), 120, 4200, 1)
    return tone * curve(length, (0, .02), (min(.16, seconds * .5), 1), (seconds, .85), (length, .002)) * strength


def staccato(chance, pitch, seconds, strength, side):
    length = min(seconds, .16) + .1
    tone = band(section(chance, hertz(pitch), length, 26, side, .001), 150, 3400, 1)
    tone = tone + noise(chance, length, 1500, 5000, 1) * decay(length, .03, .002) * .3
    return tone * curve(length, (0, .03), (.012, 1), (.07, .5), (length, .002)) * strength


def brass(chance, pitch, seconds, strength, side):
    length = seconds + .14
    slide = curve(length, (0, .985), (.04, 1), (length, 1))
    tone = section(chance, hertz(pitch) * slide, length, 26, side, .002)
    push = curve(length, (0, .02), (.045, 1), (.16, .72), (max(seconds, .2), .66), (length, .002))
    return (band(tone, 110, 700, 1) + 1.2 * band(tone, 700, 4200, 1) * push ** 1.5) * push * strength


def horn(chance, pitch, seconds, strength, side):
    """Sounds an octave below what is written."""
    return brass(chance, pitch - 12, seconds, strength, side)


def whistle(chance, pitch, seconds, strength, side):
    """Sounds an octave above what is written."""
    return pipe(chance, hertz(pitch + 12), seconds, strength, (1, .16, .05), .5)


def flute(chance, pitch, seconds, strength, side):
    return pipe(chance, hertz(pitch), seconds, strength, (1, .34, .16, .05), .35)


def reed(chance, pitch, seconds, strength, side):
    """A wooden reed pipe: odd partials, hollow and warm."""
    return pipe(chance, hertz(pitch), seconds, strength, (1, .12, .42, .07, .2, .03, .08), .12)


def pipe(chance, f, seconds, strength, partials, breath):
    length = seconds + .1
    late = min(.22, length * .5)
    vibrato = 1 + .006 * sine(5.3, length) * curve(length, (0, 0), (late, 0), (length, 1))
    p = phase(f * vibrato * curve(length, (0, .975), (.05, 1), (length, 1)), length)
    tone = sum(level * np.sin((k + 1) * p) for k, level in enumerate(partials))
    tone = tone + breath * (air(chance, length, f, .12) + .4 * air(chance, length, f * 2.1, .5))
    return tone * curve(length, (0, .02), (.035, 1), (max(seconds, .06), .8), (length, .002)) * strength


PITCHED = dict(nylon=nylon, lute=lute, harp=harp, marimba=marimba, glass=glass, keys=keys, bass=bass, strings=strings,
               staccato=staccato, brass=brass, horn=horn, whistle=whistle, flute=flute, reed=reed)


# Drums

def drum(chance, kit, sign, strength, side):
    return strength * (DRUMS['any'] | DRUMS[kit])[sign](chance, side)


def skin(pitch, ring, drop):
    length = ring * 1.2
    return sine(curve(length, (0, pitch * drop), (.035, pitch * 1.08), (length, pitch)), length) * decay(length, ring, .001)


def kick(chance, side):
    return mix(.4, (skin(52, .28, 2.8), 0, 0), (noise(chance, .01, 1200, 5000) * decay(.01, .008, .0003), 0, -6))


def hat(chance, side):
    return .9 * noise(chance, .07, 6000, 15000) * decay(.07, .05 if side < 0 else .055, .0015)


def shaker(chance, side):
    return .6 * noise(chance, .09, 4200, 11000) * curve(.09, (0, .02), (.03, 1), (.09, .01))


def rim(chance, side):
    return mix(.2, (struck(.1, [(1650, .04, 1), (2600, .03, .6)]), 0, -7),
               (noise(chance, .18, 1100, 6000, 1) * decay(.18, .11, .001), 0, -4))


def snare(chance, side):
    return mix(.3, (skin(185, .1, 1.5), 0, -3), (noise(chance, .25, 1200, 9000, 1) * decay(.25, .17, .0008), 0, 2))


def frame_drum(pitch, level):
    def play(chance, side):
        return level * mix(.8, (skin(pitch, .6, 1.9), 0, 0), (skin(pitch * 1.59, .3, 1.4), 0, -6),
                           (noise(chance, .05, 250, 2500, 1) * decay(.05, .04, .0006), 0, 3))
    return play


def palm(chance, side):
    """The middle of a hand drum."""
    return mix(.4, (skin(92, .26, 1.7), 0, 0), (skin(178, .12, 1.3), 0, -7),
               (noise(chance, .03, 300, 1800, 1) * decay(.03, .02, .0008), 0, 0))


def fingers(chance, side):
    """The rim of a hand drum."""
    return mix(.16, (struck(.14, [(410, .06, .8), (905, .05, .9), (1480, .035, .6), (2300, .02, .35)]), 0, -4),
               (noise(chance, .03, 1200, 6000, 1) * decay(.03, .02, .0005), 0, -4))


DRUMS = {
    'any': {'k': kick, 'h': hat, 'x': shaker, 'T': frame_drum(72, 1)},
    'kit': {'s': rim},
    'war': {'s': snare, 't': frame_drum(98, .7)},
    'hands': {'d': palm, 't': fingers, 's': rim},
}
