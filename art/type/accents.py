"""Marks over, under and beside letters, and which letters wear them."""

import unicodedata

from pen import CAP_HEIGHT, X_HEIGHT, dot, oval, stroke

ACCENTED = (
    'ÀÁÂÃÄÅÇÈÉÊËÌÍÎÏÑÒÓÔÕÖÙÚÛÜÝŸàáâãäåçèéêëìíîïñòóôõöùúûüýÿ'
    'ĂĄĆČĎĘĚĹĽŃŇŐŔŘŚŞŠȘŤȚŢŮŰŹŻŽăąćčďęěĺľńňőŕřśşšșťțţůűźżž'
    'ĀĒĖĢĪĮĶĻŅŌŖŪŲāēėģīįķļņōŗūųĞİğĈĊĜĠĤĴŜŬŴŶĉċĝġĥĵŝŭŵŷẀẂẄẁẃẅ'
    'ЁЇЙЎЃЌёїйўѓќ' 'ΆΈΉΊΌΎΏΪΫάέήίόύώϊϋΐΰ'
)

MARKS = {
    0x300: 'grave', 0x301: 'acute', 0x302: 'circumflex', 0x303: 'tilde', 0x304: 'macron', 0x306: 'breve', 0x307: 'dot',
    0x308: 'diaeresis', 0x30a: 'ring', 0x30b: 'double_acute', 0x30c: 'caron', 0x326: 'comma', 0x327: 'cedilla',
    0x328: 'ogonek',
}
BELOW = {'comma', 'cedilla', 'ogonek'}


def marks(pen):
    """Centred on x = 0, their lowest pen centre at y = 0."""
    thin = .78 - .1 * pen.heavy
    rise = 92
    apart = 78 + 14 * pen.heavy
    double = 62 + 12 * pen.heavy
    return {
        'grave': [stroke(-52, rise, thin).line(38, 0)],
        'acute': [stroke(52, rise, thin).line(-38, 0)],
        'double_acute': [stroke(double * side + 36, rise, thin * .92).line(double * side - 30, 0) for side in (-1, 1)],
        'circumflex': [stroke(-98, 0, thin * .94).line(0, rise).line(98, 0)],
        'caron': [stroke(-98, rise, thin * .94).line(0, 0).line(98, rise)],
        'caron_beside': [stroke(4, 0, thin * 1.02).curve(6, -40, -2, -70, -20, -100)],
        'tilde': [stroke(-115, 12, thin * .9).curve(-95, 105, -45, 85, 0, 45).curve(45, 5, 95, -15, 115, 78)],
        'diaeresis': [dot(-apart, 42, thin + .16), dot(apart, 42, thin + .16)],
        'tonos_diaeresis': [dot(-apart - 28, 30, thin + .1), dot(apart + 28, 30, thin + .1),
                            stroke(28, 120, thin * .9).line(-18, 10)],
        'macron': [stroke(-95, 42, thin * .95).line(95, 42)],
        'dot': [dot(0, 42, thin + .24)],
        'ring': [oval(-56, -8, 56, 104, thin * .72)],
        'breve': [stroke(-92, rise, thin * .92).curve(-80, -28, 80, -28, 92, rise)],
        'comma': [stroke(6, -95, thin).curve(8, -130, 0, -150, -24, -178)],
        'comma_above': [stroke(-6, 20, thin).curve(-8, 55, 0, 75, 24, 103)],
        'cedilla': [stroke(4, 25, thin).curve(16, -45, 14, -88, -30, -118)],
        'ogonek': [stroke(6, 25, thin * .92).curve(-48, -20, -58, -104, 32, -116)],
    }


def bases(letter):
    """The letters whose outline an accented one may need."""
    base = unicodedata.normalize('NFD', letter)[0]
    return {'i': 'iı', 'j': 'jȷ', 'і': 'іı'}.get(base, base)


def place(letter, boxes, pen):
    """How a letter is put together: its base, its mark, where the mark goes, and how much it is flattened."""
    base, *codes = unicodedata.normalize('NFD', letter)
    mark = MARKS[ord(codes[0])]
    greek = '\u0370' <= letter <= '\u03ff'
    if len(codes) == 2:
        mark = 'tonos_diaeresis'
    elif mark == 'cedilla' and base in 'GKLNRTgklnrt':
        mark = 'comma_above' if base == 'g' else 'comma'  # Latvian and Romanian mean a comma
    elif mark == 'caron' and base in 'Ldlt':
        mark = 'caron_beside'
    if mark not in BELOW:
        base = {'i': 'ı', 'j': 'ȷ', 'і': 'ı'}.get(base, base)

    left, low, right, high = boxes[base]
    mark_low = boxes[mark][1]
    middle = (left + right) / 2
    if mark == 'ogonek':
        return base, mark, (right - pen.width * (.52 if base in 'Aa' else 1 if base in 'Ee' else .6), 0), 1
    if mark in BELOW:
        return base, mark, (middle, 0), 1
    if mark == 'caron_beside':
        stem = {'d': right, 't': left + 66 + pen.width, 'l': left + pen.width, 'L': left + pen.width + 40}[base]
        above_bar = 24 if base == 't' else -5
        return base, mark, (stem + 18 - boxes[mark][0], pen.tall + above_bar), 1
    if greek and letter.isupper() and mark == 'acute':
        room = -60 if base in 'ΑΟΩ' else 12  # round and pointed letters leave some
        return base, mark, (left - room - boxes[mark][2], CAP_HEIGHT - 95), .9  # Greek capitals wear it in front

    x = {'L': left + pen.width / 2, 'J': right - pen.width / 2, 'a': middle + 4}.get(base, middle)
    tall = letter.isupper() or high > X_HEIGHT + 100
    line = max(CAP_HEIGHT, high if letter.islower() else 0) + 26 if tall else X_HEIGHT + 44
    flat = .86 if letter.isupper() and mark not in ('diaeresis', 'dot', 'macron') else 1
    return base, mark, (x, line - mark_low * flat), flat
