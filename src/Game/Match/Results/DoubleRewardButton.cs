/*
 * Multiplies a reward after a video, either as a button placed by its owner through Build or on a
 * reward card through AddTo. AddTo ties the card's amount to a counting text, and the
 * RewardDoubled callback lets it run to the new total. OnCreate decides about visibility, and
 * Double handles the click: connection check, locked button, RewardDoubling, then sound, hiding
 * and callback.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Connection;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Results;

/// <summary>Button that multiplies a reward for a rewarded video. It disappears after use, and is not shown for rewards that cannot be multiplied.</summary>
public sealed class DoubleRewardButton : Component
{
    private const float Width = 168;
    private const float Height = 90;
    private const float FullCardWidth = 300; // the button is scaled down on narrower cards

    [Inject] private readonly RewardDoubling doubling = null!;
    [Inject] private readonly IAdvertisementsManager advertisements = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly InternetCheckerPopup internet = null!;
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly SoundManager sounds = null!;

    public required RewardOffer Offer { get; set; }

    /// <summary>Called with the new amount.</summary>
    public required Action<int> RewardDoubled { get; set; }

    /// <summary>Where the additional amount is reported; the video's placement without one.</summary>
    public string? Source { get; set; }

    private string Video => Constants.AdPlacements.DoubleOf(Offer.Reward.ItemId);

    public static SceneObject Build(RewardOffer offer, Action<int> doubled, string? source = null)
    {
        var button = Buttons.IconText(SignIcons.Video, WinGameRewardView.Format(offer.Multiplier), Tone.Violet, Width, Height, TextStyles.Button with { Size = 42 });
        button.Name = "Double";
        // The offer and callback are set before the component is added, since OnCreate reads the
        // offer.
        button.Add(new DoubleRewardButton { Offer = offer, RewardDoubled = doubled, Source = source });
        return button;
    }

    /// <summary>Adds the button to the card of a currency, which then counts up to the multiplied amount. Does nothing for other cards.</summary>
    public static void AddTo(RewardCard card, RewardLook reward, string? source = null)
    {
        // Leaves before anything is added, so other cards keep their plain amount text.
        if (!reward.IsCurrency || reward.ItemId.Length == 0) return;
        SimpleTextAnim count = new() { Text = card.Amount };
        card.Add(count);
        // Sets the starting amount at once; the later animated call then counts up from it rather
        // than from nothing.
        count.SetValue(reward.Amount, animate: false);
        // The card's button can still stay hidden: OnCreate also rejects currencies marked with
        // CannotDoubleAttribute.
        var button = Build(new(new(reward.ItemId, reward.Amount), Multiplier: 2), amount => count.SetValue(amount, animate: true), source);
        button.Add(new Group());
        card.Children.Add(new("Doubling")
        {
            Components = { Placement.Around(0.5f, 1, 0, 0, Width, Height) },
            Transform = { Scale = new(Math.Min(1, card.Require<Placement>().SizeDelta.X / FullCardWidth)) },
            Children = { button },
        });
        button.PopIn();
    }

    protected override void OnCreate()
    {
        // The pattern also fails for an id that ItemsManager does not know, so such a reward gets
        // no visible button.
        Object.Active = Offer.Multiplier > 1 && items.GetItem(Offer.Reward.ItemId) is { IsCurrency: true } item
            && !item.ContainAttribute<StaticsTag, CannotDoubleAttribute>();
        if (Object.Active) advertisements.HandleRvSourceShown(Video);
        Object.Require<Button>().OnPointerClick += () => Double().Forget();
    }

    private async Task Double()
    {
        // A shown popup ends the click before the button is locked, so it can be pressed again
        // once the connection is back.
        if (internet.TryShowPopup())
        {
            haptics.PlayDeny();
            return;
        }
        var button = Object.Require<Button>();
        button.IsInteractable = false;
        var isDone = await doubling.TryMultiply(Offer.Reward, Offer.Multiplier, Video, Source);
        // Waiting can outlast the card. The callback would then animate a text that may be gone,
        // so the method stops here.
        if (IsDestroyed) return;
        button.IsInteractable = true;
        if (!isDone) return;
        sounds.Play("reward_double");
        Object.Active = false;
        // The offer keeps its first amount, so the total is that amount plus the extra calculated
        // from the same two values that were passed to TryMultiply.
        RewardDoubled(Offer.Reward.Amount + RewardDoubling.CalculateExtra(Offer.Reward.Amount, Offer.Multiplier));
    }
}
