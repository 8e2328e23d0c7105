using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Bars that fill up. The child "Fill" is a graphic whose FillAmount is the progress; "Text" lies above it.</summary>
public static class Bars
{
    public static SceneObject Progress(float width, float height, Tone tone, float progress = 1, string text = "") => new("Bar")
    {
        Components = { Placement.Sized(width, height), new Baked(), new Surface { Skin = new WellSkin() } },
        Children =
        {
            new("Fill") { Components = { Placement.Fill(new(4)), new BarFill { Tone = tone, FillAmount = progress } } },
            Parts.Label("Text", text, TextStyles.Number with { Size = height * 0.72f }, Placement.Fill(new(height / 2, 0))),
        },
    };
}
