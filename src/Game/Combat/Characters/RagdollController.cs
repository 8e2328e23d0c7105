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
/// Lets a fighter fall when he is struck and gets him up again: physics has the body until it has come to rest, then it passes
/// softly into the beginning of a get-up movement. The dead stay down.
/// </summary>
public sealed class RagdollController : Component, IHittable
{
    private const string StandUpState = "Stand Up";
    private const float ProbeRadius = 0.35f;
    private const float ProbeSeconds = 0.1f;
    private const int StillProbes = 3; // in a row: whatever he hangs on, he falls no farther
    private const float Stillness = 0.02f; // metres between two of them
    private const float Deepest = 10; // metres below the hips in which ground is looked for
    private const float MinFallDuration = 0.6f; // seconds
    private const float MaxFallDuration = 10;
    private const float DelayBeforeStandUp = 0.05f;
    private const float TransitionDuration = 0.3f; // in which the fallen pose becomes the first one of the get-up
    private const float EnableRadius = 1.5f; // a blow also throws about what lies so near
    private const float EnableDuration = 2; // for so many seconds

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly RandomSource random = null!;
    [Inject] private readonly DataManager registry = null!;

    private Ragdoll ragdoll = null!;
    private Figure figure = null!;
    private Animator animator = null!;
    private CancellationTokenSource fall = new();

    public event Action? OnHit;

    /// <summary>True when physics takes the body over, false when the animation gets it back.</summary>
    public event Action<bool>? OnRagdollStatusChanged;

    /// <summary>How steeply a blow above the hips presses him down or lifts him; one below lifts him by 1.</summary>
    public (float Least, float Most) Lift { get; set; } = (-0.75f, 2);

    public string Name => Object.Name;
    public bool IsDead { get; private set; }
    public bool IsFalling { get; private set; }

    /// <summary>The animation does not have the body: it falls, lies, or is about to get up.</summary>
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

    /// <summary>Lets the fighter drop, as when the ground below him is gone. Ends when he has come to rest.</summary>
    public async Task EnableRagdoll()
    {
        if (IsFalling || IsDead) return;
        LetGo();
        var cancel = Renew();
        await WaitWhileFall(cancel);
        StandUp(cancel).Forget();
    }

    /// <summary>Falls and never gets up.</summary>
    public void Kill()
    {
        fall.Cancel();
        (IsDead, IsFalling) = (true, false);
        LetGo();
    }

    /// <summary>Puts him on his feet where he last stood, whatever he was doing: no duel waits for ever for one who lies.</summary>
    public void StandAtLastPlace()
    {
        if (IsDead) return;
        fall.Cancel();
        IsFalling = false;
        var isLost = IsLost;
        if (Arena is { } arena && !IsSolidAt(Transform.WorldPosition)) // what he stood on is gone
            Transform.WorldPosition = arena.SpotsOf(Object.Get<Player>() is not null).MinBy(spot => Vector3.Distance(spot, Transform.WorldPosition));
        GiveBack();
        if (!isLost) figure.Settle(TransitionDuration); // else he would fly up from the depth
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

    /// <summary>He has fallen out of the arena, where nothing will ever stop him.</summary>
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

    /// <summary>He falls with the face that he has now.</summary>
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
        for (var left = MaxFallDuration - MinFallDuration; left > 0 && still < StillProbes && !IsLost && !IsSolidAt(before); left -= ProbeSeconds)
        {
            await Wait.Seconds(ProbeSeconds, cancel: cancel);
            still = Vector3.Distance(before, Hips.WorldPosition) < Stillness ? still + 1 : 0;
            before = Hips.WorldPosition;
        }
        await Wait.Seconds(DelayBeforeStandUp, cancel: cancel);
        IsFalling = false;
    }

    private async Task StandUp(CancellationToken cancel)
    {
        if (IsDestroyed) return; // the match may have been left in this very frame
        if (IsLost)
        {
            StandAtLastPlace();
            return;
        }
        ragdoll.Recover();
        var isOnBelly = PutRootBelow();
        var state = $"{StandUpState}/{(isOnBelly ? "Belly" : "Back")}";
        figure.Settle(TransitionDuration);
        animator.Machine.Layers[0].States.Find(known => known.Name == state)!.Clip!.Sample(0, figure.Places);
        await Wait.Seconds(TransitionDuration, cancel: cancel);
        GiveBack();
        animator.Play(state);
    }

    /// <summary>Moves the fighter's root under the fallen body, which stays as it lies. True when it lies on its belly.</summary>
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
