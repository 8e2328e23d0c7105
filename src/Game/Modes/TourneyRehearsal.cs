using System.Numerics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Modes;

/// <summary>Tourneys and survivals are not held yet, but a single match of them can be tried out: it is told here what surrounds it.</summary>
public sealed class TourneyRehearsal : IRankedManager, ISurvivalRankedManager
{
    private const float LossOfRound = 0.15f; // of everybody's health

    /// <summary>Regular while nothing is tried out.</summary>
    public GameType Kind { get; private set; }

    /// <summary>1 in the first round.</summary>
    public int Round { get; private set; } = 1;

    public void Begin(GameType kind, int round = 1) => (Kind, Round) = (kind, Math.Max(1, round));
    public void End() => Begin(GameType.Regular);

    bool IRankedManager.MatchIsRunning => Kind is GameType.Rudiro;
    bool IRankedManager.IsInRing => Kind is GameType.Rudiro;
    int IRankedManager.CurrentRound => Round - 1;
    bool IRankedManager.HasEliminatedMembers => Round > 1;
    ItemReward? IRankedManager.RewardForLose => new(Constants.Currencies.Money, 100 * Round);

    bool ISurvivalRankedManager.MatchIsRunning => Kind is GameType.Survival;
    int ISurvivalRankedManager.CurrentRound => Round;
    int ISurvivalRankedManager.LastSpentEnergy => 1;
    float ISurvivalRankedManager.GetHealthNorm(Character fighter) => MathF.Max(LossOfRound, 1 - LossOfRound * (Round - 1));
    IReadOnlyList<(int Min, int Max)> ISurvivalRankedManager.HitProjectileCounts => [(1, 3), (2, 5), (4, 7)];
    IReadOnlyList<string> ISurvivalRankedManager.GetAvailableWeapons(int round) => round % 2 == 0 ? ["LifeguardBow"] : ["LifeguardSpear"];

    IReadOnlyDictionary<string, IReadOnlyList<ISurvivalRankedManager.CachedProjectile>> ISurvivalRankedManager.CachedProjectiles { get; } =
        new Dictionary<string, IReadOnlyList<ISurvivalRankedManager.CachedProjectile>> { ["LifeguardBow"] = [new("chest", new Vector3(0.05f, 0.04f, 0.14f), new Vector3(10, 190, 0))] };
}
