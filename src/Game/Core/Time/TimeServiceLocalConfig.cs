namespace Farshot.Game.Core.Time;

/// <summary>Another time of day for trying out what comes only at certain hours. Lasts until the game ends.</summary>
public sealed class TimeServiceLocalConfig
{
    public bool OverrideTime { get; set; }

    /// <summary>Reads the time below as UTC instead of the player's own.</summary>
    public bool UseUtcOverride { get; set; }

    /// <summary>The clock starts here whenever this changes.</summary>
    public DateTime OverridenTime { get; set; }
}
