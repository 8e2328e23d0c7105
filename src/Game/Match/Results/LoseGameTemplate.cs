using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using SkiaSharp;

namespace Farshot.Game.Match.Results;

/// <summary>Layout of the defeat screen: rain on the fighter, and a button to try again below.</summary>
public static class LoseGameTemplate
{
    public static SceneObject Build()
    {
        var reward = WinGameRewardView.Build();
        var again = Buttons.IconText(SignIcons.Video, "", Tone.Violet, 640, 168, TextStyles.Title).Translate("LevelContext.Rematch");
        var hint = Parts.Label("Hint", "", TextStyles.Body with { Size = 40 }, Placement.Sized(780, 60), KitColors.SoftInk)
            .Translate("LevelContext.SaveBucksPoints");
        var panel = BuildPanel(reward, hint, again);
        FighterPortrait loser = new() { Size = (720, 800), Eye = new(0.5f, 1.2f, 4.1f), Target = new(0, 1.05f, 0) };
        var cloud = Parts.Icon("Cloud", new RainCloud(), new() { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 0.95f), SizeDelta = new(900, 0) });
        var stage = ResultStage.Build(loser, Tone.Dusk, panel, cloud);
        var (next, ribbon) = (Buttons.Next(560, 170), Ribbons.Title("Match.Lost", Tone.Dusk));
        Interactable backdrop = new();
        return new("Lose")
        {
            Components =
            {
                Placement.Fill(),
                new Group(),
                new LoseGameView
                {
                    Backdrop = backdrop, Ribbon = ribbon, Loser = loser,
                    NextButton = next.Require<Button>(), Panel = panel, Reward = reward.Require<WinGameRewardView>(), RvButton = again.Button, Hint = hint,
                },
            },
            Children =
            {
                new("Backdrop") { Components = { Placement.Fill(), new Surface { Skin = new DuskSkin() }, backdrop } },
                stage,
                ribbon,
                panel,
                next,
            },
        };
    }

    private static SceneObject BuildPanel(SceneObject reward, SceneObject hint, SceneObject again) => new("Panel")
    {
        Components =
        {
            Placement.At(0.5f, 0, 0, 300, 900, 0, Fit.Height),
            new Group(),
            new Surface { Skin = new PanelSkin(54), IsHitTarget = false },
            new VerticalGroup { Spacing = 14, Padding = new(40, 34, 40, 44) },
        },
        Children = { reward, hint, again },
    };

    private sealed record DuskSkin : Skin
    {
        private static readonly Color Dusk = Color.Parse("#34409a");
        private static readonly Color Night = Color.Parse("#140e42");
        private static readonly Color Moon = Color.Parse("#7fb2ff");

        public override bool IsUncached => true; // as large as the screen
        public override bool IsOpaque => true;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 0, Dusk, Night);
            painter.Glow(width / 2, height * 0.4f, width * 0.8f, Moon.WithAlpha(0.6f));
            using var beam = SKPath.ParseSvgPathData(FormattableString.Invariant(
                $"M{width / 2 - 150} 0H{width / 2 + 150}L{width / 2 + 420} {height * 0.66f}H{width / 2 - 420}Z"));
            painter.Shape(beam, Moon.WithAlpha(0.45f), Moon.WithAlpha(0));
        }
    }
}
