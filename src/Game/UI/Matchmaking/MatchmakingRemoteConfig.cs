using Farshot.Game.Config.Remote;

namespace Farshot.Game.UI.Matchmaking;

/// <summary>How fast the way to a match is. The multipliers count only while it is switched on.</summary>
public sealed class MatchmakingRemoteConfig : BaseRemoteConfig
{
    private const float Slowest = 0.1f; // a match begins some time, whatever is served

    public float AppearMultiplier { get; set; } = 1;
    public float CountDownMultiplier { get; set; } = 1;
    public float FinishMultiplier { get; set; } = 1;

    /// <summary>In place of the faces, the weapon of the match is drawn; the count-down is left out.</summary>
    public bool IsRevampEnabled { get; set; }

    /// <summary>Searches as ever, whatever the other switch says.</summary>
    public bool IsAnimeRevampEnabled { get; set; }

    public bool IsWeaponDrawn => IsRevampEnabled && !IsAnimeRevampEnabled;

    /// <summary>The speed of a part of the way; a fast search comes on top.</summary>
    public float SpeedOf(MatchmakingState state, MatchmakingFastSearchRemoteConfig fastSearch)
    {
        var own = !IsEnabled ? 1 : state switch
        {
            MatchmakingState.Appear => AppearMultiplier,
            MatchmakingState.CountDown => CountDownMultiplier,
            _ => FinishMultiplier,
        };
        var fast = !fastSearch.IsEnabled ? 1 : state switch
        {
            MatchmakingState.Appear => fastSearch.SearchSpeed,
            MatchmakingState.CountDown => fastSearch.FoundSpeed,
            _ => 1,
        };
        return Math.Max(own * (fast > 0 ? fast : 1), Slowest);
    }
}
