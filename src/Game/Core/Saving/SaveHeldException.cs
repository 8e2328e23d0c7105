namespace Farshot.Game.Core.Saving;

/// <summary>
/// A save exists but cannot be opened: another program holds it, or the game lacks the right. Nothing is lost, and nothing may be
/// written until it can be read.
/// </summary>
public sealed class SaveHeldException(string path, Exception? reason) : IOException($"{path} cannot be opened: {reason?.Message}", reason)
{
    public string Path { get; } = path;
}
