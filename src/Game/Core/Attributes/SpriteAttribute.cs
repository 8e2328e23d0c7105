using Farshot.Engine.Canvas;

namespace Farshot.Game.Core.Attributes;

/// <summary>Reference to a picture.</summary>
public class SpriteAttribute : ObjectAttribute<Picture>
{
    public SpriteAttribute() { }

    public SpriteAttribute(Picture picture) => Value = picture;
}
