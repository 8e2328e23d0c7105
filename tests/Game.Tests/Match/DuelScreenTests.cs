using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Hud.Cheats;
using Farshot.Game.Match.Hud.Damage;
using Farshot.Game.Match.Hud.Feats;
using Farshot.Game.Match.Hud.Overlays;
using Farshot.Game.Menu.Header;
using Farshot.Game.Modes;
using Farshot.Game.Tests.Combat;
using Xunit;

namespace Farshot.Game.Tests.Match;

/// <summary>The HUD of a duel, with real fighters.</summary>
public sealed class DuelScreenTests : IDisposable
{
    private readonly Duel duel = new();

    public DuelScreenTests()
    {
        duel.Game.Get<RemoteConfigsManager>().Change<GameplayRemoteConfig>(static config => config with
        {
            EnableDamageFlyOffs = true,
            EnableArrowFlightVfx = true,
            HideAngleOutsidePlayerTurn = true,
            EnableHeadshotOverlay = true,
            EnableCompactHeadshot = true,
            EnableComicOverlays = true,
            LaughChance = 1,
            ComicBubbleChance = 1,
        });
        foreach (var fighter in new Character[] { duel.Player, duel.Enemy }) fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetMaxValue(1000);
        SceneObject camera = new("Camera") { Components = { new Camera() } };
        camera.Transform.Position = new(0, 2, 24); // in front of the opponent
        duel.Scene.Children.Add(camera);
        Enter(() => Screen.Show(new(duel.Player, duel.Enemy)));
        duel.Game.Step(8); // the portraits are loaded
    }

    private GameplayViewController Screen => duel.Game.Get<GameplayViewController>();
    private GameplayView View => Screen.View!;

    public void Dispose()
    {
        Assert.Empty(duel.Game.Errors);
        duel.Dispose();
    }

    [Fact]
    public void Health_bar_falls_in_two_stages_and_the_number_counts_down()
    {
        var health = View.Enemy.Health;
        Strike(duel.Enemy, 244.5f);
        Step(0.23);
        Assert.InRange(health.CurrentHealthFill.FillAmount, 0.755f, 0.78f);
        Assert.Equal(1, health.PreviousHealthFill.FillAmount);
        Assert.Equal("-244", health.DamageText.Text);
        Step(0.3);
        Assert.Equal(0.7555f, health.PreviousHealthFill.FillAmount, 0.001f);
        Assert.InRange(int.Parse(health.CurrentHealthText.Text), 757, 999);
        Step(0.6);
        Assert.Equal("756", health.CurrentHealthText.Text);
        Assert.False(health.DamageText.Object.Active);
        Strike(duel.Enemy, 50);
        Step(0.5);
        Strike(duel.Enemy, 100);
        Step(0.5);
        Assert.Equal((true, "-100"), (health.DamageText.Object.Active, health.DamageText.Text)); // the earlier hit's animation has ended
    }

    [Fact]
    public void The_menu_reuses_the_players_portrait_of_the_first_duel()
    {
        var photograph = Assert.IsType<CameraPicture>(View.Player.Face.Picture);
        Enter(Screen.Hide);
        AvatarView portrait = new() { Face = new() };
        Enter(() => duel.Scene.Children.Add(new("Portrait") { Components = { Placement.Fill(), portrait.Face, portrait } }));
        Assert.Same(photograph, portrait.Face.Picture);
        duel.Game.Step(8);
        Assert.Same(photograph, portrait.Face.Picture); // the clothes are the same, too
    }

    [Fact]
    public void Damage_numbers_only_appear_in_view_and_are_pooled()
    {
        Strike(duel.Enemy, 120);
        Strike(duel.Player, 50); // behind the camera
        var numbers = View.DamageFlyOffs.Object.Children.Where(static number => number.Active).ToList();
        Assert.Equal("120", Assert.Single(numbers).Require<DamageFlyOffText>().Text.Text);
        Step(1);
        Assert.DoesNotContain(View.DamageFlyOffs.Object.Children, static number => number.Active);
        Assert.Equal(6, View.DamageFlyOffs.Object.Children.Count);
    }

    [Fact]
    public void Damage_numbers_rise_from_the_wound_when_enabled()
    {
        var settings = duel.Game.Get<RemoteConfigsManager>();
        settings.Change<HitDamageNumbersRemoteConfig>(static config => config with { IsEnabled = true });
        settings.Change<FtueVisualPolishRemoteConfig>(static config => config with { IsEnabled = true });
        Strike(duel.Enemy, 120);
        Assert.Empty(duel.Game.World.GetAll<HitDamageNumber>());
        settings.Change<FtueVisualPolishRemoteConfig>(static config => config with { IsEnabled = false });
        Strike(duel.Enemy, 30.4f);
        var number = Assert.Single(duel.Game.World.GetAll<HitDamageNumber>());
        Assert.Equal("-30", number.Text.Text);
        var before = number.Transform.WorldPosition.Y;
        Step(1);
        Assert.True(number.Transform.WorldPosition.Y > before);
        Step(1);
        Strike(duel.Enemy, 5);
        Assert.Equal(("-5", 1), (number.Text.Text, duel.Game.World.GetAll<HitDamageNumber>().Count)); // the same one again
    }

    /// <summary>In a narrow window, in which the number has the least room.</summary>
    [Fact]
    public void Damage_number_and_comic_words_choose_their_sides_and_never_meet()
    {
        HashSet<string> places = [];
        for (var hit = 0; hit < 40; hit++)
        {
            Shoot(() => Strike(duel.Enemy, 10, hit % 2 == 0 ? HumanBone.Chest : HumanBone.LeftLowerLeg));
            var number = View.DamageFlyOffs.Object.Children.Single(static number => number.Active).Require<Placement>();
            Placement[] words = [.. duel.Game.World.GetAll<ComicBubbleOverlayController>().Single().Slots
                .Where(static slot => slot.Root.Active).Select(static slot => slot.Root.Require<Placement>())];
            var side = number.Position.X;
            for (; number.Object.Active; duel.Game.Step())
                Assert.All(words, word => Assert.True(MathF.Abs(word.Position.Y - number.Position.Y) > 227 || MathF.Abs(word.Position.X - number.Position.X) > 292));
            places.Add($"{words.Length} {(number.Position.X > side ? "right" : "left")} {(words[0].Position.X > 0 ? "right" : "left")} {words[0].Position.Y > 0}");
            Step(1);
        }
        Assert.InRange(places.Count, 10, 16);
    }

    [Fact]
    public void Aiming_marks_stay_near_the_player_in_a_wide_window()
    {
        duel.Game.Host.Canvas.Resize(1920, 1080);
        Enter(View.ShowCancelZoneDrawing);
        duel.Game.Step(2);
        var middle = duel.Game.Host.Canvas.Size.X / 2;
        Assert.InRange(View.AngleMeter.Transform.WorldPosition.X - middle, 500, 700);
        Assert.InRange(View.CancelZone.Transform.WorldPosition.X - View.AngleMeter.Transform.WorldPosition.X, 60, 200); // a drag along the scale does not end there
    }

    [Fact]
    public void Player_who_presses_in_the_cancel_zone_sees_that_it_is_on()
    {
        duel.Game.Get<RemoteConfigsManager>().Change<AimingSystemRemoteConfig>(static config => config with { EnableShotCancel = true });
        duel.Game.Play(() => duel.Draw(duel.Game.MiddleOf(View.CancelZone.Object), 0)); // the mouse rests there
        Assert.Equal(1.5f, View.CancelZone.Transform.Scale.X, 0.01f);
    }

    [Fact]
    public void Comic_words_stay_near_the_fighter_in_a_wide_window()
    {
        duel.Game.Host.Canvas.Resize(1920, 1080);
        for (var hit = 0; hit < 8; hit++)
        {
            Shoot(() => Strike(duel.Enemy, 10));
            Assert.All(
                duel.Game.World.GetAll<ComicBubbleOverlayController>().Single().Slots.Where(static slot => slot.Root.Active),
                static slot => Assert.InRange(MathF.Abs(slot.Root.Require<Placement>().Position.X), 300, 450));
            Step(2);
        }
    }

    [Fact]
    public void Tournament_shows_points_only_for_scoring_feats()
    {
        Enter(() =>
        {
            Screen.SetActionFeatEarnedAmount(true, 0);
            Screen.ConfigureActionIcon(new Tournament(), null);
            ActionFeatsHolder feats = new();
            Screen.ShowActionFeatRewards([feats.Find(ActionFeat.KneeHit)!, feats.Find(ActionFeat.Shooter)!], [10, 10]).Forget();
        });
        Assert.True(duel.Game.Shows("+5 Bonus")); // the arena's bonus
        Step(1.2);
        Assert.Equal((true, false), (duel.Game.Shows("+7"), duel.Game.Shows("+5 Bonus")));
    }

    [Fact]
    public void Debug_controls_force_shots_and_end_duels()
    {
        duel.Game.Get<Preferences>().Set(GameplayCheatsContainer.IsShownKey, true);
        Enter(() => Screen.Show(new(duel.Player, duel.Enemy)));
        duel.Game.Step(2);
        duel.Game.Click("My shots");
        duel.Game.Step(2);
        duel.Game.Click("<");
        duel.Game.Step();
        Assert.Equal(HumanBone.RightFoot, duel.PlayerController.ForcedShot!.ForceTarget);
        duel.Game.Click("Kill enemy");
        duel.Game.Step(2);
        Assert.True(duel.Enemy.IsDead);
        Enter(Screen.Hide);
        duel.Game.Step();
        Assert.Null(duel.PlayerController.ForcedShot);
    }

    private sealed class Tournament : IActionTournamentScoringModelReadOnly
    {
        public bool Enabled => true;
        public bool EventInProgress => true;
        public int MatchBonus => 5;
        public IReadOnlyDictionary<ActionFeat, int> ComboFeatRewards { get; } = new Dictionary<ActionFeat, int> { [ActionFeat.Shooter] = 7 };
    }

    [Fact]
    public void Turn_indicator_shows_the_active_fighter_and_the_angle_belongs_to_the_player()
    {
        Enter(() => duel.Player.AddAttribute<EffectsTag, TurnEffectAttribute>());
        Step(0.6);
        Assert.Equal((1, 0), (View.Player.Glow.Alpha, View.Enemy.Glow.Alpha));
        Assert.True(View.AngleMeter.Object.Active);
        Enter(() => duel.Player.RemoveAttribute<EffectsTag, TurnEffectAttribute>());
        Enter(() => duel.Enemy.AddAttribute<EffectsTag, TurnEffectAttribute>());
        Step(0.4);
        Assert.Equal((0, 1), (View.Player.Glow.Alpha, View.Enemy.Glow.Alpha));
        Assert.Equal(-1, View.Turn.Pointer.Transform.Right.X, 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Angle_stays_between_turns_when_the_camera_zooms(bool isZooming)
    {
        duel.Game.Get<RemoteConfigsManager>().Change<AimingSystemRemoteConfig>(config => config with { EnableCameraZoomIn = isZooming });
        Enter(() => Screen.Show(new(duel.Player, duel.Enemy)));
        Assert.Equal(isZooming, View.AngleMeter.Object.Active);
    }

    [Fact]
    public void Angle_is_shown_once_a_fallen_player_stands()
    {
        Enter(() => duel.Player.RagdollController!.EnableRagdoll().Forget());
        Enter(() => duel.Player.AddAttribute<EffectsTag, TurnEffectAttribute>());
        Step(0.5);
        Assert.False(View.AngleMeter.Object.Active);
        Step(3);
        Assert.True(View.AngleMeter.Object.Active);
    }

    [Theory]
    [InlineData(30, "-15°", 0)]
    [InlineData(-60, "75°", 1)]
    [InlineData(-15, "30°", 0.5)]
    [InlineData(15, "0°", 1 / 6.0)]
    [InlineData(-90, "75°", 1)]
    public void Angle_meter_shows_the_angle_of_the_shot(float pitch, string shown, double height)
    {
        Enter(() => View.SetAngle(-60, 30, pitch));
        Assert.Equal((shown, (float)height), (View.AngleMeter.AngleText.Text, View.AngleMeter.AngleMark.AnchorMin.Y));
        Enter(() =>
        {
            View.RememberPreviousAngle();
            View.SetAngle(-60, 30, 0);
        });
        Assert.Equal((shown, (float)height), (View.AngleMeter.PreviousAngleText.Text, View.AngleMeter.PreviousAngleMark.AnchorMin.Y));
    }

    [Fact]
    public void Combat_power_is_shown_while_the_armory_is_still_locked_unless_a_setting_hides_it()
    {
        var configs = duel.Game.Get<RemoteConfigsManager>();
        configs.Change<InventoryLockRemoteConfig>(static config => config with { IsEnabled = true, UnlockWins = 11 }); // the player has ten
        Enter(() => Screen.Show(new(duel.Player, duel.Enemy)));
        Assert.True(View.Player.Power.Object.IsActiveInTree && View.Enemy.Power.Object.IsActiveInTree);
        configs.Change<HideBattlePowerRemoteConfig>(static config => config with { IsEnabled = true });
        Enter(() => Screen.Show(new(duel.Player, duel.Enemy)));
        Assert.False(View.Player.Power.Object.IsActiveInTree);
    }

    [Fact]
    public void Previous_angle_is_cleared_when_a_fighter_has_moved()
    {
        Enter(View.RememberPreviousAngle);
        Assert.True(View.AngleMeter.PreviousAngleMark.Object.Active);
        Enter(duel.Player.PlayerController!.NotifySavedTrajectoryMovementOccurred);
        Assert.False(View.AngleMeter.PreviousAngleMark.Object.Active);
    }

    [Fact]
    public void Three_feats_at_once_show_three_icons_slow_motion_and_their_sum()
    {
        var feats = duel.Game.Get<ActionFeatsController>();
        Enter(feats.StartLevel);
        Strike(duel.Enemy, 10, HumanBone.LeftLowerArm); // not a feat on its own
        Step(1.1);
        Assert.False(feats.RewardsInProgress);

        Strike(duel.Enemy, 480, HumanBone.LeftIndexDistal); // the second in a row, a hard one, and on the knee
        Step(0.16);
        Assert.Equal(0.8f, duel.Game.Host.Time.Scale);
        var icons = View.Rewards.RewardsContainer.Children.Select(static icon => icon.Require<ActionIcon>()).ToList();
        Assert.Equal(["Heavy hitter!", "Knee hit!", "Two in a row!"], icons.Select(static icon => icon.Text.Text).Order());
        Step(0.5);
        Assert.Equal(1, duel.Game.Host.Time.Scale);

        Step(2.5);
        Assert.False(feats.RewardsInProgress);
        Assert.Empty(View.Rewards.RewardsContainer.Children);
        Assert.Equal(icons.Sum(static icon => icon.RewardAmount), feats.Model.TotalFeatReward);
        Assert.Equal($"{feats.Model.TotalFeatReward}", View.Rewards.RewardsMoneyIndicator.TotalMoney.Text);
        Assert.True(feats.Model.TotalFeatReward > 0);
    }

    [Fact]
    public void Low_health_warning_is_shown_while_the_player_is_alive()
    {
        var warning = View.LowHealthVignette.Object;
        foreach (var (health, isWarned) in new[] { (151f, false), (150, true), (400, false), (30, true), (0, false) })
        {
            Enter(() => duel.Player.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(health));
            Step(0.4);
            Assert.Equal(isWarned, warning.Active);
        }
    }

    [Fact]
    public void Laughing_overlay_follows_a_body_hit_but_no_headshot()
    {
        Shoot(() => Strike(duel.Enemy, 10));
        Assert.Equal((1, 1), (Count<ComicBubbleOverlayController>(), Count<PlayerLaughOverlayController>()));
        Step(2.5);
        Shoot(() => { });
        Shoot(() => Strike(duel.Enemy, 10, HumanBone.Head));
        Assert.Equal((0, 0), (Count<ComicBubbleOverlayController>(), Count<PlayerLaughOverlayController>()));
        Step(1.1);
        Assert.Equal(1, Count<HeadshotOverlayController>()); // shown only once
        Assert.Contains("+10<", View.Headshot.Text.Text);
        Step(1.5);
        Assert.Equal(0, Count<HeadshotOverlayController>());
        Shoot(() => Strike(duel.Enemy, 10.5f, HumanBone.Head)); // the second one of the session has a smaller picture
        Assert.Contains("+10.5<", View.Headshot.Text.Text);
        Step(1.1);
        Assert.Equal((0, 1), (Count<HeadshotOverlayController>(), Count<PlayerLaughOverlayController>()));
    }

    [Fact]
    public void Hidden_duel_screen_ignores_events_and_leaves_nothing_behind()
    {
        var before = duel.Game.World.Persistent.Tree().Count;
        Shoot(() => Strike(duel.Enemy, 10));
        Enter(() => Screen.Show(new(duel.Player, duel.Enemy))); // a new match without the end of the old one
        Enter(Screen.Hide);
        Enter(Screen.Hide);
        Assert.Null(Screen.View);
        Shoot(() => Strike(duel.Enemy, 10, HumanBone.Head));
        Step(3);
        Assert.InRange(duel.Game.World.Persistent.Tree().Count, 1, before);
    }

    private void Enter(Action action) => duel.Game.Loop.Enter(action);

    private void Step(double seconds) => duel.Game.Step((int)Math.Round(seconds / duel.Game.Delta));

    private int Count<T>() where T : class => duel.Game.World.GetAll<T>().Count;

    /// <summary>A shot of the player that hits immediately.</summary>
    private void Shoot(Action arrive)
    {
        var events = duel.Game.Get<EventsManager>();
        Enter(() => events.Fire(new CharacterShotEvent(true, false)));
        Assert.True(View is null || View.SpeedLines.Object.Active);
        Enter(() => events.Fire(new CharacterProjectileHitEvent(true, false)));
        arrive();
        duel.Game.Step(2);
    }

    private void Strike(Character fighter, float damage, HumanBone part = HumanBone.Chest) => Enter(() =>
    {
        var struck = fighter.Components.DamageReceivers[part];
        struck.ReceiveDamage(new(damage / struck.DamageMultiplier, isPlayers: fighter == duel.Enemy));
    });
}
