using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Waiting screen between the team selection and the competition, in the colours of the player's team, with the time of the start.</summary>
public sealed class WorldClashCompetitionWaitView : AwaitableScreen
{
    public required ClashBackdrop Backdrop { get; set; }
    public required ClashAnimal Animal { get; set; }
    public required Surface Ribbon { get; set; }
    public required Translator Text { get; set; }
    public required Button CloseButton { get; set; }
    public required Button HelpButton { get; set; }

    public static SceneObject Build()
    {
        ClashBackdrop backdrop = new() { Share = 5, Middle = 0.42f, Floor = 0.8f }; // the lightning is outside the widest window
        var head = WorldClashTimer.BuildHead();
        head.Find("Close")!.Destroy();
        var animal = ClashAnimal.Build(Placement.Around(0.5f, 0.58f, 0, 0, 820), 20, looksRight: false);
        var ribbon = Ribbons.Title("WC.CompetitionWaitInfo.wolf", Tone.Red);
        ribbon.Require<Placement>().Hang(0.5f, 0, 0, 400);
        ribbon.Require<Placement>().SizeDelta = new(1040, 210);
        var close = Buttons.AtFoot("WC.SeeYou");
        close.Require<Button>().IsBackButton = true;
        WorldClashCompetitionWaitView view = new()
        {
            Backdrop = backdrop,
            Animal = animal.Require<ClashAnimal>(),
            Ribbon = ribbon.Require<Surface>(),
            Text = ribbon.Find("Title")!.Require<Translator>(),
            CloseButton = close.Require<Button>(),
            HelpButton = head.Find("Help")!.Require<Button>(),
        };
        return Panels.Page(view, new("Backdrop") { Components = { Placement.Fill(), backdrop } }, Panels.Frame(animal, head, ribbon, close));
    }

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;

    /// <summary>After the start, the button leads to the competition.</summary>
    public void SetStarted(bool hasStarted) => CloseButton.Object.Translate(hasStarted ? "WC.Start" : "WC.SeeYou");

    public void Show(WorldClashTeamLook team)
    {
        (Backdrop.Left, Ribbon.Skin, Text.Key) = (team.Tone, new RibbonSkin(team.Tone), $"WC.CompetitionWaitInfo.{team.Mascot}");
        Animal.Show(team, isFurious: true);
    }
}
