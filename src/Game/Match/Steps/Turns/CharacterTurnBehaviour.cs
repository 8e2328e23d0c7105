using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps.Turns;

/// <summary>A fighter's turn, until he has shot. False when he is out, or died in it.</summary>
public sealed class CharacterTurnBehaviour(Character fighter) : IGameplayBehaviour
{
    [Inject] private readonly ActionFeatsController feats = null!;

    /// <summary>Over whom it is shown, during the turn, that he is the one to shoot at.</summary>
    public Character? Marked { get; init; }

    public async Task<bool> Execute(CancellationToken cancel)
    {
        if (!await new MatchCharacterTurnHandler(fighter) { Marked = Marked }.Execute(cancel)) return false;
        if (feats.RewardsInProgress) await Wait.While(() => feats.RewardsInProgress, cancel);
        return !fighter.IsDead;
    }
}
