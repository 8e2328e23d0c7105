namespace Farshot.Game.App.Ads.Network;

/// <summary>History entry of one advertisement.</summary>
public sealed record NobraAdData
{
    public string Id { get; init; } = "";
    public string Placement { get; init; } = "";
    public bool IsShown { get; init; }

    /// <summary>Seconds on the screen.</summary>
    public int? Duration { get; init; }

    /// <summary>Closed before its reward was earned.</summary>
    public bool? IsSkipped { get; init; }
    public string Date { get; init; } = "";
}
