"""Plays a score into a stereo piece whose end meets its beginning."""

import numpy as np

import instruments
import loudness
import score as scores
from synth import RATE, Chance, add_round_at, band, count, gain, shape, times

HALL = 1.4  # seconds until the hall is silent
SLOPE = -3.6  # decibels an octave that the ear expects of music


def play(path, loop):
    score = scores.read(path)
    length = 4800 * round(score.bars * 4 * 60 / score.tempo * RATE / 4800)  # a round number: others are filtered very slowly
    beat = length / (score.bars * 4)
    if not loop:
        length += count(HALL + .8)  # a jingle rings out instead
    notes = scores.notes(score)
    dry, wet = np.zeros((length, 2)), np.zeros((length, 2))
    for name, track in score.tracks.items():
        part = perform([note for note in notes if note.track == name], track, length, beat)
        part *= gain(track.loudness - loudness.integrated(part))
        dry += part
        wet += part * gain(track.reverb)
    piece = balanced(dry + hall(wet))
    if not loop:
        fade = count(.5)
        piece[-fade:] *= np.linspace(1, 0, fade)[:, None] ** 2
    return settled(piece)


def perform(notes, track, length, beat):
    """Every track hears itself alone first: its loudness in the score is what it really has."""
    part = np.zeros((length, 2))
    takes, repeats = {}, {}
    drums = track.instrument in scores.DRUMS
    for note in notes:
        take = repeats[note.pitch] = (repeats.get(note.pitch, -1) + 1) % 3  # always the same take would sound like a machine
        late = 0 if drums else take * 96
        at = int(round(note.start * beat)) + late
        for channel, side in enumerate((-1, 1)):
            name = str((track.instrument, note.pitch, round(note.beats, 4), note.strength, side, take))
            if name not in takes:
                takes[name] = sound(Chance(name), track.instrument, note, round(note.beats * beat / RATE * .96, 2), side)
            add_round_at(part[:, channel], takes[name], at)  # what rings past the end goes on at the start
    angle = (track.pan + 1) * np.pi / 4
    return part * [np.cos(angle), np.sin(angle)]


def sound(chance, instrument, note, seconds, side):
    if instrument in scores.DRUMS:
        return instruments.drum(chance, instrument, note.pitch, note.strength, side)
    return instruments.PITCHED[instrument](chance, note.pitch, seconds, note.strength, side)


def hall(wet):
    """A round room: its echo, too, runs from the end into the beginning."""
    out = np.empty_like(wet)
    for side in (0, 1):
        answer = Chance(f'hall{side}').normal(size=count(1.5)) * 10 ** (-3 * times(1.5) / HALL)
        answer = band(answer, 250, 4200, 1)
        answer[:count(.012)] = 0
        answer /= np.sqrt((answer * answer).sum())
        out[:, side] = np.fft.irfft(np.fft.rfft(wet[:, side]) * np.fft.rfft(answer, len(wet)), len(wet))
    return out * 1.3


def balanced(piece, strength=.6, most=7.0):
    """Pulls the long-term spectrum part of the way to the slope that finished music has, in thirds of an octave."""
    power = np.abs(np.fft.rfft(piece, axis=0)).sum(1) ** 2
    f = np.fft.rfftfreq(len(piece), 1 / RATE)
    centres = 1000 * 2. ** (np.arange(-12, 13) / 3)
    now = np.array([10 * np.log10(power[(f >= c * 2 ** (-1 / 6)) & (f < c * 2 ** (1 / 6))].sum()) for c in centres])
    now = np.convolve(np.pad(now, 2, 'edge'), np.ones(5) / 5, 'valid')
    wanted = np.where(centres > 150, SLOPE * np.log2(centres / 150), -4 * np.maximum(0, np.log2(100 / centres)))
    change = wanted - now
    change -= change[(centres > 200) & (centres < 2000)].mean()
    change = np.clip(change * strength, -most, most)

    def response(frequency):
        return gain(np.interp(np.log2(frequency), np.log2(centres), change))
    return np.stack([shape(piece[:, side], response) for side in (0, 1)], 1)


def settled(piece):
    """Sets the loudness; single peaks are rounded off."""
    for _ in range(3):
        piece = piece * gain(loudness.MUSIC - loudness.integrated(piece))
        if np.abs(piece).max() > .9:
            piece = np.where(np.abs(piece) > .6, np.sign(piece) * (.6 + .3 * np.tanh((np.abs(piece) - .6) / .3)), piece)
        piece = piece - piece.mean(0)  # rounding takes more from one side of a drum than from the other
    return piece
