namespace Farshot.Engine.Canvas;

/// <summary>Invisible hit area: receives touches in its whole rectangle.</summary>
public sealed class HitArea : Graphic
{
    protected internal override void Draw(Painter painter, float width, float height) { }
}
