using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Results;

/// <summary>How a defeat looks: dusk falls over the arena, where the fighter lies, and below him there is a way to try again.</summary>
public static class LoseGameTemplate
{
    public static SceneObject Build()
    {
        var reward = RewardRow.Build();
        var again = Buttons.IconText(SignIcons.Video, "", Tone.Violet, 640, 168, TextStyles.Title).Translate("LevelContext.Rematch");
        var hint = Parts.Label("Hint", "", TextStyles.Body with { Size = 40 }, Placement.Sized(780, 60), KitColors.SoftInk)
            .Translate("LevelContext.SaveBucksPoints");
        SceneObject panel = new("Panel")
        {
            Components =
            {
                Placement.At(0.5f, 0, 0, 270, 900, 0, Fit.Height),
                new Group(),
                new Surface { Skin = new PanelSkin(54), IsHitTarget = false },
                new VerticalGroup { Spacing = 14, Padding = new(40, 34, 40, 44) },
            },
            Children = { reward, hint, again },
        };
        var (next, ribbon) = (Buttons.Next(560, 160), Ribbons.Title("Match.Lost", Tone.Dusk));
        return new("Lose")
        {
            Components =
            {
                Placement.Fill(),
                new Group(),
                new LoseGameView
                {
                    Ribbon = ribbon,
                    NextButton = next.Require<Button>(), Panel = panel, Reward = reward.Require<RewardRow>(), RvButton = again.Require<Button>(), Hint = hint,
                },
            },
            Children =
            {
                new("Backdrop") { Components = { Placement.Fill(), new Surface { Skin = new DuskSkin() }, new Interactable { IsInteractable = false } } },
                ribbon,
                panel,
                next,
            },
        };
    }

    private sealed record DuskSkin : Skin
    {
        private static readonly Color Night = Color.Parse("#1c1248");

        public override bool IsPassing => true; // as large as the screen

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height * 0.35f, 0, Night.WithAlpha(0.8f), Night.WithAlpha(0.25f));
            painter.Box(0, height * 0.35f, width, height * 0.65f + 1, 0, Night.WithAlpha(0.25f), Night.WithAlpha(0.95f));
        }
    }
}
