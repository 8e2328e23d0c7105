namespace Farshot.Game.Core.Attributes;

// Values that name something, and markers that other features build on.

/// <summary>So many seconds.</summary>
public sealed class DurationAttribute : FloatAttribute
{
    public DurationAttribute() { }

    public DurationAttribute(float seconds) : base(seconds) { }
}

/// <summary>Something about the owner has just changed.</summary>
public sealed class ChangedEffectAttribute : AttributeKind;
