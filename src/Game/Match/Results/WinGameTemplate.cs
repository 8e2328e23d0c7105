using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Results;

/// <summary>How a win looks: light and confetti round the winner, and below him a sheet with what he has won.</summary>
public static class WinGameTemplate
{
    private const float Floor = 0.352f; // of the winner's stage, as a share of the screen's height
    private const float Ceiling = 0.927f;
    private const float Crown = 0.852f; // where the winner's hair ends, below the ribbon

    public static SceneObject Build()
    {
        FighterPortrait winner = new() { Size = (720, 800), Eye = new(0.4f, 1.35f, 4.1f), Target = new(0, 1.05f, 0) };
        SceneObject items = new("Items") // they stand on the sheet's upper edge, beside the winner
        {
            Active = false,
            Transform = { Rotation = Turn.ByAngles(0, 0, -5) },
            Components = { new Placement { AnchorMin = new(1), AnchorMax = new(1), Pivot = new(1, 0), Position = new(34, -50), Fit = Fit.Both, IsFree = true },
                new HorizontalGroup { Spacing = 16 } },
        };
        var breakdown = MoneyBreakdown.Build();
        var podium = Parts.Surface("Podium", new PodiumSkin(Tone.Violet), Placement.At(0.5f, 0, 0, -43, 570, 184));
        SceneObject panel = new("Panel")
        {
            Components =
            {
                Placement.At(0.5f, 0, 0, 300, 900, 0, Fit.Height),
                new Group(),
                new Surface { Skin = new PanelSkin(54), IsHitTarget = false },
                new VerticalGroup { Spacing = 10, Padding = new(40, 30, 40, 34) },
            },
            Children = { breakdown, items },
        };
        var next = Buttons.Next(560, 170);
        var ribbon = Ribbons.Title("Match.Won", Tone.Red);
        Button anywhere = new();
        return new("Win")
        {
            Components =
            {
                Placement.Fill(),
                new Group(),
                new WinGameView
                {
                    Ribbon = ribbon,
                    NextButton = next.Require<Button>(),
                    NextButtonFullScreen = anywhere,
                    Winner = winner,
                    Panel = panel,
                    ItemsGrid = items,
                    Breakdown = breakdown.Require<MoneyBreakdown>(),
                },
            },
            Children =
            {
                new("Backdrop") { Components = { Placement.Fill(), new Surface { Skin = new FestiveSkin() }, new Interactable { IsInteractable = false } } },
                Parts.Sun(Placement.Around(0.5f, 0.66f, 0, 0, 1700)),
                new("Stage")
                {
                    Components = { new Placement { AnchorMin = new(0.5f, Floor), AnchorMax = new(0.5f, Ceiling), SizeDelta = new(1300, 0) },
                        new AboveSheet { Sheet = panel, Podium = podium } },
                    Children =
                    {
                        podium,
                        new("Winner") { Components = { Placement.Fill(), new Image { KeepsShape = true, IsHitTarget = false }, winner } },
                    },
                },
                new("Confetti") { Components = { Placement.Fill(), new Confetti() } },
                ribbon,
                panel,
                new("Anywhere") { Active = false, Components = { Placement.Fill(), new HitArea(), anywhere } },
                next,
            },
        };
    }

    /// <summary>The more there is on the sheet, the higher the winner stands, and the smaller; his feet and the podium are always seen.</summary>
    private sealed class AboveSheet : Component
    {
        private const float Gap = 84; // the podium's lower edge is below the floor

        [Inject] private readonly FrameTime time = null!;

        private float floor = Floor;

        public required SceneObject Sheet { get; set; }
        public required SceneObject Podium { get; set; }

        protected override void OnUpdate()
        {
            var (sheet, stage) = (Sheet.Require<Placement>(), Object.Require<Placement>());
            var top = Sheet.Require<Group>().Alpha > 0 ? (sheet.Position.Y + sheet.Size.Y + Gap) / Object.Parent!.Require<Placement>().Size.Y : 0;
            floor = float.Lerp(floor, Math.Max(Floor, top), 1 - MathF.Exp(-9 * time.UnscaledDelta));
            if (stage.AnchorMin.Y == floor) return;
            var size = (Crown - floor) / (Crown - Floor);
            (stage.AnchorMin, stage.AnchorMax) = (new(0.5f, floor), new(0.5f, Crown + (Ceiling - Crown) * size));
            Podium.Transform.Scale = new(size);
        }
    }
}
