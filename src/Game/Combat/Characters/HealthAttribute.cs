using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Remaining health of a fighter. It may fall below zero.</summary>
public sealed class HealthAttribute : FloatAttribute
{
    /// <summary>The last change that was reported; wounds from an earlier round are not.</summary>
    public float Difference { get; private set; }

    public override void SetValue(float value)
    {
        Difference = value - Value;
        base.SetValue(value);
    }
}
