"""Uniforms: the suit in its colours, hands, and trimmings that make each one known at a distance and from behind."""
import math

from mathutils import Vector

from body import LEGWARD, belt, cuff, hand, skirt, suit
from kit import Surface, both, hoop, join, tube
from skeleton import on_arm


def ranger():
    """Tunic, scarf, bracers and a quiver."""
    body = suit(
        ("cloth2", "cloth2", "cloth", "cloth", "cloth", "cloth"), ("cloth",) * 3 + ("fur",) * 2 + ("leather",) * 2,
        ("cloth2",) * 4 + ("boot",) * 3)
    on = Surface(body)
    parts = [
        body, *both(hand("leather2", "skin")), skirt(.80, .575, .060, "cloth", "trim"), belt(.800, .032, "leather"),
        on.pad(0, .800, .042, .036, .020, "gold", "hips", .012), *both(bracer(), boot_cuff())]
    parts += scarf(on)
    for back in (False, True):
        parts.append(on.line(
            [(-.150, 1.13), (-.105, 1.06), (-.03, .97), (.05, .89), (.125, .82)], (.026, .012), "leather2",
            ["upper_chest", "upper_chest", "chest", "spine", "hips"], .006, 4, back))
    return join("uniform_ranger", parts + quiver())


def bracer():
    return tube(
        [on_arm(at) for at in (.262, .270, .30, .39, .408)], [.078, .094, .088, .070, .058],
        ["leather2", "leather2", "leather", "leather", "leather2"], "lower_arm.L", 8)


def boot_cuff(slot="leather"):
    return cuff((.122, .010, .315), LEGWARD, .106, .034, slot, "lower_leg.L", up=(0, 1, 0), taper=.92)


def scarf(on, slot="trim"):
    """Two coils around the neck and two ends on the chest."""
    return [
        hoop((0, .004, 1.150), .128, .112, (.052, .044), slot, "upper_chest", rotation=(.16, 0, 0), dip=.03),
        hoop((0, 0, 1.195), .098, .090, (.046, .040), slot, {"upper_chest": .6, "neck": .4}, rotation=(-.05, .08, 0)),
        on.line([(.055, 1.12), (.085, 1.04), (.105, .965)], [(.030, .014), (.048, .016), (.050, .012)], slot, "chest",
                .016, 4, subdivisions=2),
        on.line([(.035, 1.12), (.035, 1.06), (.030, 1.0)], [(.030, .014), (.044, .016), (.044, .012)], slot, "chest",
                .020, 4, subdivisions=2)]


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
                [end + along * at for at in (.10, .12, .19, .20)], [(.006, .01), (.024, .006), (.024, .006), (.01, .004)],
                "trim", "upper_chest", 4, 0, up))
    return parts
