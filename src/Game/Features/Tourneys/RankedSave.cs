using System.Globalization;
using System.Text;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Save data of the Ring Cup: attempts, progress and difficulty. Times are Unix timestamps in seconds; 0 stands for none.</summary>
public sealed class RankedSave(DatabaseManager database) : TypedSaveManager<RankedSave.Record>(database)
{
    private const string StageId = "Rudiro Stage 1";

    protected override string Key => "RankedStages";

    /// <summary>Also reads the older format, a list of stages with local times. It has no refills and no tokens, so it is not written.</summary>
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
        /// <summary>Null before the first tourney: all attempts are left.</summary>
        public int? AttemptsLeft { get; set; }
        public long AttemptsReturn { get; set; }

        public int? RefillsLeft { get; set; }
        public long RefillsReturn { get; set; }

        public int TourneysCompleted { get; set; }

        /// <summary>The opponents' strength relative to the player.</summary>
        public float PowerMultiplier { get; set; }

        /// <summary>When tokens and chests are reset.</summary>
        public long ProgressReset { get; set; }

        /// <summary>A token was won, but its arrival has not been shown yet.</summary>
        public bool HasNewToken { get; set; }
    }
}
