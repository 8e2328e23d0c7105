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

        /// <summary>Shown where rewards grow; nobody owns it.</summary>
        public const string MoneyIncrease = "MoneyIncrease";

        public static IReadOnlyList<string> Values { get; } =
        [
            Money, GloryPoints, Gems, LeaguePoints, LeagueCachedPoints, SurvivalEnergy,
            SurvivalKeys, SurvivalTrophy, HeadshotScore, ActionTournamentPointsId, RudiroToken,
        ];

        public static bool Exist(string id) => Values.Contains(id);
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
        private const int Step = 5;

        /// <summary>What a rarity counts when equipment is summed up.</summary>
        public static int GetValue(RarityType rarity) => ((int)rarity + 1) * Step;
    }
}
