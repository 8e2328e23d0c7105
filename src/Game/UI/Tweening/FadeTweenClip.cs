using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Fades a picture or a text, a group with all it holds, or a model.</summary>
public sealed class FadeTweenClip : TweenClip
{
    public required Component Target { get; set; }
    public float Start { get; set; } = 1;
    public float Finish { get; set; }

    protected override Tween CreateTween(SceneObject host)
    {
        switch (Target)
        {
            case Graphic graphic:
                graphic.Alpha = Start;
                return graphic.FadeTo(Finish, Duration);
            case Group group:
                group.Alpha = Start;
                return group.FadeTo(Finish, Duration);
            case ModelRenderer model:
                model.Tint = model.Tint.WithAlpha(Start);
                return model.FadeTo(Finish, Duration);
            default:
                throw new InvalidOperationException($"{Target} cannot fade.");
        }
    }
}
