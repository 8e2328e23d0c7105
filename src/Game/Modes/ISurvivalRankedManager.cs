using System.Numerics;
using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Modes;

/// <summary>What a match asks about the survival around it: a run of rounds through which fighters carry their wounds.</summary>
public interface ISurvivalRankedManager
{
    /// <summary>The match is one of a survival.</summary>
    bool MatchIsRunning { get; }

    /// <summary>1 in the first round.</summary>
    int CurrentRound { get; }

    /// <summary>The energy that this survival has cost.</summary>
    int LastSpentEnergy => 0;

    /// <summary>Chance has let the player begin this round.</summary>
    bool IsPlayersFirstTurn => true;

    /// <summary>Whom the player meets in this round; null where anybody will do.</summary>
    IRankedMember? Opponent => null;

    /// <summary>Begins a survival in that round, counted from 1: for trying it out.</summary>
    void Rehearse(int round) { }

    /// <summary>Begins one. False when it could not be begun, and costs nothing.</summary>
    Task<bool> StartMatch(int energy) => Task.FromResult(false);

    /// <summary>It can be begun anew: once.</summary>
    bool CanRematch => true;

    /// <summary>Begins a new one without further cost. False when it could not be begun.</summary>
    Task<bool> Restart() => Task.FromResult(false);

    /// <summary>What the player had at the end of the last round, and at most.</summary>
    float PlayerLastHealth { get => 0; set { } }
    float PlayerMaxHealth { get => 0; set { } }

    /// <summary>With how much of his health somebody goes into this round, from 0 to 1.</summary>
    float GetHealthNorm(Character fighter) => 1;

    /// <summary>How many projectiles an opponent may already carry, by the round; the first stands for the second round. The upper limit is excluded.</summary>
    IReadOnlyList<(int Min, int Max)> HitProjectileCounts => [];

    /// <summary>The items with which opponents have shot in a round that is over, counted from 0.</summary>
    IReadOnlyList<string> GetAvailableWeapons(int round) => [];

    /// <summary>What stuck in the player in earlier rounds, by the item that shot it.</summary>
    IReadOnlyDictionary<string, IReadOnlyList<CachedProjectile>> CachedProjectiles => new Dictionary<string, IReadOnlyList<CachedProjectile>>();

    /// <summary>A projectile that stuck in a body.</summary>
    /// <param name="RootName">The part of the body.</param>
    /// <param name="LocalRotationEuler">In degrees.</param>
    public sealed record CachedProjectile(string RootName, Vector3 Offset, Vector3 LocalRotationEuler);
}
