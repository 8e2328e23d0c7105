using Farshot.Game.Core;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Features.FeaturePreviews;

/// <summary>Save data of the gifts for unlocked features.</summary>
public sealed class FeaturePreviewSaveDataManager(DatabaseManager database) : TypedSaveManager<FeaturePreviewSaveDataManager.FeaturePreviewSaveData>(database)
{
    protected override string Key => "FeaturePreview";

    public sealed class FeaturePreviewSaveData
    {
        /// <summary>False for a feature whose gift is not claimed yet.</summary>
        public Dictionary<FeatureId, bool> ClaimedEntries { get; set => field = value ?? []; } = [];

        public bool Initialized { get; set; }

        /// <summary>The first snapshot has considered the player's wins. Null in saves from before this field.</summary>
        public bool? LedgerBoundToGameplayStats { get; set; }

        /// <summary>The player had already unlocked everything when this feature was released.</summary>
        public bool IsPermanentlyDisabled { get; set; }
    }
}
