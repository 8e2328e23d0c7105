using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Tween clip for the colour of an interface graphic, a model or a decal.</summary>
public sealed class ColorTweenClip : TweenClip
{
    public TargetColorField Target { get; set; } = new();
    public Color Start { get; set; }
    public Color Finish { get; set; }

    public override string GetTitleLabel(SceneObject host) => $"Fade [{Target.GetLabel(host)}]";

    protected override Tween CreateTween(SceneObject host)
    {
        var target = Target.Get(host);
        target.TweenedColor = Start;
        return Tween.To(target, static t => t.TweenedColor, static (t, color) => t.TweenedColor = color, Finish, Duration);
    }
}
