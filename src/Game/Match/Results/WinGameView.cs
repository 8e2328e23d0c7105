using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Feats;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Match.Results;

/// <summary>Result screen after a win: the fighter cheers, and the rewards appear one after the other.</summary>
public sealed class WinGameView : ResultView
{
    private const double InitialDelay = 1;
    private const double ItemsAppearDelay = 0.2;
    private const double NextButtonAppearDelay = 0.2;
    private const double DismissHoldSeconds = 1.5; // keeps fast clicks from skipping the rewards
    private const float CardWidth = 250;
    private const float SmallCardWidth = 190;
    private const int MostRewards = 4; // with more rewards all are shown smaller, so that the winner stays the largest element
    private const float LeastHeight = 1160; // of the title, the winner's head and the part below the panel

    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly ItemCardDataProvider cards = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly MenuMusicController music = null!;
    [Inject] private readonly HapticsManager haptics = null!;

    private readonly List<WinGameRewardView> rows = [];
    private WinRvMultiplierBarView? multiplierBar;

    /// <summary>Covers the screen; only in the tutorial.</summary>
    public required Button NextButtonFullScreen { get; set; }

    public required FighterPortrait Winner { get; set; }
    public required SceneObject Panel { get; set; }
    public required SceneObject ItemsGrid { get; set; }
    public required SceneObject Confetti { get; set; }
    public required WinMoneyBreakdownView Breakdown { get; set; }

    /// <summary>The rows of the currencies, in order of appearance.</summary>
    public IReadOnlyList<WinGameRewardView> Rows => rows;

    /// <param name="multiply">Multiplies a reward for a rewarded video.</param>
    public Task Show(WinResult result, Func<WinGameRewardView.ItemsToMultiply, Task<bool>> multiply)
    {
        music.PlayJingle("victory");
        haptics.PlayAction(HapticsAction.UIElementAppearanceReward);
        Winner.Show("robin", "victory", result.Winner).Forget();
        Winner.Object.PlayMotion("winner_open");
        Panel.Conceal();
        return Reveal(async () =>
        {
            await Pause(InitialDelay);
            var hasRewards = result.Rewards.Count > 0 && !result.IsTutorial;
            if (hasRewards)
            {
                await InitializeItems(result.Rewards, multiply);
                Panel.PopIn();
                await PlayItems(result);
            }
            await Pause(NextButtonAppearDelay);
            if (hasRewards) await Wait.Seconds(DismissHoldSeconds, cancel: WhileAlive);
            NextButtonFullScreen.Object.Active = result.IsTutorial;
        });
    }

    public override void SetButtonsEnabled(bool isEnabled)
    {
        NextButton.IsInteractable = NextButtonFullScreen.IsInteractable = isEnabled;
        foreach (var row in rows) row.DoubleButton.IsInteractable = isEnabled;
        multiplierBar?.SetLocked(!isEnabled);
    }

    /// <summary>The multiplier bar has its own button to leave, until the money was multiplied.</summary>
    protected override void ShowNext()
    {
        if (multiplierBar is null) base.ShowNext();
        else multiplierBar.SetCollectAllowed(true);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        NextButtonFullScreen.OnPointerClick += Continue;
    }

    /// <summary>Adds rows and cards for the rewards. Unknown items are skipped, although they were granted.</summary>
    private async Task InitializeItems(IReadOnlyList<RewardOffer> rewards, Func<WinGameRewardView.ItemsToMultiply, Task<bool>> multiply)
    {
        var isFull = rewards.Count > MostRewards;
        foreach (var offer in rewards)
        {
            if (await items.GetItemWithAssetsAsync(offer.Reward.ItemId) is not { } item) Log.Error($"The catalogue has no such item, which a win gave: {offer.Reward}");
            else if (item.IsCurrency) AddRow(offer, multiply, isFull);
            else
            {
                var card = RewardCard.Build(await cards.GetReward(offer.Reward), isFull ? SmallCardWidth : CardWidth);
                card.Conceal();
                ItemsGrid.Children.Add(card);
            }
        }
        if (ItemsGrid.Children.Count == 0) return;
        ItemsGrid.Active = true;
        Winner.Object.Parent!.Require<Placement>().MoveTo(new(-170, 0), 0.3f).While(this);
    }

    private void AddRow(RewardOffer offer, Func<WinGameRewardView.ItemsToMultiply, Task<bool>> multiply, bool isLow)
    {
        var line = WinGameRewardView.Build();
        Panel.Children.Add(line);
        var row = line.Require<WinGameRewardView>();
        row.Initialize(offer, multiply);
        if (isLow) row.MakeLow();
        row.Locked += isLocked => NextButton.IsInteractable = !isLocked;
        row.RewardDoubled += () => NextButton.IsInteractable = true;
        rows.Add(row);
        line.Conceal();
    }

    private async Task PlayItems(WinResult result)
    {
        var money = rows.Find(static row => row.Offer!.Reward.ItemId == Constants.Currencies.Money);
        var earned = result.Feats.Sum(static feat => feat.Amount);
        if (money is not null && earned > 0 && configs.Get<WinMoneyBreakdownRemoteConfig>() is { IsEnabled: true } config)
            await Explain(money, earned, result.Feats, config);
        else
        {
            if (earned > 0) money?.ShowIncrease(earned);
            await ShowRewards();
        }
        if (money is null || WinRvMultiplierBarView.TryBuild(configs.Get<WinRvMultiplierBarRemoteConfig>(), money) is not { } bar) return;
        multiplierBar = bar;
        bar.CollectButton.OnPointerClick += Continue;
        bar.Finished += HandleMultiplied;
        Panel.Children.Add(bar.Object);
        Object.Children.Add(bar.Choice);
        bar.Object.PopIn();
    }

    private void HandleMultiplied()
    {
        var isRevealed = multiplierBar!.IsCollectAllowed;
        multiplierBar = null;
        Confetti.Active = false;
        Confetti.Active = true; // starts again
        if (isRevealed) base.ShowNext();
    }

    /// <summary>Shows the rewards between the list of the feats and the moment when their money is added to the total.</summary>
    /// <param name="earned">The part of the money that the feats have earned.</param>
    private async Task Explain(WinGameRewardView money, int earned, IReadOnlyList<FeatRewardEntry> feats, WinMoneyBreakdownRemoteConfig config)
    {
        var total = money.Offer!.Reward.Amount;
        var ofWin = Math.Max(0, total - earned);
        var start = config.ShowBaseRow ? 0 : ofWin;
        money.SetDisplayedAmount(start);
        money.DoubleButton.IsInteractable = false;
        Breakdown.TotalTitle.Active = ItemsGrid.Children.Count == 0;
        var bar = configs.Get<WinRvMultiplierBarRemoteConfig>().IsEnabled ? WinRvMultiplierBarView.FullHeight : 0;
        var rowsThatFit = (int)((Object.Require<Placement>().Size.Y - LeastHeight - bar - rows.Count * WinGameRewardView.Height) / WinMoneyBreakdownRowView.Height);
        await Breakdown.PlayRows(config, ofWin, feats, Math.Clamp(rowsThatFit, 2, Math.Max(2, config.MaxRows)));
        await ShowRewards();
        try { await Breakdown.MergeInto(money, start, config); }
        finally
        {
            money.SetDisplayedAmount(total);
            money.DoubleButton.IsInteractable = true;
        }
    }

    private async Task ShowRewards()
    {
        foreach (var part in ItemsGrid.Children.Concat(rows.Select(static row => row.Object)))
        {
            sounds.Play("reward_appear");
            part.PopIn();
            await Wait.Seconds(ItemsAppearDelay, cancel: WhileAlive);
        }
    }
}
