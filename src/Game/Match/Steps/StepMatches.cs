/*
 * Builds matches as three lists of steps, which a GameplayController plays later. Steps that work
 * together get the same object here, such as the guide line or the connection check. The lists
 * must be filled before the controller is injected, since it then injects the steps it finds in
 * them. Both base lists end with a death check, because the controller asks the last step whether
 * another round follows.
 */
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Obstacles;
using Farshot.Game.Match.Steps.Cameras;
using Farshot.Game.Match.Steps.Screens;
using Farshot.Game.Match.Steps.SetUp;
using Farshot.Game.Match.Steps.Turns;
using static Farshot.Game.Match.Steps.Cameras.CameraShowCharacterBehaviour.CharacterEnum;

namespace Farshot.Game.Match.Steps;

/// <summary>Matches that are told as lists of steps.</summary>
public static class StepMatches
{
    /// <summary>
    /// Only the player has a turn here: a round shows him, lets him shoot, follows the projectile
    /// and checks for deaths. The start list uses no match data of the ladder and no connection
    /// check.
    /// </summary>
    public static GameplayController Tutorial(MatchTemplate.Duel duel)
    {
        var (player, enemy, _) = duel;
        // Begins disabled. The turn step gets this same line, which hangs on a child of the
        // player's object.
        Line guide = new() { Width = 0.07f, Colors = Color.Parse("#ffd973").WithAlpha(0.8f), DashLength = 0.4f, Glow = 1.2f, Enabled = false };
        player.Object.Children.Add(new("Tutorial guide") { Components = { guide } });
        return new()
        {
            StartGameplayBehaviour =
            [
                new PlaceFightersBehaviour(duel.Pairs),
                new PrepareTutorialBehaviour(player, enemy),
                new SetTargetsBehaviour(player, enemy),
                new LoadGameplayUIBehaviour(player, enemy) { IsTutorial = true },
                new PlayTournamentBackgroundAudioBehaviour(),
                new HideLoadingScreenBehaviour(player, enemy) { DelayBeforeHide = 0.2 },
                new CameraTutorialShowTargetBehaviour(),
            ],
            BaseGameplayBehaviour =
            [
                new CameraShowCharacterBehaviour(Player),
                new CharacterTutorialTurnBehaviour(player, guide),
                new CameraFollowPlayerProjectileBehaviour(player),
                new CheckCharactersDeathBehaviour(player, enemy),
            ],
            FinalGameplayBehaviour = [new ShowFinishScreenBehaviour(player), new CompleteFirstStepsBehaviour()],
        };
    }

    /// <summary>A duel as on the ladder, by turns, within something larger that settles and records it.</summary>
    /// <param name="placing">Puts the fighters somewhere.</param>
    /// <param name="opening">Lifts the loading screen when they are dressed, and shows what the player should know.</param>
    /// <param name="beginning">Tells that it begins.</param>
    /// <param name="finishing">Counts it, pays it and shows how it has ended.</param>
    public static GameplayController Ranked(
        MatchTemplate.Duel duel,
        IReadOnlyList<IGameplayBehaviour> placing,
        IReadOnlyList<IGameplayBehaviour> opening,
        IReadOnlyList<IGameplayBehaviour> beginning,
        IReadOnlyList<IGameplayBehaviour> finishing)
    {
        var (player, enemy, obstacles) = duel;
        // One instance serves three steps. It makes the checker when the start list reaches it,
        // and the steps from WaitInternetConnection and Disable look that checker up only when
        // they run; made from another instance, they would find none. In a tourney's lesson no
        // checker is made, and both do nothing.
        InternetCheckEnableBehaviour connection = new(player) { ExceptInLessons = true };
        // The component on the enemy and the one given to the enabling and the disabling step must
        // be the same, or the steps would act on a controller that is not his.
        ObstacleTransparencyController before = new();
        enemy.Object.Components.Add(before);
        // In the base list, counted from 0, the player's half ends with the death check at 7 and
        // the opponent's with the one at 13. If 7 answers false, the controller skips 8 to 12 and
        // runs 13, whose false ends the rounds. A false in the start list drops the rest of it,
        // including the beginning steps, yet the rounds still follow. The duel's screen hides what
        // the opening steps left, except a loading screen, and must come before
        // ActionPhaseStartLevel. In the finish list the connection watch ends first, and a step
        // that fails is logged without stopping the next.
        return new()
        {
            StartGameplayBehaviour =
            [
                .. placing,
                new SetPlayerEquipmentBehaviour(player),
                new LevelStateGatherBehaviour(LevelType.Ranked),
                new SetEnemyEquipmentBehaviour(enemy),
                new SetTargetsBehaviour(player, enemy),
                new SetEnemyDifficultBehaviour(enemy),
                new SetCharacterPositionOffsetBehaviour(enemy),
                new PlayTournamentBackgroundAudioBehaviour(),
                .. opening,
                new LoadGameplayUIBehaviour(player, enemy),
                new PlayAudioBehaviour("match_start"),
                new LevelStateObserverBehavior(player) { Placement = "Battle" },
                connection,
                new ActionPhaseStartLevel(),
                .. beginning,
            ],
            BaseGameplayBehaviour =
            [
                new CameraShowCharacterBehaviour(Player),
                new CharacterTurnBehaviour(player) { Marked = enemy },
                new OneHitObstaclesNotifyBehaviour(obstacles, isEnabled: true),
                new TryEnableObstaclesTransparencyBehaviour(before) { CheckDuration = 6, CheckInterval = 0.25 },
                new CameraFollowPlayerProjectileBehaviour(player),
                new CheckOneHitObstaclesNotifyBehaviour(obstacles),
                new OneHitObstaclesNotifyBehaviour(obstacles, isEnabled: false),
                new CheckCharactersDeathBehaviour(player, enemy), // nobody looks for the answer of the dead
                new CameraShowCharacterBehaviour(Enemy),
                new TryDisableObstaclesTransparencyBehaviour(before) { DelayBeforeStartDuration = 2.5 },
                connection.WaitInternetConnection(),
                new CharacterTurnBehaviour(enemy),
                new CameraFollowEnemyProjectileBehaviour(enemy),
                new CheckCharactersDeathBehaviour(player, enemy),
            ],
            FinalGameplayBehaviour =
            [
                connection.Disable(),
                .. finishing,
                new UserHabitUpdateBehaviour(),
            ],
        };
    }
}
