namespace Farshot.Game.App.Habits;

/// <summary>Save data of the player's activity by day. Dates are formatted like 26-07-01.</summary>
public sealed class UserHabitData
{
    public SortedDictionary<string, PlayWatchData> Statistics { get; init; } = new(StringComparer.Ordinal);
}

public sealed class PlayWatchData
{
    private const int MostOfDay = 100_000;

    public int Plays { get; set => field = Math.Clamp(value, 0, MostOfDay); }

    /// <summary>Rewarded videos that were watched to the end.</summary>
    public int Watches { get; set => field = Math.Clamp(value, 0, MostOfDay); }
}
