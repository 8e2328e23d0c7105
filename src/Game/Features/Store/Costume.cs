using Farshot.Game.Combat.Equipment;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>Clothes and weapons that belong together, as they are shown to somebody who may want them.</summary>
/// <param name="Name">The key of what the whole costume is called.</param>
/// <param name="Pieces">Uniform, headwear, axe, bow and spear.</param>
/// <param name="Price">Null when it can only be looked at.</param>
public sealed record Costume(string Name, IReadOnlyList<Costume.Piece> Pieces, Price? Price = null)
{
    private const string OtherArena = "tournament_arena";

    /// <summary>Where each costume is tried on, by its uniform.</summary>
    private static readonly Dictionary<string, string> Arenas = new()
    {
        ["ValkyrieUniform"] = "sky_islands",
        ["ChristmasCostume"] = "city_roofs",
        ["VelisseUniform"] = "snowy_north",
        ["AcademyStarUniform"] = "training_ground",
        ["MoonWardenUniform"] = "autumn_forest",
        ["SucubusUniform"] = "red_desert",
        ["SunKeeperUniform"] = "beach_town",
    };

    public static Costume Of(OfferData offer, ItemsCombatHelper combat, Price price) =>
        Of(offer.Name, offer.Rewards.OfType<ItemReward>().Select(static piece => piece.ItemId), combat) with { Price = price };

    public static Costume Of(string name, IEnumerable<string> items, ItemsCombatHelper combat) =>
        new(name, [.. items.Select(item => new Piece(item, combat.GetCombatPower(item, isPlayer: true)))]);

    public sealed record Piece(string Item, int CombatPower);

    /// <summary>The arena that is its backdrop.</summary>
    public string Arena => Arenas.GetValueOrDefault(Uniform, OtherArena);

    public string Uniform => Pieces[0].Item;
    public string Headwear => Pieces[1].Item;
    public string Weapon => Pieces[2].Item;
}
