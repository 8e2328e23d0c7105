using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit.Skins;

/// <summary>Vertical gradient between two colours: dusk below a picture, mist at the end of a list.</summary>
/// <param name="Begin">Start of the gradient, from 0 at the upper edge to 1.</param>
/// <param name="End">End of the gradient.</param>
public sealed record FadeSkin(Color Top, Color Bottom, float Begin = 0, float End = 1) : Skin
{
    /// <summary>Dark background colour of pages, for readable text in front of it.</summary>
    public static readonly Color Night = Color.Parse("#160d44");

    public override bool IsUncached => true;

    /// <summary>A gradient from transparent to a colour.</summary>
    public static FadeSkin To(Color color, float begin = 0, float end = 1) => new(color.WithAlpha(0), color, begin, end);

    public override void Draw(Painter painter, float width, float height)
    {
        var begin = height * Begin;
        var y = Top.A > 0 ? 0 : begin;
        painter.Box(0, y, width, height - y, 0, Top, Bottom, begin, height * End); // one box: between several, their edges would show
    }
}
