using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Match.Steps;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Both have more health than on the ladder: a round is decided by more than one lucky shot.</summary>
public sealed class RankedRecalculateCharacteristicsBehaviour(params Character[] fighters) : InstantBehaviour
{
    private const float HealthMultiplier = 1.5f;

    protected override void Execute()
    {
        foreach (var fighter in fighters)
        {
            if (fighter.GetAttribute<CharacteristicsTag, HealthAttribute>() is not { } health) continue;
            health.SetMaxValue(health.Value * HealthMultiplier);
            health.SetValue(health.MaxValue);
        }
    }
}
