using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Shop;

/// <summary>
/// An offer of the shop: something for a price, for a rewarded video, or free. All screens share one instance, and so its countdown
/// and charges; its dynamic attributes are not saved.
/// </summary>
public sealed class OfferData : Attributable, IEquatable<OfferData>
{
    private readonly Func<IPrice?> price;
    private readonly Func<IReward?> reward;

    /// <param name="price">Returns the present price; null for a free offer.</param>
    /// <param name="reward">Returns the present reward.</param>
    public OfferData(string id, Func<IPrice?> price, Func<IReward?> reward)
    {
        this.AddAttribute<StaticsTag>(new UniqueIdAttribute(id));
        (this.price, this.reward) = (price, reward);
    }

    public OfferData(string id, IPrice? price, IReward? reward) : this(id, () => price, () => reward) { }

    public string Id => Static<UniqueIdAttribute>()!.Value;
    public OfferTypeAttribute? Kind => Static<OfferTypeAttribute>();
    public OfferType Type { get; init; }

    /// <summary>The costume that the offer contains, if any.</summary>
    public ItemsSet Set { get; init; }

    /// <summary>Id of its settings in <see cref="Items.Economy.NewEconomyOffersRemoteConfig"/>; empty for none.</summary>
    public string Economy { get; init; } = "";

    /// <summary>Evaluated at each call, since some prices and rewards scale with the player's progress.</summary>
    public IPrice? Price => price();
    public IReward? Reward => reward();

    /// <summary>Localization keys of the name and the badge; empty for none.</summary>
    public string Name => Static<LocalizedNameAttribute>()?.LocalizationKey ?? "";
    public string BadgeText { get; init; } = "";

    /// <summary>Null shows the picture of the offered item.</summary>
    public Picture? Picture => Static<OfferSpriteAttribute>()?.Value;

    /// <summary>Granted in addition on the first purchase.</summary>
    public OfferData? FirstTimeBonus { get; init; }

    /// <summary>Whether the number of automatic popups is limited.</summary>
    public bool MaxTriggerActive { get; init; }
    public int MaxTriggerCount { get; init => field = Math.Max(1, value); } = 1;

    /// <summary>The minimum number of matches between two automatic popups.</summary>
    public int LastTriggerThreshold { get; init => field = Math.Max(1, value); } = 1;

    public bool Equals(OfferData? other) => other is not null && other.Id == Id;
    public override bool Equals(object? other) => Equals(other as OfferData);
    public override int GetHashCode() => Id.GetHashCode();
    public override string ToString() => Id;

    private T? Static<T>() where T : class, IAttribute => this.GetAttribute<StaticsTag, T>();
}
