using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Features.Rating;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Features;

/// <summary>The tutorials of the first twelve wins. A long test in its own class, so that it runs in parallel.</summary>
public sealed class FirstWinsTests
{
    [Fact]
    public void New_player_who_ignores_all_lessons_sees_each_once_and_is_never_blocked()
    {
        using LadderGame game = new(1, isTaught: false);
        game.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false });
        List<string> told = [];
        game.Play(async () =>
        {
            for (var win = 1; win <= 12; win++)
            {
                await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null);
                game.Enemy!.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(1);
                await game.PlayMatch(hitChance: 0);
                await game.Continue();
                await Wait.Until(() => game.Get<GameStateManager>().IsMainMenuReady);
                await Wait.Seconds(5);
                told.AddRange(game.Game.World.GetAll<MenuLesson>().Select(static lesson => lesson.Text.Text));
                while (game.Get<GameStateManager>().CurrentState is GameState.Popup)
                {
                    game.Game.World.GetAll<AwaitableScreen>().Find(static screen => screen.HasContainer)?.Close();
                    await Wait.Seconds(1);
                }
                await game.Tap(game.Get<UIService>().TryGetScreen<LobbyTabView>()!.ArenaSelection.PlayButton);
                await Wait.Until(() => game.Get<GameStateManager>().CurrentState is GameState.Match);
            }
        }, mostFrames: 100_000);
        Assert.Superset(new HashSet<string> { "The store is open: look for the free gift!", "New tasks every day!" }, told.ToHashSet());
        Assert.Equal(told.Distinct(), told);
        Assert.Empty(game.Game.Errors);
    }
}
