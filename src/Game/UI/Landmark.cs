using Farshot.Engine;

namespace Farshot.Game.UI;

/// <summary>A place that lessons know by its name, such as "Armory.Upgrade". Where there is none of that name, nothing is told about it.</summary>
public sealed class Landmark : Component
{
    [Inject] private readonly Landmarks landmarks = null!;

    public required string Name { get; set; }

    protected override void OnStart() => landmarks.Find(this);
}

/// <summary>Tells of the places that lessons can point at.</summary>
public sealed class Landmarks
{
    /// <summary>Raised once for each, when it is seen first.</summary>
    public event Action<Landmark>? Found;

    internal void Find(Landmark landmark) => Found.Raise(landmark, this);
}
