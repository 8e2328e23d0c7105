namespace Farshot.Game.App.AgeGate;

/// <summary>An answer to the question how old the player is.</summary>
/// <param name="Status">Who vouches for it: "Verified", "Supervised", "Declared" or "Unknown".</param>
public sealed record AgeRangeResult(AgeRange AgeRange, string Status, string? ErrorMessage = null)
{
    public bool IsSuccess => ErrorMessage is null;

    public static AgeRangeResult CreateError(string message) => new(default, "Unknown", message);
}
