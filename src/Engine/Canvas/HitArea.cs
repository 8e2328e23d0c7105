namespace Farshot.Engine.Canvas;

/// <summary>Catches touches in its whole rectangle and draws nothing.</summary>
public sealed class HitArea : Graphic
{
    protected internal override void Draw(Painter painter, float width, float height) { }
}
