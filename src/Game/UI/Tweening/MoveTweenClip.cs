/*
 * Builds the tween that carries a target to its finish position, in local or world space as Space
 * selects. The start value is applied while the tween is being created, not when it begins to
 * play.
 */
using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Tween clip for a position.</summary>
public sealed class MoveTweenClip : TweenTransformClip
{
    public SpaceField Space { get; init; } = new();

    public override string GetTitleLabel(SceneObject host) => $"{(Space.IsLocal ? "Move Local" : "Move")} [{Target.GetLabel(host)}]";

    protected override Tween CreateTween(SceneObject host)
    {
        var (target, axes) = (Target.Get(host), Axis.Axes);
        var finish = Finish.Get(host, target, Space.GetPosition); // read the present position before the start value is applied
        ApplyStart(host, target, axes, Space.GetPosition, Space.SetPosition);
        // With no axis enabled, an empty sequence takes the place of the move.
        if (axes is Axes.None) return new Sequence();
        return Space.IsLocal ? target.MoveLocalTo(finish, Duration, axes) : target.MoveTo(finish, Duration, axes);
    }
}
