using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Results;

/// <summary>
/// Has the screen after a match, one at a time, and leads from it to the lobby. The first accepted way out is the only one:
/// nothing is paid or opened twice.
/// </summary>
public abstract class ResultViewController<TView>(UIService screens, LoadingManager loading, IAdvertisementsManager advertisements) where TView : ResultView
{
    private bool isLeaving;

    public TView? View { get; private set; }

    protected IAdvertisementsManager Advertisements { get; } = advertisements;

    /// <summary>What the interstitial on the way to the lobby is called.</summary>
    protected abstract string InterstitialPlacement { get; }

    /// <summary>The screen has gone, whatever the player did.</summary>
    protected virtual void HandleHidden() { }

    /// <summary>Makes the screen of a new result.</summary>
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

    /// <summary>Claims the way out. False when the player is on one already.</summary>
    protected bool TryLeave()
    {
        if (isLeaving || View is null) return false;
        isLeaving = true;
        View.SetButtonsEnabled(false);
        return true;
    }

    /// <summary>The way out led nowhere: the player may choose another one.</summary>
    protected void Stay()
    {
        isLeaving = false;
        View.Live?.SetButtonsEnabled(true);
    }

    protected async Task LoadMainMenu()
    {
        if (!await loading.LoadMainMenuScene()) Stay();
    }

    private void HandleCloseClicked()
    {
        if (!TryLeave()) return;
        Advertisements.ShowInterstitial(InterstitialPlacement);
        LoadMainMenu().Forget();
    }

    private void HandleMenuLoadStarted() => HideWhenCovered().Forget();

    /// <summary>Stays until the loading screen covers it. Somebody else may have begun the load.</summary>
    private async Task HideWhenCovered()
    {
        var shown = View;
        TryLeave();
        await Wait.NextFrame();
        await Wait.While(() => loading.IsLoading);
        if (View == shown) Hide();
    }
}
