using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Shop;

/// <summary>Base of the kinds of offers. The kind determines an offer's look and when it is shown.</summary>
public abstract class OfferTypeAttribute : AttributeKind
{
    private const string Suffix = "OfferTypeAttribute";

    private static readonly Dictionary<string, Type> Kinds = new[]
    {
        typeof(AdsOfferTypeAttribute), typeof(GemRvPackOfferTypeAttribute), typeof(MoneyRewardOfferTypeAttribute),
        typeof(SilverPodRewardOfferTypeAttribute), typeof(EpicOfferTypeAttribute), typeof(UpgradeOfferTypeAttribute), typeof(LegendaryOfferTypeAttribute),
        typeof(ValkyrieOfferTypeAttribute), typeof(VelisseOfferTypeAttribute), typeof(NoAdsOfferTypeAttribute), typeof(NoAdsPackOfferTypeAttribute),
        typeof(OneTimeGemsOfferTypeAttribute), typeof(StarterPackOfferTypeAttribute),
    }.ToDictionary(static type => type.Name[..^Suffix.Length]);

    /// <summary>Creates a kind by its name in the table of offers, such as "NoAdsPack".</summary>
    public static OfferTypeAttribute Create(string name) =>
        Kinds.TryGetValue(name, out var type)
            ? (OfferTypeAttribute)Activator.CreateInstance(type)! : throw new FormatException($"There are no offers of the kind {name}.");
}

/// <summary>Paid by watching a rewarded video.</summary>
public class AdsOfferTypeAttribute : OfferTypeAttribute;
public sealed class GemRvPackOfferTypeAttribute : AdsOfferTypeAttribute;
public sealed class MoneyRewardOfferTypeAttribute : AdsOfferTypeAttribute;
public sealed class SilverPodRewardOfferTypeAttribute : AdsOfferTypeAttribute;

public sealed class EpicOfferTypeAttribute : OfferTypeAttribute;
public sealed class UpgradeOfferTypeAttribute : OfferTypeAttribute;

/// <summary>A complete costume with a preview on the player's fighter.</summary>
public class LegendaryOfferTypeAttribute : OfferTypeAttribute;
public sealed class ValkyrieOfferTypeAttribute : LegendaryOfferTypeAttribute;
public sealed class VelisseOfferTypeAttribute : LegendaryOfferTypeAttribute;

/// <summary>Removes interstitial advertisements.</summary>
public class NoAdsOfferTypeAttribute : OfferTypeAttribute;
public sealed class NoAdsPackOfferTypeAttribute : NoAdsOfferTypeAttribute;

public sealed class OneTimeGemsOfferTypeAttribute : OfferTypeAttribute;
public sealed class StarterPackOfferTypeAttribute : OfferTypeAttribute;
