using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Config.Levels;

/// <summary>Lets the clouds of its scene drift around, while the game's time runs.</summary>
public sealed class SkyboxRotator : Component
{
    [Inject] private readonly FrameTime time = null!;

    private SkyRotationRemoteConfig config = null!;
    private Surroundings? surroundings;

    [Inject]
    private void Construct(RemoteConfigsManager configs) => config = configs.Get<SkyRotationRemoteConfig>();

    protected override void OnStart() => surroundings = Object.Get<Surroundings>();

    protected override void OnUpdate()
    {
        if (config.IsEnabled && surroundings.Live is { } sky) sky.SkyRotation = (sky.SkyRotation + config.Speed * time.Delta) % 360;
    }
}
