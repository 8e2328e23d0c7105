using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Events.Segments;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Provides the event's served settings in their active versions.</summary>
public sealed class SurvivalConfigsProvider(RemoteConfigsManager configs, Preferences preferences, ISegmentedSettingsProvider segments)
    : AbstractConfigsProvider(configs, preferences), ISurvivalRules
{
    private readonly SurvivalEnemyHpConfigStorage builtInSetups = new();
    private readonly SegmentOverrideData? own = segments.GetSegmentOverrideData(SegmentedEventType.Survival); // for this player, until the next start

    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<SurvivalRemoteConfig>("Debug_Survival_Remote"),
    ];

    public SurvivalRemoteConfig RemoteConfig => ProvideRemoteConfigOrDefault<SurvivalRemoteConfig>();

    public SurvivalScheduleConfig PermanentSchedule =>
        ProvideRemoteConfigVariant<SurvivalScheduleConfig, SurvivalScheduleConfigStorage>(RemoteConfig.ScheduleConfigId);

    public SurvivalEnergyRemoteConfig Energy =>
        ProvideRemoteConfigVariant<SurvivalEnergyRemoteConfig, SurvivalEnergyRemoteConfigStorage>(RemoteConfig.EnergyConfigId);

    public SurvivalMetaSettingsConfig MetaSettings
    {
        get
        {
            var served = ProvideRemoteConfigVariant<SurvivalMetaSettingsConfig, SurvivalMetaSettingsConfigStorage>(RemoteConfig.MetaSettingsConfigId);
            return own is not { Prize: [_, ..] prizes } ? served
                : served with { LbMaxBotScore = (int)own.Effort, LbResultKeysPrizes = [.. prizes.Select(static prize => (int)prize.Prize)] };
        }
    }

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
