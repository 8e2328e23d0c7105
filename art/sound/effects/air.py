"""The air of each arena: quiet loops without a beginning. Everything in them goes round, so nobody hears them close."""

import numpy as np

from effects import RECIPES
from synth import (RATE, TURN, add, add_round, air, count, curve, decay, gain, level, noise, phase, room, shape, sine,
                   slopes, struck, tap, times)
from voice import grunt


def arena(recipe):
    """The air of the arena that the recipe is named after. Far sounds have no edge: hiss and rumble are cut off."""
    RECIPES[f'air_{recipe.__name__}'] = lambda chance: shape(recipe(chance), slopes(100, 5000, 4))
    return recipe


def sway(chance, seconds, low, high, pace):
    """Goes up and down between two values for ever, in gusts of about `pace` seconds."""
    t = times(seconds) / seconds
    drift = sum(chance.normal() * np.sin(TURN * (k * t + chance.rand())) for k in range(1, int(seconds / pace) + 1))
    return low * (high / low) ** (.5 + .5 * np.sin(np.clip(drift / np.std(drift), -1.57, 1.57)))


def wind(chance, seconds, pitch, width, pace, strength=(.35, 1)):
    """Moving air whose pitch rises with its strength: many small bands, or it would whistle."""
    gusts = sway(chance, seconds, 0.02, 1, pace)
    out = np.zeros(count(seconds))
    low, high = np.log(pitch[0]), np.log(pitch[1])
    for part in np.linspace(0, 1, 7):  # the higher a band, the more of a gust it takes to hear it
        centre = np.exp(low + part * (high - low))
        band = noise(chance, seconds, centre * (1 - width / 2), centre * (1 + width / 2), 2)
        out += band * (strength[0] + (strength[1] - strength[0]) * gusts ** (.4 + 2 * part)) * gain(-9 * part)
    return level(out)


def now_and_then(chance, seconds, every):
    """Moments that are neither regular nor crowded."""
    moments = np.arange(0, seconds - every / 2, every)
    return [moment + chance.between(0, .75) * every for moment in moments]


def far(chance, x, high=2600, wet=-4, ring=1.2):
    """Heard across a valley: dull, and more echo than sound."""
    return shape(np.pad(room(chance, x, ring, wet, high), (0, 4096)), slopes(None, high, 2))


def calling(chance, calls, pitches, seconds, harmonics):
    """A bird: the same glide of its voice, again and again."""
    out = np.zeros(count(calls * seconds * 1.5 + .5))
    moment = 0.0
    for call in range(calls):
        k = chance.between(.96, 1.04)
        glide = curve(seconds, *[(part * seconds, pitch * k) for part, pitch in pitches])
        voice = sum(np.sin(n * phase(glide, seconds)) * strength for n, strength in enumerate(harmonics, 1))
        add(out, voice * np.sin(np.pi * times(seconds) / seconds) ** .7, moment, 1 - .6 * call / calls)
        moment += seconds * chance.between(1.1, 1.5)
    return out


@arena
def beach_town(chance):
    """Waves run up the sand and back; gulls over the harbour."""
    seconds = 32
    out = .45 * noise(chance, seconds, 160, 1100, 1) + .12 * wind(chance, seconds, (400, 1500), .9, 5)
    for moment in now_and_then(chance, seconds, 4.0):
        length, height = chance.between(5.5, 7.5), chance.between(.5, .85)
        roll = curve(length, (0, .004), (.36 * length, 1), (.6 * length, .25), (length, .002)) * noise(chance, length, 180, 1300, 1)
        foam = curve(length, (0, .002), (.42 * length, .8), (.7 * length, .3), (length, .002)) * noise(chance, length, 900, 4200, 1)
        add_round(out, roll, moment, height)
        add_round(out, foam, moment + .25, .42 * height)
    for moment in now_and_then(chance, seconds, 10.6):
        cry = [(0, 900), (.25, 1480), (.6, 1250), (1, 820)]
        gull = calling(chance, chance.randint(2, 6), cry, chance.between(.28, .42), [1, .6, .45, .2])
        add_round(out, far(chance, gull), moment, chance.between(.035, .07))
    return out


def trees(chance, seconds, leaves, birds):
    """Wind in leaves, and birds that answer one another."""
    gusts = sway(chance, seconds, .25, 1, 4)
    out = .35 * wind(chance, seconds, (220, 1100), .9, 4) + leaves * noise(chance, seconds, 900, 4200, 1) * gusts ** 1.5
    rustle = np.zeros(count(seconds))
    for _ in range(int(60 * seconds * leaves)):
        moment = chance.between(0, seconds)
        low = chance.between(900, 2600)
        leaf = tap(chance, low, low * 1.9, chance.between(.02, .07))
        add_round(rustle, leaf, moment, chance.rand() ** 3 * gusts[count(moment) % len(gusts)])
    out += .9 * leaves * rustle
    for moment in now_and_then(chance, seconds, birds):
        k = chance.between(.8, 1.25)
        song = [
            lambda: calling(chance, chance.randint(3, 7), [(0, 2900 * k), (.5, 3700 * k), (1, 2700 * k)], .11, [1, .1]),
            lambda: calling(chance, 2, [(0, 3300 * k), (.4, 2400 * k), (1, 3000 * k)], .26, [1, .12]),
            lambda: calling(chance, chance.randint(5, 10), [(0, 4300 * k), (1, 3100 * k)], .06, [1]),
        ][chance.randint(3)]()
        add_round(out, far(chance, song, 3800, -6, .8), moment, chance.between(.02, .04))
    return out


@arena
def autumn_forest(chance):
    return trees(chance, 30, .3, 3.7)


@arena
def training_ground(chance):
    """A meadow: less leaves, more birds."""
    return trees(chance, 24, .14, 2.4)


@arena
def city_roofs(chance):
    """A street far below: the city hums, cars pass, somebody sounds his horn."""
    seconds = 30
    out = .5 * noise(chance, seconds, 130, 520, 1) * sway(chance, seconds, .6, 1, 6) + .12 * noise(chance, seconds, 500, 2400, 1)
    for moment in now_and_then(chance, seconds, 3.0):
        length = chance.between(4, 7)
        pitch = curve(length, (0, 620), (.45 * length, 560), (.6 * length, 400), (length, 360)) * chance.between(.8, 1.3)
        passing = air(chance, length, pitch, 1.3) * curve(length, (0, .004), (.5 * length, 1), (length, .004))
        add_round(out, passing, moment, chance.between(.4, 1.1))
    for moment, length in [(7.3, .16), (7.62, .3), (21.4, .5)]:
        horn = sum(sine(pitch, length) for pitch in (392, 494, 785, 988, 1482)) * decay(length, 3, .03)
        horn *= curve(length, (0, 1), (length - .05, 1), (length, .01))
        add_round(out, far(chance, horn, 1400, 0, 1.8), moment, .018)
    return out


@arena
def red_desert(chance):
    """Dry wind that carries sand along the ground."""
    seconds = 28
    gusts = sway(chance, seconds, .12, 1, 4)
    return wind(chance, seconds, (260, 1250), .8, 5) + .16 * gusts * noise(chance, seconds, 2200, 5200, 2)


@arena
def snowy_north(chance):
    """Wind over snow is hollow: nothing rustles in it."""
    seconds = 30
    hollow = sum(hollow_wind(chance, seconds, pitch) * strength for pitch, strength in [(420, 1), (700, .6), (1150, .3)])
    return .6 * wind(chance, seconds, (200, 700), .9, 6) + .55 * hollow + .05 * noise(chance, seconds, 1800, 4800, 1) * sway(chance, seconds, .1, 1, 3)


def hollow_wind(chance, seconds, pitch):
    """One band of air that wanders; its last wave meets the first."""
    centre = sway(chance, seconds, pitch * .72, pitch * 1.4, 4)
    turns = np.cumsum(centre) / RATE
    turns *= round(turns[-1]) / turns[-1]
    breadth = pitch * .28
    z = chance.normal(size=len(centre)) + 1j * chance.normal(size=len(centre))
    z = np.fft.ifft(np.fft.fft(z) / (1 + (np.abs(np.fft.fftfreq(len(z), 1 / RATE)) / breadth) ** 4) ** .5)
    return level((z * np.exp(1j * TURN * turns)).real) * sway(chance, seconds, .2, 1, 5)


@arena
def sky_islands(chance):
    """High up the wind is wide and never rests; cloth flaps in it."""
    seconds = 28
    out = wind(chance, seconds, (240, 2100), 1.0, 2.5, (.25, 1))
    for moment in now_and_then(chance, seconds, 5.6):
        length = chance.between(.7, 1.5)
        flap = np.abs(noise(chance, length, 5, 13)) * np.sin(np.pi * times(length) / length)
        add_round(out, noise(chance, length, 300, 1700, 1) * flap, moment, chance.between(.5, 1.1))
    return out


@arena
def tournament_arena(chance):
    """Thousands talk at once; now and then a part of them cheers."""
    seconds = 30
    out = np.zeros(count(seconds))
    people = [talk(chance) for _ in range(44)]
    for person in people:
        for _ in range(14):
            add_round(out, person, chance.between(0, seconds), chance.between(.15, 1) ** 2)
    out = level(shape(out, slopes(170, 2600, 1))) * sway(chance, seconds, .7, 1, 5)
    hall = noise(chance, seconds, 260, 1500, 1) * sway(chance, seconds, .6, 1, 4)
    for moment, length, height in [(4.5, 5, 1.0), (14, 6.5, 1.7), (24, 4.5, .8)]:
        swell = sum_of_cheers(chance, length) * np.sin(np.pi * times(length) / length) ** 2
        add_round(out, swell, moment, height)
    return out + .5 * hall


def talk(chance):
    """A few syllables of nobody in particular."""
    size = chance.between(.85, 1.25)
    out = np.zeros(count(1.8))
    moment = 0.0
    while moment < 1.4:
        length = chance.between(.1, .24)
        pitch = chance.between(95, 150) / size ** 2 * 1.3
        vowels = [(0, 'aeou'[chance.randint(4)]), (length, 'aeoum'[chance.randint(5)])]
        syllable = grunt(chance, length, curve(length, (0, pitch * 1.08), (length, pitch)), vowels, size, .5,
                         envelope=np.sin(np.pi * times(length) / length) ** .6, effort=.3)
        add(out, syllable, moment, chance.between(.5, 1))
        moment += length * chance.between(.9, 1.6)
    return out


def sum_of_cheers(chance, seconds):
    """Many long open vowels, none at the pitch of another."""
    out = np.zeros(count(seconds))
    for _ in range(40):
        length = chance.between(.8, 1.6)
        pitch = chance.between(170, 400)
        glide = curve(length, (0, pitch * .85), (.3 * length, pitch), (length, pitch * .8))
        cheer = grunt(chance, length, glide, [(0, 'o'), (.2, 'a'), (length, 'a')], chance.between(.8, 1.1), .9,
                      envelope=np.sin(np.pi * times(length) / length), effort=.5)
        add(out, cheer, chance.between(0, seconds - length), chance.between(.3, 1))
    return level(shape(out, slopes(250, 2600, 1)))


@arena
def survival_pillars(chance):
    """Night over a burning gorge: hot air rises between the columns, the melt works, embers crack."""
    seconds = 30
    out = .8 * wind(chance, seconds, (170, 800), .9, 5) + .3 * noise(chance, seconds, 120, 420, 1) * sway(chance, seconds, .3, 1, 2)
    for moment in now_and_then(chance, seconds, 1.3):  # bubbles of melt
        length = chance.between(.2, .45)
        pitch = chance.between(150, 260)
        bubble = sine(curve(length, (0, pitch), (length, pitch * 1.5)), length) * decay(length, length, .03)
        add_round(out, bubble, moment, chance.between(.05, .2))
    for _ in range(260):
        ember = struck(.04, [(chance.between(900, 3200), .012, .5)]) + tap(chance, 900, 4200, .012, .04)
        add_round(out, ember, chance.between(0, seconds), .9 * chance.rand() ** 5)
    return out
