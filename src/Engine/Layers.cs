namespace Farshot.Engine;

/// <summary>
/// The named layers of scene objects, 32 at most; a layer mask has one bit for each. The game names its layers once, at start.
/// <see cref="Physics.PhysicsSpace"/> decides which of them collide.
/// </summary>
public sealed class Layers
{
    public const int Default = 0;
    public const uint All = uint.MaxValue;

    private readonly List<string> names = ["Default"];

    public IReadOnlyList<string> Names => names;

    /// <summary>The number of a layer. An unknown name gets the next free one.</summary>
    public int this[string name]
    {
        get
        {
            var index = names.IndexOf(name);
            if (index >= 0) return index;
            if (names.Count == 32) throw new InvalidOperationException($"There is no room for the layer {name}: 32 are in use.");
            names.Add(name);
            return names.Count - 1;
        }
    }

    public uint Mask(params ReadOnlySpan<string> layers)
    {
        uint mask = 0;
        foreach (var layer in layers) mask |= 1u << this[layer];
        return mask;
    }
}
