using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>A progress bar with a text above the filling, whose FillAmount is the progress.</summary>
public sealed class ProgressBar() : TextPart("Bar")
{
    public BarFill Fill => RequireInTree<BarFill>();
}

/// <summary>Builds progress bars.</summary>
public static class Bars
{
    public static ProgressBar Progress(float width, float height, Tone tone, float progress = 1, string text = "") => new()
    {
        Components = { Placement.Sized(width, height), new BitmapCache(), new Surface { Skin = new WellSkin() } },
        Children =
        {
            new("Fill") { Components = { Placement.Fill(new(4)), new BarFill { Tone = tone, FillAmount = progress } } },
            Parts.Label("Text", text, TextStyles.Number with { Size = height * 0.72f }, Placement.Fill(new(height / 2, 0))),
        },
    };

    /// <summary>A bar with the present, the next and the highest value: see <see cref="NextStateFloatingMaxProgressBar"/>.</summary>
    public static SceneObject Growth(float width, float height)
    {
        var (most, next, value) = (Fill("Most", Tone.Dusk), Fill("Next", Tone.Green), Fill("Value", Tone.Gold));
        return new("Bar")
        {
            Components =
            {
                Placement.Sized(width, height),
                new Surface { Skin = new WellSkin() },
                new NextStateFloatingMaxProgressBar
                {
                    MaxValueBar = most.Require<BarFill>(),
                    NextStateBar = next.Require<BarFill>(),
                    ValueBar = value.Require<BarFill>(),
                },
            },
            Children = { most, next, value },
        };

        static SceneObject Fill(string name, Tone tone) => new(name) { Components = { Placement.Fill(new(4)), new BarFill { Tone = tone, FillAmount = 0 } } };
    }
}
