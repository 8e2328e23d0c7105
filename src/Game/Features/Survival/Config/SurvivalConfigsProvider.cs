using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>The event's settings, in the versions that count.</summary>
public sealed class SurvivalConfigsProvider(RemoteConfigsManager configs, Preferences preferences) : AbstractConfigsProvider(configs, preferences)
{
    public override IReadOnlyDictionary<Type, string> DebugConfigs { get; } = new Dictionary<Type, string> { [typeof(SurvivalRemoteConfig)] = "Debug_Survival_Remote" };

    public SurvivalRemoteConfig RemoteConfig => ProvideRemoteConfigOrDefault<SurvivalRemoteConfig>();
    public SurvivalScheduleConfig PermanentSchedule { get => field ??= ProvideRemoteConfigVariant<SurvivalScheduleConfig, SurvivalScheduleConfigStorage>(RemoteConfig.ScheduleConfigId); private set; }
    public SurvivalEnergyRemoteConfig Energy { get => field ??= ProvideRemoteConfigVariant<SurvivalEnergyRemoteConfig, SurvivalEnergyRemoteConfigStorage>(RemoteConfig.EnergyConfigId); private set; }
    public SurvivalMetaSettingsConfig MetaSettings { get => field ??= ProvideRemoteConfigVariant<SurvivalMetaSettingsConfig, SurvivalMetaSettingsConfigStorage>(RemoteConfig.MetaSettingsConfigId); private set; }
    public SurvivalShopConfig Shop { get => field ??= ProvideRemoteConfigVariant<SurvivalShopConfig, SurvivalShopConfigStorage>(RemoteConfig.ShopConfigId); private set; }
    public SurvivalShopOfferConfig ShopOffer { get => field ??= ProvideRemoteConfigVariant<SurvivalShopOfferConfig, SurvivalShopOfferConfigStorage>(RemoteConfig.ShopOfferConfigId); private set; }

    protected override string DebugKey => "Survival configs";
}
