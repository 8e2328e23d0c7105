/*
 * Condenses the statistics that ActionFeatsModel holds for the match into one custom event, with
 * the counters flattened to text.
 */
using System.Globalization;
using Farshot.Game.Core;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Feats;

/// <summary>Analytics of the feats achieved in a match.</summary>
public sealed class ActionFeatsAnalyticsService(ActionFeatsModel model, IGameplayManager games, AnalyticsManager analytics)
{
    private const string ActionPhaseLevelEnd = "ap.level_action";

    public void SendMatchEndEvent()
    {
        // Before the first match there are no statistics, and nothing is sent.
        if (model.MatchStatistics is not { } statistics) return;
        // In a ranked tourney the money covers all rounds so far, but the counters only this
        // match. A batch entry of "2:1" means that one shot achieved two feats.
        analytics.SendCustomEvent(
            ActionPhaseLevelEnd,
            ("level_name", model.ArenaName),
            ("total_action_money", model.TotalFeatReward),
            ("action_name_amount", string.Join(", ", statistics.ActionFeatCounter.Select(static feat => $"{feat.ActionFeatName}:{feat.AchievementCount}"))),
            ("multiple_actions_amount", string.Join(", ", statistics.MultiActionCounter.Select(static batch => $"{batch.Size}:{batch.Count}"))),
            ("win_count", games.GlobalGamesWon.ToString(CultureInfo.InvariantCulture)));
    }
}
