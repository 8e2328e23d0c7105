using Farshot.Game.Match.Obstacles;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Says from when on a struck obstacle matters, and until when.</summary>
public sealed class OneHitObstaclesNotifyBehaviour(OneHitObstaclesController obstacles, bool isEnabled) : InstantBehaviour
{
    protected override void Execute()
    {
        if (isEnabled) obstacles.EnableNotify();
        else obstacles.DisableNotify();
    }
}
