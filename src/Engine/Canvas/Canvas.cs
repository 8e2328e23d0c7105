using System.Numerics;
using Farshot.Engine.Cameras;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Root of the interface: lays out, draws and hit-tests the layers of all scenes. The reference resolution is 1080 x 1920 units; a
/// wider or taller window has more space, never less.
/// </summary>
public sealed class Canvas : IDisposable
{
    public const float Width = 1080;
    public const float Height = 1920;

    private const int FramesBetweenRedraws = 100; // often enough for the painter's caches, which free what is not drawn for a while

    private readonly List<CanvasLayer> layers = [];
    private readonly Region changes = new();
    private DisplayList list, listBefore; // of this frame, and of the last one that was drawn by Update
    private bool isCollected;
    private int framesToRedraw;

    public Canvas()
    {
        Painter = new() { Sprites = Sprites };
        (list, listBefore) = (new(Painter), new(Painter));
        Resize((int)Width, (int)Height);
    }

    public Painter Painter { get; }

    /// <summary>The available space, in canvas units.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Pixels per canvas unit.</summary>
    public float Scale { get; private set; }

    /// <summary>The pictures for sprite tags in texts, by name.</summary>
    public Dictionary<string, Picture> Sprites { get; } = [];

    public void Resize(int pixelWidth, int pixelHeight)
    {
        var scale = Math.Max(0.05f, Math.Min(pixelWidth / Width, pixelHeight / Height));
        Vector2 size = new(pixelWidth / scale, pixelHeight / scale);
        if (size == Size && scale == Scale) return;
        (Size, Scale) = (size, scale);
        foreach (var layer in layers) FitLayer(layer);
    }

    /// <summary>Converts a point of the window, in pixels from its top left, to canvas units.</summary>
    public Vector2 FromPixels(Vector2 pixels) => new(pixels.X / Scale, Size.Y - pixels.Y / Scale);

    public Vector2 ToPixels(Vector2 point) => new(point.X * Scale, (Size.Y - point.Y) * Scale);

    /// <summary>Updates the layout of every layer; called once per frame, before drawing.</summary>
    public void Arrange()
    {
        isCollected = false;
        foreach (var layer in layers) layer.Transform.Placement?.SettleAll();
    }

    /// <summary>The topmost object that receives a touch at this point of the canvas.</summary>
    public SceneObject? HitTest(Vector2 point)
    {
        List<SceneObject> hits = [];
        HitTest(point, hits);
        return hits.FirstOrDefault();
    }

    /// <summary>Whether a press on the centre of an object would meet it, so that nothing covers it.</summary>
    public bool IsOnTop(SceneObject target)
    {
        var middle = target.Transform.ToWorldPoint(new(target.Transform.Placement!.Rect.Center, 0));
        return HitTest(new(middle.X, middle.Y)) is { } hit && (hit == target || hit.IsBelow(target));
    }

    /// <summary>Adds all objects under a point, the topmost first.</summary>
    public void HitTest(Vector2 point, List<SceneObject> hits)
    {
        Arrange();
        for (var i = layers.Count - 1; i >= 0; i--) new HitTest(hits).Search(layers[i], point);
    }

    /// <summary>Whether the interface covers the whole window in this frame, so that the world behind it need not be drawn.</summary>
    public bool IsOpaque
    {
        get
        {
            Collect();
            return list.IsOpaque;
        }
    }

    /// <summary>Whether an opaque page covers the picture of a camera in this frame, so that it need not be drawn.</summary>
    public bool IsHidden(CameraTexture texture) => IsOpaque && !list.Shows(texture);

    /// <summary>Draws all layers onto a surface of the canvas' size in pixels.</summary>
    public void Draw(SKCanvas target)
    {
        Collect();
        isCollected = false;
        Draw(target, Pixels);
    }

    /// <summary>Draws only what has changed since the last call, onto a surface that keeps its pixels.</summary>
    /// <param name="isNew">Draws everything, as the surface is empty.</param>
    /// <returns>The parts that were drawn, valid until the next call.</returns>
    public Region Update(SKCanvas target, bool isNew = false)
    {
        Collect();
        isCollected = false;
        changes.Clear();
        list.Compare(listBefore, changes);
        if (isNew || --framesToRedraw <= 0)
        {
            framesToRedraw = FramesBetweenRedraws;
            changes.Add(Pixels);
        }
        changes.Clip(SKRectI.Ceiling(Pixels));
        foreach (var part in changes.Parts)
        {
            var before = target.Save();
            target.ResetMatrix();
            target.ClipRect(part);
            target.Clear();
            Draw(target, part);
            target.RestoreToCount(before);
        }
        (list, listBefore) = (listBefore, list);
        return changes;
    }

    /// <summary>Adds the parts of the window in which the last <see cref="Update"/> has drawn anything.</summary>
    public void Cover(Region region) => listBefore.Cover(region);

    /// <summary>Draws the samples of the shader warm-up.</summary>
    public void DrawSamples(SKCanvas target, PainterSamples samples)
    {
        Painter.Begin(Scale);
        Painter.Canvas = target;
        samples.Draw(Painter);
    }

    public void Dispose() => Painter.Dispose();

    internal void Add(CanvasLayer layer)
    {
        layers.Add(layer);
        FitLayer(layer);
        Sort();
    }

    internal void Remove(CanvasLayer layer) => layers.Remove(layer);

    /// <summary>Sorts the layers by order; layers of the same order stay in the order of their creation.</summary>
    internal void Sort()
    {
        CanvasLayer[] sorted = [.. layers.OrderBy(static layer => layer.Order)];
        layers.Clear();
        layers.AddRange(sorted);
    }

    private SKRect Pixels => SKRect.Create(MathF.Round(Size.X * Scale), MathF.Round(Size.Y * Scale));

    /// <summary>Collects what is visible in this frame.</summary>
    private void Collect()
    {
        if (isCollected) return;
        Arrange();
        isCollected = true;
        Painter.Begin(Scale);
        list.Clear(Pixels);
        foreach (var layer in layers) new DisplayListBuilder(Painter, layer, list).Draw(Size);
    }

    private void Draw(SKCanvas target, SKRect part)
    {
        Painter.Canvas = target;
        var before = target.Save();
        list.Draw(part);
        target.RestoreToCount(before);
    }

    private void FitLayer(CanvasLayer layer)
    {
        if (layer.Transform.Placement is { IsTop: true } top) top.FillCanvas(Size);
    }
}
