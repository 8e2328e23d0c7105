/*
 * Builds the tween that turns a target, in local or world space as Space selects, once the start
 * rotation is applied.
 */
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Tween clip for a rotation, in degrees (pitch, yaw, roll).</summary>
public sealed class RotateTweenClip : TweenTransformClip
{
    public RotationModeField Mode { get; init; } = new();
    public SpaceField Space { get; init; } = new();

    public override string GetTitleLabel(SceneObject host) => $"{(Space.IsLocal ? "Rotate Local" : "Rotate")} [{Target.GetLabel(host)}]";

    protected override Tween CreateTween(SceneObject host)
    {
        var (target, axes) = (Target.Get(host), Axis.Axes);
        ApplyStart(host, target, axes, Space.GetRotation, Space.SetRotation);
        if (axes is Axes.None) return new Sequence();
        var finish = Finish.Get(host, host.Transform, Space.GetRotation);
        // TurnMode decides the path: from 0 to 270 degrees, Fast goes 90 degrees the other way,
        // while FastBeyond360 turns through the full 270.
        return Space.IsLocal ? target.TurnLocalTo(finish, Duration, Mode.TurnMode, axes) : target.TurnTo(finish, Duration, Mode.TurnMode, axes);
    }
}
