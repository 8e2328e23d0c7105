namespace Farshot.Game.App.AgeGate;

/// <summary>Served country and age of the player, if known.</summary>
public sealed record AgeRangeRemoteConfig
{
    /// <summary>Two letters; without them the machine's region counts.</summary>
    public string? CountryCode { get; init; }

    public int LowerBound { get; init; } = AgeRangeRequester.Adult;
    public int? UpperBound { get; init; }
}
