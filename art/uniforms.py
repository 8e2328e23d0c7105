"""Uniforms: the suit in its colours, hands, and trimmings that make each one known at a distance and from behind."""
import math

from mathutils import Vector

from body import LEGWARD, bell, belt, cape, cuff, hand, lap, skirt, suit, torso_size, tufts
from kit import Cage, Surface, ball, both, box, hoop, tube
from skeleton import ARM, PALM, SHOULDER, on_arm

NECK = {"upper_chest": .6, "neck": .4}
SHOULDER_BONES = {"upper_arm.L": .55, "shoulder.L": .45}

# ---------------------------------------------------------------- trimmings that several uniforms share


def bracer(main="leather", edge="leather2"):
    return tube(
        [on_arm(at) for at in (.262, .270, .30, .39, .408)], [.078, .094, .088, .070, .058],
        [edge, edge, main, main, edge], "lower_arm.L", 8)


def boot_cuff(slot="leather", radius=.106):
    return cuff((.122, .010, .315), LEGWARD, radius, .034, slot, "lower_leg.L", up=(0, 1, 0), taper=.92)


def sleeve_ring(at, radius, half, slot):
    bones = "upper_arm.L" if at < .19 else "lower_arm.L" if at > .25 else {"upper_arm.L": .5, "lower_arm.L": .5}
    return cuff(on_arm(at), ARM, radius, half, slot, bones)


def sleeve_stripe(on, slot, side=0.0, width=.016):
    """Along the outside of the arm; side moves it to the front (-) or back (+)."""
    bones = ["upper_arm.L"] * 4 + [{"upper_arm.L": .5, "lower_arm.L": .5}] + ["lower_arm.L"] * 3
    return tube(
        [on.near(on_arm(at) - PALM * .2 + Vector((0, side, 0)), .001) for at in (.03, .07, .12, .175, .21, .245, .31,
            .36)], (width, .008),
        slot, bones, 4, up=(0, 1, 0))


def leg_stripe(on, slot, width=.016):
    """Down the outer seam of the trousers."""
    bones = ["hips", {"upper_leg.L": .8, "hips": .2}, "upper_leg.L", {"upper_leg.L": .7, "lower_leg.L": .3},
             {"upper_leg.L": .2, "lower_leg.L": .8}, "lower_leg.L"]
    return tube(
        [on.near((.25, .004, z), .001) for z in (.70, .60, .51, .43, .36, .28)], (width, .008), slot, bones, 4,
        up=(1, 0, 0))


def scarf(on, slot="trim"):
    """Two coils around the neck and two ends on the chest."""
    return [
        hoop((0, .004, 1.150), .128, .112, (.052, .044), slot, "upper_chest", rotation=(.16, 0, 0), dip=.03),
        hoop((0, 0, 1.195), .098, .090, (.046, .040), slot, NECK, rotation=(-.05, .08, 0)),
        on.line([(.055, 1.12), (.085, 1.04), (.105, .965)], [(.030, .014), (.048, .016), (.050, .012)], slot, "chest",
                .016, 4, subdivisions=2),
        on.line([(.035, 1.12), (.035, 1.06), (.030, 1.0)], [(.030, .014), (.044, .016), (.044, .012)], slot, "chest",
                .020, 4, subdivisions=2)]


def collar(slot, radius=.112, height=.030, thick=.018):
    """A stand-up collar."""
    return hoop((0, .004, 1.180), radius, radius * .92, (thick, height), slot, NECK, rotation=(-.06, 0, 0), dip=.015)


def buckle(on, height=.800, size=.042, slot="gold", stone=None):
    parts = [on.pad(0, height, size, size * .86, .020, slot, "hips", .012)]
    if stone:
        parts.append(on.pad(0, height, size * .5, size * .46, .014, stone, "hips", .028))
    return parts


def buttons(on, places, size, slot="gold"):
    return [on.pad(x, z, size, size, .012, slot, "spine" if z < .93 else "chest", .006) for x, z in places]


def seam(on, slot, low=.84, width=.014, x=0.0):
    """The closed front of a jacket."""
    heights = [1.13, 1.05, .97, .90, low]
    return on.line([(x, z) for z in heights], (width, .010), slot, ["upper_chest", "chest", "chest", "spine", "spine"],
                   .004, 4)


def star(centre, size, slot, bones, facing=(0, -1, 0), thick=.016):
    """A soft star of five points."""
    direction = Vector(facing).normalized()
    side = direction.cross(Vector((0, 0, 1))).normalized()
    up = side.cross(direction)
    parts = [ball(centre, size * .42, slot, bones, subdivisions=2)]
    for i in range(5):
        angle = math.pi / 2 + 2 * math.pi * i / 5
        out = side * math.cos(angle) + up * math.sin(angle)
        parts.append(tube(
            [Vector(centre) + out * size * .1, Vector(centre) + out * size],
            [(size * .42, thick), (size * .05, thick * .4)], slot, bones, 4, 0, up=out.cross(direction)))
    return parts


# ---------------------------------------------------------------- the uniforms

def ranger():
    """Tunic, scarf, bracers and a quiver."""
    body = suit(
        ("cloth2", "cloth2", "cloth", "cloth", "cloth", "cloth"), ("cloth",) * 3 + ("fur",) * 2 + ("leather",) * 2,
        ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("leather2", "skin")), skirt(.80, .575, .060, "cloth", "trim"), belt(.800, .032, "leather"),
        *buckle(on), *both(bracer(), boot_cuff()), *scarf(on)]
    for back in (False, True):
        parts.append(on.line(
            [(-.150, 1.13), (-.105, 1.06), (-.03, .97), (.05, .89), (.125, .82)], (.026, .012), "leather2",
            ["upper_chest", "upper_chest", "chest", "spine", "hips"], .006, 4, back))
    return parts + quiver()


def quiver():
    low, high = Vector((.10, .20, .86)), Vector((-.10, .235, 1.22))
    along = (high - low).normalized()
    parts = [tube(
        [low + along * at for at in (0, .03, .30, .33, .345, .30)], [.050, .062, .070, .076, .064, .05],
        ["leather", "leather", "leather", "gold", "ink", "ink"], "upper_chest", 8)]
    for i, (x, y) in enumerate(((.02, .02), (-.025, .01), (0, -.03))):
        end = low + along * .30 + Vector((x, y, x))
        parts.append(tube([end, end + along * .15], .007, "leather2", "upper_chest", 4, 0))
        for up in ((1, i, 0), (i, -1, 0)):
            parts.append(tube(
                [end + along * at for at in (.10, .12, .19, .20)],
                [(.006, .01), (.024, .006), (.024, .006), (.01, .004)], "trim", "upper_chest", 4, 0, up))
    return parts


def guardian():
    """Breastplate, shoulder pads, fur and a skirt of leather straps."""
    body = suit(
        ("leather2", "leather2", "cloth", "cloth", "cloth", "cloth"), ("cloth",) * 5 + ("leather",) * 2,
        ("leather2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("leather2", "skin")), *straps(9, .80, .545, .050), belt(.815, .046, "leather2"),
        *buckle(on, .815, .056, stone="trim"), on.pad(0, .985, .050, .050, .022, "gold", "chest", .010, subdivisions=3),
        on.pad(0, .985, .026, .026, .016, "trim", "chest", .026)]
    for sign in (1, -1):
        for back in (False, True):
            parts.append(on.line(
                [(-.135 * sign, 1.12), (-.09 * sign, 1.05), (0, .985), (.08 * sign, .91), (.125 * sign, .85)],
                (.024, .012), "leather2", ["upper_chest", "upper_chest", "chest", "spine", "spine"], .005, 4, back))
    outward = (.62, 0, -.78)
    parts += both(
        bell(SHOULDER + Vector((.030, 0, .030)), outward, .112, .105, "metal", "gold", SHOULDER_BONES),
        bracer("metal", "gold"),
        bell(SHOULDER + Vector((.062, 0, -.012)), outward, .104, .085, "metal", "gold", SHOULDER_BONES))
    parts += both(*tufts(
        8, lambda a: Vector((.122 + math.cos(a) * .078, .010 + math.sin(a) * .080, .315)), .046, "fur", "lower_leg.L",
        3))
    parts += tufts(
        13, lambda a: Vector((math.cos(a) * .135, .004 + math.sin(a) * .112, 1.165 + .030 * math.sin(a))), .058, "fur",
        {"upper_chest": .9, "neck": .1})
    return parts


def straps(count, top, bottom, flare):
    """Hanging strips around the hips."""
    parts, width = [], .158 * 3.6 / count
    for i in range(count):
        angle = 2 * math.pi * (i + .5) / count
        out = Vector((math.cos(angle) * 1.08, math.sin(angle) * .88, 0))
        leg, share = "upper_leg.L" if out.x > 0 else "upper_leg.R", .5 * min(1, abs(out.x) * 2)
        places = ((.140, top), (.158 + flare * .5, (top + bottom) / 2), (.160 + flare, bottom + .02),
                  (.160 + flare, bottom))
        parts.append(tube(
            [out * r + Vector((0, 0, z)) for r, z in places],
            [(width, .018), (width * 1.12, .020), (width * 1.16, .022), (width * .8, .018)],
            ["leather", "leather", "leather", "gold"], [{"hips": 1 - share * k, leg: share * k} for k in (0, .5, 1, 1)],
            4, up=out))
    return parts


def athlete():
    """A track suit with stripes, a number on the back and running shoes."""
    body = suit(
        ("cloth2", "cloth2", "cloth2", "cloth", "cloth", "cloth"), ("cloth",) * 6 + ("trim",),
        ("cloth2",) * 5 + ("trim", "boot"))
    on = Surface(body)
    parts = [
        body, *both(hand("skin")), belt(.795, .030, "cloth", .014), seam(on, "trim"), collar("cloth"),
        *both(sleeve_stripe(on, "trim", -.022), sleeve_stripe(on, "trim", .022), leg_stripe(on, "trim"),
              sleeve_ring(.405, .066, .022, "trim")),
        on.pad(.085, 1.04, .030, .030, .010, "trim", "chest", .004)]
    # A big one on a white field: known from the other side of a valley. Seen from behind, x runs to the left.
    parts.append(on.pad(0, 1.0, .100, .092, .014, "fur", "chest", .002, back=True, subdivisions=3))
    parts.append(on.line([(.028, 1.035), (-.004, 1.058), (-.004, .945)], (.018, .010), "cloth2", "chest", .020, 4,
                         back=True))
    parts += both(*shoe())
    return parts


def shoe():
    """A white sole, a heel tab and laces."""
    return [
        hoop((.128, -.074, .026), .088, .176, (.020, .020), "fur", "foot.L", 12),
        box((.128, .090, .115), (.026, .012, .034), "trim", "foot.L"),
        *[tube([(.094, y, z), (.162, y, z)], .009, "fur", "foot.L", 4) for y, z in ((-.105, .130), (-.140, .118))]]


def rescuer():
    """A bright jacket with reflecting bands, a whistle, and a life ring on the back."""
    body = suit(
        ("cloth2", "cloth2", "cloth", "cloth", "cloth", "cloth"), ("cloth",) * 5 + ("skin",) * 2,
        ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("skin")), skirt(.80, .665, .030, "cloth", "fur"), belt(.930, .022, "fur", .010, "spine"),
        seam(on, "fur", .80),
        collar("fur", .120, .036, .022),
        *both(sleeve_ring(.265, .092, .026, "fur"), sleeve_ring(.14, .090, .012, "fur"), boot_cuff("cloth")),
        on.line([(-.075, 1.13), (-.045, 1.06), (0, 1.00)], .006, "ink", "chest", .008, 4),
        on.line([(.075, 1.13), (.045, 1.06), (0, 1.00)], .006, "ink", "chest", .008, 4),
        on.pad(0, .985, .028, .022, .020, "gold", "chest", .010)]
    centre, tilt = (0, .182, .985), (math.pi / 2 - .10, 0, 0)
    parts.append(hoop(centre, .150, .150, (.046, .040), "trim", "chest", 16, 6, tilt))
    for i in range(4):
        angle = math.pi / 4 + i * math.pi / 2
        place = Vector(centre) + Vector((math.cos(angle) * .150, -math.sin(angle) * .015, math.sin(angle) * .150))
        parts.append(cuff(place, (-math.sin(angle), 0, math.cos(angle)), .054, .034, "fur", "chest", up=(0, 1, 0)))
    return parts


def host():
    """A long dress or coat with an apron, puffed sleeves and a great bow behind."""
    body = suit(
        ("cloth", "cloth", "cloth", "cloth", "cloth", "cloth"), ("cloth",) * 5 + ("fur",) * 2,
        ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("skin")), skirt(.82, .40, .130, "cloth", "trim"), belt(.825, .034, "fur"),
        collar("fur", .118, .026, .026), *buttons(on, ((0, 1.06), (0, 1.00), (0, .94), (0, .88)), .014),
        *both(ball(SHOULDER + Vector((.035, 0, .002)), (.112, .112, .100), "cloth", SHOULDER_BONES, (0, .7, 0), 3),
              sleeve_ring(.105, .094, .014, "fur"), sleeve_ring(.325, .088, .030, "fur"))]
    parts += [bib(), lap(.82, .46, .118, "fur", "trim")]
    for sign in (1, -1):  # the bow
        parts.append(tube(
            [(0, .155, .845), (.075 * sign, .185, .885), (.150 * sign, .190, .880), (.165 * sign, .185, .845),
             (.140 * sign, .180, .805),
             (.070 * sign, .180, .815), (0, .155, .840)], (.030, .022), "fur", "hips", 6, up=(0, 1, 0)))
        parts.append(tube(
            [(.01 * sign, .165, .83), (.045 * sign, .215, .72), (.075 * sign, .265, .60)],
            [(.022, .010), (.036, .012), (.046, .012)], "fur",
            ["hips", "hips", {"hips": .8, "upper_leg.L" if sign > 0 else "upper_leg.R": .2}], 4, up=(0, 1, 0)))
    parts.append(ball((0, .178, .842), (.032, .026, .032), "trim", "hips"))
    return parts


def bib():
    """The upper half of an apron."""
    return tube(
        [(0, -.150, 1.065), (0, -.158, 1.00), (0, -.150, .90), (0, -.146, .83)],
        [(.088, .016), (.124, .018), (.116, .018), (.130, .018)], "fur", ["chest", "chest", "spine", "hips"], 4,
        up=(0, 1, 0), power=4)


def cook():
    """A double-breasted white jacket with rolled sleeves, a neckerchief and an apron tied behind."""
    body = suit(
        ("cloth",) * 6, ("cloth",) * 5 + ("skin",) * 2, ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("skin")), skirt(.80, .645, .036, "cloth"), belt(.815, .026, "trim"), *scarf(on),
        *buttons(on, [(x, z) for z in (1.02, .955, .89) for x in (.070, -.070)], .015, "trim"),
        *both(sleeve_ring(.265, .092, .028, "cloth"), sleeve_ring(.300, .076, .010, "trim"))]
    parts.append(lap(.815, .53, .060, "fur", "trim", 70))
    for sign in (1, -1):
        parts.append(tube(
            [(0, .150, .815), (.06 * sign, .180, .845), (.105 * sign, .180, .815), (.05 * sign, .170, .795),
             (0, .150, .812)], (.018, .014), "trim",
            "hips", 6, up=(0, 1, 0)))
        parts.append(tube([(.01 * sign, .160, .81), (.03 * sign, .195, .72), (.05 * sign, .205, .64)],
                          [(.014, .008), (.020, .008), (.024, .008)], "trim", "hips", 4, up=(0, 1, 0)))
    # A wooden spoon in the belt: every cook has a second weapon.
    parts += [tube([(-.155, .04, .60), (-.172, .05, .93)], .010, "leather", "hips", 6),
              ball((-.174, .05, .965), (.020, .032, .044), "leather", "hips")]
    return parts


def traveller():
    """A long winter coat, thick fur on every edge, mittens and warm boots."""
    body = suit(("cloth",) * 6, ("cloth",) * 7, ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("trim")), skirt(.82, .47, .085, "cloth"), belt(.825, .042, "leather"), *buckle(on, .825, .056),
        *buttons(on, ((0, 1.04), (0, .96), (0, .89)), .022), *both(sleeve_ring(.38, .082, .026, "fur"))]
    parts += both(boot_cuff("leather"))
    parts += tufts(
        14, lambda a: Vector((math.cos(a) * .140, .004 + math.sin(a) * .118, 1.160 + .030 * math.sin(a))), .062, "fur",
        {"upper_chest": .9, "neck": .1})
    for i in range(20):
        angle = 2 * math.pi * (i + .5) / 20
        out = Vector((math.cos(angle) * .228, math.sin(angle) * .208, .478))
        side = max(0, min(1, .5 + out.x * 5))
        parts.append(ball(
            out, (.056, .056, .046), "fur", {"hips": .4, "upper_leg.L": .6 * side, "upper_leg.R": .6 * (1 - side)},
            (i, i, 0)))
    return parts


def rocker():
    """An open leather jacket with studs, a lightning bolt behind, and two belts."""
    body = suit(
        ("cloth2", "cloth2", "fur", "fur", "leather", "leather"), ("leather",) * 7, ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [body, *both(hand("leather2", "skin")), belt(.800, .026, "leather2"), belt(.752, .020, "leather2", .020),
             *buckle(on, .800, .040, "metal")]
    # The jacket: a shell around the back and sides, open in front.
    parts.append(jacket("leather"))
    for sign in (1, -1):
        parts.append(on.line(
            [(.052 * sign, 1.135), (.075 * sign, 1.06), (.070 * sign, .975)],
            [(.030, .012), (.046, .014), (.012, .010)], "trim", ["upper_chest", "chest", "chest"], .022, 4))
        parts += [on.pad(x * sign, z, .011, .011, .012, "metal", "chest", .030, subdivisions=1) for x, z in (
            (.125, 1.07), (.128, 1.02), (.128, .97), (.124, .92))]
    bolt = ((.030, 1.085), (-.040, 1.005), (.018, .998), (-.030, .900))
    parts.append(on.line(bolt, [(.010, .010), (.030, .010), (.030, .010), (.004, .008)], "trim", "chest", .032, 4,
                         back=True, subdivisions=0))
    parts += both(
        *[tube([on_arm(at) - PALM * .055, on_arm(at) - PALM * .118], [.020, .002], "metal", SHOULDER_BONES, 6,
               0) for at in (.02, .06, .10)],
        sleeve_ring(.36, .084, .022, "trim"), boot_cuff("leather2", .100),
        *[ball(Vector((.122 + math.cos(a) * .102, .010 + math.sin(a) * .104, .315)), .012, "metal", "lower_leg.L",
               subdivisions=1)
          for a in (3.6, 4.3, 5.0, 5.7)])
    parts.append(hoop((0, .006, 1.165), .128, .116, (.030, .034), "leather", "upper_chest", rotation=(.22, 0, 0),
                      dip=-.02))
    return parts


def jacket(slot):
    """A loose layer over the torso that leaves the middle of the front free."""
    cage, rings, angles = Cage(), [], [math.radians(a) for a in range(-55, 236, 29)]
    for height, out, bones in (
            (1.13, .014, "upper_chest"), (1.05, .020, "upper_chest"), (.96, .022, "chest"), (.87, .028, "spine"),
            (.835, .030, "spine"), (.828, .018, "spine")):
        width, front, back = torso_size(height, out)
        def points(scale):
            return [(width * math.cos(a) * scale, (back if math.sin(a) > 0 else front) * math.sin(a) * scale,
                     height) for a in angles]
        rings.append(cage.ring(points(1) + points(.90)[::-1], bones))
    cage.cap(rings[0], slot)
    for a, b in zip(rings, rings[1:]):
        cage.bridge(a, b, slot)
    cage.cap(rings[-1], slot)
    return cage.build(1)


def scholar():
    """A blazer with gold piping, epaulettes, a short cape and the star of the academy."""
    body = suit(
        ("cloth2", "cloth2", "cloth", "cloth", "cloth", "cloth"), ("cloth",) * 7, ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("fur")), skirt(.81, .63, .045, "cloth", "gold"), belt(.815, .028, "leather"),
        *buckle(on, .815, .038),
        collar("gold", .114, .030, .016), cape(1.165, .60, .150, .265, "cloth2", "trim", .022, .020),
        *buttons(on, [(x, z) for z in (1.045, .975, .905) for x in (.052, -.052)], .016),
        on.line([(.0, 1.13), (.0, 1.04), (.0, .94), (.0, .85)], (.010, .008), "gold",
                ["upper_chest", "chest", "spine", "spine"], .004, 4),
        *both(*epaulette(), sleeve_ring(.385, .076, .030, "trim"), sleeve_ring(.345, .080, .008, "gold"),
              boot_cuff("gold", .098))]
    parts += star((0, .198, .93), .085, "gold", {"upper_chest": .6, "hips": .4}, (0, 1, .12))
    return parts


def epaulette():
    """A board on the shoulder with a fringe."""
    return [
        ball(SHOULDER + Vector((.006, 0, .066)), (.080, .064, .024), "gold", SHOULDER_BONES, (0, .62, 0)),
        *[ball(SHOULDER + Vector((.066 - .012 * abs(y) / .05, y, .012)), (.015, .015, .030), "gold", SHOULDER_BONES,
               (0, .5, 0), 1)
          for y in (-.052, -.026, 0, .026, .052)]]


def nightwing():
    """A dark coat with a high collar and a cape cut like the wings of a bat."""
    body = suit(
        ("cloth2", "cloth2", "cloth", "cloth", "cloth", "cloth"), ("cloth",) * 3 + ("cloth2",) * 2 + ("leather",) * 2,
        ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("leather2")), skirt(.81, .56, .060, "cloth", "trim", slit=.05), belt(.815, .036, "leather"),
        *buckle(on, .815, .050, stone="trim"), cape(1.17, .44, .175, .330, "cloth2", "trim", .026, .020, .16),
        seam(on, "gold", .85, .008), *both(bracer("leather", "gold"), boot_cuff("trim", .100))]
    for sign in (1, -1):
        parts.append(tube(  # the collar stands up beside the cheeks
            [(.060 * sign, -.100, 1.130), (.128 * sign, -.055, 1.165), (.165 * sign, .030, 1.205),
             (.150 * sign, .110, 1.235), (.02 * sign, .155, 1.215)],
            [(.012, .020), (.016, .044), (.016, .070), (.016, .078), (.016, .066)], "trim",
            {"upper_chest": .9, "neck": .1}, 6, up=(0, 0, 1)))
    parts += both(tube(
        [SHOULDER, (.235, .02, 1.185), (.285, .05, 1.27)], [.070, .042, .004], ["leather", "leather", "gold"],
        SHOULDER_BONES))
    parts.append(on.pad(0, 1.055, .036, .042, .022, "gold", "chest", .012, subdivisions=3))
    parts.append(on.pad(0, 1.055, .020, .026, .016, "trim", "chest", .028))
    return parts


def sunkeeper():
    """Flame-cut skirts, golden shoulders, and a sun that rises behind them."""
    body = suit(
        ("cloth2", "cloth2", "cloth", "cloth", "cloth", "cloth"), ("cloth",) * 3 + ("fur",) * 2 + ("leather",) * 2,
        ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("leather2", "skin")), belt(.815, .046, "leather"), *buckle(on, .815, .058, stone="trim"),
        *tongues(12, .80, .56, .060, "cloth2"), *tongues(12, .81, .63, .075, "gold", .5), collar("gold", .120, .038, .022),
        on.pad(0, 1.00, .066, .066, .024, "gold", "chest", .010, subdivisions=3), on.pad(0, 1.00, .036, .036, .018, "trim", "chest", .030)]
    for i in range(8):  # the medal shines
        angle = math.pi / 8 + i * math.pi / 4
        places = [(math.cos(angle) * r, 1.00 + math.sin(angle) * r) for r in (.055, .112)]
        parts.append(on.line(places, [(.020, .012), (.003, .006)], "gold", "chest", .010, 4, subdivisions=0))
    outward = (.62, 0, -.78)
    parts += both(
        bell(SHOULDER + Vector((.034, 0, .026)), outward, .116, .100, "gold", "trim", SHOULDER_BONES),
        bracer("gold", "trim"), boot_cuff("gold", .100))
    centre = Vector((0, .195, 1.060))
    lean = (math.pi / 2 - .10, 0, 0)
    parts += [hoop(centre, .150, .150, (.040, .030), "gold", "upper_chest", 20, 6, lean),
              ball(centre, (.118, .030, .118), "trim", "upper_chest", (-.10, 0, 0), 3)]
    for i in range(12):
        angle = i * math.pi / 6
        out = Vector((math.cos(angle), -.10 * math.sin(angle), math.sin(angle)))
        long = .315 if i % 2 else .255
        parts.append(tube(
            [centre + out * .155, centre + out * (.155 + long) / 2, centre + out * long], [(.034, .016), (.026, .013), (.003, .004)],
            "gold" if i % 2 else "metal", "upper_chest", 4, 0, up=(0, 1, 0), flat=True))
    return parts


def tongues(count, top, bottom, flare, slot, turn=0.0):
    """Pointed strips around the hips, like flames that hang."""
    parts = []
    for i in range(count):
        angle = 2 * math.pi * (i + turn) / count
        out = Vector((math.cos(angle) * 1.08, math.sin(angle) * .88, 0))
        leg, share = "upper_leg.L" if out.x > 0 else "upper_leg.R", .5 * min(1, abs(out.x) * 2)
        places = ((.138, top), (.156 + flare * .45, top * .6 + bottom * .4), (.158 + flare * .8, top * .25 + bottom * .75), (.160 + flare, bottom - .05))
        parts.append(tube(
            [out * r + Vector((0, 0, z)) for r, z in places], [(.042, .014), (.060, .018), (.048, .016), (.004, .006)], slot,
            [{"hips": 1 - share * k, leg: share * k} for k in (0, .5, 1, 1)], 4, up=out))
    return parts


def moonwarden():
    """A long robe with wide sleeves, a short cape with stars, and a crescent that stands behind the shoulders."""
    body = suit(
        ("cloth2", "cloth2", "cloth", "cloth", "cloth", "cloth"), ("cloth",) * 5 + ("leather",) * 2,
        ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("fur")), skirt(.82, .42, .105, "cloth", "trim"), lap(.82, .45, .100, "cloth2", "gold", 34), belt(.825, .030, "gold"),
        collar("gold", .118, .032, .020), cape(1.165, .74, .165, .300, "cloth2", "gold", .018, .014, .05),
        seam(on, "gold", .85, .010), on.pad(0, .825, .050, .046, .022, "gold", "hips", .014), on.pad(0, .825, .026, .024, .016, "trim", "hips", .032)]
    parts += both(
        tube([on_arm(at) for at in (.215, .225, .31, .40, .415, .36)], [.080, .092, .108, .140, .134, .070],
             ["cloth2", "cloth", "cloth", "gold", "cloth2", "cloth2"], "lower_arm.L", 8),
        ball(SHOULDER + Vector((.026, 0, .030)), (.098, .098, .078), "cloth2", SHOULDER_BONES, (0, .62, 0), 3),
        sleeve_ring(.085, .100, .014, "gold"), boot_cuff("trim", .100))
    centre = Vector((0, .215, 1.110))  # open above, as a boat
    places = [math.radians(a) for a in (152, 172, 195, 225, 270, 315, 345, 368, 388)]
    parts.append(tube(
        [centre + Vector((math.cos(a) * .255, .020 * math.sin(a), math.sin(a) * .255)) for a in places],
        [(r, r * .5) for r in (.004, .026, .044, .060, .068, .060, .044, .026, .004)], "gold", "upper_chest", 6, up=(0, 1, 0)))
    parts += star(centre + Vector((0, .012, .035)), .092, "trim", "upper_chest", (0, 1, .1), .020)
    for x, z, size in ((-.150, .850, .032), (.165, .900, .026), (.060, .800, .030)):
        parts += star((x, .262 - abs(x) * .25, z), size, "gold", {"upper_chest": .5, "hips": .5}, (0, 1, .12), .008)
    return parts
