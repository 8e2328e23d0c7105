using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Hud.Cheats;

/// <summary>Cheat buttons over a duel: forced hits, immortality and instant kills.</summary>
public static class GameplayCheatsContainer
{
    /// <summary>The preference that enables the buttons.</summary>
    public const string IsShownKey = "DEBUG_IsShowIngameCheatButtons";

    private const float HpIncrease = 10_000;

    public static SceneObject Build(Character player, Character enemy)
    {
        var playerTarget = ForceShootTarget.Build("Player's shots", shot => (player as Player)?.PlayerController?.ForcedShot = shot);
        var enemyTarget = ForceShootTarget.Build("Enemy's shots", shot => (enemy as Enemy)?.EnemyController?.ForcedShot = shot);
        var immortality = ForceShootTarget.Row(
            Cheat("Immortal player", () => MakeCharacterImmortal(player)), Cheat("Immortal enemy", () => MakeCharacterImmortal(enemy)),
            Cheat("Immortal all", () =>
            {
                MakeCharacterImmortal(player);
                MakeCharacterImmortal(enemy);
            }));
        immortality.Active = false;
        return new("Cheats")
        {
            Components =
            {
                new Placement { AnchorMin = new(0, 0), AnchorMax = new(0, 0), Pivot = new(0, 0), Position = new(16, 16), Fit = Fit.Both },
                new VerticalGroup { Spacing = 6, Alignment = new(0, 0.5f) },
            },
            Children =
            {
                playerTarget,
                enemyTarget,
                ForceShootTarget.Row(
                    Switch("My shots", playerTarget, immortality), Switch("Enemy shots", enemyTarget),
                    Cheat("Kill enemy", () => Kill(enemy, byPlayer: true)), Cheat("Kill player", () => Kill(player, byPlayer: false))),
                immortality,
            },
        };

        static SceneObject Switch(string name, params IReadOnlyList<SceneObject> parts) => ForceShootTarget.CheatButton(name, 170, () =>
        {
            foreach (var part in parts) part.Active = !part.Active;
        });

        static SceneObject Cheat(string name, Action action) => ForceShootTarget.CheatButton(name, 180, action);
    }

    private static void MakeCharacterImmortal(Character character)
    {
        if (character.GetAttribute<CharacteristicsTag, HealthAttribute>() is not { } health)
        {
            Log.Error($"Character {character.Object.Name} has no HealthAttribute");
            return;
        }
        health.SetMaxValue(HpIncrease);
        health.SetValue(HpIncrease);
    }

    /// <summary>Deals exactly the remaining health as damage, so that all the usual events are raised.</summary>
    private static void Kill(Character character, bool byPlayer)
    {
        if (!character.Components.DamageReceivers.TryGetValue(HumanBone.Chest, out var chest)) return;
        chest.ReceiveDamage(new(character.GetHealthData().Current / chest.DamageMultiplier, byPlayer));
    }
}
