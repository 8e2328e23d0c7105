using Farshot.Engine;
using Farshot.Game.Features.WorldClash.Teams;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Counts the teams' points anew every few seconds while somebody wants to know, and tells when the boost changes hands.</summary>
public sealed class WorldClashAutoUpdater(WorldClashDataModel model, WorldClashTimeModel time)
{
    private const int UpdateTimeSeconds = 6;

    private bool isUpdating;
    private int untilNext;
    private long periodEnd;

    public event Action? OnUpdatedScores;

    /// <summary>From one phase to another. The first phase that is found comes from none.</summary>
    public event Action<BoosterPhase, BoosterPhase>? OnBoosterPhaseChanged;

    public BoosterPhase LastBoostPhase { get; private set; }

    /// <summary>Null until they have been counted for the first time.</summary>
    public BothTeams<TeamScoreState>? LastTeamsScores { get; private set; }

    /// <summary>Counts the points at once, and again and again from now on.</summary>
    public void BeginAutoUpdate()
    {
        isUpdating = true;
        Update();
    }

    /// <summary>A second has passed.</summary>
    public void DoUpdate()
    {
        if (isUpdating && (--untilNext <= 0 || time.CurrentTime >= periodEnd)) Update();
    }

    private void Update()
    {
        (untilNext, periodEnd) = (UpdateTimeSeconds, time.CurrentActiveEnd);
        isUpdating &= time.IsActiveByTime; // afterwards nothing changes any more
        var scores = model.CalculateTeamsScores();
        LastTeamsScores = scores;
        var (before, phase) = (LastBoostPhase, scores.First.IsBoostActive || scores.Second.IsBoostActive ? BoosterPhase.Active : BoosterPhase.Score);
        LastBoostPhase = phase;
        if (before != phase) OnBoosterPhaseChanged.Raise(before, phase, this);
        OnUpdatedScores.Raise(this);
    }
}
