using Farshot.Engine.Canvas;

namespace Farshot.Game.Core.Attributes;

/// <summary>The picture of something.</summary>
public class SpriteAttribute : ObjectAttribute<Picture>
{
    public SpriteAttribute() { }

    public SpriteAttribute(Picture picture) => Value = picture;
}
