using System.Text;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Features.Tourneys.Saves;

/// <summary>Save data of the Ring Cup: a list with a record for each stage, of which there is only one.</summary>
public sealed class RankedSave(DatabaseManager database) : SaveManager<StageProgressData>(database), IDatabaseClientString
{
    protected override string Key => "RankedStages";

    public string GetData() => JsonConvert.SerializeObject(new[] { SaveData });

    protected override StageProgressData? Read(byte[] bytes)
    {
        var saved = SavedJson.Read<JToken>(Encoding.UTF8.GetString(bytes));
        if ((saved is JObject typed ? typed["$values"] : saved) is not JArray stages) return saved is JObject record ? ReadRecord(record) : null;
        return stages.OfType<JObject>().Select(static stage => stage.ToObject<StageProgressData>()!)
            .FirstOrDefault(static stage => stage.StageId == StageProgressData.RudiroStageId) ?? new();
    }

    /// <summary>Earlier versions saved a single record with other names.</summary>
    private static StageProgressData ReadRecord(JObject record) => new()
    {
        AttemptsLeft = (int?)record[nameof(StageProgressData.AttemptsLeft)],
        AttemptsReturn = (long?)record[nameof(StageProgressData.AttemptsReturn)] ?? 0,
        RefillsLeft = (int?)record[nameof(StageProgressData.RefillsLeft)],
        RefillsReturn = (long?)record[nameof(StageProgressData.RefillsReturn)] ?? 0,
        FormerCount = (int?)record["TourneysCompleted"] ?? 0,
        PowerMultiplier = (float?)record[nameof(StageProgressData.PowerMultiplier)] ?? 0,
        ProgressReset = (long?)record[nameof(StageProgressData.ProgressReset)] ?? 0,
        HasNewToken = (bool?)record[nameof(StageProgressData.HasNewToken)] ?? false,
    };
}
