using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Shop;

/// <summary>
/// Something that the player can take: for a price, for a video, or for nothing. All who show it share it, so they see the
/// same clock and the same charges on it; what it says about them ends with the run.
/// </summary>
public sealed class OfferData : Attributable, IEquatable<OfferData>
{
    private readonly Func<IPrice?> price;
    private readonly Func<IReward?> reward;

    /// <param name="price">What it costs now; null for nothing.</param>
    /// <param name="reward">What it gives now.</param>
    public OfferData(string id, Func<IPrice?> price, Func<IReward?> reward)
    {
        this.AddAttribute<StaticsTag>(new UniqueIdAttribute(id));
        (this.price, this.reward) = (price, reward);
    }

    public OfferData(string id, IPrice? price, IReward? reward) : this(id, () => price, () => reward) { }

    public string Id => Static<UniqueIdAttribute>()!.Value;
    public OfferTypeAttribute? Kind => Static<OfferTypeAttribute>();
    public OfferType Type { get; init; }

    /// <summary>The costume that it sells, if it is one.</summary>
    public ItemsSet Set { get; init; }

    /// <summary>Some prices and rewards grow with the player.</summary>
    public IPrice? Price => price();
    public IReward? Reward => reward();

    /// <summary>The keys of its name and of a word of praise; empty without.</summary>
    public string Name => Static<LocalizedNameAttribute>()?.LocalizationKey ?? "";
    public string BadgeText { get; init; } = "";

    /// <summary>Null when it looks like the item that it gives.</summary>
    public Picture? Picture => Static<OfferSpriteAttribute>()?.Value;

    /// <summary>Comes on top the first time.</summary>
    public OfferData? FirstTimeBonus { get; init; }

    /// <summary>Whether it comes by itself only so many times.</summary>
    public bool MaxTriggerActive { get; init; }
    public int MaxTriggerCount { get; init => field = Math.Max(1, value); } = 1;

    /// <summary>So many games lie at least between two times that it comes by itself.</summary>
    public int LastTriggerThreshold { get; init => field = Math.Max(1, value); } = 1;

    public bool Equals(OfferData? other) => other is not null && other.Id == Id;
    public override bool Equals(object? other) => Equals(other as OfferData);
    public override int GetHashCode() => Id.GetHashCode();
    public override string ToString() => Id;

    private T? Static<T>() where T : class, IAttribute => this.GetAttribute<StaticsTag, T>();
}
