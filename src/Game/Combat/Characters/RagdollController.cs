using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Combat.Characters;

/// <summary>
/// Ragdoll of a fighter. After a hit physics controls the body until it lies still; then the pose blends into a get-up animation.
/// Dead fighters stay down.
/// </summary>
public sealed class RagdollController : Component, IHittable
{
    private const string StandUpState = "Stand Up";
    private const float ProbeRadius = 0.35f;
    private const int StillProbes = 3; // in a row: then the body counts as still, even if it hangs on something
    private const float Stillness = 0.02f; // metres between two probes
    private const float Deepest = 10; // metres below the hips within which ground is searched
    private const float EnableRadius = 1.5f; // metres: a hit also frees the physics objects this near
    private const float EnableDuration = 2; // seconds for which they stay free

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly RandomSource random = null!;
    [Inject] private readonly DataManager registry = null!;

    private Ragdoll ragdoll = null!;
    private Figure figure = null!;
    private Animator animator = null!;
    private CancellationTokenSource fall = new();

    public event Action? OnHit;

    /// <summary>Raised with true when physics takes over the body, and with false when the animation does.</summary>
    public event Action<bool>? OnRagdollStatusChanged;

    /// <summary>Range of the upward push of a hit above the hips, negative is down; a hit below them pushes upwards by 1.</summary>
    public (float Least, float Most) Lift { get; set; } = (-0.75f, 2);

    /// <summary>Seconds of a fall before the first search for the ground, and the most that a fall can last.</summary>
    public float MinFallDuration { get; set; } = 1;
    public float MaxFallDuration { get; set; } = 10;

    /// <summary>Seconds between two searches for the ground.</summary>
    public float FallGroundCheckFrequency { get; set; } = 0.2f;

    /// <summary>Seconds of lying still.</summary>
    public float DelayBeforeStandUp { get; set; } = 0.5f;

    /// <summary>Seconds of blending from the fallen pose to the start of the get-up animation.</summary>
    public float RagdollToAnimationTransitionDuration { get; set; } = 0.5f;

    public string Name => Object.Name;
    public bool IsDead { get; private set; }
    public bool IsFalling { get; private set; }

    /// <summary>The fighter falls, lies or is about to get up: the animation does not control the body.</summary>
    public bool IsDown { get; private set; }

    public void Hit(SceneObject? struck, SceneObject projectile, Vector3 position, Vector3 direction, float force)
    {
        if (force == 0) return;
        if (!IsDown) Object.GetInTree<CharacterTransformResetor>()?.RefreshDefaultFromCurrent();
        var push = FindPush(position, direction);
        LetGo();
        InteractAround(position).Forget();
        var body = struck?.Get<Body>() is { Limb: not null } limb ? limb : NearestTo(position);
        body.Push(push * force, position);
        OnHit.Raise(this);
        if (!IsDead) FallAndStandUp(Renew()).Forget();
    }

    /// <summary>Drops the fighter, for instance when the ground has disappeared. Ends when the body lies still.</summary>
    public async Task EnableRagdoll()
    {
        if (IsFalling || IsDead) return;
        LetGo();
        var cancel = Renew();
        await WaitWhileFall(cancel);
        StandUp(cancel).Forget();
    }

    /// <summary>Drops the fighter for good.</summary>
    public void Kill()
    {
        fall.Cancel();
        (IsDead, IsFalling) = (true, false);
        LetGo();
    }

    /// <summary>Ends any fall and puts the fighter at the last standing place, so that a duel cannot wait for ever.</summary>
    public void StandAtLastPlace()
    {
        if (IsDead) return;
        fall.Cancel();
        IsFalling = false;
        var isLost = IsLost;
        if (Arena is { } arena && !IsSolidAt(Transform.WorldPosition)) // the ground there has disappeared
            Transform.WorldPosition = arena.SpotsOf(Object.Get<Player>() is not null).MinBy(spot => Vector3.Distance(spot, Transform.WorldPosition));
        GiveBack();
        if (!isLost) figure.Settle(RagdollToAnimationTransitionDuration); // otherwise the body would fly up from the abyss
        animator.Play(animator.Machine.Layers[0].States[0].Name);
    }

    protected override void OnCreate()
    {
        (ragdoll, figure, animator) = (Object.Require<Ragdoll>(), Object.Require<Figure>(), Object.Require<Animator>());
    }

    protected override void OnEnable() => (IsDead, IsFalling) = (false, false);

    protected override void OnDisable()
    {
        fall.Cancel();
        if (IsDown) GiveBack();
        IsFalling = false;
    }

    private Arena? Arena => registry.GetData<Arena>(Arena.Id);
    private Transform Hips => figure.Bone(HumanBone.Hips)!.Transform;
    private uint Solid => layers.Mask(LayerNames.Ground, LayerNames.PhysicObstacle, LayerNames.AliveStaticObstacle);

    /// <summary>The body has fallen out of the arena, where nothing stops it.</summary>
    private bool IsLost => Arena is { } arena && Hips.WorldPosition.Y < arena.LowestStand;

    private bool IsSolidAt(Vector3 place) => physics.IsTouched(place, ProbeRadius, Solid);

    private CancellationToken Renew()
    {
        fall.Cancel();
        fall.Dispose();
        fall = CancellationTokenSource.CreateLinkedTokenSource(WhileRunning);
        return fall.Token;
    }

    private Vector3 FindPush(Vector3 position, Vector3 direction)
    {
        var lift = position.Y < Hips.WorldPosition.Y ? 1 : random.Range(Lift.Least, Lift.Most);
        Vector3 push = new(direction.X, lift, direction.Z * random.Range(0.75f, 1.25f));
        return push.Length() > 1e-5f ? Vector3.Normalize(push) : Vector3.Zero;
    }

    private async Task InteractAround(Vector3 position)
    {
        List<Shape> near = [];
        physics.OverlapSphere(position, EnableRadius, near, layers.Mask(LayerNames.PhysicObstacle));
        List<Body> woken = [.. near.Select(static shape => shape.Body).OfType<Body>().Distinct()];
        if (woken.Count == 0) return;
        foreach (var body in woken) body.Motion = Motion.Dynamic;
        await Wait.Seconds(EnableDuration, cancel: WhileAlive);
        foreach (var body in woken)
            if (!body.IsDestroyed) body.Motion = Motion.Kinematic;
    }

    private Body NearestTo(Vector3 position) =>
        ragdoll.Limbs.MinBy(limb => Vector3.DistanceSquared(limb.Body.Transform.WorldPosition, position))!.Body;

    private void LetGo()
    {
        if (IsDown && ragdoll.IsPhysical) return;
        if (!IsDown) Grimace();
        IsDown = true;
        animator.Enabled = false;
        ragdoll.Fall();
        OnRagdollStatusChanged.Raise(true, this);
    }

    /// <summary>Applies the pained face before the animator is switched off; the ragdoll keeps it.</summary>
    private void Grimace()
    {
        animator.SetTrigger("Pain");
        animator.Evaluate();
        figure.Solve();
    }

    private void GiveBack()
    {
        ragdoll.Recover();
        animator.Enabled = true;
        IsDown = false;
        OnRagdollStatusChanged.Raise(false, this);
    }

    private async Task FallAndStandUp(CancellationToken cancel)
    {
        await WaitWhileFall(cancel);
        await StandUp(cancel);
    }

    private async Task WaitWhileFall(CancellationToken cancel)
    {
        IsFalling = true;
        await Wait.Seconds(MinFallDuration, cancel: cancel);
        var (still, before) = (0, Hips.WorldPosition);
        for (var left = MaxFallDuration - MinFallDuration; left > 0 && still < StillProbes && !IsLost && !IsSolidAt(before); left -= FallGroundCheckFrequency)
        {
            await Wait.Seconds(FallGroundCheckFrequency, cancel: cancel);
            still = Vector3.Distance(before, Hips.WorldPosition) < Stillness ? still + 1 : 0;
            before = Hips.WorldPosition;
        }
        await Wait.Seconds(DelayBeforeStandUp, cancel: cancel);
        IsFalling = false;
    }

    private async Task StandUp(CancellationToken cancel)
    {
        if (IsDestroyed) return; // the match may have been left in this frame
        if (IsLost)
        {
            StandAtLastPlace();
            return;
        }
        ragdoll.Recover();
        var isOnBelly = PutRootBelow();
        var state = $"{StandUpState}/{(isOnBelly ? "Belly" : "Back")}";
        figure.Settle(RagdollToAnimationTransitionDuration);
        animator.Machine.Layers[0].States.Find(known => known.Name == state)!.Clip!.Sample(0, figure.Places);
        await Wait.Seconds(RagdollToAnimationTransitionDuration, cancel: cancel);
        GiveBack();
        animator.Play(state);
    }

    /// <summary>Moves the fighter's root under the fallen body, which keeps its pose. Returns true when it lies on its belly.</summary>
    private bool PutRootBelow()
    {
        var skeleton = figure.Skeleton!;
        var joint = skeleton.Find(HumanBone.Hips);
        var turned = Transform.WorldRotation * figure.Pose!.InFigure(joint).Rotation * Quaternion.Conjugate(RestOf(joint));
        var isOnBelly = Vector3.Transform(Vector3.UnitZ, turned).Y < 0;
        var towardsHead = Vector3.Transform(Vector3.UnitY, turned) with { Y = 0 };
        var facing = towardsHead.Length() > 1e-5f ? towardsHead * (isOnBelly ? 1 : -1) : Transform.Forward;
        var place = physics.Raycast(Hips.WorldPosition, -Vector3.UnitY, Deepest, Solid)?.Point ?? Transform.WorldPosition;
        figure.MoveUnderPose(place, Turn.Towards(facing));
        return isOnBelly;

        Quaternion RestOf(int bone) => bone < 0 ? Quaternion.Identity : RestOf(skeleton.Parents[bone]) * skeleton.Rest[bone].Rotation;
    }
}
