namespace Farshot.Game.App.AgeGate;

/// <summary>Result of an age request.</summary>
/// <param name="UserStatus">Source of the result: "Verified", "Supervised", "Declared" or "Unknown".</param>
public sealed record AgeRangeResult(AgeRange AgeRange, string UserStatus, string? ErrorMessage = null)
{
    public bool IsSuccess => ErrorMessage is null;

    public static AgeRangeResult CreateError(string message) => new(default, "Unknown", message);
}
