using Farshot.Game.Combat.Characters;
using Farshot.Game.Modes;

namespace Farshot.Game.Tests;

/// <summary>Fake survival that loads no scene.</summary>
internal sealed class FakeSurvival : ISurvivalRankedManager
{
    /// <summary>Replaces the loading of the first round; returns whether it is open.</summary>
    public Func<Task<bool>> Open { get; set; } = static () => Task.FromResult(true);

    /// <summary>How often a survival was started or restarted.</summary>
    public int Started { get; private set; }

    public bool CanRematch { get; set; } = true;
    public bool MatchIsRunning => false;
    public int CurrentRound => 1;
    public int LastSpentEnergy => 4;
    public bool IsPlayersFirstTurn => true;
    public IRankedMember? Opponent => null;
    public float GetHealthNorm(Character fighter) => 1;
    public Task<bool> Restart() => StartMatch(0);
    public void StartAtRound(int round) { }

    public Task<bool> StartMatch(int energy)
    {
        Started++;
        return Open();
    }
}
