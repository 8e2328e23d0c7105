namespace Farshot.Game.Shop.Popups;

/// <summary>What becomes of an offer whose turn it is.</summary>
public enum RestrictionResult
{
    Pass,

    /// <summary>It will never come.</summary>
    Drop,

    /// <summary>It comes another time.</summary>
    Defer,
}
