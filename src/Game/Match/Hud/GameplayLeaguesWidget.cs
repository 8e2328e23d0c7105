using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Hud;

/// <summary>Counter of the damage that earns league points.</summary>
public sealed class GameplayLeaguesWidget : Component
{
    private const float DelayAnimation = 0.3f;
    private const float DurationAnimation = 1;

    private Sequence? counting;

    public required Label Damage { get; set; }
    public required Group Group { get; set; }

    public static SceneObject Build()
    {
        Group group = new() { BlocksHits = false };
        var pill = Counters.Currency(CurrencyIcons.LeaguePoints, "0", 200);
        pill.Name = "League";
        pill.Add(group);
        pill.Add(new GameplayLeaguesWidget { Damage = pill.Label, Group = group });
        return pill;
    }

    public void SetActive(bool isVisible) => Group.Alpha = isVisible ? 1 : 0;

    public void ApplyDamage(int value) => Damage.Text = $"{value}";

    public void ShowDamageMade(int fromDamage, int toDamage)
    {
        counting?.Kill();
        SetActive(true);
        counting = new Sequence().For(this)
            .Append(Transform.ScaleTo(1.1f, 0.3f))
            .Insert(DelayAnimation, Tween.Run(this, (widget, progress) => widget.ApplyDamage((int)MathF.Round(float.Lerp(fromDamage, toDamage, progress))),
                DurationAnimation))
            .Insert(DelayAnimation + DurationAnimation, Transform.ScaleTo(1, 0.3f));
    }
}
