using Farshot.Game.Core.Formulas;
using Farshot.Game.Items.Rewards;
using Newtonsoft.Json;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Served settings of the rewards in each tournament type.</summary>
public sealed record ActionTournamentRewardsConfig
{
    public IReadOnlyList<TournamentRewardsConfig> RewardConfigs { get; init; } = [];

    [JsonIgnore]
    public IEnumerable<SimpleReward> Rewards => RewardConfigs.SelectMany(static config => config.TournamentPlaceRewards.SelectMany(static place => place.Rewards)
        .Concat(config.TournamentThresholdRewards.Select(static threshold => threshold.Reward)));

    /// <summary>Returns an empty configuration for a type without rewards.</summary>
    public TournamentRewardsConfig GetRewardsConfigByType(ActionTournamentType type) =>
        RewardConfigs.FirstOrDefault(config => config.ActionTournamentType == type) ?? new();

    /// <summary>Copy with evaluated formulas, so that the amounts do not grow during a tournament.</summary>
    public ActionTournamentRewardsConfig GetUnfoldedCopy(FormulaCalculator formulas)
    {
        return new()
        {
            RewardConfigs =
            [
                .. RewardConfigs.Select(config => config with
                {
                    TournamentPlaceRewards = [.. config.TournamentPlaceRewards.Select(place => place with { Rewards = [.. place.Rewards.Select(Unfold)] })],
                    TournamentThresholdRewards = [.. config.TournamentThresholdRewards.Select(threshold => threshold with
                    {
                        Reward = Unfold(threshold.Reward),
                    })],
                }),
            ],
        };

        SimpleReward Unfold(SimpleReward reward) => new(reward.ItemId, reward.Unfold(formulas).Amount);
    }
}

/// <summary>Rewards of one tournament type: for the final place, and for points.</summary>
public sealed record TournamentRewardsConfig
{
    public ActionTournamentType ActionTournamentType { get; init; }
    public IReadOnlyList<TournamentPlaceReward> TournamentPlaceRewards { get; init; } = [];

    /// <summary>In ascending order.</summary>
    public IReadOnlyList<TournamentThresholdReward> TournamentThresholdRewards { get; init; } = [];

    public IReadOnlyList<SimpleReward> GetRewardsForPlace(int place) => FindBracket(place)?.Rewards ?? [];

    /// <summary>Range of places with the same rewards, in the format of the analytics; null for a place without rewards.</summary>
    public string? GetBracketsForPlace(int place) => FindBracket(place) is { } bracket ? $"[{bracket.MinBracket}:{bracket.MaxBracket}]" : null;

    /// <summary>Number of thresholds reached with a score, which is also the index of the next one.</summary>
    public int GetThresholdIdByScore(int score) => TournamentThresholdRewards.TakeWhile(threshold => threshold.Threshold <= score).Count();

    /// <summary>Points of a threshold; 0 if it does not exist.</summary>
    public int GetThresholdById(int index) => TournamentThresholdRewards.ElementAtOrDefault(index)?.Threshold ?? 0;

    private TournamentPlaceReward? FindBracket(int place) =>
        TournamentPlaceRewards.FirstOrDefault(bracket => bracket.MinBracket <= place && place <= bracket.MaxBracket);

    /// <param name="MinBracket">Best place with these rewards, from 1.</param>
    /// <param name="MaxBracket">Last place with these rewards.</param>
    [JsonObject(ItemRequired = Required.Always)]
    public sealed record TournamentPlaceReward(int MinBracket, int MaxBracket)
    {
        [JsonProperty(Required = Required.Default)] public IReadOnlyList<SimpleReward> Rewards { get; init; } = [];
    }

    /// <param name="Threshold">Points required for the reward.</param>
    [JsonObject(ItemRequired = Required.Always)]
    public sealed record TournamentThresholdReward(int Threshold, SimpleReward Reward);
}
