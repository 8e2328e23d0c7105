/*
 * Offers a video that multiplies one reward and reports the new total to its owner. Build attaches
 * the component to a finished button; OnCreate then decides whether it is visible and connects the
 * click. A click runs Double, which checks the connection, leaves video and payment to
 * RewardDoubling, and calls Doubled only after success.
 */
using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Results;

/// <summary>Makes more of something that was just won, for a video. It goes when it has, and is not there for what cannot be doubled.</summary>
public sealed class DoubleButton : Component
{
    private const float Width = 168;
    private const float Height = 90;

    [Inject] private readonly RewardDoubling doubling = null!;
    [Inject] private readonly IAdvertisementsManager advertisements = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly InternetCheckerPopup internet = null!;
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly SoundManager sounds = null!;

    public required RewardOffer Offer { get; set; }

    /// <summary>Is told how much there is now.</summary>
    public required Action<int> Doubled { get; set; }

    private string Video => $"Double {Offer.Reward.ItemId}";

    public static SceneObject Build(RewardOffer offer, Action<int> doubled)
    {
        var button = Buttons.IconText(SignIcons.Video, RewardRow.Format(offer.Multiplier), Tone.Violet, Width, Height, TextStyles.Button with { Size = 42 });
        button.Name = "Double";
        button.Add(new DoubleButton { Offer = offer, Doubled = doubled });
        return button;
    }

    protected override void OnCreate()
    {
        // A multiplier of 1, as an offer without a boost has, an unknown item or one that is no
        // currency hides the button.
        Object.Active = Offer.Multiplier > 1 && items.GetItem(Offer.Reward.ItemId) is { IsCurrency: true } item
            && !item.ContainAttribute<StaticsTag, CannotDoubleAttribute>();
        // Only a visible button counts as a shown video offer.
        if (Object.Active) advertisements.HandleRvSourceShown(Video);
        Object.Require<Button>().OnPointerClick += () => Double().Forget();
    }

    private async Task Double()
    {
        if (internet.TryShowPopup())
        {
            haptics.PlayDeny();
            return;
        }
        var button = Object.Require<Button>();
        // Locked while waiting, so that a second click cannot start another multiplication of the
        // same reward.
        button.IsInteractable = false;
        var isDone = await doubling.TryMultiply(Offer.Reward, Offer.Multiplier, Video);
        // The screen may have been closed during the wait; then the button must not be touched and
        // the owner is not told.
        if (IsDestroyed) return;
        // Unlocked before the result is checked, so that the player can try again after an
        // unsuccessful video.
        button.IsInteractable = true;
        if (!isDone) return;
        sounds.Play("reward_double");
        Object.Active = false;
        Doubled(Offer.Reward.Amount + RewardDoubling.CalculateExtra(Offer.Reward.Amount, Offer.Multiplier));
    }
}
