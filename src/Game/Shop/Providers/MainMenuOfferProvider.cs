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

    public void Tick()
    {
        if (Alarm is null || Alarm > Now) return;
        Alarm = null;
        WakeUp();
    }

    protected abstract void WakeUp();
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
