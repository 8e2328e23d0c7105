using Farshot.Engine;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Items.Economy;

/// <summary>Calculates how much money matches are worth. Paying it is up to the caller.</summary>
public sealed class EconomyManager(LevelProgressionManager levels, RemoteConfigsManager configs, RandomSource random)
{
    private EconomyRemoteConfig Config => configs.Get<EconomyRemoteConfig>();

    /// <summary>The value of a match at a level, a whole number.</summary>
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

    /// <summary>The money for winning the present match; every call draws a new random deviation.</summary>
    public int GetCurrentMatchWinMoney()
    {
        var spread = Config.LevelMoneyRewardSpread;
        var (deviation, money) = (random.Range(-spread, spread), CalculateCurrentLevelMoney());
        return (int)MathF.Round(money + deviation * money);
    }
}
