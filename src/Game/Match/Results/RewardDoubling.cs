using Farshot.Engine;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Results;

/// <summary>Multiplies a reward that was already granted, for a rewarded video.</summary>
public sealed class RewardDoubling(IAdvertisementsManager advertisements, IRewardsManager rewards)
{
    /// <summary>The additional amount when a reward is multiplied. The original amount was already granted.</summary>
    public static int CalculateExtra(int amount, float totalMultiplier) =>
        (int)Math.Clamp(MathF.Round((totalMultiplier - 1) * amount), 0, int.MaxValue - (double)amount);

    /// <summary>Returns true when the video was watched and the additional amount granted.</summary>
    /// <param name="placement">Of the video.</param>
    /// <param name="source">Where the additional amount is reported, if not under the video's placement.</param>
    public async Task<bool> TryMultiply(ItemReward reward, float totalMultiplier, string placement, string? source = null)
    {
        try
        {
            if (!await advertisements.ShowRewarded(placement)) return false;
            var extra = CalculateExtra(reward.Amount, totalMultiplier);
            if (extra == 0 || rewards.TryReceive(reward with { Amount = extra }, new(source ?? placement, SubPlacements.DoubleButton))) return true;
            Log.Error($"Nothing was given for a watched video: {reward}");
        }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Error($"A video for {reward} failed", error); }
        return false;
    }
}
