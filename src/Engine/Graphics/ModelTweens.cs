using Farshot.Engine.Tweens;

namespace Farshot.Engine.Graphics;

public static class ModelTweens
{
    extension(ModelRenderer model)
    {
        public Tween FadeTo(float alpha, float seconds) =>
            Tween.To(model, static m => m.Tint.A, static (m, to) => m.Tint = m.Tint.WithAlpha(to), alpha, seconds);

        public Tween TintTo(Color color, float seconds) => Tween.To(model, static m => m.Tint, static (m, to) => m.Tint = to, color, seconds);
    }
}
