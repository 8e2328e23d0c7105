using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Flow;

/// <summary>Makes a match ready for its first shot. The kinds of matches take these steps in this order, and put their own between them.</summary>
public sealed class MatchStartFlow(MatchGameplayDependencies match) : IDisposable
{
    private const string Signal = "match_start";
    private const float SecondsCovered = 0.5f;

    [Inject] private readonly EquipmentProvider equipment = null!;
    [Inject] private readonly IMatchmakingViewController matchmaking = null!;
    [Inject] private readonly IGameplayViewController hud = null!;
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

    /// <summary>Puts the player's duel where the arena wants it, and those beside it into the other lanes.</summary>
    public void PlaceFighters()
    {
        var arena = match.Arena;
        Place(match.Duel.Pairs[0], (arena.PlayerStart, arena.EnemyStart));
        foreach (var (duel, lane) in match.Duel.Others.Zip(arena.Data.Lanes.Where(lane => lane.X != arena.PlayerStart.At.X))) Place(duel, arena.StandsIn(lane));
    }

    /// <summary>Gives both what was settled for the match, and lets them know each other.</summary>
    public void ArmFighters()
    {
        match.Enemy.Become(Info);
        match.Player.SetEquipment(equipment, Info.WeaponType);
        match.Enemy.SetPositionOffset(Info.WeaponType);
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

    /// <summary>Puts the screen over the duel, as soon as the opponent was found. Nothing else stays but what covers the loading.</summary>
    public async Task ShowScreen()
    {
        await Wait.While(() => matchmaking.IsWorking, match.WhilePlayed);
        await hud.Show(new(match.Player, match.Enemy), Info.IsTutorial);
        ui.HideAllUiElementsExceptType(typeof(LoadingScreen));
    }

    public void LiftLoadingScreen() => loading.HideLoadingScreens(SecondsCovered);

    /// <summary>Gives the signal: from now on it counts what happens. The screen over the duel must be there.</summary>
    /// <param name="needsConnection">The match stops while the connection is lost, and is left when it does not come back.</param>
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

    private static void Place(BotPair duel, (ArenaData.Stand Near, ArenaData.Stand Far) stands)
    {
        duel.BotA.StandAt(stands.Near);
        duel.BotB.StandAt(stands.Far);
    }
}
