/*
 * Builds the object tree of the default loading screen, which LoadingScreens creates once, keeps
 * and hides between loads. Children are listed from back to front: distant clouds, the duel, mist
 * over the cliffs' feet, near clouds and the progress display. BuildWay hands its bar and arrow to
 * the LoadingScreen, whose Progress setter then moves both.
 */
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.App.Loading;

/// <summary>
/// Template of the default loading screen: a duel between two cliffs below the game's name. The progress is an arrow that flies to
/// the target.
/// </summary>
public static class GlobalLoadingTemplate
{
    internal const int Order = 1000; // above everything else

    private static readonly Color Mist = Color.Parse("#d6ebfb");
    /// <summary>
    /// The same colour with no opacity, so the fade changes only in opacity and not in tint.
    /// </summary>
    private static readonly Color MistTop = Mist.WithAlpha(0);
    private static readonly CloudPicture Cloud = new();
    /// <summary>
    /// Relies on the order of the icon's parts: the first four must be the target without its
    /// arrow.
    /// </summary>
    private static readonly Icon Target = new(PlaceIcons.Duel.Parts.Take(4)); // without the arrow, which represents the progress

    public static SceneObject Build()
    {
        // Created before the tree, because it is both a component of the root and the screen that
        // BuildWay connects to the bar.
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
                DriftingCloud(0.06f, 0.68f, 1, 60, 0.75f),
                DriftingCloud(0.96f, 0.72f, 1.1f, -80, 0.9f),
                Panels.Frame(
                    Name(),
                    Parts.Surface("Flight", new FlightSkin(), Placement.Around(0.5f, 0.5f, 132, 208, 420, 150)),
                    Duelist("Rival", "rival", new(330, -60), 330, 300, 900, isMirrored: false),
                    Duelist("Archer", "archer", new(-200, -310), 900, 620, 900, isMirrored: true)),
                Parts.Surface("Mist", new FadeSkin(MistTop, Mist, 0, 0.5f), Placement.AlongBottom(640)),
                DriftingCloud(0.05f, 0.24f, 1.5f, 90, 1),
                DriftingCloud(0.85f, 0.25f, 1.8f, -70, 1),
                BuildWay(loading),
            },
        };
    }

    /// <summary>Progress display: the path of the arrow.</summary>
    internal static SceneObject BuildWay(LoadingScreen screen)
    {
        var bar = Bars.Progress(800, 58, Tone.Gold, 0);
        // Progress becomes the arrow's horizontal anchor, so 0.5 puts it 400 units along the
        // 800-unit way. The pivot lies at 0.7 of the arrow's 180 units, so 54 units of it reach
        // beyond the end of the bar.
        Placement arrow = new() { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), Pivot = new(0.7f, 0.5f), SizeDelta = new(180) };
        (screen.Bar, screen.Marker) = (bar.Fill, arrow);
        // Must be as wide as the bar, since the arrow and the target are anchored to shares of
        // this object's width.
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

    /// <summary>A duellist on a cliff.</summary>
    /// <param name="feet">Relative to the middle of the screen.</param>
    private static SceneObject Duelist(string name, string pose, Vector2 feet, float height, float width, float depth, bool isMirrored)
    {
        // The pivot lies at the feet, so a picture of 330 units extends 33 below them. They are
        // set 0.06 of the ledge's width below its top edge, 18 units for a width of 300, and so
        // stand within the grass.
        const float Margin = 0.1f; // share of the picture below the feet
        var person = FilePicture.Build("Person", $"pictures/poses/{pose}.webp", new()
        {
            AnchorMin = new(0.5f, 1),
            AnchorMax = new(0.5f, 1),
            Pivot = new(0.5f, Margin),
            Position = new(0, -width * 0.06f),
            SizeDelta = new(height),
        });
        // The screen outlives each load and is only hidden, so its large pictures need not stay in
        // memory meanwhile.
        person.Require<FilePicture>().IsFreedWhenHidden = true;
        // The pivot is in the middle horizontally, so mirroring turns the figure on the spot.
        if (isMirrored) person.Transform.Scale = new(-1, 1, 1);
        return new(name)
        {
            Components =
            {
                new Placement { Pivot = new(0.5f, 1), Position = feet, SizeDelta = new(width, depth) },
                new Surface { Skin = new LedgeSkin(), IsHitTarget = false },
            },
            Children = { person },
        };
    }

    private static SceneObject Name() => new("Name")
    {
        Components = { Placement.At(0.5f, 1, 0, -150, 1000, 260) },
        Children =
        {
            Parts.Label("Text", "FARSHOT", TextStyles.Title with { Size = 206, Outline = 16, Drop = 16, Spacing = 4, Gradient = Panels.Gilt },
                Placement.Fill()),
        },
    };

    /// <summary>
    /// The position is a share of the screen. The cloud swings by the way to both sides, and a
    /// negative way makes it start in the opposite direction.
    /// </summary>
    private static SceneObject DriftingCloud(float x, float y, float size, float way, float alpha) => new("Cloud")
    {
        Components =
        {
            new Placement { AnchorMin = new(x, y), AnchorMax = new(x, y), SizeDelta = new Vector2(Cloud.Width, Cloud.Height) * size },
            new Image { Picture = Cloud, IsHitTarget = false, Alpha = alpha },
            UIAnimation.Swing(AnimationType.Position, new(-way, 0, 0), new(way, 0, 0), 9), // shows that the game has not frozen
        },
    };

    /// <summary>Draws the path of the arrow.</summary>
    private sealed record FlightSkin : Skin
    {
        private const int Dots = 11;

        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            for (var dot = 0; dot < Dots; dot++)
            {
                var x = (dot + 0.5f) / Dots;
                // A parabola, 0 in the middle and near 1 at the ends. With a height of 150 the
                // middle dot lies at 14 and the first, at x = 0.045, at about 115.
                var y = 4 * (x - 0.5f) * (x - 0.5f);
                // Dots shrink from a radius of about 10.8 on the left to 6.2 on the right; the
                // margin of 14 keeps them inside the height.
                painter.Circle(x * width, 14 + y * (height - 28), 11 - 5 * x, Color.White.WithAlpha(0.95f));
            }
        }
    }
}
