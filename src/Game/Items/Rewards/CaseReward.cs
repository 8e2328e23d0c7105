namespace Farshot.Game.Items.Rewards;

/// <summary>One chest, which opens as soon as it is given.</summary>
public sealed record CaseReward(string CaseId, bool IsRestorable = false) : IReward;
