namespace Farshot.Game.Items.Rewards;

/// <summary>Reward of one chest, opened as soon as it is granted.</summary>
public sealed record CaseReward(string CaseId, bool IsRestorable = false) : IReward;
