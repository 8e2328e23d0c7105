using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class MatchmakingTests
{
    [Theory]
    [InlineData(false, false)] // two figures
    [InlineData(true, false)] // the weapon is drawn
    [InlineData(true, true)] // two faces
    public void Every_matchmaking_screen_hides_the_loading_and_leads_to_a_duel(bool isRevamped, bool isAnime)
    {
        using MenuGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchmakingRemoteConfig>(
            config => config with { IsRevampEnabled = isRevamped, IsAnimeRevampEnabled = isAnime });
        game.Game.Click("DUEL!");
        game.StepUntil(() => View(game) is not null);
        var opponent = game.Get<GameplayManager>().EnemyName!;
        var isFound = false;
        View(game)!.OnEnemyFound += () => isFound = true;
        game.Game.Step(4);
        Assert.False(game.Game.Shows(opponent));
        StepUncovered(() => isFound);
        var isInArena = isRevamped && !isAnime; // the portraits stand in front of the arena, without the opponent's name
        Assert.Equal(!isInArena, game.Game.Shows(opponent));
        Assert.Equal(!isInArena, AreFightersVisible());
        StepUncovered(() => View(game) is null);
        Assert.True(AreFightersVisible());
        Assert.False(game.Get<MatchmakingViewController>().IsWorking);
        StepUncovered(() => game.Get<DataManager>().GetData<Player>("Player")?.PlayerController is { IsCanControl: true });
        Assert.Empty(game.Game.Errors);

        bool AreFightersVisible() => (game.Game.Host.Cameras.Main!.LayerMask & game.Game.Host.Layers.Mask(LayerNames.Ragdoll)) != 0;

        void StepUncovered(Func<bool> condition)
        {
            game.StepUntil(() =>
            {
                Assert.False(game.Get<LoadingManager>().IsCovering);
                return condition();
            });
            Assert.True(condition());
        }
    }

    [Fact]
    public void Queued_popup_does_not_appear_during_matchmaking()
    {
        using MenuGame game = new();
        var cameAt = GameState.Empty;
        game.Game.Click("DUEL!");
        game.Get<SchedulerSystem>().Schedule("RateUs", ScheduleOrder.LowPriority, () =>
        {
            cameAt = game.States.CurrentState;
            return Task.CompletedTask;
        }, GameState.Popup);
        game.StepUntil(() => View(game) is not null);
        game.StepUntil(() => View(game) is null);
        Assert.Equal(GameState.Empty, cameAt);
    }

    [Fact]
    public void Video_over_the_search_can_be_closed()
    {
        using MenuGame game = new();
        game.Do(() =>
        {
            game.Get<AdvertisementsManager>().ShowRewarded("Test").Forget();
            game.Get<MatchmakingViewController>().FindMatch().Forget(); // after a result that leads into the next duel
        });
        game.Game.Step(200);
        game.Game.Click(game.Game.World.GetAll<VideoScreen>().Single().Close);
        game.StepUntil(() => game.Get<DataManager>().GetData<Player>("Player")?.PlayerController is { IsCanControl: true });
    }

    [Theory]
    [InlineData(false)] // the arena cannot be built
    [InlineData(true)] // it can, but there is no opponent
    public void Broken_level_returns_to_the_lobby_with_working_input(bool isEmpty)
    {
        using MenuGame game = new(0, services => services.Add(new SceneTemplate(SceneNames.Match, () => isEmpty
            ? new("Nobody") : throw new InvalidDataException("torn"))));
        for (var time = 1; time <= 2; time++)
        {
            game.Game.Click("DUEL!");
            game.StepUntil(() => View(game) is not null);
            game.StepUntil(() => View(game) is null);
            game.StepUntil(() => View(game) is null && game.States.IsMainMenuReady && game.Get<SchedulerSystem>().IsInIdle(true));
            Assert.Equal([nameof(LobbyTabView)], game.Pages);
            Assert.Equal(time, game.Game.Errors.Count);
        }
        game.Game.Click(game.TabOf(GameState.Store));
        game.Game.Step(30);
        Assert.Equal(GameState.Store, game.States.CurrentState);
    }

    [Theory]
    [InlineData(false, false, "1 1 1")]
    [InlineData(false, true, "1.5 1.3 1")]
    [InlineData(true, false, "2 1 4")]
    [InlineData(true, true, "3 1.3 4")]
    public void Both_settings_speed_up_matchmaking(bool isScaled, bool isFast, string speeds)
    {
        MatchmakingRemoteConfig scale = new() { IsEnabled = isScaled, AppearMultiplier = 2, FinishMultiplier = 4 };
        MatchmakingFastSearchRemoteConfig fast = new() { IsEnabled = isFast };
        Assert.Equal(speeds, FormattableString.Invariant(
            $"{scale.SpeedOf(MatchmakingState.Appear, fast)} {scale.SpeedOf(MatchmakingState.CountDown, fast)} {scale.SpeedOf(MatchmakingState.Finish, fast)}"));
    }

    private static MatchmakingScreen? View(MenuGame game) => game.Get<UIService>().TryGetScreen<MatchmakingScreen>();
}
