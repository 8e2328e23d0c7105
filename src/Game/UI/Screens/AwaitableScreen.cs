namespace Farshot.Game.UI.Screens;

/// <summary>Screen whose closing can be awaited.</summary>
public abstract class AwaitableScreen : AbstractScreen
{
    private TaskCompletionSource? closing;
    private TaskCompletionSource? leaving;

    /// <summary>Completes when the screen is removed from its layer, for whatever reason but the end of the program.</summary>
    public Task WaitUntilClosed()
    {
        if (Container is null) return Task.CompletedTask;
        if (closing is null)
        {
            closing = new();
            OnContainerChanged += End;
        }
        return closing.Task;
    }

    /// <summary>
    /// Completes when the screen starts to close. It stays visible until a screen shown in response has appeared, so that there is
    /// no gap between the two.
    /// </summary>
    public Task WaitUntilLeaving() => WaitUntilClosed().IsCompleted ? Task.CompletedTask : (leaving ??= new()).Task;

    private protected override bool GiveWay()
    {
        var latest = Manager.Latest;
        EndLeaving();
        return Manager.Latest != latest;
    }

    private void EndLeaving()
    {
        var ended = leaving;
        leaving = null;
        ended?.TrySetResult();
    }

    private void End(UiElement _)
    {
        if (Container is not null || Object.World is { IsClosed: true }) return;
        OnContainerChanged -= End;
        var ended = closing;
        closing = null;
        EndLeaving();
        ended?.TrySetResult();
    }
}
