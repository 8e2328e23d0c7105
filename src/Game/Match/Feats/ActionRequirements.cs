using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats;

/// <summary>A condition of a feat, asked after each shot of the player.</summary>
public abstract record ActionRequirement
{
    public abstract bool IsFulfilled(ActionGameStatistics statistics);

    private protected static bool IsEnough(int count, int needed, bool exactNumber) => exactNumber ? count == needed : count >= needed;
}

/// <summary>So many hits in a row went to these parts.</summary>
public sealed record BodyPartHitRequirement(params DamageBodyPart[] BodyParts) : ActionRequirement
{
    public int Times { get; init; } = 1;
    public bool ExactNumber { get; init; }

    public override bool IsFulfilled(ActionGameStatistics statistics) => IsEnough(statistics.GetHitStreakForPart(BodyParts), Times, ExactNumber);
}

/// <summary>So many shots in a row hit.</summary>
public sealed record ConsecutiveHitsRequirement(int HitStreak, bool ExactNumber = false) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => IsEnough(statistics.HitsStreak, HitStreak, ExactNumber);
}

/// <summary>The shot did so much damage at least; or took so many per cent of all that the opponent can take, however strong he is.</summary>
public sealed record DamageDealtRequirement(int ShotDamage, bool InPercent = false) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) =>
        statistics.HitsStreak != 0 && (InPercent ? statistics.LastEnemyDamagePercent : statistics.LastEnemyDamage) >= ShotDamage;
}

/// <summary>The damage that the player has taken in the match: up to a limit, or more than that.</summary>
public sealed record DamageReceivedRequirement(int DamageTakenByPlayer, bool IsLessOrEqual = false) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.DamageTakenByPlayer <= DamageTakenByPlayer == IsLessOrEqual;
}

/// <summary>The match is won; or it is not, as long as it goes on too.</summary>
public sealed record EndMatchRequirement(bool Victory) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.Victory == Victory;
}

/// <summary>The opponent is so many metres from where he began. Counts once in a match.</summary>
public sealed record EnemyMovedRequirement(float Distance) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics)
    {
        if (statistics.EnemyMovedDistance < Distance) return false;
        statistics.SetMovedDistanceReceived();
        return true;
    }
}

/// <summary>Two shots struck nearly the same place, in metres. Each counts once.</summary>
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

/// <summary>Won without a scratch.</summary>
public sealed record FlawlessVictoryRequirement : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics is { GameFinished: true, Victory: true, DamageTakenByPlayer: < 1 };
}

/// <summary>The health that is left, in per cent, the upper bound excluded.</summary>
public sealed record HealthPercentLeft(float HealthMin, float HealthMax, bool Player = true) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics)
    {
        var health = Player ? statistics.PlayerHealthPercent : statistics.EnemyHealthPercent;
        return HealthMin <= health && health < HealthMax;
    }
}

/// <summary>The shot struck this thing.</summary>
public sealed record HitTargetRequirement(string TargetName) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.LastHittableName == TargetName;
}

/// <summary>The opponent's last hit went to one of these parts.</summary>
public sealed record LastPlayerHitPartRequirement(params DamageBodyPart[] DamageBodyParts) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) =>
        statistics.LastHitPlayerBodyPart is not DamageBodyPart.None and var part && DamageBodyParts.Contains(part);
}

/// <summary>The number of the player's hits in the match, in a row or not.</summary>
public sealed record MultiHitRequirement(int HitTimes = 3, bool ExactNumber = false) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => IsEnough(statistics.EnemyHitCounter, HitTimes, ExactNumber);
}

/// <summary>Won with the first shot.</summary>
public sealed record OneShotKillRequirement : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics is { ShotsFired: 1, GameFinished: true, Victory: true };
}

/// <summary>The feat was not earned in this match yet.</summary>
public sealed record SingleUseRequirement(ActionFeat ActionFeat) : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.ActionFeatCounter.All(earned => earned.ActionFeatName != ActionFeat);
}

/// <summary>The opponent loses his next turn by this shot.</summary>
public sealed record StunRequirement : ActionRequirement
{
    public override bool IsFulfilled(ActionGameStatistics statistics) => statistics.LastShotWasStun;
}
