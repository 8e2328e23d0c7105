using Farshot.Engine;
using Farshot.Game.Match.Obstacles;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Keeps what stands between the camera and the fighters see-through for a while. The match goes on meanwhile.</summary>
public sealed class TryEnableObstaclesTransparencyBehaviour(ObstacleTransparencyController obstacles) : IGameplayBehaviour
{
    [Inject] private readonly FrameTime time = null!;

    /// <summary>In seconds: for how long it is looked after, and how often.</summary>
    public double CheckDuration { get; init; }
    public double CheckInterval { get; init; }

    public Task<bool> Execute(CancellationToken cancel)
    {
        EnableTransparencyInLoop(cancel).Forget();
        return Task.FromResult(true);
    }

    private async Task EnableTransparencyInLoop(CancellationToken cancel)
    {
        obstacles.SetPause(false);
        for (var (start, left) = (time.Scaled, CheckDuration); left > 0; left = start + CheckDuration - time.Scaled - 1e-6)
        {
            obstacles.EnableTransparency();
            await Wait.Seconds(CheckInterval, cancel: cancel);
        }
    }
}
