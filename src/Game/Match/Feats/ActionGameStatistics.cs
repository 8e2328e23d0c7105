using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats;

/// <summary>What happened in one match, as feats look at it.</summary>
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

    /// <summary>Shots of the player that hit the opponent since the last one that did not.</summary>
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

    /// <summary>What the last hit took of all the health that the opponent can have.</summary>
    public float LastEnemyDamagePercent { get; private set; }

    /// <summary>The thing that the player's last shot struck instead of the opponent; else empty.</summary>
    public string LastHittableName { get; private set; } = "";

    /// <summary>Where the player was struck; None once he has missed.</summary>
    public DamageBodyPart LastHitPlayerBodyPart { get; private set; }

    public int DamageTakenByPlayer => (int)MathF.Floor(damageTakenByPlayer);
    public int LastEnemyDamage => (int)MathF.Floor(lastShotEnemyDamage);

    /// <summary>How far the opponent is from where he began, in metres; 0 once a feat was made of it.</summary>
    public float EnemyMovedDistance => isMovedDistanceReceived ? 0 : enemyMovedDistance;

    /// <summary>What was earned, in the order of the first time.</summary>
    public IReadOnlyList<ActionFeatStatistics> ActionFeatCounter => earnedFeats;

    /// <summary>How often so many feats came at once, in the order of the first time.</summary>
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

    /// <summary>The player struck something that is no fighter.</summary>
    public void HandleHitHittableObject(string hittableName)
    {
        MatchHitCounter++;
        EndStreak(hittableName);
    }

    /// <summary>Counts feats that were earned with one shot.</summary>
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

    /// <summary>How many of the latest hits in a row all went to these parts.</summary>
    public int GetHitStreakForPart(IReadOnlyList<DamageBodyPart> parts) => hitsStreak.Count - 1 - hitsStreak.FindLastIndex(part => !parts.Contains(part));

    /// <summary>Makes a feat of the way that the opponent has gone: it counts once.</summary>
    public void SetMovedDistanceReceived() => isMovedDistanceReceived = true;

    /// <summary>Whether the last hit struck nearly where an earlier one had. Both are used up by that.</summary>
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

/// <summary>How often a feat was earned in a match, and what it paid.</summary>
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
