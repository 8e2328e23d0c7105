"""Greek. Half of its capitals are Latin ones."""

from pen import mirrored, oval, stroke

SAME = dict(zip('ΑΒΕΖΗΙΚΜΝΟΡΤΥΧ' 'νο', 'ABEZHIKMNOPTYX' 'vo'))


def capitals(pen):
    low, top, mid = pen.low, pen.top, pen.mid
    round_low, round_top = low - pen.over, top + pen.over
    lean, angle = pen.diagonal, pen.angular
    foot = [stroke(0, low).line(150, low).curve(150, low + 70, 0, mid - 60, 0, mid + 50).steep(235, round_top)]
    return {
        'Γ': [stroke(290, top).line(0, top).line(0, low)],
        'Δ': [stroke(0, low, lean).line(240, top).line(480, low).close()],
        'Θ': [oval(0, round_low, 460, round_top), stroke(135, mid, .9).line(325, mid)],
        'Λ': [stroke(0, low, lean).line(230, top).line(460, low)],
        'Ξ': [stroke(0, top).line(350, top), stroke(35, mid, .92).line(315, mid), stroke(0, low).line(350, low)],
        'Π': [stroke(0, low).line(0, top).line(372, top).line(372, low)],
        'Σ': [stroke(345, top, angle).line(0, top).line(205, mid).line(0, low).line(355, low)],
        'Φ': [oval(0, low + 62, 520, top - 62), stroke(260, low).line(260, top)],
        'Ψ': [stroke(0, top).line(0, mid + 60).steep(245, mid - 115).flat(490, mid + 60).line(490, top),
              stroke(245, low).line(245, top)],
        'Ω': foot + mirrored(foot, 235),
    }


def small_letters(pen, latin):
    low, top, tall, deep, bowl = pen.low, pen.small, pen.tall, pen.deep, pen.bowl
    mid = (low + top) / 2
    round_low, round_top = low - pen.over, top + pen.over
    lean = pen.diagonal
    thin = .95 - .07 * pen.heavy
    ring = oval(0, round_low, bowl, round_top)
    cup = stroke(0, top).line(0, low + 150)
    half_omega = [stroke(70, top, thin).curve(20, top - 60, 0, top - 110, 0, mid - 10).steep(125, round_low)
                  .flat(240, low + 130).line(240, mid + 30)]
    return {
        'α': [ring, stroke(bowl, top).line(bowl, low + 95).steep(bowl + 75, low)],
        'β': [stroke(0, deep).line(0, tall - 150).steep(145, tall).flat(278, tall - 125)
              .steep(150, pen.mid + 55).line(120, pen.mid + 55),
              stroke(150, pen.mid + 55).flat(310, (low + pen.mid + 55) / 2).steep(150, round_low).line(0, low + 30)],
        'γ': [stroke(0, top, lean).line(172, low + 10).line(344, top), stroke(172, low + 30).line(172, deep)],
        'δ': [oval(0, round_low, bowl, top - 20), stroke(265, tall - 10, .95).curve(200, tall + 8, 60, tall + 8, 60, tall - 85)
              .curve(60, top + 20, bowl, top + 10, bowl, mid)],
        'ε': [stroke(272, round_top - 62, thin).curve(240, round_top - 18, 195, round_top, 148, round_top)
              .flat(22, (round_top + mid) / 2 + 4).steep(150, mid + 8).line(190, mid + 8),
              stroke(150, mid + 8, thin).flat(0, (round_low + mid) / 2 + 4).steep(150, round_low)
              .curve(205, round_low, 250, round_low + 20, 284, round_low + 68)],
        'ζ': [stroke(15, tall, thin).line(265, tall).curve(90, top + 20, 0, mid + 60, 0, low + 110)
              .curve(0, low + 10, 90, low, 175, low).curve(290, low, 285, deep + 50, 205, deep + 10)],
        'η': [stroke(0, low).line(0, top), stroke(0, top - 150).curve(6, top - 45, 75, round_top, 162, round_top)
              .flat(300, top - 150).line(300, deep)],
        'θ': [oval(0, round_low, 330, tall + pen.over), stroke(0, (low + tall) / 2, .88).line(330, (low + tall) / 2)],
        'ι': [stroke(0, top).line(0, low + 95).steep(80, low)],
        'κ': [stroke(0, low).line(0, top), stroke(262, top, lean).line(30, mid - 28),
              stroke(110, mid + 30, lean).line(280, low)],
        'λ': [stroke(0, tall).curve(75, tall + 5, 95, tall - 30, 118, tall - 95).line(325, low),
              stroke(172, top - 30, lean).line(0, low)],
        'μ': [stroke(0, top).line(0, deep), stroke(0, low + 150)
              .steep(142, round_low).curve(215, round_low, 292, low + 45, 300, low + 150),
              stroke(300, top).line(300, low)],
        'ξ': [stroke(255, tall, thin).line(60, tall),
              stroke(130, tall, thin).curve(-10, tall - 40, 0, pen.mid + 70, 130, pen.mid + 70).line(210, pen.mid + 70),
              stroke(140, pen.mid + 70, thin).curve(-10, pen.mid + 55, 0, low + 110, 0, low + 110)
              .curve(0, low + 10, 90, low, 175, low).curve(290, low, 285, deep + 50, 205, deep + 10)],
        'π': [stroke(0, top, .95).line(400, top), stroke(80, top).line(80, low),
              stroke(310, top).line(310, low + 95).steep(385, low)],
        'ρ': [stroke(0, mid).line(0, deep), ring],
        'ς': [stroke(284, round_top - 70, thin).curve(250, round_top - 18, 205, round_top, 158, round_top).flat(0, mid + 10)
              .curve(0, low + 20, 90, low, 165, low).curve(290, low, 285, deep + 50, 205, deep + 10)],
        'σ': [ring, stroke(bowl / 2, top, .95).line(bowl + 85, top)],
        'τ': [stroke(0, top, .95).line(300, top), stroke(150, top).line(150, low + 95).steep(230, low)],
        'υ': [cup.steep(150, round_low).flat(305, low + 170).line(305, top)],
        'φ': [oval(0, round_low, 480, round_top), stroke(240, deep).line(240, tall)],
        'χ': [stroke(0, top, lean).line(330, deep), stroke(330, top, lean).line(0, deep)],
        'ψ': [stroke(0, top).line(0, low + 170).steep(225, round_low).flat(450, low + 170).line(450, top),
              stroke(225, deep).line(225, tall - 60)],
        'ω': half_omega + mirrored(half_omega, 240),
    }
