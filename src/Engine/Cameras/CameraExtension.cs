namespace Farshot.Engine.Cameras;

/// <summary>Changes what the stages of a <see cref="VirtualCamera"/> on the same object have found. It is called after each of them.</summary>
public abstract class CameraExtension : Component
{
    /// <summary>A delta below 0 means that the camera was just cut to.</summary>
    public abstract void AfterStage(VirtualCamera camera, CameraStage stage, ref CameraState state, float delta);
}
