using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>How fast the way to a match is. The multipliers count only while it is switched on.</summary>
public sealed class MatchmakingRemoteConfig : BaseRemoteConfig
{
    private const float Slowest = 0.01f; // a match begins some time, whatever is served

    public float AppearMultiplier { get; set; } = 1;
    public float CountDownMultiplier { get; set; } = 1;
    public float FinishMultiplier { get; set; } = 1;

    /// <summary>No opponent is searched for: the weapon of the match is drawn instead.</summary>
    public bool IsRevampEnabled { get; set; }

    /// <summary>Searches as ever, on a screen drawn like a comic, whatever the other switch says.</summary>
    public bool IsAnimeRevampEnabled { get; set; }

    /// <summary>The speed of a part of the way; a fast search comes on top.</summary>
    public float SpeedOf(MatchmakingState state, MatchmakingFastSearchRemoteConfig? fastSearch = null)
    {
        var own = !IsEnabled ? 1 : state switch
        {
            MatchmakingState.Appear => AppearMultiplier,
            MatchmakingState.CountDown => CountDownMultiplier,
            _ => FinishMultiplier,
        };
        var fast = fastSearch is not { IsEnabled: true } ? 1 : state switch
        {
            MatchmakingState.Appear => fastSearch.SearchSpeed,
            MatchmakingState.CountDown => fastSearch.FoundSpeed,
            _ => 1,
        };
        return Math.Max(Usable(own) * Usable(fast), Slowest);

        static float Usable(float speed) => speed > 0 && float.IsFinite(speed) ? speed : 1;
    }
}
