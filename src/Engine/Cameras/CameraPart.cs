namespace Farshot.Engine.Cameras;

/// <summary>
/// Base of the behaviours of a <see cref="VirtualCamera"/> on the same object: a body, an aim or a noise. At most one for
/// each stage counts.
/// </summary>
public abstract class CameraPart : Component
{
    public abstract CameraStage Stage { get; }

    /// <summary>A delta below 0 means a cut: start at the goal, without damping.</summary>
    public abstract void Apply(VirtualCamera camera, ref CameraState state, float delta);
}
