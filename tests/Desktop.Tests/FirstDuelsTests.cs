using Farshot.Engine.Storage;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Inventory;
using Xunit;
using Wait = Farshot.Engine.Wait;

namespace Farshot.Desktop.Tests;

[Collection("One window at a time")]
public class FirstDuelsTests
{
    private const int Duels = 3;

    [Fact]
    public void New_player_wins_the_first_duels_by_mouse_and_progress_survives_a_restart()
    {
        var folder = Directory.CreateTempSubdirectory("farshot");
        try
        {
            string first;
            using (PlayedGame game = new(new DataFolder(folder.FullName)))
            {
                game.Play(async () =>
                {
                    await game.WinDuel(); // a new player starts with a duel
                    await game.Click("Continue");
                    for (var duel = 2; duel <= Duels; duel++)
                    {
                        await game.Click("DUEL!");
                        await game.WinDuel();
                        await game.Click("Continue");
                    }
                    await Wait.Until(() => game.Get<GameStateManager>().IsMainMenuReady);
                });
                first = Possessions(game);
                Assert.StartsWith($"{Duels} wins", first);
                Assert.NotEqual(0, game.Get<InventoryManager>().MoneyWallet.Balance);
                Assert.Empty(game.Errors);
            }
            using (PlayedGame game = new(new DataFolder(folder.FullName)))
            {
                game.Play(() => Wait.Until(() => game.Get<GameStateManager>().IsMainMenuReady));
                Assert.Equal(first, Possessions(game));
                Assert.Empty(game.Errors);
            }
        }
        finally { folder.Delete(recursive: true); }
    }

    private static string Possessions(PlayedGame game)
    {
        var inventory = game.Get<InventoryManager>();
        var equipment = inventory.GetItems().Select(static item => $"{item.Id} {item.Level} {item.Amount} {item.IsEquipped}");
        return $"{game.Get<IGameplayManager>().GlobalGamesWon} wins, {inventory.MoneyWallet.Balance} money, {inventory.GemsWallet.Balance} gems: {string.Join(", ", equipment)}";
    }
}
