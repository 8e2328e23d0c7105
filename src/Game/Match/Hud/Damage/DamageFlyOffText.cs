using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Match.Hud.Overlays;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Hud.Damage;

/// <summary>Damage number that jumps out of a hit fighter, flies off to a random side and fades out.</summary>
public sealed class DamageFlyOffText : Component
{
    private const float MaxDamageRatio = 0.35f; // the share of the maximum health at which the colour is hottest
    private const float Duration = 0.8f;
    private const float JumpHeight = 120;
    private const float PopScale = 1.5f;
    private const float TopLighten = 0.2f; // how much lighter the letters are at the top
    private const float MaxTilt = 10; // degrees
    private const float MostWidth = 390; // of five digits when they pop,
    private const float RestWidth = 260; // and afterwards

    private static readonly Vector2 BubbleSize = new(245, 190);
    private static readonly Vector2 SpawnOffset = new(330, 60); // from the place of the hit; keeps it off the face
    private static readonly Vector2 SideDistanceRange = new(40, 110);
    private static readonly Gradient Heat = new((0, Color.Parse("#f08a10")), (0.5f, Color.Parse("#f25a1c")), (1, Color.Parse("#e0243c")));

    [Inject] private readonly RandomSource random = null!;

    private Sequence? flight;

    public required Label Text { get; set; }
    public required Group Group { get; set; }
    public required Image Bubble { get; set; }

    /// <summary>The lowest and the highest point that it covers in flight, in the parent's space.</summary>
    public (float Bottom, float Top) Heights { get; private set; }

    public static SceneObject Build()
    {
        Group group = new() { BlocksHits = false };
        Image bubble = new() { IsHitTarget = false, Alpha = 0.9f };
        var text = Parts.Label("Text", "", new(84) { Outline = 9, OutlineColor = Color.White }, Placement.Sized(340, 120));
        return new("Damage")
        {
            Components = { Placement.Sized(10, 10), group, new DamageFlyOffText { Text = text.Label, Group = group, Bubble = bubble } },
            Children = { new("Bubble") { Components = { Placement.Sized(BubbleSize.X, BubbleSize.Y), bubble } }, text },
        };
    }

    /// <param name="point">The place of the hit, in the parent's space.</param>
    public void Play(Vector2 point, float damage, float maxHealth, Action<DamageFlyOffText> onComplete)
    {
        Stop();
        var isLeft = random.Unit() < 0.5f;
        var (place, window) = (Object.Require<Placement>(), Object.Parent!.Require<Placement>().Rect);
        Vector2 start = new(KeepInside(point.X + (isLeft ? -SpawnOffset.X : SpawnOffset.X), MostWidth), point.Y + SpawnOffset.Y);
        Heights = (start.Y - BubbleSize.Y / 2, start.Y + JumpHeight + BubbleSize.Y / 2);
        place.Position = start;
        Transform.Scale = Vector3.Zero;
        Transform.Rotation = Turn.ByAngles(0, 0, random.Range(-MaxTilt, MaxTilt));
        Group.Alpha = 1;
        Text.Text = HealthDisplay.ToDisplayHealth(damage);
        Paint(Heat[DamageFlyOffColor.GetT(damage, maxHealth, MaxDamageRatio)]);
        ComicArt.PickBackground(random).ShowOn(Bubble, isLeft);
        var way = random.Range(SideDistanceRange.X, SideDistanceRange.Y);
        flight = new Sequence().For(this)
            .Insert(0, Transform.ScaleTo(PopScale, 0.12f * Duration).With(Ease.OutBack))
            .Insert(0.2f * Duration, Transform.ScaleTo(1, 0.2f * Duration).With(Ease.InOutQuad))
            .Insert(0, place.MoveXTo(KeepInside(start.X + (isLeft ? -way : way), RestWidth), Duration).With(Ease.Linear))
            .Insert(0, place.MoveYTo(start.Y + JumpHeight, 0.45f * Duration).With(Ease.OutQuad))
            .Insert(0.45f * Duration, place.MoveYTo(start.Y + 0.4f * JumpHeight, 0.55f * Duration).With(Ease.InQuad))
            .Insert(0.65f * Duration, Group.FadeTo(0, 0.35f * Duration))
            .Then(() =>
            {
                flight = null;
                onComplete(this);
            });

        float KeepInside(float x, float width) => Math.Clamp(x, window.Left + width / 2, window.Right - width / 2);
    }

    public void Stop()
    {
        flight?.Kill();
        flight = null;
    }

    protected override void OnDisable() => Stop();

    private void Paint(Color color)
    {
        var top = Color.Lerp(color, Color.White, TopLighten);
        Text.Style = Text.Style with { Gradient = new(top, color) };
    }
}
