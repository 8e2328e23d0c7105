using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Switches between the cameras of a duel and sets their follow targets. Exactly one is live at any time; the director blends to
/// it. <see cref="CameraRig"/> builds the cameras. The controller of a match scene is registered under <see cref="Id"/>; other scenes
/// have none.
/// </summary>
public sealed class CamerasController : Component
{
    public const string Id = "CamerasController";

    private static readonly CameraBlend AfterFall = new(1.5f, Ease.Along(Curve.Smooth((0.55f, 0), (1, 1)))); // ends when the fighter can act again

    [Inject] private readonly MovementSwitch movement = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly FrameTime time = null!;

    private readonly List<VirtualCamera> cameras = [];
    private readonly List<AimCameraLift> lifts = [];
    private AnchoredCamera? playerAnchor;
    private AnchoredCamera? hitAnchor;
    private ShakeNoise? shaken;
    private int shakes;

    public required Player Player { get; set; }
    public required Enemy Enemy { get; set; }

    public CameraPair PlayerCamera { get; set; }
    public CameraPair EnemyCamera { get; set; }
    public CameraPair PlayerProjectileCamera { get; set; }
    public CameraPair EnemyProjectileCamera { get; set; }
    public required VirtualCamera PlayerHitCamera { get; set; }
    public required VirtualCamera EnemyHitCamera { get; set; }
    public required VirtualCamera LoseGameCamera { get; set; }

    /// <summary>Follows an opponent who walks to another spot.</summary>
    public required VirtualCamera EnemyMovementCamera { get; set; }

    public AimingCamerasController? ZoomCameras { get; set; }

    /// <summary>Cameras that only some matches have; a switch turns them off as well.</summary>
    public IReadOnlyList<VirtualCamera> Others { get; set; } = [];

    /// <summary>Follow target of the projectile cameras.</summary>
    public required FlightAnchor Shot { get; set; }

    /// <summary>Covers the world, but not the interface.</summary>
    public required Graphic Fade { get; set; }

    /// <summary>The fighters can walk in this match, so the cameras keep more distance.</summary>
    public bool IsMovementEnabled => movement.IsPositionChangeEnabled;
    public bool IsPlayerCameraActive => IsActive(PlayerCamera);
    public bool IsEnemyCameraActive => IsActive(EnemyCamera);

    public VirtualCamera? ActiveCamera => cameras.Find(static camera => camera is { IsDestroyed: false, Object.Active: true });

    private BattleCameraRemoteConfig.AimSettings? AimSettings =>
        configs.Get<BattleCameraRemoteConfig>() is { IsEnabled: true, Aim: { Enabled: true } aim } ? aim : null;
    private BattleCameraRemoteConfig.FlightSettings? FlightSettings =>
        configs.Get<BattleCameraRemoteConfig>() is { IsEnabled: true, Flight: { Enabled: true } flight } ? flight : null;

    public void SetPlayerCameraActive() => ShowNextTurn(PlayerCamera, "_playerCamera", PlayerHitCamera, Player);
    public void SetEnemyCameraActive() => ShowNextTurn(EnemyCamera, "_enemyCamera", EnemyHitCamera, Enemy);
    public void SetPlayerHitCameraActive() => Show(PlayerHitCamera);
    public void SetEnemyHitCameraActive() => Show(EnemyHitCamera);

    public void SetPlayerProjectileCameraActive(Projectile projectile)
    {
        var dolly = lifts.Find(static lift => lift.IsRunning)?.AppliedDolly ?? 0; // the value that is still visible
        if (Show(PlayerProjectileCamera, "_playerProjectileCamera") is not { } camera) return;
        var settings = FlightSettings;
        Shot.Follow(projectile, Enemy.Transform.WorldPosition, staysWithTarget: true);
        camera.Object.Get<ProjectileCameraSideView>()?.Begin(settings, settings is null ? 0 : dolly);
    }

    /// <summary>Releases the projectile; the camera keeps its position.</summary>
    public void FreezePlayerProjectileCamera() => Shot.ReleaseProjectile();

    /// <summary>The projectile's camera without a follow target.</summary>
    public void SetPlayerProjectileCameraIdle()
    {
        Shot.ReleaseProjectile();
        Show(PlayerProjectileCamera, "_playerProjectileCamera");
    }

    public void SetEnemyProjectileCameraActive(Projectile projectile)
    {
        Shot.Follow(projectile, Player.Transform.WorldPosition);
        Show(EnemyProjectileCamera, "_enemyProjectileCamera");
    }

    /// <summary>Shows the opponent if this hit was the last one, in a match with walking fighters.</summary>
    public void SetEnemyHitCameraActiveOnKill(DamageData damage)
    {
        var struck = damage.GetAttribute<DynamicsTag, DamageTargetAttribute>()?.Value.Live?.Attributable;
        if (IsMovementEnabled && struck is Enemy { IsDead: true }) SetEnemyHitCameraActive();
    }

    /// <summary>Zooms in while the player aims.</summary>
    public void SetPlayerZoomCameraActive(Transform follow, Transform lookAt, EquipmentSlotType weapon)
    {
        DisableCameras();
        ZoomCameras?.EnableCamera(follow, lookAt, weapon);
        if (ActiveCamera is null) SetPlayerCameraActive(); // no camera for this weapon
    }

    /// <param name="pitch">Pitch of the player's aim in degrees; negative is up.</param>
    public void SetAimingAngle(float pitch) => ZoomCameras?.UpdateAimingAngle(pitch);

    /// <param name="elevation">Elevation of a shot fired now, in degrees; positive is up.</param>
    public void SetAimPose(bool isAiming, float elevation)
    {
        foreach (var lift in lifts)
        {
            lift.Configure(AimSettings);
            lift.SetAimPose(isAiming, elevation);
        }
    }

    /// <summary>Moves round behind the player, who is about to arrive at a spot and to face the opponent.</summary>
    public void SetPlayerCameraActiveEasingToFacing(Transform lookTarget, float seconds)
    {
        ReleasePlayerCamera();
        if (PlayerCamera.Resolve(IsMovementEnabled) is { Follow.Live: not null } camera)
        {
            playerAnchor ??= new(this, "Player Camera Anchor");
            playerAnchor.Lead(camera, (anchor, player) => anchor.AttachEasingToFacing(player, lookTarget.Object, seconds));
            camera.ForgetPast();
        }
        SetPlayerCameraActive();
        BlendNow(CameraBlend.Soft(seconds)).Forget();
    }

    public void ReleasePlayerCamera() => playerAnchor?.Release();

    /// <summary>Attaches the view of the struck player to a smoothed anchor that faces the opponent.</summary>
    public void AnchorPlayerHitCamera(Transform lookTarget)
    {
        hitAnchor ??= new(this, "Player Hit Camera Anchor");
        if (!hitAnchor.Anchor.IsAttached) hitAnchor.Lead(PlayerHitCamera, (anchor, player) => anchor.Attach(player, lookTarget.Object));
    }

    /// <summary>Blends that view back to the player.</summary>
    public void BlendPlayerHitCameraToPlayer(float seconds) => hitAnchor?.Anchor.BlendToTarget(seconds);

    public void ReleasePlayerHitCamera() => hitAnchor?.Release();

    public void SetEnemyMovementCameraActive(Transform follow, Transform lookAt)
    {
        (EnemyMovementCamera.Follow, EnemyMovementCamera.LookAt) = (SeenAt(follow), SeenAt(lookAt));
        Show(EnemyMovementCamera);
    }

    /// <summary>Overrides the blend between cameras until the result is disposed.</summary>
    public IDisposable RequestBlend(CameraBlend blend) => Object.GetInTree<CameraDirector>()!.Request(blend);

    public Task FadeIn(float seconds) => Fade.FadeTo(1, seconds).With(Ease.Linear).Completion(WhileAlive);
    public Task FadeOut(float seconds) => Fade.FadeTo(0, seconds).With(Ease.Linear).Completion(WhileAlive);
    public void FadeOutImmediately() => Fade.Alpha = 0;

    /// <summary>Fades through black to the fallen player, and raises the camera from there. Ends when the picture is visible again.</summary>
    /// <param name="armLength">Initial and final height of the camera, in metres.</param>
    public async Task SetLoseGameCameraActive(float fadeSeconds, (float From, float To) armLength, float riseSeconds)
    {
        FadeOutImmediately();
        await FadeIn(fadeSeconds);
        using var cut = RequestBlend(CameraBlend.Cut);
        Switch(LoseGameCamera);
        if (LoseGameCamera.Object.Get<ThirdPersonBody>() is { } body)
        {
            body.ArmLength = armLength.From;
            Tween.To(body, static b => b.ArmLength, static (b, to) => b.ArmLength = to, armLength.To, riseSeconds).With(Ease.Linear);
        }
        await Wait.Seconds(fadeSeconds, cancel: WhileAlive);
        await FadeOut(fadeSeconds);
    }

    /// <summary>Shakes the present view; a new shake replaces the last one.</summary>
    public void DoCameraShake(float amplitude, float seconds)
    {
        if (ActiveCamera?.Object.Get<ShakeNoise>() is { } noise) Shake(noise, amplitude, seconds).Forget();
    }

    /// <summary>All cameras that a switch turns off.</summary>
    public IEnumerable<VirtualCamera> AllCameras =>
    [
        .. PlayerCamera.All, .. EnemyCamera.All, .. PlayerProjectileCamera.All, .. EnemyProjectileCamera.All,
        PlayerHitCamera, EnemyHitCamera, LoseGameCamera, EnemyMovementCamera,
        .. ZoomCameras?.Cameras.Values.Select(static zoom => zoom.Camera) ?? [], .. Others,
    ];

    protected override void OnEnable()
    {
        cameras.Clear();
        cameras.AddRange(AllCameras);
        lifts.Clear();
        lifts.AddRange(PlayerCamera.All.Select(static camera => camera.Object.Get<AimCameraLift>()).OfType<AimCameraLift>());
        foreach (var lift in lifts) lift.Configure(AimSettings);
    }

    private void DisableCameras()
    {
        FadeOutImmediately();
        Switch(null);
    }

    /// <summary>Turns one camera on and all others off.</summary>
    public void Show(VirtualCamera camera)
    {
        FadeOutImmediately();
        Switch(camera);
    }

    private void Switch(VirtualCamera? camera)
    {
        foreach (var other in cameras)
            if (other != camera && !other.IsDestroyed) other.Object.Active = false;
        camera?.Object.Active = true;
    }

    /// <summary>Cameras look at a fighter's spectate point: it stays calm while the fighter turns and tumbles.</summary>
    private static SceneObject SeenAt(Transform whom) => whom.Object.GetInTree<SpectatePoint>()?.Object ?? whom.Object;

    /// <param name="name">The pair's name in the log.</param>
    private VirtualCamera? Show(CameraPair pair, string name)
    {
        if (pair.Resolve(IsMovementEnabled) is not { } camera)
        {
            Log.Error($"{name} is not assigned or destroyed in scene '{Object.Root.Name}'");
            return null;
        }
        Show(camera);
        return camera;
    }

    /// <summary>The struck fighter has the next turn: the view stays until the end of the fall, and moves round as the fighter gets up.</summary>
    private void ShowNextTurn(CameraPair next, string name, VirtualCamera hit, Character fighter)
    {
        var hasJustFallen = ActiveCamera == hit && fighter.RagdollController is { IsDown: true };
        Show(next, name);
        if (hasJustFallen) BlendNow(AfterFall).Forget();
    }

    private async Task BlendNow(CameraBlend blend)
    {
        using var request = RequestBlend(blend);
        await Wait.NextFrame(WhileAlive);
    }

    private bool IsActive(CameraPair pair) => pair.Resolve(IsMovementEnabled) is { } camera && camera == ActiveCamera;

    private async Task Shake(ShakeNoise noise, float amplitude, float seconds)
    {
        var mine = ++shakes;
        shaken?.Amplitude = 0;
        shaken = noise;
        noise.Amplitude = amplitude;
        for (var left = seconds; left > 0;)
        {
            await Wait.NextFrame(WhileAlive);
            if (mine != shakes) return; // a later shake has replaced this one
            left -= time.Delta;
        }
        noise.Amplitude = 0;
    }

    /// <summary>An anchor that temporarily replaces the follow target of a camera.</summary>
    private sealed class AnchoredCamera
    {
        private VirtualCamera? camera;
        private SceneObject? follow, lookAt;

        public AnchoredCamera(CamerasController owner, string name)
        {
            Anchor = new();
            owner.Object.Children.Add(new(name) { Components = { Anchor } });
        }

        public CameraFollowAnchor Anchor { get; }

        public void Lead(VirtualCamera camera, Action<CameraFollowAnchor, SceneObject> attach)
        {
            if (camera.Follow.Live is not { } followed) return;
            (this.camera, follow, lookAt) = (camera, followed, camera.LookAt);
            attach(Anchor, followed);
            (camera.Follow, camera.Subject) = (Anchor.Object, followed);
            if (lookAt == followed) camera.LookAt = Anchor.Object;
        }

        public void Release()
        {
            if (camera is null) return;
            Anchor.Detach();
            (camera.Follow, camera.LookAt, camera.Subject) = (follow, lookAt, null);
            camera = null;
        }
    }
}
