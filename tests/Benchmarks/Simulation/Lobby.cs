using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Survival.Screens;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop;
using Farshot.Game.Tests;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Benchmarks.Simulation;

/// <summary>Simulates the return to the lobby, with all popups and tutorials that are shown there.</summary>
internal sealed class Lobby(SimulatedSession evening)
{
    private const int MostFrames = 1200; // of a return, popups included
    private const int FewPopups = 2; // on one return
    private const int Calm = 6; // frames without a change until the player continues
    private const int CalmOfPupil = 14; // a tutorial starts after a short delay
    private const int Patience = 16; // frames that a popup stays open, the least time to see it

    /// <summary>Popups that announce a new feature when they are shown for the first time.</summary>
    private static readonly Dictionary<string, string> Openings = new()
    {
        ["LeagueScreen_Show"] = "League",
        ["HeadshotStartRequired_V2"] = "Headshot Climb",
        ["ActionTournamentStart"] = "Tournament",
        ["SurvivalStart_TutorialScreen"] = "Survival",
        ["WorldClashTutorial"] = "World Clash",
    };

    private readonly HeadlessGame game = evening.Game;
    private readonly PlayerStatistics diary = evening.Diary;

    /// <summary>Prizes of events that were received on the return.</summary>
    public int Prizes { get; set; }

    public void Return()
    {
        var (scheduler, states, line) = (Get<SchedulerSystem>(), Get<GameStateManager>(), game.Lines.Count);
        List<string> seen = [];
        HashSet<string> offers = [];
        var known = diary.Opened.Count;
        var patience = Lessons.All.All(lesson => Get<TutorialManager>().IsSequenceComplete(lesson.Id)) ? Calm : CalmOfPupil;
        for (var (frame, calm, looked) = (0, 0, 0); calm < patience; frame++)
        {
            if (frame == MostFrames) throw new TimeoutException($"No way back to the lobby:\n{string.Join("\n", game.Lines.TakeLast(12))}");
            game.Step();
            for (; line < game.Lines.Count; line++)
            {
                if (PopupAt(line) is { } popup) See(popup);
                if (OfferAt(line) is { } offer) SeeOffer(offer);
            }
            calm = scheduler.IsInIdle(true) && !scheduler.ArePopupsDelayed && states.CurrentState is GameState.MainMenu ? calm + 1 : 0;
            looked = calm == 0 ? looked + 1 : 0;
            if (looked > 0 && looked % Patience == 0) Attend();
        }
        if (diary.Opened.Count > known + 1) diary.Crowds[$"opened {string.Join(" + ", diary.Opened.Skip(known))}"] = 1;
        var today = diary.Today;
        (today.Waits, today.MostPopups) = (Math.Max(today.Waits, game.Loop.Tasks.Waiting), Math.Max(today.MostPopups, seen.Count));
        today.Popups += seen.Count;
        if (seen.Count > FewPopups) PlayerStatistics.Count(diary.Crowds, string.Join(" + ", seen));

        void See(string popup)
        {
            PlayerStatistics.Count(diary.Popups, popup);
            seen.Add(popup);
            if (Openings.TryGetValue(popup, out var feature)) Meet(feature);
        }

        void SeeOffer(string offer)
        {
            diary.Offers.Add($"{Get<GameplayManager>().GlobalGamesWon}: {offer}");
            if (!offers.Add(offer)) diary.Note($"{offer} twice on one return");
        }
    }

    private T Get<T>() where T : class => evening.Get<T>();

    /// <summary>The popup that started in a line of the log; null if there was none, or if it had nothing to show.</summary>
    private string? PopupAt(int line)
    {
        if (game.Lines[line].Split("[Scheduler] Entity ") is not [_, var entity] || !entity.EndsWith(" started", StringComparison.Ordinal)) return null;
        var popup = entity.Split(' ')[0];
        return popup == LobbyTab.LobbyTabShow || game.Lines.ElementAtOrDefault(line + 1) == game.Lines[line].Replace(" started", " ended") ? null : popup;
    }

    /// <summary>The automatic offer that was shown according to a line of the log.</summary>
    private string? OfferAt(int line) =>
        game.Lines[line].Split("[OfferPopupScheduler] displayed ") is [_, var shown] ? NameOf(shown.Split(':', ' ')[1]) : null;

    private string NameOf(string offer) => Get<OffersConfig>().GetOfferByID(offer)!.Name is { Length: > 0 } name ? name : offer;

    /// <summary>Records that a feature was announced; only the first time counts.</summary>
    private void Meet(string feature)
    {
        if (diary.Opened.Exists(entry => entry.EndsWith($": {feature}", StringComparison.Ordinal))) return;
        diary.Opened.Add($"{Get<GameplayManager>().GlobalGamesWon}: {feature}");
    }

    /// <summary>Completes the available action on the topmost page or popup, or closes it.</summary>
    private void Attend()
    {
        if (!Get<GameStateManager>().IsMainMenuReady && !MainMenuTabManager.IsPage(Get<GameStateManager>().CurrentState)) return;
        if (game.World.GetAll<MenuLesson>().Count > 0 && game.World.GetAll<TutorialStepInteractableAnchor>().Find(static step => step.IsActivated) is { } step)
        {
            if (!step.Id.StartsWith("FirstUpgrade")) Meet($"lesson {step.Id.Split('.')[0]}"); // it continues the tutorial that led the player to the armory
            game.Click(step.Object);
            return;
        }
        if (game.World.GetAll<Button>().Find(static button => button.Object.Name is "Notification.Ask.No" or Constants.Localization.RATE_US_POSTPONE) is { } refusal)
        {
            game.Click(refusal.Object);
            return;
        }
        if (game.World.GetAll<RewardScreenView>() is [{ } rewards, ..])
        {
            game.Click(rewards.ExitButton.Object);
            return;
        }
        var top = Enum.GetValues<UILayer>().Where(static layer => layer >= UILayer.BackPopup).OrderDescending()
            .SelectMany(layer => Get<UiLayers>()[layer].Object.Children.Reverse())
            .FirstOrDefault(static screen => screen.Active && (screen.Get<AbstractScreen>() is not null || screen.Get<UiScreenBase>() is not null));
        if (top is null) game.Loop.Enter(() => Get<IMainMenuTabManager>().SwitchToTab(GameState.MainMenu).Forget());
        else Attend(top);
    }

    private void Attend(SceneObject screen)
    {
        if (screen.Get<WorldClashRewardsView>() is not null && Get<WorldClashLifecycleController>().State is EventState.FinishRequired)
            diary.Clashes[diary.Days.Count] = PlaceInClash();
        Button[] ways = (screen.Get<AbstractScreen>() as Component ?? screen.Get<UiScreenBase>()) switch
        {
            ActionTournamentStartView start => [start.StartButton],
            ActionTournamentLeaderboardView table => [table.ClaimButton, .. table.CloseButtons],
            ActionTournamentRewardsView prizes => [prizes.ClaimButton],
            ActionTournamentBaseView other => [.. other.CloseButtons],
            WorldClashRewardsView rewards => [rewards.ClaimButton, rewards.CloseButton],
            WorldClashTeamSelectionView teams => [teams.StartButton, teams.First.Button],
            SurvivalLobbyScreen pillars => [pillars.Table.ClaimButton, pillars.ExitButton],
            _ => [],
        };
        if (Array.Find(ways, static way => way.Object.IsActiveInTree) is { } way)
        {
            if (screen.Get<ActionTournamentRewardsView>() is not null) diary.Tournaments.Add(Get<ActionTournamentScoringModel>().CurrentPlayerScore);
            if (way == PrizeOn(screen)) Prizes++;
            game.Click(way.Object);
        }
        else if (ways.Length > 0) return; // not yet
        else if (screen.Get<AbstractScreen>() is { } other) game.Loop.Enter(other.Close);
        else game.Loop.Enter(screen.Require<UiScreenBase>().Close);
    }

    /// <summary>The button that claims the prize of an event.</summary>
    private static Button? PrizeOn(SceneObject screen) =>
        screen.Get<ActionTournamentLeaderboardView>()?.ClaimButton ?? screen.Get<ActionTournamentRewardsView>()?.ClaimButton
            ?? screen.Get<WorldClashRewardsView>()?.ClaimButton ?? screen.Get<SurvivalLobbyScreen>()?.Table.ClaimButton;

    private int PlaceInClash()
    {
        if (Get<WorldClashDataModel>() is not { Player: { } player } clash) return 0;
        var team = clash.CalculateTeamsScores()[player.OnFirstTeam];
        return team.GetRank(team.MemberScores[^1].Score) + 1;
    }
}
