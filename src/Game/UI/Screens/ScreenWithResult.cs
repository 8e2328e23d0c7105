namespace Farshot.Game.UI.Screens;

/// <summary>A screen that asks for something. It goes as soon as there is an answer.</summary>
public abstract class ScreenWithResult<TResult> : AbstractScreen
{
    private TaskCompletionSource<TResult>? answer;

    /// <summary>Waits for the answer while the screen is shown. Cancelled when the screen goes without one.</summary>
    public async Task<TResult> Show()
    {
        answer = new();
        OnContainerChanged += GiveUp;
        try { return await answer.Task; }
        finally
        {
            OnContainerChanged -= GiveUp;
            Hide();
        }
    }

    /// <summary>Gives the answer; only the first one counts.</summary>
    public void SetResult(TResult result) => answer?.TrySetResult(result);

    private void GiveUp(UiElement _)
    {
        if (Container is null) answer?.TrySetCanceled();
    }
}
