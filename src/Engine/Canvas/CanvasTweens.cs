using System.Numerics;
using Farshot.Engine.Tweens;

namespace Farshot.Engine.Canvas;

/// <summary>Movements of the interface. What moves in the world moves here too: see the tweens of Transform.</summary>
public static class CanvasTweens
{
    extension(Placement place)
    {
        /// <summary>Moves to a distance from its anchors.</summary>
        public Tween MoveTo(Vector2 position, float seconds) =>
            Tween.To(place, static p => p.Position, static (p, to) => p.Position = to, position, seconds);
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
