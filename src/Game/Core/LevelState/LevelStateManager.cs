namespace Farshot.Game.Core.LevelState;

/// <summary>Holds the state of the present match. It stays readable after the match, until the next one is prepared.</summary>
public sealed class LevelStateManager
{
    public TempLevelState? LevelState { get; private set; }
    public TempPlayerLevelState? PlayerLevelState { get; private set; }

    /// <summary>Creates the state, unless the match already has one: several steps of its set-up call this.</summary>
    public void CreateState()
    {
        if (LevelState is not null) return;
        LevelState = new();
        PlayerLevelState = new();
    }

    public void ClearState() => (LevelState, PlayerLevelState) = (null, null);
}
