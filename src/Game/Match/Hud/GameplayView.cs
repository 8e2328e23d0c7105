using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Core.Texts;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud.Damage;
using Farshot.Game.Match.Hud.Feats;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Hud;

/// <summary>The duel's screen. It only places and shows things; <see cref="GameplayViewController"/> decides what is shown.</summary>
public sealed class GameplayView : UiScreenBase, IGameplayView
{
    [Inject] private readonly Localization texts = null!;

    private Context context = null!;

    public required FighterPlate Player { get; set; }
    public required FighterPlate Enemy { get; set; }
    public required TurnIndicator Turn { get; set; }
    public required AngleMeter AngleMeter { get; set; }
    public required CancelZone CancelZone { get; set; }
    public required DamageFlyOffSpawner DamageFlyOffs { get; set; }
    public required ProjectileSpeedLinesController SpeedLines { get; set; }
    public required LowHealthVignetteController LowHealthVignette { get; set; }
    public required RewardsVisualizer Rewards { get; set; }
    public required GameplayLeaguesWidget LeaguesWidget { get; set; }
    public required ActionTournamentIcon ActionTournamentIcon { get; set; }
    public required Callout Headshot { get; set; }
    public required Callout Stun { get; set; }
    public required Callout LowAccuracy { get; set; }
    public required WobbleIndicator AccuracySway { get; set; }
    public required Callout TooEarly { get; set; }

    /// <summary>Hidden until the player aims for the first time.</summary>
    public required IReadOnlyList<SceneObject> DefaultObjects { get; set; }

    public float AngleDisplayRange => AngleMeter.MaxAngle - AngleMeter.MinAngle;

    public void Initialize(Context match)
    {
        context = match;
        Player.Initialize(match.Player, match.PlayerFace, match.PlayerName, match.PlayerPower);
        Enemy.Initialize(match.Enemy, match.EnemyFace, match.EnemyName, match.EnemyPower);
        Turn.Initialize(match.Player, match.Enemy);
        if (match.IsHealthWarningShown) LowHealthVignette.Initialize(match.Player);
        DamageFlyOffs.Initialize(match.AreDamageFlyOffsShown);
        Rewards.Object.Active = false; // until the match reports whether it has feats
        ActionTournamentIcon.Initialize(Rewards);
        ShowDefaultObjects(false);
    }

    /// <summary>Called whenever the player begins to aim.</summary>
    public void InitDefault()
    {
        ShowDefaultObjects(true);
        HideCancelZone();
    }

    public void SetAngle(float minAngle, float maxAngle, float currentAngle) => AngleMeter.SetAngle(minAngle, maxAngle, currentAngle);
    public void SetAngleVisible(bool isVisible) => AngleMeter.SetVisible(isVisible);
    public void RememberPreviousAngle() => AngleMeter.RememberPreviousAngle();
    public void ForgetPreviousAngle() => AngleMeter.ForgetPreviousAngle();
    public void ZoomIn() => AngleMeter.ZoomIn();
    public void ZoomOut() => AngleMeter.ZoomOut();

    public void ShowCancelZoneDrawing() => CancelZone.ShowDrawing();
    public void ShowCancelZoneReady() => CancelZone.ShowReady();
    public void HideCancelZone() => CancelZone.Hide();
    public bool IsInCancelZone(Vector2 point) => CancelZone.Contains(point);

    public void InstantiateTutorialAngle() => AngleMeter.Hint.Active = true;
    public void HideStaticTutorialAngle() => AngleMeter.Hint.Active = false;

    /// <summary>Announces a headshot of either fighter.</summary>
    /// <param name="isEventActive">It earns event points.</param>
    public void ShowHeadshot(bool isEventActive, float damage)
    {
        var strength = damage > 0 ? $" <size=70%>+{Numbers.Write(damage, "G7")}</size>" : "";
        var points = isEventActive ? $" {InlineIcons.HeadshotScore}" : "";
        Headshot.Show($"{texts.GetTranslation("InGame.Headshot")}{strength}{points}");
    }

    public void ShowTooEarly() => TooEarly.Show(texts.GetTranslation("InGame.TooEarly"));

    public void PlayStunAnimation() => Stun.Show(texts.GetTranslation("InGame.Stunned"));

    /// <param name="accuracyRating">Accuracy of the player's equipment, in per cent.</param>
    public void ShowLowAccuracy(float accuracyRating)
    {
        if (accuracyRating >= 100) return; // the miss was not caused by the equipment
        AccuracySway.Accuracy = accuracyRating / 100;
        LowAccuracy.Show($"{texts.GetTranslation("InGame.LowAccuracy")} <color=red>{Numbers.Write(accuracyRating)}%</color>");
    }

    public void InitializeActionPhaseUI(bool isEnabled, int moneyAmount) =>
        Rewards.Initialize(isEnabled, moneyAmount, context.MoneyFly, context.IsVisualPolishEnabled);

    public Task ShowRewards(IReadOnlyList<ActionFeatData> rewards, IReadOnlyList<int> cashRewards) => Rewards.DisplayActionRewards(rewards, cashRewards);

    private void ShowDefaultObjects(bool areShown)
    {
        foreach (var part in DefaultObjects) part.Active = areShown;
    }

    /// <summary>The fighters, and the optional parts of the screen.</summary>
    public sealed record Context(Character Player, Character Enemy)
    {
        public string PlayerName { get; init; } = "";
        public string EnemyName { get; init; } = "";

        /// <summary>Null for a fighter without a portrait.</summary>
        public Picture? PlayerFace { get; init; }
        public Picture? EnemyFace { get; init; }

        /// <summary>Null hides the combat power.</summary>
        public int? PlayerPower { get; init; }
        public int? EnemyPower { get; init; }

        public bool IsHealthWarningShown { get; init; }
        public bool AreDamageFlyOffsShown { get; init; }
        public bool IsVisualPolishEnabled { get; init; }
        public required ActionRewardMoneyFlyRemoteConfig MoneyFly { get; init; }
    }
}
