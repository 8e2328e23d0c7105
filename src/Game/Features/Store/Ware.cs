using Farshot.Engine.Canvas;
using Farshot.Game.Shop;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>An offer as it stands on a shelf now.</summary>
/// <param name="Picture">Null for one that looks like the item it gives, which has to be loaded.</param>
/// <param name="Name">On the edge of the shelf: how much it is, or the key of its name.</param>
public sealed record Ware(OfferData Offer, Picture? Picture, string Name, Price Price)
{
    /// <summary>The cards in it.</summary>
    public int Cards { get; init; }

    /// <summary>Equipment as the player would have it: its level, its power, and whether that is more than what is worn now. No power for other wares.</summary>
    public (int Level, int Power, bool IsBetter) Gear { get; init; }

    /// <summary>The chest that can be asked about its contents.</summary>
    public string? Chest { get; init; }

    /// <summary>The key of a word of praise, and what fills it.</summary>
    public string Note { get; init; } = "";
    public IReadOnlyList<object> NoteValues { get; init; } = [];

    /// <summary>When it can be had again, or no longer: in universal time.</summary>
    public DateTime? Until { get; init; }

    public bool CanBeTaken { get; init; } = true;
}
