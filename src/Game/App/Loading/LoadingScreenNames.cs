namespace Farshot.Game.App.Loading;

/// <summary>Names of the special loading screens of some destinations.</summary>
public static class LoadingScreenNames
{
    /// <summary>For ranked matches.</summary>
    public const string RankedLarge = "RankedLarge";
    public const string RankedSurvival = "RankedSurvival";
}
