namespace Farshot.Game.Shop.Popups;

/// <summary>How often an offer may come by itself, and after how many matches again.</summary>
/// <param name="IsCapped">Whether there is a most.</param>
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
