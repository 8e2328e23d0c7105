using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Time;
using Farshot.Game.Items.Economy;
using Farshot.Game.Publisher;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Progress;

/// <summary>
/// Match statistics of the player; raises events for each result. The number of ladder wins is the player's progress: it unlocks
/// arenas, opponents, features and rewards.
/// </summary>
public sealed class GameplayManager : IGameplayManager, IDatabaseClientString, IInitialize, IPostInitialize
{
    /// <summary>The preference that tells the lobby to celebrate a win.</summary>
    public const string ShowWinEffectOnMenuKey = "ShowWinEffectOnMenuKey";

    private const string GamesPlayedStatsDatabaseKey = "GamesProgress";
    private const string PlayerNameDatabaseKey = "PlayerName";
    private const float DefaultWinRate = 0.5f;

    private readonly DatabaseManager database;
    private readonly Preferences preferences;
    private readonly EventsManager events;
    private readonly RemoteConfigsManager configs;
    private readonly IPublisher publisher;
    private readonly SessionTimer timer;
    private readonly GamesPlayedStats stats;

    public GameplayManager(DatabaseManager database, Preferences preferences, EventsManager events, RemoteConfigsManager configs, IPublisher publisher,
        SessionTimer timer, PowerToLevelMigration migration)
    {
        this.database = database;
        this.preferences = preferences;
        this.events = events;
        this.configs = configs;
        this.publisher = publisher;
        this.timer = timer;
        stats = database.ReceiveRecord<GamesPlayedStats>(GamesPlayedStatsDatabaseKey) ?? new();
        if (migration.Migrate(stats)) database.WriteSynchronously(GamesPlayedStatsDatabaseKey, JsonConvert.SerializeObject(stats));
        PlayerName = database.ReceiveString(PlayerNameDatabaseKey) is { Length: > 0 } name ? name : "Player";
    }

    public event Action? OnGameStarted;

    /// <summary>Raised when the player has changed the name.</summary>
    public event Action? OnPlayerNameChanged;

    public event Action<int>? OnGlobalGamesWonChanged;
    public event Action<int>? OnGlobalGamesLoseChanged;

    /// <summary>Raised by every win after all other events, with the number of ladder wins; for analytics, which come last.</summary>
    public event Action<int>? IncreaseLevelWinStat;

    public string PlayerName { get; private set; }

    /// <summary>The present or last opponent; null before the first match.</summary>
    public string? EnemyName { get; private set; }

    /// <summary>Whether a match is being prepared or played.</summary>
    public bool IsGameplayActive { get; private set; }

    public int GlobalGamesPlayed => stats.GamesPlayed;
    public int GlobalGamesWon => stats.GamesWon;
    public int RudiroGamesWon => stats.RudiroGamesWon;
    public int SurvivalGamesWon => stats.SurvivalGamesWon;
    public int TotalGamesWon => stats.GamesWon + stats.RudiroGamesWon + stats.SurvivalGamesWon;

    /// <summary>The level that scales rewards. Opponents scale with <see cref="LevelProgressionManager.CurrentLevel"/>.</summary>
    public int CurrentLevel => Math.Max(stats.GamesWon - 1, 1);

    /// <summary>The share of won ladder matches, from 0 to 1.</summary>
    public float WinRate => stats.GamesPlayed < 1 ? DefaultWinRate : Math.Clamp(stats.GamesWon / (float)stats.GamesPlayed, 0, 1);

    string IDatabaseClient.Id => nameof(GameplayManager);
    string IDatabaseClient.DatabaseKey => GamesPlayedStatsDatabaseKey;
    string IDatabaseClientString.GetData() => JsonConvert.SerializeObject(stats);

    public void Initialize() => timer.MinutePassed += CountMinute;

    public void PostInitialize() => OverrideFsCooldownWhenReady().Forget();

    public void SetPlayerName(string name)
    {
        PlayerName = name;
        database.Provide(PlayerNameDatabaseKey, name);
        OnPlayerNameChanged.Raise(this);
    }

    public void SetEnemyName(string name) => EnemyName = name;
    public void SetGameplayActive(bool value) => IsGameplayActive = value;
    public void HandleGameStarted() => OnGameStarted.Raise(this);

    public void AddWin(ItemTypeAttribute? weaponTypeAttribute, string tournamentId, int playerHealthPercent, int shotsCount, GameType gameType)
    {
        Count(gameType, isWon: true);
        if (gameType is not GameType.Survival) preferences.Set(ShowWinEffectOnMenuKey, 1); // a survival pays no money
        OnGlobalGamesWonChanged.Raise(stats.GamesWon, this);
        events.Fire(new GameWonEvent(stats.GamesWon, weaponTypeAttribute, tournamentId, playerHealthPercent, shotsCount));
        IncreaseLevelWinStat.Raise(stats.GamesWon, this);
        TryOverrideFsCooldown();
    }

    public void AddLose(WeaponTypeAttribute? weaponTypeAttribute, string tournamentId, GameType gameType)
    {
        Count(gameType, isWon: false);
        OnGlobalGamesLoseChanged.Raise(stats.GamesLost, this);
        events.Fire(new GameLostEvent(weaponTypeAttribute, tournamentId));
        TryOverrideFsCooldown();
    }

    /// <summary>Debugging: sets the number of wins to this percentage of the played matches.</summary>
    public void SetWinRate(int winRate)
    {
        stats.GamesWon = (int)MathF.Floor(Math.Clamp(winRate, 0, 100) / 100f * stats.GamesPlayed);
        Save();
    }

    /// <summary>The version of the save, for migrations.</summary>
    public int SaveVersion => stats.Version;

    /// <summary>Debugging: the next start migrates the save as if it were of the first version.</summary>
    public void DebugResetSaveVersion()
    {
        stats.Version = 0;
        Save();
    }

    private void CountMinute()
    {
        stats.MinutesPlayed++;
        Save();
    }

    private void Count(GameType gameType, bool isWon)
    {
        var won = isWon ? 1 : 0;
        switch (gameType)
        {
            case GameType.Survival:
                stats.SurvivalGamesCount++;
                stats.SurvivalGamesWon += won;
                break;
            case GameType.Rudiro:
                stats.RudiroGamesCount++;
                stats.RudiroGamesWon += won;
                break;
            default:
                stats.GamesPlayed++;
                stats.GamesWon += won;
                stats.GamesLost += 1 - won;
                break;
        }
        Save();
    }

    private void Save() => database.Provide(this);

    private async Task OverrideFsCooldownWhenReady()
    {
        await publisher.Initialized;
        TryOverrideFsCooldown();
    }

    /// <summary>Shows beginners fewer interstitial advertisements.</summary>
    private void TryOverrideFsCooldown()
    {
        var config = configs.Get<FsCooldownByGameplayConfig>();
        if (config.Enabled) publisher.OverrideFsCooldown(stats.GamesPlayed < config.GamesThreshold ? config.FsCooldownBelow : config.FsCooldownAbove);
    }
}
