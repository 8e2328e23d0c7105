using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Quests;

/// <summary>
/// Something about the player's progress that can be watched: tasks, lessons and locked things are built of it. Whoever uses
/// one takes a copy of what was authored, has the scope inject it, initializes it, and releases it when it is not needed any more.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class Condition
{
    private readonly List<IDisposable> subscriptions = [];

    /// <summary>Raised with the condition: once, or each time when it is repeatable.</summary>
    public event Action<Condition>? OnSatisfied;

    /// <summary>Whether it holds right now.</summary>
    public abstract bool IsSatisfying { get; }

    [JsonProperty("_isRepeatable")] public bool IsRepeatable { get; set; }

    /// <summary>Only what is active can be satisfied.</summary>
    [JsonProperty("_isActive")] public bool IsActive { get; private set; }

    /// <summary>It has held at least once.</summary>
    [JsonProperty("_wasSatisfied")] public bool WasSatisfied { get; protected set; }

    /// <summary>
    /// Begins to watch. What holds already is satisfied here, before anybody can have subscribed: read <see cref="WasSatisfied"/>.
    /// </summary>
    public virtual void Initialize()
    {
        Release();
        SetActive(!WasSatisfied);
        CheckSatisfying();
        Listen();
    }

    public virtual void SetActive(bool value) => IsActive = value;

    /// <summary>Stops watching. It may be called at any time, and again.</summary>
    public virtual void Release() => StopListening();

    protected virtual void CheckSatisfying()
    {
        if (IsSatisfying && IsActive) Satisfy();
    }

    /// <summary>It has been reached; from here on nobody needs to be heard any more.</summary>
    protected virtual void Satisfy()
    {
        if (IsActive && (!WasSatisfied || IsRepeatable)) Announce();
        StopListening();
    }

    /// <summary>Subscribes to whatever can change it, see <see cref="Hear"/>.</summary>
    protected virtual void Listen() { }

    protected void Hear(IDisposable subscription) => subscriptions.Add(subscription);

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
