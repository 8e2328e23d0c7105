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

/// <summary>The money side of feats: what each pays, and what they have earned in the present match.</summary>
public sealed class ActionFeatsModel(
    ActionPhaseConfigsProvider prices,
    IDiscoveryActionsModel discovery,
    TournamentsManager ladder,
    IRankedManager ranked,
    ISurvivalRankedManager survival,
    EconomyManager economy,
    Lazy<IActionTournamentScoringModelReadOnly> tournament,
    RemoteConfigsManager configs)
{
    private const string RankedArenaName = "Ranked";

    private Earnings earned = new();
    private Earnings earnedInTourney = new(); // grows over its rounds, whatever else is played in between

    /// <summary>Feats count in the present match.</summary>
    public bool IsArenaEnabled { get; private set; } = true;

    /// <summary>Null before the first match.</summary>
    public ActionGameStatistics? MatchStatistics { get; private set; }

    /// <summary>The money of the match; in a ranked tourney that of all its rounds so far.</summary>
    public int TotalFeatReward => earned.Total;

    /// <summary>Where that money comes from, in the order in which feats were first achieved.</summary>
    public IReadOnlyList<FeatRewardEntry> FeatBreakdown => earned.Breakdown;

    public string ArenaName { get; private set; } = "";

    public void StartGame()
    {
        MatchStatistics = new();
        IsArenaEnabled = !survival.MatchIsRunning;
        if (!IsArenaEnabled) return;
        if (ranked.MatchIsRunning && ranked.CurrentRound == 0) earnedInTourney = new();
        earned = ranked.MatchIsRunning ? earnedInTourney : new();
        ArenaName = ranked.MatchIsRunning ? RankedArenaName : ladder.SelectedTournamentId;
    }

    /// <summary>Whether a feat can be earned: the player knows it, or a tournament in which he takes part is about it, and it has a price.</summary>
    public bool IsActionEnabled(ActionFeat feat) =>
        (discovery.IsDiscoveredFeat(feat) || tournament.Value.Counts(feat)) && prices.ActionIncomes.GetValueOrDefault(feat) is { Enabled: true };

    /// <summary>Earns a feat once, and returns the money.</summary>
    public int GetActionReward(ActionFeat feat)
    {
        if (!prices.ActionIncomes.ContainsKey(feat)) Log.Error($"Couldn't find a base reward for {feat} in remoteConfig!!!");
        var money = GetPrice(feat);
        earned.Total += money;
        return money;
    }

    /// <summary>What a feat pays each time, at the player's level and with the feat's stars.</summary>
    public int GetPrice(ActionFeat feat)
    {
        if (!prices.ActionIncomes.TryGetValue(feat, out var price)) return 0;
        var share = price.CLCMultiplier;
        if (configs.Get<WinMoneyBreakdownRemoteConfig>() is { IsEnabled: true, ScaleByBaseIncome: true, ReferenceBaseIncome: > 0 } scale)
            share *= price.BaseIncome / scale.ReferenceBaseIncome;
        return economy.CalculateCurrentLevelMoneyWithMultiplier(share * discovery.GetDiscoveryMultiplier(feat));
    }

    public void RecordFeatReward(ActionFeatData feat, int reward)
    {
        if (reward <= 0) return;
        var entry = earned.Breakdown.Find(known => known.Feat == feat.ActionFeatName);
        if (entry is null) earned.Breakdown.Add(entry = new(feat.ActionFeatName, feat.Icon));
        entry.Add(reward);
    }

    /// <summary>The reward of a win with what feats have earned on top. One without money stays as it is.</summary>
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
