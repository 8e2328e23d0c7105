using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;

namespace Farshot.Game.Combat.Obstacles;

/// <summary>Set of crates that are transparent until it is cleared, so that a fighter behind them is visible.</summary>
public sealed class SeeThroughCrates
{
    private const float FadeSeconds = 0.2f;

    /// <summary>Dark, since the bright fittings of a crate would stand out of its transparent wood.</summary>
    private static readonly Color Glass = new(0.4f, 0.4f, 0.4f, 0.25f);

    private readonly List<MeshRenderer> crates = [];

    public void Add(Shape shape)
    {
        if (shape.Object.Get<MeshRenderer>() is not { } crate || crates.Contains(crate)) return;
        crates.Add(crate);
        crate.TintTo(Glass, FadeSeconds);
    }

    public void Clear()
    {
        foreach (var crate in crates)
            if (!crate.IsDestroyed) crate.TintTo(Color.White, FadeSeconds);
        crates.Clear();
    }
}
