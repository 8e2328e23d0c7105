using System.Globalization;
using Farshot.Engine.Storage;
using Farshot.Game.Core;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Analytics events of World Clash.</summary>
public sealed class WorldClashAnalyticsService(
    WorldClashDataModel model,
    WorldClashTimeModel time,
    WorldClashStatusProvider status,
    WorldClashAutoUpdater updater,
    WorldClashEventSaveManager save,
    IGameplayManager games,
    Preferences preferences,
    AnalyticsManager analytics)
{
    private const string StartBattlesCount = "WC_StartBattlesCount";

    /// <summary>Sent when a week begins for the player.</summary>
    public void SendMatchingStart()
    {
        if (!time.IsMatching) return;
        preferences.Set(StartBattlesCount, games.GlobalGamesPlayed);
        Send("wc.matchmake_start");
    }

    /// <param name="isAuto">The popup was opened automatically.</param>
    public void SendTutorialPopUpOpen(bool isAuto) => Send("wc.tutorial_popup_open", ("is_auto", $"{isAuto}"));

    public void SendMatchmakingPopUpOpen() => Send("wc.matchmake_popup_open", ("is_matchmaking", $"{time.IsMatching}"));

    public void SendCompetitionWaitPopUpOpen() => Send("wc.competition_wait_popup_open");

    public void SendCompetitionStarted() =>
        Send("wc.competition_start", ("team_name", status.PlayerTeam is WorldClashTeam.None ? "NotSelected" : $"{status.PlayerTeam}"));

    public void SendLeaderBoardPopUpOpen() => Send("wc.lb_popup_open", ("booster_phase", $"{updater.LastBoostPhase}"));

    /// <summary>Sent when a video has doubled the player's league points.</summary>
    public void SendRvPointsReceived(int points) => Send("wc.rv_league_points", ("lp_amount", Text(points)));

    /// <summary>Sent once a week, at the end.</summary>
    public void SendCompletedMissions(IReadOnlyList<MissionData> completedMissions)
    {
        if (save.SaveData.IsCompletedMissionsSent) return;
        var scores = model.CalculateTeamsScores();
        var isFirstBetter = scores.First.TeamPoints > scores.Second.TeamPoints;
        Send("wc.mission_complete",
            ("missions", string.Join(',', completedMissions.Select(static mission => mission.Id))),
            ("team_name", $"{model.Teams[isFirstBetter].TeamName}"),
            ("total_mission_complete", Text(completedMissions.Count)),
            ("team_win", model.Player?.OnFirstTeam == isFirstBetter),
            ("highest_score", Math.Max(scores.First.HighestScore, scores.Second.HighestScore)));
        save.SaveData.IsCompletedMissionsSent = true;
        save.Save();
    }

    public void SendRewardClaim(string itemId, int amount) => Send("wc.reward_claim", ("reward_id", itemId), ("reward_amount", Text(amount)));

    /// <param name="maxScoring">The player's points in the best race for the boost.</param>
    /// <param name="totalScoring">The player's points in all races.</param>
    public void SendEventEnd(int maxScoring, int totalScoring) =>
        Send("wc.event_end", ("player_max_single_booster_score", Text(maxScoring)), ("player_total_booster_score", Text(totalScoring)));

    private void Send(string name, params ReadOnlySpan<(string Key, object Value)> properties)
    {
        var (score, place) = GetLeaderBoardStats();
        analytics.SendCustomEvent(name,
        [
            .. properties,
            ("level_number", Text(games.GlobalGamesWon)),
            ("event_id", $"{save.SaveData.Id}"),
            ("is_active", $"{save.SaveData.State is EventState.StartRequired or EventState.Active}"),
            ("match_count", Text(games.GlobalGamesPlayed - preferences.Get(StartBattlesCount, 0))),
            ("lb_score", Text(score)),
            ("lb_place", Text(place)),
        ]);
    }

    private (int Score, int Place) GetLeaderBoardStats()
    {
        if (model.Player is not { } player || updater.LastTeamsScores?[player.OnFirstTeam] is not { } team) return (0, 0);
        var score = team.MemberScores.FirstOrDefault(member => member.Id == player.Id).Score;
        return (score, team.GetRank(score) + 1);
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
