using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Feats.Prices;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Feats.Discovery;

/// <summary>Discovery of feats: wins grant draws, and a paid draw raises the level of one feat. A feat counts as discovered from level 1.</summary>
public sealed class DiscoveryActionsModel(
    GameplayManager games,
    InventoryManager inventory,
    ActionFeatsHolder feats,
    ActionPhaseConfigsProvider prices,
    DiscoveryActionsConfig config,
    DiscoveryActionsSaveDataManager saves,
    RandomSource random) : IDiscoveryActionsModel, IInitialize
{
    private readonly OrderedDictionary<ActionFeat, int> featLevels = [];

    public bool IsEnabled => config.IsEnabled;
    public IReadOnlyDictionary<ActionFeat, int> FeatLevels => featLevels;
    public int NextUpgradePrice => Save.DrawPrice;
    public int MaxUpgradeLevel => 5;
    public bool IsComplete => !Drawable.Any();
    public int AvailableDraws => IsComplete ? 0 : Save.AvailableDraws;

    private DiscoveryActionsSaveData Save => saves.SaveData;
    private IEnumerable<ActionFeat> Drawable =>
        featLevels.Where(feat => feat.Value < MaxUpgradeLevel && WeightOf(feat.Key) > 0).Select(static feat => feat.Key);

    public void Initialize()
    {
        Save.ActionFeatLevels ??= []; // can be null in old saves
        if (Save.ActionFeatLevels.Count == 0) (Save.DrawPrice, Save.DrawsTillPriceRaise) = (config.BaseDrawPrice, config.PriceIncreaseStep);
        foreach (var feat in config.DefaultOpenFeats) // old saves lack those that were not open from the start
            if (LevelOf(feat) == 0) Save.ActionFeatLevels[feat] = 1;
        saves.Save();
        Refresh();
        games.OnGlobalGamesWonChanged += GiveDraws;
    }

    public bool IsDiscoveredFeat(ActionFeat feat) => !IsEnabled || LevelOf(feat) > 0;

    public bool TryUpgradeFeat(ActionFeat feat)
    {
        if (LevelOf(feat) >= MaxUpgradeLevel || !inventory.MoneyWallet.TryRemove(Save.DrawPrice, TransactionPayload.Default)) return false;
        Save.ActionFeatLevels[feat] = LevelOf(feat) + 1;
        Save.AvailableDraws = Math.Max(0, Save.AvailableDraws - 1);
        if (--Save.DrawsTillPriceRaise < 1)
            (Save.DrawPrice, Save.DrawsTillPriceRaise) = ((int)(config.PriceMultiplier * Save.DrawPrice), config.PriceIncreaseStep);
        saves.Save();
        Refresh();
        return true;
    }

    public bool TryUpgradeRandomFeat()
    {
        List<ActionFeat> choice = [.. Drawable];
        if (choice.Count == 0)
        {
            Log.Error("Mistakes in selection logic, check method's logic. Selecting not weighed random element.");
            return false;
        }
        var drawn = random.Range(0, choice.Sum(WeightOf));
        return TryUpgradeFeat(choice.First(feat => (drawn -= WeightOf(feat)) <= 0));
    }

    private void GiveDraws(int wins)
    {
        var threshold = Save.ProcessedLevel == 0 ? config.UnlockLevel : Save.ProcessedLevel + config.ProgressStep;
        if (wins < threshold) return;
        Save.ProcessedLevel = threshold;
        Save.AvailableDraws += config.DrawsPerStep;
        saves.Save();
    }

    /// <summary>Updates the levels. Disabled feats keep theirs, but are neither shown nor drawn.</summary>
    private void Refresh()
    {
        featLevels.Clear();
        foreach (var (feat, price) in prices.ActionIncomes)
            if (price.Enabled) featLevels[feat] = LevelOf(feat);
    }

    private int LevelOf(ActionFeat feat) => Math.Min(Save.ActionFeatLevels.GetValueOrDefault(feat), MaxUpgradeLevel); // the page of feats shows a star for each

    private int WeightOf(ActionFeat feat) => feats.Find(feat)?.EpicLevel switch
    {
        ActionEpicLevel.Cool => config.CommonProbability,
        ActionEpicLevel.Great => config.RareProbability,
        ActionEpicLevel.Epic => config.EpicProbability,
        _ => 0,
    };
}
