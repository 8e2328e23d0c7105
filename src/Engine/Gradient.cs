namespace Farshot.Engine;

/// <summary>Colour gradient from 0 to 1, along a line or over the lifetime of a particle. Opacity can have keys of its own.</summary>
public sealed class Gradient
{
    private readonly (float At, Color Color)[] colors;
    private readonly (float At, float Alpha)[] alphas;

    /// <summary>A constant colour.</summary>
    public Gradient(Color color) : this(color, color) { }

    public Gradient(Color start, Color end) : this([(0, start), (1, end)]) { }

    /// <summary>Keys with colour and opacity.</summary>
    public Gradient(params ReadOnlySpan<(float At, Color Color)> keys)
    {
        colors = keys.ToArray();
        alphas = Array.ConvertAll(colors, static key => (key.At, key.Color.A));
    }

    /// <summary>Separate keys for colour and opacity.</summary>
    public Gradient(ReadOnlySpan<(float At, Color Color)> colors, ReadOnlySpan<(float At, float Alpha)> alphas)
    {
        this.colors = colors.ToArray();
        this.alphas = alphas.ToArray();
    }

    public static implicit operator Gradient(Color color) => new(color);

    public Color this[float at]
    {
        get
        {
            var color = colors[^1].Color;
            for (var i = 0; i < colors.Length; i++)
            {
                if (at > colors[i].At) continue;
                color = i == 0 ? colors[0].Color
                    : Color.Lerp(colors[i - 1].Color, colors[i].Color, (at - colors[i - 1].At) / (colors[i].At - colors[i - 1].At));
                break;
            }
            return color.WithAlpha(AlphaAt(at));
        }
    }

    private float AlphaAt(float at)
    {
        for (var i = 0; i < alphas.Length; i++)
        {
            if (at > alphas[i].At) continue;
            if (i == 0) return alphas[0].Alpha;
            var (start, from) = alphas[i - 1];
            return from + (alphas[i].Alpha - from) * (at - start) / (alphas[i].At - start);
        }
        return alphas[^1].Alpha;
    }
}
