using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.App.Levels;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.Match.Flow;
using Farshot.Game.Tests.Match;

namespace Farshot.Game.Tests.Combat;

/// <summary>Test fixture: the player and an opponent on a lawn, 32 m apart, both with their weapons in hand. The test controls the turns.</summary>
internal sealed class Duel : IDisposable
{
    public Duel(string weapon = "TraditionalEnglishBowUncommon", int seed = 1, double delta = 0.04, string? arena = null, ArenaSetup? setup = null,
        int gamesWon = 10, bool isFirstMatch = false)
    {
        Game = new(seed) { Delta = delta };
        Game.Host.Install(GameScope.Install, services =>
        {
            services.Add(new SettingsFolders()); // the defaults of the classes
            services.Add<ExperiencedPlayer>();
            services.Add(new SettledMatch(isFirstMatch));
            services.Add(new Career { GlobalGamesPlayed = gamesWon, GlobalGamesWon = gamesWon });
            services.Add(new DiscoveryActionsConfig { IsEnabled = false }); // all feats count as discovered
        });
        Game.Play(async () =>
        {
            Scene = arena is null ? Lawn() : await Game.Get<ArenaLoader>().Build(arena, setup);
            Game.World.Open(Scene);
            var fighters = Game.Get<FighterTemplates>();
            Player = await fighters.BuildPlayer();
            Enemy = await fighters.BuildEnemy();
            MatchTemplate.AddSensors(Player, Enemy);
            var place = Scene.Get<Arena>();
            Place(Player, place?.PlayerSpots[0] ?? Vector3.Zero, 0, weapon);
            Place(Enemy, place?.EnemySpots[0] ?? new(0, 0, 32), 180, weapon);
            PlayerController.SetTarget(Enemy);
            EnemyController.SetTarget(Player);
            EnemyController.SetPlayerData(PlayerController, Player.RagdollController);
            await Wait.Until(() => PlayerController.Weapon is { IsReady: true } && EnemyController.Weapon is { IsReady: true });
        });
        SetHealth(1000);
    }

    public HeadlessGame Game { get; }
    public SceneObject Scene { get; private set; } = null!;
    public Player Player { get; private set; } = null!;
    public Enemy Enemy { get; private set; } = null!;
    public PlayerController PlayerController => Player.PlayerController!;
    public EnemyController EnemyController => Enemy.EnemyController!;

    public void SetHealth(float health)
    {
        foreach (Character fighter in new Character[] { Player, Enemy })
            Game.Loop.Enter(() => fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(health));
    }

    /// <summary>Plays a turn in the same way as a match. Returns false if the fighter died in it, or it did not end in time.</summary>
    public async Task<bool> PlayTurn(Character fighter, double atMost = 30)
    {
        using CancellationTokenSource late = new();
        var turn = new MatchCharacterTurnHandler(fighter).Execute(late.Token);
        if (await Wait.AtMost(atMost, turn, Clock.Scaled)) return await turn;
        turn.Forget();
        late.Cancel();
        return false;
    }

    /// <summary>Starts the player's turn and aims.</summary>
    public Task Draw(Vector2 finger, float up)
    {
        PlayTurn(Player).Forget();
        return Aim(finger, up);
    }

    /// <summary>Presses as soon as the player has control, drags up by some pixels, and waits until the weapon is drawn.</summary>
    public async Task Aim(Vector2 finger, float up)
    {
        await Wait.Until(() => PlayerController.IsCanControl);
        Game.Host.Pointers.Press(0, finger);
        await Wait.Seconds(0.1);
        Game.Host.Pointers.Press(0, finger - new Vector2(0, up));
        await Wait.Until(() => PlayerController.IsReadyToShoot);
        await Wait.Seconds(0.1);
    }

    /// <summary>Plays a whole turn of the opponent, until the projectile has landed. Read the result immediately.</summary>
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

    public void Dispose() => Game.Dispose();

    private SceneObject Lawn() => new("Lawn")
    {
        Layer = Game.Host.Layers[LayerNames.Ground],
        Components = { new BoxShape { Center = new(0, -0.5f, 20), Size = new(100, 1, 200), Surface = "grass" } },
    };

    private void Place(Character fighter, Vector3 at, float yaw, string weapon)
    {
        fighter.GetAttribute<EquipmentsTag, WeaponAttribute>()!.SetValue(weapon);
        fighter.GetAttribute<EquipmentsTag, ArmorAttribute>()!.SetValue("RegularUniformUncommon");
        fighter.Object.Transform.Position = at;
        fighter.Object.Transform.Rotation = Turn.ByAngles(0, yaw);
        Scene.Children.Add(fighter.Object);
    }

    internal sealed record Landing(bool IsHitDamageable, Vector3 LastImpactPoint);

    private sealed class SettledMatch(bool isFirst) : ITournamentsManager
    {
        public TemporaryLevelInfo? TemporaryLevelInfo { get; } = new() { IsSkipTutorial = isFirst };
        public EquipmentSlotType NextWeapon => EquipmentSlotType.Bow;
        public void PrepareFirstLoadLevelInfo() { }
        public LevelData? GetSelectedLevelData() => null;
    }
}
