/*
 * Turns the sky a little in each frame while the served config is enabled, the game state is a
 * match and the scene has live surroundings.
 */
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.App.Levels;

/// <summary>Rotates the scene's clouds during a match.</summary>
public sealed class SkyboxRotator : Component
{
    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly GameStateManager states = null!;

    private SkyRotationRemoteConfig config = null!;
    private Surroundings? surroundings;

    [Inject]
    private void Construct(RemoteConfigsManager configs) => config = configs.Get<SkyRotationRemoteConfig>();

    protected override void OnStart() => surroundings = Object.Get<Surroundings>();

    protected override void OnUpdate()
    {
        // Scaling by the frame time makes the speed independent of the frame rate: at 0.4 degrees
        // a second a full turn takes 900 seconds.
        if (config.IsEnabled && states.CurrentState is GameState.Match && surroundings.Live is { } sky)
            sky.SkyRotation = (sky.SkyRotation + config.Speed * time.Delta) % 360;
    }
}
