using Farshot.Engine;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Features.WorldClash.Teams;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Model of the week's two teams and the player's membership.</summary>
public sealed class WorldClashDataModel(
    WorldClashConfigsProvider configs,
    WorldClashPlayerSaveManager playerSave,
    WorldClashTeamSaveManager teamSave,
    WorldClashTimeModel time,
    TeamFactory factory) : IInitialize
{
    private const int MostPoints = 20_000_000; // for each member; the sum must not overflow

    private AggregatedCalculator calculator = null!;

    public BothTeams<TeamData> Teams { get; private set; }

    /// <summary>Null while the player has no team.</summary>
    public PlayerData? Player => playerSave.SaveData.Player;

    public void Initialize()
    {
        Teams = teamSave.SaveData is { Team1: { } first, Team2: { } second } && CanPlay(first) && CanPlay(second)
            ? new(first, second) : factory.CreateTeams((int)time.EventStartTime);
        if (Player is { Id: 0 } old) // from a version that did not save the id
            playerSave.SaveData.Player = old with { Id = TeamData.IdOf(Teams[old.OnFirstTeam].TeamName, nameof(Player)) };
        CreateCalculator();
    }

    /// <summary>Starts another week: creates new teams and removes the player's membership.</summary>
    public void ReInitialize()
    {
        playerSave.SaveData.Player = null;
        teamSave.SaveData.Team1 = teamSave.SaveData.Team2 = null;
        playerSave.Save();
        teamSave.Save();
        Initialize();
    }

    /// <summary>Adds the player to a team. Changing the team resets the player's points.</summary>
    public void RegisterPlayer(bool onFirstTeam)
    {
        if (Player?.OnFirstTeam == onFirstTeam) return;
        playerSave.SaveData.Player = new(TeamData.IdOf(Teams[onFirstTeam].TeamName, nameof(Player)), onFirstTeam, []);
        (teamSave.SaveData.Team1, teamSave.SaveData.Team2) = Teams;
        playerSave.Save();
        teamSave.Save();
        CreateCalculator();
    }

    /// <summary>Records points of the player at the present moment.</summary>
    public void ContributePlayerScore(int score)
    {
        if (Player is null)
        {
            Log.Error("[WorldClashDataModel] Cannot contribute player score because player is not assigned.");
            return;
        }
        Player.ScoreEntries.Add(new(time.CompetitionProgress, score));
        playerSave.Save();
    }

    /// <summary>The present scores of both teams, or the final ones after the end of the week.</summary>
    public BothTeams<TeamScoreState> CalculateTeamsScores() => calculator.CalculateState(time.CompetitionProgress);

    /// <summary>All races for the boost so far, including the running one.</summary>
    public IEnumerable<BoostPeriod> CalculatePhaseBorders() => calculator.GetPeriods(time.CompetitionProgress);

    /// <summary>Validates saved teams: a damaged save must not interrupt the week.</summary>
    private static bool CanPlay(TeamData team) =>
        team is { Settings.TeamName: >= WorldClashTeam.Chickens and <= WorldClashTeam.Sharks, Bots.Count: > 0 }
        && team.Bots.All(static bot => bot is { InitialFinalScore: >= 0 and < MostPoints, Setting: { Alpha: > 0, Beta: > 0 } });

    private void CreateCalculator() => calculator = new(Teams, Player, configs.MainConfigRemote, configs.BoostConfigRemote);
}
