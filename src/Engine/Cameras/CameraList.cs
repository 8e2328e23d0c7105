using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Registry of the active cameras, and the size of the screen that they share.</summary>
public sealed class CameraList(World world)
{
    private readonly List<VirtualCamera> activated = [];
    private readonly List<CameraDirector> directors = [];
    private readonly List<Camera> cameras = [];
    private readonly List<Camera> drawing = [];

    /// <summary>In pixels; updated by the window before each frame.</summary>
    public Vector2 ScreenSize { get; set; } = new(1080, 1920);

    /// <summary>Held while a page covers the whole screen, so that the world behind it is not drawn.</summary>
    public CountedLock Covers { get; } = new();

    /// <summary>In drawing order. Overlays are drawn with their base camera and not listed.</summary>
    public IReadOnlyList<Camera> Drawing => Sort();

    /// <summary>The main camera: the last one that draws to the screen.</summary>
    public Camera? Main
    {
        get
        {
            Camera? main = null;
            foreach (var camera in Sort())
                if (camera.Target is null) main = camera;
            return main;
        }
    }

    /// <summary>The virtual camera that was activated last.</summary>
    public VirtualCamera? Live => activated.Count > 0 ? activated[^1] : null;

    /// <summary>Steps every camera director.</summary>
    public void Step()
    {
        foreach (var director in directors) world.Guard(director, static d => d.Step());
    }

    internal void Add(VirtualCamera camera) => activated.Add(camera);
    internal void Remove(VirtualCamera camera) => activated.Remove(camera);
    internal void Add(CameraDirector director) => directors.Add(director);
    internal void Remove(CameraDirector director) => directors.Remove(director);
    internal void Add(Camera camera) => cameras.Add(camera);
    internal void Remove(Camera camera) => cameras.Remove(camera);

    private List<Camera> Sort()
    {
        drawing.Clear();
        foreach (var camera in cameras)
        {
            if (camera.IsOverlay) continue;
            var place = drawing.Count;
            while (place > 0 && drawing[place - 1].Order > camera.Order) place--;
            drawing.Insert(place, camera);
        }
        return drawing;
    }
}
