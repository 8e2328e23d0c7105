"""Figures, punctuation, money and the small pictures that stand in running text."""

import math

from latin import spine
from pen import dot, mirrored, moved, oval, solid, stroke, turned


def figures(pen):
    """All figures get one width later, so that a counting number does not tremble."""
    low, top, mid = pen.low, pen.top, pen.mid
    round_low, round_top = low - pen.over, top + pen.over
    waist, belly_5, belly_6 = mid + 14, mid + 78, mid + 72
    three, eight = 1 - .04 * pen.heavy, .96 - .05 * pen.heavy
    six = [oval(0, round_low, 362, belly_6),
           stroke(0, (round_low + belly_6) / 2).curve(0, mid + 130, 100, top - 50, 262, top)]
    return {
        '0': [oval(0, round_low, 372, round_top)],
        '1': [stroke(0, top - 122, pen.angular).line(186, top).line(186, low)],
        '2': [stroke(0, round_top - 120).curve(28, round_top - 36, 95, round_top, 175, round_top)
              .flat(345, round_top - 165).curve(345, round_top - 300, 150, low + 120, 8, low).line(358, low)],
        '3': [stroke(5, round_top - 78, three).curve(45, round_top - 18, 95, round_top, 165, round_top)
              .flat(325, (round_top + waist) / 2).steep(175, waist).line(140, waist),
              stroke(175, waist, three).flat(350, (round_low + waist) / 2).steep(170, round_low)
              .curve(95, round_low, 40, round_low + 22, 0, round_low + 88)],
        '4': [stroke(285, low).line(285, top), stroke(281, top - 4, pen.diagonal).line(6, low + 153),
              stroke(0, low + 150, .96).line(390, low + 150)],
        '5': [stroke(322, top).line(45, top), stroke(45, top, .96).line(26, mid + 30),
              stroke(26, mid + 30).curve(62, belly_5 - 12, 110, belly_5, 165, belly_5)
              .flat(352, (round_low + belly_5) / 2).steep(165, round_low)
              .curve(95, round_low, 35, round_low + 22, 0, round_low + 82)],
        '6': six,
        '7': [stroke(0, top, pen.angular).line(360, top).line(122, low)],
        '8': [oval(22, mid + 18, 344, round_top, eight), oval(0, round_low, 366, mid + 18, eight)],
        '9': turned(six, 181, mid),
    }


def punctuation(pen):
    low, top, tall, small = pen.low, pen.top, pen.tall, pen.small
    mid = pen.mid - 10
    point = pen.height * .55  # height of a full stop's centre
    gap = 92 + pen.width * .76  # between the dots of an ellipsis
    exclamation = [stroke(0, top).line(0, pen.mid - 70), dot(0, point)]
    question = [stroke(0, top - 112).curve(28, top - 34, 85, top + pen.over, 155, top + pen.over)
                .flat(312, top - 150).curve(312, pen.mid + 20, 150, pen.mid + 20, 150, pen.mid - 66), dot(150, point)]
    comma = [stroke(4, 0, 1.04 - .1 * pen.heavy).curve(6, -40, -4, -76, -30, -112)]
    low_quote, high_quote = moved(comma, 0, point), moved(comma, 0, tall - 12)
    opening = moved(turned(comma, 0, -30), 0, tall - 45)
    angle = [stroke(110, small / 2 + low / 2 + 112, .78 - .12 * pen.heavy).line(0, small / 2 + low / 2)
             .line(110, small / 2 + low / 2 - 112)]
    angles = angle + moved(angle, 155 + 22 * pen.heavy)
    hyphen = [stroke(0, mid).line(150, mid)]
    brace = [stroke(150, tall, .84).curve(20, tall, 100, pen.mid + 60, 0, mid)
             .curve(100, pen.mid - 80, 20, -60, 150, -60)]
    round_bracket = [stroke(100, tall, .9).curve(-35, tall - 190, -35, 90, 100, -60)]
    square_bracket = [stroke(115, tall, .9).line(0, tall).line(0, -60).line(115, -60)]
    return {
        '.': [dot(0, point)], ',': low_quote, ':': [dot(0, point), dot(0, small - 20)],
        ';': low_quote + [dot(0, small - 20)], '…': [dot(0, point), dot(gap, point), dot(2 * gap, point)],
        '·': [dot(0, mid)], '•': [dot(0, mid, 1.7)],
        '!': exclamation, '¡': turned(exclamation, 0, pen.mid), '?': question, '¿': turned(question, 155, pen.mid),
        "'": [stroke(0, tall, .8).line(0, tall - 115)],
        '"': [stroke(0, tall, .8).line(0, tall - 115), stroke(150, tall, .8).line(150, tall - 115)],
        '’': high_quote, '”': high_quote + moved(high_quote, gap), '‘': opening, '“': opening + moved(opening, gap),
        '‚': low_quote, '„': low_quote + moved(low_quote, gap),
        '‹': angle, '›': mirrored(angle, 55), '«': angles, '»': mirrored(angles, 130),
        '-': hyphen, '\u2011': hyphen, '–': [stroke(0, mid).line(270, mid)], '—': [stroke(0, mid).line(480, mid)],
        '_': [stroke(0, -60, .8).line(400, -60)],
        '(': round_bracket, ')': mirrored(round_bracket, 50), '[': square_bracket, ']': mirrored(square_bracket, 57),
        '{': brace, '}': mirrored(brace, 75),
        '/': [stroke(0, -40, .9).line(250, tall)], '\\': [stroke(250, -40, .9).line(0, tall)],
        '|': [stroke(0, -80, .85).line(0, tall + 20)],
    }


def symbols(pen):
    low, top, tall, mid = pen.low, pen.top, pen.tall, pen.mid
    axis = mid - 10  # signs between figures are centred on this line
    thin = .88 - .06 * pen.heavy
    fine = .56
    plus = [stroke(0, axis, .95).line(320, axis), stroke(160, axis - 160, .95).line(160, axis + 160)]
    greater = [stroke(0, axis + 155, .95).line(270, axis).line(0, axis - 155)]
    wave = [stroke(0, axis - 35, .9).curve(20, axis + 80, 120, axis + 70, 170, axis)
            .curve(220, axis - 70, 320, axis - 80, 340, axis + 35)]
    right = [stroke(0, axis, .95).line(400, axis), stroke(250, axis + 155, .95).line(405, axis).line(250, axis - 155)]
    up = [stroke(155, low, .95).line(155, top), stroke(0, top - 155, .95).line(155, top).line(310, top - 155)]
    ring = [oval(0, low, 590, top, fine)]
    triangle = solid([(0, axis - 150), (200, axis + 190), (400, axis - 150)])
    return {
        '+': plus, '−': plus[:1], '±': moved(plus, 0, 50) + [stroke(0, low, .9).line(320, low)],
        '=': [stroke(0, axis + 82, .9).line(320, axis + 82), stroke(0, axis - 82, .9).line(320, axis - 82)],
        '×': [stroke(0, axis + 130, .95).line(260, axis - 130), stroke(0, axis - 130, .95).line(260, axis + 130)],
        '÷': [stroke(0, axis, .9).line(320, axis), dot(160, axis + 170, .95), dot(160, axis - 170, .95)],
        '>': greater, '<': mirrored(greater, 135), '~': wave, '≈': moved(wave, 0, 100) + moved(wave, 0, -100),
        '≥': moved(greater, 0, 65) + [stroke(0, low, .9).line(270, low)],
        '≤': moved(mirrored(greater, 135), 0, 65) + [stroke(0, low, .9).line(270, low)],
        '∞': [stroke(290, axis, .85).curve(340, axis + 100, 400, axis + 150, 450, axis + 150).flat(580, axis)
              .steep(450, axis - 150).curve(350, axis - 150, 230, axis + 150, 130, axis + 150).flat(0, axis)
              .steep(130, axis - 150).curve(180, axis - 150, 240, axis - 100, 290, axis).close()],
        '^': [stroke(0, top - 150, .85).line(125, top).line(250, top - 150)],
        '`': [stroke(0, tall, .85).line(80, tall - 100)], '´': [stroke(80, tall, .85).line(0, tall - 100)],
        '*': [stroke(120 + 112 * math.cos(a), top - 100 + 112 * math.sin(a), .66)
              .line(120 - 112 * math.cos(a), top - 100 - 112 * math.sin(a))
              for a in (math.pi / 2, math.pi / 6, -math.pi / 6)],
        '#': [stroke(95, low, thin * .8).line(155, top), stroke(300, low, thin * .8).line(360, top),
              stroke(0, mid - 100, thin * .8).line(430, mid - 100), stroke(25, mid + 100, thin * .8).line(455, mid + 100)],
        '%': [oval(0, mid + 55, 190, top, .62), oval(330, low, 520, mid - 55, .62), stroke(120, low, .66).line(400, top)],
        '&': [stroke(420, low, thin).line(130, mid + 60).curve(45, mid + 150, 70, top + pen.over, 195, top + pen.over)
              .curve(320, top + pen.over, 330, mid + 135, 220, mid + 65),
              stroke(223, mid + 68, thin * .97).line(95, mid - 20).curve(-45, mid - 120, 0, low - pen.over, 165, low - pen.over)
              .curve(290, low - pen.over, 390, low + 100, 405, mid - 45)],
        '@': [stroke(470, low - 20, fine).curve(420, low - 70, 350, low - 90, 285, low - 90).flat(0, mid - 25)
              .steep(285, top + 20).flat(580, mid).curve(580, low + 120, 420, low + 90, 420, low + 190).line(420, mid + 120),
              oval(170, low + 115, 420, mid + 130, .6)],
        '°': [oval(0, top - 170, 165, top, .62)], 'º': [oval(0, top - 230, 190, top, .66)],
        'ª': [oval(0, top - 230, 180, top, .66), stroke(180, top, .66).line(180, top - 230)],
        '№': [stroke(0, low, .84).line(0, top).line(330, low).line(330, top), oval(470, mid - 40, 640, top, .62),
              stroke(470, low + 60, .62).line(640, low + 60)],
        '©': ring + [stroke(385, mid + 78, fine).curve(360, mid + 115, 335, mid + 125, 300, mid + 125).flat(180, mid)
                     .steep(300, mid - 125).curve(335, mid - 125, 360, mid - 115, 385, mid - 78)],
        '®': ring + [stroke(220, mid - 130, fine).line(220, mid + 125).line(305, mid + 125).flat(385, mid + 60)
                     .steep(305, mid - 8).line(220, mid - 8), stroke(305, mid - 8, fine).line(390, mid - 130)],
        '™': [stroke(0, top, fine).line(230, top), stroke(115, top, fine).line(115, top - 250),
              stroke(325, top - 250, fine).line(325, top).line(435, top - 150).line(545, top).line(545, top - 250)],
        '→': right, '←': mirrored(right, 202), '↑': up, '↓': turned(up, 155, mid),
        '✓': [stroke(0, axis - 10, 1.05).line(140, axis - 150).line(400, axis + 170)],
        '✕': [stroke(0, axis + 160, 1.05).line(320, axis - 160), stroke(0, axis - 160, 1.05).line(320, axis + 160)],
        '●': [solid([(200 + 190 * math.cos(a * math.pi / 12), axis + 190 * math.sin(a * math.pi / 12)) for a in range(24)])],
        '◆': [solid([(0, axis), (200, axis + 240), (400, axis), (200, axis - 240)])],
        '▲': [triangle], '▼': turned([triangle], 200, axis + 20),
        '▶': [solid([(0, axis - 200), (0, axis + 200), (330, axis)])],
        '◀': [solid([(330, axis - 200), (330, axis + 200), (0, axis)])],
        '★': [solid(star(300, axis + 15, 320))], '♥': [heart(pen)],
    }


def star(x, y, size):
    """Five arms, fat enough to stay a star at 20 pixels."""
    radii = [size, size * .52]
    return [(x + radii[i % 2] * math.cos(math.pi * (.5 + i / 5)), y + radii[i % 2] * math.sin(math.pi * (.5 + i / 5)))
            for i in range(10)]


def heart(pen):
    y = pen.mid - 10
    shape = solid([(240, y - 250)])
    return (shape.curve(100, y - 130, 0, y - 20, 0, y + 90).curve(0, y + 250, 190, y + 290, 240, y + 130)
            .curve(290, y + 290, 480, y + 250, 480, y + 90).curve(480, y - 20, 380, y - 130, 240, y - 250))


def money(pen):
    low, top, mid = pen.low, pen.top, pen.mid
    round_low, round_top = low - pen.over, top + pen.over
    return {
        '$': [spine(pen, 345, top - 30, .95), stroke(172, top - 40, .7).line(172, top + 75),
              stroke(172, low + 20, .7).line(172, low - 85)],
        '¢': [stroke(284, pen.small - 70).curve(250, pen.small - 14, 205, pen.small + 8, 158, pen.small + 8)
              .flat(0, (low + pen.small) / 2).steep(158, round_low).curve(205, round_low, 250, low + 14, 284, low + 70),
              stroke(165, pen.small, .7).line(165, pen.small + 95), stroke(165, low, .7).line(165, low - 95)],
        '€': [stroke(420, top - 100).curve(380, top - 33, 330, round_top, 265, round_top).flat(60, mid)
              .steep(265, round_low).curve(330, round_low, 380, low + 33, 420, low + 100),
              stroke(0, mid + 62, .66).line(290, mid + 62), stroke(0, mid - 62, .66).line(270, mid - 62)],
        '£': [stroke(350, top - 90).curve(320, top - 30, 275, round_top, 225, round_top).flat(85, top - 160)
              .line(85, low + 100).curve(85, low + 50, 60, low + 10, 20, low).line(360, low),
              stroke(0, mid - 15, .9).line(270, mid - 15)],
        '¥': [stroke(0, top, pen.diagonal).line(216, mid + 20).line(432, top), stroke(216, mid + 20).line(216, low),
              stroke(60, mid - 45, .66).line(372, mid - 45), stroke(60, mid - 165, .66).line(372, mid - 165)],
        '₽': [stroke(80, low).line(80, top).line(235, top).flat(400, mid + 120).steep(235, mid - 50).line(0, mid - 50),
              stroke(0, mid - 175, .7).line(290, mid - 175)],
        '₴': [*mirrored([spine(pen, 345, top)], 172), stroke(-50, mid + 58, .6).line(395, mid + 58),
              stroke(-50, mid - 58, .6).line(395, mid - 58)],
        '₺': [stroke(90, top).line(90, low).curve(270, low, 370, low + 110, 380, mid - 40),
              stroke(0, mid - 50, .66).line(270, mid + 75), stroke(0, mid + 70, .66).line(270, mid + 195)],
        '₹': [stroke(0, top, .9).line(370, top), stroke(0, mid + 130, .9).line(370, mid + 130),
              stroke(60, top, .9).line(130, top).flat(275, mid + 130).steep(130, mid - 15).line(20, mid - 15),
              stroke(60, mid - 15, .95).line(280, low)],
    }
