using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Arms the player with his own weapon of the kind that the match is fought with.</summary>
public sealed class SetPlayerEquipmentBehaviour(Player player) : InstantBehaviour
{
    [Inject] private readonly ITournamentsManager ladder = null!;
    [Inject] private readonly EquipmentProvider equipment = null!;

    protected override void Execute() => player.SetEquipment(equipment, ladder.TemporaryLevelInfo!.WeaponType);
}
