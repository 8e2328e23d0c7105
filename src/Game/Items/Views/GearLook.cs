using Farshot.Engine.Canvas;
using Farshot.Game.Core;

namespace Farshot.Game.Items.Views;

/// <summary>Contents of an equipment card, provided by <see cref="ItemCardDataProvider"/>.</summary>
/// <param name="Name">Localization key of the name.</param>
public sealed record GearLook(Picture Picture, string Name, RarityType Rarity)
{
    public string ItemId { get; init; } = "";
    public int Level { get; init; } = 1;
    public int Stars { get; init; }
    public int Power { get; init; }

    /// <summary>The number of the player's cards of this item, and of those for the next star; 0 when it has all stars.</summary>
    public int Cards { get; init; }
    public int NeededCards { get; init; }

    /// <summary>Whether the item belongs to the best class, which cards mark with an S.</summary>
    public bool IsSClass { get; init; }

    /// <summary>Whether the item is new and has not been seen in the armory yet.</summary>
    public bool IsNew { get; init; }

    /// <summary>Whether a level or a star is available now.</summary>
    public bool CanImprove { get; init; }
}
