using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>A step of an instruction: a picture, and the key of a simple sentence.</summary>
public sealed record HowToStep(Picture Picture, string Key);

/// <summary>Instructions in a few steps below each other.</summary>
public static class HowTo
{
    private const float Width = 1000;
    private const float Edge = 30;
    private const float Gap = 16;

    private static readonly TextStyle Sentence = new(42) { MinSize = 26, Side = TextSide.Left, Wraps = true, Leading = 1.08f };

    public static float HeightOf(int steps, float height) => 2 * Edge + steps * (height + Gap) - Gap;

    /// <summary>A panel whose height follows its steps. Their sentences are its only texts with a <see cref="Translator"/>.</summary>
    /// <param name="height">Height of a step.</param>
    public static SceneObject Build(Tone tone, IReadOnlyList<HowToStep> steps, float height)
    {
        SceneObject sheet = new("How to")
        {
            Components = { Placement.Sized(Width, HeightOf(steps.Count, height)), new BitmapCache { Margin = 60 },
                new Surface { Skin = new PanelSkin(54), IsHitTarget = false } },
        };
        for (var i = 0; i < steps.Count; i++)
        {
            var disc = height - 30;
            SceneObject number = new("Number")
            {
                Components = { Placement.At(0, 1, -20, 12, 52, 52), new Surface { Skin = new DiscSkin(Tone.Gold), IsHitTarget = false } },
                Children = { Parts.Label("Text", $"{i + 1}", TextStyles.Number with { Size = 34 }, Placement.Fill(new(0, 0, 0, 2))) },
            };
            SceneObject picture = new("Picture")
            {
                Components = { Placement.At(0, 0.5f, 28, 0, disc, disc), new Surface { Skin = new DiscSkin(tone), IsHitTarget = false } },
                Children = { Parts.Icon("Icon", steps[i].Picture, Placement.Sized(disc * 0.72f, disc * 0.72f)), number },
            };
            sheet.Children.Add(new($"Step {i + 1}")
            {
                Components = { Placement.At(0.5f, 1, 0, -Edge - i * (height + Gap), Width - 2 * Edge, height),
                    new Surface { Skin = new RowSkin(), IsHitTarget = false } },
                Children = { picture, Parts.Label("Text", "", Sentence, Placement.Fill(new(disc + 56, 8, 26, 8))).Translate(steps[i].Key) },
            });
        }
        return sheet;
    }
}
