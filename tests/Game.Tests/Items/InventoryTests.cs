using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class InventoryTests : IDisposable
{
    private readonly DataFolder folder = new(Path.Combine(Path.GetTempPath(), $"inventory-{Guid.NewGuid():N}"));

    public void Dispose()
    {
        if (Directory.Exists(folder.Path)) Directory.Delete(folder.Path, recursive: true);
    }

    /// <summary>One run of the whole game on the same folder.</summary>
    private HeadlessGame Start(out InventoryManager inventory)
    {
        HeadlessGame game = new(data: folder);
        game.Host.Install(GameScope.Install);
        inventory = game.Host.Services.Get<InventoryManager>();
        return game;
    }

    [Fact]
    public void An_upgrade_survives_a_game_that_is_killed_a_second_later()
    {
        var killed = Start(out var inventory);
        killed.Loop.Enter(() =>
        {
            inventory.AddItem(Constants.Currencies.Money, 150, TransactionPayload.Default);
            Assert.True(inventory.TryUpgrade("LifeguardBow", force: false));
        });
        killed.Step(60);
        using (Start(out var next)) Assert.Equal((50, 2), (next.MoneyWallet.Balance, next.GetItemLevel("LifeguardBow")));
        Assert.Empty(killed.Errors);
    }
}
