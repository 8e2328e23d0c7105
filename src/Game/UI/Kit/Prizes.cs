using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>A prize with its formatted amount.</summary>
/// <param name="Icon">Null for an unknown item.</param>
public sealed record Prize(Picture? Icon, string Amount);

/// <summary>Prizes at the end of a row, for a place or a goal.</summary>
public static class Prizes
{
    private const float Size = 114;

    /// <param name="right">Width that stays free on the right of them.</param>
    public static SceneObject Row(IEnumerable<Prize> prizes, float right)
    {
        SceneObject row = new("Prizes")
        {
            Components = { Placement.At(1, 0.5f, -right, 0, 346, Size), new HorizontalGroup { Alignment = new(1, 0.5f), Spacing = 2 } },
        };
        foreach (var prize in prizes)
            row.Children.Add(new("Prize")
            {
                Components = { Placement.Sized(Size, Size) },
                Children =
                {
                    Parts.Icon("Icon", prize.Icon, Placement.At(0.5f, 1, 0, -2, 92, 92)),
                    Parts.Label("Amount", prize.Amount, TextStyles.Number with { Size = 38, MinSize = 24 }, Placement.At(0.5f, 0, 0, 0, 116, 46)),
                },
            });
        return row;
    }
}
