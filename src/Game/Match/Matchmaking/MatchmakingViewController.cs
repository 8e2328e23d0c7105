using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Items;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.UI;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>
/// Matchmaking controller: its screen covers the lobby while the arena is loaded, and the duel waits until the screen has closed.
/// After any failure the player is back in the lobby and can try again.
/// </summary>
public sealed class MatchmakingViewController(
    UIService screens,
    LoadingManager loading,
    TournamentsManager ladder,
    GameplayManager games,
    ItemsCombatHelper combat,
    IPersonsProvider persons,
    InputManager input,
    FrameTime time,
    GameStateManager states,
    DataManager registry,
    TinyMessagePopup messages,
    Localization texts,
    RemoteConfigsManager configs) : IPopupObstacle
{
    public const string AssetName = "MatchmakingView";
    public const string AssetNameRevamp = "MatchmakingViewRevamp";
    public const string AssetNameRevamp2 = "MatchmakingView_Revamp2";

    private const double MostSecondsToCover = 5;
    private const double MostSecondsForFighters = 20;
    private const string PlayerBody = "robin";

    /// <summary>True from the start of the search until the match is visible.</summary>
    public bool IsWorking { get; private set; }

    bool IPopupObstacle.IsInTheWay => IsWorking; // the lobby is still open while the screen appears

    /// <summary>
    /// Prepares the next match and starts loading it. Completes when the matchmaking screen covers the lobby. A later failure returns to
    /// the lobby automatically.
    /// </summary>
    public async Task FindMatch()
    {
        if (IsWorking) return;
        IsWorking = true;
        MatchmakingScreen? screen = null;
        try
        {
            var match = ladder.ComputeTemporaryLevelInfo();
            match.AllowsMovement = true;
            screen = CreateScreen();
            screen.Initialize(Describe(match, screen.SpinAvatarsCount));
            screens.ShowScreen(screen, UILayer.MiddleUI);
            await Wait.AtMost(MostSecondsToCover, Wait.Until(() => screen.IsIntroComplete || screen.IsDestroyed));
            games.SetGameplayActive(true);
            states.EnterMatch(); // the lobby may close only now
        }
        catch
        {
            End(screen);
            throw;
        }
        LeadIntoMatch(screen).Forget();
    }

    private MatchmakingScreen CreateScreen() => configs.Get<MatchmakingRemoteConfig>() switch
    {
        { IsAnimeRevampEnabled: true } => screens.CreateScreen<MatchmakingView>(AssetNameRevamp2),
        { IsRevampEnabled: true } => screens.CreateScreen<MatchmakingViewRevamp>(AssetNameRevamp),
        _ => screens.CreateScreen<MatchmakingView>(AssetName),
    };

    private async Task LeadIntoMatch(MatchmakingScreen screen)
    {
        using CancellationTokenSource left = new();
        loading.OnMainMenuLoadStarted += left.Cancel;
        try
        {
            if (time.Scale == 0) await Wait.While(() => time.Scale == 0, left.Token); // a video still covers the search, and needs a click to end
            using var locked = input.Lock();
            await Open(left.Token);
            await Wait.While(() => loading.IsCovering, left.Token);
            await screen.StartFlow(left.Token);
            End(screen);
        }
        catch (Exception error)
        {
            End(screen);
            if (left.IsCancellationRequested) return; // the lobby is already being loaded
            Log.Error("Matchmaking did not lead to a match", error);
            await ReturnToLobby();
        }
        finally { loading.OnMainMenuLoadStarted -= left.Cancel; }
    }

    /// <summary>Loads the arena and completes when both fighters exist.</summary>
    private async Task Open(CancellationToken cancel)
    {
        var level = ladder.GetSelectedLevelData() ?? throw new InvalidOperationException("The next match has no level.");
        do await Wait.While(() => loading.IsLoading, cancel);
        while (!await loading.LoadHidden(level.LoadingData));
        if (!await Wait.AtMost(MostSecondsForFighters, registry.WaitUntilSet(["Player", "Enemy"], cancel)))
            throw new TimeoutException("The match scene has no fighters after the time limit.");
        cancel.ThrowIfCancellationRequested();
    }

    private void End(MatchmakingScreen? screen)
    {
        screens.DestroyScreen(screen);
        IsWorking = false;
    }

    private async Task ReturnToLobby()
    {
        games.SetGameplayActive(false);
        messages.ShowMessage(texts.GetTranslation("Loading.Failed"), 2);
        if (loading.IsInMainMenu) states.SetState(GameState.MainMenu);
        else await loading.LoadMainMenuScene();
    }

    private MatchmakingInitializeData Describe(TemporaryLevelInfo match, int avatars)
    {
        MatchmakingInitializeData.Fighter player = new(
            games.PlayerName, match.PlayerPower, PlayerBody, combat.GetPlayerBattleItems(match.WeaponType), gear => combat.GetCombatPower(gear, isPlayer: true));
        MatchmakingInitializeData.Fighter enemy = new(
            games.EnemyName ?? "", match.EnemyPower, match.Enemy?.Body ?? PlayerBody, combat.GetEnemyBattleItems(match),
            gear => combat.GetCombatPower(gear, isPlayer: false));
        var faces = persons.GetPersonsHolder(PersonsUsagePlace.Tournaments).GetRandomPersons(avatars).Select(static person => person.Avatar!);
        return new(match.WeaponType, player, enemy, [.. faces]);
    }
}
