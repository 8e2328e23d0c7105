using Farshot.Engine;
using Farshot.Game.App.StartUp;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Migration;
using Farshot.Game.Items.Persons;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Rewards.Tables;
using Farshot.Game.Items.Views;

namespace Farshot.Game.Items;

/// <summary>Registers the services of the item catalogue, the items' assets and the inventory.</summary>
public static class ItemsInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add(static _ => new Wardrobe());
        services.Add<People>();
        services.Add(static _ => new StartUpWork(StartUpStage.Services, "Portraits", People.ReadPortraits));
        services.Add<EnemyPersonalizationManager>();
        services.Add<PersonClothes>();
        services.Add<MyAvatarManager>();
        services.Add(static _ => ItemsTable.Load());
        services.Add<ItemPictureArt>();
        services.Add<ItemProgression>();
        services.Add<ItemsManager>();
        services.Add<IllegalItemSafeguard>();
        services.Add(static scope => new EquipmentMigrator(scope.Get<RemoteConfigsManager>().Get<EquipmentMigrationRemoteConfig>(), scope.Get<RandomSource>()));
        services.Add<MigrationPopupManager>();
        services.Add<InventoryManager>();
        services.Add(static scope => new StartUpWork(StartUpStage.Scene, "Equipped item assets", scope.Get<InventoryManager>().CacheEquippedItemAssets));
        services.Add<StatService>();
        services.Add<EquipmentAnalytics>();
        services.Add<RandomItems>();
        services.Add<RankUpService>();
        services.Add<ItemLevelRefundService>();
        services.Add<UnseenItems>();
        services.Add<ItemCardDataProvider>();
        services.Add<LevelProgressionManager>();
        services.Add<EconomyManager>();
        services.Add<RewardRoller>();
        services.Add<RandomRewardsGenerator>();
        services.Add<RewardsHelper>();
        services.Add<RewardsManager>();
        services.Add<ServedRewards>();
        services.Add(static _ => CasesConfig.Load());
        services.Add<NotClaimedCases>();
        services.Add<ChestOdds>();
        services.Add<ChestGuarantee>();
        services.Add<ChestDrops>();
        services.Add<ChestRestrictionService>();
        services.Add<CasesManager>();
        services.Add<LevelingCaseManager>();
        services.Add(static scope => new FormulaVariable("{clc}", () => scope.Get<EconomyManager>().CalculateCurrentLevelMoney()));
    }
}
