using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.App.Loading;

/// <summary>The loading screens of tourneys: an emblem in the light of a full arena.</summary>
public static class RankedLoadingTemplate
{
    private static readonly ArenaSkin Ring = new(Color.Parse("#35208c"), Color.Parse("#5b35b8"), Color.Parse("#ffd98a"));
    private static readonly ArenaSkin Pillar = new(Color.Parse("#5a1436"), Color.Parse("#a8333f"), Color.Parse("#ffb066"));

    public static IReadOnlyList<LoadingScreenTemplate> All { get; } =
    [
        new(LoadingScreenNames.RankedLarge, static () => Build(Ring, FeatureIcons.RudiroTournament, 520, "GetMore.RudiroName")),
        new(LoadingScreenNames.RankedSmall, static () => Build(Ring, FeatureIcons.RudiroTournament, 380)),
        new(LoadingScreenNames.RankedSurvival, static () => Build(Pillar, FeatureIcons.SurvivalTournament, 520, "Ranked.Survival")),
    ];

    private static SceneObject Build(ArenaSkin arena, Picture emblem, float size, string? title = null)
    {
        LoadingScreen loading = new();
        SceneObject screen = new("Loading screen")
        {
            Components = { Placement.Fill(), new CanvasLayer { Order = GlobalLoadingTemplate.Order }, new Surface { Skin = arena }, loading },
            Children =
            {
                new("Sun") { Components = { Middle(0.58f, new(size * 2.6f)), new Image { Picture = new SunPicture(arena.Light), IsHitTarget = false, Alpha = 0.8f }, new Turning() } },
                new("Emblem") { Components = { Middle(0.58f, new(size)), new Image { Picture = emblem, KeepsShape = true, IsHitTarget = false }, new Breathing() } },
                GlobalLoadingTemplate.BuildWay(loading),
            },
        };
        if (title is not null)
            screen.Children.Add(Parts.Label("Title", "", TextStyles.Title with { Size = 116, MinSize = 60, Outline = 11, Drop = 10, Gradient = Panels.Gilt }, Middle(0.82f, new(980, 160))).Translate(title));
        return screen;
    }

    private static Placement Middle(float height, Vector2 size) => new() { AnchorMin = new(0.5f, height), AnchorMax = new(0.5f, height), SizeDelta = size };

    private sealed class Breathing : Component
    {
        protected override void OnEnable() => Transform.ScaleTo(1.06f, 1.1f).With(Ease.InOutSine).On(TweenClock.Unscaled).Repeat(mode: LoopMode.BackAndForth).While(this);
    }
}
