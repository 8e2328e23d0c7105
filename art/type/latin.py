"""The Latin alphabet. x = 0 is the middle of a letter's left stem; spacing is measured later, never typed in."""

from pen import dot, moved, oval, stroke


def capitals(pen):
    low, top, mid = pen.low, pen.top, pen.mid
    round_low, round_top = low - pen.over, top + pen.over
    lean, angle = pen.diagonal, pen.angular
    waist, bowl_p, bowl_r = mid + 16, mid - 42, mid - 24
    O = [oval(0, round_low, 460, round_top)]
    D = [stroke(0, low).line(0, top).line(155, top).flat(398, mid).steep(155, low).line(0, low)]
    L = [stroke(0, top).line(0, low).line(280, low)]
    barred_d = D + [stroke(-95, mid + 6, .8).line(165, mid + 6)]
    return {
        'A': [stroke(0, low, lean).line(238, top).line(476, low), stroke(90, low + 150, .84).line(386, low + 150)],
        'B': [stroke(0, low).line(0, top).line(165, top).flat(300, (top + waist) / 2).steep(165, waist).line(30, waist),
              stroke(165, waist).flat(330, (low + waist) / 2).steep(165, low).line(0, low)],
        'C': [stroke(388, round_top - 112).curve(345, round_top - 36, 290, round_top, 220, round_top).flat(0, mid)
              .steep(220, round_low).curve(290, round_low, 345, round_low + 36, 388, round_low + 112)],
        'D': D,
        'E': [stroke(300, top).line(0, top).line(0, low).line(300, low), stroke(0, mid + 4, .92).line(266, mid + 4)],
        'F': [stroke(295, top).line(0, top).line(0, low), stroke(0, mid - 10, .95).line(252, mid - 10)],
        'G': [stroke(396, round_top - 104).curve(350, round_top - 33, 295, round_top, 224, round_top).flat(0, mid)
              .steep(224, round_low).flat(420, mid - 120).line(420, mid - 45).line(270, mid - 45)],
        'H': [stroke(0, low).line(0, top), stroke(378, low).line(378, top), stroke(0, mid, .95).line(378, mid)],
        'I': [stroke(0, low).line(0, top)],
        'J': [stroke(255, top).line(255, low + 170).steep(110, round_low)
              .curve(55, round_low, 22, low + 22, 0, low + 66)],
        'K': [stroke(0, low).line(0, top), stroke(340, top, lean).line(30, mid - 45),
              stroke(130, mid + 45, lean).line(355, low)],
        'L': L,
        'M': [stroke(0, low, angle).line(0, top).line(272, low + 160).line(544, top).line(544, low)],
        'N': [stroke(0, low, angle).line(0, top).line(400, low).line(400, top)],
        'O': O,
        'P': [stroke(0, low).line(0, top).line(170, top).flat(335, (top + bowl_p) / 2).steep(170, bowl_p)
              .line(0, bowl_p)],
        'Q': O + [stroke(290, low + 130, .92).line(432, low - 22)],
        'R': [stroke(0, low).line(0, top).line(170, top).flat(335, (top + bowl_r) / 2).steep(170, bowl_r)
              .line(0, bowl_r), stroke(185, bowl_r, lean).line(350, low)],
        'S': [spine(pen, 345, top)],
        'T': [stroke(0, top).line(404, top), stroke(202, top).line(202, low)],
        'U': [stroke(0, top).line(0, low + 205).steep(194, round_low).flat(388, low + 205).line(388, top)],
        'V': [stroke(0, top, lean).line(230, low).line(460, top)],
        'W': [stroke(0, top, lean).line(158, low).line(352, top - 120).line(546, low).line(704, top)],
        'X': [stroke(0, top, lean).line(400, low), stroke(400, top, lean).line(0, low)],
        'Y': [stroke(0, top, lean).line(216, mid - 30).line(432, top), stroke(216, mid - 30).line(216, low)],
        'Z': [stroke(10, top, angle).line(358, top).line(0, low).line(368, low)],
        'Æ': [stroke(0, low, lean).line(250, top), stroke(250, top).line(640, top),
              stroke(345, top).line(345, low).line(645, low), stroke(345, mid + 4, .92).line(610, mid + 4),
              stroke(95, low + 150, .84).line(345, low + 150)],
        'Œ': [stroke(650, top).line(225, top).flat(0, mid).steep(225, low).line(655, low),
              stroke(355, top).line(355, low), stroke(355, mid + 4, .92).line(620, mid + 4)],
        'Ø': O + [stroke(30, low - 10, .62).line(430, top + 10)],
        'Ł': L + [stroke(-95, mid - 75, .8).line(165, mid + 75)],
        'Đ': barred_d, 'Ð': barred_d,
        'Ħ': [stroke(0, low).line(0, top), stroke(378, low).line(378, top), stroke(0, mid - 55, .9).line(378, mid - 55),
              stroke(-80, top - 105, .72).line(458, top - 105)],
        'Þ': [stroke(0, low).line(0, top), stroke(0, mid + 135).line(165, mid + 135).flat(335, mid)
              .steep(165, mid - 135).line(0, mid - 135)],
        'ẞ': [stroke(0, low).line(0, top - 190).steep(175, round_top).line(395, top).line(222, mid + 62)
              .curve(330, mid + 62, 400, mid - 45, 400, low + 142).steep(220, round_low).line(165, round_low)],
    }


def spine(pen, width, top, weight=1.0, hook=1.0):
    """The S. `hook` says how far its two ends reach back."""
    low, top = pen.low - pen.over, top + pen.over
    height, mid, half = top - low, (low + top) / 2, .5 * width
    upper, lower = top - .25 * height, low + .25 * height
    return (stroke(width - 10, top - .155 * height * hook, weight)
            .curve(width - 42, top - .05 * height, width * .70, top, half, top).flat(2, upper, .6)
            .curve(2, upper - .16 * height, half - .26 * width, mid + .035 * height, half, mid)
            .curve(half + .26 * width, mid - .035 * height, width, lower + .16 * height, width, lower)
            .steep(half, low, .6).curve(width * .28, low, 36, low + .055 * height, 0, low + .165 * height * hook))


def small_letters(pen):
    low, top, tall, deep = pen.low, pen.small, pen.tall, pen.deep
    round_low, round_top = low - pen.over, top + pen.over
    lean, heavy, bowl = pen.diagonal, pen.heavy, pen.bowl
    mid = (low + top) / 2
    B = [oval(0, round_low, bowl, round_top)]
    I = [stroke(0, low).line(0, top)]
    J = [stroke(85, top).line(85, deep + 110).steep(-20, deep)]
    L = [stroke(0, tall).line(0, low + 100).steep(92, low)]
    O = [oval(0, round_low, bowl + 14, round_top)]
    stem = stroke(0, low).line(0, tall)
    tail = deep - pen.over - 14 * heavy
    letters = {
        'a': small_a(pen),
        'b': [stem] + B,
        'c': [stroke(284, round_top - 78).curve(250, round_top - 22, 205, round_top, 158, round_top).flat(0, mid)
              .steep(158, round_low).curve(205, round_low, 250, round_low + 22, 284, round_low + 78)],
        'd': [stroke(bowl, low).line(bowl, tall)] + B,
        'e': small_e(pen),
        'f': [stroke(66, low).line(66, tall - 120).steep(180, tall).line(208, tall), stroke(0, top, .92).line(190, top)],
        'g': [oval(0, low + 12 * heavy, bowl, round_top, 1 - .08 * heavy),
              stroke(bowl, top).line(bowl, deep + 120).steep(bowl / 2, tail)
              .curve(bowl * .33, tail, bowl * .2, deep, 30, deep + 30)],
        'h': [stem, arch(pen, 0, 300)],
        'ı': I,
        'i': I + [dot(0, pen.dot_height + 4)],
        'ȷ': J,
        'j': J + [dot(85, pen.dot_height + 4)],
        'k': [stem, stroke(272, top, lean).line(25, low + 135), stroke(118, low + 215, lean).line(292, low)],
        'l': L,
        'm': I + [arch(pen, 0, 268 + 8 * heavy), arch(pen, 268 + 8 * heavy, 268 + 8 * heavy)],
        'n': I + [arch(pen, 0, 300)],
        'o': O,
        'p': [stroke(0, top).line(0, deep)] + B,
        'q': [stroke(bowl, top).line(bowl, deep)] + B,
        'r': I + [stroke(0, top - 150).curve(6, top - 40, 70, top, 150, top).line(182, top)],
        's': [spine(pen, 272, top, .93 - .07 * heavy, 1.12)],
        't': [stroke(66, top + 120).line(66, low + 110).steep(168, low).line(196, low), stroke(0, top, .92).line(194, top)],
        'u': [stroke(0, top).line(0, low + 150).steep(142, round_low)
              .curve(215, round_low, 292, low + 45, 300, low + 150), stroke(300, top).line(300, low)],
        'v': [stroke(0, top, lean).line(172, low).line(344, top)],
        'w': [stroke(0, top, lean).line(130, low).line(274, top - 60).line(418, low).line(548, top)],
        'x': [stroke(0, top, lean).line(310, low), stroke(310, top, lean).line(0, low)],
        'y': [stroke(0, top, lean).line(174, low + 20),
              stroke(348, top, lean).line(174, low + 4).curve(128, deep + 70, 100, deep, 15, deep)],
        'z': [stroke(5, top, pen.angular).line(270, top).line(0, low).line(280, low)],
        'ß': [stroke(0, low).line(0, tall - 150).steep(145, tall)
              .flat(285, tall - 125).curve(285, pen.mid + 70, 170, pen.mid + 90, 170, pen.mid + 35)
              .curve(170, pen.mid - 30, 318, pen.mid - 30, 318, low + 128).steep(190, round_low).line(160, round_low)],
        'æ': small_a(pen) + moved(small_e(pen), 280 + 14 * heavy),
        'œ': B + moved(small_e(pen), bowl),
        'ø': O + [stroke(12, low - 25, .6).line(bowl, top + 25)],
        'ł': L + [stroke(-85, pen.mid - 65, .76).line(100, pen.mid + 60)],
        'đ': [stroke(bowl, low).line(bowl, tall)] + B + [stroke(bowl - 150, tall - 88, .68).line(bowl + 92, tall - 88)],
        'ħ': [stem, arch(pen, 0, 300), stroke(-85, tall - 88, .68).line(160, tall - 88)],
        'þ': [stroke(0, tall).line(0, deep)] + B,
        'ð': B + [stroke(60, tall).curve(200, tall - 60, bowl, mid + 170, bowl, mid),
                  stroke(90, tall - 165, .62).line(bowl - 25, tall - 20)],
    }
    return letters


def arch(pen, x, width):
    top = pen.small
    return (stroke(x, top - 150).curve(x + 6, top - 45, x + .25 * width, top + pen.over, x + .54 * width, top + pen.over)
            .flat(x + width, top - 150).line(x + width, pen.low))


def small_a(pen):
    low, top = pen.low - pen.over, pen.small + pen.over
    belly = pen.low + .55 * (pen.small - pen.low)
    width = 280 + 14 * pen.heavy
    thin = .92 - .06 * pen.heavy
    flush = width + pen.width * (1 - thin) / 2  # the thinner arch ends flush with the outside of the stem
    return [
        stroke(22, top - 66, thin).curve(52, top - 16, 95, top, 145, top).flat(flush, top - 140).line(flush, pen.low + 40),
        stroke(width, top - 190).line(width, pen.low),
        stroke(width, belly, thin - .08).line(125, belly).flat(0, (belly + low) / 2).steep(118, low)
        .curve(195, low, 250, low + 40, width, low + 90),
    ]


def small_e(pen):
    low, top = pen.low - pen.over, pen.small + pen.over
    bar = (pen.low + pen.small) / 2 + 4
    width = pen.bowl + 2
    thin = 1 - .1 * pen.heavy
    return [
        stroke(20, bar, thin - .12).line(width, bar),
        stroke(width, bar + .06 * pen.height, thin).steep(width / 2, top).flat(0, (low + top) / 2)
        .steep(width / 2 + 6, low).curve(width * .72, low, width * .86, low + 16, width - 18, low + 54),
    ]
