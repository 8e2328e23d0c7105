using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Hud.Feats;

/// <summary>Counter of the money that feats have earned in this match.</summary>
public sealed class RewardsMoneyIndicator : Component
{
    private const float CountSeconds = 0.3f;

    [Inject] private readonly SoundManager sounds = null!;

    private readonly Stack<Image> freeFlyingIcons = [];
    private Tween? counting;
    private int total;
    private float shown;

    public required Label TotalMoney { get; set; }
    public required Image MoneyIcon { get; set; }

    public static SceneObject Build()
    {
        var counter = Counters.Currency(CurrencyIcons.Money, "0", 200);
        counter.Add(new RewardsMoneyIndicator { TotalMoney = counter.Label, MoneyIcon = counter.Icon });
        return counter;
    }

    /// <summary>Shows an amount without animation.</summary>
    public void SetTotalMoney(int value)
    {
        counting?.Kill();
        total = value;
        Show(value);
    }

    /// <summary>Counts up by an amount that has arrived.</summary>
    public void AddEarnedMoney(int amount)
    {
        total += amount;
        sounds.Play("coin");
        counting?.Kill();
        counting = Tween.To(this, static counter => counter.shown, static (counter, value) => counter.Show(value), total, CountSeconds).With(Ease.Linear);
    }

    /// <summary>Creates a coin that flies to the counter, in front of everything else.</summary>
    public Image TakeFlyingIcon()
    {
        if (!freeFlyingIcons.TryPop(out var icon))
        {
            icon = new() { Picture = MoneyIcon.Picture, IsHitTarget = false };
            Object.Parent!.Children.Add(new("Coin") { Components = { Placement.Sized(88, 88), icon } });
        }
        icon.Object.SiblingIndex = int.MaxValue;
        icon.Object.Active = true;
        return icon;
    }

    public void ReturnFlyingIcon(Image icon)
    {
        icon.Object.Active = false;
        freeFlyingIcons.Push(icon);
    }

    private void Show(float value)
    {
        shown = value;
        TotalMoney.Text = $"{(int)MathF.Ceiling(value)}";
    }
}
