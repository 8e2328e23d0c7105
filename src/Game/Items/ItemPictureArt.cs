using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Items;

/// <summary>Gives an item the picture that its cards show.</summary>
public sealed class ItemPictureArt(AssetCache assets) : IItemArt
{
    public async Task AddTo(Item item)
    {
        Show(IconTable.Find(item.Id) ?? SignIcons.Question); // the question mark stays when the picture cannot be read
        Show(await Load(item.Id));

        void Show(Picture picture) => item.AddAttribute<StaticsTag>(new SpriteAttribute(picture));
    }

    /// <summary>The picture alone, without weapons and whatever else belongs to an item. It is kept as long as the game runs.</summary>
    public async Task<Picture> Load(string itemId) =>
        IconTable.Find(itemId) ?? (await assets.Load<Picture>(ItemPicture.PathOf(itemId), priority: AssetPriority.Normal)).Value;
}
