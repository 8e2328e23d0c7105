using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Ladder;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Arms the player with his own weapon of the kind that the match is fought with.</summary>
public sealed class SetPlayerEquipmentBehaviour(Player player) : InstantBehaviour
{
    [Inject] private readonly TournamentsManager ladder = null!;
    [Inject] private readonly EquipmentProvider equipment = null!;

    /// <summary>Modes that choose the weapon themselves say so here: the match is then settled anew for it.</summary>
    public Func<EquipmentSlotType>? WeaponType { get; init; }

    protected override void Execute()
    {
        if (WeaponType is not null) ladder.ComputeTemporaryLevelInfo(WeaponType());
        player.SetEquipment(equipment, ladder.TemporaryLevelInfo!.WeaponType);
    }
}
