using Farshot.Engine.Animation;
using Jitter2.Dynamics.Constraints;

namespace Farshot.Engine.Physics;

/// <summary>One body of a <see cref="Ragdoll"/>: what a hit on a fighter names.</summary>
public sealed class Limb
{
    internal Limb(Ragdoll ragdoll, LimbPlan plan, int joint, Limb? above, Body body)
    {
        (Ragdoll, Plan, Joint, Above, Body) = (ragdoll, plan, joint, above, body);
        body.Limb = this;
    }

    public Ragdoll Ragdoll { get; }
    public HumanBone Bone => Plan.Bone;

    /// <summary>The limb it hangs on, up to the hips.</summary>
    public Limb? Above { get; }

    public Body Body { get; }

    internal LimbPlan Plan { get; }

    /// <summary>Its number in the skeleton.</summary>
    internal int Joint { get; }

    /// <summary>Holds the pose in which the fighter was struck, ever more weakly.</summary>
    internal AngularServo? Muscle { get; set; }

    /// <summary>Limbs of one body that are at most two joints apart overlap by nature.</summary>
    internal bool IsNear(Limb? other) =>
        other is not null && (Above == other || other.Above == this || Above?.Above == other || other.Above?.Above == this || Above is not null
            && Above == other.Above);
}
