using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Served settings of the matchmaking screen: its variant and speed. The multipliers apply only while it is enabled.</summary>
public sealed record MatchmakingRemoteConfig : BaseRemoteConfig
{
    private const float Slowest = 0.01f; // a match starts eventually, whatever is served

    public float AppearMultiplier { get; init; } = 1;
    public float CountDownMultiplier { get; init; } = 1;
    public float FinishMultiplier { get; init; } = 1;

    /// <summary>Shows a draw of the match's weapon instead of the search for an opponent.</summary>
    public bool IsRevampEnabled { get; init; }

    /// <summary>Shows the usual search in a comic style; overrides the other variant.</summary>
    public bool IsAnimeRevampEnabled { get; init; }

    /// <summary>The speed of a phase, multiplied by that of the fast search.</summary>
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
