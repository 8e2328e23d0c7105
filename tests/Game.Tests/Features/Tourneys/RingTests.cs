using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features.Tourneys;

public class RingTests
{
    [Fact]
    public void Only_the_first_Ring_Cup_is_a_tutorial()
    {
        using LadderGame game = new();
        var ring = game.Get<RankedManager>();
        game.Game.Loop.Enter(() => ring.StartAtRound(1));
        Assert.True(ring.IsTutorial);
        game.Game.Loop.Enter(() =>
        {
            ring.CompleteMatch(isWin: false);
            ring.StartAtRound(1);
        });
        Assert.False(ring.IsTutorial);
    }

    [Fact]
    public void Ring_Cup_winner_plays_three_rounds_and_receives_a_token()
    {
        using LadderGame game = new();
        HashSet<string> fallen = [];
        Dictionary<IRankedMember, (string?, string?)> clothes = [];
        var (others, shots) = (0, 0);
        game.Get<EventsManager>().Subscribe<CharacterShotEvent>(shot => _ = shot.IsBackgroundMatch ? others++ : shot.IsPlayer ? shots++ : 0);
        game.Play(async () =>
        {
            await Enter(game);
            var before = Money(game);
            foreach (var (beside, distance) in new[] { (3, 26), (1, 32), (0, 38) })
            {
                others = 0;
                await Wait.Until(() => game.Game.World.GetAll<RankedLoadingScreen>() is [{ IsInitialized: true }]);
                var bracket = game.Game.World.GetAll<RankedLoadingScreen>()[0].Members;
                Assert.Equal(16 - 2 * (beside + 1), bracket.Count(static slot => !slot.Placeholder.Active)); // eight, and the survivors of each round
                await Begin(game);
                Assert.Equal(0, others); // the duels beside the player's begin at the same time
                var (at, opposite) = (game.Player!.Transform.WorldPosition, game.Enemy!.Transform.WorldPosition);
                Assert.Equal(distance, opposite.Z - at.Z, 0.5f);
                Assert.Equal(at.X, opposite.X, 0.5f);
                Assert.All(game.Get<DataManager>().GetData<Arena>(Arena.Id)!.Crates, crate => Assert.InRange(crate.Transform.Position.Z, distance - 2, distance));
                var seen = game.Game.World.GetAll<Character>().Where(static fighter => MemberOf(fighter) is not null).ToDictionary(
                    static fighter => MemberOf(fighter)!,
                    static fighter => (fighter.GetAttribute<EquipmentsTag, ArmorAttribute>()?.Value, fighter.GetAttribute<EquipmentsTag, HelmetAttribute>()?.Value));
                Assert.Equal(2 * (beside + 1), seen.Count);
                Assert.DoesNotContain(seen.Keys, member => fallen.Contains(member.Nickname));
                Assert.All(seen, fighter => Assert.Equal(clothes.GetValueOrDefault(fighter.Key, fighter.Value), fighter.Value)); // the same in each round
                clothes = seen;
                game.Get<ActionFeatsController>().DebugAddFeat(ActionFeat.Bullseye);
                game.Get<LevelStateManager>().PlayerLevelState!.LevelHeadshotDamage += 100;
                Assert.Equal(beside, game.Game.World.GetAll<BackgroundDuel>().Count(static duel => duel.Pair.BotA.Object.IsActiveInTree));
                await Win(game);
                fallen.UnionWith(game.Get<RankedManager>().Bracket!.Eliminated.Select(static member => member.Nickname));
            }
            await Wait.Until(() => game.Get<UiManager>().GetUiElement<RankedWinScreen>() is not null);
            var screen = game.Get<UiManager>().GetUiElement<RankedWinScreen>()!;
            var places = screen.Object.GetAllInTree<NamePlate>().Select(static plate => plate.Object.GetInTree<Label>()!.Text);
            Assert.Equal(Enumerable.Range(1, 3).Select(place => game.Get<RankedManager>().Bracket!.GetMemberByPlacement(place).Nickname).ToHashSet(),
                [.. places]);
            Assert.InRange(game.Get<LevelStateManager>().PlayerLevelState!.LevelHeadshotDamage, 300, int.MaxValue); // the podium pays the rewards of all rounds
            await Wait.Until(() => screen.ContinueButton.IsReacting);
            Assert.Equal(screen.Prizes[0].Amount.Shown, Money(game) - before);
            Assert.DoesNotContain(screen.Object.GetAllInTree<DoubleRewardButton>(), static button => button.Object.Active);
            await game.Tap(screen.ContinueButton);
            await Wait.Until(() => game.Get<LoadingManager>().IsCovering);
            await Wait.While(() => game.Get<LoadingManager>().IsCovering);
            Assert.True(game.Game.World.GetAll<RankedMatchScreen>() is [{ Object.IsActiveInTree: true }]); // the lobby in between was never visible
            await Wait.While(() => game.Get<RingTokens>().HasNew);
        });
        Assert.Equal(7, fallen.Count);
        Assert.Equal((1, 1, 2), (game.Get<RingTokens>().Count, game.Get<GameplayManager>().RudiroGamesWon, game.Get<RingAttempts>().Left));
        Assert.Empty(game.Game.Errors);
        game.Game.Quit(); // writes the last events
        var reports = File.ReadLines(game.Get<DataFolder>().PathOf("events.jsonl")).Select(JObject.Parse).ToList();
        var start = reports.Single(static line => ((string?)line["LevelName"])?.StartsWith(RankedManager.Id) is true && (string?)line["event"] == "game_started");
        var end = reports.Single(static line => (string?)line["event"] == "game_finished");
        Assert.Equal(((string?)start["Guid"], $"{shots}"), ((string?)end["Guid"], (string?)end["ShotsAmount"]));
        Assert.True(reports.FindLastIndex(static line => (string?)line["event"] == "ap.level_action") > reports.IndexOf(end));
    }

    [Fact]
    public void Ring_Cup_is_paid_if_the_window_closes_at_the_last_hit()
    {
        using LadderGame game = new();
        var before = 0L;
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
            game.Get<RankedManager>().StartAtRound(3);
            before = Money(game);
            await game.Get<RingTourney>().PlayRound();
            await Begin(game);
        });
        game.Game.Loop.Enter(() => game.Player!.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(0));
        game.Game.Quit();
        Assert.True(Money(game) > before);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Ring_Cup_round_whose_scene_fails_is_retried_or_refunds_the_attempt(bool isRetried)
    {
        var builds = 0;
        using LadderGame game = new(1, services => services.Add(new Answer(isRetried)), services => services.Add(scope => new SceneTemplate(
            SceneNames.Tournament,
            cancel => ++builds == 1 ? throw new IOException("no stands")
                : scope.Get<IReadOnlyList<SceneTemplate>>().First(static scene => scene.Name == SceneNames.Tournament).Build(cancel))));
        game.Play(async () =>
        {
            await Enter(game);
            if (isRetried) await Begin(game);
            else await Wait.Until(() => builds == 1 && game.Get<LoadingManager>() is { IsInMainMenu: true, IsCovering: false });
            await Wait.Seconds(2);
        });
        Assert.Equal(isRetried ? (2, 2, true, GameState.Match) : (1, 3, false, GameState.MainMenu),
            (builds, game.Get<RingAttempts>().Left, game.Get<RankedManager>().MatchIsRunning, game.Get<GameStateManager>().CurrentState));
        Assert.NotEqual(isRetried, game.Get<LoadingManager>().IsInMainMenu);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Ring_Cup_defeat_pays_for_the_reached_round_and_all_feats(int round)
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<RudiroRemoteConfig>(static config => config with { RoundRewards = ["100", "200", "300", "1000"] });
        var (before, feats) = (0L, 0);
        game.Play(async () =>
        {
            await Enter(game);
            before = Money(game);
            for (var won = 0; won < round; won++)
            {
                await Begin(game);
                game.Get<ActionFeatsController>().DebugAddFeat(ActionFeat.Bullseye);
                await Win(game);
                Assert.Equal(before, Money(game)); // paid with the result of the cup
            }
            await Begin(game);
            game.Get<ActionFeatsController>().DebugAddFeat(ActionFeat.Bullseye);
            feats = game.Get<ActionFeatsModel>().TotalFeatReward;
            game.Player!.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(0);
            await game.WaitForResult();
            Assert.Equal(100 * (round + 1) + feats, ((LoseGameView)game.Result!).Reward.Offer!.Reward.Amount);
            await game.Continue();
            await game.WaitForLobby();
        });
        Assert.InRange(feats, 1, int.MaxValue);
        Assert.Equal(100 * (round + 1) + feats, Money(game) - before);
        Assert.Equal((0, 2), (game.Get<RingTokens>().Count, game.Get<RingAttempts>().Left));
        Assert.Empty(game.Game.Errors);
    }

    private sealed record Answer(bool IsRetry) : IFailurePrompt
    {
        public Task<bool> AskForRetry(string otherWay) => Task.FromResult(IsRetry);
    }

    private static long Money(LadderGame game) => game.Get<InventoryManager>().GetItemAmount(Constants.Currencies.Money);

    private static IRankedMember? MemberOf(Character fighter) =>
        fighter.Object.IsActiveInTree ? fighter.GetAttribute<DynamicsTag, RankedMemberAttribute>()?.Value : null;

    private static async Task Enter(LadderGame game)
    {
        await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
        game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        await game.Get<LoadingManager>().LoadMainMenuScene();
        await game.WaitForLobby();
        await game.Get<RingTourney>().ShowPage();
        await Wait.Until(() => game.Game.World.GetAll<RankedMatchScreen>() is [{ Object.IsActiveInTree: true }]);
        await Wait.Seconds(0.5);
        await game.Tap(game.Game.World.GetAll<RankedMatchScreen>()[0].EnterButton);
    }

    private static Task Begin(LadderGame game) =>
        Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true } && !game.Get<LoadingManager>().IsCovering);

    private static async Task Win(LadderGame game)
    {
        var round = game.Get<RankedManager>().CurrentRound;
        await game.PlayToLastHit(isWon: true);
        await Wait.Until(() => game.Get<RankedManager>().CurrentRound > round);
    }
}
