using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Feedback.Audio;

namespace Farshot.Game.Combat.Obstacles;

/// <summary>Destructible crate. Objects above it fall when it breaks, and are fixed again after a while.</summary>
public sealed class PhysicObstacle : Component, IHittable
{
    private const float Reach = 100; // metres above and below within which stacked objects are found
    private const float FadeSeconds = 0.4f;
    private const float PieceSpeed = 2.5f; // metres a second
    private const float PhysicDuration = 2; // seconds of physics for the pieces and the fallen objects
    private const string BreakSound = "crate_break";

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly RandomSource random = null!;
    [Inject] private readonly SoundManager sounds = null!;

    private readonly List<Hit> column = [];
    private bool isBroken;

    public string Name => Object.Name;

    public event Action? OnHit;

    /// <summary>The crates of an arena; makes them destructible.</summary>
    public static IReadOnlyList<PhysicObstacle> AllOf(Arena arena) =>
        [.. arena.Crates.Select(static crate => crate.Get<PhysicObstacle>() ?? crate.Add(new PhysicObstacle()))];

    public void Hit(SceneObject? struck, SceneObject projectile, Vector3 position, Vector3 direction, float force)
    {
        OnHit.Raise(this);
        if (force == 0 || isBroken) return;
        isBroken = true;
        var fallen = FreeColumn();
        Shatter(position, direction).Forget();
        Settle(fallen).Forget();
    }

    /// <summary>Makes all objects above and below dynamic, and returns those that were not before.</summary>
    private List<Body> FreeColumn()
    {
        List<Body> freed = [];
        var from = Transform.WorldPosition + Vector3.UnitY * Reach;
        physics.RaycastAll(from, -Vector3.UnitY, 2 * Reach, column, layers.Mask(LayerNames.PhysicObstacle));
        foreach (var hit in column)
        {
            if (hit.Shape.Body is not { Motion: not Motion.Dynamic } body || body.Object == Object || freed.Contains(body)) continue;
            body.Motion = Motion.Dynamic;
            freed.Add(body);
        }
        return freed;
    }

    private static async Task Settle(List<Body> fallen)
    {
        await Wait.Seconds(PhysicDuration);
        foreach (var body in fallen)
            if (!body.IsDestroyed) body.Motion = Motion.Kinematic;
    }

    private async Task Shatter(Vector3 position, Vector3 direction)
    {
        sounds.Play(BreakSound);
        foreach (var shape in Object.GetAllInTree<Shape>()) shape.Enabled = false;
        var pieces = MakePieces(direction);
        var dust = ImpactTemplates.Shatter();
        dust.Transform.Position = position;
        Object.Root.Children.Add(dust);
        await Wait.NextFrame(WhileAlive);
        foreach (var stuck in Object.GetAllInTree<Projectile>()) // stuck projectiles move with the nearest piece
            if (pieces.MinBy(piece => Vector3.Distance(MiddleOf(piece), position)) is { } nearest) stuck.Object.MoveTo(nearest);

        await Wait.Seconds(PhysicDuration, cancel: WhileAlive);
        foreach (var seen in pieces.SelectMany(static piece => piece.GetAllInTree<ModelRenderer>())) seen.FadeTo(0, FadeSeconds);
        await Wait.Seconds(FadeSeconds, cancel: WhileAlive);
        foreach (var stuck in pieces.SelectMany(static piece => piece.GetAllInTree<Projectile>()))
        {
            stuck.MainRenderer?.Enabled = false;
            stuck.Object.MoveTo(Object); // returned, since their owner reuses them
        }
        foreach (var piece in pieces) piece.Destroy();
        dust.Destroy();
    }

    /// <summary>All pieces have the origin of the whole crate.</summary>
    private static Vector3 MiddleOf(SceneObject piece) => piece.Transform.ToWorldPoint(piece.Require<BoxShape>().Center);

    private List<SceneObject> MakePieces(Vector3 direction)
    {
        List<SceneObject> pieces = [];
        if (Object.Get<MeshRenderer>() is not { } whole) return pieces;
        whole.Enabled = false;
        foreach (var mesh in whole.Meshes.SelectMany(Splinters.Of)) pieces.Add(MakePiece(whole, mesh, direction));
        return pieces;
    }

    private SceneObject MakePiece(MeshRenderer whole, MeshData mesh, Vector3 direction)
    {
        Body body = new() { Mass = 3, Friction = 0.7f, Bounce = 0.1f };
        SceneObject piece = new(mesh.Name)
        {
            Transform = { Position = Transform.WorldPosition, Rotation = Transform.WorldRotation, Scale = Transform.WorldScale },
            Components =
            {
                body,
                new BoxShape { Center = mesh.Bounds.Center, Size = mesh.Bounds.Size * 0.8f },
                new MeshRenderer { Meshes = [mesh], Palette = whole.Palette },
            },
        };
        Object.Root.Children.Add(piece);
        var outward = Transform.ToWorldDirection(mesh.Bounds.Center - whole.Meshes[0].Bounds.Center);
        body.Velocity = (Vector3.Normalize(outward) + direction * 0.8f + Vector3.UnitY * 0.6f) * PieceSpeed * random.Range(0.7f, 1.3f);
        body.Spin = new(random.Range(-6f, 6f), random.Range(-6f, 6f), random.Range(-6f, 6f));
        return piece;
    }
}
