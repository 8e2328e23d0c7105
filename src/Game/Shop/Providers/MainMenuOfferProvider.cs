using Farshot.Engine;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Shop.Providers;

/// <summary>Base of the offer providers. They live as long as the game, so that all places show the same offer and no change is missed.</summary>
public abstract class MainMenuOfferProvider(OffersManager offers) : IOfferProvider
{
    public event Action<IOfferProvider>? OnOfferChanged;

    /// <summary>Called once when all services exist.</summary>
    public void Initialize() => offers.OnOfferExecuted += HandleOfferExecuted;

    public abstract OfferData? GetOfferData();

    protected void RaiseChanged() => OnOfferChanged.Raise(this, this);

    /// <summary>Called after every executed offer, also those of other providers.</summary>
    protected abstract void HandleOfferExecuted(OfferData offer);
}

/// <summary>Base of the providers whose offers depend on the time.</summary>
public abstract class TimedOfferProvider(OffersManager offers, TimeService time) : MainMenuOfferProvider(offers)
{
    protected DateTime Now => time.CurrentUtcTime;

    /// <summary>The time of the next call of <see cref="WakeUp"/>.</summary>
    public DateTime? Alarm { get; protected set; }

    /// <summary>The latest valid time for an alarm that is set now.</summary>
    protected abstract DateTime LatestAlarm { get; }

    public void Tick()
    {
        if (Alarm is not { } alarm) return;
        if (alarm > LatestAlarm) MoveAlarm(alarm = LatestAlarm); // the clock was ahead when the alarm was set
        if (alarm > Now) return;
        Alarm = null;
        WakeUp();
    }

    protected abstract void WakeUp();

    /// <summary>Changes the end of the present offer or cooldown, and saves it.</summary>
    protected abstract void MoveAlarm(DateTime alarm);
}

/// <summary>Base of the providers of a single offer with a cooldown.</summary>
public abstract class RestingOfferProvider(OfferData offer, Func<bool> isOffered, OffersManager offers, TimeService time) : TimedOfferProvider(offers, time)
{
    /// <summary>The offer, also during its cooldown: a place may show the remaining time.</summary>
    public OfferData Offer => offer;

    /// <summary>Settings may disable the offer.</summary>
    public bool IsOffered => isOffered();

    public abstract bool IsResting { get; }

    /// <summary>Debugging: ends the cooldown.</summary>
    public abstract void ResetCooldown();

    public override OfferData? GetOfferData() => IsOffered && !IsResting ? Offer : null;
}
