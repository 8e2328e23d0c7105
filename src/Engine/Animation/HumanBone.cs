/*
 * Gives bones fixed numbers and finds their joints through a table of joint names. A lookup goes
 * from the bone to its name, then from the name to the skeleton's index; callers take a negative
 * index to mean that the bone is missing.
 */
using Farshot.Engine.Models;

namespace Farshot.Engine.Animation;

/// <summary>The standard bones of a humanoid, independent of the joint names of a skeleton. Authored maps refer to them by number.</summary>
public enum HumanBone
{
    /// <summary>
    /// A member without a number counts on from the one before, so Chest is 8 and RightToes 20. One
    /// inserted within a run shifts those behind it, and may silently share the next explicit
    /// number.
    /// </summary>
    Hips,
    LeftUpperLeg, RightUpperLeg,
    LeftLowerLeg, RightLowerLeg,
    LeftFoot, RightFoot,
    Spine = 7, Chest, Neck, Head,
    LeftShoulder, RightShoulder,
    LeftUpperArm, RightUpperArm,
    LeftLowerArm, RightLowerArm,
    LeftHand, RightHand,
    LeftToes, RightToes,
    LeftEye = 21, RightEye, Jaw,
    LeftThumbProximal = 24, LeftThumbIntermediate, LeftThumbDistal,
    LeftIndexProximal, LeftIndexIntermediate, LeftIndexDistal,
    LeftMiddleProximal, LeftMiddleIntermediate, LeftMiddleDistal,
    LeftRingProximal, LeftRingIntermediate, LeftRingDistal,
    LeftLittleProximal, LeftLittleIntermediate, LeftLittleDistal,
    /// <summary>
    /// Each right finger joint is its left counterpart plus 15: thumbs begin at 24 and 39, little
    /// fingers at 36 and 51.
    /// </summary>
    RightThumbProximal = 39, RightThumbIntermediate, RightThumbDistal,
    RightIndexProximal, RightIndexIntermediate, RightIndexDistal,
    RightMiddleProximal, RightMiddleIntermediate, RightMiddleDistal,
    RightRingProximal, RightRingIntermediate, RightRingDistal,
    RightLittleProximal, RightLittleIntermediate, RightLittleDistal,
    /// <summary>
    /// Stands last because of its number, though the body has it between Chest and Neck.
    /// </summary>
    UpperChest = 54,
}

public static class HumanBones
{
    /// <summary>
    /// Bones without an entry, such as Jaw and the ring and little fingers, give -1 whatever joints
    /// the skeleton has.
    /// </summary>
    private static readonly Dictionary<HumanBone, string> Joints = new()
    {
        [HumanBone.Hips] = "hips",
        [HumanBone.Spine] = "spine",
        [HumanBone.Chest] = "chest",
        [HumanBone.UpperChest] = "upper_chest",
        [HumanBone.Neck] = "neck",
        [HumanBone.Head] = "head",
        [HumanBone.LeftEye] = "eye.L",
        [HumanBone.RightEye] = "eye.R",
        [HumanBone.LeftShoulder] = "shoulder.L",
        [HumanBone.RightShoulder] = "shoulder.R",
        [HumanBone.LeftUpperArm] = "upper_arm.L",
        [HumanBone.RightUpperArm] = "upper_arm.R",
        [HumanBone.LeftLowerArm] = "lower_arm.L",
        [HumanBone.RightLowerArm] = "lower_arm.R",
        [HumanBone.LeftHand] = "hand.L",
        [HumanBone.RightHand] = "hand.R",
        [HumanBone.LeftThumbProximal] = "thumb.L",
        [HumanBone.RightThumbProximal] = "thumb.R",
        [HumanBone.LeftIndexProximal] = "index.L",
        [HumanBone.RightIndexProximal] = "index.R",
        [HumanBone.LeftIndexIntermediate] = "index2.L",
        [HumanBone.RightIndexIntermediate] = "index2.R",
        [HumanBone.LeftMiddleProximal] = "fingers.L", // the three outer fingers move as one
        [HumanBone.RightMiddleProximal] = "fingers.R",
        [HumanBone.LeftMiddleIntermediate] = "fingers2.L",
        [HumanBone.RightMiddleIntermediate] = "fingers2.R",
        [HumanBone.LeftUpperLeg] = "upper_leg.L",
        [HumanBone.RightUpperLeg] = "upper_leg.R",
        [HumanBone.LeftLowerLeg] = "lower_leg.L",
        [HumanBone.RightLowerLeg] = "lower_leg.R",
        [HumanBone.LeftFoot] = "foot.L",
        [HumanBone.RightFoot] = "foot.R",
        [HumanBone.LeftToes] = "toes.L",
        [HumanBone.RightToes] = "toes.R",
    };

    /// <summary>
    /// The inner call passes a string and so reaches the skeleton's own search by name, not this
    /// method again. LeftHand, for instance, is searched as hand.L.
    /// </summary>
    extension(Skeleton skeleton)
    {
        /// <summary>The joint of a bone, or -1 if the skeleton has none.</summary>
        public int Find(HumanBone bone) => Joints.TryGetValue(bone, out var joint) ? skeleton.Find(joint) : -1;
    }
}
