"""Reads a score.

    title Menu   tempo 96   tonic D4 major   play A B C
    track arp    nylon     -10   0.35   -12   A3
    [A] 8
    chords D | A/C# | Bm | G
    lead   5 - 3 5 1' - - 7 | 7 - 6 5 2 - - .
    arp    a c e c f c e c
    drum   k...s..kk...s... + h.h.h.h.h.h.h.hh

A track names its instrument, its loudness against the other tracks, its place from left (-1) to right (1), its reverb, and the
lowest note of its patterns. [A] 8 begins a section of eight bars. A bar is split evenly among its signs. Digits are steps of the
scale; ' and , move them an octave, # and b half a tone; - holds the note, . rests. Letters are tones of the bar's chord, counted
upwards from the track's lowest note; several together sound together. For the bass, a is the root, b its octave, c the fifth. A
line shorter than its section repeats. Drums have one sign for each sixteenth, + lays patterns over each other.
"""

import re
from dataclasses import dataclass, field

SCALES = {
    'major': (0, 2, 4, 5, 7, 9, 11), 'minor': (0, 2, 3, 5, 7, 8, 10), 'dorian': (0, 2, 3, 5, 7, 9, 10),
    'mixolydian': (0, 2, 4, 5, 7, 9, 10), 'lydian': (0, 2, 4, 6, 7, 9, 11), 'desert': (0, 1, 4, 5, 7, 8, 10),
}
LETTERS = {'C': 0, 'D': 2, 'E': 4, 'F': 5, 'G': 7, 'A': 9, 'B': 11}
CHORD = re.compile(r'([A-G][#b]?)(m?)(sus|M7|7)?(?:/([A-G][#b]?))?$')
DRUMS = {'kit', 'war', 'hands'}


@dataclass
class Track:
    instrument: str
    loudness: float
    pan: float
    reverb: float
    lowest: int


@dataclass
class Section:
    bars: int
    lines: dict = field(default_factory=dict)

    def chord(self, bar):
        chords = self.lines['chords'].split('|')
        return chords[bar % len(chords)].strip()


@dataclass
class Note:
    track: str
    start: float  # in beats, from the beginning of the piece
    beats: float
    pitch: int | str  # a key of the piano, or the sign of a drum
    strength: float


@dataclass
class Score:
    title: str
    tempo: float
    tonic: int
    scale: tuple
    order: list
    tracks: dict = field(default_factory=dict)
    sections: dict = field(default_factory=dict)

    @property
    def bars(self):
        return sum(self.sections[name].bars for name in self.order)

    def chord_at(self, beat):
        bar = int(beat // 4)
        for name in self.order:
            if bar < self.sections[name].bars:
                return self.sections[name].chord(bar)
            bar -= self.sections[name].bars


def tone(name):
    """The half-tone of a note name, counted from C."""
    return LETTERS[name[0]] + name.count('#') - name[1:].count('b')


def key(name):
    """The piano key of a name with its octave: A4 is 69."""
    return 12 * (int(name[-1]) + 1) + tone(name[:-1])


def chord_tones(name):
    """The bass of a chord and its tones."""
    match = CHORD.match(name)
    if not match:
        raise ValueError(f'unknown chord {name!r}')
    root, minor, colour, bass = match.groups()
    third = 5 if colour == 'sus' else 3 if minor else 4
    steps = [0, third, 7] + {'7': [10], 'M7': [11]}.get(colour, [])
    return tone(bass or root) % 12, [(tone(root) + step) % 12 for step in steps]


def read(path):
    score = section = None
    for line in path.read_text().splitlines():
        words = line.split(' #')[0].split()
        if not words or line.startswith('#'):
            continue
        if words[0] == 'title':
            value = {name: words[words.index(name) + 1:] for name in ('title', 'tempo', 'tonic', 'play')}
            tonic, scale = value['tonic'][:2]
            score = Score(value['title'][0], float(value['tempo'][0]), key(tonic), SCALES[scale], value['play'])
        elif words[0] == 'track':
            name, instrument, loudness, pan, reverb, *lowest = words[1:]
            score.tracks[name] = Track(instrument, float(loudness), float(pan), float(reverb), key(lowest[0]) if lowest else 0)
        elif words[0].startswith('['):
            section = score.sections[words[0][1:-1]] = Section(int(words[1]))
        else:
            section.lines[words[0]] = ' '.join(words[1:])
    return score


def notes(score):
    out = []
    first_bar = 0
    for name in score.order:
        section = score.sections[name]
        for track_name, text in section.lines.items():
            if track_name == 'chords':
                continue
            if score.tracks[track_name].instrument in DRUMS:
                out += drum_line(track_name, text, first_bar, section.bars)
            else:
                out += pitched_line(score, track_name, text, first_bar, section)
        first_bar += section.bars
    return out


def drum_line(track, text, first_bar, bars):
    accents = {True: (1, .62, .8, .66), False: (1, .7, .85, .7)}  # hats and snares breathe more than the big drums
    for pattern in text.split('+'):
        pattern = pattern.strip()
        for i in range(bars * 16):
            sign = pattern[i % len(pattern)]
            if sign not in '. ':
                yield Note(track, first_bar * 4 + i / 4, .25, sign, accents[sign in 'hsx'][i % 4])


def pitched_line(score, track_name, text, first_bar, section):
    track = score.tracks[track_name]
    out, held = [], []
    lines = [bar.split() for bar in text.split('|')]
    for bar in range(section.bars):
        signs = lines[bar % len(lines)]
        beats = 4 / len(signs)
        ladder = chord_ladder(section.chord(bar), track)
        for i, sign in enumerate(signs):
            start = (first_bar + bar) * 4 + i * beats
            if sign == '-':
                for note in held:
                    note.beats += beats
            elif sign == '.':
                held = []
            else:
                strength = 1.0 if i * beats % 2 == 0 else .86 if i * beats % 1 == 0 else .74
                if sign[0].isdigit():
                    pitches = [step_pitch(score, sign)]
                else:
                    pitches = [ladder['abcdefg'.index(letter)] for letter in sign]
                held = [Note(track_name, start, beats, pitch, strength) for pitch in pitches]
                out += held
    return out


def step_pitch(score, sign):
    octaves = sign.count("'") - sign.count(',')
    return score.tonic + score.scale[int(sign[0]) - 1] + 12 * octaves + sign.count('#') - sign.count('b')


def chord_ladder(chord, track):
    bass, tones = chord_tones(chord)
    if track.instrument == 'bass':
        root = track.lowest + (bass - track.lowest) % 12
        return [root, root + 12, root + 7, root + 12]
    return [pitch for pitch in range(track.lowest, track.lowest + 48) if pitch % 12 in tones]
