namespace Farshot.Game.Shop.Popups;

/// <summary>Result of the final check of a waiting offer.</summary>
public enum RestrictionResult
{
    Pass,

    /// <summary>Removed from the queue.</summary>
    Drop,

    /// <summary>Stays in the queue for another arrival.</summary>
    Defer,
}
