/*
 * Builds conditions out of others: a negation, all-of and any-of groups, and a constant false. A
 * group initializes its parts, subscribes to their OnSatisfied and, when one is raised, reads the
 * current state of the parts again. Injection, release and copying are passed down, so the
 * outermost condition drives the whole tree. Inject it before Initialize, because the parts get
 * their services then.
 */
using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Quests;

// Conditions made of others.

public sealed class FalseCondition : Condition
{
    public override bool IsSatisfying => false;
    public override Condition CopyInstance() => new FalseCondition();
}

/// <summary>Holds while the other one does not. It is read, not awaited: it does not listen to the other one.</summary>
public sealed class NotCondition : Condition
{
    public NotCondition() { }

    public NotCondition(Condition condition) => Condition = condition;

    /// <summary>
    /// Auto writes the concrete type name into the JSON; without it the abstract Condition could
    /// not be created on loading.
    /// </summary>
    [JsonProperty("_condition", TypeNameHandling = TypeNameHandling.Auto)] public Condition Condition { get; set; } = new FalseCondition();

    public override bool IsSatisfying => !Condition.IsSatisfying;

    /// <summary>
    /// Skips the base version, so IsActive keeps its value instead of being set from WasSatisfied.
    /// </summary>
    public override void Initialize()
    {
        Condition.Initialize();
        CheckSatisfying();
    }

    public override void Release()
    {
        base.Release();
        Condition.Release();
    }

    public override Condition CopyInstance()
    {
        var copy = (NotCondition)base.CopyInstance();
        copy.Condition = Condition.CopyInstance();
        return copy;
    }

    /// <summary>That it was satisfied always means: when somebody last looked.</summary>
    protected override void CheckSatisfying()
    {
        // Set before the base check, so a met negation already counts as satisfied there and is
        // announced only if active and repeatable.
        WasSatisfied = IsSatisfying;
        base.CheckSatisfying();
    }

    [Inject]
    private void Construct(Scope scope) => scope.Inject(Condition);
}

/// <summary>Looks at several others whenever one of them is satisfied.</summary>
public abstract class GroupCondition : Condition
{
    private bool isInitialized;

    protected GroupCondition(params ReadOnlySpan<Condition> conditions) => Conditions = [.. conditions];

    [JsonProperty("_conditions", ItemTypeNameHandling = TypeNameHandling.Auto)] protected List<Condition> Conditions { get; private set; }

    /// <summary>Never before the others are watched.</summary>
    public override bool IsSatisfying => isInitialized && AreSatisfying;

    protected abstract bool AreSatisfying { get; }

    public override void Initialize()
    {
        base.Initialize();
        // Set after the base call, so on a first run its check finds the group unmet while the
        // parts are not initialized.
        isInitialized = true;
        foreach (var condition in Conditions)
        {
            condition.Initialize();
            condition.OnSatisfied += HandleSatisfied;
            Hear(new Release(() => condition.OnSatisfied -= HandleSatisfied));
        }
    }

    public override void SetActive(bool value)
    {
        base.SetActive(value);
        foreach (var condition in Conditions) condition.SetActive(value);
    }

    public override void Release()
    {
        base.Release();
        foreach (var condition in Conditions) condition.Release();
    }

    public override Condition CopyInstance()
    {
        // The base clone still shares the list; without fresh copies, releasing the clone would
        // also stop the original's parts.
        var copy = (GroupCondition)base.CopyInstance();
        copy.Conditions = [.. Conditions.Select(static condition => condition.CopyInstance())];
        return copy;
    }

    private void HandleSatisfied(Condition condition) => CheckSatisfying();

    [Inject]
    private void Construct(Scope scope) => Conditions.ForEach(scope.Inject);
}

public sealed class AndCondition(params ReadOnlySpan<Condition> conditions) : GroupCondition(conditions)
{
    public AndCondition() : this([]) { }

    /// <summary>
    /// An empty group reads as met once initialized, but has no part whose event could announce it.
    /// </summary>
    protected override bool AreSatisfying => Conditions.TrueForAll(static condition => condition.IsSatisfying);
}

public sealed class OrCondition(params ReadOnlySpan<Condition> conditions) : GroupCondition(conditions)
{
    public OrCondition() : this([]) { }

    protected override bool AreSatisfying => Conditions.Exists(static condition => condition.IsSatisfying);
}
