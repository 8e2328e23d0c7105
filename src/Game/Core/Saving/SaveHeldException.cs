namespace Farshot.Game.Core.Saving;

/// <summary>
/// Thrown when a save exists but cannot be opened: another program holds it, or access is denied. Nothing is lost, and nothing may be
/// written until it can be read.
/// </summary>
public sealed class SaveHeldException(string path, Exception? reason) : IOException($"{path} cannot be opened: {reason?.Message}", reason)
{
    public string Path { get; } = path;
}
