namespace Farshot.Game.Core.Scheduling;

/// <summary>
/// Something during which no popup may come by itself: a scene that loads, a video, a tutorial, a chest that opens. Whoever is one registers
/// with the services; the scheduler asks all of them.
/// </summary>
public interface IPopupObstacle
{
    bool IsInTheWay { get; }
}
