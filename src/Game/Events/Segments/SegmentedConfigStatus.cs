namespace Farshot.Game.Events.Segments;

/// <summary>What became of the last question for a player's own settings. Preferences and reports hold the names.</summary>
public enum SegmentedConfigStatus
{
    NotSet = 0,
    DisabledByRemote = 1,
    Fetching = 2,
    FetchedInvalid = 3,
    FetchedNoPrize = 4,
    FetchedValid = 5,
}
