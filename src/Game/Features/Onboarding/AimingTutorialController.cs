using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Match.Hud;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Onboarding;

/// <summary>Aiming tutorial: shows prompts to drag for aiming and release to shoot, repeated after each miss until a shot hits.</summary>
public sealed class AimingTutorialController(GameplayViewController hud, AnalyticsManager analytics, FrameTime time) : IAimingTutorial
{
    private const double ReleasePromptMinDisplaySeconds = 1.5;

    public async Task Activate(Player player, CancellationToken cancel)
    {
        if (hud.View is not { } view || player.PlayerController is not { } controller) return;
        view.HideStaticTutorialAngle();
        var prompts = AimingTutorialView.Build();
        view.Object.Children.Add(prompts);
        try { await new Lesson(player, controller, prompts.Require<AimingTutorialView>(), analytics, time).Teach(cancel); }
        catch (OperationCanceledException) when (cancel.IsCancellationRequested) { }
        finally { prompts.Destroy(); }
    }

    /// <summary>One run of the tutorial. It only observes the match and changes nothing, so that no unexpected action of the player can block it.</summary>
    private sealed class Lesson(Player player, PlayerController controller, AimingTutorialView prompts, AnalyticsManager analytics, FrameTime time)
    {
        private readonly HashSet<State> told = [];
        private double releaseShownAt;
        private State state;
        private Projectile? shot;
        private bool isShooting;
        private bool hasEnded; // the last shot has hit or landed
        private bool hasHit;
        private int missCount;

        private enum State
        {
            WaitingOutcome,
            DragToAim,
            ReleaseToShoot,
        }

        public async Task Teach(CancellationToken cancel)
        {
            Track("started");
            prompts.Hide();
            controller.OnShotStarted += HandleRelease;
            using HeldWeapon weapon = new(player, Follow, Leave);
            try
            {
                Enter(Observe()); // shows the first prompt at the start of the turn, not a frame later
                await Wait.Until(() =>
                {
                    if (hasHit || player.IsDead) return true;
                    Enter(Observe());
                    return false;
                }, cancel);
            }
            finally { controller.OnShotStarted -= HandleRelease; }
        }

        private void Follow(Weapon weapon)
        {
            weapon.OnShotStarted += HandleShotStarted;
            weapon.OnShotEnded += HandleShotEnded;
        }

        private void Leave(Weapon weapon)
        {
            weapon.OnShotStarted -= HandleShotStarted;
            weapon.OnShotEnded -= HandleShotEnded;
        }

        private State Observe()
        {
            if (!controller.IsCanControl)
            {
                isShooting = false;
                return State.WaitingOutcome;
            }
            if (isShooting) return State.WaitingOutcome;
            if (shot is not null) Miss(); // the shot hit nothing, and the player's next turn has come
            return controller.IsReadyToShoot ? State.ReleaseToShoot : State.DragToAim;
        }

        /// <summary>After a quick release the prompt stays until it could be read, except where the camera follows the shot at once.</summary>
        private bool MustStillRead => state is State.ReleaseToShoot && !controller.IsSkipTutorial && !hasEnded
            && time.Scaled - releaseShownAt < ReleasePromptMinDisplaySeconds;

        private void Enter(State next)
        {
            if (next == state || next is State.WaitingOutcome && MustStillRead) return;
            state = next;
            if (next is State.ReleaseToShoot) releaseShownAt = time.Scaled;
            if (next is State.DragToAim) prompts.ShowDragToAim();
            else if (next is State.ReleaseToShoot) prompts.ShowReleaseToShoot();
            else prompts.Hide();
            if (next is not State.WaitingOutcome && told.Add(next)) Track(next is State.DragToAim ? "drag_to_aim" : "release_to_shoot");
        }

        private void HandleRelease() => (isShooting, hasEnded) = (true, false);

        private void HandleShotStarted(Projectile projectile)
        {
            shot = projectile;
            Track("shot_fired");
        }

        private void HandleShotEnded(Projectile projectile)
        {
            if (projectile != shot) return;
            hasEnded = true;
            if (!projectile.IsHitDamageable)
            {
                Miss();
                return;
            }
            (shot, hasHit) = (null, true);
            Track("completed", missCount);
        }

        private void Miss()
        {
            shot = null;
            Track("miss", ++missCount);
        }

        private void Track(string what, int? misses = null) =>
            analytics.SendCustomEvent($"aiming_tutorial_{what}", misses is { } count ? [("miss_count", count)] : []);
    }
}
