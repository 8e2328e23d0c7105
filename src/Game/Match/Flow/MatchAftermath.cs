using Farshot.Engine;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// What lies between the last hit and anything that covers the duel: feats are celebrated, and the player sees who has fallen.
/// Count and pay before it, for a player who does not wait.
/// </summary>
public sealed class MatchAftermath(ActionFeatsController feats, IGameplayViewController hud)
{
    private const double DefaultDelay = 2;
    private const double DelayWithRewards = 1;

    public async Task Watch(CancellationToken cancel)
    {
        var hasRewards = feats is { IsEnabled: true, RewardsInProgress: true };
        await Wait.While(() => feats.RewardsInProgress, cancel);
        await Wait.Seconds(hasRewards ? DelayWithRewards : DefaultDelay, cancel: cancel);
        try { hud.Hide(); }
        catch (Exception error) { Log.Error("The screen over a duel does not go", error); } // the result comes all the same
    }
}
