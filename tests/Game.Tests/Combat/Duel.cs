using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Levels;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Match;

namespace Farshot.Game.Tests.Combat;

/// <summary>The player and an opponent on a lawn, 32 m apart, both with their weapons in hand. Whose turn it is says the test.</summary>
internal sealed class Duel : IDisposable
{
    public Duel(string weapon = "TraditionalEnglishBowUncommon", int seed = 1, TemporaryLevelInfo? match = null, params (string Name, string Text)[] settings)
    {
        Folder = Directory.CreateTempSubdirectory("duel").FullName;
        foreach (var (name, text) in settings) File.WriteAllText(Path.Combine(Folder, $"{name}.json"), text);
        Game = new(seed) { Delta = 0.04 };
        Game.Host.Install(GameScope.Install, services =>
        {
            services.Add(new SettingsFolders(Folder));
            services.Add(new SettledMatch(match ?? new()));
        });
        Scene = Game.Open(new("Duel"));
        Game.Play(async () =>
        {
            var fighters = Game.Host.Services.Get<FighterTemplates>();
            Player = await fighters.BuildPlayer();
            Enemy = await fighters.BuildEnemy();
            Place(Player, Vector3.Zero, 0, weapon);
            Place(Enemy, new(0, 0, 32), 180, weapon);
            SceneObject lawn = new("Lawn") { Layer = Game.Host.Layers[LayerNames.Ground], Components = { new BoxShape { Size = new(100, 1, 200), Surface = "grass" } } };
            lawn.Transform.Position = new(0, -0.5f, 20);
            Scene.Children.Add(lawn);
            PlayerController.SetTarget(Enemy);
            EnemyController.SetTarget(Player);
            EnemyController.SetPlayerData(PlayerController, Player.RagdollController);
            await Wait.Until(() => PlayerController.Weapon is { IsReady: true } && EnemyController.Weapon is { IsReady: true });
        });
        SetHealth(1000);
    }

    public HeadlessGame Game { get; }
    public SceneObject Scene { get; }
    public Player Player { get; private set; } = null!;
    public Enemy Enemy { get; private set; } = null!;
    public PlayerController PlayerController => Player.PlayerController!;
    public EnemyController EnemyController => Enemy.EnemyController!;

    private string Folder { get; }

    public void SetHealth(float health)
    {
        foreach (Character fighter in new Character[] { Player, Enemy })
            Game.Loop.Enter(() => fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(health));
    }

    /// <summary>As a match does it: the marker comes, and goes when the projectile leaves or the fighter gives up the turn.</summary>
    public async Task<bool> PlayTurn(Character fighter, double atMost = 30)
    {
        var weapon = fighter.GetAttribute<DynamicsTag, WeaponObjectAttribute>()!.Value!;
        var (hasShot, hasEnded) = (false, false);
        weapon.OnShotStarted += Hear;
        weapon.RemoveAttribute<EffectsTag, HideMeshAttribute>();
        fighter.AddAttribute<EffectsTag, TurnEffectAttribute>();
        using CancellationTokenSource done = new();
        await Wait.AtMost(atMost, Wait.Until(() => hasShot || (hasEnded = fighter.ContainAttribute<EffectsTag, ExtraTurnEndEffectAttribute>()), done.Token), Clock.Scaled);
        done.Cancel();
        weapon.OnShotStarted -= Hear;
        fighter.RemoveAttribute<EffectsTag, TurnEffectAttribute>();
        return hasShot || hasEnded;

        void Hear(Projectile projectile) => hasShot = true;
    }

    /// <summary>A whole turn of the opponent, until his projectile has landed. What it did is to be read at once.</summary>
    public async Task<(bool IsMeant, Landing Shot)> LetEnemyShoot()
    {
        var isMeant = false;
        Landing? landing = null;
        EnemyController.OnShotDecided += Decide;
        EnemyController.Weapon!.OnShotEnded += Land;
        await PlayTurn(Enemy);
        await Wait.Until(() => landing is not null);
        EnemyController.OnShotDecided -= Decide;
        EnemyController.Weapon!.OnShotEnded -= Land;
        return (isMeant, landing!);

        void Decide(bool isHit) => isMeant = isHit;
        void Land(Projectile projectile) => landing = new(projectile.IsHitDamageable, projectile.LastImpactPoint);
    }

    public void Dispose()
    {
        Game.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    private void Place(Character fighter, Vector3 at, float yaw, string weapon)
    {
        fighter.GetAttribute<EquipmentsTag, WeaponAttribute>()!.SetValue(weapon);
        fighter.GetAttribute<EquipmentsTag, ArmorAttribute>()!.SetValue("RegularUniformUncommon");
        fighter.Object.Transform.Position = at;
        fighter.Object.Transform.Rotation = Turn.ByAngles(0, yaw);
        Scene.Children.Add(fighter.Object);
    }

    internal sealed record Landing(bool IsHitDamageable, Vector3 LastImpactPoint);

    private sealed class SettledMatch(TemporaryLevelInfo match) : ITournamentsManager
    {
        public TemporaryLevelInfo? TemporaryLevelInfo => match;
        public void PrepareFirstLoadLevelInfo() { }
        public LevelData? GetSelectedLevelData() => null;
    }
}
