namespace Farshot.Game.Events.Segments;

/// <summary>Result of the last request for personal settings. Preferences and reports contain the names.</summary>
public enum SegmentedConfigStatus
{
    NotSet = 0,
    DisabledByRemote = 1,
    Fetching = 2,
    FetchedInvalid = 3,
    FetchedNoPrize = 4,
    FetchedValid = 5,
}
