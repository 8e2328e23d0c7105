using Farshot.Engine.Animation;
using Farshot.Engine.Physics;

namespace Farshot.Game.Match.Feats.Sensors;

/// <summary>
/// Hit zones by which feats distinguish body parts. Four parts are smaller than a limb: they have zones of their own, which protrude
/// slightly from the limb, so that a shot hits them first. They are registered under bones that are never hit.
/// </summary>
public static class BodyZones
{
    /// <summary>An additional hit zone on a limb.</summary>
    /// <param name="Base">The limb whose damage applies.</param>
    /// <param name="Key">The bone under which the zone is registered.</param>
    public sealed record Zone(HumanBone Base, HumanBone Key, Func<Shape> Shape);

    public static readonly IReadOnlyList<Zone> Extra =
    [
        new(HumanBone.Head, HumanBone.LeftEye, static () => new BoxShape { Size = new(0.26f, 0.11f, 0.12f), Center = new(0, 0.205f, 0.2f) }),
        new(HumanBone.LeftLowerLeg, HumanBone.LeftIndexDistal, Knee),
        new(HumanBone.RightLowerLeg, HumanBone.RightIndexDistal, Knee),
        new(HumanBone.LeftLowerLeg, HumanBone.LeftIndexIntermediate, Foot),
        new(HumanBone.RightLowerLeg, HumanBone.RightIndexIntermediate, Foot),
        new(HumanBone.Chest, HumanBone.LeftIndexProximal, static () => new BoxShape { Size = new(0.13f, 0.13f, 0.1f), Center = new(-0.07f, 0.17f, 0.095f) }),
    ];

    /// <summary>The body part for a hit on a bone's zone.</summary>
    public static readonly IReadOnlyDictionary<HumanBone, DamageBodyPart> Parts = new Dictionary<HumanBone, DamageBodyPart>
    {
        [HumanBone.LeftEye] = DamageBodyPart.Eyes,
        [HumanBone.LeftIndexDistal] = DamageBodyPart.Knees,
        [HumanBone.RightIndexDistal] = DamageBodyPart.Knees,
        [HumanBone.LeftIndexIntermediate] = DamageBodyPart.Feet,
        [HumanBone.RightIndexIntermediate] = DamageBodyPart.Feet,
        [HumanBone.LeftIndexProximal] = DamageBodyPart.Heart,
        [HumanBone.Head] = DamageBodyPart.Head,
        [HumanBone.Chest] = DamageBodyPart.Body,
        [HumanBone.Hips] = DamageBodyPart.Body,
        [HumanBone.LeftUpperArm] = DamageBodyPart.Arms,
        [HumanBone.LeftLowerArm] = DamageBodyPart.Arms,
        [HumanBone.RightUpperArm] = DamageBodyPart.Arms,
        [HumanBone.RightLowerArm] = DamageBodyPart.Arms,
        [HumanBone.LeftUpperLeg] = DamageBodyPart.Legs,
        [HumanBone.LeftLowerLeg] = DamageBodyPart.Legs,
        [HumanBone.RightUpperLeg] = DamageBodyPart.Legs,
        [HumanBone.RightLowerLeg] = DamageBodyPart.Legs,
    };

    private static SphereShape Knee() => new() { Radius = 0.1f, Center = new(0, 0.01f, 0.015f) };

    private static BoxShape Foot() => new() { Size = new(0.15f, 0.11f, 0.28f), Center = new(0, 0.345f, 0.07f) };
}
