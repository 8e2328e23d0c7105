using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Events;

/// <summary>Base of the events' tiles in the lobby: refreshed every second, and opened by a click.</summary>
public abstract class EventWidget : Component, ILobbyWidget
{
    [Inject] private readonly EventsManager signals = null!;
    [Inject] private readonly SchedulerSystem scheduler = null!;

    private IDisposable? seconds;

    /// <summary>Name of the opened event in the scheduler's log.</summary>
    protected virtual string ScheduleId => GetType().Name;

    protected EventTile Tile => Object.Require<EventTile>();

    public void InitializeSelf()
    {
        DisposeSelf();
        seconds = signals.Subscribe<EventsEverySecondUpdateEvent>(Refresh);
        Refresh();
    }

    public void DisposeSelf()
    {
        seconds?.Dispose();
        seconds = null;
    }

    protected override void OnCreate() =>
        Object.Require<Button>().OnPointerClick += () => scheduler.Schedule(ScheduleId, ScheduleOrder.ImmediatePriority, Open, GameState.Popup);

    protected override void OnDestroy() => DisposeSelf();

    /// <summary>Updates the tile; false hides it.</summary>
    protected abstract bool Show();

    /// <summary>Opens the event; ends when the player is back in the lobby.</summary>
    protected abstract Task Open();

    private void Refresh()
    {
        Object.Active = Show();
        if (Object.Active && Tile.Lock.Active) Object.SiblingIndex = Object.Parent!.Children.Count - 1; // locked events come last
    }
}
