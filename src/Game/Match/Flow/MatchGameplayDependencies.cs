using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Registry;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;

namespace Farshot.Game.Match.Flow;

/// <summary>What the parts of one match share: who fights, how, and the services that they need.</summary>
public sealed class MatchGameplayDependencies
{
    public required Player Player { get; init; }
    public required Enemy Enemy { get; init; }

    /// <summary>As settled before the match; the ladder may already think of the next one.</summary>
    public required TemporaryLevelInfo LevelInfo { get; init; }

    /// <summary>Cancelled when the match is left before its end. Every wait of the match takes it.</summary>
    public required CancellationToken WhilePlayed { get; init; }

    [field: Inject] public DataManager DataManager { get; } = null!;
    [field: Inject] public GameplayManager GameplayManager { get; } = null!;
    [field: Inject] public InventoryManager InventoryManager { get; } = null!;
    [field: Inject] public LevelStateManager LevelStateManager { get; } = null!;
    [field: Inject] public LoadingManager LoadingManager { get; } = null!;
    [field: Inject] public IMatchmakingViewController MatchmakingViewController { get; } = null!;
    [field: Inject] public IMatchWinViewController MatchWinViewController { get; } = null!;
    [field: Inject] public IMatchLoseViewController MatchLoseViewController { get; } = null!;
    [field: Inject] public MenuMusicController Music { get; } = null!;
    [field: Inject] public SoundManager Sounds { get; } = null!;
    [field: Inject] public RemoteConfigsManager RemoteConfigsManager { get; } = null!;
    [field: Inject] public TournamentsManager TournamentsManager { get; } = null!;

    public PlayerController PlayerController => Player.PlayerController!;
    public EnemyController EnemyController => Enemy.EnemyController!;

    /// <summary>The cameras of the match's scene.</summary>
    public ICamerasController Cameras => DataManager.GetData<ICamerasController>(ICamerasController.Id)
        ?? throw new InvalidOperationException("The match has no cameras.");
}
