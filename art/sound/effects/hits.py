"""What a projectile strikes, struck by each weapon: the arrow is light and hums, the axe is heavy, the spear trembles."""

import numpy as np

from effects import RECIPES, sound
from synth import (add, add_round, bell, count, curve, decay, drive, grit, mix, noise, phase, room, sine, string, struck, tap,
                   thump)

# How large the blow is (pitches fall with it), how much low thump it has, and how its shaft goes on ringing.
WEAPONS = {
    'bow': dict(pitch=1.0, weight=0, shaft=71, tremble=(31, 24)),
    'axe': dict(pitch=.72, weight=5, shaft=None, tremble=None),
    'spear': dict(pitch=.84, weight=3, shaft=47, tremble=(19, 13)),
}

# (ratio or pitch, ring, strength) of what rings in the target
PLANK = [(1, .1, .55), (1.72, .1, .7), (2.57, .09, 1), (3.9, .07, .95), (5.4, .05, .7), (7.9, .035, .5), (11.3, .025, .3)]
STONE = [(1240, .035, .8), (2130, .05, 1), (3370, .06, .8), (4910, .05, .55), (7230, .04, .4), (10100, .03, .25)]


def shaft(weapon, seconds):
    """The part that sticks out of the target buzzes."""
    pitch, (start, end) = weapon['shaft'], weapon['tremble']
    shake = .55 + .45 * np.sin(phase(curve(seconds, (0, start), (seconds, end)), seconds))
    return string(seconds, pitch, .42, .2, .02, stiff=.002) * shake * curve(seconds, (0, .05), (.02, 1), (seconds, .3))


def wood(chance, weapon):
    seconds = .5
    pitch = 196 * weapon['pitch'] * chance.between(.93, 1.08)
    plank = struck(.24, [(pitch * ratio * chance.between(.985, 1.015), ring / weapon['pitch'] ** .5, strength)
                         for ratio, ring, strength in PLANK])
    layers = [(plank, 0, 0), (tap(chance, 1200, 6000, .012), 0, 9), (thump(105 * weapon['pitch']), 0, -9 + weapon['weight'])]
    if weapon['shaft']:
        layers.append((shaft(weapon, seconds), .006, -7))
    else:
        layers.append((grit(chance, .25, 16, 900, 4200), .012, -4))
    return room(chance, drive(mix(seconds, *layers), 1.5), .16, -17)


def stone(chance, weapon):
    """A bright clack without a low ring; chips fall."""
    seconds = .55
    k = chance.between(.92, 1.1) * weapon['pitch'] ** .6
    clack = struck(.25, [(pitch * k, ring, strength) for pitch, ring, strength in STONE])
    ping = struck(.4, [(5630 * k, .22, .5), (5660 * k, .2, .4), (8840 * k, .14, .3)])
    return room(chance, drive(mix(seconds, (clack, 0, 0), (tap(chance, 900, 9000, .014), 0, 7),
                                  (thump(150 * weapon['pitch'], .07), 0, -11 + weapon['weight']), (ping, 0, -13),
                                  (grit(chance, .4, 22, 1800, 7000), .03, -3)), 1.8), .22, -15, 7000)


def sand(chance, weapon):
    seconds = .5
    puff = noise(chance, .3, 160, 1700 * weapon['pitch'], 1) * decay(.3, .17, .004)
    hiss = noise(chance, .45, 2200, 9000) * curve(.45, (0, .05), (.012, 1), (.1, .25), (.45, .004))
    return mix(seconds, (puff, 0, 5), (thump(78 * weapon['pitch'] ** .5, .13, 1.7), 0, -12 + weapon['weight']), (hiss, .004, -7),
               (grit(chance, .35, 60, 2500, 8000), .02, -8))


def grass(chance, weapon):
    seconds = .45
    soil = noise(chance, .2, 180, 1100 * weapon['pitch']) * decay(.2, .1, .002)
    brush = noise(chance, .16, 1800, 7000, 1) * decay(.16, .1, .006)
    return mix(seconds, (soil, 0, 6), (thump(88 * weapon['pitch'] ** .5, .12, 1.9), 0, -9 + weapon['weight']),
               (grit(chance, .3, 110, 1500, 6500, .3, (.01, .04)), .004, 1), (brush, 0, -6))


def snow(chance, weapon):
    """Soft and dull, with the crunch of what is pressed together."""
    seconds = .42
    press = noise(chance, .22, 220, 1500 * weapon['pitch'], 1) * decay(.22, .12, .006)
    crunch = grit(chance, .2, 70, 650, 2400, .35, (.01, .024))
    powder = noise(chance, .35, 3000, 9000, 1) * curve(.35, (0, .02), (.03, 1), (.35, .004))
    return mix(seconds, (press, 0, 5), (thump(82 * weapon['pitch'] ** .5, .1, 1.6), 0, -11 + weapon['weight']), (crunch, .003, 1),
               (powder, .01, -19))


def water(chance, weapon):
    """The slap on the surface, the hole that closes behind it, and drops that fall back."""
    seconds = .9
    k = weapon['pitch']
    slap = noise(chance, .12, 600 * k, 5500, 1) * decay(.12, .07, .001)
    splash = noise(chance, .6, 1100, 7000, 1) * curve(.6, (0, .02), (.05, 1), (.18, .3), (.6, .003))
    out = mix(seconds, (slap, 0, 4), (splash, .01, -3), (thump(95 * k, .12, 1.8), 0, -10 + weapon['weight']))
    for i in range(11):
        at = .07 + (min(.55, chance.exponential(.16)) if i else 0)
        add(out, bubble(chance, k), at, chance.between(.05, .22) if i else .5)
    return room(chance, out, .2, -18)


def bubble(chance, size=1.0):
    """A bubble sings higher as it shrinks."""
    seconds = .09
    pitch = chance.between(420, 1500) * size
    return sine(curve(seconds, (0, pitch), (seconds, pitch * 1.6)), seconds) * decay(seconds, .06, .004)


def body(chance, weapon):
    """A padded punch that goes through: slap of leather, cloth, and a chest that sinks from 120 to 60 hertz. Nothing rings."""
    slap = noise(chance, .08, 420, 2100) * decay(.08, .05, .0008)
    cloth = noise(chance, .12, 2500, 7000, 1) * decay(.12, .07, .004)
    padding = noise(chance, .3, 220, 900) * decay(.3, .22, .0015)
    return drive(mix(.6, (chest(chance, .65), 0, -7 + weapon['weight'] * .4), (slap, 0, 12),
                     (padding, .001, 7 + weapon['weight'] * .3), (cloth, .003, -3)), 2.0)


def chest(chance, ring):
    """
    The part of a blow that is felt; its second partial lets small speakers tell of it. Its pitch hardly varies: a headshot
    is heard together with the hit, and the two must not cancel each other out.
    """
    k = chance.between(.98, 1.02)
    fall = curve(.6, (0, 120 * k), (.3, 62 * k), (.6, 58 * k))
    return (sine(fall, .6) + .35 * sine(2 * fall, .6) * decay(.6, ring * .7)) * decay(.6, ring, .003, .04)


TARGETS = dict(grass=grass, stone=stone, wood=wood, sand=sand, snow=snow, water=water, body=body)

for weapon_name, built in WEAPONS.items():
    for target_name, struck_target in TARGETS.items():
        RECIPES[f'{weapon_name}_hit_{target_name}'] = lambda chance, target=struck_target, weapon=built: target(chance, weapon)


@sound
def headshot(chance):
    """The reward lies on top of the punch: a crack, then bright bells a fifth apart."""
    crack = struck(.08, [(890, .04, 1), (1630, .035, .9), (2710, .03, .7), (4380, .02, .5)])
    bells = mix(1.0, *[(bell(pitch, 1.0), 0, level) for pitch, level in [(1318.5, 0), (1975.5, -3), (2637, -9)]])
    return room(chance, drive(mix(1.0, (body(chance, WEAPONS['bow']), 0, 2), (crack, 0, 0), (tap(chance, 1500, 9000, .02), 0, 6),
                                  (bells, .018, -9)), 1.4), .4, -17, 8000)


@sound
def critical(chance):
    """Heavier than a plain hit: a deep drop, a crack, and one low bell that says it counted."""
    crack = struck(.1, [(520, .05, 1), (980, .045, .9), (1730, .035, .7), (3050, .025, .4)])
    tone = mix(.8, (bell(587.3, .8), 0, 0), (bell(880, .7), 0, -4))
    return room(chance, drive(mix(.8, (thump(58, .3, 3.2), 0, -3), (crack, 0, 2), (tap(chance, 900, 7000, .025), 0, 8),
                                  (tone, .02, -11)), 1.6), .35, -17, 7000)


@sound
def stun_hit(chance):
    """A dull knock and a wobbling chime: the head swims."""
    seconds = .9
    wobble = 1 + .012 * np.sin(phase(curve(seconds, (0, 9), (seconds, 5)), seconds))
    swim = sum(sine(pitch * wobble, seconds) * strength for pitch, strength in [(698.5, 1), (1046.5, .5), (1567.9, .25)])
    knock = struck(.12, [(340, .07, 1), (610, .06, .8), (1090, .04, .5), (2100, .02, .3)])
    return room(chance, mix(seconds, (knock, 0, 2), (tap(chance, 700, 4000, .015), 0, 4), (thump(92, .14), 0, -5),
                            (swim * decay(seconds, .8, .01), .02, -12)), .3, -16)


@sound
def stun_stars(chance):
    """Small bells go round the head: a loop of two seconds."""
    out = np.zeros(count(2.0))
    for i, half_tones in enumerate([0, 4, 7, 11, 7, 4, 2, 5]):
        add_round(out, bell(1046.5 * 2 ** (half_tones / 12), .9), i * .25 + chance.between(0, .02), .5 + .2 * (i % 2))
    return out


@sound
def shock(chance):
    """Crackling sparks over a low hum; kept short, for a longer one hurts."""
    seconds = .8
    envelope = curve(seconds, (0, .05), (.02, 1), (.4, .55), (seconds, .003))
    hum = string(seconds, 100, 5, .31, 0, partials=22) * (1 + .4 * sine(23, seconds))
    sparks = np.zeros(count(seconds))
    moment = 0.0
    while moment < seconds - .05:
        add(sparks, tap(chance, 1600, 7500, chance.between(.003, .012), .03), moment, chance.rand() ** 2)
        moment += chance.exponential(.011)
    return room(chance, mix(seconds, (hum * envelope, 0, -17), (sparks * envelope, 0, 6), (thump(120, .09), 0, -8)), .15, -18)
