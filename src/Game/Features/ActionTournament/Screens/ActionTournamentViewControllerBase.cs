using Farshot.Engine;
using Farshot.Game.App.Quality;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Base of the tournament's screen controllers. Creates a new view each time and completes when the player has closed it for good.</summary>
public abstract class ActionTournamentViewControllerBase<TView>(ActionTournamentViewControllerDependencies dependencies) where TView : ActionTournamentBaseView
{
    private const double SecondsToAppear = 0.3;

    private TaskCompletionSource? selfCompletion;
    private NextView next;

    public abstract ActionTournamentViewType ViewType { get; }
    public abstract UILayer UILayer { get; }

    /// <summary>Null while the screen is closed.</summary>
    protected TView? View { get; private set; }

    protected UIService UIService => dependencies.UIService;

    /// <summary>Visual theme of the shown tournament.</summary>
    protected TournamentLook Look => TournamentLook.Of(CurrentTournamentType);

    protected ActionTournamentType CurrentTournamentType => dependencies.Scoring.CurrentTournamentType;

    /// <summary>Completes when the player has closed the screen, or at once if it is open already.</summary>
    public async Task ShowView()
    {
        if (View is not null)
        {
            Log.Info($"{ViewType} is already open.");
            return;
        }
        var closed = (selfCompletion ??= new()).Task;
        if (next is NextView.None) await Open();
        else next = NextView.Coming;
        await closed;
    }

    /// <summary>Also cancels a screen that is still being created.</summary>
    public void CloseIfOpened()
    {
        if (next is NextView.Coming) next = NextView.Cancelled;
        Close();
    }

    public virtual void Close()
    {
        if (View is not { } closing) return;
        BeforeClose();
        var latest = UIService.Latest;
        if (next is NextView.None) Complete(); // the caller may open the next screen
        View = null;
        closing.OnExitButtonClicked -= Close;
        closing.Close(isFollowed: UIService.Latest != latest);
    }

    /// <summary>Closes the view during another presentation, and then shows it again. Callers of <see cref="ShowView"/> keep waiting.</summary>
    protected async Task HideDuring(Func<Task> meanwhile)
    {
        next = NextView.Coming;
        try
        {
            using var untouched = UIService.Cover(UILayer.FrontPopup); // the lobby is visible, but must not receive input yet
            Close();
            await meanwhile();
        }
        catch (Exception error) { Log.Error($"{ViewType} of the tournament failed", error); }

        if (next is NextView.Coming) await Open();
        else Complete();
    }

    /// <summary>Fills the view before it is visible. Animations start in <see cref="OnViewShown"/>.</summary>
    protected virtual Task ConfigureView(TView view) => Task.CompletedTask;

    protected virtual void OnViewShown(TView view) { }

    protected virtual void BeforeClose() { }

    /// <summary>Hides the lobby's heavy elements as soon as the view has appeared above them.</summary>
    protected async Task HideCoveredLobby(TView view)
    {
        await Wait.Seconds(SecondsToAppear, Clock.Unscaled, view.WhileAlive);
        if (View == view) SetLobbyVisible(false);
    }

    /// <summary>Hides or shows the heavy elements of the lobby to save drawing time while it is covered, only from quality Tier3 down.</summary>
    protected void SetLobbyVisible(bool isVisible)
    {
        if (dependencies.Quality.Profile >= QualityProfile.Tier3) dependencies.Lobby.Value.SetHeavyElementsActive(isVisible);
    }

    private async Task Open()
    {
        next = NextView.Coming;
        TView? view = null;
        try
        {
            using (UIService.Block())
            {
                view = UIService.CreateScreen<TView>(ActionTournamentViews.NameOf(ViewType, CurrentTournamentType));
                await ConfigureView(view);
            }
            if (next is NextView.Coming)
            {
                Show(view);
                return;
            }
        }
        catch (Exception error) { Log.Error($"{ViewType} of the tournament cannot be shown", error); }

        UIService.DestroyScreen(view);
        View = null;
        Complete();
    }

    private void Show(TView view)
    {
        next = NextView.None;
        View = view;
        view.OnExitButtonClicked += Close;
        view.OnDisposed += _ =>
        {
            if (View == view) Close();
        };
        view.Timer?.Object.Add(new ActionTournamentTimer());
        view.Object.Active = false; // starts the opening animation now, not during creation
        UIService.ShowScreen(view, UILayer);
        view.Object.Active = true;
        OnViewShown(view);
    }

    /// <summary>Lets the callers of <see cref="ShowView"/> continue.</summary>
    private void Complete()
    {
        next = NextView.None;
        var completed = selfCompletion;
        selfCompletion = null;
        completed?.TrySetResult();
    }

    /// <summary>A view that is being created, or is hidden during another presentation.</summary>
    private enum NextView
    {
        None,
        Coming,
        Cancelled,
    }
}
