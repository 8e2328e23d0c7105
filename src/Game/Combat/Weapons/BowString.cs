using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Combat.Weapons;

/// <summary>
/// Procedural animation of a bow: the string follows the fingers, the limbs bend, and the arrow lies between them. After the
/// release the string vibrates.
/// </summary>
public sealed class BowString : Component
{
    private const float BendPerMetre = 38; // degrees of the limbs' bend
    private const float HumSeconds = 0.35f;
    private const float HumsPerSecond = 22;

    [Inject] private readonly FrameTime time = null!;

    private Figure bow = null!;
    private int nock, top, low;
    private Vector3 rest;
    private Vector3 pulled;
    private float sinceRelease = HumSeconds;
    private SceneObject? arrow;

    /// <summary>Weight of the fingers' position: 0 leaves the string straight, 1 follows them fully.</summary>
    [NotAuthored] public float DrawForce { get; set => field = Math.Clamp(value, 0, 1); }

    /// <summary>World position of the fingers.</summary>
    [NotAuthored] public Vector3 DrawPoint { get; set; }

    /// <summary>World position of the string at rest.</summary>
    public Vector3 RestPoint => Transform.ToWorldPoint(rest);

    /// <summary>Shows or hides the arrow on the string.</summary>
    public void SetArrowActive(bool active)
    {
        arrow.Live?.Active = active;
    }

    /// <summary>Creates the arrow from the visible part of the projectile.</summary>
    public void InstantiateArrow(Projectile projectile)
    {
        arrow.Live?.Destroy();
        if (projectile.MainRenderer is not { } renderer) return;
        arrow = new("Arrow") { Active = false, Children = { renderer.Object.Clone() } };
        arrow.Children[0].Transform.Position = Vector3.Zero; // the mesh starts at the nock
        Object.Children.Add(arrow);
    }

    protected override void OnCreate()
    {
        bow = Object.Require<Figure>();
        var skeleton = bow.Skeleton!;
        (nock, top, low) = (skeleton.Require("nock"), skeleton.Require("limb_top"), skeleton.Require("limb_low"));
        rest = bow.Pose!.InFigure(nock).Position;
    }

    protected override void OnLateUpdate()
    {
        var fingers = Transform.ToLocalPoint(DrawPoint);
        var before = pulled;
        pulled = DrawForce > 0 ? (fingers - rest) * DrawForce : Vector3.Zero;
        if (DrawForce == 0 && before != Vector3.Zero) sinceRelease = 0;
        if (DrawForce > 0) sinceRelease = HumSeconds;
        Bend(pulled + Hum());
        if (arrow.Live is { Active: true } shown) Lay(shown);
    }

    private Vector3 Hum()
    {
        if (sinceRelease >= HumSeconds) return Vector3.Zero;
        sinceRelease += time.Delta;
        var left = MathF.Max(0, 1 - sinceRelease / HumSeconds);
        return new(0, 0, 0.03f * left * left * MathF.Sin(sinceRelease * HumsPerSecond * MathF.Tau));
    }

    private void Bend(Vector3 pull)
    {
        var skeleton = bow.Skeleton!;
        var bend = -pull.Z * BendPerMetre;
        bow.Places[nock].Position = skeleton.Rest[nock].Position + pull;
        bow.Places[top].Rotation = Turn.ByAngles(-bend, 0) * skeleton.Rest[top].Rotation;
        bow.Places[low].Rotation = Turn.ByAngles(bend, 0) * skeleton.Rest[low].Rotation;
        bow.Solve();
    }

    /// <summary>Aligns the arrow from the string to the hand that holds the bow.</summary>
    private void Lay(SceneObject shown)
    {
        var from = rest + pulled;
        shown.Transform.Position = from;
        shown.Transform.Rotation = Turn.Towards(new Vector3(0, 0.03f, 0) - from);
    }
}
