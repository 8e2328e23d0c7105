namespace Farshot.Game.Core.LevelState;

/// <summary>What kind of match is played.</summary>
public sealed class TempLevelState
{
    public LevelType LevelType { get; set; }
}
