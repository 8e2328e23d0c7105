using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Changes the colour of a picture or a text, or of a model.</summary>
public sealed class ColorTweenClip : TweenClip
{
    public required Component Target { get; set; }
    public Color Start { get; set; }
    public Color Finish { get; set; }

    protected override Tween CreateTween(SceneObject host)
    {
        switch (Target)
        {
            case Graphic graphic:
                graphic.Color = Start;
                return graphic.ColorTo(Finish, Duration);
            case ModelRenderer model:
                model.Tint = Start;
                return model.ColorTo(Finish, Duration);
            default:
                throw new InvalidOperationException($"{Target} has no colour.");
        }
    }
}
