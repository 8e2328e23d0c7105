using System.Numerics;
using Farshot.Engine.Text;

namespace Farshot.Engine.Canvas;

/// <summary>A text with markup; see <see cref="MarkedText"/> for the tags.</summary>
public sealed class Label : Graphic, IContent
{
    private static readonly TextStyle Plain = new(36);

    private Fonts? fonts;
    private ShapedText? shaped;
    private TextLayout? layout;
    private Vector2 laidOutFor;
    private (float? Width, Vector2 Size)? measured;

    public Label() => IsHitTarget = false;

    public string Text
    {
        get;
        set
        {
            value ??= "";
            if (field == value) return;
            field = value;
            Forget();
        }
    } = "";

    public TextStyle Style
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Forget();
        }
    } = Plain;

    /// <summary>Whether the text fits into its box at a size that its style allows. Always true for a style that truncates.</summary>
    public bool HasRoom => Style.IsCut || Object.Transform.Placement is not { Size: var box } || LayoutFor(box.X, box.Y) is not { } drawn
        || drawn.Width <= box.X + 1 && drawn.Height <= box.Y + 1;

    /// <summary>The size of the text as it is drawn now, without its outline.</summary>
    public Vector2 DrawnSize =>
        Text.Length > 0 && Object.Transform.Placement is { Size: var box } && LayoutFor(box.X, box.Y) is { } drawn ? new(drawn.Width, drawn.Height) : default;

    /// <summary>The font size as it is drawn now, relative to the style's: below 1 where the text shrinks to fit into its box.</summary>
    public float DrawnScale =>
        Text.Length > 0 && Object.Transform.Placement is { Size: var box } && LayoutFor(box.X, box.Y) is { } drawn ? drawn.Size / Style.Size : 1;

    public Vector2 Measure(float? width)
    {
        if (!Style.Wraps) width = null; // its size does not depend on the width
        if (measured is { } known && known.Width == width) return known.Size;
        if (Shaped is not { } text) return default;
        var (needed, height) = TextLayout.Measure(text, Style, width);
        Vector2 size = new(MathF.Ceiling(needed) + 1, height);
        measured = (width, size);
        return size;
    }

    /// <summary>The advance width of a text in this style at its full size, including spaces at its end.</summary>
    public float WidthOf(string text)
    {
        if (fonts is null) return 0;
        var style = Style with { Outline = 0, Wraps = false };
        return Width($"{RichText.Plain(text)}|") - Width("|");

        float Width(string line) => TextLayout.Measure(new(line, style, fonts), style, null).Width;
    }

    [Inject]
    private void Construct(Fonts fonts) => this.fonts = fonts;

    private ShapedText? Shaped => shaped ??= fonts is null ? null : new(Text, Style, fonts);

    /// <summary>A text may be longer than its box.</summary>
    protected internal override float Overhang
    {
        get
        {
            if (Text.Length == 0 || Object.Transform.Placement is not { SettledSize: var box } || LayoutFor(box.X, box.Y) is not { } drawn) return 0;
            return base.Overhang + Style.Outline * 2 + Math.Max(0, Math.Max(drawn.Width - box.X, drawn.Height - box.Y));
        }
    }

    protected internal override void Draw(Painter painter, float width, float height)
    {
        if (Text.Length > 0 && LayoutFor(width, height) is { } drawn) painter.Text(drawn, Style, width, Color);
    }

    protected override void OnDestroy() => layout?.Dispose();

    private TextLayout? LayoutFor(float width, float height)
    {
        if (layout is not null && laidOutFor == new Vector2(width, height)) return layout;
        if (Shaped is not { } text) return null;
        layout?.Dispose();
        laidOutFor = new(width, height);
        return layout = new(text, Style, width, height);
    }

    private void Forget()
    {
        (shaped, measured) = (null, null);
        layout?.Dispose();
        layout = null;
        Redraw();
        if (Object?.Transform.Placement is { Fit: not Fit.None } place) place.Refit();
    }
}
