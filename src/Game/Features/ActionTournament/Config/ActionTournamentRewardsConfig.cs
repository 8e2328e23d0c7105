using Farshot.Game.Core.Formulas;
using Farshot.Game.Items.Rewards;
using Newtonsoft.Json;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>What there is to win in each kind of tournament.</summary>
public sealed class ActionTournamentRewardsConfig
{
    public IReadOnlyList<TournamentRewardsConfig> RewardConfigs { get; set; } = [];

    /// <summary>The items of all rewards.</summary>
    public IEnumerable<string> ItemIds => RewardConfigs.SelectMany(static config => config.TournamentPlaceRewards.SelectMany(static place => place.Rewards)
        .Concat(config.TournamentThresholdRewards.Select(static threshold => threshold.Reward)).Select(static reward => reward.ItemId));

    /// <summary>Nothing at all for a kind without rewards.</summary>
    public TournamentRewardsConfig GetRewardsConfigByType(ActionTournamentType type) =>
        RewardConfigs.FirstOrDefault(config => config.ActionTournamentType == type) ?? new();

    /// <summary>The same with the amounts that there are now instead of formulas, so that they don't grow while a tournament is held.</summary>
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

/// <summary>What there is to win in one kind of tournament: for the place at its end, and for points on the way.</summary>
public sealed record TournamentRewardsConfig
{
    public ActionTournamentType ActionTournamentType { get; init; }
    public IReadOnlyList<TournamentPlaceReward> TournamentPlaceRewards { get; init; } = [];

    /// <summary>From the lowest.</summary>
    public IReadOnlyList<TournamentThresholdReward> TournamentThresholdRewards { get; init; } = [];

    public IReadOnlyList<SimpleReward> GetRewardsForPlace(int place) => FindBracket(place)?.Rewards ?? [];

    /// <summary>The places that win the same, as reports write them; null where there is nothing to win.</summary>
    public string? GetBracketsForPlace(int place) => FindBracket(place) is { } bracket ? $"[{bracket.MinBracket}:{bracket.MaxBracket}]" : null;

    /// <summary>How many thresholds so many points reach, which is also the index of the next one.</summary>
    public int GetThresholdIdByScore(int score) => TournamentThresholdRewards.TakeWhile(threshold => threshold.Threshold <= score).Count();

    /// <summary>The points of a threshold; 0 where there is none.</summary>
    public int GetThresholdById(int index) => TournamentThresholdRewards.ElementAtOrDefault(index)?.Threshold ?? 0;

    private TournamentPlaceReward? FindBracket(int place) =>
        TournamentPlaceRewards.FirstOrDefault(bracket => bracket.MinBracket <= place && place <= bracket.MaxBracket);

    /// <param name="MinBracket">The best of the places that win this, from 1.</param>
    /// <param name="MaxBracket">The last of them.</param>
    [JsonObject(ItemRequired = Required.Always)]
    public sealed record TournamentPlaceReward(int MinBracket, int MaxBracket, IReadOnlyList<SimpleReward> Rewards);

    /// <param name="Threshold">The points for which there is this reward.</param>
    [JsonObject(ItemRequired = Required.Always)]
    public sealed record TournamentThresholdReward(int Threshold, SimpleReward Reward);
}
