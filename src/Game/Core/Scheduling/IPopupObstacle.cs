namespace Farshot.Game.Core.Scheduling;

/// <summary>
/// Blocks scheduled popups: a scene that loads, a video, a tutorial, a chest that opens. Register it as a service;
/// <see cref="SchedulerSystem"/> collects all of them.
/// </summary>
public interface IPopupObstacle
{
    bool IsInTheWay { get; }
}
