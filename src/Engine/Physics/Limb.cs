using Farshot.Engine.Animation;
using Jitter2.Dynamics.Constraints;

namespace Farshot.Engine.Physics;

/// <summary>One body of a <see cref="Ragdoll"/>, identified by hits on a fighter.</summary>
public sealed class Limb
{
    internal Limb(Ragdoll ragdoll, LimbPlan plan, int joint, Limb? above, Body body)
    {
        Ragdoll = ragdoll;
        Plan = plan;
        Joint = joint;
        Above = above;
        Body = body;
        body.Limb = this;
    }

    public Ragdoll Ragdoll { get; }
    public HumanBone Bone => Plan.Bone;

    /// <summary>The parent limb; null for the hips.</summary>
    public Limb? Above { get; }

    public Body Body { get; }

    internal LimbPlan Plan { get; }

    /// <summary>Index of its joint in the skeleton.</summary>
    internal int Joint { get; }

    /// <summary>Servo that holds the pose at the moment of the fall, with decreasing force.</summary>
    internal AngularServo? Muscle { get; set; }

    /// <summary>Limbs at most two joints apart overlap in every pose and do not collide.</summary>
    internal bool IsNear(Limb? other) =>
        other is not null && (Above == other || other.Above == this || Above?.Above == other || other.Above?.Above == this || Above is not null
            && Above == other.Above);
}
