namespace Farshot.Game.Match.Feats.Prices;

/// <summary>Price of one feat.</summary>
public sealed record ActionConfig
{
    /// <summary>The exact name of the <see cref="ActionFeat"/>.</summary>
    public string ActionName { get; init; } = "";

    /// <summary>Its value relative to the other feats.</summary>
    public int BaseIncome { get; init; }

    public bool Enabled { get; init; } = true;

    /// <summary>The money for each time, as a share of the money of the player's level.</summary>
    public float CLCMultiplier { get; init; }
}
