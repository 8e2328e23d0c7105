using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Survival;

/// <summary>The window out to the pillars: what a match brings, and how long the event runs. While it is closed, the wins that open it.</summary>
public sealed class SurvivalCard : Component
{
    [Inject] private readonly SurvivalEventLifecycleController controller = null!;
    [Inject] private readonly SurvivalConfigsProvider configs = null!;
    [Inject] private readonly SurvivalScoreManager scores = null!;
    [Inject] private readonly SurvivalFlow flow = null!;
    [Inject] private readonly Localization texts = null!;

    public required Label Keys { get; set; }
    public required Label Timer { get; set; }

    public static SceneObject Build()
    {
        var (keys, timer) = (Counters.Pill(CurrencyIcons.SurvivalKeys, "", 60), Counters.Pill(SignIcons.Clock, "", 60));
        var card = TourneyCard.Build("pictures/tourneys/pillars.webp", 0.5f, "Ranked.Survival", SurvivalColors.Green, keys, timer);
        card.Add(new SurvivalCard { Keys = keys.Find("Text")!.Require<Label>(), Timer = timer.Find("Text")!.Require<Label>() });
        return card;
    }

    protected override void OnCreate()
    {
        Object.Active = controller.IsAnnounced;
        Object.Require<Button>().OnPointerClick += () => flow.Enter().Forget();
        Object.Add(new EverySecond(() =>
        {
            controller.CheckTimePoints();
            Keys.Text = $"+{configs.MetaSettings.MatchResultKeyPrizes[0]}";
            Timer.Text = controller switch
            {
                { IsOpen: false } => texts.Format("Survival.UnlockAfterWins", controller.UnlockWins),
                { IsHeld: true } => texts.FormatTimespanDHM(controller.TimeLeft),
                { State: EventState.CompleteRequired } => texts.GetTranslation(scores.OwnPrize > 0 ? "Rewards.Claim" : "Events.Finished"),
                _ => texts.Format("Events.StartsIn", texts.FormatTimespanDHM(controller.TimeLeft)),
            };
        }));
    }
}
