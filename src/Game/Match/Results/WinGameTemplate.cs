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
    public static SceneObject Build()
    {
        FighterPortrait winner = new() { Size = (720, 800), Eye = new(0.4f, 1.35f, 4.1f), Target = new(0, 1.05f, 0) };
        SceneObject items = new("Items") // they stand on the sheet's upper edge, beside the winner
        {
            Active = false,
            Transform = { Rotation = Turn.ByAngles(0, 0, -5) },
            Components = { new Placement { AnchorMin = new(1), AnchorMax = new(1), Pivot = new(1, 0), Position = new(34, -50), Fit = Fit.Both, IsFree = true }, new HorizontalGroup { Spacing = 16 } },
        };
        var breakdown = MoneyBreakdown.Build();
        SceneObject panel = new("Panel")
        {
            Components =
            {
                new Placement { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 0), Pivot = new(0.5f, 0), Position = new(0, 300), SizeDelta = new(900, 0), Fit = Fit.Height },
                new Group(),
                new Surface { Skin = new PanelSkin(54), IsHitTarget = false },
                new VerticalGroup { Spacing = 10, Padding = new(40, 30, 40, 34) },
            },
            Children = { breakdown, items },
        };
        var next = Buttons.Next(Tone.Gold, 560, 170);
        var ribbon = Ribbons.Title("Match.Won", Tone.Red);
        Button anywhere = new();
        return new("Win")
        {
            Components =
            {
                Placement.Fill(),
                new Group(),
                new WinGameView { Ribbon = ribbon, NextButton = next.Require<Button>(), NextButtonFullScreen = anywhere, Winner = winner, Panel = panel, ItemsGrid = items, Breakdown = breakdown.Require<MoneyBreakdown>() },
            },
            Children =
            {
                new("Backdrop") { Components = { Placement.Fill(), new Surface { Skin = new FestiveSkin() }, new Interactable { IsInteractable = false } } },
                Parts.Sun(At(0.66f, 1700, 1700)),
                new("Stage")
                {
                    Components = { new Placement { AnchorMin = new(0.5f, 0.37f), AnchorMax = new(0.5f, 0.945f), SizeDelta = new(1300, 0) } },
                    Children =
                    {
                        Parts.Surface("Podium", new PodiumSkin(Tone.Violet), Placement.At(0.5f, 0, 0, -43, 570, 184)),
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

    private static Placement At(float height, float sizeX, float sizeY) => new() { AnchorMin = new(0.5f, height), AnchorMax = new(0.5f, height), SizeDelta = new(sizeX, sizeY) };
}
