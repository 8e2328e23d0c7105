using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Hud.Damage;

/// <summary>Damage number that rises from a hit. It keeps its place in the world when the camera moves.</summary>
public sealed class HitDamageNumber : Component
{
    private const float LetterHeight = 100; // canvas units

    private static readonly Color NormalColor = new(1, 0.95f, 0.9f);
    private static readonly Color CriticalColor = new(1, 0.25f, 0.15f);

    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly Canvas canvas = null!;

    private Vector3 start;
    private float letterMetres;
    private float height;
    private float size;

    public required Label Text { get; set; }
    public required Group Group { get; set; }

    public static SceneObject Build()
    {
        Group group = new() { BlocksHits = false };
        var text = Parts.Label("Text", "", new(LetterHeight) { Outline = 9, Drop = 5, OutlineColor = KitColors.Ink }, Placement.Sized(500, 140));
        return new("Hit damage")
        {
            Components = { Placement.Sized(10, 10), group, new HitDamageNumber { Text = text.Label, Group = group } },
            Children = { text },
        };
    }

    /// <param name="onFinished">Called when the number is no longer visible.</param>
    public void Play(HitDamageNumbersRemoteConfig config, Vector3 position, float damage, bool isCritical, Action onFinished)
    {
        start = position + new Vector3(0, config.StartHeight, 0);
        letterMetres = (isCritical ? config.CriticalFontSize : config.FontSize) / 10;
        Text.Text = $"-{(int)MathF.Round(damage)}";
        Text.Color = isCritical ? CriticalColor : NormalColor;
        Group.Alpha = 1;
        (height, size) = (0, 0.5f);
        Follow();
        new Sequence().For(this)
            .Insert(0, Tween.To(this, static number => number.size, static (number, to) => number.size = to, 1f, config.Duration * 0.15f).With(Ease.OutBack))
            .Insert(0, Tween.To(this, static number => number.height, static (number, to) => number.height = to, config.RiseHeight, config.Duration)
                .With(Ease.OutCubic))
            .Insert(config.Duration * 0.5, Group.FadeTo(0, config.Duration * 0.5f))
            .Then(onFinished);
    }

    protected override void OnLateUpdate() => Follow();

    private void Follow()
    {
        var place = start + new Vector3(0, height, 0);
        if (cameras.Main is not { } camera || camera.Find(place, canvas) is not { } seen)
        {
            Transform.Scale = default; // invisible
            return;
        }
        Transform.WorldPosition = new(seen, 0);
        var metre = canvas.Size.Y / (2 * camera.HalfSize.Y * camera.ToPicture(place).Z);
        Transform.Scale = new(size * letterMetres * metre / LetterHeight);
    }
}
