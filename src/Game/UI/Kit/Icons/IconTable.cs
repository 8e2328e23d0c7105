namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Lookup of icons by id: currencies and packs of them, chests, characteristics, feats, features.</summary>
public static class IconTable
{
    private static readonly Dictionary<string, Icon> Known = new()
    {
        ["Money"] = CurrencyIcons.Money,
        ["Gems"] = CurrencyIcons.Gems,
        ["MoneyIncrease"] = CurrencyIcons.MoneyIncrease,
        ["Glory Points Item"] = CurrencyIcons.GloryPoints,
        ["LeaguePoints"] = CurrencyIcons.LeaguePoints,
        ["LeagueCachedPoints"] = CurrencyIcons.LeaguePoints,
        ["Survival Energy"] = CurrencyIcons.SurvivalEnergy,
        ["Survival Keys"] = CurrencyIcons.SurvivalKeys,
        ["Survival Trophy"] = CurrencyIcons.SurvivalTrophy,
        ["HeadshotScore"] = CurrencyIcons.HeadshotScore,
        ["ActionTournamentPoints"] = CurrencyIcons.TournamentPoints,
        ["Ranked Token 1"] = CurrencyIcons.RingToken,
        ["No Ads"] = CurrencyIcons.NoAds,
        ["First Gems Purchase 1"] = CurrencyIcons.Gems,
        ["First Gems Purchase 2"] = CurrencyIcons.Gems,
        ["First Gems Purchase 3"] = CurrencyIcons.Gems,
        ["First Gems Purchase 4"] = CurrencyIcons.Gems,
        ["First Gems Purchase 5"] = CurrencyIcons.Gems,
        ["First Gems Purchase 6"] = CurrencyIcons.Gems,

        ["Silver Chest"] = ChestIcons.Silver,
        ["Gold Chest"] = ChestIcons.GoldChest,
        ["Super Chest"] = ChestIcons.Super,
        ["Win Pod"] = ChestIcons.Win,
        ["Level Chest"] = ChestIcons.Level,
        ["SrvCase1"] = ChestIcons.Survival1,
        ["SrvCase2"] = ChestIcons.Survival2,
        ["SrvCase3"] = ChestIcons.Survival3,

        ["Money Heap"] = FeatureIcons.ShopMoney,
        ["Money Sack"] = GoodsIcons.MoneySack,
        ["Money Chest"] = GoodsIcons.MoneyChest,
        ["Money Vault"] = GoodsIcons.MoneyVault,
        ["Gem Heap"] = FeatureIcons.ShopGems,
        ["Gem Chest"] = GoodsIcons.GemChest,
        ["Gift"] = PlaceIcons.Gift,

        ["Combat Power"] = StatIcons.CombatPower,
        ["Accuracy"] = StatIcons.Accuracy,
        ["Damage"] = StatIcons.Damage,
        ["Damage Base"] = StatIcons.Damage,
        ["Health"] = StatIcons.Health,
        ["Health Base"] = StatIcons.Health,
        ["Skill Chance"] = StatIcons.SkillChance,
    };

    private static readonly Dictionary<string, Icon> Feats = ByName(typeof(FeatIcons));
    private static readonly Dictionary<string, Icon> Features = ByName(typeof(FeatureIcons));

    /// <summary>The icon of an item or a characteristic; null when there is none.</summary>
    public static Icon? Find(string id) => Known.GetValueOrDefault(id);

    public static Icon? FindFeat(string name) => Feats.GetValueOrDefault(name);
    public static Icon? FindFeature(string name) => Features.GetValueOrDefault(name);

    private static Dictionary<string, Icon> ByName(Type family) =>
        family.GetFields().Where(static field => field.FieldType == typeof(Icon))
            .ToDictionary(static field => field.Name, static field => (Icon)field.GetValue(null)!);
}
