using Farshot.Engine;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// The pause between the last hit and the result screen: feats are celebrated, and the fallen fighter is shown. Count and pay the
/// match before it, since the player may leave.
/// </summary>
public sealed class MatchAftermath(ActionFeatsController feats, GameplayViewController hud)
{
    private const double DefaultDelay = 2;
    private const double DelayWithRewards = 1;

    public async Task Watch(CancellationToken cancel)
    {
        var hasRewards = feats is { IsEnabled: true, RewardsInProgress: true };
        await Wait.While(() => feats.RewardsInProgress, cancel);
        await Wait.Seconds(hasRewards ? DelayWithRewards : DefaultDelay, cancel: cancel);
        try { hud.Hide(); }
        catch (Exception error) { Log.Error("The match HUD could not be hidden", error); } // the result is shown anyway
    }
}
