using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Served settings of the event's unlock condition, and the versions (0, 1 or 2) of its other settings.</summary>
public sealed class SurvivalRemoteConfig : BaseRemoteConfig
{
    public SurvivalRemoteConfig() => IsEnabled = true;

    /// <summary>Number of wins from which the event is announced.</summary>
    public int PromoOpenWinsCount { get; set; }

    /// <summary>Number of wins that unlock the event.</summary>
    public int UnlockWinsCount { get; set; } = 35;

    public int ScheduleConfigId { get; set; }
    public int EnergyConfigId { get; set; }
    public int MetaSettingsConfigId { get; set; }
    public int ShopConfigId { get; set; }
    public int ShopOfferConfigId { get; set; }
    /// <summary>Id of a set of opponents in assets/data/enemy_sets.json; an unknown id selects the first set.</summary>
    public string EnemyConfigId { get; set; } = "light";

    public int EnemyHpConfigId { get; set; }
}
