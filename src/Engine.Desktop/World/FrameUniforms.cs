using System.Numerics;
using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop.World;

/// <summary>Uniform block with the per-camera data of all shaders. The order of the fields is that of common.glsl.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameUniforms
{
    public Matrix4x4 ToScreen;
    public Matrix4x4 ToShadow;
    public Vector4 ToFarShadow;
    public Vector4 Eye;
    public Vector4 Right;
    public Vector4 Up;
    public Vector4 Forward;
    public Vector4 SunDirection;
    public Vector4 Sun;
    public Vector4 Above;
    public Vector4 Below;
    public Vector4 Rim;
    public Vector4 Fill;
    public Vector4 SkyZenith;
    public Vector4 SkyMiddle;
    public Vector4 SkyHorizon;
    public Vector4 SkyGlow;
    public Vector4 SkyBelow;
    public Vector4 Fog;
    public Vector4 Wind;
    public Vector4 Size;
}
