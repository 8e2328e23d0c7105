namespace Farshot.Game.Items.Rewards;

/// <summary>Several chests of a kind, which open one after the other in the main menu.</summary>
public sealed record CasesGroupReward(string CaseId, int Amount, bool IsRestorable = false) : IReward;
