using System.Numerics;
using Farshot.Engine.Cameras;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Display list: the visible graphics of the canvas in drawing order, each with everything that its appearance depends on. The
/// difference between the lists of two frames are the regions that must be drawn again.
/// </summary>
internal sealed class DisplayList(Painter painter)
{
    private const float Rounding = 0.1f; // pixels

    private readonly List<Step> steps = [];
    private readonly Dictionary<Component, int> places = []; // of all steps; only filled when their order has changed
    private readonly List<int> clips = []; // steps whose end is still to come
    private SKRect canvas;

    /// <summary>Whether an opaque graphic fills the whole canvas: nothing below it is visible.</summary>
    public bool IsOpaque { get; private set; }

    /// <summary>Whether an image of the list shows what a camera draws.</summary>
    public bool Shows(CameraTexture texture)
    {
        foreach (var step in steps)
            if (step.Source is Image { Picture: CameraPicture picture } && picture.Texture == texture) return true;
        return false;
    }

    public void Clear(SKRect canvas)
    {
        steps.Clear();
        places.Clear();
        clips.Clear();
        (this.canvas, IsOpaque) = (canvas, false);
    }

    /// <param name="bounds">In pixels, with everything that exceeds the rectangle.</param>
    public void Add(Graphic graphic, in Matrix3x2 toPixels, Vector2 size, float alpha, SKRect bounds, SKRect box)
    {
        if (clips.Count == 0 && alpha >= 1 && SKRect.Inflate(box, Rounding, Rounding).Contains(canvas) && toPixels is { M12: 0, M21: 0 }
            && graphic is { IsOpaque: true, Color.A: >= 1, FillAmount: >= 1 })
        {
            steps.Clear();
            IsOpaque = true;
        }
        steps.Add(new() { Source = graphic, ToPixels = toPixels, Size = size, Alpha = alpha, Bounds = bounds });
    }

    public void Add(BitmapCache baked, in Matrix3x2 toPixels, Vector2 size, float alpha, SKRect bounds) =>
        steps.Add(new() { Source = baked, ToPixels = toPixels, Size = size, Alpha = alpha, Bounds = bounds, Pixels = baked.Pixels });

    /// <summary>Everything up to <see cref="EndClip"/> is clipped.</summary>
    public void BeginClip(Mask mask, in Matrix3x2 toPixels, Vector2 size, SKRect bounds)
    {
        clips.Add(steps.Count);
        steps.Add(new() { Source = mask, ToPixels = toPixels, Size = size, Alpha = mask.Radius, Bounds = bounds });
    }

    public void EndClip()
    {
        var begin = clips[^1];
        clips.RemoveAt(clips.Count - 1);
        steps.Add(default);
        steps[begin] = steps[begin] with { End = steps.Count };
    }

    /// <summary>Adds the parts of the canvas that look different from those of an earlier list.</summary>
    public void Compare(DisplayList before, Region changes)
    {
        var (next, latest) = (0, -1);
        for (var i = 0; i < steps.Count; i++)
        {
            var step = steps[i];
            if (step.Source is null) continue;
            step.Version = step.Source is Graphic graphic ? graphic.Version : 0;
            var place = before.Find(step.Source, next);
            if (place < 0) changes.Add(step.Bounds);
            else
            {
                var old = before.steps[place];
                before.steps[place] = old with { IsFound = true };
                next = place + 1;
                if (place < latest || !step.LooksLike(old)) // an object that was below another one may be above it now
                {
                    changes.Add(old.Bounds);
                    changes.Add(step.Bounds);
                }
                latest = Math.Max(latest, place);
            }
            steps[i] = step;
        }
        foreach (var old in before.steps)
            if (old is { Source: not null, IsFound: false }) changes.Add(old.Bounds);
    }

    /// <summary>Adds the parts of the canvas in which anything is drawn.</summary>
    public void Cover(Region region)
    {
        foreach (var step in steps)
            if (step.Source is Graphic or BitmapCache) region.Add(step.Bounds);
    }

    /// <summary>Draws everything that reaches into a part of the canvas.</summary>
    public void Draw(SKRect part)
    {
        for (var i = 0; i < steps.Count; i++)
        {
            var step = steps[i];
            if (step.Source is null)
            {
                painter.Canvas.Restore();
                continue;
            }
            if (!step.Bounds.IntersectsWith(part))
            {
                if (step.End > 0) i = step.End - 1;
                continue;
            }
            Use(step.ToPixels);
            painter.Alpha = step.Alpha;
            if (step.Source is Mask mask) painter.ClipTo(0, 0, step.Size.X, step.Size.Y, mask.Radius);
            else if (step.Source is BitmapCache baked) painter.Pixels(step.Pixels!, -baked.Margin, -baked.Margin);
            else
            {
                painter.IsProvisional = false;
                Draw((Graphic)step.Source, step.Size);
                steps[i] = step with { IsProvisional = painter.IsProvisional };
            }
        }
    }

    private void Draw(Graphic graphic, Vector2 size)
    {
        var isCut = graphic.FillAmount < 1 && graphic.IsCutByFilling;
        if (isCut)
        {
            painter.Canvas.Save();
            painter.ClipToFilling(graphic.FillFrom, graphic.FillAmount, size.X, size.Y);
        }
        ErrorIsolation.Guard(graphic, (painter, size), static (g, box) => g.Draw(box.painter, box.size.X, box.size.Y));
        if (isCut) painter.Canvas.Restore();
    }

    /// <summary>The place of a component in the list, or -1.</summary>
    /// <param name="guess">Where it is when the order has not changed.</param>
    private int Find(Component source, int guess)
    {
        while (guess < steps.Count && steps[guess].Source is null) guess++;
        if (guess < steps.Count && steps[guess].Source == source) return guess;
        if (places.Count == 0)
        {
            for (var i = 0; i < steps.Count; i++)
                if (steps[i].Source is { } known) places[known] = i;
        }
        return places.GetValueOrDefault(source, -1);
    }

    private void Use(in Matrix3x2 toPixels)
    {
        SKMatrix matrix = new(toPixels.M11, toPixels.M21, toPixels.M31, toPixels.M12, toPixels.M22, toPixels.M32, 0, 0, 1);
        painter.Canvas.SetMatrix(in matrix);
    }

    private record struct Step
    {
        public Component? Source; // null for the end of a clip
        public Matrix3x2 ToPixels; // from the top left of the rectangle
        public Vector2 Size;
        public float Alpha; // of a clip: the radius of its corners
        public int Version;
        public SKImage? Pixels;
        public SKRect Bounds;
        public int End; // of a clip: the first step after it
        public bool IsProvisional; // will look different as soon as its pixels are ready
        public bool IsFound;

        public readonly bool LooksLike(in Step old) =>
            !old.IsProvisional && Version == old.Version && Alpha == old.Alpha && Pixels == old.Pixels && Size == old.Size && ToPixels == old.ToPixels && Bounds == old.Bounds;
    }
}
