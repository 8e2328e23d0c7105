using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats;

/// <summary>Statistics of one match, as evaluated by the conditions of feats.</summary>
public sealed class ActionGameStatistics
{
    private readonly List<DamageBodyPart> hitsStreak = [];
    private readonly List<Transform> hitPoints = [];
    private readonly List<ActionFeatStatistics> earnedFeats = [];
    private readonly List<(int Size, int Count)> batches = [];
    private float damageTakenByPlayer;
    private float lastShotEnemyDamage;
    private float enemyMovedDistance;
    private bool isMovedDistanceReceived;

    /// <summary>The match is the player's first: there was no win before.</summary>
    public bool FirstGame { get; init; }

    /// <summary>The player's hits on the opponent in a row; any other shot resets it.</summary>
    public int HitsStreak => hitsStreak.Count;

    public int ShotsFired { get; private set; }

    /// <summary>Hits of both fighters, and the player's hits on targets.</summary>
    public int MatchHitCounter { get; private set; }

    /// <summary>The player's hits on the opponent.</summary>
    public int EnemyHitCounter { get; private set; }

    public bool GameFinished { get; private set; }
    public bool Victory { get; private set; }
    public bool LastShotWasStun { get; private set; }
    public float PlayerHealthPercent { get; private set; } = 100;
    public float EnemyHealthPercent { get; private set; } = 100;

    /// <summary>The damage of the last hit as a share of the opponent's maximum health.</summary>
    public float LastEnemyDamagePercent { get; private set; }

    /// <summary>The name of the object that the player's last shot hit instead of the opponent; otherwise empty.</summary>
    public string LastHittableName { get; private set; } = "";

    /// <summary>Where the opponent last hit the player; None after a miss of the player.</summary>
    public DamageBodyPart LastHitPlayerBodyPart { get; private set; }

    public int DamageTakenByPlayer => (int)MathF.Floor(damageTakenByPlayer);
    public int LastEnemyDamage => (int)MathF.Floor(lastShotEnemyDamage);

    /// <summary>The opponent's distance from the start position, in metres; 0 after a feat has used it.</summary>
    public float EnemyMovedDistance => isMovedDistanceReceived ? 0 : enemyMovedDistance;

    /// <summary>The achieved feats, in the order of the first time.</summary>
    public IReadOnlyList<ActionFeatStatistics> ActionFeatCounter => earnedFeats;

    /// <summary>How often this many feats were achieved with one shot, in the order of the first time.</summary>
    public IReadOnlyList<(int Size, int Count)> MultiActionCounter => batches;

    public void HandleEnemyDamage(DamageReportDTO report, float healthPercent)
    {
        CountShot("", report.DamageAmount, report.Stun);
        MatchHitCounter++;
        EnemyHitCounter++;
        (LastEnemyDamagePercent, EnemyHealthPercent) = (EnemyHealthPercent - healthPercent, healthPercent);
        hitsStreak.Add(report.DamageBodyPart);
        if (healthPercent <= 0) GameFinished = Victory = true;
        if (!isMovedDistanceReceived) enemyMovedDistance = report.MovedDistance;
        if (report.CollisionPoint is { Object.IsDestroyed: false } point) hitPoints.Add(point);
    }

    public void HandlePlayerDamage(DamageReportDTO report, float healthPercent)
    {
        MatchHitCounter++;
        PlayerHealthPercent = healthPercent;
        (LastHittableName, LastHitPlayerBodyPart, lastShotEnemyDamage) = ("", report.DamageBodyPart, 0);
        damageTakenByPlayer += report.DamageAmount;
        if (healthPercent <= 0) (GameFinished, Victory) = (true, false);
    }

    public void HandlePlayerMiss() => EndStreak("");

    /// <summary>Records a hit on an object that is not a fighter.</summary>
    public void HandleHitHittableObject(string hittableName)
    {
        MatchHitCounter++;
        EndStreak(hittableName);
    }

    /// <summary>Records the feats that were achieved with one shot.</summary>
    public void SampleMultiFeats(IReadOnlyList<ActionFeatData> feats, IReadOnlyList<int> earnings)
    {
        if (feats.Count == 0) return;
        var known = batches.FindIndex(batch => batch.Size == feats.Count);
        if (known < 0) batches.Add((feats.Count, 1));
        else batches[known] = (feats.Count, batches[known].Count + 1);
        for (var i = 0; i < feats.Count; i++)
        {
            var feat = feats[i].ActionFeatName;
            if (earnedFeats.Find(earned => earned.ActionFeatName == feat) is not { } statistics) earnedFeats.Add(statistics = new(feat));
            statistics.FeatCompleted(earnings[i]);
        }
    }

    /// <summary>The number of latest hits in a row that all struck these body parts.</summary>
    public int GetHitStreakForPart(IReadOnlyList<DamageBodyPart> parts) => hitsStreak.Count - 1 - hitsStreak.FindLastIndex(part => !parts.Contains(part));

    /// <summary>Marks the opponent's moved distance as used by a feat: it counts once.</summary>
    public void SetMovedDistanceReceived() => isMovedDistanceReceived = true;

    /// <summary>Whether the last hit struck close to an earlier one. Both are consumed.</summary>
    public bool TakeHitsCloserThan(float distance)
    {
        if (hitPoints.Count < 2 || hitPoints[^1].Object.IsDestroyed) return false;
        var last = hitPoints[^1];
        var near = hitPoints.FindIndex(point => point != last && !point.Object.IsDestroyed
            && Vector3.DistanceSquared(point.WorldPosition, last.WorldPosition) < distance * distance);
        if (near < 0) return false;
        hitPoints.RemoveAt(hitPoints.Count - 1);
        hitPoints.RemoveAt(near);
        return true;
    }

    private void EndStreak(string hittableName)
    {
        CountShot(hittableName, 0, isStun: false);
        hitsStreak.Clear();
        LastHitPlayerBodyPart = DamageBodyPart.None;
    }

    private void CountShot(string hittableName, float damage, bool isStun)
    {
        ShotsFired++;
        (LastHittableName, lastShotEnemyDamage, LastShotWasStun) = (hittableName, damage, isStun);
    }
}

/// <summary>How often a feat was achieved in a match, and the money for it.</summary>
public sealed class ActionFeatStatistics(ActionFeat feat)
{
    public ActionFeat ActionFeatName => feat;
    public int AchievementCount { get; private set; }
    public int MoneyEarned { get; private set; }

    public void FeatCompleted(int money)
    {
        AchievementCount++;
        MoneyEarned += money;
    }
}
