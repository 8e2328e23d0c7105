using Farshot.Game.Modes;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Provides the kind of match that is being played or prepared.</summary>
public interface ILevelProgressionModeProvider
{
    GameModeType GetCurrentMode();
}

public sealed class LevelProgressionModeProvider(IRankedManager ranked, ISurvivalRankedManager survival) : ILevelProgressionModeProvider
{
    public GameModeType GetCurrentMode() =>
        survival.MatchIsRunning ? GameModeType.Survival
        : ranked.MatchIsRunning ? GameModeType.Rudiro
        : GameModeType.MainProgression;
}
