using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Core.LevelState;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Writes down what kind of match it is, for its result and its report.</summary>
public sealed class LevelStateGatherBehaviour(LevelType type) : InstantBehaviour
{
    [Inject] private readonly LevelStateManager state = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;

    protected override void Execute()
    {
        state.LevelState!.LevelType = type;
        state.PlayerLevelState!.WeaponTypeAttribute = ladder.TemporaryLevelInfo!.WeaponTypeAttribute;
    }
}
