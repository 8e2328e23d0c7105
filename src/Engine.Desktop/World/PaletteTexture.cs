using Farshot.Engine.Graphics;

namespace Farshot.Engine.Desktop.World;

/// <summary>Texture with all palettes in use, one per row, so that changing the palette needs no state change.</summary>
internal sealed unsafe class PaletteTexture : IDisposable
{
    private const int RowCount = 256;

    private readonly Palette?[] rows = new Palette?[RowCount];
    private readonly double[] lastUsed = [.. Enumerable.Repeat(-1.0, RowCount)];
    private readonly Dictionary<Palette, int> places = [];

    public PaletteTexture() => Texture = RenderTarget.NewTexture(Gl.Srgb8Alpha8, Palette.SlotCount, RowCount, Gl.Nearest);

    public uint Texture { get; }

    public int RowOf(Palette palette, double now)
    {
        if (!places.TryGetValue(palette, out var row)) row = Store(palette);
        lastUsed[row] = now;
        return row;
    }

    public void Dispose()
    {
        var texture = Texture;
        Gl.DeleteTextures(1, &texture);
    }

    /// <summary>A new palette replaces the least recently used one.</summary>
    private int Store(Palette palette)
    {
        var row = Array.IndexOf(lastUsed, lastUsed.Min());
        if (rows[row] is { } old) places.Remove(old);
        rows[row] = palette;
        places.Add(palette, row);
        Gl.ActiveTexture(Gl.Texture0 + 1);
        Gl.BindTexture(Gl.Texture2D, Texture);
        fixed (uint* slots = palette.Slots) Gl.TexSubImage2D(Gl.Texture2D, 0, 0, row, Palette.SlotCount, 1, Gl.Rgba, Gl.Byte, slots);
        return row;
    }
}
