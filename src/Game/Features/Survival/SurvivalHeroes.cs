using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Features.Survival;

/// <summary>Fills the pillars of a page with the player's fighter and the two best rivals of the leaderboard.</summary>
public sealed class SurvivalHeroes : Component
{
    [Inject] private readonly SurvivalScoreManager scores = null!;
    [Inject] private readonly ItemsCombatHelper equipment = null!;
    [Inject] private readonly IPersonsProvider persons = null!;
    [Inject] private readonly PersonClothes clothes = null!;

    protected override void OnEnable()
    {
        var people = persons.GetPersonsHolder(PersonsUsagePlace.Survival);
        PersonInfo[] rivals = [.. scores.GetCurrentMemberScores().Where(static member => !member.IsPlayer).Take(2)
            .Select((member, index) => member.PersonId is { } id ? people.GetPerson(id) : people.AllPersons[index])]; // before the rivals have been created
        Object.GetInTree<PillarScenery>()!.Show(
            ("robin", "bow_idle", equipment.GetPlayerBattleItems(EquipmentSlotType.Bow)),
            (rivals[0].Body, "spear_idle", clothes.Of(rivals[0], "SpartanSpearUncommon")),
            (rivals[1].Body, "axe_idle", clothes.Of(rivals[1], "LifeguardAxe"))).Forget();
    }
}
