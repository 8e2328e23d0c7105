using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>
/// Card of the event among the cups: the prize of a match, the remaining time, and buttons for the shop and the help page. While locked, it
/// shows the wins that unlock the event.
/// </summary>
public sealed class SurvivalCard : Component
{
    [Inject] private readonly SurvivalEventLifecycleController controller = null!;
    [Inject] private readonly SurvivalConfigsProvider configs = null!;
    [Inject] private readonly SurvivalScoreManager scores = null!;
    [Inject] private readonly SurvivalFlow flow = null!;
    [Inject] private readonly Localization texts = null!;

    public required Label Keys { get; set; }
    public required Label Trophies { get; set; }
    public required Label Timer { get; set; }
    public required Button ShopButton { get; set; }
    public required Button InfoButton { get; set; }

    /// <summary>Tutorial hand on the card, after the first lesson.</summary>
    public required SceneObject Hand { get; set; }

    public static SceneObject Build()
    {
        var (keys, trophies) = (Counters.Pill(CurrencyIcons.SurvivalKeys, "", 60), Counters.Pill(CurrencyIcons.SurvivalTrophy, "", 60));
        var timer = Counters.Pill(SignIcons.Clock, "", 60);
        var card = TourneyCard.Build("pictures/tourneys/pillars.webp", 0.5f, "Ranked.Survival", SurvivalColors.Green, keys, trophies);
        var (shop, info) = (Buttons.Icon(ChestIcons.Survival2, Tone.Gold, 116, 0.78f), Buttons.Icon(SignIcons.Info, SurvivalColors.Green, 116));
        shop.Require<Placement>().Hang(1, 1, -188, -42);
        info.Require<Placement>().Hang(1, 1, -44, -42);
        timer.Require<Placement>().Hang(0, 1, 44, -70);
        var hand = Parts.Icon("Hand", SignIcons.Finger, Placement.At(1, 0, 0, -20, 190, 190)); // on the door
        hand.Add(new SequenceTweener { Motion = "hop" });
        card.Face.Children.AddRange(timer, shop, info, hand);
        card.Add(new SurvivalCard
        {
            Keys = keys.Label,
            Trophies = trophies.Label,
            Timer = timer.Label,
            ShopButton = shop.Button,
            InfoButton = info.Button,
            Hand = hand,
        });
        return card;
    }

    protected override void OnCreate()
    {
        Object.Require<Button>().OnPointerClick += () => flow.Enter().Forget();
        ShopButton.OnPointerClick += () => flow.OpenTab(SurvivalFlow.Shop).Forget();
        InfoButton.OnPointerClick += () => flow.ShowLesson().Forget();
        Object.Add(new EverySecond(() =>
        {
            controller.CheckTimePoints();
            flow.LeadToInvitation();
            ShopButton.Object.Active = controller.IsOpen;
            Hand.Active = flow.IsCardMarked;
            InfoButton.IsInteractable = !Hand.Active;
            var prizes = configs.MetaSettings;
            (Keys.Text, Trophies.Text) = ($"+{prizes.MatchResultKeyPrizes[0]}", $"+{prizes.MatchResultPointsPrizes[0]}");
            Timer.Text = controller switch
            {
                { IsOpen: false } => texts.Format("Survival.UnlockAfterWins", controller.UnlockWins),
                { State: EventState.CompleteRequired } => texts.GetTranslation(scores.OwnPrize > 0 ? "Rewards.Claim" : "Events.Finished"),
                _ => controller.Describe(texts),
            };
            Timer.Object.Parent!.Active = Timer.Text.Length > 0;
        }));
    }
}
