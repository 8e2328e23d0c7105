namespace Farshot.Game.Modes;

/// <summary>When the ranked tourney opens.</summary>
public interface IRudiroUnlock
{
    /// <summary>In wins on the ladder.</summary>
    int UnlockLevel { get; }
}
