using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Has the last word on where the <see cref="CameraDirector"/> on the same object stands, also on its way from one view to the next.</summary>
public abstract class CameraLimit : Component
{
    public abstract Vector3 Allow(Vector3 place);
}
