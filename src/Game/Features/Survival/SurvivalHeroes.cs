using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Features.Survival;

/// <summary>Lets the player stand on the pillars of the event's place, with two of those who are ahead in its table.</summary>
public sealed class SurvivalHeroes : Component
{
    [Inject] private readonly SurvivalScoreManager scores = null!;
    [Inject] private readonly ItemsCombatHelper equipment = null!;
    [Inject] private readonly IPersonsProvider persons = null!;
    [Inject] private readonly PersonClothes clothes = null!;

    protected override void OnEnable()
    {
        var people = persons.GetPersonsHolder(PersonsUsagePlace.Survival);
        var ids = scores.GetCurrentMemberScores().Where(static member => !member.IsPlayer).Take(2).Select(static member => member.PersonId ?? 0);
        PersonInfo[] rivals = [.. ids.Select(people.GetPerson)];
        Object.Require<SurvivalLobbyScreen>().Scenery.Show(
            ("robin", "bow_idle", equipment.GetPlayerBattleItems(EquipmentSlotType.Bow)),
            (rivals[0].Body, "spear_idle", clothes.Of(rivals[0], "SpartanSpearUncommon")),
            (rivals[1].Body, "axe_idle", clothes.Of(rivals[1], "LifeguardAxe"))).Forget();
    }
}
