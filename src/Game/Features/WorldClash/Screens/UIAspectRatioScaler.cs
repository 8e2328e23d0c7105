using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Scales its object depending on the shape of the window: wide, normal or long.</summary>
public sealed class UIAspectRatioScaler : Component
{
    private const float WideScreenRatio = 1.35f; // height to width
    private const float LongScreenRatio = 1.98f;

    [Inject] private readonly CameraList cameras = null!;

    public Vector3 WideScreen { get; set; } = Vector3.One;
    public Vector3 NormalScale { get; set; } = Vector3.One;
    public Vector3 LongScreen { get; set; } = Vector3.One;

    protected override void OnCreate() => OnUpdate();

    protected override void OnUpdate()
    {
        var scale = (cameras.ScreenSize.Y / cameras.ScreenSize.X) switch
        {
            < WideScreenRatio => WideScreen,
            > LongScreenRatio => LongScreen,
            _ => NormalScale,
        };
        if (Object.Transform.Scale != scale) Object.Transform.Scale = scale;
    }
}
