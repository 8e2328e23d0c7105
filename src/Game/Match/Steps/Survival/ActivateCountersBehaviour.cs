namespace Farshot.Game.Match.Steps.Survival;

/// <summary>From now on it is counted what fighters suffer.</summary>
public sealed class ActivateCountersBehaviour(params DamageCounterHandler[] counters) : InstantBehaviour
{
    protected override void Execute()
    {
        foreach (var counter in counters) counter.Activate();
    }
}
