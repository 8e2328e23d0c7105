namespace Farshot.Game.Match.Feats.Prices;

/// <summary>What one feat pays.</summary>
public sealed class ActionConfig
{
    /// <summary>The name of the feat, letter by letter.</summary>
    public string ActionName { get; set; } = "";

    /// <summary>Its worth beside the others.</summary>
    public int BaseIncome { get; set; }

    public bool Enabled { get; set; } = true;

    /// <summary>The share of the money of the player's level that it pays each time.</summary>
    public float CLCMultiplier { get; set; }
}
