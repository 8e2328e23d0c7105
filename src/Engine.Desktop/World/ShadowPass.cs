using System.Numerics;
using Farshot.Engine.Graphics;

namespace Farshot.Engine.Desktop.World;

/// <summary>
/// Shadow map of the sun in two cascades: a fine one near the camera and a coarse one for the rest. Both lie side by side in one
/// texture.
/// </summary>
internal sealed unsafe class ShadowPass : IDisposable
{
    private const float LeastRadius = 1; // metres from the centre of a cascade to its edge
    private const float MaxShear = 0.3f; // a larger one would cost resolution, and steeper edges have short steps, which are hardly visible
    private const float Depth = 120; // metres along the light in which objects cast shadows
    private const float DepthReach = 4; // objects up to so many times that depth away are drawn, clamped

    private readonly int size;
    private readonly uint framebuffer;
    private readonly Frustum lit = new(), litNear = new();
    private Matrix4x4 toNear, toFar;
    private bool hasFarPart; // whether shadows reach beyond the near cascade

    /// <param name="size">Pixels along a side of each cascade; 0 for no shadows.</param>
    public ShadowPass(int size)
    {
        this.size = size = Math.Max(1, size);
        Texture = RenderTarget.NewTexture(Gl.DepthComponent16, size * 2, size, wrap: Gl.ClampToBorder);
        var unshaded = stackalloc float[] { 1, 1, 1, 1 };
        Gl.TexParameterfv(Gl.Texture2D, Gl.BorderColor, unshaded);
        Gl.TexParameteri(Gl.Texture2D, Gl.CompareMode, Gl.CompareToTexture);
        Gl.TexParameteri(Gl.Texture2D, Gl.CompareFunction, Gl.LessOrEqual);
        framebuffer = RenderTarget.NewFramebuffer();
        Gl.DrawBuffer(0);
        Gl.ReadBuffer(0);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, Texture, 0);
    }

    public uint Texture { get; }

    /// <summary>Places the near cascade in front of the camera and the far one behind it, and sets the shaders' matrices.</summary>
    /// <param name="nearReach">Metres from the camera that the near cascade covers.</param>
    /// <param name="reach">Maximum distance of shadows.</param>
    public void Aim(in View view, Vector3 toSun, float nearReach, float reach, ref FrameUniforms block)
    {
        var farRadius = Math.Max(reach, QualityTier.UsualNearShadowDistance) / 2;
        var nearRadius = Math.Clamp(nearReach / 2, LeastRadius, farRadius);
        hasFarPart = farRadius > nearRadius;
        var ahead = Vector3.Normalize(view.Forward * new Vector3(1, 0, 1) + new Vector3(0, 0, 1e-4f));
        var look = Matrix4x4.CreateLookAtLeftHanded(toSun, Vector3.Zero, MathF.Abs(toSun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY);
        // Most walls run along x. Where that is at a small angle to the map's rows, their shadows would have long steps: a shear aligns them.
        var slope = look.M12 / look.M11;
        if (MathF.Abs(slope) < MaxShear) look *= Matrix4x4.Identity with { M12 = -slope };
        var near = Snap(Vector3.Transform(view.Eye + ahead * (nearRadius * 0.7f), look), nearRadius);
        var far = Snap(Vector3.Transform(view.Eye + ahead * (farRadius * 0.9f), look), farRadius);
        toNear = look * Lens(near, near.Z, nearRadius);
        toFar = look * Lens(far, near.Z, farRadius);

        var scale = nearRadius / farRadius;
        var shift = (near - far) / (2 * farRadius) - new Vector3(scale / 2 - 0.5f);
        block.ToShadow = toNear * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
        block.ToFarShadow = new(scale, shift.X, shift.Y, 2 * farRadius / size);
        block.SunDirection.W = 2 * nearRadius / size;
        block.Forward.W = 1f / size;
    }

    /// <summary>Clears the map: nothing is in shadow.</summary>
    public void Clear()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, framebuffer);
        Gl.Clear(Gl.DepthBufferBit);
    }

    /// <param name="isNearOnly">All visible objects are close to the camera, as in a studio.</param>
    /// <param name="hasGround">Whether the ground casts shadows too.</param>
    public void Draw(ModelPass models, uint layers, bool isNearOnly, bool hasGround)
    {
        Gl.Enable(Gl.PolygonOffsetFill);
        Gl.PolygonOffset(1.5f, 2);
        Gl.Enable(Gl.DepthClamp); // objects closer to the sun than the matrices' range still cast shadows
        litNear.Set(toNear, DepthReach);
        Gl.Viewport(0, 0, size, size);
        models.DrawShadows(litNear, null, layers, toNear, hasGround);
        if (hasFarPart && !isNearOnly)
        {
            lit.Set(toFar, DepthReach);
            Gl.Viewport(size, 0, size, size);
            models.DrawShadows(lit, litNear, layers, toFar, hasGround);
        }
        Gl.Disable(Gl.PolygonOffsetFill);
        Gl.Disable(Gl.DepthClamp);
    }

    public void Dispose()
    {
        var (texture, drawn) = (Texture, framebuffer);
        Gl.DeleteTextures(1, &texture);
        Gl.DeleteFramebuffers(1, &drawn);
    }

    /// <summary>Moves the cascades by whole texels, as the edges of shadows would flicker otherwise.</summary>
    private Vector3 Snap(Vector3 center, float radius)
    {
        var texel = 2 * radius / size;
        return new(MathF.Floor(center.X / texel) * texel, MathF.Floor(center.Y / texel) * texel, center.Z);
    }

    private static Matrix4x4 Lens(Vector3 center, float depth, float radius) =>
        Matrix4x4.CreateTranslation(-center.X, -center.Y, -depth) * Matrix4x4.CreateScale(1 / radius, 1 / radius, 2 / Depth);
}
