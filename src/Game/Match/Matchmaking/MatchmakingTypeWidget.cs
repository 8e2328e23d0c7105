using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Slot machine reel that spins through the weapons and stops at that of the match.</summary>
public sealed class MatchmakingTypeWidget : Component
{
    private const int SpinCycles = 3;
    private const float SpinSeconds = 1.5f;
    private const float SnapSeconds = 0.3f;
    private const float SnapDip = 0.057f; // of a picture's height

    private static readonly (EquipmentSlotType Type, Icon Icon)[] Types =
        [(EquipmentSlotType.Axe, WeaponIcons.Axe), (EquipmentSlotType.Bow, WeaponIcons.Bow), (EquipmentSlotType.Spear, WeaponIcons.Spear)];

    [Inject] private readonly SoundManager sounds = null!;

    public required ReelWindow Window { get; set; }

    public static SceneObject Build(Placement place) => ReelWindow.Build("Weapons", place,
        [.. Types.Select(static type => new Image { Picture = type.Icon, KeepsShape = true, IsHitTarget = false })], 26,
        static window => new MatchmakingTypeWidget { Window = window });

    /// <summary>Shows the reel and completes when it has stopped at the weapon, which then still snaps into place.</summary>
    public async Task Spin(EquipmentSlotType weapon, CancellationToken cancel)
    {
        new Sequence().For(this).Append(Transform.ScaleTo(1.15f, 0.22f).With(Ease.InCubic)).Append(Transform.ScaleTo(1, 0.12f));
        var chosen = Math.Max(0, Array.FindIndex(Types, type => type.Type == weapon));
        var end = Types.Length * (SpinCycles + 1) - chosen;
        await TurnTo(end, SpinSeconds).With(Ease.OutCubic).While(this).Completion(cancel);
        sounds.Play("select");
        for (var i = 0; i < Types.Length; i++) Window.Items[i].Object.Parent!.Active = i == chosen;
        new Sequence().For(this)
            .Append(TurnTo(end + SnapDip, 0.35f * SnapSeconds).With(Ease.OutCubic))
            .Append(TurnTo(end - 0.3f * SnapDip, 0.35f * SnapSeconds).With(Ease.InOutQuad))
            .Append(TurnTo(end, 0.3f * SnapSeconds).With(Ease.OutBack));
    }

    public void Leave() =>
        new Sequence().For(this).Append(Transform.ScaleTo(1.15f, 0.12f)).Append(Transform.ScaleTo(0, 0.22f).With(Ease.InCubic))
            .Call(() => Object.Active = false);

    protected override void OnCreate()
    {
        Window.Way = 0;
        Transform.Scale = new(0);
    }

    private Tween TurnTo(float way, float seconds) =>
        Tween.To(Window, static window => window.Way, static (window, way) => window.Way = way, way, seconds);
}
