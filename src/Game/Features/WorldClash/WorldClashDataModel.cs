using Farshot.Engine;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Teams;

namespace Farshot.Game.Features.WorldClash;

/// <summary>The two teams of the week, and the player in one of them.</summary>
public sealed class WorldClashDataModel(
    WorldClashConfigsProvider configs,
    WorldClashPlayerSaveManager playerSave,
    WorldClashTeamSaveManager teamSave,
    WorldClashTimeModel time,
    TeamFactory factory) : IInitialize
{
    private const int MostPoints = 20_000_000; // of one member; their sum must not run over

    private AggregatedCalculator calculator = null!;

    public BothTeams<TeamData> Teams { get; private set; }

    /// <summary>Null until he has chosen a team.</summary>
    public PlayerData? Player => playerSave.SaveData.Player;

    public void Initialize()
    {
        Teams = teamSave.SaveData is { Team1: { } first, Team2: { } second } && CanPlay(first) && CanPlay(second)
            ? new(first, second) : factory.CreateTeams((int)time.EventStartTime);
        CreateCalculator();
    }

    /// <summary>Another week: new teams are invited, and the player is in none of them.</summary>
    public void ReInitialize()
    {
        playerSave.SaveData.Player = null;
        teamSave.SaveData.Team1 = teamSave.SaveData.Team2 = null;
        playerSave.Save();
        teamSave.Save();
        Initialize();
    }

    /// <summary>The player joins a team. If he comes from the other one, he begins again without any points.</summary>
    public void RegisterPlayer(bool onFirstTeam)
    {
        if (Player?.OnFirstTeam == onFirstTeam) return;
        playerSave.SaveData.Player = new(onFirstTeam, []);
        (teamSave.SaveData.Team1, teamSave.SaveData.Team2) = Teams;
        playerSave.Save();
        teamSave.Save();
        CreateCalculator();
    }

    /// <summary>The player has won points for his team, now.</summary>
    public void ContributePlayerScore(int score)
    {
        if (Player is null) throw new InvalidOperationException("He is in no team.");
        Player.ScoreEntries.Add(new(time.CompetitionProgress, score));
        playerSave.Save();
    }

    /// <summary>What everybody has now, or has had when the week was over.</summary>
    public BothTeams<TeamScoreState> CalculateTeamsScores() => calculator.CalculateState(time.CompetitionProgress);

    /// <summary>All races for the boost so far, with the one that runs.</summary>
    public IEnumerable<BoostPeriod> CalculatePhaseBorders() => calculator.GetPeriods(time.CompetitionProgress);

    /// <summary>Whatever a save says, the week goes on.</summary>
    private static bool CanPlay(TeamData team) =>
        team is { TeamName: >= WorldClashTeam.Chickens and <= WorldClashTeam.Sharks, Bots.Count: > 0 }
        && team.Bots.All(static bot => bot is { InitialFinalScore: >= 0 and < MostPoints, Setting: { Alpha: > 0, Beta: > 0 } });

    private void CreateCalculator() => calculator = new(Teams, Player, configs.MainConfigRemote, configs.BoostConfigRemote);
}
