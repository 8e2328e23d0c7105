using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using SkiaSharp;

namespace Farshot.Game.Match.Hud;

/// <summary>Lines that rush past while the player's shot flies. The middle of the screen stays free.</summary>
public sealed class ProjectileSpeedLinesController : Component
{
    private const float SlowestFrame = 0.1f;
    private const float FramesPerSecond = 12;
    private const float FadeInDuration = 0.12f;
    private const float FadeOutDuration = 0.15f;

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Canvas canvas = null!;

    private Tween? fade;
    private int frame;
    private float shownFor;
    private bool isMoving;

    public required Group Group { get; set; }
    public required Image LinesImage { get; set; }
    public required IReadOnlyList<Picture> Frames { get; set; }

    public static SceneObject Build()
    {
        Group group = new() { Alpha = 0, BlocksHits = false };
        Image lines = new() { IsHitTarget = false };
        return new("Speed")
        {
            Active = false,
            Components =
            {
                Placement.Fill(), lines, group,
                new ProjectileSpeedLinesController
                {
                    Group = group,
                    LinesImage = lines,
                    Frames = [.. Enumerable.Range(1, 4).Select(static seed => new LinesPicture(seed))],
                },
            },
        };
    }

    /// <summary>Draws the lines behind the loading screen: the first shot must not wait for them.</summary>
    public void Prepare()
    {
        foreach (var lines in Frames) canvas.Painter.Prepare(lines);
    }

    public void Show()
    {
        if (Frames.Count == 0) return;
        Object.Active = true;
        (isMoving, frame, shownFor) = (true, 0, 0);
        LinesImage.Picture = Frames[0];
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
        var seconds = FramesPerSecond > 0 ? 1 / FramesPerSecond : SlowestFrame;
        shownFor += time.UnscaledDelta;
        if (shownFor < seconds) return;
        shownFor -= seconds;
        LinesImage.Picture = Frames[frame = (frame + 1) % Frames.Count];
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

    /// <summary>One frame: spikes from the edge towards the middle, as long as chance has it.</summary>
    private sealed class LinesPicture(int seed) : Drawing(540, 960)
    {
        private const int Count = 54;

        /// <summary>Half as fine as others: it is seen for a twelfth of a second.</summary>
        protected override SKImage? PixelsFor(Painter painter, float pixelWidth) => base.PixelsFor(painter, pixelWidth / 2);

        protected override void Draw(Painter painter)
        {
            RandomSource random = new(seed);
            using SKPathBuilder lines = new();
            for (var i = 0; i < Count; i++)
            {
                var angle = (i + random.Unit()) * MathF.Tau / Count;
                var (way, width, tip) = ((X: MathF.Cos(angle), Y: MathF.Sin(angle)), random.Range(3f, 13), random.Range(0.62f, 0.94f));
                lines.MoveTo(270 + way.X * 270 * tip, 480 + way.Y * 480 * tip);
                lines.LineTo(270 + way.X * 420 - way.Y * width, 480 + way.Y * 720 + way.X * width);
                lines.LineTo(270 + way.X * 420 + way.Y * width, 480 + way.Y * 720 - way.X * width);
                lines.Close();
            }
            using var path = lines.Detach();
            painter.Shape(path, Color.White.WithAlpha(0.7f));
        }
    }
}
