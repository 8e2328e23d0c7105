namespace Farshot.Game.Items.Rewards;

/// <summary>So many of one item, or of a currency.</summary>
/// <param name="IsRestorable">It may be given once more, to make up for a grant that was lost.</param>
public sealed record ItemReward(string ItemId, int Amount, bool IsRestorable = false);
