using Farshot.Game.Core;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Results;

/// <summary>Event points of a win: the damage of the player's headshots, while the headshot event is running.</summary>
public sealed class HeadshotWinPoints(IHeadshotEvent headshots, LevelStateManager state, TargetingEventsManager targeting) : IWinPoints
{
    private const float Double = 2;

    public string ItemId => Constants.Currencies.HeadshotScore;

    public RewardOffer? GetWon() =>
        headshots.IsActive ? new(new(ItemId, state.PlayerLevelState?.LevelHeadshotDamage ?? 0), Double) : null;

    public void HandleMultiplied() => targeting.SendTargetingEvent(TargetingEventsManager.HeadshotRewardDoubled);
}
