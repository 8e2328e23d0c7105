using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Quests;

/// <summary>
/// Base of observable conditions on the player's progress, used by tasks, tutorials and unlocks. Clone the authored instance,
/// inject it, initialize it, and release it when it is no longer needed.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class Condition
{
    private List<IDisposable> subscriptions = [];

    /// <summary>Raised when the condition is met: once, or each time when it is repeatable.</summary>
    public event Action<Condition>? OnSatisfied;

    /// <summary>Whether the condition is met right now.</summary>
    public abstract bool IsSatisfying { get; }

    [JsonProperty("_isRepeatable")] public bool IsRepeatable { get; set; }

    /// <summary>Inactive conditions cannot be met.</summary>
    [JsonProperty("_isActive")] public bool IsActive { get; private set; }

    /// <summary>The condition has been met at least once.</summary>
    [JsonProperty("_wasSatisfied")] public bool WasSatisfied { get; protected set; }

    /// <summary>
    /// Starts observing. A condition that is met already is satisfied here, before any subscription: read <see cref="WasSatisfied"/>.
    /// </summary>
    public virtual void Initialize()
    {
        Release();
        SetActive(!WasSatisfied);
        CheckSatisfying();
        Listen();
    }

    /// <summary>An independent copy, which observes nothing until it is injected and initialized.</summary>
    public virtual Condition CopyInstance()
    {
        var copy = (Condition)MemberwiseClone();
        (copy.subscriptions, copy.OnSatisfied) = ([], null);
        if (IsComputed) copy.IsRepeatable = copy.IsActive = copy.WasSatisfied = false;
        return copy;
    }

    /// <summary>A condition without a state of its own; its copies begin anew.</summary>
    protected virtual bool IsComputed => false;

    public virtual void SetActive(bool value) => IsActive = value;

    /// <summary>Stops observing. May be called at any time, and repeatedly.</summary>
    public virtual void Release() => StopListening();

    protected virtual void CheckSatisfying()
    {
        if (IsSatisfying && IsActive) Satisfy();
    }

    /// <summary>Marks the condition as met and stops observing. A repeatable one can be met again, but only by an explicit check.</summary>
    protected virtual void Satisfy()
    {
        if (IsActive && (!WasSatisfied || IsRepeatable)) Announce();
        StopListening();
    }

    /// <summary>Subscribes to everything that can change the condition, see <see cref="AddSubscription"/>.</summary>
    protected virtual void Listen() { }

    protected void AddSubscription(IDisposable subscription) => subscriptions.Add(subscription);

    private void StopListening()
    {
        foreach (var subscription in subscriptions) subscription.Dispose();
        subscriptions.Clear();
    }

    private void Announce()
    {
        WasSatisfied = true;
        if (!IsRepeatable) SetActive(false);
        OnSatisfied.Raise(this, this);
    }
}
