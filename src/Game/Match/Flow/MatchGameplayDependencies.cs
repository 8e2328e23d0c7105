using Farshot.Engine;
using Farshot.Engine.Tweens;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Habits;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Registry;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Obstacles;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Flow;

/// <summary>What the parts of one match share: who fights, where and how, and the services that they need.</summary>
public sealed class MatchGameplayDependencies
{
    public required Player Player { get; init; }
    public required Enemy Enemy { get; init; }
    public required OneHitObstaclesController Obstacles { get; init; }

    /// <summary>As settled before the match; the ladder may already think of the next one.</summary>
    public required TemporaryLevelInfo LevelInfo { get; init; }

    /// <summary>Cancelled when the match is left before its end.</summary>
    public required CancellationToken WhilePlayed { get; init; }

    public MatchInternetChecker InternetChecker { get; private set; } = null!;
    public MatchObserver MatchObserver { get; private set; } = null!;

    /// <summary>Where the fighters may stand, and what leads them there. Both are null in a match in which nobody walks.</summary>
    public MovementSpotService? MovementSpots { get; private set; }
    public MatchPositionChangeHandler? PositionChangeHandler { get; private set; }

    [field: Inject] public ActionFeatsController ActionFeats { get; } = null!;
    [field: Inject] public IActionTournament ActionTournament { get; } = null!;
    [field: Inject] public IAimingTutorial AimingTutorial { get; } = null!;
    [field: Inject] public ILevelAnalytics Analytics { get; } = null!;
    [field: Inject] public RemoteConfigsManager Configs { get; } = null!;
    [field: Inject] public EquipmentProvider Equipment { get; } = null!;
    [field: Inject] public EventsManager Events { get; } = null!;
    [field: Inject] public FighterTemplates Fighters { get; } = null!;
    [field: Inject] public GameplayManager Games { get; } = null!;
    [field: Inject] public UserHabitService Habits { get; } = null!;
    [field: Inject] public IGameplayViewController Hud { get; } = null!;
    [field: Inject] public TournamentsManager Ladder { get; } = null!;
    [field: Inject] public ILeaguesExperienceHandler LeaguesExperience { get; } = null!;
    [field: Inject] public LevelDifficultyService LevelDifficulty { get; } = null!;
    [field: Inject] public LevelStateManager LevelState { get; } = null!;
    [field: Inject] public Lifecycle Lifecycle { get; } = null!;
    [field: Inject] public LoadingManager Loading { get; } = null!;
    [field: Inject] public IMatchLoseViewController LoseScreen { get; } = null!;
    [field: Inject] public IMatchmakingViewController Matchmaking { get; } = null!;
    [field: Inject] public MovementSwitch Movement { get; } = null!;
    [field: Inject] public MenuMusicController Music { get; } = null!;
    [field: Inject] public DataManager Registry { get; } = null!;
    [field: Inject] public IRewardsManager Rewards { get; } = null!;
    [field: Inject] public SoundManager Sounds { get; } = null!;
    [field: Inject] public ITutorialManager Tutorials { get; } = null!;
    [field: Inject] public UiManager Ui { get; } = null!;
    [field: Inject] public IMatchWinViewController WinScreen { get; } = null!;

    public PlayerController PlayerController => Player.PlayerController!;
    public EnemyController EnemyController => Enemy.EnemyController!;

    public Arena Arena => Registry.GetData<Arena>(Arena.Id) ?? throw new InvalidOperationException("The match has no arena.");

    public ICamerasController Cameras => Registry.GetData<ICamerasController>(ICamerasController.Id)
        ?? throw new InvalidOperationException("The match has no cameras.");

    [Inject]
    private void Construct(PlaneModeController connection, ILeaguesSystem leagues, IHeadshotEvent headshots, MovementConfigs movement, FrameTime time,
        Tweens tweens, RandomSource random)
    {
        InternetChecker = new(PlayerController, connection, Loading);
        MatchObserver = new(Events, leagues, LeaguesExperience, headshots, LevelState);
        if (!Movement.IsPositionChangeEnabled) return;
        MovementSpots = new(Arena, random);
        NavMeshPositionChangeStrategy playerWalk = new(movement.Player, time, tweens);
        NavMeshPositionChangeStrategy enemyWalk = new(movement.Enemy, time, tweens);
        PositionChangeHandler = new(Player, Enemy, MovementSpots, playerWalk, enemyWalk, Registry)
        {
            PenaltyAfterMovement = Configs.Get<MovementSystemRemoteConfig>().PenaltyAfterMovement,
        };
        Registry.SetData(MatchPositionChangeHandler.Id, PositionChangeHandler);
    }
}
