using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Menu.Pages;

namespace Farshot.Game.Menu;

/// <summary>Tutorial highlight: moves its object above the rest of the interface, with a dimmed background behind it.</summary>
public sealed class ForegroundView : Component
{
    public const int SortingOrder = 100;

    [Inject] private readonly TutorialsMainMenu tutorials = null!;

    private CanvasLayer? layer;

    public bool IsForeground { get; private set; }

    public void SetForegroundState(bool isForeground)
    {
        if (isForeground == IsForeground) return;
        IsForeground = isForeground;
        tutorials.Container.Live?.Active = isForeground;
        if (!isForeground) layer.Live?.Enabled = false;
        else if (layer is null) layer = Object.Add(new CanvasLayer { Order = SortingOrder });
        else layer.Enabled = true;
    }

    protected override void OnDestroy() => SetForegroundState(false);
}
