using System.Runtime.CompilerServices;
using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Items;

public static class ItemsManagerExtensions
{
    private static readonly ConditionalWeakTable<Image, string> Wanted = [];

    extension(ItemsManager items)
    {
        /// <summary>Shows an item's picture once it is loaded; until then, and when its owner has gone meanwhile, the image is off.</summary>
        public async Task EnsureIconCachedAndRevealAsync(string id, Entity owner, Image image)
        {
            image.Enabled = false;
            Wanted.AddOrUpdate(image, id);
            var item = await items.GetItemWithAssetsAsync(id);
            if (image.IsDestroyed || Wanted.TryGetValue(image, out var wanted) && wanted != id) return; // the card shows something else by now
            image.Picture = item?.Picture;
            image.Enabled = !owner.IsDestroyed && item is not null;
        }
    }
}
