"""Buttons, counters and rewards. One family: wooden bars, small bells and coins in the key of C."""

import numpy as np

from effects import sound
from synth import (TURN, add, add_round, air, band, bell, count, curve, decay, drive, mallet, mix, noise, room, saw, sine,
                   steps, struck, tap, thump, times)

C4, C5, C6 = 261.63, 523.25, 1046.5


# Touch

@sound
def click(chance):
    pop = sine(curve(.09, (0, 1150), (.02, 640), (.09, 560)), .09) * decay(.09, .055, .0008)
    return mix(.09, (pop, 0, 0), (tap(chance, 2500, 9000, .004, .006), 0, -2), (mallet(1120, .05), 0, -12))


@sound
def click_unavailable(chance):
    """Two low, dry knocks: no, but friendly."""
    knock = mix(.09, (mallet(349, .07), 0, 0), (struck(.06, [(870, .035, .7), (1460, .03, .5)]), 0, -3),
                (tap(chance, 900, 3500, .006), 0, -4))
    return mix(.22, (knock, 0, 0), (knock, .085, -1))


@sound
def tab_switch(chance):
    return room(chance, mix(.16, (mallet(660, .07), 0, -2), (mallet(990, .09), .045, 0),
                            (tap(chance, 3000, 9000, .004, .005), 0, -8)), .1, -22)


@sound
def popup_open(chance):
    sweep = air(chance, .2, curve(.2, (0, 700), (.2, 2600)), .7) * curve(.2, (0, .01), (.12, 1), (.2, .01))
    return room(chance, mix(.3, (sweep, 0, -8), (mallet(C5, .1), .06, -2), (mallet(C5 * 1.5, .14), .11, 0)), .12, -20)


@sound
def popup_close(chance):
    sweep = air(chance, .16, curve(.16, (0, 2200), (.16, 700)), .7) * curve(.16, (0, .05), (.03, 1), (.16, .01))
    return mix(.24, (sweep, 0, -8), (mallet(C5 * 1.5, .08), 0, -3), (mallet(C5, .11), .05, -1))


# Counting

@sound
def tick(chance):
    return mix(.07, (struck(.07, [(1720, .05, 1), (2780, .035, .5), (4350, .018, .25)]), 0, 0),
               (tap(chance, 3000, 9000, .003, .004), 0, -8))


@sound
def tick_end(chance):
    """The last tick of a count rings."""
    return room(chance, mix(.5, (tick(chance), 0, 0), (bell(C6, .45), .004, -6), (bell(C6 * 1.5, .4), .004, -10)), .2, -18)


@sound
def progress(chance):
    """A bar fills: a loop of light taps, ten a second, that climbs and falls by a fifth."""
    out = np.zeros(count(1.2))
    for i, half_tones in enumerate([0, 2, 4, 5, 7, 9, 7, 5, 4, 2, 0, -1]):
        add_round(out, mallet(C5 * 1.5 * 2 ** (half_tones / 12), .09), i * .1, .8 if i % 2 == 0 else .6)
        add_round(out, tap(chance, 2500, 8000, .004, .006), i * .1, .3)
    return out


@sound
def reel_tick(chance):
    """The reel of portraits passes a catch."""
    k = chance.between(.97, 1.03)
    catch = struck(.08, [(980 * k, .06, 1), (1610 * k, .045, .7), (2730 * k, .03, .4), (4400 * k, .016, .2)])
    return mix(.1, (catch, 0, 0), (tap(chance, 1500, 7000, .004, .006), 0, -6), (mallet(330 * k, .06), 0, -8))


@sound
def countdown(chance):
    """Three seconds, three knocks, and a bright go."""
    out = np.zeros(count(4.0))
    for i in range(3):
        add(out, mix(.4, (mallet(C5, .3), 0, 0), (mallet(C5 / 2, .25), 0, -5), (tap(chance, 1500, 7000, .005), 0, -6)), i, .7)
    for pitch in steps(C5, 7, 12, 19):
        add(out, bell(pitch, .9), 3, .45)
    return room(chance, out, .3, -18)


# Coins

COIN = [(3310, .12, .5), (4670, .28, 1), (6120, .22, .8), (7950, .17, .6), (10300, .12, .45), (13100, .08, .3)]


def coin_drop(chance):
    """Crowded partials above 3 kHz that beat against each other."""
    k = chance.between(.88, 1.14)
    partials = [(pitch * k * pair, ring * chance.between(.8, 1.2), strength)
                for pitch, ring, strength in COIN for pair in (1, 1.004)]
    return mix(.3, (struck(.3, partials), 0, -8), (tap(chance, 3000, 12000, .003, .004), 0, -2))


@sound
def coin(chance):
    return mix(.35, (coin_drop(chance), 0, 0), (coin_drop(chance), .055, -7))


@sound
def coin_shower(chance):
    out = np.zeros(count(1.5))
    moment = 0.0
    while moment < 1.2:
        done = moment / 1.2
        add(out, coin_drop(chance), moment, chance.between(.25, 1) * np.sin(np.pi * min(1, .12 + .88 * done)) ** .7)
        moment += chance.exponential(1 / (16 + 42 * np.sin(np.pi * done)))
    return room(chance, out, .25, -16, 9000)


@sound
def purchase(chance):
    """Coins leave, a drawer closes, a bell agrees."""
    drawer = struck(.16, [(210, .09, 1), (388, .07, .8), (690, .05, .5), (1240, .03, .3)])
    out = mix(1.0, (coin(chance), 0, -3), (coin_drop(chance), .09, -6), (drawer, .2, -2), (tap(chance, 800, 5000, .01), .2, 0),
              (bell(C6 * 1.5, .7), .24, -8), (bell(C6 * 2, .6), .3, -9))
    return room(chance, out, .25, -17)


@sound
def refused(chance):
    """Not enough: two bars step down."""
    return room(chance, mix(.5, (mallet(C4 * 1.7818, .2), 0, 0), (mallet(C4 * 1.6818, .2), 0, -7),
                            (mallet(C4 * 1.3348, .3), .13, 1), (tap(chance, 700, 3000, .008), .13, -8)), .15, -19)


# Rewards

def arpeggio(out, pitches, start, gap, bar=.8, shine=.28):
    for i, pitch in enumerate(pitches):
        add(out, mallet(pitch, .5), start + i * gap, bar)
        add(out, bell(pitch * 2, .7), start + i * gap, shine)


def sparkle(chance, out, start, grains, strength=.1, root=2093):
    for _ in range(grains):
        add(out, bell(chance.choice(steps(root, 0, 4, 7, 12)), .25), start + chance.exponential(.16), strength * chance.rand())


@sound
def claim_reward(chance):
    out = np.zeros(count(1.3))
    arpeggio(out, steps(C5, 0, 4, 7, 12, 16), 0, .07)
    sparkle(chance, out, .33, 14)
    return room(chance, out, .7, -14, 7000)


@sound
def reward_appear(chance):
    """One more thing in the row."""
    out = np.zeros(count(.5))
    arpeggio(out, steps(C5 * chance.choice([1, 1.26, 1.498]), 0, 7), 0, .045, .8, .2)
    return room(chance, out, .2, -17)


@sound
def reward_double(chance):
    """The same phrase twice, the second time higher: twice as much."""
    out = np.zeros(count(1.2))
    arpeggio(out, steps(C5, 0, 4, 7), 0, .06)
    arpeggio(out, steps(C5, 7, 12, 16, 19), .22, .06, .8, .34)
    sparkle(chance, out, .5, 10)
    return room(chance, mix(1.2, (out, 0, 0), (coin(chance), .22, -14)), .5, -15, 7000)


@sound
def exp_particle(chance):
    """A drop of experience arrives."""
    pitch = C6 * 2 ** (chance.choice([0, 4, 7]) / 12)
    drop = sine(curve(.12, (0, pitch * .8), (.04, pitch), (.12, pitch)), .12) * decay(.12, .1, .003)
    return room(chance, mix(.25, (drop, 0, -2), (bell(pitch * 2, .2), .03, -10)), .15, -18)


@sound
def progress_end(chance):
    """The bar is full."""
    return room(chance, mix(.7, (mallet(C5, .3), 0, -3), (mallet(C5 * 1.5, .3), .07, -2), (bell(C6, .6), .14, -4),
                            (bell(C6 * 1.26, .55), .14, -8)), .3, -17)


def brass(pitch, seconds):
    """Soft horns that open as they swell."""
    waver = 1 + .004 * sine(5.4, seconds) * curve(seconds, (0, 0), (min(.25, seconds / 2), 0), (seconds, 1))
    tone = saw(pitch * waver, seconds) + saw(pitch * waver * 1.004, seconds)
    swell = curve(seconds, (0, .01), (.03, 1), (.14, .75), (max(seconds - .25, .15), .7), (seconds, .003))
    return (band(tone, None, 900, 1) + band(tone, 900, 5200, 1) * swell * 1.2) * swell * .35


@sound
def league_up(chance):
    """Two pick-up notes, a held chord of soft horns, a drum and rising sparks."""
    out = np.zeros(count(1.9))
    for at, seconds, chord in [(0, .19, (7, 12)), (.13, .19, (7, 12)), (.27, 1.4, (0, 7, 12, 16, 19))]:
        for pitch in steps(C4, *chord):
            add(out, brass(pitch, seconds), at, .45)
    add(out, thump(65.4, .8, 1.25), .27, 1.1)
    add(out, noise(chance, 1.2, 3500, 12000, 1) * decay(1.2, 1.1, .004), .27, .22)
    for i, pitch in enumerate(steps(C6, 0, 4, 7, 12, 16, 19, 24)):
        add(out, bell(pitch, .6), .3 + i * .05, .16)
    return room(chance, out, 1.0, -13, 6500)


@sound
def upgrade(chance):
    """Something of mine grew: a hammer on a small anvil, then two steps up."""
    anvil = struck(.4, [(1180, .3, .6), (2390, .25, .8), (3870, .18, .6), (5660, .12, .4)])
    out = mix(.9, (anvil, 0, -8), (tap(chance, 1200, 8000, .01), 0, 0), (thump(110, .1), 0, -8))
    arpeggio(out, steps(C5, 7, 12, 19), .1, .065, .7, .3)
    return room(chance, out, .35, -16, 7500)


@sound
def shake(chance):
    """A loose plate rattles once; the league screen asks for it again and again."""
    k = chance.between(.94, 1.07)
    plate = struck(.12, [(410 * k, .08, 1), (730 * k, .07, .8), (1370 * k, .055, .6), (2600 * k, .03, .35)])
    return mix(.14, (plate, 0, 0), (tap(chance, 800, 5000, .008), 0, -3), (plate, .045, -5))


@sound
def skulls(chance):
    """A stream of hollow tokens runs into the counter: a loop of 1.2 seconds."""
    out = np.zeros(count(1.2))
    for i in range(22):
        pitch = chance.choice(steps(587.3, 0, 3, 5, 7, 10, 12))
        token = struck(.09, [(pitch, .05, 1), (pitch * 2.45, .035, .6), (pitch * 4.9, .02, .3)])
        add_round(out, token, (i + chance.between(-.25, .25)) * 1.2 / 22 + .02, chance.between(.4, 1))
        add_round(out, tap(chance, 1500, 6000, .004, .006), i * 1.2 / 22 + .02, .3)
    return out


# Chests

@sound
def chest_shake(chance):
    out = np.zeros(count(.85))
    for i, (at, strength) in enumerate([(0, .8), (.11, .6), (.2, 1), (.33, .55), (.42, .9), (.53, .45)]):
        pitch = chance.between(150, 190)
        board = struck(.14, [(pitch, .09, 1), (pitch * 1.83, .07, .8), (pitch * 2.9, .05, .6), (pitch * 4.6, .035, .4),
                             (pitch * 7.3, .02, .25)])
        add(out, board, at, strength)
        add(out, tap(chance, 700, 5000, .012, .02), at, strength * 1.4)
        add(out, struck(.12, [(2480, .07, .5), (3920, .06, .4), (5870, .05, .3)]), at + chance.between(.01, .04), .22 * strength)
        if i % 2 == 0:
            add(out, coin_drop(chance), at + .03, .22)
    return room(chance, drive(out, 1.2), .2, -16)


@sound
def chest_open(chance):
    """Latch, hinge, lid; then light: a slow major shimmer."""
    out = np.zeros(count(2.2))
    add(out, struck(.1, [(1320, .05, 1), (2260, .05, .8), (3890, .04, .6), (6100, .03, .3)]), 0, .7)
    add(out, tap(chance, 1000, 8000, .01, .02), 0, .8)
    moment = .1
    while moment < .55:  # the hinge sticks and slips, ever faster
        done = (moment - .1) / .45
        k = 1 + .55 * done
        slip = struck(.05, [(520 * k, .03, 1), (1010 * k, .028, .8), (1730 * k, .02, .6), (2900 * k, .012, .35)])
        add(out, slip, moment, .16 * np.sin(np.pi * (.1 + .9 * done)))
        moment += chance.between(.75, 1.25) / (55 + 90 * done)
    add(out, struck(.2, [(128, .14, 1), (236, .1, .7), (391, .07, .5), (702, .05, .3)]), .58, .9)
    add(out, thump(70, .2), .58, .6)
    shimmer(chance, out, .62)
    return room(chance, out, 1.1, -13, 7500)


def shimmer(chance, out, start, seconds=1.4):
    for i, pitch in enumerate(steps(C5, 0, 7, 12, 14, 19, 24, 28)):
        add(out, bell(pitch, 1.1), start + .02 + .06 * i, .2)
    glow = sum(sine(pitch * (1 + .002 * sine(4.7 + i * .3, seconds)), seconds)
               for i, pitch in enumerate(steps(C4, 0, 7, 12, 16, 19)))
    add(out, glow * curve(seconds, (0, .01), (.35, 1), (.8, .7), (seconds, .003)), start, .1)
    breeze = air(chance, seconds, curve(seconds, (0, 3000), (.5, 8000), (seconds, 9000)), .4)
    add(out, breeze * curve(seconds, (0, .01), (.4, 1), (seconds, .003)), start, .22)


@sound
def card_reveal(chance):
    """A card leaves the chest and turns over."""
    flick = air(chance, .16, curve(.16, (0, 1200), (.07, 4200), (.16, 2400)), .6) * curve(.16, (0, .01), (.06, 1), (.16, .005))
    out = mix(.9, (flick, 0, -3), (tap(chance, 1200, 6000, .008), .1, -2))
    arpeggio(out, steps(C5, chance.choice([0, 4]), 7, 12), .1, .05, .6, .3)
    return room(chance, out, .4, -15, 7000)


# Screens before and after a match

@sound
def matchmaking_appear(chance):
    """Two sides slide in and stand against each other."""
    slide = air(chance, .36, curve(.36, (0, 350), (.26, 1500), (.36, 900)), .7) * curve(.36, (0, .01), (.25, 1), (.36, .01))
    meet = mix(.5, (thump(84, .16, 2.2), 0, -5),
               (struck(.25, [(392, .2, 1), (587, .18, .8), (1175, .1, .6), (2100, .05, .3)]), 0, -2),
               (tap(chance, 800, 5000, .014), 0, 5))
    return room(chance, mix(.9, (slide, 0, -2), (meet, .3, 0)), .3, -16)


@sound
def fight(chance):
    """The last word before a duel: a drum, and horns on the open fifth."""
    out = mix(1.1, (thump(72, .3, 2.2), 0, -2), (tap(chance, 700, 5000, .02), 0, 6))
    for pitch in steps(C4 / 2, 7, 12, 19, 24):
        add(out, brass(pitch, .7), .01, .45)
    return room(chance, out, .5, -15, 6500)


@sound
def select(chance):
    """The choice has fallen."""
    return room(chance, mix(.6, (mallet(C5, .3), 0, 0), (mallet(C5 * 1.5, .3), .02, -2), (bell(C6 * 1.5, .5), .04, -9),
                            (tap(chance, 1500, 7000, .006), 0, -4)), .25, -17)


@sound
def member_joined(chance):
    """A portrait drops into its frame."""
    k = chance.between(.97, 1.04)
    return room(chance, mix(.3, (mallet(392 * k, .12), 0, 0), (mallet(587 * k, .12), .03, -4),
                            (tap(chance, 1000, 5000, .007), 0, -1)), .12, -19)


@sound
def qualified(chance):
    """A round is won: three quick horns up, a held one, bells."""
    out = np.zeros(count(1.7))
    for at, seconds, half_tone in [(0, .16, 0), (.12, .16, 4), (.24, .16, 7), (.36, 1.0, 12)]:
        for pitch in steps(C4, half_tone, half_tone + 7 if half_tone == 12 else half_tone - 5):
            add(out, brass(pitch, seconds), at, .5)
    add(out, thump(65.4, .6, 1.4), .36, .9)
    sparkle(chance, out, .4, 16, .16)
    return room(chance, out, .8, -14, 6500)


@sound
def applause(chance):
    """A small crowd claps and dies away."""
    seconds = 2.6
    out = np.zeros(count(seconds + .1))
    for _ in range(26):  # people, each with hands and a pace of their own
        hands = chance.between(900, 1900)
        pace = chance.between(.16, .25)
        moment = chance.between(0, .25)
        patience = chance.between(1.3, 2.5)
        nearness = chance.between(.3, 1)
        while moment < patience:
            clap = noise(chance, .03, hands * .7, hands * 2.2) * decay(.03, .022, .0006)
            add(out, clap, moment, nearness * min(1, (patience - moment) * 2))
            moment += pace * chance.between(.88, 1.12)
    return room(chance, out, .45, -12, 5000)


# Team events

@sound
def team_select(chance):
    """A flag goes up."""
    cloth = noise(chance, .5, 500, 3200, 1) * np.abs(noise(chance, .5, 4, 14)) * curve(.5, (0, .02), (.08, 1), (.5, .01))
    out = mix(1.0, (cloth, 0, 4), (thump(73.4, .3, 1.8), .05, -2))
    for pitch in steps(C4, 0, 7, 12):
        add(out, brass(pitch, .5), .06, .4)
    return room(chance, out, .4, -15, 6500)


@sound
def leaderboard_open(chance):
    """Rows unfold from top to bottom."""
    out = np.zeros(count(.9))
    for i, pitch in enumerate(steps(C5, 12, 7, 4, 0, 7)):
        add(out, mallet(pitch, .18), i * .055, .6 + .1 * (i == 4))
        add(out, tap(chance, 1500, 6000, .005), i * .055, .4)
    add(out, bell(C6, .6), .26, .2)
    return room(chance, out, .25, -17)


@sound
def boost_start(chance):
    """A flame takes hold of the row."""
    rise = air(chance, .8, curve(.8, (0, 260), (.5, 1500), (.8, 1100)), .8) * curve(.8, (0, .01), (.45, 1), (.8, .05))
    out = mix(1.1, (rise, 0, 2), (thump(62, .3, 2), .42, -2), (grit_of_fire(chance, .6), .35, -3))
    for i, pitch in enumerate(steps(C5, 0, 7, 12)):
        add(out, bell(pitch, .6), .42 + .04 * i, .25)
    return room(chance, out, .3, -17)


def grit_of_fire(chance, seconds):
    out = np.zeros(count(seconds))
    moment = 0.0
    while moment < seconds - .04:
        add(out, tap(chance, 900, 4200, chance.between(.004, .014), .03), moment, chance.rand() ** 3)
        moment += chance.exponential(.02)
    return out


@sound
def boost_loop(chance):
    """The flame burns: a loop of two seconds."""
    seconds = 2.0
    t = times(seconds)
    flicker = 1 + .25 * np.sin(TURN * 3.5 * 2 * t) * np.sin(TURN * t) + .2 * np.sin(TURN * 5 * t)
    out = noise(chance, seconds, 180, 700) * flicker + .3 * noise(chance, seconds, 900, 2600, 1)
    for _ in range(60):
        crackle = tap(chance, 900, 4200, chance.between(.004, .014), .03)
        add_round(out, crackle, chance.between(0, seconds), .9 * chance.rand() ** 3)
    return out
