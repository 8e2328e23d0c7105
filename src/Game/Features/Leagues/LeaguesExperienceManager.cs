using Farshot.Engine;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Leagues;

/// <summary>
/// Says how far the player has come. His points never begin anew: the league they lie in follows from the curve. What he has won
/// in his last match counts already, but it is kept apart until he has seen it.
/// </summary>
public sealed class LeaguesExperienceManager(LeaguesConfigsProvider configs, LeagueSaveDataManager saves, InventoryManager inventory, LeagueReports reports)
    : ILeaguesExperienceHandler, IInitialize
{
    private LeagueSaveData Save => saves.SaveData;

    /// <summary>The curve that is served now.</summary>
    public LeagueCurve Curve => new(configs.RemoteConfig.BaseLeagueExperience, configs.RemoteConfig.LeagueXpMultiplier);

    /// <summary>All points, with those that the player has not seen yet.</summary>
    public long Exp => inventory.LeaguesPointsWallet.Balance;

    public int TemporaryExp => (int)inventory.LeaguesCachedPointsWallet.Balance;

    /// <summary>The points since the start of the present league; more than it takes as long as the player does not move up.</summary>
    public long CurrentLeagueExperience => Exp - GetFullLeagueExperience(Save.LeagueIndex - 1);

    /// <summary>The player has all points of his league: he may move up, or finish the last one.</summary>
    public bool IsPromotionOpen => !Save.FinalLeagueCompleted && CurrentLeagueExperience >= Curve.SpanOf(Save.LeagueIndex);

    public void Initialize() => inventory.LeaguesPointsWallet.BalanceChanged += _ => CountMilestones();

    /// <summary>The points at the end of a league, with those of all before it.</summary>
    public long GetFullLeagueExperience(int league) => Curve.UpTo(league);

    /// <summary>The points that a milestone takes, from the start of its league.</summary>
    public long GetMilestoneCumulativeExperience(int league, int milestone) => (long)(configs.Leagues[league].ShareOf(milestone) * Curve.SpanOf(league));

    /// <summary>The league that so many points lie in; -1 when they lead beyond the last one.</summary>
    public int GetLeagueIndexFromExp(long exp)
    {
        for (var league = 0; league < configs.Leagues.Count; league++)
            if (GetFullLeagueExperience(league) >= exp) return league;
        return -1;
    }

    public void AddExp(long exp, TransactionPayload payload)
    {
        if (exp > 0) inventory.LeaguesPointsWallet.Add(exp, payload);
    }

    public void AddTemporaryExp(int value)
    {
        if (value > 0) inventory.LeaguesCachedPointsWallet.Add(value, TransactionPayload.Default);
    }

    public void ClearTemporaryExp() => inventory.LeaguesCachedPointsWallet.Set(0);

    public void ResetExp() => inventory.LeaguesPointsWallet.Set(0);

    /// <summary>Call it when the player has seen his new points.</summary>
    public void RefreshTemporaryMilestoneIndex() =>
        Save.MilestoneTemporaryIndex = Math.Max(Save.MilestoneTemporaryIndex, CountReached(CurrentLeagueExperience - TemporaryExp));

    /// <summary>Also those that the points of a new league have passed already.</summary>
    public void CountMilestones()
    {
        Save.MilestoneIndex = Math.Max(Save.MilestoneIndex, CountReached(CurrentLeagueExperience));
        RefreshTemporaryMilestoneIndex();
        while (Save.LastReachedMilestoneIndex < Save.MilestoneIndex - 1) reports.Send("reward_reached", ("MilestoneIndex", ++Save.LastReachedMilestoneIndex));
        saves.Save();
    }

    private int CountReached(long points) =>
        Enumerable.Range(0, configs.Leagues[Save.LeagueIndex].MilestoneRewards.Count)
            .Count(milestone => points >= GetMilestoneCumulativeExperience(Save.LeagueIndex, milestone));
}
