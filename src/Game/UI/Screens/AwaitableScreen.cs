namespace Farshot.Game.UI.Screens;

/// <summary>A screen whose end somebody waits for.</summary>
public abstract class AwaitableScreen : AbstractScreen
{
    private TaskCompletionSource? closing;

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

    private void End(UiElement _)
    {
        if (Container is not null) return;
        OnContainerChanged -= End;
        var ended = closing;
        closing = null;
        ended?.TrySetResult();
    }
}
