namespace Farshot.Game.UI.Screens;

/// <summary>A screen whose end somebody waits for.</summary>
public abstract class AwaitableScreen : AbstractScreen
{
    private TaskCompletionSource? closing;
    private TaskCompletionSource? leaving;

    /// <summary>Ends as soon as the screen is on no layer any more, however that came.</summary>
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

    /// <summary>Ends as soon as the screen is closed. It stays in sight until what is shown in answer has arrived: nobody looks between the two.</summary>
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
        if (Container is not null) return;
        OnContainerChanged -= End;
        var ended = closing;
        closing = null;
        EndLeaving();
        ended?.TrySetResult();
    }
}
