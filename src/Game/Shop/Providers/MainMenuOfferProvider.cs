using Farshot.Engine;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Shop.Providers;

/// <summary>Base of the offer providers. They live as long as the game, so that all places show the same offer and no change is missed.</summary>
public abstract class MainMenuOfferProvider : IOfferProvider
{
    public event Action<IOfferProvider>? OnOfferChanged;

    public abstract OfferData? GetOfferData();

    protected void RaiseChanged() => OnOfferChanged.Raise(this, this);
}

/// <summary>Base of the providers whose offers depend on the time.</summary>
public abstract class TimedOfferProvider(TimeService time) : MainMenuOfferProvider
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
public abstract class RestingOfferProvider(OfferData offer, Func<bool> isOffered, TimeService time) : TimedOfferProvider(time)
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
