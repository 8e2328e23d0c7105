"""What faces do. An expression is a handful of numbers; the joints of the face turn them into a look on every head."""
import math

from mathutils import Matrix, Vector

# Eyelids and mouths are modelled in the shape that shows most of them: lids shut, lower lids raised, mouths open. The
# measures of that shape, from which every expression moves them:
LID_WAY = .150      # up to where the whole eye is free
CHEEK_WAY = .060    # the lower lid, down to where it disappears
MOUTH = .088        # height of the closed mouth above the underside of the head
LIP_TOP, LIP_LOW = .014, -.034  # the middles of the lips of the open mouth, from there
TEETH = .018        # how far the teeth hang from the upper lip

# Ways along the skin, as seen from its front.
UP_THE_CHIN = Vector((0, -.42, 1))
OUT_ON_THE_CHEEK = Vector((1, .30, 0))


def face(lids=.86, cheeks=0, brows=0, frown=0, corners=0, wide=0, bow=-.008, top=0, low=0, teeth=0, glance=(0, 0)):
    """Lids: 0 shut, 1 wide open. Cheeks: the lower lids, raised from 0 to 1. Brows: raised by metres; frown: their
    inner ends lowered, in degrees. The mouth: corners are raised, and drawn out by wide; bow is the middle of the closed line
    against them; the lips open by top and low, and teeth fill that part of the gap."""
    return lids, cheeks, brows, frown, corners, wide, bow, top, low, teeth, *glance


CALM = face()
AIMING = face(lids=.68, cheeks=.42, brows=-.014, frown=13, corners=-.003, wide=-.008, bow=-.001)
PAIN = face(lids=.47, cheeks=1.28, brows=-.028, frown=23, corners=-.014, wide=.020, bow=0, top=.014, low=.022, teeth=1)
JOY = face(
    lids=.90, cheeks=.45, brows=.018, frown=-5, corners=.018, wide=.020, bow=-.006, top=.003, low=.040, teeth=.34)
DISMAY = face(lids=.76, brows=.012, frown=-24, corners=-.016, wide=.002, bow=.007, low=.007, glance=(0, -.007))
SURPRISE = face(lids=1.08, brows=.034, frown=-7, corners=-.002, wide=-.018, bow=-.002, top=.012, low=.034)

SMILE = face(cheeks=.16, brows=.006, corners=.010, wide=.006)
HOPE = face(lids=.96, brows=.018, frown=-9, wide=-.010, low=.008)
LAUGHTER = face(
    lids=.58, cheeks=1.45, brows=.022, frown=-6, corners=.020, wide=.022, bow=-.006, top=.004, low=.046, teeth=.32)
DAZE = face(lids=.50, brows=.014, frown=-14, corners=-.004, wide=-.012, low=.013)

# What a fighter can also be told to feel, whatever he does meanwhile.
FEELINGS = {
    "calm": CALM, "smile": SMILE, "aiming": AIMING, "pain": PAIN, "joy": JOY, "laughter": LAUGHTER, "dismay": DISMAY,
    "hope": HOPE, "surprise": SURPRISE}


def joints(expression, shut):
    """Where the joints of a face go, in the space of the head: {joint: (moved by, turned by)}."""
    lids, cheeks, brows, frown, corners, wide, bow, top, low, teeth, aside, up = expression
    lids, cheeks = lids + (.24 - lids) * shut, cheeks + (.76 - cheeks) * shut  # they meet below the middle
    middle = bow + corners * .35  # a smile takes the whole line along
    moves = {
        "lip_top": UP_THE_CHIN * (middle + top - LIP_TOP),
        "lip_low": UP_THE_CHIN * (middle - low - LIP_LOW),
        "teeth": UP_THE_CHIN * (middle + top - (top + low) * teeth - (LIP_TOP - TEETH)),
    }
    turns = {}
    for side, sign in ((".L", 1), (".R", -1)):
        out = Vector((OUT_ON_THE_CHEEK.x * sign, OUT_ON_THE_CHEEK.y, 0))
        moves["lid" + side] = Vector((0, 0, LID_WAY * lids))
        sunk = .05 * max(0, 1 - cheeks) ** 3  # into the skin, where nobody sees it
        moves["cheek" + side] = Vector((0, sunk, -CHEEK_WAY * (1 - cheeks)))
        moves["eye" + side] = Vector((aside, 0, up))
        moves["brow" + side] = Vector((-.25 * max(0, -brows) * sign, 0, brows))
        moves["mouth" + side] = UP_THE_CHIN * corners + out * wide
        turns["brow" + side] = Matrix.Rotation(math.radians(-frown * sign), 3, "Y")
    return {joint: (move, turns.get(joint, Matrix.Identity(3))) for joint, move in moves.items()}
