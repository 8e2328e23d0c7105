using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Served settings of the event's unlock condition, and the versions (0, 1 or 2) of its other settings.</summary>
public sealed record SurvivalRemoteConfig : BaseRemoteConfig
{
    public SurvivalRemoteConfig() => IsEnabled = true;

    /// <summary>Number of wins from which the event is announced.</summary>
    public int PromoOpenWinsCount { get; init; }

    /// <summary>Number of wins that unlock the event.</summary>
    public int UnlockWinsCount { get; init; } = 35;

    public int ScheduleConfigId { get; init; }
    public int EnergyConfigId { get; init; }
    public int MetaSettingsConfigId { get; init; }
    public int ShopConfigId { get; init; }
    public int ShopOfferConfigId { get; init; }

    /// <summary>Id of a set of opponents in assets/data/enemy_sets.json; an unknown id selects the first set.</summary>
    public string EnemyConfigId { get; init; } = "light";

    public int EnemyHpConfigId { get; init; }
}
