using Farshot.Game.Core.Saving;

namespace Farshot.Game.Features.Tourneys;

/// <summary>How often the player may still enter the ring, and how he has done there. Times are seconds since 1970; 0 stands for none.</summary>
public sealed class RankedSave(DatabaseManager database) : TypedSaveManager<RankedSave.Record>(database)
{
    protected override string Key => "RankedStages";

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
