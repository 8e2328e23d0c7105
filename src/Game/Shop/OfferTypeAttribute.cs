using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Shop;

/// <summary>Says by its class what sort of offer something is, and so what it looks like and when it is shown.</summary>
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

    /// <summary>The kind of a name in the table of offers, "NoAdsPack" for example.</summary>
    public static OfferTypeAttribute Create(string name) =>
        Kinds.TryGetValue(name, out var type)
            ? (OfferTypeAttribute)Activator.CreateInstance(type)! : throw new FormatException($"There are no offers of the kind {name}.");
}

/// <summary>Paid by watching a video.</summary>
public class AdsOfferTypeAttribute : OfferTypeAttribute;
public sealed class GemRvPackOfferTypeAttribute : AdsOfferTypeAttribute;
public sealed class MoneyRewardOfferTypeAttribute : AdsOfferTypeAttribute;
public sealed class SilverPodRewardOfferTypeAttribute : AdsOfferTypeAttribute;

public sealed class EpicOfferTypeAttribute : OfferTypeAttribute;
public sealed class UpgradeOfferTypeAttribute : OfferTypeAttribute;

/// <summary>A whole costume, which can be tried on.</summary>
public class LegendaryOfferTypeAttribute : OfferTypeAttribute;
public sealed class ValkyrieOfferTypeAttribute : LegendaryOfferTypeAttribute;
public sealed class VelisseOfferTypeAttribute : LegendaryOfferTypeAttribute;

/// <summary>No more advertisements that come by themselves.</summary>
public class NoAdsOfferTypeAttribute : OfferTypeAttribute;
public sealed class NoAdsPackOfferTypeAttribute : NoAdsOfferTypeAttribute;

public sealed class OneTimeGemsOfferTypeAttribute : OfferTypeAttribute;
public sealed class StarterPackOfferTypeAttribute : OfferTypeAttribute;
