using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Leagues;

/// <summary>Entry point of the leagues: whether they are unlocked, the members of the player's league, and the promotion.</summary>
public sealed class LeaguesSystem(
    LeaguesConfigsProvider configs,
    LeagueSaveDataManager saves,
    LeaguesExperienceManager experience,
    LeagueBotsController bots,
    LeaguesMigrator migrator,
    GameplayManager games,
    EventsManager events) : ILeaguesSystem, IInitialize
{
    /// <summary>Whether the league has its members. Without them there is nothing to show.</summary>
    public bool IsInitialized { get; private set; }

    public int UnlockWins => configs.RemoteConfig.UnlockLevel;
    public bool IsUnlocked => games.GlobalGamesWon >= UnlockWins;
    public bool IsReadyToBeUnlocked => games.GlobalGamesWon >= UnlockWins - 1;

    /// <summary>Whether the player is in the highest league.</summary>
    public bool IsMaxLevel => Save.LeagueIndex >= configs.Leagues.Count - 1;

    private LeagueSaveData Save => saves.SaveData;

    public void Initialize()
    {
        Save.LeagueIndex = Math.Clamp(Save.LeagueIndex, 0, configs.Leagues.Count - 1);
        Save.MilestoneIndex = Math.Min(Save.MilestoneIndex, configs.Leagues[Save.LeagueIndex].MilestoneRewards.Count);
        Save.LastReachedMilestoneIndex = Math.Max(Save.LastReachedMilestoneIndex, -1); // all after it are reported
        Save.FinalLeagueCompleted &= IsMaxLevel; // more leagues may be served than before
        if (Save.LeagueStarted) bots.Restore();
        else StartNewLeague();
        migrator.Migrate(bots.CalculateNewBots);
        saves.Save();
        IsInitialized = true;
    }

    /// <summary>The player's entry, without the points whose animation was not shown yet.</summary>
    public LeaguePlayerModel GetPlayerData() => new() { Name = games.PlayerName, ExpPoints = experience.Exp - experience.TemporaryExp };

    /// <summary>Moves the player to the next league. Points beyond the old league's end count in the new one at once. Not for the last league.</summary>
    public void PromoteToNextLeague()
    {
        Save.LeagueIndex++;
        Save.MilestoneIndex = 0;
        Save.MilestoneTemporaryIndex = 0;
        Save.LastReachedMilestoneIndex = -1;
        Save.LeagueDelayedExperience = 0;
        StartNewLeague();
        experience.CountMilestones();
        Save.MilestoneTemporaryIndex = Save.MilestoneIndex; // there is no animation of points that were earned in the last league
        saves.Save();
        events.Fire(new LeaguePromoteEvent(Save.LeagueIndex));
    }

    private void StartNewLeague()
    {
        bots.CalculateNewBots();
        Save.LeagueStarted = true;
        Save.LeagueLevelRewardsClaimed = [.. new bool[configs.Leagues[Save.LeagueIndex].MilestoneRewards.Count]];
        Save.Curve = experience.Curve;
    }
}
