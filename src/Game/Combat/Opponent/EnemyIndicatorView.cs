using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Target indicator: an arrow that bobs above the opponent's head. It fades while the aim line covers it.</summary>
public sealed class EnemyIndicatorView : Component
{
    private const float BobSeconds = 1.3f;
    private const float ShowDelay = 3; // seconds, from the second time on: the player knows by then where the opponent stands
    private const float ReferenceDistance = 40; // metres at which its scale is 1; it grows with the distance
    private const float BobHeight = 0.65f;

    [Inject] private readonly FrameTime time = null!;

    private bool wasShown;
    private bool isWanted;

    /// <summary>The part that moves up and down.</summary>
    public required ModelRenderer Renderer { get; set; }

    public static SceneObject Build()
    {
        MeshRenderer arrow = new() { Meshes = [MakeArrow()], Palette = new(Color.Parse("#ff5a2e")), HasOutline = true, HasShadow = false, Glow = 1.4f };
        return new("Indicator")
        {
            Active = false,
            Components = { new EnemyIndicatorView { Renderer = arrow } },
            Children = { new("Arrow") { Components = { arrow } } },
        };
    }

    public void SwitchState(bool isShown)
    {
        isWanted = isShown;
        if (!isShown) HideView();
        else if (wasShown) ShowLater().Forget();
        else Object.Active = wasShown = true;
    }

    public void HideView() => Object.Active = false;

    public void SetDistance(float distance) => Transform.Scale = new(distance / ReferenceDistance);

    /// <summary>
    /// Screen bounds in pixels from the top left; null when the camera does not see it. They include the whole bobbing movement, so that
    /// the fade does not flicker.
    /// </summary>
    public (Vector2 Min, Vector2 Max)? GetScreenRect(Camera camera)
    {
        if (!IsRunning) return null;
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        var box = Renderer.Meshes[0].Bounds;
        for (var corner = 0; corner < 8; corner++)
        {
            Vector3 at = new(
                (corner & 1) == 0 ? box.Min.X : box.Max.X,
                (corner & 2) == 0 ? box.Min.Y : box.Max.Y + BobHeight,
                (corner & 4) == 0 ? box.Min.Z : box.Max.Z);
            var seen = camera.ToPicture(Transform.ToWorldPoint(at));
            if (seen.Z <= 0) return null;
            (min, max) = (Vector2.Min(min, new(seen.X, seen.Y)), Vector2.Max(max, new(seen.X, seen.Y)));
        }
        return (min, max);
    }

    /// <param name="alpha">1 is fully visible.</param>
    public void SetFade(float alpha) => Renderer.Tint = Color.White.WithAlpha(Math.Clamp(alpha, 0, 1));

    protected override void OnUpdate()
    {
        var phase = (float)(time.Scaled / BobSeconds % 1) * MathF.Tau;
        Renderer.Transform.Position = new(0, BobHeight * (0.5f - MathF.Cos(phase) / 2), 0);
        Renderer.Transform.Rotation = Turn.ByAngles(0, (float)(time.Scaled * 60 % 360));
    }

    private async Task ShowLater()
    {
        await Wait.Seconds(ShowDelay, cancel: WhileAlive);
        if (isWanted) Object.Active = true;
    }

    /// <summary>Mesh of an arrow that points down, with its tip at the origin.</summary>
    private static MeshData MakeArrow()
    {
        const int sides = 4;
        Vector2[] outline = [new(0, 0), new(0.5f, 0.55f), new(0.2f, 0.55f), new(0.2f, 1.05f), new(0, 1.05f)];
        List<Vertex> vertices = [];
        List<uint> indices = [];
        for (var side = 0; side < sides; side++)
        {
            for (var i = 0; i < outline.Length - 1; i++)
            {
                Vector3[] corners = [At(outline[i], side), At(outline[i], side + 1), At(outline[i + 1], side + 1), At(outline[i + 1], side)];
                var normal = Vector3.Normalize(Vector3.Cross(corners[2] - corners[0], corners[3] - corners[1]));
                var first = (uint)vertices.Count;
                vertices.AddRange(corners.Select(corner => new Vertex(corner, normal, Vector4.One, Palette.PlaceOf(0))));
                indices.AddRange([first, first + 2, first + 1, first, first + 3, first + 2]);
            }
        }
        return new("arrow", [.. vertices], [.. indices]);

        static Vector3 At(Vector2 point, int side)
        {
            var (sine, cosine) = MathF.SinCos(side * MathF.Tau / sides);
            return new(point.X * sine, point.Y, point.X * cosine);
        }
    }
}
