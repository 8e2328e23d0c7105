/*
 * Logs its Id and the name of each lifecycle callback it receives, so that a test can compare
 * their order. Probes that are given the same Log list write into it in turn, which shows the
 * order between components.
 */
namespace Farshot.Engine.Tests;

/// <summary>A component that records its lifecycle callbacks.</summary>
internal sealed class Probe : Component
{
    [NotAuthored] public List<string> Log { get; set; } = [];
    public string Id { get; set; } = "";

    /// <summary>Omits the callbacks of every frame.</summary>
    public bool IsBrief { get; set; }

    /// <summary>
    /// Called after the update entry is logged, and also when IsBrief is set, so a test can act in
    /// the middle of a frame.
    /// </summary>
    public Action<Probe>? Updating { get; set; }

    protected override void OnCreate() => Log.Add(Id + "create");
    protected override void OnEnable() => Log.Add(Id + "enable");
    protected override void OnStart() => Log.Add(Id + "start");
    protected override void OnFixedUpdate() => AddFrameCall("fixed");
    protected override void OnLateUpdate() => AddFrameCall("late");
    protected override void OnDisable() => Log.Add(Id + "disable");
    protected override void OnDestroy() => Log.Add(Id + "destroy");

    protected override void OnUpdate()
    {
        AddFrameCall("update");
        Updating?.Invoke(this);
    }

    private void AddFrameCall(string call)
    {
        if (!IsBrief) Log.Add(Id + call);
    }
}
