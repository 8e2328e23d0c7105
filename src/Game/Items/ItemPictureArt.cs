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
        var picture = IconTable.Find(item.Id) ?? (await assets.Load<Picture>(ItemPicture.PathOf(item.Id))).Value; // kept as long as the game runs
        item.AddAttribute<StaticsTag>(new SpriteAttribute(picture));
    }
}
