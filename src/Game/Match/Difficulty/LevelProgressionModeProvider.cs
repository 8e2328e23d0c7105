using Farshot.Game.Modes;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Says what kind of match is played or prepared now.</summary>
public interface ILevelProgressionModeProvider
{
    GameModeType GetCurrentMode();
}

public sealed class LevelProgressionModeProvider(IRankedManager ranked, ISurvivalRankedManager survival) : ILevelProgressionModeProvider
{
    /// <summary>Holds in place of what is played; for tools, and for looking at a mode before it begins.</summary>
    public GameModeType? Override { get; set; }

    public GameModeType GetCurrentMode() => Override
        ?? (survival.MatchIsRunning ? GameModeType.Survival : ranked is { MatchIsRunning: true, IsInRing: true } ? GameModeType.Rudiro : GameModeType.MainProgression);
}
