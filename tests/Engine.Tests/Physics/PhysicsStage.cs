/*
 * Builds small physics scenes for tests. The constructor installs the host's services and opens an
 * empty scene, the Put methods fill it, and Run advances the game by whole frames. An object gets
 * its position and components before it joins the scene, so the scene receives it complete. The
 * stage owns the game and disposes it.
 */
using System.Numerics;
using Farshot.Engine.Models;
using Farshot.Engine.Physics;

namespace Farshot.Engine.Tests.Physics;

/// <summary>Test fixture: a headless game with an open scene, whose frames are as long as physics steps.</summary>
internal sealed class PhysicsStage : IDisposable
{
    public PhysicsStage(double delta = FrameTime.FixedDelta)
    {
        Game = new() { Delta = delta };
        Game.Host.Install();
        Scene = Game.World.Open(new("Scene"));
    }

    public HeadlessGame Game { get; }
    public SceneObject Scene { get; }
    public PhysicsSpace Space => Game.Host.Physics;

    public SceneObject Put(string name, Vector3 at, params ReadOnlySpan<Component> components)
    {
        SceneObject made = new(name) { Transform = { Position = at } };
        foreach (var component in components) made.Components.Add(component);
        Scene.Children.Add(made);
        return made;
    }

    /// <summary>
    /// The box is 1 thick and its centre lies half a unit below the given height, so the top face
    /// is exactly at that height: for 0 it spans -1 to 0.
    /// </summary>
    public SceneObject PutGround(float height = 0) => Put("Ground", new(0, height - 0.5f, 0), new BoxShape { Size = new(40, 1, 40) });

    public Body PutCrate(Vector3 at, float size = 0.5f)
    {
        Body body = new() { Mass = 8 };
        Put("Crate", at, body, new BoxShape { Size = new(size) });
        return body;
    }

    /// <summary>
    /// Rounds because a quotient of doubles can land just below a whole number, and a plain cast
    /// would then lose a frame.
    /// </summary>
    public void Run(double seconds) => Game.Step((int)Math.Round(seconds / Game.Delta));

    public void Dispose() => Game.Dispose();

    /// <summary>A flat square mesh with two triangles per cell.</summary>
    public static MeshData Grid(int cells, float cell, Func<float, float, float>? height = null)
    {
        // Neighbouring cells share their corners: 2 cells a side need 9 vertices for 8 triangles.
        var vertices = new Vertex[(cells + 1) * (cells + 1)];
        List<uint> indices = [];
        for (var z = 0; z <= cells; z++)
            for (var x = 0; x <= cells; x++)
            {
                var (px, pz) = ((x - cells / 2f) * cell, (z - cells / 2f) * cell);
                vertices[z * (cells + 1) + x] = new(new(px, height?.Invoke(px, pz) ?? 0, pz), Vector3.UnitY, Vector4.One);
                // The last row and column only close the cells before them and start none of their
                // own.
                if (x == cells || z == cells) continue;
                var corner = (uint)(z * (cells + 1) + x);
                var above = corner + (uint)cells + 1;
                indices.AddRange([corner, corner + 1, above, corner + 1, above + 1, above]); // outward is cross(c - a, b - a): up
            }
        return new("Grid", vertices, [.. indices]);
    }
}
