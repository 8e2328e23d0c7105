using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Preview of both fighters before a survival round. A light alternates between them and stops at the one who shoots first.</summary>
public sealed class SurvivalEnemyPreviewScreen : AbstractScreen
{
    public const string AssetName = "Survival Preview Enemy";

    private const float ArriveSeconds = 0.45f;
    private const float IdleSeconds = 1.6f;
    private const float SelectSeconds = 0.9f;
    private const float LeaveSeconds = 0.3f;
    private const int AmountOfSelections = 5; // number of alternations; must be odd, or the light would end at the other fighter

    [Inject] private readonly SoundManager sounds = null!;

    private int step = -1;

    public required FighterSide Player { get; set; }
    public required FighterSide Enemy { get; set; }
    public required SceneObject Versus { get; set; }
    public required Group Group { get; set; }

    /// <summary>Slides both sides in until they nearly touch.</summary>
    public Tween AnimateIn()
    {
        step = -1;
        Versus.Transform.Scale = new(0);
        return new Sequence().For(this)
            .Append(Player.SlideIn(-700, ArriveSeconds)).Join(Enemy.SlideIn(700, ArriveSeconds))
            .Append(Versus.Transform.ScaleTo(2.4f, 0.01f))
            .Append(Versus.Transform.ScaleTo(0.85f, 0.14f).With(Ease.InQuad))
            .Call(() =>
            {
                sounds.Play("matchmaking_appear");
                StarSparks.Burst(Versus, 900);
            })
            .Append(Versus.Transform.ScaleTo(1, 0.1f).With(Ease.OutBack));
    }

    /// <summary>Alternates the light with decreasing speed.</summary>
    public Tween AnimateIdle(bool isPlayerFirst) =>
        Tween.To(this, static _ => 0f, static (screen, way) => screen.Light((int)way), AmountOfSelections - 1 + (isPlayerFirst ? 1 : 0), IdleSeconds)
            .With(Ease.OutSine).While(this);

    /// <summary>Highlights the fighter who begins, and fades the screen out.</summary>
    public Tween AnimateOut(bool isPlayerFirst)
    {
        var (first, second) = isPlayerFirst ? (Player, Enemy) : (Enemy, Player);
        sounds.Play(SoundConstants.Leagues.Tick_End);
        first.Choose(true);
        second.Choose(false);
        return new Sequence().For(this).Wait(SelectSeconds).Call(() => sounds.Play("fight"))
            .Append(Group.FadeTo(0, LeaveSeconds)).Join(Versus.Transform.ScaleTo(2.4f, LeaveSeconds).With(Ease.InQuad));
    }

    private void Light(int next)
    {
        if (next == step) return;
        step = next;
        Player.IsLit = next % 2 == 1;
        Enemy.IsLit = next % 2 == 0;
        sounds.Play("reel_tick");
    }
}
