using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Tween clip for the opacity of an interface graphic, a group with all its content, a model or a decal.</summary>
public sealed class FadeTweenClip : TweenClip
{
    public TargetFadeField Target { get; init; } = new();
    public float Start { get; init; } = 1;
    public float Finish { get; init; }

    public override string GetTitleLabel(SceneObject host) => $"Fade [{Target.GetLabel(host)}]";

    protected override Tween CreateTween(SceneObject host)
    {
        var target = Target.Get(host);
        target.TweenedAlpha = Start;
        return Tween.To(target, static t => t.TweenedAlpha, static (t, alpha) => t.TweenedAlpha = alpha, Finish, Duration);
    }
}
