using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Flow;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>Pays what a win of this match is worth, however it has ended.</summary>
public class ReceiveRewardBehaviour : IGameplayBehaviour
{
    [Inject] private readonly IRewardsManager rewards = null!;
    [Inject] private readonly ActionFeatsController feats = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;

    /// <summary>Where the money comes from, as reports name it.</summary>
    public string Placement { get; init; } = Placements.Undefined;

    public virtual async Task<bool> Execute(CancellationToken cancel)
    {
        await new MatchRewardReceiver(rewards, feats, events).ReceiveReward(ladder.TemporaryLevelInfo!, Placement);
        return true;
    }
}
