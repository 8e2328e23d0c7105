namespace Farshot.Game.Match.Difficulty;

/// <summary>Debug log of the difficulty calculation: why an opponent is as hard as it is.</summary>
internal static class DifficultyLogger
{
    public static void Log(string message) => Engine.Log.Warning($"[Difficulty] {message}");
}
