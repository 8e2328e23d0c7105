"""Cyrillic. Most small letters are built like their capitals, so one construction draws both, at its own height."""

from pen import mirrored, moved, oval, stroke

# Letters that look like a Latin one share its outline.
SAME = dict(zip('АВЕІЈКМНОРСЅТХ' 'аеіјорсѕух', 'ABEIJKMHOPCSTX' 'aeijopcsyx'))


def capitals(pen, latin):
    low, top, mid = pen.low, pen.top, pen.mid
    u = stroke(420, top, pen.diagonal).line(178, low + 112).curve(140, low + 28, 110, low, 35, low)
    letters = both_cases(pen, top, 1, latin['R'], latin['C'])
    letters |= {
        'б': [stroke(295, top).line(0, top).line(0, low).line(165, low).flat(335, (low + mid + 22) / 2)
              .steep(165, mid + 22).line(20, mid + 22)],
        'у': [stroke(0, top, pen.diagonal).line(222, low + 200), u],
        'ф': [oval(0, low + 62, 520, top - 62), stroke(260, low).line(260, top)],
        'ђ': [stroke(0, top).line(390, top), stroke(120, top).line(120, low),
              stroke(120, mid + 10).line(250, mid + 10).flat(420, mid - 140).line(420, low + 130).steep(270, low)],
        'ћ': [stroke(0, top).line(390, top), stroke(120, top).line(120, low),
              stroke(120, mid + 10).line(250, mid + 10).flat(420, mid - 140).line(420, low)],
    }
    return {letter.upper(): strokes for letter, strokes in letters.items() if letter not in 'вкмнт'}


def small_letters(pen, latin):
    low, top, tall, deep = pen.low, pen.small, pen.tall, pen.deep
    mid = (low + top) / 2
    round_low, round_top = low - pen.over, top + pen.over
    bar = stroke(-85, tall - 88, .68).line(160, tall - 88)
    arch = latin['h']
    letters = both_cases(pen, top, .8, None, latin['c'])
    letters |= {
        'б': [oval(0, round_low, pen.bowl + 10, round_top - 10, 1 - .05 * pen.heavy),
              stroke(0, mid).curve(0, top + 130, 55, tall - 95, 160, tall - 62)
              .curve(215, tall - 45, 260, tall - 40, 290, tall + 8)],
        'ф': [oval(0, round_low, 500, round_top), stroke(250, deep).line(250, tall)],
        'ћ': arch + [bar],
        'ђ': [arch[0], bar, stroke(0, top - 150).curve(6, top - 45, 75, round_top, 162, round_top)
              .flat(300, top - 150).line(300, deep + 130).steep(180, deep)],
    }
    return letters


def both_cases(pen, top, size, latin_r, latin_c):
    """Letters whose capital and small forms differ only in height and width."""
    low, mid = pen.low, (pen.low + top) / 2
    small = size < 1
    thin = 1 - (.07 * pen.heavy + .03) * small  # small letters have less room for ink
    lean = pen.diagonal * thin
    foot = low - 92 - 12 * small
    wide = (372 if size == 1 else 296)
    belly = mid + .05 * (top - low)
    round_low, round_top = low - pen.over, top + pen.over

    def at(x):
        return x * size

    def soft(x):
        """The stem and bowl of a soft sign."""
        return [stroke(x, top, thin).line(x, low).line(x + at(165), low)
                .flat(x + at(335), (low + belly) / 2).steep(x + at(165), belly).line(x, belly)]

    leg = (stroke(0, low, thin).curve(at(70), low, at(98), low + .2 * (top - low), at(104), mid + .1 * (top - low))
           .line(at(112), top))
    el = [leg.line(at(112) + wide * .72, top).line(at(112) + wide * .72, low)]
    el_width = at(112) + wide * .72
    i = [stroke(0, top, pen.angular * thin).line(0, low).line(at(400), top).line(at(400), low)]
    reversed_c = mirrored(latin_c, 194 if size == 1 else 142)
    c_width = 388 if size == 1 else 284
    ring = oval(at(190), round_low, at(190) + (410 if size == 1 else pen.bowl - 6), round_top, thin)
    ya_bowl = mid - .04 * (top - low)
    letters = {
        'в': [stroke(0, low, thin).line(0, top).line(150, top).flat(262, (top + mid + 8) / 2)
              .steep(150, mid + 8).line(30, mid + 8),
              stroke(150, mid + 8, thin).flat(286, (low + mid + 8) / 2).steep(150, low).line(0, low)],
        'г': [stroke(at(290), top, thin).line(0, top).line(0, low)],
        'ґ': [stroke(at(290), top + 108, thin).line(at(290), top).line(0, top).line(0, low)],
        'д': [stroke(0, foot, thin).line(0, low).line(at(455), low).line(at(455), foot),
              stroke(at(75), low, thin).curve(at(115), mid - 60 * size, at(126), mid, at(128), top)
              .line(at(375), top).line(at(375), low)],
        'ж': [stroke(0, top, lean).line(at(205), mid).line(0, low),
              stroke(at(560), top, lean).line(at(355), mid).line(at(560), low),
              stroke(at(280), low, thin).line(at(280), top), stroke(at(205), mid, thin * .95).line(at(355), mid)],
        'з': [stroke(5, round_top - at(78), thin * .97)
              .curve(at(45), round_top - 18, at(95), round_top, at(165), round_top)
              .flat(at(325), (round_top + belly) / 2).steep(at(175), belly).line(at(125), belly),
              stroke(at(175), belly, thin * .97).flat(at(350), (round_low + belly) / 2).steep(at(170), round_low)
              .curve(at(95), round_low, at(40), round_low + at(22), 0, round_low + at(88))],
        'и': i,
        'к': [stroke(0, low).line(0, top), stroke(262, top, lean).line(30, mid - 28),
              stroke(110, mid + 30, lean).line(280, low)],
        'л': el,
        'м': [stroke(0, low, thin * .96).line(0, top).line(at(265), low + 115).line(at(530), top).line(at(530), low)],
        'н': [stroke(0, low, thin).line(0, top), stroke(wide, low, thin).line(wide, top),
              stroke(0, mid, thin * .92).line(wide, mid)],
        'п': [stroke(0, low, thin).line(0, top).line(wide, top).line(wide, low)],
        'т': [stroke(0, top, thin).line(at(385), top), stroke(at(192), top, thin).line(at(192), low)],
        'ц': [stroke(0, top, thin).line(0, low).line(wide + at(95), low).line(wide + at(95), foot),
              stroke(wide, low, thin).line(wide, top)],
        'ч': [stroke(0, top, thin).line(0, mid + at(95)).steep(at(165), mid - at(45)).line(wide * .95, mid - at(45)),
              stroke(wide * .95, low, thin).line(wide * .95, top)],
        'ш': [stroke(0, top, thin * .97).line(0, low).line(at(600), low).line(at(600), top),
              stroke(at(300), low, thin * .97).line(at(300), top)],
        'щ': [stroke(0, top, thin * .97).line(0, low).line(at(690), low).line(at(690), foot),
              stroke(at(600), low, thin * .97).line(at(600), top), stroke(at(300), low, thin * .97).line(at(300), top)],
        'ъ': [stroke(0, top, thin).line(at(150), top)] + soft(at(145)),
        'ы': soft(0) + [stroke(at(500), low, thin).line(at(500), top)],
        'ь': soft(0),
        'э': reversed_c + [stroke(c_width * .36, mid, thin * .92).line(c_width, mid)],
        'є': latin_c + [stroke(0, mid, thin * .92).line(c_width * .66, mid)],
        'ю': [stroke(0, low, thin).line(0, top), stroke(0, mid, thin * .95).line(at(190), mid), ring],
        'я': mirrored(latin_r, 175) if latin_r else
             [stroke(280, low, thin).line(280, top).line(145, top).flat(10, (top + ya_bowl) / 2).steep(145, ya_bowl)
              .line(280, ya_bowl), stroke(135, ya_bowl, lean).line(0, low)],
        'љ': el + moved(soft(0), el_width),
        'њ': [stroke(0, low, thin).line(0, top), stroke(0, mid, thin * .92).line(wide, mid)] + moved(soft(0), wide),
        'џ': [stroke(0, top, thin).line(0, low).line(wide, low).line(wide, top),
              stroke(wide / 2, low, thin).line(wide / 2, foot)],
    }
    return letters
