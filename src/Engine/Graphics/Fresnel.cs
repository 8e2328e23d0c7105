using Farshot.Engine.Tweens;

namespace Farshot.Engine.Graphics;

/// <summary>Lights up the edges of models: for as long as something is marked, or for a blink.</summary>
public sealed class Fresnel : Component
{
    private Tween? blink;

    public IReadOnlyList<ModelRenderer> Renderers { get; set; } = [];
    public Color Color { get; set; } = Color.White;

    /// <summary>So long does a blink fade.</summary>
    public float BlickSeconds { get; set; } = 0.2f;

    /// <summary>Marks the models until it is switched off again.</summary>
    public bool IsPulse
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            blink?.Kill();
            Strength = value ? 1 : 0;
        }
    }

    private float Strength
    {
        get;
        set
        {
            field = value;
            foreach (var renderer in Renderers) renderer.EdgeGlow = Color.WithAlpha(Color.A * value);
        }
    }

    public void Blick()
    {
        blink?.Kill();
        Strength = 1;
        if (!IsPulse) blink = Tween.To(this, static edges => edges.Strength, static (edges, to) => edges.Strength = to, 0, BlickSeconds).While(this);
    }

    protected override void OnDisable()
    {
        blink?.Kill();
        Strength = 0;
    }

    protected override void OnEnable() => Strength = IsPulse ? 1 : 0;
}
