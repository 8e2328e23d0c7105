using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Projectiles.Fake;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Registry;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.Combat.Controls;

/// <summary>
/// Controller of the player's fighter: one touch is one shot. Holding draws the weapon, dragging aims, and the release shoots along
/// the aim line.
/// </summary>
public sealed class PlayerController : FighterController
{
    public const float MinAngle = -60; // of the pitch, in degrees; negative looks up
    public const float MaxAngle = 30;

    private const float MiddleAngle = (MinAngle + MaxAngle) / 2;
    private const double HoldSeconds = 0.05; // a shorter touch is a tap
    private const float RaiseSeconds = 1;
    private const float LowerSeconds = 0.8f;
    private const float AfterShotSeconds = 0.8f;
    private const float LevelSeconds = 0.5f;
    private const int ShotsUntilHelp = 10;

    [Inject] private readonly InputManager input = null!;
    [Inject] private readonly IAimingScreen hud = null!;
    [Inject] private readonly CurrentMatch match = null!;
    [Inject] private readonly IGameplayManager games = null!;
    [Inject] private readonly DataManager registry = null!;
    [Inject] private readonly Tweens tweens = null!;

    private AimHaptics haptics = null!;
    private FingerAim finger = null!;
    private Hold? hold; // the touch that draws and aims the weapon
    private InputData? early; // a touch that began before the turn; it counts if it is still held when the turn starts
    private bool isShotInProgress;
    private bool isConnected = true;

    /// <summary>The player can act: it is the player's turn, and the fighter stands.</summary>
    [NotAuthored]
    public bool IsCanControl
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnControlChanged.Raise(value, this);
        }
    }

    /// <summary>The fighter walks to another spot, and the player gets control on arrival.</summary>
    [NotAuthored] public bool IsRepositioning { get; set; }

    /// <summary>Horizontal drags change the yaw.</summary>
    [NotAuthored] public bool IsHorizontalActive { get; set; }

    [NotAuthored] public int ShotsCount { get; set; }

    /// <summary>Test override: steers the next shots to a target.</summary>
    [NotAuthored] public ForceShootMeta? ForcedShot { get; set; }

    /// <summary>Raised with the new value of <see cref="IsCanControl"/>.</summary>
    public event Action<bool>? OnControlChanged;

    /// <summary>Raised with the pitch, in degrees.</summary>
    public event Action<float>? OnAngleChanged;

    public event Action? OnShotStarted;

    /// <summary>Raised when the fighter has shot and lowered the arms.</summary>
    public event Action? OnShotHappened;

    /// <summary>Raised when the player released before the weapon was drawn: no shot.</summary>
    public event Action? OnReleasedTooEarly;

    /// <summary>A release now would shoot.</summary>
    public bool IsReadyToShoot => IsDrawn && !isShotInProgress;

    public bool IsTutorialLevel => match.LevelInfo is { IsTutorial: true } or { IsSkipTutorial: true };
    public bool IsSkipTutorial => match.LevelInfo is { IsSkipTutorial: true };

    /// <summary>The player can cancel a shot by a release over the cancel zone.</summary>
    public bool IsShotCancelEnabled => AimingSettings.EnableShotCancel && !(IsTutorialLevel && IsAimingTaught);

    /// <summary>Without the aiming tutorial the first aim snaps to the opponent.</summary>
    public bool ShouldSnapAimToEnemyOnAimStart => IsSkipTutorial && !IsAimingTaught;

    private AimingSystemRemoteConfig AimingSettings => Configs.Get<AimingSystemRemoteConfig>();
    private bool IsAimingTaught => Configs.Get<AimingTutorialRemoteConfig>().IsEnabled;
    private CamerasController? Cameras => registry.GetData<CamerasController>(CamerasController.Id);
    private TrajectoryRenderer? Trajectory => Components.Get<TrajectoryRenderer>();
    private AimGuides? Guides => Components.Get<AimGuides>();

    /// <summary>A player who cannot lose yet would otherwise miss for ever.</summary>
    private bool NeedsHelp => ShotsCount >= ShotsUntilHelp && Configs.Get<MatchGameplayConfig>().IsWinGuaranteed(games.GlobalGamesWon);

    private IGameplayView? View => hud.View;
    private EquipmentSlotType WeaponType => Weapon?.GetWeaponType() ?? EquipmentSlotType.Bow;
    private Vector3 AimAngles => Turn.AnglesOf(Rotator.Transform.Rotation);

    [Inject]
    private void Construct(HapticsManager haptics) => (this.haptics, finger) = (new(haptics, Configs, Time), new(Configs, Time));

    public void SetTarget(Character? character) => Target = character;

    /// <summary>False while the match waits for the network.</summary>
    public void AllowControlDueInternet(bool isAllowed) => isConnected = isAllowed;

    /// <summary>Call it when a fighter has changed position: the line and the angle of the last shot would mislead.</summary>
    public void NotifySavedTrajectoryMovementOccurred()
    {
        Trajectory?.NotifyMovementOccurred();
        View?.ForgetPreviousAngle();
    }

    public override void StartTurn() => BeginTurn(BeginPhase()).Forget();

    public override void EndTurn()
    {
        IsCanControl = false;
        DropAim();
        Guides?.HideSkipTutorialGuide();
        Rest(BeginPhase()).Forget();
    }

    /// <summary>Pitch of a shot through a point: the flatter of the two. The middle of the range when the point is out of reach.</summary>
    public float CalculateAimAngleTo(Vector3 point)
    {
        var way = point - CurrentShootPoint!.WorldPosition;
        return Flight.Angles(new Vector2(way.X, way.Z).Length(), way.Y, LaunchSpeed) is { } angles ? Math.Clamp(-angles.Flat, MinAngle, MaxAngle) : MiddleAngle;
    }

    /// <summary>Pitch of the ideal hit. Iterative, since the shoot point moves with the aim.</summary>
    public float CalculateAimAngleToCentre()
    {
        var before = Rotator.Transform.Rotation;
        var centre = Target!.Transform.WorldPosition + Vector3.UnitY * Configs.Get<AimingRemoteConfig>().Hint.TargetHeight;
        var pitch = 0f;
        for (var i = 0; i < 3; i++) Rotator.Transform.Rotation = Turn.ByAngles(AimAngles with { X = pitch = CalculateAimAngleTo(centre) });
        Rotator.Transform.Rotation = before;
        return pitch;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Rotator.Transform.Rotation = Turn.ByAngles(MiddleAngle, 0);
        input.OnPointerDown += Press;
        input.OnPointerDrag += Drag;
        input.OnPointerUp += Release;
        Moves.OnAnimationStartEnter += ComeToRest;
    }

    protected override void OnDisable()
    {
        input.OnPointerDown -= Press;
        input.OnPointerDrag -= Drag;
        input.OnPointerUp -= Release;
        Moves.OnAnimationStartEnter -= ComeToRest;
        DropAim();
        Guides?.HideSkipTutorialGuide();
        Cameras?.SetAimPose(false, 0);
        base.OnDisable();
    }

    protected override void OnUpdate()
    {
        if (hold is { IsAiming: false } held && Time.Scaled - held.Start >= HoldSeconds && Ragdoll is not { IsDead: true }) StartAiming(held);
    }

    protected override void OnFixedUpdate()
    {
        if (Trajectory is not { } trajectory) return;
        if (CurrentShootPoint is { } point)
            Cameras?.SetAimPose(IsReadyToShoot, MathF.Asin(Math.Clamp(point.Forward.Y, -1, 1)) * 180 / MathF.PI);
        if (IsReadyToShoot && hold is not { IsOverCancelZone: true })
        {
            trajectory.CalculateTrajectory(Weapon!, ShotForce);
            trajectory.ShowTrajectory();
            return;
        }
        if (!IsReadyToShoot) trajectory.ClearTrajectory();
        trajectory.HideTrajectory();
    }

    protected override void FallDown()
    {
        base.FallDown();
        IsCanControl = false;
        DropAim();
        if (IsTurn) AllowControl(BeginPhase()).Forget();
    }

    private async Task BeginTurn(CancellationToken cancel)
    {
        await Wait.FixedStep(cancel);
        if (!Character.IsDead) await AllowControl(cancel);
    }

    private async Task AllowControl(CancellationToken cancel)
    {
        await Wait.NextFrame(cancel);
        await Stand(cancel);
        await Wait.While(() => IsRepositioning, cancel);
        if (!IsTurn || Character.IsDead || !await TakeWeapon(cancel)) return;
        await FaceTarget(cancel);
        if (IsSkipTutorial || NeedsHelp) Guides?.UpdateSkipTutorialGuide();
        RaiseWeapon(RaiseSeconds);
        IsCanControl = true;
        if (hold is null) LevelAim();
        if (early is { } waiting) Press(waiting);
        await Wait.Seconds(0.1, cancel: cancel);
        if (!IsTutorialLevel) Trajectory?.ShowSavedTrajectory();
    }

    private async Task Rest(CancellationToken cancel)
    {
        await Await(() => IsReturnToIdle, cancel);
        LowerWeapon(LowerSeconds);
    }

    private void Press(InputData data)
    {
        early = data;
        if (!isConnected || !IsCanControl || data.Interactable is not null || hold is not null || isShotInProgress) return;
        early = null;
        hold = new(data.Touch, Time.Scaled);
        finger.Begin(data.Touch);
    }

    private void StartAiming(Hold held)
    {
        held.IsAiming = true;
        tweens.Kill(Rotator.Transform);
        View?.InitDefault();
        View?.ZoomIn();
        if (IsShotCancelEnabled)
        {
            View?.ShowCancelZoneDrawing();
            HoverCancelZone(held, View?.IsInCancelZone(held.Touch.CurrentPosition) is true); // a resting mouse raises no drag
        }
        if (!IsTutorialLevel) Trajectory?.ShowSavedTrajectory();
        if (!held.HasDragged) Rotate(AimAngles with { X = FindFirstAngle() });
        haptics.Start(WeaponType, AimAngles.X);
        if (AimingSettings.EnableCameraZoomIn && Target.Live is { } target)
            Cameras?.SetPlayerZoomCameraActive(Character.Transform, target.Transform, WeaponType);
        DrawString();
    }

    private float FindFirstAngle() =>
        !ShouldSnapAimToEnemyOnAimStart || Target.Live is not { } target || Weapon is null ? MiddleAngle
        : AimGuides.FollowsShapedLine(Configs) ? CalculateAimAngleToCentre()
        : CalculateAimAngleTo(AimGuides.NeckOf(target));

    private void Drag(InputData data)
    {
        if (hold is not { } held || data.Touch != held.Touch || !isConnected || !IsCanControl) return;
        tweens.Kill(Rotator.Transform);
        held.HasDragged = true;
        var (pitch, yaw) = finger.Follow(data.Touch);
        Rotate(AimAngles with { X = pitch, Y = IsHorizontalActive ? yaw : 0 });
        haptics.Turn(WeaponType, pitch, MaxAngle - MinAngle, View?.AngleDisplayRange ?? 0);
        if (IsShotCancelEnabled) HoverCancelZone(held, View?.IsInCancelZone(data.Touch.CurrentPosition) is true);
    }

    private void HoverCancelZone(Hold held, bool isOver)
    {
        if (isOver == held.IsOverCancelZone) return;
        held.IsOverCancelZone = isOver;
        if (isOver) View?.ShowCancelZoneReady();
        else View?.ShowCancelZoneDrawing();
    }

    private void Rotate(Vector3 angles)
    {
        Rotator.Transform.Rotation = Turn.ByAngles(angles);
        finger.Record(angles);
        if (AimingSettings.EnableCameraZoomIn) Cameras?.SetAimingAngle(angles.X);
        OnAngleChanged.Raise(angles.X, this);
    }

    private void Release(InputData data)
    {
        if (early?.Touch == data.Touch) early = null;
        if (data.Touch != hold?.Touch) return;
        var isReady = IsReadyToShoot && isConnected && IsCanControl;
        // Touches that the window cancels do not shoot, like those that end over the cancel zone.
        var isCancelled = data.Touch.IsCancelled || IsShotCancelEnabled && View?.IsInCancelZone(data.Touch.CurrentPosition) is true;
        if (isConnected && IsCanControl) haptics.Finish(WeaponType);
        if (!isReady || isCancelled)
        {
            DropAim();
            if (isReady) Events.Fire(new ShotCanceledEvent());
            else if (isConnected && IsCanControl && !isCancelled) OnReleasedTooEarly.Raise(this);
            return;
        }
        if (finger.FindSteadyAim(AimAngles) is { } steady) Rotate(steady);
        if (AimingSettings.EnableCameraZoomIn) View?.RememberPreviousAngle();
        EndTouch();
        Shoot(Weapon!).Forget();
    }

    /// <summary>Lowers the weapon without a shot.</summary>
    private void DropAim()
    {
        if (hold is null) return;
        EndTouch();
        ReleaseString();
        if (Ragdoll is not { IsDead: true }) Cameras?.SetPlayerCameraActive();
    }

    private void EndTouch()
    {
        hold = null;
        View?.HideCancelZone();
        View?.ZoomOut();
        Trajectory?.HideSavedTrajectory();
    }

    private async Task Shoot(Weapon weapon)
    {
        isShotInProgress = true;
        try
        {
            OnShotStarted.Raise(this);
            var projectile = await LetFly(weapon, ForcedShot);
            ShotsCount++;
            Trajectory?.SaveTrajectory(weapon, ShotForce, projectile.ShootDirection);
            projectile.OnHit += ShowLanding;
            await Wait.NextFrame(WhileAlive);
            await Wait.NextFrame(WhileAlive);
            ReleaseString();
            await Wait.Seconds(AfterShotSeconds, cancel: WhileAlive);
        }
        finally
        {
            isShotInProgress = false;
            ReleaseString();
            EnableColliders();
            OnShotHappened.Raise(this);
        }
    }

    private void ShowLanding(Projectile projectile)
    {
        if (projectile.HasLastImpactPoint) Trajectory?.ApplyActualLandingPoint(projectile.LastImpactPoint, projectile.LastImpactNormal);
    }

    private void ComeToRest(string move)
    {
        if (move != "Idle" || hold is not null || isShotInProgress) return;
        Moves.ResetTrigger("Shoot");
        LevelAim();
    }

    /// <summary>Returns the aim to the middle between shots, where the next one starts. The displays keep the last angle until then.</summary>
    private void LevelAim()
    {
        if (MathF.Abs(AimAngles.X - MiddleAngle) >= 0.01f) Rotator.Transform.TurnLocalTo(AimAngles with { X = MiddleAngle }, LevelSeconds);
    }

    private sealed class Hold(Touch touch, double start)
    {
        public Touch Touch => touch;
        public double Start => start;

        /// <summary>The touch has lasted long enough to draw the weapon.</summary>
        public bool IsAiming { get; set; }
        public bool HasDragged { get; set; }
        public bool IsOverCancelZone { get; set; }
    }
}
