namespace Farshot.Game.App.AgeGate;

/// <summary>Served country and age of the player, if known.</summary>
public sealed class AgeRangeRemoteConfig
{
    /// <summary>Two letters; without them the machine's region counts.</summary>
    public string? CountryCode { get; set; }

    public int LowerBound { get; set; } = AgeRangeRequester.Adult;
    public int? UpperBound { get; set; }
}
