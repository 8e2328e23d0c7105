using Farshot.Engine;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Container of the features' widgets in the lobby, by area.</summary>
public sealed class SmallWidgetsHolder : Component
{
    private const float SecondsBetween = 0.07f;

    [Inject] private readonly IReadOnlyList<LobbyWidget> widgets = null!;

    public required IReadOnlyDictionary<LobbyPlace, SceneObject> Places { get; set; }

    public void Configure() => ForEach(static widget => widget.InitializeSelf());

    public void Stop() => ForEach(static widget => widget.DisposeSelf());

    /// <summary>Plays the entrance animation of all widgets, in every column from top to bottom.</summary>
    public void Appear()
    {
        foreach (var place in Places.Values)
        {
            var delay = 0f;
            foreach (var widget in place.Children)
            {
                widget.PlayMotion("widget_open", delay, TweenClock.Unscaled);
                if (widget.Active) delay += SecondsBetween;
            }
        }
    }

    protected override void OnCreate()
    {
        foreach (var widget in widgets.OrderBy(static widget => widget.Order))
        {
            var made = widget.Build();
            made.Transform.Scale = default; // invisible until the lobby appears
            Places[widget.Place].Children.Add(made);
        }
    }

    /// <summary>An exception in one widget does not stop the others.</summary>
    private void ForEach(Action<ILobbyWidget> call)
    {
        foreach (var widget in Object.GetAllInTree<ILobbyWidget>())
        {
            try { call(widget); }
            catch (Exception error) { Log.Error($"{widget.GetType().Name} failed", error); }
        }
    }
}
