using Farshot.Engine;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Shop.Providers;

/// <summary>A provider lives as long as the game, so that every place that shows its offer sees the same one, and it is never missed.</summary>
public abstract class MainMenuOfferProvider : IOfferProvider
{
    public event Action<IOfferProvider>? OnOfferChanged;

    public abstract OfferData? GetOfferData();

    protected void RaiseChanged() => OnOfferChanged.Raise(this, this);
}

/// <summary>One whose offers come and go with the clock.</summary>
public abstract class TimedOfferProvider(TimeService time) : MainMenuOfferProvider
{
    protected DateTime Now => time.CurrentUtcTime;

    /// <summary>The next moment at which <see cref="WakeUp"/> has something to do.</summary>
    public DateTime? Alarm { get; protected set; }

    /// <summary>The latest moment for an alarm that is set now.</summary>
    protected abstract DateTime LatestAlarm { get; }

    public void Tick()
    {
        if (Alarm is not { } alarm) return;
        if (alarm > LatestAlarm) MoveAlarm(alarm = LatestAlarm); // the clock was ahead when it was set
        if (alarm > Now) return;
        Alarm = null;
        WakeUp();
    }

    protected abstract void WakeUp();

    /// <summary>Sets another alarm for what is offered or rests now, and saves it.</summary>
    protected abstract void MoveAlarm(DateTime alarm);
}

/// <summary>One single offer, which rests now and then.</summary>
public abstract class RestingOfferProvider(OfferData offer, Func<bool> isOffered, TimeService time) : TimedOfferProvider(time)
{
    /// <summary>The offer, also while it rests: a place may show when it comes again.</summary>
    public OfferData Offer => offer;

    /// <summary>Settings may leave it out.</summary>
    public bool IsOffered => isOffered();

    public abstract bool IsResting { get; }

    /// <summary>For testers: as if it had rested enough.</summary>
    public abstract void ResetCooldown();

    public override OfferData? GetOfferData() => IsOffered && !IsResting ? Offer : null;
}
