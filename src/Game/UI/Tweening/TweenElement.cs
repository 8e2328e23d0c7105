using Farshot.Engine;

namespace Farshot.Game.UI.Tweening;

/// <summary>Entry for one clip in an animation; the type selects which of the seven kinds is played.</summary>
public sealed class TweenElement
{
    public TweenType Type { get; init; }

    /// <summary>Excludes the clip from the animation.</summary>
    public bool Mute { get; set; }

    public MoveTweenClip Move { get => field ??= new(); init; }
    public RotateTweenClip Rotate { get => field ??= new(); init; }
    public ScaleTweenClip Scale { get => field ??= new(); init; }
    public ShakeTweenClip Shake { get => field ??= new(); init; }
    public PunchTweenClip Punch { get => field ??= new(); init; }
    public ColorTweenClip Color { get => field ??= new(); init; }
    public FadeTweenClip Fade { get => field ??= new(); init; }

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
