using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>All that can be seen in the world at this moment, and how finely it is drawn.</summary>
public sealed class Stage(FrameTime time)
{
    private const float StudioHeight = -1000;

    private readonly List<Effect> effects = [];
    private readonly List<Surroundings> places = [];
    private int studioCount;
    private int calmStudioCount;

    public QualityTier Quality { get; set; } = QualityTier.Medium;

    /// <summary>Fewer pixels for a tier that allows it, while the machine is too slow for all.</summary>
    public DynamicResolution Resolution { get; } = new();

    /// <summary>The processor renders: there is no graphics card, or no driver for it.</summary>
    public bool IsSoftwareRendered { get; set; }

    /// <summary>A colour over the whole world, as strong as its opacity: for fading out and in below the interface.</summary>
    public Color Fade { get; set; } = Color.Clear;

    public List<ModelRenderer> Models { get; } = [];

    /// <summary>The light and air of the place that was entered last; plain daylight when there is none. A studio has its own, and keeps it to
    /// itself.</summary>
    public Surroundings Surroundings => places.FindLast(static place => !IsInStudio(place.Transform.WorldPosition)) ?? Daylight;

    /// <summary>What effects leave to chance. The game's own chance stays untouched by what only the eye sees.</summary>
    internal RandomSource Chance { get; } = new(1);

    internal float Seconds => (float)(time.Scaled % 3600);

    private Surroundings Daylight { get; } = new();

    /// <summary>The effects, the farthest first.</summary>
    public List<Effect> EffectsSeenFrom(Vector3 eye)
    {
        foreach (var effect in effects) effect.Distance = effect.DistanceFrom(eye);
        effects.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        return effects;
    }

    /// <summary>Far off below the world, and out of sight of the studio before.</summary>
    internal Vector3 FreeStudioPlace() => new(1000 + studioCount++ % 100 * 50, StudioHeight, 0);

    /// <summary>Whether a studio that renews its picture in every second frame does so in the even ones: those beside each other take turns.</summary>
    internal bool IsNextCalmStudioEven() => calmStudioCount++ % 2 == 0;

    /// <summary>Whether a place is one of studios: the weather of the world does not reach it.</summary>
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
