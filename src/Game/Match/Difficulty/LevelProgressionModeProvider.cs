using Farshot.Game.Modes;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Says what kind of match is played or prepared now.</summary>
public interface ILevelProgressionModeProvider
{
    GameModeType GetCurrentMode();
}

public sealed class LevelProgressionModeProvider(IRankedManager ranked, ISurvivalRankedManager survival) : ILevelProgressionModeProvider
{
    private GameModeType? overrideMode;

    /// <summary>Has a mode hold in place of what is played, for tools and for looking at it before it begins; null ends that.</summary>
    public void SetOverride(GameModeType? mode) => overrideMode = mode;

    public GameModeType GetCurrentMode() => overrideMode
        ?? (survival.MatchIsRunning ? GameModeType.Survival : ranked is { MatchIsRunning: true, IsInRing: true }
            ? GameModeType.Rudiro : GameModeType.MainProgression);
}
