using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.Combat.Controls;

/// <summary>Haptic feedback for changes of the aim.</summary>
internal sealed class AimHaptics(HapticsManager haptics, RemoteConfigsManager configs, FrameTime time)
{
    private float lastAngle;
    private float lastMinorAngle;
    private double lastMinorTime;

    public void Start(EquipmentSlotType weapon, float pitch)
    {
        lastAngle = lastMinorAngle = pitch < 0 ? pitch + 360 : pitch; // far from every pitch, so that the first movement is felt at once
        Play(weapon, HapticsAction.AimingStartBow, HapticsAction.AimingStartAxe, HapticsAction.AimingStartSpear);
    }

    public void Finish(EquipmentSlotType weapon) =>
        Play(weapon, HapticsAction.AimingFinishBow, HapticsAction.AimingFinishAxe, HapticsAction.AimingFinishSpear);

    /// <param name="shownRange">Degrees on the angle meter for the whole range of the pitch; 0 without a meter.</param>
    public void Turn(EquipmentSlotType weapon, float pitch, float range, float shownRange)
    {
        if (MathF.Abs(pitch - lastAngle) >= configs.Get<HapticsConfig>().AimingHapticAngleThreshold)
        {
            lastAngle = lastMinorAngle = pitch;
            Play(weapon, HapticsAction.AimingTickBow, HapticsAction.AimingTickAxe, HapticsAction.AimingTickSpear);
            return;
        }
        var settings = configs.Get<AimingMinorHapticRemoteConfig>();
        var step = settings.StepDisplayDegrees * (shownRange > 0 && range > 0 ? range / shownRange : 1);
        if (!settings.IsEnabled || step <= 0 || MathF.Abs(pitch - lastMinorAngle) < step) return;
        lastMinorAngle = pitch;
        if (time.Unscaled - lastMinorTime < settings.MinIntervalSeconds) return;
        lastMinorTime = time.Unscaled;
        haptics.PlayEmphasis(settings.Amplitude, settings.Frequency);
    }

    private void Play(EquipmentSlotType weapon, HapticsAction bow, HapticsAction axe, HapticsAction spear) => haptics.PlayAction(weapon switch
    {
        EquipmentSlotType.Bow => bow,
        EquipmentSlotType.Axe => axe,
        EquipmentSlotType.Spear => spear,
        _ => HapticsAction.None,
    });
}
