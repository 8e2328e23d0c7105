using Farshot.Game.Core.Saving;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Survey;

/// <summary>Save data of the present survey's invitations.</summary>
public sealed class SurveySaveData
{
    public int DismissCount { get; set; }
    public int LevelAtLastDismiss { get; set; }
    public bool PermanentlyStopped { get; set; }
    public string LastSeenCampaignId { get; set; } = "";

    /// <summary>A promised reward that is not paid yet.</summary>
    public Promise? PendingReward { get; set; }

    public void Reset()
    {
        PendingReward = null;
        DismissCount = 0;
        LevelAtLastDismiss = 0;
        PermanentlyStopped = false;
    }

    public sealed record Promise([property: JsonProperty("_itemId")] string ItemId, [property: JsonProperty("_amount")] int Amount);
}

public sealed class SurveySaveManager(DatabaseManager database) : TypedSaveManager<SurveySaveData>(database)
{
    protected override string Key => "survey_state";
}
