namespace Farshot.Engine.Canvas;

/// <summary>Fills the rectangle with a skin: a panel, a button, a bar.</summary>
public sealed class Surface : Graphic
{
    public Skin? Skin { get; set => Set(ref field, value); }

    protected internal override bool IsOpaque => Skin is { IsOpaque: true };
    protected internal override float Overhang => Skin?.Overhang ?? 0;

    protected internal override void Draw(Painter painter, float width, float height)
    {
        if (Skin is { } skin) painter.Skin(skin, width, height, Color);
    }
}
