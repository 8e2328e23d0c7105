namespace Farshot.Engine.Cameras;

/// <summary>
/// One of the parts that make a <see cref="VirtualCamera"/> move, on the same object: a body, an aim or a noise. At most one
/// for each stage counts.
/// </summary>
public abstract class CameraPart : Component
{
    public abstract CameraStage Stage { get; }

    /// <summary>A delta below 0 means that the camera was just cut to: start at the goal, with nothing to damp from.</summary>
    public abstract void Apply(VirtualCamera camera, ref CameraState state, float delta);
}
