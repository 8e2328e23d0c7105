using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Tutorial screen of World Clash: the rules below the two animals.</summary>
public sealed class WorldClashTutorialView : AwaitableScreen
{
    private const float StepHeight = 164;

    public required FilePicture Left { get; set; }
    public required FilePicture Right { get; set; }
    public required IReadOnlyList<Button> CloseButtons { get; set; }

    public static SceneObject Build()
    {
        var head = WorldClashTimer.BuildHead(emblem: FeatureIcons.WorldClash);
        var steps = HowTo.Build(Tone.Blue,
        [
            new(PlaceIcons.Shield, "WC.Help.Team"),
            new(CurrencyIcons.LeaguePoints, "WC.Help.Points"),
            new(StatIcons.CombatPower, "WC.Help.Boost"),
            new(PlaceIcons.Trophy, "WC.Help.Victory"),
        ], StepHeight);
        steps.Require<Placement>().Hang(0.5f, 0, 0, 260);
        var top = 260 + HowTo.HeightOf(4, StepHeight);
        var (left, right) = (BuildAnimal("Left", -250, top), BuildAnimal("Right", 250, top));
        left.Transform.Scale = new(-1, 1, 1); // all pictures look to the left
        var start = Buttons.AtFoot("WC.Start");
        WorldClashTutorialView view = new()
        {
            Left = left.Require<FilePicture>(),
            Right = right.Require<FilePicture>(),
            CloseButtons = [head.AddClose(), start.Button],
        };
        ClashBackdrop backdrop = new() { Reach = 0.56f, Middle = 0.28f, Floor = 0.42f };
        return Panels.Page(view, new("Backdrop") { Components = { Placement.Fill(), backdrop } }, Panels.Frame(left, right, head, steps, start));
    }

    public void Show(BothTeams<WorldClashTeamLook> teams) => (Left.Path, Right.Path) = (teams.First.Furious, teams.Second.Furious);

    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.OnPointerClick += Close;
    }

    /// <summary>Builds an animal that is visible above the upper edge of the sheet.</summary>
    private static SceneObject BuildAnimal(string name, float x, float y) => FilePicture.Build(name, "", Placement.At(0.5f, 0, x, y - 46, 540, 540));
}
