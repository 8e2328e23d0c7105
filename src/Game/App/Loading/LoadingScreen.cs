using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;

namespace Farshot.Game.App.Loading;

/// <summary>Base of the loading screens: covers the view during a load and displays the progress. While one is visible, loading uses all cores.</summary>
public class LoadingScreen : Component
{
    [Inject] private readonly LoadingPerformanceBoost boost = null!;

    private IDisposable? hold;

    /// <summary>Filled in proportion to the progress.</summary>
    public Graphic? Bar { get; set; }

    /// <summary>Moves with the end of the bar.</summary>
    public Placement? Marker { get; set; }

    [NotAuthored]
    public float Progress
    {
        get;
        protected set
        {
            field = value;
            Bar?.FillAmount = value;
            if (Marker is not null) Marker.AnchorMin = Marker.AnchorMax = Marker.AnchorMin with { X = value };
        }
    }

    public virtual void SetProgress(float value) => Progress = value;

    protected override void OnEnable() => hold = boost.Acquire();
    protected override void OnDisable() => hold?.Dispose();
}
