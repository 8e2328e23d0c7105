using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Header;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>Popup that claims a milestone reward, either plain or multiplied by a video.</summary>
public sealed class MilestoneClaimScreen : AbstractScreen
{
    [Inject] private readonly LeagueRewardsManager rewards = null!;
    [Inject] private readonly IAdvertisementsManager advertisements = null!;
    [Inject] private readonly HeaderBar header = null!;
    [Inject] private readonly SoundManager sounds = null!;

    private int milestone;
    private Action? taken;

    public required MilestoneClaimView View { get; set; }

    /// <param name="taken">Called when the reward was paid.</param>
    public async Task Show(int milestone, Action taken)
    {
        (this.milestone, this.taken) = (milestone, taken);
        SetButtonsActive(true);
        advertisements.HandleRvSourceShown(Constants.AdPlacements.LeagueMilestoneReward);
        View.Show(await rewards.GetPicture(milestone), rewards.GetReward(milestone).Amount, rewards.GetReward(milestone, isRv: true).Amount);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        View.TakeButton.OnPointerClick += () => Take(isRv: false).Forget();
        View.VideoButton.OnPointerClick += () => Take(isRv: true).Forget();
        View.CloseButton.OnPointerClick += Close;
    }

    /// <summary>Claims the reward. If the video is cancelled or nothing can be paid, the player can choose again.</summary>
    private async Task Take(bool isRv)
    {
        SetButtonsActive(false);
        var isTaken = false;
        try
        {
            isTaken = (!isRv || await advertisements.ShowRewarded(Constants.AdPlacements.LeagueMilestoneReward)) && rewards.TryClaim(milestone, isRv);
        }
        finally
        {
            if (!isTaken) SetButtonsActive(true);
        }
        if (!isTaken) return;
        sounds.Play(SoundConstants.General.ClaimReward);
        var icon = (isRv ? View.More : View.Plain).Icon.Transform.WorldPosition;
        if (CurrencyHelper.TryGetCurrency(rewards.GetReward(milestone), out var currency)) await header.Receive(currency, icon);
        Close();
        taken.Raise(this);
    }

    private void SetButtonsActive(bool isActive) =>
        View.TakeButton.IsInteractable = View.VideoButton.IsInteractable = View.CloseButton.IsInteractable = isActive;
}
