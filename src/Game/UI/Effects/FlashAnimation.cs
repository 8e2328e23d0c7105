using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.UI.Effects;

/// <summary>Repeating light sweep over an object that is available to the player.</summary>
public sealed class FlashAnimation : Component
{
    private const float Width = 130;

    private Tween? sweeping;

    /// <summary>The strip of light.</summary>
    public required Placement Flash { get; set; }

    /// <summary>Times in seconds: before the first sweep, for one sweep, and between two sweeps.</summary>
    public float StartDelay { get; set; } = 0.5f;
    public float Duration { get; set; } = 0.6f;
    public float LoopDelay { get; set; } = 1.8f;

    /// <summary>
    /// Largest addition to the pause between two sweeps, in seconds. It depends on the position, so that neighbouring cards are not
    /// synchronised.
    /// </summary>
    public float Spread { get; set; } = 0.8f;

    /// <summary>Covers the whole parent and is clipped to its rounded corners.</summary>
    public static SceneObject Build(float radius)
    {
        var flash = Parts.Surface("Flash", new LightSkin(), new() { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), SizeDelta = new(Width, 0) });
        return new("Shine")
        {
            Components = { Placement.Fill(), new Mask { Radius = radius }, new FlashAnimation { Flash = flash.Require<Placement>() } },
            Children = { flash },
        };
    }

    public void Play()
    {
        if (sweeping is { IsKilled: false }) return;
        var size = Transform.Placement!.Size;
        var (start, end) = (-Width, size.X + Width);
        Flash.SizeDelta = new(Width, size.Y * 1.3f);
        Flash.Position = new(start, 0);
        var place = Transform.WorldPosition;
        var pause = LoopDelay + Spread * Smooth.Noise((place.X + 3 * place.Y) / 100);
        sweeping = new Sequence().Append(Flash.MoveTo(new(end, 0), Duration).With(Ease.Linear)).Wait(pause)
            .Repeat().After(StartDelay).While(this);
    }

    public void Stop()
    {
        sweeping?.Kill();
        Flash.Position = new(-Width, 0);
    }

    protected override void OnEnable()
    {
        Stop();
        Play();
    }

    protected override void OnDisable() => Stop();

    private sealed record LightSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var slant = width * 0.5f;
            Strip(0, width - slant, 0.35f);
            Strip(slant * 0.9f, slant * 0.25f, 0.5f);

            void Strip(float left, float breadth, float light)
            {
                using var shape = SKPath.ParseSvgPathData(FormattableString.Invariant(
                    $"M{left + slant} 0H{left + slant + breadth}L{left + breadth} {height}H{left}Z"));
                painter.Shape(shape, Color.White.WithAlpha(light));
            }
        }
    }
}
