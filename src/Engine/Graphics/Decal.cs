using System.Numerics;
using Farshot.Engine.Physics;

namespace Farshot.Engine.Graphics;

/// <summary>Decal: a sprite projected onto the ground below its object, following its bumps. On a wall if the object is rotated that way.</summary>
public sealed class Decal : Effect
{
    private const int Cells = 6;

    [Inject] private readonly PhysicsSpace physics = null!;

    private readonly Vector3[] ground = new Vector3[(Cells + 1) * (Cells + 1)];
    private int placedVersion = -1;
    private float placedSize;

    public Sprite Sprite { get; set; } = Sprite.Target;
    public Color Color { get; set; } = Color.White;

    /// <summary>Its width in metres.</summary>
    public float Size { get; set; } = 1;

    /// <summary>Metres above and below the object that are searched for the ground; with 0 the decal stays flat, also in the air.</summary>
    public float Reach { get; set; } = 2;

    public override void Draw(QuadBatch quads, in View view)
    {
        if (placedVersion != Transform.Version || placedSize != Size) Lay();
        Span<Vector3> points = stackalloc Vector3[4];
        Span<Vector2> places = stackalloc Vector2[4];
        for (var row = 0; row < Cells; row++)
        {
            for (var column = 0; column < Cells; column++)
            {
                for (var corner = 0; corner < 4; corner++)
                {
                    var (x, z) = (column + (corner is 1 or 2 ? 1 : 0), row + corner / 2);
                    points[corner] = ground[z * (Cells + 1) + x];
                    places[corner] = new Vector2(x, z) * (2f / Cells) - Vector2.One;
                }
                quads.AddPiece(points, places, Color, Sprite, Glow);
            }
        }
    }

    /// <summary>Raycasts the ground under each corner; without ground the decal is flat.</summary>
    private void Lay()
    {
        (placedVersion, placedSize) = (Transform.Version, Size);
        var center = Transform.WorldPosition;
        var right = Transform.Right;
        var forward = Transform.Forward;
        var up = Transform.Up;
        for (var i = 0; i < ground.Length; i++)
        {
            var (x, z) = (i % (Cells + 1) / (float)Cells - 0.5f, i / (Cells + 1) / (float)Cells - 0.5f);
            var at = center + (right * x + forward * z) * Size;
            var hit = Reach <= 0 ? null : physics.Raycast(at + up * Reach, -up, Reach * 2, where: static shape => shape.Solid is Body { Motion: Motion.Static });
            ground[i] = (hit?.Point ?? at) + up * 0.015f;
        }
    }
}
