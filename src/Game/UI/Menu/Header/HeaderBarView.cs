using System.Globalization;
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Config.Texts;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Menu.Header;

public sealed class HeaderBarView : MainMenuViewBase
{
    private const int FlyingCoins = 9;
    private const float FlightSeconds = 0.5f;

    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly IHapticsManager haptics = null!;
    [Inject] private readonly SoundManager sounds = null!;

    private readonly Dictionary<CurrencyType, Tween> counting = [];
    private readonly Dictionary<CurrencyType, int> amounts = [];

    public required Label Name { get; set; }
    public required Label Wins { get; set; }
    public required Button Settings { get; set; }
    public required SceneObject Money { get; set; }
    public required SceneObject Gems { get; set; }

    /// <summary>How long a balance counts up or down, in seconds.</summary>
    public float EnlargeDuration { get; set; } = 1;

    public event Action<CurrencyType>? OnCurrencyClicked;
    public event Action? OnSettingsClicked;

    public SceneObject CounterOf(CurrencyType currency) => currency is CurrencyType.Money ? Money : Gems;

    public void SetPlayer(string name, int wins)
    {
        Name.Text = name;
        Wins.Text = string.Create(CultureInfo.InvariantCulture, $"{wins} {texts.GetTranslation("HomeScreen.Wins")}");
    }

    public void SetCurrencyValue(CurrencyType currency, int amount)
    {
        amounts[currency] = amount;
        CounterOf(currency).Find("Text")!.Require<Label>().Text = Math.Max(0, amount).ToString("N0", CultureInfo.InvariantCulture);
    }

    /// <summary>Counts to a balance from the number on the screen, also when it is just counting to another one.</summary>
    public void AnimateCurrency(CurrencyType currency, int target)
    {
        if (counting.Remove(currency, out var before)) before.Kill();
        var start = Math.Max(0, amounts.GetValueOrDefault(currency));
        counting[currency] = Tween.Run(this, (view, part) => view.SetCurrencyValue(currency, (int)Math.Round(start + ((double)target - start) * part)), EnlargeDuration)
            .On(TweenClock.Unscaled);
    }

    /// <summary>Coins burst out of a point and find their way to the counter, one after the other.</summary>
    public async Task FlyIn(CurrencyType currency, Vector3 from)
    {
        var target = CounterOf(currency).Find("Icon")!;
        for (var coin = 0; coin < FlyingCoins; coin++)
        {
            var flying = Parts.Icon("Flying", target.Require<Image>().Picture!, Placement.Sized(96, 96));
            Object.Children.Add(flying);
            flying.Transform.WorldPosition = from;
            var angle = coin * MathF.Tau / FlyingCoins;
            var burst = from + new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * 130;
            new Sequence()
                .Append(flying.Transform.MoveTo(burst, 0.25f).With(Ease.OutQuad))
                .Wait(coin * 0.05f)
                .Append(flying.Transform.MoveTo(target.Transform.WorldPosition, FlightSeconds).With(Ease.InOutSine))
                .Join(flying.Transform.ScaleTo(0.8f, FlightSeconds))
                .Call(() => Arrive(flying, target))
                .For(flying.Transform).On(TweenClock.Unscaled);
        }
        await Wait.Seconds(0.25 + FlyingCoins * 0.05 + FlightSeconds, Clock.Unscaled);
    }

    protected override void OnCreate()
    {
        Money.Find("More")!.Require<Button>().OnPointerClick += () => OnCurrencyClicked.Raise(CurrencyType.Money, this);
        Gems.Find("More")!.Require<Button>().OnPointerClick += () => OnCurrencyClicked.Raise(CurrencyType.Gems, this);
        Settings.OnPointerClick += () => OnSettingsClicked.Raise(this);
    }

    private void Arrive(SceneObject coin, SceneObject target)
    {
        coin.Destroy();
        target.Transform.Scale = new(1);
        target.Transform.PunchScale(new(0.15f), 0.2f, 5).On(TweenClock.Unscaled);
        sounds.Play("coin");
        haptics.PlayAction(HapticsAction.UIFlyToInventory);
    }

    /// <summary>A hidden bar has nothing to count for: it shows the end.</summary>
    protected override void OnDisable()
    {
        foreach (var tween in counting.Values) tween.Complete();
        counting.Clear();
    }
}
