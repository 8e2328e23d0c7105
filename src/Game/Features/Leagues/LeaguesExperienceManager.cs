using Farshot.Engine;
using Farshot.Game.Features.Leagues.Config;
using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Leagues;

/// <summary>
/// Tracks the player's league points. They are never reset: the league follows from the curve. The points of the last match are
/// included at once, but also kept separately until their animation was shown.
/// </summary>
public sealed class LeaguesExperienceManager(LeaguesConfigsProvider configs, LeagueSaveDataManager saves, InventoryManager inventory, LeagueReports reports)
    : ILeaguesExperienceHandler, IInitialize
{
    private LeagueSaveData Save => saves.SaveData;

    /// <summary>The curve from the present served settings.</summary>
    public LeagueCurve Curve => new(configs.RemoteConfig.BaseLeagueExperience, configs.RemoteConfig.LeagueXpMultiplier);

    /// <summary>All points, including those whose animation was not shown yet.</summary>
    public long Exp => inventory.LeaguesPointsWallet.Balance;

    /// <summary>All points but those that a change of the curve has added.</summary>
    public long EarnedExp => Exp - Save.AddedExperience;

    public int TemporaryExp => (int)inventory.LeaguesCachedPointsWallet.Balance;

    /// <summary>The points since the start of the present league. They can exceed its length until the promotion.</summary>
    public long CurrentLeagueExperience => Exp - GetFullLeagueExperience(Save.LeagueIndex - 1);

    /// <summary>Whether the player has all points of the league and can be promoted, or complete the last league.</summary>
    public bool IsPromotionOpen => !Save.FinalLeagueCompleted && CurrentLeagueExperience >= Curve.SpanOf(Save.LeagueIndex);

    public void Initialize() => inventory.LeaguesPointsWallet.BalanceChanged += _ => CountMilestones();

    /// <summary>The total points at the end of a league, including all earlier leagues.</summary>
    public long GetFullLeagueExperience(int league) => Curve.UpTo(league);

    /// <summary>The points needed for a milestone, from the start of its league.</summary>
    public long GetMilestoneCumulativeExperience(int league, int milestone) => (long)(configs.Leagues[league].ShareOf(milestone) * Curve.SpanOf(league));

    /// <summary>The league for a number of total points; -1 beyond the last one.</summary>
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

    /// <summary>From now on all points count as shown, and so do the milestones that they reach.</summary>
    public void ClearTemporaryExp()
    {
        inventory.LeaguesCachedPointsWallet.Set(0);
        RefreshTemporaryMilestoneIndex();
        saves.Save();
    }

    public void ResetExp()
    {
        Save.AddedExperience = 0;
        inventory.LeaguesPointsWallet.Set(0);
    }

    /// <summary>Sets all points after a change of the curve. Never removes earned ones.</summary>
    public void RescaleExp(long exp)
    {
        var earned = EarnedExp;
        Save.AddedExperience = Math.Max(exp - earned, 0);
        inventory.LeaguesPointsWallet.Set(earned + Save.AddedExperience);
    }

    /// <summary>Updates and reports the reached milestones, including those of a new league that are already passed.</summary>
    public void CountMilestones()
    {
        Save.MilestoneIndex = Math.Max(Save.MilestoneIndex, CountReached(CurrentLeagueExperience));
        RefreshTemporaryMilestoneIndex();
        while (Save.LastReachedMilestoneIndex < Save.MilestoneIndex - 1) reports.Send("reward_reached", ("MilestoneIndex", $"{++Save.LastReachedMilestoneIndex}"));
        saves.Save();
    }

    private void RefreshTemporaryMilestoneIndex() =>
        Save.MilestoneTemporaryIndex = Math.Max(Save.MilestoneTemporaryIndex, CountReached(CurrentLeagueExperience - TemporaryExp));

    private int CountReached(long points) =>
        Enumerable.Range(0, configs.Leagues[Save.LeagueIndex].MilestoneRewards.Count)
            .Count(milestone => points >= GetMilestoneCumulativeExperience(Save.LeagueIndex, milestone));
}
