namespace Farshot.Game.Core;

/// <summary>Ids shared by saves, settings and code.</summary>
public static partial class Constants
{
    public static class Currencies
    {
        public const string Money = "Money";
        public const string GloryPoints = "Glory Points Item";
        public const string Gems = "Gems";
        public const string LeaguePoints = "LeaguePoints";
        public const string LeagueCachedPoints = "LeagueCachedPoints";
        public const string SurvivalEnergy = "Survival Energy";
        public const string SurvivalKeys = "Survival Keys";
        public const string SurvivalTrophy = "Survival Trophy";
        public const string HeadshotScore = "HeadshotScore";
        public const string ActionTournamentPointsId = "ActionTournamentPoints";
        public const string RudiroToken = "Ranked Token 1";

        public static IReadOnlyList<string> Values { get; } =
        [
            Money, GloryPoints, Gems, LeaguePoints, LeagueCachedPoints, SurvivalEnergy,
            SurvivalKeys, SurvivalTrophy, HeadshotScore, ActionTournamentPointsId, RudiroToken,
        ];

        /// <summary>Temporary currencies that are not reported.</summary>
        public static IReadOnlyList<string> ItemsToIgnoreInAnalytics { get; } = [LeagueCachedPoints];

        public static bool Exist(string id) => Values.Contains(id);
    }

    public static class Chests
    {
        public const string SilverChest = "Silver Chest";
        public const string GoldChest = "Gold Chest";
        public const string SuperChest = "Super Chest";
        public const string LevelingPod = "Win Pod";
        public const string SurvivalPod1 = "SrvCase1";
        public const string SurvivalPod2 = "SrvCase2";
        public const string SurvivalPod3 = "SrvCase3";

        public const string ChestSilverAssetName = "Chest_Silver";
        public const string ChestGoldAssetName = "Chest_Gold";
        public const string ChestSuperAssetName = "Chest_Super";

        /// <summary>Asset name of a chest's model.</summary>
        public static string GetPodAssetName(string id) => id switch
        {
            GoldChest => ChestGoldAssetName,
            SuperChest => ChestSuperAssetName,
            SurvivalPod1 => "Chest_Survival1",
            SurvivalPod2 => "Chest_Survival2",
            SurvivalPod3 => "Chest_Survival3",
            LevelingPod => "Chest_Win",
            _ => ChestSilverAssetName,
        };
    }

    /// <summary>Items without an amount, which a player either owns or not.</summary>
    public static class FlagItems
    {
        public const string NoAds = "No Ads";

        public static IReadOnlyList<string> Values { get; } = [NoAds, .. Enumerable.Range(1, 6).Select(static number => $"First Gems Purchase {number}")];

        public static bool Exist(string id) => Values.Contains(id);
    }

    /// <summary>Names of the items' combat characteristics.</summary>
    public static class Characteristics
    {
        public const string CombatPower = "Combat Power";
        public const string Accuracy = "Accuracy";
        public const string Damage = "Damage";
        public const string Health = "Health";
        public const string SkillChance = "Skill Chance";
        public const string DamageBase = "Damage Base";
        public const string HealthBase = "Health Base";

        public const int MaxAccuracy = 100;
        public const int MaxSkillChance = 60;
    }

    public static class Rarity
    {
        public static IReadOnlyList<RarityType> Values { get; } = [RarityType.Uncommon, RarityType.Rare, RarityType.Epic];

        private const int Step = 5;

        /// <summary>Weight of a rarity when equipment is summed up.</summary>
        public static int GetValue(RarityType rarity) => ((int)rarity + 1) * Step;

        /// <summary>The rarity some steps higher or lower, clamped to the existing ones.</summary>
        public static RarityType ShiftRarity(RarityType rarity, int offset) =>
            (RarityType)Math.Clamp((int)rarity + offset, (int)RarityType.Uncommon, (int)RarityType.Epic);

        /// <summary>Parses a rarity in settings; uncommon for an unknown name.</summary>
        public static RarityType ToRarityType(string name) => name switch
        {
            nameof(RarityType.Rare) => RarityType.Rare,
            nameof(RarityType.Epic) => RarityType.Epic,
            _ => RarityType.Uncommon,
        };
    }
}
