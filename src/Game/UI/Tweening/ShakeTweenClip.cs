using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

public sealed class ShakeTweenClip : TweenClip
{
    /// <summary>What shakes; the tweener's own object without one.</summary>
    public Transform? Target { get; set; }
    public TransformFieldType Mode { get; set; }
    public Vector3 Strength { get; set; } = Vector3.One;
    public int Vibrato { get; set; } = 10;
    public float Randomness { get; set; } = 90;
    public bool FadeOut { get; set; } = true;

    protected override Tween CreateTween(SceneObject host)
    {
        var target = Target ?? host.Transform;
        return Mode switch
        {
            TransformFieldType.Position => target.ShakePosition(Strength, Duration, Vibrato, Randomness, FadeOut),
            TransformFieldType.Rotation => target.ShakeRotation(Strength, Duration, Vibrato, Randomness, FadeOut),
            _ => target.ShakeScale(Strength, Duration, Vibrato, Randomness, FadeOut),
        };
    }
}
