using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu.Lobby.ArenaPanel;

/// <summary>Layout of the lobby's arena panel: the arena's name, the duel button, and the progress to the next chest.</summary>
public static class ArenaSelectionTemplate
{
    private static readonly TextStyle Caption = TextStyles.Title with { Size = 96, Outline = 8, Drop = 7, Spacing = 3, Gradient = Panels.Gilt };

    private const float PlayWidth = 560;
    private const float PlayHeight = 164;
    private const float PlayLip = 17;
    /// <summary>Distance from the lower edge of the window.</summary>
    public const float PlayAbove = 250;

    private const float ChestSize = 132;
    private const string ChestPicture = "pictures/chests/Chest_Win.webp"; // the same picture as in the opening animation that follows

    public static SceneObject Build()
    {
        var play = Buttons.Text("", Tone.Gold, PlayWidth, PlayHeight, Caption);
        play.Add(new Landmark { Name = "Lobby.Duel" });
        play.Require<Placement>().Hang(0.5f, 0, 0, PlayAbove);
        var glow = Parts.Surface("Glow", new GlowSkin(), Placement.At(0.5f, 0, 0, PlayAbove, PlayWidth, PlayHeight));
        // a sibling of the button, which is cached as one picture
        SceneObject shine = new("Shine") { Components = { Placement.Sized(PlayWidth, PlayHeight - PlayLip) }, Children = { FlashAnimation.Build(42) } };
        shine.Children[0].Require<FlashAnimation>().LoopDelay = 4;
        shine.Require<Placement>().Hang(0.5f, 0, 0, PlayAbove + PlayLip);
        var chest = FilePicture.Build("Chest", ChestPicture,
            new() { AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), Position = new(14, 6), SizeDelta = new(ChestSize) });
        var bar = Bars.Progress(PlayWidth - ChestSize / 2 - 40, 54, Tone.Gold, 0);
        bar.Add(new Button());
        chest.Require<Image>().IsHitTarget = true;
        bar.Require<BitmapCache>().Margin = ChestSize; // the chest exceeds the end of the bar
        bar.Require<Placement>().Hang(0.5f, 0, 0, 450);
        bar.Require<Placement>().Position -= new Vector2(ChestSize / 4, 0);
        BarDividers notches = new();
        bar.Children.Add(new("Notches") { Components = { Placement.Fill(new(4)), notches } });
        notches.Object.SiblingIndex = 1; // above the filling, below the text
        bar.Children.Add(chest);
        var title = Parts.Label("Arena name", "", TextStyles.Title with { Size = 70, Gradient = Panels.Gilt }, Placement.At(0.5f, 1, 0, -172, 620, 84));
        var level = Parts.Label("Level", "", TextStyles.Number with { Size = 36 }, Placement.At(0.5f, 1, 0, -252, 400, 46));
        SceneObject start = new("Money start") { Components = { Placement.At(0.5f, 0, 0, 620, 0, 0) } };
        SceneObject end = new("Chest end") { Components = { Placement.Sized(0, 0) } };
        var flying = FilePicture.Build("Flying chest", ChestPicture, Placement.Sized(ChestSize, ChestSize));
        return new("Arena")
        {
            Components =
            {
                Placement.Fill(),
                new ArenaSelectionSubView
                {
                    PlayButton = play.Button,
                    PlayButtonLabel = play.Label,
                    ArenaName = title.Label,
                    LevelName = level.Label,
                    MoneyStart = start,
                    ChestBar = bar,
                    Notches = notches,
                    RestingChest = chest,
                    FlyingChest = flying,
                    ChestEnd = end,
                },
            },
            Children = { title, level, start, end, bar, glow, play, shine, flying },
        };
    }

    /// <summary>Golden glow behind the main button.</summary>
    private sealed record GlowSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Shadow(0, 0, width, height, 46, 56, Color.Parse("#ffe46b").WithAlpha(0.9f));
            painter.Box(-9, -9, width + 18, height + 18, 54, Color.White.WithAlpha(0.9f));
        }
    }
}
