using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>Marks the copy of a projectile that sticks in a body.</summary>
public sealed class StuckProjectile : Component;

/// <summary>What a projectile leaves in bodies while it goes back to its weapon. The copies are only to be seen.</summary>
internal sealed class StuckCopies(Projectile projectile)
{
    private readonly List<SceneObject> copies = [];

    /// <summary>Leaves one where the projectile is now.</summary>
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

    /// <summary>Lets go of a copy: it fades on its own, whatever becomes of the projectile.</summary>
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

    /// <summary>Shows something for a while longer, and lets it fade.</summary>
    public static async Task Fade(ModelRenderer? renderer, GameplayRemoteConfig settings, CancellationToken cancel = default)
    {
        await Wait.Seconds(settings.RemoveProjectileAfterSeconds, cancel: cancel);
        if (renderer.Live is { } seen) await seen.FadeTo(0, settings.FadeOutDurationSeconds).Completion(cancel);
    }
}
