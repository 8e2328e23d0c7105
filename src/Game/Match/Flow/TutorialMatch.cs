/*
 * Runs the tutorial duel from setup to win screen. Play prepares both fighters behind the loading
 * screen, shows an introduction, then gives the player turn after turn until the opponent is dead.
 * The opponent gets no turns in this loop. Setup order matters, since the trainer's look and
 * health are laid over what the common start steps apply.
 */
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Match.Cameras;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Flow;

/// <summary>Match controller of the first tutorial: the opponent never shoots, and falls at the first hit.</summary>
public sealed class TutorialMatch : MatchGameplayExecutor
{
    private const float Health = 100;

    [Inject] private readonly EnemyDatabase people = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly ITutorialIntroduction introduction = null!;
    [Inject] private readonly ITutorialManager tutorials = null!;
    [Inject] private readonly GameplayViewController hud = null!;
    [Inject] private readonly MatchAftermath aftermath = null!;
    [Inject] private readonly MatchWinViewController winScreen = null!;

    public TutorialMatch(MatchTemplate.Duel duel) : base(duel) => duel.Enemy.IsTutorial = true;

    protected override async Task Play(MatchGameplayDependencies match)
    {
        // The callback completes the first load sequence only if the opponent is already dead, so
        // a tutorial abandoned earlier is not marked as completed by it.
        using var _ = SettleWhenLeft(() =>
        {
            if (match.Enemy.IsDead) tutorials.CompleteFirstLoadSequence();
        });
        Start.PlaceFighters();
        match.Enemy.AddAttribute<EffectsTag, TutorialEffectAttribute>(); // must come first: equipment given after it is for show only
        Start.ArmFighters();
        // Follows ArmFighters, which applies the match's own opponent, so that the trainer's body,
        // name, outfit and health are what remains.
        ArmTrainer(match.Enemy);
        introduction.Begin(match.Player, match.Enemy);
        // Both run side by side, and the loading screen is lifted only after both finish, so the
        // player does not see half-prepared fighters.
        await Task.WhenAll(Start.ShowScreen(), FighterSetup.WaitUntilReady(WhilePlayed, match.Player, match.Enemy));
        Start.PlayMusic();
        Start.LiftLoadingScreen();
        var intro = WithServices(new TargetIntro(match));
        await (configs.Get<AimingTutorialRemoteConfig>().IsEnabled ? intro.Show(isAimingTutorial: true) : intro.ShowQuickly());
        hud.View?.InstantiateTutorialAngle(); // the player's fighter and weapon are in view only from here on
        introduction.FinishFirstStep();
        ShowGuide(match.Player);
        // Death is checked first, so no further turn starts after the fatal hit. A turn that
        // returns false also ends the loop.
        while (!match.Enemy.IsDead && await Rounds.ExecutePlayerTurn()) { }
        await aftermath.Watch(WhilePlayed);
        await winScreen.Show(match.LevelInfo);
    }

    private void ArmTrainer(Enemy enemy)
    {
        // Takes the first entry. With an empty list the opponent keeps his body and name, but
        // still gets the outfit and health below.
        if (people.WithFace is [var trainer, ..])
        {
            enemy.Components.RenderingComponents?.SetBody(trainer.Body);
            games.SetEnemyName(trainer.Name);
        }
        enemy.DressAsTrainer(new("WoodenBowUncommon"));
        enemy.SetHealth(Health);
    }

    /// <summary>Shows the trajectory line whenever the player may aim.</summary>
    private static void ShowGuide(Player player)
    {
        var guide = AimGuides.CreateLine();
        player.Object.Children.Add(new("Tutorial guide") { Components = { guide } });
        if (player.Components.Get<AimGuides>() is { } guides) guides.ClassicTutorialGuide = guide;
        // The event reports only later changes, so the current state is copied once here. The
        // player's controller must be set by now.
        guide.Enabled = player.PlayerController!.IsCanControl;
        player.PlayerController.OnControlChanged += isAllowed => guide.Enabled = isAllowed;
    }
}
