using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Items;

public static class ItemsManagerExtensions
{
    extension(ItemsManager items)
    {
        /// <summary>Shows an item's picture once it is loaded; until then, and when its owner has gone meanwhile, the image is off.</summary>
        public async Task EnsureIconCachedAndRevealAsync(string id, Entity owner, Image image)
        {
            image.Enabled = false;
            var item = await items.GetItemWithAssetsAsync(id);
            if (image.IsDestroyed) return;
            image.Picture = item?.Picture;
            image.Enabled = !owner.IsDestroyed && item is not null;
        }
    }
}
