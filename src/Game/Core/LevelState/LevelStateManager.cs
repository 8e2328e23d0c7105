namespace Farshot.Game.Core.LevelState;

/// <summary>The state of the match being played. It stays to be read after the match, until the next one is prepared.</summary>
public sealed class LevelStateManager
{
    public TempLevelState? LevelState { get; private set; }
    public TempPlayerLevelState? PlayerLevelState { get; private set; }

    /// <summary>Begins a new state, unless a match already has one: several steps of its set-up may ask.</summary>
    public void CreateState()
    {
        if (LevelState is not null) return;
        LevelState = new();
        PlayerLevelState = new();
    }

    public void ClearState() => (LevelState, PlayerLevelState) = (null, null);
}
