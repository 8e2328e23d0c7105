namespace Farshot.Game.Modes;

/// <summary>Unlock level of the Ring Cup.</summary>
public interface IRudiroUnlock
{
    /// <summary>In wins on the ladder.</summary>
    int UnlockLevel { get; }
}
