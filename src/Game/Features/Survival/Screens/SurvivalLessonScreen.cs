using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Events;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Help page of the event, in front of the pillars.</summary>
public sealed class SurvivalLessonScreen : EventLessonScreen
{
    private const float StepHeight = 150;

    public static SceneObject Build()
    {
        var steps = HowTo.Build(SurvivalColors.Green,
        [
            new(CurrencyIcons.SurvivalEnergy, "Survival.Step1"), new(PlaceIcons.Crown, "Survival.Step2"), new(CurrencyIcons.SurvivalKeys, "Survival.Step3"),
            new(CurrencyIcons.SurvivalTrophy, "Survival.Step4"),
        ], StepHeight);
        steps.Require<Placement>().Hang(0.5f, 0, 0, 250);
        return new SurvivalLessonScreen().BuildPage(steps, 4, Ribbons.Event("Ranked.Survival", FeatureIcons.SurvivalTournament, SurvivalColors.Green),
            Parts.Surface("Dusk", new SurvivalDuskSkin(), Placement.Fill()),
            new("Pillars") { Components = { Placement.Fill(new(0, -160, 0, 160)), new Image { IsHitTarget = false }, new PillarScenery { Slot = 1 } } },
            Parts.Surface("Shade", FadeSkin.To(SurvivalColors.Night, end: 0.75f), Placement.AlongBottom(1000)));
    }
}
