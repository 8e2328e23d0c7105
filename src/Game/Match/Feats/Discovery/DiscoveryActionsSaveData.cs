using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using MessagePack;

namespace Farshot.Game.Match.Feats.Discovery;

/// <summary>How far the player has come with discovering feats.</summary>
[MessagePackObject]
public sealed class DiscoveryActionsSaveData
{
    /// <summary>From 0 to 5; a feat that was never drawn is missing.</summary>
    [Key(0)] public Dictionary<ActionFeat, int> ActionFeatLevels { get; set; } = [];

    /// <summary>The number of wins for which draws were given last.</summary>
    [Key(1)] public int ProcessedLevel { get; set; }

    [Key(2)] public int AvailableDraws { get; set; }
    [Key(3)] public int DrawPrice { get; set; }
    [Key(4)] public int DrawsTillPriceRaise { get; set; }
}

public sealed class DiscoveryActionsSaveDataManager(DatabaseManager database) : MessagePackSaveManager<DiscoveryActionsSaveData>(database)
{
    protected override string Key => "DiscoveryActions";
}
