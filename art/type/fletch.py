#!/usr/bin/python3
"""Draws Fletch, the typeface of the game, in its two weights.  fletch.py [FOLDER]"""

import os
import sys
from pathlib import Path

import fontforge

import accents
import cyrillic
import greek
import latin
import signs
import spacing
from pen import BOLD, CAP_HEIGHT, MEDIUM, X_HEIGHT, Pen

WEIGHTS = {'Medium': (MEDIUM, 500), 'Bold': (BOLD, 700)}
LINE_ASCENT, LINE_DESCENT = 930, 240  # accented capitals fit into the line
MEETING = '.,-’”'  # punctuation that is kerned against letters


def main(folder=Path(__file__).parents[2] / 'assets/fonts'):
    os.environ.setdefault('SOURCE_DATE_EPOCH', '1700000000')  # or every build would write its own date into the files
    os.makedirs(folder, exist_ok=True)
    for style, (width, weight) in WEIGHTS.items():
        build(style, width, weight, os.path.join(folder, f'Fletch-{style}.ttf'))


def build(style, width, weight, path):
    pen = Pen(width)
    stem = 60 - 8 * pen.heavy
    font = new_font(style, weight)
    latin_letters = latin.capitals(pen) | latin.small_letters(pen)
    cyrillic_letters = cyrillic.capitals(pen, latin_letters) | cyrillic.small_letters(pen, latin_letters)
    greek_letters = greek.capitals(pen) | greek.small_letters(pen, latin_letters)
    figures = signs.figures(pen)
    shapes = (latin_letters | cyrillic_letters | greek_letters | figures
              | signs.punctuation(pen) | signs.symbols(pen) | signs.money(pen))

    for character, strokes in shapes.items():
        glyph = font.createChar(ord(character))
        draw(glyph, strokes, pen)
        set_width(glyph, character, stem)
    align_figures(font, figures, stem)
    for space, white in ((0x20, 225), (0xa0, 225), (0x202f, 110), (0x2009, 110)):
        font.createChar(space).width = white

    same = cyrillic.SAME | greek.SAME
    for character, twin in same.items():
        glyph = font.createChar(ord(character))
        glyph.addReference(font[ord(twin)].glyphname)
        glyph.width = font[ord(twin)].width
    wearers = add_accents(font, pen, stem)
    kern(font, 'latn', {c: c for c in latin_letters}, wearers, stem)
    kern(font, 'cyrl', {c: c for c in cyrillic_letters} | cyrillic.SAME, wearers, stem)
    kern(font, 'grek', {c: c for c in greek_letters} | greek.SAME, wearers, stem)
    font.generate(path, flags=('opentype', 'no-FFTM-table'))
    print(f'{os.path.basename(path)}: {len(list(font.glyphs()))} glyphs, {os.path.getsize(path) // 1024} KB')


def new_font(style, weight):
    font = fontforge.font()
    font.encoding = 'UnicodeFull'
    font.em, font.ascent, font.descent = 1000, 800, 200
    font.familyname, font.fontname, font.fullname = 'Fletch', f'Fletch-{style}', f'Fletch {style}'
    font.weight, font.os2_weight, font.version = style, weight, '1.0'
    font.copyright = 'Drawn for Farshot'
    for table in ('hhea_', 'os2_win', 'os2_typo'):
        down = LINE_DESCENT if table == 'os2_win' else -LINE_DESCENT
        for name, value in (('ascent', LINE_ASCENT), ('descent', down)):
            setattr(font, f'{table}{name}_add', False)
            setattr(font, table + name, value)
    font.hhea_linegap = font.os2_typolinegap = 0
    return font


def draw(glyph, strokes, pen):
    """Widens the centre lines to ink."""
    ink = fontforge.layer()
    for path in strokes:
        contour = fontforge.contour()
        for i, step in enumerate(path.steps):
            if i == 0:
                contour.moveTo(*step[0])
            elif len(step) == 1:
                contour.lineTo(*step[0])
            else:
                contour.cubicTo(*step)
        contour.closed = path.closed
        layer = fontforge.layer()
        layer += contour
        glyph.foreground = layer
        glyph.stroke('convex', nib(pen.width * path.weight, pen.height * path.weight), 0, 'nib', 'nib')
        if path.solid:
            outer = max(glyph.foreground, key=lambda c: c.boundingBox()[2] - c.boundingBox()[0])
            layer = fontforge.layer()
            layer += outer
            glyph.foreground = layer
        glyph.removeOverlap()
        for contour in glyph.foreground:
            ink += contour
    glyph.foreground = ink
    glyph.removeOverlap()
    glyph.correctDirection()
    glyph.round(10)  # never simplify: even one unit of tolerance puts facets on round letters


def nib(width, height, bulge=.64):
    """A rounded box."""
    a, b = width / 2, height / 2
    contour = fontforge.contour()
    contour.moveTo(a, 0)
    contour.cubicTo((a, -b * bulge), (a * bulge, -b), (0, -b))
    contour.cubicTo((-a * bulge, -b), (-a, -b * bulge), (-a, 0))
    contour.cubicTo((-a, b * bulge), (-a * bulge, b), (0, b))
    contour.cubicTo((a * bulge, b), (a, b * bulge), (a, 0))
    contour.closed = True
    return contour


def set_width(glyph, character, stem):
    box = glyph.boundingBox()
    if character.isalpha():
        small = character.islower() and character != 'ß'
        left, right = spacing.bearings(spacing.profile(glyph), box, X_HEIGHT if small else CAP_HEIGHT, stem)
    elif character in '.,:;…!¡\'"’‘“”‚„·':
        left = right = stem * .75
    else:
        left = right = stem * .9
    glyph.transform((1, 0, 0, 1, round(left - box[0]), 0))
    glyph.width = round(box[2] - box[0] + left + right)


def align_figures(font, figures, stem):
    boxes = {figure: font[ord(figure)].boundingBox() for figure in figures}
    width = max(round(right - left) for left, _, right, _ in boxes.values()) + round(stem * .95)
    for figure, (left, _, right, _) in boxes.items():
        glyph = font[ord(figure)]
        nudge = 8 if figure == '1' else 0  # its flag makes it look too far right
        glyph.transform((1, 0, 0, 1, round((width - right + left) / 2 - left) - nudge, 0))
        glyph.width = width


def add_accents(font, pen, stem):
    """Puts marks on letters; returns for every base the glyphs that wear one, since they are spaced like it."""
    boxes = {}
    for name, strokes in accents.marks(pen).items():
        glyph = font.createChar(-1, 'mark.' + name)
        draw(glyph, strokes, pen)
        glyph.width = 0
        boxes[name] = glyph.boundingBox()
    wearers = {}
    for character in accents.ACCENTED:
        for letter in accents.bases(character):
            boxes[letter] = font[ord(letter)].boundingBox()
        base, mark, (x, y), flat = accents.place(character, boxes, pen)
        glyph = font.createChar(ord(character))
        glyph.addReference(font[ord(base)].glyphname)
        glyph.addReference('mark.' + mark, (1, 0, 0, flat, x, y))
        glyph.width = font[ord(base)].width
        in_front = -round(x + boxes[mark][0])
        if in_front > 0 and mark == 'acute':
            glyph.transform((1, 0, 0, 1, in_front, 0))
            glyph.width += in_front
        elif mark == 'caron_beside':
            glyph.width = max(glyph.width, round(x + boxes[mark][2] + stem * .4))
        elif base not in 'ıȷ':  # a wide mark on a narrow stem must not slip under its neighbour
            wearers.setdefault(base, []).append(glyph.glyphname)
    return wearers


def kern(font, script, outlines, wearers, stem):
    """`outlines` names for every letter of a script the one whose outline it shows: itself, or its Latin twin."""
    outlines = outlines | {c: c for c in MEETING}
    letters = [c for c in outlines if c not in 'ıȷ']
    profiles = {c: spacing.profile(font[ord(twin)]) for c, twin in (outlines | {'H': 'H', 'n': 'n'}).items()}
    kerning = spacing.Kerning(profiles, {c: font[ord(c)].width for c in profiles}, stem)
    classes = [[font[ord(c)].glyphname, *wearers.get(c, [])] for c in letters]
    table = []
    for first in letters:
        table += [0, *(kerning.pair(first, second) for second in letters)]
    scripts = ((script, ('dflt',)), ('DFLT', ('dflt',))) if script == 'latn' else ((script, ('dflt',)),)
    font.addLookup(f'kern {script}', 'gpos_pair', (), (('kern', scripts),))
    font.addKerningClass(f'kern {script}', f'kern {script} pairs', classes, [None, *classes], table)


if __name__ == '__main__':
    main(*sys.argv[1:])
