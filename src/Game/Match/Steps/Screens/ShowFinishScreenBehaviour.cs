/*
 * Waits until no feat is being rewarded and two seconds more, then swaps the duel's screen for a
 * result, chosen by whether the player is dead. A derived class changes only the defeat, through
 * ShowDefeat.
 */
using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Results;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>Shows the result of a match when the last feats have been celebrated. True for a win.</summary>
public class ShowFinishScreenBehaviour(Player player) : IGameplayBehaviour
{
    private const double DelayBeforeShowUI = 2; // seconds

    [Inject] private readonly ActionFeatsController feats = null!;
    [Inject] private readonly IGameplayViewController hud = null!;
    [Inject] private readonly IMatchWinViewController winScreen = null!;
    [Inject] private readonly IMatchLoseViewController loseScreen = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        // Taken before the waits, so the win screen gets the match this step began with.
        var match = ladder.TemporaryLevelInfo!;
        await Wait.While(() => feats.RewardsInProgress, cancel);
        await Wait.Seconds(DelayBeforeShowUI, cancel: cancel);
        hud.Hide();
        if (player.IsDead) await ShowDefeat();
        else await winScreen.Show(match);
        // The finish list of GameplayController ignores this answer: its later steps run after a
        // defeat too.
        return !player.IsDead;
    }

    protected virtual Task ShowDefeat()
    {
        loseScreen.Owe();
        return loseScreen.Show();
    }
}
