using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.App.Connection;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Match.Results;

/// <summary>
/// Row of a result screen for one currency: the amount, and a button that multiplies it for a rewarded video. The row itself grants
/// nothing; it shows the new amount once that is granted.
/// </summary>
public sealed class WinGameRewardView : Component
{
    public const float Width = 800;
    public const float Height = 150;

    private const float LowHeight = 118;

    private const float DoubleSeconds = 0.85f;
    private const float CaughtSeconds = 1.1f;
    private const float CaughtScale = 1.35f;
    private const float IncreaseDelay = 0.7f;
    private const float IncreaseSeconds = 0.7f;

    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly InternetCheckerPopup internet = null!;
    [Inject] private readonly Tweens tweens = null!;

    private Func<ItemsToMultiply, Task<bool>>? multiply;

    public required Image Icon { get; set; }
    public required Label Amount { get; set; }
    public required SimpleTextAnim Counter { get; set; }
    public required Button DoubleButton { get; set; }
    public required Label ButtonMultiplier { get; set; }
    public required Label Boost { get; set; }

    /// <summary>Badge with the additional part of the amount, visible for a moment.</summary>
    public required Group Increase { get; set; }
    public required Label IncreaseText { get; set; }

    /// <summary>The displayed reward; null while the row is not in use.</summary>
    public RewardOffer? Offer { get; private set; }

    /// <summary>The middle of a usual amount in the world, where things fly to.</summary>
    public Vector3 AmountPlace => Amount.Transform.ToWorldPoint(new(110, 0, 0));

    /// <summary>A reward and its total multiplier.</summary>
    public readonly record struct ItemsToMultiply(RewardOffer Offer, float TotalMultiplier);

    /// <summary>Replaces the fixed multiplier by that of a <see cref="WinRvMultiplierBarView"/>.</summary>
    [NotAuthored] public Func<float>? MultiplierProvider { get; set; }

    /// <summary>Raised with true before a video, and with false if it was not watched.</summary>
    public event Action<bool>? Locked;

    public event Action? RewardDoubled;

    public static SceneObject Build()
    {
        Image icon = new() { KeepsShape = true, IsHitTarget = false };
        var amount = Parts.Label("Amount", "", TextStyles.Title with { Size = 100, MinSize = 50, Side = TextSide.Left, Gradient = Panels.Gilt },
            new() { AnchorMin = new(0), AnchorMax = new(1), Pivot = new(0, 0.5f), SizeDelta = new(-440, 0), Position = new(156, 0) }); // grows away from the icon
        SimpleTextAnim counter = new() { Text = amount.Label, Ticks = amount.Add(HapticPresets.Coins()) };
        amount.Add(counter);
        var boost = Parts.Label("Boost", "", TextStyles.Number with { Size = 44 }, Placement.At(0, 0, 19, -4, 110, 56), Tone.Green.Top);
        Group increase = new() { Alpha = 0, BlocksHits = false };
        var added = Parts.Label("Text", "", TextStyles.Number with { Size = 46, Side = TextSide.Left }, Placement.Sized(170, 60), Tone.Green.Top);
        SceneObject badge = new("Increase")
        {
            Components = { Placement.At(0, 1, 190, 34, 250, 60), increase, new HorizontalGroup { Alignment = new(0, 0.5f), Spacing = 4 } },
            Children = { Parts.Icon("Icon", IconTable.Find("MoneyIncrease")!, Placement.Sized(60, 60)), added },
        };
        var button = Buttons.IconText(SignIcons.Video, "x2", Tone.Violet, 260, 128).Hang(1, 0.5f, -6, 0);
        return new("Reward")
        {
            Components =
            {
                Placement.Sized(Width, Height),
                new Group(),
                new WinGameRewardView
                {
                    Icon = icon, Amount = amount.Label, Counter = counter, Boost = boost.Label, Increase = increase, IncreaseText = added.Label,
                    DoubleButton = button.Button, ButtonMultiplier = button.Label,
                },
            },
            Children = { new("Icon") { Components = { Placement.At(0, 0.5f, 6, 0, 136, 136), icon } }, amount, boost, badge, button },
        };
    }

    /// <param name="multiply">Shows a video and grants the additional amount; returns whether it did.</param>
    public void Initialize(RewardOffer offer, Func<ItemsToMultiply, Task<bool>> multiply)
    {
        (Offer, this.multiply) = (offer, multiply);
        Icon.Picture = IconTable.Find(offer.Reward.ItemId);
        Boost.Text = offer.Boost > 1 ? Format(offer.Boost) : "";
        DoubleButton.Object.Active = offer.Multiplier > 1;
        ButtonMultiplier.Text = Format(offer.Multiplier);
        SetDisplayedAmount(offer.Reward.Amount);
    }

    /// <summary>Reduces the row's height, for a list with many rewards.</summary>
    public void MakeLow()
    {
        foreach (var part in new[] { Object, Icon.Object, DoubleButton.Object })
        {
            var place = part.Require<Placement>();
            place.SizeDelta = place.SizeDelta with { Y = place.SizeDelta.Y * LowHeight / Height };
        }
    }

    /// <summary>Such as "x2" or "x1.5".</summary>
    public static string Format(float multiplier) => $"x{Numbers.Write(multiplier)}";

    /// <summary>Shows an amount without animation.</summary>
    public void SetDisplayedAmount(int amount) => Counter.SetValue(amount, animate: false);

    /// <summary>Counts from the displayed amount to another one.</summary>
    public void CountTo(int amount, float seconds, Ease? ease = null)
    {
        (Counter.Duration, Counter.Ease) = (seconds, ease ?? Ease.OutQuad);
        Counter.SetValue(amount, animate: true);
    }

    /// <summary>Counts to an amount, with a punch.</summary>
    public void AnimateDisplayedAmount(int amount, float seconds)
    {
        tweens.Kill(Amount.Transform, complete: true);
        CountTo(amount, seconds);
        Amount.Transform.PunchScale(new(0.2f), 0.25f).While(this);
    }

    /// <summary>Shows the amount without a part of it, then counts that part up.</summary>
    public void ShowIncrease(int increase)
    {
        var amount = Offer!.Reward.Amount;
        SetDisplayedAmount(Math.Max(0, amount - increase));
        IncreaseText.Text = $"+{increase}";
        haptics.PlayAction(HapticsAction.CurrencyIncrease);
        haptics.PlayAction(HapticsAction.UIHardTick);
        new Sequence().For(this)
            .Wait(IncreaseDelay)
            .Call(() => CountTo(amount, IncreaseSeconds))
            .Append(Increase.FadeTo(1, 0.6f).With(Ease.Linear))
            .Wait(0.2f)
            .Append(Increase.FadeTo(0, 0.5f).With(Ease.Linear));
    }

    protected override void OnCreate() => DoubleButton.OnPointerClick += ClickDouble;

    /// <summary>Handles a click on the button. Videos need a connection.</summary>
    public void ClickDouble()
    {
        if (!DoubleButton.IsInteractable) return;
        if (internet.TryShowPopup()) haptics.PlayDeny();
        else TryDoubleReward().Forget();
    }

    private async Task TryDoubleReward()
    {
        var isDone = false;
        DoubleButton.IsInteractable = false;
        Locked.Raise(true, this);
        var multiplier = MultiplierProvider?.Invoke() ?? Offer!.Multiplier;
        try { isDone = await multiply!(new(Offer!, multiplier)); }
        finally
        {
            if (!isDone && !IsDestroyed)
            {
                DoubleButton.IsInteractable = true;
                Locked.Raise(false, this);
            }
        }
        if (!isDone || IsDestroyed) return;
        sounds.Play("reward_double");
        DoubleButton.Object.Active = false;
        RewardDoubled.Raise(this);
        var amount = Offer!.Reward.Amount;
        amount += RewardDoubling.CalculateExtra(amount, multiplier);
        if (MultiplierProvider is not null) await Catch(amount);
        else
        {
            haptics.PlayAction(HapticsAction.CurrencyIncrease);
            CountTo(amount, DoubleSeconds);
        }
    }

    /// <summary>Waits for the chosen multiplier, which flies into the amount, and then counts.</summary>
    private async Task Catch(int amount)
    {
        await Wait.Seconds(WinRvMultiplierBarView.FlySeconds, cancel: WhileAlive);
        var text = Amount.Transform;
        tweens.Kill(text, complete: true);
        text.ScaleTo(CaughtScale, 0.2f).With(Ease.OutBack);
        haptics.PlayAction(HapticsAction.CurrencyIncrease);
        CountTo(amount, CaughtSeconds, Ease.OutCubic);
        await Wait.Seconds(CaughtSeconds, cancel: WhileAlive);
        text.ScaleTo(1, 0.25f).With(Ease.OutBack);
        text.PunchRotation(new(0, 0, 8), 0.35f);
    }
}
