using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>Pays the player if he has won.</summary>
public sealed class TryReceiveRewardBehaviour(Player player) : ReceiveRewardBehaviour
{
    public override Task<bool> Execute(CancellationToken cancel) => player.IsDead ? Task.FromResult(true) : base.Execute(cancel);
}
