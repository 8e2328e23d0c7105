using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Takes the turns of an opponent who never shoots: he gets up if he has to, and passes.</summary>
public sealed class TutorialEnemyController : Component, ICharacterController
{
    private const double Patience = 8; // seconds

    [Inject] private readonly FrameTime time = null!;

    private CancellationTokenSource turn = new();

    private CharacterComponents Components => CharacterComponents.GetInstance(this);

    public void StartTurn()
    {
        turn.Cancel();
        turn = CancellationTokenSource.CreateLinkedTokenSource(WhileRunning);
        Pass(turn.Token).Forget();
    }

    public void EndTurn()
    {
        turn.Cancel();
        Components.Character?.RemoveAttribute<EffectsTag, ExtraTurnEndEffectAttribute>();
    }

    public void Die() => Components.EnableColliders(true);

    protected override void OnDisable() => turn.Cancel();

    private async Task Pass(CancellationToken cancel)
    {
        await Wait.FixedStep(cancel);
        var fighter = Components.Character!;
        if (fighter.IsDead) return;
        var end = time.Scaled + Patience;
        await Wait.Until(() => fighter.RagdollController is not { IsDown: true } || time.Scaled > end, cancel);
        fighter.AddAttribute<EffectsTag, ExtraTurnEndEffectAttribute>(); // else the match would wait for a shot
    }
}
