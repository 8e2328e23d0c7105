using Farshot.Engine;

namespace Farshot.Game.Core.Attributes;

/// <summary>An object described by attributes: items, offers, the record of one hit, authored data.</summary>
public class Attributable : IAttributable
{
    public AttributeBag Attributes { get; } = new();
}

/// <summary>A component with attributes: fighters, weapons, projectiles.</summary>
public abstract class AttributableScenelet : Component, IAttributable
{
    /// <summary>Authored data: a clone of the object has copies of them.</summary>
    public AttributeBag Attributes { get; init; } = new();
}
