using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Features.Leagues.Screens;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Config;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Leagues;

/// <summary>
/// Controller of the league widget in the lobby. After a match it animates the player's climb; if that reached something new, the
/// league screen opens automatically.
/// </summary>
public sealed class LeagueWidgetBehaviour(
    LeaguesSystem leagues,
    LeagueSaveDataManager saves,
    LeaguesExperienceManager experience,
    LeaguesPlayerPlaceCalculator places,
    LeagueRewardsManager rewards,
    GameplayManager games,
    RemoteConfigsManager configs,
    SchedulerSystem scheduler,
    UiManager screens,
    HapticsManager haptics,
    LockedFeatureMessage lockedMessage) : ILobbyTabBehaviour, ILeagueWidget
{
    private const string LeagueScreenShowId = "LeagueScreen_Show";

    private LobbyTabView? lobby;
    private LeagueWidgetView? view;
    private int shownProgress; // the player's progress when the league screen was last open; 0 before the first milestone

    private bool IsOpen => leagues.IsInitialized && leagues.IsUnlocked;

    /// <summary>A number that grows with each milestone and with each league, which has fewer than a hundred of them.</summary>
    private int Progress => saves.SaveData.LeagueIndex * 100 + saves.SaveData.MilestoneIndex;

    public async Task ConfigureAsync(LobbyTabView newLobby)
    {
        lobby = newLobby;
        view = lobby.Object.GetInTree<LeagueWidgetView>();
        if (view is null) return;
        var isHidden = !leagues.IsInitialized
            || configs.Get<MainScreenCleanupRemoteConfig>().ShouldHideLockedFeature(games.GlobalGamesWon, leagues.UnlockWins, IsOpen);
        view.Object.Active = !isHidden;
        view.Button.OnPointerClick += HandleClicked;
        view.Table.PlayerClicked += () => Open(atPlayer: true);
        if (!IsOpen)
        {
            view.ShowLocked(leagues.UnlockWins);
            return;
        }
        if (shownProgress == 0) shownProgress = Progress; // the first milestone of a career does not open the league screen
        await ShowStanding(view);
    }

    public void Stop() => view = null;

    /// <summary>Animates the new points. They are booked even if the player leaves before the end.</summary>
    public async Task RunBehaviour()
    {
        if (view.Live is not { } shown || !IsOpen) return;
        if (experience.TemporaryExp > 0)
        {
            try { await shown.Climb(experience.Exp, places.GetPlayerPlace(), lobby!.ArenaSelection.MoneyStart.Transform.WorldPosition).Completion(); }
            finally { experience.ClearTemporaryExp(); }
        }
        if (shown.IsDestroyed) return;
        await ShowStanding(shown); // the player's neighbours in the table have changed
        if (shownProgress >= Progress) return;
        saves.SaveData.FeaturePresented = true;
        saves.Save();
        scheduler.ScheduleUnique(LeagueScreenShowId, ScheduleOrder.NormalPriority, () => ShowLeague(atPlayer: false), GameState.Popup);
    }

    private void HandleClicked()
    {
        if (IsOpen) Open(atPlayer: false);
        else if (lockedMessage.TryShow(leagues.UnlockWins)) haptics.PlayDeny();
    }

    private void Open(bool atPlayer) =>
        scheduler.Schedule(LeagueScreenShowId, ScheduleOrder.ImmediatePriority, () => ShowLeague(atPlayer), GameState.Popup);

    private async Task ShowLeague(bool atPlayer)
    {
        await screens.ShowAwaitableScreen<LeagueScreen>(UILayer.MiddlePopup, screen => screen.StartsAtPlayer = atPlayer);
        shownProgress = Progress;
        if (view.Live is { } shown) await ShowStanding(shown); // the player may have been promoted or claimed a reward
    }

    private async Task ShowStanding(LeagueWidgetView shown)
    {
        shown.ShowMembers(saves.SaveData.BotsMembers ?? [], leagues.GetPlayerData());
        ShowCall(shown);
        shown.ShowLeague(saves.SaveData.LeagueIndex, await rewards.GetPrizePicture(saves.SaveData.LeagueIndex));
        shown.Prize.Object.Active = !saves.SaveData.FinalLeagueCompleted;
    }

    private void ShowCall(LeagueWidgetView shown)
    {
        var hasReward = Enumerable.Range(0, rewards.LeagueMilestonesAmount).Any(rewards.CheckRewardTemporaryClaimable);
        var canMoveUp = experience.IsPromotionOpen; // also while the points that complete the league are still animated
        shown.ShowCall(canMoveUp && !leagues.IsMaxLevel ? "Leagues.MoveUp" : canMoveUp || hasReward ? "Rewards.Claim" : null);
    }
}
