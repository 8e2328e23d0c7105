namespace Farshot.Engine.Canvas;

/// <summary>
/// Base of the box styles with shadow, contour and gloss. A skin is rasterised once per height and cached as a picture whose middle
/// is stretched. Equal skins share their picture.
/// </summary>
public abstract record Skin
{
    /// <summary>Width of the ends that are not stretched; all columns between them must look the same.</summary>
    public virtual float Ends => 60;

    /// <summary>A taller box uses the picture of this height, stretched between the corners.</summary>
    public virtual float MostHeight => float.PositiveInfinity;

    /// <summary>Not cached: it lasts for a few frames only, or is so large that drawing it costs less.</summary>
    public virtual bool IsUncached => false;

    /// <summary>Whether it fills the whole box with opaque colours, as the background of a page does: nothing behind it is drawn then.</summary>
    public virtual bool IsOpaque => false;

    /// <summary>Uncached, but of many kinds of shapes that seldom change: where there is no graphics card, it is cached after all.</summary>
    public virtual bool IsScenery => false;

    /// <summary>How far it draws beyond its box, for example a shadow.</summary>
    public virtual float Overhang => 80;

    /// <summary>Draws into a box with its top left corner at (0, 0), y down. Shadows may reach beyond it.</summary>
    public abstract void Draw(Painter painter, float width, float height);
}
