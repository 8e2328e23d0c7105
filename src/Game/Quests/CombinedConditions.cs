/*
 * Combines conditions into all-of, any-of and negated ones, with constant true and false as
 * leaves. Initialize of a group reaches Listen, which prepares each part before subscribing to it;
 * a part's OnSatisfied then leads to CheckSatisfying, where IsMet reads the parts anew. A
 * non-repeatable group deactivates its parts once it is announced. Inject the outer condition
 * before Initialize, since it hands its scope on to the parts.
 */
using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Quests;

/// <summary>
/// Base of conditions that combine others. They are checked whenever one of their parts is met, but not for parts that were met before.
/// </summary>
public abstract class GroupCondition(IReadOnlyList<Condition>? conditions) : Condition
{
    [Inject] private readonly Scope services = null!;

    private bool isInitialized;

    /// <summary>
    /// Assigning copies the list without nulls; the initializer writes the backing field directly
    /// and skips that filter.
    /// </summary>
    [JsonProperty("_conditions")]
    public IReadOnlyList<Condition> Conditions
    {
        get;
        private set => field = [.. (value ?? []).OfType<Condition>()]; // a damaged save may miss some
    } = conditions ?? [];

    /// <summary>
    /// The flag keeps parts from being read before Listen has injected them: the base Initialize
    /// checks once before it calls Listen.
    /// </summary>
    public sealed override bool IsSatisfying => isInitialized && IsMet;

    protected abstract bool IsMet { get; }

    public override Condition CopyInstance()
    {
        var copy = (GroupCondition)base.CopyInstance();
        copy.Conditions = [.. Conditions.Select(static condition => condition.CopyInstance())];
        return copy;
    }

    public override void SetActive(bool value)
    {
        base.SetActive(value);
        foreach (var condition in Conditions) condition.SetActive(value);
    }

    protected override void Listen()
    {
        isInitialized = true;
        foreach (var condition in Conditions)
        {
            services.Inject(condition);
            condition.Initialize();
            // A part met inside its own Initialize is not heard. In an AndCondition of
            // TrueCondition and a three-win condition, the third win raises the event, and both
            // then read true.
            condition.OnSatisfied += HandleSatisfied;
            AddSubscription(new Release(() => condition.OnSatisfied -= HandleSatisfied));
        }
    }

    public override void Release()
    {
        base.Release();
        foreach (var condition in Conditions) condition.Release();
    }

    private void HandleSatisfied(Condition condition) => CheckSatisfying();
}

/// <summary>All of several conditions.</summary>
public sealed class AndCondition(params IReadOnlyList<Condition>? conditions) : GroupCondition(conditions)
{
    protected override bool IsMet => Conditions.All(static condition => condition.IsSatisfying);
}

/// <summary>At least one of several conditions.</summary>
public sealed class OrCondition(params IReadOnlyList<Condition>? conditions) : GroupCondition(conditions)
{
    /// <summary>
    /// Without parts this is false, whereas All in AndCondition gives true.
    /// </summary>
    protected override bool IsMet => Conditions.Any(static condition => condition.IsSatisfying);
}

/// <summary>The opposite of another condition, read when it is asked for: <see cref="Condition.OnSatisfied"/> is raised only by repeatable ones.</summary>
public sealed class NotCondition(Condition condition) : Condition
{
    [Inject] private readonly Scope services = null!;

    [JsonProperty("_condition")] public Condition Condition { get; private set; } = condition;

    public override bool IsSatisfying => !Condition.IsSatisfying;

    /// <summary>
    /// The part needs its services before its Initialize, which may already check it. IsActive of
    /// the negation itself stays as it was.
    /// </summary>
    public override void Initialize()
    {
        Release();
        services.Inject(Condition);
        Condition.Initialize();
        CheckSatisfying();
    }

    public override Condition CopyInstance()
    {
        var copy = (NotCondition)base.CopyInstance();
        copy.Condition = Condition.CopyInstance();
        return copy;
    }

    public override void Release()
    {
        base.Release();
        Condition.Release();
    }

    protected override void CheckSatisfying()
    {
        // Overwritten on each check, so it can return to false when the part becomes met.
        WasSatisfied = IsSatisfying;
        base.CheckSatisfying();
    }
}

/// <summary>Always met.</summary>
public sealed class TrueCondition : Condition
{
    public override bool IsSatisfying => true;
    /// <summary>
    /// Copies therefore start inactive, unmet and non-repeatable; Initialize then activates them.
    /// </summary>
    protected override bool IsComputed => true;
}

/// <summary>Never met.</summary>
public sealed class FalseCondition : Condition
{
    public override bool IsSatisfying => false;
    protected override bool IsComputed => true;
}
