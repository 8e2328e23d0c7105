using System.Numerics;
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

    private readonly List<CanvasLayer> layers = [];

    public Canvas()
    {
        Painter = new() { Sprites = Sprites };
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
        for (var i = layers.Count - 1; i >= 0; i--) new HitSearch(hits).Search(layers[i], point);
    }

    /// <summary>Draws all layers onto a surface of the canvas' size in pixels.</summary>
    public void Draw(SKCanvas target)
    {
        Arrange();
        Painter.Begin(target, Scale);
        var before = target.Save();
        foreach (var layer in layers) new TreeDrawing(Painter, layer).Draw(Size);
        target.RestoreToCount(before);
    }

    /// <summary>Draws the samples of the shader warm-up.</summary>
    public void DrawSamples(SKCanvas target, PainterSamples samples)
    {
        Painter.Begin(target, Scale);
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

    private void FitLayer(CanvasLayer layer)
    {
        if (layer.Transform.Placement is { IsTop: true } top) top.FillCanvas(Size);
    }
}
