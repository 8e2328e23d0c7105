namespace Farshot.Engine;

public enum LoadMode { Single, Additive }

public enum LoadStatus { Waiting, Preparing, Done, Failed }

/// <summary>Progress and result of a scene that is being loaded. Ends in Done with a scene, or in Failed with an error.</summary>
public sealed class SceneLoad : IProgress<float>
{
    private readonly TaskCompletionSource<SceneObject> completion = new();

    internal SceneLoad() { }

    /// <summary>From 0 to 1; never decreases.</summary>
    public float Progress { get; private set; }
    public LoadStatus Status { get; internal set; }

    /// <summary>Completes with the opened scene, or fails with the error.</summary>
    public Task<SceneObject> Completion => completion.Task;

    public void Report(float value) => Progress = Math.Max(Progress, Math.Clamp(value, 0, 1));

    internal void Finish(SceneObject scene)
    {
        (Status, Progress) = (LoadStatus.Done, 1);
        completion.SetResult(scene);
    }

    internal void Fail(Exception error)
    {
        Status = LoadStatus.Failed;
        completion.SetException(error);
        _ = completion.Task.Exception; // marks the exception as observed, for callers that only read the status
    }
}
