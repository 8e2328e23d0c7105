using Farshot.Engine.Text;

namespace Farshot.Game.UI.Kit;

/// <summary>Text styles of the interface.</summary>
public static class TextStyles
{
    public static readonly TextStyle Title = new(64) { MinSize = 30, Outline = 6, Drop = 5, OutlineColor = KitColors.Ink };
    public static readonly TextStyle Button = new(52) { MinSize = 24, Outline = 5, Drop = 4, OutlineColor = KitColors.Ink };
    public static readonly TextStyle Number = new(40) { MinSize = 22, Outline = 4, Drop = 2, OutlineColor = KitColors.Ink };

    /// <summary>Large golden text for names, numbers and main entries of a page. The outline scales with the size.</summary>
    public static TextStyle Golden(float size) => Title with { Size = size, Outline = size * 0.09f, Drop = size * 0.075f, Gradient = Panels.Gilt };

    /// <summary>Body text on paper, in ink.</summary>
    public static readonly TextStyle Body = new(36) { MinSize = 22, Wraps = true, Leading = 1.2f };
}
