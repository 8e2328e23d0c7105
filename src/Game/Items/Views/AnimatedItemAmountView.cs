using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Items.Views;

/// <summary>An <see cref="ItemAmountView"/> that counts to each new amount. The first one is shown at once.</summary>
public sealed class AnimatedItemAmountView : ItemAmountView
{
    private const float IconScale = 1.2f;

    [Inject] private readonly Preferences preferences = null!;

    private Tween? counting;
    private int current;
    private bool isInitialized;

    /// <summary>Seconds of a count.</summary>
    public float AnimationDuration { get; set; } = 0.7f;

    /// <summary>Colour of the number while it grows; null keeps it white.</summary>
    public Color? GreenColor { get; set; }

    /// <summary>Pulses when the amount grows.</summary>
    public SceneObject? ItemIcon { get; set; }

    public override void UpdateState()
    {
        var target = Amount;
        preferences.Set($"{ItemId}_currentAmount", target);
        counting?.Kill();
        if (!isInitialized)
        {
            (isInitialized, current) = (true, target);
            SetInstantValue(target);
            return;
        }
        var (start, isShort) = (current, RoundToK && current > 999); // one form for the whole count
        if (start < target) Emphasize();
        counting = Tween.Run(this, (view, part) =>
        {
            view.current = (int)Math.Round(start + ((double)target - start) * part);
            view.Write(view.current, isShort);
            if (part >= 1) view.AmountText.Color = Color.White;
        }, AnimationDuration).While(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        counting?.Kill();
        AmountText.Color = Color.White;
        isInitialized = false;
    }

    private void Emphasize()
    {
        AmountText.Color = GreenColor ?? Color.White;
        if (ItemIcon is not { } icon) return;
        new Sequence().Append(icon.Transform.ScaleTo(IconScale, 0.35f)).Append(icon.Transform.ScaleTo(1, 0.2f).With(Ease.Linear)).While(this);
    }
}
