namespace Farshot.Game.Match.Obstacles;

/// <summary>Makes the obstacles around the fighters see-through, so that the view stays clear.</summary>
public interface IObstacleTransparencyController
{
    /// <summary>Looks once, and makes see-through what it finds. Does nothing while it is paused.</summary>
    void EnableTransparency();

    void DisableTransparency();
    void SetPause(bool isPaused);
}
