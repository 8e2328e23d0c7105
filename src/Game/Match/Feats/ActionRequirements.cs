using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats;

/// <summary>Base of the conditions of feats, evaluated after each shot of the player.</summary>
public abstract record ActionRequirement
{
    public abstract bool IsFulfilled(ActionGameStatistics statistics);

    private protected static bool IsEnough(int count, int needed, bool exactNumber) => exactNumber ? count == needed : count >= needed;
}

/// <summary>A number of hits in a row on these body parts.</summary>
public sealed record BodyPartHitRequirement(params DamageBodyPart[] BodyParts) : ActionRequirement
{
    public int Times { get; init; } = 1;
    public bool ExactNumber { get; init; }

    public override bool IsFulfilled(ActionGameStatistics statistics) => IsEnough(statistics.GetHitStreakForPart(BodyParts), Times, ExactNumber);
}

/// <summary>A number of hits in a row.</summary>
public sealed record ConsecutiveHitsRequirement(int HitStreak, bool ExactNumber = false) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => IsEnough(statistics.HitsStreak, HitStreak, ExactNumber);
}

/// <summary>Minimum damage of the shot: absolute, or in per cent of the opponent's maximum health.</summary>
public sealed record DamageDealtRequirement(int ShotDamage, bool InPercent = false) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) =>
        statistics.HitsStreak != 0 && (InPercent ? statistics.LastEnemyDamagePercent : statistics.LastEnemyDamage) >= ShotDamage;
}

/// <summary>The player's damage taken in the match: up to a limit, or more than that.</summary>
public sealed record DamageReceivedRequirement(int DamageTakenByPlayer, bool IsLessOrEqual = false) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.DamageTakenByPlayer <= DamageTakenByPlayer == IsLessOrEqual;
}

/// <summary>The match is won; or it is not won, which includes a running match.</summary>
public sealed record EndMatchRequirement(bool Victory) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.Victory == Victory;
}

/// <summary>Minimum distance of the opponent from the start position, in metres. Counts once in a match.</summary>
public sealed record EnemyMovedRequirement(float Distance) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics)
    {
        if (statistics.EnemyMovedDistance < Distance) return false;
        statistics.SetMovedDistanceReceived();
        return true;
    }
}

/// <summary>Two hits at nearly the same place; the distance is in metres. Each hit counts once.</summary>
public sealed record EyeCandyRequirement(float MaxDistance = 0.1f) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.TakeHitsCloserThan(MaxDistance);
}

/// <summary>The first hit of the match, of either fighter.</summary>
public sealed record FirstMatchHitRequirement : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics is { MatchHitCounter: 1, HitsStreak: 1 };
}

/// <summary>The player's first shot of the match hits the opponent.</summary>
public sealed record FirstShotHitRequirement : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics is { ShotsFired: 1, HitsStreak: 1 };
}

/// <summary>A win without any damage to the player.</summary>
public sealed record FlawlessVictoryRequirement : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics is { GameFinished: true, Victory: true, DamageTakenByPlayer: < 1 };
}

/// <summary>Remaining health within a range, in per cent; the upper bound is excluded.</summary>
public sealed record HealthPercentLeft(float HealthMin, float HealthMax, bool Player = true) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics)
    {
        var health = Player ? statistics.PlayerHealthPercent : statistics.EnemyHealthPercent;
        return HealthMin <= health && health < HealthMax;
    }
}

/// <summary>The shot hit the named object.</summary>
public sealed record HitTargetRequirement(string TargetName) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.LastHittableName == TargetName;
}

/// <summary>The opponent's last hit struck one of these body parts, or another one.</summary>
public sealed record LastPlayerHitPartRequirement(params DamageBodyPart[] DamageBodyParts) : ActionRequirement
{
    /// <summary>Every other part counts instead.</summary>
    public bool ExceptSpecified { get; init; }

    public override bool IsFulfilled(ActionGameStatistics statistics) =>
        statistics.LastHitPlayerBodyPart is not DamageBodyPart.None and var part && DamageBodyParts.Contains(part) != ExceptSpecified;
}

/// <summary>The number of the player's hits in the match, in a row or not.</summary>
public sealed record MultiHitRequirement(int HitTimes = 3, bool ExactNumber = false) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => IsEnough(statistics.EnemyHitCounter, HitTimes, ExactNumber);
}

/// <summary>The player has not won a match yet.</summary>
public sealed record NewPlayerRequirement : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.FirstGame;
}

/// <summary>A win with the first shot.</summary>
public sealed record OneShotKillRequirement : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics is { ShotsFired: 1, GameFinished: true, Victory: true };
}

/// <summary>The feat was not achieved in this match yet.</summary>
public sealed record SingleUseRequirement(ActionFeat ActionFeat) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.ActionFeatCounter.All(earned => earned.ActionFeatName != ActionFeat);
}

/// <summary>The shot makes the opponent lose the next turn.</summary>
public sealed record StunRequirement : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.LastShotWasStun;
}
