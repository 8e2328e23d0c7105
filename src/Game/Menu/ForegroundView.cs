using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Menu.Pages;

namespace Farshot.Game.Menu;

/// <summary>Lifts its object above the rest of the interface, with dusk behind it: a lesson talks about it now.</summary>
public sealed class ForegroundView : Component
{
    [Inject] private readonly TutorialsMainMenu tutorials = null!;

    private CanvasLayer? layer;

    /// <summary>Is lifted whenever it is switched on.</summary>
    public bool SyncStateWithEnable { get; set; }

    /// <summary>Takes the dusk away again when it goes back.</summary>
    public bool AutoDisableBackground { get; set; } = true;
    public int SortingOrder { get; set; } = 100;

    [NotAuthored] public bool IsForeground { get; private set; }

    public void SetForegroundState(bool isForeground)
    {
        if (isForeground == IsForeground) return;
        IsForeground = isForeground;
        if (isForeground || AutoDisableBackground) tutorials.Container.Live?.Active = isForeground;
        if (!isForeground) layer.Live?.Enabled = false;
        else if (layer is null) layer = Object.Add(new CanvasLayer { Order = SortingOrder });
        else layer.Enabled = true;
    }

    protected override void OnEnable()
    {
        if (SyncStateWithEnable) SetForegroundState(true);
    }

    protected override void OnDisable()
    {
        if (SyncStateWithEnable) SetForegroundState(false);
    }

    protected override void OnDestroy() => SetForegroundState(false);
}
