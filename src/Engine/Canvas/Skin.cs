namespace Farshot.Engine.Canvas;

/// <summary>
/// A box drawn in many layers: shadow, contour, gloss. It is drawn once for each height and kept as a picture whose middle
/// stretches, so that a screen full of them costs little. Skins that are equal share their picture.
/// </summary>
public abstract record Skin
{
    /// <summary>How far the corners reach; between them every column looks the same.</summary>
    public virtual float Ends => 60;

    /// <summary>A taller box shows the look of this height, stretched between the corners.</summary>
    public virtual float MostHeight => float.PositiveInfinity;

    /// <summary>A look that is not worth keeping: it lasts a few frames only, or is so large that drawing it costs less.</summary>
    public virtual bool IsPassing => false;

    /// <summary>Draws into a box that begins at (0, 0), y down. Shadows may reach beyond it.</summary>
    public abstract void Draw(Painter painter, float width, float height);
}
