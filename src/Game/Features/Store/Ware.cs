using Farshot.Engine.Canvas;
using Farshot.Game.Shop;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>An offer as shown on a shelf.</summary>
/// <param name="Picture">Null if the picture is that of the item, which has to be loaded.</param>
/// <param name="Name">On the edge of the shelf: the amount, or the key of the name.</param>
public sealed record Ware(OfferData Offer, Picture? Picture, string Name, Price Price)
{
    /// <summary>The number of cards in it.</summary>
    public int Cards { get; init; }

    /// <summary>
    /// Equipment as the player would receive it: level, power, and whether that is more than the worn item has. The power is 0 for
    /// other wares.
    /// </summary>
    public (int Level, int Power, bool IsBetter) Gear { get; init; }

    /// <summary>The chest whose contents can be shown.</summary>
    public string? Chest { get; init; }

    /// <summary>The key of a promotional text, and its arguments.</summary>
    public string Note { get; init; } = "";
    public IReadOnlyList<object> NoteValues { get; init; } = [];

    /// <summary>When it becomes available again, or expires, in UTC.</summary>
    public DateTime? Until { get; init; }

    public bool CanBeTaken { get; init; } = true;
}
