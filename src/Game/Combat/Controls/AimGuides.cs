using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Controls;

/// <summary>Guide lines for beginners: the shape of the aim line for a shot that hits.</summary>
public sealed class AimGuides : Component
{
    private const float NeckHeight = 1.4f;

    [Inject] private readonly RemoteConfigsManager configs = null!;

    /// <summary>For players who skip the tutorial. Shown from the start of their turn.</summary>
    public Line? SkipTutorialGuide { get; set; }

    /// <summary>The tutorial's own line. The tutorial shows and hides it.</summary>
    [NotAuthored] public Line? ClassicTutorialGuide { get; set; }

    private PlayerController Controller => Object.GetInParents<PlayerController>()!;
    private TrajectoryRenderer? Trajectory => CharacterComponents.GetInstance(this).Get<TrajectoryRenderer>();

    /// <summary>A solid band, in contrast to the dashed aim line.</summary>
    public static Line CreateLine() => new() { Width = 0.17f, Colors = Color.Parse("#58f04a").WithAlpha(0.9f), Glow = 1.3f };

    internal static bool FollowsShapedLine(RemoteConfigsManager configs) =>
        configs.Get<AimingRemoteConfig>() is { IsEnabled: true, TutorialCorrectionEnabled: true };

    internal static Vector3 NeckOf(Character target) => target.Transform.WorldPosition + Vector3.UnitY * NeckHeight;

    public void HideSkipTutorialGuide()
    {
        SkipTutorialGuide?.Enabled = false;
    }

    public void UpdateSkipTutorialGuide()
    {
        if (SkipTutorialGuide is not { } guide || Controller is not { Weapon.ProjectileBlueprint: not null, Target: not null }) return;
        guide.Enabled = true;
        Draw(guide);
    }

    protected override void OnEnable() => HideSkipTutorialGuide();

    protected override void OnLateUpdate()
    {
        // The plain line of the zoomed-in meter does not change, and drawing it again would hide the player's own.
        if (!FollowsShapedLine(configs) || configs.Get<AimingSystemRemoteConfig>().EnableAimingMeterZoomIn) return;
        if (SkipTutorialGuide is { IsRunning: true } first) Draw(first);
        if (ClassicTutorialGuide.Live is { IsRunning: true } other) Draw(other);
    }

    private void Draw(Line guide)
    {
        if (Controller is not { Weapon: { ProjectileBlueprint: not null } weapon, Target: { } target } player || Trajectory is not { } trajectory) return;
        var rotator = player.Rotator.Transform;
        var before = rotator.Rotation;
        var isShaped = FollowsShapedLine(configs);
        var pitch = isShaped ? player.CalculateAimAngleToCentre() : player.CalculateAimAngleTo(NeckOf(target));
        rotator.Rotation = Turn.ByAngles(Turn.AnglesOf(before) with { X = pitch });
        if (isShaped && trajectory.BuildShapedLine(weapon, player.ShotForce) is { Length: > 0 } shaped) guide.Points = shaped;
        else
        {
            trajectory.CalculateTrajectory(weapon, player.ShotForce, shaped: false);
            guide.Points = trajectory.Line!.LastLine;
            trajectory.ClearTrajectory();
            trajectory.HideTrajectory();
        }
        rotator.Rotation = before;
    }
}
