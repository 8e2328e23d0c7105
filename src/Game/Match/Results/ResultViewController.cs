using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Results;

/// <summary>
/// Base of the controllers of result screens, one screen at a time; returns to the lobby. Only the first exit is accepted, so that
/// nothing is granted or opened twice.
/// </summary>
public abstract class ResultViewController<TView>(UIService screens, LoadingManager loading, IAdvertisementsManager advertisements) where TView : ResultView
{
    private bool isLeaving;

    public TView? View { get; private set; }

    protected IAdvertisementsManager Advertisements { get; } = advertisements;

    /// <summary>The placement of the interstitial advertisement on the way to the lobby.</summary>
    protected abstract string InterstitialPlacement { get; }

    /// <summary>Called when the screen was closed, by whatever exit.</summary>
    protected virtual void HandleHidden() { }

    /// <summary>Called when the main menu was loaded by one of the screen's buttons, before it appears.</summary>
    protected virtual void HandleMenuLoaded() { }

    /// <summary>Creates the screen for a new result.</summary>
    protected TView Create(string assetName)
    {
        Hide();
        isLeaving = false;
        View = screens.CreateScreen<TView>(assetName);
        View.OnCloseClicked += HandleCloseClicked;
        loading.OnMainMenuLoadStarted += HandleMenuLoadStarted;
        return View;
    }

    protected void Present() => screens.ShowScreen(View!, UILayer.Base);

    public void Hide()
    {
        if (View is null) return;
        loading.OnMainMenuLoadStarted -= HandleMenuLoadStarted;
        screens.DestroyScreen(View);
        View = null;
        HandleHidden();
    }

    /// <summary>Starts an exit and disables the buttons. Returns false when one has already started.</summary>
    protected bool TryLeave()
    {
        if (isLeaving || View is null) return false;
        isLeaving = true;
        View.SetButtonsEnabled(false);
        return true;
    }

    /// <summary>Call this when an exit has failed: enables the buttons again.</summary>
    protected void ReenableButtons()
    {
        isLeaving = false;
        View.Live?.SetButtonsEnabled(true);
    }

    protected async Task LoadMainMenu()
    {
        if (await loading.LoadMainMenuScene()) HandleMenuLoaded();
        else ReenableButtons();
    }

    private void HandleCloseClicked()
    {
        if (!TryLeave()) return;
        Advertisements.ShowInterstitial(InterstitialPlacement);
        LoadMainMenu().Forget();
    }

    private void HandleMenuLoadStarted() => HideWhenCovered().Forget();

    /// <summary>Closes the screen once the loading screen covers it. The load may have been started elsewhere.</summary>
    private async Task HideWhenCovered()
    {
        var shown = View;
        TryLeave();
        await Wait.NextFrame();
        await Wait.While(() => loading.IsLoading);
        if (View == shown) Hide();
    }
}
