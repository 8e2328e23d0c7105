using Farshot.Engine;
using Farshot.Game.App.Quality;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Shows one of the tournament's screens, made anew each time, until the player has closed it for good.</summary>
public abstract class ActionTournamentViewControllerBase<TView>(ActionTournamentViewControllerDependencies dependencies) where TView : ActionTournamentBaseView
{
    private TaskCompletionSource? selfCompletion;
    private bool isOpening;
    private bool isAside;
    private bool isWanted;

    public abstract ActionTournamentViewType ViewType { get; }
    public abstract UILayer UILayer { get; }

    /// <summary>Null while the screen is closed.</summary>
    protected TView? View { get; private set; }

    protected UIService UIService => dependencies.UIService;

    /// <summary>The colours and signs of the tournament that is shown.</summary>
    protected TournamentLook Look => TournamentLook.Of(CurrentTournamentType);

    protected ActionTournamentType CurrentTournamentType => dependencies.Scoring.CurrentTournamentType;

    /// <summary>Ends when the player has closed the screen, at once if it is open already.</summary>
    public async Task ShowView()
    {
        if (View is not null)
        {
            Log.Info($"{ViewType} is already open.");
            return;
        }
        var closed = (selfCompletion ??= new()).Task;
        isWanted = true;
        if (!isOpening && !isAside) await Open();
        await closed;
    }

    /// <summary>Also keeps a screen from appearing that is still being made.</summary>
    public void CloseIfOpened()
    {
        isWanted = false;
        Close();
    }

    public virtual void Close()
    {
        if (View is not { } closing) return;
        if (!isAside) Complete();
        BeforeClose();
        View = null;
        closing.OnExitButtonClicked -= Close;
        closing.Close();
    }

    /// <summary>
    /// Takes the view away while something else has the player's eye, and then shows it anew. Whoever waits for the screen to be
    /// closed does not notice.
    /// </summary>
    protected async Task StepAside(Func<Task> meanwhile)
    {
        isAside = isWanted = true;
        try
        {
            using var untouched = UIService.Cover(UILayer.FrontPopup); // the lobby is seen, but he is not there yet
            Close();
            await meanwhile();
        }
        catch (Exception error) { Log.Error($"{ViewType} of the tournament comes back early", error); }
        finally { isAside = false; }
        if (isWanted) await Open();
        else Complete();
    }

    /// <summary>Fills the view, which nobody sees yet. What moves begins in <see cref="OnViewShown"/>.</summary>
    protected virtual Task ConfigureView(TView view) => Task.CompletedTask;

    protected virtual void OnViewShown(TView view) { }

    protected virtual void BeforeClose() { }

    /// <summary>Spares strong pictures the work of drawing a lobby that is covered.</summary>
    protected void SetLobbyVisible(bool isVisible)
    {
        if (dependencies.Quality.Profile >= QualityProfile.Tier3) dependencies.Lobby.Value.SetHeavyElementsActive(isVisible);
    }

    private async Task Open()
    {
        TView? view = null;
        isOpening = true;
        try
        {
            using (UIService.Block())
            {
                view = UIService.CreateScreen<TView>(ActionTournamentViews.NameOf(ViewType, CurrentTournamentType));
                await ConfigureView(view);
            }
            if (!isWanted)
            {
                UIService.DestroyScreen(view);
                Complete();
                return;
            }
            View = view;
            view.OnExitButtonClicked += Close;
            view.OnDisposed += _ =>
            {
                if (View == view) Close();
            };
            view.Timer?.Object.Add(new ActionTournamentTimer());
            view.Object.Active = false; // so that it arrives now, not while it was made
            UIService.ShowScreen(view, UILayer);
            view.Object.Active = true;
            OnViewShown(view);
        }
        catch (Exception error)
        {
            Log.Error($"{ViewType} of the tournament cannot be shown", error);
            UIService.DestroyScreen(view);
            View = null;
            Complete();
        }
        finally { isOpening = false; }
    }

    private void Complete()
    {
        var completed = selfCompletion;
        selfCompletion = null;
        completed?.TrySetResult();
    }
}
