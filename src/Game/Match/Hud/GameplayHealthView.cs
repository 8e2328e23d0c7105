using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Match.Hud;

/// <summary>
/// Health bar of one fighter. Lost health drops at once but stays visible as a pale segment for a moment, to show the size of the
/// damage.
/// </summary>
public sealed class GameplayHealthView : Component
{
    private const float CountSeconds = 1;
    private const float FillDuration = 0.25f; // for each of the bar's two stages
    private const float DamageTextFadeDuration = 0.15f;
    private const float DamageTextDuration = 0.6f;

    private readonly List<Tween> playing = [];
    private ICharacterListener? character;

    public Color TextColor { get; set; } = Color.White;

    public required Graphic CurrentHealthFill { get; set; }
    public required Graphic PreviousHealthFill { get; set; }

    /// <summary>The bottom layer; shows the target value of a gain.</summary>
    public required Graphic AdditiveHealthFill { get; set; }

    public required Label DamageText { get; set; }
    public required Label CurrentHealthText { get; set; }

    public void Initialize(ICharacterListener characterListener)
    {
        Forget();
        character = characterListener;
        var (health, max) = character.GetHealthData();
        CurrentHealthText.Text = $"{HealthDisplay.ToDisplayHealth(health)}";
        CurrentHealthFill.FillAmount = PreviousHealthFill.FillAmount = AdditiveHealthFill.FillAmount = Share(health, max);
        character.OnHealthChanged += Change;
    }

    protected override void OnCreate() => DamageText.Object.Active = false;

    protected override void OnDestroy() => Forget();

    private void Forget()
    {
        character?.OnHealthChanged -= Change;
        character = null;
        StopAll();
    }

    private void Change(float health, float difference, float max)
    {
        if (health > max) Log.Error($"[BUG HUNT] Wrong health values: {health} > {max}; {difference}");
        StopAll(); // only the latest hit is animated
        Count(health, health - difference);
        TellDamage((int)difference);
        MoveBar(Share(health, max), Share(health - difference, max));
    }

    private void Count(float health, float before) => playing.Add(Tween.Run(this, (view, progress) =>
        view.CurrentHealthText.Text = $"{HealthDisplay.ToDisplayHealth(before + (health - before) * progress)}", CountSeconds));

    private void TellDamage(int difference)
    {
        DamageText.Text = $"{difference}";
        DamageText.Color = default;
        DamageText.Object.Active = true;
        playing.Add(new Sequence().For(this)
            .Append(DamageText.ColorTo(TextColor, DamageTextFadeDuration))
            .Wait(DamageTextDuration)
            .Append(DamageText.ColorTo(default, DamageTextFadeDuration))
            .Call(() => DamageText.Object.Active = false));
    }

    private void MoveBar(float share, float before)
    {
        CurrentHealthFill.FillAmount = PreviousHealthFill.FillAmount = before;
        AdditiveHealthFill.FillAmount = share;
        playing.Add(new Sequence().For(this).Append(CurrentHealthFill.FillTo(share, FillDuration)).Append(PreviousHealthFill.FillTo(share, FillDuration)));
    }

    private void StopAll()
    {
        foreach (var tween in playing) tween.Kill();
        playing.Clear();
    }

    private static float Share(float health, float max) => max > 0 ? health / max : 0;
}
