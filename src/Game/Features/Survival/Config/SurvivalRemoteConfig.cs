using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Who may take part in the event, and which versions of its other settings count: 0, 1 or 2.</summary>
public sealed class SurvivalRemoteConfig : BaseRemoteConfig
{
    public SurvivalRemoteConfig() => IsEnabled = true;

    /// <summary>From so many wins on, the player sees what he has to win for it.</summary>
    public int PromoOpenWinsCount { get; set; }

    /// <summary>The wins that open it.</summary>
    public int UnlockWinsCount { get; set; } = 35;

    public int ScheduleConfigId { get; set; }
    public int EnergyConfigId { get; set; }
    public int MetaSettingsConfigId { get; set; }
    public int ShopConfigId { get; set; }
    public int ShopOfferConfigId { get; set; }
    public int EnemyHpConfigId { get; set; }
}
