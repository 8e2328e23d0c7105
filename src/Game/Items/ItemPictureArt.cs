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
        if (IconTable.Find(item.Id) is null) Show((await assets.Load<Picture>(ItemPicture.PathOf(item.Id), priority: AssetPriority.Normal)).Value); // kept as long as the game runs

        void Show(Picture picture) => item.AddAttribute<StaticsTag>(new SpriteAttribute(picture));
    }
}
