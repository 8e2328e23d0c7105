using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Connection;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Header;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>The menu page of the Ring Cup: prizes, progress and the play button.</summary>
public sealed class RankedMatchScreen : Component
{
    private const string Lesson = "Ranked Tutorial";
    private const string WayHere = Lesson + ".1"; // its step that leads to this page
    private const double BeforeToken = 0.8; // seconds until the page is visible

    [Inject] private readonly RankedManager tourney = null!;
    [Inject] private readonly RingAttempts attempts = null!;
    [Inject] private readonly RingTokens tokens = null!;
    [Inject] private readonly RingTourney ring = null!;
    [Inject] private readonly OffersManager offers = null!;
    [Inject] private readonly PurchasesManager purchases = null!;
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly ItemsCombatHelper combat = null!;
    [Inject] private readonly IAdvertisementsManager advertisements = null!;
    [Inject] private readonly InternetCheckerPopup internet = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly HeaderBar header = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly TutorialManager tutorials = null!;

    private bool isRefillShown;

    public required FighterPortrait Fighter { get; set; }
    public required TokenBar Tokens { get; set; }

    /// <summary>The winner's prize.</summary>
    public required Label Prize { get; set; }

    /// <summary>Shown beside the prize while tokens can still be won.</summary>
    public required SceneObject TokenPrize { get; set; }

    public required Button EnterButton { get; set; }

    /// <summary>Returns to the list of tourneys.</summary>
    public required Button CloseButton { get; set; }

    /// <summary>Replaces the play button when no attempt is left: refills the attempts for a video. Grey when no refill is left either.</summary>
    public required Button RefillButton { get; set; }
    public required Label Refills { get; set; }

    /// <summary>Replaces both buttons in a cup whose progress is reset periodically, when neither an attempt nor a refill is left.</summary>
    public required SceneObject NoAttempts { get; set; }

    /// <summary>The attempts left, or the time until they return.</summary>
    public required Translator Attempts { get; set; }

    /// <summary>The time until the progress is reset; hidden if it never is, or only waits for the player to claim a chest.</summary>
    public required SceneObject Reset { get; set; }
    public required Translator ResetTime { get; set; }

    protected override void OnCreate()
    {
        EnterButton.OnPointerClick += () =>
        {
            if (!internet.TryShowPopup()) ring.Enter().Forget();
        };
        RefillButton.OnPointerClick += () => Refill().Forget();
        Tokens.AddCards(tokens.Milestones.Count);
        foreach (var (card, milestone) in Tokens.Cards.Zip(tokens.Milestones)) card.Key.OnPointerClick += () => Claim(card, milestone).Forget();
    }

    protected override void OnEnable()
    {
        Fighter.Show("robin", "bow_idle", combat.GetPlayerBattleItems(EquipmentSlotType.Bow)).Forget();
        if (configs.Get<RudiroRemoteConfig>().ForceEnterBattleStep) tutorials.CompleteTutorialStep(WayHere); // also when the page was opened without a tap in the list
        else tutorials.CompleteSequence(Lesson);
        isRefillShown = false;
        Watch().Forget();
        ShowTokens().Forget();
    }

    /// <summary>Updates the attempts and the reset timer while the page is open.</summary>
    private async Task Watch()
    {
        while (true)
        {
            attempts.Refresh();
            tokens.Refresh();
            ShowAttempts();
            if (tokens.Count == 0) Show(0); // the reset may happen while the page is open
            Reset.Active = tokens.TimeToReset > TimeSpan.Zero;
            if (Reset.Active) ResetTime.Values = [texts.FormatTimespanToMinutes(tokens.TimeToReset)];
            await Wait.Seconds(1, Clock.Unscaled, WhileRunning);
        }
    }

    private void ShowAttempts()
    {
        Prize.Text = $"{tourney.RewardForWin.Amount:N0}";
        TokenPrize.Active = tokens.Reward is not null;
        var (left, refills) = (attempts.Left, attempts.RefillsLeft);
        var shown = left > 0 ? EnterButton.Object : refills == 0 && tokens.IsResetOn ? NoAttempts : RefillButton.Object;
        foreach (var door in new[] { EnterButton.Object, RefillButton.Object, NoAttempts }) door.Active = door == shown;
        var stage = tourney.MatchData.StageDatas[0];
        EnterButton.IsInteractable = EnterButton.Object.Require<ButtonLook>().IsUsable = stage.CanAfford(purchases) && stage.IsOpenFor(inventory);
        if (Attempts.Object.Parent != shown) Attempts.Object.MoveTo(shown, keepWorldPlace: false); // a lesson brings only the button to the front
        Attempts.Key = left > 0 ? "Tourney.Attempts" : "Tourney.AttemptsIn";
        Attempts.Values = left > 0 ? [left, attempts.Most] : [attempts.TimeToReturn.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture)];
        if (shown != RefillButton.Object) return;
        Refills.Text = $"{refills}/{attempts.MostRefills}";
        RefillButton.Object.Require<ButtonLook>().IsUsable = refills > 0;
        if (!isRefillShown) advertisements.HandleRvSourceShown(Constants.AdPlacements.RudiroAttemptsRvPlacement);
        isRefillShown = true;
    }

    private async Task Refill()
    {
        if (attempts.RefillsLeft == 0) return;
        RefillButton.IsInteractable = false;
        try
        {
            if (await advertisements.ShowRewarded(Constants.AdPlacements.RudiroAttemptsRvPlacement)) attempts.Refill();
        }
        finally { RefillButton.IsInteractable = true; }
        ShowAttempts();
    }

    /// <summary>Animates a newly won token, then offers the chest that it unlocks.</summary>
    private async Task ShowTokens()
    {
        var count = tokens.Count;
        if (!tokens.HasNew || count == 0)
        {
            Show(count);
            return;
        }
        Show(count - 1);
        tokens.HasNew = false;
        await Wait.Seconds(BeforeToken, cancel: WhileRunning);
        await Tokens.Receive(Prize.Transform.WorldPosition).Completion(WhileRunning);
        await Tokens.MoveOn(count, tokens.GetProgress(count)).Completion(WhileRunning);
        Show(count);
    }

    private void Show(int count)
    {
        Tokens.Show(count, tokens.GetProgress(count));
        foreach (var (card, milestone) in Tokens.Cards.Zip(tokens.Milestones))
        {
            var price = ((ItemPrice)milestone.Price!).Amount;
            var (id, amount) = milestone.Reward switch
            {
                CasesGroupReward { Amount: 1 } chest => (chest.CaseId, ""),
                CasesGroupReward chests => (chests.CaseId, $"x{chests.Amount}"),
                ItemReward item => (item.ItemId, item.Amount == 1 ? "" : $"{item.Amount}"),
                _ => ("", "0"),
            };
            card.Show(
                IconTable.Find(id) ?? PlaceIcons.Gift,
                amount,
                price,
                offers.GetOfferExecution(milestone) ? MilestoneCard.State.Taken : count >= price ? MilestoneCard.State.Ready : MilestoneCard.State.Waiting);
        }
    }

    /// <summary>Claims a milestone: money and gems fly to their counters, a chest is opened on its own screen.</summary>
    private async Task Claim(MilestoneCard card, OfferData milestone)
    {
        if (!await offers.TryExecuteRankedOffer(milestone, new(Placements.MainMenu) { RankedContext = "Start" })) return;
        Show(tokens.Count);
        if (milestone.Reward is not ItemReward reward || !CurrencyHelper.TryGetCurrency(reward, out var currency)) return;
        sounds.Play("reward_appear");
        header.Particles?.RunAnimation(currency, card.Transform.WorldPosition).Forget();
    }
}
