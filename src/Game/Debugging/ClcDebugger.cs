/*
 * Shows how match income at the current level is worked out, and what the money formulas of offers
 * and chests yield. SetupScreen reads the level, its income band and the remote config, writes the
 * income with its loss and win rewards, then hands the same screen to SetupOffers and SetupChests.
 * Both pass their rewards through FindMoney, which keeps only money entries, and evaluate each
 * formula with FormulaCalculator. Nothing is stored here, so the page only reflects the moment it
 * was built.
 */
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Rewards.Tables;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the match income at the player's level, and of all amounts that depend on it.</summary>
public sealed class ClcDebugger(LevelProgressionManager levels, EconomyManager economy, RemoteConfigsManager configs, FormulaCalculator formulas)
    : CustomDebugger
{
    /// <summary>
    /// The labels hold finished strings, so only a rebuild brings in a new level or changed config.
    /// </summary>
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "CLC";
    public override int GetOrderIndex() => DebuggerOrdering.Clc;
    public override Picture CreateSprite() => DebugIcons.Clc;

    public override void SetupScreen(Screen screen)
    {
        var (level, config) = (levels.CurrentLevel, configs.Get<EconomyRemoteConfig>());
        var (band, money, spread) = (economy.GetIncomeFrequencyForLevel(level), economy.CalculateLevelMoney(level), config.LevelMoneyRewardSpread);
        screen.Label("CLC");
        screen.Label("Level: ", $"{level}");
        screen.Label("Level range: ", $"{band.MinLevel} - {band.MaxLevel}");
        screen.Label("Start level reward: ", $"{band.StartLevelReward}");
        screen.Label("Increase: ", $"{band.IncreaseBaseMultiplier}");
        screen.Label("PostActionScale: ", $"{config.PostActionScale}");
        // This is text for the reader and is not evaluated; the amount below it comes from
        // EconomyManager. With scale 2, start reward 100, level 5 and increase 1.5 it reads "2 *
        // (100 + (5^1.5))".
        screen.Label("Formula: ", $"{config.PostActionScale} * ({band.StartLevelReward} + ({level}^{band.IncreaseBaseMultiplier}))");
        screen.Label("CLC: ", $"{money}");
        screen.Label("Game Loss reward");
        screen.Label("Loss Multiplier: ", $"{config.LoseSoftCurrencyMultiplier}");
        screen.Label("Loss Reward: ", $"{config.LoseSoftCurrencyMultiplier * money}");
        screen.Label("Game Win reward");
        screen.Label("Reward multiplier spread: ", $"-{spread} - {spread}");
        // The spread is a fraction of the income on both sides: income 200 with spread 0.1 gives
        // 180 - 220.
        screen.Label("Win reward range: ", $"{money - spread * money} - {money + spread * money}");
        SetupOffers(screen);
        SetupChests(screen);
    }

    private void SetupOffers(Screen screen)
    {
        screen.OpenFoldout("Offers");
        foreach (var offer in configs.Get<NewEconomyOffersRemoteConfig>().OfferRewards)
        {
            // An offer without rewards counts as an empty list, so it can still be shown for its
            // price.
            List<string> formulasOfMoney = [.. (offer.Reward ?? []).SelectMany(static part => FindMoney(part.Value)).Select(static money => money.Value)];
            // Offers with neither a money reward nor a price are left out.
            if (formulasOfMoney.Count == 0 && offer.Price is null) continue;
            screen.Label(offer.OfferID);
            foreach (var formula in formulasOfMoney)
            {
                screen.Label($"{offer.OfferID} formula: ", formula);
                screen.Label($"{offer.OfferID} reward: ", $"{formulas.GetValue(formula, 0)}");
            }
            // An empty InAppId marks a price paid with an item; otherwise the in-app product is
            // shown.
            if (offer.Price is { } price)
                screen.Label($"{offer.OfferID} Price update: ", string.IsNullOrEmpty(price.InAppId)
                    ? $"Item: {price.ItemDataId} x{price.Amount}" : $"InApp: {price.InAppId} {price.ItemType} {price.CartType}");
        }
        screen.CloseFoldout();
    }

    private void SetupChests(Screen screen)
    {
        var chests = configs.Get<ChestsRemoteConfigs>();
        screen.Label("Chests");
        SetupChest("Level Chest", configs.Get<LevelChestRemoteConfig>().LevelChestReward);
        SetupChest("Silver Chest", chests.SilverChestReward);
        SetupChest("Gold Chest", chests.GoldChestReward);
        SetupChest("Super Chest", chests.SuperChestReward);
        SetupChest("Survival 1 Chest", chests.Survival1ChestReward);
        SetupChest("Survival 2 Chest", chests.Survival2ChestReward);
        SetupChest("Survival 3 Chest", chests.Survival3ChestReward);

        // Opens one foldout per gate of the table. A null table is treated as empty and adds
        // nothing.
        void SetupChest(string label, RewardTable? rewards)
        {
            foreach (var (gate, parts) in rewards ?? [])
            {
                screen.OpenFoldout($"{label} - {gate}");
                // FindMoney flattens the parts, so the numbering runs on across them; Index starts
                // at 0 and the labels add 1.
                foreach (var (place, (weight, formula)) in FindMoney(parts).Index())
                {
                    screen.Label($"Formula {place + 1}: ", formula);
                    screen.Label($"Reward {place + 1}: ", $"{formulas.GetValue(formula, 0)}");
                    screen.Label($"Weight {place + 1}: ", $"{weight}");
                }
                screen.CloseFoldout();
            }
        }
    }

    /// <summary>The weights and formulas of money.</summary>
    private static IEnumerable<SerializableKeyValuePair<float, string>> FindMoney(IEnumerable<CurrenciesReward> parts) =>
        parts.SelectMany(static part => part.TypeWeights).Where(static type => type.Key is InventoryType.Money).Select(static type => type.Value);
}
