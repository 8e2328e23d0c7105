using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Characters;
using SkiaSharp;

namespace Farshot.Game.Match.Hud;

/// <summary>Vignette that pulses like a heartbeat while the player's health is low.</summary>
public sealed class LowHealthVignetteController : Component
{
    private const float Threshold = 0.15f; // the share of the maximum health below which it is shown
    private const float MaxAlpha = 0.8f;
    private const float BeatDuration = 0.55f;

    private ICharacterListener? player;
    private Tween? pulse;
    private bool isPulsing;

    public required Group Group { get; set; }

    public static SceneObject Build()
    {
        Group group = new() { Alpha = 0, BlocksHits = false };
        return new("Low health")
        {
            Active = false,
            Components = { Placement.Fill(), new Image { Picture = new EdgesPicture(), IsHitTarget = false }, group,
                new LowHealthVignetteController { Group = group } },
        };
    }

    public void Initialize(ICharacterListener listener)
    {
        Forget();
        (isPulsing, Group.Alpha, Object.Active) = (false, 0, false);
        player = listener;
        player.OnHealthChanged += Change;
        var (health, max) = player.GetHealthData();
        Evaluate(health, max);
    }

    protected override void OnDestroy() => Forget();

    private void Forget()
    {
        player?.OnHealthChanged -= Change;
        player = null;
        pulse?.Kill();
    }

    private void Change(float health, float difference, float max) => Evaluate(health, max);

    private void Evaluate(float health, float max)
    {
        var isLow = health > 0 && max > 0 && health / max <= Threshold;
        if (isLow == isPulsing) return;
        isPulsing = isLow;
        pulse?.Kill();
        if (isLow)
        {
            Object.Active = true;
            Group.Alpha = 0;
            pulse = Group.FadeTo(MaxAlpha, BeatDuration).With(Ease.InOutSine).On(TweenClock.Unscaled).Repeat(mode: LoopMode.BackAndForth);
        }
        else pulse = Group.FadeTo(0, BeatDuration / 2).On(TweenClock.Unscaled).Then(() => Object.Active = false);
    }

    /// <summary>Red at the edges, transparent in the middle. It is stretched over the screen.</summary>
    private sealed class EdgesPicture() : Drawing(256, 256)
    {
        protected override void Draw(Painter painter)
        {
            SKColor red = new(0xd8, 0x18, 0x30);
            using SKPaint edges = new()
            {
                Shader = SKShader.CreateRadialGradient(new(128, 128), 182, [red.WithAlpha(0), red.WithAlpha(0), red.WithAlpha(120), red], [0, 0.68f, 0.87f, 1],
                    SKShaderTileMode.Clamp),
            };
            painter.Canvas.DrawRect(0, 0, 256, 256, edges);
        }
    }
}
