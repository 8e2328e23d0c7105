/*
 * Sets both fighters up with fixed values where other matches use the ladder's. The opponent gets
 * his looks, equipment, health and aim first, then the player his bow, and the introduction begins
 * last, with both ready.
 */
using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Arms both for the first lesson. The opponent takes his time, misses, and falls at the first touch.</summary>
public sealed class PrepareTutorialBehaviour(Player player, Enemy enemy) : InstantBehaviour
{
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly EquipmentProvider equipment = null!;
    [Inject] private readonly IDamageService damages = null!;
    [Inject] private readonly EnemyDatabase people = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly ITutorialIntroduction introduction = null!;

    protected override void Execute()
    {
        // The first person with a face becomes the trainer; if there is none, body and name stay
        // as they are.
        if (people.WithFace is [var trainer, ..])
        {
            enemy.Components.RenderingComponents?.SetBody(trainer.Body);
            games.SetEnemyName(trainer.Name);
        }
        enemy.AddAttribute<EffectsTag, TutorialEffectAttribute>(); // his equipment is for show
        enemy.SetEquipment(new("WoodenBowUncommon"), new("RegularUniformUncommon"), new("RelaxCargoGlassesUncommon"));
        var health = enemy.GetAttribute<CharacteristicsTag, HealthAttribute>()!;
        // Health equals the damage of the player's equipped bow: a bow that deals 40 gives 40
        // health. The maximum is set first because the value is filled up from it.
        health.SetMaxValue(damages.GetPlayerDamage(inventory.GetEquippedItemIdByType(EquipmentSlotType.Bow)));
        health.SetValue(health.MaxValue);
        // Hit chance and miss multiplier, the two values a ladder match settles.
        enemy.EnemyController!.SetDifficulty(0, 0);
        player.SetEquipment(equipment, EquipmentSlotType.Bow);
        introduction.Begin(player, enemy);
    }
}
