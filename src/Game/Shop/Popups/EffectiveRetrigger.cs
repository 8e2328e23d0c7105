namespace Farshot.Game.Shop.Popups;

/// <summary>Limits of an offer's automatic popups: their number, and the matches between them.</summary>
/// <param name="IsCapped">Whether the number is limited.</param>
public readonly record struct EffectiveRetrigger(bool IsCapped, int Count, int Threshold)
{
    public static EffectiveRetrigger Of(OfferData offer, PopUpOffersRemoteConfig config)
    {
        var own = config.RetriggerOverrides.GetValueOrDefault(offer.Id);
        return new(own?.Active ?? offer.MaxTriggerActive, Math.Max(1, own?.Count ?? offer.MaxTriggerCount),
            Math.Max(1, own?.Threshold ?? offer.LastTriggerThreshold));
    }

    public bool IsOver(int displays) => IsCapped && displays >= Count;

    public bool IsTooSoon(int displays, int gamesSince) => displays > 0 && gamesSince < Threshold;
}
