using System.Numerics;

namespace Farshot.Engine.Navigation;

/// <summary>Off-mesh link between two positions, relative to its object. Walkers can jump in both directions.</summary>
public sealed class JumpLink : Component
{
    [Inject] private readonly Ground ground = null!;

    public Vector3 From { get; set; }
    public Vector3 To { get; set; }

    protected override void OnEnable() => ground.Links.Add(this);
    protected override void OnDisable() => ground.Links.Remove(this);

    internal IEnumerable<Jump> Jumps()
    {
        var (from, to) = (Transform.ToWorldPoint(From), Transform.ToWorldPoint(To));
        yield return new(from, to);
        yield return new(to, from);
    }
}
