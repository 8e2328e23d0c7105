using Farshot.Engine;

namespace Farshot.Game.Core.Attributes;

/// <summary>A plain object with attributes: items, offers, the record of one hit, authored data.</summary>
public class Attributable : IAttributable
{
    public AttributeBag Attributes { get; } = new();
}

/// <summary>A component with attributes: fighters, weapons, projectiles.</summary>
public abstract class AttributableScenelet : Component, IAttributable
{
    /// <summary>Part of what is authored: a copy of the object has copies of them.</summary>
    public AttributeBag Attributes { get; init; } = new();
}
