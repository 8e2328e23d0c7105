using Farshot.Game.Core.Events;
using Farshot.Game.Features.Leagues.Config;
using Farshot.Game.Features.Leagues.Saves;

namespace Farshot.Game.Features.Leagues;

/// <summary>Migrates the save data after a change of the served settings. The caller saves.</summary>
public sealed class LeaguesMigrator(LeagueSaveDataManager saves, LeaguesConfigsProvider configs, LeaguesExperienceManager experience, EventsManager events)
{
    private const float SameMultiplier = 0.01f;

    private LeagueSaveData Save => saves.SaveData;

    /// <param name="renewBots">Draws new bots, since the old ones have points of the old curve.</param>
    public void Migrate(Action renewBots)
    {
        var (before, now) = (Save.Curve, experience.Curve);
        var hasNewCurve = before.BaseExperience != now.BaseExperience || MathF.Abs(before.Multiplier - now.Multiplier) > SameMultiplier;
        if (hasNewCurve)
        {
            renewBots();
            // a player who is already beyond the end of a shortened league keeps the old curve for comparison, or a longer one would give points
            var league = experience.GetLeagueIndexFromExp(experience.EarnedExp);
            if (league > Save.LeagueIndex || league < 0 && !Save.FinalLeagueCompleted) experience.RescaleExp(0);
            else
            {
                KeepProgress(before, now);
                Save.Curve = now;
                events.Fire(new LeaguesMigratedEvent());
            }
        }
        if (hasNewCurve || Save.LeagueLevelRewardsClaimed.Count != configs.Leagues[Save.LeagueIndex].MilestoneRewards.Count) MigrateMilestones();
    }

    /// <summary>Keeps the player's relative progress through the league on the new curve. Never removes earned points.</summary>
    private void KeepProgress(LeagueCurve before, LeagueCurve now)
    {
        var league = Save.LeagueIndex;
        if (before.SpanOf(league) == 0) return;
        var share = Math.Min((float)(experience.Exp - before.UpTo(league - 1)) / before.SpanOf(league), 1); // a league that is waiting for its promotion is complete
        experience.RescaleExp((long)MathF.Floor(share * now.SpanOf(league) + now.UpTo(league - 1)));
    }

    /// <summary>Keeps the number of claimed rewards, counted from the first milestone, but none for milestones that are not reached.</summary>
    private void MigrateMilestones()
    {
        var (league, points) = (Save.LeagueIndex, experience.CurrentLeagueExperience);
        long[] thresholds =
            [.. configs.Leagues[league].MilestoneRewards.Select((_, milestone) => experience.GetMilestoneCumulativeExperience(league, milestone))];
        var taken = Save.LeagueLevelRewardsClaimed.Count(static isClaimed => isClaimed);
        Save.LeagueLevelRewardsClaimed = [.. thresholds.Select((threshold, milestone) => milestone < taken && points >= threshold)];
        var next = Array.FindIndex(thresholds, threshold => points <= threshold);
        Save.MilestoneIndex = Save.MilestoneTemporaryIndex = next >= 0 ? next : thresholds.Length;
    }
}
