using System.Globalization;
using Farshot.Engine;
using Farshot.Game.App.Levels;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.Tourneys.Saves;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Features.Tourneys.Stadium;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Match.Flow;
using Farshot.Game.Menu;
using Farshot.Game.Modes;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Flow of the Ring Cup: navigation from its page through the rounds and back.</summary>
public sealed class RingTourney(
    RankedManager tourney,
    RingAttempts attempts,
    RingTokens tokens,
    SideMatchStarter matches,
    LoadingManager loading,
    ArenaLoader arenas,
    ILeaguesExperienceHandler leaguePoints,
    ItemsCombatHelper combat,
    SchedulerSystem scheduler,
    Lazy<IMainMenuTabManager> tabs,
    UiManager ui,
    TinyMessagePopup messages,
    MenuMusicController music,
    Localization texts,
    Scope services,
    RandomSource random) : IInitialize
{
    private const string Stadium = "tournament_arena";
    private const string ReturnId = "RudiroWin_RankedScreen";
    private const double SecondsOfCheer = 2;
    private const double MostSecondsToPage = 3; // behind the loading screen
    private const float SightAtNight = 60; // metres: all lanes lie in full light

    private readonly RandomSource settings = random.Fork(); // separate, so that they do not change the random numbers of a duel

    private bool isEntering;

    /// <summary>Raised to open the tourney's page.</summary>
    public event Action? PageRequested;

    /// <summary>The tourney's name in analytics.</summary>
    public string LevelName => string.Create(CultureInfo.InvariantCulture, $"{RankedManager.Id} tokens {tokens.Count}. {StageRecord.RudiroStageId}");

    public void Initialize()
    {
        attempts.Refresh();
        tokens.Refresh();
        services.Inject(tourney.MatchData.UnlockCondition);
        tourney.MatchData.UnlockCondition.Initialize();
        loading.OnMainMenuLoadStarted += tourney.Abandon;
    }

    /// <summary>Starts a tourney. If that fails, the attempt is returned.</summary>
    public async Task Enter()
    {
        if (isEntering || loading.IsLoading || !tourney.TryEnter()) return;
        isEntering = true;
        try
        {
            leaguePoints.ClearTemporaryExp();
            music.BattlePiece = await arenas.GetMusic(Stadium);
            music.PlayMusic(MenuMusicLocation.Battle);
            if (!await PlayRound()) Return();
        }
        catch (Exception error)
        {
            Log.Error("A tourney could not begin", error);
            Return();
            messages.ShowMessage(texts.GetTranslation("Tourney.CannotBegin"), 2, icon: SignIcons.Retry);
        }
        finally { isEntering = false; }

        void Return()
        {
            tourney.GiveAttemptBack();
            music.BattlePiece = null;
            music.PlayMusic(MenuMusicLocation.RingCup);
        }
    }

    /// <summary>Loads the stadium for the next round, with a random lane and weather. The last round takes place under floodlights.</summary>
    public Task<bool> PlayRound()
    {
        var (round, isFinal) = (tourney.CurrentRound, tourney.IsFinalRound);
        var lane = settings.Range(0, tourney.RemainingMembers / 2);
        var look = settings.Pick([StadiumLook.Day, null, StadiumLook.Snow]);
        var stadium = LevelScene.Of(arenas, Stadium, round + 1, new() { Round = round, PlayerSpot = lane, EnemySpot = lane }, change: arena =>
        {
            if (isFinal) FloodlitStadium.Switch(arena, SightAtNight);
            else look?.Apply(arena);
            arena.Add(new StadiumCrowd { IsNight = isFinal });
        });
        return matches.Open(new LoadingData(stadium, new(SceneNames.Tournament, LoadMode.Additive)) { Screen = LoadingScreenNames.RankedLarge });
    }

    /// <summary>Shows the celebration of a qualified player.</summary>
    /// <param name="won">The rounds that the player has won.</param>
    public async Task CelebrateRound(int won, CancellationToken cancel)
    {
        var screen = ui.ShowUiElement<QualifiedScreen>(prepare: screen =>
        {
            screen.Way.Show(won, RankedManager.Rounds);
            screen.Fighter.Show("robin", "victory", combat.GetPlayerBattleItems(EquipmentSlotType.Bow) with { Weapon = null }, "joy").Forget();
        });
        try { await Wait.Seconds(SecondsOfCheer, cancel: cancel); }
        finally { ui.HideUiElement(screen); }
    }

    /// <summary>Returns from the podium to the tourney's page, where the new token arrives. The lobby on the way there stays covered.</summary>
    public async Task<bool> Leave()
    {
        TaskCompletionSource arrived = new();
        scheduler.ScheduleUnique(ReturnId, ScheduleOrder.HighestPriority, async () =>
        {
            try { await ShowPage(); }
            finally { arrived.TrySetResult(); }
        }, GameState.Popup);
        using var _ = loading.KeepCovered();
        if (!await loading.LoadMainMenuScene()) return false;
        await Wait.AtMost(MostSecondsToPage, arrived.Task);
        return true;
    }

    /// <summary>Returns from the podium of a survival to the menu, which stays covered until the event has opened its leaderboard.</summary>
    public async Task<bool> LeaveSurvival()
    {
        using var _ = loading.KeepCovered();
        if (!await loading.LoadMainMenuScene()) return false;
        await Wait.AtMost(MostSecondsToPage, Wait.While(() => scheduler.HasScheduled(ISurvivalRankedManager.LeaderboardId)));
        return true;
    }

    /// <summary>Opens the page of the Ring Cup from any page of the tourneys.</summary>
    public void RequestPage() => PageRequested.Raise(this);

    /// <summary>Opens the page of the Ring Cup from anywhere in the menu.</summary>
    public async Task ShowPage()
    {
        await tabs.Value.SwitchToTab(GameState.Ranked);
        RequestPage();
    }
}
