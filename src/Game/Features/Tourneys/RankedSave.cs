using System.Globalization;
using System.Text;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Features.Tourneys;

/// <summary>How often the player may still enter the ring, and how he has done there. Times are seconds since 1970; 0 stands for none.</summary>
public sealed class RankedSave(DatabaseManager database) : TypedSaveManager<RankedSave.Record>(database)
{
    private const string StageId = "Rudiro Stage 1";

    protected override string Key => "RankedStages";

    /// <summary>Also reads a list of stages with local times. It has no refills and no tokens, so it is not written.</summary>
    protected override Record? Read(byte[] bytes)
    {
        var saved = SavedJson.Read<JToken>(Encoding.UTF8.GetString(bytes));
        if ((saved is JObject typed ? typed["$values"] : saved) is not JArray stages) return base.Read(bytes);
        var ring = stages.OfType<JObject>().FirstOrDefault(static stage => (string?)stage["_stageId"] == StageId) ?? [];
        return new()
        {
            AttemptsLeft = (int?)ring["_attemptsLeft"],
            AttemptsReturn = SecondsOf(ring["_nextAttemptsDate"]),
            PowerMultiplier = (float?)ring["_difficultyMultiplier"] ?? 0,
            ProgressReset = SecondsOf(ring["_nextProgressResetDate"]),
        };
    }

    private static long SecondsOf(JToken? date) => date is null ? 0
        : Math.Max(0, DateTimeOffset.Parse((string)date!, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal).ToUnixTimeSeconds());

    public sealed class Record
    {
        /// <summary>Null before the first time: then all are left.</summary>
        public int? AttemptsLeft { get; set; }
        public long AttemptsReturn { get; set; }

        public int? RefillsLeft { get; set; }
        public long RefillsReturn { get; set; }

        public int TourneysCompleted { get; set; }

        /// <summary>How strong opponents are beside the player.</summary>
        public float PowerMultiplier { get; set; }

        /// <summary>When tokens and chests begin anew.</summary>
        public long ProgressReset { get; set; }

        /// <summary>A token has been won that the player has not yet seen arrive.</summary>
        public bool HasNewToken { get; set; }
    }
}
