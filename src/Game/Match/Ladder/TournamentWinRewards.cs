using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Match.Ladder;

/// <summary>What winning an arena gives, where it gives something of its own.</summary>
public sealed record TournamentWinRewards
{
    public bool IsSpecificRewards { get; init; }
    public IReadOnlyList<ItemReward> SpecificRewards { get; init; } = [];
}
