using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop.World;

/// <summary>
/// Render cache of the scenery (colour and depth) while the camera rests. Once it is filled, one slice of it is redrawn in each frame,
/// so the cost of a full redraw is spread over several frames; grass then sways at a lower rate than everything else moves.
/// </summary>
internal sealed class SceneryCache(int width, int height) : IDisposable
{
    /// <summary>Frames that one full redraw takes.</summary>
    public const int Slices = 6;

    private RenderTarget back = New(width, height), front = New(width, height);
    private FrameUniforms lastView;
    private int lastScenery;

    /// <summary>The slice to draw into <see cref="Back"/> in this frame: all of the scenery while the cache is empty.</summary>
    public int Slice { get; private set; } = ModelPass.Scenery;

    /// <summary>The target that is being redrawn.</summary>
    public RenderTarget Back => back;

    /// <summary>The last complete picture of the scenery.</summary>
    public RenderTarget Front => front;

    /// <summary>Whether camera, light and scenery are those of the frame before. Otherwise the cache is invalidated.</summary>
    /// <param name="scenery">A hash of what belongs to the scenery and where it stands.</param>
    public bool IsValidFor(in FrameUniforms view, int scenery)
    {
        var timeless = view;
        timeless.Eye.W = 0; // the time
        if (scenery == lastScenery && AsBytes(timeless).SequenceEqual(AsBytes(lastView))) return true;
        (lastView, lastScenery, Slice) = (timeless, scenery, ModelPass.Scenery);
        return false;

        static ReadOnlySpan<byte> AsBytes(in FrameUniforms block) => MemoryMarshal.AsBytes(new ReadOnlySpan<FrameUniforms>(in block));
    }

    /// <summary>Moves on to the next slice; after the last one the buffers are swapped.</summary>
    public void FinishSlice()
    {
        var isComplete = Slice is ModelPass.Scenery or Slices - 1;
        Slice = isComplete ? 0 : Slice + 1;
        if (isComplete) (back, front) = (front, back);
    }

    /// <summary>Caches a picture of another size. Returns false if the targets are too small.</summary>
    public bool TryResize(int width, int height) => back.TryResize(width, height) && front.TryResize(width, height);

    public void Dispose()
    {
        back.Dispose();
        front.Dispose();
    }

    private static RenderTarget New(int width, int height) => new(width, height, Gl.R11G11B10F, hasDepth: true);
}
