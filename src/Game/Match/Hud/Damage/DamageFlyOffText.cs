using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Match.Hud.Overlays;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Hud.Damage;

/// <summary>Damage number that jumps out of a hit fighter, flies off to the right and fades out.</summary>
public sealed class DamageFlyOffText : Component
{
    private const float MaxDamageRatio = 0.35f; // the share of the maximum health at which the colour is hottest
    private const float Duration = 0.8f;
    private const float JumpHeight = 120;
    private const float PopScale = 1.5f;
    private const float TopLighten = 0.6f; // how much lighter the letters are at the top
    private const float MaxTilt = 10; // degrees
    private const float MostWidth = 340; // of "-1,126" when it pops

    private static readonly Vector2 SpawnOffset = new(230, 60); // from the place of the hit
    private static readonly Vector2 SideDistanceRange = new(40, 110);
    private static readonly Gradient Heat = new(
        (0, Color.White), (0.33f, Color.Parse("#ffe04a")), (0.66f, Color.Parse("#ff9a2c")), (1, Color.Parse("#f0303c")));

    [Inject] private readonly RandomSource random = null!;

    private Sequence? flight;

    public required Label Text { get; set; }
    public required Group Group { get; set; }
    public required Image Bubble { get; set; }

    public static SceneObject Build()
    {
        Group group = new() { BlocksHits = false };
        Image bubble = new() { IsHitTarget = false, Alpha = 0.9f };
        var text = Parts.Label("Text", "", new(64) { Outline = 7, Drop = 4, OutlineColor = KitColors.Ink }, Placement.Sized(300, 90));
        return new("Damage")
        {
            Components = { Placement.Sized(10, 10), group, new DamageFlyOffText { Text = text.Require<Label>(), Group = group, Bubble = bubble } },
            Children = { new("Bubble") { Components = { Placement.Sized(196, 152), bubble } }, text },
        };
    }

    /// <param name="point">The place of the hit, in the parent's space.</param>
    /// <param name="isBad">The player was hit: always red, whatever the damage.</param>
    public void Play(Vector2 point, float damage, float maxHealth, bool isBad, Action<DamageFlyOffText> onComplete)
    {
        Stop();
        var place = Object.Require<Placement>();
        var start = point + SpawnOffset;
        var most = Object.Parent!.Require<Placement>().Rect.Right - MostWidth / 2; // keeps it on the screen
        start.X = MathF.Min(start.X, most);
        place.Position = start;
        Transform.Scale = Vector3.Zero;
        Transform.Rotation = Turn.ByAngles(0, 0, random.Range(-MaxTilt, MaxTilt));
        Group.Alpha = 1;
        Text.Text = $"{(isBad ? "-" : "")}{HealthDisplay.ToDisplayHealth(damage)}";
        Paint(Heat[isBad ? 1 : DamageFlyOffColor.GetT(damage, maxHealth, MaxDamageRatio)]);
        ComicArt.PickBackground(random).ShowOn(Bubble, isLeft: false);
        var end = MathF.Min(start.X + random.Range(SideDistanceRange.X, SideDistanceRange.Y), most);
        flight = new Sequence().For(this)
            .Insert(0, Transform.ScaleTo(PopScale, 0.12f * Duration).With(Ease.OutBack))
            .Insert(0.2f * Duration, Transform.ScaleTo(1, 0.2f * Duration).With(Ease.InOutQuad))
            .Insert(0, place.MoveXTo(end, Duration).With(Ease.Linear))
            .Insert(0, place.MoveYTo(start.Y + JumpHeight, 0.45f * Duration).With(Ease.OutQuad))
            .Insert(0.45f * Duration, place.MoveYTo(start.Y + 0.4f * JumpHeight, 0.55f * Duration).With(Ease.InQuad))
            .Insert(0.65f * Duration, Group.FadeTo(0, 0.35f * Duration))
            .Then(() =>
            {
                flight = null;
                onComplete(this);
            });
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
