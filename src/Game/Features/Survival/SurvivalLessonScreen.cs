using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Survival;

/// <summary>What the event is about, before the pillars on which it is played.</summary>
public sealed class SurvivalLessonScreen : AwaitableScreen
{
    private const float StepHeight = 150;

    public required IReadOnlyList<Button> CloseButtons { get; set; }
    public required PillarScenery Scenery { get; set; }

    /// <summary>The step that tells how many others are in the table.</summary>
    public required Translator Rivals { get; set; }

    /// <summary>When the event starts or ends, or how many wins open it.</summary>
    public required Label Status { get; set; }

    public static SceneObject Build()
    {
        var steps = HowTo.Build(SurvivalColors.Green, 1000,
        [
            new(CurrencyIcons.SurvivalEnergy, "Survival.Step1"), new(PlaceIcons.Crown, "Survival.Step2"), new(CurrencyIcons.SurvivalKeys, "Survival.Step3"),
            new(CurrencyIcons.SurvivalTrophy, "Survival.Step4"),
        ], StepHeight);
        steps.Require<Placement>().Hang(0.5f, 0, 0, 250);
        var status = Counters.Pill(SignIcons.Clock, "", 62);
        status.Require<Placement>().Hang(0.5f, 1, 0, -182);
        var close = Buttons.Close();
        var next = Buttons.AtFoot("Match.Next");
        SurvivalLessonScreen screen = new()
        {
            CloseButtons = [close.Require<Button>(), next.Require<Button>()],
            Scenery = new(),
            Rivals = steps.Find("Step 4/Text")!.Require<Translator>(),
            Status = status.Find("Text")!.Require<Label>(),
        };
        return Panels.Page(screen,
            Parts.Surface("Dusk", new SurvivalDuskSkin(), Placement.Fill()),
            new("Pillars") { Components = { Placement.Fill(new(0, -160, 0, 160)), new Image { IsHitTarget = false }, screen.Scenery } },
            Parts.Surface("Shade", FadeSkin.To(SurvivalColors.Night, end: 0.75f), Placement.AlongBottom(1000)),
            steps, Ribbons.Event("Ranked.Survival", FeatureIcons.SurvivalTournament, SurvivalColors.Green), status, close, next);
    }

    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.OnPointerClick += Close;
    }
}
