using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Cameras;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>End of a won round for the bots' duels beside the player's: the camera visits them, then they are decided.</summary>
public sealed class OtherDuelsEnd(MatchGameplayDependencies match, BaseRankedManager tourney)
{
    [Inject] private readonly DataManager registry = null!;

    private IEnumerable<BotPair> Fought => match.Duel.Others.Where(static pair => !pair.BotA.ContainAttribute<EffectsTag, DisabledEffectAttribute>());

    /// <summary>Moves the camera past the other fighters if any duel is still fought.</summary>
    public async Task ShowWithCamera()
    {
        if (Fought.Any(static pair => !pair.BotA.IsDead && !pair.BotB.IsDead))
            await registry.GetData<RankedCamerasController>(RankedCamerasController.Id)!.SetInspectSequenceActive();
        match.WhilePlayed.ThrowIfCancellationRequested();
    }

    /// <summary>Decides the duels that are still running; the losers fall visibly.</summary>
    public void Settle()
    {
        tourney.SettleOtherDuels();
        foreach (var fighter in Fought.SelectMany(static pair => new[] { pair.BotA, pair.BotB }))
        {
            if (!fighter.IsDead && fighter.GetAttribute<DynamicsTag, RankedMemberAttribute>()?.Value is { } member && tourney.Bracket!.IsOut(member))
                fighter.AddAttribute<EffectsTag, DeathEffectAttribute>();
        }
    }
}
