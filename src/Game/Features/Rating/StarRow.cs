using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Rating;

/// <summary>Input of a rating from one to five stars.</summary>
public sealed class StarRow : Component
{
    public const float Size = 132;
    private const int Stars = 5;

    [NotAuthored]
    public int Value
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < Stars; i++) Object.Children[i].Get<Image>()!.Picture = i < value ? SignIcons.Star : SignIcons.EmptyStar;
        }
    }

    public static SceneObject Build()
    {
        StarRow row = new();
        SceneObject stars = new("Stars")
        {
            Components = { Placement.AlongTop(Size, new(0, 210, 0, 0)), new HorizontalGroup { Spacing = 14, Alignment = new(0.5f, 0.5f) }, row },
        };
        for (var i = 1; i <= Stars; i++)
        {
            var value = i;
            var star = Parts.Icon($"{value}", SignIcons.EmptyStar, Placement.Sized(Size, Size));
            star.Get<Image>()!.IsHitTarget = true;
            Clickable click = new();
            click.Clicked += () => row.Value = value;
            star.Add(click);
            stars.Children.Add(star);
        }
        return stars;
    }
}
