using Farshot.Engine;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Results;

/// <summary>Multiplies a reward that the player has already got, for a video that he watches.</summary>
public sealed class RewardDoubling(IAdvertisementsManager advertisements, IRewardsManager rewards)
{
    /// <summary>What comes on top when an amount is multiplied. The amount itself has been paid.</summary>
    public static int CalculateExtra(int amount, float totalMultiplier) =>
        (int)Math.Clamp(MathF.Round((totalMultiplier - 1) * amount), 0, int.MaxValue - (double)amount);

    /// <summary>True when the player has got the extra amount: the video was watched, and nothing failed.</summary>
    public async Task<bool> TryMultiply(ItemReward reward, float totalMultiplier, string placement)
    {
        try
        {
            if (!await advertisements.ShowRewarded(placement)) return false;
            var extra = CalculateExtra(reward.Amount, totalMultiplier);
            if (extra == 0 || rewards.TryReceive(reward with { Amount = extra }, new(placement, SubPlacements.DoubleButton))) return true;
            Log.Error($"Nothing was given for a watched video: {reward}");
        }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Error($"A video for {reward} failed", error); }
        return false;
    }
}
