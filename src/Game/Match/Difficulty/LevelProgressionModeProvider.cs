using Farshot.Game.Modes;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Says what kind of match is played or prepared now.</summary>
public interface ILevelProgressionModeProvider
{
    GameModeType GetCurrentMode();
}

public sealed class LevelProgressionModeProvider(IRankedManager ranked, ISurvivalRankedManager survival) : ILevelProgressionModeProvider
{
    public GameModeType GetCurrentMode() =>
        survival.MatchIsRunning ? GameModeType.Survival
        : ranked is { MatchIsRunning: true, IsInRing: true } ? GameModeType.Rudiro
        : GameModeType.MainProgression;
}
