namespace Farshot.Game.App.AgeGate;

/// <summary>Result of an age request.</summary>
/// <param name="UserStatus">Source of the result: "Verified", "Supervised", "Declared" or "Unknown".</param>
public sealed record AgeRangeResult(AgeRange AgeRange, string UserStatus, string ErrorCode = AgeRangeResult.None, string? ErrorMessage = null)
{
    private const string None = "None";

    public bool IsSuccess => ErrorCode is None;

    public static AgeRangeResult CreateError(string code, string? message = null) => new(default, "Unknown", code, message);

    public override string ToString() =>
        $"IsSuccess={IsSuccess}, AgeRange={AgeRange}, ShouldUseAgeRangeApi={UserStatus is not "Unknown"}, ErrorCode={ErrorCode}, ErrorMessage={ErrorMessage ?? "null"}";
}
