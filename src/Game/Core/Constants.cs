namespace Farshot.Game.Core;

/// <summary>Ids that saves, settings and code share.</summary>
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

        /// <summary>What only passes through is not reported.</summary>
        public static IReadOnlyList<string> IgnoredInAnalytics { get; } = [LeagueCachedPoints];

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

        public const string ChestSilverAssetName = "silver";
        public const string ChestGoldAssetName = "gold";
        public const string ChestSuperAssetName = "super";

        /// <summary>What a chest looks like.</summary>
        public static string GetPodAssetName(string id) => id switch
        {
            GoldChest => ChestGoldAssetName,
            SuperChest => ChestSuperAssetName,
            SurvivalPod1 => "survival_1",
            SurvivalPod2 => "survival_2",
            SurvivalPod3 => "survival_3",
            LevelingPod => "win",
            _ => ChestSilverAssetName,
        };
    }

    /// <summary>What a player either has or has not.</summary>
    public static class FlagItems
    {
        public const string NoAds = "No Ads";

        public static IReadOnlyList<string> Values { get; } = [NoAds, .. Enumerable.Range(1, 6).Select(static number => $"First Gems Purchase {number}")];

        public static bool Exist(string id) => Values.Contains(id);
    }

    /// <summary>What an item brings to a duel.</summary>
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

        /// <summary>What a rarity counts when equipment is summed up.</summary>
        public static int GetValue(RarityType rarity) => ((int)rarity + 1) * Step;

        /// <summary>A rarity some steps up or down, as far as there are any.</summary>
        public static RarityType ShiftRarity(RarityType rarity, int offset) =>
            (RarityType)Math.Clamp((int)rarity + offset, (int)RarityType.Uncommon, (int)RarityType.Epic);

        /// <summary>The rarity of a name in settings; uncommon when the name is none.</summary>
        public static RarityType ToRarityType(string name) => name switch
        {
            nameof(RarityType.Rare) => RarityType.Rare,
            nameof(RarityType.Epic) => RarityType.Epic,
            _ => RarityType.Uncommon,
        };
    }
}
