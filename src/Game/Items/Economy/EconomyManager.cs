using Farshot.Engine;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Items.Economy;

/// <summary>Knows how much money matches are worth. It only reckons; whoever asks pays.</summary>
public sealed class EconomyManager(LevelProgressionManager levels, RemoteConfigsManager configs, RandomSource random)
{
    private EconomyRemoteConfig Config => configs.Get<EconomyRemoteConfig>();

    /// <summary>What a match of a level is worth, a whole number.</summary>
    public float CalculateLevelMoney(int level)
    {
        var band = GetIncomeFrequencyForLevel(level);
        return MathF.Round((band.StartLevelReward + MathF.Pow(level, band.IncreaseBaseMultiplier)) * Config.PostActionScale);
    }

    public LevelIncomeFrequency GetIncomeFrequencyForLevel(int level)
    {
        var bands = Config.LevelIncomeFrequencies;
        return bands.FirstOrDefault(band => band.MinLevel <= level && level <= band.MaxLevel) ?? bands[0];
    }

    public float CalculateCurrentLevelMoney() => CalculateLevelMoney(levels.CurrentLevel);

    public int CalculateCurrentLevelMoneyWithMultiplier(float multiplier) => (int)MathF.Round(CalculateCurrentLevelMoney() * multiplier);

    public int GetCurrentMatchLoseMoney() => CalculateCurrentLevelMoneyWithMultiplier(Config.LoseSoftCurrencyMultiplier);

    /// <summary>What winning the present match pays; each call draws anew.</summary>
    public int GetCurrentMatchWinMoney()
    {
        var spread = Config.LevelMoneyRewardSpread;
        return CalculateCurrentLevelMoneyWithMultiplier(1 + random.Range(-spread, spread));
    }
}
