using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;

namespace Farshot.Gallery;

/// <summary>Two fighters in an arena without a match: the caller controls the turns.</summary>
internal static class StagedDuel
{
    private static readonly Vector2 Finger = new(540, 1300); // pixels of a screen of 1080 x 1920

    /// <param name="camera">Builds the camera.</param>
    /// <returns>The fighters, as soon as both have their weapons in hand.</returns>
    public static async Task<(Player Player, Enemy Enemy)> Open(HeadlessGame game, string arena, string playerWeapon, string enemyWeapon, float health,
        Func<Player, Enemy, SceneObject> camera)
    {
        var services = game.Host.Services;
        var scene = await services.Get<ArenaLoader>().Build(arena);
        var place = scene.Require<Arena>();
        var fighters = services.Get<FighterTemplates>();
        var (player, enemy) = (await fighters.BuildPlayer(), await fighters.BuildEnemy());
        Put(player, place.PlayerStart, playerWeapon, "RegularUniformUncommon");
        Put(enemy, place.EnemyStart, enemyWeapon, "SportsUniformRare");
        enemy.Object.Get<CharacterRenderingComponents>()!.Body = "mara";
        foreach (var part in new[] { player.Object, enemy.Object, camera(player, enemy), ImpactTemplates.BuildSpawner() }) scene.Children.Add(part);
        game.World.Open(scene);
        player.PlayerController!.SetTarget(enemy);
        enemy.EnemyController!.SetTarget(player);
        enemy.EnemyController.SetPlayerData(player.PlayerController, player.RagdollController);
        enemy.EnemyController.SetDifficulty(100, 0);
        services.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        await Wait.Until(() => player.PlayerController.Weapon is { IsReady: true } && enemy.EnemyController.Weapon is { IsReady: true });
        foreach (var fighter in new Character[] { player, enemy }) fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(health);
        return (player, enemy);
    }

    public static void Put(Character fighter, ArenaData.Stand stand, string weapon, string uniform)
    {
        fighter.GetAttribute<EquipmentsTag, WeaponAttribute>()!.SetValue(weapon);
        fighter.GetAttribute<EquipmentsTag, ArmorAttribute>()!.SetValue(uniform);
        fighter.Object.Transform.Position = stand.At;
        fighter.Object.Transform.Rotation = Turn.ByAngles(0, stand.Yaw);
    }

    /// <summary>Gives a fighter the turn until the shot.</summary>
    public static async Task<Projectile> TakeTurn(Character fighter)
    {
        Projectile? shot = null;
        var weapon = fighter.GetAttribute<DynamicsTag, WeaponObjectAttribute>()!.Value!;
        weapon.OnShotStarted += Hear;
        fighter.AddAttribute<EffectsTag, TurnEffectAttribute>();
        await Wait.Until(() => shot is not null);
        fighter.RemoveAttribute<EffectsTag, TurnEffectAttribute>();
        weapon.OnShotStarted -= Hear;
        return shot!;

        void Hear(Projectile projectile) => shot = projectile;
    }

    /// <summary>Holds, drags with corrections like a human player, and releases.</summary>
    public static async Task Aim(HeadlessGame game, PlayerController player)
    {
        await Wait.Until(() => player.IsCanControl);
        await Wait.Seconds(0.3);
        var (from, pointers) = (Finger, game.Host.Pointers);
        pointers.Press(0, from);
        await Wait.Seconds(0.4);
        var wanted = player.CalculateAimAngleToCentre();
        var way = (PlayerController.MaxAngle + PlayerController.MinAngle) / 2 - wanted; // degrees up from the middle
        var pixels = way / (PlayerController.MaxAngle - PlayerController.MinAngle) * game.Host.Canvas.Size.Y * game.Host.Canvas.Scale;
        foreach (var part in new[] { 0.4f, 0.9f, 1.25f, 1.1f, 0.95f, 1 })
        {
            pointers.Press(0, from - new Vector2(0, pixels * part));
            await Wait.Seconds(0.18);
        }
        pointers.Release(0, from - new Vector2(0, pixels));
    }
}
