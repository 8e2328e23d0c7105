using Farshot.Game.Combat.Equipment;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>Clothes and weapons that belong together, as they are shown to somebody who may want them.</summary>
/// <param name="Name">The key of what the whole costume is called.</param>
/// <param name="Pieces">Uniform, headwear, axe, bow and spear.</param>
public sealed record Costume(string Name, IReadOnlyList<Costume.Piece> Pieces, Price Price)
{
    public static Costume Of(OfferData offer, ItemsCombatHelper combat, Price price) =>
        new(offer.Name, [.. offer.Rewards.OfType<ItemReward>().Select(piece => new Piece(piece.ItemId, combat.GetCombatPower(piece.ItemId, isPlayer: true)))], price);

    public sealed record Piece(string Item, int CombatPower);

    public string Uniform => Pieces[0].Item;
    public string Headwear => Pieces[1].Item;
    public string Weapon => Pieces[2].Item;
}
