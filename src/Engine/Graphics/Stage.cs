namespace Farshot.Engine.Graphics;

/// <summary>All that can be seen in the world at this moment, and how finely it is drawn.</summary>
public sealed class Stage
{
    private readonly List<Surroundings> places = [];

    public QualityTier Quality { get; set; } = QualityTier.Medium;

    /// <summary>A colour over the whole world, as strong as its opacity: for fading out and in below the interface.</summary>
    public Color Fade { get; set; } = Color.Clear;

    public List<ModelRenderer> Models { get; } = [];

    /// <summary>The light and air of the place that was entered last; plain daylight when there is none.</summary>
    public Surroundings Surroundings => places.Count > 0 ? places[^1] : Daylight;

    private Surroundings Daylight { get; } = new();

    internal void Add(Drawable drawable)
    {
        if (drawable is ModelRenderer model) Models.Add(model);
        if (drawable is Surroundings place) places.Add(place);
    }

    internal void Remove(Drawable drawable)
    {
        if (drawable is ModelRenderer model) Models.Remove(model);
        if (drawable is Surroundings place) places.Remove(place);
    }
}
