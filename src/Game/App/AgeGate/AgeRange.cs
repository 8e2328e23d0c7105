using System.Globalization;

namespace Farshot.Game.App.AgeGate;

/// <summary>Range of the player's age; a null bound is unknown.</summary>
public readonly record struct AgeRange(int? LowerBound, int? UpperBound)
{
    public bool LowerBoundExistsAndIsAboveOrEqualAge(int age) => LowerBound >= age;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture,
        $"[{LowerBound?.ToString(CultureInfo.InvariantCulture) ?? "?"}, {UpperBound?.ToString(CultureInfo.InvariantCulture) ?? "?"}]");
}
