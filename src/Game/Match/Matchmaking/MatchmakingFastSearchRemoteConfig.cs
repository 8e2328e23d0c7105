using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Served settings that speed up the search for an opponent. A speed of 0 changes nothing.</summary>
[PartOf("FtueLobbyRemoteConfig", "Matchmaking")]
public sealed record MatchmakingFastSearchRemoteConfig : BaseRemoteConfig
{
    public float SearchSpeed { get; init; } = 1.5f;
    public float FoundSpeed { get; init; } = 1.3f;
}
