using Farshot.Engine;
using Farshot.Game.Match.Obstacles;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Makes what was see-through solid again, now or a little later. The match goes on meanwhile.</summary>
public sealed class TryDisableObstaclesTransparencyBehaviour(ObstacleTransparencyController obstacles) : IGameplayBehaviour
{
    /// <summary>In seconds.</summary>
    public double DelayBeforeStartDuration { get; init; }

    public Task<bool> Execute(CancellationToken cancel)
    {
        DisableTransparencyAsync(cancel).Forget();
        return Task.FromResult(true);
    }

    private async Task DisableTransparencyAsync(CancellationToken cancel)
    {
        if (DelayBeforeStartDuration > 0) await Wait.Seconds(DelayBeforeStartDuration, cancel: cancel);
        obstacles.SetPause(true);
        obstacles.DisableTransparency();
    }
}
