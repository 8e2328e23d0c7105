namespace Farshot.Engine.Cameras;

/// <summary>Base of the behaviours of a <see cref="VirtualCamera"/> on the same object: a body, an aim or a noise. Only one for each stage is used.</summary>
public abstract class CameraPart : Component
{
    public abstract CameraStage Stage { get; }

    /// <summary>A negative delta means a cut: starts at the goal without damping.</summary>
    public abstract void Apply(VirtualCamera camera, ref CameraState state, float delta);
}
