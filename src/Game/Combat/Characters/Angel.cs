using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Combat.Characters;

/// <summary>Flying character above the duel, dressed as an angel or as a parrot. Hitting it with a high shot is a feat.</summary>
public sealed class Angel : Character
{
    private const float HighAbove = 15; // metres
    private const float Haste = 3; // of its flight down, and after fighters who have walked
    private const float ParrotSilence = 8.25f; // seconds of silence before the parrot's sounds

    /// <summary>
    /// Possible positions: share of the way from the player to the opponent, and metres above it. So near the opponent a thrown axe, which
    /// flies highest in the middle, passes below.
    /// </summary>
    private static readonly IReadOnlyList<Vector2> Points = [new(0.86f, 4.6f), new(0.88f, 5), new(0.9f, 4.8f)];

    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly DataManager registry = null!;
    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Mixer mixer = null!;
    [Inject] private readonly RandomSource random = null!;

    private RagdollController body = null!;
    private Voice? flight;
    private Vector2? point;
    private Vector3 place;
    private float lift;

    public bool IsParrot { get; set; }

    /// <summary>Seconds from the hit until it disappears.</summary>
    public float DelayToDisable { get; set; } = 3;

    private string Kind => IsParrot ? "parrot" : "angel";
    private Wings? Wings => Components.Get<Wings>();

    protected override void OnEnable()
    {
        SetRandomPoint();
        body = RagdollController!;
        body.OnHit += Fall;
        Wings?.IsBeating = true;
        Components.Get<AnimationsController>()?.SetValue("IsJumping", true); // lets the legs hang
        Sing().Forget();
    }

    protected override void OnDisable()
    {
        body.OnHit -= Fall;
        flight?.Stop();
    }

    protected override void OnUpdate()
    {
        if (body.IsDown) return;
        var rest = MathF.Exp(-Haste * time.Delta);
        if (point is { } chosen && Line is var (from, to)) place = Vector3.Lerp(Above(from, to, chosen), place, rest);
        lift = IsSeenFromBehind ? HighAbove : lift * rest;
        var phase = (float)(time.Scaled * 0.35 % 1) * MathF.Tau;
        Transform.WorldPosition = place + new Vector3(0, 0.35f * MathF.Sin(phase) + lift, 0);
    }

    /// <summary>Whether the camera is behind it: the view that follows the opponent's arrow towards the player would pass through the wings.</summary>
    private bool IsSeenFromBehind =>
        cameras.Main is { } view && Vector3.Dot(view.Transform.WorldPosition - place, Vector3.Transform(Vector3.UnitZ, Transform.WorldRotation)) < 0;

    /// <summary>The line between the fighters. The player can only aim above it; null once one of them has fallen.</summary>
    private (Vector3 From, Vector3 To)? Line =>
        registry.GetData<Player>("Player") is { IsDead: false } player && registry.GetData<Enemy>("Enemy") is { IsDead: false } enemy
            ? (player.Transform.WorldPosition, enemy.Transform.WorldPosition) : null;

    private void SetRandomPoint()
    {
        place = Transform.WorldPosition;
        if (registry.GetData<Arena>(Arena.Id) is not { } arena) return;
        var chosen = random.Pick(Points);
        var (from, to) = Line ?? (arena.PlayerStart.At, arena.EnemyStart.At);
        point = chosen;
        place = Transform.WorldPosition = Above(from, to, chosen);
        Transform.WorldRotation = Turn.Towards((from - to) with { Y = 0 });
    }

    private static Vector3 Above(Vector3 from, Vector3 to, Vector2 point) => Vector3.Lerp(from, to, point.X) + Vector3.UnitY * point.Y;

    private async Task Sing()
    {
        if (IsParrot) await Wait.Seconds(ParrotSilence, cancel: WhileRunning);
        else mixer.Play("angel_harp", Transform);
        if (!body.IsDown) flight = mixer.Play($"{Kind}_fly", Transform);
    }

    private void Fall()
    {
        body.OnHit -= Fall;
        flight?.Stop();
        mixer.Play($"{Kind}_hit", Transform);
        body.Kill();
        Wings?.IsBeating = false;
        Leave().Forget();
    }

    private async Task Leave()
    {
        await Wait.Seconds(DelayToDisable, cancel: WhileRunning);
        Object.Active = false;
    }
}
