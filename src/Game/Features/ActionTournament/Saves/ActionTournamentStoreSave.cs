using Farshot.Game.Core.Saving;
using MessagePack;

namespace Farshot.Game.Features.ActionTournament.Saves;

/// <summary>The player's shards, and how far he has come with the parts of the costumes.</summary>
[MessagePackObject]
public sealed class ActionTournamentStoreSave
{
    [Key(0)] public int Shards { get; set; }

    /// <summary>The points that have already become shards.</summary>
    [Key(2)] public int LastCollectedScore { get; set; }

    /// <summary>Stays from one tournament to the next.</summary>
    [Key(3)] public List<ItemProgressData> ItemsProgress { get; set; } = [];

    /// <summary>The costume of this tournament.</summary>
    [Key(4)] public CostumeName CurrentCostume { get; set; }

    /// <summary>The tournament is over, and he may spend what he has left.</summary>
    [Key(5)] public bool NeedToShowFinalOffer { get; set; }

    /// <summary>Null for a part that has never had a shard.</summary>
    public ItemProgressData? GetItemProgress(string itemName) => ItemsProgress.Find(item => item.ItemName == itemName);
}

/// <summary>How many shards have gone into a part of a costume, and whether that has opened it.</summary>
[MessagePackObject]
public sealed class ItemProgressData
{
    [Key(0)] public string ItemName { get; set; } = "";
    [Key(1)] public int ShardsAllocated { get; set; }
    [Key(2)] public bool ItemOpened { get; set; }
}

public sealed class ActionTournamentStoreSaveManager(DatabaseManager database) : MessagePackSaveManager<ActionTournamentStoreSave>(database)
{
    protected override string Key => "ActionTournament_StoreSave";

    /// <summary>What has gone into the parts of costumes stays there.</summary>
    public void Reset()
    {
        (SaveData.Shards, SaveData.LastCollectedScore) = (0, 0);
        (SaveData.CurrentCostume, SaveData.NeedToShowFinalOffer) = (CostumeName.None, false);
        Save();
    }
}
