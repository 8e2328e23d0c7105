using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;

namespace Farshot.Game.Combat.Characters;

/// <summary>A pair of wings on a fighter's back. They beat during flight.</summary>
public sealed class Wings : Component
{
    private const float BeatsPerSecond = 1.7f;
    private const float Swing = 34; // degrees to both sides
    private const float Rest = 24; // average angle backwards, in degrees

    [Inject] private readonly FrameTime time = null!;

    private readonly SceneObject[] pair;

    /// <param name="colours">Ordered from the long feathers to the short ones.</param>
    public Wings(params ReadOnlySpan<Color> colours)
    {
        Palette palette = new([.. colours]);
        var mesh = MakeWing(colours.Length);
        pair = [Wing(1), Wing(-1)];

        SceneObject Wing(int side) => new("Wing")
        {
            Transform = { Position = new(side * 0.05f, 0.1f, -0.13f), Scale = new(side, 1, 1) },
            Components = { new MeshRenderer { Meshes = [mesh], Palette = palette, HasOutline = true, Glow = 0.9f } },
        };
    }

    public bool IsBeating { get; set; } = true;

    public static SceneObject Build(params ReadOnlySpan<Color> colours)
    {
        Wings wings = new(colours);
        return new("Wings") { Components = { new Socket { Joint = "upper_chest" }, wings }, Children = { wings.pair[0], wings.pair[1] } };
    }

    protected override void OnUpdate()
    {
        var angle = Rest + (IsBeating ? Swing * MathF.Sin((float)(time.Scaled * BeatsPerSecond % 1) * MathF.Tau) : Swing);
        pair[0].Transform.Rotation = Turn.ByAngles(0, angle, 0);
        pair[1].Transform.Rotation = Turn.ByAngles(0, -angle, 0);
    }

    /// <summary>Mesh of the right wing: a fan of feathers, with one row for each colour.</summary>
    private static MeshData MakeWing(int rows)
    {
        const int feathers = 8;
        List<Vertex> vertices = [];
        List<uint> indices = [];
        for (var row = 0; row < rows; row++)
        {
            for (var i = 0; i < feathers; i++)
            {
                var part = i / (feathers - 1f);
                var length = float.Lerp(1.05f, 0.5f, part) * (1 - row * 0.3f);
                var direction = Turn.ByAngles(0, 0, float.Lerp(52, -58, part)); // from up to down
                Vector3 root = new(0.1f + 0.16f * MathF.Sin(part * MathF.PI), 0.1f - 0.16f * part, 0.015f * row);
                Feather(root, direction, length, row);
                if (row > 0) Feather(root with { Z = -root.Z }, direction, length, row); // short feathers cover the long ones on both sides
            }
        }
        return new("wing", [.. vertices], [.. indices]);

        void Feather(Vector3 root, Quaternion direction, float length, int row)
        {
            Vector2[] outline = [new(0, -0.05f), new(0.55f, -0.09f), new(0.92f, -0.05f), new(1, 0), new(0.92f, 0.05f), new(0.55f, 0.09f), new(0, 0.05f)];
            foreach (var side in new[] { 1, -1 })
            {
                var first = (uint)vertices.Count;
                foreach (var point in outline)
                    vertices.Add(new(root + Vector3.Transform(new(point.X * length, point.Y, side * 0.005f), direction), Vector3.UnitZ * side, Vector4.One,
                        Palette.PlaceOf(row)));
                for (var i = 1u; i < outline.Length - 1; i++)
                    indices.AddRange(side > 0 ? [first, first + i, first + i + 1] : [first, first + i + 1, first + i]);
            }
        }
    }
}
