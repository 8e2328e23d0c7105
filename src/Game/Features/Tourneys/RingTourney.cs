using System.Globalization;
using Farshot.Engine;
using Farshot.Game.App.Levels;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Match.Flow;
using Farshot.Game.Menu;
using Farshot.Game.Modes;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Leads the player through the tourney of the ring: from its page into the first round, from round to round, and back.</summary>
public sealed class RingTourney(
    RankedManager tourney,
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
    Localization texts,
    RandomSource random) : IInitialize
{
    private const string ReturnId = "RudiroWin_RankedScreen";
    private const double SecondsOfCheer = 2;
    private const double MostSecondsToPage = 3; // behind the loading screen
    private const float SightAtNight = 60; // metres: all lanes lie in full light

    private readonly RandomSource weather = random.Apart();

    private bool isEntering;
    private StadiumLook? look;

    /// <summary>The player is led to the tourney's page.</summary>
    public event Action? PageRequested;

    /// <summary>What reports call the tourney.</summary>
    public string LevelName => string.Create(CultureInfo.InvariantCulture, $"{RankedManager.Id} tokens {tokens.Count}. Rudiro Stage 1");

    public void Initialize() => loading.OnMainMenuLoadStarted += tourney.Abandon;

    /// <summary>Begins a tourney. One that does not come about costs nothing.</summary>
    public async Task Enter()
    {
        if (isEntering || loading.IsLoading || !tourney.TryEnter()) return;
        isEntering = true;
        try
        {
            leaguePoints.ClearTemporaryExp();
            look = weather.Pick([StadiumLook.Day, null, StadiumLook.Snow]);
            if (!await PlayRound()) tourney.GiveAttemptBack();
        }
        catch (Exception error)
        {
            Log.Error("A tourney could not begin", error);
            tourney.GiveAttemptBack();
            messages.ShowMessage(texts.GetTranslation("Tourney.CannotBegin"), icon: SignIcons.Retry);
        }
        finally { isEntering = false; }
    }

    /// <summary>Loads the stadium for the round that comes next. The last one is fought under floodlights.</summary>
    public Task<bool> PlayRound()
    {
        var isFinal = tourney.IsFinalRound;
        var stadium = LevelScene.Of(arenas, "tournament_arena", tourney.CurrentRound + 1, change: arena =>
        {
            if (isFinal) FloodlitStadium.Switch(arena, SightAtNight);
            else look?.Apply(arena);
            arena.Add(new StadiumCrowd { IsNight = isFinal });
        });
        return matches.Open(new LoadingData(stadium, new(SceneNames.Tournament, LoadMode.Additive)) { Screen = LoadingScreenNames.RankedLarge });
    }

    /// <summary>Cheers a player who is through to the next round.</summary>
    /// <param name="won">The rounds that he has won.</param>
    public async Task CelebrateRound(int won, CancellationToken cancel)
    {
        var screen = ui.ShowUiElement<QualifiedScreen>(prepare: screen =>
        {
            screen.Way.Show(won, RankedManager.Rounds);
            screen.Fighter.Show("robin", "victory", combat.GetPlayerBattleItems(EquipmentSlotType.Bow), "joy").Forget();
        });
        try { await Wait.Seconds(SecondsOfCheer, cancel: cancel); }
        finally { ui.HideUiElement(screen); }
    }

    /// <summary>Leads from the podium to the page on which the new token arrives. The lobby, which lies on the way, is not seen.</summary>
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

    public Task<bool> LeaveToLobby() => loading.LoadMainMenuScene();

    /// <summary>Opens the page of the ring, wherever among the tourneys the player is.</summary>
    public void RequestPage() => PageRequested.Raise(this);

    /// <summary>Leads to the page of the ring, from wherever in the menu the player is.</summary>
    public async Task ShowPage()
    {
        await tabs.Value.SwitchToTab(GameState.Ranked);
        RequestPage();
    }
}
