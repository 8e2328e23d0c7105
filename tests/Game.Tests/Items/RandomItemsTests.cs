using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using Xunit;

namespace Farshot.Game.Tests.Items;

public class RandomItemsTests
{
    [Fact]
    public void Random_item_rewards_prefer_usable_items()
    {
        using ReturningPlayer player = new();
        using var game = player.Start();
        var services = game.Host.Services;
        var inventory = services.Get<InventoryManager>();
        game.Loop.Enter(() =>
        {
            var all = Draw();
            Assert.Equal(2, all.Count);
            var kept = all.Order().First();
            foreach (var other in all.Where(item => item != kept)) Fill(other);
            Assert.Equal([kept], Draw());
            Fill(kept);
            Assert.Equal(all, Draw());
        });
        Assert.Empty(game.Errors);

        HashSet<InventoryType> Draw() => [.. Enumerable.Range(0, 40).Select(_ => services.Get<RandomItems>().Draw(InventoryType.RareBow))];
        void Fill(InventoryType item) => inventory.AddItem(services.Get<ItemsManager>().GetItemId(item)!, 1_000_000, TransactionPayload.Cheats);
    }
}
