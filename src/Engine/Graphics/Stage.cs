using System.Numerics;
using Farshot.Engine.Cameras;

namespace Farshot.Engine.Graphics;

/// <summary>Registry of everything visible in the world, with the quality settings for drawing it.</summary>
public sealed class Stage(FrameTime time)
{
    private const int UsualDisplayRate = 60;
    private const float StudioHeight = -1000;

    private readonly List<Effect> effects = [];
    private readonly List<Surroundings> places = [];
    private int studioCount;
    private int calmStudioCount;

    public QualityTier Quality { get; set; } = QualityTier.Medium;

    /// <summary>Refresh rate of the display in hertz. Systems report 0 or 1 if it is unknown.</summary>
    public int DisplayRate { get; set => field = value > 1 ? value : UsualDisplayRate; } = UsualDisplayRate;

    /// <summary>Frames that the quality tier wants in each refresh of the display: more than 1 on a slow display, otherwise 1.</summary>
    public float FramesPerRefresh => Math.Max(1, (float)Quality.FramesPerSecond / DisplayRate);

    /// <summary>
    /// Most frames a second. Where vertical sync sets the pace, the limit is higher: two clocks of nearly the same rate would repeat
    /// a picture every few seconds.
    /// </summary>
    public int FrameLimit => Quality.FramesPerSecond + (DisplayRate <= Quality.FramesPerSecond + 1 ? 3 : 0);

    /// <summary>Dynamic resolution, for tiers that allow it.</summary>
    public DynamicResolution Resolution { get; } = new();

    /// <summary>Software rendering: there is no graphics card, or no driver for it.</summary>
    public bool IsSoftwareRendered
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RendererChanged.Raise(this);
        }
    }

    /// <summary>The renderer is still compiling shaders: a loading screen should stay until it has finished.</summary>
    public bool IsPreparing { get; set; }

    /// <summary>Raised when the window has found out how it is drawn, which is after the services have started.</summary>
    public event Action? RendererChanged;

    /// <summary>Colour overlay of the world, below the interface, for fading out and in. Its opacity is the strength.</summary>
    public Color Fade { get; set; } = Color.Clear;

    public List<ModelRenderer> Models { get; } = [];

    /// <summary>The surroundings that were enabled last, or plain daylight. Those of studios and of single cameras are ignored.</summary>
    public Surroundings Surroundings =>
        places.FindLast(static place => place.Object.Get<Camera>() is null && !IsInStudio(place.Transform.WorldPosition)) ?? Daylight;

    /// <summary>Random numbers for effects, separate from the game's: visual effects must not change the result of a match.</summary>
    internal RandomSource Chance { get; } = new(1);

    internal float Seconds => (float)(time.Scaled % 3600);

    private Surroundings Daylight { get; } = new();

    /// <summary>The effects, sorted from the farthest to the nearest.</summary>
    public List<Effect> EffectsSeenFrom(Vector3 eye)
    {
        foreach (var effect in effects) effect.Distance = effect.DistanceFrom(eye);
        effects.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        return effects;
    }

    /// <summary>A free position for a studio: far below the world and out of sight of the others.</summary>
    internal Vector3 FreeStudioPlace() => new(1000 + studioCount++ % 100 * 50, StudioHeight, 0);

    /// <summary>Whether a studio that is drawn in every second frame uses the even ones: neighbouring studios alternate.</summary>
    internal bool IsNextCalmStudioEven() => calmStudioCount++ % 2 == 0;

    /// <summary>Whether a position belongs to a studio, which the weather of the world does not affect.</summary>
    internal static bool IsInStudio(Vector3 place) => place.Y < StudioHeight / 2;

    internal float DeltaOf(Clock clock) => clock is Clock.Scaled ? time.Delta : time.UnscaledDelta;

    internal void Add(Drawable drawable)
    {
        if (drawable is ModelRenderer model) Models.Add(model);
        else if (drawable is Effect effect) effects.Add(effect);
        else if (drawable is Surroundings place) places.Add(place);
    }

    internal void Remove(Drawable drawable)
    {
        if (drawable is ModelRenderer model) Models.Remove(model);
        else if (drawable is Effect effect) effects.Remove(effect);
        else if (drawable is Surroundings place) places.Remove(place);
    }
}
