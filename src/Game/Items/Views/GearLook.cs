using Farshot.Engine.Canvas;
using Farshot.Game.Core;

namespace Farshot.Game.Items.Views;

/// <summary>What a card says about a piece of equipment. <see cref="ItemCardDataProvider"/> knows it.</summary>
/// <param name="Name">The key of its name.</param>
public sealed record GearLook(Picture Picture, string Name, RarityType Rarity)
{
    public string ItemId { get; init; } = "";
    public int Level { get; init; } = 1;
    public int Stars { get; init; }
    public int Power { get; init; }

    /// <summary>The player's cards of this item, and how many the next star costs; 0 when it has all stars.</summary>
    public int Cards { get; init; }
    public int NeededCards { get; init; }

    /// <summary>It belongs to the best class of items, which cards mark with an S.</summary>
    public bool IsSClass { get; init; }

    /// <summary>The player does not own it.</summary>
    public bool IsMissing { get; init; }

    /// <summary>He has got it lately, and not seen it yet where his equipment lies.</summary>
    public bool IsNew { get; init; }

    /// <summary>A level or a star can be had right now.</summary>
    public bool CanImprove { get; init; }

    public bool HasCardsForStar => NeededCards > 0 && Cards >= NeededCards;
}
