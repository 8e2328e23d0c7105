using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Loading;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Items;

namespace Farshot.Game.Match;

/// <summary>An arena with two fighters who stand and wait: the picture before there is a match, or a lobby, to see.</summary>
public sealed class StandingDuel(ArenaLoader arenas, AssetCache assets, Wardrobe wardrobe, WeaponTemplates weapons)
{
    public async Task<SceneObject> Build(CancellationToken cancel)
    {
        var scene = await arenas.Build("autumn_forest", cancel: cancel);
        var arena = scene.Require<Arena>();
        scene.Children.Add(await BuildFighter("robin", "TraditionalEnglishBowUncommon", "RegularUniformUncommon", arena.PlayerStart));
        scene.Children.Add(await BuildFighter("mara", "RamhornBowRare", "SportsUniformRare", arena.EnemyStart));

        var (player, enemy) = (arena.PlayerStart.At, arena.EnemyStart.At);
        var eye = player + new Vector3(0.65f, 2.25f, -5.4f);
        var target = Vector3.Lerp(player, enemy, 0.36f) + new Vector3(1.1f, 1, 0);
        scene.Children.Add(new("Camera") { Components = { new Camera { FieldOfView = 46 }, new Curtain() }, Transform = { Position = eye, Rotation = Turn.Towards(target - eye) } });
        return scene;
    }

    private async Task<SceneObject> BuildFighter(string body, string weapon, string uniform, ArenaData.Stand stand)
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
            Transform = { Position = stand.At, Rotation = Turn.ByAngles(0, stand.Yaw) },
            Components =
            {
                figure,
                new FigureRenderer { Meshes = [.. parts.SelectMany(static part => part.Value.Meshes)], Palette = outfit.Palette, HasOutline = true },
                new Animator { Machine = new(new StateLayer("Body") { States = [new("Idle", idle)] }) },
            },
            Children = { held },
        };
    }

    /// <summary>Lifts the loading screen as soon as there is something to see.</summary>
    private sealed class Curtain : Component
    {
        [Inject] private readonly LoadingManager loading = null!;

        protected override void OnStart() => loading.HideLoadingScreens();
    }
}
