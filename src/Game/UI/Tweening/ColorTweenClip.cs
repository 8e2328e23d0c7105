using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Tween clip for the colour of an interface graphic, a model or a decal.</summary>
public sealed class ColorTweenClip : TweenClip
{
    public TargetColorField Target { get; init; } = new();
    public Color Start { get; init; }
    public Color Finish { get; init; }

    public override string GetTitleLabel(SceneObject host) => $"Fade [{Target.GetLabel(host)}]";

    protected override Tween CreateTween(SceneObject host)
    {
        var target = Target.Get(host);
        target.TweenedColor = Start;
        return Tween.To(target, static t => t.TweenedColor, static (t, color) => t.TweenedColor = color, Finish, Duration);
    }
}
