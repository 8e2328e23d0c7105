using Farshot.Engine.Graphics;

namespace Farshot.Engine.Desktop.World;

/// <summary>Render pass of the sky, behind everything else. The clouds are baked into a texture once for each place.</summary>
internal sealed class SkyPass : IDisposable
{
    private const int CloudWidth = 2048;
    private const int CloudHeight = 640; // by the sine of the elevation, so that its resolution is highest at the horizon
    private const int Strips = 8; // a weak graphics card needs a second for all of them

    private readonly ShaderProgram sky = new("sky.glsl");
    private readonly ShaderProgram bake = new("sky.glsl", "BAKE");
    private readonly RenderTarget clouds = new(CloudWidth, CloudHeight, Gl.Rgba8);
    private readonly int amounts, bakeAmounts;
    private (int Seed, System.Numerics.Vector3 Sun) baked = (-1, default);
    private int done; // strips, from the horizon up

    public SkyPass()
    {
        amounts = sky.Find("amounts");
        bakeAmounts = bake.Find("amounts");
    }

    /// <summary>Bakes the clouds again when the surroundings have changed. The frame block must be bound.</summary>
    /// <param name="isSeen">If false, only one strip is baked in this frame, as there is time.</param>
    public void Prepare(Surroundings place, FullScreenTriangle screen, bool isSeen)
    {
        var wanted = (place.Sky.CloudSeed, place.Light.Direction);
        if (place.Sky.Clouds <= 0 || baked == wanted && done == Strips) return;
        if (baked != wanted) (baked, done) = (wanted, 0);
        var strips = isSeen ? Strips - done : 1;
        clouds.Bind();
        bake.Use();
        unsafe
        {
            Gl.Uniform4f(bakeAmounts, 6, 22, 15, place.Sky.CloudSeed);
            Gl.Enable(Gl.ScissorTest);
            Gl.Scissor(0, done * CloudHeight / Strips, CloudWidth, strips * CloudHeight / Strips);
            screen.Fill();
            Gl.Disable(Gl.ScissorTest);
        }
        done += strips;
    }

    public unsafe void Draw(Surroundings place, FullScreenTriangle screen)
    {
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.DepthMask(0);
        Gl.ActiveTexture(Gl.Texture0 + 5);
        Gl.BindTexture(Gl.Texture2D, clouds.Texture);
        sky.Use();
        Gl.Uniform4f(amounts, place.Sky.Clouds, place.SkyRotation / 180, 0, 0);
        screen.Fill();
        Gl.DepthFunc(Gl.Less);
    }

    public void Dispose()
    {
        sky.Dispose();
        bake.Dispose();
        clouds.Dispose();
    }
}
