using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Coloured text plates for a name or a caption. They look similar to buttons but do not react.</summary>
public static class Plates
{
    /// <summary>A plate of fixed size; long texts are scaled down.</summary>
    public static TextPart Build(string name, Tone tone, Placement place, string text = "")
    {
        var height = place.SizeDelta.Y;
        return new(name)
        {
            Components = { place, new Surface { Skin = SkinOf(tone, height), IsHitTarget = false } },
            Children = { Parts.Label("Text", text, StyleOf(height), Placement.Fill(new(height * 0.2f, 0, height * 0.2f, LipOf(height)))) },
        };
    }

    /// <summary>A plate whose width follows its text.</summary>
    public static TextPart Fitting(string name, Tone tone, float height, string text = "") => new(name)
    {
        Components =
        {
            new Placement { SizeDelta = new(0, height), LeastSize = new(height * 2.5f, 0), Fit = Fit.Width },
            new Surface { Skin = SkinOf(tone, height), IsHitTarget = false },
            new HorizontalGroup { Padding = new(height * 0.42f, 0, height * 0.42f, LipOf(height)) },
        },
        Children = { Parts.Label("Text", text, StyleOf(height), new() { Fit = Fit.Both }) },
    };

    private static float LipOf(float height) => MathF.Round(height * 0.11f);

    private static ButtonSkin SkinOf(Tone tone, float height) => new(tone, height * 0.4f, LipOf(height));

    private static TextStyle StyleOf(float height) => TextStyles.Number with { Size = height * 0.6f, MinSize = 18 };
}
