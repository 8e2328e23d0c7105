using System.Globalization;
using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Feedback.Audio;

namespace Farshot.Game.Match.Flow;

/// <summary>Makes a match ready for its first shot: both fighters dressed, armed and in their places, and the view on them.</summary>
public sealed class MatchStartFlow(MatchGameplayDependencies match) : IDisposable
{
    private const double MostSecondsToWait = 10;
    private const float SecondsCovered = 0.5f;

    private TemporaryLevelInfo Info => match.LevelInfo;

    public async Task Execute()
    {
        match.Player.StandAt(match.Arena.PlayerStart);
        match.Enemy.StandAt(match.Arena.EnemyStart);
        SetEquipment();
        SetEnemyPosition();
        SetStartingPositions();
        SetTargets();
        SetEnemyDifficulty();
        await Task.WhenAll(WaitForCamera(), LoadGameplayUI(), FighterSetup.WaitUntilReady(match.WhilePlayed, match.Player, match.Enemy), InviteVisitor());
        PlayAudio();
        match.Loading.HideLoadingScreens(SecondsCovered);
        match.ActionFeats.StartLevel();
        match.ActionTournament.StartLevel();
        match.InternetChecker.StartChecking();
        ObserveLevelState();
        SendAnalytics();
        match.LeaguesExperience.ClearTemporaryExp();
    }

    public void Dispose()
    {
        match.Hud.Hide();
        match.Sounds.Stop("match_start");
        match.Music.BattlePiece = null;
        match.MatchObserver.Dispose();
        match.InternetChecker.StopChecking();
        Info.AllowsMovement = false;
    }

    private void SetEquipment()
    {
        if (Info.IsSkipTutorial) match.Enemy.AddAttribute<EffectsTag, TutorialEffectAttribute>(); // first: what he is given now is for show
        match.Enemy.Become(Info);
        match.Player.SetEquipment(match.Equipment, Info.WeaponType);
    }

    private void SetEnemyPosition()
    {
        match.Enemy.SetPositionOffset(Info.WeaponType);
        match.EnemyController.SetPosition(Info.LevelId);
    }

    private void SetStartingPositions()
    {
        if (match.MovementSpots is not { } spots) return;
        MoveToStartingSpot(match.Enemy, spots.EnemyPool);
        MoveToStartingSpot(match.Player, spots.PlayerPool);
        match.Enemy.Face(match.Player);
        match.Player.Face(match.Enemy);
    }

    private void MoveToStartingSpot(Character fighter, MovementSpotPool pool)
    {
        var spot = match.Movement.ShouldRandomizeStartingPosition ? pool.SelectRandom() : pool.SelectStartingSpot();
        if (spot is not null) fighter.Transform.WorldPosition = spot.Position;
    }

    private void SetTargets()
    {
        match.EnemyController.SetTarget(match.Player);
        match.PlayerController.SetTarget(match.Enemy);
        match.EnemyController.SetPlayerData(match.PlayerController, match.Player.RagdollController);
    }

    private void SetEnemyDifficulty()
    {
        match.EnemyController.SetDifficulty(match.LevelDifficulty.GetHitChance(Info.HitChance), match.LevelDifficulty.GetCurrentMissMultiplier());
        if (!Info.IsSkipTutorial) return;
        match.EnemyController.SetHitChance(0);
        var health = match.Enemy.GetAttribute<CharacteristicsTag, HealthAttribute>()!;
        health.SetMaxValue(match.Configs.Get<GameRemoteConfig>().SkipTutorialEnemyHealth);
        health.SetValue(health.MaxValue);
    }

    private async Task WaitForCamera()
    {
        if (!await Wait.AtMost(MostSecondsToWait, match.Registry.WaitUntilSet([ICamerasController.Id], match.WhilePlayed)))
            throw new TimeoutException("The match has got no cameras.");
    }

    private async Task LoadGameplayUI()
    {
        await Wait.While(() => match.Matchmaking.IsWorking, match.WhilePlayed);
        await match.Hud.Show(new(match.Player, match.Enemy));
        match.Ui.HideAllUiElementsExceptType(typeof(LoadingScreen));
    }

    private async Task InviteVisitor()
    {
        if (match.Arena.Setup.Flies is not { } visitor) return;
        var angel = (await match.Fighters.BuildAngel(visitor is ArenaSetup.Visitor.Parrot)).Object;
        match.WhilePlayed.ThrowIfCancellationRequested();
        match.Player.Object.Root.Children.Add(angel);
        angel.Active = true;
    }

    private void PlayAudio()
    {
        match.Music.BattlePiece = match.Arena.Music;
        match.Music.PlayMusic(MenuMusicLocation.Battle);
        match.Sounds.Play("match_start");
    }

    private void ObserveLevelState()
    {
        match.MatchObserver.Start(match.Player);
        match.LevelState.LevelState!.LevelType = LevelType.Tournament;
        match.LevelState.PlayerLevelState!.WeaponTypeAttribute = Info.WeaponTypeAttribute;
    }

    private void SendAnalytics()
    {
        match.Games.HandleGameStarted();
        match.Analytics.StartLevel(string.Create(CultureInfo.InvariantCulture,
            $"{Info.ArenaId} {match.Ladder.GetTournamentInfo(Info.ArenaId).WonLevelsCount}"));
    }
}
