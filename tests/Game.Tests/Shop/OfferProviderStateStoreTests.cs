using Farshot.Engine.Storage;
using Farshot.Game.Shop.Providers;
using Farshot.Game.Tests.UI;
using Xunit;

namespace Farshot.Game.Tests.Shop;

public class OfferProviderStateStoreTests
{
    [Fact]
    public void Gift_claimed_in_the_store_stays_claimed_when_the_lobby_saves()
    {
        DataFolder folder = new(Path.Combine(Path.GetTempPath(), $"offers-{Guid.NewGuid():N}"));
        for (var start = 0; start < 3; start++)
        {
            using Interface game = new(folder);
            var offers = game.Game.Get<OfferProviderStateStore>();
            Assert.Equal((start > 0 ? "taken" : null, start > 1 ? "seen" : null), (offers.Get("store-gift")?.OfferId, offers.Get("lobby-row")?.OfferId));
            game.Do(() =>
            {
                if (start == 0) offers.Set("store-gift", new(default, "taken"));
                else offers.Set("lobby-row", new(default, "seen"));
                return true;
            });
            game.Game.Quit();
        }
        Directory.Delete(folder.Path, recursive: true);
    }
}
