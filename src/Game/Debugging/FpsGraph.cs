/*
 * Measures the time between updates and draws it as a moving bar graph with a frame rate above it.
 * OnUpdate stores each length in a ring buffer of 120 entries and asks for a redraw; Draw reads
 * the buffer from the oldest entry to the newest. Build creates the whole overlay, which
 * FpsOverlayManager adds and destroys.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Debugging;

/// <summary>Frame time graph: a bar for each of the last frames, and the frames per second.</summary>
public sealed class FpsGraph : Graphic
{
    private const int Frames = 120;
    private const int FramesBetweenNumbers = 30;
    private const float Highest = 0.05f; // seconds
    private const float Fluent = 0.017f;
    private const float Slow = 0.034f;

    private readonly float[] lengths = new float[Frames];
    /// <summary>
    /// Slot for the next length; once the buffer is full it also holds the oldest one.
    /// </summary>
    private int next;
    private double before;

    [Inject] private readonly FrameTime time = null!;

    public required Label Number { get; set; }

    public static SceneObject Build()
    {
        var number = Parts.Label("Number", "", TextStyles.Number with { Size = 30 }, Placement.AlongTop(44));
        number.Label.IsHitTarget = false;
        var place = Placement.Sized(260, 130);
        place.Hang(0, 0.5f, 12, 0); // where there are no buttons
        return new("Frames")
        {
            Components = { Placement.Fill(), new CanvasLayer { Order = DebuggerCanvas.Order + 2 } },
            Children = { new("Graph")
            {
                Components = { place, new FpsGraph { Number = number.Label, IsHitTarget = false } },
                Children = { number },
            } },
        };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Starts the clock anew, so that the first bar does not include time spent disabled.
        before = time.Real;
    }

    protected override void OnUpdate()
    {
        var now = time.Real;
        lengths[next] = (float)(now - before);
        (before, next) = (now, (next + 1) % Frames);
        // Runs on every 30th frame to keep the number readable. Unused slots are 0 and are not
        // counted: 30 frames of 0.02 s give 30 / 0.6 = 50 fps.
        if (next % FramesBetweenNumbers == 0) Number.Text = $"{lengths.Count(static length => length > 0) / lengths.Sum():F0} fps";
        Redraw();
    }

    protected override void Draw(Painter painter, float width, float height)
    {
        painter.Box(0, 0, width, height, 8, Color.Black.WithAlpha(0.6f));
        var step = width / Frames;
        for (var i = 0; i < Frames; i++)
        {
            var length = lengths[(next + i) % Frames];
            // Lengths of 0.05 s or more fill the full height; 0.025 s fills half.
            var bar = Math.Min(length / Highest, 1) * height;
            painter.Box(i * step, height - bar, step, bar, 0, length <= Fluent
                ? Color.Parse("#58d878") : length <= Slow ? Color.Parse("#ffc840") : KitColors.Loss);
        }
    }
}
