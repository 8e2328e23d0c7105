using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Final constraint on the position of the <see cref="CameraDirector"/> on the same object, also during blends.</summary>
public abstract class CameraLimit : Component
{
    public abstract Vector3 Allow(Vector3 place);
}
