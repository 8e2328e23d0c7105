using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Rating;

/// <summary>When players are asked how they like the game.</summary>
public sealed class AppRaterRemoteConfig : BaseRemoteConfig
{
    /// <summary>After each cup won, instead of the matches below.</summary>
    public bool AsksAfterCups { get; set; }

    /// <summary>After so many matches won.</summary>
    public int[] TriggerLevels { get; set; } = [5, 10, 15];

    /// <summary>Not again so soon after "later".</summary>
    public int PostponeCooldownInSeconds { get; set; } = 10;
}
