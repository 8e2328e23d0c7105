using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>The milestone rewards above and below the progress bar of the player's league. Claimable ones shake.</summary>
public sealed class LeagueRewardsBlock : Component
{
    private const int SecondsBetweenWaves = 4;

    [Inject] private readonly LeagueRewardsManager rewards = null!;
    [Inject] private readonly UiManager screens = null!;
    [Inject] private readonly LeagueReports reports = null!;

    private readonly List<RewardBubble> milestones = [];

    /// <summary>Covers the whole bar.</summary>
    public static SceneObject Build() => new("Rewards") { Components = { Placement.Fill(), new LeagueRewardsBlock() } };

    /// <summary>Rebuilds the milestones of the league, except the last one, which is the promotion.</summary>
    public void Refresh()
    {
        Object.Clear();
        milestones.Clear();
        for (var i = 0; i < rewards.LeagueMilestonesAmount - 1; i++)
        {
            var milestone = i;
            var bubble = RewardBubble.Build(rewards.ShareOf(milestone), "Rewards.Claim", isBelow: milestone % 2 == 1);
            Object.Children.Add(bubble);
            milestones.Add(bubble.Require<RewardBubble>());
            milestones[^1].Button.OnPointerClick += () => Open(milestone);
            Show(milestones[^1], milestone).Forget();
        }
    }

    protected override void OnEnable() => CallForPlayer(WhileRunning).Forget();

    private async Task Show(RewardBubble bubble, int milestone)
    {
        var reward = rewards.GetReward(milestone);
        var state = rewards.CheckRewardClaimable(milestone)
            ? RewardBubble.State.Ready : rewards.IsReached(milestone) ? RewardBubble.State.Taken : RewardBubble.State.Ahead;
        var picture = await rewards.GetPicture(milestone);
        if (!bubble.IsDestroyed) bubble.Show(picture, $"{reward.Amount:N0}", state);
    }

    private void Open(int milestone)
    {
        reports.Send("reward_click", ("MilestoneIndex", $"{milestone}"));
        screens.ShowUiElement<MilestoneClaimScreen>(UILayer.FrontPopup, screen => screen.Show(milestone, Refresh).Forget());
    }

    /// <summary>Shakes the claimable rewards in waves that run along the bar, one reward a second.</summary>
    private async Task CallForPlayer(CancellationToken cancel)
    {
        while (true)
        {
            await Wait.Until(() => milestones.Exists(static milestone => milestone.Button.IsInteractable), cancel);
            for (var i = 0; i < SecondsBetweenWaves; i++)
            {
                if (i < milestones.Count && milestones[i] is { IsDestroyed: false, Button.IsInteractable: true } reward) reward.Object.PlayMotion("bubble_call");
                await Wait.Seconds(1, cancel: cancel);
            }
        }
    }
}
