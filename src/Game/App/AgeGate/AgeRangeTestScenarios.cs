namespace Farshot.Game.App.AgeGate;

/// <summary>Debug results of the age request, by number.</summary>
public static class AgeRangeTestScenarios
{
    public static readonly IReadOnlyList<AgeRangeResult> All =
    [
        new(new(18, null), "Verified"),
        new(new(0, 12), "Supervised"),
        new(new(13, 15), "Supervised"),
        new(new(16, 17), "Supervised"),
        new(new(18, null), "Supervised"),
        new(new(13, 15), "SupervisedApprovalPending"),
        new(new(16, 17), "SupervisedApprovalPending"),
        new(new(13, 15), "SupervisedApprovalDenied"),
        new(new(16, 17), "Declared"),
        new(new(18, null), "Declared"),
        new(new(null, null), "Unknown"),
        AgeRangeResult.CreateError("NotAvailable"),
        AgeRangeResult.CreateError("InternalError"),
        AgeRangeResult.CreateError("NetworkError"),
        AgeRangeResult.CreateError("GooglePlayStoreNotFound"),
    ];
}
