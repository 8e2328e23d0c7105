using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Flow;

/// <summary>Start sequence of a match. Each kind of match calls these steps in this order, with its own steps in between.</summary>
public sealed class MatchStartFlow(MatchGameplayDependencies match) : IDisposable
{
    private const string Signal = "match_start";
    private const float SecondsCovered = 0.5f;

    [Inject] private readonly EquipmentProvider equipment = null!;
    [Inject] private readonly MatchmakingViewController matchmaking = null!;
    [Inject] private readonly GameplayViewController hud = null!;
    [Inject] private readonly UiManager ui = null!;
    [Inject] private readonly LoadingManager loading = null!;
    [Inject] private readonly MenuMusicController music = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly ActionFeatsController feats = null!;
    [Inject] private readonly IActionTournament tournament = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly LevelStateManager state = null!;

    private MatchObserver observer = null!;

    private TemporaryLevelInfo Info => match.LevelInfo;

    /// <summary>Places all duels at the arena's start positions.</summary>
    public void PlaceFighters()
    {
        foreach (var (i, duel) in match.Duel.Pairs.Index())
        {
            var (near, far) = match.Arena.GetStart(i);
            duel.BotA.StandAt(near);
            duel.BotB.StandAt(far);
        }
    }

    /// <summary>Applies equipment and difficulty to both fighters, and sets them as each other's targets. They must stand in their places already.</summary>
    /// <param name="enemyItems">Equipment that the opponent is seen with, instead of the match's.</param>
    public void ArmFighters(BattleItemsSet? enemyItems = null)
    {
        match.Enemy.ApplyOpponent(Info, enemyItems);
        match.Player.SetEquipment(equipment, Info.WeaponType);
        match.Enemy.ApplyPositionOffset(Info.WeaponType);
        match.EnemyController.SetTarget(match.Player);
        match.EnemyController.SetPlayerData(match.PlayerController, match.Player.RagdollController);
        match.EnemyController.SetDifficulty(Info.HitChance, Info.MissHitChanceMultiplier);
        match.PlayerController.SetTarget(match.Enemy);
    }

    public void PlayMusic()
    {
        music.BattlePiece = match.Arena.Music;
        music.PlayMusic(MenuMusicLocation.Battle);
    }

    /// <summary>
    /// Shows the duel's screen once matchmaking is over. Hides everything else except the loading screen. The first drawing of the screen
    /// takes a frame of its own, before the match begins.
    /// </summary>
    public async Task ShowScreen()
    {
        await Wait.While(() => matchmaking.IsWorking, match.WhilePlayed);
        hud.Show(new(match.Player, match.Enemy), Info.IsTutorial);
        ui.HideAllUiElementsExceptType(typeof(LoadingScreen));
        await Wait.NextFrame(match.WhilePlayed);
    }

    public void LiftLoadingScreen() => loading.HideLoadingScreens(SecondsCovered);

    /// <summary>Starts the match: from now on statistics and feats are counted. The duel's screen must exist already.</summary>
    /// <param name="needsConnection">Pauses the match while offline, and leaves it when the connection does not return.</param>
    public void Begin(LevelType kind, bool needsConnection = true)
    {
        sounds.Play(Signal);
        feats.StartLevel();
        tournament.StartLevel();
        if (needsConnection) match.InternetChecker.StartChecking();
        observer.Start(match.Player);
        state.LevelState!.LevelType = kind;
        state.PlayerLevelState!.WeaponTypeAttribute = Info.WeaponTypeAttribute;
        games.HandleGameStarted();
    }

    public void Dispose()
    {
        hud.Hide();
        sounds.Stop(Signal);
        music.BattlePiece = null;
        observer.Dispose();
        match.InternetChecker.StopChecking();
        Info.AllowsMovement = false;
    }

    [Inject]
    private void Construct(EventsManager events, ILeaguesSystem leagues, ILeaguesExperienceHandler experience, IHeadshotEvent headshots) =>
        observer = new(events, leagues, experience, headshots, state);
}
