using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Menu.Lobby.ArenaPanel;

public static class ArenaSelectionTemplate
{
    private static readonly TextStyle Caption = TextStyles.Title with { Size = 96, Outline = 8, Drop = 7, Spacing = 3, Gradient = Panels.Gilt };

    public static SceneObject Build()
    {
        var play = Buttons.Text("", Tone.Gold, 560, 164, Caption);
        Hang(play, 250);
        var chest = Parts.Icon("Chest", ChestIcons.Win, new() { AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), SizeDelta = new(110) });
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
                    FlyingChest = flying,
                    ChestEnd = end,
                },
            },
            Children = { title, level, start, end, bar, play, flying },
        };
    }

    private static void Hang(SceneObject part, float height)
    {
        var place = part.Require<Placement>();
        place.AnchorMin = place.AnchorMax = place.Pivot = new(0.5f, 0);
        place.Position = new(0, height);
    }
}
