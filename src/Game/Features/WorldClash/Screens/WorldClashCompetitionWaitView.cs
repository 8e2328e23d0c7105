using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;
using SkiaSharp;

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
        var animal = ClashAnimal.Build(Placement.Around(0.5f, 0.58f, 0, 0, 820), 20, looksRight: false);
        var ribbon = Ribbons.Title("WC.CompetitionWaitInfo.wolf", Tone.Red).Hang(0.5f, 0, 0, 400);
        ribbon.Require<Placement>().SizeDelta = new(1040, 210);
        var close = Buttons.AtFoot("WC.SeeYou");
        close.Button.IsBackButton = true;
        WorldClashCompetitionWaitView view = new()
        {
            Backdrop = backdrop,
            Animal = animal.Require<ClashAnimal>(),
            Ribbon = ribbon.Require<Surface>(),
            Text = ribbon.Translator,
            CloseButton = close.Button,
            HelpButton = head.AddHelp(),
        };
        SceneObject stage = new("Stage") { Components = { Placement.Fill(), new UIAspectRatioScaler { LongScreen = new(1.1f) } }, Children = { animal } };
        ScrollingImage bolts = new() { Picture = new BoltPattern(), ScrollSpeed = new(0.05f, 0.1f) };
        return Panels.Page(view, new("Backdrop") { Components = { Placement.Fill(), backdrop } }, new("Bolts") { Components = { Placement.Fill(), bolts } },
            Panels.Frame(stage, head, ribbon, close));
    }

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;

    /// <summary>After the start, the button leads to the competition.</summary>
    public void SetStarted(bool hasStarted) => CloseButton.Object.Translate(hasStarted ? "WC.Start" : "WC.SeeYou");

    public void Show(WorldClashTeamLook team)
    {
        (Backdrop.Left, Ribbon.Skin, Text.Key) = (team.Tone, new RibbonSkin(team.Tone), $"WC.CompetitionWaitInfo.{team.Mascot}");
        Animal.Show(team, isFurious: true);
    }

    /// <summary>Repeatable pattern of two pale bolts.</summary>
    private sealed class BoltPattern() : Drawing(360, 360)
    {
        private static readonly SKPath Bolt = SKPath.ParseSvgPathData("M36 0L4 50H28L16 96L64 38H40L56 0Z");

        protected override void Draw(Painter painter)
        {
            painter.Canvas.Translate(60, 42);
            painter.Shape(Bolt, Color.White.WithAlpha(0.1f));
            painter.Canvas.Translate(180, 180);
            painter.Shape(Bolt, Color.White.WithAlpha(0.1f));
        }
    }
}
