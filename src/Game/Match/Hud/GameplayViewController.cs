using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud.Cheats;
using Farshot.Game.Match.Hud.Damage;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Hud;

/// <summary>Controller of the duel's screen, one at a time: updates it from the events of the match.</summary>
public sealed class GameplayViewController(
    UIService screens,
    DuelOverlays overlays,
    HitDamageNumbers hitDamageNumbers,
    EventsManager events,
    Preferences preferences,
    RemoteConfigsManager configs,
    GameplayManager games,
    People people,
    MyAvatarManager avatar,
    CurrentMatch current,
    ILeaguesSystem leagues,
    IHeadshotEvent headshotEvent,
    IRankedManager ranked,
    ISurvivalRankedManager survival) : IAimingScreen
{
    public const string AssetName = "GameplayView";
    public const string AssetNameTutorial = "GameplayView_Tutorial";

    private readonly List<IDisposable> subscriptions = [];
    private int damage; // by the player, for the league; accumulates over the matches of a ranked run
    private bool hidesAngleOutsidePlayerTurn;

    public GameplayView? View { get; private set; }

    IGameplayView? IAimingScreen.View => View;

    /// <summary>Whether headshots earn event points at the moment.</summary>
    public bool IsHeadshotActive => headshotEvent.IsActive;

    /// <summary>Whether the match belongs to a ranked tourney, or to a survival.</summary>
    public bool IsRudiro => ranked.MatchIsRunning;
    public bool IsSurvival => survival.MatchIsRunning;

    private GameplayRemoteConfig Settings => configs.Get<GameplayRemoteConfig>();
    private AimingSystemRemoteConfig Aiming => configs.Get<AimingSystemRemoteConfig>();
    private bool IsPolished => configs.Get<FtueVisualPolishRemoteConfig>().IsEnabled;

    /// <summary>Shows the screen for a duel, in place of an earlier one.</summary>
    public void Show(Context context, bool isTutorial = false)
    {
        Hide();
        View = screens.CreateScreen<GameplayView>(isTutorial ? AssetNameTutorial : AssetName);
        View.Initialize(Describe(context, isTutorial));
        View.Enemy.Photograph(context.Enemy);
        if (avatar is { CurrentAvatar: null, Photograph: null }) View.Player.Photograph(context.Player);
        View.LeaguesWidget.SetActive(leagues.IsUnlocked);
        screens.ShowScreen(View, UILayer.Base);
        View.SpeedLines.Prepare();
        if (preferences.Get(GameplayCheatsContainer.IsShownKey, false)) ShowCheats(context);
        Listen(View, context.Player);
        if (!isTutorial) subscriptions.Add(overlays.Follow(context.Player, context.Enemy, View.DamageFlyOffs));
        FollowTurns(View, context.Player, isTutorial);
        if (!IsTourneyGoingOn()) damage = 0;
        View.LeaguesWidget.ApplyDamage(damage);
    }

    /// <summary>Closes the screen. Does nothing when there is none.</summary>
    public void Hide()
    {
        if (View is null) return;
        foreach (var subscription in subscriptions) subscription.Dispose();
        subscriptions.Clear();
        screens.DestroyScreen(View);
        View = null;
    }

    /// <summary>Shows the money that feats have earned so far, or hides it in a match without feats.</summary>
    public void SetActionFeatEarnedAmount(bool enabled, int moneyAmount) => View?.InitializeActionPhaseUI(enabled, moneyAmount);

    /// <summary>Shows the feats of one shot with their money, in the same order. Completes when all have been shown.</summary>
    public Task ShowActionFeatRewards(IReadOnlyList<ActionFeatData> completedFeats, IReadOnlyList<int> cashRewards) =>
        View?.ShowRewards(completedFeats, cashRewards) ?? Task.CompletedTask;

    /// <summary>Enables the event points beside the feats.</summary>
    /// <param name="currencyIcon">The icon of the event's points; null for the default one.</param>
    public void ConfigureActionIcon(IActionTournamentScoringModelReadOnly scoringModel, Picture? currencyIcon) =>
        View?.ActionTournamentIcon.ConfigureServices(scoringModel, currencyIcon);

    /// <summary>Adds the cheats beside the screen, which itself ignores pointer events.</summary>
    private void ShowCheats(Context context)
    {
        var cheats = GameplayCheatsContainer.Build(context.Player, context.Enemy);
        View!.Object.Parent!.Children.Add(cheats);
        subscriptions.Add(new Release(cheats.Destroy));
    }

    private GameplayView.Context Describe(Context context, bool isTutorial)
    {
        var isPowerShown = !isTutorial && !IsPolished && !Settings.HideCombatPower && !configs.Get<HideBattlePowerRemoteConfig>().IsEnabled;
        return new(context.Player, context.Enemy)
        {
            PlayerName = games.PlayerName,
            EnemyName = games.EnemyName ?? "",
            PlayerFace = avatar.Shown,
            EnemyFace = context.Enemy.Components.RenderingComponents?.Body is { } body && people.Bodies.Contains(body) ? people.PortraitOf(body) : null,
            PlayerPower = isPowerShown ? current.LevelInfo?.PlayerPower : null,
            EnemyPower = isPowerShown ? current.LevelInfo?.EnemyPower : null,
            IsHealthWarningShown = Settings.Enable2DVfx && Settings.EnableHeadshotOverlay,
            AreDamageFlyOffsShown = IsPolished || Settings.EnableDamageFlyOffs && !isTutorial,
            IsVisualPolishEnabled = IsPolished,
            MoneyFly = configs.Get<ActionRewardMoneyFlyRemoteConfig>(),
        };
    }

    private void Listen(GameplayView view, Player player)
    {
        if (player.AccuracyMissController is { } shots && !configs.Get<HideLowAccuracyAnnouncerRemoteConfig>().IsEnabled)
        {
            shots.OnAccuracyMiss += view.ShowLowAccuracy;
            subscriptions.Add(new Release(() => shots.OnAccuracyMiss -= view.ShowLowAccuracy));
        }
        if (player.PlayerController is { } aim) FollowAim(view, aim);
        subscriptions.Add(events.Subscribe<DamageMadeEvent>(HandleDamageMade));
        subscriptions.Add(events.Subscribe<StunAppliedEvent>(stun =>
        {
            if (!stun.IsBackgroundMatch) view.PlayStunAnimation();
        }));
        subscriptions.Add(events.Subscribe<HeadshotMadeEvent>(HandleHeadshotMade));
        subscriptions.Add(events.Subscribe<CharacterShotEvent>(shot =>
        {
            if (shot is { IsBackgroundMatch: false, IsPlayer: true } && Settings is { Enable2DVfx: true, EnableArrowFlightVfx: true }) view.SpeedLines.Show();
        }));
        subscriptions.Add(events.Subscribe<CharacterProjectileHitEvent>(hit =>
        {
            if (hit is { IsBackgroundMatch: false, IsPlayer: true }) view.SpeedLines.Hide();
        }));
    }

    private void FollowAim(GameplayView view, PlayerController aim)
    {
        aim.OnAngleChanged += ShowAngle;
        aim.OnShotHappened += RememberAngle;
        aim.OnShotStarted += HideAngle;
        aim.OnReleasedTooEarly += view.ShowTooEarly;
        subscriptions.Add(new Release(() =>
        {
            aim.OnAngleChanged -= ShowAngle;
            aim.OnShotHappened -= RememberAngle;
            aim.OnShotStarted -= HideAngle;
            aim.OnReleasedTooEarly -= view.ShowTooEarly;
        }));

        void ShowAngle(float angle) => view.SetAngle(PlayerController.MinAngle, PlayerController.MaxAngle, angle);

        void RememberAngle()
        {
            if (!Aiming.EnableCameraZoomIn) view.RememberPreviousAngle(); // otherwise it was done before the shot
        }

        void HideAngle()
        {
            if (hidesAngleOutsidePlayerTurn) view.SetAngleVisible(false);
        }
    }

    /// <summary>Limits the angle meter to the player's turn if the settings ask for it and the zoom does not already do so.</summary>
    private void FollowTurns(GameplayView view, Player player, bool isTutorial)
    {
        hidesAngleOutsidePlayerTurn = !isTutorial && !Aiming.EnableCameraZoomIn && (Settings.HideAngleOutsidePlayerTurn || IsPolished);
        if (!hidesAngleOutsidePlayerTurn) return;
        view.SetAngleVisible(player.PlayerController is { IsCanControl: true });
        if (player.PlayerController is not { } aim) return;
        aim.OnControlChanged += view.SetAngleVisible;
        subscriptions.Add(new Release(() => aim.OnControlChanged -= view.SetAngleVisible));
    }

    private void HandleDamageMade(DamageMadeEvent hit)
    {
        if (hit.DamageData.GetAttribute<DynamicsTag, DamageAttribute>() is not { Value: var made }) return;
        var isPlayers = hit.DamageData.ContainAttribute<DynamicsTag, PlayerBelongAttribute>();
        if (hit.Receiver.Live is { } receiver && !DuelOverlays.IsBackgroundMatch(hit.DamageData))
        {
            var place = receiver.Transform.WorldPosition;
            View!.DamageFlyOffs.Show(place, made, receiver.HealthAttribute?.MaxValue ?? 0);
            if (!IsPolished && (isPlayers || receiver.Attributable is Player)
                && configs.Get<HitDamageNumbersRemoteConfig>() is { IsEnabled: true } numbers)
                hitDamageNumbers.Show(View.DamageFlyOffs.Object, numbers, place, made, hit.DamageData.ContainAttribute<EffectsTag, CriticalDamageAttribute>());
        }
        if (!leagues.IsReadyToBeUnlocked || !isPlayers) return;
        var before = damage;
        damage += (int)made;
        View!.LeaguesWidget.ShowDamageMade(before, damage);
    }

    private void HandleHeadshotMade(HeadshotMadeEvent hit)
    {
        if (DuelOverlays.IsBackgroundMatch(hit.DamageData)) return;
        View!.ShowHeadshot(hit.IsPlayerMadeHeadshot && IsHeadshotActive, hit.DamageData.GetAttribute<DynamicsTag, DamageAttribute>()?.Value ?? 0);
    }

    /// <summary>Whether this is a later match of a ranked run, whose damage is added to that of the earlier ones.</summary>
    private bool IsTourneyGoingOn() => IsSurvival ? survival.CurrentRound > 1 : IsRudiro && ranked.HasEliminatedMembers;

    /// <summary>The two fighters.</summary>
    public sealed record Context(Player Player, Enemy Enemy);
}
