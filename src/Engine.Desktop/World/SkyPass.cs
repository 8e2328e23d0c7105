using Farshot.Engine.Graphics;

namespace Farshot.Engine.Desktop.World;

/// <summary>Draws the sky where nothing else was drawn. Its clouds are baked into a texture once for each place.</summary>
internal sealed class SkyPass : IDisposable
{
    private const int CloudWidth = 2048;

    private readonly ShaderProgram sky = new("sky.glsl");
    private readonly ShaderProgram bake = new("sky.glsl", "BAKE");
    private readonly RenderTarget clouds = new(CloudWidth, CloudWidth / 2, Gl.Rgba8);
    private readonly int amounts, bakeAmounts;
    private (int Seed, System.Numerics.Vector3 Sun) baked = (-1, default);

    public SkyPass()
    {
        amounts = sky.Find("amounts");
        bakeAmounts = bake.Find("amounts");
    }

    /// <summary>Draws the clouds anew when the place has others. The frame block must be bound.</summary>
    public void Prepare(Surroundings place, Screen screen)
    {
        var wanted = (place.Sky.CloudSeed, place.Light.Direction);
        if (place.Sky.Clouds <= 0 || baked == wanted) return;
        baked = wanted;
        clouds.Bind();
        bake.Use();
        unsafe { Gl.Uniform4f(bakeAmounts, 6, 22, 15, place.Sky.CloudSeed); }
        screen.Fill();
    }

    public unsafe void Draw(Surroundings place, Screen screen)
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
