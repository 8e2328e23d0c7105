using Farshot.Engine;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu;

/// <summary>
/// Base of the main menu's pages and bars, which exist until the game is closed. The view is created when it is first needed. If
/// that fails the part stays hidden, and the next call tries again.
/// </summary>
public abstract class MainMenuElementBase<TView>(UIService uiService) : IMainMenuTab where TView : MainMenuViewBase
{
    private const double MostSecondsOfPictures = 0.5; // afterwards the page is shown without them

    private TView? view;
    private bool isShowing;
    private bool isLoading;
    private bool isShown; // the view was really shown, so that hiding must be handled
    private int showGeneration;
    private Task showing = Task.CompletedTask;

    public bool IsPresented => isShowing && View is not null;

    protected UIService UiService => uiService;
    protected TView? View => view.Live;

    /// <summary>Name of the view's template.</summary>
    protected abstract string Address { get; }
    protected abstract UILayer Layer { get; }

    public async Task Prepare()
    {
        await Wait.While(() => isLoading);
        if (View is not null) return;
        isLoading = true;
        try
        {
            await HandleBeforePrepare();
            view = uiService.CreateScreen<TView>(Address);
            await Wait.AtMost(MostSecondsOfPictures, Backdrop.WaitFor(view.Object));
            view.Object.Active = false;
            uiService.ShowScreen(view, Layer);
        }
        catch (Exception error) { Log.Error($"{GetType().Name} has no view", error); }
        finally { isLoading = false; }
    }

    /// <summary>Completes when the part is usable. A newer call to Show or Hide cancels one that still waits for its view.</summary>
    public Task Show() => isShowing ? showing : showing = ShowAnew();

    public void Hide()
    {
        if (!isShowing) return;
        isShowing = false;
        View?.Hide();
        if (!isShown) return;
        isShown = false;
        HandleBeforeHide();
    }

    private async Task ShowAnew()
    {
        isShowing = true;
        var generation = ++showGeneration;
        if (isLoading || View is null) await Prepare();
        if (View is not { } shown)
        {
            if (generation == showGeneration) isShowing = false;
            return;
        }
        if (!isShowing || generation != showGeneration)
        {
            Log.Info($"{GetType().Name}.Show aborted (showing: {isShowing}, overtaken: {generation != showGeneration})");
            return;
        }
        isShown = true;
        shown.Show();
        await HandleAfterShow();
    }

    protected virtual Task HandleBeforePrepare() => Task.CompletedTask;
    protected virtual Task HandleAfterShow() => Task.CompletedTask;
    protected virtual void HandleBeforeHide() { }

    /// <summary>Destroys the view; the next visit creates a new one.</summary>
    protected void DisposeView()
    {
        uiService.DestroyScreen(View);
        view = null;
    }
}
