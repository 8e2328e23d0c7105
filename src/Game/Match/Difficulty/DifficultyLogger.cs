namespace Farshot.Game.Match.Difficulty;

/// <summary>Says why an opponent is as hard as he is, where whoever tunes the game finds it among everything else.</summary>
internal static class DifficultyLogger
{
    public static void Log(string message) => Engine.Log.Warning($"[Difficulty] {message}");
}
