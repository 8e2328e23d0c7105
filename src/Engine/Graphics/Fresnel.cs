using Farshot.Engine.Tweens;

namespace Farshot.Engine.Graphics;

/// <summary>Fresnel flash: lights up the edges of models for a moment.</summary>
public sealed class Fresnel : Component
{
    private const float BlickSeconds = 0.2f;

    private Tween? blink;

    public IReadOnlyList<ModelRenderer> Renderers { get; set; } = [];

    private float Strength
    {
        get;
        set
        {
            field = value;
            foreach (var renderer in Renderers) renderer.EdgeGlow = Color.White.WithAlpha(value);
        }
    }

    public void Blick()
    {
        blink?.Kill();
        Strength = 1;
        blink = Tween.To(this, static edges => edges.Strength, static (edges, to) => edges.Strength = to, 0, BlickSeconds).While(this);
    }

    protected override void OnDisable()
    {
        blink?.Kill();
        Strength = 0;
    }
}
