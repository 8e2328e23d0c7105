using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Tween clip that shakes a transform randomly around its present value.</summary>
public sealed class ShakeTweenClip : TweenClip
{
    public TransformTargetField Target { get; init; } = new();
    public TransformModeField Mode { get; init; } = new();

    /// <summary>Largest deviation from the original value on each axis.</summary>
    public Vector3 Strength { get; init; } = Vector3.One;

    /// <summary>Changes of direction per second.</summary>
    public int Vibrato { get; init; } = 10;

    /// <summary>Largest random deviation from the opposite direction, in degrees.</summary>
    public float Randomness { get; init; } = 90;

    public bool FadeOut { get; init; } = true;

    public override string GetTitleLabel(SceneObject host) => $"Shake {Mode.Transform} [{Target.GetLabel(host)}]";

    protected override Tween CreateTween(SceneObject host)
    {
        var target = Target.Get(host);
        return Mode.Transform switch
        {
            TransformFieldType.Position => target.ShakePosition(Strength, Duration, Vibrato, Randomness, FadeOut),
            TransformFieldType.Rotation => target.ShakeRotation(Strength, Duration, Vibrato, Randomness, FadeOut),
            TransformFieldType.Scale => target.ShakeScale(Strength, Duration, Vibrato, Randomness, FadeOut),
            _ => throw Mode.OutOfRange(),
        };
    }
}
