using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using SkiaSharp;

namespace Farshot.Game.Match.Hud;

/// <summary>Speed lines during the flight of the player's shot. The middle of the screen stays free.</summary>
public sealed class ProjectileSpeedLinesController : Component
{
    private const float FrameSeconds = 1 / 12f;
    private const float FadeInDuration = 0.12f;
    private const float FadeOutDuration = 0.15f;

    /// <summary>All frames are mirrored versions of one picture.</summary>
    private static readonly Vector3[] Frames = [new(1, 1, 1), new(-1, 1, 1), new(-1, -1, 1), new(1, -1, 1)];

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Canvas canvas = null!;

    private Tween? fade;
    private int frame;
    private float shownFor;
    private bool isMoving;

    public required Group Group { get; set; }
    public required Image LinesImage { get; set; }

    public static SceneObject Build()
    {
        Group group = new() { Alpha = 0, BlocksHits = false };
        Image lines = new() { Picture = new LinesPicture(), IsHitTarget = false };
        return new("Speed")
        {
            Active = false,
            Components =
            {
                Placement.Fill(), lines, group,
                new ProjectileSpeedLinesController { Group = group, LinesImage = lines },
            },
        };
    }

    /// <summary>Renders the picture behind the loading screen, so that the first shot does not stutter.</summary>
    public void Prepare() => canvas.Painter.Prepare(LinesImage.Picture!);

    public void Show()
    {
        Object.Active = true;
        (isMoving, shownFor, frame) = (true, 0, 0);
        LinesImage.Transform.Scale = Frames[0];
        Fade(1, FadeInDuration);
    }

    public void Hide()
    {
        isMoving = false;
        Fade(0, FadeOutDuration);
        fade!.Completed += () => Object.Active = false;
    }

    protected override void OnUpdate()
    {
        if (!isMoving) return;
        shownFor += time.UnscaledDelta;
        if (shownFor < FrameSeconds) return;
        shownFor -= FrameSeconds;
        frame = (frame + 1) % Frames.Length;
        LinesImage.Transform.Scale = Frames[frame];
    }

    protected override void OnDisable()
    {
        isMoving = false;
        fade?.Kill();
    }

    private void Fade(float alpha, float seconds)
    {
        fade?.Kill();
        fade = Group.FadeTo(alpha, seconds).On(TweenClock.Unscaled);
    }

    /// <summary>Spikes of random length from the edge towards the middle.</summary>
    private sealed class LinesPicture() : Drawing(Canvas.Width, Canvas.Height)
    {
        private const int Count = 54;

        /// <summary>Half the usual resolution: each frame is visible for a twelfth of a second.</summary>
        protected override SKImage? PixelsFor(Painter painter, float pixelWidth) => base.PixelsFor(painter, pixelWidth / 2);

        protected override void Draw(Painter painter)
        {
            RandomSource random = new(1);
            using SKPathBuilder lines = new();
            for (var i = 0; i < Count; i++)
            {
                var angle = (i + random.Unit()) * MathF.Tau / Count;
                var (way, width, tip) = ((X: MathF.Cos(angle), Y: MathF.Sin(angle)), random.Range(6f, 26), random.Range(0.62f, 0.94f));
                lines.MoveTo(540 + way.X * 540 * tip, 960 + way.Y * 960 * tip);
                lines.LineTo(540 + way.X * 840 - way.Y * width, 960 + way.Y * 1440 + way.X * width);
                lines.LineTo(540 + way.X * 840 + way.Y * width, 960 + way.Y * 1440 - way.X * width);
                lines.Close();
            }
            using var path = lines.Detach();
            painter.Shape(path, Color.White.WithAlpha(0.7f));
        }
    }
}
