using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;
using Farshot.Game.Shop.Providers;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Store;

/// <summary>Creates the store's wares from the offers: price, availability and texts for this player at this moment.</summary>
public sealed class Assortment(OffersManager offers, OfferProviders providers, CasesManager chests, TimeService time, Localization texts,
    ItemsManager items, InventoryManager inventory, StatService stats)
{
    public IEnumerable<Ware> Show(IEnumerable<OfferData> goods) => goods.Where(offers.IsOffered).Select(Show);

    /// <summary>Offers for a video, including those on cooldown.</summary>
    public IEnumerable<Ware> ShowGifts() =>
        new RestingOfferProvider[] { providers.Gift, providers.Gems, providers.Chest }.Where(static gift => gift.IsOffered).Select(ShowGift);

    public Ware Show(OfferData offer)
    {
        var chest = offer.Rewards.FirstOrDefault() switch { CaseReward one => one.CaseId, CasesGroupReward several => several.CaseId, _ => null };
        Ware ware = new(offer, offer.Picture, NameOf(offer), PriceOf(offer))
        {
            Chest = chest,
            Cards = chest is not null ? chests.GetCardsAmount(chest) : offer.MainReward is { Amount: > 1 and var cards } && !IsCurrency(offer) ? cards : 0,
            Gear = offer.MainReward is { } gear && items.GetItem(gear.ItemId) is { SlotType: not EquipmentSlotType.Unset } item ? Describe(item) : default,
            CanBeTaken = !offers.IsRestricted(offer),
            Note = offer.BadgeText,
        };
        if (offer.FirstTimeBonus is { MainReward.Amount: var bonus } first && !offers.GetOfferExecution(first))
            ware = ware with { Note = "Store.FirstTime", NoteValues = [bonus] };
        if (offer.GetAttribute<DynamicsTag, ChargesLeftAttribute>() is { MaxValue: > 1, Value: var left })
            ware = ware with { Note = "Store.LeftToday", NoteValues = [left] };
        return offer.GetAttribute<DynamicsTag, OfferExpirationTimeAttribute>() is { Value: var end } && offer.Price is not null
            ? ware with { Until = end } : ware;
    }

    private static bool IsCurrency(OfferData offer) => offer.MainReward is { } reward && Constants.Currencies.Exist(reward.ItemId);

    /// <summary>The offer's own name, an amount of a currency, or the localization key of the item.</summary>
    private static string NameOf(OfferData offer)
    {
        if (offer.Name.Length > 0) return offer.Name;
        return offer.MainReward is { } reward && IsCurrency(offer) ? $"{SignOf(reward.ItemId)}{reward.Amount}" : $"Item.{offer.MainReward?.ItemId}";
    }

    private Ware ShowGift(RestingOfferProvider gift)
    {
        var ware = Show(gift.Offer);
        return gift.IsResting && gift.Offer.GetAttribute<DynamicsTag, OfferExpirationTimeAttribute>() is { Value: var end }
            ? ware with { Price = Price.Later(TimeLeft(end)), Until = end, CanBeTaken = false, Note = "" } : ware;
    }

    /// <summary>What an item would have in the player's hands: the strongest stat first, without those that it lacks. Empty for other things.</summary>
    public IEnumerable<(Picture Icon, int Value)> GetStats(string itemId)
    {
        if (items.GetItem(itemId) is not { SlotType: not EquipmentSlotType.Unset } item) return [];
        (Picture Icon, int Value)[] all =
            [(StatIcons.Damage, ValueOf(item, Constants.Characteristics.DamageBase)), (StatIcons.Health, ValueOf(item, Constants.Characteristics.HealthBase))];
        return all.Where(static stat => stat.Value > 0).OrderByDescending(static stat => stat.Value);
    }

    private (int Level, int Power, bool IsBetter) Describe(Item item)
    {
        var (owned, worn) = (inventory.GetItem(item.Id), inventory.GetEquippedItemByType(item.SlotType));
        var power = ValueOf(item, Constants.Characteristics.CombatPower);
        return (owned?.Level ?? 1, power, power > stats.GetValueFromEquipment(worn, Constants.Characteristics.CombatPower));
    }

    /// <summary>A stat at the player's level of an item, or at the first one.</summary>
    private int ValueOf(Item item, string characteristic)
    {
        var owned = inventory.GetItem(item.Id);
        return stats.GetValueAtStarLevel(item, characteristic, owned?.Level ?? 1, owned?.Stars ?? 0);
    }

    private static string SignOf(string currency) => currency switch
    {
        Constants.Currencies.Money => $"{InlineIcons.Money} ",
        Constants.Currencies.Gems => $"{InlineIcons.Gems} ",
        _ => "",
    };

    public string TimeLeft(DateTime end) => texts.FormatTimespan(end > time.CurrentUtcTime ? end - time.CurrentUtcTime : TimeSpan.Zero);

    private Price PriceOf(OfferData offer) => offer.Price switch
    {
        _ when offers.IsRestricted(offer) => new(SignIcons.Lock, "Product.Restricted", Tone.Grey, IsKey: true),
        ItemPrice { ItemDataId: Constants.Currencies.Money } money => Price.Money(money.Amount),
        ItemPrice price => new(IconTable.Find(price.ItemDataId) ?? CurrencyIcons.Gems, $"{price.Amount}", Tone.Green),
        _ => Price.Video,
    };
}
