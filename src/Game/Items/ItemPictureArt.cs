using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Items;

/// <summary>Gives an item the picture that its cards show.</summary>
public sealed class ItemPictureArt(AssetCache assets) : IItemArt
{
    private readonly Dictionary<string, Picture> kept = [];

    public async Task AddTo(Item item) => item.AddAttribute<StaticsTag>(new SpriteAttribute(await Load(item.Id)));

    /// <summary>The picture alone, without weapons and whatever else belongs to an item; a question mark when it cannot be read. It is kept as long as the game runs.</summary>
    public async Task<Picture> Load(string itemId)
    {
        if (IconTable.Find(itemId) is { } icon) return icon;
        if (kept.TryGetValue(itemId, out var known)) return known;
        var loaded = await assets.Load<Picture>(ItemPicture.PathOf(itemId), priority: AssetPriority.Normal);
        if (loaded.IsPlaceholder || !kept.TryAdd(itemId, loaded.Value)) loaded.Dispose();
        return loaded.IsPlaceholder ? SignIcons.Question : kept[itemId];
    }
}
