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

    /// <summary>The picture alone, without weapons and whatever else belongs to an item; a question mark when it cannot be read. It is kept as long as the game
    /// runs.</summary>
    public async Task<Picture> Load(string itemId) => IconTable.Find(itemId) ?? await LoadFile(ItemPicture.PathOf(itemId));

    /// <summary>The same for a picture whose file is known.</summary>
    public async Task<Picture> LoadFile(string path)
    {
        if (kept.TryGetValue(path, out var known)) return known;
        var loaded = await assets.Load<Picture>(path, priority: AssetPriority.Normal);
        if (loaded.IsPlaceholder || !kept.TryAdd(path, loaded.Value)) loaded.Dispose();
        return loaded.IsPlaceholder ? SignIcons.Question : kept[path];
    }
}
