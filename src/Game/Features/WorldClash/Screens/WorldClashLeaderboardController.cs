using Farshot.Engine;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Progress;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Controller of the leaderboard screen: updates it during the competition.</summary>
public sealed class WorldClashLeaderboardController : Component
{
    private const string BoostStart = "boost_start";
    private const string BoostLoop = "boost_loop";
    private const double SecondsToCover = 0.3;
    private const double SecondsToBoost = 0.6; // shows both teams first, and then the boost

    [Inject] private readonly WorldClashDataModel model = null!;
    [Inject] private readonly WorldClashTimeModel time = null!;
    [Inject] private readonly WorldClashAutoUpdater updater = null!;
    [Inject] private readonly WorldClashAccountModel accounts = null!;
    [Inject] private readonly WorldClashMissionsModel missions = null!;
    [Inject] private readonly WorldClashConfigsProvider configs = null!;
    [Inject] private readonly WorldClashAnalyticsService analytics = null!;
    [Inject] private readonly WorldClashFlow flow = null!;
    [Inject] private readonly UiManager ui = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly MyAvatarManager portrait = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly Localization texts = null!;

    private bool isOpening;
    private bool isBoostPlaying;

    private WorldClashLeaderboardView View => Object.Require<WorldClashLeaderboardView>();

    protected override void OnCreate()
    {
        View.HelpButton.OnPointerClick += () => flow.ShowHelp().Forget();
        View.RewardsButton.OnPointerClick += () => ShowRewards().Forget();
        Object.Add(new EverySecond(ShowTimes));
    }

    protected override void OnEnable()
    {
        if (model.Player is not { } player) return;
        var (looks, isFirst) = (WorldClashTeamLook.Of(model.Teams), player.OnFirstTeam);
        View.SetTeams(looks[isFirst], looks[!isFirst], model.Teams[isFirst].Bots.Count + 1, model.Teams[!isFirst].Bots.Count);
        Open().Forget();
        updater.OnUpdatedScores += ShowScores;
        updater.BeginAutoUpdate();
        analytics.SendLeaderBoardPopUpOpen();
    }

    protected override void OnDisable()
    {
        updater.OnUpdatedScores -= ShowScores;
        StopBoostSounds();
    }

    private void ShowScores()
    {
        if (model.Player is not { } player || updater.LastTeamsScores is not { } teams) return;
        var (own, other) = (teams[player.OnFirstTeam], teams[!player.OnFirstTeam]);
        var members = Sort(own);
        var place = members.FindIndex(static member => member.IsPlayer);
        View.SetPoints(own.TeamPoints, other.TeamPoints, animate: !isOpening);
        View.SetOwn(place + 1, members[place]);
        WorldClashLeaderboardView.Fill(View.Own, members);
        WorldClashLeaderboardView.Fill(View.Other, Sort(other));
        View.SetNews(missions.GetNewCompletedMissions().Count);
        ShowTimes();
        if (!isOpening) ShowBoost();
    }

    private async Task Open()
    {
        isOpening = true;
        View.SetBoost(null);
        await Wait.Seconds(SecondsToBoost, cancel: WhileRunning);
        isOpening = false;
        ShowBoost();
    }

    private void ShowBoost()
    {
        if (model.Player is not { } player || updater.LastTeamsScores is not { } teams) return;
        bool? isOwn = teams[player.OnFirstTeam].IsBoostActive ? true : teams[!player.OnFirstTeam].IsBoostActive ? false : null;
        View.SetBoost(isOwn);
        if (isOwn is null) StopBoostSounds();
        else if (!isBoostPlaying) PlayBoost().Forget();
    }

    private async Task PlayBoost()
    {
        isBoostPlaying = true;
        sounds.Play(BoostStart);
        await Wait.While(() => sounds.IsPlayed(BoostStart), WhileRunning);
        if (isBoostPlaying) sounds.Play(BoostLoop);
    }

    /// <summary>Updates the bars: the fill of the pool during a race, the remaining time during a boost.</summary>
    private void ShowTimes()
    {
        if (!time.IsActiveByTime) View.Close();
        if (model.Player is not { } player || updater.LastTeamsScores is not { } teams) return;
        View.Phase.Active = !teams[true].IsBoostActive && !teams[false].IsBoostActive;
        View.PhaseTimer.Text = Until(time.CurrentMaxScoringEnd);
        var left = (float)(time.CurrentActiveEnd - time.CurrentTime) / (time.CurrentActiveEnd - time.CurrentScoringStart);
        var pool = configs.BoostConfigRemote.BoostPointsPool;
        foreach (var (corner, team) in new[] { (View.Own, teams[player.OnFirstTeam]), (View.Other, teams[!player.OnFirstTeam]) })
        {
            if (team.IsBoostActive) corner.SetBar(left, Until(time.CurrentActiveEnd));
            else corner.SetBar((float)team.ScorePhaseSum / pool, $"{Math.Clamp(team.ScorePhaseSum, 0, pool):N0}/{pool:N0}");
        }
    }

    /// <summary>Sorts the members by score, descending; the player comes last among equals.</summary>
    private List<ClashMember> Sort(TeamScoreState team) => [.. team.MemberScores.OrderByDescending(static member => member.Score).Select(member =>
    {
        if (member.Id == model.Player?.Id) return new ClashMember(games.PlayerName, portrait.Shown, member.Score, IsPlayer: true);
        var person = accounts.GetBotAccount(member.Id).Person;
        return new ClashMember(person.Name, person.Avatar, member.Score);
    })];

    private void StopBoostSounds()
    {
        isBoostPlaying = false;
        sounds.Stop(BoostStart);
        sounds.Stop(BoostLoop);
    }

    /// <summary>Opens the rewards screen and pauses the leaderboard below it.</summary>
    private async Task ShowRewards()
    {
        flow.ShowRewards().Forget();
        await Wait.Seconds(SecondsToCover, Clock.Unscaled, WhileRunning);
        Object.Active = false;
        await Wait.While(() => ui.GetUiElement<WorldClashRewardsView>() is not null, WhileAlive);
        if (!View.HasContainer) return; // the player may have left the event meanwhile
        Object.Active = true;
        Object.Require<Entrance>().Skip();
    }

    private string Until(long moment) => texts.FormatTimespanDHM(time.GetTimeUntil(moment));
}
