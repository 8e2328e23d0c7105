using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;

namespace Farshot.Gallery;

/// <summary>What a hit looks like from near: a plain one, a critical one, then those of skills, and at last the stars of the stunned.</summary>
internal static class HitScene
{
    private const double Apart = 2;

    private static readonly double[] After = [0.04, 0.1, 0.2, 0.4];

    public static FilmEntry Film => new("hits", Play, [.. Enumerable.Range(1, 5).SelectMany(static hit => After.Select(after => hit * Apart + after))]);

    private static async Task Play(HeadlessGame game)
    {
        var scene = await game.Host.Services.Get<ArenaLoader>().Build("autumn_forest");
        var enemy = await game.Host.Services.Get<FighterTemplates>().BuildEnemy();
        enemy.Object.Get<CharacterRenderingComponents>()!.Body = "mara";
        enemy.GetAttribute<EquipmentsTag, ArmorAttribute>()!.SetValue("SportsUniformRare");
        var stand = scene.Require<Arena>().EnemyStart;
        enemy.Transform.Position = stand.At;
        enemy.Transform.Rotation = Turn.ByAngles(0, stand.Yaw);
        scene.Children.Add(enemy.Object);
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 46 } } };
        camera.Transform.Position = stand.At + enemy.Transform.Forward * 4 + new Vector3(0.6f, 1.6f, 0);
        camera.Transform.Rotation = Turn.Towards(stand.At + Vector3.UnitY * 1.1f - camera.Transform.Position);
        scene.Children.Add(camera);
        game.World.Open(scene);
        Strike(enemy).Forget();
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
