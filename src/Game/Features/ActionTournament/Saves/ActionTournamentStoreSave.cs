using Farshot.Game.Core.Saving;
using MessagePack;

namespace Farshot.Game.Features.ActionTournament.Saves;

/// <summary>Save data of the player's shards and the progress of the costumes' parts.</summary>
[MessagePackObject]
public sealed class ActionTournamentStoreSave
{
    [Key(0)] public int Shards { get; set; }

    /// <summary>The shards when the store was last closed. Saves of older versions have no number here.</summary>
    [Key(1)] public int? LastShownShards { get; set => field = value ?? 0; } = 0;

    /// <summary>Points already exchanged for shards.</summary>
    [Key(2)] public int LastCollectedScore { get; set; }

    /// <summary>Kept from one tournament to the next.</summary>
    [Key(3)] public List<ItemProgressData> ItemsProgress { get; set; } = [];

    /// <summary>Costume of this tournament.</summary>
    [Key(4)] public CostumeName CurrentCostume { get; set; }

    /// <summary>Whether the tournament is over and the player may spend the remaining shards.</summary>
    [Key(5)] public bool NeedToShowFinalOffer { get; set; }

    /// <summary>Null for a part without any shards.</summary>
    public ItemProgressData? GetItemProgress(string itemName) => ItemsProgress.Find(item => item.ItemName == itemName);
}

/// <summary>Shards spent on a costume's part, and whether they have unlocked it.</summary>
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

    /// <summary>Keeps the progress of the parts.</summary>
    public void Reset()
    {
        (SaveData.Shards, SaveData.LastShownShards, SaveData.LastCollectedScore) = (0, 0, 0);
        (SaveData.CurrentCostume, SaveData.NeedToShowFinalOffer) = (CostumeName.None, false);
        Save();
    }
}
