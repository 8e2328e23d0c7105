namespace Farshot.Game.Events;

/// <summary>The places in an event's result that are celebrated with confetti.</summary>
public static class GoodPlaces
{
    private const int Last = 10; // most others win only money

    /// <param name="place">Starts with 1.</param>
    public static bool Include(int place) => place <= Last;
}
