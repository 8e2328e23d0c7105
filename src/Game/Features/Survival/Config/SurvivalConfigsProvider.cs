using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Provides the event's served settings in their active versions.</summary>
public sealed class SurvivalConfigsProvider(RemoteConfigsManager configs, Preferences preferences)
    : AbstractConfigsProvider(configs, preferences), ISurvivalRules
{
    private readonly SurvivalEnemyHpConfigStorage builtInSetups = new();

    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<SurvivalRemoteConfig>("Debug_Survival_Remote"),
    ];

    public SurvivalRemoteConfig RemoteConfig => ProvideRemoteConfigOrDefault<SurvivalRemoteConfig>();

    public SurvivalScheduleConfig PermanentSchedule =>
        ProvideRemoteConfigVariant<SurvivalScheduleConfig, SurvivalScheduleConfigStorage>(RemoteConfig.ScheduleConfigId);

    public SurvivalEnergyRemoteConfig Energy =>
        ProvideRemoteConfigVariant<SurvivalEnergyRemoteConfig, SurvivalEnergyRemoteConfigStorage>(RemoteConfig.EnergyConfigId);

    public SurvivalMetaSettingsConfig MetaSettings =>
        ProvideRemoteConfigVariant<SurvivalMetaSettingsConfig, SurvivalMetaSettingsConfigStorage>(RemoteConfig.MetaSettingsConfigId);

    public SurvivalShopConfig Shop =>
        ProvideRemoteConfigVariant<SurvivalShopConfig, SurvivalShopConfigStorage>(RemoteConfig.ShopConfigId);

    public SurvivalShopOfferConfig ShopOffer =>
        ProvideRemoteConfigVariant<SurvivalShopOfferConfig, SurvivalShopOfferConfigStorage>(RemoteConfig.ShopOfferConfigId);

    /// <summary>Never empty: without a served setup, the built-in ones are used.</summary>
    public IReadOnlyList<ISurvivalRules.HealthProjectileSetup> HealthProjectile =>
        ProvideRemoteConfigVariant<ISurvivalRules.HealthProjectileSetup[], SurvivalEnemyHpConfigStorage>(RemoteConfig.EnemyHpConfigId)
            is [_, ..] served ? served : builtInSetups.GetVariation(0);

    public string EnemyConfigId => RemoteConfig.EnemyConfigId;
    public IReadOnlyList<int> MatchResultKeyPrizes => MetaSettings.MatchResultKeyPrizes;
    public IReadOnlyList<int> MatchResultPointsPrizes => MetaSettings.MatchResultPointsPrizes;

    protected override string DebugKey => "Survival configs";
}

public sealed class SurvivalEnemyHpConfigStorage : RemoteConfigsStorage<ISurvivalRules.HealthProjectileSetup[]>
{
    protected override string FallbackConfig => """
        [
          { "MinHealthNorm": 0.6, "MaxHealthNorm": 0.8, "MinHitProjectileCount": 1, "MaxHitProjectileCount": 2 },
          { "MinHealthNorm": 0.3, "MaxHealthNorm": 0.55, "MinHitProjectileCount": 3, "MaxHitProjectileCount": 4 }
        ]
        """;
}
