using System.Numerics;
using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Leagues.Screens;
using Farshot.Game.Features.Rating;
using Farshot.Game.Match.Results;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop.Popups;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Tests.Match;

/// <summary>Test fixture: the whole game as in a window, with simulated touches that play the duels.</summary>
internal sealed class LadderGame : IDisposable
{
    private readonly Random hand;

    public LadderGame(int seed = 1, params Action<ScopeBuilder>[] changes) : this(seed, isTaught: true, changes) { }

    /// <param name="isTaught">All tutorials are completed and all pages unlocked; otherwise tutorials are shown automatically.</param>
    public LadderGame(int seed, bool isTaught, params Action<ScopeBuilder>[] changes)
    {
        hand = new(seed);
        Game = new(seed) { Delta = 0.04 };
        Game.Host.Install([GameScope.Install, Experience, .. changes]);
        Get<RemoteConfigsManager>().CloseEvents();
        Get<AdvertisementsManager>().Behaviour = VideoBehaviour.StaysAway; // they would have to be closed
        Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with { PriorityOrder = [] }); // they would cover the next match
        Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false }); // its question would be shown after a cup
        Get<DatabaseManager>().Provide("AskPermission", "true"); // requested earlier
        if (isTaught) Game.Loop.Enter(Get<TutorialManager>().CompleteAll);
        if (isTaught) Get<RemoteConfigsManager>().OpenPages();
        Game.Loop.Enter(() => Get<AppLoader>().Run().Forget());
    }

    private static void Experience(ScopeBuilder services)
    {
        services.Add<ExperiencedPlayer>();
        services.Add<OpenedChests>();
    }

    public HeadlessGame Game { get; }

    /// <summary>The player's random aiming error in degrees, to both sides.</summary>
    public float Tremble { get; init; }

    public IGameplayManager Games => Get<IGameplayManager>();
    public Player? Player => Get<DataManager>().GetData<Player>("Player");
    public Enemy? Enemy => Get<DataManager>().GetData<Enemy>("Enemy");

    private float Height => Game.Host.Canvas.Size.Y * Game.Host.Canvas.Scale; // of the screen, in pixels
    private Vector2 Finger => new Vector2(0.28f, 0.68f) * Height;

    public T Get<T>() where T : class => Game.Get<T>();

    /// <summary>Plays until a match is decided and its result is visible.</summary>
    /// <param name="error">The player's constant aiming error in degrees.</param>
    /// <param name="hitChance">The opponent's hit chance in per cent; null for that of the ladder.</param>
    public async Task PlayMatch(float error = 0, int? hitChance = null)
    {
        await Wait.Until(() => Enemy?.EnemyController?.Target is not null && Result is null);
        if (hitChance is { } chance) Enemy!.EnemyController!.SetDifficulty(chance, 0);
        using CancellationTokenSource decided = new();
        KeepShooting(error, decided.Token).Forget();
        await WaitForResult();
        decided.Cancel();
    }

    /// <summary>Waits until the result is visible; a defeat is shown in the arena first.</summary>
    public Task WaitForResult() => Wait.Until(() => Result?.Object.Parent == Get<UiLayers>()[UILayer.Base].Object);

    /// <summary>Plays until a single hit decides the match, and returns at that moment.</summary>
    public async Task PlayToLastHit(bool isWon)
    {
        await Wait.Until(() => Player?.PlayerController is { IsCanControl: true } && !Get<LoadingManager>().IsCovering);
        Character loser = isWon ? Enemy! : Player!;
        Enemy!.EnemyController!.SetDifficulty(isWon ? 0 : 100, 0);
        loser.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(1);
        using CancellationTokenSource decided = new();
        KeepShooting(error: isWon ? 0 : 20, decided.Token).Forget();
        await Wait.Until(() => loser.IsDead);
        decided.Cancel();
    }

    /// <summary>Shoots whenever the player has control.</summary>
    public async Task KeepShooting(float error, CancellationToken cancel)
    {
        while (true)
        {
            await Wait.Until(() => Player?.PlayerController is { IsCanControl: true }, cancel);
            await Shoot(Player!.PlayerController!, error, cancel);
        }
    }

    /// <summary>Taps the button of a result.</summary>
    public async Task Continue()
    {
        await Tap(Result!.NextButton);
        await Wait.Until(() => Result is null);
    }

    /// <summary>The league may open there if it has news.</summary>
    public async Task WaitForLobby()
    {
        while (Get<LoadingManager>().IsCovering || !Get<SchedulerSystem>().IsInIdle(true) || Get<SchedulerSystem>().HasScheduled(LobbyTab.LobbyTabShow))
        {
            if (Get<UiManager>().GetUiElement<LeagueScreen>() is { } league) await Tap(league.View.CloseButton);
            await Wait.NextFrame();
        }
    }

    /// <summary>Starts the next match from the lobby.</summary>
    public async Task LeaveLobby()
    {
        await WaitForLobby();
        await Tap(Get<UIService>().TryGetScreen<LobbyTabView>()!.ArenaSelection.PlayButton.Object);
        await Wait.Until(() => Get<GameStateManager>().CurrentState is GameState.Match);
    }

    /// <summary>Runs a script. On a timeout, the exception contains the last lines of the log.</summary>
    public void Play(Func<Task> script, int mostFrames = 36_000)
    {
        try { Game.Play(script, mostFrames); }
        catch (TimeoutException error) { throw new TimeoutException($"{error.Message}\n{string.Join("\n", Game.Lines.TakeLast(30))}", error); }
    }

    public void Dispose() => Game.Dispose();

    public async Task Tap(SceneObject target)
    {
        var middle = Game.MiddleOf(target);
        Game.Host.Pointers.Press(0, middle);
        await Wait.NextFrame();
        Game.Host.Pointers.Release(0, middle);
    }

    public ResultView? Result => Get<UIService>().TryGetScreen<ResultView>();

    /// <summary>Taps a button as soon as it exists and reacts.</summary>
    public async Task Tap(Button button)
    {
        await Wait.Until(() => button.IsReacting);
        await Wait.Seconds(0.5); // it may still be moving, and sooner it would be a double click
        await Tap(button.Object);
    }

    private async Task Shoot(PlayerController player, float error, CancellationToken cancel)
    {
        var pointers = Game.Host.Pointers;
        await Wait.While(() => Game.Host.Canvas.HitTest(Game.Host.Canvas.FromPixels(Finger)) is not null, cancel); // the loading screen is still moving away
        pointers.Press(0, Finger);
        try
        {
            await Wait.Until(() => player.IsReadyToShoot || !player.IsCanControl, cancel);
            var pitch = player.CalculateAimAngleToCentre() + error + (hand.NextSingle() * 2 - 1) * Tremble;
            var way = (PlayerController.MaxAngle + PlayerController.MinAngle) / 2 - pitch; // degrees up from the middle
            pointers.Press(0, Finger - new Vector2(0, way / (PlayerController.MaxAngle - PlayerController.MinAngle) * Height));
            await Wait.Seconds(0.1, cancel: cancel);
        }
        finally { pointers.Release(0, Finger); }
        await Wait.Seconds(0.2, cancel: cancel);
    }
}
