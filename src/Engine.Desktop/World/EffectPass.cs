using Farshot.Engine.Graphics;

namespace Farshot.Engine.Desktop.World;

/// <summary>Render pass of all transparent effects, in two draw calls: the mist, then the effects from the farthest to the nearest.</summary>
internal sealed unsafe class EffectPass : IDisposable
{
    private const int CornerSize = 28;

    private readonly QuadBatch quads = new();
    private readonly GpuBuffer corners = new(Gl.ArrayBuffer);
    private readonly GpuBuffer indices = new(Gl.ElementArrayBuffer);
    private readonly ShaderProgram effects = new("effect.glsl");
    private readonly ShaderProgram mist = new("effect.glsl", "MIST");
    private readonly uint layout;
    private readonly uint sprites = UploadSprites();

    public EffectPass()
    {
        uint id;
        Gl.GenVertexArrays(1, &id);
        layout = id;
        Gl.BindVertexArray(layout);
        Gl.BindBuffer(Gl.ArrayBuffer, corners.Id);
        for (uint attribute = 0; attribute < 5; attribute++) Gl.EnableVertexAttribArray(attribute);
        Gl.VertexAttribPointer(0, 3, Gl.Float, 0, CornerSize, 0);
        Gl.VertexAttribPointer(1, 4, Gl.Byte, 1, CornerSize, 12);
        for (var pair = 0; pair < 3; pair++) Gl.VertexAttribPointer((uint)(2 + pair), 2, Gl.Half, 0, CornerSize, 16 + pair * 4);
        indices.Store<ushort>(QuadIndices());
        Gl.BindVertexArray(0);
    }

    public void Draw(Stage stage, Surroundings place, in View view, uint layers)
    {
        quads.Clear();
        var heaps = place.Fog.Heaps;
        for (var i = 0; i < heaps.Count; i++) quads.AddMist(heaps[i], view.Right);
        var mistCount = quads.Count;
        foreach (var effect in stage.EffectsSeenFrom(view.Eye))
            if ((1u << effect.Object.Layer & layers) != 0) effect.Draw(quads, view);
        if (quads.Count > 0) Draw(mistCount);
    }

    /// <summary>Draws an invisible sample with each program.</summary>
    public void DrawSamples(in View view)
    {
        quads.Clear();
        for (var i = 0; i < 2; i++) quads.AddMist(new(view.Eye, 0, 0), view.Right);
        Draw(mistCount: 1);
    }

    private void Draw(int mistCount)
    {
        corners.Write(quads.Corners);
        Gl.DepthMask(0);
        Gl.Disable(Gl.Culling);
        Gl.Enable(Gl.Blend);
        Gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);
        Gl.ActiveTexture(Gl.Texture0 + 6);
        Gl.BindTexture(Gl.Texture2D, sprites);
        Gl.BindVertexArray(layout);
        Draw(mist, 0, mistCount);
        Draw(effects, mistCount, quads.Count - mistCount);
        Gl.Disable(Gl.Blend);
        Gl.Enable(Gl.Culling);
        Gl.DepthMask(1);
    }

    public void Dispose()
    {
        var (texture, array) = (sprites, layout);
        Gl.DeleteTextures(1, &texture);
        Gl.DeleteVertexArrays(1, &array);
        foreach (var part in (ReadOnlySpan<IDisposable>)[corners, indices, effects, mist]) part.Dispose();
    }

    private static void Draw(ShaderProgram program, int first, int count)
    {
        if (count == 0) return;
        program.Use();
        Gl.DrawElements(Gl.Triangles, count * 6, Gl.UShort, first * 12);
    }

    private static ushort[] QuadIndices()
    {
        var all = new ushort[QuadBatch.MostQuads * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < all.Length; i++) all[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        return all;
    }

    /// <summary>Sprites are grey: the texture only has their brightness and their opacity.</summary>
    private static uint UploadSprites()
    {
        using var sheet = SpriteSheet.Draw();
        using var pixels = sheet.PeekPixels();
        var colors = pixels.GetPixelSpan<uint>();
        var grays = new ushort[colors.Length];
        for (var i = 0; i < grays.Length; i++) grays[i] = (ushort)(colors[i] & 0xFF | colors[i] >> 24 << 8);
        var texture = RenderTarget.NewTexture(Gl.Rg8, pixels.Width, pixels.Height);
        fixed (ushort* start = grays) Gl.TexSubImage2D(Gl.Texture2D, 0, 0, 0, pixels.Width, pixels.Height, Gl.RedGreen, Gl.Byte, start);
        Gl.GenerateMipmap(Gl.Texture2D);
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, Gl.LinearMipmapLinear);
        return texture;
    }
}
