using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Rating;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Menu.Config;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Menu;

public sealed class RoundsTests
{
    private const int Rounds = 20;
    private const int SecondsToForget = 6; // unused content is cached for some seconds

    [Fact]
    public void Twenty_duels_and_lobby_visits_leave_nothing_behind()
    {
        using LadderGame game = new();
        // its question would be shown occasionally
        game.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false });
        game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { ShowLoseOffer = false });
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        // all offers are available from the start
        game.Get<RemoteConfigsManager>().Change<MainScreenCleanupRemoteConfig>(static config => config with { Row0WinsShow = 0, Row2WinsShow = 0 });
        game.Get<TournamentsManager>().DebugLevel = 1; // always the same match
        game.Get<MatchWeapons>().DebugForceWeapon = EquipmentSlotType.Bow;
        // otherwise they would be won on the way
        foreach (var weapon in new[] { "LifeguardSpear", "LifeguardAxe" }) game.Get<InventoryManager>().AddItem(weapon, 1, TransactionPayload.Default);
        game.Game.Loop.Enter(() => // into the middle of a long league, without new rewards
        {
            for (var league = 0; league < 3; league++) game.Get<LeaguesSystem>().PromoteToNextLeague();
            game.Get<LeaguesExperienceManager>().AddExp(110_000, TransactionPayload.Default);
        });
        List<Traces> after = [];
        List<WeakReference> passed = [];
        game.Play(async () =>
        {
            await game.Get<ItemsManager>().WaitUntilCached(); // opponents use random items
            for (var round = 0; round < Rounds; round++)
            {
                await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null);
                passed.Add(new(game.Enemy));
                var isWon = round % 2 == 0;
                (isWon ? (Character)game.Enemy! : game.Player!).GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(1);
                await (isWon ? game.PlayMatch(hitChance: 0) : game.PlayMatch(error: 20, hitChance: 100));
                await game.Continue();
                await game.WaitForLobby();
                await Wait.Seconds(SecondsToForget);
                after.Add(Traces.Of(game.Game));
                passed.Add(new(game.Get<UIService>().TryGetScreen<LobbyTabView>()));
                await game.LeaveLobby();
            }
        }, mostFrames: 100_000);
        GC.Collect();
        Assert.Equal(after[3], after[^1]);
        Assert.DoesNotContain(passed.SkipLast(2), static view => view.IsAlive); // closed screens are not referenced any more
        Assert.Empty(game.Game.Errors);
    }

    /// <param name="SharedClaims">Additional claims on assets that are in use already. New sounds may be loaded at any time; each is claimed once.</param>
    private sealed record Traces(int SharedClaims, int Bodies, int Waits, int Tweens, int Objects, int Components)
    {
        public static Traces Of(HeadlessGame game) => new(
            game.Host.Assets.References - game.Host.Assets.Count,
            game.Host.Physics.BodyCount,
            game.Loop.Tasks.Waiting,
            game.Host.Tweens.Count,
            game.World.Scenes.Sum(static scene => scene.Tree().Count),
            game.World.GetAll<Component>(inactive: true).Count);
    }
}
