/*
 * Times single steps of a game at the fixed physics delta, in one scene whose load grows from
 * measure to measure. Run builds ground, crates and fighters, lets them settle, then measures in
 * an order that matters: the Volley, once created, stays active through the later measures, and
 * the toggled fighters keep whatever state they end in. Fighter plays its clip on each update
 * unless its ragdoll has taken over, while Volley advances its shots from the physics space's
 * Stepped event.
 */
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Models;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;

namespace Farshot.Benchmarks;

/// <summary>Benchmark of one frame of a duel, as long as a physics step and without drawing: two fighters, forty crates, hilly ground.</summary>
internal static class DuelStep
{
    public static void Run(Table table)
    {
        using HeadlessGame game = new() { Delta = FrameTime.FixedDelta };
        game.Host.Install();
        Model rig = ModelImporter.Load(AssetFolder.PathOf("models/clips.glb"));
        SceneObject scene = new("Duel") { Children = { new("Ground") { Components = { new MeshShape { Mesh = Hills() } } } } };
        // Eight stacks of five, in two rows of four. Crate 27, for example, has column 1, layer 2
        // and row 1, so it starts at x -0.8, y 1.34, z 15.4.
        for (var i = 0; i < 40; i++) scene.Children.Add(Crate(new(i / 5 % 4 * 1.6f - 2.4f, 0.4f + i % 5 * 0.47f, i / 20 * 2.4f + 13)));
        Fighter[] fighters = [new(rig, "bow_aim", 0), new(rig, "axe_aim", 29)];
        foreach (var fighter in fighters) scene.Children.Add(fighter.Object);
        game.World.Open(scene);
        // Gives the crates time to fall and come to rest, so that the first measure has sleeping
        // ones.
        game.Step(300);

        table.Measure("Duel step: two animated fighters, sleeping crates", 3000, () => game.Step());
        using Volley volley = new(game);
        table.Measure("  and 12 projectiles in flight", 3000, () => game.Step());
        var step = 0;
        table.Measure("  and fighters who fall and rise all the time", 3000, () =>
        {
            // The fighters take turns: step 100 toggles index 1, step 200 index 0, so each changes
            // state every 200 steps.
            if (++step % 100 == 0) fighters[step / 100 % 2].Toggle();
            game.Step();
        });
        var ground = game.Get<Ground>();
        table.Measure("A path of 12 metres round the crates", 200, () => ground.FindPath(new(-5, 0, 9), new(4, 0, 17)));
        foreach (var error in game.Errors.Distinct()) Console.WriteLine(error);
    }

    private static SceneObject Crate(Vector3 at) =>
        new("Crate") { Transform = { Position = at }, Components = { new Body { Mass = 8 }, new BoxShape { Size = new(0.45f) } } };

    private static MeshData Hills()
    {
        const int Cells = 48;
        List<Vertex> vertices = [];
        List<uint> corners = [];
        for (uint i = 0; i < (Cells + 1) * (Cells + 1); i++)
        {
            // The index runs along x first: i = 50 is column 1 of row 1, at x -18.4 and z -3.2.
            // The float 24 matters, as an unsigned subtraction would wrap below zero.
            var (x, z) = ((i % (Cells + 1) - 24f) * 0.8f, i / (Cells + 1) * 0.8f - 4);
            vertices.Add(new(new(x, 0.1f * MathF.Sin(x) * MathF.Cos(z * 0.7f), z), Vector3.UnitY, Vector4.One));
            // The last column and the last row begin no cell. Cell 0 becomes the triangles 0, 1,
            // 49 and 1, 50, 49.
            if (i % (Cells + 1) < Cells && i / (Cells + 1) < Cells) corners.AddRange([i, i + 1, i + Cells + 1, i + 1, i + Cells + 2, i + Cells + 1]);
        }
        return new("Hills", [.. vertices], [.. corners]);
    }

    private sealed class Fighter : Component
    {
        private readonly Figure figure;
        private readonly Ragdoll ragdoll = new();
        private readonly Clip clip;
        private float time;

        public Fighter(Model rig, string clip, float z)
        {
            this.clip = rig.Clips[clip];
            figure = new() { Skeleton = rig.Skeleton };
            _ = new SceneObject("Fighter")
            {
                Transform = { Position = new(0, 0.1f, z), Rotation = Turn.ByAngles(0, z > 0 ? 180 : 0) },
                Components = { figure, ragdoll, this },
            };
        }

        public void Toggle()
        {
            if (ragdoll.IsPhysical) ragdoll.Recover();
            else
            {
                ragdoll.Fall();
                ragdoll.Limbs[1].Body.Push(Transform.Forward * -80);
            }
        }

        protected override void OnUpdate()
        {
            if (ragdoll.IsPhysical) return;
            time = (time + (float)FrameTime.FixedDelta) % clip.Seconds;
            clip.Sample(time, figure.Places);
        }
    }

    /// <summary>Keeps twelve projectiles in the air, from one fighter to the other.</summary>
    private sealed class Volley : IDisposable
    {
        private readonly PhysicsSpace space;
        private readonly ProjectileSweep sweep;
        private readonly (Flight Flight, float Time)[] shots = new (Flight, float)[12];

        public Volley(HeadlessGame game)
        {
            (space, sweep) = (game.Host.Physics, game.Get<ProjectileSweep>());
            for (var i = 0; i < shots.Length; i++) shots[i] = (Shot(i), i * 0.1f);
            space.Stepped += Fly;
        }

        public void Dispose() => space.Stepped -= Fly;

        /// <summary>
        /// The remainders by 4 and 3 give the twelve shots twelve different targets; shot 7 aims at
        /// x 1.5, y 0.8.
        /// </summary>
        private static Flight Shot(int i) => Flight.Towards(new(0, 1.4f, 1), new(i % 4 - 1.5f, i % 3 * 0.5f + 0.3f, 29), 25)!.Value;

        private void Fly()
        {
            for (var i = 0; i < shots.Length; i++)
            {
                var (flight, time) = shots[i];
                var later = time + (float)FrameTime.FixedDelta;
                // Written through the array, since the deconstructed values are copies. A hit or
                // three seconds of flight restarts the shot from its origin.
                shots[i].Time = sweep.Cast(flight.At(time), flight.At(later)) is null && later < 3 ? later : 0;
            }
        }
    }
}
