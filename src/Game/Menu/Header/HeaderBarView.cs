using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Menu.Header;

/// <summary>View of the bar at the top of the main menu: the player's name and wins, the balances, and the settings button.</summary>
public sealed class HeaderBarView : MainMenuViewBase
{
    public const float EnlargeDuration = 1; // seconds for counting to a new balance

    [Inject] private readonly Localization texts = null!;

    private readonly Dictionary<CurrencyType, Tween> counting = [];
    private readonly Dictionary<CurrencyType, int> amounts = [];
    private readonly CountedLock raised = new();
    private readonly CountedLock paused = new();
    private int wins;

    public required Label Name { get; set; }
    public required Label Wins { get; set; }
    public required Button Settings { get; set; }

    /// <summary>Cheat button for testers that wins a match at once.</summary>
    public required Button WinCheat { get; set; }

    public required WalletCounter Money { get; set; }
    public required WalletCounter Gems { get; set; }

    /// <summary>Particle animation of rewards that fly to the counters.</summary>
    public required ParticleController Particles { get; set; }

    /// <summary>Haptics while a balance counts.</summary>
    public required HapticsSequence Ticks { get; set; }

    public event Action<CurrencyType>? OnCurrencyClicked;
    public event Action? OnSettingsClicked;
    public event Action? OnWinCheatClicked;

    public WalletCounter CounterOf(CurrencyType currency) => currency is CurrencyType.Money ? Money : Gems;

    public void SetPlayer(string name, int wins)
    {
        Name.Text = name;
        this.wins = wins;
        WriteWins();
    }

    private void WriteWins() => Wins.Text = $"{wins} {texts.GetTranslation(wins == 1 ? "HomeScreen.Win" : "HomeScreen.Wins")}";

    public void SetCurrencyValue(CurrencyType currency, int amount)
    {
        amounts[currency] = amount;
        CounterOf(currency).Label.Text = $"{Math.Max(0, amount)}";
    }

    /// <summary>Draws the counters and the particles above the other screens until the result is disposed.</summary>
    public IDisposable Raise() => raised.Take();

    /// <summary>Pauses the counters until the result is disposed; then they count to the present balances.</summary>
    public IDisposable Pause() => paused.Take();

    /// <summary>Counts from the displayed number to a balance, even during another count.</summary>
    public void AnimateCurrency(CurrencyType currency, int target)
    {
        if (counting.Remove(currency, out var before)) before.Kill();
        var start = Math.Max(0, amounts.GetValueOrDefault(currency));
        if (target > start) Ticks.UseDefaultHaptics();
        else Ticks.UseAlternativeHaptics();
        counting[currency] = Tween.Run(this, (view, part) =>
        {
            view.SetCurrencyValue(currency, (int)Math.Round(start + ((double)target - start) * part));
            if (target != start) view.Ticks.Tick();
        }, EnlargeDuration).On(TweenClock.Unscaled);
        if (paused.IsHeld) counting[currency].Pause();
    }

    protected override void OnCreate()
    {
        Money.More.OnPointerClick += () => OnCurrencyClicked.Raise(CurrencyType.Money, this);
        Gems.More.OnPointerClick += () => OnCurrencyClicked.Raise(CurrencyType.Gems, this);
        Settings.OnPointerClick += () => OnSettingsClicked.Raise(this);
        WinCheat.OnPointerClick += () => OnWinCheatClicked.Raise(this);
        paused.Changed += isPaused =>
        {
            foreach (var tween in counting.Values)
            {
                if (isPaused) tween.Pause();
                else tween.Play();
            }
        };
        foreach (var part in (SceneObject[])[Money, Gems, Particles.Object])
        {
            var layer = part.Add(new CanvasLayer { Order = (int)UILayer.Overlay, Enabled = false });
            raised.Changed += isRaised =>
            {
                layer.Enabled = isRaised;
                if (isRaised && part != Particles.Object) part.PlayMotion("swell_in", clock: TweenClock.Unscaled); // it appears above the page that covered it
            };
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        texts.LanguageChanged += WriteWins;
    }

    /// <summary>Jumps to the final balances, since a hidden bar is not animated.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        texts.LanguageChanged -= WriteWins;
        foreach (var tween in counting.Values) tween.Complete();
        counting.Clear();
    }
}
