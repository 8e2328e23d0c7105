using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;

namespace Farshot.Gallery;

/// <summary>Close-ups of hits: a normal one, a critical one, those of skills, and the stars of a stunned fighter.</summary>
internal static class HitScene
{
    private const double Apart = 2;

    private static readonly double[] After = [0.04, 0.1, 0.2, 0.4];

    public static FilmEntry Film => new("hits", Play, [.. Enumerable.Range(1, 5).SelectMany(static hit => After.Select(after => hit * Apart + after))]);

    /// <summary>The moment of an arrow's impact, with the facial expression.</summary>
    public static FilmEntry Blow => new("blow", static game => Build(game, 2.4f, Fell), [1.19], Columns: 1);

    private static Task Play(HeadlessGame game) => Build(game, 4, Strike);

    private static async Task Build(HeadlessGame game, float distance, Func<Enemy, Task> happens)
    {
        var scene = await game.Get<ArenaLoader>().Build("autumn_forest");
        var enemy = await game.Get<FighterTemplates>().BuildEnemy();
        enemy.Object.Get<CharacterRenderingComponents>()!.Body = "mara";
        enemy.GetAttribute<EquipmentsTag, ArmorAttribute>()!.SetValue("SportsUniformRare");
        var stand = scene.Require<Arena>().EnemyStart;
        enemy.Transform.Position = stand.At;
        enemy.Transform.Rotation = Turn.ByAngles(0, stand.Yaw);
        scene.Children.Add(enemy.Object);
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 46 } } };
        camera.Transform.Position = stand.At + enemy.Transform.Forward * distance + new Vector3(0.6f, 1.6f, 0);
        camera.Transform.Rotation = Turn.Towards(stand.At + Vector3.UnitY * 1.1f - camera.Transform.Position);
        scene.Children.Add(camera);
        game.World.Open(scene);
        happens(enemy).Forget();
    }

    private static async Task Fell(Enemy enemy)
    {
        await Wait.Seconds(1, Clock.Unscaled);
        var chest = enemy.Components.GetBodyPart(HumanBone.Spine)!;
        SceneObject wound = new("Wound");
        SceneObject arrow = new("Arrow")
        {
            Components = { new MeshRenderer
            {
                Meshes = Cast.Load("models/weapons/arrow.glb").Meshes,
                Palette = Cast.Wardrobe.PaletteOf("base"),
                HasOutline = true,
            } },
        };
        chest.Children.Add(wound);
        chest.Children.Add(arrow);
        wound.Transform.WorldPosition = chest.Transform.WorldPosition + enemy.Transform.Forward * 0.16f;
        arrow.Transform.WorldRotation = Turn.Towards(-enemy.Transform.Forward - new Vector3(0, 0.9f, 0));
        arrow.Transform.WorldPosition = wound.Transform.WorldPosition - arrow.Transform.Forward * 0.66f;
        DamageData hit = new();
        TransformAttribute place = new();
        place.SetValue(wound.Transform);
        hit.AddAttribute<DynamicsTag>(place);
        enemy.Components.DamageReceivers[HumanBone.Chest].ReceiveDamage(hit);
        enemy.RagdollController!.Hit(chest, arrow, wound.Transform.WorldPosition, -enemy.Transform.Forward, 60);
    }

    private static async Task Strike(Enemy enemy)
    {
        foreach (var add in new Action<DamageData>[]
        {
            static _ => { },
            static hit => hit.AddAttribute<EffectsTag, CriticalDamageAttribute>(),
            static hit => hit.AddAttribute<EffectsTag, ElectricityEffectAttribute>(),
            static hit => hit.AddAttribute<EffectsTag, MaidEffectAttribute>(),
        })
        {
            await Wait.Seconds(Apart, Clock.Unscaled);
            DamageData hit = new();
            TransformAttribute place = new();
            SceneObject wound = new("Wound") { Transform = { Position = new(0.05f, 0.1f, 0.16f) } };
            enemy.Components.GetBodyPart(HumanBone.Chest)!.Children.Add(wound);
            place.SetValue(wound.Transform);
            hit.AddAttribute<DynamicsTag>(place);
            add(hit);
            enemy.Components.DamageReceivers[HumanBone.Chest].ReceiveDamage(hit);
        }
        await Wait.Seconds(Apart, Clock.Unscaled);
        enemy.Components.Get<SimpleStunVfxEffect>()!.PlayEffect();
    }
}
