using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Match.Steps.Turns;

/// <summary>The last step of a round: there is another one as long as nobody is dead.</summary>
public sealed class CheckCharactersDeathBehaviour(params Character[] fighters) : IGameplayBehaviour
{
    public Task<bool> Execute(CancellationToken cancel) => Task.FromResult(!fighters.Any(static fighter => fighter.IsDead));
}
