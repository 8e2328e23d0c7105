using Farshot.Game.Combat.Equipment;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>A set of matching clothes and weapons for previews and offers.</summary>
/// <param name="Name">The text key of the costume's name.</param>
/// <param name="Pieces">Uniform, headwear, axe, bow and spear.</param>
/// <param name="Price">Null if the costume is not for sale here.</param>
public sealed record Costume(string Name, IReadOnlyList<Costume.Piece> Pieces, Price? Price = null)
{
    private const string OtherArena = "tournament_arena";

    /// <summary>The preview arena of each costume, by its uniform. The costumes of one kind of tournament share theirs.</summary>
    private static readonly Dictionary<string, string> Arenas = new()
    {
        ["ValkyrieUniform"] = "sky_islands",
        ["ChristmasCostume"] = "city_roofs",
        ["VelisseUniform"] = "snowy_north",
        ["AcademyStarUniform"] = "red_desert",
        ["SucubusUniform"] = "red_desert",
        ["SunKeeperUniform"] = "beach_town",
        ["MoonWardenUniform"] = "beach_town",
    };

    public static Costume Of(OfferData offer, ItemsCombatHelper combat, Price price) =>
        Of(offer.Name, offer.Rewards.OfType<ItemReward>().Select(static piece => piece.ItemId), combat) with { Price = price };

    public static Costume Of(string name, IEnumerable<string> items, ItemsCombatHelper combat) =>
        new(name, [.. items.Select(item => new Piece(item, combat.GetPlayerCombatPower(item)))]);

    public sealed record Piece(string Item, int CombatPower);

    /// <summary>The arena of the preview.</summary>
    public string Arena => Arenas.GetValueOrDefault(Uniform, OtherArena);

    public string Uniform => Pieces[0].Item;
    public string Headwear => Pieces[1].Item;
    public string Weapon => Pieces[2].Item;
}
