using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Match.Results;

/// <summary>Layout of the win screen: light and confetti around the winner, and the rewards below.</summary>
public static class WinGameTemplate
{
    private static readonly Color Rays = Color.Parse("#d78bff");

    public static SceneObject Build()
    {
        FighterPortrait winner = new() { Size = (720, 800), Eye = new(0.4f, 1.35f, 4.1f), Target = new(0, 1.05f, 0) };
        var (items, breakdown) = (BuildItems(), WinMoneyBreakdownView.Build());
        var panel = BuildPanel(breakdown, items);
        var next = Buttons.Next(560, 170);
        SceneObject confetti = new("Confetti") { Components = { Placement.Fill(), new Confetti() } };
        var ribbon = Ribbons.Title("Match.Won", Tone.Red);
        Button anywhere = new() { IsBackButton = true };
        Interactable backdrop = new();
        return new("Win")
        {
            Components =
            {
                Placement.Fill(),
                new Group(),
                new WinGameView
                {
                    Backdrop = backdrop,
                    Ribbon = ribbon,
                    NextButton = next.Button,
                    NextButtonFullScreen = anywhere,
                    Winner = winner,
                    Panel = panel,
                    ItemsGrid = items,
                    Confetti = confetti,
                    Breakdown = breakdown.Require<WinMoneyBreakdownView>(),
                },
            },
            Children =
            {
                new("Backdrop") { Components = { Placement.Fill(), new Surface { Skin = new FestiveSkin() }, backdrop } },
                ResultStage.Build(winner, Tone.Violet, panel,
                    Parts.Sun(Placement.Sized(2600, 2600), Rays, 0.5f), Parts.Surface("Halo", new HaloLight(), Placement.Sized(1300, 1300))),
                confetti,
                ribbon,
                panel,
                new("Anywhere") { Active = false, Components = { Placement.Fill(), new HitArea(), anywhere } },
                next,
            },
        };
    }

    /// <summary>The cards of won items, on the upper edge of the panel beside the winner.</summary>
    private static SceneObject BuildItems() => new("Items")
    {
        Active = false,
        Transform = { Rotation = Turn.ByAngles(0, 0, -5) },
        Components =
        {
            new Placement { AnchorMin = new(1), AnchorMax = new(1), Pivot = new(1, 0), Position = new(34, -14), Fit = Fit.Both, IsFree = true },
            new HorizontalGroup { Spacing = 16 },
        },
    };

    /// <summary>The panel at the bottom, to which the view adds a row for each currency.</summary>
    private static SceneObject BuildPanel(SceneObject breakdown, SceneObject items) => new("Panel")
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

    /// <summary>Warm light behind the winner, in front of the violet background.</summary>
    private sealed record HaloLight : Skin
    {
        public override bool IsUncached => true; // as wide as the screen

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Glow(width / 2, height / 2, width / 2, Color.Parse("#ffb020").WithAlpha(0.7f));
            painter.Glow(width / 2, height / 2, width * 0.3f, Color.Parse("#ffec8a").WithAlpha(0.95f));
        }
    }
}
