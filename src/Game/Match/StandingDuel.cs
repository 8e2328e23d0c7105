using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;
using Farshot.Game.Items;
using Farshot.Game.UI.MainMenu;

namespace Farshot.Game.Match;

/// <summary>Two fighters who stand in the arena and wait: the picture behind the menu.</summary>
public sealed class StandingDuel(ArenaLoader arenas, AssetCache assets, Wardrobe wardrobe, WeaponTemplates weapons)
{
    public async Task<SceneObject> BuildMenu(CancellationToken cancel)
    {
        var scene = await arenas.Build("autumn_forest", cancel: cancel);
        scene.Components.Add(new StartUIScreensLoader());
        var player = await BuildFighter("robin", "TraditionalEnglishBowUncommon", "RegularUniformUncommon");
        var enemy = await BuildFighter("mara", "RamhornBowRare", "SportsUniformRare");
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 46 } } };
        scene.Children.Add(new("Fighters") { Components = { new Places { Player = player, Enemy = enemy, Camera = camera } }, Children = { player, enemy, camera } });
        return scene;
    }

    private async Task<SceneObject> BuildFighter(string body, string weapon, string uniform)
    {
        var outfit = wardrobe.Dress(body, [uniform, weapon]);
        AssetClaims claims = new(assets);
        var parts = await Task.WhenAll(outfit.Parts.Select(part => claims.Load<Model>(part)));
        var idle = (await claims.Load<Model>("models/clips.glb")).Value.Clips["bow_idle"];
        Figure figure = new() { Skeleton = parts[0].Value.Skeleton };
        claims.OwnedBy(figure);
        var held = (await weapons.BuildWeapon(weapon)).Object;
        held.Components.Add(new Socket { Joint = outfit.WeaponJoint });
        return new(body)
        {
            Components =
            {
                figure,
                new FigureRenderer { Meshes = [.. parts.SelectMany(static part => part.Value.Meshes)], Palette = outfit.Palette, HasOutline = true },
                new Animator { Machine = new(new StateLayer("Body") { States = [new("Idle", idle)] }) },
            },
            Children = { held },
        };
    }

    /// <summary>Puts everybody where the arena wants them.</summary>
    private sealed class Places : Component
    {
        [Inject] private readonly DataManager registry = null!;

        public required SceneObject Player { get; set; }
        public required SceneObject Enemy { get; set; }
        public required SceneObject Camera { get; set; }

        protected override void OnStart()
        {
            if (registry.GetData<Arena>(Arena.Id) is not { } arena) return;
            Put(Player, arena.PlayerStart);
            Put(Enemy, arena.EnemyStart);
            Look(arena.PlayerStart, arena.EnemyStart.At);
        }

        private static void Put(SceneObject fighter, ArenaData.Stand stand)
        {
            fighter.Transform.WorldPosition = stand.At;
            fighter.Transform.WorldRotation = Turn.ByAngles(0, stand.Yaw);
        }

        /// <summary>Over the player's shoulder, with the opponent in sight.</summary>
        private void Look(ArenaData.Stand player, Vector3 enemy)
        {
            var ahead = Turn.ByAngles(0, player.Yaw);
            var eye = player.At + Vector3.Transform(new(0.65f, 2.25f, -5.4f), ahead);
            var target = Vector3.Lerp(player.At, enemy, 0.36f) + Vector3.Transform(new(1.1f, 1, 0), ahead);
            Camera.Transform.WorldPosition = eye;
            Camera.Transform.WorldRotation = Turn.Towards(target - eye);
        }
    }
}
