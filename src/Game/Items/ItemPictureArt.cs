using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Items;

/// <summary>Asset loader for the pictures on the items' cards.</summary>
public sealed class ItemPictureArt(AssetCache assets) : IItemArt
{
    private readonly Dictionary<string, Picture> kept = [];

    public async Task AddTo(Item item) => item.AddAttribute<StaticsTag>(new SpriteAttribute(await Load(item.Id)));

    /// <summary>Loads only the picture of an item; a question mark when it cannot be read. Cached until the game is closed.</summary>
    public async Task<Picture> Load(string itemId) => IconTable.Find(itemId) ?? await LoadFile(ItemPicture.PathOf(itemId));

    /// <summary>Loads a picture by its asset path.</summary>
    public async Task<Picture> LoadFile(string path)
    {
        if (kept.TryGetValue(path, out var known)) return known;
        var loaded = await assets.Load<Picture>(path, priority: AssetPriority.Normal);
        if (loaded.IsPlaceholder || !kept.TryAdd(path, loaded.Value)) loaded.Dispose();
        return loaded.IsPlaceholder ? SignIcons.Question : kept[path];
    }
}
