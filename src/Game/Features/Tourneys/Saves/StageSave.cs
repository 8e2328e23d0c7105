using System.Text;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Features.Tourneys.Saves;

/// <summary>Base of the tourneys' save data: a list with a record for each stage, of which there is only one. The file also names the types.</summary>
public abstract class StageSave<T>(DatabaseManager database) : SaveManager<T>(database), IDatabaseClientString where T : StageRecord, new()
{
    private static readonly string Stage = new T().StageId;

    public string GetData() => $$"""{"$type":"List`1[[{{typeof(T).Name}}]]","$values":{{JsonConvert.SerializeObject(new[] { SaveData })}}}""";

    protected override T? Read(byte[] bytes)
    {
        var saved = SavedJson.Read<JToken>(Encoding.UTF8.GetString(bytes));
        if ((saved is JObject typed ? typed["$values"] : saved) is not JArray stages) return saved is JObject record ? ReadFormer(record) : null;
        return stages.OfType<JObject>().Select(static stage => stage.ToObject<T>()!).FirstOrDefault(static stage => stage.StageId == Stage)
            ?? new();
    }

    /// <summary>Reads the form of earlier versions, if there was another.</summary>
    protected virtual T? ReadFormer(JObject record) => null;
}

/// <summary>A saved record of a tourney's stage. Times are Unix timestamps in seconds, saved as dates; 0 stands for none.</summary>
public abstract class StageRecord
{
    public const string RudiroStageId = "Rudiro Stage 1";

    [JsonProperty("$type", Order = -2)] public string Kind => GetType().Name;
    [JsonProperty("_stageId", Order = 1)] public string StageId { get; init; } = RudiroStageId;
}
