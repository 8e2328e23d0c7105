"""People. Everybody may be anybody, so voices are breath more than tone, and short."""

from effects import sound
from synth import curve, mix, noise, room
from voice import grunt


@sound
def hurt(chance):
    """The air is knocked out: 'uh'."""
    seconds = .22
    k = chance.between(.9, 1.12)
    envelope = curve(seconds, (0, .06), (.012, 1), (.1, .5), (seconds, .004))
    pitch = curve(seconds, (0, 255 * k), (.03, 240 * k), (seconds, 140 * k))
    tone = grunt(chance, seconds, pitch, [(0, 'a'), (.08, 'o'), (seconds, 'u')], .95 / k ** .3, .9, .024, envelope, .6)
    return room(chance, tone, .1, -20)


@sound
def death(chance):
    """A longer breath that sinks."""
    seconds = .42
    k = chance.between(.92, 1.1)
    envelope = curve(seconds, (0, .05), (.02, 1), (.18, .55), (seconds, .003))
    pitch = curve(seconds, (0, 245 * k), (.05, 265 * k), (.2, 180 * k), (seconds, 105 * k))
    vowels = [(0, 'e'), (.07, 'a'), (.25, 'o'), (seconds, 'u')]
    tone = grunt(chance, seconds, pitch, vowels, .95 / k ** .3, 1.0, .02, envelope, .6)
    return room(chance, tone, .14, -19)


@sound
def effort(chance):
    """Only the breath of a throw, no tone."""
    sigh = noise(chance, .2, 800, 2800) * curve(.2, (0, .02), (.05, 1), (.2, .004))
    return mix(.22, (sigh, 0, 0), (noise(chance, .16, 350, 1100) * curve(.16, (0, .02), (.04, 1), (.16, .004)), .01, -4))
