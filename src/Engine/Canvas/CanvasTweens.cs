using System.Numerics;
using Farshot.Engine.Tweens;

namespace Farshot.Engine.Canvas;

/// <summary>Tweens of interface objects. Those of <see cref="Transform"/> work here too.</summary>
public static class CanvasTweens
{
    extension(Placement place)
    {
        /// <summary>Tweens the offset from the anchors.</summary>
        public Tween MoveTo(Vector2 position, float seconds) =>
            Tween.To(place, static p => p.Position, static (p, to) => p.Position = to, position, seconds);

        /// <summary>Tweens the horizontal offset only, so that another tween can change the vertical one at the same time.</summary>
        public Tween MoveXTo(float x, float seconds) =>
            Tween.To(place, static p => p.Position.X, static (p, to) => p.Position = p.Position with { X = to }, x, seconds);

        public Tween MoveYTo(float y, float seconds) =>
            Tween.To(place, static p => p.Position.Y, static (p, to) => p.Position = p.Position with { Y = to }, y, seconds);
    }

    extension(Graphic graphic)
    {
        public Tween FadeTo(float alpha, float seconds) => Tween.To(graphic, static g => g.Alpha, static (g, to) => g.Alpha = to, alpha, seconds);
        public Tween ColorTo(Color color, float seconds) => Tween.To(graphic, static g => g.Color, static (g, to) => g.Color = to, color, seconds);
        public Tween FillTo(float amount, float seconds) => Tween.To(graphic, static g => g.FillAmount, static (g, to) => g.FillAmount = to, amount, seconds);
    }

    extension(Group group)
    {
        public Tween FadeTo(float alpha, float seconds) => Tween.To(group, static g => g.Alpha, static (g, to) => g.Alpha = to, alpha, seconds);
    }
}
