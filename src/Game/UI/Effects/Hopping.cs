using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Hops twice and rests: here is something to be had.</summary>
public sealed class Hopping : Component
{
    private const float Height = 14;
    private const float Rest = 1.4f; // seconds

    protected override void OnEnable()
    {
        var place = Object.Require<Placement>();
        var (low, high) = (place.Position, place.Position + new System.Numerics.Vector2(0, Height));
        new Sequence()
            .Append(place.MoveTo(high, 0.16f).With(Ease.OutQuad)).Append(place.MoveTo(low, 0.16f).With(Ease.InQuad))
            .Append(place.MoveTo(high, 0.16f).With(Ease.OutQuad)).Append(place.MoveTo(low, 0.16f).With(Ease.InQuad))
            .Wait(Rest).Repeat().While(this);
    }
}
