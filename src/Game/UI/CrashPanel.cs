using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using SkiaSharp;

namespace Farshot.Game.UI;

/// <summary>Error panel after a crash or a failed start: tells the player that no progress is lost and which actions are available.</summary>
public static class CrashPanel
{
    /// <param name="file">The file to show: the log, or the save that cannot be opened.</param>
    /// <param name="isSaveHeld">Whether another program has locked a save that the game needs to start.</param>
    /// <param name="translate">Returns the text of a key. If there is none or translation itself fails, the panel uses English.</param>
    public static SceneObject Build(string file, Action retry, Action quit, Func<string, string>? translate = null, bool isSaveHeld = false)
    {
        var message = isSaveHeld
            ? Say(translate, "Saving.Held", "Your save is locked, in use, or still in the cloud. Nothing is lost: close other programs, go online, or wait a moment.")
            : Say(translate, "Loading.Broken", "Something in the game broke, and it had to stop. What you had won is saved.");
        return new("Crash panel")
        {
            Components = { Placement.Fill(), new CanvasLayer(), new Surface { Skin = new NightSkin() } },
            Children =
            {
                new("Panel")
                {
                    Components = { Placement.Sized(900, 1060), new Surface { Skin = new PanelSkin() } },
                    Children =
                    {
                        new("Missed") { Components = { Placement.At(0.5f, 1, 0, -70, 400, 340), new Image { Picture = new MissedTarget() } } },
                        new("Title")
                        {
                            Components = { Placement.AlongTop(100, new(60, 440, 60, 0)),
                                new Label { Text = Say(translate, "Loading.Failed", "That went wide!"), Style = TextStyles.Title } },
                        },
                        new("Text")
                        {
                            Components = { Placement.AlongTop(230, new(80, 560, 80, 0)),
                                new Label { Text = message, Style = TextStyles.Body, Color = KitColors.Ink } },
                        },
                        new("Log")
                        {
                            Components = { Placement.AlongBottom(60, new(80, 0, 80, 240)),
                                new Label { Style = TextStyles.Body with { Size = 24, MinSize = 12 }, Color = KitColors.SoftInk, Text = file } },
                        },
                        Button("Quit", Say(translate, "Loading.Quit", "Quit"), Tone.Blue, Placement.At(0, 0, 70, 70, 310, 150), quit),
                        Button("Retry", Say(translate, "Loading.Retry", "Retry"), Tone.Gold, Placement.At(1, 0, -70, 70, 420, 150), retry),
                    },
                },
            },
        };
    }

    private static string Say(Func<string, string>? translate, string key, string english) => translate?.Invoke(key) is { Length: > 0 } text ? text : english;

    private static SceneObject Button(string name, string text, Tone tone, Placement place, Action action)
    {
        Clickable click = new();
        click.Clicked += action;
        return new(name)
        {
            Components = { place, new Surface { Skin = new ButtonSkin(tone) }, click },
            Children = { new("Text") { Components = { Placement.Fill(new(26, 0, 26, 14)), new Label { Text = text, Style = TextStyles.Button } } } },
        };
    }

    private sealed record NightSkin : Skin
    {
        public override bool IsUncached => true;
        public override bool IsOpaque => true;

        public override void Draw(Painter painter, float width, float height) => painter.Box(0, 0, width, height, 0, KitColors.WellBottom, KitColors.Shade);
    }

    /// <summary>Illustration: a target with the arrow in the ground beside it.</summary>
    private sealed class MissedTarget() : Drawing(400, 340)
    {
        protected override void Draw(Painter painter)
        {
            painter.Box(20, 296, 360, 30, 15, KitColors.Sand);
            Board(painter, 160, 150);
            Arrow(painter);
        }

        private static void Board(Painter painter, float x, float y)
        {
            using var legs = SKPath.ParseSvgPathData($"M{x} {y + 40}L{x - 74} 312M{x} {y + 40}L{x + 74} 312");
            painter.Outline(legs, 30, KitColors.Ink);
            painter.Outline(legs, 14, KitColors.PaperEdge);
            painter.Circle(x, y, 138, KitColors.Ink);
            Color[] rings = [Tone.Red.Bottom, KitColors.White, Tone.Red.Bottom, KitColors.White, Tone.Gold.Top];
            for (var ring = 0; ring < rings.Length; ring++) painter.Circle(x, y, 128 - ring * 25, rings[ring]);
        }

        private static void Arrow(Painter painter)
        {
            using var shaft = SKPath.ParseSvgPathData("M338 306L364 150");
            using var feathers = SKPath.ParseSvgPathData("M358 184L336 150L342 112L366 138L396 122L390 160Z");
            painter.Outline(shaft, 26, KitColors.Ink);
            painter.Outline(shaft, 10, KitColors.PaperEdge);
            painter.Shape(feathers, Tone.Blue.Top, Tone.Blue.Bottom);
            painter.Outline(feathers, 8, KitColors.Ink);
        }
    }
}
