namespace Farshot.Game.App.Habits;

/// <summary>What the player did on each day, by dates such as 26-07-01.</summary>
public sealed class UserHabitData
{
    public SortedDictionary<string, PlayWatchData> Statistics { get; init; } = new(StringComparer.Ordinal);
}

public sealed class PlayWatchData
{
    private const int MostOfDay = 100_000;

    public int Plays { get; set => field = Math.Clamp(value, 0, MostOfDay); }

    /// <summary>Videos watched to the end for a reward.</summary>
    public int Watches { get; set => field = Math.Clamp(value, 0, MostOfDay); }
}
