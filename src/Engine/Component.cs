namespace Farshot.Engine;

/// <summary>
/// A piece of behaviour on a scene object. Its public settable properties are its authored data.
/// Order of calls: [Inject], OnCreate, OnEnable, OnStart, then every frame OnUpdate and OnLateUpdate; OnDisable, OnDestroy.
/// </summary>
public abstract class Component : Entity
{
    private CancellationTokenSource? enabledSource;
    private CancellationTokenSource? aliveSource;
    private bool isCreated;
    private bool isStarted;
    private bool isTornDown;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;
    public World World => Object.World ?? throw new InvalidOperationException($"{this} is not in a world yet.");

    public bool Enabled
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>Enabled, and its object active in the tree: it takes part in frames.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Cancelled when the component is disabled; renewed by the next OnEnable.</summary>
    public CancellationToken WhileRunning => IsRunning && !IsDestroyed ? (enabledSource ??= new()).Token : new(true);

    /// <summary>Cancelled when the component is destroyed.</summary>
    public CancellationToken WhileAlive => isTornDown || IsDestroyed ? new(true) : (aliveSource ??= new()).Token;

    internal bool IsInjected { get; set; }
    internal bool IsListed { get; set; }

    /// <summary>Called when the component is added to an object, in templates too.</summary>
    internal virtual void OnAttached() { }

    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }
    protected virtual void OnStart() { }
    protected virtual void OnFixedUpdate() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    public sealed override void Destroy()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        EndWaits();
        if (Object.World is { } world) world.QueueTearDown(this);
        else Object.Forget(this);
    }

    internal void Create()
    {
        if (isCreated || IsDestroyed || !Object.IsActiveInTree) return;
        isCreated = true;
        World.Guard(this, static c => c.OnCreate());
    }

    /// <summary>Updates <see cref="IsRunning"/>, and calls OnEnable or OnDisable when it changes.</summary>
    internal void Refresh()
    {
        var shouldRun = isCreated && !isTornDown && Enabled && Object.IsActiveInTree && (!IsDestroyed || IsRunning);
        if (shouldRun == IsRunning) return;
        IsRunning = shouldRun;
        if (shouldRun)
        {
            World.Enlist(this);
            World.Guard(this, static c => c.OnEnable());
        }
        else
        {
            World.Guard(this, static c => c.OnDisable());
            Cancel(ref enabledSource);
        }
    }

    internal void Start()
    {
        if (isStarted) return;
        isStarted = true;
        World.Guard(this, static c => c.OnStart());
    }

    internal void FixedUpdate() => OnFixedUpdate();
    internal void Update() => OnUpdate();
    internal void LateUpdate() => OnLateUpdate();

    internal void TearDown()
    {
        if (isTornDown) return;
        isTornDown = true;
        Refresh();
        if (isCreated) World.Guard(this, static c => c.OnDestroy());
        Cancel(ref aliveSource);
    }

    /// <summary>Cancels the component's waits at once. OnDestroy follows before the next frame is drawn.</summary>
    internal void EndWaits()
    {
        Cancel(ref enabledSource);
        Cancel(ref aliveSource);
    }

    private void Cancel(ref CancellationTokenSource? source)
    {
        if (source is null) return;
        var cancelled = source;
        source = null;
        if (Object.World is { } world) world.Guard(cancelled, static s => s.Cancel());
        else cancelled.Cancel();
    }

    public override string ToString() => $"{GetType().Name} on {Object?.Path ?? "nothing"}";
}
