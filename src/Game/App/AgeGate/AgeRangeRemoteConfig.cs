namespace Farshot.Game.App.AgeGate;

/// <summary>Where and how old the player is, when somebody has told the game.</summary>
public sealed class AgeRangeRemoteConfig
{
    /// <summary>Two letters; without them the machine's region counts.</summary>
    public string? CountryCode { get; set; }

    public int LowerBound { get; set; } = AgeRangeRequester.Adult;
    public int? UpperBound { get; set; }
}
