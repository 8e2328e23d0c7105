using Farshot.Game.Core;

namespace Farshot.Game.Modes;

/// <summary>What the event in which feats bring points tells about the present match.</summary>
public interface IActionTournamentScoringModelReadOnly
{
    bool Enabled { get; }
    bool EventInProgress { get; }

    /// <summary>Points on top of those of the feats, for the arena; 0 for none.</summary>
    int MatchBonus { get; }

    /// <summary>The points of each feat that counts.</summary>
    IReadOnlyDictionary<ActionFeat, int> ComboFeatRewards { get; }

    /// <summary>The player takes part, and this feat brings him points.</summary>
    bool Counts(ActionFeat feat) => EventInProgress && ComboFeatRewards.ContainsKey(feat);
}
