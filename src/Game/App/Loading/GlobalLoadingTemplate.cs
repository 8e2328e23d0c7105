using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.App.Loading;

/// <summary>How the usual loading screen looks: the game's name over the cliffs, and an arrow on its way to the target.</summary>
public static class GlobalLoadingTemplate
{
    internal const int Order = 1000; // over everything else

    private static readonly CloudPicture Cloud = new();
    private static readonly Icon Target = new(PlaceIcons.Duel.Parts.Take(4)); // without the arrow, which is still on its way

    public static SceneObject Build()
    {
        GlobalLoadingScreen loading = new();
        return new("Loading screen")
        {
            Components =
            {
                Placement.Fill(),
                new CanvasLayer { Order = Order },
                new Surface { Skin = new CliffsSkin() },
                loading,
            },
            Children =
            {
                DriftingCloud(0.1f, 0.86f, 1.05f, 60, 0.75f),
                DriftingCloud(0.92f, 0.74f, 1.25f, -80, 0.9f),
                Name(),
                DriftingCloud(0.12f, 0.30f, 1.5f, 90, 0.95f),
                DriftingCloud(0.85f, 0.24f, 1.7f, -70, 1),
                BuildWay(loading),
            },
        };
    }

    /// <summary>The way that the arrow goes while a screen loads.</summary>
    internal static SceneObject BuildWay(LoadingScreen screen)
    {
        var bar = Bars.Progress(800, 58, Tone.Gold, 0);
        Placement arrow = new() { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), Pivot = new(0.7f, 0.5f), SizeDelta = new(180) };
        (screen.Bar, screen.Marker) = (bar.Find("Fill")!.Require<BarFill>(), arrow);
        return new("Way")
        {
            Components = { Placement.At(0.5f, 0, 0, 220, 800, 58) },
            Children =
            {
                bar,
                Parts.Icon("Target", Target, new() { AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), Position = new(14, 4), SizeDelta = new(150) }),
                Parts.Icon("Arrow", WeaponIcons.Arrow, arrow),
            },
        };
    }

    private static SceneObject Name() => new("Name")
    {
        Components = { Placement.Around(0.5f, 0.69f, 0, 0, 1000, 260) },
        Children =
        {
            Parts.Label("Text", "FARSHOT", TextStyles.Title with { Size = 206, Outline = 16, Drop = 16, Spacing = 4, Gradient = Panels.Gilt },
                Placement.Fill()),
        },
    };

    private static SceneObject DriftingCloud(float x, float y, float size, float way, float alpha) => new("Cloud")
    {
        Components =
        {
            new Placement { AnchorMin = new(x, y), AnchorMax = new(x, y), SizeDelta = new Vector2(Cloud.Width, Cloud.Height) * size },
            new Image { Picture = Cloud, IsHitTarget = false, Alpha = alpha },
            new Drift { Way = way },
        },
    };

    /// <summary>Moves slowly to and fro: the player sees that the game is alive.</summary>
    private sealed class Drift : Component
    {
        private const float Seconds = 9;

        public float Way { get; set; }

        protected override void OnEnable()
        {
            var place = Object.Require<Placement>();
            place.Position = new(-Way, 0);
            place.MoveTo(new(Way, 0), Seconds).With(Ease.InOutSine).On(TweenClock.Unscaled).Repeat(mode: LoopMode.BackAndForth).While(this);
        }
    }
}
