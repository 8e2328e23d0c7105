using Farshot.Game.Core;

namespace Farshot.Game.Modes;

/// <summary>Read-only scoring of the action tournament for the present match.</summary>
public interface IActionTournamentScoringModelReadOnly
{
    bool Enabled { get; }
    bool EventInProgress { get; }

    /// <summary>Arena bonus in addition to the feats' points.</summary>
    int MatchBonus { get; }

    /// <summary>Points of each scoring feat.</summary>
    IReadOnlyDictionary<ActionFeat, int> ComboFeatRewards { get; }
}
