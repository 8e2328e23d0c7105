using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Lobby.ArenaPanel;

public static class ArenaSelectionTemplate
{
    private static readonly TextStyle Caption = TextStyles.Title with { Size = 96, Outline = 8, Drop = 7, Spacing = 3, Gradient = Panels.Gilt };

    private const float PlayWidth = 560;
    private const float PlayHeight = 164;
    private const float PlayLip = 17;
    private const float PlayAbove = 250; // the lower edge of the window

    public static SceneObject Build()
    {
        var play = Buttons.Text("", Tone.Gold, PlayWidth, PlayHeight, Caption);
        Hang(play, PlayAbove);
        SceneObject shine = new("Shine") { Components = { Placement.Sized(PlayWidth, PlayHeight - PlayLip) }, Children = { FlashAnimation.Build(42) } }; // beside the button, which is kept as one picture
        shine.Children[0].Require<FlashAnimation>().LoopDelay = 4;
        Hang(shine, PlayAbove + PlayLip);
        var chest = Parts.Icon("Chest", ChestIcons.Win, new() { AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), SizeDelta = new(110) });
        var chestLock = Parts.Icon("Lock", SignIcons.Lock, Placement.Sized(66, 66));
        chest.Children.Add(chestLock);
        var bar = Bars.Progress(460, 46, Tone.Gold, 0);
        Hang(bar, 450);
        bar.Children.Add(chest);
        var title = Parts.Label("Arena name", "", TextStyles.Title with { Size = 76, Gradient = Panels.Gilt }, Placement.At(0.5f, 1, 0, -190, 660, 90));
        var level = Parts.Label("Level", "", TextStyles.Number with { Size = 40 }, Placement.At(0.5f, 1, 0, -276, 400, 50));
        SceneObject start = new("Money start") { Components = { Placement.At(0.5f, 0, 0, 620, 0, 0) } };
        SceneObject end = new("Chest end") { Components = { Placement.Sized(0, 0) } };
        var flying = Parts.Icon("Flying chest", ChestIcons.Win, Placement.Sized(110, 110));
        return new("Arena")
        {
            Components =
            {
                Placement.Fill(),
                new ArenaSelectionSubView
                {
                    PlayButton = play.Require<Button>(),
                    PlayButtonLabel = play.Find("Face/Text")!.Require<Label>(),
                    ArenaName = title.Require<Label>(),
                    LevelName = level.Require<Label>(),
                    MoneyStart = start,
                    ChestBar = bar,
                    RestingChest = chest,
                    ChestLock = chestLock,
                    FlyingChest = flying,
                    ChestEnd = end,
                },
            },
            Children = { title, level, start, end, bar, play, shine, flying },
        };
    }

    private static void Hang(SceneObject part, float height)
    {
        var place = part.Require<Placement>();
        place.AnchorMin = place.AnchorMax = place.Pivot = new(0.5f, 0);
        place.Position = new(0, height);
    }
}
