using Farshot.Engine;

namespace Farshot.Game.UI.Tweening;

/// <summary>Entry for one clip in an animation; the type selects which of the seven kinds is played.</summary>
public sealed class TweenElement
{
    public TweenType Type { get; set; }

    /// <summary>Excludes the clip from the animation.</summary>
    public bool Mute { get; set; }

    public MoveTweenClip Move { get => field ??= new(); set; }
    public RotateTweenClip Rotate { get => field ??= new(); set; }
    public ScaleTweenClip Scale { get => field ??= new(); set; }
    public ShakeTweenClip Shake { get => field ??= new(); set; }
    public PunchTweenClip Punch { get => field ??= new(); set; }
    public ColorTweenClip Color { get => field ??= new(); set; }
    public FadeTweenClip Fade { get => field ??= new(); set; }

    public TweenClip GetClip() => Type switch
    {
        TweenType.Move => Move,
        TweenType.Rotate => Rotate,
        TweenType.Scale => Scale,
        TweenType.Shake => Shake,
        TweenType.Punch => Punch,
        TweenType.Color => Color,
        TweenType.Fade => Fade,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "There is no such clip."),
    };

    /// <summary>Label of the element in a list: "(Muted) Move Local [Panel]".</summary>
    public string GetElementLabel(SceneObject host) => $"{(Mute ? "(Muted) " : "")}{GetClip().GetTitleLabel(host)}";
}

public enum TweenType { Move = 0, Rotate = 1, Scale = 2, Shake = 3, Punch = 4, Color = 5, Fade = 6 }
