namespace Farshot.Engine.Cameras;

/// <summary>Adjusts the state of a <see cref="VirtualCamera"/> on the same object after each of its stages.</summary>
public abstract class CameraExtension : Component
{
    /// <summary>A negative delta means a cut.</summary>
    public abstract void AfterStage(VirtualCamera camera, CameraStage stage, ref CameraState state, float delta);
}
