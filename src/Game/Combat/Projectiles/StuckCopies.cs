using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>Marks the copy of a projectile that sticks in a body.</summary>
public sealed class StuckProjectile : Component;

/// <summary>Visual copies of a projectile in the bodies that it struck, while the projectile itself returns to its pool.</summary>
internal sealed class StuckCopies(Projectile projectile)
{
    private readonly List<SceneObject> copies = [];

    /// <summary>Creates a copy at the projectile's present position.</summary>
    public SceneObject Leave(SceneObject struck)
    {
        SceneObject copy = new($"{projectile.Object.Name} in {struck.Name}") { Components = { new StuckProjectile() } };
        if (projectile.MainRenderer is { } renderer) copy.Children.Add(renderer.Object.Clone());
        struck.Children.Add(copy);
        copy.Transform.WorldPosition = projectile.Transform.WorldPosition;
        copy.Transform.WorldRotation = projectile.Transform.WorldRotation;
        copies.Add(copy);
        return copy;
    }

    /// <summary>Fades and removes a copy, independently of the projectile.</summary>
    public async Task Fade(SceneObject copy, GameplayRemoteConfig settings)
    {
        if (!copies.Remove(copy)) return;
        await Fade(copy.GetInTree<ModelRenderer>(), settings);
        copy.Destroy();
    }

    public void Clear()
    {
        foreach (var copy in copies) copy.Destroy();
        copies.Clear();
    }

    /// <summary>Waits for the served delay, then fades the renderer out.</summary>
    public static async Task Fade(ModelRenderer? renderer, GameplayRemoteConfig settings, CancellationToken cancel = default)
    {
        await Wait.Seconds(settings.RemoveProjectileAfterSeconds, cancel: cancel);
        if (renderer.Live is { } seen) await seen.FadeTo(0, settings.FadeOutDurationSeconds).Completion(cancel);
    }
}
