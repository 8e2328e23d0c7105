namespace Farshot.Game.App.Loading;

/// <summary>The loading screens of their own that destinations can ask for.</summary>
public static class LoadingScreenNames
{
    /// <summary>On the way into the ring.</summary>
    public const string RankedLarge = "RankedLarge";
    public const string RankedSurvival = "RankedSurvival";
}
