namespace Farshot.Game.Core.LevelState;

/// <summary>The type of the present match.</summary>
public sealed class TempLevelState
{
    public LevelType LevelType { get; set; }
}
