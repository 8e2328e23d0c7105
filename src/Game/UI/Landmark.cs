using Farshot.Engine;

namespace Farshot.Game.UI;

/// <summary>Named target for tutorials, such as "Armory.Upgrade". A tutorial step whose target does not exist is not shown.</summary>
public sealed class Landmark : Component
{
    [Inject] private readonly Landmarks landmarks = null!;

    public required string Name { get; set; }

    protected override void OnStart() => landmarks.Find(this);
}

/// <summary>Registry that announces the targets of tutorials.</summary>
public sealed class Landmarks
{
    /// <summary>Raised once for each target, when it first becomes visible.</summary>
    public event Action<Landmark>? Found;

    internal void Find(Landmark landmark) => Found.Raise(landmark, this);
}
