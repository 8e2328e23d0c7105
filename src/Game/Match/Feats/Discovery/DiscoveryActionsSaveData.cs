using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using MessagePack;

namespace Farshot.Game.Match.Feats.Discovery;

/// <summary>Save data of the discovery of feats.</summary>
[MessagePackObject]
public sealed class DiscoveryActionsSaveData
{
    /// <summary>Levels from 0 to 5; feats that were never drawn are missing.</summary>
    [Key(0)] public Dictionary<ActionFeat, int> ActionFeatLevels { get; set; } = [];

    /// <summary>The number of wins for which draws were last granted.</summary>
    [Key(1)] public int ProcessedLevel { get; set; }

    [Key(2)] public int AvailableDraws { get; set; }
    [Key(3)] public int DrawPrice { get; set; }
    [Key(4)] public int DrawsTillPriceRaise { get; set; }
}

public sealed class DiscoveryActionsSaveDataManager(DatabaseManager database) : MessagePackSaveManager<DiscoveryActionsSaveData>(database)
{
    protected override string Key => "DiscoveryActions";
}
