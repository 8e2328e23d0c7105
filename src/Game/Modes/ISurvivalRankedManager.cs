using System.Numerics;
using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Modes;

/// <summary>The survival as its matches see it: rounds between which fighters keep their wounds.</summary>
public interface ISurvivalRankedManager
{
    /// <summary>The present match belongs to a survival.</summary>
    bool MatchIsRunning { get; }

    /// <summary>The round's number, from 1.</summary>
    int CurrentRound { get; }

    /// <summary>The energy spent on this survival.</summary>
    int LastSpentEnergy => 0;

    /// <summary>Whether the player shoots first in this round; drawn at random.</summary>
    bool IsPlayersFirstTurn => true;

    /// <summary>The opponent of this round; null where any will do.</summary>
    IRankedMember? Opponent => null;

    /// <summary>Starts a survival in a round, counted from 1, for tests.</summary>
    void StartAtRound(int round) { }

    /// <summary>Starts a survival. False when that failed; then it costs nothing.</summary>
    Task<bool> StartMatch(int energy) => Task.FromResult(false);

    /// <summary>Whether the survival can be restarted; once for each.</summary>
    bool CanRematch => true;

    /// <summary>Restarts the survival free of charge. False when that failed.</summary>
    Task<bool> Restart() => Task.FromResult(false);

    /// <summary>The player's health at the end of the last round, and its maximum.</summary>
    float PlayerLastHealth { get => 0; set { } }
    float PlayerMaxHealth { get => 0; set { } }

    /// <summary>The share of health with which a fighter starts this round, from 0 to 1.</summary>
    float GetHealthNorm(Character fighter) => 1;

    /// <summary>How many projectiles may stick in an opponent at the start, by round from the second; the upper limit is excluded.</summary>
    IReadOnlyList<(int Min, int Max)> HitProjectileCounts => [];

    /// <summary>The weapons of the opponents in a finished round, counted from 0.</summary>
    IReadOnlyList<string> GetAvailableWeapons(int round) => [];

    /// <summary>The projectiles of earlier rounds that stick in the player, by weapon.</summary>
    IReadOnlyDictionary<string, IReadOnlyList<CachedProjectile>> CachedProjectiles => new Dictionary<string, IReadOnlyList<CachedProjectile>>();

    /// <summary>A projectile that sticks in a body.</summary>
    /// <param name="RootName">The name of the limb.</param>
    /// <param name="LocalRotationEuler">In degrees.</param>
    public sealed record CachedProjectile(string RootName, Vector3 Offset, Vector3 LocalRotationEuler);
}
