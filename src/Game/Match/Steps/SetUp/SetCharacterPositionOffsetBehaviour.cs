using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Moves a fighter aside by as much as his weapon is held beside his body.</summary>
public sealed class SetCharacterPositionOffsetBehaviour(Character fighter) : InstantBehaviour
{
    [Inject] private readonly ITournamentsManager ladder = null!;

    protected override void Execute() => fighter.SetPositionOffset(ladder.TemporaryLevelInfo!.WeaponType);
}
