using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.Match.Feats.Prices;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Feats;

/// <summary>Prices of feats, and the money that they have earned in the present match.</summary>
public sealed class ActionFeatsModel(
    ActionPhaseConfigsProvider prices,
    IDiscoveryActionsModel discovery,
    TournamentsManager ladder,
    IRankedManager ranked,
    ISurvivalRankedManager survival,
    IGameplayManager games,
    EconomyManager economy,
    RemoteConfigsManager configs)
{
    private const string RankedArenaName = "Ranked";

    private Earnings earned = new();
    private Earnings earnedInTourney = new(); // accumulates over the tourney's rounds, also when other matches are played in between

    /// <summary>Whether feats count in the present match.</summary>
    public bool IsArenaEnabled { get; private set; } = true;

    /// <summary>Null before the first match.</summary>
    public ActionGameStatistics? MatchStatistics { get; private set; }

    /// <summary>The money earned in the match; in a ranked tourney in all its rounds so far.</summary>
    public int TotalFeatReward => earned.Total;

    /// <summary>That money by feat, in the order in which feats were first achieved.</summary>
    public IReadOnlyList<FeatRewardEntry> FeatBreakdown => earned.Breakdown;

    public string ArenaName { get; private set; } = "";

    public void StartGame()
    {
        MatchStatistics = new() { FirstGame = games.GlobalGamesWon == 0 };
        IsArenaEnabled = !survival.MatchIsRunning;
        if (!IsArenaEnabled) return;
        if (ranked.MatchIsRunning && ranked.CurrentRound == 0) earnedInTourney = new();
        earned = ranked.MatchIsRunning ? earnedInTourney : new();
        ArenaName = ranked.MatchIsRunning ? RankedArenaName : ladder.SelectedTournamentId;
    }

    /// <summary>Whether a feat can be achieved: it is discovered and has a price.</summary>
    public bool IsActionEnabled(ActionFeat feat) =>
        discovery.IsDiscoveredFeat(feat) && prices.ActionIncomes.GetValueOrDefault(feat) is { Enabled: true };

    /// <summary>Records an achieved feat and returns its money.</summary>
    public int GetActionReward(ActionFeat feat)
    {
        if (!prices.ActionIncomes.ContainsKey(feat)) Log.Error($"Couldn't find a base reward for {feat} in remoteConfig!!!");
        var money = GetPrice(feat);
        earned.Total += money;
        return money;
    }

    /// <summary>The money for each time a feat is achieved, at the player's level.</summary>
    public int GetPrice(ActionFeat feat)
    {
        if (!prices.ActionIncomes.TryGetValue(feat, out var price)) return 0;
        var share = price.CLCMultiplier;
        if (configs.Get<WinMoneyBreakdownRemoteConfig>() is { IsEnabled: true, ScaleByBaseIncome: true, ReferenceBaseIncome: > 0 } scale)
            share *= price.BaseIncome / scale.ReferenceBaseIncome;
        return economy.CalculateCurrentLevelMoneyWithMultiplier(share);
    }

    public void RecordFeatReward(ActionFeatData feat, int reward)
    {
        if (reward <= 0) return;
        var entry = earned.Breakdown.Find(known => known.Feat == feat.ActionFeatName);
        if (entry is null) earned.Breakdown.Add(entry = new(feat.ActionFeatName, feat.Icon));
        entry.Add(reward);
    }

    /// <summary>Adds the feats' money to the reward of a win. A reward without money is returned unchanged.</summary>
    public IReadOnlyList<ItemReward> AddRewardTo(IReadOnlyList<ItemReward> reward)
    {
        var money = reward.ToList().FindIndex(static part => part.ItemId == Constants.Currencies.Money);
        if (!IsArenaEnabled || TotalFeatReward < 1 || money < 0) return reward;
        return [.. reward.Take(money), reward[money] with { Amount = reward[money].Amount + TotalFeatReward }, .. reward.Skip(money + 1)];
    }

    private sealed class Earnings
    {
        public int Total { get; set; }
        public List<FeatRewardEntry> Breakdown { get; } = [];
    }
}
