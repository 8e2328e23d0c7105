namespace Farshot.Game.Items.Chests;

/// <summary>A chest: a row of assets/data/chests.json.</summary>
public sealed record CaseConfig
{
    public required string Id { get; init; }

    /// <summary>The key of its name.</summary>
    public required string Name { get; init; }

    /// <summary>How many cards are in it, for a chest without a table in the settings.</summary>
    public int Cards { get; init; }
}
