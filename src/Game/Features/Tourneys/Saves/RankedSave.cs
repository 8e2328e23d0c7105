using Farshot.Game.Core.Saving;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Features.Tourneys.Saves;

/// <summary>Save data of the Ring Cup: attempts, difficulty and progress.</summary>
public sealed class RankedSave(DatabaseManager database) : StageSave<StageProgressData>(database)
{
    protected override string Key => "RankedStages";

    /// <summary>Earlier versions saved a single record with other names.</summary>
    protected override StageProgressData ReadFormer(JObject record) => new()
    {
        AttemptsLeft = (int?)record[nameof(StageProgressData.AttemptsLeft)],
        AttemptsReturn = (long?)record[nameof(StageProgressData.AttemptsReturn)] ?? 0,
        FormerCount = (int?)record["TourneysCompleted"] ?? 0,
        PowerMultiplier = (float?)record[nameof(StageProgressData.PowerMultiplier)] ?? 0,
        ProgressReset = (long?)record[nameof(StageProgressData.ProgressReset)] ?? 0,
        HasNewToken = (bool?)record[nameof(StageProgressData.HasNewToken)] ?? false,
    };
}

/// <summary>Save data of the survival: its stage wins.</summary>
public sealed class SurvivalStageSave(DatabaseManager database) : StageSave<SurvivalProgressData>(database)
{
    protected override string Key => "SurvivalStages";
}

public sealed class SurvivalProgressData : StageProgressData
{
    public SurvivalProgressData() => StageId = "Survival Stage 1";
}

/// <summary>Save data of the refills of attempts for a video.</summary>
public sealed class RefreshAttemptsSave(DatabaseManager database) : StageSave<RefreshAttemptsAmountData>(database)
{
    protected override string Key => "RankedRefreshAttempts";
}
