namespace Farshot.Game.Items.Rewards;

/// <summary>Reward of several chests of a type, opened one after the other in the main menu.</summary>
public sealed record CasesGroupReward(string CaseId, int Amount, bool IsRestorable = false) : IReward;
