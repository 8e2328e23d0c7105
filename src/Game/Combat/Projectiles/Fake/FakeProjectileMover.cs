using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Projectiles.Fake;

/// <summary>Test tool that steers a projectile in the air to a given target.</summary>
public static class FakeProjectileMover
{
    private const float Speed = 20; // metres a second
    private const float DistanceThreshold = 0.15f;
    private const float SecondsBefore = 0.1f; // seconds of normal flight before

    public static void TryAttachToProjectileAndMove(Projectile projectile, ForceShootMeta? wish, ICharacter? target)
    {
        var goal = wish?.ForceTargetTransform.Live;
        if (wish?.ForceTarget is { } bone) goal ??= target?.RootObject.GetInTree<Figure>()?.Bone(bone);
        if (goal is not null) Move(projectile, goal, new(wish!.Offset, 0)).Forget();
    }

    private static async Task Move(Projectile projectile, SceneObject goal, Vector3 offset)
    {
        await Wait.Seconds(SecondsBefore, cancel: projectile.WhileRunning);
        if (!projectile.IsFly) return;
        projectile.Steering = (at, seconds) =>
        {
            var way = goal.Transform.WorldPosition + offset - at;
            if (goal.IsDestroyed || way.Length() < DistanceThreshold) projectile.Steering = null;
            return at + way * MathF.Min(1, Speed * seconds / way.Length());
        };
    }
}
